/*
 * Answers questions about the running host and keeps the few things that must outlive a single
 * call. Simple questions go straight to a host suite, and a failure shows up as a neutral value.
 * The state kept is the wrapper of the current document, two font caches, a stack of pushed
 * contexts and one suspended context. The two caches work separately: `fonts_` is filled on
 * request by `cacheFonts`, while `fontKeys_` fills itself as keys are looked up.
 */
#include "framework/art/documents/Illustrator.h"

#include "foundation/files/Files.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/paint/Font.h"
#include "framework/host/HostWatch.h"
#include "framework/host/SystemQueries.h"
#include "framework/host/ThirdPartyPlugin.h"
#include "framework/host/values/TextConversion.h"
#include "platform/interface/system/Application.h"

#include <algorithm>
#include <utility>

namespace kel::plugin {

std::unique_ptr<Illustrator> Illustrator::__instance;

Illustrator::Illustrator() = default;
Illustrator::~Illustrator() = default;

// After `deleteInstance` the next call makes a fresh object with empty caches and no contexts, so
// pointers from before must not be used.
Illustrator* Illustrator::instance() {
    if (!__instance) __instance = std::make_unique<Illustrator>();
    return __instance.get();
}

namespace {

/// Asks an operation whose only argument is its answer.
template <auto operation, class Suite, class Value>
Value ask(const Suite* suite, Value value) {
    (suite->*operation)(&value);
    // The host's error is dropped. What comes back then is whatever the variable holds, which
    // starts as the value passed in, such as 0 for a count.
    return value;
}

}  // namespace

void* Illustrator::platformApp() const { return platform::sharedApplication(); }

int Illustrator::majorVersion() const { return ask<&AIRuntimeSuite::majorVersion>(host::runtime(), std::int32_t{}); }
int Illustrator::minorVersion() const { return ask<&AIRuntimeSuite::minorVersion>(host::runtime(), std::int32_t{}); }
int Illustrator::revisionVersion() const { return ask<&AIRuntimeSuite::revision>(host::runtime(), std::int32_t{}); }

std::string Illustrator::versionString(bool withRevision) const {
    const std::string version = std::to_string(majorVersion()) + "." + std::to_string(minorVersion());
    return withRevision ? version + "." + std::to_string(revisionVersion()) : version;
}

ai::Locale::ID Illustrator::locale() const {
    return ask<&AIStringFormatUtilsSuite::applicationLocale>(host::stringFormatUtils(), ai::Locale::ID{});
}

std::string Illustrator::localeString() const {
    ai::UnicodeString text;
    host::stringFormatUtils()->localeText(locale(), &text);
    return uStringToStdString(text);
}

// Documents

int Illustrator::documentCount() const {
    return ask<&AIDocumentListSuite::count>(host::documentList(), std::int32_t{});
}

std::unique_ptr<Document> Illustrator::documentAtIndex(unsigned int index) const {
    // The handle starts as null, so a request that the host refuses ends in a null result.
    AIDocumentHandle document = nullptr;
    host::documentList()->nthDocument(static_cast<std::int32_t>(index), &document);
    return document ? std::make_unique<Document>(document) : nullptr;
}

std::unique_ptr<Document> Illustrator::openDocument(const std::string& path, AIColorModel colorModel,
                                                    ActionDialogStatus dialogStatus, bool flag) const {
    const ai::UnicodeString file = stdStringToUString(path);
    AIDocumentHandle document = nullptr;
    host::documentList()->open(&file, colorModel, dialogStatus, flag, &document);
    return document ? std::make_unique<Document>(document) : nullptr;
}

CurrentDocument* Illustrator::currentDocument() {
    AIDocumentHandle current = nullptr;
    // A host that fails to answer is no reason to drop what callers hold.
    if (host::document()->current(&current) != error::none) return currentDocument_.get();
    // The wrapper is replaced only when the handle differs. While the same document stays current,
    // callers get the same object and its state survives.
    if (!current) {
        currentDocument_.reset();
    } else if (!currentDocument_ || currentDocument_->docHandle() != current) {
        currentDocument_ = std::make_unique<CurrentDocument>();
    }
    return currentDocument_.get();
}

// Fonts

int Illustrator::fontCount() const { return ask<&AIFontSuite::count>(host::font(), std::int32_t{}); }

Ref<Font> Illustrator::fontAtIndex(unsigned int index) const {
    AIFontKey key = nullptr;
    host::font()->nthFont(static_cast<std::int32_t>(index), &key);
    return Font::acquire(key);
}

std::vector<Ref<Font>> Illustrator::allFonts() const {
    // A negative count is raised to 0 first, since the cast to an unsigned size would turn it into
    // a huge number.
    std::vector<Ref<Font>> fonts(static_cast<std::size_t>(std::max(0, fontCount())));
    for (unsigned int i = 0; i < fonts.size(); ++i) fonts[i] = fontAtIndex(i);
    return fonts;
}

Ref<Font> Illustrator::fontWithName(const std::string& name) const {
    // A filled cache has the last word: a name missing from it gives null without a search in the
    // host. Only an empty cache leads to the slow walk below.
    if (!fonts_.empty()) {
        const auto cached = fonts_.find(name);
        return cached == fonts_.end() ? nullptr : cached->second;
    }
    const int count = fontCount();
    for (int i = 0; i < count; ++i)
        if (Ref<Font> font = fontAtIndex(static_cast<unsigned int>(i)); font && font->name() == name) return font;
    return nullptr;
}

void Illustrator::cacheFonts() {
    clearFontCache();
    const HostWatch watch;
    // `try_emplace` keeps the first font of a name, so the cache gives the same answer as the walk
    // in `fontWithName`.
    for (Ref<Font>& font : allFonts())
        if (font) fonts_.try_emplace(font->name(), font);
    // A font that the host did not tell would be missing for good.
    if (watch.failed()) clearFontCache();
}

void Illustrator::clearFontCache() { fonts_.clear(); }

// Keys are kept by name until the font count differs from the one seen at the previous call. With
// 200 fonts, the first call swaps 0 for 200 and clears the map; the next finds 200 again and keeps
// it.
AIFontKey Illustrator::fontKeyWithName(const std::string& name) {
    // Missing fonts are remembered too, until the host's fonts change.
    if (const int count = fontCount(); std::exchange(keyedFontCount_, count) != count) fontKeys_.clear();
    if (const auto known = fontKeys_.find(name); known != fontKeys_.end()) return known->second;
    const HostWatch watch;
    const Ref<Font> font = fontWithName(name);
    const AIFontKey key = font ? font->fontKey() : nullptr;
    // A null key is stored only if the host answered throughout. After a failure the name stays
    // unknown, so the next call searches again.
    if (!watch.failed()) fontKeys_.emplace(name, key);
    return key;
}

// Folders

std::string Illustrator::folderPath(AIFolderType type) const {
    ai::UnicodeString path;
    host::folders()->folderPath(type, &path);
    return uStringToStdString(path);
}

bool Illustrator::checkFolderForFile(AIFolderType type, const std::string& fileName) const {
    const std::string folder = folderPath(type);
    // An unknown folder comes back as an empty path. Without this test the file would be looked
    // for at the root, as "/name".
    return !folder.empty() && !fileName.empty() && utils::fileExists(folder + "/" + fileName);
}

bool Illustrator::existsInToolsFolder(const std::string& fileName) const { return checkFolderForFile(106, fileName); }

bool Illustrator::existsInPluginsFolder(const std::string& fileName) const {
    // The search stops at the first of these folders that holds the file.
    return std::ranges::any_of(std::initializer_list<AIFolderType>{1, 84, 19, 7},
                               [&](AIFolderType type) { return checkFolderForFile(type, fileName); });
}

// Contexts

void Illustrator::pushContext() {
    AIAppContextHandle context = nullptr;
    host::appContext()->push(runningPlugin, &context);
    // A refused one is noted too: its pop must not close the context around it.
    contexts_.push_back(context);
}

void Illustrator::popContext() {
    // Contexts close in the reverse order of their opening, one entry for each push. A pop without
    // a push does nothing.
    if (contexts_.empty()) return;
    const AIAppContextHandle context = contexts_.back();
    contexts_.pop_back();
    // A null entry stands for a refused push: it is taken off the stack, but the host has nothing
    // to close.
    if (context) host::appContext()->pop(context);
}

void Illustrator::suspendExistingContext() {
    // There is room for one suspended context. A second suspension would overwrite its handle, and
    // the first could no longer be resumed.
    if (suspendedContext_) return;
    const CurrentDocument* document = currentDocument();
    // The document is noted along with the context because resuming needs both, and another
    // document may be current by then.
    if (document && host::appContext()->suspend(&suspendedContext_) == error::none)
        suspendedDocument_ = document->docHandle();
}

void Illustrator::resumeSuspendedContext() {
    if (!suspendedContext_ || !suspendedDocument_) return;
    host::appContext()->resume(suspendedDocument_, suspendedContext_);
    // Clearing both members lets the next `suspendExistingContext` work again and makes a repeated
    // resume harmless.
    suspendedDocument_ = nullptr;
    suspendedContext_ = nullptr;
}

// Theme

bool Illustrator::uiThemeDark() const { return ask<&AIUIThemeSuite::dark>(host::uiTheme(), AIBoolean{}); }

Color Illustrator::uiThemeColor(ThemeWindowType window, ThemeComponentType component) const {
    struct Shade {
        ThemeComponentType component;
        double dark, light;
    };
    // These components have fixed grays and do not ask the host for a colour, only whether the
    // theme is dark. `TextComponent` gives 0.835 in red, green and blue on a dark theme and 0,
    // which is black, on a light one.
    constexpr Shade shades[] = {{TextComponent, 0.835, 0},
                                {DisabledTextComponent, 0.443, 0.584},
                                {ShadowLineComponent, 0.1, 0.388},
                                {HighlightLineComponent, 0.25, 0.886}};
    if (const auto shade = std::ranges::find(shades, component, &Shade::component); shade != std::end(shades)) {
        const double level = uiThemeDark() ? shade->dark : shade->light;
        return {level, level, level, 1};
    }

    // The remaining components are translated into the host's element numbers; a component without
    // one becomes -1.
    const std::int32_t element = component == BackgroundComponent        ? 0
                                 : component == FocusFrameComponent      ? 2
                                 : component == ControlComponent         ? 3
                                 : component == FieldBackgroundComponent ? 4
                                                                         : -1;
    // The colour starts as black, so that there is a defined result if the host does not fill it
    // in.
    AIUIThemeColor color = Color::black().toAIUIThemeColor();
    host::uiTheme()->colour(window == PanelWindow ? 1 : 0, element, &color);
    return color;
}

// Others

bool Illustrator::openURL(const std::string& url) const {
    return browserAvailable() && host::url()->open(url.c_str()) == error::none;
}

std::map<std::string, std::unique_ptr<ThirdPartyPlugin>> Illustrator::allPlugins() const {
    std::map<std::string, std::unique_ptr<ThirdPartyPlugin>> plugins;
    SPPluginListIteratorRef iterator = nullptr;
    if (host::plugins()->newIterator(&iterator) != error::none || !iterator) return plugins;
    // The reference is set back to null before each step, so a step that succeeds without giving a
    // plug-in ends the loop instead of repeating the last one.
    for (SPPluginRef ref = nullptr; host::plugins()->nextPlugin(iterator, &ref) == error::none && ref; ref = nullptr) {
        auto plugin = std::make_unique<ThirdPartyPlugin>(ref);
        const std::string name = plugin->pluginName();
        // If the name is already taken, `try_emplace` leaves the new wrapper alone and it is
        // deleted at the end of this turn.
        plugins.try_emplace(name, std::move(plugin));
    }
    // The iterator is ours to delete. The early return above needs no such call, as it has no
    // iterator to work with.
    host::plugins()->deleteIterator(iterator);
    return plugins;
}

}  // namespace kel::plugin
