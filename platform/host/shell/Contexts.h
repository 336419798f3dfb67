#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Journal.h"
#include "platform/host/shell/HostRecords.h"

#include <functional>
#include <list>

namespace platform::host {

struct Context : Handled<Context, AIAppContextHandle> {
    /// The context's changes join the newest undo step: `appends` because the plug-in set that kind, `joins` because of
    /// the message that is being handled.
    bool appends = false, joins = false;
    bool suspended = false;
};

/// The application contexts that are open, each inside the one before. Only inside of one may the plug-in change
/// documents.
class Contexts {
public:
    /// Opens a context for a message, and returns how many are open around it.
    std::size_t open(bool joins);
    /// What the message pushed and left open ends with it, and is counted.
    void close(std::size_t level);
    void dropAbove(std::size_t level);

    Error push(AIAppContextHandle*);
    Error pop(AIAppContextHandle);
    /// Suspends the innermost context, so that only contexts pushed afterwards count.
    Error suspend(AIAppContextHandle*);
    Error resume(AIAppContextHandle);
    /// Sets the undo kind of the innermost context. Anything but kUndoAppend means the ordinary kind.
    Error setUndoKind(std::int32_t);

    bool mayChange() const { return !stack_.empty() && !stack_.back().suspended; }
    Step step() const;
    ContextCounts counts() const;
    void countRefusal() { ++refused_; }

    /// This is called when the coming changes may belong to another undo step.
    std::function<void()> onStepChange;

private:
    Context& add(bool joins);
    void changed() {
        if (onStepChange) onStepChange();
    }

    std::list<Context> stack_;
    int unbalanced_ = 0, refused_ = 0;
};

}  // namespace platform::host
