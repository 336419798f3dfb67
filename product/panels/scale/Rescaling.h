#pragma once

// These give layers another scale, with or without resizing their art.

#include "framework/art/documents/CurrentDocument.h"

#include <optional>
#include <string>
#include <vector>

namespace kel::dv {

class DocumentData;
class LayerData;
class Scale;

/// The art that is resized with a scale: whatever lies directly on layers and their sublayers, except markup, which is
/// drawn anew.
class ArtToResize {
public:
    enum class Reach { all, unlockedAndVisible };

    void add(const plugin::Layer&, Reach);
    const plugin::ArtList& art() const { return art_; }
    /// The bounds leave out strokes, and guides that cross the whole page. There are none without art.
    const std::optional<plugin::ArtboardRect>& bounds() const { return bounds_; }

    /// The centre of the art goes to the point, and everything grows about it by the factor.
    void resize(double factor, const plugin::ArtboardPoint& newCenter);
    const plugin::TransformMatrix& matrix() const { return matrix_; }

private:
    void addMembers(const plugin::Art& layerGroup, Reach);

    plugin::ArtList art_;
    std::optional<plugin::ArtboardRect> bounds_;
    plugin::TransformMatrix matrix_;
};

/// The layers take the scale and the art its new size, wholly or not at all. Then their markup is drawn again. The
/// records of the layers are not to be used afterwards.
bool rescale(const std::vector<LayerData*>& layers, const Scale&, const ArtToResize& = {});

/// Returns the layers whose scale has that hash, except the dimension layer.
std::vector<LayerData*> layersWithScale(DocumentData&, const std::string& hash);

}  // namespace kel::dv
