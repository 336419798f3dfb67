/*
 * Decides for each incoming call of an operation whether it goes through or returns an error.
 * `enter` checks the thread and the hold on the suite, then advances two counters, one for the
 * operation and one for all calls together. Scripts arm those counters through `fail`, and
 * `withhold` marks whole suites.
 */
#include "platform/host/shell/Failures.h"

#include "platform/host/shell/Host.h"
#include "platform/interface/system/RunLoop.h"
#include "platform/macos/Services.h"
#include "platform/macos/Threads.h"

#include <utility>

namespace platform::host {

namespace {

// With at = 3 and times = 2, calls 1 and 2 use up `passing`, calls 3 and 4 fail, and call 5 passes
// again. A negative `failing` is not counted down, so it lasts.
Error count(BoundOperation& operation) {
    ++operation.calls;
    if (operation.failing == 0) return error::none;
    if (operation.passing > 0) {
        --operation.passing;
        return error::none;
    }
    if (operation.failing > 0) --operation.failing;
    return operation.code;
}

void arm(BoundOperation& operation, const Failure& failure) {
    operation.passing = failure.at - 1;
    operation.failing = failure.times;
    operation.code = failure.code;
}

SuiteTable& suiteNamed(const std::string& name) {
    SuiteTable* suite = findSuite(name);
    if (!suite) throw HostFault("There is no suite \"" + name + "\"", error::notFound);
    return *suite;
}

}  // namespace

Error Failures::enter(SuiteTable& suite, BoundOperation& operation) {
    if (!Host::isRunning()) return error::none;
    if (!onMainThread()) return error::notOffered;
    Host& host = Host::running();
    Failures& failures = host.failures();
    // The hook is emptied before it runs, so calls that it causes do not start it again, and it
    // may set a new one.
    if (const auto intrude = std::exchange(failures.atNextCall, nullptr)) intrude();
    if (!suite.held) {
        host.complain(std::string(suite.name()) + ": " + operation.name + " was called after the suite's release");
        return error::notOffered;
    }
    // Both counters advance before either result is used, so a general failure does not hide the
    // call from the operation's own count. If both fail, the operation's own code wins.
    const Error any = count(failures.any_);
    const Error own = count(operation);
    return own ? own : any;
}

void Failures::fail(const std::string& suite, const std::string& operation, const Failure& failure) {
    forced_ = forced_ || failure.times != 0;
    if (suite.empty()) return arm(any_, failure);
    if (suite == "system") {
        // System operations are counted by the services, behind the lock of the threads, and
        // failure.code does not go along.
        const std::lock_guard lock(macos::threads().mutex());
        macos::services().failures[operation] = {failure.at - 1, failure.times};
        return;
    }
    SuiteTable& table = suiteNamed(suite);
    if (!operation.empty() && !table.operation(operation))
        throw HostFault(suite + " has no operation \"" + operation + "\"", error::notFound);
    // Without an operation's name each one is armed separately: at = 2 lets every operation of the
    // suite pass once by its own count.
    for (BoundOperation& candidate : table.operations())
        if (operation.empty() || candidate.name == operation) arm(candidate, failure);
}

void Failures::withhold(const std::string& suite, int times) {
    suiteNamed(suite).withheld = times;
    forced_ = forced_ || times != 0;
}

}  // namespace platform::host
