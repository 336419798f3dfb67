#pragma once

#include "product/tools/pieces/RectangleSide.h"
#include "product/tools/sheets/SheetTool.h"
#include "product/tools/sheets/TitleBlockInfoLine.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::plugin {
class Font;
}

namespace kel::dv {

/// The frame of a sheet, with a strip of revision blocks and lines of information along one side.
class TitleBlockTool : public Single<TitleBlockTool, SheetTool> {
public:
    explicit TitleBlockTool(const ToolPlace&);

    KEL_PREFERENCE(long long, inputNumRevLines, setInputNumRevLines, "TitleBlock_NumRevLines", 4);
    KEL_PREFERENCE(std::string, inputPositionEntryKey, setInputPositionEntryKey, "TitleBlock_Position", "RightSide");
    /// An unknown name stands for the right side.
    RectangleSide inputPosition() const;
    void setInputPosition(RectangleSide);
    utils::Ref<plugin::Font> inputFont() const;
    void setInputFont(const plugin::Font*);

private:
    void addInputRows(FormDialog&) override;
    void addLineRows(FormDialog&);

    void fill(const ArtboardRect&, const Pen&) const override;
    void fillUprightStrip(const ArtboardRect&, const Pen&) const;
    void fillLevelStrip(const ArtboardRect&, const Pen&) const;
    static void drawRevision(int number, const ArtboardPoint& bottomLeft, double textRise, const Pen&);
    int revisionCount() const;
    std::vector<std::string> shownLines() const;

    /// There are always eight lines. Those that the preferences lack are switched off, and are not saved.
    std::vector<std::unique_ptr<TitleBlockInfoLine>> lines_;
};

}  // namespace kel::dv
