#pragma once

#include "platform/program/script/ObjectType.h"

#include <map>
#include <set>

struct duk_hthread;

namespace platform::program {

/// Runs scripts one after the other with the same global names.
class Engine {
public:
    /// The members of `globals` become global names.
    explicit Engine(const ObjectType& globals);
    ~Engine();
    Engine(const Engine&) = delete;
    Engine& operator=(const Engine&) = delete;

    /// A failure throws a ScriptError that names the lines.
    void run(const std::string& file);

private:
    using Context = duk_hthread;

    // Everything below works on the engine's stack: `push` adds one value to it, `fetch` reads one and leaves it there.
    void push(const Value&);
    void pushNative(const Native&);
    void pushPrototype(const ObjectType&);
    void pushSettings(const Member&, const Value&);
    void pushFailure(const std::string& text);
    void defineMembers(const ObjectType&);
    void pushMemberFunction(const Member&, int use);
    /// Keeps the object on top of the stack alive as long as the engine.
    void* keep();

    Value fetch(int index, int depth = 0);
    Value fetchObject(int index, int depth);
    Native fetchNative(int index);
    Function fetchFunction(int index);
    Value fetchMember(int index, int depth);

    Value call(void* function, const List& arguments);
    /// Message and lines of the error on top of the stack.
    std::string failureText();

    /// The global `include(file)`: runs a script that is named from the folder of the running one.
    static int include(Context*);
    static int enterMember(Context*);
    /// Leaves the result on the stack, or what is to be thrown.
    bool useMember();
    Value use(const Member&, const Native& self);

    Context* context_;
    std::set<std::string> files_;
    std::string running_;
    std::map<const ObjectType*, void*> prototypes_;
    std::map<Native, void*> objects_;
};

}  // namespace platform::program
