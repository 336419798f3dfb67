/*
 * Creates the product's tools from one table and finds them again by class name. createTools()
 * walks the rows in order and gives each tool its name, icons, use and place; the numbers of tools
 * already made fix the group and the toolset of those that follow. It then assigns the tool group
 * and stores the tool's handle in a shared map. toolOfPalette() looks names up in that map, so it
 * finds nothing before createTools() has run. Because places come from earlier rows, the order of
 * the table matters.
 */
#include "product/app/ToolPalette.h"

#include "product/tools/axonometric/AxoLineTool.h"
#include "product/tools/axonometric/dimensions/AxoLinearDimTools.h"
#include "product/tools/axonometric/dimensions/AxoRoundDimTools.h"
#include "product/tools/axonometric/shapes/AxoEllipseTool.h"
#include "product/tools/axonometric/shapes/AxoGridTool.h"
#include "product/tools/axonometric/shapes/AxoRectTool.h"
#include "product/tools/axonometric/shapes/AxoRoundedRectTool.h"
#include "product/tools/axonometric/solids/AxoCubeTool.h"
#include "product/tools/axonometric/solids/AxoCylinderTool.h"
#include "product/tools/base/ToolGroup.h"
#include "product/tools/dimensions/AngleDimTool.h"
#include "product/tools/dimensions/UniversalDimTool.h"
#include "product/tools/dimensions/curves/BezCurveRadiusTool.h"
#include "product/tools/dimensions/curves/BezCurveTangentTool.h"
#include "product/tools/dimensions/curves/BezLenDimTool.h"
#include "product/tools/dimensions/linear/HorizChainDimTool.h"
#include "product/tools/dimensions/linear/HorizDatumDimTool.h"
#include "product/tools/dimensions/linear/HorizDimByPointsTool.h"
#include "product/tools/dimensions/linear/HorizDimTool.h"
#include "product/tools/dimensions/linear/UnconstChainDimTool.h"
#include "product/tools/dimensions/linear/UnconstDatumDimTool.h"
#include "product/tools/dimensions/linear/UnconstDimByPointsTool.h"
#include "product/tools/dimensions/linear/UnconstDimTool.h"
#include "product/tools/dimensions/linear/VertChainDimTool.h"
#include "product/tools/dimensions/linear/VertDatumDimTool.h"
#include "product/tools/dimensions/linear/VertDimByPointsTool.h"
#include "product/tools/dimensions/linear/VertDimTool.h"
#include "product/tools/dimensions/round/CenterLineTool.h"
#include "product/tools/dimensions/round/CenterPointTool.h"
#include "product/tools/dimensions/round/DiameterDimTool.h"
#include "product/tools/dimensions/round/FilletRadiusDimTool.h"
#include "product/tools/dimensions/round/RadiusDimTool.h"
#include "product/tools/drawing/ArcTools.h"
#include "product/tools/drawing/EllipseTools.h"
#include "product/tools/drawing/LineTool.h"
#include "product/tools/drawing/OffsetTool.h"
#include "product/tools/drawing/PolygonTools.h"
#include "product/tools/drawing/RectTools.h"
#include "product/tools/drawing/TanPerpLineTool.h"
#include "product/tools/drawing/ThreePointCircleTool.h"
#include "product/tools/edit/ChamferTool.h"
#include "product/tools/edit/CornerProfileTool.h"
#include "product/tools/edit/DimRedoTool.h"
#include "product/tools/edit/ExtendTool.h"
#include "product/tools/edit/FilletTool.h"
#include "product/tools/edit/MeasureDistanceTool.h"
#include "product/tools/edit/ProportionTool.h"
#include "product/tools/edit/SetScaleTool.h"
#include "product/tools/edit/SubdividePathTool.h"
#include "product/tools/edit/TrimTool.h"
#include "product/tools/labels/BubbleTool.h"
#include "product/tools/labels/DatumTools.h"
#include "product/tools/labels/LabelTool.h"
#include "product/tools/labels/MultiLeaderLabelTool.h"
#include "product/tools/labels/SectionLineTool.h"
#include "product/tools/sheets/TableTool.h"
#include "product/tools/sheets/TitleBlockTool.h"
#include "product/tools/walls/DoorInsertionTool.h"
#include "product/tools/walls/WallAddTool.h"
#include "product/tools/walls/WallMoveTool.h"
#include "product/tools/walls/WallRemoveTool.h"
#include "product/tools/walls/WindowInsertionTool.h"

