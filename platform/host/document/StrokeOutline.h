#pragma once

#include "platform/host/document/Path.h"

namespace platform::host {

/// The shapes that the stroke of a path covers, true to 0.05. Fill them by the even-odd rule when there are two rings.
class StrokeOutline {
public:
    StrokeOutline(const Path&, const AIStrokeStyle&);

    /// One entry for each piece of the stroke, several with dashes. A piece has one closed path that runs along its
    /// left side and back along the right one; a closed path without dashes two rings, that on the left last.
    const std::vector<std::vector<Path>>& pieces() const { return pieces_; }

private:
    std::vector<std::vector<Path>> pieces_;
};

}  // namespace platform::host
