#pragma once

#include "framework/persistence/HomeDocument.h"
#include "framework/persistence/Interned.h"

namespace kel::plugin {

/// Base of the wrappers of what a document keeps: dictionaries, arrays, entries and identifiers. `suite()` is their
/// suite, where the host also counts the references to them.
template <class Wrapper, class Handle, auto hostSuite>
class DocumentRecord : public Interned<Wrapper, Handle> {
public:
    static auto suite() { return hostSuite(); }
    static void releaseHostReference(const Handle& handle) { suite()->release(handle, nullptr); }

    /// Returns the host's own count of references.
    int __internalRefCount() const {
        std::int32_t count = 0;
        suite()->addRef(this->handle(), nullptr);
        suite()->release(this->handle(), &count);
        return count;
    }

protected:
    explicit DocumentRecord(const Handle& handle) : Interned<Wrapper, Handle>(handle) {}
    ~DocumentRecord() {
        if (home_.open()) releaseHostReference(this->handle());
    }

private:
    HomeDocument home_;
};

}  // namespace kel::plugin
