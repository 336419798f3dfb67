#pragma once

#include "framework/ui/Peer.h"

namespace kel::plugin {

class Panel;

/// The measures in which the bindings differ.
struct Metrics {
    struct Adjustment {
        Widget::Type type;
        Rect amounts;
    };

    /// What is added to the four numbers of a widget's frame to give the frame of its control.
    Rect adjustment(Widget::Type) const;

    std::span<const Adjustment> adjustments = {};
    double separatorThickness = 1;
    /// Whether a dialog attaches its boxes after its other widgets.
    bool boxesLast = false;
    /// A dialog with OK or Cancel grows by this size.
    Size buttonRoom = {};
    /// The first button's place is measured from the dialog's top right corner, or with `buttonsAtBottom` from its
    /// bottom right one.
    Point firstButton = {};
    bool buttonsAtBottom = false;
    /// This is the step from OK to Cancel.
    Point buttonStep = {};
};

struct PanelDescription {
    std::string title;
    Size size;
    Size maximumSize;
    bool resizable;
    Point position;
    std::int16_t lightIconID, rolloverIconID, darkIconID;
};

/// Makes the peers for one kind of host. This base class makes peers that show nothing.
class Binding {
public:
    virtual ~Binding() = default;

    /// The widget is of its final kind, but its constructor is still running.
    virtual std::unique_ptr<Peer> peer(Widget&);
    virtual std::unique_ptr<PanelPeer> panel(Panel&, const PanelDescription&);
    virtual std::unique_ptr<BarPeer> bar(const Rect& frame, double minimumWidth, double maximumWidth);
    virtual std::unique_ptr<DialogPeer> dialog();
    virtual const Metrics& metrics() const;

    virtual double textWidth(const std::string&, double /*height*/, double /*fontSize*/) const { return 0; }
    virtual double textHeight(const std::string&, double /*width*/, double /*fontSize*/) const { return 0; }
    virtual double buttonWidth(const std::string&, double /*height*/, double /*fontSize*/) const { return 0; }
    virtual double buttonHeight(const std::string&, double /*width*/, double /*fontSize*/) const { return 0; }
};

/// Returns the binding of the running build.
Binding& binding();

}  // namespace kel::plugin
