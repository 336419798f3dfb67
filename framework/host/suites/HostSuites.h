#pragma once

// Every suite of the host by name: `host::art()->type(handle, &type)`. A suite is acquired by its first use. One that
// the host refuses answers from a table that refuses every call, and is asked for again at the next use.

#include "framework/host/suites/Suite.h"
#include "platform/interface/suites/Art.h"
#include "platform/interface/suites/Documents.h"
#include "platform/interface/suites/Interface.h"
#include "platform/interface/suites/Plugins.h"
#include "platform/interface/suites/Records.h"

// Suite type without its ending, and the accessor in kel::plugin::host.
// clang-format off
#define KEL_HOST_SUITES(SUITE) \
    SUITE(AIAnnotatorDrawer, annotatorDrawer) \
    SUITE(AIAnnotator, annotator) \
    SUITE(AIArray, array) \
    SUITE(AIArtStyle, artStyle) \
    SUITE(AIArt, art) \
    SUITE(AIArtboard, artboard) \
    SUITE(AIColorConversion, colorConversion) \
    SUITE(AIAppContext, appContext) \
    SUITE(AIControlBar, controlBar) \
    SUITE(AICursorSnap, cursorSnap) \
    SUITE(AICustomColor, customColor) \
    SUITE(AIDataFilter, dataFilter) \
    SUITE(AIDictionaryIterator, dictionaryIterator) \
    SUITE(AIDictionary, dictionary) \
    SUITE(AIDocumentList, documentList) \
    SUITE(AIDocument, document) \
    SUITE(AIDocumentView, documentView) \
    SUITE(AIEntry, entry) \
    SUITE(AIExpand, expand) \
    SUITE(AIFilePath, filePath) \
    SUITE(AIFolders, folders) \
    SUITE(AIFont, font) \
    SUITE(AIGradient, gradient) \
    SUITE(AIGrid, grid) \
    SUITE(AIIsolationMode, isolationMode) \
    SUITE(AILayer, layer) \
    SUITE(AIMatchingArt, matchingArt) \
    SUITE(AIMdMemory, mdMemory) \
    SUITE(AIMenu, menu) \
    SUITE(AINotifier, notifier) \
    SUITE(AIPaintStyle, paintStyle) \
    SUITE(AIPanelFlyoutMenu, panelFlyoutMenu) \
    SUITE(AIPanel, panel) \
    SUITE(AIPathStyle, pathStyle) \
    SUITE(AIPath, path) \
    SUITE(AIPattern, pattern) \
    SUITE(AIPluginGroup, pluginGroup) \
    SUITE(AIPlugin, plugin) \
    SUITE(AIPreference, preference) \
    SUITE(AIRealBezier, realBezier) \
    SUITE(AIRuntime, runtime) \
    SUITE(AIShapeConstruction, shapeConstruction) \
    SUITE(AIStringFormatUtils, stringFormatUtils) \
    SUITE(AISymbol, symbol) \
    SUITE(AITag, tag) \
    SUITE(AITimer, timer) \
    SUITE(AITool, tool) \
    SUITE(AITransformArt, transformArt) \
    SUITE(AIUIDPool, uidPool) \
    SUITE(AIUID, uid) \
    SUITE(AIUIDUtils, uidUtils) \
    SUITE(AIUIDREF, uidref) \
    SUITE(AIURL, url) \
    SUITE(AIUndo, undo) \
    SUITE(AIUnicodeString, unicodeString) \
    SUITE(AIUITheme, uiTheme) \
    SUITE(AIUser, user) \
    SUITE(SPAccess, access) \
    SUITE(SPBlocks, blocks) \
    SUITE(SPInterface, interface) \
    SUITE(SPPlugins, plugins) \
    SUITE(SPSuites, suites)
// clang-format on

#define KEL_DECLARE_SUITE(Type, accessor)                                                                        \
    inline const Type##Suite* __kelplugin_s##Type = nullptr;                                                     \
    namespace kel::plugin::host {                                                                                \
    /* Asks the host; answers the refusing table when it has none. */                                            \
    const Type##Suite* acquire##Type();                                                                          \
    inline const Type##Suite* accessor() { return __kelplugin_s##Type ? __kelplugin_s##Type : acquire##Type(); } \
    }

KEL_HOST_SUITES(KEL_DECLARE_SUITE)
