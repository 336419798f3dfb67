/*
 * Implements the dialog suite on top of AdmDialog and binds each function to its slot. Dialogs
 * made by create stay in the dialog manager's list, while a modal one lives only as long as the
 * call to runModal. Both are named and given their user data before the plug-in's init procedure
 * runs. Position and size requests all end in AdmDialog::setFrame, which decides what is reported
 * to the plug-in.
 */
#include "platform/host/windows/adm/AdmCalls.h"

namespace platform::host {

namespace {

// The user data must be in place before init is called, since init may already ask for it.
std::shared_ptr<AdmDialog> makeDialog(const char* name, ADMDialogStyle style, void* userData) {
    const auto dialog = std::make_shared<AdmDialog>(style);
    dialog->name = name;
    dialog->userData = userData;
    return dialog;
}

Error create(Plugin&, const char* name, std::int32_t, ADMDialogStyle style, ADMDialogInitProc init, void* userData,
             std::int32_t, ADMDialogRef* handle) {
    // Modal dialogs are refused here because they exist only inside runModal, which in turn
    // accepts no other style.
    if (!name || !handle || style == kADMModalStyle) return error::badArgument;
    *handle = dialogManager().dialogs.emplace_back(makeDialog(name, style, userData))->handle();
    // The handle is written and the dialog listed before init runs, so init can add items through
    // either. Without init the dialog is ready as it is.
    return init ? init(*handle) : error::none;
}

Error runModal(Plugin&, const char* name, std::int32_t, ADMDialogStyle style, ADMDialogInitProc init, void* userData,
               std::int32_t) {
    if (!name || !init || style != kADMModalStyle) return error::badArgument;
    const auto dialog = makeDialog(name, style, userData);
    dialog->centreOnScreen();
    // The run starts only if init succeeds, and it returns once the dialog is done with.
    if (init(dialog->handle()) == error::none) host().dialogs().runModal(*dialog, "dialog");
    // Destroyed explicitly, so that items and timers go now even if something else still holds the
    // dialog.
    dialog->destroy();
    return error::none;
}

// Only a modal dialog has a run to end; for other kinds the flag stays false. The flag also stops
// keys from pressing further buttons.
void endModal(AdmDialog& dialog, std::int32_t, AIBoolean) {
    dialog.runEnded = dialog.kind == ControlWindow::Kind::dialog;
}

// A utility window stays hidden even when the plug-in asks to show it.
void show(AdmDialog& dialog, AIBoolean shown) { dialog.show(shown && dialog.kind != ControlWindow::Kind::utility); }

// The size is passed on unchanged, so setFrame sees at most a move and sends one boundsChanged, or
// none if the point is the same.
void move(AdmDialog& dialog, std::int32_t horizontal, std::int32_t vertical) {
    dialog.setFrame({fromADM(ADMPoint{horizontal, vertical}), dialog.frame().size});
}

// These are the measures of the whole frame, so for a modal dialog the height includes the title
// bar.
void size(AdmDialog& dialog, std::int32_t width, std::int32_t height) {
    dialog.setFrame({dialog.origin, {double(width), double(height)}});
}

// The two member pointers pick the field: `&D::minimum` with `&CGSize::width` writes
// `dialog.minimum.width`. The limit is only stored; the present size is left alone.
template <CGSize ControlWindow::*Limit, double CGSize::*Direction>
void setLimit(AdmDialog& dialog, std::int32_t value) {
    dialog.*Limit.*Direction = value;
}

void redraw(AdmDialog& dialog) {
    for (const auto& control : dialog.controls()) control->mark();
}

// Unlike redraw, which only marks the controls, this also draws them at once if the window is
// visible.
void update(AdmDialog& dialog) {
    redraw(dialog);
    if (dialog.visible()) dialog.display();
}

const std::u16string& titleOf(AdmDialog& dialog) { return dialog.title; }
void setTitle(AdmDialog& dialog, const std::u16string& title) { dialog.title = title; }
void setBounds(AdmDialog& dialog, const ADMRect& bounds) { dialog.setFrame(fromADM(bounds)); }

// Index and handle are checked, but the icon is not kept.
Error setIcon(AdmDialog&, ADMIconRef handle, std::int32_t index) {
    AdmIcon* icon = nullptr;
    return index < 0 || index > 1 ? error::indexOutOfRange : AdmIcon::find(handle, icon);
}

Error item(AdmDialog& dialog, std::int32_t identifier, ADMItemRef* handle) {
    if (!handle) return error::badArgument;
    // An identifier that no item has is not an error; the lookup then yields null.
    give(handle, dialog.item(identifier));
    return error::none;
}

// The timer starts as it is added to the list. A std::list never moves its elements, which the run
// loop's use of the timer's address depends on.
Error createTimer(AdmDialog& dialog, std::uint32_t milliseconds, std::uint32_t, ADMTimerProc completion,
                  ADMTimerAbortProc abort, std::int32_t, ADMTimerRef* handle) {
    if (!completion || !handle) return error::badArgument;
    *handle = dialog.timers.emplace_back(dialog.handle(), milliseconds, completion, abort).handle();
    return error::none;
}

Error abortTimer(AdmDialog& dialog, ADMTimerRef handle) {
    AdmTimer* timer = nullptr;
    if (const Error refused = AdmTimer::find(handle, timer)) return refused;
    // Read before the removal below, which destroys the timer.
    const ADMTimerAbortProc abort = timer->abortProcedure;
    // Only this dialog's own timers are searched, so a valid timer of another dialog gives
    // notFound and keeps running.
    if (!dialog.timers.remove_if([timer](const AdmTimer& own) { return &own == timer; })) return error::notFound;
    // The timer is already gone here, so the handle serves the procedure only to tell which one
    // was aborted.
    if (abort) abort(dialog.handle(), handle, 0);
    return error::none;
}

}  // namespace

void bindAdmDialogSuites() {
    using Suite = ADMDialogSuite;
    using D = AdmDialog;
    SuiteBinding<Suite> suite;
    // The first two take no dialog handle, since they make the dialog themselves; the other
    // functions start from one.
    suite.bind<&Suite::create, ByPlugin<create>{}>("create");
    suite.bind<&Suite::runModal, ByPlugin<runModal>{}>("runModal");
    suite.bind<&Suite::endModal, Ask<D, endModal>{}>("endModal");
    suite.bind<&Suite::userData, Get<&D::userData>{}>("userData");
    suite.bind<&Suite::setUserData, Set<&D::userData>{}>("setUserData");
    suite.bind<&Suite::show, Ask<D, show>{}>("show");
    suite.bind<&Suite::visible, Read<D, [](D& dialog) { return dialog.visible(); }>{}>("visible");
    suite.bind<&Suite::bounds, Read<D, [](D& dialog) { return toADM(dialog.frame()); }>{}>("bounds");
    suite.bind<&Suite::setBounds, Take<D, setBounds>{}>("setBounds");
    suite.bind<&Suite::move, Ask<D, move>{}>("move");
    suite.bind<&Suite::size, Ask<D, size>{}>("size");
    suite.bind<&Suite::setMinimumWidth, Ask<D, setLimit<&D::minimum, &CGSize::width>>{}>("setMinimumWidth");
    suite.bind<&Suite::setMaximumWidth, Ask<D, setLimit<&D::maximum, &CGSize::width>>{}>("setMaximumWidth");
    suite.bind<&Suite::setMinimumHeight, Ask<D, setLimit<&D::minimum, &CGSize::height>>{}>("setMinimumHeight");
    suite.bind<&Suite::setMaximumHeight, Ask<D, setLimit<&D::maximum, &CGSize::height>>{}>("setMaximumHeight");
    suite.bind<&Suite::update, Ask<D, update>{}>("update");
    suite.bind<&Suite::redraw, Ask<D, redraw>{}>("redraw");
    suite.bind<&Suite::textLength, TextLength<D, titleOf>{}>("textLength");
    suite.bind<&Suite::text, CopyText<D, titleOf>{}>("text");
    suite.bind<&Suite::setText, Take<D, setTitle>{}>("setText");
    suite.bind<&Suite::options, Get<&D::options>{}>("options");
    suite.bind<&Suite::setOptions, Set<&D::options>{}>("setOptions");
    suite.bind<&Suite::setIcon, Ask<D, setIcon>{}>("setIcon");
    suite.bind<&Suite::notifyProcedure, Get<&D::notifyProcedure>{}>("notifyProcedure");
    suite.bind<&Suite::setNotifyProcedure, Set<&D::notifyProcedure>{}>("setNotifyProcedure");
    suite.bind<&Suite::defaultNotify, Accept<D>{}>("defaultNotify");
    suite.bind<&Suite::setDefaultItem, Set<&D::defaultItem>{}>("setDefaultItem");
    suite.bind<&Suite::setCancelItem, Set<&D::cancelItem>{}>("setCancelItem");
    suite.bind<&Suite::item, Ask<D, item>{}>("item");
    suite.bind<&Suite::createTimer, Ask<D, createTimer>{}>("createTimer");
    suite.bind<&Suite::abortTimer, Ask<D, abortTimer>{}>("abortTimer");

    SuiteBinding<ADMDialogGroupSuite> groups;
    // Grouping has no effect beyond the check of the dialog handle.
    groups.bind<&ADMDialogGroupSuite::setGroup, Accept<D>{}>("setGroup");
}

}  // namespace platform::host
