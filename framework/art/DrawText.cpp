/*
 * Makes point text in stages: an empty frame at the origin, then justification and character look,
 * then the lines, and last the move to its place. The frame is in the document from the first
 * stage on, so a guard holds it until all is done, and an early return removes it. The variant
 * with a font name looks up the font and calls the other one.
 */
#include "foundation/numbers/Numbers.h"
#include "foundation/text/Strings.h"
#include "framework/art/Draw.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "framework/host/suites/TextSuites.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextRange.h"

namespace kel::plugin::draw {

namespace {

/// Takes its art out of the document again unless that is finished.
struct Unfinished {
    Drawn art;

    ~Unfinished() {
        if (art) art->dispose();
    }
};

Drawn emptyText(const Art* parent) {
    // A parent without a handle would pass for "no reference" while the order still says "inside".
    if (parent && !parent->artHandle()) return nullptr;
    constexpr AIRealPoint origin;
    AIArtHandle made = nullptr;
    const Error refused = host::textFrame()->newPointText(parent ? kPlaceInsideOnTop : kPlaceAboveAll,
                                                          parent ? parent->artHandle() : nullptr, 0, &origin, &made);
    return refused == error::none && made ? std::make_unique<Art>(made) : nullptr;
}

}  // namespace

Drawn text(const std::string& text, const ArtboardPoint& where, Font* font, double size,
           ATE::ParagraphJustification justification, const ArtColor& color, const Art* parent) {
    Unfinished unfinished{emptyText(parent)};
    const Ref<TextRange> range = unfinished.art ? unfinished.art->text()->textRange() : nullptr;
    if (!range) return Art::none();

    const ATE::IParaFeatures paragraph = range->iTextRange().GetUniqueLocalParaFeatures();
    paragraph.SetJustification(justification);
    range->iTextRange().SetLocalParaFeatures(paragraph);

    const Ref<TextCharFeatures> look = range->localCharFeatures();
    if (!look) return Art::none();
    look->setFont(font ? Ref<Font>::share(font) : Font::acquireDefault());
    look->setFillColor(color);
    // Reading the fill colour back shows whether it was taken; if not, the text is given up.
    if (ArtColor accepted; !look->fillColor(accepted)) return Art::none();
    look->setFill(true);
    look->setStroke(false);
    look->setFontSize(utils::checkRange(size, 0.1, 1296));
    range->setLocalCharFeatures(look.get());

    // The pairs must go first: "a\r\nb\nc" becomes "a\rb\rc". Replacing single "\n" first would
    // turn the pair into "\r\r", an extra empty line.
    const std::string lines = utils::stringReplaceAll(utils::stringReplaceAll(text, "\r\n", "\r"), "\n", "\r");
    range->insertAfter(lines);
    // Only now does the box have its final size, and its top left corner depends on justification,
    // font and lines.
    unfinished.art->move(where, BoundsPinPointType::topLeft, true);
    // Moving the art out leaves the guard empty, so its destructor disposes of nothing.
    return std::move(unfinished.art);
}

Drawn text(const std::string& text, const ArtboardPoint& where, const std::string& fontName, double size,
           ATE::ParagraphJustification justification, const ArtColor& color, const Art* parent) {
    const Ref<Font> font = Font::acquire(Illustrator::instance()->fontKeyWithName(fontName));
    return draw::text(text, where, font.get(), size, justification, color, parent);
}

}  // namespace kel::plugin::draw
