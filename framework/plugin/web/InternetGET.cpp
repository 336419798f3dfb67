/*
 * Forwards every call to a shared InternetGETImpl, which owns the callbacks, the thread and the
 * answer.
 */
#include "framework/plugin/web/InternetGET.h"

#include "framework/plugin/web/InternetGETImpl.h"

#include <utility>

namespace kel::plugin {

InternetGET::InternetGET(const std::string& url, std::unique_ptr<utils::Callback> success,
                         std::unique_ptr<utils::Callback> failure, bool asynchronous)
    : impl_(std::make_shared<InternetGETImpl>(url, std::move(success), std::move(failure), asynchronous)) {}

// Dropping the pointer would not be enough: during a callback deliver() holds a second reference,
// so the request can outlive this object and has to be cancelled explicitly.
InternetGET::~InternetGET() { impl_->cleanup(); }

bool InternetGET::asynchronous() const { return impl_->asynchronous(); }
void InternetGET::run() { impl_->run(); }
bool InternetGET::running() const { return impl_->running(); }
std::string InternetGET::content() const { return impl_->answer().body; }
std::string InternetGET::error() const { return impl_->answer().error; }
int InternetGET::status() const { return impl_->answer().status; }

}  // namespace kel::plugin
