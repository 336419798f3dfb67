#pragma once

// Art, its geometry, style and colours.

#include "platform/interface/suites/Documents.h"

enum AIArtType : std::int16_t {
    kAnyArt = 0,
    kGroupArt = 1,
    kPathArt = 2,
    kCompoundPathArt = 3,
    kPlacedArt = 7,
    kRasterArt = 9,
    kPluginArt = 10,
    kMeshArt = 11,
    kTextFrameArt = 12,
    kSymbolArt = 13
};

inline constexpr std::int32_t kArtSelected = 1, kArtLocked = 2, kArtHidden = 4, kArtFullySelected = 8;
inline constexpr std::int32_t kNoStrokeBounds = 2;

struct AIArtSuite {
    static constexpr SuiteId id{"AI Art Suite", {1015, 1016, 1017, 1017}};
    Operation<AIArtType, AIPaintOrder, AIArtHandle /*reference*/, AIArtHandle*> newArt;
    Operation<AIArtHandle> dispose;
    Operation<AIArtHandle, AIPaintOrder, AIArtHandle /*reference*/, AIArtHandle*> duplicate;
    Operation<AIArtHandle, AIPaintOrder, AIArtHandle /*reference*/> reorder;
    /// New art that is given no place goes to the insertion point.
    Operation<AIArtHandle> setInsertionPoint;
    Operation<AIArtHandle, AIArtType*> type;
    Operation<AIArtHandle, AIArtHandle*> parent;
    Operation<AIArtHandle, AIArtHandle*> firstChild;
    Operation<AIArtHandle, AIArtHandle*> lastChild;
    Operation<AIArtHandle, AIArtHandle*> nextSibling;
    Operation<AIArtHandle, AIArtHandle*> previousSibling;
    /// The first member of a group whose box without strokes meets the area, or the next one below another member.
    Operation<AIArtHandle, const AIRealRect*, AIArtHandle /*above, or null*/, AIArtHandle*> nextInArea;
    Operation<AILayerHandle, AIArtHandle*> firstArtOfLayer;
    Operation<AIArtHandle, AILayerHandle*> layer;
    Operation<AIArtHandle, AIBoolean*> isLayerGroup;
    Operation<AIArtHandle, AIBoolean*> valid;
    Operation<AIArtHandle, std::int32_t /*mask*/, std::int32_t*> attributes;
    Operation<AIArtHandle, std::int32_t /*mask*/, std::int32_t /*values*/> setAttributes;
    Operation<AIArtHandle, const AIRealMatrix* /*or null*/, std::int32_t /*options*/, AIRealRect*> bounds;
    Operation<AIArtHandle> recomputeBounds;
    Operation<AIArtHandle, AIBoolean*> hasFill;
    Operation<AIArtHandle, AIBoolean*> hasStroke;
    Operation<AIArtHandle, AIBoolean*> hasNamedStyle;
    Operation<AIArtHandle, AIBoolean*> centrePointShown;
    Operation<AIArtHandle, AIBoolean> setCentrePointShown;
    Operation<AIArtHandle, AIDictionaryRef*> dictionary;
    Operation<AIArtHandle, AIBoolean*> hasDictionary;
};

struct AIPluginGroupSuite {
    static constexpr SuiteId id{"AI Plugin Group Suite", {1004, 1005, 1006, 1006}};
    Operation<AIArtHandle, AIArtHandle*> resultArt;
};

struct AIMdMemorySuite {
    static constexpr SuiteId id{"AI MdMemory Suite", {1001, 1002, 1003, 1003}};
    Operation<void*> free;
};

struct AIMatchingArtSpec {
    AIArtType type = kAnyArt;
    std::int32_t mask = 0, values = 0;
};

struct AIMatchingArtSuite {
    static constexpr SuiteId id{"AI Matching Art Suite", {1005, 1006, 1007, 1007}};
    // The lists are freed through "AI MdMemory Suite".
    Operation<const AIMatchingArtSpec*, std::int32_t /*count*/, AIArtHandle** /*list*/, std::int32_t* /*found*/>
        matchingArt;
    Operation<AIArtHandle** /*list*/, std::int32_t* /*found*/> selectedArt;
};

inline constexpr std::int32_t kTransformObjects = 1, kTransformChildren = 64;

struct AITransformArtSuite {
    static constexpr SuiteId id{"AI Transform Art Suite", {1001, 1002, 1003, 1003}};
    Operation<AIArtHandle, const AIRealMatrix*, double /*line scale*/, std::int32_t /*options*/> transform;
};

