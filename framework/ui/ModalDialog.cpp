#include "framework/ui/ModalDialog.h"

#include "framework/ui/Binding.h"
#include "framework/ui/widgets/Button.h"
#include "localisation/Localizer.h"

namespace kel::plugin {

namespace {

constexpr double buttonWidth = 80;

/// The corner of a dialog that OK and Cancel keep to.
Point buttonCorner(const Size& content) {
    return {content.width, binding().metrics().buttonsAtBottom ? content.height : 0};
}

}  // namespace

/// Lives in `show()`, and so outlasts a dialog that is deleted meanwhile.
struct ModalDialog::Run {
    std::unique_ptr<DialogPeer> peer = binding().dialog();
    Window window{Window::Type::modalDialog, *peer};
    bool ended = false;
};

ModalDialog::ModalDialog(const std::string& title, const Size& size) : ModalDialog(title, size, {}, {}) {}

ModalDialog::ModalDialog(const std::string& title, const Size& size, ButtonOptions ok, ButtonOptions cancel)
    : title_(title), size_(size), hasButtons_(ok.show || cancel.show) {
    const Metrics& metrics = binding().metrics();
    const Point first = buttonCorner(contentSize()) + metrics.firstButton;
    if (ok.show) makeButton(ChosenButton::ok, std::move(ok), first);
    if (cancel.show)
        makeButton(ChosenButton::cancel, std::move(cancel), okButton() ? Point(first + metrics.buttonStep) : first);
}

ModalDialog::~ModalDialog() { ModalDialog::cutOff(); }

void ModalDialog::cutOff() {
    if (run_) run_->window.abandonWidgets();
    endRun();
    widgets_.clear();
    ok_.button.reset();
    cancel_.button.reset();
}

Size ModalDialog::contentSize() const {
    Size content = hasButtons_ ? Size(size_ + binding().metrics().buttonRoom) : size_;
    // A column of buttons may be higher than the widgets beside it.
    constexpr double margin = 8;
    for (const Button* button : {okButton(), cancelButton()})
        if (button) content.height = std::max(content.height, button->frame().bottom() + margin);
    return content;
}

void ModalDialog::makeButton(ChosenButton which, ButtonOptions options, const Point& origin) {
    const bool isOK = which == ChosenButton::ok;
    if (options.text.empty())
        options.text = Localizer::instance()->getLocalString(isOK ? "OKBtnTextKey" : "CancelBtnTextKey");

    StandardButton& standard = isOK ? ok_ : cancel_;
    standard.dismisses = options.dismiss;
    standard.chosen.set(std::move(options.callback));
    standard.button =
        makeOwned<Button>(origin, buttonWidth, options.text, utils::callback([this, which] { choose(which); }));
    standard.button->setStyle(isOK ? Button::StyleType::byDefault : Button::StyleType::cancel);
    widgets_.push_back(standard.button.get());
}

void ModalDialog::choose(ChosenButton which) {
    // Each callback may end the run or delete the dialog; the run is what tells.
    Run* const run = run_;
    if (run && which == ChosenButton::ok) run->window.endEditing();
    if (run && run->ended) return;

    chosenButton_ = which;
    const StandardButton& standard = which == ChosenButton::ok ? ok_ : cancel_;
    const bool dismisses = standard.dismisses;
    standard.chosen.run();
    if (dismisses && run && !run->ended) dismiss();
}

void ModalDialog::show() {
    if (run_) return;
    const EventScope event;
    Run run;
    run_ = &run;
    run.peer->run(title_, contentSize(), *utils::callback([&] { fill(run.window); }));
    if (!run.ended) run_ = nullptr;
}

void ModalDialog::fill(Window& window) const {
    const bool boxesLast = binding().metrics().boxesLast;
    for (const bool boxes : {!boxesLast, boxesLast})
        for (Widget* widget : widgets_)
            if ((widget->type() == Widget::Type::box) == boxes) window.addWidget(widget);

    const auto firstField = std::ranges::find_if(
        widgets_, [](const Widget* widget) { return widget->type() == Widget::Type::textField && widget->enabled(); });
    if (firstField != widgets_.end()) (*firstField)->focus();
}

ModalDialog::Run* ModalDialog::endRun() {
    Run* const run = std::exchange(run_, nullptr);
    if (!run) return nullptr;
    run->ended = true;
    run->peer->end();
    return run;
}

void ModalDialog::dismiss() {
    Run* run = endRun();
    while (run && !run->window.widgetList().empty()) run->window.removeWidget(run->window.widgetList().front());
}

void ModalDialog::setTitle(const std::string& title) {
    title_ = title;
    if (run_) run_->peer->setTitle(title);
}

void ModalDialog::setSize(const Size& size) {
    const Point shift = buttonCorner(size) - buttonCorner(size_);
    size_ = size;
    for (Button* button : {okButton(), cancelButton()})
        if (button) button->offset(shift.x, shift.y);
    if (run_) run_->peer->resize(contentSize());
}

void ModalDialog::addWidget(Widget* widget) {
    if (!widget || widgets_.contains(widget)) return;
    widgets_.push_back(widget);
    if (run_) run_->window.addWidget(widget);
}

void ModalDialog::removeWidget(Widget* widget) {
    widgets_.remove(widget);
    if (run_) run_->window.removeWidget(widget);
}

void ModalDialog::update() const {
    if (run_) run_->window.update();
}

void* ModalDialog::platformModalDialog() const { return run_ ? run_->peer->handle() : nullptr; }

void ModalDialog::__allAdjustBrightness() {
    forEach([](ModalDialog& dialog) {
        if (dialog.run_) dialog.run_->window.adjustBrightness();
    });
}

void ModalDialog::forget(Widget* widget) {
    forEach([widget](ModalDialog& dialog) { dialog.widgets_.remove(widget); });
}

void __ModalCallback::execute() {
    pressed = true;
    if (callback) callback->execute();
    if (dialog && dismiss) dialog->dismiss();
}

}  // namespace kel::plugin
