/*
 * Lets plug-ins register annotators and draw through a drawer. Drawing paints nothing here: an
 * operation checks its arguments and appends a record to the drawer's calls, stamped with the pen
 * of that moment. The pen setters therefore affect later calls and not earlier ones. Registering
 * an annotator, or switching it on or off, invalidates the annotations so that they are drawn
 * anew.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/MemberCalls.h"
#include "platform/host/text/Font.h"
#include "platform/host/windows/adm/DialogManager.h"
#include "platform/macos/Pictures.h"

#include <cmath>

namespace platform::host {

namespace {

Error addAnnotator(Plugin& plugin, const char* name, AIAnnotatorHandle* handle) {
    // Checked before the entry is added, so a refused call leaves no half-filled annotator behind.
    if (!name || !handle) return error::badArgument;
    Annotator& annotator = host().annotations().annotators.emplace_back();
    annotator.plugin = plugin.handle();
    annotator.name = name;
    host().annotations().invalidateAll();
    *handle = annotator.handle();
    return error::none;
}

void setActive(Annotator& annotator, AIBoolean active) {
    // Compared as bool and before the new value is stored: passing 2 to an annotator that is
    // already active invalidates nothing, while a real change does.
    if (annotator.active != static_cast<bool>(active)) host().annotations().invalidateAll();
    annotator.active = active;
}

// Narrower than what setActive does, since it touches one area of one view.
Error invalidate(View& view, const AIRect* area) {
    if (!area) return error::badArgument;
    host().annotations().invalidate(view.handle(), *area);
    return error::none;
}

void bindAnnotators() {
    SuiteBinding<AIAnnotatorSuite> suite;
    suite.bind<&AIAnnotatorSuite::add, ByPlugin<addAnnotator>{}>("add");
    suite.bind<&AIAnnotatorSuite::name, Get<&Annotator::name>{}>("name");
    suite.bind<&AIAnnotatorSuite::active, Get<&Annotator::active>{}>("active");
    // Bound to its own function, because Set would store the flag without invalidating.
    suite.bind<&AIAnnotatorSuite::setActive, Ask<Annotator, setActive>{}>("setActive");
    suite.bind<&AIAnnotatorSuite::options, Get<&Annotator::options>{}>("options");
    suite.bind<&AIAnnotatorSuite::setOptions, Set<&Annotator::options>{}>("setOptions");
    suite.bind<&AIAnnotatorSuite::invalidate, Ask<View, invalidate>{}>("invalidate");
}

// Drawing

/// Notes the call down with the pen as it is.
Error draw(Drawer& drawer, DrawingCall call) {
    // The pen's values are copied into the call, so changing the pen afterwards leaves recorded
    // calls as they were.
    const Pen& pen = drawer.pen;
    call.colour = pen.colour;
    call.opacity = pen.opacity;
    call.font = pen.font;
    call.fontSize = pen.fontSize;
    drawer.calls.push_back(std::move(call));
    return error::none;
}

// Two opposite corners stand for the whole area, so a reader of the calls gets two points for a
// rectangle, an ellipse or a text, not four.
std::vector<AIPoint> corners(const AIRect& area) { return {{area.left, area.top}, {area.right, area.bottom}}; }

// Fields that the braces leave out keep their defaults, and draw fills in those that come from the
// pen.
Error line(Drawer& drawer, const AIPoint* from, const AIPoint* to) {
    if (!from || !to) return error::badArgument;
    return draw(drawer, {.operation = "line", .points = {*from, *to}});
}

Error rectangle(Drawer& drawer, const AIRect* area, AIBoolean fill) {
    if (!area) return error::badArgument;
    return draw(drawer, {.operation = "rectangle", .points = corners(*area), .filled = fill != 0});
}

Error ellipse(Drawer& drawer, const AIRect* area, AIBoolean fill) {
    if (!area) return error::badArgument;
    return draw(drawer, {.operation = "ellipse", .points = corners(*area), .filled = fill != 0});
}

Error polygon(Drawer& drawer, const AIPoint* points, std::int32_t count, AIBoolean fill) {
    // The count must be positive before points + count is formed. A single point is accepted.
    if (!points || count < 1) return error::badArgument;
    return draw(drawer, {.operation = "polygon", .points = {points, points + count}, .filled = fill != 0});
}

Error png(Drawer& drawer, const std::uint8_t* bytes, std::uint32_t size, const AIPoint* corner) {
    if (!bytes || !corner) return error::badArgument;
    // Copies the plug-in's bytes, so its buffer is not needed once the call has returned.
    const std::string file(bytes, bytes + size);
    // Decoding serves as a test here. What gets recorded is the encoded file, not the decoded
    // picture.
    if (!macos::decodePNG(file)) return error::badArgument;
    return draw(drawer, {.operation = "png", .points = {*corner}, .text = file});
}

Error text(Drawer& drawer, const ai::UnicodeString* text, const AIRect* area, std::int32_t horizontal,
           std::int32_t vertical) {
    if (!text || !area) return error::badArgument;
    return draw(drawer, {.operation = "text",
                         .points = corners(*area),
                         .text = text->as_Platform(),
                         .horizontal = horizontal,
                         .vertical = vertical});
}

Error icon(Drawer& drawer, ADMIconObject* picture, const AIPoint* corner) {
    // Offered when the host's build is 15; for others the refusal comes before the arguments are
    // looked at.
    if (host().build() != 15) return error::notOffered;
    AdmIcon* found = nullptr;
    // A failed lookup and a missing corner both end as badArgument, so the plug-in can't tell them
    // apart.
    if (AdmIcon::find(picture, found) || !corner) return error::badArgument;
    return draw(drawer, {.operation = "icon", .points = {*corner}, .text = pictureBytes(found->resource)});
}

Error textBounds(Drawer& drawer, const ai::UnicodeString* text, const AIPoint* position, AIBoolean, AIRect* bounds) {
    // Measures and records nothing. The pen must already have a font that can be found, otherwise
    // the refusal of Font::find is passed on, even when text or bounds is null.
    Font* font = nullptr;
    if (const Error refused = Font::find(drawer.pen.font, font)) return refused;
    if (!text || !bounds) return error::badArgument;
    const FontMeasure measure = font->measure(drawer.pen.fontSize);
    // Without a position the box starts at 0, 0. Sizes are rounded up so that the box is not
    // smaller than the text: at h = 10, a width of 40.2 gives a right edge of 10 + 41 = 51. The
    // height is added to v, so the bottom has the larger value.
    const AIPoint corner = position ? *position : AIPoint{};
    *bounds = {corner.h, corner.v, corner.h + static_cast<int>(std::ceil(measure.width(text->units()))),
               corner.v + static_cast<int>(std::ceil(measure.height()))};
    return error::none;
}

Error setColour(Drawer& drawer, const AIRGBColor* colour) {
    if (!colour) return error::badArgument;
    drawer.pen.colour = *colour;
    return error::none;
}

Error setOpacity(Drawer& drawer, double opacity) {
    // Keeps infinities and NaN out of the pen, from where they would be copied into the following
    // calls.
    if (!std::isfinite(opacity)) return error::badArgument;
    drawer.pen.opacity = opacity;
    return error::none;
}

Error setFont(Drawer& drawer, AIFontKey key) {
    Font* font = nullptr;
    // The lookup only proves that the key is known. The pen stores the key, and textBounds looks
    // the font up again.
    if (const Error refused = Font::find(key, font)) return refused;
    drawer.pen.font = key;
    return error::none;
}

Error setFontSize(Drawer& drawer, double size) {
    // Zero and negative sizes are refused as well, since textBounds measures with this value.
    if (!std::isfinite(size) || size <= 0) return error::badArgument;
    drawer.pen.fontSize = size;
    return error::none;
}

// Reads one field of the pen. Get would not do, as it takes members of the handled object itself
// and the pen lies one level deeper.
template <auto Member>
using GetPen = Read<Drawer, [](Drawer& drawer) { return drawer.pen.*Member; }>;

void bindDrawer() {
    SuiteBinding<AIAnnotatorDrawerSuite> suite;
    suite.bind<&AIAnnotatorDrawerSuite::line, Ask<Drawer, line>{}>("line");
    suite.bind<&AIAnnotatorDrawerSuite::rectangle, Ask<Drawer, rectangle>{}>("rectangle");
    suite.bind<&AIAnnotatorDrawerSuite::ellipse, Ask<Drawer, ellipse>{}>("ellipse");
    suite.bind<&AIAnnotatorDrawerSuite::polygon, Ask<Drawer, polygon>{}>("polygon");
    suite.bind<&AIAnnotatorDrawerSuite::png, Ask<Drawer, png>{}>("png");
    suite.bind<&AIAnnotatorDrawerSuite::text, Ask<Drawer, text>{}>("text");
    suite.bind<&AIAnnotatorDrawerSuite::textBounds, Ask<Drawer, textBounds>{}>("textBounds");
    suite.bind<&AIAnnotatorDrawerSuite::colour, GetPen<&Pen::colour>{}>("colour");
    suite.bind<&AIAnnotatorDrawerSuite::setColour, Ask<Drawer, setColour>{}>("setColour");
    suite.bind<&AIAnnotatorDrawerSuite::opacity, GetPen<&Pen::opacity>{}>("opacity");
    suite.bind<&AIAnnotatorDrawerSuite::setOpacity, Ask<Drawer, setOpacity>{}>("setOpacity");
    suite.bind<&AIAnnotatorDrawerSuite::font, GetPen<&Pen::font>{}>("font");
    suite.bind<&AIAnnotatorDrawerSuite::setFont, Ask<Drawer, setFont>{}>("setFont");
    suite.bind<&AIAnnotatorDrawerSuite::fontSize, GetPen<&Pen::fontSize>{}>("fontSize");
    suite.bind<&AIAnnotatorDrawerSuite::setFontSize, Ask<Drawer, setFontSize>{}>("setFontSize");
    suite.bind<&AIAnnotatorDrawerSuite::icon, Ask<Drawer, icon>{}>("icon");
}

}  // namespace

void bindOverlaySuites() {
    bindAnnotators();
    bindDrawer();
}

}  // namespace platform::host
