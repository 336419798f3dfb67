#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace kel::dv {

/// Keeps listeners subscribed until it is destroyed. Every object that listens has one as a member.
class Subscriptions {
public:
    void add(std::shared_ptr<void> listener) { listeners_.push_back(std::move(listener)); }
    void clear() { listeners_.clear(); }

private:
    std::vector<std::shared_ptr<void>> listeners_;
};

/// Something that a lower floor announces without knowing who listens. Listeners are called in the order in which they
/// subscribed.
///
///     events::wallsPanelWanted.subscribe(subscriptions_, [this] { show(); });
template <class... Arguments>
class Event {
public:
    using Listener = std::function<void(Arguments...)>;

    void subscribe(Subscriptions& owner, Listener listener) {
        const auto kept = std::make_shared<Listener>(std::move(listener));
        std::erase_if(listeners_, [](const auto& one) { return one.expired(); });
        listeners_.push_back(kept);
        owner.add(kept);
    }

    void announce(Arguments... arguments) const {
        // A listener may subscribe others or unsubscribe, so the loop runs over a copy.
        for (const auto& listener : std::vector(listeners_))
            if (const auto alive = listener.lock()) (*alive)(arguments...);
    }

private:
    std::vector<std::weak_ptr<Listener>> listeners_;
};

}  // namespace kel::dv
