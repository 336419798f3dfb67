#pragma once

// The lists that several panels and dialogs offer, and the identifiers of their entries. Every call builds a new list.
// A form makes a row of one with `form.popup(place, unitsListData(), boundEntryID)`.

#include "framework/host/values/Point.h"
#include "framework/ui/Owned.h"
#include "framework/ui/entries/BaseEntryData.h"
#include "product/units/UnitType.h"

#include <optional>
#include <string>

namespace kel::plugin {
class ComboBox;
class PopupMenu;
}  // namespace kel::plugin

namespace kel::dv {

class LayerData;
class UnitsStyle;

/// Names all that the texts of the built-in entries depend on: the language of units, and the number format.
std::string notation();

// The entries hold a `PrecisionType`. Both lists have the same identifiers.
plugin::Entries decimalPrecisionListData();
plugin::Entries fractionalPrecisionListData();
/// Returns an empty result for an unknown precision.
std::string entryKeyForPrecision(PrecisionType);

/// The entries hold a `UnitsStyle*`. Only the Japanese product offers the shaku.
plugin::Entries unitsListData();
/// Mils and thousandths share an entry. The key is empty for null and for an unknown unit.
std::string entryKeyForUnits(const UnitsStyle*);

/// The entries hold the size in points, as a `double`.
plugin::Entries fontSizesListData();

/// The entries hold a `UnitType`, and are identified by the unit's symbol.
plugin::Entries scaleUnitsListData();
/// Returns an empty result for a unit that the list does not offer.
std::string entryKeyForScaleUnits(UnitType);
/// An unknown symbol reads as inches.
UnitType scaleUnitsForEntryKey(const std::string& symbol);

// The entries hold a `Scale*` or an `AxoView*`, and are identified by its hash.
plugin::Entries builtinScaleEntries();
plugin::Entries builtinAxoViewEntries();

/// Lists the top-level layers with their scales, except the dimension layer. There is no list without a document or a
/// layer.
std::optional<plugin::Entries> layerScaleListData();
/// The record that an entry of that list stands for now; null when its layer is gone. The entries hold no records,
/// since those are deleted whenever the layers are read again.
LayerData* layerDataForEntryKey(const std::string& entryID);

// These make a widget for each list.
using OwnedPopup = plugin::Owned<plugin::PopupMenu>;
OwnedPopup decimalPrecisionPopup(const plugin::Point&, double width, const std::string& selectedID);
OwnedPopup fractionalPrecisionPopup(const plugin::Point&, double width, const std::string& selectedID);
OwnedPopup unitsPopup(const plugin::Point&, double width, const std::string& selectedID);
OwnedPopup fontSizesPopup(const plugin::Point&, double width, const std::string& selectedID);
OwnedPopup scaleUnitsPopup(const plugin::Point&, double width, const std::string& selectedID);
/// An empty identifier selects full size.
OwnedPopup builtinScalesPopup(const plugin::Point&, double width, const std::string& selectedID);
/// An empty identifier selects the first view.
OwnedPopup axoViewsPopup(const plugin::Point&, double width, const std::string& selectedID);
/// Shows the size in whole points.
plugin::Owned<plugin::ComboBox> fontSizesComboBox(const plugin::Point&, double width, double size);

}  // namespace kel::dv
