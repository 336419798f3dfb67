/*
 * Holds copies of a markup's records while it is drawn again, and rebuilds from them what each old
 * click hit. The newest object counts as the running one and remembers the one before, so nested
 * redraws must end innermost first.
 */
#include "product/tools/base/Redrawing.h"

#include "product/markup/SourceArt.h"

#include <utility>

namespace kel::dv {

using plugin::HitData;

// The markup must have its data, which is dereferenced here without a test.
Redrawing::Redrawing(MarkupArt& markup)
    : outer_(std::exchange(running_, this)), markup_(markup), data_(*markup.markupData()) {
    for (const auto& click : markup.sourceArtData()) clicks_.push_back(std::make_unique<SourceArtData>(*click));
}

Redrawing::~Redrawing() { running_ = outer_; }

SourceArtData* Redrawing::click(unsigned int index) const {
    return index < clicks_.size() ? clicks_[index].get() : nullptr;
}

std::unique_ptr<HitData> Redrawing::hitData(unsigned int index, const plugin::ArtboardPoint& place) const {
    const SourceArtData* click = this->click(index);
    if (!click) return nullptr;
    // A click may have lost its source art; the hit then keeps its type and segment but carries no
    // art.
    const SourceArt* source = click->sourceArt();
    const HitData::HitType type = !click->artWasClicked()  ? HitData::NoHit
                                  : click->segWasClicked() ? HitData::SegmentHit
                                                           : HitData::FillHit;
    return std::make_unique<HitData>(click->artWasClicked(), type, place, source ? source->clone() : nullptr,
                                     click->segNum(), click->segNum(), click->tValue());
}

bool Redrawing::contains(const plugin::Art* art) const {
    if (!art) return false;
    // Each parent comes as a new wrapper, so `sameAs` has to compare the art, not addresses.
    for (std::unique_ptr<plugin::Art> around = art->clone(); around; around = around->parent())
        if (around->sameAs(&markup_)) return true;
    return false;
}

}  // namespace kel::dv
