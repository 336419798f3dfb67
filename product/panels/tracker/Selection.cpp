/*
 * Collects the selected objects of a document and tells which values suit them. ofDocument goes
 * through the layers, and search descends from the group of each until it meets art that can be
 * taken whole. readoutOptions then looks inside the collected art, including plug-in art and
 * symbol definitions, for open paths, closed paths and images.
 */
#include "product/panels/tracker/Selection.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Symbol.h"
#include "framework/art/paths/PathArt.h"
#include "product/markup/MarkupArt.h"

namespace kel::dv {

using plugin::Art;

namespace {

/// The kinds of art that decide what the read-out shows.
struct Kinds {
    bool openPath = false, closedPath = false, image = false;

    // Images need not be known to stop the search: once there are open and closed paths, the
    // result is length and area with or without an image.
    bool complete() const { return openPath && closedPath; }

    void add(const Art& art) {
        const AIArtType type = art.artType();
        if (type == kPathArt) (art.path()->closed() ? closedPath : openPath) = true;
        if (type == kPlacedArt || type == kRasterArt) image = true;
        if (Art::isContainer(type)) addSiblings(art.firstChild());
        if (type == kPluginArt) addSiblings(art.pluginEditArt());
        if (const auto symbol = type == kSymbolArt ? art.symbol() : nullptr) addSiblings(symbol->sourceArt());
    }

    void addSiblings(std::unique_ptr<Art> art) {
        for (; art && !complete(); art = art->sibling()) add(*art);
    }
};

}  // namespace

Selection Selection::ofDocument() {
    Selection selection;
    const plugin::CurrentDocument* document = plugin::currentDocument();
    for (int i = 0, count = document ? document->layerCount() : 0; i < count; ++i)
        if (const auto layer = document->layerAtIndex(i)) selection.add(*layer);
    return selection;
}

void Selection::add(const plugin::Layer& layer) {
    if (layer.hasSelectedArt()) search(*layer.group());
}

void Selection::search(const Art& candidate) {
    if (!candidate.selected()) return;
    const AIArtType type = candidate.artType();
    const bool hasMembers = Art::isContainer(type) || type == kPluginArt;
    // The group of a layer can neither be moved nor copied, so its members stand for it.
    if (!hasMembers || (candidate.fullySelected() && !candidate.isLayerGroup()))
        return art.push_back(candidate.clone());
    // Reached by markup that is selected in part. It is not searched further, so its pieces never
    // enter the list.
    if (MarkupArt::mightBeMarkupArt(&candidate) && MarkupArt(&candidate).actuallyMarkupArt()) {
        hasPiecesOfMarkup = true;
        return;
    }
    for (auto member = type == kPluginArt ? candidate.pluginEditArt() : candidate.firstChild(); member;
         member = member->sibling())
        search(*member);
}

UpdateOptions Selection::readoutOptions() const {
    Kinds kinds;
    for (auto one = art.begin(); one != art.end() && !kinds.complete(); ++one) kinds.add(**one);

    using enum Readout::Options;
    UpdateOptions options = boundsX | boundsY | width | height | givenScale;
    if (kinds.openPath) options |= length;
    // A closed path alone gives perimeter and area; an open path with an image gives length and
    // area.
    if (kinds.closedPath || kinds.image) options |= kinds.openPath ? area : perimeter | area;
    return options;
}

}  // namespace kel::dv
