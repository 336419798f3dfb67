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
    enum ThemeWindowType { PanelWindow = 10, DialogWindow = 20 };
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

    /// The first call creates the instance.
    static Illustrator* instance();
    static void deleteInstance() { __instance.reset(); }

    /// The system's application object.
    void* platformApp() const;

    int majorVersion() const;
    int minorVersion() const;
    int revisionVersion() const;
    /// Returns a text like "18.1", or "18.1.0" with the revision.
    std::string versionString(bool withRevision) const;
    /// This is the locale of the host's user interface. It may change at any moment.
    ai::Locale::ID locale() const;
    std::string localeString() const;

    // Documents
    int documentCount() const;
    /// These return null when there is no such document.
    std::unique_ptr<Document> documentAtIndex(unsigned int index) const;
    std::unique_ptr<Document> openDocument(const std::string& path, AIColorModel, ActionDialogStatus, bool) const;
    /// Do not keep the result between messages: the object is deleted as soon as another document is current.
    CurrentDocument* currentDocument();

    // Fonts
    int fontCount() const;
    Ref<Font> fontAtIndex(unsigned int index) const;
    /// The list has an entry for each font of the host, which is null where the host failed.
    std::vector<Ref<Font>> allFonts() const;
    /// Finds the first font of exactly that name. Once the fonts are cached, fonts that the host adds are not found.
    Ref<Font> fontWithName(const std::string& name) const;
    void cacheFonts();
    void clearFontCache();
    /// This look-up is for code that draws often. It returns null when there is no such font.
    AIFontKey fontKeyWithName(const std::string& name);

    // Folders
    std::string folderPath(AIFolderType) const;
    /// Returns false also when the host does not know the folder.
    bool checkFolderForFile(AIFolderType, const std::string& fileName) const;
    bool existsInToolsFolder(const std::string& fileName) const;
    bool existsInPluginsFolder(const std::string& fileName) const;

    // Documents can be changed only inside a context: see `ContextScope`.
    void pushContext();
    void popContext();
    void suspendExistingContext();
    void resumeSuspendedContext();

    // Theme (hosts 16 to 18)
    bool uiThemeDark() const;
    Color uiThemeColor(ThemeWindowType, ThemeComponentType) const;

    /// Opens the address in the web browser. Returns false when there is no browser.
    bool openURL(const std::string& url) const;
    /// Where several plug-ins have the same name, the map holds the first.
    std::map<std::string, std::unique_ptr<ThirdPartyPlugin>> allPlugins() const;

private:
    static std::unique_ptr<Illustrator> __instance;

    std::unique_ptr<CurrentDocument> currentDocument_;
    std::unordered_map<std::string, Ref<Font>> fonts_;
    std::unordered_map<std::string, AIFontKey> fontKeys_;
    int keyedFontCount_ = 0;
    /// An entry is null where the host refused to push a context.
    std::vector<AIAppContextHandle> contexts_;
    AIDocumentHandle suspendedDocument_ = nullptr;
    AIAppContextHandle suspendedContext_ = nullptr;
};

/// Returns null without a document.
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
