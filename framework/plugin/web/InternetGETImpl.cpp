/*
 * Loads one URL, on the calling thread or on a thread of its own, and reports to one of two
 * callbacks. run() starts transfer(), whose answer goes to deliver() directly or, from the thread,
 * by way of callOnMainThread. deliver() stores the answer, runs the callback and lets stop() reset
 * the state for another run. cleanup() ends this cycle for good, since nothing clears its flag.
 */
#include "framework/plugin/web/InternetGETImpl.h"

#include "foundation/containers/Finally.h"
#include "framework/art/documents/Illustrator.h"
#include "platform/interface/system/RunLoop.h"

#include <system_error>
#include <utility>

namespace kel::plugin {

namespace {

void executeInContext(const utils::Callback* callback) {
    if (!callback) return;
    const ContextScope context;
    callback->execute();
}

}  // namespace

InternetGETImpl::InternetGETImpl(std::string url, std::unique_ptr<utils::Callback> success,
                                 std::unique_ptr<utils::Callback> failure, bool asynchronous)
    : url_(std::move(url)), success_(std::move(success)), failure_(std::move(failure)), asynchronous_(asynchronous) {}

void InternetGETImpl::run() {
    // A callback that calls run() returns here, because running_ falls only after the callback.
    if (std::exchange(running_, true)) return;
    if (!asynchronous_) return deliver(transfer());

    // stop() can clear running_ while a transfer goes on, and assigning to a joinable std::thread
    // would terminate the program.
    if (thread_.joinable()) thread_.join();
    // The thread may use the bare pointer because cleanup() joins it before InternetGET gives up
    // its reference. The handed-over call can arrive later than that, so it holds a weak pointer.
    const auto work = [this, weak = weak_from_this()] {
        auto handOver = [weak, answer = transfer()]() mutable {
            if (const auto request = weak.lock()) request->deliver(std::move(answer));
        };
        if (!cancelled_) platform::callOnMainThread(std::move(handOver), false);
    };
    try {
        thread_ = std::thread(work);
    } catch (const std::system_error& noThread) {
        deliver({false, 0, {}, noThread.what()});
    }
}

platform::UrlAnswer InternetGETImpl::transfer() const {
    if (!platform::canLoad(url_)) return {false, 0, {}, "NSURLConnection can't handle the request"};
    return platform::load(url_, &cancelled_);
}

void InternetGETImpl::deliver(platform::UrlAnswer answer) {
    if (thread_.joinable()) thread_.join();
    if (cancelled_) return;
    const auto alive = shared_from_this();
    // Locals are destroyed in reverse order, so stop() runs before the reference above lets go of
    // the object.
    const utils::Finally ended([this] { stop(); });
    answer_ = std::move(answer);
    try {
        answer_.answered ? executeSuccessCb() : executeFailureCb();
    } catch (...) {
        // The run loop calls this without the module's entry around it, so this has to keep exceptions from the host.
    }
}

void InternetGETImpl::executeSuccessCb() const { executeInContext(success_.get()); }
void InternetGETImpl::executeFailureCb() const { executeInContext(failure_.get()); }

void InternetGETImpl::stop() {
    running_ = false;
    answer_ = {};
}

void InternetGETImpl::cleanup() {
    cancelled_ = true;
    if (thread_.joinable()) thread_.join();
}

}  // namespace kel::plugin
