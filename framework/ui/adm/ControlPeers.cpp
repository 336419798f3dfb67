// Boxes, labels, buttons, check boxes, radio buttons and sliders.

#include "framework/ui/adm/ItemPeer.h"
#include "framework/ui/mixins/ValueChangingWidget.h"
#include "framework/ui/widgets/Button.h"

#include <utility>

namespace kel::plugin::adm {

using host::admDialog;
using host::admItem;

namespace {

// A frame item that adds nothing to `ItemPeer` but its style.
class BoxPeer final : public ItemPeer {
public:
    explicit BoxPeer(Widget& widget) : ItemPeer(widget, admItemType::frame) {}

private:
    static constexpr std::int32_t frameStyle = 1;

    void prepare() override { admItem()->setStyle(item(), frameStyle); }
};

/// Reports the user's change as a click. It is of its picture type when the widget has any picture.
class ClickPeer : public ItemPeer {
public:
    // Leave out the picture type only for widgets that have no pictures. `itemType` returns it
    // unchecked once the widget has one, and would return null.
    ClickPeer(Widget& widget, const char* textType, const char* pictureType = nullptr)
        : ItemPeer(widget, textType), pictureType_(pictureType) {}

protected:
    const char* itemType() const override {
        // Gives null for a widget that cannot hold pictures, which then keeps the text type.
        const auto* images = dynamic_cast<const ImageWidget*>(&widget());
        return images && images->hasAnyImage() ? pictureType_ : ItemPeer::itemType();
    }
    // The cast to a reference throws when it fails, so a widget with this peer or one derived from
    // it has to be a `ClickWidget`, sliders included.
    void userChanged() override { dynamic_cast<ClickWidget&>(widget()).click(); }

private:
    const char* pictureType_;
};

// A push button that may also be the dialog's default or cancel item. `role_` records what the
// dialog was last told, and `takeRole` is the place where both change together.
class ButtonPeer final : public ClickPeer {
public:
    explicit ButtonPeer(Widget& widget) : ClickPeer(widget, admItemType::textButton, admItemType::pictureButton) {}

private:
    using Style = Button::StyleType;

    // A new item has no role in the dialog yet, so the field is reset without telling the dialog.
    // The role follows when the style is written.
    void prepare() override { role_ = Style::plain; }
    // Takes the item out of its role while it can still be named, so the dialog does not keep the
    // identifier of an item that is gone.
    void release() override { takeRole(Style::plain); }

    void write(Aspect aspect) override {
        if (aspect == Aspect::style) takeRole(static_cast<Button&>(widget()).style());
        ClickPeer::write(aspect);
    }

    /// The dialog manager would end the run for its default and cancel items, which is the dialog's own business.
    void defaultNotify(ADMNotifierRef notifier) override {
        const Style role = role_;
        // For a default button this sets the dialog's default item to 0 during the notification,
        // and the call after it puts the identifier back. For a plain button both calls change
        // nothing.
        takeRole(Style::plain);
        ClickPeer::defaultNotify(notifier);
        takeRole(role);
    }

    // Tells the dialog of a change of role. From plain to default, `changed` is the new role and
    // the item's identifier is set. From default to plain, `changed` is the old role and 0 is set
    // in its place. From plain to plain neither setter is called.
    void takeRole(Style role) {
        const Style before = std::exchange(role_, role);
        const bool special = role == Style::byDefault || role == Style::cancel;
        const Style changed = special ? role : before;
        const std::int32_t identifier = special ? ask<std::int32_t>(admItem()->identifier, item()) : 0;
        if (changed == Style::byDefault) admDialog()->setDefaultItem(dialog(), identifier);
        if (changed == Style::cancel) admDialog()->setCancelItem(dialog(), identifier);
    }

