/*
 * Picks the peer that stands for a widget in the dialog manager, and measures text for the layout.
 * To measure, it makes a temporary image off the screen just to have a drawer, sets the dialog
 * font on it and asks the host for a width or a height. The answer is for 13 points; it is then
 * scaled to the wanted font size and rounded up.
 */
#include "framework/ui/adm/AdmBinding.h"

#include "foundation/numbers/Numbers.h"
#include "framework/ui/adm/ItemPeer.h"

namespace kel::plugin {

namespace {

using Type = Widget::Type;

constexpr Metrics::Adjustment adjustments[] = {
    {Type::box, {0, -5, 0, 0}},          {Type::button, {-1, -4, -2, 0}},  {Type::checkbox, {-2, -4, 0, 0}},
    {Type::comboBox, {-2, -3, 0, 0}},    {Type::colorWell, {-1, 0, 0, 0}}, {Type::customWidget, {0, 0, 0, 0}},
    {Type::label, {0, 0, -2, 0}},        {Type::listView, {-1, 0, 1, 2}},  {Type::popupMenu, {-1, -3, 1, 0}},
    {Type::radioButton, {-1, -5, 0, 0}}, {Type::slider, {-1, 3, 2, 0}},    {Type::textField, {-2, -3, 2, 0}},
    {Type::textView, {-3, -3, 2, 2}},
};

/// OK and Cancel stand in a column at the top right.
constexpr Metrics admMetrics{.adjustments = adjustments,
                             .separatorThickness = 1,
                             .boxesLast = true,
                             .buttonRoom = {100, 20},
                             .firstButton = {-96, 16},
                             .buttonsAtBottom = false,
                             .buttonStep = {0, 30}};

// Length of the image side along which the text is measured, large so that the image does not
// limit the answer. The other side comes from the caller.
constexpr std::int32_t largestImage = 9999;

/// The dialog manager measures in its dialog font, which has 13 points.
double scaled(double measure, double fontSize) { return double(utils::ceil(measure * fontSize / 13)); }

double widthOf(const std::string& text, double height, double fontSize, double margins) {
    const adm::OffscreenImage image(largestImage, adm::toPixels(height));
    // Without a drawer there is nothing to set the font on, so this has to come before the calls
    // below.
    if (!image.drawer()) return 0;
    host::admDrawer()->setFont(image.drawer(), kADMDialogFont);
    // The type given to `ask` must be the one the operation writes through its last pointer: 32
    // bits for a width, but 16 for a height.
    const auto width = adm::ask<std::int32_t>(host::admDrawer()->textWidth, image.drawer(), adm::toUnits(text).c_str());
    // Margins are added before scaling, so they grow with the font. A text 50 wide with margins of
    // 24 gives 74 at 13 points, 148 at 26, and at 11 points 62.6, which becomes 63.
    return scaled(width + margins, fontSize);
}

double heightOf(const std::string& text, double width, double fontSize, double leading) {
    const adm::OffscreenImage image(adm::toPixels(width), largestImage);
    if (!image.drawer()) return 0;
    host::admDrawer()->setFont(image.drawer(), kADMDialogFont);
    // The text is measured against the same whole-pixel width that the image was made with.
    const auto height = adm::ask<std::int16_t>(host::admDrawer()->textHeight, image.drawer(),
                                               adm::toUnits(text).c_str(), adm::toPixels(width));
    // Leading multiplies the whole height. A text 18 high with a leading of 1.333 gives 23.994 at
    // 13 points, so 24.
    return scaled(height * leading, fontSize);
}

}  // namespace

// Several types share a maker, and the peer then has to ask the widget for its type where they
// differ, as the edit peer does. There is no default case; a type not named here leaves the
// switch.
std::unique_ptr<Peer> AdmBinding::peer(Widget& widget) {
    switch (widget.type()) {
        case Type::box:
            return adm::makeBoxPeer(widget);
        case Type::label:
            return adm::makeLabelPeer(widget);
        case Type::button:
            return adm::makeButtonPeer(widget);
        case Type::checkbox:
            return adm::makeCheckboxPeer(widget);
        case Type::radioButton:
            return adm::makeRadioButtonPeer(widget);
        case Type::slider:
            return adm::makeSliderPeer(widget);
        case Type::textField:
        case Type::textView:
            return adm::makeEditPeer(widget);
        case Type::popupMenu:
        case Type::comboBox:
        case Type::listView:
            return adm::makeEntriesPeer(widget);
        case Type::colorWell:
            return adm::makeColorWellPeer(widget);
        case Type::customWidget:
            return adm::makeCustomPeer(widget);
    }
    return Binding::peer(widget);
}

const Metrics& AdmBinding::metrics() const { return admMetrics; }

double AdmBinding::textWidth(const std::string& text, double height, double fontSize) const {
    return widthOf(text, height, fontSize, 0);
}

double AdmBinding::textHeight(const std::string& text, double width, double fontSize) const {
    return heightOf(text, width, fontSize, 1.333);
}

double AdmBinding::buttonWidth(const std::string& text, double height, double fontSize) const {
    // The 24 are pixels at 13 points for both sides together, so a button at 26 points gets 48.
    return widthOf(text, height, fontSize, 24);
}

double AdmBinding::buttonHeight(const std::string& text, double width, double fontSize) const {
    // Buttons take the measured height without extra leading, unlike the text in `textHeight`.
    return heightOf(text, width, fontSize, 1);
}

}  // namespace kel::plugin
