/*
 * Holds what the panels share for typed values: a check that fields are readable, the Return key,
 * and the conversion between the user's coordinates and the page.
 */
#include "product/panels/tracker/TypedValues.h"

#include "framework/art/documents/Artboard.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/ui/widgets/Button.h"
#include "product/settings/UserSettings.h"

#include <algorithm>

namespace kel::dv {

using plugin::ArtboardPoint;

bool allReadable(std::initializer_list<const ValueField*> fields) {
    return std::ranges::all_of(fields, [](const ValueField* field) { return field->read().has_value(); });
}

void pressOnReturn(std::initializer_list<ValueField*> fields, PlainRow<plugin::Button>& button) {
    for (ValueField* field : fields) field->onReturn([&button] { button.widget().click(); });
}

ArtboardPoint withUsersY(const ArtboardPoint& way) {
    // The same flip serves both directions. Subtracting from 0 keeps a y of 0 free of a minus
    // sign.
    return {way.x, userPrefs().positiveYGoesUp() ? 0 - way.y : way.y};
}

ArtboardPoint rulerOrigin() {
    const plugin::CurrentDocument* document = plugin::currentDocument();
    const auto artboard = document ? document->currentArtboard() : nullptr;
    // An artboard at 100, 50 with a ruler offset of 10, 20 gives 110, 70.
    return artboard ? artboard->bounds().topLeft() + artboard->rulerOrigin() : ArtboardPoint();
}

}  // namespace kel::dv
