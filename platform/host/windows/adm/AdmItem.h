#pragma once

#include "platform/host/windows/Control.h"
#include "platform/host/windows/adm/AdmEvents.h"

namespace platform::host {

class AdmDialog;
class AdmItem;

/// Names one of the rows of an item, whose text and flags the tree holds.
struct AdmEntry : Handled<AdmEntry, ADMEntryRef> {
    explicit AdmEntry(AdmItem& item) : item(item) {}
    int index() const;
    ViewItem& row() const;

    AdmItem& item;
    std::int32_t identifier = 0;
    bool checked = false;
};

/// A control as the dialog manager shows it to the plug-in. Item and list are two roles of its one handle.
class AdmItem final : public Control {
public:
    AdmItem(AdmDialog&, ViewKind, const CGRect& frame, std::int32_t identifier);

    ADMItemRef handle() const { return reinterpret_cast<ADMItemRef>(Control::handle()); }
    static Error find(ADMItemRef, AdmItem*&);
    static Error find(ADMListRef list, AdmItem*& item) { return find(reinterpret_cast<ADMItemRef>(list), item); }

    /// The dialog is null once the item is destroyed.
    AdmDialog* dialog;
    const std::int32_t identifier;
    void* userData = nullptr;
    ADMItemNotifyProc notifyProcedure = nullptr;
    ADMItemDrawProc drawProcedure = nullptr;
    ADMItemTrackProc trackProcedure = nullptr;
    std::u16string tipText;
    bool tipEnabled = false;
    float minimum = 0, maximum = 1;
    /// There is one entry for each of `items`.
    std::deque<std::unique_ptr<AdmEntry>> entries;

    bool boolean() const { return boolean_; }
    bool known() const { return state != ButtonState::mixed; }
    void setBoolean(bool value, bool known);
    void setFont(std::int32_t code);
    AdmEntry& insertEntry(int index);
    void removeEntry(int index);

    /// Presses a push button, as Return and Escape do.
    void press();
    void keyTyped(const KeyEvent& key) { track(kADMKeyTyped, {}, key); }
    void defaultTrack(const AdmTracker&);

    void mousePressed(const MouseEvent&) override;
    void mouseDragged(const MouseEvent& event) override { trackMouse(kADMMovedWithButton, event); }
    void mouseReleased(const MouseEvent& event) override { trackMouse(kADMButtonUp, event); }
    void mouseMoved(const MouseEvent& event) override { trackMouse(kADMOtherAction, event); }
    void mouseCrossed(bool entered) override;
    void clicked() override;
    void slid() override { notify(admNotifier::intermediateChanged); }
    void choose(int index) override;
    void focusLost() override { reportEdit(); }
    bool drawnByPlugin() const override { return drawProcedure; }
    void draw(DisplayList&) override;
    bool isDefaultButton() const override;

private:
    void notify(const char* type);
    void track(ADMAction, CGPoint, const KeyEvent&);
    void trackMouse(ADMAction, const MouseEvent&);
    void reportEdit();
    void clearNeighbours();

    bool boolean_ = false;
    /// The user has changed the text, and that has not been reported yet.
    bool edited_ = false;
};

}  // namespace platform::host
