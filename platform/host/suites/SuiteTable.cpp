/*
 * Keeps the list of suites the host offers, finds suites and their operations by name, and passes
 * calls on to Failures.
 */
#include "platform/host/suites/SuiteTable.h"

#include "platform/host/shell/Failures.h"

#include <algorithm>

namespace platform::host {

BoundOperation* SuiteTable::operation(std::string_view name) {
    const auto found = std::ranges::find(operations_, name, &BoundOperation::name);
    return found == operations_.end() ? nullptr : &*found;
}

// A deque does not move its elements when it grows at the end, so references held by bindings stay
// valid.
std::deque<SuiteTable>& suiteTables() {
    static std::deque<SuiteTable> tables;
    return tables;
}

SuiteTable* findSuite(std::string_view name) {
    const auto found = std::ranges::find(suiteTables(), name, &SuiteTable::name);
    return found == suiteTables().end() ? nullptr : &*found;
}

Error enterOperation(SuiteTable& suite, BoundOperation& operation) { return Failures::enter(suite, operation); }

}  // namespace platform::host
