#include "framework/ui/cocoa/CocoaAlert.h"

#include "foundation/text/Strings.h"
#include "framework/ui/ModalDialog.h"
#include "framework/ui/widgets/Button.h"
#include "framework/ui/widgets/Label.h"

#include <algorithm>
#include <initializer_list>
#include <utility>

namespace kel::plugin {

namespace {

constexpr double dialogWidth = 496, textWidth = 408, fontSize = 12;
constexpr double buttonWidth = 80, buttonGap = 10;
constexpr short lightIcon = 5100, darkIcon = 5110;

ModalDialog::ButtonOptions options(AlertButton& button) {
    return {.show = !button.text.empty(), .text = button.text, .callback = std::move(button.callback)};
}

/// Widens the button to its text, with its top right corner at the point. Answers where that of the next one belongs.
Point fit(Button& button, const Point& topRight) {
    const double width = std::max(buttonWidth, Button::idealWidth(button.text(), Button::height, fontSize));
    button.setFrame({topRight.x - width, topRight.y, width, Button::height});
    return {topRight.x - width - buttonGap, topRight.y};
}

}  // namespace

AlertAnswer __modalDialogAlert(const std::string& message, AlertButton first, AlertButton second, AlertButton third) {
    const std::string text = utils::stringReplaceAll(utils::stringReplaceAll(message, "\r\n", "\n"), "\r", "\n");
    const double textHeight = TextWidget::idealHeight(text, textWidth, fontSize);
    const auto label = makeOwned<Label>(Point(68, 14), textWidth, text);
    label->setHeight(textHeight);
    const auto icon = makeOwned<Label>(Rect(16, 16, 30, 30), lightIcon, short(0), darkIcon);
    const auto dialog = makeOwned<ModalDialog>("Adobe Illustrator", Size(dialogWidth, textHeight + 45), options(first),
                                               options(second));

    Point corner(dialogWidth - buttonGap, textHeight + 30);
    if (const Button* rightmost = dialog->okButton() ? dialog->okButton() : dialog->cancelButton())
        corner = Point(rightmost->frame().origin.x + buttonWidth, rightmost->frame().origin.y);
    for (Button* button : {dialog->okButton(), dialog->cancelButton()})
        if (button) corner = fit(*button, corner);

    __ModalCallback thirdPressed{.dialog = dialog.get(), .callback = third.callback.get()};
    Owned<Button> thirdButton;
    if (!third.text.empty()) {
        thirdButton = makeOwned<Button>(corner, buttonWidth, third.text,
                                        utils::callback(&thirdPressed, &__ModalCallback::execute));
        fit(*thirdButton, corner);
    }
    for (Widget* widget : std::initializer_list<Widget*>{thirdButton.get(), icon.get(), label.get()})
        dialog->addWidget(widget);

    dialog->show();
    if (dialog->chosenButton() == ModalDialog::ChosenButton::ok) return firstButton;
    return dialog->chosenButton() == ModalDialog::ChosenButton::cancel ? secondButton : otherAnswer;
}

}  // namespace kel::plugin
