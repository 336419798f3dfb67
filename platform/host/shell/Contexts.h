#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Journal.h"
#include "platform/host/shell/HostRecords.h"

#include <functional>
#include <list>

namespace platform::host {

struct Context : Handled<Context, AIAppContextHandle> {
    /// Its changes join the newest step: by the kind that the plug-in set, or by the message that is being handled.
    bool appends = false, joins = false;
    bool suspended = false;
};

/// The application contexts that are open, each inside the one before. Only inside of one may the plug-in change
/// documents.
class Contexts {
public:
    /// For a message; answers how many are open around it.
    std::size_t open(bool joins);
    /// What the message pushed and left open ends with it, and is counted.
    void close(std::size_t level);
    void dropAbove(std::size_t level);

    Error push(AIAppContextHandle*);
    Error pop(AIAppContextHandle);
    /// The innermost one: only contexts pushed meanwhile count.
    Error suspend(AIAppContextHandle*);
    Error resume(AIAppContextHandle);
    /// Of the innermost one; kUndoAppend, anything else is the ordinary one.
    Error setUndoKind(std::int32_t);

    bool mayChange() const { return !stack_.empty() && !stack_.back().suspended; }
    Step step() const;
    ContextCounts counts() const;
    void countRefusal() { ++refused_; }

    /// Called when the step of coming changes may be another.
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
