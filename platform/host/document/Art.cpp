/*
 * Implements the nodes of a document's art tree and keeps what is derived from them in step:
 * counts, members, kept extents and the names in use. link() and unlink() pass an art's counts to
 * everything around it, and setAlive() carries the state of the parent down. Setters reach
 * changing(), which outdates extents if the look is affected and notes the aspects with the
 * document. Selection, name and inheritance have change classes of their own here. Undo and redo
 * of the first two go through putSelection() and putName(), which record nothing.
 */
#include "platform/host/document/Document.h"

#include <cmath>

namespace platform::host {

bool Picture::operator==(const Picture& other) const { return same(box, other.box) && source == other.source; }

/// Knows both sides: selections change between steps too, where no step remembers them.
class Art::SelectionChange final : public Change {
public:
    explicit SelectionChange(Art& art) : art_(&art), before_(art.selection_) {}
    void undo() override { art_->putSelection(before_); }
    void redo() override {
        // During a gesture this is a revert: below the change the art is now as it was at the press.
        if (art_->document_.journal().inGesture()) before_ = art_->selection_;
        art_->putSelection(after);
    }
    Aspects aspects() const override { return aspect::selection; }
    const void* subject() const override { return &art_->selection_; }
    bool differs() const override { return art_->alive_ && !(art_->selection_ == before_); }

