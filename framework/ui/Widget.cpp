#include "framework/ui/Widget.h"

#include "framework/ui/Binding.h"
#include "framework/ui/ModalDialog.h"
#include "framework/ui/TabOrder.h"
#include "framework/ui/mixins/ClickWidget.h"
#include "framework/ui/mixins/ValueChangedWidget.h"
#include "framework/ui/mixins/ValueChangingWidget.h"

#include <bitset>

namespace kel::plugin {

namespace {

/// A widget's identifier is twice its slot, which leaves the odd numbers to the bindings. Slot 0 stands for none.
std::bitset<16383> __idTable;

}  // namespace

Widget::Widget(Type type, const Rect& frame, const std::string& text)
    : state_{.frame = frame, .text = text}, type_(type) {}

Widget::Widget(const Widget& other) : Widget(other.type_, other.frame(), other.text()) {}

Widget::~Widget() {
    Widget::cutOff();
    __idTable.reset(id_ / 2);
}

void Widget::cutOff() {
    if (peer_) peer_->cutOff();
    EventScope::keep(std::move(peer_));
    if (window_) window_->removeWidget(this);
    if (tabOrder_) tabOrder_->remove(this);
    ModalDialog::forget(this);
    ClickWidget::forget(this);
    ValueChangedWidget::forget(this);
    ValueChangingWidget::forget(this);
}

void Widget::createPeer() {
    peer_ = binding().peer(*this);
    peer_->pushAll();
}

void Widget::push(Aspect aspect) const {
    if (peer_) peer_->push(aspect);
}

const WidgetState& Widget::pulled() const {
    if (peer_) peer_->pull();
    return state_;
}

void* Widget::platformWidget() const { return peer_ ? peer_->platformWidget() : nullptr; }

std::int16_t Widget::getID() {
    for (std::size_t slot = 1; id_ == 0 && slot < __idTable.size(); ++slot) {
        if (__idTable[slot]) continue;
        __idTable.set(slot);
        id_ = static_cast<std::int16_t>(2 * slot);
    }
    return id_;
}

void Widget::setFrame(const Rect& frame) {
    state_.frame = frame;
    push(Aspect::frame);
}

Rect Widget::_uiFrame() const { return frame() + binding().metrics().adjustment(type_); }

std::string Widget::text() const { return {}; }

void Widget::setText(const std::string& text) {
    if (pulled().text == text) return;
    state_.text = text;
    push(Aspect::text);
}

void Widget::setEnabled(bool enabled) {
    if (state_.enabled == enabled) return;
    state_.enabled = enabled;
    push(Aspect::enabled);
}

void Widget::setTooltip(const std::string& tooltip) {
    state_.tooltip = tooltip;
    push(Aspect::tooltip);
}

void Widget::update() const {
    if (peer_) peer_->redraw();
}

}  // namespace kel::plugin
