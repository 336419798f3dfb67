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

// Entries of `PrecisionType`. Both lists have the same identifiers.
plugin::Entries decimalPrecisionListData();
plugin::Entries fractionalPrecisionListData();
/// Empty for an unknown precision.
std::string entryKeyForPrecision(PrecisionType);

/// Entries of `UnitsStyle*`. Only the Japanese product offers the shaku.
plugin::Entries unitsListData();
/// Mils and thousandths share an entry. Empty for null and for an unknown unit.
std::string entryKeyForUnits(const UnitsStyle*);

/// Entries of `double`: the size in points.
plugin::Entries fontSizesListData();

/// Entries of `UnitType`, identified by the unit's symbol.
plugin::Entries scaleUnitsListData();
/// Empty for a unit that the list does not offer.
std::string entryKeyForScaleUnits(UnitType);
/// Inches for an unknown symbol.
UnitType scaleUnitsForEntryKey(const std::string& symbol);

// Entries of `Scale*` and of `AxoView*`, identified by their hashes.
plugin::Entries builtinScaleEntries();
plugin::Entries builtinAxoViewEntries();

/// The top-level layers with their scales, but for the dimension layer. No list without a document or a layer.
std::optional<plugin::Entries> layerScaleListData();
/// The record that an entry of that list stands for now; null when its layer is gone. The entries hold no records,
/// since those are deleted whenever the layers are read again.
LayerData* layerDataForEntryKey(const std::string& entryID);

// The lists as widgets.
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
