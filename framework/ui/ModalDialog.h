#pragma once

#include "framework/host/Registered.h"
#include "framework/ui/Handler.h"
#include "framework/ui/Owned.h"
#include "framework/ui/WidgetContainer.h"

#include <string>

namespace kel::plugin {

class Button;

/// A modal dialog. It keeps its widgets between runs, and gets a new window for each. Sizes leave out the room that the
/// binding adds for OK and Cancel.
class ModalDialog : public WidgetContainer, public Disposable, public Registered<ModalDialog> {
public:
    enum class ChosenButton : int { none = 0, ok = 1, cancel = 2 };

    struct ButtonOptions {
        bool show = false;
        /// Set this to false when the callback checks the input and calls `dismiss()` itself.
        bool dismiss = true;
        /// An empty text stands for "OK" or "Cancel" in the host's language.
        std::string text = {};
        CallbackPtr callback = {};
    };

    ModalDialog(const std::string& title, const Size&);
    ModalDialog(const std::string& title, const Size&, ButtonOptions ok, ButtonOptions cancel);
    ~ModalDialog() override;
    void cutOff() override;

    /// Returns when the dialog has been dismissed or deleted; at once if it is showing already.
    virtual void show();
    void dismiss();
    bool visible() const { return run_ != nullptr; }

    const std::string& title() const { return title_; }
    void setTitle(const std::string&);
    Size size() const { return size_; }
    void setSize(const Size&);

    /// A running edit has been reported before the OK callback runs.
    utils::Callback* okCallback() const { return ok_.chosen.get(); }
    void setOKCallback(CallbackPtr callback) { ok_.chosen.set(std::move(callback)); }
    utils::Callback* cancelCallback() const { return cancel_.chosen.get(); }
    void setCancelCallback(CallbackPtr callback) { cancel_.chosen.set(std::move(callback)); }
    // These return null when the dialog has no such button.
    Button* okButton() const { return ok_.button.get(); }
    Button* cancelButton() const { return cancel_.button.get(); }
    /// Returns the button that was pressed last, even if that was in an earlier run.
    ChosenButton chosenButton() const { return chosenButton_; }

    void addWidget(Widget*) override;
    void removeWidget(Widget*) override;
    const WidgetList& widgetList() const override { return widgets_; }
    void update() const;
    /// Returns null unless the dialog is showing.
    void* platformModalDialog() const;

    static void __allAdjustBrightness();
    /// Removes a widget that is being destroyed from the lists of all dialogs.
    static void forget(Widget*);

private:
    struct Run;
    struct StandardButton {
        std::shared_ptr<Button> button;
        Handler chosen;
        bool dismisses = true;
    };

    Size contentSize() const;
    void makeButton(ChosenButton, ButtonOptions, const Point& origin);
    void choose(ChosenButton);
    void fill(Window&) const;
    /// Returns the run that was going on, or null.
    Run* endRun();

    std::string title_;
    Size size_;
    bool hasButtons_;
    WidgetList widgets_;
    StandardButton ok_, cancel_;
    ChosenButton chosenButton_ = ChosenButton::none;
    Run* run_ = nullptr;
};

/// The action of an additional button of a dialog. It does not change the dialog's chosen button.
struct __ModalCallback {
    ModalDialog* dialog = nullptr;
    bool dismiss = true;
    /// The callback belongs to whoever made it.
    const utils::Callback* callback = nullptr;
    bool pressed = false;

    void execute();
};

}  // namespace kel::plugin
