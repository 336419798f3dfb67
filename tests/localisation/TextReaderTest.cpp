/*
 * Feeds small text files to readTexts and compares everything its callback receives. The read
 * helper flattens each call into one line with the key, the locale number and the text in angle
 * brackets, so an expectation fixes the order of the calls as well as their content.
 */
#include "localisation/TextReader.h"

#include <gtest/gtest.h>

namespace kel::dv {

namespace {

std::string read(std::string_view file) {
    std::string result;
    readTexts(file, [&](std::string_view key, ai::Locale::ID locale, std::string_view text) {
        result.append(key).append(" " + std::to_string(locale) + " <").append(text).append(">\n");
    });
    return result;
}

}  // namespace

// The two keys on neighbouring lines share the texts below them. The en text is given for locales
// 3, 4 and 13, and both keys are served for one locale before the next.
TEST(TextReader, GivesEveryKeyItsTextsByLocale) {
    EXPECT_EQ(read("# A \"comment\"\n"
                   "\n"
                   "One\n"
                   "Two words\n"
                   "    en       \"English\"\n"
                   "    ja       \"日本語\"\n"
                   "Three\n"
                   "zh-Hant \"繁體\"\n"),
              "One 3 <English>\nTwo words 3 <English>\n"
              "One 4 <English>\nTwo words 4 <English>\n"
              "One 13 <English>\nTwo words 13 <English>\n"
              "One 8 <日本語>\nTwo words 8 <日本語>\n"
              "Three 10 <繁體>\n");
}

// A text runs from the first quote of its line to the last, so inner quotes and #c belong to it
// and \n stays two characters. Further quoted lines are joined with a newline, and an empty pair
// gives a blank line.
TEST(TextReader, TakesTextsAsTheyStand) {
    const struct {
        const char *lines, *text;
    } cases[] = {
        {"ja \" blanks \"", " blanks "},       {"ja \"\"\"", "\""},         {"ja \"\"", ""},
        {"ja \"a \"b\" #c\"", "a \"b\" #c"},   {"ja \"\\n %s\"", "\\n %s"}, {"ja \"a\"\n\"\"\n\"b\"", "a\n\nb"},
        {"ja \"a\"\r\n\t\"\tb\"\r", "a\n\tb"},
    };
    for (const auto& [lines, text] : cases)
        EXPECT_EQ(read(std::string("Key\r\n") + lines), std::string("Key 8 <") + text + ">\n") << lines;
}

// The skipped fr line does not end the block, so the ja line after it still belongs to Key.
TEST(TextReader, LeavesOutLanguagesThatItDoesNotKnow) {
    EXPECT_EQ(read("Key\nfr \"Largeur\"\nja \"幅\""), "Key 8 <幅>\n");
}

}  // namespace kel::dv
