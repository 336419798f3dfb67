/*
 * Compares the bounds of two clicked objects and scales art by the resulting factors. The dialog
 * comes first: it shows the ratios, stores the settings and notes whether OK or Copy closed it.
 * The drawing then works out the ratios afresh from the clicks and applies the stored settings.
 * Both steps find their objects in the same way, so the ratios shown belong to the art that is
 * measured.
 */
#include "product/tools/edit/ProportionTool.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/values/Transformations.h"
#include "framework/ui/widgets/Label.h"
#include "product/forms/FormDialog.h"

#include <memory>
#include <set>
#include <utility>
#include <vector>

namespace kel::dv {

namespace {

constexpr ToolTraits proportionTraits{
    .clicks = 2, .aim = Aim::objects, .previews = false, .deselects = false, .inputDialog = {300, 170}};

using Objects = std::vector<std::unique_ptr<Art>>;

/// The outermost art around what a click hit that is no layer; null for a miss.
std::unique_ptr<Art> clickedObject(const DrawRequest& request, std::size_t click) {
    const HitData hit = request.hit(click, HitData::anchorsAndSegments);
    if (!hit.hit()) return nullptr;
    std::unique_ptr<Art> object = hit.art()->clone();
    // The climb stops below the layer, so a path in a group inside another group yields the outer
    // group.
    for (auto around = object->parent(); around && !around->isLayerGroup(); around = object->parent())
        object = std::move(around);
    return object;
}

/// The outermost selected art, front first. Of a group that is selected in part, these are its selected members.
Objects selectedObjects() {
    Objects objects;
    std::set<AIArtHandle> taken;
    // Groups come before their members.
    for (std::unique_ptr<Art>& art : plugin::currentDocument()->selectedArt()) {
        // A fully selected group with two paths gives one object: the group is kept, and its paths
        // are only noted as taken. If just one path is selected, the group is skipped without
        // being noted, so that path is kept itself. Without this, members would be resized once
        // with their group and again alone.
        const std::unique_ptr<Art> around = art->parent();
        const bool comesAlong = around && taken.contains(around->artHandle());
        if (!comesAlong && (art->isLayerGroup() || (art->isContainer() && !art->fullySelected()))) continue;
        taken.insert(art->artHandle());
        if (!comesAlong) objects.push_back(std::move(art));
    }
    return objects;
}

}  // namespace

ProportionTool::ProportionTool(const ToolPlace& place) : Single(place, proportionTraits) {}

Outcome ProportionTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const std::unique_ptr<Art> first = clickedObject(request, 0), second = clickedObject(request, 1);
    if (!first || !second) return refuseWithoutArtwork();
    const ArtboardRect box = first->noStrokeBounds();
    const Proportion ratios = Proportion::between(box, second->noStrokeBounds());
    const std::optional<Proportion> factors =
        ratios.matching(inputResizeToWidth(), inputResizeToHeight(), inputConstrain());
    if (!factors) return nothingDrawn();

    // The matrix maps the centre to itself, so art around it grows or shrinks in place, while
    // other selected art also moves towards or away from it.
    const ArtboardPoint centre = box.pointFromPinPoint(plugin::BoundsPinPointType::midCenter);
    const auto matrix = plugin::placement(centre, centre, {}, factors->width, factors->height);
    const auto resize = [&](const Art& art) {
        // For a copy, the duplicate is transformed and the original stays as it is.
        edit.transform(copies_ ? edit.add(art.duplicate(kPlaceAbove, &art), DocumentEdit::unnoticed) : art, matrix);
    };
    // The selection is collected before anything is resized, so copies made in the loop cannot
    // join it.
    const Objects selected = selectedObjects();
    if (selected.empty()) resize(*first);
    for (const std::unique_ptr<Art>& art : selected) resize(*art);
    return drawn();
}

// The dialog

void ProportionTool::addInputRows(FormDialog& dialog) {
    dialog.label({"ProportionTool_ResizeFirstInputStrKey", {10, 10, 280}});
    const CheckRow& width =
        dialog.check({"ProportionTool_ResizeWidthInputStrKey", {10, 40, 130}}, inputResizeToWidthSetting());
    // The conditions hold references to the check rows and read their current values, not the
    // stored settings.
    widthRatio_ = &dialog.label({142, 40, 100}).enabledIf([&width] { return width.value() == true; }).widget();
    const CheckRow& height =
        dialog.check({"ProportionTool_ResizeHeightInputStrKey", {10, 70, 130}}, inputResizeToHeightSetting());
    heightRatio_ = &dialog.label({142, 70, 100}).enabledIf([&height] { return height.value() == true; }).widget();

    // With both sizes given there is no proportion to keep.
    const auto oneIsFree = [&width, &height] { return width.value() == false || height.value() == false; };
    // Storing drops the tick when both sizes are checked, so the saved setting never contradicts
    // the disabled row.
    const Bound<bool> constrain{[this] { return inputConstrain(); },
                                [this, oneIsFree](bool checked) { setInputConstrain(checked && oneIsFree()); }};
    dialog.check({"ProportionTool_ConstrainInputStrKey", {10, 100, 280}}, constrain).enabledIf(oneIsFree);
    dialog.button({"ProportionTool_CopyInputStrKey", {10, 130, modalWidgetBtnWidth}}, [this, &dialog] {
        // Leaving by Copy doesn't count as OK, so the values must be stored here before the dialog
        // closes.
        dialog.store();
        copyPressed_ = true;
        dialog.dismiss();
    });
    showRatios();
}

void ProportionTool::showRatios() const {
    // The ratios can be set before the labels exist; building the rows then calls this again to
    // fill them in.
    if (!widthRatio_) return;
    widthRatio_->setText(percentage(ratios_.width));
    heightRatio_->setText(percentage(ratios_.height));
}

void ProportionTool::showInputDialog() {
    const DrawRequest request = gesture();
    const std::unique_ptr<Art> first = clickedObject(request, 0), second = clickedObject(request, 1);
    // Without two objects there is nothing to ask, and the drawing refuses.
    if (first && second) {
        ratios_ = Proportion::between(first->noStrokeBounds(), second->noStrokeBounds());
        showRatios();
        // The flag is cleared before each dialog, or an earlier Copy would turn a later Cancel
        // into a drawing. Cancel returns before `copies_` is touched.
        copyPressed_ = false;
        if (!askForInput() && !copyPressed_) return;
        copies_ = copyPressed_;
    }
    drawFinal(request);
}

}  // namespace kel::dv
