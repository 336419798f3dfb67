#include "framework/ui/cocoa/CocoaBinding.h"

#include "framework/ui/cocoa/ViewPeer.h"
#include "framework/ui/cocoa/WindowPeers.h"

namespace kel::plugin::cocoa {

namespace {

using enum Widget::Type;

constexpr Metrics::Adjustment adjustments[] = {
    {box, {1, -5, 0, 0}},          {button, {-1, -4, 4, 0}}, {checkbox, {-5, -3, 0, 0}}, {comboBox, {1, -3, 3, 0}},
    {colorWell, {1, 1, 0, 0}},     {label, {1, 0, 0, 0}},    {listView, {1, 1, 0, 0}},   {popupMenu, {-1, -3, 5, 0}},
    {radioButton, {-5, -4, 0, 0}}, {slider, {1, 0, 12, 0}},  {textField, {1, -3, 0, 0}}, {textView, {1, -1, 0, 0}}};

/// OK and Cancel stand in a strip along the bottom, OK to the right.
constexpr Metrics cocoaMetrics{.adjustments = adjustments,
                               .separatorThickness = 8,
                               .boxesLast = false,
                               .buttonRoom = {0, 60},
                               .firstButton = {-100, -36},
                               .buttonsAtBottom = true,
                               .buttonStep = {-90, 0}};

constexpr std::pair<Widget::Type, std::unique_ptr<Peer> (*)(Widget&)> peerMakers[] = {{box, boxPeer},
                                                                                      {button, buttonPeer},
                                                                                      {checkbox, checkboxPeer},
                                                                                      {comboBox, comboBoxPeer},
                                                                                      {colorWell, colorWellPeer},
                                                                                      {customWidget, customWidgetPeer},
                                                                                      {label, labelPeer},
                                                                                      {listView, listViewPeer},
                                                                                      {popupMenu, popupMenuPeer},
                                                                                      {radioButton, radioButtonPeer},
                                                                                      {slider, sliderPeer},
                                                                                      {textField, textFieldPeer},
                                                                                      {textView, textViewPeer}};

class CocoaBinding : public Binding {
public:
    std::unique_ptr<Peer> peer(Widget& widget) override {
        for (const auto& [type, make] : peerMakers)
            if (type == widget.type()) return make(widget);
        return Binding::peer(widget);
    }
    std::unique_ptr<PanelPeer> panel(Panel& panel, const PanelDescription& description) override {
        return panelPeer(panel, description);
    }
    std::unique_ptr<BarPeer> bar(const Rect& frame, double minimumWidth, double maximumWidth) override {
        return barPeer(frame, minimumWidth, maximumWidth);
    }
    std::unique_ptr<DialogPeer> dialog() override { return dialogPeer(); }
    const Metrics& metrics() const override { return cocoaMetrics; }

    double textWidth(const std::string& text, double, double fontSize) const override {
        return platform::textCellSize(text, {fontSize}).width;
    }
    double textHeight(const std::string& text, double width, double fontSize) const override {
        return platform::textCellSize(text, {fontSize}, width).height + 2;
    }
    double buttonWidth(const std::string& text, double, double fontSize) const override {
        return platform::buttonCellSize(text, {fontSize}).width + 20;
    }
    double buttonHeight(const std::string& text, double width, double fontSize) const override {
        return platform::buttonCellSize(text, {fontSize}, width).height;
    }
};

}  // namespace

Binding& cocoaBinding() {
    static CocoaBinding binding;
    return binding;
}

}  // namespace kel::plugin::cocoa
