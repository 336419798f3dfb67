/*
 * Reads the service's hosts, texts and keys from a JSON file inside the plug-in's bundle. What is
 * absent becomes an empty text instead of an error, and users such as PluginNetworking treat an
 * empty host as a service that is not there.
 */
#include "product/app/web/WebSettings.h"

#include "foundation/files/Files.h"
#include "foundation/json/JsonReader.h"
#include "foundation/text/Base64.h"
#include "framework/plugin/BasePlugin.h"

namespace kel::dv {

WebSettings WebSettings::read() {
    const std::string bundle = plugin::BasePlugin::instance()->pluginFilePath();
    const auto file = bundle.empty() ? nullptr : json::parseObject(utils::getPlainFileContents(bundle + "/Web.json"));
    // A null file is handled here, so one missing file simply leaves every setting empty.
    const auto text = [&file](const char* name) {
        const auto member = file ? file->member(name) : nullptr;
        return member ? member->stringValue() : std::string();
    };
    // The names must keep the order in which the struct declares its fields. The three hosts are
    // stored as Base64 and decoded here, the rest is taken as it stands.
    return {.productPage = text("productPage"),
            .tutorialsPage = text("tutorialsPage"),
            .supportPage = text("supportPage"),
            .makerSite = text("makerSite"),
            .japaneseSite = text("japaneseSite"),
            .supportEmail = text("supportEmail"),
            .japaneseEmail = text("japaneseEmail"),
            .supportPhone = text("supportPhone"),
            .internationalPhone = text("internationalPhone"),
            .keyHost = utils::base64Decode(text("keyHost")),
            .updateHost = utils::base64Decode(text("updateHost")),
            .statisticsHost = utils::base64Decode(text("statisticsHost")),
            .checkText = text("checkText"),
            .keyFingerprint = text("keyFingerprint"),
            .updateKey = text("updateKey")};
}

}  // namespace kel::dv
