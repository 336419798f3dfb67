/*
 * Builds a modal window of 505 by 370 from fixed places: a picture on top, then the version, the
 * contact details and a row of three buttons. Each contact label starts with the text of its
 * place, and the placeholders in it are then replaced with values from the contacts.
 */
#include "product/forms/AboutDialog.h"

#include "foundation/text/Strings.h"
#include "framework/plugin/Alerts.h"
#include "framework/ui/widgets/Button.h"
#include "framework/ui/widgets/Label.h"
#include "product/forms/PluginDialogs.h"
#include "product/settings/UserSettings.h"

#include <utility>

namespace kel::dv {

namespace {

namespace at {
constexpr Place picture{Pictures(19540, 0, 19540), {0, 0, 505, 185}};
constexpr Place japanesePicture{Pictures(19550, 0, 19550), {0, 0, 505, 185}};
constexpr Place version{10, 185, 495};
constexpr Place support{"About_FreeSupportNoteStrKey", {10, 265, 495}};
constexpr Place phone{"About_PhoneNumberNoteStrKey", {10, 285, 495}};
constexpr Place email{"About_EmailNoteStrKey", {10, 305, 495}};
// The buttons stand 10 apart and end 10 before the right edge: 265 + 140 + 10 = 415, and 415 + 80
// = 495 of 505.
constexpr Place acknowledgements{"About_AckBtnStrKey", {115, 335, 140}};
constexpr Place site{"Purchase_TallowickBtnStrKey", {265, 335, 140}};
constexpr Place ok{"OKBtnTextKey", {415, 335, 80}};
}  // namespace at

// Works on the text that the label shows at the moment, so calls for several placeholders can
// follow one another, as for the two phone numbers.
void fillIn(plugin::Label& label, const char* placeholder, const std::string& value) {
    label.setText(utils::stringReplaceAll(label.text(), placeholder, value));
}

void __displayAcknowledgementsDialog() { plugin::showMessageDialog(productText("Ack_listOfTechStrKey")); }

}  // namespace

AboutDialog::AboutDialog(const Contacts& contacts, Action visitSite)
    : ModalDialog(productText("About Draftovo"), {505, 370}) {
    form_.label(userPrefs().runtimeLanguage() == japaneseLanguage ? at::japanesePicture : at::picture);
    // The place of the version has no text of its own, so it is set here.
    form_.label(at::version).widget().setText(productVersion);
    form_.label(at::support);
    plugin::Label& phone = form_.label(at::phone).widget();
    fillIn(phone, "[[PLUGIN_COMPANY_PHONE]]", contacts.phone);
    fillIn(phone, "[[PLUGIN_COMPANY_INT_PHONE]]", contacts.internationalPhone);
    fillIn(form_.label(at::email).widget(), "[[PLUGIN_COMPANY_SUPPORT_EMAIL]]", contacts.email);

    form_.button(at::acknowledgements, __displayAcknowledgementsDialog);
    form_.button(at::site, std::move(visitSite));
    form_.button(at::ok, [this] { dismiss(); }).widget().setStyle(plugin::Button::StyleType::byDefault);
}

}  // namespace kel::dv
