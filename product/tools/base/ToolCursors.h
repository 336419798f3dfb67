#pragma once

#include "framework/plugin/Cursor.h"

#include <memory>

namespace kel::dv {

/// The mouse cursors that all tools share. They live as long as any tool does.
class ToolCursors {
public:
    /// What a tool is doing: waiting for its first click, between clicks, or dragging.
    enum class Phase { idle, adding, dragging };
    /// What lies under the cursor.
    enum class Over { nothing, path, anchor };

    static std::shared_ptr<const ToolCursors> share();

    void show(Phase phase, Over over) const { cursors_[static_cast<int>(over)][static_cast<int>(phase)].enable(); }
    /// Shows the cursor for a locked or hidden layer.
    void showNoCanDo() const { noCanDo_.enable(); }

private:
    using Cursor = plugin::Cursor;

    Cursor noCanDo_{16000, {6, 6}};
    Cursor cursors_[3][3] = {{{16010, {8, 7}}, {16020, {8, 7}}, {16030, {1, 1}}},
                             {{16040, {8, 7}}, {16050, {8, 7}}, {16060, {1, 1}}},
                             {{16070, {8, 7}}, {16080, {8, 7}}, {16090, {1, 1}}}};
};

}  // namespace kel::dv
