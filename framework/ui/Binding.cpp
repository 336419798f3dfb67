#include "framework/ui/Binding.h"

#include "framework/host/HostBuild.h"
#include "framework/ui/adm/AdmBinding.h"
#include "framework/ui/cocoa/CocoaBinding.h"

#include <algorithm>

namespace kel::plugin {

Rect Metrics::adjustment(Widget::Type type) const {
    const auto row = std::ranges::find(adjustments, type, &Adjustment::type);
    return row == adjustments.end() ? Rect() : row->amounts;
}

std::unique_ptr<Peer> Binding::peer(Widget& widget) { return std::make_unique<Peer>(widget); }
std::unique_ptr<PanelPeer> Binding::panel(Panel&, const PanelDescription&) { return std::make_unique<PanelPeer>(); }
std::unique_ptr<BarPeer> Binding::bar(const Rect&, double, double) { return std::make_unique<BarPeer>(); }
std::unique_ptr<DialogPeer> Binding::dialog() { return std::make_unique<DialogPeer>(); }

const Metrics& Binding::metrics() const {
    static constexpr Metrics none;
    return none;
}

Binding& binding() {
    static AdmBinding dialogManager;
    return hostBuild().widgets() == WidgetBinding::cocoa ? cocoa::cocoaBinding() : dialogManager;
}

}  // namespace kel::plugin
