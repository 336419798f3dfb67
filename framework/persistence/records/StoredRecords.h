#pragma once

#include "foundation/containers/List.h"
#include "foundation/json/JsonWriter.h"
#include "framework/persistence/records/Stored.h"

namespace kel::plugin {

/// A member that is a list of records with plain names. Copies of the record start with an empty one.
template <class Element>
class StoredRecords : public StoredMember {
public:
    using Elements = utils::List<std::unique_ptr<Element>>;

    StoredRecords(Record& record, const MemberName& name)
        : StoredMember(record, false), node_(find(name, json::Node::Type::array)) {
        if (!node_) node_ = add(name, json::Node::create(json::Node::Type::array, ""));
    }

    /// Returns copies, so changing them does not change the list.
    Elements get() const {
        Elements copies;
        for (unsigned i = 0; i < node_->elementsCount(); ++i) {
            const Ref<json::Node> element = node_->element(i);
            if (element->members()) copies.push_back(std::make_unique<Element>(Element(element, false)));
        }
        return copies;
    }

    /// The list shares the objects of the records.
    void set(const Elements& elements) {
        while (node_->removeElement(0)) {
        }
        for (const auto& element : elements) node_->addElement(element->dataNode());
        written(node_, true);
    }

private:
    void copy(const StoredMember&) override {}
    void copyMarked(const StoredMember&, const ChangeMask&) override {}
    void keepCommon(const StoredMember&, ChangeMask&) const override {}
    void markAll(ChangeMask&) const override {}
    bool equals(const StoredMember& other) const override {
        return json::serialize(node_.get()) == json::serialize(static_cast<const StoredRecords&>(other).node_.get());
    }

    Ref<json::Node> node_;
};

}  // namespace kel::plugin
