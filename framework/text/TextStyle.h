#pragma once

#include "framework/host/values/TextConversion.h"
#include "framework/text/TextObject.h"

#include <string>

namespace kel::plugin {

/// A named style, of characters or of paragraphs. Null arguments never reach the engine.
template <class Style, class Engine, class Features>
class TextStyle : public TextObject<Style, Engine> {
public:
    using TextObject<Style, Engine>::TextObject;

    /// The name is cut at `shortTextLimit`.
    std::string name() const {
        const auto copy = [this](char16_t* units, int limit) { return engine_.GetName(units, limit); };
        return uStringToStdString(ai::UnicodeString(unitsFromEngine(shortTextLimit, copy)));
    }
    /// This and `setParent` return false when the engine refuses.
    bool setName(const std::string& name) { return engine_.SetName(stdStringToUString(name).as_ASUnicode()); }

    bool hasParent() const { return engine_.HasParent(); }
    Ref<Style> parent() const { return hasParent() ? Style::acquire(engine_.GetParent().GetRef()) : nullptr; }
    bool setParent(const Style* parent) { return parent && engine_.SetParent(parent->engineObject()); }

    /// Returns the attributes that the style itself assigns. Changes to them reach the style only through
    /// `setFeatures`.
    Ref<Features> features() const { return Features::acquire(engine_.GetFeatures().GetRef()); }
    void setFeatures(const Features* features) {
        if (features) engine_.SetFeatures(features->engineObject());
    }
    void replaceOrAddFeatures(const Features* features) {
        if (features) engine_.ReplaceOrAddFeatures(features->engineObject());
    }

protected:
    using TextObject<Style, Engine>::engine_;
};

}  // namespace kel::plugin
