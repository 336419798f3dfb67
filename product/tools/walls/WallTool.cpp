#include "product/tools/walls/WallTool.h"

#include "framework/art/paths/PathArt.h"
#include "product/events/Events.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovwallsSettings.h"

namespace kel::dv {

namespace {

void storeRecord(const AIArtHandle& art, const WallSegments& record) {
    WallArt wall(art);
    if (!wall.isHouse()) return;
    wall.wallData()->setSegments(record);
    wall.saveWallData(false);
}

/// On a thin wall both faces are within reach of the hit test, which finds the first one and not the nearest.
void preferNearestSegment(WallHit& hit, const ArtboardPoint& mouse) {
    constexpr double rounding = 1e-6;
    const std::vector<plugin::Bezier> segments =
        plugin::PathArt::beziers(hit.outline.points, hit.art->path()->closed());
    for (std::size_t i = 0; i < segments.size(); ++i) {
        const plugin::Cubic curve = segments[i].cubic();
        const double t = curve.nearestT(mouse);
        if ((curve.at(t) | mouse) + rounding >= (hit.point | mouse)) continue;
        hit.segment = static_cast<int>(i);
        hit.t = t;
        hit.point = curve.at(t);
    }
}

std::optional<WallHit> wallHit(const HitData& hit, const ArtboardPoint& mouse) {
    if (hit.hitType() != HitData::SegmentHit && hit.hitType() != HitData::AnchorHit) return {};
    std::unique_ptr<WallArt> wall = WallArt::ifWall(*hit.art());
    if (!wall) return {};
    WallOutline outline = wall->outline();
    WallHit found{std::move(wall), std::move(outline), hit.segIndex(), hit.tValue(), hit.point()};
    if (found.segment < 0 || found.segment >= found.outline.size()) return {};
    if (hit.hitType() == HitData::SegmentHit) preferNearestSegment(found, mouse);
    return found;
}

}  // namespace

std::optional<WallHit> WallHit::atClick(const DrawRequest& request) {
    const ArtboardPoint& press = request.clicks.front().down;
    const auto isWall = [&](const HitData& hit) { return wallHit(hit, press).has_value(); };
    return wallHit(request.hitThatSuits(0, isWall), press);
}

std::optional<WallHit> WallHit::atCursor(const DrawRequest& request) {
    for (const HitData& hit : clickedArt(request.cursor, HitData::allButGuides, request.aim))
        if (std::optional<WallHit> wall = wallHit(hit, request.cursor)) return wall;
    return {};
}

void WallHit::apply(const WallChange& change, DocumentEdit& edit) const {
    edit.reshape(*art, change.outline.points, true);
    if (!change.newIndices.empty()) edit.segmentsBecome(*art, change.newIndices);
    if (change.outline.record == outline.record) return;
    edit.onTakeBack([handle = art->artHandle(), old = outline.record] { storeRecord(handle, old); });
    storeRecord(art->artHandle(), change.outline.record);
}

void WallTool::editTool() { events::wallsPanelWanted.announce(); }

double WallTool::wallThickness(double scale) { return userSettings().walls->wallThickness() * scale; }

}  // namespace kel::dv
