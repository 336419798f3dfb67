#pragma once

namespace platform::host {

// Each fills the tables of some suites with SuiteBinding. A suite without operations needs a binding too: it is
// granted.
void bindPluginSuites();
void bindToolSuites();
void bindOverlaySuites();
void bindPanelSuites();
void bindUserSuites();
void bindResourceSuites();
void bindTextSuites();
void bindDocumentSuites();
void bindViewSuites();
void bindEditingSuites();
void bindLayerSuites();
void bindArtSuites();
void bindPathSuites();
void bindShapeSuites();
void bindExpandSuites();
void bindColourSuites();
void bindPaintSuites();
void bindDictionarySuites();
void bindArraySuites();
void bindEntrySuites();
void bindIdentifierSuites();

/// Fills every table that the host has, once in the life of the program.
void bindAllSuites();

}  // namespace platform::host
