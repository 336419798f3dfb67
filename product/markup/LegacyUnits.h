#pragma once

namespace kel::dv {

/// The unit codes of documents from before version 7, in the numbering since. Others stay as they are.
int __convertDV3UnitsToDV7(int code);

}  // namespace kel::dv
