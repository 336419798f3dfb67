#pragma once

#include "platform/host/document/Definition.h"
#include "platform/host/document/Dictionary.h"
#include "platform/host/document/Layer.h"
#include "platform/host/document/Members.h"
#include "platform/host/document/Path.h"
#include "platform/host/document/Selection.h"
#include "platform/host/document/Style.h"
#include "platform/host/document/TextContent.h"

namespace platform::host {

/// A place in the art tree: in a group, directly above its member `next`, or at the bottom. A place without a parent is
/// nowhere.
struct Place {
    Art* parent = nullptr;
    Art* next = nullptr;
    bool operator==(const Place&) const = default;
};

struct ArtFlags {
    bool locked = false, hidden = false, centrePoint = false;
    bool operator==(const ArtFlags&) const = default;
};

/// What placed and raster art show: a picture in a box of its own coordinates.
struct Picture {
    AIRealRect box;
    /// This is the address or the `data:` text of the image.
    std::string source;
    bool operator==(const Picture&) const;
};

/// Anything drawn: a node of the document's tree. Every setter records the change in the document's journal.
/// Art is made, copied, placed and deleted by its Document. Deleted art lives on while undo may bring it back.
class Art final : public Subject, public Handled<Art, AIArtHandle> {
public:
    /// The plug-in cannot find deleted art.
    static Error find(AIArtHandle handle, Art*& art) {
        Art* found = nullptr;
        if (const Error refused = Handled::find(handle, found)) return refused;
        if (!found->alive_) return error::objectGone;
        art = found;
        return error::none;
    }

    AIArtType type() const { return type_; }
    Document& document() const { return document_; }
    /// Tells whether it is in the document now.
    bool alive() const { return alive_; }

    // The tree, topmost first
    Art* parent() const { return parent_; }
    Art* firstChild() const { return first_; }
    Art* lastChild() const { return last_; }
    /// The next art is the one below this.
    Art* next() const { return next_; }
    Art* previous() const { return previous_; }
    /// Containers are groups, compound paths and meshes. A plug-in group keeps its members in its result group.
    bool isContainer() const { return type_ == kGroupArt || type_ == kCompoundPathArt || type_ == kMeshArt; }
    /// Single art is art that cannot have members.
    bool isSingle() const { return !isContainer() && type_ != kPluginArt; }
    bool isInside(const Art& other) const;
    /// Returns the next art of the whole tree below `root`, containers before their members, or null at the end.
    Art* nextInside(const Art& root) const;
    Place top() { return {this, first_}; }
    Place bottom() { return {this, nullptr}; }
    Place directlyAbove() { return {parent_, this}; }
    Place directlyBelow() { return {parent_, next_}; }
    Place place() const { return {parent_, next_}; }
    const Members& members() const { return members_; }
    /// Only `Members` uses this: it is the art's node in its parent's tree of members.
    Members::Branch& branch() const { return branch_; }

    /// The layer or definition that this group is; null for other art.
    Layer* ownLayer() const { return layer_.get(); }
    Definition* definition() const { return definition_.get(); }
    /// The layer it lies on; null in definitions.
    Layer* layer() const;
    /// The definition it lies in; null on layers.
    Definition* enclosingDefinition() const;
    /// Returns a plug-in group's inner group with the editable art, and null for other art.
    Art* result() const { return type_ == kPluginArt ? first_ : nullptr; }

    /// Counts this art and everything in it; a layer counts only as the art on it.
    std::int32_t artCount() const { return tally_.art; }

    /// Counts the single art with a selected point, in this art or this art itself.
    std::int32_t selectedCount() const { return tally_.selected; }

    // Flags. Locking or hiding art deselects it.
    const ArtFlags& flags() const { return *flags_; }
    void setFlags(ArtFlags);
    void setLocked(bool);
    void setHidden(bool);
    /// Art also counts as locked or hidden when a group or layer around it is.
    bool isLockedOrHidden() const;

    // Selection. Single art is selected by its points, a container by what is in it.
    bool selected() const { return tally_.selected > 0; }
    bool fullySelected() const { return tally_.selected > 0 && tally_.whole == tally_.single; }
    /// Reaches everything inside that is neither locked nor hidden.
    void select(bool);
    const Selection& selection() const { return selection_; }
    void setSelection(Selection);

