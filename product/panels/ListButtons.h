#pragma once

#include "product/forms/Row.h"

#include <string>
#include <vector>

namespace kel::dv {

/// The row under the list of scales, of views or of presets: "Apply", and the pictures for editing, adding and
/// deleting.
class ListButtons {
public:
    struct Actions {
        Action apply, edit, add, remove;
    };

    /// `top` is that of the pictures.
    void addTo(Form&, double top, const Actions&);
    /// They keep to the lower edge of a panel that the user resizes.
    void moveDown(double distance);

private:
    std::vector<plugin::Widget*> widgets_;
};

/// Asks with the buttons "Delete" and "Cancel" of the panel whose text keys begin with that name.
bool confirmDeletion(const std::string& panelName, const std::string& question);

}  // namespace kel::dv
