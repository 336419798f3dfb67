/*
 * Exercises paragraph attributes one by one, and the inspectors that list the values found over a
 * stretch of text. The attribute lists are macros that apply another macro to each attribute, so
 * one test body is expanded for every entry, and the totals guard against entries being dropped.
 * `expectInspected()` is the shared core for character and paragraph attributes: it formats three
 * paragraphs, then compares the inspector's list with the values given. The remaining tests cover
 * values that are absent, out of range or held by reference.
 */
#include "framework/text/TextCharInspector.h"
#include "framework/text/TextParaFeatures.h"
#include "framework/text/TextParaInspector.h"
#include "tests/framework/text/TextTest.h"

#include <limits>

namespace kel::plugin {

using testing::ElementsAre;

struct TextAttributesTest : TextTest {
    static Ref<TextParaFeatures> newParaFeatures() {
        const Ref<TextRange> range = newRange("x");
        // Clearing first means that the features start with nothing assigned, which the counts
        // below depend on.
        range->clearLocalParaFeatures();
        return range->localParaFeatures();
    }
    static int assigned(const Ref<TextParaFeatures>& features) {
        int count = 0;
#define COUNT(name, Name, Value) \
    if (Value value{}; features->name(value)) ++count;
        KEL_PARA_ATTRIBUTES(COUNT)
        return count;
    }
    // These two overloads let `expectInspected()` apply either kind of features with the same
    // call.
    static void apply(const Ref<TextRange>& range, TextCharFeatures* features) {
        range->setLocalCharFeatures(features);
    }
    static void apply(const Ref<TextRange>& range, TextParaFeatures* features) {
        range->setLocalParaFeatures(features);
    }

