#pragma once

#include "foundation/json/Node.h"

#include <memory>
#include <optional>
#include <string>

namespace kel::plugin {

using utils::Ref;

/// A typed view of one node of a JSON tree. Whatever is read or written goes to the node, so every tree that holds it
/// sees the change at once. Values are made anew for each caller; several may stand for one node. Setters answer
/// whether the node took the value.
class PersistentData {
public:
    enum class Type : int {
        array = 10,
        artboardPoint = 20,
        artboardRect = 30,
        artColor = 40,
        boolean = 50,
        color = 60,
        dictionary = 70,
        font = 80,
        matrix = 90,
        number = 100,
        point = 130,
        rect = 140,
        size = 150,
        string = 160,
        record = 1000
    };

    virtual ~PersistentData() = default;
    PersistentData(const PersistentData&) = delete;
    PersistentData& operator=(const PersistentData&) = delete;

    Type dataType() const { return type_; }
    /// The name under which the value is stored. It is set before the value is added to a container.
    const std::string& key() const { return node_->name(); }
    void setKey(const std::string& key) { node_->setName(key); }
    const Ref<json::Node>& dataNode() const { return node_; }

protected:
    PersistentData(Ref<json::Node> node, Type type) : node_(std::move(node)), type_(type) {}

    json::Node& node() const { return *node_; }
    /// Passes on the result of a write. The first successful write settles the value's `Claim`.
    bool written(bool done) const {
        if (done && claim_) claim_->settle();
        return done;
    }

    /// The value of a node in this container; null when it is of another kind than `Value`.
    template <class Value>
    std::unique_ptr<Value> valueOf(const Ref<json::Node>& node) const;
    /// Returns the value of a node of any kind.
    std::unique_ptr<PersistentData> valueOf(const Ref<json::Node>& node) const;
    /// Adds a new value to this object. When its name is taken, the value gets a `Claim` instead.
    void place(PersistentData& value) const;
    /// A value shares the claim of its container, so that writing to the value settles it.
    void enclose(PersistentData& value) const { value.claim_ = claim_; }

private:
    /// A value was asked for under a name that a member of another kind has. That member stays for as long as nothing
    /// is written to the value, or to anything in it.
    struct Claim {
        Ref<json::Node> container, node;
        std::shared_ptr<Claim> outer;

        void settle();
    };

    Ref<json::Node> node_;
    std::shared_ptr<Claim> claim_;
    Type type_;
};

/// Returns the typed value that the node stands for, or null for a null node.
std::unique_ptr<PersistentData> persistentValue(const Ref<json::Node>& node);
std::optional<PersistentData::Type> storedType(const json::Node* node);

template <class Value>
std::unique_ptr<Value> PersistentData::valueOf(const Ref<json::Node>& node) const {
    if (storedType(node.get()) != Value::type) return nullptr;
    auto value = std::make_unique<Value>(node);
    enclose(*value);
    return value;
}

}  // namespace kel::plugin
