#include "framework/art/Art.h"

#include "framework/art/ArtIterator.h"
#include "framework/art/ArtPlacement.h"
#include "framework/art/documents/Layer.h"
#include "framework/art/paint/ArtStyle.h"
#include "framework/art/paint/Symbol.h"
#include "framework/art/paths/PathArt.h"
#include "framework/text/TextArt.h"

#include <cmath>

namespace kel::plugin {

namespace {

constexpr std::int32_t selection = kArtSelected | kArtFullySelected;

/// A question about one art; the neutral answer when the host fails.
template <class Suite, class Answer>
Answer ask(const Suite* suite, Operation<AIArtHandle, Answer*> Suite::*question, AIArtHandle art) {
    Answer answer{};
    return (suite->*question)(art, &answer) == error::none ? answer : Answer{};
}

AIArtHandle parentOf(AIArtHandle art) { return ask(host::art(), &AIArtSuite::parent, art); }

/// Null at the group of a layer, too.
AIArtHandle enclosingGroup(AIArtHandle art) {
    const AIArtHandle parent = parentOf(art);
    return parent && !ask(host::art(), &AIArtSuite::isLayerGroup, parent) ? parent : nullptr;
}

template <class Wrapper, class Handle>
std::unique_ptr<Wrapper> wrap(Handle handle) {
    return handle ? std::make_unique<Wrapper>(handle) : nullptr;
}

/// Calls the function with every child, front to back.
template <class Function>
void forEachChild(AIArtHandle art, const Function& function) {
    AIArtHandle child = ask(host::art(), &AIArtSuite::firstChild, art);
    while (child) {
        const AIArtHandle next = ask(host::art(), &AIArtSuite::nextSibling, child);
        function(child);
        child = next;
    }
}

}  // namespace

Art::Art(const AIArtHandle& art) : valid_(art != nullptr), art_(art) {}

Art::Art(AIArtType type, AIPaintOrder order, const Art* prep) {
    const ArtPlacement place(order, prep);
    if (host::art()->newArt(type, place.order, place.prep, &art_) != error::none) art_ = nullptr;
    valid_ = art_ != nullptr;
}

Art::Art(const Art& other) : valid_(other.valid_), art_(other.art_) {}

Art::~Art() = default;

bool Art::valid() {
    AIBoolean exists = false;
    // The art is not gone just because the host fails to answer.
    if (valid_ && host::art()->valid(art_, &exists) == error::none) valid_ = exists;
    return valid_;
}

AIArtType Art::artType() const { return valid_ ? ask(host::art(), &AIArtSuite::type, art_) : kAnyArt; }

bool Art::dispose() {
    if (!valid_ || host::art()->dispose(art_) != error::none) return false;
    valid_ = false;
    return true;
}

std::unique_ptr<Art> Art::duplicate(AIPaintOrder order, const Art* prep) const {
    if (!valid_) return nullptr;
    const ArtPlacement place(order, prep);
    AIArtHandle copy = nullptr;
    const bool copied = host::art()->duplicate(art_, place.order, place.prep, &copy) == error::none;
    return wrap<Art>(copied ? copy : nullptr);
}

void Art::reorder(AIPaintOrder order, const Art* prep) {
    if (!valid_) return;
    const ArtPlacement place(order, prep);
    host::art()->reorder(art_, place.order, place.prep);
}

void Art::setAsInsertionPoint() const {
    if (valid_) host::art()->setInsertionPoint(art_);
}

void Art::expand(AIExpandFlagValue flags, unsigned int steps) {
    if (!valid_) return;
    const Ref<UID> identifier = uid();
    host::expand()->expand(art_, flags, static_cast<std::int32_t>(steps));
    if (!identifier) return;
    art_ = identifier->artHandle();
    valid_ = art_ != nullptr;
    dictionary_ = nullptr;
}

PathArt* Art::path() {
    if (!path_) path_ = std::make_unique<PathArt>(this);
    return path_.get();
}

// The view changes the art only through its operations that are not const.
const PathArt* Art::path() const { return const_cast<Art*>(this)->path(); }

TextArt* Art::text() {
    if (!text_) text_ = std::make_unique<TextArt>(this, false);
    return text_.get();
}

Ref<UID> Art::uid() const { return UID::acquire(art_); }

IllustratorDictionary* Art::_dictionary() {
    if (!valid_) return nullptr;
    if (!dictionary_) dictionary_ = IllustratorDictionary::acquire(art_);
    return dictionary_.get();
}

bool Art::attribute(AIArtUserAttr mask) const {
    std::int32_t set = 0;
    return valid_ && host::art()->attributes(art_, mask, &set) == error::none && (set & mask);
}

void Art::setAttribute(AIArtUserAttr mask, bool on) {
    if (!valid_ || host::art()->setAttributes(art_, mask, on ? mask : 0) != error::none) return;
    const AIArtType type = artType();
    if ((mask & selection) && (type == kGroupArt || type == kCompoundPathArt)) {
        forEachChild(art_, [&](AIArtHandle child) { Art(child).setAttribute(selection, on); });
    }
}

bool Art::anyAncestor(AIArtUserAttr mask) const {
    for (auto ancestor = parent(); ancestor; ancestor = ancestor->parent()) {
        if (ancestor->attribute(mask)) return true;
    }
    return false;
}

ArtboardRect Art::transformBounds(const TransformMatrix* matrix, AIArtBoundsOptions options) const {
    const AIRealMatrix hostMatrix = matrix ? matrix->toAIRealMatrix() : AIRealMatrix{};
    AIRealRect box;
    const bool known =
        valid_ && host::art()->bounds(art_, matrix ? &hostMatrix : nullptr, options, &box) == error::none;
    return known ? ArtboardRect(box) : ArtboardRect();
}

void Art::updateBounds() {
    if (valid_) host::art()->recomputeBounds(art_);
}

double Art::perimeter() { return measure(Measure::length); }

double Art::area() { return std::abs(measure(Measure::area)); }

double Art::measure(Measure what) {
    const bool isLength = what == Measure::length;
    switch (artType()) {
        case kGroupArt:
        case kCompoundPathArt:
        case kMeshArt: {
            double sum = 0;
            forEachChild(art_, [&](AIArtHandle child) { sum += Art(child).measure(what); });
            return sum;
        }
        case kPathArt:
            return isLength ? path()->length() : path()->area();
        case kPlacedArt:
            return isLength ? noStrokeBounds().perimeter() : noStrokeBounds().area();
        case kPluginArt: {
            const auto inside = pluginEditArt();
            return inside ? inside->measure(what) : 0;
        }
        case kSymbolArt: {
            const auto definition = symbol();
            const auto source = definition ? definition->sourceArt() : nullptr;
            if (!source) return 0;
            const TransformMatrix instance(ask(host::symbol(), &AISymbolSuite::instanceMatrix, art_));
            const double enlarged = std::abs(instance.determinant());
            return source->measure(what) * (isLength ? std::sqrt(enlarged) : enlarged);
        }
        default:
            return 0;
    }
}

std::unique_ptr<Layer> Art::layer() const {
    return wrap<Layer>(valid_ ? ask(host::art(), &AIArtSuite::layer, art_) : nullptr);
}

bool Art::isLayerGroup() const { return valid_ && ask(host::art(), &AIArtSuite::isLayerGroup, art_); }

int Art::childCount() const {
    int count = 0;
    if (valid_) forEachChild(art_, [&](AIArtHandle) { ++count; });
    return count;
}

std::unique_ptr<Art> Art::neighbour(Operation<AIArtHandle, AIArtHandle*> AIArtSuite::*which) const {
    return wrap<Art>(valid_ ? ask(host::art(), which, art_) : nullptr);
}

std::unique_ptr<Art> Art::parent() const { return neighbour(&AIArtSuite::parent); }

std::vector<std::unique_ptr<Art>> Art::children() const {
    std::vector<std::unique_ptr<Art>> all;
    if (valid_) forEachChild(art_, [&](AIArtHandle child) { all.push_back(std::make_unique<Art>(child)); });
    return all;
}

std::unique_ptr<Art> Art::firstChild() const { return neighbour(&AIArtSuite::firstChild); }

std::unique_ptr<Art> Art::lastChild() const { return neighbour(&AIArtSuite::lastChild); }

std::unique_ptr<Art> Art::sibling() const { return neighbour(&AIArtSuite::nextSibling); }

std::unique_ptr<Art> Art::priorSibling() const { return neighbour(&AIArtSuite::previousSibling); }

ArtIterator Art::begin() { return ArtIterator(this); }

std::unique_ptr<Art> Art::pluginEditArt() const {
    const bool isPluginGroup = artType() == kPluginArt;
    return wrap<Art>(isPluginGroup ? ask(host::pluginGroup(), &AIPluginGroupSuite::resultArt, art_) : nullptr);
}

std::unique_ptr<Symbol> Art::symbol() const {
    const bool isInstance = artType() == kSymbolArt;
    return wrap<Symbol>(isInstance ? ask(host::symbol(), &AISymbolSuite::symbolOfInstance, art_) : nullptr);
}

bool Art::setSymbol(const Symbol* symbol) {
    return symbol && artType() == kSymbolArt &&
           host::symbol()->setSymbolOfInstance(art_, symbol->patternHandle()) == error::none;
}

bool Art::hasFill() const { return valid_ && ask(host::art(), &AIArtSuite::hasFill, art_); }

bool Art::hasStroke() const { return valid_ && ask(host::art(), &AIArtSuite::hasStroke, art_); }

bool Art::isStyled() const { return valid_ && ask(host::art(), &AIArtSuite::hasNamedStyle, art_); }

std::unique_ptr<ArtStyle> Art::style() const {
    return wrap<ArtStyle>(valid_ ? ask(host::artStyle(), &AIArtStyleSuite::styleOfArt, art_) : nullptr);
}

void Art::setStyle(const ArtStyle* style) {
    if (valid_ && style) host::artStyle()->setStyleOfArt(art_, style->styleHandle());
}

bool Art::centerPointVisible() const { return valid_ && ask(host::art(), &AIArtSuite::centrePointShown, art_); }

void Art::setCenterPointVisible(bool visible) {
    if (valid_) host::art()->setCentrePointShown(art_, visible);
}

void Art::rotate(const Angle& angle, bool children) { rotate(angle, BoundsPinPointType::midCenter, children); }

void Art::rotate(const Angle& angle, BoundsPinPointType pin, bool children) {
    if (angle.asRadians() != 0) rotate(angle, noStrokeBounds().pointFromPinPoint(pin), children);
}

void Art::rotate(const Angle& angle, const ArtboardPoint& center, bool children) {
    if (angle.asRadians() == 0) return;
    TransformMatrix matrix;
    matrix.setTranslate(-center.x, -center.y);
    matrix.concatRotate(angle);
    matrix.concatTranslate(center.x, center.y);
    transform(matrix, children);
}

void Art::scale(double sx, double sy, bool children) { scale(sx, sy, BoundsPinPointType::midCenter, children); }

void Art::scale(double sx, double sy, BoundsPinPointType pin, bool children) {
    if (sx != 1 || sy != 1) scale(sx, sy, noStrokeBounds().pointFromPinPoint(pin), children);
}

void Art::scale(double sx, double sy, const ArtboardPoint& center, bool children) {
    if (sx == 1 && sy == 1) return;
    TransformMatrix matrix;
    matrix.setTranslate(-center.x, -center.y);
    matrix.concatScale(sx, sy);
    matrix.concatTranslate(center.x, center.y);
    transform(matrix, children);
}

void Art::offset(double dx, double dy, bool children) {
    if (dx == 0 && dy == 0) return;
    TransformMatrix matrix;
    matrix.setTranslate(dx, dy);
    transform(matrix, children);
}

void Art::move(const ArtboardPoint& to, BoundsPinPointType pin, bool children) {
    move(to, noStrokeBounds().pointFromPinPoint(pin), children);
}

void Art::move(const ArtboardPoint& to, const ArtboardPoint& from, bool children) {
    offset(to.x - from.x, to.y - from.y, children);
}

void Art::transform(const TransformMatrix& matrix, bool children) {
    const AIRealMatrix hostMatrix = matrix.toAIRealMatrix();
    const std::int32_t options = kTransformObjects | (children ? kTransformChildren : 0);
    if (valid_) host::transformArt()->transform(art_, &hostMatrix, 1, options);
}

AIArtHandle Art::isolatable() const {
    AIArtHandle art = valid_ ? art_ : nullptr;
    while (art && !ask(host::isolationMode(), &AIIsolationModeSuite::canIsolate, art)) art = enclosingGroup(art);
    return art;
}

bool Art::canIsolate() const { return isolatable() != nullptr; }

bool Art::isolate(bool hideOthers) {
    const AIArtHandle art = isolatable();
    if (art) host::isolationMode()->enter(art, hideOthers);
    return art != nullptr;
}

bool Art::isIsolated() const {
    if (!valid_) return false;
    for (AIArtHandle art = art_; art; art = enclosingGroup(art)) {
        if (ask(host::isolationMode(), &AIIsolationModeSuite::isIsolated, art)) return true;
    }
    AIArtHandle isolated = nullptr;
    if (host::isolationMode()->isolatedArt(&isolated, nullptr) != error::none || !isolated) return false;
    AIArtHandle ancestor = parentOf(art_);
    while (ancestor && ancestor != isolated) ancestor = parentOf(ancestor);
    return ancestor != nullptr;
}

}  // namespace kel::plugin
