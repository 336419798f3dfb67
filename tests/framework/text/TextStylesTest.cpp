/*
 * Checks named styles and tab stops by adding them to the host's document directly, wrapping their
 * handles and then working through the framework. Features and tab stop sets act as copies: a
 * change reaches a style or a text when the copy is handed back, first the set to the features,
 * then the features to the range. Several checks count the calls made to a suite, to show that a
 * bad argument is turned down before the engine hears of it. Those counts depend on the order of
 * the steps.
 */
#include "framework/text/TextCharStyleSet.h"
#include "framework/text/TextParaStyleSet.h"
#include "framework/text/TextTabStopSet.h"
#include "platform/host/text/Stories.h"
#include "tests/framework/text/TextTest.h"

namespace kel::plugin {

struct TextStylesTest : TextTest {
    using TextTest::TextTest;
    using Kind = platform::host::TextStyle::Kind;

    /// The engine offers no way to make a style or a tab stop: they come with the document.
    template <class Style>
    Ref<Style> addStyle(const std::u16string& name, platform::host::Attributes attributes = {}) {
        // Two kinds are told apart here: whatever is not TextCharStyle is added as a paragraph
        // style.
        const Kind kind = std::is_same_v<Style, TextCharStyle> ? Kind::characters : Kind::paragraphs;
        platform::host::TextStyle& style = host.document()->stories().addStyle(kind, name);
        style.setAttributes(std::move(attributes));
        // The host's handle stands in for the engine's pointer, so acquire() wraps it like an
        // object that the engine gave out.
        return Style::acquire(reinterpret_cast<typename Style::Handle>(style.handle()));
    }
    /// Features with tab stops at 40 and 80.
    Ref<TextParaFeatures> tabbedFeatures() {
        std::vector<platform::host::TabStopValues> stops(2);
        stops[0].position = 40;
        stops[1].position = 80;
        platform::host::Attributes attributes;
        attributes.set(platform::host::Attribute::TabStops, stops);
        return addStyle<TextParaStyle>(u"Table", attributes)->features();
    }
    static Ref<TextTabStopSet> stopsOf(const Ref<TextParaFeatures>& features) {
        Ref<TextTabStopSet> stops;
        // The result is not looked at: without tab stops in the features the reference stays null.
        features->tabStops(stops);
        return stops;
    }

    template <class Style>
    void checkNamesAndParents(const std::string& suite) {
        const Ref<Style> note = addStyle<Style>(u"Note"), title = addStyle<Style>(u"Title");
        EXPECT_TRUE(note->setName("Maß 𝛼"));
        EXPECT_FALSE(title->setName("Maß 𝛼")) << "taken";
        EXPECT_EQ(note->name(), "Maß 𝛼");
        // Names are cut at 511 UTF-16 units: 𝛼 takes two, which leaves room for 509 of the 600
        // letters.
        title->setName("𝛼" + std::string(600, 'x'));
        EXPECT_EQ(title->name(), "𝛼" + std::string(509, 'x'));

        // Without a parent, and with null as the argument, the engine must not be called at all.
        // The counts are read before the first real setParent() below, which would raise them.
        EXPECT_FALSE(note->hasParent() || note->parent() || note->setParent(nullptr));
        note->setFeatures(nullptr);
        note->replaceOrAddFeatures(nullptr);
        for (const char* operation : {"getParent", "setParent", "setFeatures", "replaceOrAddFeatures"})
            EXPECT_EQ(host.calls(suite, operation), 0) << operation;
        EXPECT_TRUE(note->setParent(title.get()));
        EXPECT_EQ(note->parent(), title);
        EXPECT_FALSE(title->setParent(note.get())) << "a circle";
    }

