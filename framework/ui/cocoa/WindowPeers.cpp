/*
 * Gives a plug-in's controls a place in three kinds of window: a host panel, a host control bar
 * and a modal dialog. Each peer owns content_, a container view to which the controls are
 * attached, and placeIn() sizes it and puts it into the window's native view. Panels and bars need
 * a successful create() before anything else, since their methods pass ref_ on to the host. A
 * dialog has a window only from run() onwards.
 */
#include "framework/ui/cocoa/WindowPeers.h"

#include "framework/host/values/TextConversion.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/ui/Panel.h"
#include "framework/ui/cocoa/Palette.h"
#include "platform/interface/system/Views.h"

#include <cmath>
#include <vector>

namespace kel::plugin::cocoa {

using platform::View;

namespace {

/// The view that holds a window's controls.
template <class Base>
class kelpluginCocoaView : public Base {
public:
    // Callers cast this back to platform::View, as ViewPeer::attach() does, so it has to point at
    // the view itself and not at a host object.
    void* platformWindow() override { return &content_; }
    Rect contentFrame() const override { return content_.frame(); }
    // Drops the colours only; the next request for the palette reads the new ones.
    void adjustBrightness() override { forgetPalette(); }
    void endEditing() override {
        // Giving up the focus ends the edit, and a text field then reports its value. When nothing
        // is being edited, the focus stays where it is.
        if (content_.editedView()) content_.clearFirstResponder();
    }

protected:
    kelpluginCocoaView() {
        // The brightness may have changed while there was no window to tell.
        forgetPalette();
        content_.handlers().mouseDown = [this](const platform::MouseEvent&) { content_.makeWindowKey(); };
    }

    void placeIn(void* hostView, const Size& size) {
        // The content has its size before it appears in the host's view. Without a host view it is
        // sized but stays unattached.
        resizeContent(size);
        if (hostView) static_cast<View*>(hostView)->addSubview(content_);
    }
    void resizeContent(const Size& size) { content_.setFrame({{}, size.toNSSize()}); }

    View content_{platform::ViewKind::container, {}};
};

// A panel of the host. The host keeps a pointer to this object as the panel's user data, and the
// static callbacks find their way back by it through peerOf().
class kelpluginCocoaPanel : public kelpluginCocoaView<PanelPeer> {
public:
    explicit kelpluginCocoaPanel(Panel& panel) : panel_(panel) {}
    ~kelpluginCocoaPanel() override {
        // The menu was created apart from the panel and needs its own destruction. Either
        // reference is null if it was never made.
        if (flyout_) host::panelFlyoutMenu()->destroy(flyout_);
        if (ref_) host::panel()->destroy(ref_);
    }

    bool create(const PanelDescription& wanted) {
        const AIPanelSuite& suite = *host::panel();
        const ai::UnicodeString title = stdStringToUString(wanted.title);
        // The this argument is the user data that peerOf() reads back. Success is judged by
        // whether ref_ has been filled in.
        suite.create(BasePlugin::instance()->pluginRef(), &title, &title, 1, wanted.size.toAISize(), wanted.resizable,
                     nullptr, this, &ref_);
        if (!ref_) return false;

        const std::int32_t lightIcon = wanted.lightIconID, darkIcon = wanted.darkIconID;
        suite.setIcons(ref_, &lightIcon, &darkIcon, 1);
        suite.setSize(ref_, wanted.size.toAISize());
        suite.setMaximumSize(ref_, wanted.maximumSize.toAISize());
        // The callbacks are registered after the sizes are set, so these first calls do not report
        // back through sizeChanged().
        suite.onVisibilityChanged(ref_, visibilityChanged);
        suite.onSizeChanged(ref_, sizeChanged);
        suite.onFlyoutChosen(ref_, flyoutChosen);

        AISize size = wanted.size.toAISize();
        void* hostView = nullptr;
        // The host may grant another size than the one wanted, so the content is laid out by what
        // it answers. The wanted size stands if the call leaves the variable alone.
        suite.size(ref_, &size);
        suite.platformView(ref_, &hostView);
        placeIn(hostView, size);
        move(wanted.position);
        return true;
    }

