#pragma once

#include "platform/interface/suites/Art.h"

#include <optional>
#include <vector>

namespace kel::dv {

/// Tells whose records an undo or a redo may have changed, so that the others need not be read again.
///
/// Only the product writes its records, but the host does not say which of these writes a step has taken back. The
/// document's next markup identifier serves as a clock: it grows, and undo sets it back with all the rest. So what was
/// written while it stood lower than it does after an undo is still as it was. After the largest identifier it starts
/// again at 1, and an undo across that may have changed anything.
class RecordHistory {
public:
    using Time = long long;
    enum class Step { undo, redo };

    /// The document has just been opened: there are no steps that the history has not seen.
    void beginWithDocument();
    /// The records of the art are written, or the art is found gone.
    void note(const AIArtHandle& art);
    /// Dates the notes since the last call. A late date does no harm.
    void date(Time now);
    /// The art that the step may have changed or brought back; nothing when it reaches beyond what the history knows.
    std::optional<std::vector<AIArtHandle>> follow(Step step, Time now);

private:
    struct Note {
        Time time;
        AIArtHandle art;
    };

    /// All that was done later than this has its note.
    std::optional<Time> completeAfter_;
    /// The time after the last undo or redo. All that can be redone has a note of this time.
    std::optional<Time> turnedAt_;
    /// The oldest comes first.
    std::vector<Note> notes_;
    std::vector<AIArtHandle> undated_;
};

}  // namespace kel::dv
