#pragma once

namespace kel::dv {

/// Shows in the panels for dimensions, labels and units what the styles of the selected live markup have in common;
/// depending on a preference, new markup gets those attributes too. Without such markup the panels show their own
/// settings. The document's linked art has to be loaded.
void updateStyledPanelsFromArt();

}  // namespace kel::dv
