#pragma once

#include "framework/ui/entries/BaseEntryData.h"

#include <memory>
#include <string>
#include <utility>

namespace kel::plugin {

/// An entry that carries what it stands for. A pointer is not owned.
template <class T>
class EntryData : public BaseEntryData {
public:
    EntryData(std::string entryID, std::string value, T userData, bool enabled = true)
        : BaseEntryData(std::move(entryID), std::move(value), enabled), userData_(std::move(userData)) {}

    const T& userData() const { return userData_; }
    virtual void setUserData(T userData) { userData_ = std::move(userData); }

    std::unique_ptr<BaseEntryData> clone() const override { return std::make_unique<EntryData>(*this); }

private:
    T userData_;
};

}  // namespace kel::plugin
