#include "platform/host/shell/Host.h"
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Members.h"
#include "platform/host/suites/SuiteTable.h"
#include "platform/host/text/Font.h"
#include "platform/macos/Services.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

Host& host() { return Host::running(); }

Error addAnnotator(SPPluginRef plugin, const char* name, AIAnnotatorHandle* handle) {
    Plugin* owner = nullptr;
    if (Plugin::find(plugin, owner)) return error::noSuchPlugin;
    if (!name || !handle) return error::badArgument;
    Annotator& annotator = host().annotations().annotators.emplace_back();
    annotator.plugin = plugin;
    annotator.name = name;
    host().annotations().invalidateAll();
    *handle = annotator.handle();
    return error::none;
}

Error setAnnotatorActive(AIAnnotatorHandle handle, AIBoolean active) {
    Annotator* annotator = nullptr;
    if (const Error refused = Annotator::find(handle, annotator)) return refused;
    if (annotator->active != static_cast<bool>(active)) host().annotations().invalidateAll();
    annotator->active = active;
    return error::none;
}

Error invalidate(AIDocumentViewHandle handle, const AIRect* area) {
    View* view = nullptr;
    if (const Error refused = View::find(handle, view)) return refused;
    if (!area) return error::badArgument;
    host().annotations().invalidate(handle, *area);
    return error::none;
}

// Drawing

/// Notes the call down with the pen as it is.
Error draw(AIAnnotatorDrawer* handle, DrawingCall call) {
    Drawer* drawer = nullptr;
    if (const Error refused = Drawer::find(handle, drawer)) return refused;
    const Pen& pen = drawer->pen;
    call.colour = pen.colour;
    call.opacity = pen.opacity;
    call.font = pen.font;
    call.fontSize = pen.fontSize;
    drawer->calls.push_back(std::move(call));
    return error::none;
}

std::vector<AIPoint> corners(const AIRect& area) { return {{area.left, area.top}, {area.right, area.bottom}}; }

Error line(AIAnnotatorDrawer* drawer, const AIPoint* from, const AIPoint* to) {
    if (!from || !to) return error::badArgument;
    return draw(drawer, {.operation = "line", .points = {*from, *to}});
}

Error rectangle(AIAnnotatorDrawer* drawer, const AIRect* area, AIBoolean fill) {
    if (!area) return error::badArgument;
    return draw(drawer, {.operation = "rectangle", .points = corners(*area), .filled = fill != 0});
}

Error ellipse(AIAnnotatorDrawer* drawer, const AIRect* area, AIBoolean fill) {
    if (!area) return error::badArgument;
    return draw(drawer, {.operation = "ellipse", .points = corners(*area), .filled = fill != 0});
}

Error polygon(AIAnnotatorDrawer* drawer, const AIPoint* points, std::int32_t count, AIBoolean fill) {
    if (!points || count < 1) return error::badArgument;
    return draw(drawer, {.operation = "polygon", .points = {points, points + count}, .filled = fill != 0});
}

Error png(AIAnnotatorDrawer* drawer, const std::uint8_t* bytes, std::uint32_t size, const AIPoint* corner) {
    if (!bytes || !corner || !macos::isPicture(bytes, size)) return error::badArgument;
    return draw(drawer, {.operation = "png", .points = {*corner}, .text = {bytes, bytes + size}});
}

Error text(AIAnnotatorDrawer* drawer, const ai::UnicodeString* text, const AIRect* area, std::int32_t horizontal,
           std::int32_t vertical) {
    if (!text || !area) return error::badArgument;
    return draw(drawer, {.operation = "text",
                         .points = corners(*area),
                         .text = text->as_Platform(),
                         .horizontal = horizontal,
                         .vertical = vertical});
}

Error icon(AIAnnotatorDrawer* drawer, ADMIconObject* picture, const AIPoint* corner) {
    if (host().build() != 15) return error::notOffered;
    if (!picture || !corner) return error::badArgument;
    return draw(drawer, {.operation = "icon", .points = {*corner}});
}

Error textBounds(AIAnnotatorDrawer* handle, const ai::UnicodeString* text, const AIPoint* position, AIBoolean,
                 AIRect* bounds) {
    Drawer* drawer = nullptr;
    if (const Error refused = Drawer::find(handle, drawer)) return refused;
    if (!text || !bounds) return error::badArgument;
    Font* font = nullptr;
    if (const Error refused = Font::find(drawer->pen.font, font)) return refused;
    const FontMeasure measure = font->measure(drawer->pen.fontSize);
    const AIPoint corner = position ? *position : AIPoint{};
    *bounds = {corner.h, corner.v, corner.h + static_cast<int>(std::ceil(measure.width(text->units()))),
               corner.v + static_cast<int>(std::ceil(measure.height()))};
    return error::none;
}

