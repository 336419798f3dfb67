#pragma once

#include "product/forms/Form.h"

#include <array>
#include <string>
#include <utility>

namespace kel::dv {

/// The lines of the read-out. What is set reaches the labels with `present`, and only if it differs from what they
/// show.
class GeometrySection {
public:
    enum Line { x, y, width, height, angle, length, perimeter, area, scale, lineCount };

    /// Adds the labels. Before that the section only keeps its texts.
    void populate(Form&);

    /// The value is a real-world length or area, in points or square points.
    void set(Line, double value);
    void setText(Line line, std::string text) { lines_[line].text = std::move(text); }
    /// The caption lasts until the next `clear()`.
    void setCaption(Line line, const char* textKey) { lines_[line].captionKey = textKey; }
    void clear();
    void resetToPanelUnits();
    void present();

    /// Returns an empty result for a value that is not shown.
    const std::string& text(Line line) const { return lines_[line].text; }
    /// Appends the caption and the value.
    void copyTo(ControlBarWidgets&, Line) const;

private:
    struct State {
        double value = 0;
        std::string text;
        /// A null key stands for the usual caption.
        const char *captionKey = nullptr, *shownCaptionKey = nullptr;
        plugin::Label *caption = nullptr, *label = nullptr;
    };

    std::array<State, lineCount> lines_;
};

}  // namespace kel::dv
