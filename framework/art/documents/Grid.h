#pragma once

#include "framework/host/values/Color.h"
#include "platform/interface/suites/Documents.h"

namespace kel::plugin {

struct AIGridSpacing {
    float spacing = 0;
    int subdivisions = 0;
};

/// The document's grid. How it looks goes for the document; whether it shows and attracts, for the view in front.
class Grid {
public:
    bool __settings(AIGridSettings&) const;

    // Neutral answers when the host fails. Changes answer with its error.
    AIGridSpacing spacing() const;
    Error setSpacing(const AIGridSpacing&);
    Error setSpacing(double spacing, int subdivisions);
    int style() const;
    Error setStyle(int);
    bool behindArt() const;
    Error setBehindArt(bool);
    /// Of the main lines.
    Color darkColor() const;
    Error setDarkColor(const Color&);
    /// Of the lines between.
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
