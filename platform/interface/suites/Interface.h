#pragma once

// Tools, menus, notifiers, timers, the overlay, panels, alerts, theme, locale, fonts.

#include "platform/interface/Suite.h"
#include "platform/interface/UnicodeString.h"

namespace ATE {
struct _Font;
}

inline constexpr std::int16_t kNoTool = -2;

using AIToolOptions = std::int32_t;

struct AIAddToolData {
    const char* title = "";
    const char* tip = "";
    std::int32_t help = 0;
    std::int32_t normalIcon = 0, darkIcon = 0;
    /// Numbers of the tools whose palette group and toolset to join; kNoTool starts new ones.
    std::int16_t sameGroupAs = kNoTool, sameToolsetAs = kNoTool;
};

struct AIToolSuite {
    static constexpr SuiteId id{"AI Tool Suite", {1011, 1013, 1014, 1014}};
    Operation<SPPluginRef, const char* /*name*/, const AIAddToolData*, AIToolOptions, AIToolHandle*> addTool;
    /// Only host 15 has this second call, which hands over the rollover icon.
    Operation<AIToolHandle, std::int32_t> setRolloverIcon;
    Operation<AIToolHandle, std::int16_t*> number;
    Operation<AIToolHandle, const char**> name;
    Operation<AIToolHandle, const char**> title;
    Operation<AIToolHandle, const char*> setTitle;
    Operation<AIToolHandle, const char**> tip;
    Operation<AIToolHandle, const char*> setTip;
    Operation<AIToolHandle, AIToolOptions*> options;
    Operation<AIToolHandle, AIToolOptions> setOptions;
    Operation<AIToolHandle*> selectedTool;
};

inline constexpr std::int32_t kMenuItemWantsUpdate = 1, kMenuItemIsSeparator = 4;

struct AIMenuSuite {
    static constexpr SuiteId id{"AI Menu Suite", {1009, 1010, 1011, 1011}};
    Operation<SPPluginRef, const char* /*name*/, const char* /*group*/, const ai::UnicodeString* /*text*/,
              std::int32_t /*options*/, AIMenuItemHandle*>
        addItem;
    Operation<AIMenuItemHandle, AIMenuGroup*> groupOfItem;
    Operation<const char* /*name*/, std::int32_t /*options*/, AIMenuItemHandle /*opened by*/, AIMenuGroup*> addSubmenu;
    Operation<AIMenuItemHandle> enableItem;
    Operation<AIMenuItemHandle> disableItem;
    Operation<AIMenuItemHandle, AIBoolean*> itemEnabled;
    Operation<AIMenuItemHandle, AIBoolean> checkItem;
    Operation<AIMenuItemHandle, AIBoolean*> itemChecked;
    Operation<AIMenuItemHandle, ai::UnicodeString*> itemText;
    Operation<AIMenuItemHandle, const ai::UnicodeString*> setItemText;
    Operation<AIMenuItemHandle> removeItem;
};

struct AINotifierSuite {
    static constexpr SuiteId id{"AI Notifier Suite", {1002, 1003, 1004, 1004}};
    Operation<SPPluginRef, const char* /*name*/, const char* /*type*/, AINotifierHandle*> add;
    Operation<AINotifierHandle, const char**> name;
    Operation<AINotifierHandle, const char**> type;
    Operation<AINotifierHandle, AIBoolean*> active;
    Operation<AINotifierHandle, AIBoolean> setActive;
};

struct AITimerSuite {
    static constexpr SuiteId id{"AI Timer Suite", {1003, 1004, 1005, 1005}};
    // Periods are ticks of 1/60 second.
    Operation<SPPluginRef, const char* /*name*/, std::int32_t /*period*/, AITimerHandle*> add;
    Operation<AITimerHandle, const char**> name;
    Operation<AITimerHandle, AIBoolean*> active;
    Operation<AITimerHandle, AIBoolean> setActive;
    Operation<AITimerHandle, std::int32_t*> period;
    Operation<AITimerHandle, std::int32_t> setPeriod;
};

