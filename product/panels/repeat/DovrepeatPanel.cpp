/*
 * Collects the numbers for copying the selected art in a grid or around a circle, and hands them
 * to repeatSelection. __populate makes all widgets at once and keeps them in rows_; until then
 * enabling and clearing do nothing. The counts, distances and angles live only in their fields,
 * while the directions, the kind of spacing and the rotation also have settings, so the two button
 * callbacks draw on both. Return in a field presses the button of the pattern that the field
 * belongs to.
 */
#include "product/panels/repeat/DovrepeatPanel.h"

#include "product/panels/PictureChoice.h"
#include "product/panels/repeat/Repeat.h"
#include "product/panels/tracker/TypedValues.h"

#include <cmath>
#include <optional>
#include <vector>

namespace kel::dv {

namespace {

using Settings = DovrepeatSettings;
using Between = Settings::RepeatType;
using enum Align;

constexpr Choice<Between> spacings[] = {
    {Between::betweenCenters, "gridRepeatBetweenCentersEntryKey", "Dovrepeat_gridRepeatCentersPopupStrKey"},
    {Between::betweenEdges, "gridRepeatBetweenEdgesEntryKey", "Dovrepeat_gridRepeatEdgesPopupStrKey"},
};

namespace at {
constexpr Place gridTitle{"Dovrepeat_gridRepeatSectionStrKey", {2, 4, 236}};
constexpr Place rowsLabel{"Dovrepeat_gridRepeatRowsLabelStrKey", {15, 28, 35, right}};
constexpr Place rows{52, 28, 53};
constexpr Place rowSpacingLabel{"Dovrepeat_gridRepeatSpaceLabelStrKey", {107, 28, 48, right}};
constexpr Place rowSpacing{157, 28, 80};
constexpr Place columnsLabel{"Dovrepeat_gridRepeatColsLabelStrKey", {15, 52, 35, right}};
constexpr Place columns{52, 52, 53};
constexpr Place columnSpacingLabel{"Dovrepeat_gridRepeatSpaceLabelStrKey", {107, 52, 48, right}};
constexpr Place columnSpacing{157, 52, 80};
constexpr Place betweenLabel{"Dovrepeat_gridRepeatBetweenLabelStrKey", {0, 76, 50, right}};
constexpr Place between{50, 76, 72};
constexpr Place gridButton{"Dovrepeat_gridRepeatBtnStrKey", {165, 76, 71}};

constexpr Place circleTitle{"Dovrepeat_circleRepeatSectionStrKey", {2, 110, 236}};
constexpr Place repetitionsLabel{"Dovrepeat_circleRepeatRepetitionsLabelStrKey", {2, 134, 66, right}};
constexpr Place repetitions{70, 134, 53};
constexpr Place rotate{"Dovrepeat_circleRepeatRotateCheckboxStrKey", {148, 134, 92}};
constexpr Place startLabel{"Dovrepeat_circleRepeatStartAngleLabelStrKey", {1, 158, 49, right}};
// The sign stands between caption and field: the caption ends at 1 + 49 = 50, the sign reaches
// from 52 to 67, and the field starts at 70.
constexpr Place startIcon{angleSign, {52, 159, 15, 10}};
constexpr Place start{70, 158, 53};
constexpr Place endLabel{"Dovrepeat_circleRepeatEndAngleLabelStrKey", {124, 158, 40, right}};
constexpr Place endIcon{angleSign, {166, 159, 15, 10}};
constexpr Place end{183, 158, 53};
constexpr Place radiusLabel{"Dovrepeat_circleRepeatRadiusLabelStrKey", {2, 182, 66, right}};
constexpr Place radius{70, 182, 53};
constexpr Place circleButton{"Dovrepeat_circleRepeatBtnStrKey", {165, 182, 71}};
}  // namespace at

// Of each pair the first arrow stands for a setting that is off.
constexpr PictureChoice::Option downArrow{{5, 36, 9, 7}, Pictures(31220, 31240, 31200), 31230, 31210};
// As the second of its pair this has the index 1, which setRepeatRowUp takes as true.
constexpr PictureChoice::Option upArrow{{5, 28, 9, 7}, Pictures(31270, 31290, 31250), 31280, 31260};
constexpr PictureChoice::Option leftArrow{{2, 54, 7, 9}, Pictures(31120, 31140, 31100), 31130, 31110};
constexpr PictureChoice::Option rightArrow{{10, 54, 7, 9}, Pictures(31170, 31190, 31150), 31180, 31160};

}  // namespace

// The widgets of the populated panel. References have to be bound when the object is made, so it
// cannot exist half filled; the panel therefore holds it by pointer and creates it in one
// expression.
struct DovrepeatPanel::Rows {
    ValueField &rows, &rowSpacing, &columns, &columnSpacing;
    PictureChoice up, right;
    PopupRow<Between>& between;
    PlainRow<plugin::Button>& gridButton;

