#include "framework/ui/cocoa/Cells.h"
#include "framework/ui/cocoa/ViewPeer.h"
#include "framework/ui/entries/EntriesWidget.h"

#include <algorithm>
#include <vector>

namespace kel::plugin::cocoa {

using platform::ViewItem;
using platform::ViewKind;

namespace {

/// Addresses its items by position, since texts may repeat.
class EntriesPeer : public ViewPeer {
public:
    void push(Aspect aspect) override {
        pushing_ = true;
        if (aspect == Aspect::entries)
            showEntries();
        else if (aspect == Aspect::selection)
            view_.selectItem(itemOf(state().index));
        else
            ViewPeer::push(aspect);
        pushing_ = false;
    }

    void pull() override {
        const int item = view_.selectedIndex();
        state().index = item < 0 ? -1 : slots_[item];
    }

protected:
    EntriesPeer(EntriesWidget& owner, ViewKind kind) : ViewPeer(owner, kind), owner_(owner) {}

    /// None for a slot that is not shown.
    virtual std::optional<ViewItem> itemFor(const BaseEntryData*) const = 0;

    EntriesWidget& owner_;
    bool pushing_ = false;

private:
    void showEntries() {
        std::vector<ViewItem> items;
        slots_.clear();
        for (int slot = 0; slot < std::ssize(owner_.entries()); ++slot) {
            auto item = itemFor(owner_.entryAt(slot));
            if (!item) continue;
            items.push_back(std::move(*item));
            slots_.push_back(slot);
        }
        view_.setItems(std::move(items));
    }

    int itemOf(int slot) const {
        const auto found = std::ranges::lower_bound(slots_, slot);
        return found != slots_.end() && *found == slot ? static_cast<int>(found - slots_.begin()) : -1;
    }

    /// The position among the entries of each native item.
    std::vector<int> slots_;
};

class kelpluginCocoaPopupMenu : public EntriesPeer {
public:
    explicit kelpluginCocoaPopupMenu(EntriesWidget& popup) : EntriesPeer(popup, ViewKind::popup) {
        view_.handlers().action = event([&popup] { popup.valueChanged(); });
        focusOnPress();
    }

private:
    std::optional<ViewItem> itemFor(const BaseEntryData* entry) const override {
        if (!entry) return {};
        return ViewItem{entry->value(), entry->enabled(), entry->isSeparator()};
    }
};

class kelpluginCocoaComboBox : public EntriesPeer {
public:
    explicit kelpluginCocoaComboBox(EntriesWidget& box) : EntriesPeer(box, ViewKind::comboBox) {
        platform::ViewHandlers& on = view_.handlers();
        // The system also tells of a selection by code, and leaves the field's text to us.
        on.selectionChanged = event([this] {
            if (pushing_ || view_.selectedIndex() < 0) return;
            view_.setText(view_.itemTitle(view_.selectedIndex()));
            owner_.valueChanged();
        });
        on.textChanged = event([this] { followText(); });
        on.editEnded = event([&box] { box.valueChanged(); });
        on.command = event([&box](platform::EditCommand command) {
            return command != platform::EditCommand::insertNewline && box.tabOrder();
        });
    }

    void push(Aspect aspect) override {
        EntriesPeer::push(aspect);
        if (aspect == Aspect::text) followText();
    }
    void pull() override {
        if (view_.selectedIndex() >= 0) EntriesPeer::pull();
        state().text = view_.text();
    }

private:
    /// The system reports only a selection that differs from the last one. An item whose text is no longer shown must
    /// not stay selected, or picking it again would do nothing. The widget still knows it as the last one picked.
    void followText() {
        const int item = view_.selectedIndex();
        if (item >= 0 && view_.itemTitle(item) != view_.text()) view_.selectItem(-1);
    }

    std::optional<ViewItem> itemFor(const BaseEntryData* entry) const override {
        if (!entry) return {};
        return ViewItem{entry->value()};
    }
};

class kelpluginCocoaListView : public EntriesPeer {
public:
    explicit kelpluginCocoaListView(EntriesWidget& list) : EntriesPeer(list, ViewKind::list) {
        view_.setBackgroundColour(platform::SystemColour::clear());
        view_.handlers().action = event([&list] { list.valueChanged(); });
        focusOnPress();
        view_.handlers().drawRow =
            event([this](platform::Graphics& graphics, std::size_t row, const CGRect& frame, bool selected) {
                kelpluginCocoaListViewCell(view_, graphics).draw(row, frame, selected);
            });
    }

private:
    std::optional<ViewItem> itemFor(const BaseEntryData* entry) const override {
        return ViewItem{entry ? entry->value() : std::string()};
    }
};

}  // namespace

std::unique_ptr<Peer> popupMenuPeer(Widget& widget) { return makePeer<kelpluginCocoaPopupMenu, EntriesWidget>(widget); }
std::unique_ptr<Peer> comboBoxPeer(Widget& widget) { return makePeer<kelpluginCocoaComboBox, EntriesWidget>(widget); }
std::unique_ptr<Peer> listViewPeer(Widget& widget) { return makePeer<kelpluginCocoaListView, EntriesWidget>(widget); }

}  // namespace kel::plugin::cocoa
