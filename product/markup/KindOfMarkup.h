#pragma once

#include "product/events/Events.h"
#include "product/markup/Keys.h"
#include "product/markup/MarkupData.h"

#include <functional>
#include <optional>
#include <vector>

namespace kel::dv {

class MarkupArt;
class SourceArtData;

/// Where the recorded clicks of a markup go when its tool draws it again.
enum class RedrawClicks {
    onSegments,  ///< The clicks go on the segments that were clicked, in art that still exists.
    onArt,       ///< The clicks go in art that still exists.
    anywhere
};

/// The clicks whose art must be pasted along with the markup for the copy to stay live.
enum class NeededLinks { none, all };

/// Where a markup has the texts that the user may edit.
enum class MarkupTexts {
    none,
    topmost,
    lowest,
    lowestTwo,  ///< The record joins them with `markupOriginalTextDelimiter`.
    ofPieces    ///< There is one text for each click, in the order of drawing, loose or each in a group of its own.
};

/// A key that changes what is drawn. Its state is kept in the record, and counts again at every redraw.
struct RecordedKey {
    bool Keys::*key;
    std::function<bool(const MarkupData&)> wasHeld;
    std::function<void(MarkupData&, bool held)> record;
    /// Once the drawing has been transformed so, the key counts the other way round.
    bool (SourceArtData::*reversed)() const = nullptr;
};

/// All that recording, redrawing and pasting need to know of a kind of markup. It stands in the file of its tool:
///
///     const KindOfMarkup angleKind{
///         .type = MarkupData::AngleDim,
///         .keys = {{&Keys::control, &MarkupData::angleDimFlipSides, &MarkupData::setAngleDimFlipSides}},
///         .gestureEnd = pointOnArc,
///     };
struct KindOfMarkup {
    using Point = plugin::ArtboardPoint;

    MarkupData::Type type;
    RedrawClicks clicks = RedrawClicks::onSegments;
    NeededLinks neededLinks = NeededLinks::all;
    std::vector<RecordedKey> keys = {};
    /// With Option held, the tool measures along the other axis. After a quarter turn of the drawing, a redraw does so.
    bool swapsAxes = false;
    MarkupTexts texts = MarkupTexts::topmost;
    /// Whether new markup takes the document's next letter or number.
    bool numbered = true;
    /// Where the gesture has to end for the markup to be drawn again in its place, with the measured art as it is now.
    /// The markup has at least one click. It answers nothing when the art no longer tells; see GestureEnd.h.
    std::optional<Point> (*gestureEnd)(const MarkupArt&) = nullptr;
    /// That end is a point of the drawing, and goes along when markup and art are transformed together.
    bool endsInTheOpen = false;
    /// The coordinate that a level or upright row of points measures, on the page or its face. Other kinds have none.
    double Point::*measured = nullptr;
    /// It measures the clicked edge, and waits while that is gone. Other markup goes on to what is left of the outline.
    bool needsEdge = false;
    /// It has recorded a place along the clicked edge, or beside it. This changes the record once that edge runs the
    /// other way.
    void (*reverse)(SourceArtData&) = nullptr;
    /// The middle of the markup is a point to measure from, as that of a centre mark.
    bool marksMiddle = false;
    /// Markup that measures no art stands where the user has put it. This finds its clicks in its pieces; if it finds
    /// none, the clicks move with the box of the markup.
    std::vector<Point> (*clicksInPieces)(const MarkupArt&) = nullptr;
    /// Markup goes by the matrix that its drawing is transformed by. A shape that always stands upright gets one here
    /// that does not turn it.
    plugin::TransformMatrix (*uprightMatrix)(const MarkupArt&, const plugin::TransformMatrix&) = nullptr;
    /// Where the gesture ends once the user has moved markup that is on art. Without an answer its end goes as far as
    /// the markup did.
    std::optional<Point> (*endOnceMoved)(const MarkupArt&, const Point& way) = nullptr;
    /// When the user moves markup that is on art, only its dimension line or its head stays there. A line that starts
    /// on art has neither, and goes back as a whole.
    bool returnsToArt = false;
    /// Notices changes of the measured art that leave its box, its area and the clicked places as they were.
    bool (*isOutdated)(const MarkupArt&) = nullptr;

    MarkupFamily family() const { return MarkupData::isLabel(type) ? MarkupFamily::label : MarkupFamily::dimension; }

    /// Returns null for a type that no tool knows: such markup stays as it is.
    static const KindOfMarkup* of(MarkupData::Type);
    static const KindOfMarkup* of(const MarkupArt&);
    /// These register a kind and remove it again. The kind's tool calls both.
    static void enter(const KindOfMarkup&);
    static void withdraw(const KindOfMarkup&);
};

}  // namespace kel::dv
