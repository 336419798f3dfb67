#pragma once

#include "framework/ui/Binding.h"

namespace kel::plugin {

/// Shows widgets and windows through the dialog manager of host 15.
class AdmBinding final : public Binding {
public:
    std::unique_ptr<Peer> peer(Widget&) override;
    std::unique_ptr<PanelPeer> panel(Panel&, const PanelDescription&) override;
    std::unique_ptr<BarPeer> bar(const Rect& frame, double minimumWidth, double maximumWidth) override;
    std::unique_ptr<DialogPeer> dialog() override;
    const Metrics& metrics() const override;

    // These return 0 when the host gives nothing to measure with.
    double textWidth(const std::string&, double height, double fontSize) const override;
    double textHeight(const std::string&, double width, double fontSize) const override;
    double buttonWidth(const std::string&, double height, double fontSize) const override;
    double buttonHeight(const std::string&, double width, double fontSize) const override;
};

}  // namespace kel::plugin
