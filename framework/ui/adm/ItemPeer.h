#pragma once

#include "framework/host/Registered.h"
#include "framework/ui/Peer.h"
#include "framework/ui/adm/AdmSuites.h"

namespace kel::plugin::adm {

/// Shows a widget as an item of its window's dialog. There is an item only while the widget is in a window, and not
/// even then if the host refused it; without one, everything stays in the widget's state.
class ItemPeer : public Peer, private Registered<ItemPeer> {
public:
    /// `type` is one of `admItemType`.
    ItemPeer(Widget&, const char* type, std::int32_t options = 0);

    void* platformWidget() final { return item_; }
    void attach(Window&) final;
    void detach() final;
    void cutOff() final;
    void push(Aspect) final;
    void pull() final;
    void redraw() override;

    bool hasFocus() const final;
    void focus() final;
    void blur() final;

    /// The items of a modal dialog are destroyed when its run ends.
    static void forgetItemsOf(ADMDialogRef);
    /// Makes the dialog's item that is being edited report the end of its edit.
    static void endEditingIn(ADMDialogRef);

protected:
    /// The options of items that the user types in.
    static constexpr std::int32_t editOptions = 4;

    ADMItemRef item() const { return item_; }
    ADMDialogRef dialog() const { return dialog_; }
    /// The peer that made the item; null for any other item.
    template <class Kind>
    static Kind* of(ADMItemRef item) {
        return item ? dynamic_cast<Kind*>(static_cast<ItemPeer*>(ask<void*>(host::admItem()->userData, item)))
                    : nullptr;
    }

    void writeText(ADMItemRef) const;
    /// Leaves the widget's text alone when the host fails.
    void readText(ADMItemRef) const;

    // These are called only while there is an item.
    virtual const char* itemType() const { return type_; }
    /// This is called before the widget's state is written to a new item.
    virtual void prepare() {}
    /// This is called before the item is destroyed.
    virtual void release() {}
    virtual void write(Aspect);
    virtual void read() {}
    virtual void userChanged() {}
    virtual void intermediateChanged() {}
    virtual void defaultNotify(ADMNotifierRef);

private:
    friend class Registered<ItemPeer>;

    static void __notifierADM(ADMItemRef, ADMNotifierRef);
    void createItem(ADMDialogRef);
    void destroyItem();
    void writeFrame() const;
    void writeFont() const;
    void writeAlignment() const;
    void writePictures() const;

    const char* type_;
    std::int32_t options_;
    ADMItemRef item_ = nullptr;
    ADMDialogRef dialog_ = nullptr;
    /// In a modal dialog, a widget that is removed keeps its item, hidden, for the rest of the run.
    bool keepsItem_ = false;
};

/// Tells whether the widget's item shows; false without one.
bool __visibleADM(const Widget&);
/// Does nothing without an item, nor for one that a running dialog keeps hidden because its widget was removed.
void __setVisibleADM(Widget&, bool);

// These make the peer for each kind of widget.
std::unique_ptr<Peer> makeBoxPeer(Widget&);
std::unique_ptr<Peer> makeLabelPeer(Widget&);
std::unique_ptr<Peer> makeButtonPeer(Widget&);
std::unique_ptr<Peer> makeCheckboxPeer(Widget&);
std::unique_ptr<Peer> makeRadioButtonPeer(Widget&);
std::unique_ptr<Peer> makeSliderPeer(Widget&);
std::unique_ptr<Peer> makeEditPeer(Widget&);
std::unique_ptr<Peer> makeEntriesPeer(Widget&);
std::unique_ptr<Peer> makeColorWellPeer(Widget&);
std::unique_ptr<Peer> makeCustomPeer(Widget&);

}  // namespace kel::plugin::adm
