#pragma once

#include "platform/host/document/Values.h"

#include <optional>
#include <string>
#include <string_view>

namespace platform::host {

/// What the reader refuses ends it.
struct FileRefused {};

/// Reads the numbers and words of an SVG attribute.
class SvgScanner {
public:
    explicit SvgScanner(std::string_view text) : rest_(text) {}

    bool atEnd();
    /// The next character, blanks and commas skipped; 0 at the end.
    char next();
    void skip() { rest_.remove_prefix(1); }
    /// Throws FileRefused for a number that is not finite.
    std::optional<double> number();
    /// Such a digit may stand without a separator.
    std::optional<bool> flag();
    /// Letters and hyphens.
    std::string_view word();
    std::string_view rest() const { return rest_; }

private:
    std::string_view rest_;
};

/// How lengths with units count in user units.
struct SvgUnits {
    /// User units in a point: 1 where pixels are points.
    double perPoint = 1;
    double fontSize = 12;
    /// What 100 % is.
    double whole = 0;
};

std::optional<double> svgLength(std::string_view, const SvgUnits&);
/// A length of the page, in points; nothing for a share.
std::optional<double> svgPageLength(std::string_view, bool& physical);
AIRealMatrix svgTransform(std::string_view);
/// `none` is a colour of kind none; nothing for what is no colour.
std::optional<AIColor> svgColour(std::string_view);

}  // namespace platform::host
