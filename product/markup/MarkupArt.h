#pragma once

#include "foundation/json/PackedText.h"
#include "framework/art/documents/Layer.h"
#include "product/markup/MarkupData.h"
#include "product/markup/SourceArtData.h"

#include <functional>
#include <memory>
#include <set>
#include <vector>

namespace kel::dv {

/// A dimension or label: a group of art that carries the record of its kind and style, and one record for each click of
/// the gesture that drew it. The records are read when they are first asked for, changed in memory, and stored by the
/// two save operations alone.
class MarkupArt : public virtual plugin::Art {
public:
    using Clicks = std::vector<std::unique_ptr<SourceArtData>>;

    /// Whether the art is a group with a markup record of any kind, without wrapping it.
    static bool mightBeMarkupArt(const plugin::Art* art);

    /// Makes new art, which is no markup until its record is given a type and saved.
    MarkupArt(AIArtType type, AIPaintOrder order, const plugin::Art* prep);
    explicit MarkupArt(const AIArtHandle& art);
    explicit MarkupArt(const plugin::Art* art);
    ~MarkupArt() override;
    /// The copy is a `MarkupArt`. It has the identifier and links of this one until the document's maps are loaded.
    std::unique_ptr<plugin::Art> duplicate(AIPaintOrder order, const plugin::Art* prep) const override;

    /// Whether it is a markup of its own, and no piece of one.
    bool actuallyMarkupArt() const;
    /// The markup that this art is or lies in; null without one.
    std::unique_ptr<MarkupArt> markupArtParent() const;
    bool isMarkupArtChild() const { return markupArtParent() != nullptr; }

    /// The record belongs to this object, and is null when there is no art.
    MarkupData* markupData() const;
    /// Takes over the type, and of the two styles the one that belongs to it. Null changes nothing.
    void setMarkupData(const MarkupData* source);
    /// With `children` the records of the pieces that have a type are saved too. False when the host refuses the
    /// markup's own.
    bool saveMarkupData(bool children);

    /// The records of the clicks, in the order of the gesture. None is null.
    const Clicks& sourceArtData() const;
    void addSourceArtData(std::unique_ptr<SourceArtData> click);
    /// Whether a click hit the art with this identifier.
    bool measures(long long sourceArtID) const;
    /// Returns false when the host refuses; the old records then stay.
    bool saveSourceArtData();

    /// The layer that gave the markup its scale when it was last drawn. Markup that measures no art keeps to it. It is
    /// null when the layer is gone, and for markup of earlier versions.
    std::unique_ptr<plugin::Layer> layerOfScale() const;
    bool saveLayerOfScale(const plugin::Layer&);

    // The topmost and the lowest text directly in the group; null without one.
    std::unique_ptr<plugin::Art> firstTextChild() const;
    std::unique_ptr<plugin::Art> lastTextChild() const;

    /// Takes note, once, of the art that the markup consists of: all in it but what is known to be foreign.
    void rememberPieces(const std::function<bool(const AIArtHandle&)>& isForeign = {});
    /// The anchors of its pieces, from when its records were stored and as they are now. They tell how the markup has
    /// been transformed.
    const std::vector<plugin::ArtboardPoint>& recordedAnchors() const { return anchors_; }
    std::vector<plugin::ArtboardPoint> anchors() const;
    /// Whether they all lie where they were then.
    bool anchorsHaveStayed(double tolerance = SourceArtData::precision) const;
    /// The records fit the markup as it stands now.
    void rememberAnchors();
    /// The host may transform a copy as it makes it, before anybody has seen it. The copy's records still fit the
    /// anchors of its original, unless that has been drawn again since.
    void takeAnchors(const MarkupArt& original);
    /// What has been put among the pieces since, topmost first. Pieces that are gone join the deleted ones, which are
    /// not foreign when they come back.
    std::vector<AIArtHandle> foreignArt(std::set<AIArtHandle>& deletedPieces) const;

    /// Whether every click of the gesture missed all art.
    bool isOutInSpace() const;
    /// Whether a click of the gesture, or its end, lies on no outline.
    bool hasFreePoints() const;
    /// Where the gesture has to end for the markup to be drawn again in its place, with the measured art as it is now.
    /// When the records cannot tell, the answer is false and the point is left alone.
    bool fakeCursorPoint(plugin::ArtboardPoint& point) const;

    /// Converts the unit codes of a dimension from before version 7 to those used since.
    void convertDV3UnitsToDV7();

    /// Stores what the host has refused so far, or reads again what others have stored since.
    void refresh();

private:
    /// The texts of the records as they are stored.
    struct Stored {
        json::PackedText markup;
        std::vector<std::string> clicks;
        bool operator==(const Stored&) const = default;
    };

    Stored read() const;
    /// Reads the records at the first call.
    void load() const;
    bool storeMarkupData();
    bool storeSourceArtData();
    Ref<plugin::IllustratorDictionary> writableRecord();

    mutable bool loaded_ = false;
    /// Whether all records could be read.
    mutable bool known_ = false;
    bool dataSaved_ = true, clicksSaved_ = true;
    mutable Stored stored_;
    /// The record is parsed when it is first asked for.
    mutable std::unique_ptr<MarkupData> markupData_;
    mutable Clicks clicks_;
    /// The pieces include those inside groups. The list is empty while they are not known.
    std::vector<AIArtHandle> pieces_;
    std::vector<plugin::ArtboardPoint> anchors_;
};

}  // namespace kel::dv
