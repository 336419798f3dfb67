/*
 * Connects a text field or text view to an edit item. The item handles the typing itself; a track
 * procedure then passes the typed character to the widget, and changes to the text arrive through
 * the notifications of `ItemPeer`. Fields and views differ in item type, text length and how they
 * treat Return and modifier keys.
 */
#include "framework/host/values/TextConversion.h"
#include "framework/ui/adm/ItemPeer.h"
#include "framework/ui/widgets/TextView.h"

namespace kel::plugin::adm {

using host::admItem;
using host::admTracker;

namespace {

/// Of a text field or a text view. The dialog manager reports the end of an edit only when the text has changed; Return
/// in a field is reported from here.
class EditPeer final : public ItemPeer {
public:
    explicit EditPeer(Widget& widget) : ItemPeer(widget, admItemType::edit, editOptions) {}

    std::optional<TextSpan> selection() const override {
        std::int32_t start = 0, end = 0;
        if (!hasFocus() || admItem()->selection(item(), &start, &end) != error::none) return std::nullopt;
        // The host gives two ends, the toolkit wants a length: 3 and 7 become start 3, length 4.
        // `select` turns it back.
        return TextSpan{static_cast<unsigned int>(start), static_cast<unsigned int>(end - start)};
    }

    void select(TextSpan span) override {
        if (item()) admItem()->setSelection(item(), std::int32_t(span.start), std::int32_t(span.start + span.length));
    }

private:
    static constexpr std::int32_t longestTextOfView = 1024;

    EditableText& text() const { return dynamic_cast<EditableText&>(widget()); }
    bool isView() const { return widget().type() == Widget::Type::textView; }

    const char* itemType() const override {
        if (!isView()) return admItemType::edit;
        // A view that may not be edited needs an item of another type, not just another setting.
        return static_cast<TextView&>(text()).editable() ? admItemType::multiLineEdit
                                                         : admItemType::readOnlyMultiLineEdit;
    }

    void prepare() override {
        if (isView()) admItem()->setMaximumTextLength(item(), longestTextOfView);
        admItem()->setTrackProcedure(item(), __trackADM);
    }

    void read() override { readText(item()); }
    void userChanged() override { text().valueChanged(); }
    void intermediateChanged() override { text().valueChanging(); }

    static bool __trackADM(ADMItemRef item, ADMTrackerRef tracker) {
        const EventScope event;
        // The item takes the key first, so the widget sees the text with the character already in
        // it.
        admItem()->defaultTrack(item, tracker);
        if (!tracker || !ask<AIBoolean>(admTracker()->testAction, tracker, kADMKeyTyped)) return false;
        // Asked only now, since the edit may have led to the end of the widget.
        EditPeer* peer = of<EditPeer>(item);
        if (peer) peer->keyTyped(tracker);
        // True only when a typed key reached a peer.
        return peer != nullptr;
    }

    void keyTyped(ADMTrackerRef tracker) const {
        // The host reports one UTF-16 unit, made into a string of length 1 for the conversion.
        const std::u16string unit(1, ask<char16_t>(admTracker()->character, tracker));
        text().keyTyped(uStringToStdString(ai::UnicodeString(unit)),
                        isView() ? noModifierKeys : modifierKeysOf(tracker));
        // Relies on `keyTyped` having stored the character just before. In a view Return is part
        // of the text and ends nothing.
        if (!isView() && text().lastCharTyped() == "\n") text().valueChanged();
    }
};

}  // namespace

std::unique_ptr<Peer> makeEditPeer(Widget& widget) { return std::make_unique<EditPeer>(widget); }

}  // namespace kel::plugin::adm
