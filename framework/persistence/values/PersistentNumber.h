#pragma once

#include "framework/persistence/HostNumbers.h"
#include "framework/persistence/PersistentData.h"

namespace kel::plugin {

/// Integers are stored as they are, other numbers within the range of single precision.
class PersistentNumber : public PersistentData {
public:
    static constexpr Type type = Type::number;

    explicit PersistentNumber(Ref<json::Node> node) : PersistentData(std::move(node), type) {}
    PersistentNumber(double value, const std::string& key)
        : PersistentNumber(json::Node::createFloat(key, storableReal(value))) {}
    PersistentNumber(long long value, const std::string& key) : PersistentNumber(json::Node::createInt(key, value)) {}

    /// Halves round away from zero.
    long long intValue() const { return node().intValue(); }
    bool setIntValue(long long value) { return written(node().setIntValue(value)); }
    double doubleValue() const { return node().doubleValue(); }
    bool setDoubleValue(double value) { return written(node().setDoubleValue(storableReal(value))); }
};

}  // namespace kel::plugin
