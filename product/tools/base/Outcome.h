#pragma once

#include "product/events/Readout.h"

#include <functional>
#include <string>

namespace kel::dv {

/// What came of a drawing. Unless it is done, all that the tool has changed is taken back.
struct Outcome {
    enum Result {
        done,
        /// There is nothing to draw here, and the gesture goes on.
        nothing,
        /// There is nothing to draw, and the text is shown in red beside the cursor. The gesture goes on.
        warned,
        /// The gesture is over. The text, if there is one, is shown in an alert.
        refused,
        /// The gesture is over, with the alert "Artwork must be clicked".
        missedArtwork
    };

    Result result = done;
    std::string text = {};
    /// Corrects the read-out, which starts with the tool's options, the first click, the cursor and the drawn art.
    std::function<void(Readout&)> amendReadout = nullptr;

    explicit operator bool() const { return result == done; }
    bool endsGesture() const { return result == refused || result == missedArtwork; }
};

// A tool's `draw` returns one of these.
inline Outcome drawn(std::function<void(Readout&)> amendReadout = nullptr) {
    return {.amendReadout = std::move(amendReadout)};
}
inline Outcome nothingDrawn() { return {Outcome::nothing}; }
Outcome warn(const char* textKey);
Outcome refuse(const char* textKey);
inline Outcome refuseSilently() { return {Outcome::refused}; }
inline Outcome refuseWithoutArtwork() { return {Outcome::missedArtwork}; }

}  // namespace kel::dv
