#pragma once

#include "platform/interface/Types.h"

/// A suite is asked for by name and by the version that the running host offers.
struct SuiteId {
    const char* name;
    /// These are the versions for hosts 15, 16, 17 and 18; 0 means that the host does not offer the suite.
    int versions[4];

    constexpr int versionFor(int host) const { return host >= 15 && host <= 18 ? versions[host - 15] : 0; }
};

/// Counts the host calls of this thread that have failed. A reply that something is missing, gone or of another kind
/// does not count as a failure.
inline constinit thread_local unsigned hostFailures = 0;

constexpr bool isHostFailure(Error code) {
    switch (code) {
        case error::none:
        case error::noDocument:
        case error::foreignHandle:
        case error::objectGone:
        case error::indexOutOfRange:
        case error::notFound:
        case error::wrongKind:
        case error::lockedOrHidden:
        case error::nameInUse:
        case error::cancelled:
        case error::badArgument:
        case error::noSuchPlugin:
            return false;
        default:
            return true;
    }
}

/// One entry of a suite's table. A table that no host has filled refuses every call.
template <class... Arguments>
class Operation {
public:
    using Function = Error (*)(Arguments...);

    constexpr Operation() = default;
    constexpr explicit Operation(Function function) : function_(function) {}

    Error operator()(Arguments... arguments) const {
        const Error result = function_(arguments...);
        if (isHostFailure(result)) ++hostFailures;
        return result;
    }

private:
    static Error refuse(Arguments...) { return error::notOffered; }

    Function function_ = refuse;
};

/// Every message brings this suite, through which all others are acquired.
struct SPBasicSuite {
    /// Writes the address of the suite's table, or leaves it alone and answers an error.
    Operation<const char* /*name*/, std::int32_t /*version*/, const void**> acquireSuite;
    Operation<const char* /*name*/, std::int32_t /*version*/> releaseSuite;
};
