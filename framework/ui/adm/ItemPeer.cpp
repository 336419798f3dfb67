#include "framework/ui/adm/ItemPeer.h"

#include "framework/host/values/TextConversion.h"
#include "framework/ui/Window.h"
#include "framework/ui/mixins/ImageWidget.h"
#include "framework/ui/mixins/TextWidget.h"

#include <utility>

namespace kel::plugin::adm {

using host::admDialog;
using host::admItem;

ItemPeer::ItemPeer(Widget& widget, const char* type, std::int32_t options)
    : Peer(widget), type_(type), options_(options) {}

// The life of the item

void ItemPeer::attach(Window& window) {
    const auto dialog = static_cast<ADMDialogRef>(window.platformWindow());
    if (item_ && dialog_ == dialog) {
        admItem()->show(item_, true);
        return;
    }
    destroyItem();
    keepsItem_ = window.isModal();
    if (dialog) createItem(dialog);
}

void ItemPeer::createItem(ADMDialogRef dialog) {
    const ADMRect bounds = toADMRect(widget()._uiFrame());
    item_ = ask<ADMItemRef>(admItem()->create, dialog, widget().getID(), itemType(), &bounds, nullptr, this, options_);
    if (!item_) return;
    dialog_ = dialog;
    prepare();
    writePictures();
    pushAll();
    admItem()->setNotifyProcedure(item_, __notifierADM);
}

void ItemPeer::detach() {
    if (hasFocus()) blur();
    // The end of the edit may have deleted the widget, or put it back.
    if (!item_ || widget().window()) return;
    read();
    if (keepsItem_)
        admItem()->show(item_, false);
    else
        destroyItem();
}

void ItemPeer::cutOff() { destroyItem(); }

void ItemPeer::destroyItem() {
    if (!item_) return;
    release();
    // Should the host refuse to destroy it, it must not lead here any more.
    admItem()->setUserData(item_, nullptr);
    admItem()->destroy(std::exchange(item_, nullptr));
    dialog_ = nullptr;
}

void ItemPeer::forgetItemsOf(ADMDialogRef dialog) {
    forEach([dialog](ItemPeer& peer) {
        if (peer.dialog_ != dialog) return;
        peer.item_ = nullptr;
        peer.dialog_ = nullptr;
    });
}

// State

void ItemPeer::push(Aspect aspect) {
    if (item_) write(aspect);
}

void ItemPeer::pull() {
    if (item_) read();
}

void ItemPeer::redraw() {
    if (item_) admItem()->update(item_);
}

void ItemPeer::write(Aspect aspect) {
    switch (aspect) {
        case Aspect::text:
            return writeText(item_);
        case Aspect::frame:
            return writeFrame();
        case Aspect::enabled:
            admItem()->enable(item_, state().enabled);
            return;
        case Aspect::tooltip:
            admItem()->setTip(item_, toUnits(state().tooltip).c_str());
            admItem()->enableTip(item_, !state().tooltip.empty());
            return;
        case Aspect::font:
            return writeFont();
        case Aspect::alignment:
            return writeAlignment();
        case Aspect::images:
            return writePictures();
        default:
            return;
    }
}

void ItemPeer::writeText(ADMItemRef item) const { admItem()->setText(item, toUnits(state().text).c_str()); }

void ItemPeer::readText(ADMItemRef item) const {
    std::int32_t length = 0;
    if (admItem()->textLength(item, &length) != error::none || length < 0) return;
    std::u16string units(static_cast<std::size_t>(length), u'\0');
    if (length > 0 && admItem()->text(item, units.data(), length) != error::none) return;
    state().text = uStringToStdString(ai::UnicodeString(std::move(units)));
}

void ItemPeer::writeFrame() const {
    // The dialog would take new bounds of an item for new bounds of its own.
    const auto procedure = ask<ADMDialogNotifyProc>(admDialog()->notifyProcedure, dialog_);
    if (procedure) admDialog()->setNotifyProcedure(dialog_, nullptr);
    const ADMRect bounds = toADMRect(widget()._uiFrame());
    admItem()->setBounds(item_, &bounds);
    if (procedure) admDialog()->setNotifyProcedure(dialog_, procedure);
}

void ItemPeer::writeFont() const {
    const auto* text = dynamic_cast<const TextWidget*>(&widget());
    if (!text || !widget().window()) return;
    const std::int32_t plain = widget().window()->isModal() ? kADMDialogFont : kADMPaletteFont;
    admItem()->setFont(item_,
                       plain + (text->italic() ? kADMItalicFontStep : 0) + (text->bold() ? kADMBoldFontStep : 0));
}

void ItemPeer::writeAlignment() const {
    using enum TextWidget::AlignmentType;
    const auto* text = dynamic_cast<const TextWidget*>(&widget());
    if (!text) return;
    const auto alignment = text->alignment();
    admItem()->setJustification(item_, alignment == center ? kADMCentred : alignment == right ? kADMRight : kADMLeft);
}

void ItemPeer::writePictures() const {
    constexpr std::int32_t standardCursor = -4;
    const auto* images = dynamic_cast<const ImageWidget*>(&widget());
    if (!images || !images->hasAnyImage()) return;
    admItem()->setCursor(item_, runningPlugin, standardCursor, "");
    if (images->hasLightImage()) admItem()->setPicture(item_, images->lightImageID(), "");
    if (!images->hasRolloverImage()) return;
    admItem()->setRolloverPicture(item_, images->rolloverImageID(), "");
    admItem()->enableRollover(item_, true);
}

bool __visibleADM(const Widget& widget) {
    const auto item = static_cast<ADMItemRef>(widget.platformWidget());
    return item && ask<AIBoolean>(admItem()->visible, item);
}

void __setVisibleADM(Widget& widget, bool visible) {
    const auto item = static_cast<ADMItemRef>(widget.platformWidget());
    if (item && widget.window()) admItem()->show(item, visible);
}

// The focus

bool ItemPeer::hasFocus() const { return item_ && ask<AIBoolean>(admItem()->active, item_); }

void ItemPeer::focus() {
    if (item_) admItem()->activate(item_, true);
}

void ItemPeer::blur() {
    if (item_) admItem()->activate(item_, false);
}

void ItemPeer::endEditingIn(ADMDialogRef dialog) {
    if (ItemPeer* active = find([dialog](const ItemPeer& peer) { return peer.dialog_ == dialog && peer.hasFocus(); }))
        active->blur();
}

// Notifications

void ItemPeer::__notifierADM(ADMItemRef item, ADMNotifierRef notifier) {
    const EventScope event;
    ItemPeer* peer = of<ItemPeer>(item);
    if (!peer) return;
    if (isOfType(notifier, admNotifier::userChanged))
        peer->userChanged();
    else if (isOfType(notifier, admNotifier::intermediateChanged))
        peer->intermediateChanged();
    // The callback may have removed or deleted its widget.
    if (peer->item_ == item) peer->defaultNotify(notifier);
}

void ItemPeer::defaultNotify(ADMNotifierRef notifier) { admItem()->defaultNotify(item_, notifier); }

}  // namespace kel::plugin::adm
