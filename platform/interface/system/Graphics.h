#pragma once

// Colours, fonts, images and drawing in views, all for the main thread only. Positions are points, y down; texts are
// UTF-8.

#include "platform/interface/Types.h"
#include "platform/interface/system/Export.h"

#include <cstddef>
#include <memory>
#include <span>
#include <string>

namespace platform {

/// A colour with components from 0 to 1.
struct SystemColour {
    double red = 0, green = 0, blue = 0, alpha = 1;

    static constexpr SystemColour white(double level, double alpha = 1) { return {level, level, level, alpha}; }
    static constexpr SystemColour black() { return white(0); }
    static constexpr SystemColour clear() { return white(0, 0); }
    static constexpr SystemColour controlText() { return black(); }
    static constexpr SystemColour disabledControlText() { return white(0.5); }
    PLATFORM_API static SystemColour cmyk(double cyan, double magenta, double yellow, double black, double alpha = 1);
    PLATFORM_API static SystemColour hsb(double hue, double saturation, double brightness, double alpha = 1);

    bool operator==(const SystemColour&) const = default;
};

/// The system font. Italics are slanted by 11 degrees.
struct SystemFont {
    double size = 13;
    bool bold = false, italic = false;

    bool operator==(const SystemFont&) const = default;
};

enum class TextAlignment { left = 0, right = 1, centre = 2, natural = 4 };

/// Returns the size that a label or text field needs for the text, wrapped at the width. It is 4 points wider than the
/// widest line.
PLATFORM_API CGSize textCellSize(const std::string& text, const SystemFont&, double width = 99999);
/// Measures the title of a button likewise; it needs 6 more points in height.
PLATFORM_API CGSize buttonCellSize(const std::string& title, const SystemFont&, double width = 99999);

/// An image is opaque. It is null when the PNG bytes cannot be read.
using ImageRef = std::shared_ptr<const struct SystemImage>;
PLATFORM_API ImageRef makeImage(const std::uint8_t* png, std::size_t size);
PLATFORM_API CGSize imageSize(const ImageRef&);

struct TextLook {
    SystemFont font = {};
    SystemColour colour = {};
    TextAlignment alignment = TextAlignment::left;
    /// The background lies behind the characters only.
    SystemColour background = SystemColour::clear();
    /// If this is set, one line is drawn in the middle of the rectangle's height. Otherwise the lines start at the top
    /// and wrap at its width.
    bool centredLine = false;
};

/// Draws in a view, in the view's own coordinates, for the length of one drawing handler. Drawing starts in black and
/// is clipped to the view's bounds.
class PLATFORM_API Graphics {
public:
    explicit Graphics(struct DisplayList& list) : list_(list) {}

    /// The colour applies to strokes and fills.
    void setColour(const SystemColour&);
    /// Replaces the clip, so that a frame outside the view can be seen.
    void setClip(const CGRect&);
    /// These save and restore the colour and the clip.
    void save();
    void restore();

    /// Lines are one point wide.
    void strokeLine(CGPoint from, CGPoint to);
    void strokePolygon(std::span<const CGPoint>);
    void fillPolygon(std::span<const CGPoint>);
    /// Blends a colour that is not opaque with what is there.
    void fillRect(const CGRect&);
    /// The frame is one point wide and lies inside the rectangle.
    void frameRect(const CGRect&);
    /// Scales the image to the rectangle; a null image draws nothing.
    void drawImage(const ImageRef&, const CGRect&, double opacity = 1);
    /// Keeps 2 points free at either side of the rectangle, as cells do.
    void drawText(const std::string&, const CGRect&, const TextLook&);
    /// Draws what the view would show without a drawing handler.
    void drawStandardLook();

private:
    DisplayList& list_;
};

}  // namespace platform
