#pragma once

// Documents, their views, layers, artboards, grid, contexts, undo and isolation.

#include "platform/interface/Messages.h"
#include "platform/interface/UnicodeString.h"

using AIColorModel = std::int32_t;
using ActionDialogStatus = std::int32_t;

struct AIDocumentSetup {
    double width = 0, height = 0;
    double reserved[6] = {};
};

/// Operations that take no handle apply to the current document.
struct AIDocumentSuite {
    static constexpr SuiteId id{"AI Document Suite", {1012, 1013, 1014, 1014}};
    Operation<AIDocumentHandle*> current;
    Operation<AIDocumentHandle, AIBoolean*> exists;
    Operation<AIBoolean*> modified;
    Operation<AIBoolean> setModified;
    Operation<std::int32_t*> rulerUnits;
    Operation<AIColorModel*> colourModel;
    Operation<AIDocumentSetup*> setup;
    Operation<void**> textResources;
    Operation<AIBoolean*> hasTextFocus;
    Operation<AIArtHandle*> textFocus;
    Operation<> synchronise;
    Operation<> redraw;
    /// The maximum bounds are those of the canvas.
    Operation<AIRealRect*> maximumBounds;
    /// The full path; the bare name of a document that was never saved.
    Operation<ai::UnicodeString*> file;
    Operation<AIDocumentHandle, std::string*> fileAddress;
    Operation<AIDictionaryRef*> dictionary;
};

struct AIDocumentListSuite {
    static constexpr SuiteId id{"AI Document List Suite", {1006, 1007, 1008, 1008}};
    Operation<std::int32_t*> count;
    Operation<std::int32_t, AIDocumentHandle*> nthDocument;
    Operation<const ai::UnicodeString* /*path*/, AIColorModel, ActionDialogStatus, AIBoolean, AIDocumentHandle*> open;
    Operation<const ai::UnicodeString* /*title*/, const ai::UnicodeString* /*preset*/, ActionDialogStatus,
              AIDocumentHandle*>
        newDocument;
    Operation<AIDocumentHandle> save;
    Operation<AIDocumentHandle> close;
    Operation<AIDocumentHandle, AIBoolean /*show*/> activate;
    Operation<AIDocumentHandle, ActionDialogStatus> print;
};

struct AIDocumentViewSuite {
    static constexpr SuiteId id{"AI Document View Suite", {1010, 1011, 1012, 1012}};
    Operation<std::int32_t*> count;
    Operation<std::int32_t, AIDocumentViewHandle*> nthView;
    Operation<AIDocumentViewHandle, AIRealRect*> bounds;
    Operation<AIDocumentViewHandle, AIRealPoint*> centre;
    Operation<AIDocumentViewHandle, const AIRealPoint*> setCentre;
    Operation<AIDocumentViewHandle, double*> zoom;
    Operation<AIDocumentViewHandle, double> setZoom;
    Operation<AIDocumentViewHandle, std::int32_t*> screenMode;
    Operation<AIDocumentViewHandle, std::int32_t> setScreenMode;
    Operation<AIDocumentViewHandle, const AIRealPoint*, AIPoint*> toView;
    Operation<AIDocumentViewHandle, const AIPoint*, AIRealPoint*> toDocument;
    Operation<AIDocumentViewHandle, AIBoolean /*show*/, AIBoolean /*snap*/> setGrid;
};

struct AIGridSettings {
    AIBoolean behindArt = 1;
    std::int32_t style = 0;  // 0 solid lines, 1 dots
    float spacing = 72;
    std::int32_t subdivisions = 8;
    AIRGBColor darkColour, lightColour;
};

struct AIGridSuite {
    static constexpr SuiteId id{"AI Grid Suite", {1003, 1004, 1005, 1005}};
    Operation<AIGridSettings*> settings;
    Operation<const AIGridSettings*> setSettings;
    Operation<AIDocumentViewHandle, AIBoolean*> shown;
    Operation<AIDocumentViewHandle, AIBoolean*> snaps;
};

struct AICursorSnapSuite {
    static constexpr SuiteId id{"AI Cursor Snap Suite", {1013, 1014, 1015, 1015}};
    Operation<AIDocumentViewHandle, AIBoolean*> aidsOn;
    Operation<AIDocumentViewHandle, const AIRealPoint*, const AIEventRecord*, const char* /*control*/, AIRealPoint*>
        track;
};

struct AIAppContextSuite {
    static constexpr SuiteId id{"AI Context Suite", {1005, 1006, 1007, 1007}};
    Operation<SPPluginRef, AIAppContextHandle*> push;
    Operation<AIAppContextHandle> pop;
    Operation<AIAppContextHandle*> suspend;
    Operation<AIDocumentHandle, AIAppContextHandle> resume;
};

