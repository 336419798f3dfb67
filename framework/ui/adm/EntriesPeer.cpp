#include "framework/ui/adm/EntryList.h"
#include "framework/ui/adm/ItemPeer.h"
#include "framework/ui/entries/EntriesWidget.h"

namespace kel::plugin::adm {

namespace {

/// Of a popup menu or a list view, whose text is that of its current entry.
class EntriesPeer : public ItemPeer {
public:
    using ItemPeer::ItemPeer;

protected:
    void write(Aspect aspect) override {
        if (aspect == Aspect::entries) return EntryList(item()).fill(entries().entries());
        if (aspect == Aspect::selection) return EntryList(item()).select(state().index);
        if (aspect != Aspect::text) ItemPeer::write(aspect);
    }

    void read() override { state().index = EntryList(item()).activeIndex().value_or(state().index); }
    void userChanged() override { entries().valueChanged(); }

private:
    EntriesWidget& entries() const { return dynamic_cast<EntriesWidget&>(widget()); }
};

/// Its text is that of its edit field, whatever the entries.
class ComboBoxPeer final : public EntriesPeer {
public:
    explicit ComboBoxPeer(Widget& widget) : EntriesPeer(widget, admItemType::editablePopup, editOptions) {}

private:
    ADMItemRef field() const { return ask<ADMItemRef>(host::admItem()->childItem, item(), kADMEditChildID); }

    void write(Aspect aspect) override {
        if (aspect != Aspect::text) return EntriesPeer::write(aspect);
        if (const ADMItemRef edit = field()) writeText(edit);
    }

    void read() override {
        EntriesPeer::read();
        if (const ADMItemRef edit = field()) readText(edit);
    }
};

}  // namespace

std::unique_ptr<Peer> makeEntriesPeer(Widget& widget) {
    if (widget.type() == Widget::Type::comboBox) return std::make_unique<ComboBoxPeer>(widget);
    const bool isList = widget.type() == Widget::Type::listView;
    return std::make_unique<EntriesPeer>(widget, isList ? admItemType::listBox : admItemType::popup);
}

}  // namespace kel::plugin::adm
