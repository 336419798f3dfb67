#include "platform/host/document/Loans.h"

namespace platform::host {

std::int32_t Loans::lend(Lent& object) {
    Loan& loan = loans_[&object];
    loan.object = &object;
    return ++loan.count;
}

std::int32_t Loans::takeBack(Lent& object) {
    const auto found = loans_.find(&object);
    if (found == loans_.end()) return -1;
    const std::int32_t left = --found->second.count;
    if (left == 0) {
        // The object may end now, and give back others.
        const Ref<Lent> last = std::move(found->second.object);
        loans_.erase(found);
    }
    return left;
}

std::map<std::string, int> Loans::counts() const {
    std::map<std::string, int> counts;
    for (const auto& [object, loan] : loans_)
        if (!object->isClosed()) counts[object->kind()] += loan.count;
    return counts;
}

void Loans::clear() { const auto ended = std::exchange(loans_, {}); }

Loans& loans() {
    static Loans& loans = *new Loans;
    return loans;
}

}  // namespace platform::host