inline constexpr std::int32_t kUndoStandard = 1, kUndoAppend = 2;

struct AIUndoSuite {
    static constexpr SuiteId id{"AI Undo Suite", {1005, 1006, 1007, 1007}};
    /// Takes back what the plug-in changed since the mouse went down, except the changes of the running message.
    Operation<> revert;
    Operation<std::int32_t> setKind;
};

struct AIIsolationModeSuite {
    static constexpr SuiteId id{"AI Isolation Mode", {1002, 1003, 1004, 1004}};
    Operation<AIArtHandle, AIBoolean*> canIsolate;
    Operation<AIArtHandle, AIBoolean> enter;
    Operation<AIArtHandle, AIBoolean*> isIsolated;
    Operation<AIBoolean*> active;
    Operation<AIArtHandle*, AIArtHandle* /*parent or null*/> isolatedArt;
    Operation<> leave;
};

enum AIPaintOrder : std::int16_t {
    kPlaceNone = 0,
    kPlaceAbove = 1,
    kPlaceBelow = 2,
    kPlaceInsideOnTop = 3,
    kPlaceInsideOnBottom = 4,
    kPlaceAboveAll = 5,
    kPlaceBelowAll = 6,
    kPlaceDefault = 7
};

struct AILayerSuite {
    static constexpr SuiteId id{"AI Layer Suite", {1011, 1012, 1013, 1013}};
    Operation<std::int32_t*> count;
    Operation<std::int32_t, AILayerHandle*> nthLayer;
    Operation<AILayerHandle*> first;
    Operation<const ai::UnicodeString*, AILayerHandle*> byTitle;
    Operation<AILayerHandle*> current;
    Operation<AILayerHandle> setCurrent;
    Operation<AILayerHandle /*beside*/, AIPaintOrder, AILayerHandle*> insert;
    Operation<AILayerHandle> remove;
    Operation<AILayerHandle, AILayerHandle*> parent;
    Operation<AILayerHandle, AILayerHandle*> firstChild;
    Operation<AILayerHandle, AILayerHandle*> nextSibling;
    Operation<AILayerHandle, AILayerHandle*> previousSibling;
    Operation<AILayerHandle, AILayerHandle*> nextInPreorder;
    Operation<AILayerHandle, ai::UnicodeString*> title;
    Operation<AILayerHandle, const ai::UnicodeString*> setTitle;
    Operation<AILayerHandle, AIBoolean*> visible;
    Operation<AILayerHandle, AIBoolean> setVisible;
    Operation<AILayerHandle, AIBoolean*> editable;
    Operation<AILayerHandle, AIBoolean> setEditable;
    Operation<AILayerHandle, AIBoolean*> preview;
    Operation<AILayerHandle, AIBoolean> setPreview;
    Operation<AILayerHandle, AIBoolean*> printed;
    Operation<AILayerHandle, AIBoolean> setPrinted;
    Operation<AILayerHandle, AIBoolean*> dimsPlaced;
    Operation<AILayerHandle, AIBoolean> setDimsPlaced;
    Operation<AILayerHandle, AIRGBColor*> colour;
    Operation<AILayerHandle, const AIRGBColor*> setColour;
    Operation<AILayerHandle, AIBoolean*> hasArt;
    Operation<AILayerHandle, AIBoolean*> hasSelectedArt;
    Operation<AILayerHandle> deselectArt;
};

namespace ai {

struct ArtboardProperties {
    AIRealRect position;
    /// The origin is measured from the artboard's top left corner; x grows to the right, y downwards.
    AIRealPoint rulerOrigin;
    UnicodeString name;
};

}  // namespace ai

using AIArtboardListRef = struct AIArtboardListObject*;

struct AIArtboardSuite {
    static constexpr SuiteId id{"AI Artboard Suite", {1001, 1002, 1003, 1003}};
    Operation<AIArtboardListRef*> list;
    Operation<AIArtboardListRef> releaseList;
    Operation<AIArtboardListRef, std::int32_t*> count;
    Operation<AIArtboardListRef, std::int32_t*> active;
    Operation<AIArtboardListRef, std::int32_t> setActive;
    Operation<AIArtboardListRef, const ai::ArtboardProperties*, std::int32_t /*index*/> add;
    Operation<AIArtboardListRef, std::int32_t> remove;
    Operation<AIArtboardListRef, std::int32_t, ai::ArtboardProperties*> properties;
    Operation<AIArtboardListRef, std::int32_t, const ai::ArtboardProperties*> setProperties;
    Operation<ai::ArtboardProperties*> defaultProperties;
};
