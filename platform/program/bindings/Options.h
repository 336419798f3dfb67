#pragma once

#include "platform/program/script/Convert.h"

namespace platform::program {

/// The options of a call. Whoever knows one takes it; what is left over at the end is a mistake of the script.
class Options {
public:
    explicit Options(std::optional<Members> given) : left_(std::move(given).value_or(Members{})) {}

    /// The value is undefined when the option was not given.
    Value take(std::string_view name);
    template <class T>
    std::optional<T> take(std::string_view name) {
        return Convert<std::optional<T>>::from(take(name));
    }
    const Members& left() const { return left_; }
    /// Throws if an option is left over.
    void finish(const char* what) const;

private:
    Members left_;
};

}  // namespace platform::program