    /// For a range in the style `used`, of a document that has the default style and one more besides.
    template <class Set, class Style>
    void checkSet(const std::string& suite, const Ref<Set>& set, const Ref<Style>& used, const Ref<TextRange>& range) {
        // A negative index and a null style are turned down before the size of the set is even
        // asked for.
        set->moveStyleTo(used.get(), -1);
        set->moveStyleTo(nullptr, 0);
        EXPECT_EQ(host.calls(suite, "getSize"), 0);
        set->showAllStyles();
        set->showOnlyStylesReferencedIn(nullptr);
        EXPECT_EQ(set->size(), 3);
        // With three styles the last valid index is 2, so 3 stops short of the engine and 2 goes
        // through.
        set->moveStyleTo(used.get(), 3);
        EXPECT_EQ(host.calls(suite, "moveStyleTo"), 0);
        set->moveStyleTo(used.get(), 2);
        EXPECT_EQ(host.calls(suite, "moveStyleTo"), 1);
        // Of the three styles the range uses one, which leaves the default and the spare one here,
        // and the used one alone below.
        set->showOnlyUnreferencedStyles();
        EXPECT_EQ(set->size(), 2);
        set->showOnlyStylesReferencedIn(range.get());
        EXPECT_EQ(set->size(), 1);
    }
};

IN_HOST(TextStylesTest, HaveNamesAndParents) {
    checkNamesAndParents<TextCharStyle>("ATE CharStyle Suite");
    checkNamesAndParents<TextParaStyle>("ATE ParaStyle Suite");
}

IN_HOST(TextStylesTest, AreFilteredAndMovedByTheEngine) {
    const auto characters = addStyle<TextCharStyle>(u"Note");
    const auto paragraphs = addStyle<TextParaStyle>(u"Note");
    addStyle<TextCharStyle>(u"Spare");
    addStyle<TextParaStyle>(u"Spare");
    const Ref<TextRange> range = newRange("x");
    ASSERT_TRUE(range->setNamedCharStyle("Note") && range->setNamedParaStyle("Note"));
    checkSet("ATE CharStyles Suite", range->namedCharStyles(), characters, range);
    checkSet("ATE ParaStyles Suite", range->namedParaStyles(), paragraphs, range);
}

IN_HOST(TextStylesTest, PassTheirFeaturesOnToTheText) {
    const auto style = addStyle<TextCharStyle>(u"Note");
    const Ref<TextRange> range = newRange("x");
    range->setNamedCharStyle("Note");
    // Two separate copies, each with one change. Together they give a shift of 3 and a tracking of
    // 50; once `wide` replaces everything, the shift is back to 0.
    const Ref<TextCharFeatures> raised = style->features(), wide = style->features();
    raised->setBaselineShift(3);
    wide->setTracking(50);
    const auto looks = [&] {
        std::pair<double, int> found;
        range->uniqueCharFeatures()->baselineShift(found.first);
        range->uniqueCharFeatures()->tracking(found.second);
        return found;
    };
    style->setFeatures(raised.get());
    style->replaceOrAddFeatures(wide.get());
    EXPECT_EQ(looks(), std::pair(3.0, 50));
    style->setFeatures(wide.get());
    EXPECT_EQ(looks(), std::pair(0.0, 50));
}

IN_HOST(TextStylesTest, TabStopsKeepWhatTheyAreTold) {
    const Ref<TextTabStop> stop = stopsOf(tabbedFeatures())->tabStop(0);
    stop->setTabType(ATE::TabType{3});
    stop->setPosition(12.1);
    EXPECT_TRUE(stop->tabType() == 3 && stop->position() == 12.1);

    // The same limit of 511 units as for names: the dot in front takes one, so 510 periods stay.
    stop->setLeader("·" + std::string(600, '.'));
    EXPECT_TRUE(stop->hasLeader());
    EXPECT_EQ(stop->leader(), "·" + std::string(510, '.'));
    stop->setLeader("");
    EXPECT_FALSE(stop->hasLeader());

    EXPECT_EQ(stop->decimalChar(), "");
    // Keeps the first character alone. An empty string is ignored here, whereas it removes a
    // leader.
    stop->setDecimalChar("·,");
    stop->setDecimalChar("");
    EXPECT_EQ(stop->decimalChar(), "·");
}

IN_HOST(TextStylesTest, TabStopsReachTheTextThroughItsFeatures) {
    const Ref<TextParaFeatures> features = tabbedFeatures();
    // Two sets from the same features: adding to or emptying one leaves the other as it was.
    const Ref<TextTabStopSet> stops = stopsOf(features), others = stopsOf(features);
    EXPECT_FALSE(stops->tabStop(-1) || stops->tabStop(2));
    stops->remove(-1);
    stops->remove(2);
    stops->replaceOrAdd(nullptr);
    EXPECT_EQ(stops->size(), 2);

    const Ref<TextTabStop> moved = stops->tabStop(0);
    EXPECT_EQ(others->tabStop(0), moved) << "a stop has one wrapper";
    // `moved` keeps the stop usable while it is in no set. Put back at 120 it comes after the one
    // at 80, so the order is by position.
    stops->remove(0);
    moved->setPosition(120);
    stops->replaceOrAdd(moved.get());
    others->removeAll();
    EXPECT_EQ(others->size(), 0);
    EXPECT_EQ(stopsOf(features)->tabStop(0)->position(), 40) << "not before the features take the set";

    features->setTabStops(stops.get());
    // Null leaves the set that was just given in place.
    features->setTabStops(nullptr);
    const Ref<TextRange> range = newRange("a\tb");
    range->setLocalParaFeatures(features.get());
    EXPECT_EQ(stopsOf(range->localParaFeatures())->tabStop(0)->position(), 80);
    EXPECT_EQ(stopsOf(range->localParaFeatures())->tabStop(1), moved);

    features->clearTabStops();
    // Filled beforehand to show that a failed read leaves the argument alone.
    Ref<TextTabStopSet> untouched = stops;
    EXPECT_TRUE(!features->tabStops(untouched) && untouched == stops);
}

struct TextStylesInHost16 : TextStylesTest {
    // The inherited constructor passes 16 on to the host; the other tests here use its default.
    TextStylesInHost16() : TextStylesTest(16) {}
};

IN_HOST(TextStylesInHost16, KeepTabPositionsInSinglePrecision) {
    const Ref<TextTabStop> stop = stopsOf(tabbedFeatures())->tabStop(0);
    stop->setPosition(12.1);
    // The nearest single-precision value to 12.1, where the default host gives back 12.1 itself.
    EXPECT_EQ(stop->position(), 12.100000381469727);
}

}  // namespace kel::plugin
