#pragma once

#include <set>

namespace kel::dv {

class DocumentData;

/// The host carries measured art to the dimension layer when it is grouped with its markup, or pasted in front of it.
/// There it would lose its scale, so it goes back to the layer that it came from, with all that has arrived with it.
/// Returns whether there was any among the measured art with these identifiers.
bool returnCarriedArt(DocumentData&, const std::set<long long>& sourceIDs);

}  // namespace kel::dv
