/*
 * Declares the table tool, whose look is held entirely in preferences with defaults, so that the
 * dialog rows and fill share them without further state. A new user gets a bordered table with a
 * title, 4 rows and 2 columns, and no space between the cells.
 */
#pragma once

#include "product/tools/sheets/SheetTool.h"

namespace kel::dv {

/// A grid of cells under a title.
class TableTool : public Single<TableTool, SheetTool> {
public:
    explicit TableTool(const ToolPlace&);

    KEL_PREFERENCE(bool, inputShowBorder, setInputShowBorder, "Table_ShowBorder", true);
    KEL_PREFERENCE(bool, inputShowTitle, setInputShowTitle, "Table_ShowTitle", true);
    KEL_PREFERENCE(std::string, inputTitle, setInputTitle, "Table_Title", "Draftovo Table");
    KEL_PREFERENCE(bool, inputShowLines, setInputShowLines, "Table_ShowLines", true);
    KEL_PREFERENCE(bool, inputRoundedCorners, setInputRoundedCorners, "Table_RoundedCorners", false);
    KEL_PREFERENCE(bool, inputTextPlaceholders, setInputTextPlaceholders, "Table_TextPlaceholders", true);
    // Both counts are kept as they were stored. The limit of 1 to 1000 is applied when fill draws,
    // and does not change the preference.
    KEL_PREFERENCE(long long, inputNumRows, setInputNumRows, "Table_NumRows", 4);
    KEL_PREFERENCE(long long, inputNumCols, setInputNumCols, "Table_NumCols", 2);
    KEL_PREFERENCE(double, inputSpaceBetwixtRows, setInputSpaceBetwixtRows, "Table_RowSpace", 0);
    KEL_PREFERENCE(double, inputSpaceBetwixtCols, setInputSpaceBetwixtCols, "Table_ColSpace", 0);

private:
    void addInputRows(FormDialog&) override;
    // Holding Option makes the preview grow from its center.
    bool previewsFromCenter(const Keys& keys) const override { return keys.option; }
    void fill(const ArtboardRect&, const Pen&) const override;
    void frameCell(const ArtboardRect&, const Pen&) const;
};

}  // namespace kel::dv
