#pragma once

#include "framework/host/values/Color.h"
#include "platform/interface/suites/Documents.h"

namespace kel::plugin {

struct AIGridSpacing {
    float spacing = 0;
    int subdivisions = 0;
};

/// The document's grid. Its appearance belongs to the document; whether it is shown and snapped to belongs to the front
/// view.
class Grid {
public:
    bool __settings(AIGridSettings&) const;

    // When the host fails, getters return neutral values and setters return its error.
    AIGridSpacing spacing() const;
    Error setSpacing(const AIGridSpacing&);
    Error setSpacing(double spacing, int subdivisions);
    int style() const;
    Error setStyle(int);
    bool behindArt() const;
    Error setBehindArt(bool);
    /// The dark colour is that of the main grid lines.
    Color darkColor() const;
    Error setDarkColor(const Color&);
    /// The light colour is that of the subdivisions.
    Color lightColor() const;
    Error setLightColor(const Color&);

    bool visible() const;
    void setVisible(bool);
    void show() { setVisible(true); }
    void hide() { setVisible(false); }
    bool snaps() const;
    void setSnaps(bool);
};

}  // namespace kel::plugin
