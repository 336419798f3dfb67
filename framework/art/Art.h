#pragma once

#include "foundation/containers/Ref.h"
#include "framework/host/values/ArtboardRect.h"
#include "framework/host/values/TransformMatrix.h"
#include "framework/persistence/IllustratorDictionary.h"
#include "framework/persistence/UID.h"
#include "platform/interface/suites/Art.h"

#include <memory>
#include <vector>

namespace kel::plugin {

class ArtIterator;
class ArtStyle;
class Layer;
class PathArt;
class Symbol;
class TextArt;

using AIArtUserAttr = std::int32_t;
using AIArtBoundsOptions = std::int32_t;
using AIExpandFlagValue = std::int32_t;

/// Wraps one piece of art of the host's document. The wrapper is cheap to make and to copy, and never owns the art.
/// A wrapper of no art, or of art that is known to be gone, is invalid: it answers 0, false, null or an empty box, and
/// does nothing.
class Art {
public:
    explicit Art(const AIArtHandle& art);
    /// Makes new art. Invalid when the host refuses.
    Art(AIArtType type, AIPaintOrder order, const Art* prep);
    /// The copy wraps the same art, but does not share the views (`path()`, `text()` and so on).
    Art(const Art& other);
    Art& operator=(const Art&) = delete;
    virtual ~Art();
    /// Returns an invalid wrapper.
    static std::unique_ptr<Art> none() { return std::make_unique<Art>(AIArtHandle{}); }

    const AIArtHandle& artHandle() const { return art_; }
    std::unique_ptr<Art> clone() const { return std::make_unique<Art>(*this); }
    /// Asks the host whether the art still exists.
    bool valid();
    bool sameAs(const Art* other) const { return valid_ && other && art_ == other->art_; }
    /// An invalid wrapper answers `kAnyArt`.
    AIArtType artType() const;
    bool isContainer() const { return isContainer(artType()); }
    static constexpr bool isContainer(AIArtType type) {
        return type == kGroupArt || type == kCompoundPathArt || type == kMeshArt;
    }

    /// Deletes the art itself.
    bool dispose();
    virtual std::unique_ptr<Art> duplicate(AIPaintOrder order, const Art* prep) const;
    void reorder(AIPaintOrder order, const Art* prep);
    void setAsInsertionPoint() const;
    /// Replaces the art by its outlines, which this wrapper then stands for.
    void expand(AIExpandFlagValue flags, unsigned int steps);

    // Views of this art. They belong to the wrapper and are made on first use.
    PathArt* path();
    const PathArt* path() const;
    TextArt* text();

    Ref<UID> uid() const;
    Ref<IllustratorDictionary> dictionary() { return Ref<IllustratorDictionary>::share(_dictionary()); }
    /// The dictionary belongs to the wrapper.
    IllustratorDictionary* _dictionary();

    /// Tells whether any bit of the mask is set.
    bool attribute(AIArtUserAttr mask) const;
    /// Selecting a group or compound path reaches everything in it.
    void setAttribute(AIArtUserAttr mask, bool on);
    void select() { setAttribute(kArtSelected | kArtFullySelected, true); }
    void deselect() { setAttribute(kArtSelected | kArtFullySelected, false); }
    void setSelected(bool selected) { setAttribute(kArtSelected | kArtFullySelected, selected); }
    bool selected() const { return attribute(kArtSelected); }
    bool fullySelected() const { return attribute(kArtFullySelected); }
    bool locked() const { return attribute(kArtLocked); }
    void setLocked(bool locked) { setAttribute(kArtLocked, locked); }
    bool editable() const { return valid_ && !locked(); }
    void setEditable(bool editable) { setLocked(!editable); }
    bool hidden() const { return attribute(kArtHidden); }
    void setHidden(bool hidden) { setAttribute(kArtHidden, hidden); }
    // A layer's group counts as an ancestor too.
    bool anyAncestorSelected() const { return anyAncestor(kArtSelected); }
    bool anyAncestorLocked() const { return anyAncestor(kArtLocked); }
    bool anyAncestorHidden() const { return anyAncestor(kArtHidden); }

