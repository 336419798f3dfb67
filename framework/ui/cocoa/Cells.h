#pragma once

// The look of the controls, in the host's theme. Each cell draws in its view's own coordinates.

#include "framework/host/values/Rect.h"
#include "platform/interface/system/Views.h"

namespace kel::plugin::cocoa {

/// The base of all cells: the view to draw and the graphics to draw with.
class Cell {
public:
    Cell(const platform::View& view, platform::Graphics& graphics) : view_(view), graphics_(graphics) {}

protected:
    Rect bounds() const { return view_.bounds(); }
    void fill(const Rect&, const platform::SystemColour&) const;
    void frame(const Rect&, const platform::SystemColour&) const;
    /// Draws a frame one point outside the rectangle, even where that is outside the view.
    void frameAround(const Rect&, const platform::SystemColour&) const;
    void drawTitle(const std::string&, const Rect&, platform::TextAlignment) const;
    /// The view's picture lies in the middle, at its own size.
    Rect imageFrame() const;
    void drawImage() const;

    const platform::View& view_;
    platform::Graphics& graphics_;
};

struct kelpluginCocoaButtonCell : Cell {
    using Cell::Cell;
    void draw(bool isDefault) const;
};

/// A picture of the state, and a title beside it.
class SwitchCell : public Cell {
public:
    using Cell::Cell;

protected:
    struct Pictures {
        std::int16_t lightOff, darkOff;
        Size size;
    };

    void drawSwitch(const Pictures&) const;
};

struct kelpluginCocoaCheckboxCell : SwitchCell {
    using SwitchCell::SwitchCell;
    void draw() const;
};

struct kelpluginCocoaRadioButtonCell : SwitchCell {
    using SwitchCell::SwitchCell;
    void draw() const;
    void drawWithImage(bool hasBorders) const;
};

struct kelpluginCocoaColorWellCell : Cell {
    using Cell::Cell;
    void draw(const platform::SystemColour&) const;
};

struct kelpluginCocoaSliderCell : Cell {
    using Cell::Cell;
    void draw() const;
};

struct kelpluginCocoaTextFieldCell : Cell {
    using Cell::Cell;
    void draw(const platform::SystemColour& text, platform::TextAlignment) const;
};

struct kelpluginCocoaTextViewCell : Cell {
    using Cell::Cell;
    void draw(const platform::SystemColour& windowBackground) const;
};

struct kelpluginCocoaListViewCell : Cell {
    using Cell::Cell;
    void draw(std::size_t row, const Rect& frame, bool selected) const;
};

struct kelpluginCocoaBoxCell : Cell {
    using Cell::Cell;
    void draw(const platform::SystemColour& windowBackground) const;
};

}  // namespace kel::plugin::cocoa
