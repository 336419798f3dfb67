/*
 * Draws a section line: two stems with arrows, a dashed line between their feet and a text beyond
 * each arrow. The tool settles the two texts and records them, then hands them to a short-lived
 * `SectionLine`, which derives its directions and looks once in its constructor and draws from
 * them. The first piece drawn is the stem at the click, and `startOfLine` depends on that to find
 * the click again.
 */
#include "product/tools/labels/SectionLineTool.h"

#include "framework/art/paths/PathArt.h"
#include "product/settings/Languages.h"
#include "product/tools/labels/LabelGesture.h"
#include "product/tools/pieces/Pieces.h"
#include "product/tools/pieces/Terminators.h"

namespace kel::dv {

namespace {

using Pin = plugin::BoundsPinPointType;

// The text starts 4 beyond the arrow tip, as 40 - 36 = 4.
constexpr double stemLength = 36, textDistance = 40, gap = 4.5, shortDash = 9, longDash = 36;

/// The lowest piece is the stem that stands on the click.
std::vector<ArtboardPoint> startOfLine(const MarkupArt& markup) {
    const std::unique_ptr<Art> stem = markup.lastChild();
    const std::vector<PathSegPoint> points =
        stem && stem->artType() == kPathArt ? stem->path()->segPoints() : std::vector<PathSegPoint>();
    if (points.empty()) return {};
    return {points.front().anchor};
}

const KindOfMarkup sectionLineKind{
    .type = MarkupData::SectionLine,
    .clicks = RedrawClicks::anywhere,
    .neededLinks = NeededLinks::none,
    .keys = {{&Keys::control, &MarkupData::sectionLineFlipSide, &MarkupData::setSectionLineFlipSide,
              &SourceArtData::mirrored}},
    .texts = MarkupTexts::lowestTwo,
    .gestureEnd = gestureEnd::inTheOpen,
    .endsInTheOpen = true,
    .clicksInPieces = startOfLine,
    .returnsToArt = true,
};

class SectionLine {
public:
    SectionLine(const LabelGesture& gesture, bool flipped, const NewMarkup& markup)
        : start_(gesture.art),
          end_(gesture.head),
          along_(start_ ^ end_),
          view_(along_ + Angle::Pi() / (flipped ? 2 : -2)),
          textsRunLeft_((along_ < Angle::Pi()) == flipped),
          markup_(markup),
          lineLook_(thickened(style().pathStyle())),
          arrowLook_(thickened(style().terminator()->pathStyle(style().color()))) {}

    // The arrow at the start must come first. Its stem becomes the lowest piece, and its first
    // anchor is the clicked point that `startOfLine` returns.
    void draw(const std::string& atEnd, const std::string& atStart) const {
        drawArrow(start_);
        drawDashes();
        drawArrow(end_);
        drawText(atEnd, end_);
        drawText(atStart, start_);
    }

private:
    const LabelStyle& style() const { return markup_.labelStyle(); }
    AIPathStyle thickened(AIPathStyle look) const {
        if (style().sectionLineDoubleThick()) look.stroke.width *= 2;
        return look;
    }

    void drawArrow(const ArtboardPoint& foot) const {
        const ArtboardPoint tip = foot.move(stemLength, view_);
        draw::piece({foot, tip}, lineLook_, markup_.art());
        // The terminator's angle points from its tip back along the line, hence the half turn from
        // the viewing direction.
        draw::terminator(tip, *style().terminator(), view_ + Angle::Pi(), arrowLook_, markup_.art());
    }

    /// Draws the dashes from the middle outwards, the same on both sides.
    void drawDashes() const {
        constexpr double roomForGroup = 90;
        const double half = (start_ | end_) / 2;
        // Starting at half a gap leaves one whole gap, 4.5 wide, centred on the middle of the
        // line.
        double reached = gap / 2;
        const auto dash = [&](double length) {
            for (const double side : {-1.0, 1.0})
                draw::piece(
                    {start_.move(half + side * reached, along_), start_.move(half + side * (reached + length), along_)},
                    lineLook_, markup_.art());
            reached += length + gap;
        };
        // A group takes up 67.5 with its gaps. With a half of 200, groups start at 2.25 and 69.75.
        // At 137.25 the loop stops, because 137.25 + 90 exceeds 200.
        while (half > reached + roomForGroup)
            for (const double length : {shortDash, longDash, shortDash}) dash(length);
        dash(shortDash);
        // The last dash takes up whatever remains, so the line ends exactly at the feet of the
        // stems. In the example it runs from 150.75 to 200. After at least one group it is longer
        // than 9 and at most 76.5.
        dash(half - reached);
    }

    void drawText(const std::string& text, const ArtboardPoint& foot) const {
        const ArtboardPoint anchor = foot.move(textDistance, view_);
        const Pin pin = textsRunLeft_ ? Pin::midRight : Pin::midLeft;
        const auto art =
            draw::labelHeadText(text, anchor, textsRunLeft_ ? ATE::rightJustified : ATE::leftJustified, markup_);
        // The pin is moved onto the anchor before the turn, and the turn is made about the same
        // pin. So the end of the text nearest the arrow stays in place whatever the length of the
        // text.
        art->move(anchor, pin, false);
        art->rotate(uprightAcross(along_), pin, false);
    }

    const ArtboardPoint start_, end_;
    const Angle along_, view_;
    // True when upright text reads against the viewing direction, so that its right end must sit
    // at the arrow. For a line at angle 0, `uprightAcross` gives minus a quarter turn. That is
    // also the unflipped view, so the text starts at the arrow; flipped, it ends there.
    const bool textsRunLeft_;
    const NewMarkup& markup_;
    // These are set up through `style()`, which reads `markup_`, so they must be declared after
    // it.
    const AIPathStyle lineLook_, arrowLook_;
};

}  // namespace

SectionLineTool::SectionLineTool(const ToolPlace& place) : Single(place, ToolTraits(), sectionLineKind) {}

Outcome SectionLineTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const LabelGesture gesture(request, HitData::AnchorHitRequest);
    if (hitArtIsMarkupArt(gesture.hit.art())) return refuse("ClickSourceArtOnlyKey");
    const LabelStyle& style = request.labelStyle();

    NewMarkup& markup = beginMarkup(request, edit);
    SourceArtData& click = gesture.record(markup);
    const std::string text = gesture.symbolText(markup, click);
    const bool primed = style.sectionLinePrimed() && style.format() != LabelStyle::Format::geometry;
    const std::string prime = primed ? productText("LabelPrimeStrKey") : "";
    // A custom text with a delimiter replaces both texts, prime included. Otherwise the plain text
    // goes to the end of the line and the primed one to its start.
    const auto [first, second] = splitCustomText(markup).value_or(std::array{text, text + prime});
    click.setOriginalText(first + markupOriginalTextDelimiter + second);
    SectionLine(gesture, request.keys.control, markup).draw(first, second);
    return drawn();
}

}  // namespace kel::dv
