#pragma once

#include "framework/art/Art.h"
#include "framework/art/Layer.h"

#include <memory>
#include <vector>

namespace kel::dv {

using utils::Ref;

/// Art that markup measures. It names that markup, and remembers how it was when it was last measured. Looking at art
/// writes nothing into it.
class SourceArt : public plugin::Art {
public:
    /// Whether any markup is linked to the art, without wrapping it.
    static bool mightBeSourceArt(const plugin::Art* art);

    SourceArt(AIArtType type, AIPaintOrder order, const plugin::Art* prep);
    explicit SourceArt(const AIArtHandle& art);
    explicit SourceArt(const plugin::Art* art);
    /// A `SourceArt`, with the identifier and links of this one until the document's maps are loaded.
    std::unique_ptr<plugin::Art> duplicate(AIPaintOrder order, const plugin::Art* prep) const override;

    /// Whether markup was linked when this wrapper was made.
    bool actuallySourceArt() const { return linked_; }
    /// This art, or the nearest around it, that is linked to markup; null without one.
    std::unique_ptr<SourceArt> sourceArtParent() const;
    bool isSourceArtChild() const { return sourceArtParent() != nullptr; }

    /// -1 when it has none.
    long long idNum() const;
    void setIDNum(long long id);
    /// Of the markup that measures this art, in the order in which it was linked.
    std::vector<long long> markupArtIDs() const;
    void addMarkupArtID(long long id);
    void removeMarkupArtID(long long id);

    // As last measured
    plugin::ArtboardRect originalBounds() const;
    bool setOriginalBounds(const plugin::ArtboardRect& bounds);
    double originalArea() const;
    void setOriginalArea(double area);
    /// The layer that the art lies on now when none is recorded; null when that layer is gone.
    std::unique_ptr<plugin::Layer> originalLayer() const;
    void setOriginalLayer(const plugin::Layer* layer);

private:
    /// Null when nothing was ever recorded.
    Ref<plugin::IllustratorDictionary> record() const;
    /// Makes a missing one; null when the art is gone.
    Ref<plugin::IllustratorDictionary> writableRecord();

    bool linked_;
};

}  // namespace kel::dv
