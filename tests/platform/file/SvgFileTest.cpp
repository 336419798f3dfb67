/*
 * Checks that a document written as SVG reads back the same, and that drawings of other programs
 * are read or refused. richDocument fills a document for the round trip, while readBody wraps a
 * fragment in an svg element for the smaller cases. The reader returns null for what it refuses
 * and lists in skipped what it passed over. Heights grow downwards in the file and upwards in the
 * document, so v changes sign between them, and elements written later lie in front, as earlier
 * children.
 */
#include "platform/host/file/DocumentFile.h"
#include "platform/host/file/Json.h"
#include "platform/host/text/PointText.h"

#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>

namespace {

using namespace platform::host;
using testing::ElementsAre;
using testing::IsEmpty;
namespace fs = std::filesystem;

Art& addPath(Document& document, std::vector<AIRealPoint> anchors, bool closed = false) {
    Art& art = document.make(kPathArt, document.insertionPlace());
    Path& path = art.editPath();
    for (const AIRealPoint& point : anchors) path.points.push_back({point, point, point, 1});
    path.closed = closed;
    return art;
}

std::unique_ptr<Document> readBody(const std::string& body, const std::string& page = "width='100' height='100'") {
    return readDocument("<svg xmlns='http://www.w3.org/2000/svg' " + page + ">" + body + "</svg>");
}

/// The only art of a drawing.
Art& onlyArt(Document& document) { return *document.layers()[0]->group().firstChild(); }

// Gives the anchors as the file has them, v downwards, rounded to three places. Adding 0.0 turns
// -0 into 0, which matters just for how a failure prints.
std::vector<std::pair<double, double>> anchors(const Art& art) {
    std::vector<std::pair<double, double>> found;
    for (const AIPathSegment& point : art.path().points)
        found.emplace_back(std::round(point.p.h * 1000) / 1000, std::round(-point.p.v * 1000) / 1000 + 0.0);
    return found;
}

/// One of everything that a document can hold.
std::unique_ptr<Document> richDocument() {
    auto document = std::make_unique<Document>(595.28, 841.89);
    Document& d = *document;
    // Quotes and a letter beyond ASCII have to survive escaping, as do the markup signs in the
    // layer title below.
    CustomColour& brand = d.resources().addColour({1, {0.1, 0.2, 0.3, 0}, 0}, u"Brand \"é\"");
    AIGradientStop start, end;
    end.rampPoint = 100;
    end.color.kind = kCustomColor;
    end.color.c.c = {brand.handle(), 0.3};
    Gradient& gradient = d.resources().addGradient({u"Fade", kRadialGradient, {start, end}});

    // A third has no finite decimal form and -7e-9 is easily rounded away, yet both must come back
    // exactly.
    Art& line = addPath(d, {{0.1, -0.2}, {1.0 / 3, -200.123456789}, {-7e-9, 5}});
    // On an open path the first in handle and the last out handle shape no curve, so the d
    // attribute has no place for them and they must be kept some other way.
    line.editPath().points.front().in = {-1, -1};
    line.editPath().points.back().out = {9, 9};
    line.editPath().points[1].corner = 0;
    AIPathStyle style = *line.style();
    style.stroke.color.kind = kFourColor;
    style.stroke.color.c.f = {0, 0.1, 0.7, 0.05};
    style.stroke.width = 0.1;
    style.stroke.dash = {1, 0.5f, {3.3f}};
    style.stroke.overprint = 1;
    style.resolution = 300;
    line.setStyle(style);
    line.setName(u"Edge_1_");
    line.setSelection(Selection({true, false, true}));

    Art& guide = addPath(d, {{0, 0}, {50, 0}});
    guide.editPath().guide = true;
    Art& empty = d.make(kPathArt, d.insertionPlace());
    empty.editPath().closed = true;
    addPath(d, {{4, 4}}, true);

    Art& compound = d.make(kCompoundPathArt, d.insertionPlace());
    for (const double size : {10.0, 5.0}) {
        Art& ring = d.make(kPathArt, compound.top());
        for (const AIRealPoint& p : {AIRealPoint{-size, 0}, AIRealPoint{0, size}, AIRealPoint{size, 0}})
            ring.editPath().points.push_back({p, p, p, 1});
        ring.editPath().closed = true;
    }
    // Cleared first, or the stroke set up for line would carry over.
    style = {};
    style.fillPaint = style.evenodd = 1;
    style.fill.color.kind = kGradientColor;
    style.fill.color.c.b.gradient = gradient.handle();
    style.fill.color.c.b.gradientAngle = 30;
    compound.setStyle(style);

    Layer& walls = d.insertLayer(d.root().top(), u"Walls <&>");
    LayerOptions options = walls.options();
    options.printed = false;
    options.colour = {1, 2, 65535};
    walls.setOptions(options);
    Layer& inner = d.insertLayer(walls.group().top(), u"Inner");
    inner.setVisible(false);
    d.setCurrentLayer(walls);

    Definition& symbol = d.define(Definition::Kind::symbol, &line, u"Door");
    Definition& pattern = d.define(Definition::Kind::pattern, &compound, u"Tiles");
    Art& door = d.make(kSymbolArt, walls.group().top());
    door.setSymbol(symbol);
    door.setMatrix({0, 1, -1, 0, 12.5, 0.1});
    Art& plugin = d.make(kPluginArt, walls.group().top());
    d.duplicate(line, plugin.result()->top());
    Art& photo = d.make(kPlacedArt, walls.group().top());
    photo.setPicture({{0, 20, 30, 0}, "photo.png"});
    photo.setMatrix({2, 0, 0, 2, 1, 1});
    photo.setFlags({true, true, true});

    Art& text = makePointText(d, walls.group().top(), {10.1, -20.2});
    Story& story = textOf(text)->story();
    TextFormat format;
    format.charStyle = &d.stories().addStyle(TextStyle::Kind::characters, u"Small");
    format.local.set(Attribute::FontSize, 7.1f);
    format.local.set(Attribute::TabStops, std::vector<TabStopValues>{{1, 36.6, u".", u','}});
    story.insert(0, u"a\t\"b\"\r", format);
    // A different format makes the second insertion a run of its own, and the test counts two.
    format.local.set(Attribute::Fill, false);
    format.charStyle = nullptr;
    // A surrogate pair followed by half of one. The half is no valid character and can't stand in
    // XML as it is, yet it has to come back.
    story.insert(story.size(), u"\xD83D\xDE00\xD800 end", format);

    Dictionary& record = line.dictionary();
    // Set before alpha, so that sorting by key would show in the test.
    record.set("zeta", 1.1);
    record.set("alpha", std::int32_t{-5});
    record.set("flag", true);
    // Neither byte can stand in the file as it is: the first is a control character that XML
    // forbids, and the second never occurs in UTF-8.
    record.set("bytes", std::string("\x01\xFF"));
    record.set("text", ai::UnicodeString(u"\u0007 \xDC00 ü"));
    const Ref<Array> list(new Array);
    list->append(door.identifier().reference());
    list->append(PatternValue{kFillPatternEntry, pattern.handle()});
    Art& deleted = addPath(d, {});
    list->append(deleted.identifier().reference());
    // Removed once its reference is in the list, so that a reference to nothing has to be written
    // and read.
    d.remove(deleted);
    record.set("list", list);
    const Ref<Dictionary> nested(new Dictionary);
    nested->set("x", std::int32_t{1});
    d.dictionary().set("nested", nested);

    Artboards boards = d.resources().artboards();
    boards.list.push_back({{700, 0, 800, -50.5}, {3, 4}, ai::UnicodeString(u"Second")});
    boards.active = 1;
    d.resources().setArtboards(boards);
    View::State view;
    view.zoom = 2.5;
    view.gridShown = true;
    d.view().set(view);
    d.setInsertionPoint(&line);
    return document;
}

TEST(SvgFile, BringsEverythingBack) {
    const std::unique_ptr<Document> document = richDocument();
    const std::string text = writeDocument(*document);
    const std::unique_ptr<Document> again = readDocument(text);
    ASSERT_TRUE(again);
    // Equal text catches a difference in anything that is written. What the writer left out would
    // slip through, which is why values are compared one by one below.
    EXPECT_EQ(writeDocument(*again), text);
    EXPECT_THAT(again->skipped, IsEmpty());
    EXPECT_FALSE(again->modified());

    ASSERT_EQ(again->layers().size(), 2u);
    EXPECT_EQ(again->currentLayer().options().title, u"Walls <&>");
    EXPECT_FALSE(again->currentLayer().layers()[0]->visible());
    const Art& line = *again->layers()[1]->group().lastChild();
    EXPECT_EQ(line.name(), u"Edge_1_");
    const Art& original = *document->layers()[1]->group().lastChild();
    EXPECT_TRUE(line.path() == original.path()) << "to the last digit";
    EXPECT_TRUE(same(*line.style(), *original.style()));
    EXPECT_EQ(line.selection(), original.selection());
    EXPECT_EQ(again->insertionPoint(), &line);

    const Dictionary& record = *line.findDictionary();
    EXPECT_EQ(record.items()[0].key->text(), "zeta");
    EXPECT_EQ(std::get<std::string>(*record.find("bytes")), "\x01\xFF");
    const Array& list = *std::get<Ref<Array>>(*record.find("list"));
    EXPECT_EQ(std::get<Ref<Reference>>(list.values()[0])->identifier().art()->type(), kSymbolArt);
    EXPECT_EQ(std::get<Ref<Reference>>(list.values()[2])->identifier().art(), nullptr);

    const PointText& words = *textOf(*again->layers()[0]->group().firstChild());
    EXPECT_EQ(words.story().text(), u"a\t\"b\"\r\xD83D\xDE00\xD800 end");
    EXPECT_EQ(words.story().runs().size(), 2u);
}

TEST(SvgFile, KeepsRecordsThroughChangesElsewhere) {
    Document document;
    Art& art = addPath(document, {{10, -10}, {20, -10}});
    art.dictionary().set("kept", std::int32_t{7});
    // Called for its effect: the art gets an identifier, which the file then carries.
    art.identifier();
    std::string text = writeDocument(document);
    const std::string before = "M10 10 ", after = "M99 10 ";
    text.replace(text.find(before), before.size(), after);
    // Copied with its number, and given a shape of another program.
    const std::size_t start = text.find("<path"), end = text.find("/>", start) + 2;
    // The copy goes right after the original and the rectangle after that, so from back to front
    // they lie as original, copy, rectangle.
    text.insert(end, text.substr(start, end - start) + "<rect id='added' width='5' height='5'/>");
    const std::unique_ptr<Document> again = readDocument(text);
    ASSERT_TRUE(again);
    const Art& moved = *again->layers()[0]->group().lastChild();
    EXPECT_EQ(moved.path().points[0].p.h, 99);
    EXPECT_EQ(std::get<std::int32_t>(*moved.findDictionary()->find("kept")), 7);
    // When two elements carry the same number, the first keeps the identifier and the copy gets
    // none.
    EXPECT_NE(moved.findIdentifier(), nullptr);
    EXPECT_EQ(moved.previous()->findIdentifier(), nullptr);
    EXPECT_EQ(onlyArt(*again).name(), u"added");
}

// Arc flags may be written without spaces: in "0110 20" the digits 0 and 1 are the flags and 10 20
// is the end. An arc whose radii are too small to reach its end is enlarged, here from 1 to 2, so
// it passes through (2, 2).
TEST(SvgFile, ReadsShapesOfOtherPrograms) {
    using Anchors = std::vector<std::pair<double, double>>;
    const struct {
        // Numbers need no separator where a sign or a second decimal point starts the next one:
        // 5-6 is 5 and -6, and v.5.5 is two moves of 0.5. At a fault the part read so far is kept,
        // and a lone move after z adds nothing.
        const char* body;
        // In the file's coordinates with transforms applied, the inner one first: rotate(90) takes
        // (3, 1) to (-1, 3), scale(2) takes that to (-2, 6) and translate(5) to (3, 6).
        Anchors anchors;
        bool closed;
    } cases[] = {
        {"<line x1='1' y1='2' x2='3' y2='4'/>", {{1, 2}, {3, 4}}, false},
        {"<polyline points='1,2 3,4 5-6'/>", {{1, 2}, {3, 4}, {5, -6}}, false},
        {"<polygon points='1 2 3 4 5 6'/>", {{1, 2}, {3, 4}, {5, 6}}, true},
        {"<rect x='1' y='2' width='10' height='5'/>", {{1, 2}, {11, 2}, {11, 7}, {1, 7}}, true},
        {"<circle cx='10' cy='20' r='5'/>", {{15, 20}, {10, 25}, {5, 20}, {10, 15}}, true},
        {"<path d='m1,2h9v.5.5zm1 1'/>", {{1, 2}, {10, 2}, {10, 2.5}, {10, 3}}, true},
        {"<path d='M0 0 L10 0 20 0 oops'/>", {{0, 0}, {10, 0}, {20, 0}}, false},
        {"<path d='M0 9Q5 0 10 9t10 0'/>", {{0, 9}, {10, 9}, {20, 9}}, false},
        {"<path d='M10 0A10 10 0 0110 20'/>", {{10, 0}, {20, 10}, {10, 20}}, false},
        {"<path d='M0 0A1 1 0 0 0 4 0'/>", {{0, 0}, {2, 2}, {4, 0}}, false},
        {"<g transform='translate(5) scale(2)'><line x2='3' y2='1' transform='rotate(90)'/></g>",
         {{5, 0}, {3, 6}},
         false},
    };
    for (const auto& [body, expected, closed] : cases) {
        SCOPED_TRACE(body);
        const std::unique_ptr<Document> document = readBody(body);
        ASSERT_TRUE(document);
        const Art* art = &onlyArt(*document);
        if (art->type() == kGroupArt) art = art->firstChild();
        EXPECT_EQ(anchors(*art), expected);
        EXPECT_EQ(art->path().closed, closed);
    }
    const std::unique_ptr<Document> ring = readBody("<path d='M0 0H9V9zM3 3H6V6z'/>");
    EXPECT_EQ(onlyArt(*ring).type(), kCompoundPathArt);
    EXPECT_NEAR(readBody("<circle r='10'/>")->layers()[0]->group().extent(false)->top, 10, 1e-9);
}

// The page's width over the viewBox's gives the scale: 100 over 200 draws a line of 10 as 5. Plain
// numbers and px count as points, while a page in inches without a viewBox has 96 units to the
// inch, so 10 become 7.5. With unequal ratios the smaller one counts, 10 rather than 20 in the
// last case. An origin at 5 shifts the line's end from 10 to 5.
TEST(SvgFile, PageSizeSetsTheScale) {
    const struct {
        const char* page;
        double width, lineEnd;
    } cases[] = {
        {"width='100' height='50'", 100, 10},
        {"width='100px' height='50px' viewBox='0 0 200 100'", 100, 5},
        {"width='210mm' height='297mm' viewBox='0 0 210 297'", 595.275591, 28.346457},
        {"width='1in' height='1in'", 72, 7.5},
        {"viewBox='5 0 300 400'", 300, 5},
        {"width='100' height='200' viewBox='0 0 10 10'", 100, 100},
    };
    for (const auto& [page, width, lineEnd] : cases) {
        SCOPED_TRACE(page);
        const std::unique_ptr<Document> document = readBody("<line x2='10'/>", page);
        ASSERT_TRUE(document);
        EXPECT_NEAR(document->resources().artboards().list[0].position.right, width, 1e-5);
        EXPECT_NEAR(onlyArt(*document).path().points[1].p.h, lineEnd, 1e-5);
    }
}

TEST(SvgFile, ReadsLooksOfOtherPrograms) {
    // The hidden path comes last and so would lie in front, where onlyArt looks. Finding the group
    // there shows that it was left out.
    const std::unique_ptr<Document> document = readBody(
        "<g fill='none' stroke='#F00' stroke-width='2' color='blue'>"
        "<path d='M0 0H9' style='stroke: currentColor; stroke-dasharray:4;stroke-linecap:round' transform='scale(3)'/>"
        "<path d='M0 0H9' fill='rgb(20%,0%,0%)' opacity='.5'/></g><path d='M0 0H9' display='none'/>");
    const Art& group = onlyArt(*document);
    const AIPathStyle& first = *group.lastChild()->style();
    EXPECT_EQ(first.stroke.color.c.rgb.b, 1);
    // scale(3) is worked into the look: the width 2 becomes 6 and the dash 4 becomes 12.
    EXPECT_EQ(first.stroke.width, 6);
    EXPECT_EQ(first.stroke.cap, kAIRoundCap);
    // A lone dash value serves for the gap as well, so the array has two.
    EXPECT_EQ(first.stroke.dash.length, 2);
    EXPECT_EQ(first.stroke.dash.array[1], 12);
    EXPECT_FALSE(first.fillPaint);
    const AIPathStyle& second = *group.firstChild()->style();
    EXPECT_EQ(second.stroke.color.c.rgb.r, 1);
    EXPECT_EQ(second.fill.color.c.rgb.r, 0.2);
    EXPECT_THAT(document->skipped, ElementsAre("opacity"));
}

TEST(SvgFile, ReadsTextOfOtherPrograms) {
    // Line breaks and indents around the words collapse, and a tspan with its own x starts a new
    // text, placed in front of the first.
    const std::unique_ptr<Document> document = readBody(
        "<text x='10' y='20' font-size='8' text-anchor='middle'>\n  One <tspan font-weight='bold'>two</tspan>\n"
        "  <tspan x='10' dy='9'>three</tspan>\n</text>");
    const Art& second = onlyArt(*document);
    const Art& first = *second.next();
    EXPECT_EQ(textOf(first)->story().text(), u"One two");
    EXPECT_EQ(textOf(first)->story().runs()[1].format.get<Font*>(Attribute::Font)->name, "Helvetica Bold");
    EXPECT_EQ(textOf(first)->story().formatAt(0).get<std::int32_t>(Attribute::Justification), 2);
    EXPECT_EQ(first.matrix().tx, 10);
    EXPECT_EQ(second.matrix().ty, -29);
    EXPECT_EQ(textOf(second)->story().text(), u"three");
}

TEST(SvgFile, RefusesWhatIsBeyondReason) {
    const auto repeated = [](const char* text, int count) {
        std::string all;
        for (int i = 0; i < count; ++i) all += text;
        return all;
    };
    EXPECT_FALSE(readDocument("no drawing"));
    EXPECT_FALSE(readDocument("<html/>"));
    EXPECT_FALSE(readBody("<line x2='1e999'/>"));
    // Each number is finite, but their product is not.
    EXPECT_FALSE(readBody("<path d='M0 0H1e308' transform='scale(1e300)'/>"));
    EXPECT_FALSE(readBody("<path d='M0 0H1' transform='scale(1e300)'/>"));
    EXPECT_FALSE(readBody("<path d='M5 6a1e300 2 0 1 0 3 1e300'/>"));
    // A move and 32766 steps make 32767 points, the most a signed 16-bit count holds. One more is
    // refused.
    EXPECT_FALSE(readBody("<path d='M0 0" + repeated("h1", 32767) + "'/>"));
    EXPECT_TRUE(readBody("<path d='M0 0" + repeated("h1", 32766) + "'/>"));
    EXPECT_FALSE(readBody(repeated("<g>", 501) + repeated("</g>", 501)));
    EXPECT_TRUE(readBody(repeated("<g>", 400) + repeated("</g>", 400)));
    EXPECT_FALSE(readBody("<g id='a'><use href='#a'/></g>")) << "uses itself";
    std::string bomb = "<g id='a0'><path d='M0 0'/></g>";
    // Each of the eleven levels uses the one below ten times, so the last group of a short file
    // stands for 10^11 copies of the path.
    for (int i = 1; i < 12; ++i)
        bomb += "<g id='a" + std::to_string(i) + "'>" +
                repeated(("<use href='#a" + std::to_string(i - 1) + "'/>").c_str(), 10) + "</g>";
    EXPECT_FALSE(readBody(bomb));

    // The entity isn't replaced, so its letters stay in the text, and the use of another file is
    // listed as skipped.
    const std::unique_ptr<Document> outside = readDocument(
        "<!DOCTYPE svg [<!ENTITY e SYSTEM 'file:///etc/passwd'>]><svg xmlns='http://www.w3.org/2000/svg'>"
        "<use href='file:///etc/passwd#a'/><text>&e;</text></svg>");
    ASSERT_TRUE(outside);
    EXPECT_THAT(outside->skipped, ElementsAre("use "));
    EXPECT_EQ(textOf(onlyArt(*outside))->story().text(), u"&e;");
}

TEST(SvgFile, SavingReplacesTheOldFileOrLeavesIt) {
    const fs::path folder = fs::temp_directory_path() / ("svg-" + std::to_string(::getpid()));
    fs::create_directories(folder);
    const std::string file = folder / "drawing.svg";
    // The temporary stream closes the file at the end of the statement, before the document is
    // saved over it.
    std::ofstream(file) << "old";
    Document document;
    addPath(document, {{1, 2}});
    EXPECT_EQ(saveDocument(document, file), error::none);
    const std::unique_ptr<Document> opened = openDocument(file);
    ASSERT_TRUE(opened);
    EXPECT_EQ(onlyArt(*opened).path().points[0].p.v, 2);

    // A folder that isn't empty can't be replaced by a file, so saving over it has to fail.
    fs::create_directories(folder / "taken.svg" / "inside");
    EXPECT_NE(saveDocument(document, folder / "taken.svg"), error::none);
    EXPECT_NE(saveDocument(document, folder / "missing" / "drawing.svg"), error::none);
    // The two are drawing.svg and taken.svg; a temporary file left by a failed save would be a
    // third.
    EXPECT_EQ(std::distance(fs::directory_iterator(folder), {}), 2) << "nothing is left beside";
    EXPECT_EQ(openDocument(folder / "missing.svg"), nullptr);
    fs::remove_all(folder);
}

TEST(FileJson, RefusesWhatIsNotJson) {
    for (const char* text : {"", "{", "[1,]", "{\"a\"}", "\"open", "1e999", "nul", "[1] 2", "\"\\"})
        EXPECT_FALSE(Json::read(text).isThere()) << text;
    // Nesting this deep has to end in a refusal, not in an exhausted stack.
    std::string deep(5000, '[');
    EXPECT_FALSE(Json::read(deep).isThere());
    EXPECT_EQ(Json::read(" {\"a\" : [true, \"\\u00e9\\n\"]} ")["a"][1].text(), u"\u00E9\n");
}

}  // namespace
