#include "product/tools/base/ValueBox.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Annotate.h"

namespace kel::dv {

void drawValueBox(const std::string& text) {
    using plugin::Color;
    namespace annotate = plugin::annotate;

    plugin::CurrentDocument* document = plugin::currentDocument();
    const plugin::DocumentView* view = document ? document->currentView() : nullptr;
    if (!view) return;

    const plugin::Rect area = view->artworkRectToViewRect(view->bounds());
    const plugin::Point at{area.origin.x + 28, area.origin.y + area.size.height - 48};
    constexpr double margin = 18;
    annotate::setFontType(4);
    const plugin::Rect words = annotate::textBounds(text, at);
    const plugin::Rect box{words.origin.x - margin + 1, words.origin.y - margin + 3, words.size.width + 2 * margin,
                           words.size.height + 2 * margin};
    annotate::setColor(Color::darkGray());
    annotate::rect(box, true);
    annotate::setColor(Color::red());
    annotate::rect(box, false);
    annotate::setColor(Color::white());
    annotate::text(text, at);
}

}  // namespace kel::dv
