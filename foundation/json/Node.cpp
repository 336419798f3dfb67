/*
 * Builds, reads, changes, copies and frees trees of counted nodes. The kind of a node is the
 * alternative that `value_` holds, and a container owns one count of each child through a plain
 * pointer, so whatever fills or empties a list must also settle the count and `parent_`. An object
 * may hold a shared text instead of members: `share` writes it, and `members()` parses it back on
 * first use, even on a const node. Code that must leave the shared form alone asks `std::get_if`
 * instead.
 */
#include "foundation/json/Node.h"

#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "foundation/numbers/Numbers.h"
#include "foundation/text/NumberText.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::json {

Ref<Node> Node::create(Type type, std::string_view name) {
    const auto make = [&](Value value) { return Ref<Node>::adopt(new Node(name, std::move(value))); };
    switch (type) {
        case Type::null:
            return make({});
        case Type::boolean:
            return make(false);
        case Type::number:
            return make(0.0);
        case Type::string:
            return make(std::string());
        case Type::array:
            return make(Elements());
        case Type::object:
            return make(Members());
    }
    return {};
}

Ref<Node> Node::createStr(std::string_view name, std::string value) {
    return Ref<Node>::adopt(new Node(name, std::move(value)));
}

Ref<Node> Node::createFloat(std::string_view name, double value) { return Ref<Node>::adopt(new Node(name, value)); }

// Numbers are held as doubles, so whole values beyond 2^53 can be rounded: 9007199254740993 is
// kept as 9007199254740992.
Ref<Node> Node::createInt(std::string_view name, long long value) {
    return createFloat(name, static_cast<double>(value));
}

Ref<Node> Node::createBool(std::string_view name, bool value) { return Ref<Node>::adopt(new Node(name, value)); }

// An object held as a shared text is copied with that text alone, without parsing it.
Ref<Node> Node::clone() const {
    // The list of children is copied whole, in order and without spare room. Then each gives way to its own copy.
    Node* const copy = new Node(name_, value_);
    // Until this has run for a child, the copied list still points to the original's child, on
    // which the copy has no count. `detach` hands the new child's first count to the list.
    const auto copyOf = [copy](const Node* child) {
        Node* const own = child->clone().detach();
        own->parent_ = copy;
        return own;
    };
    if (auto* members = std::get_if<Members>(&copy->value_)) {
        members->replaceEach(copyOf);
    } else if (auto* elements = std::get_if<Elements>(&copy->value_)) {
        std::ranges::transform(*elements, elements->begin(), copyOf);
    }
    return Ref<Node>::adopt(copy);
}

// Members are compared in name order, so the order of adding does not matter, and a shared text is
// parsed for it. Elements must match in order, but their names do not count.
bool Node::hasSameValue(const Node& other) const {
    if (nodeType() != other.nodeType()) return false;
    switch (nodeType()) {
        case Type::string:
            return std::get<std::string>(value_) == std::get<std::string>(other.value_);
        case Type::array:
            return std::ranges::equal(*elements(), *other.elements(),
                                      [](const Node* a, const Node* b) { return a->hasSameValue(*b); });
        case Type::object:
            return std::ranges::equal(*members(), *other.members(), [](const auto& a, const auto& b) {
                return a.first == b.first && a.second->hasSameValue(*b.second);
            });
        // Null, bool and number end up here. NaN differs from itself, so a node that holds it does
        // not even match its own clone.
        default:
            // The sign of zero is written too.
            return doubleValue() == other.doubleValue() &&
                   std::signbit(doubleValue()) == std::signbit(other.doubleValue());
    }
}

void Node::release() {
    if (--holders_ > 0) return;
    // Trees from outside can be deep: they are taken apart along a list, not by recursion.
    // Nodes that nobody holds have no parent, so that pointer links them.
    parent_ = nullptr;
    // `unheld` is the head of the list. Each round takes off one node, puts those children in
    // front whose count falls to 0, and deletes the node. A child that somebody else still holds
    // lives on as a root without a parent.
    for (Node* unheld = this; unheld;) {
        Node* const node = std::exchange(unheld, unheld->parent_);
        const auto letGo = [&](Node* child) {
            child->parent_ = --child->holders_ == 0 ? std::exchange(unheld, child) : nullptr;
        };
        if (const Elements* elements = node->elements()) {
            for (Node* child : *elements) letGo(child);
        } else if (const auto* members = std::get_if<Members>(&node->value_)) {
            for (const auto& [name, child] : *members) letGo(child);
        }
        delete node;
    }
}

// The index of the alternative gives the bit: a string has index 3, and 1 << 3 is 8. The shared
// form, at index 6, has no bit of its own and counts as an object.
Node::Type Node::nodeType() const { return sharedText() ? Type::object : Type{1 << value_.index()}; }

bool Node::boolValue() const {
    const bool* value = std::get_if<bool>(&value_);
    return value && *value;
}

long long Node::intValue() const { return utils::round(doubleValue()); }

// A string gives 0 even if it spells a number.
double Node::doubleValue() const {
    if (const double* value = std::get_if<double>(&value_)) return *value;
    return boolValue() ? 1 : 0;
}

std::string Node::stringValue() const {
    if (const auto* text = std::get_if<std::string>(&value_)) return *text;
    if (const double* value = std::get_if<double>(&value_)) return utils::dtoa(*value);
    if (const bool* value = std::get_if<bool>(&value_)) return *value ? "true" : "false";
    return {};
}

