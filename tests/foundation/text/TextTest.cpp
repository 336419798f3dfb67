/*
 * Pins down the text helpers at their edges: overlapping matches, empty input, bytes outside
 * ASCII, padding in odd places and lengths that only just fit. Each test calls free functions and
 * compares what they return, or write through a reference, with literals. The tests share no
 * state, so their order does not matter.
 */
#include "foundation/text/Base64.h"
#include "foundation/text/CStrings.h"
#include "foundation/text/NumberText.h"
#include "foundation/text/Strings.h"

#include <gmock/gmock.h>

namespace kel::utils {

using testing::ElementsAre;

// Counting steps on by one character after a hit, so "aaaa" holds "aa" at 0, 1 and 2. Replacing
// goes on behind the hit and never looks at inserted text, so turning "b" into "bb" comes to an
// end.
TEST(Strings, CountsOverlapsButReplacesOnce) {
    EXPECT_EQ(stringSubstrCount("aaaa", "aa"), 3);
    EXPECT_EQ(stringSubstrCount("aaaa", ""), 0);
    EXPECT_EQ(stringReplaceAll("aaaa", "aa", "b"), "bb");
    EXPECT_EQ(stringReplaceAll("abc", "b", "bb"), "abbc");
    EXPECT_EQ(stringReplaceAll("abc", "", "x"), "abc");
}

TEST(Strings, Trims) {
    EXPECT_EQ(stringTrim(" \tx y \r\n"), "x y");
    EXPECT_EQ(stringTrim("   "), "");
}

TEST(Strings, Splits) {
    // Filled beforehand to show that a split which finds no separator still empties the output,
    // besides returning false.
    std::vector<std::string> parts{"old"};
    EXPECT_FALSE(stringSplit("abc", ",", parts));
    EXPECT_TRUE(parts.empty());
    EXPECT_TRUE(stringSplit("a,b,,c", ",", parts));
    EXPECT_THAT(parts, ElementsAre("a", "b", "", "c"));
    EXPECT_TRUE(stringSplit("a,", ",", parts));
    EXPECT_THAT(parts, ElementsAre("a", ""));
    EXPECT_TRUE(stringSplit("aaa", "aa", parts));
    EXPECT_THAT(parts, ElementsAre("", "a", ""));
}

TEST(Strings, ChangesTheCaseOfAsciiOnly) {
    EXPECT_EQ(stringUpper("straße 1@"), "STRAßE 1@");
    EXPECT_EQ(stringLower("ÉCART [Z]"), "Écart [z]");
    // 0xE2 opens a UTF-8 sequence that the string does not finish; the byte is passed on as it is.
    EXPECT_EQ(stringUpper("a\xE2"), "A\xE2");
}

TEST(Strings, TurnsLettersAndDropsLongCharacters) {
    EXPECT_EQ(rot13("DimensionStyle"), "QvzrafvbaFglyr");
    EXPECT_EQ(rot13("__vn 9"), "__ia 9");
    EXPECT_EQ(rot13("abc1é"), "nop1");
}

TEST(Base64, GivesBytesBack) {
    const struct {
        std::string_view bytes, text;
    } cases[] = {{"", ""}, {"a", "YQ=="}, {"ab", "YWI="}, {"abc", "YWJj"}, {"\xFF\xFE\xFD\xFC", "//79/A=="}};
    for (const auto& c : cases) {
        EXPECT_EQ(base64Encode(c.bytes), c.text);
        EXPECT_EQ(base64Decode(c.text), c.bytes);
    }
    // Decoding ends at the first padding character, so the second group is not read.
    EXPECT_EQ(base64Decode("YWJj=YWJj"), "abc");
    EXPECT_EQ(base64Decode("YWI= \n"), "ab");
    EXPECT_EQ(base64Decode("YWI").substr(0, 2), "ab");
    EXPECT_EQ(base64Decode("YQ").size(), 2);
    EXPECT_EQ(base64Decode("YQ===").size(), 0);
}

TEST(NumberText, KeepsSixDigits) {
    const std::pair<double, std::string> cases[] = {
        {1234567, "1.23457e+06"}, {0.1, "0.1"}, {100, "100"}, {0.00001, "1e-05"}, {-0.5, "-0.5"}};
    for (const auto& [number, text] : cases) EXPECT_EQ(dtoa(number), text);
    EXPECT_EQ(ftoa(0.25f), "0.25");
    EXPECT_EQ(ldtoa(1e10L), "1e+10");
    EXPECT_EQ(itoa(-5), "-5");
}

TEST(NumberText, SpellsCodesOfFourCharacters) {
    // The highest byte is the first character. 32767 is 0x00007FFF, with two zero bytes in front,
    // and comes out in decimal, as does -1.
    EXPECT_EQ(fourCharCodeToString('p' << 24 | 'a' << 16 | 'r' << 8 | 's'), "pars");
    EXPECT_EQ(fourCharCodeToString(32767), "32767");
    EXPECT_EQ(fourCharCodeToString(-1), "-1");
}

TEST(CStrings, LengthByteHoldsAtMost255) {
    std::unique_ptr<unsigned char[]> prefixed;
    std::string back;
    // The first byte holds the length, so 255 characters are the limit. One more fails and also
    // resets the pointer left from the earlier call.
    EXPECT_TRUE(stdStringToPString(std::string(255, 'x'), prefixed));
    EXPECT_EQ(prefixed[0], 255);
    EXPECT_TRUE(pStringToStdString(prefixed.get(), back));
    EXPECT_EQ(back, std::string(255, 'x'));
    EXPECT_FALSE(stdStringToPString(std::string(256, 'x'), prefixed));
    EXPECT_FALSE(prefixed);
    EXPECT_FALSE(pStringToStdString(nullptr, back));
    EXPECT_EQ(cStringToStdString(nullptr), "");
}

TEST(CStrings, EnlargesArrays) {
    auto array = std::make_unique<std::string[]>(2);
    array[0] = "a";
    array[1] = "b";
    unsigned capacity = 2;
    // Two used places of two make the array full, so it grows to 4. The old strings move along and
    // place 3 is an empty string, which adds nothing to "ab".
    enlargeArray(2, array, capacity);
    EXPECT_EQ(capacity, 4);
    EXPECT_EQ(array[0] + array[1] + array[3], "ab");
}

}  // namespace kel::utils