    /// Gives three paragraphs the first, the second and again the first value of one attribute, and inspects them.
    template <class Features, class Argument, class Inspector, class Value>
    static void expectInspected(const char* name, const Ref<Features>& blank, void (Features::*set)(Argument),
                                bool (Features::*read)(Value&) const, std::vector<Value> (Inspector::*list)() const) {
        const Ref<TextRange> whole = newRange("a\rb\rc");
        // The offsets include each paragraph's return: "a\r" is 0 to 2, "b\r" is 2 to 4 and "c" is
        // 4 to 5.
        const Ref<TextRange> paragraphs[] = {stretch(whole, 0, 2), stretch(whole, 2, 4), stretch(whole, 4, 5)};
        for (int i = 0; i < 3; ++i) {
            // Works on a copy, so `blank` does not collect attributes and can serve the next one.
            const Ref<Features> features = blank->duplicate();
            (*features.*set)(sample<Value>(i % 2));
            apply(paragraphs[i], features.get());
        }
        // The first value is listed again for the third paragraph: the inspector follows the text
        // and does not reduce it to distinct values.
        const std::vector<Value> expected{sample<Value>(0), sample<Value>(1), sample<Value>(0)};
        Value common{};
        // The branches must be chosen at compile time, because the member pointers fit only one
        // kind of inspector and features.
        if constexpr (std::is_same_v<Features, TextCharFeatures>) {
            EXPECT_TRUE((*whole->charInspector().*list)() == expected) << name;
            // Paragraphs that disagree have no common value, so reading it must fail.
            EXPECT_FALSE((*whole->uniqueCharFeatures().*read)(common)) << name;
        } else {
            EXPECT_TRUE((*whole->paraInspector().*list)() == expected) << name;
            EXPECT_FALSE((*whole->uniqueParaFeatures().*read)(common)) << name;
        }
    }
};

IN_HOST(TextAttributesTest, SetsReadsAndClearsEveryParagraphAttribute) {
    const Ref<TextParaFeatures> features = newParaFeatures();
    // Rises by one with each setter, so a setter that also touches another attribute is noticed.
    int count = 0;
#define SET(name, Name, Value)                                                                      \
    features->set##Name(sample<Value>(0));                                                          \
    if (Value found{}; !features->name(found) || found != sample<Value>(0)) ADD_FAILURE() << #name; \
    EXPECT_EQ(assigned(features), ++count) << #name;
    KEL_PARA_ATTRIBUTES(SET)
    EXPECT_EQ(count, 29);
#define CLEAR(name, Name, Value) \
    features->clear##Name();     \
    if (Value found{}; features->name(found) || assigned(features) != --count) ADD_FAILURE() << #name;
    KEL_PARA_ATTRIBUTES_CLEARED_ALONE(CLEAR)

    double value = 0;
    features->clearWordSpacing();
    // Each of these calls clears a group of three: the count goes from 7 to 4 to 1, and what
    // remains is the default tab width.
    EXPECT_TRUE(assigned(features) == 7 && !features->minWordSpacing(value));
    features->clearLetterSpacing();
    EXPECT_TRUE(assigned(features) == 4 && !features->maxLetterSpacing(value));
    features->clearGlyphScaling();
    EXPECT_TRUE(assigned(features) == 1 && features->defaultTabWidth(value));
}

IN_HOST(TextAttributesTest, InspectsEveryAttributeOverMixedText) {
    const Ref<TextCharFeatures> characters = newRange("x")->localCharFeatures();
    const Ref<TextParaFeatures> paragraphs = newParaFeatures();
    int count = 0;
// Builds the setter, the reader and the inspector's list from the attribute's two spellings, so
// all three have to follow the same naming.
#define INSPECT(Kind, blank, name, Name)                                                         \
    ++count;                                                                                     \
    expectInspected(#name, blank, &Text##Kind##Features::set##Name, &Text##Kind##Features::name, \
                    &Text##Kind##Inspector::name);
#define INSPECT_CHARACTERS(name, Name, Value) INSPECT(Char, characters, name, Name)
#define INSPECT_PARAGRAPHS(name, Name, Value) INSPECT(Para, paragraphs, name, Name)
    KEL_COMMON_CHAR_ATTRIBUTES(INSPECT_CHARACTERS)
    KEL_PARA_ATTRIBUTES(INSPECT_PARAGRAPHS)
    EXPECT_EQ(count, 46 + 29);
    const Ref<TextCharInspector> inspector = newRange("x")->charInspector();
    EXPECT_THAT(inspector->syntheticBold(), ElementsAre(false));
    EXPECT_THAT(inspector->syntheticItalic(), ElementsAre(false));
}

IN_HOST(TextAttributesTest, ListsNothingWhereThereIsNoColourOrDash) {
    const Ref<TextRange> whole = newRange("abc"), middle = stretch(whole, 1, 2);
    const Ref<TextCharFeatures> features = middle->localCharFeatures();
    features->setStrokeColor(ArtColor::red());
    features->setLineDashArray({});
    features->setFillColor(ArtColor::green());
    middle->setLocalCharFeatures(features.get());

    const Ref<TextCharInspector> inspector = whole->charInspector();
    // Only "b" has a stroke colour; "a" and "c" add no entry instead of an empty one.
    EXPECT_TRUE(inspector->strokeColor() == std::vector{ArtColor::red()});
    EXPECT_THAT(inspector->lineDashArray(), ElementsAre(testing::IsEmpty())) << "no dashes at all are a value";
    // The fills run black, green, black. One failed conversion drops the first, which leaves green
    // and black.
    host.fail("AIATE Paint Suite", "toColour", {.times = 1});
    EXPECT_TRUE(inspector->fillColor() == (std::vector{ArtColor::green(), ArtColor::black()}));
    host.fail("AI Font Suite", "", {});
    // The expected vector holds a single null reference.
    EXPECT_TRUE(inspector->font() == std::vector<Ref<Font>>(1)) << "a font without a key keeps its place";
}

IN_HOST(TextAttributesTest, KeepsParagraphValuesInSinglePrecision) {
    const Ref<TextParaFeatures> features = newParaFeatures();
    const std::pair<double, double> cases[] = {
        {12.1, 12.100000381469727}, {1e300, 3.4028234663852886e38}, {std::numeric_limits<double>::quiet_NaN(), 0}};
    for (const auto& [given, kept] : cases) {
        // Starts at a value that no case expects, so a read that writes nothing is caught.
        double indent = 1;
        features->setStartIndent(given);
        EXPECT_TRUE(features->startIndent(indent));
        EXPECT_EQ(indent, kept);
    }
}

IN_HOST(TextAttributesTest, KeepsDefaultCharacterFeaturesUntilTheyAreCleared) {
    const Ref<TextParaFeatures> features = newParaFeatures();
    const Ref<TextCharFeatures> given = newRange("x")->localCharFeatures();
    Ref<TextCharFeatures> found = given;
    EXPECT_FALSE(features->defaultCharFeatures(found));
    EXPECT_EQ(found, given);

    given->setFontSize(9);
    features->setDefaultCharFeatures(given.get());
    // Passing null does not clear the features: the copy taken next still has the size of 9.
    features->setDefaultCharFeatures(nullptr);
    const Ref<TextParaFeatures> copy = features->duplicate();
    features->clearDefaultCharFeatures();
    EXPECT_FALSE(features->defaultCharFeatures(found));
    double size = 0;
    // The object read back is a different one from `given`, so its content is compared. Clearing
    // the original did not reach the copy.
    EXPECT_TRUE(copy->defaultCharFeatures(found) && found != given && found->fontSize(size) && size == 9);
}

}  // namespace kel::plugin
