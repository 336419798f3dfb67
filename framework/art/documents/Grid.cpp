/*
 * Reads and changes the document's grid through the host, keeping nothing between calls. Spacing,
 * style, order and colours sit in one settings record: getters fetch it and pick a member, while
 * setters fetch it, alter their part and write it all back. Visibility and snapping go through
 * view 0 instead, where each is asked on its own but both are written together.
 */
#include "framework/art/documents/Grid.h"

#include "framework/host/HostWatch.h"
#include "framework/host/suites/HostSuites.h"

namespace kel::plugin {

namespace {

/// Null without a document.
AIDocumentViewHandle currentView() {
    AIDocumentViewHandle view = nullptr;
    host::documentView()->nthView(0, &view);
    return view;
}

// False can mean "no", "no view" or "the host failed". A caller that must tell these apart needs a
// `HostWatch` around the call, as in `changeView`.
bool ask(Operation<AIDocumentViewHandle, AIBoolean*> AIGridSuite::*question) {
    AIBoolean answer = false;
    const AIDocumentViewHandle view = currentView();
    return view && (host::grid()->*question)(view, &answer) == error::none && answer;
}

template <class Value>
Value read(Value AIGridSettings::*member) {
    AIGridSettings settings;
    return Grid().__settings(settings) ? settings.*member : Value{};
}

// The record is read first so that the members a setter does not touch keep their values. If that
// read fails, nothing is written and the caller gets the error.
template <class Change>
Error change(const Change& change) {
    AIGridSettings settings;
    if (const Error refused = host::grid()->settings(&settings)) return refused;
    change(settings);
    return host::grid()->setSettings(&settings);
}

/// The host takes both at once: what it does not tell would be lost.
template <class Change>
void changeView(const Change& change) {
    // The watch has to start before the two questions. `ask` turns a failure into false, and
    // writing that back would switch off the flag that the caller did not mean to change.
    const HostWatch watch;
    bool shown = ask(&AIGridSuite::shown), snaps = ask(&AIGridSuite::snaps);
    const AIDocumentViewHandle view = currentView();
    if (!view || watch.failed()) return;
    change(shown, snaps);
    host::documentView()->setGrid(view, shown, snaps);
}

}  // namespace

bool Grid::__settings(AIGridSettings& settings) const { return host::grid()->settings(&settings) == error::none; }

AIGridSpacing Grid::spacing() const { return {read(&AIGridSettings::spacing), read(&AIGridSettings::subdivisions)}; }

Error Grid::setSpacing(const AIGridSpacing& spacing) {
    return change([&](AIGridSettings& settings) {
        settings.spacing = spacing.spacing;
        settings.subdivisions = spacing.subdivisions;
    });
}

Error Grid::setSpacing(double spacing, int subdivisions) {
    // The host stores the spacing as a float, so digits beyond that precision are lost.
    return setSpacing({static_cast<float>(spacing), subdivisions});
}

int Grid::style() const { return read(&AIGridSettings::style); }

Error Grid::setStyle(int style) {
    return change([&](AIGridSettings& settings) { settings.style = style; });
}

bool Grid::behindArt() const { return read(&AIGridSettings::behindArt); }

Error Grid::setBehindArt(bool behind) {
    return change([&](AIGridSettings& settings) { settings.behindArt = behind; });
}

Color Grid::darkColor() const { return read(&AIGridSettings::darkColour); }

Error Grid::setDarkColor(const Color& color) {
    return change([&](AIGridSettings& settings) { settings.darkColour = color.toAIRGBColor(); });
}

Color Grid::lightColor() const { return read(&AIGridSettings::lightColour); }

Error Grid::setLightColor(const Color& color) {
    return change([&](AIGridSettings& settings) { settings.lightColour = color.toAIRGBColor(); });
}

bool Grid::visible() const { return ask(&AIGridSuite::shown); }

void Grid::setVisible(bool visible) {
    changeView([visible](bool& shown, bool&) { shown = visible; });
}

bool Grid::snaps() const { return ask(&AIGridSuite::snaps); }

void Grid::setSnaps(bool snaps) {
    changeView([snaps](bool&, bool& snapping) { snapping = snaps; });
}

}  // namespace kel::plugin
