/*
 * Replaces stroked art with filled shapes that look like its stroke. The expand operation makes a
 * group directly above the art and walks the art from itself down through what lies inside it,
 * adding an outline for each path. A copy without stroke follows if the art has a fill, and the
 * source is removed last. New art goes to the bottom of the group, so what is added later lies
 * beneath what was added earlier.
 */
#include "platform/host/document/StrokeOutline.h"
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"

namespace platform::host {

namespace {

/// Filled as the stroke was painted.
AIPathStyle fillOf(const AIPathStyle& stroked, bool rings) {
    // With several rings the even-odd rule cuts the holes whichever way the rings run.
    AIPathStyle style = stroked;
    style.fillPaint = 1;
    style.strokePaint = 0;
    style.fill = {stroked.stroke.color, stroked.stroke.overprint};
    style.evenodd = rings;
    return style;
}

void addPath(Place place, const Path& path, const AIPathStyle& style) {
    Art& art = place.parent->document().make(kPathArt, place);
    art.editPath() = path;
    art.setStyle(style);
}

void addOutlines(Art& group, const Art& path) {
    const AIPathStyle stroked = *path.style();
    const StrokeOutline outline(path.path(), stroked.stroke);
    for (const std::vector<Path>& rings : outline.pieces()) {
        // Rings of one piece share a compound path, since an inner ring can cut a hole only within
        // the same object.
        Art& parent = rings.size() > 1 ? group.document().make(kCompoundPathArt, group.bottom()) : group;
        for (const Path& ring : rings) addPath(parent.bottom(), ring, fillOf(stroked, rings.size() > 1));
    }
}

/// What the path shows without its stroke stays below the outline.
void addFill(Art& group, const Art& art) {
    if (!art.hasFill()) return;
    Art& copy = group.document().duplicate(art, group.bottom());
    AIPathStyle style = *art.style();
    style.strokePaint = 0;
    copy.setStyle(style);
}

Error expand(Art& art, std::int32_t flags, std::int32_t) {
    // Compared for equality, so kExpandStroke together with another flag is refused as well.
    if (flags != kExpandStroke) return error::notOffered;
    if (!art.hasStyle() || !art.hasStroke()) return error::wrongKind;
    Document& document = art.document();
    Art& group = document.make(kGroupArt, art.directlyAbove());
    for (const Art* each = &art; each; each = each->nextInside(art))
        if (each->type() == kPathArt) addOutlines(group, *each);
    addFill(group, art);
    if (art.selected()) group.select(true);
    group.setFlags(art.flags());
    group.inherit(art);
    // Must come last: the fill copy, selection, flags and inherit above still read from the art.
    document.remove(art);
    return error::none;
}

}  // namespace

void bindExpandSuites() {
    SuiteBinding<AIExpandSuite> suite;
    suite.bind<&AIExpandSuite::expand, Edit<Art, expand>{}>("expand");
}

}  // namespace platform::host
