/*
 * Keeps a document's live stories in a map by number, makes copies of them, and holds the named
 * styles and the selected spans. setAlive moves a story into or out of the map; duplicate and its
 * undo step Presence both use it, and it drops the cached list and the selected spans of a story
 * that leaves. Spans are stored as given and fitted to the text when selection() reads them, so
 * select and deselect work from that reading.
 */
#include "platform/host/text/Stories.h"

#include "platform/host/text/PointText.h"

#include <algorithm>

namespace platform::host {

/// A story without art came or went.
class Stories::Presence final : public Change {
public:
    explicit Presence(Story& story) : story_(&story) {}
    void undo() override { story_->stories().setAlive(*story_, false); }
    void redo() override { story_->stories().setAlive(*story_, true); }
    Aspects aspects() const override { return aspect::art; }

private:
    Ref<Story> story_;
};

Stories::Stories(Document& document) : home_(&document.home()) {
    for (const TextStyle::Kind kind : {TextStyle::Kind::characters, TextStyle::Kind::paragraphs})
        styles_[index(kind)] = Tracked(std::vector{Ref(new TextStyle(*this, kind, u"Normal"))});
}

const std::vector<Story*>& Stories::all() const {
    // An empty list means that it is out of date; setAlive clears it on each change.
    if (listed_.empty())
        for (const auto& [number, story] : stories_) listed_.push_back(story);
    return listed_;
}

Story& Stories::duplicate(const Story& original) {
    // The map holds bare pointers, so loose_ keeps the copy and redo can list it again after an
    // undo.
    Story& copy = *loose_.emplace_back(new Story(*this));
    copy.content_ = Tracked(*original.content_);
    setAlive(copy, true);
    if (Journal* changes = journal()) changes->record(std::make_unique<Presence>(copy));
    return copy;
}

void Stories::setAlive(Story& story, bool alive) {
    if (story.alive_ == alive) return;
    story.alive_ = alive;
    listed_.clear();
    if (alive) {
        // Numbers grow as stories are made, so a new one belongs at the end. The hint does not
        // decide the place: one that comes back still lands by its number.
        stories_.emplace_hint(stories_.end(), story.number_, &story);
    } else {
        stories_.erase(story.number_);
        std::erase_if(selection_, [&story](const Selected& selected) { return selected.story == &story; });
    }
}

TextStyle* Stories::findStyle(TextStyle::Kind kind, std::u16string_view name) const {
    for (const Ref<TextStyle>& style : styles(kind))
        if (style->name() == name) return style.get();
    return nullptr;
}

TextStyle& Stories::addStyle(TextStyle::Kind kind, std::u16string name) {
    auto& styles = styles_[index(kind)].edit(*this, aspect::resources);
    return *styles.emplace_back(new TextStyle(*this, kind, std::move(name)));
}

std::vector<Stories::Selected> Stories::selection() const {
    std::vector<Selected> selected;
    for (const auto& [story, span] : selection_) {
        // The text may have shrunk since. A span 4–10 reads as 4–6 in a text of 6 units, and as
        // the empty 3–3 in one of 3.
        const TextSpan left =
            story->clamped(static_cast<std::int64_t>(span.start), static_cast<std::int64_t>(span.end));
        if (left.size()) selected.push_back({story, left});
    }
    return selected;
}

void Stories::deselect(Story& story, TextSpan span) {
    std::vector<Selected> left;
    for (const Selected& selected : selection()) {
        if (selected.story != &story) {
            left.push_back(selected);
            continue;
        }
        // Taking 3–5 out of 2–8 leaves 2–3 and 5–8. A part that does not exist comes out with its
        // start at or behind its end, so the ends are compared and not subtracted.
        const TextSpan before{selected.span.start, std::min(selected.span.end, span.start)};
        const TextSpan behind{std::max(selected.span.start, span.end), selected.span.end};
        if (before.start < before.end) left.push_back({&story, before});
        if (behind.start < behind.end) left.push_back({&story, behind});
    }
    selection_ = std::move(left);
}

void Stories::select(Story& story, TextSpan span) {
    // Joins what it overlaps or touches.
    for (const Selected& selected : selection())
        if (selected.story == &story && selected.span.start <= span.end && selected.span.end >= span.start)
            span = {std::min(span.start, selected.span.start), std::max(span.end, selected.span.end)};
    // With 2–4 and 6–9 selected, adding 4–6 has grown to 2–9 by now. The old pieces must go, or
    // the same text would be selected twice.
    deselect(story, span);
    const auto order = [](const Selected& s) { return std::pair(s.story->number_, s.span.start); };
    const Selected added{&story, span};
    selection_.insert(std::upper_bound(selection_.begin(), selection_.end(), added,
                                       [&](const Selected& a, const Selected& b) { return order(a) < order(b); }),
                      added);
}

Story* Stories::focus() const {
    const Art* art = home_->document ? home_->document->textFocus() : nullptr;
    const PointText* text = art ? textOf(*art) : nullptr;
    return text ? &text->story() : nullptr;
}

void Stories::setFocus(Story* story) {
    // A story without a frame clears the focus, just as null does.
    home_->document->setTextFocus(story && story->frame() ? story->frame()->art() : nullptr);
}

Journal* Stories::journal() const { return home_->document ? &home_->document->journal() : nullptr; }

void Stories::changing(Aspects aspects) {
    if (!home_->document) return;
    home_->document->resources().changing(aspects);
    // A changed style can alter the look of any text that uses it, so the stories are told of a
    // change of art.
    for (Story* story : all()) story->changing(aspect::art);
}

}  // namespace platform::host