    ArtboardRect strokeBounds() const { return bounds(kStrokeBounds); }
    ArtboardRect noStrokeBounds() const { return bounds(kStrokeBounds | kNoStrokeBounds); }
    ArtboardRect bounds(AIArtBoundsOptions options) const { return transformBounds(nullptr, options); }
    /// The box that the art would have after the transformation.
    ArtboardRect transformBounds(const TransformMatrix* matrix, AIArtBoundsOptions options) const;
    void updateBounds();
    // These measure the box without strokes.
    double x() const { return noStrokeBounds().left(); }
    double y() const { return noStrokeBounds().top(); }
    double width() const { return noStrokeBounds().size.width; }
    double height() const { return noStrokeBounds().size.height; }

    double perimeter();
    /// The area of holes is subtracted.
    double area();

    std::unique_ptr<Layer> layer() const;
    bool isLayerGroup() const;
    int childCount() const;
    std::unique_ptr<Art> parent() const;
    /// The topmost child comes first.
    std::vector<std::unique_ptr<Art>> children() const;
    /// The first child is the topmost.
    std::unique_ptr<Art> firstChild() const;
    std::unique_ptr<Art> lastChild() const;
    /// The next art below this one in its group.
    std::unique_ptr<Art> sibling() const;
    std::unique_ptr<Art> priorSibling() const;
    /// Iterates over this art and the siblings below it.
    ArtIterator begin();
    /// The group with the editable art of a plug-in group; null for other art.
    std::unique_ptr<Art> pluginEditArt() const;

    /// The definition that an instance shows; null for other art.
    std::unique_ptr<Symbol> symbol() const;
    bool setSymbol(const Symbol* symbol);

    bool hasFill() const;
    bool hasStroke() const;
    bool isStyled() const;
    std::unique_ptr<ArtStyle> style() const;
    void setStyle(const ArtStyle* style);
    bool centerPointVisible() const;
    void setCenterPointVisible(bool visible);

    // With `children` the members of a group are transformed too. The centre defaults to that of the box without
    // strokes.
    void rotate(const Angle& angle, bool children);
    void rotate(const Angle& angle, BoundsPinPointType pin, bool children);
    void rotate(const Angle& angle, const ArtboardPoint& center, bool children);
    void scale(double factor, bool children) { scale(factor, factor, children); }
    void scale(double factor, BoundsPinPointType pin, bool children) { scale(factor, factor, pin, children); }
    void scale(double factor, const ArtboardPoint& center, bool children) { scale(factor, factor, center, children); }
    void scale(double sx, double sy, bool children);
    void scale(double sx, double sy, BoundsPinPointType pin, bool children);
    void scale(double sx, double sy, const ArtboardPoint& center, bool children);
    void offset(double dx, double dy, bool children);
    /// The pin point of the box lands on the point.
    void move(const ArtboardPoint& to, BoundsPinPointType pin, bool children);
    void move(const ArtboardPoint& to, const ArtboardPoint& from, bool children);
    void transform(const TransformMatrix& matrix, bool children);

    // What cannot be isolated by itself is isolated with the group around it.
    bool canIsolate() const;
    bool isolate(bool hideOthers);
    bool isIsolated() const;

private:
    static constexpr AIArtBoundsOptions kStrokeBounds = 64;

    enum class Measure { length, area };

    bool anyAncestor(AIArtUserAttr mask) const;
    std::unique_ptr<Art> neighbour(Operation<AIArtHandle, AIArtHandle*> AIArtSuite::*which) const;
    /// Sums the measure over everything in the art. Areas are signed.
    double measure(Measure what);
    /// This art, or the nearest group around it that can be isolated.
    AIArtHandle isolatable() const;

    bool valid_ = true;
    AIArtHandle art_ = nullptr;
    std::unique_ptr<PathArt> path_;
    std::unique_ptr<TextArt> text_;
    Ref<IllustratorDictionary> dictionary_;
};

}  // namespace kel::plugin
