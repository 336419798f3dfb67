#pragma once

#include "framework/art/HitData.h"
#include "framework/host/values/TransformMatrix.h"
#include "framework/persistence/records/Stored.h"
#include "product/settings/views/AxoFace.h"

#include <optional>

namespace kel::dv {

using utils::Ref;

class SourceArt;

/// Joins the texts of one markup that shows several.
inline constexpr char markupOriginalTextDelimiter[] = "^|^";

/// One click of the gesture that made a markup: what was hit, and what was measured and written there. The redraw
/// finds the same feature again in art that has changed.
class SourceArtData : public plugin::Record {
public:
    /// How exactly the places of clicks are recorded. Places that are worked out now are compared ten times as exactly.
    static constexpr double precision = 0.1;

    explicit SourceArtData(const std::string& version);
    SourceArtData(const std::string& version, const plugin::HitData* hit);
    explicit SourceArtData(Ref<json::Node> node);
    SourceArtData(const SourceArtData& other) : SourceArtData(other.versionString()) { copyMembers(other); }

    /// Finds the clicked art by its identifier while the document's maps are loaded; they own it. Returns null without
    /// a link, and when the art is gone.
    SourceArt* sourceArt() const;
    /// Links the click with art that has its identifier already. Null takes the link away.
    void setSourceArt(const SourceArt*);
    /// The identifier of the clicked art; -1 without one.
    KEL_MEMBER(long long, sourceArtIDNum, setSourceArtIDNum, "SourceArtIDNum", -1);

    /// The click's position in its gesture, counted from 0.
    KEL_MEMBER(long long, index, setIndex, "Index", 0);
    KEL_MEMBER(plugin::ArtboardPoint, point, setPoint, "Point");

    // What was hit
    KEL_MEMBER(bool, artWasClicked, setArtWasClicked, "ArtWasClicked", false);
    /// A click on an anchor counts as one on its segment.
    KEL_MEMBER(bool, segWasClicked, setSegWasClicked, "SegWasClicked", false);
    KEL_MEMBER(bool, pathClosed, setPathClosed, "Closed", false);
    KEL_MEMBER(short, segNum, setSegNum, "SegNum", -2);
    KEL_MEMBER(short, segCount, setSegCount, "SegCount", -1);
    /// The place of the click on its segment.
    KEL_MEMBER(double, tValue, setTValue, "TVal", 0);
    // The click's place in the art's box: 0 at the left and top, 1 at the right and bottom.
    KEL_MEMBER(double, tx, setTX, "TXVal", 0);
    KEL_MEMBER(double, ty, setTY, "TYVal", 0);

    // How the art lay on a face of a cube. Only dimensions on faces have these; in those of earlier versions, the art
    // lay on the dimension's face.
    /// The face of the dimension, or another one, from which the art only touches it.
    KEL_OPTIONAL_MEMBER(AxoFace, face, setFace, "Face");
    /// Only drawn lines have it: a level axis along which they ran, if there was one.
    KEL_OPTIONAL_MEMBER(AxoAxis, axis, setAxis, "Axis");
    /// Where the clicked edge led on the flat face. A turn of the art there changes it.
    KEL_OPTIONAL_MEMBER(geo::Angle, wayOfEdge, setWayOfEdge, "WayOfEdge");
    /// How the outline ran round its area on the flat face. A mirror changes it.
    KEL_OPTIONAL_MEMBER(bool, runsClockwise, setRunsClockwise, "RunsClockwise");

    // What the tool measured and wrote
    KEL_MEMBER(double, distance, setDistance, "Distance", 0);
    KEL_MEMBER(geo::Angle, angle, setAngle, "Angle");
    /// The text's place along the measured span: -1 at its start, 0 in the middle, 1 at its end.
    KEL_MEMBER(double, textPlacement, setTextPlacement, "TextPlacement", 0);
    /// How far a text beside the arrows stands beyond the end of the span. That of a radius or a diameter stands so far
    /// outside the curve, or inside it if this is negative.
    KEL_OPTIONAL_MEMBER(double, textBeyond, setTextBeyond, "TextBeyond");
    KEL_MEMBER(std::string, originalText, setOriginalText, "OriginalText");
    KEL_MEMBER(long long, originalAlphaValue, setOriginalAlphaValue, "OriginalAlpha", 0);
    KEL_MEMBER(long long, originalNumericValue, setOriginalNumericValue, "OriginalNumeric", 1);

    void setFromHitData(const plugin::HitData* hit);
    /// Forgets what was hit, but not where.
    void delink();

    /// The markup and all art that it measures have gone by this matrix since the click was recorded. It is not stored,
    /// but lasts until the markup is drawn again.
    void setMatrix(const std::optional<plugin::TransformMatrix>& matrix) { matrix_ = matrix; }
    const std::optional<plugin::TransformMatrix>& matrix() const { return matrix_; }
    /// Where a point went that lay there when the click was recorded.
    plugin::ArtboardPoint placeNow(const plugin::ArtboardPoint& recorded) const;
    /// Where a line leads now that led there when the click was recorded.
    geo::Angle directionNow(const geo::Angle& recorded) const;
    bool mirrored() const { return matrix_ && matrix_->determinant() < 0; }
    /// Lines that were level are upright now, and upright ones level.
    bool quarterTurned() const;

    // Where the click lies in the art as it is now; when that cannot be told, where its stored point went.
    plugin::ArtboardPoint ptAtTXTY() const;
    plugin::ArtboardPoint ptOnSegAtTValue() const;
    /// The point is on the segment if one was clicked, and otherwise in the art's box.
    plugin::ArtboardPoint clickedPoint() const { return segWasClicked() ? ptOnSegAtTValue() : ptAtTXTY(); }
    /// Whether the click is on an end of its segment.
    bool onAnchor() const;
    /// Whether the place that was clicked on a segment lies elsewhere now.
    bool hasMoved() const;
    /// Whether the path has another number of segments than when the click was recorded, or is closed where it was
    /// open.
    bool pathHasOtherSegments() const;
    /// The ends of the segment that was clicked. Returns false when there is none, or none any more.
    bool clickedSeg(plugin::PathSegPoint& first, plugin::PathSegPoint& second) const;

private:
    std::optional<plugin::TransformMatrix> matrix_;
};

}  // namespace kel::dv
