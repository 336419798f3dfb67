#include "framework/art/paint/ArtColor.h"
#include "framework/art/paint/Gradient.h"
#include "framework/art/paint/Pattern.h"

namespace kel::plugin {

namespace {

Angle degrees(double value) { return Angle(value, Angle::degrees); }

}  // namespace

ArtColor::PatternStyle::PatternStyle() = default;
ArtColor::PatternStyle::PatternStyle(std::unique_ptr<Pattern> pattern, double shiftDistance, Angle shiftAngle,
                                     const Size& scale, Angle rotation, bool reflect, Angle reflectAngle,
                                     Angle shearAngle, Angle shearAxis, const TransformMatrix& transform)
    : pattern(std::move(pattern)),
      shiftDistance(shiftDistance),
      shiftAngle(shiftAngle),
      scale(scale),
      rotation(rotation),
      reflect(reflect),
      reflectAngle(reflectAngle),
      shearAngle(shearAngle),
      shearAxis(shearAxis),
      transform(transform) {}
ArtColor::PatternStyle::PatternStyle(PatternStyle&&) noexcept = default;
ArtColor::PatternStyle::~PatternStyle() = default;

ArtColor::GradientStyle::GradientStyle() = default;
ArtColor::GradientStyle::GradientStyle(std::unique_ptr<Gradient> gradient, const ArtboardPoint& origin, Angle angle,
                                       double length, const TransformMatrix& matrix, Angle highlightAngle,
                                       double highlightLength)
    : gradient(std::move(gradient)),
      origin(origin),
      angle(angle),
      length(length),
      matrix(matrix),
      highlightAngle(highlightAngle),
      highlightLength(highlightLength) {}
ArtColor::GradientStyle::GradientStyle(GradientStyle&&) noexcept = default;
ArtColor::GradientStyle::~GradientStyle() = default;

ArtColor::PatternStyle ArtColor::pattern() const {
    PatternStyle style;
    if (color_.kind != kPatternColor) return style;
    const AIPatternStyle& host = color_.c.p;
    style.pattern = std::make_unique<Pattern>(host.pattern);
    style.shiftDistance = host.shiftDist;
    style.shiftAngle = degrees(host.shiftAngle);
    style.scale = Size(host.scaleX / 100, host.scaleY / 100);
    style.rotation = degrees(host.rotate);
    style.reflect = host.reflect;
    style.reflectAngle = degrees(host.reflectAngle);
    style.shearAngle = degrees(host.shearAngle);
    style.shearAxis = degrees(host.shearAxis);
    style.transform = host.transform;
    return style;
}

ArtColor::GradientStyle ArtColor::gradient() const {
    GradientStyle style;
    if (color_.kind != kGradientColor) return style;
    const AIGradientStyle& host = color_.c.b;
    style.gradient = std::make_unique<Gradient>(host.gradient);
    style.origin = host.gradientOrigin;
    style.angle = degrees(host.gradientAngle);
    style.length = host.gradientLength;
    style.matrix = host.matrix;
    style.highlightAngle = degrees(host.hiliteAngle);
    style.highlightLength = host.hiliteLength;
    return style;
}

}  // namespace kel::plugin
