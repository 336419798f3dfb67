/*
 * Sorts what lies under the cursor into a kind of art, and finds the tools that suit this kind.
 * classify goes from the general to the particular: no path, existing markup, a centre, then the
 * outline on flat or projected art. The functions that pick a tool all build their list from the
 * same table, so its order decides the first offer, the steps of the arrow keys and the pairs that
 * Option swaps. Nothing is remembered between calls; the caller keeps the kind and the current
 * tool.
 */
#include "product/tools/dimensions/DimensionChoice.h"

#include "framework/art/paths/Circles.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"
#include "product/axonometric/FacePlane.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/ZorirorevoraSettings.h"
#include "product/tools/axonometric/dimensions/AxoRoundDimTools.h"
#include "product/tools/base/MarkupTool.h"
#include "product/tools/edit/DimRedoTool.h"

#include <algorithm>
#include <vector>

namespace kel::dv {

namespace {

using plugin::Bezier;
using Type = MarkupData::Type;

struct Family {
    Dimensionable art;
    /// The right arrow key steps through them in this order.
    std::vector<Type> types;
};

// The order has two more uses. firstToolFor takes the first or the last type of a circle, so
// radius must stay in front and diameter at the back. toolWithOption pairs the rows for level and
// upright by index, so these must have equal lengths and matching places.
const Family families[] = {
    {Dimensionable::empty, {Type::Label, Type::DatumFeature, Type::DatumTarget, Type::DatumFlag, Type::SectionLine}},
    {Dimensionable::circle, {Type::RadiusDim, Type::DiameterDim}},
    {Dimensionable::arc, {Type::FilletRadiusDim}},
    {Dimensionable::curve, {Type::BezCurveRadius, Type::BezCurveTangent}},
    {Dimensionable::level, {Type::HorizDimByPoints, Type::HorizDatumDim, Type::HorizChainDim}},
    {Dimensionable::upright, {Type::VertDimByPoints, Type::VertDatumDim, Type::VertChainDim}},
    {Dimensionable::inclined, {Type::UnconstDimByPoints, Type::UnconstDatumDim, Type::UnconstChainDim}},
    {Dimensionable::center, {Type::CenterPoint}},
    {Dimensionable::axoCircle, {Type::AxoRadiusDim, Type::AxoDiameterDim}},
    {Dimensionable::axoLevel, {Type::AxoHorizDimByPoints, Type::AxoHorizDatumDim, Type::AxoHorizChainDim}},
    {Dimensionable::axoUpright, {Type::AxoVertDimByPoints, Type::AxoVertDatumDim, Type::AxoVertChainDim}},
    {Dimensionable::axoCenter, {Type::AxoCenterPoint}},
};

// Existing markup gets the redo tool alone. A kind without a row in the table, such as unsuitable,
// gives an empty list.
std::vector<Tool*> toolsFor(Dimensionable art) {
    if (art == Dimensionable::markup) return {DimRedoTool::instance()};
    std::vector<Tool*> tools;
    if (const auto family = std::ranges::find(families, art, &Family::art); family != std::end(families))
        for (const Type type : family->types) tools.push_back(MarkupTool::forType(type));
    return tools;
}

// Counts only inside the fill, within 0.1 of the middle of the bounds without stroke.
bool atCenter(const HitData& hit) {
    constexpr double tolerance = 0.1;
    return hit.hitType() == HitData::FillHit && hit.point().closeTo(hit.art()->noStrokeBounds().midCenter(), tolerance);
}

bool isLevel(const Bezier& line, double tolerance) {
    return utils::equalWithinTol(line.startPoint().y, line.endPoint().y, tolerance);
}
bool isUpright(const Bezier& line, double tolerance) {
    return utils::equalWithinTol(line.startPoint().x, line.endPoint().x, tolerance);
}

// Straight segments are settled first, and level comes before upright, so one without extent in
// either direction is level. The whole path is tested for a circle before the segment is tested
// for an arc, as a quarter of a circle would pass as an arc too.
Dimensionable onFlatArt(const HitData& hit, const Bezier& segment) {
    constexpr double tolerance = 1e-5;
    if (!segment.curved())
        return isLevel(segment, tolerance)     ? Dimensionable::level
               : isUpright(segment, tolerance) ? Dimensionable::upright
                                               : Dimensionable::inclined;
    const plugin::PathArt& path = *hit.art()->path();
    if (plugin::drawnCircle(path.beziers(), path.closed())) return Dimensionable::circle;
    return segment.isCircularArc() ? Dimensionable::arc : Dimensionable::curve;
}

/// The path is flattened in memory: hovering must not change the document.
std::optional<Dimensionable> onFace(const HitData& hit, const FacePlane& plane) {
    const std::vector<Bezier> flat = AxoArt(hit.art()).flatSegments();
    const auto clicked = static_cast<std::size_t>(hit.segIndex());
    // The index comes from the path as drawn, so it is checked against the flattened segments
    // before use. An index beyond them leaves the choice as it was.
    if (clicked >= flat.size()) return {};
    if (flat[clicked].curved())
        return plugin::drawnCircle(flat, hit.art()->path()->closed()) ? Dimensionable::axoCircle
                                                                      : Dimensionable::unsuitable;

    // Ten times as wide as on flat art.
    constexpr double tolerance = 1e-4;
    // On the top face any straight segment is level, whatever its direction. On the other faces a
    // slanted one returns nothing, so the previous choice stays.
    if (plane.face() == AxoFace::top || isLevel(flat[clicked], tolerance)) return Dimensionable::axoLevel;
    return isUpright(flat[clicked], tolerance) ? std::optional(Dimensionable::axoUpright) : std::nullopt;
}

}  // namespace

std::optional<Dimensionable> classify(const HitData& clicked) {
    const HitData hit = hitOnRim(clicked);
    if (!hit.hit() || hit.art()->artType() != kPathArt) return Dimensionable::empty;
    // Comes before the geometric tests, so that a line of a dimension is offered for redrawing and
    // not for a dimension of its own.
    if (MarkupArt(hit.art()).isMarkupArtChild()) return Dimensionable::markup;
    const std::optional<FacePlane> plane = FacePlane::of(hit.art());
    const bool isProjected = plane || AxoArt(hit.art()).isAxoArtChild();
    // Must precede the outline test, which returns nothing for a hit in the fill.
    if (atCenter(hit)) return isProjected ? Dimensionable::axoCenter : Dimensionable::center;
    const std::optional<Bezier> segment = hit.onOutline() ? hit.bezier() : std::nullopt;
    if (!segment) return {};
    if (plane) return onFace(hit, *plane);
    if (!isProjected) return onFlatArt(hit, *segment);
    // The body of a cylinder lies on no face, but shows its far end.
    return onCircle(hit) ? Dimensionable::axoCircle : Dimensionable::unsuitable;
}

Tool* firstToolFor(Dimensionable art) {
    const std::vector<Tool*> tools = toolsFor(art);
    if (tools.empty()) return nullptr;
    const bool isCircle = art == Dimensionable::circle || art == Dimensionable::axoCircle;
    const auto preferred = userSettings().shortcuts->autoDimensionRadialStyle();
    // The setting matters for circles only: radius takes the front of the list, any other value
    // the back. Other kinds take the front.
    return isCircle && preferred != ZorirorevoraSettings::AutoDimensionRadial::radius ? tools.back() : tools.front();
}

Tool* nextToolFor(Dimensionable art, Tool& current, bool backwards) {
    const std::vector<Tool*> tools = toolsFor(art);
    const auto index = static_cast<std::size_t>(std::ranges::find(tools, &current) - tools.begin());
    // Going back adds the size less one, which keeps the unsigned index from falling below zero:
    // with three tools, index 0 leads to (0 + 2) % 3 = 2. A tool that is not in the list gets an
    // index equal to the size and is returned unchanged, which also keeps an empty list from
    // dividing by zero.
    return index < tools.size() ? tools[(index + (backwards ? tools.size() - 1 : 1)) % tools.size()] : &current;
}

Tool* toolWithOption(const Tool& tool) {
    const std::vector<Tool*> level = toolsFor(Dimensionable::level), upright = toolsFor(Dimensionable::upright);
    // Works both ways: the second level tool gives the second upright one, and the reverse.
    for (std::size_t i = 0; i < level.size(); ++i) {
        if (&tool == level[i]) return upright[i];
        if (&tool == upright[i]) return level[i];
    }
    return nullptr;
}

}  // namespace kel::dv
