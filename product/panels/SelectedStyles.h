#pragma once

namespace kel::dv {

/// Depending on a preference, new markup gets what the styles of the selected live markup have in common.
void takeOverSelectedStyles();
/// Shows these attributes in the panels for dimensions, labels and units. Without such markup the panels show their own
/// settings.
void showSelectedStyles();

}  // namespace kel::dv
