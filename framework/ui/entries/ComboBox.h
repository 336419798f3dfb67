#pragma once

#include "framework/ui/entries/EntriesWidget.h"
#include "framework/ui/mixins/TextWidget.h"

namespace kel::plugin {

/// A field with a list of suggestions. Its value is its text: the current entry stays the one picked last, whatever is
/// typed afterwards. A pick and the end of an edit are both reported.
class ComboBox : public EntriesWidget, public TextWidget {
public:
    static constexpr double height = 21;

    ComboBox(const Point& origin, double width, Entries = {}, int currentIndex = -1);
    ComboBox(const ComboBox&);
    Owned<Widget> clone() const override;

    /// Shows the value, also one that no entry has.
    static Owned<ComboBox> ComboBoxWithValue(const Point& origin, double width, Entries, const std::string& value);
    static Owned<ComboBox> ComboBoxWithID(const Point& origin, double width, Entries, const std::string& entryID);

    /// Also writes the entry's text into the field.
    bool setCurrentIndex(int index) override;
    /// Takes any text.
    bool setCurrentValue(const std::string&) override;
};

}  // namespace kel::plugin
