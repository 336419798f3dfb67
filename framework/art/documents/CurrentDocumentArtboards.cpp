#include "framework/art/documents/Artboard.h"
#include "framework/art/documents/ArtboardList.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Grid.h"

namespace kel::plugin {

int CurrentDocument::artboardCount() const {
    std::int32_t count = 0;
    return ArtboardList().ask(&AIArtboardSuite::count, &count) ? count : 0;
}

std::unique_ptr<Artboard> CurrentDocument::artboardAtIndex(int index) const {
    return index >= 0 && index < artboardCount() ? std::make_unique<Artboard>(index) : nullptr;
}

std::unique_ptr<Artboard> CurrentDocument::currentArtboard() const {
    const int index = ArtboardList().active();
    return index >= 0 ? std::make_unique<Artboard>(index) : nullptr;
}

void CurrentDocument::setCurrentArtboard(const Artboard* artboard) const {
    if (artboard) ArtboardList().ask(&AIArtboardSuite::setActive, artboard->id());
}

std::unique_ptr<Artboard> CurrentDocument::insertArtboard(int index) const {
    ai::ArtboardProperties properties;
    host::artboard()->defaultProperties(&properties);
    const bool added =
        index >= 0 && index <= artboardCount() && ArtboardList().ask(&AIArtboardSuite::add, &properties, index);
    return added ? std::make_unique<Artboard>(index) : nullptr;
}

Grid CurrentDocument::grid() const { return {}; }

}  // namespace kel::plugin
