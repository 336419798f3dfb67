#include "product/axonometric/AxoMarkupArt.h"

namespace kel::dv {

using plugin::Art;

namespace {

/// The art itself belongs to the base that both kinds share, which is made here. They find it there.
const AIArtHandle shared = nullptr;

}  // namespace

AxoMarkupArt::AxoMarkupArt(AIArtType type, AIPaintOrder order, const Art* prep)
    : Art(type, order, prep), AxoArt(shared), MarkupArt(shared) {}
AxoMarkupArt::AxoMarkupArt(const AIArtHandle& art) : Art(art), AxoArt(shared), MarkupArt(shared) {}
AxoMarkupArt::AxoMarkupArt(const Art* art) : Art(*art), AxoArt(shared), MarkupArt(shared) {}

std::unique_ptr<Art> AxoMarkupArt::duplicate(AIPaintOrder order, const Art* prep) const {
    const std::unique_ptr<Art> copy = Art::duplicate(order, prep);
    if (!copy) return nullptr;
    auto markup = std::make_unique<AxoMarkupArt>(copy.get());
    markup->setAxoData(axoData());
    markup->setMarkupData(markupData());
    return markup;
}

}  // namespace kel::dv
