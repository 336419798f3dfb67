/*
 * Keeps the host's list of fonts, which is filled with the built-in names on first use, grows at
 * its end and is searched from the front.
 */
#include "platform/host/text/Font.h"

namespace platform::host {

namespace {

std::deque<Ref<Font>>& fonts() {
    // The list is never destroyed, so fonts stay usable while other statics are torn down.
    static auto& fonts = *new std::deque<Ref<Font>>;
    if (fonts.empty())
        for (const char* name : {"Helvetica", "Helvetica Bold", "Lucida Grande", "Lucida Grande Bold", "Verdana",
                                 "Verdana Bold", "Verdana Italic", "Verdana Bold Italic"})
            fonts.emplace_back(new Font(name));
    return fonts;
}

}  // namespace

const std::deque<Ref<Font>>& allFonts() { return fonts(); }
Font& defaultFont() { return *fonts().front(); }
Font& addFont(const std::string& name) { return *fonts().emplace_back(new Font(name)); }

Font* findFont(std::string_view name) {
    for (const Ref<Font>& font : fonts())
        if (font->name == name) return font.get();
    return nullptr;
}

}  // namespace platform::host
