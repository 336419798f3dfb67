#pragma once

#include "framework/ui/Widget.h"

namespace kel::plugin {

/// A widget that shows text in the font of its window. Clones start plain and left-aligned.
class TextWidget : public virtual Widget {
public:
    enum class AlignmentType : int { none = 0, left = 1, center = 2, right = 3 };

    TextWidget(const TextWidget&) = delete;

    std::string text() const override { return pulled().text; }

    bool bold() const { return bold_; }
    void setBold(bool);
    bool italic() const { return italic_; }
    void setItalic(bool);
    AlignmentType alignment() const { return showsText() ? alignment_ : AlignmentType::none; }
    void setAlignment(AlignmentType);

    // These return the room that a label needs for the text.
    static double idealWidth(const std::string& text, double height, double fontSize);
    static double idealHeight(const std::string& text, double width, double fontSize);

protected:
    TextWidget() {}

    /// A widget that shows no text ignores face and alignment.
    virtual bool showsText() const { return true; }

private:
    bool bold_ = false, italic_ = false;
    AlignmentType alignment_ = AlignmentType::left;
};

}  // namespace kel::plugin