struct AIAnnotatorSuite {
    static constexpr SuiteId id{"AI Annotator Suite", {1004, 1005, 1006, 1006}};
    Operation<SPPluginRef, const char* /*name*/, AIAnnotatorHandle*> add;
    Operation<AIAnnotatorHandle, const char**> name;
    Operation<AIAnnotatorHandle, AIBoolean*> active;
    Operation<AIAnnotatorHandle, AIBoolean> setActive;
    Operation<AIAnnotatorHandle, std::int32_t*> options;
    Operation<AIAnnotatorHandle, std::int32_t> setOptions;
    Operation<AIDocumentViewHandle, const AIRect*> invalidate;
};

/// These operations work only with the drawer of the running message.
struct AIAnnotatorDrawerSuite {
    static constexpr SuiteId id{"AI Annotator Drawer Suite", {1002, 1004, 1005, 1005}};
    Operation<AIAnnotatorDrawer*, const AIPoint*, const AIPoint*> line;
    Operation<AIAnnotatorDrawer*, const AIRect*, AIBoolean /*fill*/> rectangle;
    Operation<AIAnnotatorDrawer*, const AIRect*, AIBoolean /*fill*/> ellipse;
    Operation<AIAnnotatorDrawer*, const AIPoint*, std::int32_t /*count*/, AIBoolean /*fill*/> polygon;
    Operation<AIAnnotatorDrawer*, const std::uint8_t* /*bytes*/, std::uint32_t /*size*/, const AIPoint*> png;
    Operation<AIAnnotatorDrawer*, const ai::UnicodeString*, const AIRect*, std::int32_t /*horizontal*/,
              std::int32_t /*vertical*/>
        text;
    Operation<AIAnnotatorDrawer*, const ai::UnicodeString*, const AIPoint* /*position or null*/, AIBoolean, AIRect*>
        textBounds;
    Operation<AIAnnotatorDrawer*, AIRGBColor*> colour;
    Operation<AIAnnotatorDrawer*, const AIRGBColor*> setColour;
    Operation<AIAnnotatorDrawer*, double*> opacity;
    Operation<AIAnnotatorDrawer*, double> setOpacity;
    Operation<AIAnnotatorDrawer*, AIFontKey*> font;
    Operation<AIAnnotatorDrawer*, AIFontKey> setFont;
    Operation<AIAnnotatorDrawer*, double*> fontSize;
    Operation<AIAnnotatorDrawer*, double> setFontSize;
    /// Draws an icon of the dialog manager, in host 15.
    Operation<AIAnnotatorDrawer*, struct ADMIconObject*, const AIPoint*> icon;
};

struct AIUserSuite {
    static constexpr SuiteId id{"AI User Suite", {1010, 1011, 1012, 1012}};
    Operation<const ai::UnicodeString*> messageAlert;
    Operation<const ai::UnicodeString*> errorAlert;
};

struct AIPaintStyleSuite {
    static constexpr SuiteId id{"AI Paint Style Suite", {1007, 1008, 1009, 1009}};
    /// The picker is modal. It may have changed the colour even when the user cancelled.
    Operation<struct AIColor*, AIBoolean* /*accepted*/> pickColour;
};

struct AIUIThemeSuite {
    static constexpr SuiteId id{"AI User Interface Theme Suite", {0, 1001, 1002, 1002}};
    Operation<AIBoolean*> dark;
    Operation<std::int32_t /*0 dialogs, 1 panels*/, std::int32_t /*element*/, AIUIThemeColor*> colour;
};

namespace ai::Locale {
using ID = std::int32_t;
}

struct AIStringFormatUtilsSuite {
    static constexpr SuiteId id{"AI String Format Utils Suite", {1001, 1002, 1003, 1003}};
    Operation<ai::Locale::ID*> applicationLocale;
    Operation<ai::Locale::ID, ai::UnicodeString*> localeText;
};

struct AIRuntimeSuite {
    static constexpr SuiteId id{"AI Runtime Suite", {1010, 1011, 1012, 1012}};
    Operation<std::int32_t*> majorVersion;
    Operation<std::int32_t*> minorVersion;
    Operation<std::int32_t*> revision;
};

struct AIFontInfo {
    std::int32_t values[8] = {};
};

