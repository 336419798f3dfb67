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

    /// `top` is the top edge of the picture buttons in a panel of that height.
    void addTo(Form&, double top, double panelHeight, const Actions&);

    /// Returns the height of the panel that the buttons are placed for.
    double panelHeight() const { return panelHeight_; }
    /// Keeps the buttons at the lower edge of a panel that has grown by the distance.
    void moveDown(double distance);
    /// Moves the buttons for the panel's new height, and gives the list above them the room that is gained or lost.
    void followResize(double panelHeight, plugin::Widget& list);

private:
    std::vector<plugin::Widget*> widgets_;
    double panelHeight_ = 0;
};

/// Asks with the buttons "Delete" and "Cancel" of the panel whose text keys begin with that name.
bool confirmDeletion(const std::string& panelName, const std::string& question);

}  // namespace kel::dv
