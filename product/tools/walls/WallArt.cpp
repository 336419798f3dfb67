#include "product/tools/walls/WallArt.h"

#include "foundation/json/JsonReader.h"
#include "foundation/text/Strings.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"
#include "product/markup/ArtRecord.h"
#include "product/markup/LinkedArt.h"
#include "product/settings/Version.h"
#include "product/tools/walls/geometry/WallMoves.h"

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;

namespace {

const std::string recordKey = utils::rot13("KELDVWallData");

bool hasEntry(const AIArtHandle& art) {
    const auto stored = dictionaryOf(art);
    return stored && stored->hasKey(recordKey);
}

}  // namespace

WallArt::WallArt(AIArtType type, AIPaintOrder order, const Art* prep) : Art(type, order, prep) { readWallData(); }
WallArt::WallArt(const AIArtHandle& art) : Art(art) { readWallData(); }
WallArt::WallArt(const Art* art) : Art(*art) { readWallData(); }

std::unique_ptr<Art> WallArt::duplicate(AIPaintOrder order, const Art* prep) const {
    const std::unique_ptr<Art> copy = Art::duplicate(order, prep);
    if (!copy) return nullptr;
    auto wall = std::make_unique<WallArt>(copy.get());
    wall->setWallData(wallData());
    return wall;
}

std::unique_ptr<WallArt> WallArt::ifWall(const Art& art) {
    auto wall = hasEntry(art.artHandle()) ? std::make_unique<WallArt>(&art) : nullptr;
    return wall && wall->isHouse() ? std::move(wall) : nullptr;
}

// The record

void WallArt::readWallData() {
    const plugin::HostWatch watch;
    const auto entries = valid() ? dictionary() : nullptr;
    if (!entries) return;
    const bool known = entries->hasKey(recordKey);
    utils::Ref<json::Node> stored = known ? json::parseObject(entries->getStringEntry(recordKey)) : nullptr;
    data_ = stored ? std::make_unique<WallData>(std::move(stored)) : std::make_unique<WallData>(recordVersion);
    // A record that cannot be read, or that the host has failed to find, is never written over.
    if (!known && !watch.failed()) entries->setStringEntry(recordKey, "");
}

void WallArt::setWallData(const WallData* source) {
    if (source && data_) data_->setWallType(source->wallType());
}

void WallArt::saveWallData(bool members) {
    const auto entries = data_ && valid() ? dictionary() : nullptr;
    if (!entries) return;
    LinkedArt::drawn(artHandle());
    entries->setStringEntry(recordKey, data_->serialize());
    if (!members || artType() != kGroupArt) return;
    for (auto member = firstChild(); member; member = member->sibling()) {
        WallArt wall(member.get());
        if (wall.isHouse()) wall.saveWallData(true);
    }
}

// The outline

WallOutline WallArt::outline() const { return {path()->segPoints(), data_ ? WallSegments(*data_) : WallSegments()}; }

bool WallArt::isEndCap(short segment) const {
    const WallOutline wall = outline();
    return isHouse() && segment >= 0 && segment < wall.size() && wall.isEndCap(segment);
}

bool WallArt::recordFitsPath() const {
    return isHouse() && path()->closed() && data_->describes(path()->segPointCount());
}

std::unique_ptr<WallArt> draw::newWall(const ArtboardPoint& from, const ArtboardPoint& to, const Art* group,
                                       double thickness) {
    const WallOutline outline = WallOutline::straight(from, to, thickness);
    auto wall = std::make_unique<WallArt>(kPathArt, group ? kPlaceInsideOnTop : kPlaceAboveAll, group);
    wall->path()->setSegPoints(outline.points);
    wall->path()->setClosed(true);
    if (WallData* data = wall->wallData()) {
        data->setWallType(WallData::Type::wall);
        data->setSegments(outline.record);
        wall->saveWallData(false);
    }
    return wall;
}

void draw::extendWall(WallArt* wall, short endCap, const ArtboardPoint& from, const ArtboardPoint& to, bool snap,
                      double scale) {
    if (!wall || !wall->recordFitsPath() || !wall->isEndCap(endCap)) return;
    const WallOutline outline = wall->outline();
    if (outline.points.empty()) return;
    if (const WallEdit edit = moveEndCap(outline, endCap, to - from, snap, scale))
        wall->path()->setSegPoints(edit->outline.points);
}

}  // namespace kel::dv
