/*
 * Parses a text file line by line into keys, languages and texts, and hands them to the taker. A
 * text is held back until the next language, the next entry or the end of the file, because lines
 * that continue it may follow.
 */
#include "localisation/TextReader.h"

#include "foundation/text/Strings.h"

#include <string>
#include <vector>

namespace kel::dv {

namespace {

// One language can serve several locales: an "en" text is handed out three times, for 3, 4 and 13.
constexpr struct {
    ai::Locale::ID locale;
    std::string_view language;
} locales[] = {{3, "en"}, {4, "en"}, {13, "en"}, {8, "ja"}, {9, "zh-Hans"}, {10, "zh-Hant"}};

/// The keys and the text that the lines have given so far.
class TextReader {
public:
    explicit TextReader(const TextTaker& take) : take_(take) {}

    void read(std::string_view line) {
        if (line.starts_with('#') || line.find_first_not_of(" \t\r") == line.npos) return;
        const std::size_t quote = line.find('"');
        if (quote == line.npos) return addKey(utils::stringTrim(line));
        // The text runs from the first quote to the last, so quotes inside need no escape: en "a
        // "b" c" gives a "b" c.
        addText(utils::stringTrim(line.substr(0, quote)), line.substr(quote + 1, line.rfind('"') - quote - 1));
    }

    void finishText() const {
        for (const auto& [locale, language] : locales) {
            if (language_ != language && language_ != "all") continue;
            for (const std::string& key : keys_) take_(key, locale, text_);
        }
    }

private:
    /// Several keys may stand above their texts; one below texts begins the next entry.
    void addKey(std::string key) {
        if (!language_.empty()) {
            finishText();
            keys_.clear();
            language_.clear();
        }
        keys_.push_back(std::move(key));
    }

    void addText(std::string language, std::string_view text) {
        if (language.empty()) {
            text_.append("\n").append(text);
            return;
        }
        // Before the first text language_ is empty, which matches no locale, so nothing is handed
        // out.
        finishText();
        language_ = std::move(language);
        text_ = text;
    }

    const TextTaker& take_;
    std::vector<std::string> keys_;
    std::string language_;
    std::string text_;
};

}  // namespace

void readTexts(std::string_view file, const TextTaker& take) {
    TextReader reader(take);
    while (!file.empty()) {
        const std::size_t end = std::min(file.find('\n'), file.size());
        reader.read(file.substr(0, end));
        // A last line without a line break ends at the file's size, and the minimum keeps the step
        // from going past it.
        file.remove_prefix(std::min(end + 1, file.size()));
    }
    reader.finishText();
}

}  // namespace kel::dv
