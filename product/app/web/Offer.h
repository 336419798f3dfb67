#pragma once

#include <optional>
#include <string>
#include <vector>

namespace kel::dv {

struct UpdateReply;

/// An update or an upgrade, as it is put to the user.
struct Offer {
    enum class Choice { nothing, purchase, download, skipVersion };
    struct Button {
        std::string text;
        Choice choice;
    };

    /// None when the reply holds nothing, or only the upgrade that the user has chosen to skip.
    static std::optional<Offer> of(const UpdateReply&, const std::string& skippedVersion);
    /// Modal.
    Choice show() const;

    std::string message;
    /// Two or three.
    std::vector<Button> buttons;
};

}  // namespace kel::dv
