#include "product/app/web/Offer.h"

#include "foundation/text/Strings.h"
#include "framework/plugin/Alerts.h"
#include "product/app/web/Replies.h"
#include "product/settings/Languages.h"
#include "product/settings/Version.h"

namespace kel::dv {

namespace {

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
    if (reply.upgrade && reply.upgrade->version != skippedVersion)
        return Offer{messageOf("Update_PaidUpgradeOnlyAvailableStrKey", reply), {purchase, skip, later}};
    return std::nullopt;
}

Offer::Choice Offer::show() const {
    // No alert has more than one button yet, so the user can only be told.
    plugin::showMessageDialog(message);
    return Choice::nothing;
}

}  // namespace kel::dv
