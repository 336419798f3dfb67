#pragma once

namespace kel::dv {

class MarkupArt;

/// Markup follows the art that it measures. The current document's markup and measured art have to be loaded, see
/// `DocumentData::reloadMarkupSourceArtMaps`.
namespace liveUpdate {

/// Redraws the markup whose art has changed, removes what has lost its art, and after a paste releases the copies that
/// came without theirs. Whether anything changed.
bool run(bool afterPaste);
/// Locks and hides markup with the art that it measures. Whether anything changed.
bool followLockedAndHidden();
/// Draws one markup again, and what measures it. Whether it was.
bool redrawMarkupArt(const MarkupArt& markup);

}  // namespace liveUpdate

}  // namespace kel::dv
