/*
 * Keeps the open contexts as a stack, whose innermost entry decides whether documents may change
 * and whether changes join the newest undo step. A message opens a level and closes it with the
 * number it got, and the plug-in pushes and pops in between. Changes that can affect the undo step
 * are announced through onStepChange.
 */
#include "platform/host/shell/Contexts.h"

#include "platform/interface/suites/Documents.h"

namespace platform::host {

Context& Contexts::add(bool joins) {
    Context& context = stack_.emplace_back();
    context.joins = joins;
    changed();
    return context;
}

std::size_t Contexts::open(bool joins) {
    const std::size_t level = stack_.size();
    // A message nested in a joining one joins as well; testing `level` first keeps back() off an
    // empty stack.
    add(joins || (level && stack_.back().joins));
    return level;
}

// With level 1 and two contexts left open by the plug-in, the stack holds 4: dropAbove(2) removes
// and counts two, then the message's own goes uncounted. If the plug-in popped that one too,
// nothing is left to remove here.
void Contexts::close(std::size_t level) {
    dropAbove(level + 1);
    if (stack_.size() > level) stack_.pop_back();
    changed();
}

void Contexts::dropAbove(std::size_t level) {
    while (stack_.size() > level) {
        stack_.pop_back();
        ++unbalanced_;
    }
}

Error Contexts::push(AIAppContextHandle* handle) {
    if (!handle) return error::badArgument;
    *handle = add(!stack_.empty() && stack_.back().joins).handle();
    return error::none;
}

Error Contexts::pop(AIAppContextHandle handle) {
    Context* context = nullptr;
    const Error refused = Context::find(handle, context);
    // Only the innermost context can be popped; any other handle leaves the stack as it is and
    // counts as unbalanced.
    if (refused || context != &stack_.back()) {
        ++unbalanced_;
        return refused ? refused : error::badArgument;
    }
    stack_.pop_back();
    changed();
    return error::none;
}

Error Contexts::suspend(AIAppContextHandle* handle) {
    if (!handle) return error::badArgument;
    if (!mayChange()) return error::noContext;
    stack_.back().suspended = true;
    *handle = stack_.back().handle();
    return error::none;
}

Error Contexts::resume(AIAppContextHandle handle) {
    Context* context = nullptr;
    if (const Error refused = Context::find(handle, context)) return refused;
    // A context need not be the innermost to be resumed, but it must be suspended.
    if (!context->suspended) return error::badArgument;
    context->suspended = false;
    changed();
    return error::none;
}

Error Contexts::setUndoKind(std::int32_t kind) {
    if (!mayChange()) return error::noContext;
    stack_.back().appends = kind == kUndoAppend;
    changed();
    return error::none;
}

Step Contexts::step() const {
    return !stack_.empty() && (stack_.back().appends || stack_.back().joins) ? Step::join : Step::ordinary;
}

ContextCounts Contexts::counts() const { return {static_cast<int>(stack_.size()), unbalanced_, refused_}; }

}  // namespace platform::host