    ValueField &repetitions, &start, &end, &radius;
    CheckRow& rotate;
    PlainRow<plugin::Button>& circleButton;

    // The number fields, for the loops that treat them alike. A field that is added to the struct
    // must be added here too, or setWidgetsEnabled and clearWidgets will pass it by.
    std::vector<ValueField*> fields() const {
        return {&rows, &rowSpacing, &columns, &columnSpacing, &repetitions, &start, &end, &radius};
    }
};

DovrepeatPanel::DovrepeatPanel(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().repeat, item, {.name = "Dovrepeat", .height = 206, .iconID = 31000}) {}

// This is defined here because the header only declares Rows, and unique_ptr needs the complete
// type to delete it.
DovrepeatPanel::~DovrepeatPanel() = default;

void DovrepeatPanel::__populate() {
    form_.heading(at::gridTitle);
    form_.section(at::circleTitle);
    // The circle fields take 0 for text that cannot be read, while the grid fields have no such
    // substitute. A count of 0 makes repeatSelection return without a copy.
    const Quantity angle = Quantity::preciseAngle.unreadableAs(0);
    // Designated initializers must follow the order of the members in Rows, and they run in that
    // order, so it is also the order in which the widgets join the form.
    rows_.reset(new Rows{
        .rows = form_.field(at::rows, Quantity::panelCount).caption(at::rowsLabel),
        .rowSpacing = form_.field(at::rowSpacing, Quantity::panelLength).caption(at::rowSpacingLabel),
        .columns = form_.field(at::columns, Quantity::panelCount).caption(at::columnsLabel),
        .columnSpacing = form_.field(at::columnSpacing, Quantity::panelLength).caption(at::columnSpacingLabel),
        .up = {form_,
               {downArrow, upArrow},
               settings()->repeatRowUp(),
               [this](int up) { settings()->setRepeatRowUp(up); }},
        .right = {form_,
                  {leftArrow, rightArrow},
                  settings()->repeatColRight(),
                  [this](int on) { settings()->setRepeatColRight(on); }},
        .between = form_.popup(at::between, spacings, setting(Settings::repeatTypeMember)).caption(at::betweenLabel),
        .gridButton = form_.button(at::gridButton, [this] { __gridRepeatBtnCallback(); }),

        .repetitions = form_.field(at::repetitions, Quantity::panelCount.unreadableAs(0)).caption(at::repetitionsLabel),
        .start = form_.field(at::start, angle).caption(at::startIcon).caption(at::startLabel),
        .end = form_.field(at::end, angle).caption(at::endIcon).caption(at::endLabel),
        .radius = form_.field(at::radius, Quantity::panelLength.unreadableAs(0)).caption(at::radiusLabel),
        .rotate = form_.check(at::rotate, setting(Settings::circleRepeatRotateMember)),
        .circleButton = form_.button(at::circleButton, [this] { __circleRepeatBtnCallback(); }),
    });
    Rows& all = *rows_;
    // Return works through the button instead of calling the callback, which is how disabling the
    // button stops both ways of starting.
    pressOnReturn({&all.rows, &all.rowSpacing, &all.columns, &all.columnSpacing}, all.gridButton);
    pressOnReturn({&all.repetitions, &all.start, &all.end, &all.radius}, all.circleButton);
    // This gives the fields their first values. It works through rows_, so it has to come after
    // the reset.
    clearWidgets();
}

// Storing and showing are independent of each other: syncWidgetsWithSettings passes the panel's
// own settings with copy off and refresh on. Storing also works before the panel is populated,
// whereas showing needs rows_.
void DovrepeatPanel::updateFromSettings(const Settings* other, const DovrepeatSettingsMap* marked, bool copy,
                                        bool refresh) {
    if (!other) return;
    // The null test comes first in each condition, so a missing mask marks everything and is never
    // dereferenced. Both results are needed twice, for storing and for showing.
    const bool upMarked = !marked || marked->repeatRowUp, rightMarked = !marked || marked->repeatColRight;
    if (copy) {
        if (!marked || marked->repeatType) settings()->setRepeatType(other->repeatType());
        if (upMarked) settings()->setRepeatRowUp(other->repeatRowUp());
        if (rightMarked) settings()->setRepeatColRight(other->repeatColRight());
        if (!marked || marked->circleRepeatRotate) settings()->setCircleRepeatRotate(other->circleRepeatRotate());
    }
    if (!refresh || !rows_) return;
    showSettings(*other, marked);
    // The arrows were made with a plain callback and not with a bound setting, so they are shown
    // here one by one. An unmarked one gets no value at all, which keeps it apart from a setting
    // that is off.
    rows_->up.show(upMarked ? std::optional<int>(other->repeatRowUp()) : std::nullopt);
    rows_->right.show(rightMarked ? std::optional<int>(other->repeatColRight()) : std::nullopt);
}

// This sets the buttons as well, so a caller that wants usable fields but no buttons has to call
// setButtonsEnabled(false) afterwards.
void DovrepeatPanel::setWidgetsEnabled(bool enabled) {
    if (!rows_) return;
    for (ValueField* field : rows_->fields()) field->setEnabled(enabled);
    rows_->between.setEnabled(enabled);
    rows_->rotate.setEnabled(enabled);
    setButtonsEnabled(enabled);
}

void DovrepeatPanel::setButtonsEnabled(bool enabled) {
    if (!rows_) return;
    rows_->gridButton.setEnabled(enabled);
    rows_->circleButton.setEnabled(enabled);
}

// Everything is enabled again too, buttons included, whatever state it was in before.
void DovrepeatPanel::clearWidgets() {
    if (!rows_) return;
    setWidgetsEnabled(true);
    // The field takes its angle in radians. From 0 to a full turn, stepOf divides the circle by
    // the count, so 4 repetitions lie 90° apart.
    for (ValueField* field : rows_->fields()) field->show(field == &rows_->end ? geo::Angle::TwoPi().asRadians() : 0);
}

void DovrepeatPanel::__gridRepeatBtnCallback() const {
    const Rows& typed = *rows_;
    const std::optional<Between> between = typed.between.value();
    // Nothing is copied if the popup has no value or one of the four fields cannot be read.
    if (!between || !allReadable({&typed.rows, &typed.rowSpacing, &typed.columns, &typed.columnSpacing})) return;
    // In GridRepeat, forwards means to the right or down. The column flag therefore passes
    // unchanged, while the row flag is negated: with the up arrow chosen, forwards is false and
    // the step is multiplied by -1. A count of -3 is taken as 3, but spacing keeps its sign. With
    // 3 columns and 2 rows there are 6 pieces, the art itself among them, so each selected piece
    // of art is copied 5 times.
    repeatSelection(GridRepeat{
        .columns = {std::abs(typed.columns.value()), typed.columnSpacing.value(), settings()->repeatColRight()},
        .rows = {std::abs(typed.rows.value()), typed.rowSpacing.value(), !settings()->repeatRowUp()},
        .betweenEdges = between == Between::betweenEdges,
    });
}

void DovrepeatPanel::__circleRepeatBtnCallback() const {
    const Rows& typed = *rows_;
    if (!allReadable({&typed.repetitions, &typed.start, &typed.end, &typed.radius})) return;
    // The angles go over as typed, since repeatSelection swaps them itself if the start is the
    // larger. A count of 4 from 0° to 90° gives steps of 90 / 3 = 30°, with the last piece at the
    // end angle.
    repeatSelection(CircleRepeat{std::abs(typed.repetitions.value()), typed.start.angle(), typed.end.angle(),
                                 typed.radius.value(), settings()->circleRepeatRotate()});
}

}  // namespace kel::dv
