#pragma once

// What the plug-in holds references to besides stories, frames, fonts and styles: objects made anew for every call that
// hands one out, kept by the plug-in's references alone.

#include "platform/host/text/PointText.h"

namespace platform::host {

/// Returns the kind under which scripts count references: "TextRange" for "ATE TextRange Suite".
template <class Reference>
const char* engineKind() {
    static const std::string kind = [] {
        const std::string_view name = ATE::engineSuiteId<Reference>.name;
        return std::string(name.substr(4, name.size() - 10));
    }();
    return kind.c_str();
}

template <class Reference, class Data>
class EngineObject final : public Lent, public Handled<EngineObject<Reference, Data>, Reference*>, public Data {
public:
    explicit EngineObject(Data data) : Data(std::move(data)) {}
    const char* kind() const override { return engineKind<Reference>(); }
    Home* home() const override {
        if constexpr (requires { this->story; }) {
            return this->story->home();
        } else {
            return nullptr;
        }
    }
};

/// The data of suites that have no objects.
struct Nothing {};

struct RangeData {
    Ref<Story> story;
    std::int32_t start, end;
    /// Attributes set while the range was empty, for text that will be inserted there.
    std::optional<TextFormat> waiting = {};

    /// The text may have become shorter meanwhile.
    TextSpan span() const { return story->clamped(start, end); }
};
using Range = EngineObject<ATE::_TextRange, RangeData>;

struct RangesData {
    std::vector<Ref<Range>> ranges;
};
using Ranges = EngineObject<ATE::_TextRanges, RangesData>;

struct ParagraphData {
    Ref<Story> story;
    TextSpan span;
};
using Paragraph = EngineObject<ATE::_Paragraph, ParagraphData>;

struct LineData {
    Ref<Story> story;
    TextLine line;
};
using Line = EngineObject<ATE::_TextLine, LineData>;

struct GlyphsData {
    Ref<Story> story;
    Ref<Line> line;
    GlyphRun run;
};
using Glyphs = EngineObject<ATE::_GlyphRun, GlyphsData>;

struct AttributesData {
    Attributes attributes;
};
using CharFeatures = EngineObject<ATE::_CharFeatures, AttributesData>;
using ParaFeatures = EngineObject<ATE::_ParaFeatures, AttributesData>;

/// Looks of a text in order, one for each stretch that has its own.
struct InspectedData {
    std::vector<TextFormat> formats;
};
using CharInspector = EngineObject<ATE::_CharInspector, InspectedData>;
using ParaInspector = EngineObject<ATE::_ParaInspector, InspectedData>;

struct StylesData {
    Ref<Stories> stories;
    TextStyle::Kind of;
    std::vector<Ref<TextStyle>> shown;
};
using CharStyles = EngineObject<ATE::_CharStyles, StylesData>;
using ParaStyles = EngineObject<ATE::_ParaStyles, StylesData>;

struct PaintData {
    std::shared_ptr<const TextPaint> paint;
};
using Paint = EngineObject<ATE::_ApplicationPaint, PaintData>;

struct TabStopData {
    TabStopValues values;
};
using TabStop = EngineObject<ATE::_TabStop, TabStopData>;

struct TabStopsData {
    /// The stops are sorted by position.
    std::vector<Ref<TabStop>> stops;
};
using TabStops = EngineObject<ATE::_TabStops, TabStopsData>;

template <class Element>
struct ArrayData {
    std::vector<Element> elements;
};
template <class Reference, class Element>
using EngineArray = EngineObject<Reference, ArrayData<Element>>;
using Reals = EngineArray<ATE::_ArrayReal, float>;

template <class Item>
struct IteratorData {
    std::vector<Item> items;
    std::size_t position = 0;
};
template <class Reference, class Item>
using EngineIterator = EngineObject<Reference, IteratorData<Ref<Item>>>;
using Words = EngineIterator<ATE::_WordsIterator, Range>;

}  // namespace platform::host
