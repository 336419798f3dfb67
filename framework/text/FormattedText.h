#pragma once

#include "framework/text/TextBody.h"

namespace kel::plugin {

class TextCharFeatures;
class TextCharInspector;
class TextParaFeatures;
class TextParaInspector;

/// What one range and a set of ranges have in common: their text can be selected and formatted. Null arguments change
/// nothing.
template <class Wrapper, class Engine>
class FormattedText : public TextBody<Wrapper, Engine> {
public:
    using TextBody<Wrapper, Engine>::TextBody;

    void select(bool addToSelection) { engine_.Select(addToSelection); }
    void deselect() { engine_.DeSelect(); }
    void changeCase(ATE::CaseChangeType kind) { engine_.ChangeCase(kind); }

    // Local attributes are set on the text itself; the unique ones include those from its styles. Each call returns a
    // new set, which assigns only the attributes that are the same throughout the text.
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

    void clearNamedCharStyle() { engine_.ClearNamedCharStyle(); }
    void clearNamedParaStyle() { engine_.ClearNamedParaStyle(); }

protected:
    using TextBody<Wrapper, Engine>::engine_;
};

}  // namespace kel::plugin
