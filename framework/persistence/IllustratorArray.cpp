#include "framework/persistence/IllustratorArray.h"

#include "framework/host/HostWatch.h"
#include "framework/persistence/IllustratorEntry.h"

#include <algorithm>
#include <numeric>
#include <vector>

namespace kel::plugin {

Ref<IllustratorArray> IllustratorArray::create() {
    AIArrayRef array = nullptr;
    return host::array()->create(&array) == error::none ? adopt(array) : nullptr;
}

std::unique_ptr<IllustratorArray> IllustratorArray::duplicate() const {
    AIArrayRef copy = nullptr;
    const bool cloned = host::array()->clone(handle(), &copy) == error::none && copy;
    return cloned ? std::make_unique<IllustratorArray>(copy) : nullptr;
}

unsigned int IllustratorArray::count() const {
    std::int32_t size = 0;
    return host::array()->size(handle(), &size) == error::none && size > 0 ? static_cast<unsigned int>(size) : 0;
}

Ref<IllustratorEntry> IllustratorArray::operator[](unsigned int index) const { return getEntry(index); }

bool IllustratorArray::appendEntry(const IllustratorEntry* entry) {
    return entry && host::array()->appendEntry(handle(), entry->spareReference()) == error::none;
}

bool IllustratorArray::deleteEntry(unsigned int index) {
    return host::array()->deleteEntry(handle(), static_cast<std::int32_t>(index)) == error::none;
}

bool IllustratorArray::clear() {
    const HostWatch watch;
    // From the end, where nothing has to move up.
    for (unsigned int left = count(); left > 0; --left) {
        if (!deleteEntry(left - 1)) return false;
    }
    return !watch.failed();
}

bool IllustratorArray::swapEntries(unsigned int i, unsigned int j) {
    const unsigned int size = count();
    if (i == j || i >= size || j >= size) return false;
    return host::array()->swap(handle(), static_cast<std::int32_t>(i), handle(), static_cast<std::int32_t>(j)) ==
           error::none;
}

void IllustratorArray::quickSort(unsigned int lo, unsigned int hi) {
    const HostWatch watch;
    const unsigned int size = count();
    if (lo >= hi || lo >= size) return;
    std::vector<long long> values(std::min(hi, size - 1) - lo + 1);
    for (unsigned int i = 0; i < values.size(); ++i) values[i] = getIntEntry(lo + i);
    if (watch.failed()) return;

    std::vector<unsigned int> source(values.size());
    std::iota(source.begin(), source.end(), 0);
    std::ranges::stable_sort(source, {}, [&](unsigned int i) { return values[i]; });

    // Each cycle of the order is placed by swapping along it.
    for (unsigned int start = 0; start < source.size(); ++start) {
        for (unsigned int i = start; source[i] != i;) {
            const unsigned int next = std::exchange(source[i], i);
            if (next == start) break;
            swapEntries(lo + i, lo + next);
            i = next;
        }
    }
}

}  // namespace kel::plugin
