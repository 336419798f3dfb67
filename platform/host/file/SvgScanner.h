#pragma once

#include "platform/host/document/Values.h"

#include <optional>
#include <string>
#include <string_view>

namespace platform::host {

/// This is thrown when the reader refuses a file.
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
    /// Reads the flag of an arc: one digit, which needs no separator.
    std::optional<bool> flag();
    /// A word consists of letters and hyphens.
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
    /// This is the length that 100 % stands for.
    double whole = 0;
};

std::optional<double> svgLength(std::string_view, const SvgUnits&);
/// Reads a length of the page in points. Returns nothing for a percentage.
std::optional<double> svgPageLength(std::string_view, bool& physical);
AIRealMatrix svgTransform(std::string_view);
/// "none" reads as a colour of kind none. Returns nothing for a text that is not a colour.
std::optional<AIColor> svgColour(std::string_view);

}  // namespace platform::host
