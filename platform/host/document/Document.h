#pragma once

#include "platform/host/document/Art.h"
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
    /// With one layer, "Layer 1", and one artboard whose corner is at (0, 0).
    explicit Document(double width = 612, double height = 792);
    ~Document();

    Journal& journal() { return journal_; }
    /// Grows with every change, undo and redo included: what was measured at the same count still holds.
    std::uint64_t changes() const { return changes_; }

    // Art. The places must be possible: see placeFor
    Art& make(AIArtType, Place);
    /// A deep copy, not selected; named art in it gets free names.
    Art& duplicate(const Art&, Place);
    void move(Art&, Place);
    void remove(Art&);
    /// Turns a paint order into a place, or refuses it: nothing there, locked, hidden, no container.
    Error placeFor(AIPaintOrder, Art* reference, Place&);
    /// Where new art goes when nothing is said.
    Place insertionPlace();
    /// Null when none was set.
    Art* insertionPoint() const { return insertionPoint_; }
    void setInsertionPoint(Art* art) { insertionPoint_ = art; }
    /// Holds the groups of the top-level layers.
    Art& root() const { return *root_; }

    /// All that is selected or has something selected in it: front to back, containers before their members.
    std::vector<Art*> selectedArt() const;

    // Layers
    /// Top level, front first.
    const std::vector<Layer*>& layers() const { return layersIn(*root_); }
    const std::vector<Layer*>& layersIn(const Art& group) const;
    Layer& currentLayer() const;
    void setCurrentLayer(Layer&);
    /// Title "Layer n" with the first free n unless one is given. Does not become current.
    Layer& insertLayer(Place, std::u16string title = {});
    /// With its art; the last one stays: error::badArgument.
    Error removeLayer(Layer&);
    /// First match, front to back, sublayers included.
    Layer* findLayer(std::u16string_view title) const;

    // Symbols and patterns
    std::vector<Definition*> definitions(Definition::Kind) const;
    /// Of a copy of the art, or empty.
    Definition& define(Definition::Kind, const Art*, std::u16string name = {});
    /// Replaces the definition's art by a copy. Refused when the art shows the symbol itself.
    Error redefine(Definition&, const Art&);
    void removeDefinition(Definition&);

    // Styles
    /// The one of these values that all equal art shares.
    const Style& styleOf(const AIPathStyle&);
    const AIPathStyle& newStyle() const { return newStyle_; }
    void setNewStyle(const AIPathStyle& style) { newStyle_ = style; }

    /// The same colour of this document: custom colours, patterns and gradients of another one come along, unless there
    /// are some of their names.
    AIColor colourLike(const AIColor&);

    /// All texts, and the named styles of text.
    Stories& stories() { return *stories_; }
    Resources& resources() { return *resources_; }
    const Resources& resources() const { return *resources_; }

    // Records
    Home& home() { return *home_; }
    /// Made when absent, which is no change.
    Dictionary& dictionary();
    /// Null when there is none or it is empty.
    const Dictionary* findDictionary() const;
    Names& names() { return names_; }
    std::uint32_t nextIdentifier() const { return nextIdentifier_; }
    void setNextIdentifier(std::uint32_t number) { nextIdentifier_ = number; }
    /// Of that number, for readers; null when the art is deleted or there never was any.
    Art* artOf(std::uint32_t identifier) const;

    /// Set by every change that undo covers but of selection and dictionaries.
    bool modified() const { return modified_; }
    void setModified(bool);

    // Not covered by undo
    View& view() { return view_; }
    const View& view() const { return view_; }
    /// Null when not in isolation mode.
    Art* isolated() const { return isolated_; }
    void isolate(Art*);
    /// The text that is being edited.
    Art* textFocus() const { return textFocus_; }
    void setTextFocus(Art* art) { textFocus_ = art; }
    /// The canvas: 16383 points about the centre of the first artboard as it was made.
    const AIRealRect& canvas() const { return canvas_; }
    /// For readers.
    void setCanvas(const AIRealRect& canvas) { canvas_ = canvas; }
    std::int32_t rulerUnits = 2, colourModel = 2;
    /// Path, empty until it is saved; name shown then.
    std::string file, title;
    /// What opening left out.
    std::vector<std::string> skipped;

    // For the host: turns, gestures and the user's undo with the modified flag; what they answer really differs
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
    /// Places it and records that.
    void put(Art&, Place);
    void noteNeighbours(Art*);
    void relocate(Art&, Place);
    /// After something left the document: what stood on it moves on.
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
    /// Sublayers by group, until layers change.
    mutable std::unordered_map<const Art*, std::vector<Layer*>> layerLists_;
    std::unordered_set<Art*> instances_;
    Art *currentLayer_ = nullptr, *insertionPoint_ = nullptr, *isolated_ = nullptr, *textFocus_ = nullptr;

    std::unordered_multimap<std::size_t, Ref<const Style>> sharedStyles_;
    AIPathStyle newStyle_ = defaultStyle();
    Ref<Resources> resources_;
    Ref<Stories> stories_;
    Ref<Dictionary> dictionary_;
    Names names_;
    std::unordered_map<std::uint32_t, Identifier*> identifiers_;
    std::uint32_t nextIdentifier_ = 1;
    View view_;
    AIRealRect canvas_;
};

}  // namespace platform::host
