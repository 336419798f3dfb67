#pragma once

#include "framework/persistence/PersistentData.h"

namespace kel::plugin {

/// Base of the stored records: an object that tells the version of its layout and of the program that wrote it. Their
/// two members are never renamed, whatever a record does with the names of its own.
class PersistentVersionedData : public PersistentData {
public:
    /// Adds the two members if they are missing.
    explicit PersistentVersionedData(Ref<json::Node> object, Type type = Type::record);
    static bool validVersionedDataNode(const json::Node* node);

    int versionNumber() const;
    bool setVersionNumber(int version);
    std::string versionString() const;
    bool setVersionString(const std::string& version);
};

}  // namespace kel::plugin
