#pragma once

// The dialog manager of host 15. Positions are whole pixels, y down; texts are zero-terminated UTF-16. Reading a text
// takes a buffer of `maximum` + 1 units. What cannot be made or found comes back as null.

#include "platform/interface/Suite.h"

using ADMDialogRef = struct ADMDialogObject*;
using ADMItemRef = struct ADMItemObject*;
using ADMListRef = struct ADMListObject*;
using ADMEntryRef = struct ADMEntryObject*;
using ADMNotifierRef = struct ADMNotifierObject*;
using ADMTrackerRef = struct ADMTrackerObject*;
using ADMDrawerRef = struct ADMDrawerObject*;
using ADMImageRef = struct ADMImageObject*;
using ADMIconRef = struct ADMIconObject*;
using ADMTimerRef = struct ADMTimerObject*;

// Dialogs

enum ADMDialogStyle : std::int32_t {
    kADMModalStyle = 0,
    kADMFloatingStyle = 3,
    kADMResizingFloatingStyle = 5,
    kADMControlBarStyle = 12,
    kADMUtilityStyle = 13
};

/// The built-in item of a floating dialog whose list is its flyout menu.
inline constexpr std::int32_t kADMMenuItemID = -5;
/// The title bar is part of the bounds of a modal dialog.
inline constexpr std::int32_t kADMTitleBarHeight = 22;

/// If this procedure returns anything but 0, a modal run ends at once.
using ADMDialogInitProc = Error (*)(ADMDialogRef);
using ADMDialogNotifyProc = void (*)(ADMDialogRef, ADMNotifierRef);
using ADMTimerProc = bool (*)(ADMDialogRef, ADMTimerRef);
using ADMTimerAbortProc = void (*)(ADMDialogRef, ADMTimerRef, std::int32_t action);

struct ADMDialogSuite {
    static constexpr SuiteId id{"ADM Dialog Suite", {10, 0, 0, 0}};
    /// A new dialog is hidden.
    Operation<SPPluginRef, const char* /*name*/, std::int32_t /*identifier*/, ADMDialogStyle, ADMDialogInitProc,
              void* /*user data*/, std::int32_t /*options*/, ADMDialogRef*>
        create;
    /// Returns when the run has ended; the dialog and its items are gone by then.
    Operation<SPPluginRef, const char* /*name*/, std::int32_t /*identifier*/, ADMDialogStyle, ADMDialogInitProc,
              void* /*user data*/, std::int32_t /*options*/>
        runModal;
    Operation<ADMDialogRef, std::int32_t /*result*/, AIBoolean /*cancel*/> endModal;
    Operation<ADMDialogRef, void**> userData;
    Operation<ADMDialogRef, void*> setUserData;

    Operation<ADMDialogRef, AIBoolean> show;
    Operation<ADMDialogRef, AIBoolean*> visible;
    Operation<ADMDialogRef, ADMRect*> bounds;
    Operation<ADMDialogRef, const ADMRect*> setBounds;
    Operation<ADMDialogRef, std::int32_t /*horizontal*/, std::int32_t /*vertical*/> move;
    Operation<ADMDialogRef, std::int32_t /*width*/, std::int32_t /*height*/> size;
    Operation<ADMDialogRef, std::int32_t> setMinimumWidth, setMaximumWidth, setMinimumHeight, setMaximumHeight;
    /// Updating draws the dialog at once.
    Operation<ADMDialogRef> update;
    Operation<ADMDialogRef> redraw;

    Operation<ADMDialogRef, std::int32_t*> textLength;
    Operation<ADMDialogRef, char16_t*, std::int32_t /*maximum*/> text;
    Operation<ADMDialogRef, const char16_t*> setText;
    Operation<ADMDialogRef, std::uint32_t*> options;
    Operation<ADMDialogRef, std::uint32_t> setOptions;
    Operation<ADMDialogRef, ADMIconRef, std::int32_t /*index*/> setIcon;

    Operation<ADMDialogRef, ADMDialogNotifyProc*> notifyProcedure;
    Operation<ADMDialogRef, ADMDialogNotifyProc> setNotifyProcedure;
    Operation<ADMDialogRef, ADMNotifierRef> defaultNotify;

