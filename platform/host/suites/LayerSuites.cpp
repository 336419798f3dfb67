/*
 * Gives plug-ins the layers and the artboards of a document. Layer operations work on a layer
 * handle or on the current document, and artboard operations on a list object that is lent out and
 * later given back. That list stores no artboards: it reads them from the document at each call,
 * so it follows changes made elsewhere. Both halves change settings in the same way, by copying
 * the whole record, altering the copy and handing it back through one setter.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"

namespace platform::host {

namespace {

Error nthLayer(Document& document, std::int32_t index, AILayerHandle* layer) {
    const std::vector<Layer*>& layers = document.layers();
    // std::ssize is signed, so a negative index is compared as it stands. The index is judged
    // before the pointer, so a wrong index is reported even when layer is null.
    if (index < 0 || index >= std::ssize(layers)) return error::indexOutOfRange;
    if (!layer) return error::badArgument;
    give(layer, layers[static_cast<std::size_t>(index)]);
    return error::none;
}

Error layerByTitle(Document& document, const ai::UnicodeString* title, AILayerHandle* layer) {
    if (!title || !layer) return error::badArgument;
    Layer* found = document.findLayer(title->units());
    // On a miss the caller's handle is left untouched.
    if (!found) return error::notFound;
    give(layer, found);
    return error::none;
}

Error insertLayer(AILayerHandle beside, AIPaintOrder order, AILayerHandle* made) {
    // This operation is bound without the Edit wrapper, so it asks for permission itself, before
    // it touches the current document.
    if (const Error refused = host().mayChange()) return refused;
    if (!made) return error::badArgument;
    Document& document = *host().document();
    // Serves the two orders that need no neighbour. The orders in the range below replace it, and
    // unknown ones are refused before it is used.
    Place place = order == kPlaceBelowAll ? document.root().bottom() : document.root().top();
    if (order >= kPlaceAbove && order <= kPlaceInsideOnBottom) {
        Layer* layer = nullptr;
        // The neighbour is looked up in this branch alone, so beside is ignored for kPlaceAboveAll
        // and kPlaceBelowAll.
        if (const Error refused = Layer::find(beside, layer)) return refused;
        Art& group = layer->group();
        // Indexed by the distance from kPlaceAbove: 0 is directly above, 1 directly below, 2
        // inside on top, 3 inside at the bottom. The four enumerators must stay consecutive and in
        // this order.
        const Place places[] = {group.directlyAbove(), group.directlyBelow(), group.top(), group.bottom()};
        place = places[order - kPlaceAbove];
    } else if (order != kPlaceAboveAll && order != kPlaceBelowAll) {
        return error::badArgument;
    }
    // The document comes from the place and not from the host, so a neighbour decides which
    // document gets the layer.
    give(made, &place.parent->document().insertLayer(place));
    return error::none;
}

Error setTitle(Layer& layer, const ai::UnicodeString* title) {
    if (!title) return error::badArgument;
    // Starting from the present options keeps the other fields as they are when setOptions takes
    // the whole record.
    LayerOptions options = layer.options();
    options.title = title->units();
    layer.setOptions(options);
    return error::none;
}

Error setColour(Layer& layer, const AIRGBColor* colour) {
    if (!colour) return error::badArgument;
    LayerOptions options = layer.options();
    options.colour = *colour;
    layer.setOptions(options);
    return error::none;
}

// The member pointer is a template argument, so one body serves preview, printed and dimsPlaced,
// and each instance can be bound as a plain function.
template <bool LayerOptions::*Option>
void setOption(Layer& layer, AIBoolean on) {
    LayerOptions options = layer.options();
    // Converting to bool turns any nonzero AIBoolean into true.
    options.*Option = on;
    layer.setOptions(options);
}

template <bool LayerOptions::*Option>
bool option(Layer& layer) {
    return layer.options().*Option;
}

// Null for a layer without sublayers, which nextInPreorder takes as the sign to look beside or
// above.
Layer* firstInside(Layer& layer) { return layer.layers().empty() ? nullptr : layer.layers().front(); }

// Visits a layer before its sublayers. If A holds A1 and A2 and is followed by B, the order is A,
// A1, A2, B: A2 has nothing inside and no next sibling, so the climb goes to A, whose next is B.
// After B the climb runs out of parents and the result is null.
Layer* nextInPreorder(Layer& layer) {
    if (Layer* inside = firstInside(layer)) return inside;
    Layer* each = &layer;
    while (each && !each->next()) each = each->parent();
    return each ? each->next() : nullptr;
}

void bindLayers() {
    SuiteBinding<AILayerSuite> suite;
    suite.bind<&AILayerSuite::count, ReadCurrent<[](Document& d) { return d.layers().size(); }>{}>("count");
    suite.bind<&AILayerSuite::nthLayer, AskCurrent<nthLayer>{}>("nthLayer");
    suite.bind<&AILayerSuite::first, ReadCurrent<[](Document& d) { return d.layers().front(); }>{}>("first");
    suite.bind<&AILayerSuite::byTitle, AskCurrent<layerByTitle>{}>("byTitle");
    suite.bind<&AILayerSuite::current, ReadCurrent<[](Document& d) { return &d.currentLayer(); }>{}>("current");
    suite.bind<&AILayerSuite::setCurrent, Edit<Layer, [](Layer& l) { l.group().document().setCurrentLayer(l); }>{}>(
        "setCurrent");
    suite.bind<&AILayerSuite::insert, insertLayer>("insert");
    suite.bind<&AILayerSuite::remove, Edit<Layer, [](Layer& l) { return l.group().document().removeLayer(l); }>{}>(
        "remove");
    suite.bind<&AILayerSuite::parent, Read<Layer, [](Layer& l) { return l.parent(); }>{}>("parent");
    suite.bind<&AILayerSuite::firstChild, Read<Layer, firstInside>{}>("firstChild");
    suite.bind<&AILayerSuite::nextSibling, Read<Layer, [](Layer& l) { return l.next(); }>{}>("nextSibling");
    suite.bind<&AILayerSuite::previousSibling, Read<Layer, [](Layer& l) { return l.previous(); }>{}>("previousSibling");
    suite.bind<&AILayerSuite::nextInPreorder, Read<Layer, nextInPreorder>{}>("nextInPreorder");
    suite.bind<&AILayerSuite::title, Read<Layer, [](Layer& l) { return l.options().title; }>{}>("title");
    suite.bind<&AILayerSuite::setTitle, Edit<Layer, setTitle>{}>("setTitle");
    suite.bind<&AILayerSuite::visible, Read<Layer, [](Layer& l) { return l.visible(); }>{}>("visible");
    suite.bind<&AILayerSuite::setVisible, Edit<Layer, [](Layer& l, AIBoolean on) { l.setVisible(on); }>{}>(
        "setVisible");
    suite.bind<&AILayerSuite::editable, Read<Layer, [](Layer& l) { return l.editable(); }>{}>("editable");
    suite.bind<&AILayerSuite::setEditable, Edit<Layer, [](Layer& l, AIBoolean on) { l.setEditable(on); }>{}>(
        "setEditable");
    suite.bind<&AILayerSuite::preview, Read<Layer, option<&LayerOptions::preview>>{}>("preview");
    suite.bind<&AILayerSuite::setPreview, Edit<Layer, setOption<&LayerOptions::preview>>{}>("setPreview");
    suite.bind<&AILayerSuite::printed, Read<Layer, option<&LayerOptions::printed>>{}>("printed");
    suite.bind<&AILayerSuite::setPrinted, Edit<Layer, setOption<&LayerOptions::printed>>{}>("setPrinted");
    suite.bind<&AILayerSuite::dimsPlaced, Read<Layer, option<&LayerOptions::dimsPlaced>>{}>("dimsPlaced");
    suite.bind<&AILayerSuite::setDimsPlaced, Edit<Layer, setOption<&LayerOptions::dimsPlaced>>{}>("setDimsPlaced");
    suite.bind<&AILayerSuite::colour, Read<Layer, [](Layer& l) { return l.options().colour; }>{}>("colour");
    suite.bind<&AILayerSuite::setColour, Edit<Layer, setColour>{}>("setColour");
    suite.bind<&AILayerSuite::hasArt, Read<Layer, [](Layer& l) { return l.hasArt(); }>{}>("hasArt");
    suite.bind<&AILayerSuite::hasSelectedArt, Read<Layer, [](Layer& l) { return l.hasSelectedArt(); }>{}>(
        "hasSelectedArt");
    suite.bind<&AILayerSuite::deselectArt, Edit<Layer, [](Layer& l) { l.group().select(false); }>{}>("deselectArt");
}

/// The plug-in's hold on the artboards of a document, until it gives the list back.
class ArtboardList final : public Lent, public Handled<ArtboardList, AIArtboardListRef> {
public:
    // Keeps the document's home and not the document itself, so that the list can outlive the
    // document and find can still ask whether it is closed.
    explicit ArtboardList(Document& document) : home_(&document.home()) {}
    const char* kind() const override { return "artboard list"; }
    Home* home() const override { return home_.get(); }

    // Hides the inherited find and adds the test for a closed document. The members below go
    // through home_->document, so a list must pass this test before they are used. The output is
    // set only when both checks succeed.
    static Error find(AIArtboardListRef handle, ArtboardList*& list) {
        ArtboardList* found = nullptr;
        if (const Error refused = Handled::find(handle, found)) return refused;
        if (found->isClosed()) return error::objectGone;
        list = found;
        return error::none;
    }
    Resources& resources() { return home_->document->resources(); }
    const Artboards& artboards() { return resources().artboards(); }
    // True for the index of an existing artboard. With three artboards that is 0 to 2.
    bool has(std::int32_t index) { return index >= 0 && index < std::ssize(artboards().list); }

private:
    Ref<Home> home_;
};

Error releaseArtboards(AIArtboardListRef handle) {
    ArtboardList* list = nullptr;
    // Lists of closed documents may be given back too.
    if (const Error refused = ArtboardList::Handled::find(handle, list)) return refused;
    loans().takeBack(*list);
    return error::none;
}

Error setActiveArtboard(ArtboardList& list, std::int32_t index) {
    if (!list.has(index)) return error::indexOutOfRange;
    // Works on a copy, so the document sees the change as one step when setArtboards is called.
    Artboards artboards = list.artboards();
    artboards.active = index;
    list.resources().setArtboards(std::move(artboards));
    return error::none;
}

// Refuses a null pointer and coordinates that are infinite or not a number. The name is not looked
// at.
bool isValid(const ai::ArtboardProperties* properties) {
    return properties && isFinite(properties->position) && isFinite(properties->rulerOrigin);
}

Error addArtboard(ArtboardList& list, const ai::ArtboardProperties* properties, std::int32_t index) {
    if (!isValid(properties)) return error::badArgument;
    // The index just past the end is allowed and appends. With three artboards, 3 is accepted,
    // while 4 and -1 are refused.
    if (index != std::ssize(list.artboards().list) && !list.has(index)) return error::indexOutOfRange;
    Artboards artboards = list.artboards();
    artboards.list.insert(artboards.list.begin() + index, *properties);
    // Keeps the same artboard active after the shift. If 1 is active, inserting at 0 or 1 makes it
    // 2, and inserting at 2 leaves it at 1.
    if (artboards.active >= index) ++artboards.active;
    list.resources().setArtboards(std::move(artboards));
    return error::none;
}

Error removeArtboard(ArtboardList& list, std::int32_t index) {
    if (!list.has(index)) return error::indexOutOfRange;
    Artboards artboards = list.artboards();
    // The last artboard stays, so that there is one left for active to point at.
    if (artboards.list.size() == 1) return error::badArgument;
    artboards.list.erase(artboards.list.begin() + index);
    // Tested after the erase, so the size is already the new one. Of three artboards with 2
    // active, removing 0 or 2 makes 1 active. With 1 active, removing 1 leaves the index alone,
    // and the artboard that followed becomes active.
    if (artboards.active > index || artboards.active == std::ssize(artboards.list)) --artboards.active;
    list.resources().setArtboards(std::move(artboards));
    return error::none;
}

Error artboardProperties(ArtboardList& list, std::int32_t index, ai::ArtboardProperties* properties) {
    if (!list.has(index)) return error::indexOutOfRange;
    if (!properties) return error::badArgument;
    *properties = list.artboards().list[static_cast<std::size_t>(index)];
    return error::none;
}

Error setArtboardProperties(ArtboardList& list, std::int32_t index, const ai::ArtboardProperties* properties) {
    if (!list.has(index)) return error::indexOutOfRange;
    if (!isValid(properties)) return error::badArgument;
    Artboards artboards = list.artboards();
    artboards.list[static_cast<std::size_t>(index)] = *properties;
    list.resources().setArtboards(std::move(artboards));
    return error::none;
}

// Needs neither a list nor a document, so it is bound without a wrapper. The vertical axis points
// up, which is why the lower edge is negative.
Error defaultArtboard(ai::ArtboardProperties* properties) {
    if (!properties) return error::badArgument;
    *properties = {{0, 0, 612, -792}, {0, 0}, ai::UnicodeString(u"Artboard")};
    return error::none;
}

void bindArtboards() {
    SuiteBinding<AIArtboardSuite> suite;
    suite.bind<&AIArtboardSuite::list, AskCurrent<[](Document& document, AIArtboardListRef* list) {
        // The Ref holds the new list while it is being lent. The plug-in ends the loan with
        // releaseList.
        const Ref<ArtboardList> made = new ArtboardList(document);
        return lend(list, *made);
    }>{}>("list");
    suite.bind<&AIArtboardSuite::releaseList, releaseArtboards>("releaseList");
    suite
        .bind<&AIArtboardSuite::count, Read<ArtboardList, [](ArtboardList& l) { return l.artboards().list.size(); }>{}>(
            "count");
    suite.bind<&AIArtboardSuite::active, Read<ArtboardList, [](ArtboardList& l) { return l.artboards().active; }>{}>(
        "active");
    suite.bind<&AIArtboardSuite::setActive, Edit<ArtboardList, setActiveArtboard>{}>("setActive");
    suite.bind<&AIArtboardSuite::add, Edit<ArtboardList, addArtboard>{}>("add");
    suite.bind<&AIArtboardSuite::remove, Edit<ArtboardList, removeArtboard>{}>("remove");
    suite.bind<&AIArtboardSuite::properties, Ask<ArtboardList, artboardProperties>{}>("properties");
    suite.bind<&AIArtboardSuite::setProperties, Edit<ArtboardList, setArtboardProperties>{}>("setProperties");
    suite.bind<&AIArtboardSuite::defaultProperties, defaultArtboard>("defaultProperties");
}

}  // namespace

void bindLayerSuites() {
    bindLayers();
    bindArtboards();
}

}  // namespace platform::host
