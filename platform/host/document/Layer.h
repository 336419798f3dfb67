#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Tracked.h"

#include <string>

namespace platform::host {

class Art;

struct LayerOptions {
    std::u16string title;
    AIRGBColor colour;
    bool preview = true, printed = true, dimsPlaced = false;
    bool operator==(const LayerOptions&) const;
};

/// A group with a title. Its place among the layers, whether it is locked or hidden, its name, identifier and
/// dictionary are those of the group.
class Layer final : public Handled<Layer, AILayerHandle> {
public:
    Layer(Art& group, LayerOptions options) : group_(group), options_(std::move(options)) {}

    /// A layer cannot be found while its group is deleted.
    static Error find(AILayerHandle, Layer*&);

    Art& group() const { return group_; }
    const LayerOptions& options() const { return *options_; }
    void setOptions(const LayerOptions&);

    bool visible() const;
    bool editable() const;
    void setVisible(bool);
    void setEditable(bool);

    /// Returns null for top-level layers.
    Layer* parent() const;
    /// Returns the sublayers, front first.
    const std::vector<Layer*>& layers() const;
    /// These return the neighbouring sibling, or null at the ends.
    Layer* next() const;
    Layer* previous() const;

    // These look at any depth, and are cheap because counts are kept.
    bool hasArt() const;
    bool hasSelectedArt() const;

private:
    Layer* sibling(int distance) const;

    Art& group_;
    Tracked<LayerOptions> options_;
};

}  // namespace platform::host
