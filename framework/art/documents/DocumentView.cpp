#include "framework/art/documents/DocumentView.h"

#include "framework/host/suites/HostSuites.h"

namespace kel::plugin {

ArtboardRect DocumentView::bounds() const {
    AIRealRect bounds;
    host::documentView()->bounds(view_, &bounds);
    return bounds;
}

ArtboardPoint DocumentView::center() const {
    AIRealPoint center;
    host::documentView()->centre(view_, &center);
    return center;
}

void DocumentView::setCenter(const ArtboardPoint& center) const {
    const AIRealPoint point = center.toAIRealPoint();
    host::documentView()->setCentre(view_, &point);
}

double DocumentView::zoom() const {
    double zoom = 0;
    host::documentView()->zoom(view_, &zoom);
    return zoom;
}

void DocumentView::setZoom(double zoom) const { host::documentView()->setZoom(view_, zoom); }

AIScreenMode DocumentView::screenMode() const {
    AIScreenMode mode = 0;
    host::documentView()->screenMode(view_, &mode);
    return mode;
}

void DocumentView::setScreenMode(AIScreenMode mode) const { host::documentView()->setScreenMode(view_, mode); }

Point DocumentView::artworkPointToViewPoint(const ArtboardPoint& point) const {
    const AIRealPoint artwork = point.toAIRealPoint();
    AIPoint pixel;
    host::documentView()->toView(view_, &artwork, &pixel);
    return {static_cast<double>(pixel.h), static_cast<double>(pixel.v)};
}

ArtboardPoint DocumentView::viewPointToArtworkPoint(const Point& point) const {
    const AIPoint pixel = point.toAIPoint();
    AIRealPoint artwork;
    host::documentView()->toDocument(view_, &pixel, &artwork);
    return artwork;
}

Rect DocumentView::artworkRectToViewRect(const ArtboardRect& rect) const {
    const Point topLeft = artworkPointToViewPoint(rect.topLeft());
    const Point bottomRight = artworkPointToViewPoint(rect.bottomRight());
    return {topLeft.x, topLeft.y, bottomRight.x - topLeft.x, bottomRight.y - topLeft.y};
}

ArtboardRect DocumentView::viewRectToArtworkRect(const Rect& rect) const {
    return {viewPointToArtworkPoint(rect.topLeft()), viewPointToArtworkPoint(rect.bottomRight())};
}

}  // namespace kel::plugin