struct AIArtStyleSuite {
    static constexpr SuiteId id{"AI Art Style Suite", {1005, 1006, 1007, 1007}};
    Operation<AIArtHandle, AIArtStyleHandle*> styleOfArt;
    Operation<AIArtHandle, AIArtStyleHandle> setStyleOfArt;
    Operation<AIDocumentHandle, std::int32_t*> countInDocument;
    Operation<AIDocumentHandle, std::int32_t, AIArtStyleHandle*> nthStyleInDocument;
    Operation<AIArtStyleHandle, AIBoolean*> valid;
    Operation<AIArtStyleHandle, std::int32_t*> type;
    Operation<AIArtStyleHandle, std::int32_t /*mask*/, std::int32_t*> attributes;
    Operation<AIArtStyleHandle, ai::UnicodeString*, AIBoolean* /*default name*/> name;
    Operation<AIArtStyleHandle, const ai::UnicodeString*> setName;
};

struct AIPathSegment {
    AIRealPoint p, in, out;
    AIBoolean corner = 0;
};

struct AIPathSuite {
    static constexpr SuiteId id{"AI Path Suite", {1009, 1010, 1011, 1011}};
    Operation<AIArtHandle, std::int16_t*> count;
    Operation<AIArtHandle, std::int16_t> setCount;
    Operation<AIArtHandle, std::int16_t /*first*/, std::int16_t /*count*/, AIPathSegment*> segments;
    Operation<AIArtHandle, std::int16_t /*first*/, std::int16_t /*count*/, const AIPathSegment*> setSegments;
    /// Inserts after the point of that index; -1 inserts before the first.
    Operation<AIArtHandle, std::int16_t /*index*/, std::int16_t /*count*/, const AIPathSegment*> insertSegments;
    Operation<AIArtHandle, std::int16_t /*first*/, std::int16_t /*count*/> deleteSegments;
    Operation<AIArtHandle> reverse;
    Operation<AIArtHandle, AIBoolean*> closed;
    Operation<AIArtHandle, AIBoolean> setClosed;
    Operation<AIArtHandle, AIBoolean*> guide;
    Operation<AIArtHandle, AIBoolean> setGuide;
    Operation<AIArtHandle, AIBoolean*> hasLength;
    Operation<AIArtHandle, double* /*length*/, float /*flatness*/> length;
    /// The area is positive when the path runs counter-clockwise on the page.
    Operation<AIArtHandle, double*> area;
    Operation<AIArtHandle, std::int16_t /*index*/, std::int16_t*> segmentSelected;
    Operation<AIArtHandle, std::int16_t /*index*/, std::int16_t> setSegmentSelected;
    Operation<AIArtHandle, AIBoolean*> allSegmentsSelected;
};

// Colours. Components run from 0 to 1, gray from 0 white to 1 black; degrees and percent as the host counts them.

enum AIColorTag : std::int32_t {
    kGrayColor = 0,
    kFourColor = 1,
    kPatternColor = 2,
    kCustomColor = 3,
    kGradientColor = 4,
    kThreeColor = 5,
    kNoneColor = 6
};

struct AIGrayColorStyle {
    double g = 0;
};
struct AIFourColorStyle {
    double c = 0, m = 0, y = 0, k = 0;
};
struct AIThreeColorStyle {
    double r = 0, g = 0, b = 0;
};
struct AICustomColorStyle {
    AICustomColorHandle color = nullptr;
    double tint = 0;
};
struct AIPatternStyle {
    AIPatternHandle pattern = nullptr;
    double shiftDist = 0, shiftAngle = 0, scaleX = 100, scaleY = 100, rotate = 0;
    AIBoolean reflect = 0;
    double reflectAngle = 0, shearAngle = 0, shearAxis = 0;
    AIRealMatrix transform;
};
struct AIGradientStyle {
    AIGradientHandle gradient = nullptr;
    AIRealPoint gradientOrigin;
    double gradientAngle = 0, gradientLength = 0;
    AIRealMatrix matrix;
    double hiliteAngle = 0, hiliteLength = 0;
};

/// Only the member that the kind names counts.
struct AIColor {
    AIColorTag kind = kNoneColor;
    struct {
        AIGrayColorStyle g;
        AIFourColorStyle f;
        AIThreeColorStyle rgb;
        AICustomColorStyle c;
        AIPatternStyle p;
        AIGradientStyle b;
    } c;
};

