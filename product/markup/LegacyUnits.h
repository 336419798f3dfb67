#pragma once

namespace kel::dv {

/// Converts a unit code of a document from before version 7 to the present numbering. Other codes stay as they are.
int __convertDV3UnitsToDV7(int code);

}  // namespace kel::dv