    void* handle() override { return ref_; }
    void show() override { host::panel()->show(ref_, true); }
    void hide() override {
        // The host does not always follow the first request.
        const AIPanelRef ref = ref_;
        // ref_ is not read again after the first request, because that can run visibilityChanged()
        // and, through it, the plug-in's own code.
        host::panel()->show(ref, false);
        host::panel()->show(ref, false);
    }
    bool visible() const override {
        AIBoolean shown = false;
        host::panel()->shown(ref_, &shown);
        return shown;
    }

    // The origin is that of the window, but the size is that of the content, without any frame the
    // host draws around it.
    Rect frame() const override { return {content_.windowFrame().origin, content_.frame().size}; }
    // Only asks the host. The content follows when the host calls sizeChanged().
    void resize(const Size& size) override { host::panel()->resize(ref_, size.toAISize()); }
    void move(const Point& origin) override { host::panel()->move(ref_, origin.toAIPoint()); }

    void setFlyout(const Entries* entries) override {
        // The new menu is in place before the former one is destroyed, so the panel does not refer
        // to a destroyed menu. Null entries take the menu away.
        const AIPanelFlyoutMenuRef former = std::exchange(flyout_, entries ? makeFlyout(*entries) : nullptr);
        host::panel()->setFlyoutMenu(ref_, flyout_);
        if (former) host::panelFlyoutMenu()->destroy(former);
    }
    bool flyoutEntryChecked(int index) const override {
        std::int32_t mark = 0;
        // Positions count from 0 and the host's items from 1, so position 0 asks for item 1.
        // Without a menu, or with a mark other than 1, the entry counts as unchecked.
        if (flyout_) host::panelFlyoutMenu()->mark(flyout_, index + 1, &mark);
        return mark == 1;
    }
    bool checkFlyoutEntry(int index, bool on) override {
        return flyout_ && host::panelFlyoutMenu()->setMark(flyout_, index + 1, on ? 1 : 0) == error::none;
    }

private:
    /// The host's items count from 1.
    static AIPanelFlyoutMenuRef makeFlyout(const Entries& entries) {
        AIPanelFlyoutMenuRef menu = nullptr;
        host::panelFlyoutMenu()->create(&menu);
        std::int32_t item = 0;
        for (const auto& entry : entries) {
            // Counted before empty slots are skipped, so that an item's number still gives its
            // position. With entries A, an empty slot and B, the items are 1 and 3, and choosing B
            // reports index 2.
            ++item;
            if (!menu || !entry) continue;
            const ai::UnicodeString text = stdStringToUString(entry->value());
            entry->isSeparator() ? host::panelFlyoutMenu()->appendSeparator(menu, item)
                                 : host::panelFlyoutMenu()->appendItem(menu, item, &text);
        }
        return menu;
    }

    static kelpluginCocoaPanel* peerOf(AIPanelRef ref) {
        void* peer = nullptr;
        if (ref) host::panel()->userData(ref, &peer);
        return static_cast<kelpluginCocoaPanel*>(peer);
    }
    static void visibilityChanged(AIPanelRef ref, AIBoolean shown) {
        if (const auto* peer = peerOf(ref)) peer->panel_.visibilityChanged(shown);
    }
    static void sizeChanged(AIPanelRef ref) {
        auto* peer = peerOf(ref);
        // Until the content is in the host's view there is no size to follow. Afterwards the
        // content is resized before the panel is told, so the panel finds the new size in
        // contentFrame().
        if (!peer || !peer->content_.superview()) return;
        peer->resizeContent(peer->content_.superview()->frame().size);
        peer->panel_.resized();
    }
    static void flyoutChosen(AIPanelRef ref, std::int32_t item) {
        // Item 3 becomes index 2. Numbers below 1 stand for no entry and are ignored.
        if (auto* peer = item > 0 ? peerOf(ref) : nullptr) peer->panel_.flyoutEntryChosen(item - 1);
    }

    Panel& panel_;
    AIPanelRef ref_ = nullptr;
    AIPanelFlyoutMenuRef flyout_ = nullptr;
};

class kelpluginCocoaControlBar : public kelpluginCocoaView<BarPeer> {
public:
    ~kelpluginCocoaControlBar() override {
        if (!ref_) return;
        // Hides the bar before destroying it. Naming the class states what holds in a destructor
        // anyway: no override from a further derived class runs.
        kelpluginCocoaControlBar::hide();
        host::controlBar()->destroy(ref_);
    }

