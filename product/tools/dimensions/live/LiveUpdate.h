#pragma once

/// Markup follows the art that it measures. The current document's markup and measured art have to be loaded, see
/// `DocumentData::reloadMarkupSourceArtMaps`.
namespace kel::dv::liveUpdate {

/// Redraws the markup whose art has changed, removes what has lost its art, and after a paste links the copies with one
/// another. Whether anything changed.
bool run(bool afterPaste);
/// Locks and hides markup with the art that it measures. Whether anything changed.
bool followLockedAndHidden();

}  // namespace kel::dv::liveUpdate
