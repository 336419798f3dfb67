/*
 * Manages patterns, symbols and gradients for plug-ins. Patterns and symbols are definitions of
 * different kinds behind one handle type, so their rows mostly go through a wrapper that checks
 * the kind and then passes the call on to the usual operation. Placing a symbol also checks that
 * it can't end up showing itself. Gradients have handles of their own and are changed by copying
 * their values, editing the copy and setting it as a whole.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"

#include <cmath>

namespace platform::host {

namespace {

using Kind = Definition::Kind;

/// A symbol is not a pattern, though their handles are of one type.
template <Kind kind>
Error findOf(AIPatternHandle handle, Definition*& definition) {
    // Looked up into a local first, so the caller's pointer is set only when the kind fits too.
    Definition* found = nullptr;
    if (const Error refused = Definition::find(handle, found)) return refused;
    if (found->kind != kind) return error::wrongKind;
    definition = found;
    return error::none;
}

/// `Read`, `Ask` and `Edit` for definitions of one kind.
template <Kind kind, template <class, auto> class Operation, auto Function>
struct On {
    template <class... Arguments>
    Error operator()(AIPatternHandle handle, Arguments... arguments) const {
        // Serves the check alone. The operation gets the handle and not this pointer, because it
        // does its own lookup along with its other checks.
        Definition* definition = nullptr;
        if (const Error refused = findOf<kind>(handle, definition)) return refused;
        return Operation<Definition, Function>{}(handle, arguments...);
    }
};

// A bad handle is an answer here and not an error: the call succeeds and writes false. The same
// goes for a handle of the other kind, such as a symbol passed to the pattern row.
template <Kind kind>
Error isValid(AIPatternHandle handle, AIBoolean* valid) {
    if (!valid) return error::badArgument;
    Definition* definition = nullptr;
    *valid = findOf<kind>(handle, definition) == error::none;
    return error::none;
}

template <Kind kind>
Error nth(Document& document, std::int32_t index, AIPatternHandle* definition) {
    // The index counts within one kind. With two patterns and three symbols, index 2 is out of
    // range for patterns and names the last symbol.
    const std::vector<Definition*> all = document.definitions(kind);
    if (index < 0 || index >= std::ssize(all)) return error::indexOutOfRange;
    if (!definition) return error::badArgument;
    give(definition, all[static_cast<std::size_t>(index)]);
    return error::none;
}

Error setArt(Definition& definition, AIArtHandle handle) {
    Art* art = nullptr;
    if (const Error refused = Art::find(handle, art)) return refused;
    // The document is taken from the definition and not from the art, and the result of redefine
    // is passed on as it is.
    return definition.group().document().redefine(definition, *art);
}

Error setName(Definition& definition, const ai::UnicodeString* name) {
    // A definition can't be given an empty name through this call.
    if (!name || name->empty()) return error::badArgument;
    definition.setName(name->units());
    return error::none;
}

constexpr auto removeDefinition = [](Definition& d) { d.group().document().removeDefinition(d); };
// Gives the definition's own group and not a copy of it.
constexpr auto artOf = [](Definition& d) { return &d.group(); };
constexpr auto symbolCount = [](Document& d) { return d.definitions(Kind::symbol).size(); };
constexpr auto nameOf = [](Definition& d) { return d.name(); };

Error newPattern(Document& document, AIPatternHandle* pattern) {
    if (!pattern) return error::badArgument;
    // No source art is passed, unlike in newSymbol. A plug-in supplies the art later through
    // setArt.
    give(pattern, &document.define(Kind::pattern, nullptr));
    return error::none;
}

void bindPatterns() {
    SuiteBinding<AIPatternSuite> suite;
    suite.bind<&AIPatternSuite::newPattern, EditCurrent<newPattern>{}>("newPattern");
    suite.bind<&AIPatternSuite::remove, On<Kind::pattern, Edit, removeDefinition>{}>("remove");
    suite.bind<&AIPatternSuite::valid, isValid<Kind::pattern>>("valid");
    suite.bind<&AIPatternSuite::count, ReadCurrent<[](Document& d) { return d.definitions(Kind::pattern).size(); }>{}>(
        "count");
    suite.bind<&AIPatternSuite::nthPattern, AskCurrent<nth<Kind::pattern>>{}>("nthPattern");
    suite.bind<&AIPatternSuite::art, On<Kind::pattern, Read, artOf>{}>("art");
    suite.bind<&AIPatternSuite::setArt, On<Kind::pattern, Edit, setArt>{}>("setArt");
    suite.bind<&AIPatternSuite::name, On<Kind::pattern, Read, nameOf>{}>("name");
    suite.bind<&AIPatternSuite::setName, On<Kind::pattern, Edit, setName>{}>("setName");
    // A pattern whose group has no extent reports an empty rectangle at the origin instead of an
    // error.
    suite.bind<&AIPatternSuite::tileBounds,
               Read<Definition, [](Definition& d) { return d.group().extent(false).value_or(AIRealRect{}); }>{}>(
        "tileBounds");
}

Error newSymbol(AIArtHandle handle, std::int32_t, AIPatternHandle* symbol) {
    // Bound without the Edit wrapper, so the permission is asked for here. This and the checks
    // below come before define, so a refused call leaves no symbol behind.
    if (const Error refused = host().mayChange()) return refused;
    Art* art = nullptr;
    if (const Error refused = Art::find(handle, art)) return refused;
    if (!symbol) return error::badArgument;
    // The copy is registered by its centre.
    Definition& made = art->document().define(Kind::symbol, art);
    // Moves the centre of the symbol's art to the origin. A centre at (50, -20) gives a
    // translation by (-50, 20). The art that was passed in stays where it is, since the transform
    // is applied to the definition's group.
    const AIRealPoint centre = host::centre(made.group().extent(false));
    made.group().transform({1, 0, 0, 1, -centre.h, -centre.v});
    give(symbol, &made);
    return error::none;
}

Error newInstance(Definition& symbol, const AIRealPoint* centre, AIPaintOrder order, AIArtHandle reference,
                  AIArtHandle* made) {
    if (!centre || !isFinite(*centre) || !made) return error::badArgument;
    Place place;
    if (const Error refused = findPlace(order, reference, place)) return refused;
    Document& document = symbol.group().document();
    // The instance must lie in the symbol's own document, and not at a place where the symbol
    // would come to contain itself, as drawing it would then have no end.
    if (&place.parent->document() != &document || wouldShowItself(symbol, *place.parent)) return error::badArgument;
    Art& instance = document.make(kSymbolArt, place);
    instance.setSymbol(symbol);
    // Measured from the symbol's present centre, which need not be the origin once setArt has
    // replaced the art. For a wanted centre of (100, 50) and art centred at (10, 0), the
    // translation is (90, 50).
    const AIRealPoint moved = *centre - host::centre(symbol.group().extent(false));
    instance.setMatrix({1, 0, 0, 1, moved.h, moved.v});
    give(made, &instance);
    return error::none;
}

// The type is checked first, since only symbol art has a symbol to give.
Error symbolOf(Art& art, AIPatternHandle* symbol) {
    if (art.type() != kSymbolArt) return error::wrongKind;
    if (!symbol) return error::badArgument;
    give(symbol, art.symbol());
    return error::none;
}

Error setSymbolOf(Art& art, AIPatternHandle handle) {
    Definition* symbol = nullptr;
    if (const Error refused = findOf<Kind::symbol>(handle, symbol)) return refused;
    if (art.type() != kSymbolArt) return error::wrongKind;
    // The same two rules as in newInstance, because swapping the symbol of an existing instance
    // could break them just as well.
    const bool foreign = &symbol->group().document() != &art.document();
    if (foreign || wouldShowItself(*symbol, art)) return error::badArgument;
    art.setSymbol(*symbol);
    return error::none;
}

// Copies the matrix out, so changing the copy does not move the instance.
Error instanceMatrix(Art& art, AIRealMatrix* matrix) {
    if (art.type() != kSymbolArt) return error::wrongKind;
    if (!matrix) return error::badArgument;
    *matrix = art.matrix();
    return error::none;
}

void bindSymbols() {
    SuiteBinding<AISymbolSuite> suite;
    suite.bind<&AISymbolSuite::newSymbol, newSymbol>("newSymbol");
    suite.bind<&AISymbolSuite::remove, On<Kind::symbol, Edit, removeDefinition>{}>("remove");
    suite.bind<&AISymbolSuite::valid, isValid<Kind::symbol>>("valid");
    // The flag is accepted and ignored. The result is what countInDocument gives for the current
    // document.
    suite.bind<&AISymbolSuite::count, AskCurrent<[](Document& d, std::int32_t* count, AIBoolean) {
        if (!count) return error::badArgument;
        give(count, symbolCount(d));
        return error::none;
    }>{}>("count");
    suite.bind<&AISymbolSuite::countInDocument, Read<Document, symbolCount>{}>("countInDocument");
    suite.bind<&AISymbolSuite::nthSymbolInDocument, Ask<Document, nth<Kind::symbol>>{}>("nthSymbolInDocument");
    suite.bind<&AISymbolSuite::art, On<Kind::symbol, Read, artOf>{}>("art");
    suite.bind<&AISymbolSuite::setArt, On<Kind::symbol, Edit, setArt>{}>("setArt");
    suite.bind<&AISymbolSuite::name, On<Kind::symbol, Read, nameOf>{}>("name");
    suite.bind<&AISymbolSuite::setName, On<Kind::symbol, Edit, setName>{}>("setName");
    suite.bind<&AISymbolSuite::newInstance, On<Kind::symbol, Edit, newInstance>{}>("newInstance");
    suite.bind<&AISymbolSuite::symbolOfInstance, Ask<Art, symbolOf>{}>("symbolOfInstance");
    suite.bind<&AISymbolSuite::setSymbolOfInstance, Edit<Art, setSymbolOf>{}>("setSymbolOfInstance");
    suite.bind<&AISymbolSuite::instanceMatrix, Ask<Art, instanceMatrix>{}>("instanceMatrix");
}

// Makes a gray stop at a position given in percent. The midpoint and the other fields keep their
// defaults.
AIGradientStop stopAt(double percent, double gray) {
    AIGradientStop stop;
    stop.rampPoint = percent;
    stop.color.kind = kGrayColor;
    stop.color.c.g.g = gray;
    return stop;
}

Error newGradient(Document& document, AIGradientHandle* gradient) {
    if (!gradient) return error::badArgument;
    // Numbered by the count of gradients: with two present, the new one is "Gradient 3". The text
    // is plain ASCII, so widening it character by character to UTF-16 is correct.
    const std::string name = "Gradient " + std::to_string(document.resources().gradients().size() + 1);
    give(gradient, &document.resources().addGradient(
                       {std::u16string(name.begin(), name.end()), kLinearGradient, {stopAt(0, 1), stopAt(100, 0)}}));
    return error::none;
}

// Like isValid for definitions, a failed lookup is written as false and the call itself succeeds.
Error gradientValid(AIGradientHandle handle, AIBoolean* valid) {
    if (!valid) return error::badArgument;
    Gradient* gradient = nullptr;
    *valid = Gradient::find(handle, gradient) == error::none;
    return error::none;
}

Error nthGradient(Document& document, std::int32_t index, AIGradientHandle* gradient) {
    // Bound by reference, so the list is not copied. The list goes on owning the gradient, and
    // get() passes a bare pointer to give.
    const auto& all = document.resources().gradients();
    if (index < 0 || index >= std::ssize(all)) return error::indexOutOfRange;
    if (!gradient) return error::badArgument;
    give(gradient, all[static_cast<std::size_t>(index)].get());
    return error::none;
}

Error setGradientName(Gradient& gradient, const ai::UnicodeString* name) {
    if (!name || name->empty()) return error::badArgument;
    // Edited as a copy and handed over through set, so the gradient takes the new values in one
    // step.
    GradientValues values = *gradient;
    values.name = name->units();
    gradient.set(std::move(values));
    return error::none;
}

Error setGradientType(Gradient& gradient, AIGradientType type) {
    // Other values of the enumeration are refused, so the gradient stays either linear or radial.
    if (type != kLinearGradient && type != kRadialGradient) return error::badArgument;
    GradientValues values = *gradient;
    values.type = type;
    gradient.set(std::move(values));
    return error::none;
}

// Shared by the operations that need an existing stop. insertStop has its own test, since it also
// accepts the position after the last stop.
bool hasStop(const Gradient& gradient, std::int32_t index) { return index >= 0 && index < std::ssize(gradient->stops); }

Error readStop(Gradient& gradient, std::int32_t index, AIGradientStop* stop) {
    if (!hasStop(gradient, index)) return error::indexOutOfRange;
    if (!stop) return error::badArgument;
    *stop = gradient->stops[static_cast<std::size_t>(index)];
    return error::none;
}

Error writeStop(Gradient& gradient, std::int32_t index, const AIGradientStop* stop) {
    if (!hasStop(gradient, index)) return error::indexOutOfRange;
    // Positions must be finite, because insertStop computes with the ramp points of the
    // neighbours.
    if (!stop || !std::isfinite(stop->rampPoint) || !std::isfinite(stop->midPoint)) return error::badArgument;
    GradientValues values = *gradient;
    values.stops[static_cast<std::size_t>(index)] = *stop;
    gradient.set(std::move(values));
    return error::none;
}

/// Halfway between its neighbours; 0 and 100 percent stand in for missing ones.
Error insertStop(Gradient& gradient, std::int32_t index, AIGradientStop* made) {
    const std::int32_t count = static_cast<std::int32_t>(gradient->stops.size());
    if (index < 0 || index > count) return error::indexOutOfRange;
    if (!made) return error::badArgument;
    GradientValues values = *gradient;
    const auto place = values.stops.begin() + index;
    // With stops at 0 and 100, inserting at 1 gives (0 + 100) / 2 = 50. Inserting at 0 has no left
    // neighbour and gives (0 + 0) / 2 = 0; inserting at 2 has no right one and gives (100 + 100) /
    // 2 = 100. Both neighbours are read before the insertion, which makes the iterator invalid.
    const double before = index > 0 ? (place - 1)->rampPoint : 0, after = index < count ? place->rampPoint : 100;
    AIGradientStop stop;
    stop.rampPoint = (before + after) / 2;
    // Taken from the gradient before the stop is added, so the new stop starts with the colour
    // already shown at that point.
    stop.color = gradient.colourAt(stop.rampPoint);
    *made = *values.stops.insert(place, stop);
    gradient.set(std::move(values));
    return error::none;
}

Error deleteStop(Gradient& gradient, std::int32_t index, AIGradientStop* removed) {
    if (!hasStop(gradient, index)) return error::indexOutOfRange;
    // Two stops are the least a gradient keeps, so that it has a colour at either end.
    if (gradient->stops.size() <= 2) return error::badArgument;
    GradientValues values = *gradient;
    // The removed stop is optional output. It has to be copied before the erase, after which the
    // index means the next stop or none.
    if (removed) *removed = values.stops[static_cast<std::size_t>(index)];
    values.stops.erase(values.stops.begin() + index);
    gradient.set(std::move(values));
    return error::none;
}

Error colourAt(Gradient& gradient, double percent, AIColor* colour) {
    // Percentages below 0 or above 100 are not refused here; the gradient itself settles their
    // colour.
    if (!std::isfinite(percent) || !colour) return error::badArgument;
    *colour = gradient.colourAt(percent);
    return error::none;
}

void bindGradients() {
    SuiteBinding<AIGradientSuite> suite;
    suite.bind<&AIGradientSuite::newGradient, EditCurrent<newGradient>{}>("newGradient");
    // Removal goes through the gradient's owner and not the current document, so a gradient of
    // another document is taken out of the right one.
    suite.bind<&AIGradientSuite::remove, Edit<Gradient, [](Gradient& g) { g.owner().removeGradient(g); }>{}>("remove");
    suite.bind<&AIGradientSuite::valid, gradientValid>("valid");
    suite.bind<&AIGradientSuite::count, ReadCurrent<[](Document& d) { return d.resources().gradients().size(); }>{}>(
        "count");
    suite.bind<&AIGradientSuite::nthGradient, AskCurrent<nthGradient>{}>("nthGradient");
    suite.bind<&AIGradientSuite::type, Read<Gradient, [](Gradient& g) { return g->type; }>{}>("type");
    suite.bind<&AIGradientSuite::setType, Edit<Gradient, setGradientType>{}>("setType");
    suite.bind<&AIGradientSuite::name, Read<Gradient, [](Gradient& g) { return g->name; }>{}>("name");
    suite.bind<&AIGradientSuite::setName, Edit<Gradient, setGradientName>{}>("setName");
    suite.bind<&AIGradientSuite::stopCount, Read<Gradient, [](Gradient& g) { return g->stops.size(); }>{}>("stopCount");
    suite.bind<&AIGradientSuite::stop, Ask<Gradient, readStop>{}>("stop");
    suite.bind<&AIGradientSuite::setStop, Edit<Gradient, writeStop>{}>("setStop");
    suite.bind<&AIGradientSuite::insertStop, Edit<Gradient, insertStop>{}>("insertStop");
    suite.bind<&AIGradientSuite::deleteStop, Edit<Gradient, deleteStop>{}>("deleteStop");
    suite.bind<&AIGradientSuite::colourAt, Ask<Gradient, colourAt>{}>("colourAt");
}

}  // namespace

void bindPaintSuites() {
    bindPatterns();
    bindSymbols();
    bindGradients();
}

}  // namespace platform::host
