#pragma once

#include "framework/text/TextObject.h"

#include <memory>
#include <vector>

namespace kel::plugin {

class Art;
class TextLine;
class TextRange;
class TextStory;

/// Views a piece of art as text. It looks the text up at every call; for art without text it answers 0, false, null or
/// an empty list, and does nothing.
class TextArt {
public:
    /// With `owns`, the view deletes the wrapper (never the art itself) when it is destroyed.
    TextArt(Art* art, bool owns);
    /// The copy has a wrapper of its own.
    TextArt(const TextArt& other);
    TextArt& operator=(const TextArt&) = delete;
    ~TextArt();

    /// The art that shows a frame of the engine; null for none.
    static std::unique_ptr<TextArt> ofFrame(const ATE::ITextFrame&);
    /// Frames without art are left out.
    static std::vector<std::unique_ptr<TextArt>> ofFrames(const ATE::ITextFramesIterator&);

    /// Returns null for art without text.
    ATE::ITextFrame iTextFrame() const;
    /// Each call returns a new range over the whole text, including text that overflows the frame.
    Ref<TextRange> textRange() const;
    Ref<TextStory> parentStory() const;
    std::vector<Ref<TextLine>> textLines() const;

    // Rows and columns apply to area text.
    int rowCount() const { return ask(&ATE::ITextFrame::GetRowCount<>); }
    void setRowCount(int count) { tell(&ATE::ITextFrame::SetRowCount<>, count); }
    int columnCount() const { return ask(&ATE::ITextFrame::GetColumnCount<>); }
    void setColumnCount(int count) { tell(&ATE::ITextFrame::SetColumnCount<>, count); }
    bool rowMajorOrder() const { return ask(&ATE::ITextFrame::GetRowMajorOrder<>); }
    void setRowMajorOrder(bool byRows) { tell(&ATE::ITextFrame::SetRowMajorOrder<>, byRows); }
    double rowGutter() const { return ask(&ATE::ITextFrame::GetRowGutter<>); }
    void setRowGutter(double gutter) { tell(&ATE::ITextFrame::SetRowGutter<>, gutter); }
    double columnGutter() const { return ask(&ATE::ITextFrame::GetColumnGutter<>); }
    void setColumnGutter(double gutter) { tell(&ATE::ITextFrame::SetColumnGutter<>, gutter); }
    double spacing() const { return ask(&ATE::ITextFrame::GetSpacing<>); }
    void setSpacing(double spacing) { tell(&ATE::ITextFrame::SetSpacing<>, spacing); }
    bool opticalAlignment() const { return ask(&ATE::ITextFrame::GetOpticalAlignment<>); }
    void setOpticalAlignment(bool optical) { tell(&ATE::ITextFrame::SetOpticalAlignment<>, optical); }
    ATE::LineOrientation lineOrientation() const { return ask(&ATE::ITextFrame::GetLineOrientation<>); }
    void setLineOrientation(ATE::LineOrientation way) { tell(&ATE::ITextFrame::SetLineOrientation<>, way); }

    bool selected() const { return ask(&ATE::ITextFrame::GetSelected<>); }
    /// The type is the text engine's own code.
    int frameType() const { return ask(&ATE::ITextFrame::GetType<>); }

private:
    template <class Answer>
    Answer ask(Answer (ATE::ITextFrame::*question)() const) const {
        const ATE::ITextFrame frame = iTextFrame();
        return frame.IsNull() ? Answer{} : (frame.*question)();
    }
    template <class Value>
    void tell(void (ATE::ITextFrame::*change)(const Value&) const, Value value) {
        const ATE::ITextFrame frame = iTextFrame();
        if (!frame.IsNull()) (frame.*change)(value);
    }

    Art* art_;
    std::unique_ptr<Art> owned_;
};

}  // namespace kel::plugin
