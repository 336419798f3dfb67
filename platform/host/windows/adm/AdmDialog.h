#pragma once

#include "platform/host/windows/ControlWindow.h"
#include "platform/host/windows/adm/AdmItem.h"

#include <list>

namespace platform::host {

/// A timer that runs from its creation until it is destroyed.
struct AdmTimer : Handled<AdmTimer, ADMTimerRef> {
    AdmTimer(ADMDialogRef, std::uint32_t milliseconds, ADMTimerProc, ADMTimerAbortProc);
    ~AdmTimer();

    ADMTimerAbortProc abortProcedure;
};

/// A window as the dialog manager shows it to the plug-in.
class AdmDialog final : public ControlWindow {
public:
    explicit AdmDialog(ADMDialogStyle);

    ADMDialogRef handle() const { return reinterpret_cast<ADMDialogRef>(ControlWindow::handle()); }
    static Error find(ADMDialogRef, AdmDialog*&);

    void* userData = nullptr;
    ADMDialogNotifyProc notifyProcedure = nullptr;
    std::uint32_t options = 0;
    std::int32_t defaultItem = 0, cancelItem = 0;
    std::list<AdmTimer> timers;

    AdmItem& addItem(ViewKind, const CGRect& frame, std::int32_t identifier);
    void destroyItem(AdmItem&);
    /// Returns null when there is none.
    AdmItem* item(std::int32_t identifier) const;
    /// The frame of a modal dialog includes its title bar.
    void setFrame(const CGRect&);
    void notify(const char* type);
    /// The dialog's items and timers are destroyed with it.
    void destroy();

    void keyDown(const KeyEvent&) override;
    void visibilityChanged() override;
    void sizeChanged() override { notify(admNotifier::boundsChanged); }
    std::vector<FlyoutItem> flyout() const override;
    void chooseFlyout(const FlyoutItem&) override;

private:
    void pressItem(std::int32_t identifier);

    std::vector<std::shared_ptr<AdmItem>> items_;
};

bool isReturn(const KeyEvent&);

}  // namespace platform::host
