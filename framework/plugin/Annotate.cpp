/*
 * Draws annotations with the drawer that the dispatcher holds while the host is calling an
 * annotator. Without a drawer the drawing functions return false, the getters return fixed
 * defaults and the setters do nothing. Coordinates are turned into the host's types before each
 * call, and text is measured first so that it can be aligned. Only invalidateAll() needs no
 * drawer, as it works on the document's views.
 */
#include "framework/plugin/Annotate.h"

#include "foundation/numbers/Numbers.h"
#include "foundation/text/Strings.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "framework/host/values/TextConversion.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/ui/SystemBinding.h"

#include <vector>

namespace kel::plugin::annotate {

namespace {

struct FontChoice {
    const char* name;
    double size;
};
// A FontType is an index into this table, so the order of the entries matters: 4 must stay
// boldItalicFont and 5 smallFont.
constexpr FontChoice fontChoices[] = {
    {"Lucida Grande", 13},     {"Lucida Grande", 13},         {"Lucida Grande Bold", 13},
    {"Verdana Italic", 12.5},  {"Verdana Bold Italic", 12.5}, {"Lucida Grande", 9},
    {"Lucida Grande Bold", 9}, {"Verdana Italic", 8.5},       {"Verdana Bold Italic", 8.5}};

// Null outside an annotator's call, which is why the functions below test it before they use the
// host's drawer suite.
AIAnnotatorDrawer* drawer() { return BasePlugin::instance()->dispatcher()->annotationContext(); }

// Draws one line without line breaks. The caller must have made sure that there is a drawer.
bool textLine(const std::string& text, const Point& point, ATE::ParagraphJustification justification) {
    // The host numbers left, centre and right 0, 1 and 2: as many halves of the text's width lie left of the point.
    const int halves = justification == ATE::rightJustified ? 2 : justification == ATE::centreJustified ? 1 : 0;
    constexpr int top = 0;
    Rect bounds = textBounds(text, point);
    // With a width of 60 and the point at x = 100, the area starts at 100 for left, 70 for centred
    // and 40 for right justified text.
    bounds.origin.x -= bounds.size.width * halves / 2;
    const ai::UnicodeString line = stdStringToUString(text);
    const AIRect area = bounds.toAIRect();
    return host::annotatorDrawer()->text(drawer(), &line, &area, halves, top) == error::none;
}

}  // namespace

bool line(const Point& from, const Point& to) {
    const AIPoint start = from.toAIPoint(), end = to.toAIPoint();
    return drawer() && host::annotatorDrawer()->line(drawer(), &start, &end) == error::none;
}

bool rect(const Rect& rect, bool filled) {
    const AIRect area = rect.toAIRect();
    return drawer() && host::annotatorDrawer()->rectangle(drawer(), &area, filled) == error::none;
}

bool ellipse(const Rect& rect, bool filled) {
    const AIRect area = rect.toAIRect();
    return drawer() && host::annotatorDrawer()->ellipse(drawer(), &area, filled) == error::none;
}

bool polygon(const Point* corners, unsigned int count, bool filled) {
    // The corners are copied because the host takes an array of its own point type.
    if (!drawer() || !corners) return false;
    std::vector<AIPoint> points(count);
    for (unsigned int i = 0; i < count; ++i) points[i] = corners[i].toAIPoint();
    return host::annotatorDrawer()->polygon(drawer(), points.data(), static_cast<std::int32_t>(count), filled) ==
           error::none;
}

bool image(short imageID, const Point& topLeft) {
    return drawer() && systemBinding().drawImage(drawer(), imageID, topLeft);
}

bool text(const std::string& text, const Point& point, ATE::ParagraphJustification justification) {
    if (!drawer()) return false;
    // "\r\n" has to be replaced before "\r"; the other way round, one Windows line break would
    // become two.
    const std::string unified = utils::stringReplaceAll(utils::stringReplaceAll(text, "\r\n", "\n"), "\r", "\n");
    std::vector<std::string> lines;
    // Text that does not split is drawn as a single line.
    if (!utils::stringSplit(unified, "\n", lines)) return textLine(text, point, justification);

    constexpr double lineHeights = 1.3;
    // The first line's height sets the distance for all lines. A height of 10 gives a step of 13,
    // so the third line is drawn 26 below the first.
    const double step = textBounds(lines.front(), point).size.height * lineHeights;
    for (std::size_t i = 0; i < lines.size(); ++i)
        if (!textLine(lines[i], {point.x, point.y + step * static_cast<double>(i)}, justification)) return false;
    return true;
}

// The host measures the text without knowing the point, so its bounds are shifted here. Bounds
// from (0, -9) to (40, 3) at the point (100, 50) give the origin (100, 41) and the size 40 by 12.
Rect textBounds(const std::string& text, const Point& point) {
    const ai::UnicodeString line = stdStringToUString(text);
    AIRect area;
    if (!drawer() || host::annotatorDrawer()->textBounds(drawer(), &line, nullptr, true, &area) != error::none)
        return {};
    return {point.x + area.left, point.y + area.top, double(area.right) - area.left, double(area.bottom) - area.top};
}

Color color() {
    AIRGBColor channels;
    if (!drawer() || host::annotatorDrawer()->colour(drawer(), &channels) != error::none) return Color::black();
    Color current(channels);
    // The opacity is a separate setting of the drawer, so it is read straight into the alpha
    // channel of the colour.
    host::annotatorDrawer()->opacity(drawer(), &current.a);
    return current;
}

void setColor(const Color& color) {
    if (!drawer()) return;
    const AIRGBColor channels = color.toAIRGBColor();
    host::annotatorDrawer()->setColour(drawer(), &channels);
    // The alpha goes to the host on its own, since the opacity is not part of the call that sets
    // the channels.
    host::annotatorDrawer()->setOpacity(drawer(), color.a);
}

utils::Ref<Font> font() {
    // The key stays null without a drawer, and then no font is acquired.
    AIFontKey key = nullptr;
    if (drawer()) host::annotatorDrawer()->font(drawer(), &key);
    return key ? Font::acquire(key) : nullptr;
}

void setFont(const Font* font) {
    // A null font leaves the current one in place.
    if (drawer() && font) host::annotatorDrawer()->setFont(drawer(), font->fontKey());
}

double fontSize() {
    double size = 0;
    if (drawer()) host::annotatorDrawer()->fontSize(drawer(), &size);
    return size;
}

void setFontSize(double size) {
    if (drawer()) host::annotatorDrawer()->setFontSize(drawer(), utils::checkRange(size, 0.1, 1296));
}

void setFontType(FontType type) {
    if (!drawer()) return;
    // Types outside 0 to 8 use the first entry. Type 7 is Verdana Italic at 8.5 points, type 12
    // Lucida Grande at 13.
    const FontChoice& choice = fontChoices[utils::inRange(type, 0, 8) ? type : 0];
    AIFontKey font = Illustrator::instance()->fontKeyWithName(choice.name);
    // If the font is not found, the first entry's font stands in for it. If that is missing too,
    // the drawer keeps its font, but the size of the chosen entry is set in each case.
    if (!font) font = Illustrator::instance()->fontKeyWithName(fontChoices[0].name);
    if (font) host::annotatorDrawer()->setFont(drawer(), font);
    host::annotatorDrawer()->setFontSize(drawer(), choice.size);
}

void invalidateAll() {
    std::int32_t count = 0;
    if (host::documentView()->count(&count) != error::none) return;
    for (std::int32_t i = 0; i < count; ++i) {
        AIDocumentViewHandle handle = nullptr;
        // A failure ends the loop; the views before this one have already been invalidated.
        if (host::documentView()->nthView(i, &handle) != error::none) return;
        const DocumentView view(handle);
        // The view's bounds are in artwork coordinates and must be converted, because annotations
        // are invalidated in view coordinates.
        const AIRect area = view.artworkRectToViewRect(view.bounds()).toAIRect();
        host::annotator()->invalidate(handle, &area);
    }
}

}  // namespace kel::plugin::annotate
