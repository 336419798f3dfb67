#pragma once

namespace kel::dv {

class MarkupArt;

/// Markup follows the art that it measures. The current document's markup and measured art have to be loaded, see
/// `DocumentData::reloadMarkupSourceArtMaps`.
namespace liveUpdate {

/// Redraws the markup whose art has changed, removes what has lost its art, and after a paste releases the copies that
/// came without theirs. Between an undo and the next edit all that waits. Returns whether anything changed.
bool run(bool afterPaste);
/// Takes the place of `run` while nothing may be redrawn. A saved document cannot tell every change of measured art,
/// nor the user's art from the pieces of markup, so this marks the markup as outdated and lifts such art out. Markup
/// whose art is gone goes at once. The linked art has to be searched anew before the next `run`.
void secureChanges(bool afterPaste);
/// Locks and hides markup with the art that it measures. Returns whether anything changed.
bool followLockedAndHidden();
/// Redraws one markup, and the markup that measures it. Returns whether it was redrawn.
bool redrawMarkupArt(const MarkupArt& markup);

}  // namespace liveUpdate

}  // namespace kel::dv
