#pragma once

#include "platform/host/document/Loans.h"
#include "platform/host/text/FontMeasure.h"

#include <deque>

namespace ATE {
struct _Font;
}

namespace platform::host {

/// A font of the host; stays for the run. Font key and engine font are two roles of one handle.
class Font final : public Lent, public Handled<Font, ATE::_Font*> {
public:
    explicit Font(std::string name) : name(std::move(name)) {}

    AIFontKey key() const { return reinterpret_cast<AIFontKey>(handle()); }
    static Error find(AIFontKey key, Font*& font) { return Handled::find(reinterpret_cast<ATE::_Font*>(key), font); }
    using Handled::find;

    FontMeasure measure(double size) const { return FontMeasure(name, size); }
    const char* kind() const override { return "font"; }

    const std::string name;
};

/// The fonts are in the host's order, the default one first.
const std::deque<Ref<Font>>& allFonts();
Font& defaultFont();
/// Several fonts may have the same name.
Font& addFont(const std::string& name);
/// The first of that name; null when there is none.
Font* findFont(std::string_view name);

}  // namespace platform::host