    /// These take an item's identifier, or 0 for none.
    Operation<ADMDialogRef, std::int32_t> setDefaultItem, setCancelItem;
    Operation<ADMDialogRef, std::int32_t /*identifier*/, ADMItemRef*> item;

    /// The timer fires again after each period until it is aborted.
    Operation<ADMDialogRef, std::uint32_t /*milliseconds*/, std::uint32_t /*action mask*/, ADMTimerProc,
              ADMTimerAbortProc, std::int32_t /*options*/, ADMTimerRef*>
        createTimer;
    Operation<ADMDialogRef, ADMTimerRef> abortTimer;
};

struct ADMDialogGroupSuite {
    static constexpr SuiteId id{"ADM Dialog Group Suite", {7, 0, 0, 0}};
    Operation<ADMDialogRef, const char* /*group*/, const std::int32_t* /*position code*/> setGroup;
};

// Items

namespace admItemType {
inline constexpr const char* frame = "ADM Frame Type";
inline constexpr const char* textButton = "ADM Text Push Button Type";
inline constexpr const char* pictureButton = "ADM Picture Push Button Type";
inline constexpr const char* checkBox = "ADM Text Check Box Type";
inline constexpr const char* textRadioButton = "ADM Text Radio Button Type";
inline constexpr const char* pictureRadioButton = "ADM Picture Radio Button Type";
inline constexpr const char* slider = "ADM Slider Type";
inline constexpr const char* staticText = "ADM Text Static Type";
inline constexpr const char* staticPicture = "ADM Picture Static Type";
inline constexpr const char* edit = "ADM Text Edit Type";
inline constexpr const char* multiLineEdit = "ADM Text Edit Multi Line Type";
inline constexpr const char* readOnlyMultiLineEdit = "ADM Text Edit Multi Line Read-only Type";
inline constexpr const char* user = "ADM User Type";
inline constexpr const char* popup = "ADM Scrolling Popup List Type";
inline constexpr const char* editablePopup = "ADM Text Edit Scrolling Popup Type";
inline constexpr const char* listBox = "ADM List Box Type";
}  // namespace admItemType

/// Italic adds 2 to the two plain fonts, bold 4.
enum ADMFont : std::int32_t { kADMDefaultFont = 0, kADMDialogFont = 1, kADMPaletteFont = 2 };
inline constexpr std::int32_t kADMItalicFontStep = 2, kADMBoldFontStep = 4;
enum ADMJustification : std::int32_t { kADMLeft = 0, kADMCentred = 1, kADMRight = 2 };
/// The edit field of an editable popup.
inline constexpr std::int32_t kADMEditChildID = 3;

using ADMItemInitProc = Error (*)(ADMItemRef);
using ADMItemNotifyProc = void (*)(ADMItemRef, ADMNotifierRef);
using ADMItemDrawProc = void (*)(ADMItemRef, ADMDrawerRef);
using ADMItemTrackProc = bool (*)(ADMItemRef, ADMTrackerRef);

struct ADMItemSuite {
    static constexpr SuiteId id{"ADM Item Suite", {9, 0, 0, 0}};
    Operation<ADMDialogRef, std::int32_t /*identifier*/, const char* /*type*/, const ADMRect*, ADMItemInitProc,
              void* /*user data*/, std::int32_t /*options*/, ADMItemRef*>
        create;
    Operation<ADMItemRef> destroy;
    Operation<ADMItemRef, void**> userData;
    Operation<ADMItemRef, void*> setUserData;
    Operation<ADMItemRef, ADMDialogRef*> dialog;
    Operation<ADMItemRef, std::int32_t*> identifier;

    Operation<ADMItemRef, AIBoolean> show, enable, activate;
    Operation<ADMItemRef, AIBoolean*> visible, enabled, active;
    Operation<ADMItemRef, ADMRect*> bounds, localRectangle;
    /// Tells the dialog that its bounds have changed.
    Operation<ADMItemRef, const ADMRect*> setBounds;
    /// `invalidate` draws later, `update` at once.
    Operation<ADMItemRef> invalidate, update;
    Operation<ADMItemRef, std::int32_t> setStyle, setFont;
    Operation<ADMItemRef, ADMJustification> setJustification;

