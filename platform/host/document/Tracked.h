#pragma once

#include "platform/host/document/Journal.h"
#include "platform/host/document/Values.h"

namespace platform::host {

/// Owner of tracked values.
class Subject : public Shared {
public:
    /// Returns null while it belongs to no document.
    virtual Journal* journal() const = 0;
    /// Called at every change of a tracked value, before it; also when the change is undone or redone.
    virtual void changing(Aspects) = 0;
    /// Tells whether the owner has left its document. That is reported elsewhere, and its values no longer matter.
    virtual bool hasLeft() const { return false; }

    /// Tells whether it was made in the running turn: then its values need no keeping, for undo takes it away as a
    /// whole.
    bool isNew(const Journal& journal) const { return madeIn_ == journal.turn(); }

protected:
    std::uint32_t madeIn_ = 0;
};

/// A value whose changes are kept in the owner's journal: once a turn, however often it changes.
template <class T>
class Tracked {
public:
    Tracked() = default;
    explicit Tracked(T value) : value_(std::move(value)) {}

    const T& operator*() const { return value_; }
    const T* operator->() const { return &value_; }

    /// The caller must change the value at once.
    T& edit(Subject& owner, Aspects aspects) {
        Journal* journal = owner.journal();
        if (journal && journal->recording() && turn_ != journal->turn() && !owner.isNew(*journal)) {
            turn_ = journal->turn();
            journal->record(std::make_unique<Exchange>(owner, *this, aspects));
        }
        owner.changing(aspects);
        return value_;
    }
    void set(Subject& owner, Aspects aspects, T value) {
        if (!same(value_, value)) edit(owner, aspects) = std::move(value);
    }

private:
    /// Holds the value that is not in force.
    class Exchange final : public Change {
    public:
        Exchange(Subject& owner, Tracked& tracked, Aspects aspects)
            : owner_(&owner), tracked_(tracked), other_(tracked.value_), aspects_(aspects) {}
        void undo() override { exchange(); }
        void redo() override { exchange(); }
        Aspects aspects() const override { return aspects_; }
        const void* subject() const override { return &tracked_; }
        bool differs() const override { return !owner_->hasLeft() && !same(tracked_.value_, other_); }

    private:
        void exchange() {
            owner_->changing(aspects_);
            std::swap(tracked_.value_, other_);
        }

        Ref<Subject> owner_;
        Tracked& tracked_;
        T other_;
        Aspects aspects_;
    };

    T value_{};
    std::uint32_t turn_ = 0;
};

}  // namespace platform::host
