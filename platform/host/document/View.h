#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Values.h"

namespace platform::host {

/// The one window onto a document. Undo does not cover it.
class View final : public Handled<View, AIDocumentViewHandle> {
public:
    /// This is the view's corner on the screen, in pixels.
    static constexpr AIPoint corner{1500, 100};

    struct State {
        /// The document point at its top left.
        AIRealPoint origin;
        double zoom = 1;
        std::int32_t width = 800, height = 600;
        std::int32_t screenMode = 0;
        bool gridShown = false, gridSnaps = false;

        /// Tells whether both show the same part of the document at the same size.
        bool showsSame(const State&) const;
    };

    const State& state() const { return state_; }
    void set(const State&);
    /// Grows with every change of what it shows: scroll, zoom, size.
    std::uint64_t changes() const { return changes_; }

    AIRealRect visible() const;
    AIRealPoint centre() const;
    void setCentre(const AIRealPoint&);
    /// Zooming keeps the centre.
    void setZoom(double);
    /// Coordinates are rounded, halves away from zero.
    AIPoint toView(const AIRealPoint&) const;
    AIRealPoint toDocument(const AIPoint&) const;

private:
    State state_;
    std::uint64_t changes_ = 0;
};

}  // namespace platform::host