enum AILineCap : std::int16_t { kAIButtCap = 0, kAIRoundCap = 1, kAIProjectingCap = 2 };
enum AILineJoin : std::int16_t { kAIMiterJoin = 0, kAIRoundJoin = 1, kAIBevelJoin = 2 };

struct AIDashStyle {
    std::int16_t length = 0;  // The number of array elements in use.
    float offset = 0;
    float array[6] = {};
};

struct AIFillStyle {
    AIColor color;
    AIBoolean overprint = 0;
};
struct AIStrokeStyle {
    AIColor color;
    AIBoolean overprint = 0;
    double width = 1;
    AIDashStyle dash;
    AILineCap cap = kAIButtCap;
    AILineJoin join = kAIMiterJoin;
    double miterLimit = 4;
};

struct AIPathStyle {
    AIBoolean fillPaint = 0, strokePaint = 0;
    AIFillStyle fill;
    AIStrokeStyle stroke;
    AIBoolean clip = 0, lockClip = 0, evenodd = 0;
    double resolution = 800;
};

/// Which members of a path style are common to the selection, or to be applied.
struct AIPathStyleMap {
    AIBoolean fillPaint = 0, strokePaint = 0, fillColor = 0, fillOverprint = 0, strokeColor = 0, strokeOverprint = 0,
              strokeWidth = 0, dash = 0, cap = 0, join = 0, miterLimit = 0, clip = 0, lockClip = 0, evenodd = 0,
              resolution = 0;
};

struct AIPathStyleSuite {
    static constexpr SuiteId id{"AI Path Style Suite", {1011, 1012, 1013, 1013}};
    Operation<AIArtHandle, AIPathStyle*> style;
    Operation<AIArtHandle, const AIPathStyle*> setStyle;
    // With nothing selected, these read and set the style for new art.
    Operation<AIPathStyle*, AIPathStyleMap*, void* /*advanced, null*/> currentStyle;
    Operation<const AIPathStyle*, const AIPathStyleMap* /*or null: all*/, void* /*advanced, null*/> setCurrentStyle;
};

struct AIRealBezier {
    AIRealPoint p0, p1, p2, p3;
};

struct AIRealBezierSuite {
    static constexpr SuiteId id{"AI Real Bezier Suite", {1002, 1003, 1004, 1004}};
    Operation<const AIRealBezier*, double /*t*/, AIRealPoint*> point;
    Operation<const AIRealBezier*, double /*t*/, AIRealPoint*> tangent;
    Operation<const AIRealBezier*, double /*t*/, AIRealBezier* /*first*/, AIRealBezier* /*second*/> divide;
    Operation<const AIRealBezier*, double /*flatness*/, double*> length;
    Operation<const AIRealBezier*, double /*length*/, double /*total*/, double /*flatness*/, double* /*t*/> tAtLength;
    /// Moves the two handles as little as needed for the curve to pass the point at t.
    Operation<AIRealBezier*, double /*t*/, const AIRealPoint*> adjust;
};

struct AIShapeConstructionSuite {
    static constexpr SuiteId id{"AI Shape Construction Suite", {1004, 1005, 1006, 1006}};
    Operation<const AIRealPoint*, const AIRealPoint*, double* /*width*/, double* /*height*/, AIArtHandle*> rectangle;
    Operation<const AIRealPoint*, const AIRealPoint*, double /*horizontal radius*/, double /*vertical radius*/,
              AIArtHandle*>
        roundedRectangle;
    Operation<const AIRealPoint*, double /*width*/, double /*height*/, AIBoolean /*centred*/, AIArtHandle*> oval;
    Operation<std::int16_t /*points*/, const AIRealPoint* /*centre*/, double /*first radius*/, double /*second*/,
              AIArtHandle*>
        star;
    Operation<std::int16_t /*sides*/, double /*x*/, double /*y*/, double /*radius*/, AIArtHandle*> polygon;
    Operation<std::int16_t /*sides*/, const AIRealPoint* /*centre*/, const AIRealPoint* /*vertex*/, AIArtHandle*>
        polygonByVertex;
};

inline constexpr std::int32_t kExpandStroke = 4;

struct AIExpandSuite {
    static constexpr SuiteId id{"AI Expand Suite", {1002, 1003, 1004, 1004}};
    Operation<AIArtHandle, std::int32_t /*flags*/, std::int32_t /*steps*/> expand;
};

enum AIColorConversionSpace : std::int32_t { kGraySpace = 1, kRGBSpace = 2, kCMYKSpace = 4, kLabSpace = 7 };

