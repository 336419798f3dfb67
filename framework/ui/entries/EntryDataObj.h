#pragma once

#include "framework/ui/entries/EntryData.h"

namespace kel::plugin {

/// An entry that owns the object it stands for. A clone owns nothing, and must not outlive it.
template <class T>
class EntryDataObj : public EntryData<T*> {
public:
    EntryDataObj(std::string entryID, std::string value, std::unique_ptr<T> object, bool enabled = true)
        : EntryData<T*>(std::move(entryID), std::move(value), object.get(), enabled), object_(std::move(object)) {}

    /// Takes the object over.
    void setUserData(T* object) override {
        if (object != object_.get()) object_.reset(object);
        EntryData<T*>::setUserData(object);
    }

private:
    std::unique_ptr<T> object_;
};

}  // namespace kel::plugin
