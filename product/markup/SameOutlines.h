#pragma once

#include "product/markup/FormerPlace.h"

#include <map>
#include <optional>
#include <utility>
#include <vector>

namespace kel::dv {

/// Paths that look as before, though they start elsewhere now, or run backwards. Each is compared once, so this serves
/// for one look at the document.
class SameOutlines {
public:
    struct Outline {
        FormerPlace::Segments segments;
        bool runsBackwards;
    };
    /// Null when the path looks different.
    const Outline* of(SourceArt&);

private:
    std::map<long long, std::optional<Outline>> known_;
};

/// Paths may look as before, though their segments have changed places. The clicks of markup then stay where they were,
/// if it has not gone along, and all that it measures looks as before. Pieces of other markup do not tell, since they
/// are drawn anew only later.
std::vector<std::pair<SourceArtData*, FormerPlace::Found>> unmovedClicks(const MarkupArt&, SameOutlines&);

}  // namespace kel::dv
