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

    /// Cut at `shortTextLimit`.
    std::string name() const {
        const auto copy = [this](char16_t* units, int limit) { return engine_.GetName(units, limit); };
        return uStringToStdString(ai::UnicodeString(unitsFromEngine(shortTextLimit, copy)));
    }
    /// False when the engine refuses; this also goes for the parent.
    bool setName(const std::string& name) { return engine_.SetName(stdStringToUString(name).as_ASUnicode()); }

    bool hasParent() const { return engine_.HasParent(); }
    Ref<Style> parent() const { return hasParent() ? Style::acquire(engine_.GetParent().GetRef()) : nullptr; }
    bool setParent(const Style* parent) { return parent && engine_.SetParent(parent->engineObject()); }

    /// The attributes that the style itself assigns. Changing them changes the style only when it takes them back.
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
