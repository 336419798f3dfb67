#pragma once

#include "foundation/containers/Ref.h"
#include "framework/ui/entries/EntryData.h"

namespace kel::plugin {

/// An entry that holds a reference to the object it stands for. A clone holds none, and must not outlive it.
template <class T>
class EntryDataObjRC : public EntryData<T*> {
public:
    EntryDataObjRC(std::string entryID, std::string value, utils::Ref<T> object, bool enabled = true)
        : EntryData<T*>(std::move(entryID), std::move(value), object.get(), enabled), object_(std::move(object)) {}

    void setUserData(T* object) override {
        object_ = utils::Ref<T>::share(object);
        EntryData<T*>::setUserData(object);
    }

private:
    utils::Ref<T> object_;
};

}  // namespace kel::plugin
