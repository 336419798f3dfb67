#include "product/forms/Place.h"

#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"

namespace kel::dv {

namespace {

template <class T>
const T& pick(const T& english, const T& chinese, const T& japanese) {
    const ai::Locale::ID language = userPrefs().runtimeLanguage();
    if (language == japaneseLanguage) return japanese;
    return language == simplifiedChineseLanguage || language == traditionalChineseLanguage ? chinese : english;
}

}  // namespace

double byLanguage(double english, double chinese, double japanese) { return pick(english, chinese, japanese); }

const Spot& Place::spot() const {
    const Spot& own = pick(english_, chinese_, japanese_);
    return own.width > 0 ? own : english_;
}

std::string Place::text() const { return textKey_ ? productText(textKey_) : std::string(); }

}  // namespace kel::dv
