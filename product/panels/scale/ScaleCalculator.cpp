/*
 * Runs a dialog in which the user states the real width or height of the selected object, then
 * derives a scale from that and gives it to the drawing layers. calculate() measures the
 * selection, fills the labels and the scale list, and shows the dialog; only a confirmed dialog
 * leads on to apply(). The widgets write to the shared settings, and apply(), equation(),
 * findScale() and fitTarget() read the answers from there. Art is resized for a preset scale,
 * whether picked by the user or found by fitting, but stays as it is for a custom scale.
 */
#include "product/panels/scale/ScaleCalculator.h"

#include "framework/art/documents/Artboard.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/HostWatch.h"
#include "framework/plugin/Alerts.h"
#include "framework/ui/entries/PopupMenu.h"
#include "framework/ui/widgets/Label.h"
#include "product/markup/DocumentData.h"
#include "product/panels/scale/Rescaling.h"
#include "product/panels/scale/ScaleEquation.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"

namespace kel::dv {

using plugin::ArtboardRect;
using plugin::Size;

namespace {

using Settings = DovscaleSettings;
using Side = Settings::CalcEquationType;
using Task = Settings::CalcActionType;
using ScaleClass = Settings::CalcScaleClass;
using Fit = Settings::CalcArtResizeType;

/// The art keeps this far from the edges of the artboard.
constexpr double margin = 36;

constexpr Choice<ScaleClass> scaleClasses[] = {
    {ScaleClass::architectural, "ArchitecturalScale", "Dovscale_ArchScalePopupStrKey"},
    {ScaleClass::engineering, "EngineeringScale", "Dovscale_EngScalePopupStrKey"},
};
constexpr Choice<Fit> fits[] = {
    {Fit::toArtboard, "ResizeToArtboard", "Dovscale_ResizeToFitArtboardPopupStrKey"},
    {Fit::toWidth, "ResizeToWidth", "Dovscale_ResizeToFitWidthPopupStrKey"},
    {Fit::toHeight, "ResizeToHeight", "Dovscale_ResizeToFitHeightPopupStrKey"},
};

// English, Chinese, Japanese.
namespace at {
/// From one margin of the dialog to the other.
constexpr Place across(const char* textKey, double inset, double y, double height = 0) {
    // The three widths are those the constructor gives the dialog, so they change together. With
    // an inset of 10 the boxes become 420, 486 and 436 wide.
    return {textKey,
            {inset, y, 440 - 2 * inset, height},
            {inset, y, 506 - 2 * inset, height},
            {inset, y, 456 - 2 * inset, height}};
}

/// One line of the equation.
struct Equation {
    constexpr Equation(const char* objectKey, const char* actualKey, double y)
        : radio(objectKey, {24, y, 100}, same, {24, y, 130}),
          measured({126, y, 90}, same, {156, y, 85}),
          actualLabel(actualKey, {218, y, 100}, same, {243, y, 90}),
          actual({320, y, 100}, same, {335, y, 90}) {}
    Place radio, measured, actualLabel, actual;
};

/// In English it takes two lines.
constexpr Place instructions{"Dovscale_ScaleCalcInstructionsKey", {10, 4, 420, 30}, {10, 10, 486}, {10, 10, 436}};
constexpr Place equationBox = across("Dovscale_Step1BoxStrKey", 10, 40, 86);
constexpr Equation width{"Dovscale_ObjectWidthStrKey", "Dovscale_ActualWidthStrKey", 60};
constexpr Equation height{"Dovscale_ObjectHeightStrKey", "Dovscale_ActualHeightStrKey", 90};

constexpr Place actionBox = across("Dovscale_Step2BoxStrKey", 10, 140, 320);
constexpr Place fitNote = across("Dovscale_ArtSizeActionNoteStrKey", 24, 160);
constexpr Place fitRadio{"Dovscale_ApplyPresetArchOrEngRadioStrKey", {24, 190, 100}, {24, 190, 116}, {24, 190, 160}};
constexpr Place scaleClass{{126, 190, 140}, {142, 190, 140}, {186, 190, 140}};
constexpr Place fitLabel{"Dovscale_ResizeArtToBestFitLabelStrKey", {24, 220, 130}};
constexpr Place fit{156, 220, 90};
constexpr Place fitLength{{250, 220, 100}, same, {250, 220, 90}};
constexpr Place scaleNote = across("Dovscale_ScaleActionNoteStrKey", 24, 260);
constexpr Place scaleRadio{"Dovscale_ApplyPresetScaleRadioStrKey", {24, 290, 134}, same, {24, 290, 184}};
constexpr Place scale{{160, 290, 150}, same, {210, 290, 150}};
constexpr Place resized{"Dovscale_ArtWillBeResizedLabelStrKey", {24, 320, 120}, same, {24, 320, 200}};
constexpr Place customNote = across("Dovscale_NoResizeActionNoteStrKey", 24, 360);
constexpr Place customRadio = across("Dovscale_CreateCustomScaleRadioStrKey", 24, 390);
constexpr Place notResized = across("Dovscale_ArtWillNotBeResizedLabelStrKey", 24, 420);
}  // namespace at

constexpr Radio<Side> sides[] = {{Side::width, at::width.radio}, {Side::height, at::height.radio}};
constexpr Radio<Task> tasks[] = {
    {Task::fitPresetScale, at::fitRadio},
    {Task::applyPresetScale, at::scaleRadio},
    {Task::makeCustomScale, at::customRadio},
};

bool refuse(const char* textKey) {
    plugin::showMessageDialog(productText(textKey));
    return false;
}

// Joins the bounds, without strokes, of all selected paths, placed art, text frames and symbols,
// so several objects are measured as one. Other kinds of art are not asked for, and a selection
// without these four gives no bounds.
std::optional<ArtboardRect> selectionBounds(const plugin::CurrentDocument& document) {
    constexpr AIMatchingArtSpec selected[] = {{kPathArt, kArtSelected, kArtSelected},
                                              {kPlacedArt, kArtSelected, kArtSelected},
                                              {kTextFrameArt, kArtSelected, kArtSelected},
                                              {kSymbolArt, kArtSelected, kArtSelected}};
    std::optional<ArtboardRect> bounds;
    for (const auto& art : document.matchingArt(selected, std::size(selected)))
        bounds = bounds ? bounds->unionRects(art->noStrokeBounds()) : art->noStrokeBounds();
    return bounds;
}

// Locked or hidden layers contribute neither art nor bounds, so they are not resized and do not
// influence the fit.
ArtToResize reachableArt(const plugin::CurrentDocument& document) {
    ArtToResize art;
    for (int i = 0, count = document.layerCount(); i < count; ++i)
        if (const auto layer = document.layerAtIndex(i)) art.add(*layer, ArtToResize::Reach::unlockedAndVisible);
    return art;
}

/// The same equation gives the same custom scale again.
std::unique_ptr<Scale> customScaleFor(const ScaleEquation& equation) {
    // Both lengths are expressed in the user's input units. A scale not yet known joins the custom
    // scales here, before any layer takes it.
    std::unique_ptr<Scale> scale = equation.asScale(*userSettings().units->input());
    if (std::unique_ptr<Scale> known = findCustomScale(scale->hash())) return known;
    addCustomScale(*scale);
    return scale;
}

}  // namespace

// The settings are held by reference and must outlive the dialog.
ScaleCalculator::ScaleCalculator(DovscaleSettings& settings)
    : FormDialog(productText("Dovscale_ScaleCalcModalStrKey"), {byLanguage(440, 506, 456), 470}, Stores::fieldsAtOnce),
      settings_(settings) {
    label(at::instructions);
    addEquation();
    addActions();
}

void ScaleCalculator::addEquation() {
    box(at::equationBox);
    // Both conditions below ask this radio group, so that just the line of the chosen side accepts
    // a real length.
    const auto* side = &radios(sides, bound(settings_, Settings::calcEquationTypeMember));
    const auto addLine = [&](const at::Equation& line, Side chosenBy, Bound<double> actual) {
        // The condition is evaluated long after this method has returned, so it copies the pointer
        // and the side instead of referring to locals.
        field(line.actual, Quantity::inputLength, std::move(actual)).caption(line.actualLabel).enabledIf([=] {
            return side->value() == chosenBy;
        });
        // The label is placed without text of its own; calculate() writes the measured length into
        // it before each run.
        return &label(line.measured).widget();
    };
    objectWidth_ =
        addLine(at::width, Side::width, bound(settings_, &Settings::calcActualWidth, &Settings::setCalcActualWidth));
    objectHeight_ = addLine(at::height, Side::height,
                            bound(settings_, &Settings::calcActualHeight, &Settings::setCalcActualHeight));
}

void ScaleCalculator::addActions() {
    box(at::actionBox);
    for (const Place& note : {at::fitNote, at::scaleNote, at::resized, at::customNote, at::notResized}) label(note);
    const auto* task = &radios(tasks, bound(settings_, Settings::calcActionTypeMember));
    // Shared by the controls of the first action. It copies the pointer to the radio group and
    // therefore stays usable after this method ends.
    const Condition fitting = [task] { return task->value() == Task::fitPresetScale; };

    popup(at::scaleClass, scaleClasses,
          bound(settings_, &Settings::calcPresetScaleType, &Settings::setCalcPresetScaleType))
        .enabledIf(fitting);
    const auto* fit =
        &popup(at::fit, fits, bound(settings_, &Settings::calcResizeArtToBestFit, &Settings::setCalcResizeArtToBestFit))
             .caption(at::fitLabel)
             .enabledIf(fitting);
    // A length is typed only for a fit to width or height. For a fit to the artboard, fitTarget()
    // works it out.
    field(at::fitLength, Quantity::inputLength, bound(settings_, Settings::resizeArtToBestFitValueMember))
        .enabledIf([=] { return fitting() && fit->value() != Fit::toArtboard; });

    // The popup starts without entries; calculate() updates the list before the dialog is shown.
    scales_.emplace(popup(at::scale, plugin::Entries(), bound(settings_, Settings::__calcPresetScaleEntryKeyMember))
                        .enabledIf([task] { return task->value() == Task::applyPresetScale; })
                        .widget());
}

bool ScaleCalculator::calculate() {
    // The dialog is a single object that is reused, so a second call while it is open must not
    // start another run.
    if (visible()) return false;
    const plugin::CurrentDocument* document = plugin::currentDocument();
    if (!document) return refuse("NeedsDocErrorKey");
    // The watch has to exist before the host is asked for the selection. Its result is checked
    // before the empty case, so that a failed query is not reported to the user as a missing
    // selection.
    const plugin::HostWatch watch;
    const std::optional<ArtboardRect> object = selectionBounds(*document);
    if (watch.failed()) return false;
    if (!object) return refuse("ClickArtworkErrorKey");

    objectWidth_->setText(Quantity::inputLength.show(object->size.width));
    objectHeight_->setText(Quantity::inputLength.show(object->size.height));
    scales_->update();
    // Cancelling ends here with nothing changed in the document. Of the selection just the size is
    // passed on; its position plays no part in what follows.
    return run() && apply(object->size);
}

bool ScaleCalculator::apply(const Size& object) {
    const plugin::HostWatch watch;
    // The document, its data and the artboard are looked up after the dialog has closed, not
    // carried over from before it.
    const plugin::CurrentDocument* document = plugin::currentDocument();
    DocumentData* data = DocumentData::instance();
    const auto artboard = document ? document->currentArtboard() : nullptr;
    if (!data || !artboard) return false;
    // An artboard of 612 by 792 leaves an area of 540 by 720.
    const ArtboardRect area = artboard->bounds().inset(margin, margin);
    // For a custom scale the list stays empty. rescale() then transforms nothing and passes no
    // matrix on to the markup.
    ArtToResize art = settings_.calcActionType() == Task::makeCustomScale ? ArtToResize() : reachableArt(*document);
    const std::vector<LayerData*> layers = data->drawingLayers();
    if (watch.failed()) return false;

    // The scale is sought while the art still has its present size, because fitting starts from
    // the drawn bounds.
    const std::unique_ptr<Scale> scale = findScale(object, area.size, art);
    if (!scale) return refuse("SetScaleToolGeneralErrorKey");
    // The first factor is drawn size per real size, the second real size per present drawn size;
    // their product is the growth of the art. If 72 points stand for 7200, the second is 100, and
    // a scale of 1 to 50 gives 0.02 * 100 = 2, so the art doubles.
    art.resize(scale->scaler() * equation(object).realSizeFactor(), area.midCenter());
    return rescale(layers, *scale, art);
}

// One side settles the scale for both directions. The real length entered for the other side is
// ignored.
ScaleEquation ScaleCalculator::equation(const Size& object) const {
    if (settings_.calcEquationType() == Side::width) return {object.width, settings_.calcActualWidth()};
    return {object.height, settings_.calcActualHeight()};
}

std::unique_ptr<Scale> ScaleCalculator::findScale(const Size& object, const Size& area, const ArtToResize& art) {
    const ScaleEquation given = equation(object);
    // A missing or zero length stops all three actions here, before a custom scale could be
    // stored. The null result becomes the error message in apply().
    if (!given.solvable()) return nullptr;
    if (settings_.calcActionType() == Task::makeCustomScale) return customScaleFor(given);
    if (settings_.calcActionType() == Task::applyPresetScale) return scales_->chosen();

    const Size drawn = art.bounds().value_or(ArtboardRect()).size;
    // The equation of the one object is extended to all reachable art: with a factor of 100, art
    // drawn 300 wide is really 30000 wide.
    const Size real(drawn.width * given.realSizeFactor(), drawn.height * given.realSizeFactor());
    return bestFittingScale(settings_.calcPresetScaleType(), real, fitTarget(object, area));
}

FitTarget ScaleCalculator::fitTarget(const Size& object, const Size& area) {
    const Fit fit = settings_.calcResizeArtToBestFit();
    // For width or height the length comes from the user, and the flag tells bestFittingScale()
    // which side to compare.
    if (fit != Fit::toArtboard) return {settings_.resizeArtToBestFitValue(), fit == Fit::toHeight};
    const FitTarget target = FitTarget::inside(area, object);
    // The computed length goes into the setting that the length field is bound to, replacing what
    // was entered there.
    settings_.setResizeArtToBestFitValue(target.length);
    return target;
}

}  // namespace kel::dv
