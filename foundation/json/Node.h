#pragma once

#include "foundation/containers/Ref.h"
#include "foundation/json/Members.h"
#include "foundation/json/SharedText.h"

#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace kel::json {

using utils::Ref;

/// A value with a name: the one form that preferences, presets and the records in documents have in memory.
///
/// Nodes are shared by counting their holders. A container holds its children; a child only knows its parent. Every
/// setter, and everything that adds or removes, answers whether the node was of the right kind and did it; getters of
/// another kind answer with 0, false, an empty text or null.
class Node {
public:
    enum class Type { null = 1, boolean = 2, number = 4, string = 8, array = 16, object = 32 };

    static Ref<Node> create(Type type, std::string_view name);
    static Ref<Node> createStr(std::string_view name, std::string value);
    /// Stores the value as it is, NaN and infinities included.
    static Ref<Node> createFloat(std::string_view name, double value);
    static Ref<Node> createInt(std::string_view name, long long value);
    static Ref<Node> createBool(std::string_view name, bool value);

    /// Makes a deep copy, which has no parent.
    Ref<Node> clone() const;
    /// Compares the values and everything below them. The two nodes' own names do not count.
    bool hasSameValue(const Node& other) const;

    Node(const Node&) = delete;
    Node& operator=(const Node&) = delete;

    void acquire() { ++holders_; }
    void release();

    const std::string& name() const { return name_.text(); }
    /// An object goes on finding its member under the name that it was added with.
    void setName(std::string_view name) { name_ = name; }
    Type nodeType() const;
    Ref<Node> parent() const { return Ref<Node>::share(parent_); }

    bool boolValue() const;
    bool setBoolValue(bool value);
    /// Rounds halves away from zero. A bool counts as 1 or 0, here and in `doubleValue`.
    long long intValue() const;
    bool setIntValue(long long value);
    double doubleValue() const;
    /// Stores 0 for NaN and the largest finite value for an infinity.
    bool setDoubleValue(double value);
    /// A number reads as its six leading digits, a bool as "true" or "false".
    std::string stringValue() const;
    bool setStringValue(std::string value);

    unsigned elementsCount() const;
    Ref<Node> element(unsigned index) const;
    /// Refuses null, the node itself and any of its ancestors.
    bool addElement(Ref<Node> node);
    bool removeElement(unsigned index);
    /// Returns null unless this is an array.
    const std::vector<Node*>* elements() const;

    unsigned membersCount() const;
    Ref<Node> member(std::string_view name) const;
    /// Refuses what `addElement` refuses, and a name that is taken.
    bool addMember(Ref<Node> node);
    bool removeMember(const Node* node);
    /// The members come in ascending order of their names. Returns null unless this is an object.
    const Members* members() const;

    // An object that many trees have alike can stand as a shared text, which costs next to nothing to read, copy and
    // write. It stays an object: the first look at its members gives it nodes of its own again.
    /// Releases the members of an object and returns the text that stands for them. The node must be an object.
    const Ref<SharedText>& share();
    /// Returns null unless the object is held as a shared text now.
    const SharedText* sharedText() const;
    /// Replaces the members of an object.
    bool setSharedText(Ref<SharedText> text);

    /// Searches this node and its descendants, depth first, for the first node of that name.
    Ref<Node> find(std::string_view name);

private:
    using Elements = std::vector<Node*>;
    /// The alternatives are in the order of `Type`, followed by the shared form of an object.
    using Value = std::variant<std::monostate, bool, double, std::string, Elements, Members, Ref<SharedText>>;

    Node(const Name& name, Value value) : name_(name), value_(std::move(value)) {}
    ~Node() = default;

    template <class T>
    bool set(T value);
    Members* ownMembers();
    void readSharedText() const;
    bool mayHold(const Node* node) const;

    int holders_ = 1;
    Name name_;
    mutable Value value_;
    Node* parent_ = nullptr;
};

}  // namespace kel::json
