/*
 * Draws a table of equal cells, with an optional title cell on top, and builds the dialog rows for
 * its settings. The dialog and the drawing meet in the stored preferences: addInputRows binds its
 * fields to them, and fill reads them afresh on each call. A stored count may be out of range, so
 * fill limits it before dividing by it.
 */
#include "product/tools/sheets/TableTool.h"

#include "framework/art/Draw.h"
#include "product/forms/FormDialog.h"

#include <algorithm>

namespace kel::dv {

namespace {

constexpr double textSize = 12;

// The count is limited before it is narrowed to int, so a huge number cannot wrap. 0 gives 1,
// which keeps the divisions in fill away from zero, and 5000 gives 1000.
int drawableCount(long long stored) { return static_cast<int>(std::clamp(stored, 1LL, 1000LL)); }

// y grows downwards, so text of size 12 starts 6 above the middle of the cell.
ArtboardPoint topOfText(const ArtboardRect& cell) { return cell.midCenter().offset(0, -textSize / 2); }

}  // namespace

TableTool::TableTool(const ToolPlace& place) : Single(place, plugin::Size(480, 320), std::string("Table_")) {}

void TableTool::addInputRows(FormDialog& dialog) {
    dialog.box({"TableTool_TableInfoInputStrKey", {10, 10, 460, 140}});
    addBoxRows(dialog, {"TableTool_SpecificSizeInputStrKey", "TableTool_ArtboardInputStrKey",
                        "TableTool_WidthInputStrKey", "TableTool_HeightInputStrKey", "TableTool_MarginInputStrKey"});
    dialog.check({"TableTool_TitleInputStrKey", {24, 90, 56}}, inputShowTitleSetting());
    dialog.text({82, 90, 370}, inputTitleSetting());
    dialog.check({"TableTool_ShowBorderInputStrKey", {24, 120, 130}}, inputShowBorderSetting());

    dialog.box({"TableTool_CellInfoInputStrKey", {10, 160, 460, 140}});
    dialog.check({"TableTool_TextPlaceholderInputStrKey", {24, 180, 160}}, inputTextPlaceholdersSetting());
    dialog.fonts({248, 180, 150}, inputFontEntryKeySetting())
        .caption({"TableTool_FontInputStrKey", {186, 180, 60, Align::right}});
    dialog.check({"TableTool_ShowLinesInputStrKey", {24, 210, 100}}, inputShowLinesSetting());
    dialog.check({"TableTool_RoundedCornersInputStrKey", {126, 210, 180}}, inputRoundedCornersSetting());
    const auto countAndSpace = [&](const char* key, double y, const Bound<long long>& count, Bound<double> space) {
        dialog.field({136, y, 40}, Quantity::inputCount, count).atLeast(1).caption({key, {24, y, 110}});
        dialog.field({290, y, 90}, Quantity::inputLength, std::move(space))
            .caption({"TableTool_SpaceBetwixtInputStrKey", {178, y, 110, Align::right}});
    };
    countAndSpace("TableTool_NumRowsInputStrKey", 240, inputNumRowsSetting(), inputSpaceBetwixtRowsSetting());
    countAndSpace("TableTool_NumColsInputStrKey", 270, inputNumColsSetting(), inputSpaceBetwixtColsSetting());
}

void TableTool::fill(const ArtboardRect& table, const Pen& outer) const {
    if (inputShowBorder()) outer.frame(table);
    const Pen pen = outer.inNewGroup();
    const int rows = drawableCount(inputNumRows()), columns = drawableCount(inputNumCols());
    const int titleRows = inputShowTitle() ? 1 : 0;
    const double rowSpace = inputSpaceBetwixtRows(), columnSpace = inputSpaceBetwixtCols();
    // Without a title, a height of 100 with 4 rows and a space of 4 gives 100 / 4 - 1 - 4 = 20: 4
    // cells and 5 spaces fill the 100 again, as there is a space at both edges.
    const double height = table.size.height / (rows + titleRows) - rowSpace / rows - rowSpace;
    const double width = (table.size.width - columnSpace) / columns - columnSpace;
    const ArtboardPoint first = table.topLeft().offset(columnSpace, rowSpace);

    if (inputShowTitle()) {
        // The title cell spans the columns, and is framed even when the lines of the other cells
        // are switched off.
        const ArtboardRect cell(first, plugin::Size(table.size.width - 2 * columnSpace, height));
        pen.centeredText(inputTitle(), topOfText(cell), textSize);
        frameCell(cell, pen);
    }
    // The same text labels the check box in the dialog, so changing it also changes newly drawn
    // tables.
    const std::string placeholder = productText("TableTool_TextPlaceholderInputStrKey");
    // Counting starts at titleRows, so that the offset below leaves the place of the title free.
    for (int row = titleRows; row < rows + titleRows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const ArtboardRect cell(first.offset(column * (width + columnSpace), row * (height + rowSpace)),
                                    plugin::Size(width, height));
            if (inputShowLines()) frameCell(cell, pen);
            if (inputTextPlaceholders()) pen.centeredText(placeholder, topOfText(cell), textSize);
        }
    }
}

void TableTool::frameCell(const ArtboardRect& cell, const Pen& pen) const {
    if (!inputRoundedCorners()) return pen.frame(cell);
    plugin::draw::roundedRect(cell, cell.size.height / 8, pen.group.get(), &pen.look);
}

}  // namespace kel::dv
