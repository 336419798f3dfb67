/*
 * Implements the suites through which plug-ins work with art: its tree and attributes, plug-in
 * groups, searching, transforming and styles. Functions that take an object by reference get it
 * from the wrapper chosen at binding, while raw handles are looked up with `find` or `findPlace`.
 * Arguments are checked before the document is changed, and refusals come back as error codes.
 * Lists made by a search stay in `lists()` until the plug-in frees them through the memory suite.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace platform::host {

namespace {

/// Stands alone: the group of a layer, a definition or a result group.
bool isFixed(const Art& art) { return art.ownLayer() || art.definition() || !art.parent()->isContainer(); }

// Bound without a wrapper, so it asks the host itself whether changes are allowed. Only groups,
// paths, compound paths and plug-in art can be made this way. The new art belongs to the document
// of the place that the reference leads to.
Error newArt(AIArtType type, AIPaintOrder order, AIArtHandle reference, AIArtHandle* made) {
    if (const Error refused = host().mayChange()) return refused;
    if (type != kGroupArt && type != kPathArt && type != kCompoundPathArt && type != kPluginArt)
        return error::wrongKind;
    if (!made) return error::badArgument;
    Place place;
    if (const Error refused = findPlace(order, reference, place)) return refused;
    give(made, &place.parent->document().make(type, place));
    return error::none;
}

Error dispose(Art& art) {
    // Such art belongs to a layer, a definition or plug-in art and can't be removed on its own.
    if (isFixed(art)) return error::wrongKind;
    art.document().remove(art);
    return error::none;
}

// Only the group of a layer is refused as a source; definitions and result groups may be copied,
// though they can't be moved or disposed of. The document of the place makes the copy, so it need
// not be the document of the original.
Error duplicate(Art& art, AIPaintOrder order, AIArtHandle reference, AIArtHandle* copy) {
    if (art.ownLayer()) return error::wrongKind;
    if (!copy) return error::badArgument;
    Place place;
    if (const Error refused = findPlace(order, reference, place)) return refused;
    if (wouldShowItself(art, *place.parent)) return error::badArgument;
    give(copy, &place.parent->document().duplicate(art, place));
    return error::none;
}

Error reorder(Art& art, AIPaintOrder order, AIArtHandle reference) {
    if (isFixed(art)) return error::wrongKind;
    Place place;
    if (const Error refused = findPlace(order, reference, place)) return refused;
    // Moving a group into itself or into something within it would cut it off from the tree. If
    // group G contains group H, placing G in H makes H the parent, which is inside G, and the move
    // is refused.
    const bool intoItself = place.parent == &art || place.parent->isInside(art);
    if (intoItself || wouldShowItself(art, *place.parent) || &place.parent->document() != &art.document())
        return error::badArgument;
    art.document().move(art, place);
    return error::none;
}

/// What stands outside the tree: layers' groups at the top, definitions.
bool standsAlone(const Art& art) { return art.definition() || (art.ownLayer() && !art.ownLayer()->parent()); }

// A plug-in that climbs or steps sideways gets null at art that stands alone. The group of a
// nested layer does have a parent and siblings here.
Art* parentOf(const Art& art) { return standsAlone(art) ? nullptr : art.parent(); }
Art* nextOf(const Art& art) { return standsAlone(art) ? nullptr : art.next(); }
Art* previousOf(const Art& art) { return standsAlone(art) ? nullptr : art.previous(); }
// Plug-in art holds a result group without being a container, so it shows no children here;
// `resultArt` gives access to that group.
Art* firstChildOf(const Art& art) { return art.isContainer() ? art.firstChild() : nullptr; }
Art* lastChildOf(const Art& art) { return art.isContainer() ? art.lastChild() : nullptr; }

// A handle that can't be found is an answer and not an error: the call succeeds and reports false.
Error isValid(AIArtHandle handle, AIBoolean* valid) {
    if (!valid) return error::badArgument;
    Art* art = nullptr;
    *valid = Art::find(handle, art) == error::none;
    return error::none;
}

// Steps through the direct members of a group that lie in the area. A null handle starts the
// search, and passing the last result continues it until null comes back. A handle whose art has
// another parent is refused. Art that is no container yields null at once.
Error nextInArea(Art& group, const AIRealRect* area, AIArtHandle handle, AIArtHandle* next) {
    Art* above = nullptr;
    if (handle)
        if (const Error refused = Art::find(handle, above)) return refused;
    if (!area || !next || (above && above->parent() != &group)) return error::badArgument;
    give(next, group.isContainer() ? group.members().nextIn(*area, above) : nullptr);
    return error::none;
}

// Both `attributes` and `matches` use this, so that a search agrees with what a plug-in reads from
// the art itself.
std::int32_t attributesOf(const Art& art) {
    // One point makes a path as selected as it can be; containers need everything in them.
    const bool whole = art.isSingle() ? art.selected() : art.fullySelected();
    return (art.selected() ? kArtSelected : 0) | (art.flags().locked ? kArtLocked : 0) |
           (art.flags().hidden ? kArtHidden : 0) | (whole ? kArtFullySelected : 0);
}

// Bits outside the mask come back as zero, whatever the state of the art.
Error attributes(Art& art, std::int32_t mask, std::int32_t* values) {
    if (!values) return error::badArgument;
    *values = attributesOf(art) & mask;
    return error::none;
}

// The mask says which attributes to change and the values what they become; others stay. Either
// selection bit, set in both, selects the art. Selection bits in the mask with none of them set in
// the values deselect it.
Error setAttributes(Art& art, std::int32_t mask, std::int32_t values) {
    constexpr std::int32_t selection = kArtSelected | kArtFullySelected;
    ArtFlags flags = art.flags();
    if (mask & kArtLocked) flags.locked = values & kArtLocked;
    if (mask & kArtHidden) flags.hidden = values & kArtHidden;
    const bool select = mask & values & selection;
    // Judges by the new flags, not the present ones. Unlocking and selecting in one call therefore
    // works, with both bits in the mask and only `kArtSelected` in the values, while locking and
    // selecting together is refused. A locked or hidden parent also prevents selecting.
    if (select && (flags.locked || flags.hidden || art.parent()->isLockedOrHidden())) return error::lockedOrHidden;
    // The flags go first, so that art unlocked by this call is already unlocked when it is
    // selected.
    art.setFlags(flags);
    if (mask & selection) art.select(select);
    return error::none;
}

// The mapping may be null, but a given one must be finite. Strokes count unless `kNoStrokeBounds`
// is set. Art without an extent gets an empty rectangle and no error.
Error bounds(Art& art, const AIRealMatrix* mapping, std::int32_t options, AIRealRect* bounds) {
    if (!bounds || (mapping && !isFinite(*mapping))) return error::badArgument;
    const bool strokes = !(options & kNoStrokeBounds);
    *bounds = (mapping ? art.extent(*mapping, strokes) : art.extent(strokes)).value_or(AIRealRect{});
    return error::none;
}

void showCentrePoint(Art& art, AIBoolean shown) {
    // Changes one flag in a copy of all of them, so that locked and hidden keep their values when
    // the set is written back.
    ArtFlags flags = art.flags();
    flags.centrePoint = shown;
    art.setFlags(flags);
}

void bindArt() {
    SuiteBinding<AIArtSuite> suite;
    suite.bind<&AIArtSuite::newArt, newArt>("newArt");
    suite.bind<&AIArtSuite::dispose, Edit<Art, dispose>{}>("dispose");
    suite.bind<&AIArtSuite::duplicate, Edit<Art, duplicate>{}>("duplicate");
    suite.bind<&AIArtSuite::reorder, Edit<Art, reorder>{}>("reorder");
    suite.bind<&AIArtSuite::setInsertionPoint, Ask<Art, [](Art& a) { a.document().setInsertionPoint(&a); }>{}>(
        "setInsertionPoint");
    suite.bind<&AIArtSuite::type, Read<Art, [](Art& a) { return a.type(); }>{}>("type");
    suite.bind<&AIArtSuite::parent, Read<Art, parentOf>{}>("parent");
    suite.bind<&AIArtSuite::firstChild, Read<Art, firstChildOf>{}>("firstChild");
    suite.bind<&AIArtSuite::lastChild, Read<Art, lastChildOf>{}>("lastChild");
    suite.bind<&AIArtSuite::nextSibling, Read<Art, nextOf>{}>("nextSibling");
    suite.bind<&AIArtSuite::previousSibling, Read<Art, previousOf>{}>("previousSibling");
    suite.bind<&AIArtSuite::nextInArea, Ask<Art, nextInArea>{}>("nextInArea");
    suite.bind<&AIArtSuite::firstArtOfLayer, Read<Layer, [](Layer& l) { return &l.group(); }>{}>("firstArtOfLayer");
    suite.bind<&AIArtSuite::layer, Read<Art, [](Art& a) { return a.layer(); }>{}>("layer");
    suite.bind<&AIArtSuite::isLayerGroup, Read<Art, [](Art& a) { return a.ownLayer() != nullptr; }>{}>("isLayerGroup");
    suite.bind<&AIArtSuite::valid, isValid>("valid");
    suite.bind<&AIArtSuite::attributes, Ask<Art, attributes>{}>("attributes");
    suite.bind<&AIArtSuite::setAttributes, Edit<Art, setAttributes>{}>("setAttributes");
    suite.bind<&AIArtSuite::bounds, Ask<Art, bounds>{}>("bounds");
    suite.bind<&AIArtSuite::recomputeBounds, Ask<Art, [](Art&) {}>{}>("recomputeBounds");
    suite.bind<&AIArtSuite::hasFill, Read<Art, [](Art& a) { return a.hasFill(); }>{}>("hasFill");
    suite.bind<&AIArtSuite::hasStroke, Read<Art, [](Art& a) { return a.hasStroke(); }>{}>("hasStroke");
    // `hasStyle` has to come first, because art need not have a style to ask for its name.
    suite.bind<&AIArtSuite::hasNamedStyle, Read<Art, [](Art& a) { return a.hasStyle() && a.style().isNamed(); }>{}>(
        "hasNamedStyle");
    suite.bind<&AIArtSuite::centrePointShown, Read<Art, [](Art& a) { return a.flags().centrePoint; }>{}>(
        "centrePointShown");
    suite.bind<&AIArtSuite::setCentrePointShown, Edit<Art, showCentrePoint>{}>("setCentrePointShown");
    suite.bind<&AIArtSuite::dictionary,
               Ask<Art, [](Art& a, AIDictionaryRef* to) { return lend(to, a.dictionary()); }>{}>("dictionary");
    suite.bind<&AIArtSuite::hasDictionary, Read<Art, [](Art& a) { return a.findDictionary() != nullptr; }>{}>(
        "hasDictionary");
}

Error resultArt(Art& art, AIArtHandle* result) {
    if (art.type() != kPluginArt) return error::wrongKind;
    if (!result) return error::badArgument;
    give(result, art.result());
    return error::none;
}

void bindPluginGroups() {
    SuiteBinding<AIPluginGroupSuite> suite;
    suite.bind<&AIPluginGroupSuite::resultArt, Ask<Art, resultArt>{}>("resultArt");
}

/// Lists handed out and not freed yet.
std::unordered_map<void*, std::unique_ptr<AIArtHandle[]>>& lists() {
    // Allocated once and never destroyed, so the map remains usable even while other static
    // objects are being destroyed at exit.
    static auto& lists = *new std::unordered_map<void*, std::unique_ptr<AIArtHandle[]>>;
    return lists;
}

// A mask of zero accepts any attributes; otherwise only the bits in the mask are compared. With
// `kArtLocked` and `kArtHidden` in the mask and only `kArtLocked` in the values, art matches that
// is locked but not hidden.
bool matches(const Art& art, const AIMatchingArtSpec& spec) {
    return (spec.type == kAnyArt || spec.type == art.type()) &&
           (!spec.mask || (attributesOf(art) & spec.mask) == (spec.values & spec.mask));
}

// Collects the handles of all art that meets at least one of the conditions, and lends them out as
// an array that the plug-in must free.
Error matchingArt(Document& document, const AIMatchingArtSpec* specs, std::int32_t count, AIArtHandle** list,
                  std::int32_t* found) {
    // The conditions may be null only when their count is zero.
    if (!list || !found || count < 0 || (count && !specs)) return error::badArgument;
    const std::span conditions(specs, static_cast<std::size_t>(count));
    // When every condition asks for selected art, going through the selected art is enough and the
    // walk over the whole tree is saved. A condition that asks for unselected art has the bit in
    // its mask but not in its values, and so forces the full walk. With no conditions this is true
    // as well, but then nothing matches and the result is empty.
    const bool selectedOnly = std::ranges::all_of(conditions, [](const AIMatchingArtSpec& spec) {
        return spec.mask & spec.values & (kArtSelected | kArtFullySelected);
    });
    std::vector<AIArtHandle> art;
    const auto collect = [&](const Art& each) {
        // The result group of plug-in art is left out; its parent is recognised by not being a
        // container.
        const bool isResult = !each.parent()->isContainer();
        if (!isResult && std::ranges::any_of(conditions, [&](const auto& spec) { return matches(each, spec); }))
            art.push_back(each.handle());
    };
    if (selectedOnly) {
        for (const Art* each : document.selectedArt()) collect(*each);
    } else {
        for (const Art* each = document.root().firstChild(); each; each = each->nextInside(document.root()))
            collect(*each);
    }
    *found = static_cast<std::int32_t>(art.size());
    *list = nullptr;
    // An empty result is a success with a null list, and there is nothing to free.
    if (art.empty()) return error::none;
    auto copy = std::make_unique<AIArtHandle[]>(art.size());
    std::ranges::copy(art, copy.get());
    *list = copy.get();
    // The map takes ownership under the address that the plug-in received. `std::move` is only a
    // cast, so `copy.get()` still yields that address for the key before the assignment takes the
    // pointer over.
    lists()[copy.get()] = std::move(copy);
    return error::none;
}

// A single condition for any type with the selected bit, so `matchingArt` takes its short way. The
// list must be freed like any other.
Error selectedArt(Document& document, AIArtHandle** list, std::int32_t* found) {
    const AIMatchingArtSpec selected{kAnyArt, kArtSelected, kArtSelected};
    return matchingArt(document, &selected, 1, list, found);
}

void bindMatching() {
    SuiteBinding<AIMatchingArtSuite> suite;
    suite.bind<&AIMatchingArtSuite::matchingArt, AskCurrent<matchingArt>{}>("matchingArt");
    suite.bind<&AIMatchingArtSuite::selectedArt, AskCurrent<selectedArt>{}>("selectedArt");
    SuiteBinding<AIMdMemorySuite> memory;
    // Erasing the entry destroys the array. An address that isn't in the map, such as one already
    // freed, is reported as foreign.
    memory.bind<&AIMdMemorySuite::free,
                [](void* list) { return lists().erase(list) ? error::none : error::foreignHandle; }>("free");
}

Error transform(Art& art, const AIRealMatrix* matrix, double lineScale, std::int32_t options) {
    // One infinite or undefined number would spread to all coordinates it is multiplied with. A
    // line scale of zero is allowed, a negative one is not.
    if (!matrix || !isFinite(*matrix) || !std::isfinite(lineScale) || lineScale < 0) return error::badArgument;
    art.transform(*matrix, lineScale, options & kTransformObjects, options & kTransformChildren);
    return error::none;
}

void bindTransforming() {
    SuiteBinding<AITransformArtSuite> suite;
    suite.bind<&AITransformArtSuite::transform, Edit<Art, transform>{}>("transform");
}

Error styleOfArt(Art& art, AIArtStyleHandle* style) {
    if (!art.hasStyle()) return error::wrongKind;
    if (!style) return error::badArgument;
    *style = art.style().handle();
    return error::none;
}

Error setStyleOfArt(Art& art, AIArtStyleHandle handle) {
    Style* style = nullptr;
    // The style is looked up before the art is examined, so a bad handle is reported even for art
    // that can't have a style.
    if (const Error refused = Style::find(handle, style)) return refused;
    if (!art.hasStyle()) return error::wrongKind;
    art.setStyle(*style);
    return error::none;
}

std::size_t styleCount(Document& document) { return document.resources().styles().size(); }

// Counts from zero: with five styles, 0 to 4 are valid. The upper limit is the number that
// `styleCount` reports.
Error nthStyle(Document& document, std::int32_t index, AIArtStyleHandle* style) {
    const auto& styles = document.resources().styles();
    if (index < 0 || index >= std::ssize(styles)) return error::indexOutOfRange;
    if (!style) return error::badArgument;
    give(style, styles[static_cast<std::size_t>(index)].get());
    return error::none;
}

Error styleValid(AIArtStyleHandle handle, AIBoolean* valid) {
    if (!valid) return error::badArgument;
    Style* style = nullptr;
    *valid = Style::find(handle, style) == error::none;
    return error::none;
}

Error styleAttributes(Style&, std::int32_t, std::int32_t* attributes) {
    if (!attributes) return error::badArgument;
    *attributes = 0;
    return error::none;
}

// A style counts as default exactly when it has no name of its own.
Error styleName(Style& style, ai::UnicodeString* name, AIBoolean* isDefault) {
    if (!name || !isDefault) return error::badArgument;
    give(name, style.name());
    *isDefault = !style.isNamed();
    return error::none;
}

Error renameStyle(Style& style, const ai::UnicodeString* name) {
    if (!name || name->empty()) return error::badArgument;
    // Renaming can't turn an unnamed style into a named one.
    if (!style.isNamed()) return error::wrongKind;
    style.rename(host().document()->resources(), name->units());
    return error::none;
}

void bindStyles() {
    SuiteBinding<AIArtStyleSuite> suite;
    suite.bind<&AIArtStyleSuite::styleOfArt, Ask<Art, styleOfArt>{}>("styleOfArt");
    suite.bind<&AIArtStyleSuite::setStyleOfArt, Edit<Art, setStyleOfArt>{}>("setStyleOfArt");
    suite.bind<&AIArtStyleSuite::countInDocument, Read<Document, styleCount>{}>("countInDocument");
    suite.bind<&AIArtStyleSuite::nthStyleInDocument, Ask<Document, nthStyle>{}>("nthStyleInDocument");
    suite.bind<&AIArtStyleSuite::valid, styleValid>("valid");
    suite.bind<&AIArtStyleSuite::type, Read<Style, [](Style&) { return 1; }>{}>("type");
    suite.bind<&AIArtStyleSuite::attributes, Ask<Style, styleAttributes>{}>("attributes");
    suite.bind<&AIArtStyleSuite::name, Ask<Style, styleName>{}>("name");
    suite.bind<&AIArtStyleSuite::setName, Edit<Style, renameStyle>{}>("setName");
}

}  // namespace

void bindArtSuites() {
    bindArt();
    bindPluginGroups();
    bindMatching();
    bindTransforming();
    bindStyles();
}

}  // namespace platform::host
