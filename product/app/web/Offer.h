#pragma once

#include <optional>
#include <string>
#include <vector>

namespace kel::dv {

struct UpdateReply;

/// An update or an upgrade, as it is offered to the user.
struct Offer {
    enum class Choice { nothing, purchase, download, skipVersion };
    struct Button {
        std::string text;
        Choice choice;
    };

    /// There is no offer when the reply holds nothing, or only the upgrade that the user has chosen to skip.
    static std::optional<Offer> of(const UpdateReply&, const std::string& skippedVersion);
    /// Shows the offer in a modal dialog.
    Choice show() const;

    std::string message;
    /// An offer has two or three buttons.
    std::vector<Button> buttons;
};

}  // namespace kel::dv
