/*
 * Checks JSON in both directions, mostly by parsing a text, writing the tree and comparing the
 * result. `parse` answers null for a text that it refuses, which `reread` turns into a word that
 * tables can hold. The reader is lenient in some listed ways and strict in others, and both lists
 * are fixed here. Further tests cover the sharing of equal parts of text, the limit on nesting and
 * the independence from the global locale.
 */
#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "foundation/json/PackedText.h"

#include <cmath>
#include <locale>

#include <gtest/gtest.h>

namespace kel::json {

using Type = Node::Type;

/// The text of what was read, or "refused".
std::string reread(std::string_view text) {
    const auto node = parse(text);
    return node ? serialize(node.get()) : "refused";
}

TEST(JsonText, StaysTheSameWhateverIsShared) {
    const std::string texts[] = {R"({"a":{"x":{}},"b":{"x":{},"y":true},"c":[{"x":{}}],"d":{"x":{}}})", R"({"x":{}})",
                                 R"({"a":"{}","b":{}})", R"([{"x":{}},{}])"};
    // These stay alive throughout the test, so texts built later meet parts that already exist,
    // such as {"x":{}}, which occurs in several of them. Equality must still depend on the whole
    // text alone.
    const std::vector<PackedText> whole(std::begin(texts), std::end(texts));
    const Ref<SharedText> shared[] = {SharedText::of(R"({"x":{}})"), SharedText::of("{}")};
    for (std::size_t i = 0; i < whole.size(); ++i) {
        EXPECT_EQ(reread(texts[i]), texts[i]);
        EXPECT_EQ(PackedText(texts[i]).text(), texts[i]);
        for (std::size_t k = 0; k < whole.size(); ++k) {
            EXPECT_EQ(PackedText(texts[i]) == whole[k], i == k);
            EXPECT_EQ(PackedText(texts[i]) == PackedText(texts[k]), i == k);
        }
    }

    // A change reaches one object alone.
    const Ref<Node> root = parse(texts[0]), first = root->member("a");
    // Compares addresses: the member uses the very text object that `SharedText::of` returned for
    // equal content.
    EXPECT_EQ(first->sharedText(), shared[0].get());
    EXPECT_EQ(first->member("x")->parent(), first);
    // Members "a" and "d" begin with equal texts. Only "a" may lose its member here.
    EXPECT_TRUE(first->removeMember(first->member("x").get()));
    EXPECT_EQ(serialize(root.get()), R"({"a":{},"b":{"x":{},"y":true},"c":[{"x":{}}],"d":{"x":{}}})");
}

TEST(JsonText, ReadsWithTheKnownSlack) {
    // Members come back sorted by name, numbers with 15 decimals, and escapes as they were
    // written. A lone minus reads as 0, a second decimal point ends the number, literals may have
    // any case, empty places between commas are skipped, and the first of two equal keys wins. A
    // second array behind the first is ignored.
    const struct {
        std::string_view text, result;
    } cases[] = {
        {R"({"b":[true,null],"a":"x"})", R"({"a":"x","b":[true,null]})"},
        {" \r\n\t[ ]", "[]"},
        {"{ }", "{}"},
        {"[-0.25,.5,-]", "[-0.250000000000000,0.500000000000000,0.000000000000000]"},
        {"[1.5.2]", "[1.500000000000000]"},
        {"[TRUE,False,nUll]", "[true,false,null]"},
        {"[,null,,null,]", "[null,null]"},
        {R"({"a":true,"a":false})", R"({"a":true})"},
        {R"({"a":{"a":[]},"b":[{"c":null}]})", R"({"a":{"a":[]},"b":[{"c":null}]})"},
        {R"(["\n \u0041 \" \\ "])", R"(["\n \u0041 \" \\ "])"},
        {"[null] [true]", "[null]"},
    };
    for (const auto& c : cases) EXPECT_EQ(reread(c.text), c.result) << c.text;
}

