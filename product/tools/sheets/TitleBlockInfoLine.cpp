/*
 * Wraps one preference object as a line with a switch, a label and a text, and makes sure that
 * those members exist before an accessor looks them up.
 */
#include "product/tools/sheets/TitleBlockInfoLine.h"

#include <utility>

namespace kel::dv {

using json::Node;

TitleBlockInfoLine::TitleBlockInfoLine(utils::Ref<Node> object) : PersistentVersionedData(std::move(object)) {
    // `addMember` refuses a name that is taken, so stored values stay.
    node().addMember(Node::createBool("Enabled", false));
    node().addMember(Node::createStr("Label", ""));
    node().addMember(Node::createStr("Text", ""));
}

// The other constructor runs first and adds the members, since the setters look up existing ones.
TitleBlockInfoLine::TitleBlockInfoLine(bool enabled, const std::string& label, const std::string& text,
                                       const std::string& version)
    : TitleBlockInfoLine(Node::create(Node::Type::object, "")) {
    setEnabled(enabled);
    setLabel(label);
    setText(text);
    setVersionString(version);
}

bool TitleBlockInfoLine::enabled() const {
    const utils::Ref<Node> member = node().member("Enabled");
    // A stored value that is not a boolean counts as switched off.
    return member->nodeType() == Node::Type::boolean && member->boolValue();
}

}  // namespace kel::dv
