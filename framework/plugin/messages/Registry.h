#pragma once

#include <algorithm>
#include <memory>
#include <string_view>
#include <vector>

namespace kel::plugin {

/// Owns the registrations of one kind. There are a few dozen at most, so they are searched linearly.
template <class T>
class Registry {
public:
    template <class Predicate>
    T* find(Predicate matches) const {
        const auto found = std::ranges::find_if(items_, [&](const auto& item) { return matches(*item); });
        return found == items_.end() ? nullptr : found->get();
    }
    T* named(std::string_view name) const {
        return find([name](const T& item) { return item.name() == name; });
    }
    /// Finds a registration by its host handle. A null handle, which a refused registration has, finds nothing.
    template <class Handle>
    T* withHandle(Handle handle) const {
        return handle ? find([handle](const T& item) { return item.handle() == handle; }) : nullptr;
    }

    T* add(std::unique_ptr<T> item) { return items_.emplace_back(std::move(item)).get(); }
    std::unique_ptr<T> take(const T* item) {
        const auto found = std::ranges::find(items_, item, &std::unique_ptr<T>::get);
        if (found == items_.end()) return nullptr;
        std::unique_ptr<T> taken = std::move(*found);
        items_.erase(found);
        return taken;
    }

private:
    std::vector<std::unique_ptr<T>> items_;
};

}  // namespace kel::plugin
