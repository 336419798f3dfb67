#pragma once

#include "framework/ui/mixins/ClickWidget.h"
#include "framework/ui/mixins/ImageWidget.h"
#include "framework/ui/mixins/TextWidget.h"

namespace kel::plugin {

class EditableText;
class TextField;
class TextView;

/// A text or a picture. Which of the two is settled when it is made; it ignores what is meant for the other form.
class Label : public TextWidget, public ClickWidget, public ImageWidget {
public:
    static constexpr double height = 18;

    Label(const Point& origin, double width, const std::string& text);
    /// The frame is that of the native control.
    Label(const Rect& frame, std::int16_t light, std::int16_t rollover, std::int16_t dark);
    Label(const Label&);
    ~Label() override { unlink(); }
    Owned<Widget> clone() const override;
    void cutOff() override;

    bool showsImage() const { return showsImage_; }
    void setText(const std::string&) override;
    void setImageIDs(std::int16_t light, std::int16_t rollover, std::int16_t dark) override;

    /// Also gives the focus to the linked field or view, even when the label is disabled.
    void click() override;
    // A label has one link at most; null takes it away.
    TextField* linkedTextField() const;
    void setLinkedTextField(TextField*);
    TextView* linkedTextView() const;
    void setLinkedTextView(TextView*);

private:
    friend class EditableText;

    bool showsText() const override { return !showsImage_; }
    void imagesChanged() override { push(Aspect::images); }
    void unlink();

    const bool showsImage_ = hasAnyImage();
    EditableText* linked_ = nullptr;
};

}  // namespace kel::plugin
