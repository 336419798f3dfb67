#pragma once

#include "framework/persistence/values/PersistentShape.h"

namespace kel::plugin {

class Font;

/// A font by name, and its size in points. A name that no installed font has is kept, and shown in the host's default
/// font.
class PersistentFont : public PersistentShape {
public:
    static constexpr Type type = Type::font;

    explicit PersistentFont(Ref<json::Node> object);
    /// Null stands for the host's default font.
    PersistentFont(Font* face, double size, const std::string& key);
    ~PersistentFont() override;
    static bool validFontNode(const json::Node* node) { return StoredShape::of(type).matches(node); }

    /// The font belongs to the value, which looks it up on first use. It is null as long as the host fails to find it.
    Font* face() const;
    /// A null font is refused.
    bool setFace(Font* face);
    /// Falls back to the host's default font when there is none of that name.
    bool setFaceFromString(const std::string& name);
    /// Returns the stored name, whether such a font is installed or not.
    std::string faceName() const { return text("__face"); }
    bool setFaceOf(const PersistentFont& other);

    double size() const { return number("__size"); }
    bool setSize(double size) { return setNumbers({{"__size", size}}); }

private:
    mutable Ref<Font> face_;
};

}  // namespace kel::plugin
