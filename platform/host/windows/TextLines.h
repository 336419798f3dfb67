#pragma once

#include "platform/host/text/FontMeasure.h"
#include "platform/host/windows/DisplayList.h"

namespace platform::host {

/// What a cell keeps free at either side of its text.
inline constexpr double cellMargin = 2;

/// Converts from UTF-8; other bytes are read as Mac Roman.
std::u16string toUnits(const std::string&);
std::string toBytes(const std::u16string&);

/// A text in the system font, broken into lines.
class TextLines {
public:
    struct Line {
        /// Offset into the whole text.
        std::size_t start;
        std::u16string text;
        double width;
    };

    /// Wraps at blanks and between Japanese or Chinese characters; a word that is too long is broken.
    TextLines(std::u16string_view, const SystemFont&, double width);
    /// The lines of a step that draws text.
    explicit TextLines(const DrawingStep&);

    const std::vector<Line>& lines() const { return lines_; }
    const FontMeasure& measure() const { return measure_; }
    double lineHeight() const { return lineHeight_; }
    CGSize size() const;
    /// Where the step puts one of its lines.
    CGRect place(const DrawingStep&, std::size_t line) const;

private:
    void addParagraph(std::u16string_view text, std::size_t start, double width);

    FontMeasure measure_;
    double lineHeight_;
    std::vector<Line> lines_;
};

}  // namespace platform::host
