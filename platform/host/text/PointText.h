#pragma once

#include "platform/host/document/Document.h"
#include "platform/host/text/Stories.h"
#include "platform/host/text/TextLayout.h"

namespace platform::host {

/// The text engine's view of a text art.
class Frame final : public Lent, public Handled<Frame, ATE::_TextFrame*> {
public:
    /// Properties of area text, kept without effect.
    struct Area {
        std::int32_t rowCount = 1, columnCount = 1;
        bool rowMajorOrder = true, opticalAlignment = false;
        float rowGutter = 0, columnGutter = 0, spacing = 0;
        std::int32_t lineOrientation = 0;
        bool operator==(const Area&) const = default;
    };

    explicit Frame(Art&);

    /// Returns null once the art has ended.
    Art* art() const { return art_; }
    bool alive() const { return art_ && story_->alive(); }
    Story& story() const { return *story_; }
    /// The layout is composed once after each change.
    const TextLayout& layout() const;
    const Area& area() const { return *area_; }
    Area& editArea() { return area_.edit(*this, aspect::art); }

    const char* kind() const override { return "text frame"; }
    Home* home() const override { return story_->home(); }
    Journal* journal() const override { return story_->journal(); }
    void changing(Aspects) override;
    bool hasLeft() const override { return !alive(); }

private:
    friend class PointText;

    Art* art_;
    Ref<Story> story_;
    Tracked<Area> area_;
    mutable std::unique_ptr<const TextLayout> layout_;
};

/// What an art of type text holds: a frame with a story of its own. The art's matrix leads from the layout, whose first
/// baseline begins, ends or is centred at (0, 0), to the page.
class PointText final : public TextContent {
public:
    explicit PointText(Art&);
    ~PointText() override;

    Frame& frame() const { return *frame_; }
    Story& story() const { return frame_->story(); }

    AIRealRect bounds(const AIRealMatrix& toPage, bool strokes) const override;
    void setAlive(bool) override;
    bool hasFill() const override;
    bool hasStroke() const override;
    void scaleStrokes(double factor) override;
    std::unique_ptr<TextContent> copyFor(Art&) const override;

private:
    Ref<Frame> frame_;
};

/// Makes an empty point text at the anchor.
Art& makePointText(Document&, Place, const AIRealPoint& anchor);
/// Returns null for all art but text.
PointText* textOf(const Art&);

}  // namespace platform::host