    Operation<ADMItemRef, std::int32_t*> textLength;
    Operation<ADMItemRef, char16_t*, std::int32_t /*maximum*/> text;
    Operation<ADMItemRef, const char16_t*> setText, setTip;
    Operation<ADMItemRef, AIBoolean> enableTip;
    Operation<ADMItemRef, std::int32_t> setMaximumTextLength;
    Operation<ADMItemRef, std::int32_t* /*start*/, std::int32_t* /*end*/> selection;
    Operation<ADMItemRef, std::int32_t /*start*/, std::int32_t /*end*/> setSelection;

    /// A value that is not known shows as mixed.
    Operation<ADMItemRef, AIBoolean*> booleanValue, known;
    Operation<ADMItemRef, AIBoolean> setBooleanValue, setKnown;
    Operation<ADMItemRef, float*> floatValue;
    Operation<ADMItemRef, float> setFloatValue, setMinimum, setMaximum, setSmallStep;

    Operation<ADMItemRef, std::int16_t /*resource*/, const char* /*name*/> setPicture, setRolloverPicture;
    Operation<ADMItemRef, AIBoolean> enableRollover;
    Operation<ADMItemRef, SPPluginRef, std::int32_t /*cursor*/, const char* /*name*/> setCursor;
    Operation<ADMItemRef, ADMListRef*> list;
    Operation<ADMItemRef, std::int32_t /*identifier*/, ADMItemRef*> childItem;

    Operation<ADMItemRef, ADMItemNotifyProc> setNotifyProcedure;
    Operation<ADMItemRef, ADMItemDrawProc> setDrawProcedure;
    Operation<ADMItemRef, ADMItemTrackProc> setTrackProcedure;
    Operation<ADMItemRef, ADMNotifierRef> defaultNotify;
    Operation<ADMItemRef, ADMDrawerRef> defaultDraw;
    Operation<ADMItemRef, ADMTrackerRef> defaultTrack;
};

struct ADMListSuite {
    static constexpr SuiteId id{"ADM List Suite", {4, 0, 0, 0}};
    Operation<ADMListRef, std::int32_t*> count;
    Operation<ADMListRef, std::int32_t /*index*/, ADMEntryRef*> insert;
    Operation<ADMListRef, std::int32_t /*index*/> remove;
    Operation<ADMListRef, std::int32_t, ADMEntryRef*> entryAt, entryByIdentifier;
    Operation<ADMListRef, ADMEntryRef*> activeEntry;
    Operation<ADMListRef, SPPluginRef, std::int32_t /*resource*/, const char* /*name*/> bindMenu;
};

struct ADMEntrySuite {
    static constexpr SuiteId id{"ADM Entry Suite", {6, 0, 0, 0}};
    Operation<ADMEntryRef, std::int32_t*> identifier, index, textLength;
    Operation<ADMEntryRef, std::int32_t> setIdentifier;
    Operation<ADMEntryRef, char16_t*, std::int32_t /*maximum*/> text;
    Operation<ADMEntryRef, const char16_t*> setText;
    Operation<ADMEntryRef, AIBoolean*> enabled, checked, separator, selected;
    Operation<ADMEntryRef, AIBoolean> setEnabled, setChecked, setSeparator, setSelected;
};

// Events

namespace admNotifier {
inline constexpr const char* userChanged = "ADM User Changed Notifier";
inline constexpr const char* intermediateChanged = "ADM Intermediate Changed Notifier";
inline constexpr const char* windowShown = "ADM Show Window Notifier";
inline constexpr const char* windowHidden = "ADM Hide Window Notifier";
inline constexpr const char* boundsChanged = "ADM Bounds Changed Notifier";
}  // namespace admNotifier

struct ADMNotifierSuite {
    static constexpr SuiteId id{"ADM Notifier Suite", {2, 0, 0, 0}};
    Operation<ADMNotifierRef, const char* /*type*/, AIBoolean*> isType;
};

