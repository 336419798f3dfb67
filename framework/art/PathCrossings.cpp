#include "framework/art/PathArt.h"
namespace kel::plugin {
std::vector<HitData> PathArt::getIntersections(bool) const { return {}; }
std::vector<HitData> PathArt::getIntersections(const Art*, bool) const { return {}; }
PathArt::EditResult PathArt::trim(const HitData*, bool, TrimDirectionType, bool, std::unique_ptr<Art>&) {
    return Edited;
}
PathArt::EditResult PathArt::extend(const HitData*, const HitData*, bool) { return Edited; }
}  // namespace kel::plugin
