#include "framework/art/paths/PathArt.h"
#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/dimensions/linear/DimensionRow.h"
#include "product/tools/pieces/Pieces.h"
#include "product/tools/pieces/Terminators.h"
#include "product/units/DimensionText.h"

#include <cmath>

namespace kel::dv::draw {

namespace {

constexpr Angle quarter = Angle::Pi() / 2;
/// Offsets below this are rounding errors and count as 0.
constexpr double negligible = 1e-9;

Angle opposite(const Angle& angle) { return (angle + Angle::Pi()).range0To2Pi(); }

/// Texts lie along their witness lines, and are never upside down. Upright ones read upwards in a horizontal chain, and
/// downwards in an inclined one.
Angle readingDirection(const DimensionRow& row) {
    if (row.type == DimensionType::horizontal) return row.uprightReading.value_or(quarter);
    const Angle side = row.side();
    if (std::abs(side.cos()) < 1e-6) return -quarter;
    return side.cos() > 0 ? side : opposite(side);
}

class Chain {
public:
    Chain(const DimensionRow& row, NewMarkup& markup) : row_(row), markup_(markup) {}

    void draw() const {
        for (std::size_t i = 0; i < row_.points.size(); ++i) measure(row_.points[i], markup_.click(i));
        if (style_.chainJISTerminated())
            piece({origin_, footOf(row_.points.back())}, style_.pathStyle(), markup_.art());
        markup_.useNumbers(static_cast<long long>(row_.points.size()));
    }

private:
    /// Where the witness line of a point meets the dimension line.
    ArtboardPoint footOf(const ArtboardPoint& point) const { return point.move(row_.offsetFrom(point), side_); }

    /// The direction of a point's witness line. For a point on the dimension line itself, that is up in a horizontal
    /// chain, left in a vertical one, and to the right of an inclined one.
    Angle witnessDirection(const ArtboardPoint& point) const {
        const double least = row_.type == DimensionType::inclined ? -negligible : negligible;
        return row_.offsetFrom(point) > least ? side_ : opposite(side_);
    }

    void measure(const ArtboardPoint& point, SourceArtData& click) const {
        const Angle outwards = witnessDirection(point);
        const ArtboardPoint foot = footOf(point), end = foot.move(style_.witnessExtension(), outwards);
        click.setDistance(point | foot);
        click.setAngle(outwards);
        piece({point.move(style_.witnessGap(), outwards), end}, witnessStyle_, markup_.art());
        write(shownText(formatDimension(origin_ | foot, markup_.scale(), style_), markup_, click), end, outwards);
        if (style_.chainJISTerminated()) mark(foot);
    }

    /// Writes the text beyond the end of the witness line, raised above it by the style's float distance.
    void write(const std::string& text, const ArtboardPoint& end, const Angle& outwards) const {
        using Pin = plugin::BoundsPinPointType;
        const bool readsOutwards = (outwards - reading_).cos() > 0;
        const ArtboardPoint anchor =
            end.move(style_.textSpacing(), outwards).move(style_.textFloatDistance(), reading_ + quarter);
        const auto art = draw::styledText(text, anchor, readsOutwards ? ATE::leftJustified : ATE::rightJustified,
                                          style_, markup_.art());
        const Pin pin = readsOutwards ? Pin::bottomLeft : Pin::bottomRight;
        art->move(anchor, pin, false);
        if (reading_ != Angle::Zero()) art->rotate(reading_, pin, false);
        if (style_.format() == DimensionStyle::Format::measurement) dimensionTextPostProcess(*art, text, style_);
    }

    /// The origin has an open circle, and all other points an open arrow that points away from it.
    void mark(const ArtboardPoint& foot) const {
        const bool isOrigin = (origin_ | foot) < 1e-4;
        Terminator shape(*style_.terminator());
        shape.type = isOrigin ? TerminatorStyle::Type::whiteDot : TerminatorStyle::Type::openArrow;
        AIPathStyle look = style_.terminator()->pathStyle(style_.color());
        const auto art = terminator(foot, shape, isOrigin ? Angle::Zero() : foot ^ origin_, look, markup_.art());
        look.fillPaint = false;
        if (isOrigin && art) art->path()->setStyle(look);
    }

    const DimensionRow& row_;
    NewMarkup& markup_;
    const DimensionStyle& style_ = markup_.dimensionStyle();
    const AIPathStyle witnessStyle_ = style_.witnessPathStyle();
    const Angle side_ = row_.side(), reading_ = readingDirection(row_);
    const ArtboardPoint origin_ = footOf(row_.points.front());
};

}  // namespace

void chainDimension(const DimensionRow& row, NewMarkup& markup) { Chain(row, markup).draw(); }

}  // namespace kel::dv::draw
