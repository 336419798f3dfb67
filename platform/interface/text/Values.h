#pragma once

// Plain values of the text engine. Enumerations are kept and handed back as they come; only named values have a
// meaning.

#include "platform/interface/Types.h"

#include <algorithm>
#include <cmath>
#include <exception>
#include <limits>

/// The engine measures points in single precision.
struct ASRealPoint {
    float h = 0, v = 0;
};

namespace ATE {

using ATEErr = Error;

/// A call that the engine refused, or that could not reach it.
class Exception : public std::exception {
public:
    explicit Exception(ATEErr error) : error(error) {}
    const char* what() const noexcept override { return "The text engine refused a call."; }

    ATEErr error;
};

enum Direction : std::int32_t { forwardDirection = 1 };
enum CollapseDirection : std::int32_t { collapseToStart = 0, collapseToEnd = 1 };
enum CaseChangeType : std::int32_t { upperCase = 0, lowerCase = 1 };
enum LineOrientation : std::int32_t { horizontalLines = 0 };
enum ParagraphJustification : std::int32_t { leftJustified = 0, rightJustified = 1, centreJustified = 2 };
enum AutoKernType : std::int32_t { noAutoKern = 0 };
enum TabType : std::int32_t { leftTab = 0 };
enum LineJoinType : std::int32_t { miterLineJoin = 0, roundLineJoin = 1, bevelLineJoin = 2 };
enum LineCapType : std::int32_t { buttLineCap = 0, roundLineCap = 1, squareLineCap = 2 };
enum FigureStyle : std::int32_t { defaultFigures = 0 };
enum UnderlinePosition : std::int32_t { noUnderline = 0 };
enum StrikethroughPosition : std::int32_t { noStrikethrough = 0 };
enum FontOpenTypePositionOption : std::int32_t { normalOpenTypePosition = 0 };
enum FontBaselineOption : std::int32_t { normalFontBaseline = 0 };
enum FontCapsOption : std::int32_t { normalFontCaps = 0 };
enum LeadingType : std::int32_t { romanLeading = 0 };
enum ComposerEngine : std::int32_t { defaultComposer = 0 };
enum GlyphID : std::int32_t {};

/// The engine keeps single precision: values beyond that range are clamped, and NaN becomes 0.
inline double clampedReal(double value) {
    constexpr double limit = std::numeric_limits<float>::max();
    return std::isnan(value) ? 0 : std::clamp(value, -limit, limit);
}

inline AIRealPoint ATEFloatPointToATERealPoint(const ASRealPoint& point) { return {point.h, point.v}; }

}  // namespace ATE