    bool create(const Rect& frame, double minimumWidth, double maximumWidth) {
        host::controlBar()->create(BasePlugin::instance()->pluginRef(), Size(frame.size).toAISize(),
                                   whole(minimumWidth), whole(maximumWidth), this, &ref_);
        if (!ref_) return false;
        void* hostView = nullptr;
        host::controlBar()->platformView(ref_, &hostView);
        // The width is asked of the host, as the limits may have changed the wanted one; the
        // height is taken as given.
        placeIn(hostView, {width(), frame.size.height});
        move(frame.origin);
        return true;
    }

    void* handle() override { return ref_; }
    void show() override { host::controlBar()->show(ref_, true); }
    void hide() override { host::controlBar()->show(ref_, false); }
    bool visible() const override {
        AIBoolean shown = false;
        host::controlBar()->shown(ref_, &shown);
        return shown;
    }

    double width() const override {
        std::int32_t width = 0;
        host::controlBar()->width(ref_, &width);
        return width;
    }
    void setWidth(double width) override { host::controlBar()->setWidth(ref_, whole(width)); }
    void move(const Point& origin) override { host::controlBar()->move(ref_, origin.toAIPoint()); }

private:
    // Rounds to the nearest whole number, halves away from zero: 100.5 gives 101, where a plain
    // cast would give 100.
    static std::int32_t whole(double width) { return static_cast<std::int32_t>(std::lround(width)); }

    AIControlBarRef ref_ = nullptr;
};

class kelpluginCocoaDialog : public kelpluginCocoaView<DialogPeer> {
public:
    void run(const std::string& title, const Size& size, const utils::Callback& fill) override {
        // The window has to exist before the steps below, which colour it and place the content in
        // it.
        window_.emplace(size.toNSSize());
        window_->setTitle(title);
        adjustBrightness();
        placeIn(&window_->contentView(), size);
        window_->center();
        window_->makeKeyAndOrderFront();
        // Fills the dialog while the content is already in its window, but before the modal loop
        // blocks this call.
        fill.execute();
        // fill may already have called end(). Entering the loop then would mean waiting for an end
        // that has passed.
        if (!ended_) window_->runModal();
    }

    void end() override {
        ended_ = true;
        window_->endModal();
        window_->orderOut();
    }

    void* handle() override { return &*window_; }
    bool visible() const override { return content_.windowVisible(); }
    void setTitle(const std::string& title) override { window_->setTitle(title); }

    void resize(const Size& size) override {
        // The window grows by the same amount as the content, half of it on each side, so its
        // centre stays put. From 300 by 200 to 340 by 220, each side moves out by 20 and the top
        // and bottom by 10.
        const Size growth = size - contentFrame().size;
        window_->setFrame(Rect(Rect(window_->frame()).inset(-growth.width / 2, -growth.height / 2)).toNSRect());
        resizeContent(size);
    }

    void adjustBrightness() override {
        // The old colours must be forgotten first, or palette() would return the former
        // background.
        kelpluginCocoaView::adjustBrightness();
        window_->setBackgroundColour(palette().dialogBackground);
    }

private:
    std::optional<platform::DialogWindow> window_;
    // Not set back after end(), so a peer serves for one run.
    bool ended_ = false;
};

}  // namespace

std::unique_ptr<PanelPeer> panelPeer(Panel& panel, const PanelDescription& description) {
    auto peer = std::make_unique<kelpluginCocoaPanel>(panel);
    // A refused peer is discarded with ref_ still null, so its destructor asks nothing of the
    // host.
    if (peer->create(description)) return peer;
    return std::make_unique<PanelPeer>();
}

std::unique_ptr<BarPeer> barPeer(const Rect& frame, double minimumWidth, double maximumWidth) {
    auto peer = std::make_unique<kelpluginCocoaControlBar>();
    if (peer->create(frame, minimumWidth, maximumWidth)) return peer;
    return std::make_unique<BarPeer>();
}

std::unique_ptr<DialogPeer> dialogPeer() { return std::make_unique<kelpluginCocoaDialog>(); }

}  // namespace kel::plugin::cocoa
