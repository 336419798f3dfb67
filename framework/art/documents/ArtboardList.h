#pragma once

#include "framework/host/suites/HostSuites.h"

namespace kel::plugin {

/// The artboards of the document in front, held as long as it takes to ask the host about them.
class ArtboardList {
public:
    ArtboardList() {
        if (host::artboard()->list(&list_) != error::none) list_ = nullptr;
    }
    ~ArtboardList() {
        if (list_) host::artboard()->releaseList(list_);
    }
    ArtboardList(const ArtboardList&) = delete;
    ArtboardList& operator=(const ArtboardList&) = delete;

    /// Calls an operation on the list and returns whether it succeeded.
    template <class... Slot, class... Arguments>
    bool ask(Operation<AIArtboardListRef, Slot...> AIArtboardSuite::*operation, Arguments... arguments) const {
        return list_ && (host::artboard()->*operation)(list_, arguments...) == error::none;
    }
    /// Returns -1 when the host does not say.
    int active() const {
        std::int32_t index = -1;
        return ask(&AIArtboardSuite::active, &index) ? index : -1;
    }

private:
    AIArtboardListRef list_ = nullptr;
};

}  // namespace kel::plugin
