/*
 * Joins an art to its text through a frame that has a story of its own. The frame composes its
 * layout when it is first asked for and drops it at each change. Frame and story can outlive the
 * text, so its destructor cuts their links back.
 */
#include "platform/host/text/PointText.h"

namespace platform::host {

Frame::Frame(Art& art) : art_(&art), story_(new Story(art.document().stories())) { story_->frame_ = this; }

const TextLayout& Frame::layout() const {
    if (!layout_) layout_ = std::make_unique<const TextLayout>(*story_);
    return *layout_;
}

void Frame::changing(Aspects aspects) {
    layout_.reset();
    // A frame that is still referenced after its text has ended has no art to tell.
    if (art_) art_->changing(aspects);
}

PointText::PointText(Art& art) : frame_(new Frame(art)) {}

PointText::~PointText() {
    // From here on `Frame::alive` is false, so calls with an old handle are refused.
    frame_->art_ = nullptr;
    story().frame_ = nullptr;
}

AIRealRect PointText::bounds(const AIRealMatrix& toPage, bool strokes) const {
    const TextLayout& layout = frame_->layout();
    return apply(toPage, strokes ? outset(layout.box, layout.strokeMargin) : layout.box);
}

void PointText::setAlive(bool alive) { story().stories().setAlive(story(), alive); }

// The look at the start answers for the whole text, even if later runs differ.
bool PointText::hasFill() const { return paintOf(story().formatAt(0)).fillPaint; }
bool PointText::hasStroke() const { return paintOf(story().formatAt(0)).strokePaint; }

void PointText::scaleStrokes(double factor) {
    if (factor == 1) return;
    story().format({0, story().size()}, [factor](TextFormat& format) {
        format.local.set(Attribute::LineWidth, static_cast<float>(format.get<float>(Attribute::LineWidth) * factor));
    });
}

static void bringColours(Attributes& look, Document& document) {
    for (const Attribute attribute : {Attribute::FillColor, Attribute::StrokeColor, Attribute::FillBackgroundColor}) {
        const AttributeValue* value = look.find(attribute);
        const auto paint = value ? std::get<std::shared_ptr<const TextPaint>>(*value) : nullptr;
        // An attribute that is absent stays absent, and one set to no paint stays so.
        if (paint) look.set(attribute, textPaint(document.colourLike(paint->colour)));
    }
}

std::unique_ptr<TextContent> PointText::copyFor(Art& copy) const {
    auto text = std::make_unique<PointText>(copy);
    // This is a copy, so the recolouring below leaves the original text alone.
    Story::Content content = *story().content_;
    if (&copy.document() != &frame_->art()->document())
        for (TextRun& run : content.runs) bringColours(run.format.local, copy.document());
    text->story().content_ = Tracked(std::move(content));
    text->frame_->area_ = Tracked(frame_->area());
    return text;
}

Art& makePointText(Document& document, Place place, const AIRealPoint& anchor) {
    Art& art = document.make(kTextFrameArt, place);
    art.setText(std::make_unique<PointText>(art));
    art.setMatrix({1, 0, 0, 1, anchor.h, anchor.v});
    return art;
}

// The cast relies on arts getting no other kind of text content than PointText, and it keeps null
// as null.
PointText* textOf(const Art& art) { return static_cast<PointText*>(art.text()); }

}  // namespace platform::host