template <auto Member>
struct GetPen {
    template <class Value>
    Error operator()(AIAnnotatorDrawer* handle, Value* value) const {
        Drawer* drawer = nullptr;
        if (const Error refused = Drawer::find(handle, drawer)) return refused;
        if (!value) return error::badArgument;
        *value = drawer->pen.*Member;
        return error::none;
    }
};

template <auto Member>
struct SetPen {
    template <class Value>
    Error operator()(AIAnnotatorDrawer* handle, Value value) const {
        Drawer* drawer = nullptr;
        if (const Error refused = Drawer::find(handle, drawer)) return refused;
        drawer->pen.*Member = value;
        return error::none;
    }
};

Error setColour(AIAnnotatorDrawer* drawer, const AIRGBColor* colour) {
    return colour ? SetPen<&Pen::colour>{}(drawer, *colour) : error::badArgument;
}

Error setOpacity(AIAnnotatorDrawer* drawer, double opacity) {
    return std::isfinite(opacity) ? SetPen<&Pen::opacity>{}(drawer, opacity) : error::badArgument;
}

Error setFont(AIAnnotatorDrawer* drawer, AIFontKey key) {
    Font* font = nullptr;
    const Error refused = Font::find(key, font);
    return refused ? refused : SetPen<&Pen::font>{}(drawer, key);
}

Error setFontSize(AIAnnotatorDrawer* drawer, double size) {
    return std::isfinite(size) && size > 0 ? SetPen<&Pen::fontSize>{}(drawer, size) : error::badArgument;
}

}  // namespace

void bindOverlaySuites() {
    SuiteBinding<AIAnnotatorSuite> annotators;
    annotators.bind<&AIAnnotatorSuite::add, addAnnotator>("add");
    annotators.bind<&AIAnnotatorSuite::name, Get<&Annotator::name>{}>("name");
    annotators.bind<&AIAnnotatorSuite::active, Get<&Annotator::active>{}>("active");
    annotators.bind<&AIAnnotatorSuite::setActive, setAnnotatorActive>("setActive");
    annotators.bind<&AIAnnotatorSuite::options, Get<&Annotator::options>{}>("options");
    annotators.bind<&AIAnnotatorSuite::setOptions, Set<&Annotator::options>{}>("setOptions");
    annotators.bind<&AIAnnotatorSuite::invalidate, invalidate>("invalidate");

    SuiteBinding<AIAnnotatorDrawerSuite> drawer;
    drawer.bind<&AIAnnotatorDrawerSuite::line, line>("line");
    drawer.bind<&AIAnnotatorDrawerSuite::rectangle, rectangle>("rectangle");
    drawer.bind<&AIAnnotatorDrawerSuite::ellipse, ellipse>("ellipse");
    drawer.bind<&AIAnnotatorDrawerSuite::polygon, polygon>("polygon");
    drawer.bind<&AIAnnotatorDrawerSuite::png, png>("png");
    drawer.bind<&AIAnnotatorDrawerSuite::text, text>("text");
    drawer.bind<&AIAnnotatorDrawerSuite::textBounds, textBounds>("textBounds");
    drawer.bind<&AIAnnotatorDrawerSuite::colour, GetPen<&Pen::colour>{}>("colour");
    drawer.bind<&AIAnnotatorDrawerSuite::setColour, setColour>("setColour");
    drawer.bind<&AIAnnotatorDrawerSuite::opacity, GetPen<&Pen::opacity>{}>("opacity");
    drawer.bind<&AIAnnotatorDrawerSuite::setOpacity, setOpacity>("setOpacity");
    drawer.bind<&AIAnnotatorDrawerSuite::font, GetPen<&Pen::font>{}>("font");
    drawer.bind<&AIAnnotatorDrawerSuite::setFont, setFont>("setFont");
    drawer.bind<&AIAnnotatorDrawerSuite::fontSize, GetPen<&Pen::fontSize>{}>("fontSize");
    drawer.bind<&AIAnnotatorDrawerSuite::setFontSize, setFontSize>("setFontSize");
    drawer.bind<&AIAnnotatorDrawerSuite::icon, icon>("icon");
}

}  // namespace platform::host
