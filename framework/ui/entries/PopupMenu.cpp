#include "framework/ui/entries/PopupMenu.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "framework/host/HostWatch.h"
#include "framework/ui/entries/EntryDataObjRC.h"

#include <algorithm>
#include <unordered_set>

namespace kel::plugin {

namespace {

constexpr const char* blankEntryID = "KELBlankEntry";

/// The host's fonts, each name once.
struct FontList {
    int hostCount;
    std::vector<std::pair<std::string, Ref<Font>>> fonts = {};

    /// Menus share one list while any of them lives, until the host has more or fewer fonts.
    static std::shared_ptr<const FontList> share();
};

std::shared_ptr<const FontList> FontList::share() {
    static std::weak_ptr<const FontList> shared;
    const HostWatch watch;
    const int count = Illustrator::instance()->fontCount();
    if (auto known = shared.lock(); known && known->hostCount == count) return known;

    const auto list = std::make_shared<FontList>(FontList{count});
    std::unordered_set<std::string> names;
    for (Ref<Font>& font : Illustrator::instance()->allFonts()) {
        if (!font) continue;
        if (const auto [name, isNew] = names.insert(font->name()); isNew)
            list->fonts.emplace_back(*name, std::move(font));
    }
    if (!watch.failed()) shared = list;
    return list;
}

/// Keeps the list alive for the next menu.
class FontEntry : public EntryDataObjRC<Font> {
public:
    FontEntry(const std::string& name, Ref<Font> font, std::shared_ptr<const FontList> list)
        : EntryDataObjRC(name, name, std::move(font)), list_(std::move(list)) {}

private:
    const std::shared_ptr<const FontList> list_;
};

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
    const std::shared_ptr<const FontList> list = FontList::share();
    for (const auto& [name, font] : list->fonts) entries.push_back(std::make_unique<FontEntry>(name, font, list));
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
