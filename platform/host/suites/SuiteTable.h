#pragma once

#include "platform/interface/Suite.h"

#include <deque>
#include <string>
#include <string_view>

namespace platform::host {

/// One operation of a suite as scripts see it.
struct BoundOperation {
    std::string name;
    std::int64_t calls = 0;
    /// Calls still to pass before the failures begin, how many fail (-1 for ever), and with which code.
    std::int64_t passing = 0, failing = 0;
    Error code = error::notOffered;
};

/// A suite that the host offers: its table, its operations, and who holds it.
class SuiteTable {
public:
    SuiteTable(const SuiteId& id, const void* table) : id_(id), table_(table) {}

    std::string_view name() const { return id_.name; }
    int versionFor(int host) const { return id_.versionFor(host); }
    const void* table() const { return table_; }

    std::deque<BoundOperation>& operations() { return operations_; }
    BoundOperation* operation(std::string_view name);

    int held = 0;
    /// This many requests are still to be refused; -1 refuses all.
    int withheld = 0;

private:
    SuiteId id_;
    const void* table_;
    std::deque<BoundOperation> operations_;
};

/// All suites of the host, in the order of their registration.
std::deque<SuiteTable>& suiteTables();
SuiteTable* findSuite(std::string_view name);

/// Every call of the plug-in passes here first. An answer other than 0 is the answer of the call, which then does
/// nothing. Counts the call, and refuses those made to fail, made on another thread, or made through a released table.
Error enterOperation(SuiteTable&, BoundOperation&);

/// Fills the table of one suite:
///
///     SuiteBinding<AIPathSuite> paths;
///     paths.bind<&AIPathSuite::count, pathCount>("count");
template <class Suite>
class SuiteBinding {
public:
    SuiteBinding() : suite_(suiteTables().emplace_back(Suite::id, &table_)) {}

    /// `Function` has the operation's arguments; `Refused`, where given, runs in its place when the call is refused.
    template <auto Slot, auto Function, auto Refused = nullptr>
    void bind(const char* name) {
        bindSlot<Slot, Function, Refused>(table_.*Slot, name);
    }

private:
    template <auto Slot, auto Function, auto Refused, class... Arguments>
    void bindSlot(Operation<Arguments...>& slot, const char* name) {
        static SuiteTable* suite;
        static BoundOperation* operation;
        suite = &suite_;
        operation = &suite_.operations().emplace_back();
        operation->name = name;
        slot = Operation<Arguments...>([](Arguments... arguments) -> Error {
            if (const Error refused = enterOperation(*suite, *operation)) {
                if constexpr (Refused != nullptr) Refused(arguments...);
                return refused;
            }
            return Function(arguments...);
        });
    }

    inline static Suite table_;
    SuiteTable& suite_;
};

}  // namespace platform::host
