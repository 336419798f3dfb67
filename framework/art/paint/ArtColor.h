#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "framework/host/values/Color.h"
#include "framework/host/values/Size.h"
#include "framework/host/values/TransformMatrix.h"
#include "platform/interface/suites/Art.h"

#include <memory>
#include <string>

namespace kel::plugin {

class Gradient;
class Pattern;

struct AILabColorStyle {
    double l = 0, a = 0, b = 0;
};

/// Paint in the document. Channels run from 0 to 1; gray is ink, from 0 white to 1 black.
class ArtColor {
public:
    enum Type : int {
        kNone = 0,
        kGray = 1,
        kRGB = 2,
        kCMYK = 4,
        kLab = 8,
        kCustomRGB = 1024,
        kCustomCMYK = 2048,
        kCustomLab = 4096,
        kPattern = 0x100000,
        kGradient = 0x200000
    };

    struct PatternStyle;
    struct GradientStyle;

    /// The default colour is no paint at all.
    ArtColor(AIColorTag = kNoneColor) {}
    ArtColor(const AIColor& color) : color_(color) {}
    explicit ArtColor(double gray);
    ArtColor(double cyan, double magenta, double yellow, double black);
    static ArtColor FromRGB(double red, double green, double blue);
    static ArtColor FromLab(double l, double a, double b);

    static ArtColor none() { return {}; }
    static ArtColor black() { return ArtColor(1.0); }
    static ArtColor darkGray() { return ArtColor(0.75); }
    static ArtColor gray() { return ArtColor(0.5); }
    static ArtColor lightGray() { return ArtColor(0.25); }
    static ArtColor white() { return ArtColor(0.0); }
    static ArtColor red() { return FromRGB(1, 0, 0); }
    static ArtColor orange() { return FromRGB(1, 165 / 255.0, 0); }
    static ArtColor green() { return FromRGB(0, 1, 0); }
    static ArtColor blue() { return FromRGB(0, 0, 1); }
    static ArtColor purple() { return FromRGB(0.5, 0, 0.5); }
    static ArtColor cyan() { return {1, 0, 0, 0}; }
    static ArtColor magenta() { return {0, 1, 0, 0}; }
    static ArtColor yellow() { return {0, 0, 1, 0}; }

    Type colorType() const;
    /// The kind that `toAIColor()` gives, found without making anything in the document.
    AIColorTag kind() const;

    /// Turns the colour into a named one. It is added to the document when something is painted with it, unless the
    /// document has a colour of that name, which is then used. Names of process inks are refused.
    void makeNamed(const std::string& name, double tint, short flags);
    bool isNamed() const { return colorType() & (kCustomRGB | kCustomCMYK | kCustomLab); }
    /// An unnamed colour has an empty name, a tint of 1 and flags of 1.
    std::string name() const;
    double tint() const;
    short flags() const;

    /// Returns the colour that the host paints with. A Lab colour is converted to CMYK.
    AIColor toAIColor() const;
    // The host does these conversions. The tint is ignored; no paint, patterns and gradients become black.
    double toAIGrayColor() const;
    AIThreeColorStyle toAIThreeColor() const;
    AILabColorStyle toAILabColor() const;
    AIFourColorStyle toAIFourColor() const;
    ArtColor asGray() const { return ArtColor(toAIGrayColor()); }
    ArtColor asRGB() const;
    ArtColor asLab() const;
    ArtColor asCMYK() const;
    /// Returns the colour as widgets show it.
    Color toNSColor() const;

    // These are empty unless the colour is a pattern or a gradient.
    PatternStyle pattern() const;
    GradientStyle gradient() const;

    /// Two colours without paint are not equal.
    bool operator==(const ArtColor& other) const;

private:
    struct Sample;
    Sample sample() const;

    /// A named colour that the document does not have yet keeps its values here. Lab values are kept apart, because the
    /// host's record cannot hold them.
    AIColor color_;
    bool isLab_ = false;
    AILabColorStyle lab_;
    std::string name_;
    double tint_ = 1;
    short flags_ = 1;
};

struct ArtColor::PatternStyle {
    PatternStyle();
    PatternStyle(std::unique_ptr<Pattern> pattern, double shiftDistance, Angle shiftAngle, const Size& scale,
                 Angle rotation, bool reflect, Angle reflectAngle, Angle shearAngle, Angle shearAxis,
                 const TransformMatrix& transform);
    PatternStyle(PatternStyle&&) noexcept;
    ~PatternStyle();

    std::unique_ptr<Pattern> pattern;
    double shiftDistance = 0;
    Angle shiftAngle;
    /// The scale is a factor: 1 is 100 %.
    Size scale;
    Angle rotation;
    bool reflect = false;
    Angle reflectAngle, shearAngle, shearAxis;
    TransformMatrix transform;
};

struct ArtColor::GradientStyle {
    GradientStyle();
    GradientStyle(std::unique_ptr<Gradient> gradient, const ArtboardPoint& origin, Angle angle, double length,
                  const TransformMatrix& matrix, Angle highlightAngle, double highlightLength);
    GradientStyle(GradientStyle&&) noexcept;
    ~GradientStyle();

    std::unique_ptr<Gradient> gradient;
    ArtboardPoint origin;
    Angle angle;
    double length = 0;
    TransformMatrix matrix;
    Angle highlightAngle;
    double highlightLength = 0;
};

}  // namespace kel::plugin
