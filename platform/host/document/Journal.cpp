/*
 * Collects changes into undo steps. Changes recorded in a turn gather in `running_`; endTurn()
 * hands them to keep(), or during a gesture to `gesture_`, which endGesture() keeps as a whole.
 * Undo and redo move whole steps between two stacks and leave their differences in `undone_` for
 * the next keep() to report.
 */
#include "platform/host/document/Journal.h"

#include <iterator>
#include <unordered_set>

namespace platform::host {

namespace {

constexpr std::size_t keptSteps = 200;

}  // namespace

void ChangeList::append(ChangeList&& later) {
    if (changes_.empty()) {
        changes_ = std::move(later.changes_);
    } else {
        changes_.insert(changes_.end(), std::make_move_iterator(later.changes_.begin()),
                        std::make_move_iterator(later.changes_.end()));
    }
    later.changes_.clear();
}

void ChangeList::undo() {
    for (auto change = changes_.rbegin(); change != changes_.rend(); ++change) (*change)->undo();
}

void ChangeList::redo() {
    for (const auto& change : changes_) change->redo();
}

Aspects ChangeList::differences() const {
    Aspects found = 0;
    std::unordered_set<const void*> seen;
    for (const auto& change : changes_) {
        const Aspects aspects = change->aspects();
        // The first change of a subject knows its original state, so later ones are not asked.
        // Aspects already found need no comparison.
        if ((aspects & ~found) && seen.insert(change->subject()).second && change->differs()) found |= aspects;
    }
    return found;
}

void Journal::beginTurn() {
    // The counter is shared by all journals, and starts at 1 because 0 is the number before any
    // turn.
    static std::uint32_t turns = 0;
    turn_ = ++turns;
    recording_ = true;
}

Aspects Journal::endTurn(Step step) {
    recording_ = false;
    if (!inGesture_) return keep(std::exchange(running_, {}), step);
    // One ordinary turn with changes is enough to give the whole gesture its own undo step.
    if (!running_.empty() && step == Step::ordinary) gestureStep_ = Step::ordinary;
    gesture_.append(std::exchange(running_, {}));
    return 0;
}

void Journal::beginGesture() {
    inGesture_ = true;
    gestureStep_ = Step::join;
}

Aspects Journal::endGesture() {
    inGesture_ = false;
    return keep(std::exchange(gesture_, {}), gestureStep_);
}

Aspects Journal::keep(ChangeList&& changes, Step step) {
    const Aspects differences = changes.differences();
    // A mere change of selection makes no step and so leaves the redo stack intact.
    if (differences & ~aspect::selection) {
        if (step == Step::ordinary) {
            undo_.push_back(std::move(changes));
            redo_.clear();
            if (undo_.size() > keptSteps) undo_.pop_front();
        } else if (!undo_.empty()) {
            undo_.back().append(std::move(changes));
        }
    }
    return differences | std::exchange(undone_, 0);
}

void Journal::revert() {
    if (gesture_.empty()) return;
    // The running turn is newer, so it must be undone first and is then redone on top of the state
    // before the gesture.
    running_.undo();
    gesture_.undo();
    gesture_ = {};
    running_.redo();
    gestureStep_ = Step::join;
}

void Journal::record(std::unique_ptr<Change> change) {
    if (recording_) running_.add(std::move(change));
}

bool Journal::undo() {
    if (undo_.empty()) return false;
    ChangeList step = std::move(undo_.back());
    undo_.pop_back();
    // The differences are taken before undoing, since afterwards the values equal their old state;
    // redo() therefore asks after redoing.
    undone_ |= step.differences();
    step.undo();
    redo_.push_back(std::move(step));
    return true;
}

bool Journal::redo() {
    if (redo_.empty()) return false;
    ChangeList step = std::move(redo_.back());
    redo_.pop_back();
    step.redo();
    undone_ |= step.differences();
    undo_.push_back(std::move(step));
    return true;
}

}  // namespace platform::host
