#pragma once

#include "product/events/Events.h"
#include "product/forms/FormDialog.h"

namespace kel::dv {

class MarkupStyle;

/// Sets how new markup of one family is lettered, numbered and worded. The choices go into the current style, the next
/// letter and number into the document, both on OK. Selected markup stays as it is.
class FormatSettingsDialog : public FormDialog {
public:
    explicit FormatSettingsDialog(MarkupFamily);

private:
    void addLetters();
    void addNumbers();
    void addCustomText();
    void addGeometry();

    void addBox(const char* dimensionsKey, const char* labelsKey, double top, double height);
    /// The field for a counter, at the right of a box.
    void addNext(double top, Bound<std::string>);
    const char* key(const char* ending) const;

    const MarkupFamily family_;
    MarkupStyle& style_;
};

}  // namespace kel::dv
