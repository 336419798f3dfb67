#pragma once

#include "framework/persistence/PersistentVersionedData.h"

#include <string>

namespace kel::dv {

/// One line of information in a title block, as it is kept in the preferences. A setter answers false, and changes
/// nothing, when its member is of another kind.
class TitleBlockInfoLine : public plugin::PersistentVersionedData {
public:
    /// Adds the members that are missing.
    explicit TitleBlockInfoLine(utils::Ref<json::Node> object);
    TitleBlockInfoLine(bool enabled, const std::string& label, const std::string& text, const std::string& version);

    bool enabled() const;
    std::string label() const { return node().member("Label")->stringValue(); }
    std::string text() const { return node().member("Text")->stringValue(); }
    bool setEnabled(bool enabled) { return node().member("Enabled")->setBoolValue(enabled); }
    bool setLabel(const std::string& label) { return node().member("Label")->setStringValue(label); }
    bool setText(const std::string& text) { return node().member("Text")->setStringValue(text); }
};

}  // namespace kel::dv
