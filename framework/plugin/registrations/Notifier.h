#pragma once

#include "framework/plugin/registrations/Registration.h"

namespace kel::plugin {

/// Asks the host to tell of one kind of event, such as "AI Document Changed Notifier".
class Notifier : public Registration<AINotifierHandle, host::notifier> {
public:
    Notifier(const std::string& name, const std::string& type, std::unique_ptr<utils::Callback> callback = nullptr);
    /// Without a callback the host's notifier stays active.
    ~Notifier();

    AINotifierHandle notifierHandle() const { return handle(); }
    const std::string& type() const { return type_; }

private:
    std::string type_;
};

}  // namespace kel::plugin