#include <algorithm>
#include <map>
#include <string>
#include <string_view>

namespace kel::dv {

namespace {

// Gives the factory of each tool class the same signature, so that a plain function pointer in the
// table can stand for it. The compiler checks that what BaseTool::make returns for the class
// converts to Tool*.
template <class Kind>
Tool* make(const ToolPlace& place) {
    return plugin::BaseTool::make<Kind>(place);
}

using Use = ToolUse;

// The rows fill these fields by position, so a field added in the middle would shift the values in
// every row. No tool exists until createTools() calls the function in the last field.
struct Row {
    /// Tools of one toolset share a place in the palette.
    int toolset;
    // Also the key in `handles` and the text compared with `withoutGroup`. It must be unique, or a
    // later row would replace the handle of an earlier one. The map keeps only a view of it, so
    // the characters must last as long as the map, as those of a string literal do.
    const char* name;
    /// The light icon; those for the mouse over it and for dark interfaces follow in steps.
    short icon, iconStep;
    // This does not follow from the toolset: OffsetTool stands among the drawing tools but edits,
    // and DimRedoTool stands among the editing tools but marks up.
    Use use;
    Tool* (*make)(const ToolPlace&);
};

// Rows of one toolset must stay together, and the first of them opens the toolset. The toolset
// number is also converted to a ToolGroup, so a new number needs a matching value there. Check all
// three icon numbers of a new row against the others, as some ranges interleave: AxoRectTool takes
// 17270, 17280 and 17290, and AxoRoundedRectTool takes 17272, 17282 and 17292.
constexpr Row palette[] = {
    // Drawing
    {1, "RectTool", 16100, 10, Use::draw, make<RectTool>},
    {1, "RectCenterTool", 16340, 10, Use::draw, make<RectCenterTool>},
    {1, "RoundedRectTool", 16385, 5, Use::draw, make<RoundedRectTool>},
    {1, "RoundedRectCenterTool", 16370, 5, Use::draw, make<RoundedRectCenterTool>},
    {1, "EllipseTool", 16250, 10, Use::draw, make<EllipseTool>},
    {1, "EllipseCenterTool", 16220, 10, Use::draw, make<EllipseCenterTool>},
    {1, "PolygonCenterTool", 16415, 5, Use::draw, make<PolygonCenterTool>},
    {1, "ThreePointCircleTool", 16130, 10, Use::draw, make<ThreePointCircleTool>},
    {1, "ArcByRadiusTool", 16190, 10, Use::draw, make<ArcByRadiusTool>},
    {1, "ArcByPointsTool", 16160, 10, Use::draw, make<ArcByPointsTool>},
    {1, "LineTool", 16280, 10, Use::draw, make<LineTool>},
    {1, "TanPerpLineTool", 16430, 10, Use::draw, make<TanPerpLineTool>},
    {1, "OffsetTool", 16310, 10, Use::edit, make<OffsetTool>},
    // Dimensions
    {2, "UniversalDimTool", 18380, 10, Use::markUp, make<UniversalDimTool>},
    {2, "HorizDimTool", 16790, 10, Use::markUp, make<HorizDimTool>},
    {2, "HorizDimByPointsTool", 16760, 10, Use::markUp, make<HorizDimByPointsTool>},
    {2, "HorizDatumDimTool", 16730, 10, Use::markUp, make<HorizDatumDimTool>},
    {2, "HorizChainDimTool", 16700, 10, Use::markUp, make<HorizChainDimTool>},
    {2, "VertDimTool", 17060, 10, Use::markUp, make<VertDimTool>},
    {2, "VertDimByPointsTool", 17030, 10, Use::markUp, make<VertDimByPointsTool>},
    {2, "VertDatumDimTool", 17000, 10, Use::markUp, make<VertDatumDimTool>},
    {2, "VertChainDimTool", 16970, 10, Use::markUp, make<VertChainDimTool>},
    {2, "UnconstDimTool", 16940, 10, Use::markUp, make<UnconstDimTool>},
    {2, "UnconstDimByPointsTool", 16910, 10, Use::markUp, make<UnconstDimByPointsTool>},
    {2, "UnconstDatumDimTool", 16880, 10, Use::markUp, make<UnconstDatumDimTool>},
    {2, "UnconstChainDimTool", 16850, 10, Use::markUp, make<UnconstChainDimTool>},
    {2, "AngleDimTool", 16460, 10, Use::markUp, make<AngleDimTool>},
    {2, "BezLenDimTool", 16490, 10, Use::markUp, make<BezLenDimTool>},
    {2, "DiameterDimTool", 16640, 10, Use::markUp, make<DiameterDimTool>},
    {2, "RadiusDimTool", 16820, 10, Use::markUp, make<RadiusDimTool>},
    {2, "FilletRadiusDimTool", 16670, 10, Use::markUp, make<FilletRadiusDimTool>},
    {2, "BezCurveRadiusTool", 16520, 10, Use::markUp, make<BezCurveRadiusTool>},
    {2, "BezCurveTangentTool", 16550, 10, Use::markUp, make<BezCurveTangentTool>},
    {2, "CenterLineTool", 16580, 10, Use::markUp, make<CenterLineTool>},
    {2, "CenterPointTool", 16610, 10, Use::markUp, make<CenterPointTool>},
    // Axonometric drawing
    {3, "AxoRectTool", 17270, 10, Use::draw, make<AxoRectTool>},
    {3, "AxoRectCenterTool", 17240, 10, Use::draw, make<AxoRectCenterTool>},
    {3, "AxoRoundedRectTool", 17272, 10, Use::draw, make<AxoRoundedRectTool>},
    {3, "AxoRoundedRectCenterTool", 17242, 10, Use::draw, make<AxoRoundedRectCenterTool>},
    {3, "AxoEllipseTool", 17180, 10, Use::draw, make<AxoEllipseTool>},
    {3, "AxoEllipseCenterTool", 17150, 10, Use::draw, make<AxoEllipseCenterTool>},
    {3, "AxoLineTool", 17225, 5, Use::draw, make<AxoLineTool>},
    {3, "AxoGridTool", 17210, 5, Use::draw, make<AxoGridTool>},
    {3, "AxoCubeTool", 17090, 10, Use::draw, make<AxoCubeTool>},
    {3, "AxoCylinderTool", 17120, 10, Use::draw, make<AxoCylinderTool>},
    // Axonometric dimensions
    {4, "AxoHorizDimTool", 17480, 10, Use::markUp, make<AxoHorizDimTool>},
    {4, "AxoHorizDimByPointsTool", 17450, 10, Use::markUp, make<AxoHorizDimByPointsTool>},
    {4, "AxoHorizDatumDimTool", 17420, 10, Use::markUp, make<AxoHorizDatumDimTool>},
    {4, "AxoHorizChainDimTool", 17390, 10, Use::markUp, make<AxoHorizChainDimTool>},
    {4, "AxoVertDimTool", 17630, 10, Use::markUp, make<AxoVertDimTool>},
    {4, "AxoVertDimByPointsTool", 17600, 10, Use::markUp, make<AxoVertDimByPointsTool>},
    {4, "AxoVertDatumDimTool", 17570, 10, Use::markUp, make<AxoVertDatumDimTool>},
    {4, "AxoVertChainDimTool", 17540, 10, Use::markUp, make<AxoVertChainDimTool>},
    {4, "AxoDiameterDimTool", 17360, 10, Use::markUp, make<AxoDiameterDimTool>},
    {4, "AxoRadiusDimTool", 17510, 10, Use::markUp, make<AxoRadiusDimTool>},
    {4, "AxoCenterLineTool", 17300, 10, Use::markUp, make<AxoCenterLineTool>},
    {4, "AxoCenterPointTool", 17330, 10, Use::markUp, make<AxoCenterPointTool>},
    // Walls, doors and windows
    {5, "WallAddTool", 17690, 10, Use::draw, make<WallAddTool>},
    {5, "WallRemoveTool", 17750, 10, Use::draw, make<WallRemoveTool>},
    {5, "WallMoveTool", 17720, 10, Use::draw, make<WallMoveTool>},
    {5, "DoorInsertionTool", 17660, 10, Use::draw, make<DoorInsertionTool>},
    {5, "WindowInsertionTool", 17780, 10, Use::draw, make<WindowInsertionTool>},
    // Editing
    {6, "DimRedoTool", 17870, 10, Use::markUp, make<DimRedoTool>},
    {6, "FilletTool", 17930, 10, Use::edit, make<FilletTool>},
    {6, "ChamferTool", 17810, 10, Use::edit, make<ChamferTool>},
    {6, "CornerProfileTool", 17840, 10, Use::edit, make<CornerProfileTool>},
    {6, "TrimTool", 18080, 10, Use::edit, make<TrimTool>},
    {6, "ExtendTool", 17900, 10, Use::edit, make<ExtendTool>},
    {6, "SubdividePathTool", 18050, 10, Use::edit, make<SubdividePathTool>},
    {6, "SetScaleTool", 18020, 10, Use::edit, make<SetScaleTool>},
    {6, "MeasureDistanceTool", 17960, 10, Use::edit, make<MeasureDistanceTool>},
    {6, "ProportionTool", 17990, 10, Use::edit, make<ProportionTool>},
    // Labels
    {7, "LabelTool", 18230, 10, Use::markUp, make<LabelTool>},
    {7, "MultiLeaderLabelTool", 18260, 10, Use::markUp, make<MultiLeaderLabelTool>},
    {7, "DatumFeatureTool", 18140, 10, Use::markUp, make<DatumFeatureTool>},
    {7, "DatumTargetTool", 18200, 10, Use::markUp, make<DatumTargetTool>},
    {7, "DatumFlagTool", 18170, 10, Use::markUp, make<DatumFlagTool>},
    {7, "BubbleTool", 18110, 10, Use::markUp, make<BubbleTool>},
    {7, "SectionLineTool", 18290, 10, Use::markUp, make<SectionLineTool>},
    // Title block and table
    {8, "TitleBlockTool", 18320, 10, Use::markUp, make<TitleBlockTool>},
    {8, "TableTool", 18350, 10, Use::markUp, make<TableTool>},
};

/// Tools belong to the group of their toolset, except for these.
constexpr std::string_view withoutGroup[] = {"AxoLineTool", "BezCurveTangentTool", "UniversalDimTool"};

/// By class name. A handle, unlike a pointer, may outlive its tool.
std::map<std::string_view, AIToolHandle> handles;

}  // namespace

// The first tool is made without group or toolset, and its number then serves as both for its
// followers. The first tool of each later toolset gets the group but no toolset. If RectTool had
// number 40 and UniversalDimTool 53, RectCenterTool would be made with 40 and 40, UniversalDimTool
// with 40 and kNoTool, and HorizDimTool with 40 and 53.
void createTools() {
    short group = kNoTool, toolset = kNoTool;
    // Zero matches no row, since the toolsets in the table count from 1.
    int current = 0;
    for (const Row& row : palette) {
        // The reset has to come before the tool is made, as it tells the tool to open a toolset.
        // Only the previous row is compared, so a row of toolset 1 placed after toolset 2 would
        // open another toolset instead of joining the first.
        if (row.toolset != current) toolset = kNoTool;
        current = row.toolset;
        // Icon 16100 with step 10 gives 16100, 16110 and 16120; icon 16385 with step 5 gives
        // 16385, 16390 and 16395. The cast is there because arithmetic on shorts yields an int.
        // The last of the three numbers must still fit a short.
        const auto icon = [&row](int step) { return static_cast<short>(row.icon + step * row.iconStep); };
        Tool* tool = row.make({group, toolset, row.name, icon(0), icon(1), icon(2), row.use});
        // The names are compared as text, and a misspelt exception would go unnoticed and leave
        // the tool in its toolset's group. The exception changes only the group set here:
        // AxoLineTool gets ToolGroup::none but keeps its place in toolset 3 of the palette.
        setToolGroup(*tool, std::ranges::count(withoutGroup, row.name) ? ToolGroup::none : ToolGroup(row.toolset));
        // Only the handle is kept, and the tool is looked up anew at each request. A second run
        // would overwrite the entries, so that the names lead to the latest tools.
        handles[row.name] = tool->toolHandle();
        // Possible only now, because the number is read from the finished tool. Later rows of the
        // same toolset find the value set and leave it alone.
        if (toolset == kNoTool) toolset = tool->number();
        // Takes effect at the first row, where `toolset` already holds that tool's own number; it
        // therefore has to follow the line above. The group then stays the same for the rest of
        // the table, while the toolset changes.
        if (group == kNoTool) group = toolset;
    }
}

// Returns null for a name that is not in the table. The name must match the spelling there
// exactly, including upper and lower case.
Tool* toolOfPalette(std::string_view className) {
    const auto found = handles.find(className);
    // The static_cast checks nothing at run time. It relies on `handles` being filled only with
    // tools that a row's factory returned as Tool*; a handle from elsewhere would break that.
    return found == handles.end() ? nullptr : static_cast<Tool*>(plugin::BaseTool::withHandle(found->second));
}

}  // namespace kel::dv