    // setSelection() rewrites this as long as the turn lasts, so one change spans from the first
    // selection of the turn to the last.
    Selection after;

private:
    Ref<Art> art_;
    Selection before_;
};

// Holds the name that the art does not have at the moment, so undo and redo are the same exchange.
// After renaming "a" to "b" it holds "a"; undo puts "a" back and keeps "b". It must be created
// while the art has an identifier and still bears the old name.
class Art::Renaming final : public Change {
public:
    explicit Renaming(Art& art) : art_(&art), other_(art.identifier_->name_) {}
    void undo() override { exchange(); }
    void redo() override { exchange(); }
    Aspects aspects() const override { return aspect::names; }
    const void* subject() const override { return &art_->identifier_->name_; }
    bool differs() const override { return art_->alive_ && art_->identifier_->name_ != other_; }

private:
    void exchange() {
        const std::u16string present = art_->identifier_->name_;
        art_->putName(other_);
        other_ = present;
    }
    Ref<Art> art_;
    std::u16string other_;
};

/// Two arts exchange identifiers and dictionaries.
class Art::Inheritance final : public Change {
public:
    // Creating this change already carries it out, whereas the other two are created before their
    // new value is put. Recording it is therefore all that inherit() has to do.
    Inheritance(Art& heir, Art& other) : heir_(&heir), other_(&other) { exchange(); }
    void undo() override { exchange(); }
    void redo() override { exchange(); }
    Aspects aspects() const override { return aspect::names | aspect::records; }

private:
    void exchange() {
        heir_->changing(aspects());
        std::swap(heir_->dictionary_, other_->dictionary_);
        std::swap(heir_->identifier_, other_->identifier_);
        // Identifiers point back to their art, so after the swap these pointers must be turned
        // round. Either art may have no identifier.
        for (Art* art : {heir_.get(), other_.get()})
            if (art->identifier_) art->identifier_->art_ = art;
    }
    Ref<Art> heir_, other_;
};

Art::Art(Document& document, AIArtType type) : document_(document), type_(type) {
    // Art counts itself: a path starts with {1, 1, 0, 0}, a group with {1, 0, 0, 0}.
    tally_ = {1, isSingle() ? 1 : 0, 0, 0};
    madeIn_ = document.journal().turn();
    if (type == kSymbolArt) document.instances_.insert(this);
}

Art::~Art() {
    if (type_ == kSymbolArt) document_.instances_.erase(this);
    // The identifier is counted separately and may outlive the art, so it must not keep pointing
    // to it.
    if (identifier_) identifier_->art_ = nullptr;
    for (Art* child = first_; child;) {
        // This is read first, because release() gives back the reference that link() took and may
        // destroy the child.
        Art* const next = child->next_;
        child->parent_ = child->next_ = child->previous_ = nullptr;
        child->branch_ = {};
        child->release();
        child = next;
    }
}

Journal* Art::journal() const { return &document_.journal(); }

void Art::changing(Aspects aspects) {
    if (aspects & aspect::art) outdateBounds();
    document_.note(aspects);
}

// The tree

bool Art::isInside(const Art& other) const {
    const Art* outer = parent_;
    while (outer && outer != &other) outer = outer->parent_;
    return outer != nullptr;
}

// Walks depth first: for a root with a group holding a, and b below the group, it gives the group,
// a, b and then null. This art must be the root or lie inside it, or the climb would run past the
// top of the tree.
Art* Art::nextInside(const Art& root) const {
    if (first_) return first_;
    const Art* art = this;
    while (art != &root && !art->next_) art = art->parent_;
    return art == &root ? nullptr : art->next_;
}

Layer* Art::layer() const {
    const Art* art = this;
    while (art && !art->layer_) art = art->parent_;
    return art ? art->layer_.get() : nullptr;
}

Definition* Art::enclosingDefinition() const {
    const Art* art = this;
    while (art && !art->definition_) art = art->parent_;
    return art ? art->definition_.get() : nullptr;
}

/// Tolerant: what a step refers to may have gone with changes that joined an earlier step.
void Art::link(Place place) {
    // Placing art in itself or in something inside it would close the tree into a ring. The art
    // must have been unlinked before, since its old neighbours are not touched here.
    if (!place.parent || place.parent == this || place.parent->isInside(*this)) return;
    parent_ = place.parent;
    // When `next` has meanwhile moved to another parent, the art goes to the top of this one. A
    // null `next` puts it at the bottom.
    next_ = place.next && place.next->parent_ != parent_ ? parent_->first_ : place.next;
    previous_ = next_ ? next_->previous_ : parent_->last_;
    (next_ ? next_->previous_ : parent_->last_) = this;
    (previous_ ? previous_->next_ : parent_->first_) = this;
    retain();
    parent_->members_.insert(*this);
    parent_->count(tally_, 1);
    parent_->outdateBounds();
    // Art linked into a tree that is not in the document stays dead, together with its members.
    setAlive(parent_->alive_);
}

void Art::unlink() {
    if (!parent_) return;
    // Members and counts are corrected while parent_ still leads to them. alive_ is left as it is,
    // so linking the art elsewhere in the document does not take its name out of use in between.
    parent_->members_.remove(*this);
    parent_->count(tally_, -1);
    parent_->outdateBounds();
    (next_ ? next_->previous_ : parent_->last_) = previous_;
    (previous_ ? previous_->next_ : parent_->first_) = next_;
    parent_ = next_ = previous_ = nullptr;
    // This comes last, as it may destroy the art.
    release();
}

void Art::setAlive(bool alive) {
    // The walk ends here without looking at the members, so they must already share the art's
    // state.
    if (alive_ == alive) return;
    alive_ = alive;
    // Only names of living art are in use, so deleting art frees its name.
    if (identifier_ && identifier_->isNamed()) {
        if (alive) {
            document_.names().add(identifier_->name_);
        } else {
            document_.names().remove(identifier_->name_);
        }
    }
    if (text_) text_->setAlive(alive);
    for (Art* child = first_; child; child = child->next_) child->setAlive(alive);
}

// Adds to this art and to everything around it. Linking a group of two paths, one fully selected,
// adds 3 art, 2 single, 1 selected and 1 whole at each level.
void Art::count(const Tally& tally, int sign) {
    for (Art* art = this; art; art = art->parent_) {
        art->tally_.art += sign * tally.art;
        art->tally_.single += sign * tally.single;
        art->tally_.selected += sign * tally.selected;
        art->tally_.whole += sign * tally.whole;
        Members::count(*art, {sign * tally.selected, 0});
    }
}

// Flags and selection

void Art::setFlags(ArtFlags flags) {
    if (flags.locked || flags.hidden) select(false);
    // The flags of a layer's group are layer options as well, so both aspects are noted for it.
    flags_.set(*this, aspect::art | (layer_ ? aspect::layerOptions : 0), flags);
}

void Art::setLocked(bool locked) {
    ArtFlags flags = *flags_;
    flags.locked = locked;
    setFlags(flags);
}

void Art::setHidden(bool hidden) {
    ArtFlags flags = *flags_;
    flags.hidden = hidden;
    setFlags(flags);
}

bool Art::isLockedOrHidden() const {
    for (const Art* art = this; art; art = art->parent_)
        if (art->flags_->locked || art->flags_->hidden) return true;
    return false;
}

void Art::select(bool on) {
    // Single art other than a path counts as having one point, so it is selected either wholly or
    // not at all.
    if (isSingle()) return setSelection(on ? Selection::all(pointCount()) : Selection());
    if (!on) {
        // Deselecting visits the members that have a selection, locked or hidden ones too.
        // Selecting skips locked and hidden members, but does not check the flags of this art
        // itself.
        for (Art* art = nullptr; (art = members_.nextSelected(art));) art->select(false);
        return;
    }
    for (Art* child = first_; child; child = child->next_)
        if (!child->flags_->locked && !child->flags_->hidden) child->select(true);
}

void Art::setSelection(Selection selection) {
    if (selection == selection_) return;
    Journal& journal = document_.journal();
    if (journal.recording()) {
        // One change per art and turn is enough. If a drag selects one point and then three, the
        // change made for the first is reused and ends with three. The journal owns it, and the
        // plain pointer is used just within the turn that made it.
        if (selectionTurn_ != journal.turn()) {
            selectionTurn_ = journal.turn();
            auto change = std::make_unique<SelectionChange>(*this);
            selectionChange_ = change.get();
            journal.record(std::move(change));
        }
        selectionChange_->after = selection;
    }
    putSelection(selection);
}

void Art::putSelection(const Selection& selection) {
    changing(aspect::selection);
    // The differences are taken before selection_ is overwritten. Going from one selected point of
    // four to all four gives 0 for selected and 1 for whole.
    const Tally tally{0, 0, selection.any() - selection_.any(), selection.whole() - selection_.whole()};
    selection_ = selection;
    count(tally, 1);
}

// Geometry

void Art::outdateBounds() {
    // What encloses outdated bounds is outdated too.
    for (Art* art = this; art && (art == this || art->bounds_[0].current || art->bounds_[1].current);
         art = art->parent_) {
        // The climb stops at the first outer art with both extents already outdated, because all
        // that encloses it is outdated as well.
        art->bounds_[0].current = art->bounds_[1].current = false;
        Members::outdateExtents(*art);
        // Instances lie elsewhere in the tree, where climbing from the definition would not reach
        // them.
        if (art->definition_) document_.outdateInstances(*art);
    }
}

Extent Art::extent(bool strokes) const {
    // Index 0 keeps the extent without strokes, index 1 the one with them.
    KeptExtent& bounds = bounds_[strokes];
    if (!bounds.current) bounds = {true, measure(nullptr, strokes, 1)};
    return bounds.extent;
}

Extent Art::extent(const AIRealMatrix& mapping, bool strokes) const { return measure(&mapping, strokes, 1); }

Extent Art::measure(const AIRealMatrix* mapping, bool strokes, double lineScale) const {
    const AIRealMatrix toPage = mapping ? combined(*matrix_, *mapping) : *matrix_;
    Extent extent;
    switch (type_) {
        case kPathArt:
            // The points of a path are page coordinates already, so the mapping alone applies and
            // not toPage.
            extent = path_->extent(mapping);
            // Half of the stroke lies outside the path: a width of 4 at a line scale of 0.5 adds 1
            // on each side.
            if (extent && strokes && hasStroke()) extent = outset(*extent, style()->stroke.width / 2 * lineScale);
            break;
        case kTextFrameArt:
            if (text_) extent = text_->bounds(toPage, strokes);
            break;
        case kSymbolArt:
            if (!symbol()) break;
            // Kept there, so that its changes reach this art.
            symbol()->group().extent(strokes);
            // The root of the determinant is the mean scale: 4 across and 1 down give 2. toPage
            // already includes the outer mapping, so lineScale is not multiplied in again.
            extent = symbol()->group().measure(&toPage, strokes,
                                               std::sqrt(std::abs(toPage.a * toPage.d - toPage.b * toPage.c)));
            break;
        case kPlacedArt:
        case kRasterArt:
            extent = apply(toPage, picture_->box);
            break;
        default:
            // Under a mapping each member is measured anew, since turning the kept box would give
            // one that is too large.
            if (!mapping) return members_.extent(strokes);
            for (const Art* child = first_; child; child = child->next_)
                include(extent, child->measure(mapping, strokes, lineScale));
    }
    return extent;
}

void Art::transform(const AIRealMatrix& matrix, double lineScale, bool own, bool inside) {
    for (Art* child = first_; child && inside; child = child->next_) child->transform(matrix, lineScale);
    if (!own || !isSingle()) return;
    if (type_ != kPathArt) {
        // Content in its own coordinates stays untouched; the matrix alone carries the change.
        setMatrix(combined(*matrix_, matrix));
        if (text_ && lineScale != 1) text_->scaleStrokes(lineScale);
        return;
    }
    editPath().transform(matrix);
    if (lineScale == 1) return;
    // Styles are const and may be shared between arts, so a copy is changed and set.
    AIPathStyle style = *this->style();
    style.stroke.width *= lineScale;
    setStyle(style);
}

// Style

const Style& Art::style() const {
    // A compound path without any path inside falls through to the default style.
    if (type_ == kCompoundPathArt)
        for (const Art* art = first_; art; art = art->nextInside(*this))
            if (art->type_ == kPathArt) return art->style();
    return *style_ ? **style_ : document_.styleOf(defaultStyle());
}

void Art::setStyle(const AIPathStyle& style) { setStyle(document_.styleOf(style)); }

void Art::setStyle(const Style& style) {
    if (type_ == kPathArt) return style_.set(*this, aspect::art, &style);
    for (Art* art = first_; art; art = art->nextInside(*this))
        if (art->type_ == kPathArt) art->setStyle(style);
}

bool Art::hasFill() const { return text_ ? text_->hasFill() : hasStyle() && style()->fillPaint; }
bool Art::hasStroke() const { return text_ ? text_->hasStroke() : hasStyle() && style()->strokePaint; }

// Content of the other types

void Art::setText(std::unique_ptr<TextContent> text) {
    text_ = std::move(text);
    // Text given to art outside the document is brought to life later, when setAlive() reaches the
    // art.
    if (text_ && alive_) text_->setAlive(true);
    outdateBounds();
}

void Art::setSymbol(Definition& definition) { symbol_.set(*this, aspect::art, &definition.group()); }

// Records

Dictionary& Art::dictionary() {
    if (!dictionary_) {
        dictionary_ = new Dictionary;
        // The dictionary is given the turn in which the art was made, not the present one.
        dictionary_->joinDocument(document_.home(), madeIn_);
    }
    return *dictionary_;
}

const Dictionary* Art::findDictionary() const {
    return dictionary_ && dictionary_->size() ? dictionary_.get() : nullptr;
}

Identifier& Art::identifier() { return identifier_ ? *identifier_ : setIdentifier(document_.nextIdentifier_); }

Identifier& Art::setIdentifier(std::uint32_t number) {
    identifier_ = new Identifier(document_.home(), *this, number);
    // The next number stays above those restored: with 3 next, restoring 7 makes it 8, and
    // restoring 2 after that changes nothing.
    document_.nextIdentifier_ = std::max(document_.nextIdentifier_, number + 1);
    return *identifier_;
}

std::u16string Art::name() const { return identifier_ ? identifier_->name_ : std::u16string(); }

Error Art::setName(const std::u16string& name) {
    if (name.empty()) return error::badArgument;
    // This must precede the search, which would find the art's own name in use.
    if (name == this->name()) return error::none;
    if (document_.names().contains(name)) return error::nameInUse;
    // Renaming reads the old name from the identifier, so there has to be one first.
    identifier();
    Journal& journal = document_.journal();
    if (journal.recording()) journal.record(std::make_unique<Renaming>(*this));
    putName(name);
    return error::none;
}

void Art::putName(const std::u16string& name) {
    changing(aspect::names);
    // The old name is taken out while name_ still holds it. Both checks are needed, as undoing a
    // first naming leaves the art unnamed, and an empty name is not entered.
    if (alive_ && identifier_->isNamed()) document_.names().remove(identifier_->name_);
    identifier_->name_ = name;
    if (alive_ && identifier_->isNamed()) document_.names().add(name);
}

void Art::inherit(Art& other) { document_.journal().record(std::make_unique<Inheritance>(*this, other)); }

}  // namespace platform::host