struct AIColorConversionSuite {
    static constexpr SuiteId id{"AI Color Conversion Suite", {1008, 1009, 1010, 1010}};
    Operation<AIColorConversionSpace /*from*/, AIColorConversionSpace /*to*/, const float* /*in*/, float* /*out*/,
              std::int32_t /*options*/, AIBoolean* /*in gamut*/>
        convert;
};

struct AICustomColor {
    std::int32_t kind = 0;  // 0 CMYK, 1 RGB, 2 Lab
    double values[4] = {};
    std::int32_t flags = 0;
};

struct AICustomColorSuite {
    static constexpr SuiteId id{"AI Custom Color Suite", {1006, 1007, 1008, 1008}};
    Operation<const AICustomColor*, const ai::UnicodeString*, AICustomColorHandle*> newColor;
    Operation<AICustomColorHandle, AICustomColor*> definition;
    Operation<AICustomColorHandle, ai::UnicodeString*> name;
};

struct AIPatternSuite {
    static constexpr SuiteId id{"AI Pattern Suite", {1008, 1009, 1010, 1010}};
    Operation<AIPatternHandle*> newPattern;
    Operation<AIPatternHandle> remove;
    Operation<AIPatternHandle, AIBoolean*> valid;
    Operation<std::int32_t*> count;
    Operation<std::int32_t, AIPatternHandle*> nthPattern;
    Operation<AIPatternHandle, AIArtHandle*> art;
    Operation<AIPatternHandle, AIArtHandle> setArt;
    Operation<AIPatternHandle, ai::UnicodeString*> name;
    Operation<AIPatternHandle, const ai::UnicodeString*> setName;
    /// This works for symbols too.
    Operation<AIPatternHandle, AIRealRect*> tileBounds;
};

struct AISymbolSuite {
    static constexpr SuiteId id{"AI Symbol Suite", {1005, 1006, 1007, 1007}};
    Operation<AIArtHandle, std::int32_t /*registration point, 5*/, AIPatternHandle*> newSymbol;
    Operation<AIPatternHandle> remove;
    Operation<AIPatternHandle, AIBoolean*> valid;
    Operation<std::int32_t*, AIBoolean /*unlisted too*/> count;
    Operation<AIDocumentHandle, std::int32_t*> countInDocument;
    Operation<AIDocumentHandle, std::int32_t, AIPatternHandle*> nthSymbolInDocument;
    Operation<AIPatternHandle, AIArtHandle*> art;
    Operation<AIPatternHandle, AIArtHandle> setArt;
    Operation<AIPatternHandle, ai::UnicodeString*> name;
    Operation<AIPatternHandle, const ai::UnicodeString*> setName;
    Operation<AIPatternHandle, const AIRealPoint* /*centre*/, AIPaintOrder, AIArtHandle /*reference*/, AIArtHandle*>
        newInstance;
    Operation<AIArtHandle, AIPatternHandle*> symbolOfInstance;
    Operation<AIArtHandle, AIPatternHandle> setSymbolOfInstance;
    Operation<AIArtHandle, AIRealMatrix*> instanceMatrix;
};

struct AIGradientStop {
    double midPoint = 50, rampPoint = 0;  // percent
    AIColor color;
    double opacity = 1;
};

enum AIGradientType : std::int16_t { kLinearGradient = 0, kRadialGradient = 1 };

struct AIGradientSuite {
    static constexpr SuiteId id{"AI Gradient Suite", {1007, 1008, 1009, 1009}};
    Operation<AIGradientHandle*> newGradient;
    Operation<AIGradientHandle> remove;
    Operation<AIGradientHandle, AIBoolean*> valid;
    Operation<std::int32_t*> count;
    Operation<std::int32_t, AIGradientHandle*> nthGradient;
    Operation<AIGradientHandle, AIGradientType*> type;
    Operation<AIGradientHandle, AIGradientType> setType;
    Operation<AIGradientHandle, ai::UnicodeString*> name;
    Operation<AIGradientHandle, const ai::UnicodeString*> setName;
    Operation<AIGradientHandle, std::int32_t*> stopCount;
    Operation<AIGradientHandle, std::int32_t, AIGradientStop*> stop;
    Operation<AIGradientHandle, std::int32_t, const AIGradientStop*> setStop;
    // The host makes the new stop itself and tells what it made or took away.
    Operation<AIGradientHandle, std::int32_t, AIGradientStop*> insertStop;
    Operation<AIGradientHandle, std::int32_t, AIGradientStop*> deleteStop;
    Operation<AIGradientHandle, double /*percent*/, AIColor*> colourAt;
};
