#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Tracked.h"

#include <map>
#include <string>
#include <vector>

namespace platform::host {

class Document;

/// A handle on a document for objects that may outlive it.
struct Home final : Shared {
    explicit Home(Document& document) : document(&document) {}
    /// The document is null once it is closed.
    Document* document;
};

/// An object that the plug-in holds by counted references.
class Lent : public Subject {
public:
    /// Returns the kind as scripts name it: "dictionary", "array" and so on.
    virtual const char* kind() const = 0;
    /// Returns null for what belongs to no document.
    virtual Home* home() const { return nullptr; }
    Journal* journal() const override { return nullptr; }
    void changing(Aspects) override {}
    bool isClosed() const { return home() && !home()->document; }

private:
    friend class Loans;
    /// The references that the plug-in holds, and the place among the loans while there are any.
    std::int32_t lent_ = 0, place_ = 0;
};

/// The counted references that the plug-in holds.
class Loans {
public:
    /// Returns the new count.
    std::int32_t lend(Lent&);
    /// Returns the count left, or -1 when nothing was held.
    std::int32_t takeBack(Lent&);
    /// Counts the references by kind. Those into closed documents no longer count.
    std::map<std::string, int> counts() const;
    /// Drops all references after the plug-in has been unloaded.
    void clear();

private:
    std::vector<Ref<Lent>> objects_;
};

Loans& loans();

}  // namespace platform::host
