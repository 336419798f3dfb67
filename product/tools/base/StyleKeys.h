#pragma once

#include "framework/plugin/keyboard/KeyMonitors.h"
#include "product/events/Events.h"
#include "product/styles/DimensionStyle.h"
#include "product/styles/LabelStyle.h"

namespace kel::dv {

class Tool;

/// The keys that step attributes of the current dimension or label style while a markup is dragged. Each step holds for
/// the preview, for the markup and for later ones. Shift goes backwards.
class StyleKeys {
public:
    /// The traits of the tool say which attributes have a key.
    StyleKeys(const Tool& tool, MarkupFamily family) : tool_(tool), family_(family) {}

    /// Keys that are taken are tried again at the next call.
    void listen();
    void stop() { monitors_.clear(); }
    /// Tells of the keys for the font size, and the size, in the corner of the view.
    void annotate() const;

private:
    void stepFormat();
    void stepTerminator();
    void raiseFontSize();
    void lowerFontSize();
    void stepPlacement();
    void stepLeader();
    void stepBorder();

    // The current style; null when the tool is of the other family.
    DimensionStyle* dimensionStyle() const;
    LabelStyle* labelStyle() const;
    MarkupStyle* style() const;
    /// Updates the panel and the view.
    void changed() const;

    const Tool& tool_;
    const MarkupFamily family_;
    plugin::KeyMonitors monitors_;
};

}  // namespace kel::dv