struct AIFontSuite {
    static constexpr SuiteId id{"AI Font Suite", {1004, 1005, 1006, 1006}};
    Operation<std::int32_t*> count;
    Operation<std::int32_t /*index*/, AIFontKey*> nthFont;
    Operation<AIFontKey, char16_t* /*buffer*/, std::int32_t /*limit, with the closing zero*/> name;
    Operation<AIFontKey, AIFontInfo*> info;
    Operation<std::int32_t /*selector, -2*/, AIFontKey*> defaultFont;
    Operation<ATE::_Font*, AIFontKey*> fromEngineFont;
    /// Hands out a reference of the engine's font.
    Operation<AIFontKey, ATE::_Font**> toEngineFont;
};

/// The plug-in only acquires it: `ai::UnicodeString` does the work here.
struct AIUnicodeStringSuite {
    static constexpr SuiteId id{"AI Unicode String Suite", {1006, 1007, 1008, 1008}};
};

// Panels and the control bar (hosts 16 to 18).

using PanelVisibilityChanged = void (*)(AIPanelRef, AIBoolean shown);
using PanelSizeChanged = void (*)(AIPanelRef);
using PanelFlyoutChosen = void (*)(AIPanelRef, std::int32_t item);

struct AIPanelSuite {
    static constexpr SuiteId id{"AI Panel Suite", {0, 1001, 1002, 1002}};
    Operation<SPPluginRef, const ai::UnicodeString* /*identifier*/, const ai::UnicodeString* /*title*/,
              std::int32_t /*states*/, AISize /*minimum*/, AIBoolean /*resizable*/, AIPanelFlyoutMenuRef,
              void* /*user data*/, AIPanelRef*>
        create;
    Operation<AIPanelRef> destroy;
    Operation<AIPanelRef, void**> platformView;
    Operation<AIPanelRef, void**> userData;
    Operation<AIPanelRef, AIBoolean> show;
    Operation<AIPanelRef, AIBoolean*> shown;
    Operation<AIPanelRef, const std::int32_t* /*light*/, const std::int32_t* /*dark*/, std::int32_t /*count*/> setIcons;
    Operation<AIPanelRef, AISize> setSize;
    Operation<AIPanelRef, AISize*> size;
    Operation<AIPanelRef, AISize> resize;
    Operation<AIPanelRef, AISize> setMaximumSize;
    Operation<AIPanelRef, AIPoint> move;
    Operation<AIPanelRef, AIPanelFlyoutMenuRef> setFlyoutMenu;
    Operation<AIPanelRef, PanelVisibilityChanged> onVisibilityChanged;
    Operation<AIPanelRef, PanelSizeChanged> onSizeChanged;
    Operation<AIPanelRef, PanelFlyoutChosen> onFlyoutChosen;
};

struct AIPanelFlyoutMenuSuite {
    static constexpr SuiteId id{"AI Panel Flyout Menu Suite", {0, 1001, 1002, 1002}};
    Operation<AIPanelFlyoutMenuRef*> create;
    Operation<AIPanelFlyoutMenuRef> destroy;
    Operation<AIPanelFlyoutMenuRef, std::int32_t /*item*/, const ai::UnicodeString*> appendItem;
    Operation<AIPanelFlyoutMenuRef, std::int32_t /*item*/> appendSeparator;
    Operation<AIPanelFlyoutMenuRef, std::int32_t /*item*/> removeItem;
    Operation<AIPanelFlyoutMenuRef, std::int32_t /*item*/, std::int32_t*> mark;
    Operation<AIPanelFlyoutMenuRef, std::int32_t /*item*/, std::int32_t> setMark;
    Operation<AIPanelFlyoutMenuRef, std::int32_t /*item*/, AIBoolean*> isSeparator;
};

struct AIControlBarSuite {
    static constexpr SuiteId id{"AI Control Bar Suite", {0, 1001, 1002, 1002}};
    Operation<SPPluginRef, AISize, std::int32_t /*minimum width*/, std::int32_t /*maximum width*/, void* /*user data*/,
              AIControlBarRef*>
        create;
    Operation<AIControlBarRef> destroy;
    Operation<AIControlBarRef, void**> platformView;
    Operation<AIControlBarRef, AIBoolean> show;
    Operation<AIControlBarRef, AIBoolean*> shown;
    Operation<AIControlBarRef, std::int32_t*> width;
    Operation<AIControlBarRef, std::int32_t> setWidth;
    Operation<AIControlBarRef, AIPoint> move;
};
