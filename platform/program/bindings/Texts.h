#pragma once

#include "platform/program/bindings/HostValues.h"

namespace platform::program {

/// Point text at its anchor. Options are those of items, and attributes such as `size` or `font`.
host::Art* makeText(host::Document&, double x, double y, const std::string& text, std::optional<Members> options);

// Returns the text of a text item, and undefined for any other item.
Value textOf(host::Art&);
void setText(host::Art&, const std::u16string&);
/// Stretches of equal attributes: `{text, font, size, fill, stroke, justify}` and what else was set.
Value runsOf(host::Art&);
void setRuns(host::Art&, const List&);

/// The selected texts of a document.
std::vector<std::u16string> selectedTexts(host::Document&);

}  // namespace platform::program
