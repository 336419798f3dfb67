#pragma once

#include <functional>
#include <vector>

namespace kel::plugin {
class Layer;
struct TransformMatrix;
}  // namespace kel::plugin

// Gives the markup of the current document another style or scale. Without a document nothing happens. Markup that
// cannot be drawn now, because its layer or the current one is locked or hidden, is drawn as soon as it can be.
namespace kel::dv {

class DimensionStyle;
class DimensionStyleMap;
class LabelStyle;
class LabelStyleMap;
class MarkupArt;
enum class MarkupFamily;

// These write the marked attributes into the selected live markup of their family, which stays selected. A format of
// letters or numbers takes one from the document for each click.
void updateSelectedDims(const DimensionStyle&, const DimensionStyleMap& marked);
void updateSelectedLabels(const LabelStyle&, const LabelStyleMap& marked);

/// The selected markup of the family stays as it is from now on: it follows neither its art nor the panels.
void detachSelectedMarkup(MarkupFamily);

/// Shows all markup to the function, in the order of its letters or numbers. It returns whether it has changed the
/// markup's own record; those are drawn again in one pass, and keep the change if they cannot be.
void restyleMarkup(const std::function<bool(MarkupArt&)>& change);

// After a new scale these draw the markup again that measures anything on the layers, or on layers inside them. Null is
// passed over. With the scale the art may have been resized by a matrix, which the free points then follow.
void updateArtForLayer(const plugin::Layer*);
void updateArtForLayers(const std::vector<const plugin::Layer*>&, const plugin::TransformMatrix* resizing = nullptr);
/// Does so for all layers but the dimension layer.
void updateArtForAllLayers();

}  // namespace kel::dv
