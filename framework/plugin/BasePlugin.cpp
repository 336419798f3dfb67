/*
 * Runs the plug-in from startup to shutdown and connects the host's messages to its menu items and
 * tools. Startup locks the plug-in, sets its name and registers notifiers and message handlers
 * with the dispatcher, which then calls the methods here. Tool messages go to the current tool,
 * which selecting and deselecting set and clear; before the mouse and tracking calls the tool is
 * given the cursor's place. Resources are read from the plug-in's file once and then kept.
 */
#include "framework/plugin/BasePlugin.h"

#include "foundation/text/Strings.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/HostFiles.h"
#include "framework/persistence/Preferences.h"
#include "framework/plugin/BaseTool.h"
#include "framework/plugin/SystemServices.h"
#include "framework/ui/ControlBar.h"
#include "framework/ui/MenuItem.h"
#include "framework/ui/ModalDialog.h"
#include "framework/ui/Panel.h"
#include "framework/ui/SystemBinding.h"
#include "localisation/Localizer.h"

namespace kel::plugin {

BasePlugin::BasePlugin(SPPluginRef ref, std::string name) : ref_(ref), name_(std::move(name)) {
    runningPlugin = ref;
    Localizer::instance();
    __createUtilDlog(ref_, name_);
}

BasePlugin::~BasePlugin() = default;

std::string BasePlugin::pluginFilePath() const { return filePathOfPlugin(ref_); }
std::string BasePlugin::pluginFileName() const { return fileNameOfPath(pluginFilePath()); }

// The new name is kept even if the host refuses it. The host gets a pointer into the member, not
// into the argument.
Error BasePlugin::setPluginName(const std::string& name) {
    name_ = name;
    return host::plugins()->setName(ref_, name_.c_str());
}

AIPluginOptions BasePlugin::options() const {
    AIPluginOptions options = 0;
    host::plugin()->options(ref_, &options);
    return options;
}

// The dispatcher is created on first use, so handlers can be registered at any time. A call after
// shutdown() has destroyed it would create a new one.
Dispatcher* BasePlugin::dispatcher() {
    if (!dispatcher_) dispatcher_ = std::make_unique<Dispatcher>();
    return dispatcher_.get();
}

void BasePlugin::setPreferences(std::unique_ptr<Preferences> preferences) { preferences_ = std::move(preferences); }

// The life cycle

int BasePlugin::startup() {
    // Each failure ends the startup with its own code, before any notifier or handler has been
    // registered.
    if (!lock()) return cannotLock;
    if (!name_.empty() && setPluginName(name_) != error::none) return cannotSetName;
    registerNotifiers();
    registerHandlers();
    return success;
}

void BasePlugin::registerNotifiers() {
    const auto add = [this](const char* prefix, const char* type, std::unique_ptr<utils::Callback> callback = nullptr) {
        dispatcher()->registerNotifier(std::make_unique<Notifier>(notifierName(prefix), type, std::move(callback)));
    };
    // The host only sends notifications that somebody has registered for. The module's entry and the dispatcher act on
    // those that have no callback here.
    add("KELAppStartedNotifier", "AI Application Started Notifier");
    add("KELAppShutdownNotifier", "AI Application Shutdown Notifier");
    // The theme notifier is the only one here with a callback of its own, and is left out on hosts
    // without themes.
    if (hostBuild().hasThemes())
        add("KELUIThemeChangedNotifier", "AI UI Brightness Changed Notifier",
            utils::callback(this, &BasePlugin::adjustBrightness));
    add("KELDocChangedNotifier", "AI Document Changed Notifier");
    add("KELCurrentLayerNotifier", "AI Current Layer Notifier");
}

void BasePlugin::registerHandlers() {
    struct Handler {
        const char *caller, *selector;
        void (BasePlugin::*function)();
    };
    // Each row names a caller, a selector and the method that answers them. A new message needs
    // only a row here and a method without parameters. The About command shares menuItemGo() with
    // ordinary menu items.
    constexpr Handler handlers[] = {
        {"AI Menu", "AI Go", &BasePlugin::menuItemGo},
        {"SP Interface", "About", &BasePlugin::menuItemGo},
        {"AI Menu", "AI Update", &BasePlugin::updateMenuItems},
        {"AI Tool", "AI Edit Options", &BasePlugin::_editTool},
        {"AI Tool", "AI Track Cursor", &BasePlugin::_trackToolCursor},
        {"AI Tool", "AI Mouse Down", &BasePlugin::_toolMouseDown},
        {"AI Tool", "AI Mouse Drag", &BasePlugin::_toolMouseDrag},
        {"AI Tool", "AI Mouse Up", &BasePlugin::_toolMouseUp},
        {"AI Tool", "AI Select", &BasePlugin::_selectTool},
        {"AI Tool", "AI Deselect", &BasePlugin::_deselectTool},
        {"AI Tool", "AI Reselect", &BasePlugin::_reselectTool},
        {"AI Tool", "AI Increase Diameter", &BasePlugin::_increaseDiameter},
        {"AI Tool", "AI Decrease Diameter", &BasePlugin::_decreaseDiameter},
    };
    for (const Handler& handler : handlers)
        dispatcher()->registerMessageCallback(handler.caller, handler.selector,
                                              utils::callback(this, handler.function));
}

// The order matters. The current tool is cleared before the tools are deleted, so that it does not
// point to a deleted one. The suites are released last, since unlock() still calls the host. If
// unlocking fails, they are not released here.
int BasePlugin::shutdown() {
    systemBinding().close();
    MenuItem::deleteAll();
    currentTool_ = nullptr;
    BaseTool::deleteAll();
    preferences_.reset();
    Localizer::deleteInstance();
    Illustrator::deleteInstance();
    dispatcher_.reset();
    if (!unlock()) return cannotUnlock;
    Suite::releaseAll();
    return success;
}

// Only the first lock asks the host for access. A second call finds the count at 1, raises it to 2
// and returns true at once.
bool BasePlugin::lock() { return lockCount_++ > 0 || host::access()->acquirePlugin(ref_, &access_) == error::none; }

bool BasePlugin::unlock() {
    // From a count of 2 this only goes down to 1; from 1 it reaches 0 and goes on to release the
    // access. A call at 0 returns early, so the count does not drop below zero.
    if (lockCount_ == 0 || --lockCount_ > 0 || !access_) return true;
    // The exchange clears the member before the host's answer is known, so the same access is not
    // released twice.
    return host::access()->releasePlugin(std::exchange(access_, nullptr)) == error::none;
}

// Adding the file name keeps the notifiers of different plug-ins apart. The prefix
// "KELDocChangedNotifier" and a file named "My Plug" give "KELDocChangedNotifierMy_Plug".
std::string BasePlugin::notifierName(const std::string& prefix) const {
    return prefix + utils::stringReplaceAll(pluginFileName(), " ", "_");
}

void BasePlugin::genericError(int code) { systemBinding().showGenericError("General error: " + std::to_string(code)); }

void BasePlugin::addLocalizedStrings() {
    struct ButtonText {
        const char *key, *english, *japanese, *simplifiedChinese, *traditionalChinese;
    };
    constexpr ButtonText texts[] = {
        {"YesBtnTextKey", "Yes", "はい", "是", "是"},
        {"NoBtnTextKey", "No", "なし", "否", "否"},
        {"OKBtnTextKey", "OK", "OK", "确定", "OK"},
        {"CancelBtnTextKey", "Cancel", "キャンセル", "取消", "取消"},
        {"DontShowAgainBtnTextKey", "Don't show again", "次から非表示", "不再显示", "Don't show again"},
    };
    Localizer* localizer = Localizer::instance();
    for (const ButtonText& text : texts) {
        // English is added for every locale from 3 to 38 first. The translations for 8, 9, 10 and
        // 37 have to follow, so that theirs is the last text added for those locales.
        for (ai::Locale::ID locale = 3; locale <= 38; ++locale) localizer->addString(text.key, locale, text.english);
        localizer->addString(text.key, 8, text.japanese);
        for (const ai::Locale::ID locale : {9, 37}) localizer->addString(text.key, locale, text.simplifiedChinese);
        localizer->addString(text.key, 10, text.traditionalChinese);
    }
}

void BasePlugin::adjustBrightness() {
    ControlBar::__allAdjustBrightness();
    ModalDialog::__allAdjustBrightness();
    Panel::__allAdjustBrightness();
}

void BasePlugin::menuItemGo() {
    const MessageCopy* message = dispatcher()->lastMessage();
    // The item runs only if there is a last message, it is a menu message and its handle belongs
    // to one of our menu items; otherwise nothing happens.
    const auto* menu = message ? message->as<AIMenuMessage>() : nullptr;
    if (const MenuItem* item = menu ? MenuItem::withHandle(menu->menuItem) : nullptr) item->go();
}

// Tools

void BasePlugin::_selectTool() { currentTool_ = BaseTool::withHandle(dispatcher()->lastToolMessage()->tool); }

void BasePlugin::_deselectTool() {
    // The cursor locations are reset while the tool can still be reached, so that its next use
    // does not start from old ones.
    if (currentTool_) currentTool_->resetCursorLocs();
    currentTool_ = nullptr;
}

void BasePlugin::_toolMouseDown() {
    // If no tool of ours was selected when the last drag ended, its steps are still counted.
    dragSteps_ = 0;
    if (!currentTool_) return;
    // The tool must have its cursor location before it handles the press; dragging, releasing and
    // tracking keep the same order.
    placeCursor();
    currentTool_->mouseDown();
}

void BasePlugin::_toolMouseDrag() {
    if (!currentTool_) return;
    // The tool draws a new preview at each step, so take back the last one. If the host fails, try once more.
    if (dragSteps_++ > 0 && undo() != error::none) undo();
    placeCursor();
    currentTool_->mouseDrag();
}

void BasePlugin::_toolMouseUp() {
    if (!currentTool_) return;
    // Try twice to take back the preview, as anything left of it would stay in the drawing.
    if (undo() != error::none) undo();
    // The cursor is placed once more, so that the tool finishes at the point of release and not at
    // that of the last drag.
    placeCursor();
    currentTool_->mouseUp();
    dragSteps_ = 0;
}

void BasePlugin::_trackToolCursor() {
    if (!currentTool_) return;
    placeCursor();
    currentTool_->trackCursor();
}

void BasePlugin::_increaseDiameter() {
    if (currentTool_) currentTool_->increaseDiameter();
}

void BasePlugin::_decreaseDiameter() {
    if (currentTool_) currentTool_->decreaseDiameter();
}

void BasePlugin::_editTool() {
    if (currentTool_) currentTool_->editTool();
}

// Passes the cursor of the last tool message to the current tool, snapped by the host if there is
// a view. The callers must have checked that there is a current tool, and the last message must be
// a tool message.
void BasePlugin::placeCursor() {
    const AIToolMessage& message = *dispatcher()->lastToolMessage();
    // The unsnapped position is the starting value, and remains in use when no view is found.
    AIRealPoint cursor = message.cursor;
    AIDocumentViewHandle view = nullptr;
    if (host::documentView()->nthView(0, &view) == error::none && view) {
        AIBoolean aidsOn = false;
        host::cursorSnap()->aidsOn(view, &aidsOn);
        // The smart guides and the grid each add their part. Both on give "AFGLPM v i o", the grid
        // alone gives "G", and neither gives an empty string.
        const std::string control =
            std::string(aidsOn ? "AF" : "") + (snapsToGrid_ ? "G" : "") + (aidsOn ? "LPM v i o" : "");
        host::cursorSnap()->track(view, &message.cursor, message.event, control.c_str(), &cursor);
    }
    currentTool_->setCursorLoc(cursor);
}

// Resources

std::span<const std::uint8_t> BasePlugin::resourceData(std::uint32_t type, std::int16_t id) {
    // Type 0 and ID 0 are refused with an empty span. ID 0 is the one that named resources are
    // stored under, so numbered and named ones cannot share a key.
    return type && id ? readResource(type, id, {}) : std::span<const std::uint8_t>{};
}

std::span<const std::uint8_t> BasePlugin::resourceData(std::uint32_t type, const std::string& name) {
    return type && !name.empty() ? readResource(type, 0, name) : std::span<const std::uint8_t>{};
}

std::span<const std::uint8_t> BasePlugin::readResource(std::uint32_t type, std::int16_t id, const std::string& name) {
    // Looking up a new key creates an empty entry, which is then filled from the file. An entry
    // that stays empty is read again at the next request. The returned span points into the stored
    // bytes, so it is valid only as long as that entry is neither changed nor removed.
    std::vector<std::uint8_t>& data = resources_[{type, id, name}];
    if (data.empty()) data = readResourceFile(ref_, type, id, name);
    return data;
}

}  // namespace kel::plugin
