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

    /// No paint.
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

    /// Turns the colour into a named one. The document gets it when something is painted with it, or lends its own
    /// colour of that name. Names of process inks are refused.
    void makeNamed(const std::string& name, double tint, short flags);
    bool isNamed() const { return colorType() & (kCustomRGB | kCustomCMYK | kCustomLab); }
    /// Empty unless named; so are the tint 1 and the flags 1.
    std::string name() const;
    double tint() const;
    short flags() const;

    /// What the host paints with. A Lab colour goes as CMYK.
    AIColor toAIColor() const;
    // Converted by the host. The tint does not count; none, patterns and gradients are black.
    double toAIGrayColor() const;
    AIThreeColorStyle toAIThreeColor() const;
    AILabColorStyle toAILabColor() const;
    AIFourColorStyle toAIFourColor() const;
    ArtColor asGray() const { return ArtColor(toAIGrayColor()); }
    ArtColor asRGB() const;
    ArtColor asLab() const;
    ArtColor asCMYK() const;
    /// As widgets show it.
    Color toNSColor() const;

    // Empty for other colours.
    PatternStyle pattern() const;
    GradientStyle gradient() const;

    /// Two colours that are none are not equal.
    bool operator==(const ArtColor& other) const;

private:
    struct Sample;
    Sample sample() const;

    /// For a colour yet to be named in the document, its values; so is Lab, which the host's record cannot hold.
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
    /// Factors: 1 is 100 %.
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
