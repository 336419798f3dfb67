#include "framework/ui/entries/PopupMenu.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "framework/ui/entries/EntryDataObjRC.h"

#include <algorithm>
#include <unordered_set>

namespace kel::plugin {

namespace {

constexpr const char* blankEntryID = "KELBlankEntry";

}  // namespace

PopupMenu::PopupMenu(const Point& origin, double width, Entries entries, int currentIndex)
    : Widget(Type::popupMenu, {origin, {width, height}}), EntriesWidget(std::move(entries)) {
    if (!setCurrentIndex(currentIndex)) select(indexAfterUpdate(-1));
    createPeer();
}

PopupMenu::PopupMenu(const Point& origin, double width, Entries entries, const std::string& currentID)
    : PopupMenu(origin, width, std::move(entries)) {
    setCurrentID(currentID);
}

PopupMenu::PopupMenu(const PopupMenu& other) : Widget(other), EntriesWidget() {
    copyEntries(other);
    copyCallback(other);
    createPeer();
}

Owned<Widget> PopupMenu::clone() const { return makeOwned<PopupMenu>(*this); }

int PopupMenu::indexAfterUpdate(int) const {
    const auto first = std::ranges::find_if(entries(), [](const auto& entry) { return entry != nullptr; });
    return first == entries().end() ? -1 : static_cast<int>(first - entries().begin());
}

Owned<PopupMenu> PopupMenu::FontMenu(const Point& origin, double width, const Font* current) {
    const Ref<Font> fallback = current ? nullptr : Font::acquireDefault();
    if (!current) current = fallback.get();

    Entries entries;
    std::unordered_set<std::string> names;
    for (Ref<Font>& font : Illustrator::instance()->allFonts()) {
        if (!font) continue;
        if (const auto [name, isNew] = names.insert(font->name()); isNew)
            entries.push_back(std::make_unique<EntryDataObjRC<Font>>(*name, *name, std::move(font)));
    }
    return makeOwned<PopupMenu>(origin, width, std::move(entries), current ? current->name() : std::string());
}

Owned<PopupMenu> PopupMenu::FontMenu(const Point& origin, double width, const std::string& fontName) {
    return FontMenu(origin, width, Illustrator::instance()->fontWithName(fontName).get());
}

Owned<PopupMenu> PopupMenu::FlyoutMenu(Entries entries) {
    return makeOwned<PopupMenu>(Point(), 0, std::move(entries), 0);
}

void PopupMenu::selectUnknownEntry() {
    pushEntry(std::make_unique<EntryData<void*>>(blankEntryID, "", nullptr));
    setCurrentID(blankEntryID);
}

void PopupMenu::deselectUnknownEntry() {
    removeEntry(blankEntryID);
    setCurrentIndex(0);
}

}  // namespace kel::plugin
