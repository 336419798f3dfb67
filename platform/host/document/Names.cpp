/*
 * Counts names in use by splitting each into a stem and a number, with 0 for names that have no
 * such ending. `freeFor` only proposes a name; it stays free until `add` is called with it.
 */
#include "platform/host/document/Names.h"

namespace platform::host {

namespace {

struct SplitName {
    std::u16string_view stem;
    int number = 0;
};

/// Only a number as `freeFor` writes it is split off, so no two names give the same.
SplitName split(std::u16string_view name) {
    constexpr std::size_t mostDigits = 9;
    // For "Arrow_12_" the last mark is at 8 and the one before it at 5, which leaves "12" as
    // digits and "Arrow" as stem.
    const std::size_t mark = name.size() < 3 || name.back() != u'_' ? name.npos : name.rfind(u'_', name.size() - 2);
    if (mark == name.npos) return {name};
    const std::u16string_view digits = name.substr(mark + 1, name.size() - mark - 2);
    // Nine digits always fit the number. A leading zero is refused because "Arrow_07_" would
    // otherwise count as "Arrow_7_".
    if (digits.empty() || digits.size() > mostDigits || digits.front() == u'0') return {name};
    int number = 0;
    for (const char16_t digit : digits) {
        if (digit < u'0' || digit > u'9') return {name};
        number = number * 10 + (digit - u'0');
    }
    return {name.substr(0, mark), number};
}

}  // namespace

Names::Numbers& Names::numbersOf(std::u16string_view stem) {
    const auto known = stems_.find(stem);
    return known != stems_.end() ? known->second : stems_[std::u16string(stem)];
}

void Names::add(std::u16string_view name) {
    const auto [stem, number] = split(name);
    numbersOf(stem).add(number);
}

void Names::remove(std::u16string_view name) {
    const auto [stem, number] = split(name);
    numbersOf(stem).remove(number);
}

bool Names::contains(std::u16string_view name) const {
    const auto [stem, number] = split(name);
    const auto known = stems_.find(stem);
    return known != stems_.end() && known->second.contains(number);
}

std::u16string Names::freeFor(const std::u16string& wished) {
    if (!contains(wished)) return wished;
    // The whole wished name serves as the stem, even if it ends in a number: when "Arrow_12_" is
    // taken, the proposal is "Arrow_12__1_".
    const std::string ending = '_' + std::to_string(numbersOf(wished).firstFree()) + '_';
    std::u16string name;
    name.reserve(wished.size() + ending.size());
    name += wished;
    for (const char letter : ending) name += static_cast<char16_t>(letter);
    return name;
}

void Names::Numbers::remove(int number) {
    if (!contains(number)) return;
    const int left = --uses_[number];
    // Numbers from `next_` upwards need no note, since the walk in `firstFree` reaches them
    // anyway.
    if (left == 0 && number > 0 && number < next_) freed_.insert(number);
}

// `add` does not take a number out of `freed_`, so those in use again are dropped here. With 1 to
// 3 in use and `next_` at 4, removing 2 makes 2 the next answer.
int Names::Numbers::firstFree() {
    while (!freed_.empty() && contains(*freed_.begin())) freed_.erase(freed_.begin());
    if (!freed_.empty()) return *freed_.begin();
    while (contains(next_)) ++next_;
    return next_;
}

}  // namespace platform::host
