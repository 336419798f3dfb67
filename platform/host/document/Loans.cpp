/*
 * Counts the references lent out for each object, and holds one `Ref` to an object while its count
 * is above zero. Each object remembers its index in the list, so giving back the last reference
 * needs no search.
 */
#include "platform/host/document/Loans.h"

namespace platform::host {

std::int32_t Loans::lend(Lent& object) {
    if (object.lent_ == 0) {
        object.place_ = static_cast<std::int32_t>(objects_.size());
        objects_.emplace_back(&object);
    }
    return ++object.lent_;
}

std::int32_t Loans::takeBack(Lent& object) {
    if (object.lent_ == 0) return -1;
    if (--object.lent_ > 0) return object.lent_;
    // The last object takes over the freed index before the swap. If the object is itself the
    // last, both steps change nothing.
    objects_.back()->place_ = object.place_;
    std::swap(objects_[static_cast<std::size_t>(object.place_)], objects_.back());
    // The object may end now, and give back others.
    const Ref<Lent> last = std::move(objects_.back());
    objects_.pop_back();
    return 0;
}

std::map<std::string, int> Loans::counts() const {
    std::map<std::string, int> counts;
    for (const Ref<Lent>& object : objects_)
        if (!object->isClosed()) counts[object->kind()] += object->lent_;
    return counts;
}

void Loans::clear() {
    // The list is emptied first, so objects that end with `ended` find no loans left; zeroed
    // counts let the survivors be lent again.
    const std::vector<Ref<Lent>> ended = std::exchange(objects_, {});
    for (const Ref<Lent>& object : ended) object->lent_ = 0;
}

Loans& loans() {
    static Loans& loans = *new Loans;
    return loans;
}

}  // namespace platform::host
