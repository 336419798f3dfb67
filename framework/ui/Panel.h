#pragma once

#include "framework/host/Registered.h"
#include "framework/ui/Handler.h"
#include "framework/ui/HostWindow.h"
#include "framework/ui/Owned.h"

#include <cstdint>
#include <string>

namespace kel::plugin {

class PanelPeer;
class PopupMenu;

/// A floating window of the host. Each new one opens a little below and to the right of the last.
class Panel : public HostWindow, public Registered<Panel> {
public:
    static constexpr double typicalWidth = 240;

    /// The size is also the least that the user can drag it to.
    Panel(const std::string& title, const Size&, bool resizableWidth, bool resizableHeight, std::int16_t lightIconID,
          std::int16_t rolloverIconID, std::int16_t darkIconID);
    ~Panel() override;

    /// The frame is the panel's place on the screen and the size of its content. The size limits apply only to the
    /// user.
    Rect frame() const;
    void setFrame(const Rect&);
    void setWidth(double);
    void setHeight(double);
    void* platformPanel() const;

    utils::Callback* showCallback() const { return shown_.get(); }
    void setShowCallback(CallbackPtr callback) { shown_.set(std::move(callback)); }
    utils::Callback* hideCallback() const { return hidden_.get(); }
    void setHideCallback(CallbackPtr callback) { hidden_.set(std::move(callback)); }
    utils::Callback* resizeCallback() const { return resized_.get(); }
    void setResizeCallback(CallbackPtr callback) { resized_.set(std::move(callback)); }

    /// The popup's entries are the flyout's items, with "-" as a separator. Its current entry is the item chosen last.
    PopupMenu* flyoutMenu() const;
    void setFlyoutMenu(Owned<PopupMenu>);
    /// Call this after changing the entries. The check marks are lost.
    void updateFlyoutMenu();
    utils::Callback* flyoutCallback() const { return flyoutChosen_.get(); }
    /// Without a flyout menu the callback stays with the caller.
    void setFlyoutCallback(CallbackPtr&&);
    // Returns false where there is no such entry, and for separators.
    bool flyoutEntryChecked(int index) const;
    bool flyoutEntryChecked(const std::string& entryID) const;
    bool checkFlyoutEntry(int index, bool on);
    bool checkFlyoutEntry(const std::string& entryID, bool on);

    static void __allAdjustBrightness();

    // The peer calls these. The callbacks may delete the panel.
    void visibilityChanged(bool shown) const { (shown ? shown_ : hidden_).run(); }
    void resized() const { resized_.run(); }
    void flyoutEntryChosen(int index);

private:
    PanelPeer& peer() const;
    bool isFlyoutItem(int index) const;

    std::shared_ptr<PopupMenu> flyout_;
    Handler flyoutChosen_, shown_, hidden_, resized_;
};

}  // namespace kel::plugin
