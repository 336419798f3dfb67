/*
 * Lays out the rows that two panels share and binds them to the attributes that the panels hand
 * in. Values pass through these bindings straight to the panel's style, except those of the
 * spacing slider, which are held back until a scheduled callback stores the last one. Texts are
 * looked up by the family given to the constructor. The colour row has to be added before the
 * control bar is filled, because its caption is recognised there by its address.
 */
#include "product/panels/StyleRows.h"

#include "framework/plugin/SystemServices.h"
#include "framework/ui/widgets/Label.h"
#include "product/forms/ControlBarWidgets.h"
#include "product/forms/Lists.h"
#include "product/live/Restyle.h"
#include "product/markup/DocumentData.h"
#include "product/panels/FormatSettingsDialog.h"
#include "product/panels/Panels.h"
#include "product/panels/StyleTexts.h"

#include <memory>
#include <optional>

namespace kel::dv {

namespace {

using Type = TerminatorStyle::Type;

constexpr Radio<Type> terminator(Type type, double x, Pictures pictures) {
    return {type, {pictures, {x, 108, 26, 26}}};
}

// Each picture is 26 wide and starts 29 after the one before, which leaves gaps of 3: 8, 37, 66
// and so on up to 211.
constexpr Radio<Type> terminators[] = {
    terminator(Type::noTerminator, 8, Pictures(21150, 21160, 21170)),
    terminator(Type::openArrow, 37, Pictures(21030, 21040, 21050)),
    terminator(Type::hollowArrow, 66, Pictures(21120, 21130, 21140)),
    terminator(Type::filledArrow, 95, Pictures(21240, 21250, 21260)),
    terminator(Type::halfArrow, 124, Pictures(21210, 21220, 21230)),
    terminator(Type::slash, 153, Pictures(21180, 21190, 21200)),
    terminator(Type::backslash, 182, Pictures(21060, 21070, 21080)),
    terminator(Type::filledDot, 211, Pictures(21090, 21100, 21110)),
};

// English, Chinese, Japanese.
namespace at {
constexpr Place color{{46, 48, 20, 20}, {36, 48, 20, 20}};
// The places down to `angle` share one line, so widening one can run into the next. In English the
// weight ends at 24 + 48 = 72, the length's caption starts at 74, and the length itself at 118.
constexpr Place weight{{24, 136, 48}, {32, 136, 47}, {36, 136, 48}};
constexpr Place lengthLabel{{74, 136, 42}, {81, 136, 28}, {86, 136, 32}};
constexpr Place length{{118, 136, 48}, {111, 136, 47}, {120, 136, 48}};
constexpr Place angleIcon{Pictures(21610, 0, 21630), {169, 137, 15, 10}, {161, 137, 15, 10}, {171, 137, 15, 10}};
constexpr Place angle{{186, 136, 46}, {178, 136, 45}, {188, 136, 46}};
}  // namespace at

/// In points, at the right end of a slider.
constexpr double loosestSpacing = 36;

/// What is set waits for the end of the turn, so that the last value alone is stored.
Bound<double> oncePerTurn(Bound<double> bound) {
    const auto waiting = std::make_shared<std::optional<double>>();
    // `set` is copied before `bound.set` is replaced below; otherwise it would call itself. The
    // waiting value is held weakly, so that nothing is stored if the row is gone when the callback
    // runs.
    const auto store = [set = bound.set, ofLivingRow = std::weak_ptr(waiting)] {
        // The value is taken out before `set` runs, so that a value arriving meanwhile schedules a
        // callback of its own.
        if (const auto value = ofLivingRow.lock()) set(*std::exchange(*value, std::nullopt));
    };
    bound.set = [waiting, store](double value) {
        // Only a value that finds nothing waiting schedules the callback. If 5, 6 and 7 arrive in
        // one turn, 5 schedules it, 6 and 7 replace what waits, and 7 is stored.
        if (!std::exchange(*waiting, value)) plugin::scheduleCallback(utils::callback(store), 0);
    };
    return bound;
}

}  // namespace

StyleRows::StyleRows(Form& form, MarkupFamily family) : form_(form), family_(family) {}
// Defined here because the header only declares the dialog's class, which must be complete to be
// destroyed.
StyleRows::~StyleRows() = default;

Row& StyleRows::addSettingsButton() {
    return form_.button({styleTextKey(family_, "FormatSettingsBtnStrKey"), {172, 28, 60}},
                        [this] { displayFormatDialog(); });
}

void StyleRows::addColorAndDetach(Bound<ArtColor> color) {
    colorCaption_ = form_.color(at::color, std::move(color))
                        .caption({styleTextKey(family_, "ColorLabelStrKey"), {2, 52, 42}, {2, 52, 32}})
                        .onControlBar()
                        .captionLabel();
    form_.button({styleTextKey(family_, "DetachStrKey"), {172, 52, 60}}, [this] { detachSelectedMarkup(family_); });
}

void StyleRows::addTerminatorSection(Terminator values) {
    form_.section({styleTextKey(family_, "TerminatorsSectionStrKey"), {2, 84, 236}});
    auto& type = form_.radios(terminators, std::move(values.type)).onControlBar();
    form_.field(at::weight, Quantity::weight, std::move(values.weight))
        .caption({styleTextKey(family_, "TerminatorWeightLabelStrKey"), {2, 136, 20}, {2, 136, 28}, {2, 136, 32}});
    auto& length = form_.field(at::length, Quantity::panelLength, std::move(values.length)).caption(at::lengthLabel);
    form_.field(at::angle, Quantity::panelAngle, values.angle).caption(at::angleIcon);

    // The rows are captured by reference, so they must stay where the form made them.
    const auto nameLength = [this, &type, &length] {
        const char* key =
            type.value() == Type::filledDot ? "TerminatorDiameterLabelStrKey" : "TerminatorLengthLabelStrKey";
        length.captionLabel()->setText(productText(styleTextKey(family_, key)));
    };
    // The caption's place has no text of its own, so it is named once here and then again whenever
    // the type changes.
    nameLength();
    type.then(nameLength);
}

void StyleRows::addTextSection(double top, Bound<std::string> face, Bound<double> size) {
    // The icons start 9 above the fields: with `top` at 100, at 115 and 124.
    const double icons = top + 15, fields = top + 24;
    form_.section({styleTextKey(family_, "TextSectionStrKey"), {2, top, 236}});
    form_.label({Pictures(21570, 0, 21580), {-4, icons, 26, 26}});
    form_.fonts({20, fields, 120}, std::move(face));
    form_.label({Pictures(21590, 0, 21600), {142, icons, 26, 26}});
    form_.comboBox({167, fields, 62}, fontSizesListData(), Quantity::weight, std::move(size));
}

ValueRow<double, plugin::Slider>& StyleRows::addSpacingSlider(const Place& place, Bound<double> spacing) {
    return form_.slider(place, loosestSpacing, oncePerTurn(std::move(spacing)));
}

void StyleRows::displayFormatDialog() {
    if (!DocumentData::instance()) return;
    // Later calls run the same dialog again.
    if (!formatDialog_) formatDialog_ = plugin::makeOwned<FormatSettingsDialog>(family_);
    formatDialog_->run();
}

void StyleRows::getControlBarWidgets(ControlBarWidgets& bar) const {
    form_.getControlBarWidgets(bar);
    for (const ControlBarWidgets::Pair& pair : bar.pairs()) {
        // The copy of the colour's caption must be a label too, or the cast throws.
        if (pair.source == colorCaption_)
            dynamic_cast<plugin::Label&>(*pair.copy).setAlignment(plugin::TextWidget::AlignmentType::right);
    }
}

}  // namespace kel::dv
