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
#include "product/app/ToolPalette.h"
#include "product/app/web/NetSessionsTimer.h"
#include "product/app/web/PluginNetworking.h"
#include "product/markup/DocumentData.h"
#include "product/panels/guides/DovguidesPanel.h"
#include "product/settings/KeyMap.h"
#include "product/settings/Languages.h"
#include "product/settings/PrefsFiles.h"
#include "product/settings/Version.h"
#include "product/units/Parsing.h"

#include <memory>

namespace kel::dv {

using plugin::Illustrator;

Plugin::Plugin(SPPluginRef ref) : BasePlugin(ref, "Tallowick Draftovo 9") {
    migratePrefsFile();
    migratePresets();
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
    createMenuItems();
    userSettings().loadRecords(*preferences());
    panels().create();
    createDialogs();
    createTools();
    savePrefs();
    documentEvents_ = std::make_unique<DocumentEvents>();
    drawingAids_ = std::make_unique<DrawingAids>();
    delayedSteps_ = std::make_unique<DelayedSteps>();
    loadPresets();
    return success;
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
    if (loaded->versionString().empty()) loaded->setVersionString("8.0.0");
    setPreferences(std::move(loaded));
    userSettings().prefs = std::make_unique<PluginPrefs>(*preferences());

    const bool saved = savePrefs();
    if (!saved) plugin::showErrorDialog(hostText("CantCreatePrefsFileKey"));
    return saved;
}

bool Plugin::savePrefs() { return preferences() && preferences()->save(getDV9PrefsFilePath(true)); }

void Plugin::stampVersion() {
    if (versionAsNumber(userPrefs().lastPluginVersionUsed()) < versionAsNumber(productVersion)) {
        userPrefs().setLastPluginVersionUsed(productVersion);
    }
}

int Plugin::postStartup() {
    if (const int failed = BasePlugin::postStartup()) return failed;
    populatePanels();
    if (running()) drawingAids_->showRulers(Dovguides()->settings()->rulersVisible());
    savePrefs();
    buildDialogs();
    if (running() && !netSessionsTimer_) netSessionsTimer_ = std::make_unique<NetSessionsTimer>(*networking_);
    return success;
}

int Plugin::preShutdown() {
    netSessionsTimer_.reset();
    if (networking_) networking_->runMetricsQuitClient();
    savePrefs();
    if (const int failed = BasePlugin::preShutdown()) return failed;
    panels() = {};
    return success;
}

int Plugin::shutdown() {
    deleteOwnObjects();
    return BasePlugin::shutdown();
}

void Plugin::deleteOwnObjects() {
    netSessionsTimer_.reset();
    networking_.reset();
    panels() = {};
    userSettings() = {};
    // Documents that close after the panels have gone leave theirs behind.
    DocumentData::deleteInstance();
}

}  // namespace kel::dv
