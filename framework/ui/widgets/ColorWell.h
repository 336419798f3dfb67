#pragma once

#include "framework/art/paint/ArtColor.h"
#include "framework/ui/Widget.h"
#include "framework/ui/mixins/ValueChangedWidget.h"

namespace kel::plugin {

/// A swatch that opens the host's colour picker. Every accepted pick is reported, also one that changes nothing.
class ColorWell : public Widget, public ValueChangedWidget {
public:
    ColorWell(const Rect& frame, const ArtColor&);
    ColorWell(const ColorWell&);
    Owned<Widget> clone() const override;

    const ArtColor& currentColor() const { return color_; }
    void setCurrentColor(const ArtColor&);

    /// The peer calls this. Neutral colours become gray, and spot colours their process equivalents.
    void __showPickerCallback();

private:
    ArtColor color_;
};

}  // namespace kel::plugin
