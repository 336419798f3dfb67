#include "product/markup/links/RecordHistory.h"

#include <algorithm>
#include <functional>
#include <limits>
#include <utility>

namespace kel::dv {

namespace {

/// Enough for all of 16,000 dimensions to be drawn again ten times.
constexpr std::ptrdiff_t mostNotes = 1 << 20;

}  // namespace

void RecordHistory::beginWithDocument() { completeAfter_ = std::numeric_limits<Time>::min(); }

void RecordHistory::note(const AIArtHandle& art) {
    if (undated_.empty() || undated_.back() != art) undated_.push_back(art);
}

void RecordHistory::date(Time now) {
    if (!completeAfter_) completeAfter_ = now;
    // A gesture that is taken back sets the clock back too, and the notes have to stay in order.
    if (!notes_.empty()) now = std::max(now, notes_.back().time);
    for (const AIArtHandle& art : undated_) notes_.push_back({now, art});
    undated_.clear();
    if (std::ssize(notes_) <= mostNotes) return;
    const auto kept = notes_.end() - mostNotes / 2;
    completeAfter_ = std::max(*completeAfter_, kept->time);
    notes_.erase(notes_.begin(), kept);
}

std::optional<std::vector<AIArtHandle>> RecordHistory::follow(Step step, Time now) {
    const std::optional<Time> from = step == Step::undo ? now : turnedAt_;
    // The clock has started again at 1 if an undo sets it ahead of all notes.
    const bool hasRestarted = step == Step::undo && !notes_.empty() && notes_.back().time < now;
    turnedAt_ = now;
    std::vector<AIArtHandle> art = std::exchange(undated_, {});
    if (hasRestarted || !from || !completeAfter_ || *from <= *completeAfter_) {
        notes_.clear();
        completeAfter_ = now;
        return {};
    }
    for (; !notes_.empty() && notes_.back().time >= *from; notes_.pop_back()) art.push_back(notes_.back().art);
    std::ranges::sort(art, std::less<>());
    art.erase(std::unique(art.begin(), art.end()), art.end());
    // The next step, in either direction, may concern the same art.
    undated_ = art;
    date(now);
    return art;
}

}  // namespace kel::dv
