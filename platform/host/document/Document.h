#pragma once

#include "platform/host/document/Art.h"
#include "platform/host/document/ByNumber.h"
#include "platform/host/document/Names.h"
#include "platform/host/document/Resources.h"
#include "platform/host/document/View.h"

#include <string>
#include <unordered_map>
#include <unordered_set>

namespace platform::host {

class Stories;

/// A drawing: a tree of art in layers, with all that belongs to it. Usable without any suite; changes made outside of
/// turns (journal().beginTurn()) stay for good, so a reader just builds.
class Document final : public Handled<Document, AIDocumentHandle> {
public:
    /// A new document has one layer, "Layer 1", and one artboard whose corner is at (0, 0).
    explicit Document(double width = 612, double height = 792);
    ~Document();

    Journal& journal() { return journal_; }
    /// Grows with every change, undo and redo included: what was measured at the same count still holds.
    std::uint64_t changes() const { return changes_; }

    // Art. The places must be valid: see `placeFor`.
    Art& make(AIArtType, Place);
    /// Makes a deep copy, which is not selected. Named art in it gets free names.
    Art& duplicate(const Art&, Place);
    void move(Art&, Place);
    void remove(Art&);
    /// Turns a paint order into a place. It refuses a reference that is missing, locked, hidden or not a container
    /// where one is needed.
    Error placeFor(AIPaintOrder, Art* reference, Place&);
    /// New art goes here when no place is given.
    Place insertionPlace();
    /// Returns null when none was set.
    Art* insertionPoint() const { return insertionPoint_; }
    void setInsertionPoint(Art* art) { insertionPoint_ = art; }
    /// Holds the groups of the top-level layers.
    Art& root() const { return *root_; }

    /// All that is selected or has something selected in it: front to back, containers before their members.
    std::vector<Art*> selectedArt() const;

    // Layers
    /// Returns the top-level layers, front first.
    const std::vector<Layer*>& layers() const { return layersIn(*root_); }
    const std::vector<Layer*>& layersIn(const Art& group) const;
    Layer& currentLayer() const;
    void setCurrentLayer(Layer&);
    /// Without a title, the layer is called "Layer n" with the first free n. It does not become current.
    Layer& insertLayer(Place, std::u16string title = {});
    /// Removes the layer with its art. Removing the last layer fails with error::badArgument.
    Error removeLayer(Layer&);
    /// Returns the first match from front to back, sublayers included.
    Layer* findLayer(std::u16string_view title) const;

    // Symbols and patterns
    std::vector<Definition*> definitions(Definition::Kind) const;
    /// Defines a symbol or pattern from a copy of the art, or an empty one for null.
    Definition& define(Definition::Kind, const Art*, std::u16string name = {});
    /// Replaces the definition's art by a copy. Refused when the art shows the symbol itself.
    Error redefine(Definition&, const Art&);
    void removeDefinition(Definition&);

    // Styles
    /// Returns the one style object that all art with these values shares.
    const Style& styleOf(const AIPathStyle&);
    const AIPathStyle& newStyle() const { return newStyle_; }
    void setNewStyle(const AIPathStyle& style) { newStyle_ = style; }

    /// Converts a colour for use in this document. Custom colours, patterns and gradients of another document are
    /// copied, unless this one has some of the same names.
    AIColor colourLike(const AIColor&);

    /// All texts, and the named styles of text.
    Stories& stories() { return *stories_; }
    Resources& resources() { return *resources_; }
    const Resources& resources() const { return *resources_; }

    // Records
    Home& home() { return *home_; }
    /// Creates the dictionary when there is none, which does not count as a change.
    Dictionary& dictionary();
    /// Returns null when there is none or it is empty.
    const Dictionary* findDictionary() const;
    Names& names() { return names_; }
    std::uint32_t nextIdentifier() const { return nextIdentifier_; }
    void setNextIdentifier(std::uint32_t number) { nextIdentifier_ = number; }
    /// File readers find art by its identifier here. Returns null when the art is deleted or never existed.
    Art* artOf(std::uint32_t identifier) const;

    /// Every change that undo covers sets this flag, except changes of the selection and of dictionaries.
    bool modified() const { return modified_; }
    void setModified(bool);

    // Not covered by undo
    View& view() { return view_; }
    const View& view() const { return view_; }
    /// Returns null when not in isolation mode.
    Art* isolated() const { return isolated_; }
    void isolate(Art*);
    /// The text that is being edited.
    Art* textFocus() const { return textFocus_; }
    void setTextFocus(Art* art) { textFocus_ = art; }
    /// The canvas: 16383 points about the centre of the first artboard as it was made.
    const AIRealRect& canvas() const { return canvas_; }
    /// File readers restore the canvas with this.
    void setCanvas(const AIRealRect& canvas) { canvas_ = canvas; }
    std::int32_t rulerUnits = 2, colourModel = 2;
    /// `file` is the path, which is empty until the document is saved; until then `title` is shown.
    std::string file, title;
    /// This lists what was skipped when the file was opened.
    std::vector<std::string> skipped;

    // The host runs turns, gestures and the user's undo through these, which keep the modified flag. They return the
    // aspects that really differ.
    void beginTurn();
    Aspects endTurn(Step = Step::ordinary);
    void beginGesture();
    Aspects endGesture();
    void revert();
    /// Takes the handle of a document that was closed.
    void takeHandleOf(AIDocumentHandle closed) { takeOver(closed); }

private:
    friend class Art;
    friend class Identifier;
    friend class Record;
    friend class Resources;
    class Placement;
    class Neighbours;

    void note(Aspects);
    Art& newArt(AIArtType);
    /// Puts the art in its place and records the change.
    void put(Art&, Place);
    void noteNeighbours(Art*);
    void relocate(Art&, Place);
    /// After art has left the document, this clears the insertion point, isolation and text focus that were on it, and
    /// finds another current layer if needed.
    void forgetGone(const Place& lastPlace);
    void settleModified(Aspects differences);
    /// Copies are named once they are in the document.
    using Named = std::vector<std::pair<Art*, std::u16string>>;
    Ref<Art> copy(const Art&, Named&);
    Definition& definitionLike(const Definition&);
    void outdateInstances(const Art& definition);

    Ref<Home> home_;
    Journal journal_;
    std::uint64_t changes_ = 0;
    bool modified_ = false, modifiedBefore_ = false;

    Ref<Art> root_, definitions_;
    /// This caches each group's sublayers until the layers change.
    mutable std::unordered_map<const Art*, std::vector<Layer*>> layerLists_;
    std::unordered_set<Art*> instances_;
    Art *currentLayer_ = nullptr, *insertionPoint_ = nullptr, *isolated_ = nullptr, *textFocus_ = nullptr;

    std::unordered_multimap<std::size_t, Ref<const Style>> sharedStyles_;
    AIPathStyle newStyle_ = defaultStyle();
    Ref<Resources> resources_;
    Ref<Stories> stories_;
    Ref<Dictionary> dictionary_;
    Names names_;
    ByNumber<Identifier*> identifiers_;
    std::uint32_t nextIdentifier_ = 1;
    View view_;
    AIRealRect canvas_;
};

}  // namespace platform::host
