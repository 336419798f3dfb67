#pragma once

#include "framework/host/suites/HostSuites.h"
#include "framework/plugin/messages/Dispatcher.h"

#include <cstdint>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <tuple>
#include <vector>

namespace kel::plugin {

class BaseTool;
class Preferences;

inline constexpr std::uint32_t pictureResource = 0x504E4749;  // 'PNGI'

/// The plug-in inside the host, from the start-up message to the shut-down message. The product derives from it.
class BasePlugin {
public:
    // The result codes of the life-cycle operations.
    static constexpr int success = 0, cannotLock = 1000, cannotSetName = 1001, cannotUnlock = 4000;

    BasePlugin(SPPluginRef, std::string name);
    virtual ~BasePlugin();
    BasePlugin(const BasePlugin&) = delete;
    BasePlugin& operator=(const BasePlugin&) = delete;

    /// Returns null before the start-up message and after the shut-down message.
    static BasePlugin* instance() { return _instance.get(); }
    static void setInstance(std::unique_ptr<BasePlugin> plugin) { _instance = std::move(plugin); }

    SPPluginRef pluginRef() const { return ref_; }
    /// The path and the name are those of the plug-in's bundle.
    std::string pluginFilePath() const;
    std::string pluginFileName() const;
    const std::string& pluginName() const { return name_; }
    Error setPluginName(const std::string& name);
    AIPluginOptions options() const;
    Error setOptions(AIPluginOptions options) const { return host::plugin()->setOptions(ref_, options); }

    Dispatcher* dispatcher();
    /// The preferences are null until the product has loaded them.
    Preferences* preferences() const { return preferences_.get(); }
    /// Returns null while none of the plug-in's tools is selected.
    BaseTool* currentTool() const { return currentTool_; }

    virtual int startup();
    virtual int postStartup() { return success; }
    virtual int preShutdown() { return success; }
    virtual int shutdown();
    virtual void addLocalizedStrings();
    /// Runs the callback of the menu item that the current message names.
    void menuItemGo();
    virtual void updateMenuItems() {}
    /// Gives all windows the host's brightness.
    virtual void adjustBrightness();

    /// Keeps the plug-in in memory until every `lock` has been matched by an `unlock`.
    bool lock();
    bool unlock();

    /// Takes back what the plug-in changed in answer to the tool messages before this one.
    Error undo() const { return host::undo()->revert(); }

    /// The data is empty when there is no such resource. The bytes stay valid for the life of the plug-in.
    std::span<const std::uint8_t> resourceData(std::uint32_t type, std::int16_t id);
    std::span<const std::uint8_t> resourceData(std::uint32_t type, const std::string& name);

    /// Makes a unique name for one of the framework's own notifiers, since several plug-ins may be built on it.
    std::string notifierName(const std::string& prefix) const;

    static void genericError(int code);

    // These handle the tool messages. The message itself is the dispatcher's `lastToolMessage()`.
    virtual void _selectTool();
    virtual void _deselectTool();
    virtual void _reselectTool() {}
    virtual void _toolMouseUp();
    virtual void _toolMouseDown();
    virtual void _toolMouseDrag();
    virtual void _trackToolCursor();
    void _increaseDiameter();
    void _decreaseDiameter();
    void _editTool();

protected:
    void setPreferences(std::unique_ptr<Preferences>);
    /// Sets whether the host's snapping may move the cursor to the document grid.
    void setGridSnapping(bool on) { snapsToGrid_ = on; }

private:
    void registerNotifiers();
    void registerHandlers();
    void placeCursor();
    std::span<const std::uint8_t> readResource(std::uint32_t type, std::int16_t id, const std::string& name);

    inline static std::unique_ptr<BasePlugin> _instance;

    SPPluginRef ref_;
    std::string name_;
    std::unique_ptr<Dispatcher> dispatcher_;
    std::unique_ptr<Preferences> preferences_;
    BaseTool* currentTool_ = nullptr;
    int lockCount_ = 0;
    SPAccessRef access_ = nullptr;
    std::int64_t dragSteps_ = 0;
    bool snapsToGrid_ = true;
    std::map<std::tuple<std::uint32_t, std::int16_t, std::string>, std::vector<std::uint8_t>> resources_;
};

}  // namespace kel::plugin
