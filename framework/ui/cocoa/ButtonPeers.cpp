#include "framework/ui/cocoa/Cells.h"
#include "framework/ui/cocoa/Palette.h"
#include "framework/ui/cocoa/ViewPeer.h"
#include "framework/ui/widgets/Button.h"
#include "framework/ui/widgets/ColorWell.h"
#include "framework/ui/widgets/RadioButton.h"
#include "framework/ui/widgets/Slider.h"
#include "platform/interface/system/RunLoop.h"

namespace kel::plugin::cocoa {

using platform::Graphics;
using platform::ViewKind;

namespace {

constexpr double aMoment = 0.001;

class kelpluginCocoaButtonBase : public ViewPeer {
protected:
    kelpluginCocoaButtonBase(Widget& widget, ViewKind kind, double delay) : ViewPeer(widget, kind) {
        view_.handlers().action =
            event([this, delay] { clickLater(delay, platform::kDefaultMode | platform::kModalPanelMode); });
        focusOnPress();
    }
};

class kelpluginCocoaButton : public kelpluginCocoaButtonBase {
public:
    explicit kelpluginCocoaButton(Button& button)
        : kelpluginCocoaButtonBase(button, ViewKind::button, aMoment), button_(button) {
        view_.handlers().keyEquivalent = event([this](const platform::KeyEvent& key) {
            return key.characters == "\x1B" && is(Button::StyleType::cancel) && inDialog() && view_.sendAction();
        });
        view_.handlers().draw = event([this](Graphics& graphics) {
            kelpluginCocoaButtonCell(view_, graphics).draw(is(Button::StyleType::byDefault));
        });
    }

    void push(Aspect aspect) override {
        ViewPeer::push(aspect);
        if (aspect != Aspect::style) return;
        if (is(Button::StyleType::cancel))
            view_.setKeyEquivalent(".", platform::kCommandFlag);
        else
            view_.setKeyEquivalent(is(Button::StyleType::byDefault) ? "\r" : "");
    }

private:
    bool is(Button::StyleType style) const { return button_.style() == style; }

    const Button& button_;
};

/// A button that keeps a state.
class SwitchPeer : public kelpluginCocoaButtonBase {
public:
    void push(Aspect aspect) override {
        ViewPeer::push(aspect);
        if (aspect == Aspect::value) view_.setState(static_cast<platform::ButtonState>(state().check));
    }
    void pull() override { state().check = static_cast<CheckState>(view_.state()); }

protected:
    SwitchPeer(Widget& widget, ViewKind kind) : kelpluginCocoaButtonBase(widget, kind, 0) {}
};

class kelpluginCocoaCheckbox : public SwitchPeer {
public:
    explicit kelpluginCocoaCheckbox(Widget& checkbox) : SwitchPeer(checkbox, ViewKind::checkbox) {
        view_.handlers().draw =
            event([this](Graphics& graphics) { kelpluginCocoaCheckboxCell(view_, graphics).draw(); });
    }
};

/// Each has an action of its own, so that the system finds no group among them.
class kelpluginCocoaRadioButton : public SwitchPeer {
public:
    explicit kelpluginCocoaRadioButton(RadioButton& button) : SwitchPeer(button, ViewKind::radioButton) {
        view_.handlers().draw = event([this, &button](Graphics& graphics) {
            const kelpluginCocoaRadioButtonCell cell(view_, graphics);
            button.hasAnyImage() ? cell.drawWithImage(button.hasBorders()) : cell.draw();
        });
    }
};

class kelpluginCocoaColorWell : public ViewPeer {
public:
    explicit kelpluginCocoaColorWell(ColorWell& well) : ViewPeer(well, ViewKind::colourWell), well_(well) {
        view_.handlers().action = event([&well] { well.__showPickerCallback(); });
        view_.handlers().draw =
            event([this](Graphics& graphics) { kelpluginCocoaColorWellCell(view_, graphics).draw(shown_); });
        focusOnPress();
    }

    void push(Aspect aspect) override {
        if (aspect != Aspect::value) return ViewPeer::push(aspect);
        const Color onScreen = well_.currentColor().toNSColor();
        shown_ = onScreen.toNSColor();
        view_.setBackgroundColour(shown_);
    }

private:
    const ColorWell& well_;
    platform::SystemColour shown_;
};

class kelpluginCocoaSlider : public ViewPeer {
public:
    explicit kelpluginCocoaSlider(Slider& slider) : ViewPeer(slider, ViewKind::slider) {
        view_.handlers().action = event([this, &slider] {
            // Each step puts the click off, so that one comes when the knob has come to rest.
            platform::cancelCalls(static_cast<ViewPeer*>(this));
            clickLater(aMoment, platform::kDefaultMode);
            slider.valueChanging();
        });
        view_.handlers().draw = event([this](Graphics& graphics) { kelpluginCocoaSliderCell(view_, graphics).draw(); });
        focusOnPress();
    }

    void push(Aspect aspect) override {
        aspect == Aspect::value ? view_.setValue(state().value) : ViewPeer::push(aspect);
    }
    void pull() override { state().value = view_.value(); }
};

}  // namespace

std::unique_ptr<Peer> buttonPeer(Widget& widget) { return makePeer<kelpluginCocoaButton, Button>(widget); }
std::unique_ptr<Peer> checkboxPeer(Widget& widget) { return makePeer<kelpluginCocoaCheckbox, Widget>(widget); }
std::unique_ptr<Peer> radioButtonPeer(Widget& widget) {
    return makePeer<kelpluginCocoaRadioButton, RadioButton>(widget);
}
std::unique_ptr<Peer> colorWellPeer(Widget& widget) { return makePeer<kelpluginCocoaColorWell, ColorWell>(widget); }
std::unique_ptr<Peer> sliderPeer(Widget& widget) { return makePeer<kelpluginCocoaSlider, Slider>(widget); }

}  // namespace kel::plugin::cocoa
