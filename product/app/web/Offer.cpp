/*
 * Turns a parsed reply into a dialog text with its buttons, and the user's answer back into a
 * choice. Position links the two: show() passes the buttons in list order and looks the answer up
 * in that same order, so reordering them in of() moves them in the dialog as well.
 */
#include "product/app/web/Offer.h"

#include "foundation/text/Strings.h"
#include "framework/plugin/Alerts.h"
#include "product/app/web/Replies.h"
#include "product/settings/Languages.h"
#include "product/settings/Version.h"

namespace kel::dv {

namespace {

// Each new version is filled in only when the reply holds that part, so the text chosen by `key`
// has to match what the reply contains.
std::string messageOf(const char* key, const UpdateReply& reply) {
    using utils::stringReplaceAll;
    std::string text = stringReplaceAll(productText(key), "[[DV_UPDATE_OLD_VERS]]", productVersion);
    if (reply.update) {
        text = stringReplaceAll(text, "[[DV_UPDATE_NEW_VERS]]", reply.update->version) + "\n\n" +
               productText("Update_DownloadInBackgroundNoteStrKey");
    }
    return reply.upgrade ? stringReplaceAll(text, "[[DV_UPGRADE_NEW_VERS]]", reply.upgrade->major) : text;
}

}  // namespace

std::optional<Offer> Offer::of(const UpdateReply& reply, const std::string& skippedVersion) {
    const Button purchase{productText("Update_PurchaseUpgradeBtnStrKey"), Choice::purchase},
        download{productText("Update_DownloadUpdateBtnStrKey"), Choice::download},
        skip{productText("Update_SkipThisVersionBtnStrKey"), Choice::skipVersion},
        later{productText("Update_RemindMeLaterBtnStrKey"), Choice::nothing},
        cancel{productText("CancelBtnTextKey"), Choice::nothing};

    if (reply.update && reply.upgrade)
        return Offer{messageOf("Update_PaidUpgradeAndFreeUpdateAvailableStrKey", reply), {purchase, download, later}};
    if (reply.update) return Offer{messageOf("Update_FreeUpdateOnlyAvailableStrKey", reply), {download, cancel}};
    // The full version is compared, so skipping "10.0.0" does not hide "10.0.1". A skipped upgrade
    // still appears beside a free update, handled above.
    if (reply.upgrade && reply.upgrade->version != skippedVersion)
        return Offer{messageOf("Update_PaidUpgradeOnlyAvailableStrKey", reply), {purchase, skip, later}};
    return std::nullopt;
}

Offer::Choice Offer::show() const {
    const plugin::AlertAnswer answer =
        buttons.size() == 2 ? plugin::showConfirmDialog(message, buttons[0].text, buttons[1].text)
                            : plugin::showQuestionDialog(message, buttons[0].text, buttons[1].text, buttons[2].text);
    // The third button that of() builds is "later", which means nothing too.
    if (answer == plugin::otherAnswer) return Choice::nothing;
    return buttons[answer == plugin::firstButton ? 0 : 1].choice;
}

}  // namespace kel::dv
