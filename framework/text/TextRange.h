#pragma once

#include "framework/text/TextObject.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::plugin {

class TextArt;
class TextCharFeatures;
class TextCharInspector;
class TextCharStyleSet;
class TextPara;
class TextParaFeatures;
class TextParaInspector;
class TextParaStyleSet;
class TextRangeSet;
class TextStory;
class TextWord;

/// A stretch of a story, through which text is read and edited. Offsets and sizes count UTF-16 units.
class TextRange : public TextObject<TextRange, ATE::ITextRange> {
public:
    using TextObject::TextObject;

    ATE::ITextRange iTextRange() const { return engine_; }
    /// A range of its own over the same text.
    Ref<TextRange> duplicate() const { return acquire(engine_.Clone().GetRef()); }

    int start() const { return engine_.GetStart(); }
    int end() const { return engine_.GetEnd(); }
    int size() const { return engine_.GetSize(); }
    // These change what the range covers, not the text.
    void setStart(int start) { engine_.SetStart(start); }
    void setEnd(int end) { engine_.SetEnd(end); }
    void setRange(int start, int end) { engine_.SetRange(start, end); }
    /// Answers how far it got.
    int move(int distance) { return engine_.Move(distance); }
    void collapse(ATE::CollapseDirection direction) { engine_.Collapse(direction); }

    /// Every end of a paragraph becomes the given text; line feeds stay.
    std::string contents(const std::string& newline) const;
    // Goes in as it is: a line feed breaks the line, a carriage return ends the paragraph. The range grows over it.
    void insertAfter(const std::string& text);
    void insertBefore(const std::string& text);
    void insertAfter(const TextRange* text);
    void insertBefore(const TextRange* text);
    void remove() { engine_.Remove(); }
    void changeCase(ATE::CaseChangeType kind) { engine_.ChangeCase(kind); }
    void fitHeadlines() { engine_.FitHeadlines(); }

    Ref<TextStory> story() const;
    /// Goes to the same offsets in another story.
    void setStory(const TextStory*);
    void select(bool addToSelection) { engine_.Select(addToSelection); }
    void deselect() { engine_.DeSelect(); }
    /// What is selected inside.
    Ref<TextRangeSet> selections() const;

    // Attributes set on the text itself; the unique ones take in its styles. Each call gives a new set, in which only
    // those are assigned that are the same all over the range.
    bool hasLocalCharFeatures() const { return engine_.HasLocalCharFeatures(); }
    bool hasLocalParaFeatures() const { return engine_.HasLocalParaFeatures(); }
    Ref<TextCharFeatures> localCharFeatures() const;
    Ref<TextParaFeatures> localParaFeatures() const;
    Ref<TextCharFeatures> uniqueCharFeatures() const;
    Ref<TextParaFeatures> uniqueParaFeatures() const;
    /// Attributes that the set does not assign are removed from the text.
    void setLocalCharFeatures(const TextCharFeatures*);
    void setLocalParaFeatures(const TextParaFeatures*);
    /// Attributes that the set does not assign stay.
    void replaceOrAddLocalCharFeatures(const TextCharFeatures*);
    void replaceOrAddLocalParaFeatures(const TextParaFeatures*);
    void clearLocalCharFeatures() { engine_.ClearLocalCharFeatures(); }
    void clearLocalParaFeatures() { engine_.ClearLocalParaFeatures(); }
    Ref<TextCharInspector> charInspector() const;
    Ref<TextParaInspector> paraInspector() const;

    /// False when there is no style of that name.
    bool setNamedCharStyle(const std::string& name);
    bool setNamedParaStyle(const std::string& name);
    void clearNamedCharStyle() { engine_.ClearNamedCharStyle(); }
    void clearNamedParaStyle() { engine_.ClearNamedParaStyle(); }
    Ref<TextCharStyleSet> namedCharStyles() const;
    Ref<TextParaStyleSet> namedParaStyles() const;

    std::vector<Ref<TextWord>> words() const;
    std::vector<Ref<TextPara>> paragraphs() const;
    /// Stretches of equal attributes.
    std::vector<Ref<TextRange>> runs() const;
    std::vector<std::unique_ptr<TextArt>> textFrames() const;
};

}  // namespace kel::plugin
