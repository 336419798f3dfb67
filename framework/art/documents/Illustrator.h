#pragma once

#include "foundation/containers/Ref.h"
#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/Color.h"

#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace kel::plugin {

using utils::Ref;

class CurrentDocument;
class Document;
class Font;
class ThirdPartyPlugin;

/// The host application as a whole.
class Illustrator {
public:
    enum ThemeWindowType { panelWindow = 10, dialogWindow = 20 };
    enum ThemeComponentType {
        BackgroundComponent = 10,
        TextComponent = 20,
        DisabledTextComponent = 30,
        ControlComponent = 40,
        FieldBackgroundComponent = 60,
        FocusFrameComponent = 70,
        ShadowLineComponent = 80,
        HighlightLineComponent = 90
    };

    Illustrator();
    ~Illustrator();

    /// Made by the first call.
    static Illustrator* instance();
    static void deleteInstance() { __instance.reset(); }

    /// The system's application object.
    void* platformApp() const;

    int majorVersion() const;
    int minorVersion() const;
    int revisionVersion() const;
    /// "18.1", or "18.1.0" with the revision.
    std::string versionString(bool withRevision) const;
    /// Of its user interface; may change at any moment.
    ai::Locale::ID locale() const;
    std::string localeString() const;

    // Documents
    int documentCount() const;
    /// Null when there is none; this also goes for the next.
    std::unique_ptr<Document> documentAtIndex(unsigned int index) const;
    std::unique_ptr<Document> openDocument(const std::string& path, AIColorModel, ActionDialogStatus, bool) const;
    /// Ask anew for every message: the object goes as soon as another document is current.
    CurrentDocument* currentDocument();

    // Fonts
    int fontCount() const;
    Ref<Font> fontAtIndex(unsigned int index) const;
    /// One for each font of the host, null where it fails.
    std::vector<Ref<Font>> allFonts() const;
    /// The first font of exactly that name. Once cached the fonts stay as they are, whatever the host adds.
    Ref<Font> fontWithName(const std::string& name) const;
    void cacheFonts();
    void clearFontCache();
    /// For what is drawn again and again; null when there is no such font.
    AIFontKey fontKeyWithName(const std::string& name);

    // Folders
    std::string folderPath(AIFolderType) const;
    /// False, too, when the host does not know the folder.
    bool checkFolderForFile(AIFolderType, const std::string& fileName) const;
    bool existsInToolsFolder(const std::string& fileName) const;
    bool existsInPluginsFolder(const std::string& fileName) const;

    // Contexts, in which alone documents can be changed: see ContextScope.
    void pushContext();
    void popContext();
    void suspendExistingContext();
    void resumeSuspendedContext();

    // Theme (hosts 16 to 18)
    bool uiThemeDark() const;
    Color uiThemeColor(ThemeWindowType, ThemeComponentType) const;

    /// In the web browser; false without one.
    bool openURL(const std::string& url) const;
    /// The first one of each name.
    std::map<std::string, std::unique_ptr<ThirdPartyPlugin>> allPlugins() const;

private:
    static std::unique_ptr<Illustrator> __instance;

    std::unique_ptr<CurrentDocument> currentDocument_;
    std::unordered_map<std::string, Ref<Font>> fonts_;
    std::unordered_map<std::string, AIFontKey> fontKeys_;
    int keyedFontCount_ = 0;
    /// Null where the host refused one.
    std::vector<AIAppContextHandle> contexts_;
    AIDocumentHandle suspendedDocument_ = nullptr;
    AIAppContextHandle suspendedContext_ = nullptr;
};

/// Null without a document.
inline CurrentDocument* currentDocument() { return Illustrator::instance()->currentDocument(); }

/// A context of the plug-in's own, for changes outside the host's messages.
class ContextScope {
public:
    ContextScope() { Illustrator::instance()->pushContext(); }
    ~ContextScope() { Illustrator::instance()->popContext(); }
    ContextScope(const ContextScope&) = delete;
    ContextScope& operator=(const ContextScope&) = delete;
};

/// Puts the running message's context aside.
class SuspendedContextScope {
public:
    SuspendedContextScope() { Illustrator::instance()->suspendExistingContext(); }
    ~SuspendedContextScope() { Illustrator::instance()->resumeSuspendedContext(); }
    SuspendedContextScope(const SuspendedContextScope&) = delete;
    SuspendedContextScope& operator=(const SuspendedContextScope&) = delete;
};

}  // namespace kel::plugin
