#pragma once

#include "product/settings/panels/DovwallsSettings.h"
#include "product/tools/walls/geometry/WallOutline.h"

namespace kel::dv {

using WallDatum = DovwallsSettings::WallDatumType;

/// A drag that adds to a wall. Lengths are those on the page.
struct WallDrag {
    plugin::ArtboardPoint from = {}, to = {};
    double thickness = 0;
    WallDatum datum = WallDatum::middle;
    double scale = 1;
    /// Directions keep to multiples of 45°.
    bool constrained = false;
    /// Lengths are rounded to whole real-world units.
    bool rounded = false;
    /// Length and direction were typed, so they hold wherever the run starts, and however short it is.
    bool typed = false;

    void startAt(const plugin::ArtboardPoint& place) {
        if (typed) to += place - from;
        from = place;
    }
    double length() const { return from | to; }
    plugin::Angle direction() const { return from ^ to; }
};

/// The result of a drag, and the run that the read-out shows.
struct WallAddition {
    WallEdit edit;
    plugin::Angle direction;
    double length;
};

/// Returns the centre line of a new, free-standing wall.
WallDrag centreLine(WallDrag);

/// A drag from a place on a segment. From an end cap, or from a face within one thickness of it, the run goes on,
/// straight or round a bend. From the rest of a face a new run branches off; from beside a corner none does.
WallAddition addToWall(const WallOutline&, int segment, WallDrag, const plugin::ArtboardPoint& place);

}  // namespace kel::dv
