#pragma once

#include "framework/text/TextObject.h"

#include <string>

namespace kel::plugin {

/// A tab stop. A change to it shows in a text once its set has been given to the text's paragraph features.
class TextTabStop : public TextObject<TextTabStop, ATE::ITabStop> {
public:
    using TextObject::TextObject;

    ATE::ITabStop iTabStop() const { return engine_; }

    ATE::TabType tabType() const { return engine_.GetTabType(); }
    void setTabType(ATE::TabType type) { engine_.SetTabType(type); }
    /// Hosts 15 and 16 keep it in single precision.
    double position() const { return engine_.GetPosition(); }
    void setPosition(double position) { engine_.SetPosition(position); }

    bool hasLeader() const { return engine_.HasLeader(); }
    /// The leader is the text that fills the gap. It is cut at `shortTextLimit`.
    std::string leader() const;
    void setLeader(const std::string& text);

    /// Returns an empty result when there is none.
    std::string decimalChar() const;
    /// Takes the first UTF-16 unit of the text; an empty text changes nothing.
    void setDecimalChar(const std::string& text);
};

}  // namespace kel::plugin