// `T` must be exactly the alternative that is held, which is why `setIntValue` converts to double
// first. On a mismatch the old value stays.
template <class T>
bool Node::set(T value) {
    T* held = std::get_if<T>(&value_);
    if (held) *held = std::move(value);
    return held;
}

bool Node::setBoolValue(bool value) { return set(value); }
bool Node::setIntValue(long long value) { return set(static_cast<double>(value)); }
bool Node::setDoubleValue(double value) { return set(utils::toFinite(value)); }
bool Node::setStringValue(std::string value) { return set(std::move(value)); }

const Node::Elements* Node::elements() const { return std::get_if<Elements>(&value_); }

const Members* Node::members() const {
    if (sharedText()) readSharedText();
    return std::get_if<Members>(&value_);
}

// The call to `members()` comes first because it replaces a shared text with nodes; only then does
// `std::get` find the list.
Members* Node::ownMembers() { return members() ? &std::get<Members>(value_) : nullptr; }

unsigned Node::elementsCount() const { return elements() ? static_cast<unsigned>(elements()->size()) : 0; }
unsigned Node::membersCount() const { return members() ? static_cast<unsigned>(members()->size()) : 0; }

Ref<Node> Node::element(unsigned index) const {
    return index < elementsCount() ? Ref<Node>::share((*elements())[index]) : nullptr;
}

Ref<Node> Node::member(std::string_view name) const {
    return members() ? Ref<Node>::share(members()->find(name)) : nullptr;
}

/// Keeps the tree free of cycles.
bool Node::mayHold(const Node* node) const {
    // Walks from this node up to the root, so the cost grows with the depth. Meeting `node` on the
    // way means that it is this node or an ancestor.
    if (!node) return false;
    for (const Node* holder = this; holder; holder = holder->parent_) {
        if (holder == node) return false;
    }
    return true;
}

bool Node::addElement(Ref<Node> node) {
    auto* elements = std::get_if<Elements>(&value_);
    if (!elements || !mayHold(node.get())) return false;
    // The `Ref` gives up its count only after the list has taken the pointer. If growing the list
    // throws, the node is still released properly.
    elements->push_back(node.get());
    node.detach()->parent_ = this;
    return true;
}

bool Node::addMember(Ref<Node> node) {
    Members* const members = ownMembers();
    if (!members || !mayHold(node.get()) || !members->add(node->name_, node.get())) return false;
    node.detach()->parent_ = this;
    return true;
}

bool Node::removeElement(unsigned index) {
    if (index >= elementsCount()) return false;
    auto& elements = std::get<Elements>(value_);
    // Takes over the count that the list had. The child thus outlives the erasing and the clearing
    // of its parent, and goes on return unless somebody else holds it.
    const auto child = Ref<Node>::adopt(elements[index]);
    elements.erase(elements.begin() + index);
    child->parent_ = nullptr;
    return true;
}

bool Node::removeMember(const Node* node) {
    // Comparing the pointer keeps another node of the same name from being removed.
    if (!node || !members() || members()->find(node->name()) != node) return false;
    auto& members = std::get<Members>(value_);
    const auto child = Ref<Node>::adopt(members.find(node->name()));
    members.remove(child->name());
    child->parent_ = nullptr;
    return true;
}

const SharedText* Node::sharedText() const {
    const auto* text = std::get_if<Ref<SharedText>>(&value_);
    return text ? text->get() : nullptr;
}

// The reference points into this node's value, so it ends when `members()` parses the text. Copy
// the `Ref` to keep the text longer. On anything but an object, `std::get` throws.
const Ref<SharedText>& Node::share() {
    if (!sharedText()) setSharedText(SharedText::of(serialize(this, false, sharedLevel)));
    return std::get<Ref<SharedText>>(value_);
}

bool Node::setSharedText(Ref<SharedText> text) {
    if (nodeType() != Type::object || !text) return false;
    if (const auto* members = std::get_if<Members>(&value_)) {
        // Gives back the list's count of each child, after clearing the parent for those that live
        // on elsewhere. The pointers must not be used after this; the assignment below drops them.
        for (const auto& [name, child] : *members) Ref<Node>::adopt(child)->parent_ = nullptr;
    }
    value_ = std::move(text);
    return true;
}

void Node::readSharedText() const {
    const Ref<Node> read = parseObject(sharedText()->text());
    // Taking the value out leaves the parsed root without children, so its release does not touch
    // them. A text that is not accepted becomes an empty object. The children still name the old
    // root as parent, hence the loop.
    value_ = read ? std::exchange(read->value_, {}) : Value(Members());
    // Nodes are only ever made on the heap, and never constant.
    for (const auto& [name, child] : std::get<Members>(value_)) child->parent_ = const_cast<Node*>(this);
}

// A member's whole subtree is searched before the next member, so a deep match can come before a
// shallow one. Shared texts on the way are parsed.
Ref<Node> Node::find(std::string_view name) {
    if (this->name() == name) return Ref<Node>::share(this);
    if (members()) {
        for (const auto& [key, child] : *members()) {
            if (auto found = child->find(name)) return found;
        }
    } else if (elements()) {
        for (Node* child : *elements()) {
            if (auto found = child->find(name)) return found;
        }
    }
    return {};
}

}  // namespace kel::json
