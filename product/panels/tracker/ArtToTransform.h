#pragma once

#include "framework/art/Art.h"
#include "product/markup/Measures.h"

#include <memory>
#include <optional>
#include <vector>

namespace kel::dv {

class DocumentEdit;

/// The art that typed values are to move, resize or copy, measured as the read-out measures it. Markup is left out: it
/// follows by itself.
struct ArtToTransform {
    std::vector<std::unique_ptr<plugin::Art>> art;
    Measures measures;
    /// This is the scale of the first object's layer: points on the page for one typed point.
    double scale = 1;
};

/// Whether all art is taken, or the selected art alone.
enum class Take { all, selected };

/// Returns nothing without a document, and for a layer that has no such art.
std::optional<ArtToTransform> prepareTransform(const plugin::Layer*, Take);
/// Takes the art from all layers except the dimension layer. Returns nothing without a document.
std::optional<ArtToTransform> prepareTransform(Take);
/// Returns nothing also when the selection holds nothing that can be transformed.
std::optional<ArtToTransform> selectedArtToTransform();

/// Whether a transformation applies to the art itself, or to a copy directly above it.
enum class ApplyTo { art, copy };

void transform(DocumentEdit&, const plugin::Art&, const plugin::TransformMatrix&, ApplyTo);

}  // namespace kel::dv