enum ADMAction : std::int32_t {
    kADMKeyTyped = -15,
    kADMButtonUp = -2,
    kADMOtherAction = 0,
    kADMMovedWithButton = 1,
    kADMButtonDown = 2
};
enum ADMModifier : std::uint32_t { kADMShift = 0x20, kADMCommand = 0x40, kADMOption = 0x80, kADMControl = 0x100 };
enum ADMKeyCode : std::uint8_t { kADMCommandKey = 240, kADMShiftKey = 241, kADMOptionKey = 243, kADMControlKey = 244 };

/// One byte for each key code, not 0 while the key is held.
struct ADMKeyboardState {
    std::uint8_t held[256] = {};
};

struct ADMTrackerSuite {
    static constexpr SuiteId id{"ADM Tracker Suite", {2, 0, 0, 0}};
    Operation<ADMTrackerRef, ADMAction*> action;
    /// The point is in the item's coordinates.
    Operation<ADMTrackerRef, ADMPoint*> point;
    Operation<ADMTrackerRef, char16_t*> character;
    Operation<ADMTrackerRef, std::uint32_t*> modifiers;
    Operation<ADMTrackerRef, ADMAction, AIBoolean*> testAction;
    Operation<ADMKeyboardState*> keyboardState;
};

// Alerts

enum ADMAnswer : std::int32_t { kADMCancelPosition = 0, kADMDefaultAnswer = 1, kADMThirdAnswer = 2, kADMNoAnswer = 3 };

struct ADMBasicSuite {
    static constexpr SuiteId id{"ADM Basic Suite", {11, 0, 0, 0}};
    Operation<const char16_t*> messageAlert, errorAlert;
    Operation<const char*> plainErrorAlert;
    Operation<> beep;
    /// Sets the button texts of the next question. A button with an empty text is not shown.
    Operation<const char16_t* /*cancel position*/, const char16_t* /*third*/, const char16_t* /*default*/>
        setButtonTexts;
    /// A question has three buttons, a yes-no alert two.
    Operation<const char16_t*, ADMAnswer*> questionAlert, yesNoAlert;
    Operation<const ADMPoint*, ADMRect*> screenRectangle;
};

struct ADMBasicSuite2 {
    static constexpr SuiteId id{"ADM Basic Suite", {2, 0, 0, 0}};
    Operation<const char*> plainErrorAlert;
};

// Pictures

struct ADMIconSuite {
    static constexpr SuiteId id{"ADM Icon Suite", {2, 0, 0, 0}};
    Operation<SPPluginRef, const char* /*name*/, std::int16_t /*resource*/, std::int32_t /*index*/, ADMIconRef*>
        fromResource;
    /// The tool suite takes an icon by this number, and keeps it.
    Operation<ADMIconRef, std::int32_t*> number;
    Operation<ADMIconRef> destroy;
};

struct ADMImageSuite {
    static constexpr SuiteId id{"ADM Image Suite", {2, 0, 0, 0}};
    /// An image has at most 9999 pixels each way.
    Operation<std::int32_t /*width*/, std::int32_t /*height*/, std::int32_t /*options*/, ADMImageRef*> create;
    Operation<ADMImageRef, ADMDrawerRef*> beginDrawer;
    Operation<ADMImageRef> endDrawer, destroy;
};

enum ADMStandardColour : std::int32_t { kADMBlack = 0 };

struct ADMDrawerSuite {
    static constexpr SuiteId id{"ADM Drawer Suite", {7, 0, 0, 0}};
    Operation<ADMDrawerRef, const AIRGBColor*> setColour;
    Operation<ADMDrawerRef, ADMStandardColour> setStandardColour;
    Operation<ADMDrawerRef, const ADMPoint*, const ADMPoint*> line;
    Operation<ADMDrawerRef, const ADMRect*> rectangle, fillRectangle;
    Operation<ADMDrawerRef, const ADMPoint*, std::int32_t /*count*/> polygon, fillPolygon;
    Operation<ADMDrawerRef> clear;
    Operation<ADMDrawerRef, ADMImageRef, const ADMPoint* /*top left*/> image;
    Operation<ADMDrawerRef, ADMFont> setFont;
    /// Texts are measured at a size of 13 points.
    Operation<ADMDrawerRef, const char16_t*, std::int32_t*> textWidth;
    Operation<ADMDrawerRef, const char16_t*, std::int32_t /*width*/, std::int16_t*> textHeight;
};
