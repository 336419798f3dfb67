#pragma once

#include "framework/art/Art.h"
#include "framework/art/documents/Layer.h"
#include "framework/art/paths/Bezier.h"
#include "framework/art/paths/PathSegPoint.h"

#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace kel::dv {

using utils::Ref;

/// Art that markup measures. It names that markup, and remembers how it was when it was last measured. The record is
/// read when the wrapper is made, and every change is stored at once; looking at art writes nothing into it.
class SourceArt : public plugin::Art {
public:
    /// Whether any markup is linked to the art, without wrapping it.
    static bool mightBeSourceArt(const plugin::Art* art);

    SourceArt(AIArtType type, AIPaintOrder order, const plugin::Art* prep);
    explicit SourceArt(const AIArtHandle& art);
    explicit SourceArt(const plugin::Art* art);
    /// The copy is a `SourceArt`. It has the identifier and links of this one until the document's maps are loaded.
    std::unique_ptr<plugin::Art> duplicate(AIPaintOrder order, const plugin::Art* prep) const override;

    /// Whether markup was linked when the record was last read.
    bool actuallySourceArt() const { return linked_; }
    /// This art, or the nearest around it, that is linked to markup; null without one.
    std::unique_ptr<SourceArt> sourceArtParent() const;
    bool isSourceArtChild() const { return sourceArtParent() != nullptr; }

    /// Returns -1 when the art has no identifier.
    long long idNum() const { return record_.id; }
    void setIDNum(long long id);
    /// Returns the identifiers of the markup that measures this art, in the order in which it was linked.
    std::vector<long long> markupArtIDs() const { return record_.markup; }
    bool isMeasuredBy(long long markupID) const;
    void addMarkupArtID(long long id);
    void removeMarkupArtID(long long id);

    // These tell how the art was when it was last measured.
    const plugin::ArtboardRect& originalBounds() const { return record_.bounds; }
    void setOriginalBounds(const plugin::ArtboardRect& bounds);
    double originalArea() const { return record_.area; }
    void setOriginalArea(double area);
    /// Returns the present layer when none is recorded, and null when the recorded one is gone.
    std::unique_ptr<plugin::Layer> originalLayer() const;
    void setOriginalLayer(const plugin::Layer* layer);

    // An edge may change while box and area stay, and a sublayer may be moved under a layer of another scale. Neither
    // points nor scale are stored, so this wrapper keeps them from when the art was measured, or else from when the
    // document came to the front.
    bool reshaped();
    /// Its anchors then and now. Art without points has the middle of its box.
    std::pair<std::vector<plugin::ArtboardPoint>, std::vector<plugin::ArtboardPoint>> anchorsThenAndNow();
    /// Whether the ends of a segment lie where they did then, as far as that is known.
    bool keepsSegment(short segment);
    /// The segments of a path as it was then; none while that is not known.
    std::vector<plugin::Bezier> formerSegments() const;
    void rememberShape();
    /// A copy may be transformed before anybody has seen it, but was made in the shape of its original.
    void takeShape(const SourceArt& original);
    bool knowsShape() const { return shape_.has_value(); }

    /// False when the host has refused to read the record. Such a wrapper stores nothing.
    bool knowsRecord() const { return known_; }
    /// Stores what the host has refused so far. Returns false when it still refuses.
    bool save();
    /// Reads again what others have stored since.
    void refresh();

private:
    struct Record {
        long long id = -1;
        std::vector<long long> markup;
        plugin::ArtboardRect bounds;
        double area = 0;
        /// The group of the layer.
        std::optional<AIArtHandle> layer;
    };

    void load();
    /// Art that is no path has no points.
    std::vector<plugin::PathSegPoint> points();
    /// `write(dictionary)` stores the member that has changed.
    template <class Write>
    void store(const Write& write);
    bool storeLayer(plugin::IllustratorDictionary& record) const;
    /// Creates the record if it is missing. Returns null when the host refuses.
    Ref<plugin::IllustratorDictionary> writableRecord();

    Record record_;
    std::optional<std::vector<plugin::PathSegPoint>> shape_;
    double scale_ = 1;
    /// Whether the record could be read.
    bool known_ = false;
    bool linked_ = false, saved_ = true;
};

}  // namespace kel::dv
