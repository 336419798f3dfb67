/*
 * Draws a grid with a border and with minor and major lines on a face. The units of the ruler
 * choose the distance of the major lines, and the granularity chooses how many parts they are
 * divided into. From this spacing follow the snapped size of the box, the lines and the density
 * shown during a drag. Everything is drawn flat into one group, which is laid on the face at the
 * end.
 */
#include "product/tools/axonometric/shapes/AxoGridTool.h"

#include "framework/art/Draw.h"
#include "framework/plugin/Annotate.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/styles/LinePathStyle.h"
#include "product/tools/base/ValueBox.h"
#include "product/units/Formatting.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

constexpr ToolTraits gridTraits{
    .aim = Aim::points,
    .readout = AxoShapeTool::boxReadout | Readout::perimeter,
    .showsDragInfo = true,
    .arrows = ToolTraits::Arrows::upAndDown,
    .inputDialog = {240, 110},
};

// The last index into the parts of a ruling. The granularity has to stay between 0 and this.
constexpr int finest = 5;
/// A grid with more lines than this in one direction would freeze the host, so it gets its border alone.
constexpr double mostLines = 10'000;

/// The distance of the major lines, and into how many parts each granularity divides it.
struct Ruling {
    double major;
    int parts[finest + 1];
};

// Distances are in points, 72 to the inch. Five centimeters are about 141.7 points, so the finest
// granularity with its 50 parts puts a line at each millimeter, about 2.83 points.
constexpr Ruling fractionalInches{72, {1, 2, 4, 8, 16, 32}}, decimalInches{72, {1, 2, 5, 10, 20, 50}},
    fiveCentimeters{72 * 5 / 2.54, {1, 2, 5, 10, 25, 50}}, points{72, {1, 2, 4, 6, 8, 12}};

struct Spacing {
    double major;
    int parts;

    double minor() const { return major / parts; }
};

const Ruling& rulingOf(const UnitsStyle& ruler) {
    if (isOneOf(ruler.units(), UnitFamily::american))
        return ruler.valueFormat() == ValueFormatType::fractional ? fractionalInches : decimalInches;
    return isOneOf(ruler.units(), UnitFamily::metric) ? fiveCentimeters : points;
}

// The ruler is asked each time. If its units change, the same granularity stands for another
// distance.
Spacing spacingAt(int granularity) {
    const Ruling& ruling = rulingOf(*userSettings().units->ruler());
    return {ruling.major, ruling.parts[granularity]};
}

/// The nearest whole number of steps, but at least one in the direction of the length.
double inWholeSteps(double length, double step) {
    // With a step of 72, a length of -100 becomes -72, and 20 becomes 72 rather than 0. Only a
    // length of exactly 0 stays 0.
    return length == 0 ? 0 : std::copysign(std::max(std::round(std::abs(length) / step), 1.0) * step, length);
}

ArtboardRect snapped(ArtboardRect box, AxoData::GridLineSnapping snapping, const Spacing& spacing) {
    using Snapping = AxoData::GridLineSnapping;
    const auto asks = [snapping](Snapping flag) { return static_cast<int>(snapping) & static_cast<int>(flag); };
    if (!asks(Snapping::minor) && !asks(Snapping::major)) return box;
    // If both flags are set, major wins. Its step is a whole number of minor ones, so the minor
    // lines fit the border too.
    const double step = asks(Snapping::major) ? spacing.major : spacing.minor();
    box.size = {inWholeSteps(box.size.width, step), inWholeSteps(box.size.height, step)};
    return box;
}

AIPathStyle gridLineStyle(double weight) {
    AIPathStyle style = linePathStyle(plugin::ArtColor::black(), weight);
    style.fill.overprint = false;
    style.stroke.join = kAIMiterJoin;
    return style;
}

/// Lines are counted from the left and from the top, wherever the drag began.
void drawLines(const ArtboardRect& border, const Spacing& spacing, const Art& group, bool named) {
    // A box may have negative sizes, and snapping keeps their sign. From here on the corner is the
    // least in both directions and the lengths are positive.
    const ArtboardPoint corner(std::min(border.left(), border.right()), std::min(border.top(), border.bottom()));
    const double width = std::abs(border.size.width), height = std::abs(border.size.height);
    // The longer side decides for both directions. With lines at each millimeter, the limit is
    // reached at 10 meters.
    if (!(std::max(width, height) / spacing.minor() <= mostLines)) return;

    const AIPathStyle minorStyle = gridLineStyle(0.1), majorStyle = gridLineStyle(1);
    const std::string name = productText("Dovaxo_GridLineStrKey");
    const auto rule = [&](const ArtboardPoint& across, double extent, const ArtboardPoint& along) {
        // Rounding must not let a line fall on the far border.
        for (int k = 1; k * spacing.minor() < extent - 1e-4; ++k) {
            const ArtboardPoint start = corner + across * (k * spacing.minor());
            // Each line whose number is a multiple of the parts is a major one. With 4 parts to 72
            // points, k = 4 lies at 72 and is major, while k = 1 to 3 are minor. At granularity 0
            // there is one part, so all lines are major.
            const auto line =
                plugin::draw::line(start, start + along, &group, k % spacing.parts ? &minorStyle : &majorStyle);
            if (named) nameArt(*line, name);
        }
    };
    rule({1, 0}, width, {0, height});
    rule({0, 1}, height, {width, 0});
}

}  // namespace

AxoGridTool::AxoGridTool(const ToolPlace& place)
    : Single(place, gridTraits, Inputs{"AxoGrid", "AxoGridToolTitleKey"}, Start::corner) {}

Outcome AxoGridTool::drawShape(const FaceBox& box, DocumentEdit& edit) const {
    const Spacing spacing = spacingAt(granularity_);
    // Snapping comes before the group is laid on the face, so whole steps are counted in flat
    // lengths.
    const ArtboardRect border = snapped(box.flat, snappingType(), spacing);
    const Art& group = addGroup(edit);
    plugin::draw::rect(border, &group);
    drawLines(border, spacing, group, !edit.isPreview());
    box.lay(group, AxoData::projected | AxoData::grid);
    return drawn();
}

void AxoGridTool::stepGranularity(int steps) {
    // Steps beyond either end are dropped, which keeps the index within the parts of each ruling.
    granularity_ = std::clamp(granularity_ + steps, 0, finest);
    // The value box shows the density, so it has to be drawn anew even if the mouse rests.
    plugin::annotate::invalidateAll();
}

void AxoGridTool::annotateDrag() {
    AxoShapeTool::annotateDrag();
    const DovunitsSettings& units = *userSettings().units;
    // The density is the distance of the minor lines, written in the units of the ruler.
    drawValueBox(productText("Dovaxo_GridDensityStrKey") +
                 convertPointsAndFormatNumber(spacingAt(granularity_).minor(), units.ruler(), FormattingDimType::length,
                                              units.rulerAppendLabels()));
}

}  // namespace kel::dv