TEST(JsonText, RefusesBrokenTexts) {
    // A bare value is no document, and exponents are not read. In the text ending with b\"} the
    // quote is escaped, so the string never ends. Unlike a second array, a number, quote or
    // bracket behind the end is refused.
    const std::string_view texts[] = {"",         " \n",     "5",        R"("a")",     "[",        "[1 2]",
                                      "[1e5]",    "[tru]",   "[}",       R"({"a":1])", R"({"a)",   R"({"a":"b\"})",
                                      R"([1:2])", "[null]]", "[null] 5", "[null] \"",  "{\"a\":1", "[\"a\",\"b]",
                                      "x[1]",     "[[1]",    "[nul"};
    for (const auto text : texts) EXPECT_EQ(reread(text), "refused") << text;
}

TEST(JsonText, ReadsBackEveryText) {
    // Quotes and backslashes at the ends, and texts that look like escapes themselves, must
    // survive as name and as value. The second member shows that the reader found the right end of
    // the first.
    const std::string texts[] = {"",     "\"",   "\\\"",      "a\\", "a\\u005c", "a\\u005cu005c", "u005c",
                                 "\\\\", "\"\\", "line\nend", "é\t", "\\u005cx", "[{,:}]\"",      "\\\"u005c\\"};
    for (const auto& text : texts) {
        const auto object = Node::create(Type::object, "");
        object->addMember(Node::createStr(text, text));
        object->addMember(Node::createBool("after" + text, true));
        for (const bool pretty : {false, true}) {
            const auto back = parse(serialize(object.get(), pretty));
            ASSERT_TRUE(back) << text;
            ASSERT_TRUE(back->member(text)) << text;
            EXPECT_EQ(back->member(text)->stringValue(), text);
            EXPECT_TRUE(back->member("after" + text)) << text;
        }
    }
}

TEST(JsonText, WritesOnlyNumbersThatCanBeRead) {
    const auto array = Node::create(Type::array, "");
    // What has no JSON form is replaced on writing: NaN by 0 and minus infinity by the lowest
    // double. With 15 decimals 1e-20 is written as 0.
    for (const double number : {std::nan(""), -HUGE_VAL, 1e-20, 0.1}) array->addElement(Node::createFloat("", number));
    const auto back = parse(serialize(array.get()));
    ASSERT_TRUE(back);
    EXPECT_EQ(back->element(0)->doubleValue(), 0);
    EXPECT_EQ(back->element(1)->doubleValue(), std::numeric_limits<double>::lowest());
    EXPECT_EQ(back->element(2)->doubleValue(), 0);
    EXPECT_EQ(back->element(3)->doubleValue(), 0.1);
    // 400 digits exceed the range of a double, and the result is the largest one instead of
    // infinity.
    EXPECT_EQ(parse("[" + std::string(400, '9') + "]")->element(0)->doubleValue(), std::numeric_limits<double>::max());
}

TEST(JsonText, IndentsWithTabs) {
    // The layout is compared to the byte. A container behind a key starts on its own line, one
    // behind another element follows a line of tabs alone, and an empty one has a blank line
    // between its brackets.
    const std::string_view lines =
        "{\n"
        "\t\"a\":1.000000000000000,\n"
        "\t\"b\":\n"
        "\t[\n"
        "\t\ttrue,\n"
        "\t\t\n"
        "\t\t{\n"
        "\n"
        "\t\t}\n"
        "\t]\n"
        "}";
    EXPECT_EQ(serialize(parse(lines).get(), true), lines);
    EXPECT_EQ(serialize(Node::create(Type::array, "").get(), true), "[\n\n]");
    EXPECT_EQ(serialize(nullptr), "");
}

TEST(JsonText, BoundsTheDepth) {
    const auto nested = [](std::size_t levels) { return std::string(levels, '[') + std::string(levels, ']'); };
    EXPECT_EQ(reread(nested(deepestLevel)), nested(deepestLevel));
    EXPECT_EQ(reread(nested(deepestLevel + 1)), "refused");

    auto deep = Node::create(Type::array, "");
    // Wraps the array from the inside out, as each new one takes the former as its element.
    // Whatever is written for such a tree has to stay readable despite the limit on depth.
    for (int level = 0; level < 100000; ++level) {
        auto outer = Node::create(Type::array, "");
        outer->addElement(std::move(deep));
        deep = std::move(outer);
    }
    EXPECT_TRUE(parse(serialize(deep.get())));
}

TEST(JsonText, IgnoresTheLocale) {
    struct CommaPoint : std::numpunct<char> {
        char do_decimal_point() const override { return ','; }
        std::string do_grouping() const override { return "\3"; }
    };
    // The locale takes ownership of the facet. It applies to the whole process, so the former one
    // is put back at the end.
    const std::locale former = std::locale::global(std::locale(std::locale(), new CommaPoint));
    EXPECT_EQ(reread("[1234.5]"), "[1234.500000000000000]");
    EXPECT_EQ(Node::createFloat("", 1234.5)->stringValue(), "1234.5");
    std::locale::global(former);
}

}  // namespace kel::json
