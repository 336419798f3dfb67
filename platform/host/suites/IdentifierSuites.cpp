/*
 * Lets plug-ins name art, identify it by handle and reach it again through a reference. Operations
 * that start from an identifier or a reference resolve the handle with findOpen first, while those
 * that start from art are wrapped in Ask or Edit. Identifiers and references go out through lend,
 * and plug-ins hold or drop them with the addRef and release rows.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/RecordCalls.h"

namespace platform::host {

namespace {

Error identifierName(AIUID handle, ai::UnicodeString* name) {
    Identifier* identifier = nullptr;
    // The handle is looked up before the pointer is checked, so a bad handle is reported even when
    // name is null too.
    if (const Error refused = findOpen(handle, identifier)) return refused;
    if (!name) return error::badArgument;
    give(name, identifier->name());
    return error::none;
}

Error makeReference(AIUID handle, AIUIDREF* reference) {
    Identifier* identifier = nullptr;
    if (const Error refused = findOpen(handle, identifier)) return refused;
    // The local Ref holds the reference while lend hands it to the plug-in.
    const Ref<Reference> made = identifier->reference();
    return lend(reference, *made);
}

Error identifierOf(AIUIDREF handle, AIUID* identifier) {
    Reference* reference = nullptr;
    if (const Error refused = findOpen(handle, reference)) return refused;
    return lend(identifier, reference->identifier());
}

Error artOfReference(AIUIDREF handle, AIArtHandle* art) {
    Reference* reference = nullptr;
    if (const Error refused = findOpen(handle, reference)) return refused;
    if (!art) return error::badArgument;
    Art* found = reference->identifier().art();
    // An identifier without art, or with art outside the current document, yields a null handle
    // and still error::none, so the caller has to test the handle.
    give(art, found && &found->document() == host().document() ? found : nullptr);
    return error::none;
}

Error referenceOfArt(Art& art, AIUIDREF* reference) {
    const Ref<Reference> made = art.identifier().reference();
    return lend(reference, *made);
}

Error uniqueName(Art& art, const ai::UnicodeString* wished, ai::UnicodeString* name) {
    if (!wished || wished->empty() || !name) return error::badArgument;
    const std::u16string& text = wished->units();
    // The art's own name counts as free for itself: art named "Star" that wishes for "Star" gets
    // "Star" back. Other wishes go through the document's names. The art is not renamed here; that
    // takes setArtName.
    give(name, text == art.name() ? text : art.document().names().freeFor(text));
    return error::none;
}

Error setArtName(Art& art, const ai::UnicodeString* name) {
    // Null is refused here, but an empty name goes on to setName, which decides the result.
    // uniqueName refuses both.
    return name ? art.setName(name->units()) : error::badArgument;
}

}  // namespace

void bindIdentifierSuites() {
    // No operation is bound to this suite; the binding object is the whole of it.
    const SuiteBinding<AIUIDPoolSuite> granted;

    SuiteBinding<AIUIDSuite> identifiers;
    identifiers.bind<&AIUIDSuite::addRef, AddRef<Identifier>{}>("addRef");
    identifiers.bind<&AIUIDSuite::release, Release<Identifier>{}>("release");
    identifiers.bind<&AIUIDSuite::name, identifierName>("name");
    identifiers.bind<&AIUIDSuite::makeReference, makeReference>("makeReference");

    SuiteBinding<AIUIDREFSuite> references;
    references.bind<&AIUIDREFSuite::addRef, AddRef<Reference>{}>("addRef");
    references.bind<&AIUIDREFSuite::release, Release<Reference>{}>("release");
    references.bind<&AIUIDREFSuite::identifier, identifierOf>("identifier");

    SuiteBinding<AIUIDUtilsSuite> utils;
    utils.bind<&AIUIDUtilsSuite::artUID, Ask<Art, [](Art& a, AIUID* to) { return lend(to, a.identifier()); }>{}>(
        "artUID");
    utils.bind<&AIUIDUtilsSuite::artUIDREF, Ask<Art, referenceOfArt>{}>("artUIDREF");
    utils.bind<&AIUIDUtilsSuite::artOfReference, artOfReference>("artOfReference");
    utils.bind<&AIUIDUtilsSuite::makeUniqueName, Ask<Art, uniqueName>{}>("makeUniqueName");
    utils.bind<&AIUIDUtilsSuite::setArtName, Edit<Art, setArtName>{}>("setArtName");
}

}  // namespace platform::host
