#pragma once

#include "platform/interface/Types.h"

/// A suite is asked for by name and by the version that the running host offers.
struct SuiteId {
    const char* name;
    /// For hosts 15, 16, 17 and 18; 0 where the host does not offer the suite.
    int versions[4];

    constexpr int versionFor(int host) const { return host >= 15 && host <= 18 ? versions[host - 15] : 0; }
};

/// One entry of a suite's table. A table that no host has filled refuses every call.
template <class... Arguments>
class Operation {
public:
    using Function = Error (*)(Arguments...);

    constexpr Operation() = default;
    constexpr explicit Operation(Function function) : function_(function) {}

    Error operator()(Arguments... arguments) const { return function_(arguments...); }

private:
    static Error refuse(Arguments...) { return error::notOffered; }

    Function function_ = refuse;
};

/// Comes with every message.
struct SPBasicSuite {
    /// Writes the address of the suite's table, or leaves it alone and answers an error.
    Operation<const char* /*name*/, std::int32_t /*version*/, const void**> acquireSuite;
    Operation<const char* /*name*/, std::int32_t /*version*/> releaseSuite;
};
