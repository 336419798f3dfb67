/*
 * Turns the opening words of a typed command into the class name of a tool and the grammar of the
 * values that follow. Shared words and the grammars in `then` are the building blocks of one
 * table, and readCommandPhrase returns its first row whose words fit. The order of rows is
 * therefore a rule: `idle` accepts the same spellings as `centered`, `chain` and `datum`, so a row
 * where such a word chooses its own tool has to stand before the row with `idle`. Otherwise "axo
 * ctr rect" would give AxoRectTool instead of AxoRectCenterTool.
 */
#include "product/app/commands/CommandPhrases.h"

#include <algorithm>

namespace kel::dv {

namespace {

using Word = CommandPhrase::Word;

// The words that several phrases share.
constexpr Word axo{"axonometric axo a"}, centered{"centered ctr"}, chain{"chain chn"}, datum{"datum dtm"};
// Words are compared whole, not by their beginning: "h" and "horiz" fit, "hor" does not.
constexpr Word horizontal{"horizontal horiz h"}, vertical{"vertical vert v"}, inclined{"inclined inc"};
// "r" cannot stand for radius here: the one-word phrase for `rect` comes first in the table, so "r
// dim" chooses RectTool and leaves "dim" to be read as its values.
constexpr Word diameter{"diameter diam dia"}, radius{"radius rad"}, dimension{"dimension dim d"};
constexpr Word bezier{"bezier bez"}, tangent{"tangent tan"}, perpendicular{"perpendicular perp"};
constexpr Word rect{"rectangle rect rct r"}, roundedRect{"roundedrectangle roundrect rndrct rr"};
// "c" means a circle and not `centered`, so "c rect" chooses EllipseTool with "rect" left over.
constexpr Word ellipse{"ellipse e"}, circle{"circle c"}, line{"line l"}, wall{"wall w"}, label{"label lbl"};
// These are single words; "object center" with a blank does not fit.
constexpr Word objectCenter{"objectcenter objctr oc crosshairs"};
/// One of these may follow "axo" also where it chooses no other tool.
constexpr Word idle{"centered ctr chain chn datum dtm", true};

namespace then {

using enum CommandGrammar::Points;
using enum CommandGrammar::Item;

// With `nothing`, text after the words makes the command incomplete: "door" passes, "door 5" does
// not. In the other grammars points are optional, and reading goes on without them. For
// `twoPoints`, one or three points do not fail the reading either, but pointsGiven stays false.
constexpr CommandGrammar nothing{none}, points{any}, pointList{list}, twoPoints{pair};
// Items left out of the braces are Item::end, which reads as success. All listed ones are
// required: "rect 2" stops at the missing separator, and "axo rect 2 x 3" lacks its side.
constexpr CommandGrammar size{any, {width, by, height}}, sizeOnFace{any, {width, by, height, side}};
// The diameter fills both width and height, so EllipseTool gets "circle 3" with the same values as
// "ellipse 3 x 3".
constexpr CommandGrammar round{any, {diameter}}, roundOnFace{any, {diameter, side}};
constexpr CommandGrammar sizeAndRadius{any, {width, by, height, by, radius}};
// This takes up all six places of CommandGrammar::items, as `cylinder` does; a longer grammar
// needs a larger array.
constexpr CommandGrammar sizeAndRadiusOnFace{any, {width, by, height, by, radius, side}};
constexpr CommandGrammar cube{any, {width, by, height, by, depth}};
constexpr CommandGrammar cylinder{any, {width, by, height, by, depth, side}};
// "ctr poly 6 @ 2 in" gives 6 sides and 2 in for both width and height; "ctr poly 6 @ 2 in x 3 in"
// sets the height apart.
constexpr CommandGrammar polygon{any, {numSides, at, width, optionalHeight}};
// One "@" serves both angles, which only white space separates: "arc 2 in @ 0 90".
constexpr CommandGrammar arc{any, {radius, at, angle, secondAngle}};
constexpr CommandGrammar vector{any, {length, at, angle}}, listAndVector{list, {length, at, angle}};
constexpr CommandGrammar axoVector{any, {length, angleOrSide}};
// These differ just in how points are read. `listAndDistance` accepts "(0,0), (144,0) 36", where
// 36 is the length, while `distance` does not take the comma after a point.
constexpr CommandGrammar distance{any, {length}}, listAndDistance{list, {length}}, pairAndDistance{pair, {length}};
constexpr CommandGrammar fillet{pair, {radius}}, chamfer{pair, {width, by, height}};
// The direction comes from the table row and travels in the grammar, since the tangent, normal and
// perpendicular rows share one tool name and would otherwise be indistinguishable to it.
constexpr CommandGrammar onCurve(BezierToolDrawDir direction) { return {any, {drawDir}, direction}; }

}  // namespace then

/// The first that fits counts.
constexpr CommandPhrase phrases[] = {
    // Drawing
    {{rect}, "RectTool", then::size},
    {{centered, rect}, "RectCenterTool", then::size},
    {{roundedRect}, "RoundedRectTool", then::sizeAndRadius},
    {{centered, roundedRect}, "RoundedRectCenterTool", then::sizeAndRadius},
    {{ellipse}, "EllipseTool", then::size},
    {{circle}, "EllipseTool", then::round},
    {{centered, ellipse}, "EllipseCenterTool", then::size},
    {{centered, circle}, "EllipseCenterTool", then::round},
    {{centered, Word{"polygon poly"}}, "PolygonCenterTool", then::polygon},
    {{Word{"arc"}}, "ArcByRadiusTool", then::arc},
    {{line}, "LineTool", then::vector},
    {{tangent, line}, "TanPerpLineTool", then::vector},
    {{perpendicular, line}, "TanPerpLineTool", then::vector},
    {{Word{"offset o"}}, "OffsetTool", then::distance},
    // Dimensions
    {{Word{"universal univ"}, dimension}, "UniversalDimTool", then::nothing},
    {{horizontal, dimension}, "HorizDimByPointsTool", then::listAndDistance},
    {{datum, horizontal, dimension}, "HorizDatumDimTool", then::listAndDistance},
    {{chain, horizontal, dimension}, "HorizChainDimTool", then::listAndDistance},
    {{vertical, dimension}, "VertDimByPointsTool", then::listAndDistance},
    {{datum, vertical, dimension}, "VertDatumDimTool", then::listAndDistance},
    {{chain, vertical, dimension}, "VertChainDimTool", then::listAndDistance},
    {{inclined, dimension}, "UnconstDimByPointsTool", then::listAndDistance},
    {{datum, inclined, dimension}, "UnconstDatumDimTool", then::listAndDistance},
    {{chain, inclined, dimension}, "UnconstChainDimTool", then::listAndDistance},
    {{Word{"angular ang"}, dimension}, "AngleDimTool", then::pairAndDistance},
    {{diameter, dimension}, "DiameterDimTool", then::distance},
    {{radius, dimension}, "RadiusDimTool", then::distance},
    {{bezier, Word{"length len"}, dimension}, "BezLenDimTool", then::pairAndDistance},
    {{bezier, Word{"curvature curve crv"}, dimension}, "BezCurveRadiusTool", then::onCurve(BezierToolDrawDir::none)},
    {{bezier, tangent, dimension}, "BezCurveTangentTool", then::onCurve(BezierToolDrawDir::tangent)},
    {{bezier, Word{"normal norm nrm"}, dimension}, "BezCurveTangentTool", then::onCurve(BezierToolDrawDir::normal)},
    {{bezier, perpendicular, dimension}, "BezCurveTangentTool", then::onCurve(BezierToolDrawDir::perpendicular)},
    {{Word{"centerline ctrline cl"}}, "CenterLineTool", then::vector},
    {{objectCenter}, "CenterPointTool", then::points},
    // Axonometric drawing
    {{axo, centered, rect}, "AxoRectCenterTool", then::sizeOnFace},
    {{axo, idle, rect}, "AxoRectTool", then::sizeOnFace},
    {{axo, centered, roundedRect}, "AxoRoundedRectCenterTool", then::sizeAndRadiusOnFace},
    {{axo, idle, roundedRect}, "AxoRoundedRectTool", then::sizeAndRadiusOnFace},
    {{axo, centered, ellipse}, "AxoEllipseCenterTool", then::sizeOnFace},
    {{axo, centered, circle}, "AxoEllipseCenterTool", then::roundOnFace},
    {{axo, idle, ellipse}, "AxoEllipseTool", then::sizeOnFace},
    {{axo, idle, circle}, "AxoEllipseTool", then::roundOnFace},
    {{axo, idle, line}, "AxoLineTool", then::axoVector},
    {{axo, idle, Word{"grid"}}, "AxoGridTool", then::sizeOnFace},
    {{Word{"cube"}}, "AxoCubeTool", then::cube},
    {{Word{"cylinder cyl"}}, "AxoCylinderTool", then::cylinder},
    // Axonometric dimensions
    {{axo, datum, horizontal, dimension}, "AxoHorizDatumDimTool", then::listAndDistance},
    {{axo, chain, horizontal, dimension}, "AxoHorizChainDimTool", then::listAndDistance},
    {{axo, idle, horizontal, dimension}, "AxoHorizDimByPointsTool", then::listAndDistance},
    {{axo, datum, vertical, dimension}, "AxoVertDatumDimTool", then::listAndDistance},
    {{axo, chain, vertical, dimension}, "AxoVertChainDimTool", then::listAndDistance},
    {{axo, idle, vertical, dimension}, "AxoVertDimByPointsTool", then::listAndDistance},
    {{axo, idle, diameter, dimension}, "AxoDiameterDimTool", then::distance},
    {{axo, idle, radius, dimension}, "AxoRadiusDimTool", then::distance},
    {{axo, idle, objectCenter}, "AxoCenterPointTool", then::points},
    // Walls, doors and windows
    {{Word{"add", true}, wall}, "WallAddTool", then::vector},
    {{Word{"remove rm"}, wall}, "WallRemoveTool", then::points},
    {{Word{"move mv"}, wall}, "WallMoveTool", then::nothing},
    {{Word{"door"}}, "DoorInsertionTool", then::nothing},
    {{Word{"window"}}, "WindowInsertionTool", then::nothing},
    // Editing
    {{Word{"dimensionredo dimredo"}}, "DimRedoTool", then::nothing},
    {{Word{"fillet"}}, "FilletTool", then::fillet},
    {{Word{"chamfer"}}, "ChamferTool", then::chamfer},
    {{Word{"cornerprofile crnrprof"}}, "CornerProfileTool", then::nothing},
    {{Word{"trim"}}, "TrimTool", then::pointList},
    {{Word{"extend"}}, "ExtendTool", then::twoPoints},
    {{Word{"pathdivide pdiv"}}, "SubdividePathTool", then::nothing},
    {{Word{"measurescale mscale"}}, "SetScaleTool", then::nothing},
    {{Word{"measuredistance mdist"}}, "MeasureDistanceTool", then::twoPoints},
    {{Word{"proportion prop"}}, "ProportionTool", then::nothing},
    // Labels
    {{label}, "LabelTool", then::vector},
    {{Word{"multileader multildr ml"}, label}, "MultiLeaderLabelTool", then::listAndVector},
    {{datum, Word{"feature ftr"}}, "DatumFeatureTool", then::vector},
    {{datum, Word{"target tgt"}}, "DatumTargetTool", then::vector},
    {{datum, Word{"flag flg"}}, "DatumFlagTool", then::vector},
    {{Word{"revisionbubble revbbl rb"}}, "BubbleTool", then::size},
    {{Word{"sectionline scnline sl"}}, "SectionLineTool", then::vector},
    // Title block and table
    {{Word{"titleblock"}}, "TitleBlockTool", then::nothing},
    {{Word{"table"}}, "TableTool", then::nothing},
};

}  // namespace

// The result points into the constant table, so it stays valid and the caller does not own it.
// Without a match the text keeps its position.
const CommandPhrase* readCommandPhrase(CommandText& text) {
    for (const CommandPhrase& phrase : phrases) {
        // Each phrase starts from a fresh copy, because a phrase may take some words before it
        // fails. For "datum flag", the row for a horizontal datum dimension takes "datum" and then
        // gives up; the later row must see "datum" again.
        CommandText after = text;
        const auto fits = [&after](const Word& word) {
            // An unused place in the phrase fits without looking at the text. An optional word
            // that is absent fits too and takes nothing, so "wall" and "add wall" both choose
            // WallAddTool.
            return word.spellings.empty() || after.takeOneOf(word.spellings) || word.optional;
        };
        if (!std::ranges::all_of(phrase.words, fits)) continue;
        text = after;
        return &phrase;
    }
    return nullptr;
}

}  // namespace kel::dv
