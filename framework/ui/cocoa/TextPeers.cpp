/*
 * Ties native text editors to their widgets, in both directions. EditorPeer holds what the two
 * kinds share: it colours the view, passes on changes of text, and brackets each edit with
 * startWatching() and stopWatching(). While an edit lasts, the text field listens to keys through
 * a monitor, and the text view checks its window on a timer. Both watches refer to the peer, so
 * cutOff() ends them before the view goes.
 */
#include "framework/ui/cocoa/Cells.h"
#include "framework/ui/cocoa/Palette.h"
#include "framework/ui/cocoa/ViewPeer.h"
#include "framework/ui/widgets/TextField.h"
#include "framework/ui/widgets/TextView.h"
#include "platform/interface/system/Application.h"
#include "platform/interface/system/RunLoop.h"

namespace kel::plugin::cocoa {

using platform::Graphics;
using platform::KeyEvent;
using platform::ViewKind;

namespace {

class EditorPeer : public ViewPeer {
public:
    void cutOff() override {
        // The watch must end here, because the field's key monitor is not made by event() and
        // would not fall silent with the peer.
        stopWatching();
        ViewPeer::cutOff();
    }

    void push(Aspect aspect) override {
        ViewPeer::push(aspect);
        // The text colour depends on the theme and on the enabled state, so either aspect sets
        // both colours. Outside a window nothing is set, and the colours wait for a later push.
        if ((aspect != Aspect::theme && aspect != Aspect::enabled) || !widget().window()) return;
        view_.setBackgroundColour(palette().fieldBackground);
        view_.setTextColour(textColour());
    }
    // Typing changes the view first; the state's text lags behind until this copies it.
    void pull() override { state().text = view_.text(); }

    std::optional<TextSpan> selection() const override {
        const auto range = view_.selection();
        // Without a range there is no selection to report. A range of length 0 is still reported
        // as one.
        if (!range) return {};
        return TextSpan{static_cast<unsigned int>(range->start), static_cast<unsigned int>(range->length)};
    }
    void select(TextSpan span) override { view_.setSelection({span.start, span.length}); }

protected:
    EditorPeer(EditableText& editor, ViewKind kind) : ViewPeer(editor, kind) {
        platform::ViewHandlers& on = view_.handlers();
        on.focusGained = event([this] {
            // Should the focus be gained twice with no end of an edit between, stopping first
            // keeps the earlier monitor or timer from being left behind.
            stopWatching();
            startWatching();
        });
        on.textChanged = event([&editor] { editor.valueChanging(); });
        on.editEnded = event([this, &editor] {
            // The watch is over before the widget reports its value, so whatever the report sets
            // off runs without the monitor or timer.
            stopWatching();
            editor.valueChanged();
        });
    }

    platform::SystemColour textColour() const {
        return state().enabled ? palette().fieldText : platform::SystemColour::disabledControlText();
    }

    // What the kind looks out for while it is being edited.
    virtual void startWatching() = 0;
    // Must bear a call when no watch is running: the focus handler calls it before each start, and
    // cutOff() calls it whether or not there was an edit.
    virtual void stopWatching() = 0;
};

/// Records the keys that are pressed while it has the focus.
class kelpluginCocoaTextField : public EditorPeer {
public:
    explicit kelpluginCocoaTextField(TextField& field) : EditorPeer(field, ViewKind::textField), field_(field) {
        platform::ViewHandlers& on = view_.handlers();
        // The tab order has moved the focus by the time Tab is delivered.
        on.command = event([&field](platform::EditCommand command) {
            // A newline is answered with false before tabOrder() is asked.
            return command != platform::EditCommand::insertNewline && field.tabOrder();
        });
        on.keyEquivalent = event([this](const KeyEvent& key) { return selectOrPaste(key); });
        on.draw = event([this](Graphics& graphics) {
            kelpluginCocoaTextFieldCell(view_, graphics).draw(textColour(), alignment());
        });
    }

private:
    // A view can remain first responder in a window that is no longer key, so both are checked;
    // otherwise keys meant for another window would be recorded here.
    bool getsKeys() const { return view_.isFirstResponder() && view_.windowIsKey(); }

    void startWatching() override {
        // This handler opens its own event scope, as it bypasses event(). It answers true whether
        // or not the key was recorded.
        monitor_ = platform::addKeyMonitor([this](const KeyEvent& key) {
            const EventScope scope;
            if (getsKeys()) field_.keyTyped(key.characters, modifierKeys(key.flags));
            return true;
        });
    }
    // monitor_ is back at 0 before the removal, so the same monitor is not removed twice.
    void stopWatching() override { platform::removeKeyMonitor(std::exchange(monitor_, 0)); }

    /// The host's Edit menu would act on the drawing.
    bool selectOrPaste(const KeyEvent& key) {
        if (!(key.flags & platform::kCommandFlag) || !view_.isFirstResponder()) return false;
        if (key.characters == "a") {
            view_.setSelection({0, view_.textLength()});
            return true;
        }
        if (key.characters != "v") return false;
        // Only the first string is pasted. With none the answer is false, so the key counts as
        // unused.
        const auto strings = platform::pasteboardStrings();
        if (!strings.empty()) view_.replaceSelection(strings.front());
        return !strings.empty();
    }

    TextField& field_;
    platform::KeyMonitorRef monitor_ = 0;
};

/// Ends its edit when the user turns to another window.
class kelpluginCocoaTextView : public EditorPeer {
public:
    explicit kelpluginCocoaTextView(TextView& text) : EditorPeer(text, ViewKind::textView), editable_(text.editable()) {
        view_.handlers().textWillChange = event([&text](const std::string& inserted) {
            // A deletion inserts nothing and is not reported as typing.
            if (!inserted.empty()) text.keyTyped(inserted);
        });
        view_.handlers().draw =
            event([this](Graphics& graphics) { kelpluginCocoaTextViewCell(view_, graphics).draw(background()); });
    }

    void push(Aspect aspect) override {
        EditorPeer::push(aspect);
        if (aspect != Aspect::enabled) return;
        // Text that is not editable can still be selected while the widget is enabled; a disabled
        // view allows neither.
        view_.setSelectable(state().enabled);
        view_.setEditable(state().enabled && editable_);
    }

private:
    void startWatching() override {
        // blur() gives up the focus, so that the edit ends by the same editEnded handler as any
        // other. That handler can stop this timer from within its own call.
        timer_ = platform::startTimer(0.05, event([this] {
                                          if (!view_.windowIsKey()) blur();
                                      }));
    }
    void stopWatching() override {
        // timer_ is emptied as it is stopped, so a further call does nothing.
        if (timer_) platform::stopTimer(*std::exchange(timer_, {}));
    }

    const bool editable_;
    std::optional<platform::RunLoopTimer> timer_;
};

}  // namespace

std::unique_ptr<Peer> textFieldPeer(Widget& widget) { return makePeer<kelpluginCocoaTextField, TextField>(widget); }
std::unique_ptr<Peer> textViewPeer(Widget& widget) { return makePeer<kelpluginCocoaTextView, TextView>(widget); }

}  // namespace kel::plugin::cocoa
