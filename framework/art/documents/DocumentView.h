#pragma once

#include "framework/host/values/ArtboardRect.h"
#include "framework/host/values/Rect.h"

namespace kel::plugin {

using AIScreenMode = std::int32_t;

/// A window's view of a document. Artwork positions are points, view positions whole pixels.
class DocumentView {
public:
    explicit DocumentView(AIDocumentViewHandle view) : view_(view) {}

    AIDocumentViewHandle viewHandle() const { return view_; }
    /// Returns the area of the artwork that the view shows.
    ArtboardRect bounds() const;
    ArtboardPoint center() const;
    void setCenter(const ArtboardPoint&) const;
    /// A zoom of 1 is 100 %. Returns 0 when the host fails.
    double zoom() const;
    void setZoom(double) const;
    AIScreenMode screenMode() const;
    void setScreenMode(AIScreenMode) const;

    Point artworkPointToViewPoint(const ArtboardPoint&) const;
    ArtboardPoint viewPointToArtworkPoint(const Point&) const;
    Rect artworkRectToViewRect(const ArtboardRect&) const;
    ArtboardRect viewRectToArtworkRect(const Rect&) const;

private:
    AIDocumentViewHandle view_;
};

}  // namespace kel::plugin
