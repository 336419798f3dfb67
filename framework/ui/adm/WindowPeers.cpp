// Panels, the control bar and modal dialogs as dialogs of the dialog manager.

#include "framework/ui/Panel.h"
#include "framework/ui/adm/AdmBinding.h"
#include "framework/ui/adm/EntryList.h"
#include "framework/ui/adm/ItemPeer.h"

#include <utility>

namespace kel::plugin::adm {

using host::admDialog;
using host::admItem;

namespace {

/// What all three share. A window whose dialog the host refused is hidden and ignores every operation.
template <class Base>
class OnDialog : public Base {
public:
    void* platformWindow() final { return dialog_; }
    void* handle() final { return dialog_; }
    Rect contentFrame() const final { return dialog_ ? ask<ADMRect>(admDialog()->bounds, dialog_) : ADMRect(); }
    bool visible() const final { return dialog_ && ask<AIBoolean>(admDialog()->visible, dialog_); }

    void redraw() override {
        if (dialog_) admDialog()->update(dialog_);
    }

    void endEditing() final {
        if (dialog_) ItemPeer::endEditingIn(dialog_);
    }

protected:
    void setFrame(const Rect& frame) const {
        const ADMRect bounds = toADMRect(frame);
        if (dialog_) admDialog()->setBounds(dialog_, &bounds);
    }

    void setText(const std::string& title) const {
        if (dialog_) admDialog()->setText(dialog_, toUnits(title).c_str());
    }

    ADMDialogRef dialog_ = nullptr;
};

/// A panel or the control bar. Its dialog cannot be destroyed, so it is left hidden and leading nowhere.
template <class Base>
class Floating : public OnDialog<Base> {
public:
    ~Floating() override {
        if (!this->dialog_) return;
        admDialog()->setNotifyProcedure(this->dialog_, nullptr);
        admDialog()->setUserData(this->dialog_, nullptr);
        admDialog()->show(this->dialog_, false);
    }

    void show() final { setVisible(true); }
    void hide() final { setVisible(false); }
    void move(const Point& origin) final { this->setFrame({origin, this->contentFrame().size}); }

protected:
    Floating(const std::string& name, ADMDialogStyle style, void* userData) {
        this->dialog_ =
            ask<ADMDialogRef>(admDialog()->create, runningPlugin, name.c_str(), 0, style, nullptr, userData, 0);
    }

    void setSizes(const Size& size, const Size& minimum, const Size& maximum) const {
        admDialog()->setMinimumWidth(this->dialog_, toPixels(minimum.width));
        admDialog()->setMaximumWidth(this->dialog_, toPixels(maximum.width));
        admDialog()->setMinimumHeight(this->dialog_, toPixels(minimum.height));
        admDialog()->setMaximumHeight(this->dialog_, toPixels(maximum.height));
        admDialog()->size(this->dialog_, toPixels(size.width), toPixels(size.height));
    }

    void place(const Point& origin) const { admDialog()->move(this->dialog_, toPixels(origin.x), toPixels(origin.y)); }

private:
    /// The dialog manager is asked twice. The first request may lead to the end of this peer.
    void setVisible(bool on) const {
        const ADMDialogRef dialog = this->dialog_;
        if (!dialog || this->visible() == on) return;
        admDialog()->show(dialog, on);
        admDialog()->show(dialog, on);
    }
};

class FloatingPanel final : public Floating<PanelPeer> {
public:
    FloatingPanel(Panel& panel, const PanelDescription& description)
        : Floating(description.title, description.resizable ? kADMResizingFloatingStyle : kADMFloatingStyle, &panel) {
        if (!dialog_) return;
        setSizes(description.size, description.size, description.maximumSize);
        dock(description);
        place(description.position);
        setText(description.title);
        admDialog()->setNotifyProcedure(dialog_, __panelNotifierADM);
    }

    Rect frame() const override { return contentFrame(); }
    void resize(const Size& size) override { setFrame({contentFrame().origin, size}); }

    void setFlyout(const Entries* entries) override {
        constexpr std::int32_t menuResource = 5000;
        const ADMItemRef item = menuItem();
        const EntryList list(item);
        if (!list.handle()) return;
        host::admList()->bindMenu(list.handle(), runningPlugin, menuResource, "");
        const Entries none;
        list.fill(entries ? *entries : none);
        admItem()->setNotifyProcedure(item, __flyoutNotifierADM);
    }

    bool flyoutEntryChecked(int index) const override {
        const ADMEntryRef entry = EntryList(menuItem()).entry(index);
        return entry && ask<AIBoolean>(host::admEntry()->checked, entry);
    }

