/*
 * Binds the operations on application contexts, undo and isolation. Contexts and the undo kind are
 * kept by host().contexts(), and the isolated art by its document, so the functions here check
 * their arguments and pass the call on. Reverting needs leave to change the document, whereas
 * entering and leaving isolation does not.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"

namespace platform::host {

namespace {

Error pushContext(SPPluginRef handle, AIAppContextHandle* context) {
    Plugin* plugin = nullptr;
    // Find returns an error for an unknown handle, and each such error is reported as
    // noSuchPlugin. The plug-in itself is not needed further.
    return Plugin::find(handle, plugin) ? error::noSuchPlugin : host().contexts().push(context);
}

void bindContexts() {
    SuiteBinding<AIAppContextSuite> suite;
    suite.bind<&AIAppContextSuite::push, pushContext>("push");
    suite.bind<&AIAppContextSuite::pop, [](AIAppContextHandle context) { return host().contexts().pop(context); }>(
        "pop");
    suite.bind<&AIAppContextSuite::suspend,
               [](AIAppContextHandle* context) { return host().contexts().suspend(context); }>("suspend");
    // The document may have been closed meanwhile; the context is to go on all the same.
    suite.bind<&AIAppContextSuite::resume, [](AIDocumentHandle, AIAppContextHandle context) {
        return host().contexts().resume(context);
    }>("resume");
}

Error revert() {
    // Without a document there is nothing to revert and the call succeeds. This has to come before
    // mayChange, which could refuse, and before the document is dereferenced.
    if (!host().document()) return error::none;
    if (const Error refused = host().mayChange()) return refused;
    host().document()->revert();
    return error::none;
}

void bindUndo() {
    SuiteBinding<AIUndoSuite> suite;
    suite.bind<&AIUndoSuite::revert, revert>("revert");
    suite.bind<&AIUndoSuite::setKind, [](std::int32_t kind) { return host().contexts().setUndoKind(kind); }>("setKind");
}

// Only groups and compound paths qualify, and among them only those with neither a layer nor a
// definition of their own. Entering isolation applies the same test.
bool canIsolate(const Art& art) {
    return (art.type() == kGroupArt || art.type() == kCompoundPathArt) && !art.ownLayer() && !art.definition();
}

Error isolate(Art& art, AIBoolean) {
    if (!canIsolate(art)) return error::wrongKind;
    art.document().isolate(&art);
    return error::none;
}

// When nothing is isolated the call succeeds and writes null handles. The parent is optional, the
// art is not.
Error isolatedArt(Document& document, AIArtHandle* art, AIArtHandle* parent) {
    if (!art) return error::badArgument;
    Art* isolated = document.isolated();
    give(art, isolated);
    if (parent) give(parent, isolated ? isolated->parent() : nullptr);
    return error::none;
}

void bindIsolation() {
    SuiteBinding<AIIsolationModeSuite> suite;
    suite.bind<&AIIsolationModeSuite::canIsolate, Read<Art, canIsolate>{}>("canIsolate");
    suite.bind<&AIIsolationModeSuite::enter, Ask<Art, isolate>{}>("enter");
    suite.bind<&AIIsolationModeSuite::isIsolated,
               Read<Art, [](Art& art) { return art.document().isolated() == &art; }>{}>("isIsolated");
    suite.bind<&AIIsolationModeSuite::active, ReadCurrent<[](Document& d) { return d.isolated() != nullptr; }>{}>(
        "active");
    suite.bind<&AIIsolationModeSuite::isolatedArt, AskCurrent<isolatedArt>{}>("isolatedArt");
    suite.bind<&AIIsolationModeSuite::leave, AskCurrent<[](Document& d) { d.isolate(nullptr); }>{}>("leave");
}

}  // namespace

void bindEditingSuites() {
    bindContexts();
    bindUndo();
    bindIsolation();
}

}  // namespace platform::host
