/*
 * Draws the box for a value that keys change, and supplies the arithmetic and the text for such a
 * value. Lengths stay in points between calls; stepping converts them to input units and back,
 * while the text uses the current dimension style's units.
 */
#include "product/tools/base/ValueBox.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Annotate.h"
#include "product/settings/CurrentStyles.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/styles/DimensionStyle.h"
#include "product/units/Formatting.h"
#include "product/units/UnitConversion.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

plugin::Rect united(const plugin::Rect& a, const plugin::Rect& b) {
    const double left = std::min(a.left(), b.left()), top = std::min(a.top(), b.top());
    return {left, top, std::max(a.right(), b.right()) - left, std::max(a.bottom(), b.bottom()) - top};
}

}  // namespace

void drawValueBox(const std::string& text, const std::string& lineAbove) {
    using plugin::Color;
    namespace annotate = plugin::annotate;

    plugin::CurrentDocument* document = plugin::currentDocument();
    const plugin::DocumentView* view = document ? document->currentView() : nullptr;
    if (!view) return;

    const plugin::Rect area = view->artworkRectToViewRect(view->bounds());
    const plugin::Point at{area.origin.x + 28, area.origin.y + area.size.height - 48};
    constexpr double margin = 18, leading = 18;
    const plugin::Point above{at.x, at.y - leading};
    annotate::setFontType(annotate::boldItalicFont);
    plugin::Rect words = annotate::textBounds(text, at);
    if (!lineAbove.empty()) words = united(words, annotate::textBounds(lineAbove, above));
    // The box is moved 1 right and 3 down against even margins. Words at (100, 200) that measure
    // 50 by 12 get a box at (83, 185) of 86 by 48.
    const plugin::Rect box{words.origin.x - margin + 1, words.origin.y - margin + 3, words.size.width + 2 * margin,
                           words.size.height + 2 * margin};
    // Later calls paint over earlier ones, so the order is filling, frame, words.
    annotate::setColor(Color::darkGray());
    annotate::rect(box, true);
    annotate::setColor(Color::red());
    annotate::rect(box, false);
    annotate::setColor(Color::white());
    annotate::text(text, at);
    if (!lineAbove.empty()) annotate::text(lineAbove, above);
}

std::string lengthInCurrentStyle(double points) {
    const DimensionStyle& style = currentDimensionStyle();
    return convertPointsAndFormatNumber(points, style.units(), FormattingDimType::length,
                                        style.upperUnitsAppendLabels());
}

double steppedByInputUnits(double points, int step) {
    constexpr double rounding = 1e-9;
    const UnitType unit = userSettings().units->input()->units();
    const double units = convertPointsToUnits(points, unit) + step;
    // Stepping 0.5 units by -1 gives -0.5, so the old length is returned. Stepping 1 unit by -1
    // may miss 0 by a rounding error; a result within 1e-9 of 0 becomes exactly 0.
    if (step < 0 && units <= -rounding) return points;
    return convertUnitsToPoints(std::abs(units) < rounding ? 0 : units, unit);
}

}  // namespace kel::dv
