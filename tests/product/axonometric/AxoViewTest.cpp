/*
 * Checks axonometric views, from their geometry up to the places where they are kept. The first
 * tests compare the built-in views with tabulated angles and lengths, then ask views for the axis
 * and face nearest to a drawn direction. The next ones set extreme angles and send view and
 * AxoData records through JSON and back, malformed input included. The last ones keep a view in
 * the document, across undo and a discarded DocumentData, and a list of custom views in the
 * settings. DocumentData is shared through instance(), so deleteInstance() is what forces a fresh
 * read from the document.
 */
#include "foundation/json/JsonReader.h"
#include "foundation/text/Strings.h"
#include "product/axonometric/AxoData.h"
#include "product/axonometric/DimDirection.h"
#include "product/markup/DocumentData.h"
#include "product/settings/panels/DovaxonometricSettings.h"
#include "tests/product/ProductTest.h"
#include "tests/support/Records.h"

#include <numbers>

namespace kel::dv {

using geo::Angle;
using Builtin = AxoView::BuiltinViewType;

struct AxoViewTest : ProductTest {};

Angle degrees(double value) { return {value, Angle::degrees}; }

std::unique_ptr<AxoView> builtin(Builtin type) { return AxoView::FromEnum(type, true); }

IN_HOST(AxoViewTest, OffersBuiltInViews) {
    // B is 180 degrees less the second angle in the name: 42 gives 138, and -30 gives 210. The
    // squares of the three lengths add up to 2, as in any orthographic projection, which makes
    // each isometric length sqrt(2/3) = 0.8165.
    const struct {
        const char* text;
        double a, b, c, lengthA, lengthB, lengthC;
    } expected[] = {
        {"Isometric above (30.0°,30.0°)", 30, 150, -90, 0.8165, 0.8165, 0.8165},
        {"Isometric below (-30.0°,-30.0°)", -30, 210, 90, 0.8165, 0.8165, 0.8165},
        {"Dimetric (37.0°,37.0°)", 37, 143, -90, 0.8854, 0.8854, 0.6574},
        {"Dimetric (13.0°,13.0°)", 13, 167, -90, 0.7257, 0.7257, 0.9730},
        {"Trimetric (7.0°,42.0°)", 7, 138, -90, 0.9451, 0.4661, 0.9431},
    };
    const auto views = AxoView::builtinViews(false);
    ASSERT_EQ(views.size(), std::size(expected));
    for (std::size_t i = 0; i < views.size(); ++i) {
        const auto& [text, a, b, c, lengthA, lengthB, lengthC] = expected[i];
        EXPECT_EQ(views[i]->nameAndDescription(), text);
        EXPECT_TRUE(views[i]->angleA().equalWithinTol(degrees(a), degrees(0.05))) << text;
        EXPECT_TRUE(views[i]->angleB().equalWithinTol(degrees(b), degrees(0.05))) << text;
        EXPECT_TRUE(views[i]->angleC().equalWithinTol(degrees(c), degrees(0.05))) << text;
        EXPECT_NEAR(views[i]->af(true), lengthA, 1e-4);
        EXPECT_NEAR(views[i]->bf(true), lengthB, 1e-4);
        EXPECT_NEAR(views[i]->cf(true), lengthC, 1e-4);
        EXPECT_EQ(views[i]->af(false), 1);
        // The index is cast to a type here, so the list has to keep the order of the enum.
        EXPECT_EQ(AxoView::entryKeyFromEnum(Builtin(i)), views[i]->hash());
    }
    // The five views take the numbers 0 to 4. The first number beyond either end has to give null.
    EXPECT_FALSE(builtin(Builtin{5}) || builtin(Builtin{-1}));
}

IN_HOST(AxoViewTest, SeesElevations) {
    // Without tilt the eye is level with the ground plane, so A and B fall onto the horizontal. At
    // rotation 0, B is seen end-on and has no drawn direction, yet it must come out as 90; at
    // rotation 90 the same holds for A, with -90. The comparison is exact, so even a rounding
    // error of 1e-14 would fail.
    const auto seen = [](double rotation) {
        const auto [a, b, c] = AxoView(degrees(rotation), Angle(), "", "8.0.0", true).anglesABC();
        return std::vector{a.asDegrees(), b.asDegrees(), c.asDegrees()};
    };
    EXPECT_EQ(seen(0), (std::vector<double>{0, 90, -90}));
    EXPECT_EQ(seen(90), (std::vector<double>{-90, 0, -90}));
    EXPECT_EQ(seen(45), (std::vector<double>{0, 180, -90}));
}

/// A hand draws in a direction; the view says along which axis, and on which face that is.
IN_HOST(AxoViewTest, FindsTheNearestAxis) {
    const AxoView front(Angle(), Angle(), "", "8.0.0", true);
    const auto above = builtin(Builtin::isometricAbove), below = builtin(Builtin::isometricBelow),
               trimetric = builtin(Builtin::trimetric);
    // An axis counts in both directions: 200 finds 210, the far end of A at 30. The face goes with
    // the axis and not with the number, so 30 is on the right face seen from above but on the left
    // one from below. Two rows are ties: 240 lies 30 degrees from both 210 and 270 and gives 210,
    // and 0 lies between 330 and 30 and gives 330. In the front view B and C share one line, and
    // 271 must give the left face, which is B's.
    const struct {
        // The table refers to the views declared above, which must outlive it.
        const AxoView& view;
        double drawn, nearest;
        AxoFace face;
    } cases[] = {
        {*above, 20, 30, AxoFace::right},      {*above, 200, 210, AxoFace::right},
        {*above, 90, 90, AxoFace::top},        {*above, 265, 270, AxoFace::top},
        {*above, 160, 150, AxoFace::left},     {*above, 0, 330, AxoFace::left},
        {*above, 240, 210, AxoFace::right},    {*below, 90, 90, AxoFace::top},
        {*below, 30, 30, AxoFace::left},       {*below, 205, 210, AxoFace::left},
        {*below, 335, 330, AxoFace::right},    {*below, 140, 150, AxoFace::right},
        {*trimetric, -2, 7, AxoFace::right},   {*trimetric, 178, 187, AxoFace::right},
        {*trimetric, -20, -42, AxoFace::left}, {front, 5, 0, AxoFace::right},
        {front, 182, 180, AxoFace::right},     {front, 271, 270, AxoFace::left},
    };
    for (const auto& [view, drawn, nearest, face] : cases) {
        const Angle found = view.nearestABCAngleForAngle(degrees(drawn));
        EXPECT_TRUE(found.equalWithinTol(degrees(nearest), degrees(0.01)))
            << view.name() << " " << drawn << ": " << found.asDegrees();
        EXPECT_EQ(view.nearestFaceForAngle(degrees(drawn)), face) << view.name() << " " << drawn;
    }
    // Unlike the nearest face, a parallel one needs a close match: 2 degrees off the A axis at 30
    // is already too far.
    EXPECT_EQ(above->faceParallelToAngle(degrees(32)), AxoFace::none);

    // With y growing downwards, (10, -6) rises to the right at about 31 degrees, close to A at 30,
    // and (-10, -6) rises at about 149, close to B at 150. The result depends on the line and the
    // face but not on which end comes first, and without a view it is 1.
    const plugin::ArtboardPoint origin, alongA(10, -6), alongB(-10, -6);
    EXPECT_EQ(dimDirection(origin, alongA, AxoFace::top, above.get()), 2);
    EXPECT_EQ(dimDirection(alongA, origin, AxoFace::top, above.get()), 2);
    EXPECT_EQ(dimDirection(origin, alongB, AxoFace::top, above.get()), 1);
    EXPECT_EQ(dimDirection(origin, alongA, AxoFace::left, above.get()), 1);
    EXPECT_EQ(dimDirection(origin, alongA, AxoFace::top, nullptr), 1);
}

IN_HOST(AxoViewTest, FoldsAngles) {
    AxoView view("8.0.0", true);
    const double pi = std::numbers::pi;
    // Angles are in radians and fold into -pi to pi with both ends kept, so neither pi nor -pi
    // turns into the other. For example, 4.0 becomes 4 - 2 pi, about -2.283. Infinity has no
    // remainder and is stored as 0.
    for (const auto& [set, stored] :
         {std::pair{4.0, 4 - 2 * pi}, {-pi, -pi}, {pi, pi}, {-1.0, -1.0}, {INFINITY, 0.0}}) {
        view.setTilt(Angle(set));
        EXPECT_NEAR(view.tilt().asRadians(), stored, 1e-12) << set;
    }
    // At this size, subtracting a single turn no longer changes a double, so folding by repeated
    // subtraction would not end.
    view.setRotation(Angle(1e300));
    EXPECT_LE(std::abs(view.rotation().asRadians()), pi);
}

IN_HOST(AxoViewTest, StoresItsRecords) {
    // Both hold the same view but store their member names differently. Passing true to listed()
    // reads the changed names back, which is why the two listings must agree. The rotation of
    // 0.785398 is 45 degrees and the tilt of 0.61548 about 35.264.
    const auto plain = AxoView::FromEnum(Builtin::isometricAbove, false), rotated = builtin(Builtin::isometricAbove);
    EXPECT_EQ(listed(*plain->dataNode(), false),
              "Name Isometric above, Rotation 0.785398, Tilt 0.61548, __vn 0, __vs 8.0.0");
    EXPECT_EQ(listed(*rotated->dataNode(), true), listed(*plain->dataNode(), false));
    EXPECT_NE(plain->serialize().find('\n'), std::string::npos);

    AxoData data("8.0.0", "8.0.0");
    EXPECT_EQ(listed(*data.dataNode(), true),
              "Offset {}, ProjectionCount 0, Type 0, View {}, Axis 0, Foreshortened false, Face 0, GridSnapType 0, "
              "GridGranularity 8, "
              "Matrix {}, __vn 0, __vs 8.0.0");
    EXPECT_EQ(data.view()->versionString(), "8.0.0");
    data.setOffset({1, 2});
    data.setOffsetWidth(5);
    data.setOffsetHeight(7);
    data.setAxoType(AxoData::projected | AxoData::grid);
    data.setFace(AxoData::Face::left);
    data.setView(rotated.get());
    data.setView(nullptr);
    data.setMatrix({1, 2, 3, 4, 5, 6});
    data.setGridGranularity(PrecisionType::half);

    const std::string text = data.serialize();
    EXPECT_EQ(text.find('\n'), std::string::npos);
    const AxoData again(json::parse(text));
    EXPECT_TRUE(plugin::sameMembers(data, again));
    EXPECT_EQ(again.offsetWidth(), 5);
    EXPECT_EQ(again.offsetHeight(), 7);

    // set() takes over the other members but leaves the grid granularity alone: the copy stays at
    // its initial eighth although the source has a half. Once that is set by hand, the two records
    // match.
    AxoData copy("8.0.0", "8.0.0");
    copy.set(data);
    EXPECT_EQ(copy.gridGranularity(), PrecisionType::eighth);
    copy.setGridGranularity(PrecisionType::half);
    EXPECT_TRUE(plugin::sameMembers(data, copy));
}

IN_HOST(AxoViewTest, SurvivesWhatIsStored) {
    // Here the whole record or single members have the wrong JSON type, also inside nested
    // records. Reading must neither throw nor keep such a value, but end up with the defaults of a
    // new record.
    for (const char* text : {"{}", "5", "[]", R"({"Ivrj": 3, "Bssfrg": "x", "Zngevk": [], "Glcr": {}, "Snpr": "2"})",
                             R"({"Ivrj": {"Ebgngvba": {}, "Gvyg": "x", "Anzr": 5}, "Bssfrg": {"__w": []}})"}) {
        const AxoData data(json::parse(text));
        EXPECT_TRUE(plugin::sameMembers(data, AxoData("8.0.0", "8.0.0"))) << text;
    }
    // The huge angles come in through the record instead of a setter, and must be folded by the
    // time the view is read back. The limit of 3.15 lies just above pi.
    AxoData far(json::parse(R"({"Ivrj": {"Ebgngvba": 1e300, "Gvyg": -1e300}})"));
    far.setView(AxoData(far.dataNode()).view());
    EXPECT_LE(std::abs(far.view()->rotation().asRadians()), 3.15);
}

IN_HOST(AxoViewTest, BelongsToTheDocument) {
    const auto view = [] { return DocumentData::instance()->axoView(); };
    EXPECT_EQ(view()->name(), "Isometric above");
    DocumentData::instance()->setAxoView(builtin(Builtin::trimetric).get());
    DocumentData::instance()->setAxoView(nullptr);
    // Dropping the instance makes the next call read the document again, so the name proves that
    // the view was stored and that the null before it did not replace it.
    DocumentData::deleteInstance();
    EXPECT_EQ(view()->name(), "Trimetric");

    const auto all = plugin::IllustratorDictionary::CurrentDocumentDictionary();
    const auto stored = all->getDictEntry(utils::rot13("KELDVDocDict"));
    const std::string key = utils::rot13("KELDVDocAxoView");
    // This is valid JSON but no view record. Reading it falls back to the default view without
    // writing that default over the stored text.
    stored->setStringEntry(key, "[1]");
    DocumentData::deleteInstance();
    EXPECT_EQ(view()->name(), "Isometric above");
    EXPECT_EQ(stored->getStringEntry(key), "[1]") << "Stays until the user chooses a view";
}

TEST_F(AxoViewTest, FollowsUndoAndRedo) {
    // Each look at the data gets a message of its own, so that the undo and redo commands run
    // between messages and not inside one.
    const auto expectView = [&](const std::string& name) {
        inMessage([&] { EXPECT_EQ(DocumentData::instance()->axoView()->name(), name); });
    };
    expectView("Isometric above");
    inMessage([] { DocumentData::instance()->setAxoView(builtin(Builtin::trimetric).get()); });
    expectView("Trimetric");
    host.command("undo");
    expectView("Isometric above");
    host.command("redo");
    expectView("Trimetric");
}

IN_HOST(AxoViewTest, KeepsTheUsersOwnViews) {
    DovaxonometricSettings settings("8.0.0");
    DovaxonometricSettings::Views views;
    for (const char* name : {"First", "Second"}) {
        views.push_back(std::make_unique<AxoView>(degrees(10), degrees(20), name, "8.0.0", false));
    }
    settings.setCustomViews(views);
    // customViews() hands out new objects on each call. A changed name is lost unless the views
    // are given back through setCustomViews().
    settings.customViews().front()->setName("Only a copy");
    ASSERT_EQ(settings.customViews().size(), 2);
    EXPECT_EQ(settings.customViews().front()->name(), "First");
    EXPECT_NEAR(settings.customViews().back()->tilt().asDegrees(), 20, 1e-9);
}

}  // namespace kel::dv
