#include "product/tools/dimensions/live/LiveUpdate.h"

namespace kel::dv::liveUpdate {

// Still to come.
bool run(bool /*afterPaste*/) { return false; }
bool followLockedAndHidden() { return false; }

}  // namespace kel::dv::liveUpdate
