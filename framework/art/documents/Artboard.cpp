#include "framework/art/documents/Artboard.h"

#include "framework/art/documents/ArtboardList.h"
#include "framework/host/values/TextConversion.h"

namespace kel::plugin {

bool Artboard::active() const { return valid_ && ArtboardList().active() == index_; }

bool Artboard::dispose() {
    const bool gone = valid_ && ArtboardList().ask(&AIArtboardSuite::remove, index_);
    if (gone) valid_ = false;
    return gone;
}

ai::ArtboardProperties Artboard::properties() const {
    ai::ArtboardProperties properties;
    if (!read(properties)) host::artboard()->defaultProperties(&properties);
    return properties;
}

bool Artboard::read(ai::ArtboardProperties& properties) const {
    return valid_ && ArtboardList().ask(&AIArtboardSuite::properties, index_, &properties);
}

template <class Change>
void Artboard::change(const Change& change) {
    ai::ArtboardProperties properties;
    if (!read(properties)) return;
    change(properties);
    ArtboardList().ask(&AIArtboardSuite::setProperties, index_, &properties);
}

ArtboardRect Artboard::bounds() const {
    ai::ArtboardProperties properties;
    return read(properties) ? ArtboardRect(properties.position) : ArtboardRect();
}

void Artboard::setBounds(const ArtboardRect& bounds) {
    change([&](auto& properties) { properties.position = bounds.toAIRealRect(); });
}

ArtboardPoint Artboard::rulerOrigin() const {
    ai::ArtboardProperties properties;
    read(properties);
    return {properties.rulerOrigin.h, properties.rulerOrigin.v};
}

void Artboard::setRulerOrigin(const ArtboardPoint& origin) {
    change([&](auto& properties) { properties.rulerOrigin = {origin.x, origin.y}; });
}

std::string Artboard::name() const {
    ai::ArtboardProperties properties;
    return read(properties) ? uStringToStdString(properties.name) : std::string();
}

void Artboard::setName(const std::string& name) {
    change([&](auto& properties) { properties.name = stdStringToUString(name); });
}

}  // namespace kel::plugin
