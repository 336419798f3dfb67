#include "platform/host/shell/Failures.h"

#include "platform/host/shell/Host.h"
#include "platform/interface/system/RunLoop.h"

#include <utility>

namespace platform::host {

Error Failures::enter(SuiteTable& suite, BoundOperation& operation) {
    if (!Host::isRunning()) return error::none;
    if (!onMainThread()) return error::notOffered;
    Host& host = Host::running();
    Failures& failures = host.failures();
    if (const auto intrude = std::exchange(failures.atNextCall, nullptr)) intrude();
    if (!suite.held) {
        host.complain(std::string(suite.name()) + ": " + operation.name + " was called after the suite's release");
        return error::notOffered;
    }
    const Error any = failures.count(failures.any_);
    const Error own = failures.count(operation);
    return own ? own : any;
}

void Failures::fail(BoundOperation& operation, std::int64_t at, std::int64_t times, Error code) {
    operation.passing = at > 1 ? at - 1 : 0;
    operation.failing = times;
    operation.code = code;
    forced_ = forced_ || times != 0;
}

Error Failures::count(BoundOperation& operation) {
    ++operation.calls;
    if (operation.failing == 0) return error::none;
    if (operation.passing > 0) {
        --operation.passing;
        return error::none;
    }
    if (operation.failing > 0) --operation.failing;
    return operation.code;
}

}  // namespace platform::host
