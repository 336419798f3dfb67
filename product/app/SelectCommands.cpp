/*
 * Replaces the selection with art chosen by the family of its markup. Each command hands
 * replaceSelection() a selector, for the markup itself or for the art it belongs to, and a
 * MarkupData test that the selector applies.
 */
#include "product/app/SelectCommands.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/markup/DocumentData.h"

#include <algorithm>

namespace kel::dv {

namespace {

using Family = bool (MarkupData::*)() const;

// Markup without data belongs to no family.
bool belongsTo(Family family, const MarkupArt& markup) {
    return markup.markupData() && (markup.markupData()->*family)();
}

void selectMarkup(LinkedArt& linked, Family family) {
    for (const auto& [id, markup] : *linked.markupArt())
        if (belongsTo(family, *markup)) markup->select();
}

void selectMeasuredArt(LinkedArt& linked, Family family) {
    const MarkupArtMap& allMarkup = *linked.markupArt();
    const auto isOfFamily = [&](long long markupID) {
        // An ID that is missing from the map is passed over.
        const auto found = allMarkup.find(markupID);
        return found != allMarkup.end() && belongsTo(family, *found->second);
    };
    // One match is enough, so art with both a dimension and a label is selected by either command.
    for (const auto& [id, source] : *linked.sourceArt())
        if (std::ranges::any_of(source->markupArtIDs(), isOfFamily)) source->select();
}

void replaceSelection(void (*select)(LinkedArt&, Family), Family family) {
    DocumentData* data = DocumentData::instance();
    if (!data) return;
    const LinkedArtScope loaded(data->linkedArt());
    // Checked before anything is deselected, so the user's selection survives when the maps are
    // missing.
    if (!data->allMarkupArt() || !data->allSourceArt()) return;
    plugin::currentDocument()->deselectAllArt();
    select(data->linkedArt(), family);
}

}  // namespace

void selectAllDimensions() { replaceSelection(selectMarkup, &MarkupData::isDimensionType); }
void selectAllLabels() { replaceSelection(selectMarkup, &MarkupData::isLabelType); }
void selectAllDimensionedArt() { replaceSelection(selectMeasuredArt, &MarkupData::isDimensionType); }
void selectAllLabeledArt() { replaceSelection(selectMeasuredArt, &MarkupData::isLabelType); }

}  // namespace kel::dv
