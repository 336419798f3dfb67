#pragma once

#include "framework/host/suites/HostSuites.h"
#include "framework/persistence/Interned.h"

#include <string>

namespace kel::plugin {

/// A font of the host.
class Font : public Interned<Font, AIFontKey> {
public:
    explicit Font(const AIFontKey& key) : Interned(key) {}

    using Interned::acquire;
    /// Returns null when the text engine's font is none of the host's.
    static Ref<Font> acquire(ATE::_Font* font);
    static Ref<Font> acquireDefault();

    AIFontKey fontKey() const { return handle(); }
    /// The caller must release the reference. It is null when the host fails.
    ATE::_Font* fontRef() const;
    AIFontInfo info() const;
    /// The name is cut after 4095 UTF-16 units. It never changes for a font.
    std::string name() const;
};

}  // namespace kel::plugin
