#include "framework/persistence/values/PersistentFont.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "framework/host/HostWatch.h"

namespace kel::plugin {

namespace {

Ref<json::Node> withFace(Ref<json::Node> object) {
    if (!object->member("__face")) {
        const Ref<Font> font = Font::acquireDefault();
        object->addMember(json::Node::createStr("__face", font ? font->name() : ""));
    }
    return object;
}

/// Every markup names its font, and the host may have thousands, so they are searched once for each name.
Ref<Font> fontNamed(const std::string& name) {
    Illustrator& host = *Illustrator::instance();
    Ref<Font> font = Font::acquire(host.fontKeyWithName(name));
    // One font may have been exchanged for another since.
    if (font && font->name() != name) font = host.fontWithName(name);
    return font ? font : Font::acquireDefault();
}

}  // namespace

PersistentFont::PersistentFont(Ref<json::Node> object) : PersistentShape(withFace(std::move(object)), type) {}

PersistentFont::PersistentFont(Font* face, double size, const std::string& key) : PersistentShape(key, type) {
    setFace(face ? face : Font::acquireDefault().get());
    setSize(size);
}

PersistentFont::~PersistentFont() = default;

Font* PersistentFont::face() const {
    if (face_) return face_.get();
    const HostWatch watch;
    Ref<Font> font = fontNamed(text("__face"));
    if (!watch.failed()) face_ = std::move(font);
    return face_.get();
}

bool PersistentFont::setFace(Font* face) {
    const std::string name = face ? face->name() : "";
    // The name is all that is stored.
    if (name.empty()) return false;
    face_ = Ref<Font>::share(face);
    return setText("__face", name);
}

bool PersistentFont::setFaceFromString(const std::string& name) {
    const HostWatch watch;
    const Ref<Font> font = fontNamed(name);
    return !watch.failed() && setFace(font.get());
}

bool PersistentFont::setFaceOf(const PersistentFont& other) {
    face_ = other.face_;
    return setText("__face", other.faceName());
}

}  // namespace kel::plugin
