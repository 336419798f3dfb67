#pragma once

#include "framework/ui/ModifierKey.h"
#include "framework/ui/mixins/TextWidget.h"
#include "framework/ui/mixins/ValueChangedWidget.h"
#include "framework/ui/mixins/ValueChangingWidget.h"

namespace kel::plugin {

class Label;

/// What text fields and text views share: the focus, a selection, a label, and the key that caused a report.
class EditableText : public TextWidget, public ValueChangedWidget, public ValueChangingWidget {
public:
    ~EditableText() override { setLinkedLabel(nullptr); }
    void cutOff() override;

    void setText(const std::string&) override;
    void refreshText(const std::string&) override;
    /// Takes back what has been typed since the last report.
    void revertTyping();

    void valueChanging() override;
    void valueChanged() override;
    /// The key that caused the running report; "\n" for Return and Enter. Each report clears it.
    const std::string& lastCharTyped() const { return lastCharTyped_; }
    ModifierKey lastModifierKeys() const { return lastModifierKeys_; }
    /// The peer calls this.
    virtual void keyTyped(const std::string& characters, ModifierKey = noModifierKeys);

    // Without a window these do nothing.
    bool hasFocus() const override;
    void focus() override;
    void blur() override;
    /// The range is in UTF-16 units. Returns false when the widget does not have the focus.
    bool selectionRange(unsigned int& start, unsigned int& length) const;
    /// Takes the focus. The range is cut to the text.
    void setSelectionRange(unsigned int start, unsigned int length);

    /// A click on the linked label gives this widget the focus. Linking ends any earlier link of either.
    Label* linkedLabel() const { return label_; }
    void setLinkedLabel(Label*);

protected:
    EditableText() {}
    /// Takes clones of the callbacks.
    EditableText(const ValueChangedWidget& changed, const ValueChangingWidget& changing)
        : ValueChangedWidget(changed), ValueChangingWidget(changing) {}

private:
    bool isTyping() const { return hasFocus() && text() != typedOver_; }

    /// The text that was set last, or that the last report was about.
    std::string typedOver_ = state_.text;
    Label* label_ = nullptr;
    std::string lastCharTyped_;
    ModifierKey lastModifierKeys_ = noModifierKeys;
};

}  // namespace kel::plugin
