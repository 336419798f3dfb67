/*
 * Mirrors a widget into one native view. Changes arrive through push(), one aspect at a time, and
 * the value is read from the state or the widget at that moment. Events come back through handlers
 * wrapped by event(), which do nothing after cutOff(). Fonts and images depend on the window, so
 * they have to be pushed again once the widget is in one.
 */
#include "framework/ui/cocoa/ViewPeer.h"

#include "framework/ui/Window.h"
#include "framework/ui/cocoa/Fonts.h"
#include "framework/ui/cocoa/Palette.h"
#include "framework/ui/mixins/ClickWidget.h"
#include "framework/ui/mixins/ImageWidget.h"
#include "framework/ui/mixins/TextWidget.h"
#include "platform/interface/system/RunLoop.h"

namespace kel::plugin::cocoa {

// Translates the system's flag bits one by one and joins the results: Shift and Command held
// together give shift | command. Other bits are ignored.
ModifierKey modifierKeys(std::uint32_t flags) {
    const auto held = [flags](platform::EventFlag flag, ModifierKey key) {
        return flags & flag ? key : noModifierKeys;
    };
    return held(platform::kShiftFlag, ModifierKey::shift) | held(platform::kOptionFlag, ModifierKey::option) |
           held(platform::kControlFlag, ModifierKey::control) | held(platform::kCommandFlag, ModifierKey::command);
}

ViewPeer::ViewPeer(Widget& widget, platform::ViewKind kind) : Peer(widget), view_(kind, widget._uiFrame().toNSRect()) {}

void ViewPeer::attach(Window& window) {
    // platformWindow() hands out an untyped pointer, which must be that of a platform::View for
    // this cast to hold. A null one leaves the view unattached.
    if (auto* container = static_cast<platform::View*>(window.platformWindow())) container->addSubview(view_);
}

void ViewPeer::raise() {
    // Adding the view again moves it to the end of its container's subviews, in front of its
    // siblings.
    if (platform::View* container = view_.superview()) container->addSubview(view_);
}

void ViewPeer::cutOff() {
    // Cleared first, so that events set off by the removal, such as the end of an edit, no longer
    // reach the widget. Calls queued by clickLater() are cancelled by the same key, this.
    live_ = false;
    platform::cancelCalls(this);
    view_.removeFromSuperview();
}

void ViewPeer::push(Aspect aspect) {
    switch (aspect) {
        case Aspect::text:
            return view_.setText(state().text);
        case Aspect::frame:
            return view_.setFrame(widget()._uiFrame().toNSRect());
        case Aspect::enabled:
            return view_.setEnabled(state().enabled);
        case Aspect::tooltip:
            return view_.setToolTip(state().tooltip);
        case Aspect::font:
            return showFont();
        case Aspect::alignment:
            return view_.setAlignment(alignment());
        case Aspect::images:
        case Aspect::theme:
            // The theme decides between the dark and the light image, so a new theme has to choose
            // again.
            showImage();
            return redraw();
        case Aspect::style:
        case Aspect::value:
            return redraw();
        case Aspect::entries:
        case Aspect::selection:
            return;
    }
}

void ViewPeer::focus() {
    view_.makeWindowKey();
    view_.makeFirstResponder();
}

bool ViewPeer::inDialog() const { return widget().window() && widget().window()->isModal(); }

const platform::SystemColour& ViewPeer::background() const {
    return inDialog() ? palette().dialogBackground : palette().background;
}

platform::TextAlignment ViewPeer::alignment() const {
    const auto* text = dynamic_cast<const TextWidget*>(&widget());
    // A widget without text counts as left-aligned; natural is for alignments other than the three
    // named here.
    switch (text ? text->alignment() : TextWidget::AlignmentType::left) {
        case TextWidget::AlignmentType::left:
            return platform::TextAlignment::left;
        case TextWidget::AlignmentType::center:
            return platform::TextAlignment::centre;
        case TextWidget::AlignmentType::right:
            return platform::TextAlignment::right;
        default:
            return platform::TextAlignment::natural;
    }
}

void ViewPeer::showFont() {
    // A face takes effect in a window alone.
    const auto* text = widget().window() ? dynamic_cast<const TextWidget*>(&widget()) : nullptr;
    view_.setFont(fontFor(inDialog(), text && text->bold(), text && text->italic()));
}

void ViewPeer::showImage() {
    const auto* images = dynamic_cast<const ImageWidget*>(&widget());
    if (!images || !images->hasAnyImage() || !widget().window()) return;
    // The dark image is optional: without one the light image serves in a dark theme too. If there
    // is neither, the view keeps what it shows.
    platform::ImageRef image = palette().dark ? images->_getDarkNSImage() : nullptr;
    if (!image) image = images->_getLightNSImage();
    if (image) view_.setImage(image);
}

void ViewPeer::clickLater(double delay, unsigned modes) {
    // The widget must be a ClickWidget, or the cast throws when the call is due. Passing this as
    // the owner lets cutOff() cancel the click.
    platform::callLater(delay, event([this] { dynamic_cast<ClickWidget&>(widget()).click(); }), this, modes);
}

void ViewPeer::focusOnPress() {
    view_.handlers().mouseDown = event([this](const platform::MouseEvent&) { focus(); });
}

}  // namespace kel::plugin::cocoa
