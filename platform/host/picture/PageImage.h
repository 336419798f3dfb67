#pragma once

#include "platform/host/document/Document.h"
#include "platform/host/shell/HostRecords.h"

namespace platform::host {

struct PictureOptions {
    /// The scale is in pixels per point.
    double scale = 1;
    /// The area is in document coordinates. Without one, the first artboard is drawn.
    std::optional<AIRealRect> area;
    /// The drawing calls of the overlay's last pass: the picture then shows the visible area at its zoom.
    const std::vector<DrawingCall>* overlay = nullptr;
};

/// Writes a PNG file of what is visible. Hidden art, guides and the grid are left out.
Error drawPicture(Document&, const std::string& path, const PictureOptions& = {});

}  // namespace platform::host
