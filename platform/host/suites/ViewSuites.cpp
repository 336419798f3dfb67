/*
 * Binds the suites through which plug-ins read and change a document's view, its grid and cursor
 * snapping. Setters refuse null pointers and numbers that are not finite before they reach the
 * view. Screen mode and grid flags live in one View::State, which is read, altered and set again
 * as a whole. The grid settings stored by setGridSettings and the snap flag stored by setGrid meet
 * in track, which uses both to move a point.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"

#include <cmath>
#include <cstring>

namespace platform::host {

namespace {

Error nthView(Document& document, std::int32_t index, AIDocumentViewHandle* view) {
    // The only valid index is 0, in step with the count of 1 bound in bindViews. The index is
    // judged before the pointer, so index 1 with a null view gives indexOutOfRange.
    if (index != 0) return error::indexOutOfRange;
    if (!view) return error::badArgument;
    give(view, &document.view());
    return error::none;
}

Error setCentre(View& view, const AIRealPoint* centre) {
    if (!centre || !isFinite(*centre)) return error::badArgument;
    view.setCentre(*centre);
    return error::none;
}

Error setZoom(View& view, double zoom) {
    // The finite check is needed as well as the sign check, because a NaN compares false with 0
    // and would pass the latter.
    if (!std::isfinite(zoom) || zoom <= 0) return error::badArgument;
    view.setZoom(zoom);
    return error::none;
}

void setScreenMode(View& view, std::int32_t mode) {
    // Starting from the current state keeps the zoom and the grid flags when only the screen mode
    // changes.
    View::State state = view.state();
    state.screenMode = mode;
    view.set(state);
}

Error toView(View& view, const AIRealPoint* point, AIPoint* pixel) {
    if (!point || !pixel || !isFinite(*point)) return error::badArgument;
    *pixel = view.toView(*point);
    return error::none;
}

Error toDocument(View& view, const AIPoint* pixel, AIRealPoint* point) {
    if (!point || !pixel) return error::badArgument;
    *point = view.toDocument(*pixel);
    return error::none;
}

void setGrid(View& view, AIBoolean shown, AIBoolean snaps) {
    View::State state = view.state();
    state.gridShown = shown;
    state.gridSnaps = snaps;
    view.set(state);
    // Comes after the new state is set, so that annotations redrawn from here on find the new grid
    // flags.
    host().annotations().invalidateAll();
}

void bindViews() {
    SuiteBinding<AIDocumentViewSuite> suite;
    suite.bind<&AIDocumentViewSuite::count, ReadCurrent<[](Document&) { return 1; }>{}>("count");
    suite.bind<&AIDocumentViewSuite::nthView, AskCurrent<nthView>{}>("nthView");
    suite.bind<&AIDocumentViewSuite::bounds, Read<View, [](View& v) { return v.visible(); }>{}>("bounds");
    suite.bind<&AIDocumentViewSuite::centre, Read<View, [](View& v) { return v.centre(); }>{}>("centre");
    suite.bind<&AIDocumentViewSuite::setCentre, Ask<View, setCentre>{}>("setCentre");
    suite.bind<&AIDocumentViewSuite::zoom, Read<View, [](View& v) { return v.state().zoom; }>{}>("zoom");
    suite.bind<&AIDocumentViewSuite::setZoom, Ask<View, setZoom>{}>("setZoom");
    suite.bind<&AIDocumentViewSuite::screenMode, Read<View, [](View& v) { return v.state().screenMode; }>{}>(
        "screenMode");
    suite.bind<&AIDocumentViewSuite::setScreenMode, Ask<View, setScreenMode>{}>("setScreenMode");
    suite.bind<&AIDocumentViewSuite::toView, Ask<View, toView>{}>("toView");
    suite.bind<&AIDocumentViewSuite::toDocument, Ask<View, toDocument>{}>("toDocument");
    suite.bind<&AIDocumentViewSuite::setGrid, Ask<View, setGrid>{}>("setGrid");
}

Error setGridSettings(Document& document, const AIGridSettings* settings) {
    // snappedToGrid divides by the subdivisions and by the resulting step, so both must stay above
    // zero.
    if (!settings || !std::isfinite(settings->spacing) || settings->spacing <= 0 || settings->subdivisions < 1)
        return error::badArgument;
    document.resources().setGrid(*settings);
    return error::none;
}

void bindGrid() {
    SuiteBinding<AIGridSuite> suite;
    suite.bind<&AIGridSuite::settings, ReadCurrent<[](Document& d) { return d.resources().grid(); }>{}>("settings");
    suite.bind<&AIGridSuite::setSettings, EditCurrent<setGridSettings>{}>("setSettings");
    suite.bind<&AIGridSuite::shown, Read<View, [](View& v) { return v.state().gridShown; }>{}>("shown");
    suite.bind<&AIGridSuite::snaps, Read<View, [](View& v) { return v.state().gridSnaps; }>{}>("snaps");
}

/// The nearest crossing of the subdivided grid, counted from the active artboard's ruler origin.
AIRealPoint snappedToGrid(const Resources& resources, const AIRealPoint& point) {
    // The active index is used without a range check, so it must name an artboard in the list.
    const Artboards& artboards = resources.artboards();
    const ai::ArtboardProperties& active = artboards.list[static_cast<std::size_t>(artboards.active)];
    // Vertical positions grow upwards while the ruler origin is measured down from the top: top
    // 800 with a ruler origin of 100 gives 700.
    const AIRealPoint origin{active.position.left + active.rulerOrigin.h, active.position.top - active.rulerOrigin.v};
    // The cast makes this a division in double precision. A spacing of 72 with 8 subdivisions
    // gives a step of 9.
    const double step = static_cast<double>(resources.grid().spacing) / resources.grid().subdivisions;
    // The distance is counted in steps, rounded and scaled back. With origin 60 and step 9, a
    // point at 100 lies 4.44 steps away, rounds to 4 and lands on 96.
    const AIRealPoint steps = (point - origin) * (1 / step);
    return origin + AIRealPoint{std::round(steps.h), std::round(steps.v)} * step;
}

// The event is ignored. When nothing snaps, the call still succeeds and returns the point as
// given.
Error track(View& view, const AIRealPoint* point, const AIEventRecord*, const char* control, AIRealPoint* snapped) {
    if (!point || !snapped || !isFinite(*point)) return error::badArgument;
    AIRealPoint found = *point;
    // The document is found by comparing view addresses, since its grid and artboards are needed.
    // Snapping also needs the view's snap flag and a control string that contains a capital G; a
    // null control means no snapping.
    for (const Document* document : host().workspace().documents())
        if (&document->view() == &view && view.state().gridSnaps && control && std::strchr(control, 'G'))
            found = snappedToGrid(document->resources(), found);
    *snapped = found;
    return error::none;
}

void bindSnapping() {
    SuiteBinding<AICursorSnapSuite> suite;
    // The view is ignored: the answer is one setting for the whole host.
    suite.bind<&AICursorSnapSuite::aidsOn, Read<View, [](View&) { return host().settings().snappingAids; }>{}>(
        "aidsOn");
    suite.bind<&AICursorSnapSuite::track, Ask<View, track>{}>("track");
}

}  // namespace

void bindViewSuites() {
    bindViews();
    bindGrid();
    bindSnapping();
}

}  // namespace platform::host
