/*
 * Leads from a piece of art to its frame in the text engine, and from a frame back to its art. The
 * lookups start at iTextFrame(), which asks the host anew each time, so a view stores no engine
 * frame. A null frame stands for art without text, and each lookup turns it into its own empty
 * result. In the other direction, ofFrame() builds views that own their wrappers.
 */
#include "framework/text/TextArt.h"

#include "framework/art/Art.h"
#include "framework/text/TextLine.h"
#include "framework/text/TextRange.h"
#include "framework/text/TextStory.h"

namespace kel::plugin {

// The owning pointer is either null or equal to art_, so the methods use art_ in both cases.
// Without ownership, the caller must keep the wrapper alive as long as the view is used.
TextArt::TextArt(Art* art, bool owns) : art_(art), owned_(owns ? art : nullptr) {
    host::textFrame();
    acquireTextEngine();
}

TextArt::TextArt(const TextArt& other) : TextArt(other.art_ ? other.art_->clone().release() : nullptr, true) {}

// The header only declares Art, and unique_ptr needs the full type to delete it.
TextArt::~TextArt() = default;

std::unique_ptr<TextArt> TextArt::ofFrame(const ATE::ITextFrame& frame) {
    AIArtHandle art = nullptr;
    if (frame.IsNull() || host::textFrame()->artOfEngineFrame(frame.GetRef(), &art) != error::none || !art)
        return nullptr;
    return std::make_unique<TextArt>(std::make_unique<Art>(art).release(), true);
}

std::vector<std::unique_ptr<TextArt>> TextArt::ofFrames(const ATE::ITextFramesIterator& frames) {
    std::vector<std::unique_ptr<TextArt>> views;
    // Next() runs after a skipped frame too. The walk uses the caller's own iterator, which is at
    // its end afterwards.
    for (; !frames.IsNull() && frames.IsNotDone(); frames.Next())
        if (auto view = ofFrame(frames.Item())) views.push_back(std::move(view));
    return views;
}

ATE::ITextFrame TextArt::iTextFrame() const {
    if (!art_) return {};
    ATE::_TextFrame* frame = nullptr;
    const bool isText = host::textFrame()->engineFrame(art_->artHandle(), &frame) == error::none;
    return ATE::ITextFrame(isText ? frame : nullptr);
}

Ref<TextRange> TextArt::textRange() const {
    const ATE::ITextFrame frame = iTextFrame();
    return frame.IsNull() ? nullptr : TextRange::acquire(frame.GetTextRange(true).GetRef());
}

Ref<TextStory> TextArt::parentStory() const {
    const ATE::ITextFrame frame = iTextFrame();
    return frame.IsNull() ? nullptr : TextStory::acquire(frame.GetStory().GetRef());
}

std::vector<Ref<TextLine>> TextArt::textLines() const {
    const ATE::ITextFrame frame = iTextFrame();
    return frame.IsNull() ? std::vector<Ref<TextLine>>() : TextLine::acquireAll(frame.GetTextLinesIterator());
}

}  // namespace kel::plugin
