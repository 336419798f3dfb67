/*
 * Holds one document's tree of art, its layers, definitions, shared styles and records, and makes
 * moves in the tree undoable. Art hangs under root_ inside layer groups, or under definitions_
 * inside symbols and patterns. It is placed, moved and removed through put, which records the old
 * state and calls relocate; undo and redo call relocate alone. relocate keeps the layer lists,
 * current layer and insertion point in step. Turns and gestures bracket the changes and, at their
 * end, settle whether the document counts as modified.
 */
#include "platform/host/document/Document.h"

#include "platform/host/text/Stories.h"

#include <algorithm>
#include <functional>

namespace platform::host {

/// Where an art was, or will be again.
class Document::Placement final : public Change {
public:
    // Must be made before the move, since it keeps the place the art has now.
    explicit Placement(Art& art) : art_(&art) { keep(art.place()); }
    void undo() override { exchange(); }
    void redo() override { exchange(); }
    // What differs is told by the neighbours
    Aspects aspects() const override { return 0; }

private:
    void keep(const Place& place) {
        parent_ = place.parent;
        next_ = place.next;
    }
    void exchange() {
        // The present place is read before the move and kept after it, so the same exchange serves
        // undo and redo in turn.
        const Place present = art_->place();
        art_->document().relocate(*art_, {parent_.get(), next_.get()});
        keep(present);
    }
    // The references keep removed art and its neighbours alive for as long as the change may bring
    // them back.
    Ref<Art> art_, parent_, next_;
};

/// How an art stood among others: when all that were touched stand as before, nothing was moved.
class Document::Neighbours final : public Change {
public:
    explicit Neighbours(Art& art) : art_(&art) { redo(); }
    void undo() override {}
    /// Looks again: earlier changes may have been taken back meanwhile.
    void redo() override {
        parent_ = art_->parent();
        next_ = art_->next();
    }
    Aspects aspects() const override {
        if (art_->definition()) return aspect::resources;
        // Moving an empty layer touches layers only; one with art inside changes the picture as
        // well.
        if (art_->ownLayer()) return aspect::layers | (art_->artCount() ? aspect::art : 0);
        return aspect::art;
    }
    const void* subject() const override { return art_.get(); }
    // Parent and next are enough: a changed previous shows as a changed next of that neighbour,
    // which put notes too.
    bool differs() const override { return art_->parent() != parent_.get() || art_->next() != next_.get(); }

private:
    Ref<Art> art_, parent_, next_;
};

// Heights run upwards from the top edge at 0, so a page of 600 by 800 reaches down to -800.
static ai::ArtboardProperties artboardOf(double width, double height) {
    return {{0, 0, width, -height}, {0, 0}, ai::UnicodeString(u"Artboard 1")};
}

Document::Document(double width, double height) : home_(new Home(*this)) {
    root_ = &newArt(kGroupArt);
    definitions_ = &newArt(kGroupArt);
    // These two groups have no parent, so they are marked alive by hand.
    root_->alive_ = definitions_->alive_ = true;
    resources_ = new Resources(*this);
    resources_->setArtboards({{artboardOf(width, height)}, 0});
    AIGridSettings grid;
    grid.darkColour = {39321, 39321, 39321};
    grid.lightColour = {52428, 52428, 52428};
    resources_->setGrid(grid);
    stories_ = new Stories(*this);
    // The canvas is laid around the page's centre, which is (300, -400) for a page of 600 by 800.
    canvas_ = outset({width / 2, -height / 2, width / 2, -height / 2}, 16383 / 2.0);
    // currentLayer falls back on the first layer, so a document needs one from the start.
    insertLayer(root_->top());
    // Must come last, because inserting the layer has marked the document as modified.
    modified_ = false;
}

Document::~Document() {
    // Records may outlive the document; with this pointer cleared they find that it is gone.
    home_->document = nullptr;
    // The journal's changes hold references to art and go before the trees do.
    journal_ = {};
    instances_.clear();
    root_ = nullptr;
    definitions_ = nullptr;
}

void Document::note(Aspects aspects) {
    ++changes_;
    // Selection and records alone do not make a document modified.
    if (aspects & ~(aspect::selection | aspect::records)) modified_ = true;
}

// Art

Art& Document::newArt(AIArtType type) {
    // Held by whoever places it.
    Art& art = *new Art(*this, type);
    if (type == kPathArt) art.style_ = Tracked<Ref<const Style>>(&styleOf(newStyle_));
    return art;
}

Art& Document::make(AIArtType type, Place place) {
    Art& art = newArt(type);
    // Plug-in art gets its inner group before it is placed, so both enter the tree in one step.
    if (type == kPluginArt) newArt(kGroupArt).link(art.top());
    put(art, place);
    return art;
}

void Document::noteNeighbours(Art* art) {
    // One note for each art and turn is enough, since the comparison is with how it stood at
    // first. Null is allowed and does nothing.
    if (!art || art->neighboursTurn_ == journal_.turn()) return;
    art->neighboursTurn_ = journal_.turn();
    journal_.record(std::make_unique<Neighbours>(*art));
}

// Notes the arts whose parent or next may change: the art, the one before it, and the one it will
// follow. When B moves behind C in A, B, C, these are B, A and C. This has to happen before
// relocate changes the links. An empty place takes the art out of the tree.
void Document::put(Art& art, Place place) {
    if (journal_.recording()) {
        noteNeighbours(&art);
        noteNeighbours(art.previous());
        if (place.parent) noteNeighbours(place.next ? place.next->previous() : place.parent->lastChild());
        journal_.record(std::make_unique<Placement>(art));
    }
    relocate(art, place);
}

void Document::relocate(Art& art, Place place) {
    // Between unlink and link the tree no longer holds the art, so this reference keeps it alive.
    const Ref<Art> held = &art;
    const Place last = art.place();
    note(art.definition() ? aspect::resources : aspect::art);
    // The place may be given by the art itself.
    if (place.next == &art) place.next = art.next();
    art.unlink();
    art.link(place);
    if (!art.parent()) art.setAlive(false);
    // The cached lists follow the order of layers; layersIn builds them again on demand.
    if (art.ownLayer()) layerLists_.clear();
    // The old place goes along because the art's own links no longer lead there.
    if (last.parent && !art.alive()) forgetGone(last);
}

void Document::forgetGone(const Place& lastPlace) {
    for (Art** art : {&insertionPoint_, &isolated_, &textFocus_})
        if (*art && !(*art)->alive()) *art = nullptr;
    // The current layer may be the removed one itself or lie inside it.
    if (!currentLayer_ || currentLayer_->alive()) return;
    // The next layer behind, else the one in front, else the one around.
    const auto firstLayer = [](Art* art, Art* (Art::*step)() const) {
        while (art && !art->ownLayer()) art = (art->*step)();
        return art;
    };
    Art* const next = lastPlace.next;
    // The art is already unlinked, so the neighbour before next is the one that stood in front of
    // the art.
    Art* const previous = next ? next->previous() : lastPlace.parent->lastChild();
    Art* found = firstLayer(next, &Art::next);
    if (!found) found = firstLayer(previous, &Art::previous);
    if (!found) found = firstLayer(lastPlace.parent, &Art::parent);
    // With A, B, C and B removed, this is C; with C removed, it is B. When nothing is found, null
    // makes currentLayer fall back on the first layer.
    currentLayer_ = found;
    insertionPoint_ = nullptr;
}

// Art that already stands at the place is left alone, so nothing is recorded. A place before the
// art itself is first turned into the one before its next.
void Document::move(Art& art, Place place) {
    if (place.next == &art) place.next = art.next();
    if (place != art.place()) put(art, place);
}

void Document::remove(Art& art) { put(art, {}); }

// Handles in colours belong to the original's document, so each colour is first translated into
// one of this document.
static const Style& styleLike(Document& document, const Style& style) {
    AIPathStyle values = *style;
    for (AIColor* colour : {&values.fill.color, &values.stroke.color}) *colour = document.colourLike(*colour);
    return document.styleOf(values);
}

// Builds a copy with all its contents outside the tree; the caller places it. Names are only
// collected in `named`, as the originals may still bear them: duplicate gives them out later,
// define and redefine leave them off.
Ref<Art> Document::copy(const Art& original, Named& named) {
    Ref<Art> copy = new Art(*this, original.type());
    copy->flags_ = Tracked(original.flags());
    copy->path_ = Tracked(original.path());
    copy->matrix_ = Tracked(original.matrix());
    copy->picture_ = Tracked(original.picture());
    // Styles are shared within a document but must be rebuilt for another one.
    const bool isOurs = &original.document() == this;
    if (const Style* style = original.style_->get())
        copy->style_ = Tracked<Ref<const Style>>(isOurs ? style : &styleLike(*this, *style));
    if (original.symbol()) copy->symbol_ = Tracked<Ref<Art>>(&definitionLike(*original.symbol()).group());
    if (original.text()) copy->setText(original.text()->copyFor(*copy));
    if (original.findDictionary()) {
        copy->dictionary_ = original.findDictionary()->copy();
        copy->dictionary_->joinDocument(*home_, copy->madeIn_);
    }
    if (!original.name().empty()) named.emplace_back(copy.get(), original.name());
    // From the last child to the first, each put on top of those before: C, then B, then A gives
    // A, B, C again.
    for (const Art* child = original.lastChild(); child; child = child->previous())
        this->copy(*child, named)->link(copy->top());
    return copy;
}

Art& Document::duplicate(const Art& original, Place place) {
    Named named;
    const Ref<Art> copy = this->copy(original, named);
    put(*copy, place);
    // The original may still hold the name, so freeFor is asked for one that can be used.
    for (const auto& [art, name] : named) art->setName(names_.freeFor(name));
    return *copy;
}

// Turns a paint order and an optional reference into a place. `place` is written only on success;
// on an error it stays as it was.
Error Document::placeFor(AIPaintOrder order, Art* reference, Place& place) {
    Place found;
    if (order == kPlaceAboveAll || order == kPlaceBelowAll) {
        const std::vector<Layer*>& all = layers();
        // Locked or hidden layers are passed over: with the front layer locked, kPlaceAboveAll
        // means the top of the next usable one.
        const auto usable = [](const Layer* layer) { return layer->visible() && layer->editable(); };
        const auto front = std::ranges::find_if(all, usable);
        if (front == all.end()) return error::lockedOrHidden;
        const auto back = std::find_if(all.rbegin(), all.rend(), usable);
        found = order == kPlaceAboveAll ? (*front)->group().top() : (*back)->group().bottom();
    } else if (order == kPlaceDefault) {
        found = insertionPlace();
    } else if (order == kPlaceInsideOnTop || order == kPlaceInsideOnBottom) {
        if (!reference) return error::foreignHandle;
        if (!reference->isContainer()) return error::wrongKind;
        found = order == kPlaceInsideOnTop ? reference->top() : reference->bottom();
    } else if (order != kPlaceAbove && order != kPlaceBelow) {
        return error::badArgument;
    } else if (!reference) {
        // Without a reference, above and below mean the top and bottom of the current layer.
        Art& group = currentLayer().group();
        found = order == kPlaceAbove ? group.top() : group.bottom();
    } else {
        found = order == kPlaceAbove ? reference->directlyAbove() : reference->directlyBelow();
        // The groups of top-level layers, definitions and result groups stand alone.
        if (!found.parent || found.parent == root_.get() || found.parent == definitions_.get() ||
            !found.parent->isContainer())
            return error::wrongKind;
    }
    // Checked for each order, as the insertion point or the current layer may be locked or hidden
    // too.
    if (found.parent->isLockedOrHidden()) return error::lockedOrHidden;
    place = found;
    return error::none;
}

Place Document::insertionPlace() {
    Art* const point = insertionPoint_;
    if (!point) return currentLayer().group().top();
    // New art goes into a container on top, but directly above anything else.
    return point->isContainer() ? point->top() : point->directlyAbove();
}

static void collectSelected(const Art& container, std::vector<Art*>& found) {
    const Members& members = container.members();
    // The search starts at null and goes on from the last hit. An art comes before those inside
    // it.
    for (Art* art = nullptr; (art = members.nextSelected(art));) {
        found.push_back(art);
        collectSelected(*art, found);
    }
}

std::vector<Art*> Document::selectedArt() const {
    std::vector<Art*> found;
    collectSelected(*root_, found);
    return found;
}

void Document::isolate(Art* art) {
    isolated_ = art;
    // Leaving isolation with null keeps the insertion point where it is.
    if (art) insertionPoint_ = art;
}

// Layers

const std::vector<Layer*>& Document::layersIn(const Art& group) const {
    // Lists are built on first request and kept until a layer's group moves. The returned
    // reference ends then as well, so take a copy before moving layers in a loop.
    const auto [found, isNew] = layerLists_.try_emplace(&group);
    if (isNew)
        for (Art* art = nullptr; (art = group.members().nextLayer(art));) found->second.push_back(art->ownLayer());
    return found->second;
}

Layer& Document::currentLayer() const { return currentLayer_ ? *currentLayer_->ownLayer() : *layers().front(); }

void Document::setCurrentLayer(Layer& layer) {
    if (&layer == &currentLayer()) return;
    currentLayer_ = &layer.group();
    // The old insertion point may lie in another layer and would draw new art there.
    insertionPoint_ = nullptr;
}

Layer& Document::insertLayer(Place place, std::u16string title) {
    // Tries numbers until a title is free: with "Layer 1" and "Layer 2" in use it takes "Layer 3".
    // A given title skips the loop.
    for (int number = 1; title.empty(); ++number) {
        const std::string text = "Layer " + std::to_string(number);
        title.assign(text.begin(), text.end());
        if (findLayer(title)) title.clear();
    }
    Art& group = newArt(kGroupArt);
    group.tally_.art = 0;
    // The group must be a layer before put, so that relocate sees it and drops the cached lists.
    group.layer_ = std::make_unique<Layer>(group, LayerOptions{std::move(title), {20303, 32896, 65535}});
    put(group, place);
    if (!currentLayer_) currentLayer_ = &group;
    return *group.layer_;
}

Error Document::removeLayer(Layer& layer) {
    // The last top-level layer stays, since currentLayer needs one; a layer inside another may go.
    if (!layer.parent() && layers().size() == 1) return error::badArgument;
    remove(layer.group());
    return error::none;
}

static Layer* layerTitled(const std::vector<Layer*>& layers, std::u16string_view title) {
    // Goes depth first, so with equal titles the frontmost layer wins, and a layer wins over those
    // inside it.
    for (Layer* layer : layers) {
        if (layer->options().title == title) return layer;
        if (Layer* inside = layerTitled(layer->layers(), title)) return inside;
    }
    return nullptr;
}

Layer* Document::findLayer(std::u16string_view title) const { return layerTitled(layers(), title); }

// Symbols and patterns

std::vector<Definition*> Document::definitions(Definition::Kind kind) const {
    std::vector<Definition*> found;
    for (Art* group = definitions_->firstChild(); group; group = group->next())
        if (group->definition()->kind == kind) found.push_back(group->definition());
    return found;
}

Definition& Document::define(Definition::Kind kind, const Art* original, std::u16string name) {
    if (name.empty()) {
        // Counts only definitions of the same kind: with two symbols present, the next is "Symbol
        // 3".
        const std::string text =
            (kind == Definition::Kind::symbol ? "Symbol " : "Pattern ") + std::to_string(definitions(kind).size() + 1);
        name.assign(text.begin(), text.end());
    }
    Named named;
    Art& group = newArt(kGroupArt);
    group.definition_ = std::make_unique<Definition>(group, kind, std::move(name));
    // It may be painted with itself.
    put(group, definitions_->bottom());
    // The group already stands among the definitions, so when its contents refer to it,
    // definitionLike finds it by name instead of defining it again without end.
    if (original) copy(*original, named)->link(group.top());
    return *group.definition_;
}

Error Document::redefine(Definition& definition, const Art& original) {
    // A symbol that showed itself would have no end when followed.
    if (definition.isShownBy(original)) return error::badArgument;
    Named named;
    // Copied before the old contents go, because the original may be one of them.
    const Ref<Art> copy = this->copy(original, named);
    while (definition.group().firstChild()) remove(*definition.group().firstChild());
    put(*copy, definition.group().top());
    return error::none;
}

void Document::removeDefinition(Definition& definition) { remove(definition.group()); }

/// The definition itself, or that of this document with the same name.
Definition& Document::definitionLike(const Definition& definition) {
    if (&definition.group().document() == this) return *definition.group().definition();
    for (Definition* own : definitions(definition.kind))
        if (own->name() == definition.name()) return *own;
    // The first use brings a foreign definition over with its contents; later uses find it by its
    // name above.
    return define(definition.kind, &definition.group(), definition.name());
}

void Document::outdateInstances(const Art& definition) {
    for (Art* instance : instances_)
        if (instance->symbol_->get() == &definition) instance->outdateBounds();
}

// Styles

static std::size_t hashOf(const AIPathStyle& style) {
    const auto& stroke = style.stroke.color.c;
    const auto& fill = style.fill.color.c;
    std::size_t hash = 0;
    // Only some fields are hashed. Different styles may share a hash, and styleOf tells them apart
    // with same.
    for (const double number : {style.stroke.width, stroke.g.g, stroke.f.k, stroke.rgb.r, stroke.rgb.g, fill.g.g,
                                fill.rgb.r, fill.rgb.b, double(style.fillPaint), double(style.strokePaint)})
        hash = hash * 31 + std::hash<double>()(number);
    return hash;
}

// Equal values give the same object, so art with equal styles shares one.
const Style& Document::styleOf(const AIPathStyle& values) {
    const std::size_t hash = hashOf(values);
    const auto [first, last] = sharedStyles_.equal_range(hash);
    for (auto each = first; each != last; ++each)
        if (same(**each->second, values)) return *each->second;
    return *sharedStyles_.emplace(hash, new Style(values))->second;
}

static const Gradient& gradientLike(Document& document, const Gradient& gradient) {
    Resources& resources = document.resources();
    if (&gradient.owner() == &resources) return gradient;
    for (const Ref<Gradient>& own : resources.gradients())
        if ((**own).name == gradient->name) return *own;
    GradientValues values = *gradient;
    // Stops may use custom colours of the other document, which are brought over as well.
    for (AIGradientStop& stop : values.stops) stop.color = document.colourLike(stop.color);
    return resources.addGradient(std::move(values));
}

// A handle that is not found leaves the colour as it was given. find returns an error, so a
// negated result means success.
AIColor Document::colourLike(const AIColor& colour) {
    AIColor own = colour;
    if (colour.kind == kCustomColor) {
        CustomColour* custom = nullptr;
        if (!CustomColour::find(colour.c.c.color, custom))
            own.c.c.color = resources_->addColour(custom->values, custom->name).handle();
    } else if (colour.kind == kPatternColor) {
        Definition* pattern = nullptr;
        if (!Definition::find(colour.c.p.pattern, pattern)) own.c.p.pattern = definitionLike(*pattern).handle();
    } else if (colour.kind == kGradientColor) {
        Gradient* gradient = nullptr;
        if (!Gradient::find(colour.c.b.gradient, gradient)) own.c.b.gradient = gradientLike(*this, *gradient).handle();
    }
    return own;
}

// Records

Dictionary& Document::dictionary() {
    if (!dictionary_) {
        dictionary_ = new Dictionary;
        dictionary_->joinDocument(*home_, 0);
    }
    return *dictionary_;
}

const Dictionary* Document::findDictionary() const {
    // An empty dictionary counts as none, and asking does not create one, unlike dictionary().
    return dictionary_ && dictionary_->size() ? dictionary_.get() : nullptr;
}

Art* Document::artOf(std::uint32_t identifier) const {
    const Identifier* found = identifiers_.at(identifier);
    return found ? found->art() : nullptr;
}

// Turns

void Document::setModified(bool modified) { modified_ = modifiedBefore_ = modified; }

void Document::beginTurn() {
    // Inside a gesture the mark from the gesture's start must stay, as the whole gesture is
    // settled at once.
    if (!journal_.inGesture()) modifiedBefore_ = modified_;
    journal_.beginTurn();
}

Aspects Document::endTurn(Step step) {
    const Aspects differences = journal_.endTurn(step);
    // A turn within a gesture is left to endGesture.
    if (!journal_.inGesture()) settleModified(differences);
    return differences;
}

void Document::beginGesture() {
    modifiedBefore_ = modified_;
    journal_.beginGesture();
}

Aspects Document::endGesture() {
    const Aspects differences = journal_.endGesture();
    settleModified(differences);
    return differences;
}

void Document::settleModified(Aspects differences) {
    // When art is moved and moved back in one turn, no aspect differs and the mark returns to its
    // earlier state, although note had set it.
    if (!(differences & ~(aspect::selection | aspect::records))) modified_ = modifiedBefore_;
}

void Document::revert() {
    journal_.revert();
    // Earlier turns of a gesture may still stand, so the mark goes back only when the journal
    // reports no change.
    if (!journal_.changed()) modified_ = modifiedBefore_;
}

}  // namespace platform::host
