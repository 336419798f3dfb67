#include "product/app/Plugin.h"

#include "foundation/text/Strings.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/HostBuild.h"
#include "framework/persistence/Preferences.h"
#include "framework/plugin/Alerts.h"
#include "localisation/ProductTexts.h"
#include "product/app/DelayedSteps.h"
#include "product/app/DocumentEvents.h"
#include "product/app/DrawingAids.h"
#include "product/app/PluginMenuItems.h"
#include "product/app/ToolPalette.h"
#include "product/app/web/NetSessionsTimer.h"
#include "product/app/web/PluginNetworking.h"
#include "product/app/web/WebSettings.h"
#include "product/forms/PluginDialogs.h"
#include "product/markup/DocumentData.h"
#include "product/panels/guides/DovguidesPanel.h"
#include "product/panels/guides/GuideAnnotators.h"
#include "product/settings/KeyMap.h"
#include "product/settings/Languages.h"
#include "product/settings/PrefsFiles.h"
#include "product/settings/Version.h"
#include "product/settings/presets/Preset.h"
#include "product/units/Parsing.h"

#include <memory>

namespace kel::dv {

using plugin::Illustrator;

namespace {

/// Users of the Japanese product are looked after by the distributor there.
Contacts contacts() {
    const WebSettings web = WebSettings::read();
    const bool inJapan = userPrefs().runtimeLanguage() == japaneseLanguage;
    return {.site = inJapan ? web.japaneseSite : web.makerSite,
            .email = inJapan ? web.japaneseEmail : web.supportEmail,
            .phone = web.supportPhone,
            .internationalPhone = web.internationalPhone};
}

}  // namespace

Plugin::Plugin(SPPluginRef ref) : BasePlugin(ref, "Tallowick Draftovo 9") {
    migratePrefsFile();
    userSettings().keyMap = loadKeyMap();
}

Plugin::~Plugin() { deleteOwnObjects(); }

Plugin* Plugin::instance(SPPluginRef ref) {
    if (!instance()) setInstance(std::make_unique<Plugin>(ref));
    return instance();
}

void Plugin::addLocalizedStrings() {
    BasePlugin::addLocalizedStrings();
    dv::addLocalizedStrings();
}

int Plugin::startup() {
    if (const int refused = checkHost()) return refused;
    if (const int failed = BasePlugin::startup()) return failed;
    networking_ = std::make_unique<PluginNetworking>();
    // It takes a while, and nobody waits for it.
    networking_->runGetPublicKeyClient();
    if (!loadPrefs()) return noPreferences;
    stampVersion();
    menuItems_ = std::make_unique<PluginMenuItems>();
    userSettings().loadRecords(*preferences());
    panels().create([this](const std::string& name) { return menuItems_->panelItem(name); });
    dialogs_ = std::make_unique<PluginDialogs>();
    createTools();
    savePrefs();
    documentEvents_ = std::make_unique<DocumentEvents>();
    drawingAids_ = std::make_unique<DrawingAids>();
    delayedSteps_ = std::make_unique<DelayedSteps>();
    // Presets need the host's fonts and the product's language for what they lack.
    migratePresetsFile();
    return loadPresets() ? success : noPresets;
}

int Plugin::checkHost() const {
    const int refused = __checkAICompatibility();
    if (refused == unsupportedHost) plugin::showErrorDialog(hostText("UnsupportedIllustratorVersionKey"));
    if (refused == wrongBuild) plugin::showErrorDialog(hostText("WrongDraftovoBinaryKey"));
    if (refused) return refused;

    const std::string fileName = pluginFileName();
    if (Illustrator::instance()->existsInToolsFolder(fileName)) return success;
    plugin::showErrorDialog(
        utils::stringReplaceAll(hostText("WrongInstallLocErrorKey"), "[[PLUGIN_FILE_NAME]]", fileName));
    return wrongFolder;
}

int Plugin::__checkAICompatibility() const {
    const int version = Illustrator::instance()->majorVersion();
    if (version < 15 || version > 18) return unsupportedHost;
    return version == plugin::hostBuild().majorVersion ? success : wrongBuild;
}

bool Plugin::loadPrefs() {
    if (preferences()) return false;
    auto loaded = plugin::Preferences::load(getDV9PrefsFilePath(true));
    firstLaunch_ = loaded->saveCount() == 0;
    if (loaded->versionString().empty()) loaded->setVersionString(recordVersion);
    setPreferences(std::move(loaded));
    userSettings().prefs = std::make_unique<PluginPrefs>(*preferences());

    const bool saved = savePrefs();
    if (!saved) plugin::showErrorDialog(hostText("CantCreatePrefsFileKey"));
    return saved;
}

bool Plugin::savePrefs() { return preferences() && preferences()->save(getDV9PrefsFilePath(true)); }

Presets Plugin::customPresets() const { return presetFiles().presets(); }

void Plugin::stampVersion() {
    if (versionAsNumber(userPrefs().lastPluginVersionUsed()) < versionAsNumber(productVersion)) {
        userPrefs().setLastPluginVersionUsed(productVersion);
    }
}

int Plugin::postStartup() {
    if (const int failed = BasePlugin::postStartup()) return failed;
    panels().populate();
    if (running()) switchGuideAnnotators();
    savePrefs();
    if (dialogs_) dialogs_->__createAll(contacts());
    if (running() && !netSessionsTimer_) netSessionsTimer_ = std::make_unique<NetSessionsTimer>(*networking_);
    return success;
}

void Plugin::updateMenuItems() {
    if (menuItems_) menuItems_->update();
}

bool Plugin::ignoreNextArtChangeNotifier() const { return documentEvents_ && documentEvents_->ignoreNextArtChange(); }

void Plugin::setIgnoreNextArtChangeNotifier(bool ignore) {
    if (documentEvents_) documentEvents_->setIgnoreNextArtChange(ignore);
}

int Plugin::preShutdown() {
    netSessionsTimer_.reset();
    if (networking_) networking_->runMetricsQuitClient();
    savePrefs();
    if (const int failed = BasePlugin::preShutdown()) return failed;
    panels().destroy();
    return success;
}

int Plugin::shutdown() {
    deleteOwnObjects();
    return BasePlugin::shutdown();
}

void Plugin::deleteOwnObjects() {
    netSessionsTimer_.reset();
    panels().destroy();
    dialogs_.reset();
    networking_.reset();
    menuItems_.reset();
    presetFiles().clear();
    userSettings() = {};
    // Documents that close after the panels have gone leave theirs behind.
    DocumentData::deleteAll();
}

}  // namespace kel::dv
