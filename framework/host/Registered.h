#pragma once

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

namespace kel::plugin {

/// Keeps a list of all living objects of a class.
template <class T>
class Registered {
public:
    Registered(const Registered&) = delete;
    Registered& operator=(const Registered&) = delete;

    /// Makes an object that lives until `deleteAll()`, which the plug-in calls at its shut-down.
    template <class Kind = T, class... Arguments>
    static Kind* make(Arguments&&... arguments) {
        return std::make_unique<Kind>(std::forward<Arguments>(arguments)...).release();
    }
    static void deleteAll() {
        // Each object removes itself from the list when it is destroyed.
        while (!all_.empty()) const std::unique_ptr<T> last(static_cast<T*>(all_.back()));
    }

protected:
    Registered() { all_.push_back(this); }
    ~Registered() { std::erase(all_, this); }

    /// The first living object that fits, or null.
    template <class Condition>
    static T* find(Condition fits) {
        for (Registered* one : all_)
            if (T* object = static_cast<T*>(one); fits(*object)) return object;
        return nullptr;
    }
    template <class Action>
    static void forEach(Action action) {
        for (Registered* one : all_) action(*static_cast<T*>(one));
    }

private:
    inline static std::vector<Registered*> all_;
};

}  // namespace kel::plugin
