#include "platform/host/document/Names.h"

namespace platform::host {

static std::u16string numbered(const std::u16string& name, int number) {
    const std::string digits = std::to_string(number);
    return name + u'_' + std::u16string(digits.begin(), digits.end()) + u'_';
}

void Names::remove(const std::u16string& name) {
    const auto found = uses_.find(name);
    if (found == uses_.end() || --found->second > 0) return;
    uses_.erase(found);
    // A number that is free again is found again.
    const std::size_t mark = name.size() < 3 || name.back() != u'_' ? name.npos : name.rfind(u'_', name.size() - 2);
    if (mark == name.npos) return;
    const auto numbers = numbers_.find(name.substr(0, mark));
    if (numbers == numbers_.end()) return;
    int number = 0;
    for (std::size_t i = mark + 1; i + 1 < name.size() && number < numbers->second.next; ++i) {
        if (name[i] < u'0' || name[i] > u'9') return;
        number = number * 10 + (name[i] - u'0');
    }
    if (number > 0 && number < numbers->second.next) numbers->second.freed.insert(number);
}

std::u16string Names::freeFor(const std::u16string& wished) {
    if (!contains(wished)) return wished;
    auto& [next, freed] = numbers_[wished];
    while (!freed.empty()) {
        std::u16string free = numbered(wished, *freed.begin());
        if (!contains(free)) return free;
        freed.erase(freed.begin());
    }
    while (contains(numbered(wished, next))) ++next;
    return numbered(wished, next);
}

}  // namespace platform::host
