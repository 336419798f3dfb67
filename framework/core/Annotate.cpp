/*
 * Sets color, font and size for drawing annotations, and has the document views redrawn. The
 * setters work on the dispatcher's current annotation context and do nothing when there is none.
 */
#include "framework/core/Annotate.h"

#include "foundation/numbers/Numbers.h"
#include "framework/art/CurrentDocument.h"
#include "framework/art/Font.h"
#include "framework/core/BasePlugin.h"
#include "framework/core/Illustrator.h"

namespace kel::plugin::annotate {

namespace {

struct FontChoice {
    const char* name;
    double size;
};
// The font type is the index here, so the order matters, and the range test in setFontType() must
// match the number of entries.
constexpr FontChoice fontChoices[] = {
    {"Lucida Grande", 13},     {"Lucida Grande", 13},         {"Lucida Grande Bold", 13},
    {"Verdana Italic", 12.5},  {"Verdana Bold Italic", 12.5}, {"Lucida Grande", 9},
    {"Lucida Grande Bold", 9}, {"Verdana Italic", 8.5},       {"Verdana Bold Italic", 8.5}};

AIAnnotatorDrawer* drawer() { return BasePlugin::instance()->dispatcher()->annotationContext(); }

}  // namespace

void setColor(const Color& color) {
    if (!drawer()) return;
    const AIRGBColor channels = color.toAIRGBColor();
    host::annotatorDrawer()->setColour(drawer(), &channels);
    // The RGB value carries no alpha, so opacity is set separately.
    host::annotatorDrawer()->setOpacity(drawer(), color.a);
}

void setFont(const Font* font) {
    if (drawer() && font) host::annotatorDrawer()->setFont(drawer(), font->fontKey());
}

void setFontSize(double size) {
    if (drawer()) host::annotatorDrawer()->setFontSize(drawer(), utils::checkRange(size, 0.1, 1296));
}

void setFontType(FontType type) {
    if (!drawer()) return;
    const FontChoice& choice = fontChoices[utils::inRange(type, 0, 8) ? type : 0];
    AIFontKey font = Illustrator::instance()->fontKeyWithName(choice.name);
    // When the font is not found, the first entry's font stands in, but the size stays that of the
    // choice. Without either font only the size changes.
    if (!font) font = Illustrator::instance()->fontKeyWithName(fontChoices[0].name);
    if (font) host::annotatorDrawer()->setFont(drawer(), font);
    host::annotatorDrawer()->setFontSize(drawer(), choice.size);
}

void invalidateAll() {
    std::int32_t count = 0;
    if (host::documentView()->count(&count) != error::none) return;
    for (std::int32_t i = 0; i < count; ++i) {
        AIDocumentViewHandle handle = nullptr;
        if (host::documentView()->nthView(i, &handle) != error::none) return;
        const DocumentView view(handle);
        // The bounds are in artwork coordinates, while the area to invalidate is given in those of
        // the view.
        const AIRect area = view.artworkRectToViewRect(view.bounds()).toAIRect();
        host::annotator()->invalidate(handle, &area);
    }
}

}  // namespace kel::plugin::annotate