    Style role_ = Style::plain;
};

/// The mixed state is a true value that is not known.
class StatePeer : public ClickPeer {
public:
    using ClickPeer::ClickPeer;

private:
    void write(Aspect aspect) override {
        if (aspect != Aspect::value) return ClickPeer::write(aspect);
        const CheckState check = state().check;
        // Both properties are written each time: on is true and known, off is false and known,
        // mixed is true and unknown. Without the second call an item that was once mixed would
        // stay unknown.
        admItem()->setBooleanValue(item(), check == CheckState::on || check == CheckState::mixed);
        admItem()->setKnown(item(), check != CheckState::mixed);
    }

    void read() override {
        AIBoolean known = true, value = false;
        // The operations return an error code, so anything but 0 leaves the widget's state as it
        // was.
        if (admItem()->known(item(), &known) || admItem()->booleanValue(item(), &value)) return;
        // Known is tested first, since a mixed item also has a value.
        state().check = !known ? CheckState::mixed : value ? CheckState::on : CheckState::off;
    }
};

/// The dialog manager groups radio items that were made one after the other. A hidden item after each keeps it from
/// doing so, since the groups are the toolkit's.
class RadioButtonPeer final : public StatePeer {
public:
    explicit RadioButtonPeer(Widget& widget)
        : StatePeer(widget, admItemType::textRadioButton, admItemType::pictureRadioButton) {}

private:
    void prepare() override {
        constexpr ADMRect outOfSight{-11, -11, -10, -10};
        // The hidden item takes the identifier after the widget's, so that number has to be free
        // in the dialog. If the host refuses the item, the radio button works on without it.
        spacer_ = ask<ADMItemRef>(admItem()->create, dialog(), widget().getID() + 1, admItemType::user, &outOfSight,
                                  nullptr, nullptr, 0);
        if (spacer_) admItem()->show(spacer_, false);
    }

    void release() override {
        // The spacer belongs to this peer. Clearing the pointer keeps a second release from
        // destroying it again.
        if (spacer_) admItem()->destroy(std::exchange(spacer_, nullptr));
    }

    ADMItemRef spacer_ = nullptr;
};

// The widget's value is a fraction and the item counts in thousandths: 0.25 is written as 250 and
// read back as 0.25. One small step is therefore 0.001.
class SliderPeer final : public ClickPeer {
public:
    explicit SliderPeer(Widget& widget) : ClickPeer(widget, admItemType::slider) {}

private:
    static constexpr float steps = 1000;

    void prepare() override {
        admItem()->setMinimum(item(), 0);
        admItem()->setMaximum(item(), steps);
        admItem()->setSmallStep(item(), 1);
    }

    void write(Aspect aspect) override {
        if (aspect == Aspect::value) admItem()->setFloatValue(item(), static_cast<float>(state().value * steps));
        ClickPeer::write(aspect);
    }

    void read() override {
        float value = 0;
        // On failure the last known value stays.
        if (admItem()->floatValue(item(), &value) == error::none) state().value = double(value) / steps;
    }

    // Reports a change still in progress; the finished one arrives as a click through `ClickPeer`.
    // The widget has to be a `ValueChangingWidget` as well.
    void intermediateChanged() override { dynamic_cast<ValueChangingWidget&>(widget()).valueChanging(); }
};

}  // namespace

std::unique_ptr<Peer> makeBoxPeer(Widget& widget) { return std::make_unique<BoxPeer>(widget); }
std::unique_ptr<Peer> makeButtonPeer(Widget& widget) { return std::make_unique<ButtonPeer>(widget); }
std::unique_ptr<Peer> makeRadioButtonPeer(Widget& widget) { return std::make_unique<RadioButtonPeer>(widget); }
std::unique_ptr<Peer> makeSliderPeer(Widget& widget) { return std::make_unique<SliderPeer>(widget); }
std::unique_ptr<Peer> makeCheckboxPeer(Widget& widget) {
    // A check box needs nothing beyond `StatePeer`, and has no picture type.
    return std::make_unique<StatePeer>(widget, admItemType::checkBox);
}

std::unique_ptr<Peer> makeLabelPeer(Widget& widget) {
    // A label is a click peer too, and turns into a static picture when its widget has one.
    return std::make_unique<ClickPeer>(widget, admItemType::staticText, admItemType::staticPicture);
}

}  // namespace kel::plugin::adm
