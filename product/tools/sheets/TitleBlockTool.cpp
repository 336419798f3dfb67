/*
 * Draws the frame of a sheet and, along one side, a strip with numbered revision blocks and the
 * switched-on lines of information. The constructor loads the lines from the preferences, after
 * storing defaults if there are none, and the dialog edits those same line objects. On drawing,
 * fill cuts the sheet into frame and strip with band, then hands the strip to one of two layouts,
 * depending on whether it stands upright or lies level. Both layouts take their content from
 * revisionCount and shownLines, and share drawRevision.
 */
#include "product/tools/sheets/TitleBlockTool.h"

#include "framework/art/Draw.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "framework/persistence/PersistentArray.h"
#include "product/forms/FormDialog.h"
#include "product/settings/Version.h"

#include <algorithm>
#include <iterator>

namespace kel::dv {

namespace {

using Line = TitleBlockInfoLine;

constexpr unsigned lineCount = 8;
// Eight blocks of 17 take 136, which fits into the depth of 144 of a level strip. Raising this
// number, lineCount or blockHeight can break that.
constexpr int mostRevisions = 8;
constexpr double stripDepth = 144, stripGap = 18, blockHeight = 17, textSize = 10, textIndent = 5;
constexpr char linesKey[] = "TitleBlock_InfoLines";

// The second value is what the position preference stores, so renaming one makes stored choices
// fall back to the right side.
constexpr Choice<RectangleSide> sides[] = {
    {RectangleSide::right, "RightSide", "TitleBlockTool_RightPositionInputPopupStrKey"},
    {RectangleSide::bottom, "BottomSide", "TitleBlockTool_BottomPositionInputPopupStrKey"},
    {RectangleSide::left, "LeftSide", "TitleBlockTool_LeftPositionInputPopupStrKey"},
    {RectangleSide::top, "TopSide", "TitleBlockTool_TopPositionInputPopupStrKey"},
};

// The first five lines are switched on and carry a label in the current product language. The
// other three are stored empty and switched off, which gives the user room for lines of their own.
void storeDefaultLines(plugin::PersistentDictionary& section) {
    constexpr const char* labelKeys[] = {
        "TitleBlockTool_DefaultTitleInputStrKey", "TitleBlockTool_DefaultDateInputStrKey",
        "TitleBlockTool_DefaultDrawnByInputStrKey", "TitleBlockTool_DefaultPageInputStrKey",
        "TitleBlockTool_DefaultScaleInputStrKey"};
    const auto stored = section.getOrCreateArrayMember(linesKey, nullptr);
    for (unsigned i = 0; i < lineCount; ++i) {
        // This test also guards the index below, as there are fewer label keys than lines.
        const bool used = i < std::size(labelKeys);
        const Line line(used, used ? productText(labelKeys[i]) : "", "", recordVersion);
        stored->pushElement(&line);
    }
}

// A line made from a stored node writes later edits into that node. If the array is missing, or
// the element is no object, a new line takes its place that belongs to no array.
std::unique_ptr<Line> storedLine(const plugin::PersistentArray* lines, unsigned index) {
    utils::Ref<json::Node> node = lines ? lines->dataNode()->element(index) : nullptr;
    if (node && node->nodeType() == json::Node::Type::object) return std::make_unique<Line>(std::move(node));
    return std::make_unique<Line>(false, "", "", recordVersion);
}

/// The part of a box that lies between two distances from one of its sides.
ArtboardRect band(const ArtboardRect& box, RectangleSide side, double near, double far) {
    // For a box from 0 to 1000 across, the right side with the distances 0 and 144 gives 856 to
    // 1000, and the left side gives 0 to 144.
    const double left = box.left(), top = box.top(), right = box.right(), bottom = box.bottom();
    const auto edges = [](double x1, double y1, double x2, double y2) {
        return ArtboardRect(ArtboardPoint(x1, y1), ArtboardPoint(x2, y2));
    };
    switch (side) {
        case RectangleSide::left:
            return edges(left + near, top, left + far, bottom);
        case RectangleSide::top:
            return edges(left, top + near, right, top + far);
        case RectangleSide::bottom:
            // Distances from the bottom count upwards, so the far one gives the top edge. The
            // right side swaps them in the same way.
            return edges(left, bottom - far, right, bottom - near);
        default:
            return edges(right - far, top, right - near, bottom);
    }
}

}  // namespace

TitleBlockTool::TitleBlockTool(const ToolPlace& place)
    : Single(place, plugin::Size(480, 520), std::string("TitleBlock_")) {
    // Defaults are stored only if the array is absent. One that is present but short is left as it
    // is, and storedLine makes up the missing lines.
    if (!section_->getArrayMember(linesKey)) storeDefaultLines(*section_);
    const auto stored = section_->getArrayMember(linesKey);
    for (unsigned i = 0; i < lineCount; ++i) lines_.push_back(storedLine(stored.get(), i));
}

// Options

RectangleSide TitleBlockTool::inputPosition() const {
    for (const auto& side : sides)
        if (side.entryID == inputPositionEntryKey()) return side.value;
    return RectangleSide::right;
}

void TitleBlockTool::setInputPosition(RectangleSide position) {
    for (const auto& side : sides)
        if (side.value == position) setInputPositionEntryKey(side.entryID);
}

utils::Ref<plugin::Font> TitleBlockTool::inputFont() const {
    // The preference holds just the name, so the font is looked up on each call.
    return plugin::Illustrator::instance()->fontWithName(inputFontEntryKey());
}

void TitleBlockTool::setInputFont(const plugin::Font* font) {
    // Null leaves the chosen font as it was.
    if (font) setInputFontEntryKey(font->name());
}

int TitleBlockTool::revisionCount() const {
    // An edited preference may hold any number: -3 counts as 0, and 20 as 8.
    return static_cast<int>(std::clamp<long long>(inputNumRevLines(), 0, mostRevisions));
}

std::vector<std::string> TitleBlockTool::shownLines() const {
    std::vector<std::string> shown;
    // Lines that are switched off leave no gap, because the layouts place only what is returned
    // here.
    for (const auto& line : lines_)
        if (line->enabled()) shown.push_back(line->label() + " " + line->text());
    return shown;
}

// The dialog

void TitleBlockTool::addInputRows(FormDialog& dialog) {
    dialog.box({"TitleBlockTool_GeneralInputStrKey", {10, 10, 460, 140}});
    addBoxRows(dialog, {"TitleBlockTool_SpecificSizeInputStrKey", "TitleBlockTool_ArtboardInputStrKey",
                        "TitleBlockTool_WidthInputStrKey", "TitleBlockTool_HeightInputStrKey",
                        "TitleBlockTool_MarginInputStrKey"});
    dialog.popup({156, 90, 100}, sides, bound(*this, &TitleBlockTool::inputPosition, &TitleBlockTool::setInputPosition))
        .caption({"TitleBlockTool_PositionInputStrKey", {24, 90, 130}});
    dialog.fonts({66, 120, 150}, inputFontEntryKeySetting()).caption({"TitleBlockTool_FontInputStrKey", {24, 120, 40}});

    dialog.box({"TitleBlockTool_DrawingInfoInputStrKey", {10, 160, 460, 270}});
    addLineRows(dialog);

    dialog.box({"TitleBlockTool_RevisionInfoInputStrKey", {10, 440, 460, 60}});
    // The IDs are plain numbers from 0 to 8. The getter below goes through revisionCount, so its
    // answer matches an entry even if the stored number is out of range, and the setter can read
    // an ID back with stoi.
    plugin::Entries counts;
    for (int count = 0; count <= mostRevisions; ++count)
        counts.push_back(std::make_unique<plugin::EntryData<int>>(std::to_string(count), std::to_string(count), count));
    dialog
        .popup({192, 470, 80}, std::move(counts),
               {[this] { return std::to_string(revisionCount()); },
                [this](const std::string& count) { setInputNumRevLines(std::stoi(count)); }})
        .caption({"TitleBlockTool_NumRevisionsInputStrKey", {24, 470, 166}});
}

void TitleBlockTool::addLineRows(FormDialog& dialog) {
    double y = 190;
    for (const auto& line : lines_) {
        // The lambda below refers to this row itself and not to a copy, so the dialog must keep
        // the row in place for as long as it asks whether the fields are enabled.
        const CheckRow& shown = dialog.check({24, y, 20}, bound(*line, &Line::enabled, &Line::setEnabled));
        const auto isShown = [&shown] { return shown.value() == true; };
        dialog.text({46, y, 180}, bound(*line, &Line::label, &Line::setLabel)).enabledIf(isShown);
        dialog.text({228, y, 224}, bound(*line, &Line::text, &Line::setText)).enabledIf(isShown);
        y += modalWidgetVSpacing;
    }
}

// Drawing

void TitleBlockTool::fill(const ArtboardRect& sheet, const Pen& outer) const {
    const RectangleSide side = inputPosition();
    const bool upright = side == RectangleSide::left || side == RectangleSide::right;
    // The frame starts 144 + 18 = 162 from the chosen side and runs to the opposite one. On a
    // sheet 1000 wide with the strip on the right, it covers 0 to 838, and the strip 856 to 1000.
    outer.frame(band(sheet, side, stripDepth + stripGap, upright ? sheet.size.width : sheet.size.height));
    const Pen pen = outer.inNewGroup();
    const ArtboardRect strip = band(sheet, side, 0, stripDepth);
    pen.frame(strip);
    upright ? fillUprightStrip(strip, pen) : fillLevelStrip(strip, pen);
}

/// The revisions hang from the top, and the information stands on the bottom.
void TitleBlockTool::fillUprightStrip(const ArtboardRect& strip, const Pen& pen) const {
    for (int number = 1; number <= revisionCount(); ++number) {
        // The base is the bottom left corner of a block, so the first one lies 17 below the top of
        // the strip, and the fourth 68.
        const ArtboardPoint base = strip.topLeft().offset(0, number * blockHeight);
        pen.line(base, base.offset(stripDepth, 0));
        drawRevision(number, base, 0.8 * blockHeight, pen);
    }
    // Text starts about 14.7 above the bottom of its block, which leaves about 2.3 under the line
    // on top.
    constexpr double textRise = 44.0 / 3;
    const std::vector<std::string> lines = shownLines();
    ArtboardPoint base(strip.left(), strip.bottom());
    // Lines are placed from the bottom up, so they are taken in reverse: the last one lands
    // lowest, and they still read in order from top to bottom.
    for (auto line = lines.rbegin(); line != lines.rend(); ++line) {
        pen.text(*line, base.offset(textIndent, -textRise), textSize);
        // Moving up before the line is drawn puts it on top of the block. The lowest block needs
        // none beneath it, as the frame of the strip is there.
        base.y -= blockHeight;
        pen.line(base, base.offset(stripDepth, 0));
    }
}

/// The revisions have a square at the left end, and the information one at the right.
void TitleBlockTool::fillLevelStrip(const ArtboardRect& strip, const Pen& pen) const {
    constexpr double textRise = 12.8;
    const auto separate = [&](double x) { pen.line({x, strip.top()}, {x, strip.bottom()}); };
    for (int number = 1; number <= revisionCount(); ++number) {
        const ArtboardPoint base = strip.topLeft().offset(0, number * blockHeight);
        drawRevision(number, base, textRise, pen);
        pen.line(base, base.offset(stripDepth, 0));
    }
    // Without revisions there is no square to close off.
    if (revisionCount() > 0) separate(strip.left() + stripDepth);

    const std::vector<std::string> lines = shownLines();
    ArtboardPoint base(strip.right() - stripDepth, strip.top());
    for (const std::string& line : lines) {
        // Here the blocks grow downwards, so the base moves first and then marks the bottom of the
        // block, as it does for the revisions.
        base.y += blockHeight;
        pen.text(line, base.offset(textIndent, -textRise), textSize);
        pen.line(base, base.offset(stripDepth, 0));
    }
    // Only base.y has moved, so base.x is still the left edge of the square.
    if (!lines.empty()) separate(base.x);
}

void TitleBlockTool::drawRevision(int number, const ArtboardPoint& bottomLeft, double textRise, const Pen& pen) {
    // Measures follow the block height of 17: the middle of the triangle is 11.05 from the left,
    // and the text starts 10.2 further on, at 21.25. The digits sit 12 above the bottom, a fixed
    // distance that does not follow the block height.
    const ArtboardPoint below = bottomLeft.offset(0.65 * blockHeight, 0);
    const std::string digits = std::to_string(number);
    plugin::draw::triangle(below.offset(0, -0.35 * blockHeight), 0.9 * blockHeight, pen.group.get(), &pen.look);
    pen.centeredText(digits, below.offset(0, -12), textSize);
    pen.text(productText("TitleBlockTool_RevisionInfoInputStrKey") + " " + digits,
             below.offset(0.6 * blockHeight, -textRise), textSize);
}

}  // namespace kel::dv