    // Geometry
    const Path& path() const { return *path_; }
    /// The caller must change the path at once, and keep the selection in step when points come or go.
    Path& editPath() { return path_.edit(*this, aspect::art); }
    /// The matrix maps text, symbol instances, placed art and rasters from their own coordinates to the page.
    const AIRealMatrix& matrix() const { return *matrix_; }
    void setMatrix(const AIRealMatrix& matrix) { matrix_.set(*this, aspect::art, matrix); }
    /// `own` transforms the art's own geometry, and `inside` everything in a container.
    void transform(const AIRealMatrix&, double lineScale = 1, bool own = true, bool inside = true);
    /// The extent is cached, and recomputed on demand. Empty art has none.
    Extent extent(bool strokes) const;
    /// Returns the extent that the art would have after the mapping.
    Extent extent(const AIRealMatrix&, bool strokes) const;

    // Paths have a style. A compound path reads it from its first path and sets it on all.
    bool hasStyle() const { return type_ == kPathArt || type_ == kCompoundPathArt; }
    const Style& style() const;
    void setStyle(const AIPathStyle&);
    void setStyle(const Style&);
    bool hasFill() const;
    bool hasStroke() const;

    // Content of the other types
    TextContent* text() const { return text_.get(); }
    void setText(std::unique_ptr<TextContent>);
    Definition* symbol() const { return symbol_->get() ? (*symbol_)->definition() : nullptr; }
    void setSymbol(Definition&);
    const Picture& picture() const { return *picture_; }
    void setPicture(Picture picture) { picture_.set(*this, aspect::art, std::move(picture)); }

    // Records
    /// Creates the dictionary when there is none, which does not count as a change.
    Dictionary& dictionary();
    /// Returns null when there is none or it is empty.
    const Dictionary* findDictionary() const;
    /// Creates the identifier when there is none, which does not count as a change.
    Identifier& identifier();
    const Identifier* findIdentifier() const { return identifier_.get(); }
    /// File readers restore the identifier with the number that it had.
    Identifier& setIdentifier(std::uint32_t number);
    /// Returns an empty result for art never named.
    std::u16string name() const;
    /// Returns error::nameInUse, or error::badArgument for an empty name.
    Error setName(const std::u16string&);
    /// Takes over the identifier with its name, and the dictionary.
    void inherit(Art& other);

    // The journal calls these.
    Journal* journal() const override;
    void changing(Aspects) override;
    bool hasLeft() const override { return !alive_; }

private:
    friend class Document;
    class SelectionChange;
    class Renaming;
    class Inheritance;
    /// Counts of the art with everything inside it.
    struct Tally {
        std::int32_t art = 0, single = 0, selected = 0, whole = 0;
    };

    Art(Document&, AIArtType);
    ~Art() override;
    std::size_t pointCount() const { return type_ == kPathArt ? path_->points.size() : 1; }
    void outdateBounds();
    /// A null mapping measures the art as it lies.
    Extent measure(const AIRealMatrix* mapping, bool strokes, double lineScale) const;
    void putSelection(const Selection&);
    void putName(const std::u16string&);
    void count(const Tally&, int sign);
    void setAlive(bool);
    void link(Place);
    void unlink();

    Document& document_;
    const AIArtType type_;
    bool alive_ = false;
    Art *parent_ = nullptr, *first_ = nullptr, *last_ = nullptr, *next_ = nullptr, *previous_ = nullptr;
    Tally tally_;

    mutable KeptExtent bounds_[2];
    Members members_;
    mutable Members::Branch branch_;
    // These are the turns in which the journal last recorded the selection and the neighbours.
    std::uint32_t selectionTurn_ = 0, neighboursTurn_ = 0;
    SelectionChange* selectionChange_ = nullptr;

    Tracked<ArtFlags> flags_;
    Selection selection_;
    Tracked<Path> path_;
    Tracked<AIRealMatrix> matrix_;
    Tracked<Ref<const Style>> style_;
    Tracked<Ref<Art>> symbol_;
    Tracked<Picture> picture_;
    std::unique_ptr<TextContent> text_;
    Ref<Dictionary> dictionary_;
    Ref<Identifier> identifier_;
    std::unique_ptr<Layer> layer_;
    std::unique_ptr<Definition> definition_;
};

}  // namespace platform::host
