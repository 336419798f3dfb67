/*
 * A weak pointer finds the cursors that living tools hold; when none does, the next call makes new
 * ones.
 */
#include "product/tools/base/ToolCursors.h"

namespace kel::dv {

std::shared_ptr<const ToolCursors> ToolCursors::share() {
    static std::weak_ptr<const ToolCursors> shared;
    std::shared_ptr<const ToolCursors> cursors = shared.lock();
    if (!cursors) shared = cursors = std::make_shared<ToolCursors>();
    return cursors;
}

}  // namespace kel::dv