    bool checkFlyoutEntry(int index, bool on) override {
        const ADMEntryRef entry = EntryList(menuItem()).entry(index);
        return entry && host::admEntry()->setChecked(entry, on) == error::none;
    }

private:
    void dock(const PanelDescription& description) const {
        constexpr std::uint32_t panelOption = 0x80000000;
        constexpr std::int32_t dockingPosition = 0x5ff03;
        admDialog()->setOptions(dialog_, ask<std::uint32_t>(admDialog()->options, dialog_) | panelOption);
        host::admDialogGroup()->setGroup(dialog_, description.title.c_str(), &dockingPosition);
        std::int32_t index = 0;
        for (const std::int16_t resource : {description.lightIconID, description.rolloverIconID}) {
            if (const ADMIconRef icon = makeIcon(resource)) admDialog()->setIcon(dialog_, icon, index);
            ++index;
        }
    }

    ADMItemRef menuItem() const {
        return dialog_ ? ask<ADMItemRef>(admDialog()->item, dialog_, kADMMenuItemID) : nullptr;
    }

    static Panel* panelOf(ADMDialogRef dialog) {
        return dialog ? static_cast<Panel*>(ask<void*>(admDialog()->userData, dialog)) : nullptr;
    }

    static void __panelNotifierADM(ADMDialogRef dialog, ADMNotifierRef notifier) {
        const EventScope event;
        const Panel* panel = panelOf(dialog);
        if (!panel) return;
        if (isOfType(notifier, admNotifier::windowShown))
            panel->visibilityChanged(true);
        else if (isOfType(notifier, admNotifier::windowHidden))
            panel->visibilityChanged(false);
        else if (isOfType(notifier, admNotifier::boundsChanged))
            panel->resized();
        admDialog()->defaultNotify(dialog, notifier);
    }

    static void __flyoutNotifierADM(ADMItemRef item, ADMNotifierRef notifier) {
        if (!item || !isOfType(notifier, admNotifier::userChanged)) return;
        const EventScope event;
        if (Panel* panel = panelOf(ask<ADMDialogRef>(admItem()->dialog, item)))
            panel->flyoutEntryChosen(EntryList(item).activeIndex().value_or(-1));
    }
};

/// Its height is fixed for life.
class Strip final : public Floating<BarPeer> {
public:
    Strip(const Rect& frame, double minimumWidth, double maximumWidth)
        : Floating("KEL_PLUGIN_CONTROL_BAR_" + std::to_string(++count_), kADMControlBarStyle, this) {
        if (!dialog_) return;
        place(frame.origin);
        setSizes(frame.size, {minimumWidth, frame.size.height}, {maximumWidth, frame.size.height});
    }

    double width() const override { return contentFrame().size.width; }

    void setWidth(double width) override {
        const Rect frame = contentFrame();
        setFrame({frame.origin, {width, frame.size.height}});
    }

    void redraw() override {
        if (dialog_) admDialog()->redraw(dialog_);
    }

private:
    inline static std::int16_t count_ = 0;
};

class ModalRun final : public OnDialog<DialogPeer> {
public:
    void run(const std::string& title, const Size& size, const utils::Callback& fill) override {
        title_ = title;
        size_ = size;
        fill_ = &fill;
        // Each run needs a name of its own.
        const std::string name = title + " " + std::to_string(++count_);
        admDialog()->runModal(runningPlugin, name.c_str(), 0, kADMModalStyle, __modalInit, this, 0);
        if (dialog_) ItemPeer::forgetItemsOf(std::exchange(dialog_, nullptr));
    }

    void end() override {
        if (dialog_) admDialog()->endModal(dialog_, 0, true);
    }

    void setTitle(const std::string& title) override { setText(title); }

    void resize(const Size& size) override {
        const Rect old = contentFrame();
        const Size whole{size.width, size.height + kADMTitleBarHeight};
        setFrame({old.origin.offset((old.size.width - whole.width) / 2, (old.size.height - whole.height) / 2), whole});
    }

private:
    static Error __modalInit(ADMDialogRef dialog) {
        auto* run = static_cast<ModalRun*>(ask<void*>(admDialog()->userData, dialog));
        if (!run) return error::notFound;
        run->dialog_ = dialog;
        run->setTitle(run->title_);
        run->resize(run->size_);
        run->fill_->execute();
        return error::none;
    }

    inline static std::int16_t count_ = 0;
    std::string title_;
    Size size_;
    const utils::Callback* fill_ = nullptr;
};

}  // namespace

}  // namespace kel::plugin::adm

namespace kel::plugin {

std::unique_ptr<PanelPeer> AdmBinding::panel(Panel& panel, const PanelDescription& description) {
    return std::make_unique<adm::FloatingPanel>(panel, description);
}

std::unique_ptr<BarPeer> AdmBinding::bar(const Rect& frame, double minimumWidth, double maximumWidth) {
    return std::make_unique<adm::Strip>(frame, minimumWidth, maximumWidth);
}

std::unique_ptr<DialogPeer> AdmBinding::dialog() { return std::make_unique<adm::ModalRun>(); }

}  // namespace kel::plugin
