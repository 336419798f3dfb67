#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Tracked.h"

#include <map>
#include <string>
#include <unordered_map>

namespace platform::host {

class Document;

/// Stands for a document towards objects that may outlive it.
struct Home final : Shared {
    explicit Home(Document& document) : document(&document) {}
    /// Null once it is closed.
    Document* document;
};

/// An object that the plug-in holds by counted references.
class Lent : public Subject {
public:
    /// As scripts name it: "dictionary", "array" ...
    virtual const char* kind() const = 0;
    /// Null for what belongs to no document.
    virtual Home* home() const { return nullptr; }
    Journal* journal() const override { return nullptr; }
    void changing(Aspects) override {}
    bool isClosed() const { return home() && !home()->document; }
};

/// The counted references that the plug-in holds.
class Loans {
public:
    /// Answers the new count.
    std::int32_t lend(Lent&);
    /// Answers the count left, or -1 when nothing was held.
    std::int32_t takeBack(Lent&);
    /// References by kind. Those into closed documents count no longer.
    std::map<std::string, int> counts() const;
    /// The plug-in is gone.
    void clear();

private:
    struct Loan {
        Ref<Lent> object;
        std::int32_t count = 0;
    };
    std::unordered_map<const Lent*, Loan> loans_;
};

Loans& loans();

}  // namespace platform::host
