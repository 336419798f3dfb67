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

std::optional<WallHit> wallHit(const HitData& hit) {
    if (!hit.onOutline()) return {};
    std::unique_ptr<WallArt> wall = WallArt::ifWall(*hit.art());
    if (!wall) return {};
    WallOutline outline = wall->outline();
    WallHit found{std::move(wall), std::move(outline), hit.segIndex(), hit.tValue(), hit.point()};
    if (found.segment < 0 || found.segment >= found.outline.size()) return {};
    return found;
}

}  // namespace

std::optional<WallHit> WallHit::atClick(const DrawRequest& request) {
    return wallHit(request.hitThatSuits(0, [](const HitData& hit) { return wallHit(hit).has_value(); }));
}

std::optional<WallHit> WallHit::atCursor(const DrawRequest& request) {
    for (const HitData& hit : clickedArt(request.cursor, HitData::allButGuides, request.aim))
        if (std::optional<WallHit> wall = wallHit(hit)) return wall;
    return {};
}

void WallHit::apply(const WallEdit& change, DocumentEdit& edit) const {
    if (!change) return edit.select(*art);
    edit.reshape(*art, change->outline.points, true);
    if (!change->newIndices.empty()) edit.segmentsBecome(*art, change->newIndices);
    if (change->outline.record == outline.record) return;
    edit.onTakeBack([handle = art->artHandle(), old = outline.record] { storeRecord(handle, old); });
    storeRecord(art->artHandle(), change->outline.record);
}

void WallTool::editTool() { events::wallsPanelWanted.announce(); }

double WallTool::wallThickness(double scale) { return userSettings().walls->wallThickness() * scale; }

}  // namespace kel::dv
