#include "framework/ui/Panel.h"

#include "framework/ui/Binding.h"
#include "framework/ui/entries/PopupMenu.h"

namespace kel::plugin {

namespace {

constexpr Size largestPanel{6000, 3000};

Point nextInCascade() {
    static Point position{200, 200};
    return position = position.offset(30, 30);
}

}  // namespace

Panel::Panel(const std::string& title, const Size& size, bool resizableWidth, bool resizableHeight,
             std::int16_t lightIconID, std::int16_t rolloverIconID, std::int16_t darkIconID) {
    const PanelDescription description{
        .title = title,
        .size = size,
        .maximumSize = {(resizableWidth ? largestPanel : size).width, (resizableHeight ? largestPanel : size).height},
        .resizable = resizableWidth || resizableHeight,
        .position = nextInCascade(),
        .lightIconID = lightIconID,
        .rolloverIconID = rolloverIconID,
        .darkIconID = darkIconID};
    open(Window::Type::panel, binding().panel(*this, description));
}

Panel::~Panel() {
    // The host says once more that the panel is hidden.
    for (Handler* handler : {&flyoutChosen_, &shown_, &hidden_, &resized_}) handler->set(nullptr);
    close();
}

PanelPeer& Panel::peer() const { return static_cast<PanelPeer&>(hostPeer()); }
void* Panel::platformPanel() const { return peer().handle(); }

Rect Panel::frame() const { return peer().frame(); }
void Panel::setWidth(double width) { peer().resize({width, frame().size.height}); }
void Panel::setHeight(double height) { peer().resize({frame().size.width, height}); }

void Panel::setFrame(const Rect& frame) {
    peer().resize(frame.size);
    peer().move(frame.topLeft());
}

PopupMenu* Panel::flyoutMenu() const { return flyout_.get(); }

void Panel::setFlyoutMenu(Owned<PopupMenu> menu) {
    flyout_ = std::move(menu);
    peer().setFlyout(flyout_ ? &flyout_->entries() : nullptr);
}

void Panel::updateFlyoutMenu() {
    if (!flyout_) return;
    flyout_->update();
    peer().setFlyout(&flyout_->entries());
}

void Panel::setFlyoutCallback(CallbackPtr&& callback) {
    if (flyout_) flyoutChosen_.set(std::move(callback));
}

bool Panel::isFlyoutItem(int index) const {
    const BaseEntryData* entry = flyout_ ? flyout_->entryAt(index) : nullptr;
    return entry && !entry->isSeparator();
}

bool Panel::flyoutEntryChecked(int index) const { return isFlyoutItem(index) && peer().flyoutEntryChecked(index); }
bool Panel::checkFlyoutEntry(int index, bool on) { return isFlyoutItem(index) && peer().checkFlyoutEntry(index, on); }

bool Panel::flyoutEntryChecked(const std::string& entryID) const {
    return flyout_ && flyoutEntryChecked(flyout_->indexOfID(entryID));
}

bool Panel::checkFlyoutEntry(const std::string& entryID, bool on) {
    return flyout_ && checkFlyoutEntry(flyout_->indexOfID(entryID), on);
}

void Panel::flyoutEntryChosen(int index) {
    if (isFlyoutItem(index) && flyout_->setCurrentIndex(index)) flyoutChosen_.run();
}

void Panel::__allAdjustBrightness() {
    forEach([](Panel& panel) { panel.adjustBrightness(); });
}

}  // namespace kel::plugin
