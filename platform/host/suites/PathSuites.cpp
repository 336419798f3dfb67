/*
 * Implements the calls plugins make on path points, path styles and single Bezier curves, and
 * binds them to three suites. Path calls first check that the art is a path, then validate the
 * range and the data, and only then edit. The selection is kept per point, so operations that add,
 * remove or reorder points adjust it along with the points. Style calls work on one piece of art
 * or on the selected paths together, where a table of style members drives both comparing and
 * merging. Curve calls hold no state: they check their input and let Curve do the arithmetic.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

using Points = std::vector<AIPathSegment>;

/// The operations below speak of paths alone.
template <auto Value>
struct ReadPath {
    template <class Result>
    Error operator()(AIArtHandle handle, Result* result) const {
        Art* art = nullptr;
        if (const Error refused = Art::find(handle, art)) return refused;
        if (art->type() != kPathArt) return error::wrongKind;
        if (!result) return error::badArgument;
        give(result, Value(*art));
        return error::none;
    }
};

// Wraps a path function so that other kinds of art get wrongKind before it runs. Functions
// returning void, such as reverse, fit as well as those returning Error, because run yields an
// Error for both.
template <auto Function>
constexpr auto onPath = [](Art& art, auto... arguments) -> Error {
    return art.type() == kPathArt ? run(Function, art, arguments...) : error::wrongKind;
};

// The sum is computed as int, so two large 16-bit values cannot wrap. With 4 points, first 3 and
// count 1 fit, while first 3 and count 2 reach 5 and fail. An empty run at the very end is valid.
bool hasRun(const Points& points, std::int16_t first, std::int16_t count) {
    return first >= 0 && count >= 0 && first + count <= std::ssize(points);
}

// An empty run needs no pointer. Callers must have ruled out a negative count already, since given
// + count would then lie before the array.
bool isRun(std::int16_t count, const AIPathSegment* given) {
    return !count || (given && std::all_of(given, given + count, [](const auto& point) { return isFinite(point); }));
}

// Resizes points and selection together. Going from 5 points to 3 erases 2 selection entries from
// index 3; going from 3 to 5 inserts 2 at index 3. An unchanged count returns early, so the path
// is not opened for editing.
void setCount(Art& art, std::size_t count) {
    const std::size_t old = art.path().points.size();
    if (count == old) return;
    art.setSelection(count < old ? art.selection().erased(count, old - count)
                                 : art.selection().inserted(old, count - old));
    // Added points are value-initialised; setSegments overwrites them straight afterwards.
    art.editPath().points.resize(count);
}

Error setPointCount(Art& art, std::int16_t count) {
    if (count < 0) return error::indexOutOfRange;
    setCount(art, static_cast<std::size_t>(count));
    return error::none;
}

Error segments(Art& art, std::int16_t first, std::int16_t count, AIPathSegment* to) {
    if (!hasRun(art.path().points, first, count)) return error::indexOutOfRange;
    // A null target is accepted when nothing is to be copied.
    if (count && !to) return error::badArgument;
    std::copy_n(art.path().points.begin() + first, count, to);
    return error::none;
}

// Overwrites existing points or appends right behind the last one. With 4 points, first 4 and
// count 3 grow the path to 7, but first 3 and count 2 are refused, because a run may not straddle
// the end.
Error setSegments(Art& art, std::int16_t first, std::int16_t count, const AIPathSegment* given) {
    const std::int32_t end = first + count, size = static_cast<std::int32_t>(art.path().points.size());
    const bool behind = first == size && count >= 0 && end <= std::int32_t{Path::maximum};
    if (!behind && !hasRun(art.path().points, first, count)) return error::indexOutOfRange;
    if (!isRun(count, given)) return error::badArgument;
    // For a run inside the path the larger value is the present size, so setCount does nothing.
    setCount(art, static_cast<std::size_t>(std::max(end, size)));
    if (count) std::copy_n(given, count, art.editPath().points.begin() + first);
    return error::none;
}

// The new points go behind the point at index, and -1 puts them in front of the first. With 4
// points, index 1 gives place 2 and index 3 appends. An empty path ignores index and starts at 0.
Error insertSegments(Art& art, std::int16_t index, std::int16_t count, const AIPathSegment* given) {
    const Points& points = art.path().points;
    const std::size_t place = points.empty() ? 0 : static_cast<std::size_t>(index + 1);
    // The sign of count is tested before the cast, which would turn a negative count into a huge
    // number.
    const bool full = count >= 0 && points.size() + static_cast<std::size_t>(count) > Path::maximum;
    if (count < 0 || (index < -1 && !points.empty()) || place > points.size() || full) return error::indexOutOfRange;
    if (!isRun(count, given)) return error::badArgument;
    if (!count) return error::none;
    // The selection is shifted by the same place and count as the points below, so that points
    // already there keep their own state.
    art.setSelection(art.selection().inserted(place, static_cast<std::size_t>(count)));
    Points& changed = art.editPath().points;
    changed.insert(changed.begin() + static_cast<std::ptrdiff_t>(place), given, given + count);
    return error::none;
}

Error deleteSegments(Art& art, std::int16_t first, std::int16_t count) {
    if (!hasRun(art.path().points, first, count)) return error::indexOutOfRange;
    // Returning here keeps an empty deletion from touching the selection or the path.
    if (!count) return error::none;
    art.setSelection(art.selection().erased(static_cast<std::size_t>(first), static_cast<std::size_t>(count)));
    Points& points = art.editPath().points;
    points.erase(points.begin() + first, points.begin() + first + count);
    return error::none;
}

// The selection is reversed too, so each point keeps its state at its new position.
void reverse(Art& art) {
    art.setSelection(art.selection().reversed());
    art.editPath().reverse();
}

// Any nonzero value counts as closed. The path is opened for editing only when the state really
// changes; setGuide works the same way.
void setClosed(Art& art, AIBoolean closed) {
    if (art.path().closed != (closed != 0)) art.editPath().closed = closed;
}

void setGuide(Art& art, AIBoolean guide) {
    if (art.path().guide != (guide != 0)) art.editPath().guide = guide;
}

// The unnamed float is accepted and ignored.
Error length(Art& art, double* length, float) {
    if (!length) return error::badArgument;
    *length = art.path().length();
    return error::none;
}

// Stops at the first curve with a length above zero. A path without curves, or one whose curves
// all have zero length, gives false.
bool hasLength(const Art& art) {
    const Path& path = art.path();
    for (std::size_t i = 0; i < path.curveCount(); ++i)
        if (Curve(path.curve(i)).length() > 0) return true;
    return false;
}

Error segmentSelected(Art& art, std::int16_t index, std::int16_t* selected) {
    // A run of one point doubles as the bounds check for a single index, negative values included.
    if (!hasRun(art.path().points, index, 1)) return error::indexOutOfRange;
    if (!selected) return error::badArgument;
    *selected = art.selection().at(static_cast<std::size_t>(index));
    return error::none;
}

Error setSegmentSelected(Art& art, std::int16_t index, std::int16_t selected) {
    const std::size_t count = art.path().points.size();
    if (!hasRun(art.path().points, index, 1)) return error::indexOutOfRange;
    // Only selecting is refused on locked or hidden art; a point there can still be deselected.
    if (selected && art.isLockedOrHidden()) return error::lockedOrHidden;
    art.setSelection(art.selection().with(static_cast<std::size_t>(index), count, selected != 0));
    return error::none;
}

// Calls that change the art are bound through Edit, those that only read through Ask or ReadPath.
// A new call has to be sorted the same way.
void bindPaths() {
    SuiteBinding<AIPathSuite> suite;
    suite.bind<&AIPathSuite::count, ReadPath<[](Art& a) { return a.path().points.size(); }>{}>("count");
    suite.bind<&AIPathSuite::setCount, Edit<Art, onPath<setPointCount>>{}>("setCount");
    suite.bind<&AIPathSuite::segments, Ask<Art, onPath<segments>>{}>("segments");
    suite.bind<&AIPathSuite::setSegments, Edit<Art, onPath<setSegments>>{}>("setSegments");
    suite.bind<&AIPathSuite::insertSegments, Edit<Art, onPath<insertSegments>>{}>("insertSegments");
    suite.bind<&AIPathSuite::deleteSegments, Edit<Art, onPath<deleteSegments>>{}>("deleteSegments");
    suite.bind<&AIPathSuite::reverse, Edit<Art, onPath<reverse>>{}>("reverse");
    suite.bind<&AIPathSuite::closed, ReadPath<[](Art& a) { return a.path().closed; }>{}>("closed");
    suite.bind<&AIPathSuite::setClosed, Edit<Art, onPath<setClosed>>{}>("setClosed");
    suite.bind<&AIPathSuite::guide, ReadPath<[](Art& a) { return a.path().guide; }>{}>("guide");
    suite.bind<&AIPathSuite::setGuide, Edit<Art, onPath<setGuide>>{}>("setGuide");
    suite.bind<&AIPathSuite::hasLength, ReadPath<hasLength>{}>("hasLength");
    suite.bind<&AIPathSuite::length, Ask<Art, onPath<length>>{}>("length");
    suite.bind<&AIPathSuite::area, ReadPath<[](Art& a) { return a.path().area(); }>{}>("area");
    suite.bind<&AIPathSuite::segmentSelected, Ask<Art, onPath<segmentSelected>>{}>("segmentSelected");
    suite.bind<&AIPathSuite::setSegmentSelected, Edit<Art, onPath<setSegmentSelected>>{}>("setSegmentSelected");
    suite.bind<&AIPathSuite::allSegmentsSelected, ReadPath<[](Art& a) { return a.fullySelected(); }>{}>(
        "allSegmentsSelected");
}

// Depends on hasStyle rather than on the path type, so this is not limited to paths.
Error style(Art& art, AIPathStyle* style) {
    if (!art.hasStyle()) return error::wrongKind;
    if (!style) return error::badArgument;
    *style = *art.style();
    return error::none;
}

// The length is checked first, so all_of reads at most six entries of the array.
bool isValid(const AIDashStyle& dash) {
    return dash.length >= 0 && dash.length <= 6 && std::isfinite(dash.offset) &&
           std::all_of(dash.array, dash.array + dash.length, [](float part) { return std::isfinite(part); });
}

// Null counts as invalid, which lets setters check the pointer and its contents in one step.
bool isValid(const AIPathStyle* style) {
    return style && std::isfinite(style->stroke.width) && style->stroke.width >= 0 && isValid(style->stroke.dash) &&
           std::isfinite(style->stroke.miterLimit) && std::isfinite(style->resolution);
}

Error setStyle(Art& art, const AIPathStyle* style) {
    if (!art.hasStyle()) return error::wrongKind;
    if (!isValid(style)) return error::badArgument;
    art.setStyle(*style);
    return error::none;
}

/// One member of a path style with its mark in the map.
struct Member {
    AIBoolean AIPathStyleMap::*mark;
    bool (*equal)(const AIPathStyle&, const AIPathStyle&);
    void (*copy)(const AIPathStyle& from, AIPathStyle& to);
};

// The fold chains the member pointers from left to right: with stroke and &AIStrokeStyle::width,
// a.*....*Path becomes (a.*stroke).*(&AIStrokeStyle::width). Inside this template Path means the
// pointer pack, not the class.
template <auto... Path>
constexpr Member member(AIBoolean AIPathStyleMap::*mark) {
    return {mark, [](const AIPathStyle& a, const AIPathStyle& b) { return same((a.*....*Path), (b.*....*Path)); },
            [](const AIPathStyle& from, AIPathStyle& to) { (to.*....*Path) = (from.*....*Path); }};
}

constexpr auto fill = &AIPathStyle::fill;
constexpr auto stroke = &AIPathStyle::stroke;

// currentStyle and setCurrentStyle both loop over this table. A style member left out of it is
// neither compared nor merged. The dash counts as one member, so it is marked and copied as a
// whole.
constexpr Member members[] = {
    member<&AIPathStyle::fillPaint>(&AIPathStyleMap::fillPaint),
    member<&AIPathStyle::strokePaint>(&AIPathStyleMap::strokePaint),
    member<fill, &AIFillStyle::color>(&AIPathStyleMap::fillColor),
    member<fill, &AIFillStyle::overprint>(&AIPathStyleMap::fillOverprint),
    member<stroke, &AIStrokeStyle::color>(&AIPathStyleMap::strokeColor),
    member<stroke, &AIStrokeStyle::overprint>(&AIPathStyleMap::strokeOverprint),
    member<stroke, &AIStrokeStyle::width>(&AIPathStyleMap::strokeWidth),
    member<stroke, &AIStrokeStyle::dash>(&AIPathStyleMap::dash),
    member<stroke, &AIStrokeStyle::cap>(&AIPathStyleMap::cap),
    member<stroke, &AIStrokeStyle::join>(&AIPathStyleMap::join),
    member<stroke, &AIStrokeStyle::miterLimit>(&AIPathStyleMap::miterLimit),
    member<&AIPathStyle::clip>(&AIPathStyleMap::clip),
    member<&AIPathStyle::lockClip>(&AIPathStyleMap::lockClip),
    member<&AIPathStyle::evenodd>(&AIPathStyleMap::evenodd),
    member<&AIPathStyle::resolution>(&AIPathStyleMap::resolution),
};

std::vector<Art*> selectedPaths(const Document& document) {
    std::vector<Art*> paths = document.selectedArt();
    std::erase_if(paths, [](const Art* art) { return art->type() != kPathArt; });
    return paths;
}

// The style comes from the first selected path, and a mark is set only where all selected paths
// agree with it. Two paths with stroke widths 1 and 2 but the same colour give width 1 with its
// mark off and the colour mark on. With no path selected the document's new style is reported, and
// every mark in the table is set, since all_of is true for an empty list.
Error currentStyle(Document& document, AIPathStyle* style, AIPathStyleMap* map, void*) {
    if (!style || !map) return error::badArgument;
    const std::vector<Art*> paths = selectedPaths(document);
    *style = paths.empty() ? document.newStyle() : *paths.front()->style();
    for (const Member& member : members)
        map->*member.mark = std::ranges::all_of(paths, [&](Art* path) { return member.equal(*path->style(), *style); });
    return error::none;
}

// Applies the marked members and leaves the rest of each style alone; a null map means all members
// in the table. The whole style is validated, so a bad value is refused even when its mark is off.
Error setCurrentStyle(Document& document, const AIPathStyle* style, const AIPathStyleMap* map, void*) {
    if (!isValid(style)) return error::badArgument;
    // into is taken by value, so the merge works on a copy and the stored style changes only
    // through the setter.
    const auto merged = [&](AIPathStyle into) {
        for (const Member& member : members)
            if (!map || map->*member.mark) member.copy(*style, into);
        return into;
    };
    const std::vector<Art*> paths = selectedPaths(document);
    // The style for new art changes only when no path is selected.
    if (paths.empty()) document.setNewStyle(merged(document.newStyle()));
    for (Art* path : paths) path->setStyle(merged(*path->style()));
    return error::none;
}

void bindStyles() {
    SuiteBinding<AIPathStyleSuite> suite;
    suite.bind<&AIPathStyleSuite::style, Ask<Art, style>{}>("style");
    suite.bind<&AIPathStyleSuite::setStyle, Edit<Art, setStyle>{}>("setStyle");
    suite.bind<&AIPathStyleSuite::currentStyle, AskCurrent<currentStyle>{}>("currentStyle");
    suite.bind<&AIPathStyleSuite::setCurrentStyle, EditCurrent<setCurrentStyle>{}>("setCurrentStyle");
}

// The host:: prefix is needed because this overload hides those of the enclosing namespace. Null
// counts as not finite, so callers need no separate test for the curve.
bool isFinite(const AIRealBezier* curve) {
    return curve && host::isFinite(curve->p0) && host::isFinite(curve->p1) && host::isFinite(curve->p2) &&
           host::isFinite(curve->p3);
}

// Serves both point and tangent, which differ only in the Curve method passed as Value. t has to
// be finite but is not limited to 0 through 1 here.
template <AIRealPoint (Curve::*Value)(double) const>
Error pointOf(const AIRealBezier* curve, double t, AIRealPoint* point) {
    if (!isFinite(curve) || !std::isfinite(t) || !point) return error::badArgument;
    *point = (Curve(*curve).*Value)(t);
    return error::none;
}

Error divide(const AIRealBezier* curve, double t, AIRealBezier* first, AIRealBezier* second) {
    if (!isFinite(curve) || !std::isfinite(t) || !first || !second) return error::badArgument;
    std::tie(*first, *second) = Curve(*curve).divided(t);
    return error::none;
}

// The unnamed double is ignored here, as are the two in parameterAtLength.
Error curveLength(const AIRealBezier* curve, double, double* length) {
    if (!isFinite(curve) || !length) return error::badArgument;
    *length = Curve(*curve).length();
    return error::none;
}

Error parameterAtLength(const AIRealBezier* curve, double length, double, double, double* t) {
    if (!isFinite(curve) || !std::isfinite(length) || !t) return error::badArgument;
    *t = Curve(*curve).parameterAt(length);
    return error::none;
}

// curve is both input and output: it is replaced by the result, and left untouched when an
// argument is refused.
Error adjust(AIRealBezier* curve, double t, const AIRealPoint* point) {
    if (!isFinite(curve) || !std::isfinite(t) || !point || !host::isFinite(*point)) return error::badArgument;
    *curve = Curve(*curve).through(t, *point);
    return error::none;
}

// These calls take plain curves instead of handles, so they are bound directly without an adapter.
void bindCurves() {
    SuiteBinding<AIRealBezierSuite> suite;
    suite.bind<&AIRealBezierSuite::point, pointOf<&Curve::at>>("point");
    suite.bind<&AIRealBezierSuite::tangent, pointOf<&Curve::tangent>>("tangent");
    suite.bind<&AIRealBezierSuite::divide, divide>("divide");
    suite.bind<&AIRealBezierSuite::length, curveLength>("length");
    suite.bind<&AIRealBezierSuite::tAtLength, parameterAtLength>("tAtLength");
    suite.bind<&AIRealBezierSuite::adjust, adjust>("adjust");
}

}  // namespace

void bindPathSuites() {
    bindPaths();
    bindStyles();
    bindCurves();
}

}  // namespace platform::host
