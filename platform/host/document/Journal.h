#pragma once

#include "platform/host/document/Shared.h"

#include <cstdint>
#include <deque>
#include <memory>
#include <vector>

namespace platform::host {

/// What a change was about, as bits. Decides on notifications, undo steps and the modified flag.
using Aspects = std::uint32_t;
namespace aspect {
/// Art made, deleted, moved, reshaped, restyled, locked, hidden or its text changed.
inline constexpr Aspects art = 1;
inline constexpr Aspects selection = 2;
/// Layers made, deleted, reordered; their title, colour or another option.
inline constexpr Aspects layers = 4, layerOptions = 8;
/// Dictionaries of art and document; names and identifiers of art.
inline constexpr Aspects records = 16, names = 32;
/// Symbols, patterns, gradients, named colours and styles; artboards; grid.
inline constexpr Aspects resources = 64, artboards = 128, grid = 256;
}  // namespace aspect

/// One change of a document that can be taken back.
class Change {
public:
    virtual ~Change() = default;
    virtual void undo() = 0;
    virtual void redo() = 0;

    virtual Aspects aspects() const = 0;
    /// Identifies what was changed. Among several changes with the same subject, the first knows the original state.
    virtual const void* subject() const { return this; }
    /// Tells whether what it changed differs now from how it was before.
    virtual bool differs() const { return true; }
};

/// The changes of a turn, a gesture or an undo step, in order.
class ChangeList {
public:
    bool empty() const { return changes_.empty(); }
    void add(std::unique_ptr<Change> change) { changes_.push_back(std::move(change)); }
    void append(ChangeList&& later);
    void undo();
    void redo();
    /// What differs from the state before the first change. Costs what changed, never the size of the document.
    Aspects differences() const;

private:
    std::vector<std::unique_ptr<Change>> changes_;
};

/// Where the changes of a turn go.
enum class Step {
    /// The changes make one new undo step; during a gesture they are part of the gesture's one step.
    ordinary,
    /// The changes join the newest undo step; without one they stay for good.
    join
};

/// Every change of a document, for the revert of earlier messages of a gesture, for the user's undo and redo, and for
/// telling what a turn changed. Outside of turns nothing is recorded: what is changed then stays for good.
class Journal {
public:
    // Turns, opened and closed by the host
    void beginTurn();
    /// Returns what really differs from the start of the turn; during a gesture 0.
    Aspects endTurn(Step = Step::ordinary);
    /// A gesture lasts from before the turn of the mouse down until after the turn of the mouse up.
    void beginGesture();
    /// Returns what really differs from the press.
    Aspects endGesture();
    bool inGesture() const { return inGesture_; }

    /// Tells whether anything was changed since the turn or gesture began and not taken back.
    bool changed() const { return !running_.empty() || !gesture_.empty(); }
    /// Takes back the changes of the gesture's finished turns; those of the running turn stay.
    void revert();

    // These are the user's undo and redo. Their changes are reported at the end of the turn, and make no step.
    bool canUndo() const { return !undo_.empty(); }
    bool canRedo() const { return !redo_.empty(); }
    bool undo();
    bool redo();

    // Objects record their changes through these.
    bool recording() const { return recording_; }
    /// Keeps a change that was just made. Ignored outside of turns.
    void record(std::unique_ptr<Change>);
    /// This number differs for every turn of every document. An object that stores it with a value can tell whether the
    /// value's state before the turn has been recorded already.
    std::uint32_t turn() const { return turn_; }

private:
    /// Returns what differs.
    Aspects keep(ChangeList&&, Step);

    bool recording_ = false, inGesture_ = false;
    std::uint32_t turn_ = 0;
    /// These are the aspects that undo and redo have changed in the running turn.
    Aspects undone_ = 0;
    ChangeList running_, gesture_;
    Step gestureStep_ = Step::join;
    std::deque<ChangeList> undo_, redo_;
};

}  // namespace platform::host
