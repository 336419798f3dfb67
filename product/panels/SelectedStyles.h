#pragma once

#include "platform/interface/Types.h"

#include <vector>

namespace kel::dv {

/// Fills the panels for dimensions, labels and units. They show the current styles, which new markup gets; what the
/// selected markup disagrees on is shown as mixed.
class SelectedStyles {
public:
    /// Selecting other markup gives its style to new markup, depending on a preference. Nothing else does.
    enum class Cause { selection, other };
    void show(Cause);

private:
    /// The selected live markup, by its identifiers. The document counts only while there is any.
    struct Selected {
        AIDocumentHandle document = nullptr;
        std::vector<long long> markup;

        bool operator==(const Selected&) const = default;
    };
    Selected shown_;
};

}  // namespace kel::dv
