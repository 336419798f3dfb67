#pragma once

#include "framework/host/values/ArtboardPoint.h"

#include <vector>

// The shapes of doors and windows, as they lie in a level wall: the origin is the clicked place on its upper face, x
// runs along that face and y across the wall.

namespace kel::dv {

// These values are stored in the preferences.
enum class DoorStyle : int {
    leftHinge = 10,
    rightHinge = 20,
    doubleHinge = 30,
    accordion = 40,
    sliding = 50,
    pocket = 60
};
enum class WindowStyle : int { fixed = 0, doubleHung, sliding, casementLeft, casementRight, casementDouble };
enum class Visibility : int { hidden = 0, shown = 1 };

struct OpeningShape {
    enum class Form { line, polygon, arc };
    /// Most pens are derived from the style of the wall.
    enum class Pen {
        /// The shape looks as new art does.
        none,
        /// The wall's stroke without a fill.
        outline,
        /// The wall's stroke and fill.
        leaf,
        /// A stroke in the fill colour of the opening, or else of the wall, which hides a face.
        cover,
        /// A stroke in the fill colour of the wall, or else of the opening, which goes on with a face.
        face
    };

    Form form;
    Pen pen;
    /// An arc has three points: its centre, its start and, counter-clockwise from there, its end.
    std::vector<plugin::ArtboardPoint> points;
};

struct Opening {
    /// The length that the face must have behind the click, and ahead of it.
    double roomBehind = 0, roomAhead = 0;
    /// The lowest shape comes first.
    std::vector<OpeningShape> shapes = {};
};

struct OpeningSize {
    double width, thickness;
};

Opening doorOpening(DoorStyle, const OpeningSize&, const plugin::Angle& swing, bool showsSwingLine);
Opening windowOpening(WindowStyle, const OpeningSize&, Visibility wall, Visibility frame);

}  // namespace kel::dv
