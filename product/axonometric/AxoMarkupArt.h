#pragma once

#include "product/axonometric/AxoArt.h"
#include "product/markup/MarkupArt.h"

namespace kel::dv {

/// Markup that lies on a face of a cube: one piece of art with both records.
class AxoMarkupArt : public AxoArt, public MarkupArt {
public:
    AxoMarkupArt(AIArtType type, AIPaintOrder order, const plugin::Art* prep);
    explicit AxoMarkupArt(const AIArtHandle& art);
    explicit AxoMarkupArt(const plugin::Art* art);
    /// The duplicate is an `AxoMarkupArt`.
    std::unique_ptr<plugin::Art> duplicate(AIPaintOrder order, const plugin::Art* prep) const override;
};

}  // namespace kel::dv
