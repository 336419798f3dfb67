#pragma once

#include "product/markup/Keys.h"
#include "product/tools/base/ClickedArt.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace kel::dv {

class DimensionStyle;
class LabelStyle;
class MarkupArt;

// Every tool uses these names.
using plugin::Angle;
using plugin::Art;
using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::HitData;
using plugin::PathSegPoint;

/// One press of the mouse button, with its release.
struct Click {
    /// A click without a drag.
    Click(const ArtboardPoint& at) : down(at), up(at) {}
    Click(const ArtboardPoint& down, const ArtboardPoint& up) : down(down), up(up) {}
    /// A click with a given hit, which is returned for every hit test whatever lies there.
    Click(const HitData& hit) : down(hit.point()), up(hit.point()), givenHit(hit) {}

    ArtboardPoint down;
    /// While the button is still held, this is the cursor.
    ArtboardPoint up;
    std::optional<HitData> givenHit;
    /// In a dimension of several pieces, the custom text of the piece that starts at this click.
    std::optional<std::string> text;
};

/// A cache of the hit tests of clicks, since a drag repeats the same ones at every step.
class KeptHits;

/// All inputs of one drawing, whether they come from the mouse, from typed values, from another tool or from the
/// records of a markup. A tool reads nothing else of the gesture. Only markup may ask whether it is `redrawn`: it then
/// keeps what the old one alone can tell, and draws where a new one would be refused.
///
/// Hit tests see what the drawing has added so far, so a tool asks for its hits before it draws.
struct DrawRequest {
    enum class ClickDirection { horizontal = 1, vertical, inclined };

    /// There is at least one click.
    std::vector<Click> clicks = {};
    /// Where the last click is dragged to, or was released.
    ArtboardPoint cursor = {};
    /// False for a plain click, wherever the button was released. Computed clicks count as dragged.
    bool dragged = true;
    Keys keys = {};
    Aim aim = Aim::outlines;
    /// A preview lasts until the next mouse message. It stores no records and uses up no numbers.
    bool preview = false;
    /// The cursor lies exactly where typed values lead: it snaps to nothing there, and no drag is too short. Only a
    /// line may still join the path whose end it reaches.
    bool exact = false;
    /// Whether the new art is selected.
    bool selects = true;
    /// The markup that this drawing replaces. The new one takes its hits, its layer and its number.
    const MarkupArt* redrawn = nullptr;
    /// The markup is redrawn where its records lead, and not to where the user drags it.
    bool keepsPlace = false;
    // The styles to draw markup in; null stands for the current one.
    const DimensionStyle* givenDimensionStyle = nullptr;
    const LabelStyle* givenLabelStyle = nullptr;
    mutable std::shared_ptr<KeptHits> keptHits = nullptr;

    const DimensionStyle& dimensionStyle() const;
    const LabelStyle& labelStyle() const;

    /// All that lies at a click, the likeliest first.
    const std::vector<HitData>& allHits(std::size_t click) const {
        return hitsAt(clicks.at(click).down, HitData::allButGuides);
    }
    /// What the press of a click takes: the likeliest of all that lies there.
    HitData hit(std::size_t click, HitData::HitRequest = HitData::allButGuides) const;
    /// The likeliest that the tool can use. If there is none, the likeliest of all, which tells why.
    HitData hitThatSuits(std::size_t click, const std::function<bool(const HitData&)>& suits,
                         HitData::HitRequest = HitData::allButGuides) const;
    std::vector<HitData> hits(HitData::HitRequest = HitData::allButGuides) const;
    /// The likeliest art that the tool can use at the first click as well as at the last, with both hits. There is none
    /// if a click has a given hit.
    std::optional<std::pair<HitData, HitData>> endsOnOneArt(
        const std::function<bool(const HitData&, std::size_t click)>& suits,
        HitData::HitRequest = HitData::allButGuides) const;
    /// Tests what lies where a drag ends. A redraw hits nothing, so that markup does not creep towards nearby art.
    HitData dragHit(const ArtboardPoint& end, HitData::HitRequest) const;
    HitData cursorHit(HitData::HitRequest request) const { return dragHit(cursor, request); }
    HitData hitAt(const ArtboardPoint&, HitData::HitRequest) const;

    bool clicksShareScale() const;
    /// Tells whether the clicks advance in one direction, with none going back.
    bool clicksInSameDirection(ClickDirection) const;
    bool anyClickHitMarkupArt() const;
    /// Tells whether the first click hit a path, and all have the same x (or y): a dimension would measure nothing.
    bool badArtDirection(bool useX) const;
    /// Tells whether a later click lies on top of the first.
    bool clicksCoincide() const;

    /// The box from the first click to the cursor, or about the first click; both snap to anchors. Shift makes it a
    /// square. Its width and height have signs.
    ArtboardRect draggedBox(bool fromCenter) const;

    // The same drawing with one difference, for handing it on to another tool.
    [[nodiscard]] DrawRequest with(bool Keys::*key, bool held) const;
    [[nodiscard]] DrawRequest aimedAt(Aim) const;
    /// The last click is dragged to the cursor.
    [[nodiscard]] DrawRequest withClicks(std::vector<Click>) const;
    [[nodiscard]] DrawRequest draggedTo(const ArtboardPoint&) const;
    /// The last click is dragged to where typed values lead.
    [[nodiscard]] DrawRequest exactlyTo(const ArtboardPoint&) const;

private:
    const std::vector<HitData>& hitsAt(const ArtboardPoint&, HitData::HitRequest) const;
};

/// Tells whether the art is, or lies in, markup that cannot be measured. Returns false for null.
bool hitArtIsMarkupArt(const Art*);

}  // namespace kel::dv
