/*
 * Answers questions about the current document and manages the list of open ones. Rows on the
 * current document mostly go through ReadCurrent and AskCurrent, which report noDocument when
 * there is none; rows that take a handle go through Read and Ask, which look it up first.
 * Operations with other rules about missing documents or null pointers are written out as
 * functions. Of all the rows, only setModified asks for leave to change the document.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"
#include "platform/host/text/Stories.h"

#include <cstdio>

namespace platform::host {

namespace {

// Having no document open is an answer here and not an error: give writes a null handle.
// ReadCurrent would return noDocument instead.
Error currentDocument(AIDocumentHandle* document) {
    if (!document) return error::badArgument;
    give(document, host().document());
    return error::none;
}

// The error of the search becomes the answer, so a stale handle yields false and the call itself
// succeeds.
Error documentExists(AIDocumentHandle handle, AIBoolean* exists) {
    if (!exists) return error::badArgument;
    Document* document = nullptr;
    *exists = Document::find(handle, document) == error::none;
    return error::none;
}

// The first artboard stands for the page, so the list must not be empty. The vertical axis points
// up: left 0, right 600, top 800 and bottom 0 give a width of 600 and a height of 800.
AIDocumentSetup setupOf(const Document& document) {
    const AIRealRect& page = document.resources().artboards().list.front().position;
    return {page.right - page.left, page.top - page.bottom};
}

std::u16string fileOf(const Document& document) {
    return ai::UnicodeString(document.file.empty() ? document.title : document.file).units();
}

std::string addressOf(const Document& document) {
    if (document.file.empty()) return {};
    std::string address = "file://";
    // Bytes are taken as unsigned, since a negative char would be widened to a negative int and
    // printed as more than two hex digits.
    for (const unsigned char c : document.file) {
        const bool plain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') ||
                           std::string_view("/-_.~").find(static_cast<char>(c)) != std::string_view::npos;
        // Room for a percent sign, two digits and the terminator. The remaining elements start as
        // zero, so a plain character is already a complete string.
        char escaped[4] = {static_cast<char>(c)};
        if (!plain) std::snprintf(escaped, sizeof escaped, "%%%02X", c);
        address += escaped;
    }
    return address;
}

// A dictionary is counted, so it is lent with a reference of its own; ReadCurrent would hand out
// the bare handle without one.
Error documentDictionary(AIDictionaryRef* dictionary) {
    return host().document() ? lend(dictionary, host().document()->dictionary()) : error::noDocument;
}

void bindDocument() {
    SuiteBinding<AIDocumentSuite> suite;
    suite.bind<&AIDocumentSuite::current, currentDocument>("current");
    suite.bind<&AIDocumentSuite::exists, documentExists>("exists");
    suite.bind<&AIDocumentSuite::modified, ReadCurrent<[](Document& d) { return d.modified(); }>{}>("modified");
    suite.bind<&AIDocumentSuite::setModified, EditCurrent<[](Document& d, AIBoolean on) { d.setModified(on); }>{}>(
        "setModified");
    suite.bind<&AIDocumentSuite::rulerUnits, ReadCurrent<[](Document& d) { return d.rulerUnits; }>{}>("rulerUnits");
    suite.bind<&AIDocumentSuite::colourModel, ReadCurrent<[](Document& d) { return d.colourModel; }>{}>("colourModel");
    suite.bind<&AIDocumentSuite::setup, ReadCurrent<setupOf>{}>("setup");
    suite.bind<&AIDocumentSuite::textResources,
               ReadCurrent<[](Document& d) -> void* { return d.stories().handle(); }>{}>("textResources");
    suite.bind<&AIDocumentSuite::hasTextFocus, ReadCurrent<[](Document& d) { return d.textFocus() != nullptr; }>{}>(
        "hasTextFocus");
    suite.bind<&AIDocumentSuite::textFocus, ReadCurrent<[](Document& d) { return d.textFocus(); }>{}>("textFocus");
    // Everything is up to date at every call.
    suite.bind<&AIDocumentSuite::synchronise, AskCurrent<[](Document&) {}>{}>("synchronise");
    suite.bind<&AIDocumentSuite::redraw, AskCurrent<[](Document&) { host().annotations().invalidateAll(); }>{}>(
        "redraw");
    suite.bind<&AIDocumentSuite::maximumBounds, ReadCurrent<[](Document& d) { return d.canvas(); }>{}>("maximumBounds");
    suite.bind<&AIDocumentSuite::file, ReadCurrent<fileOf>{}>("file");
    // Unlike its neighbours this row takes a document handle, so it also works for documents that
    // are not current.
    suite.bind<&AIDocumentSuite::fileAddress, Read<Document, addressOf>{}>("fileAddress");
    suite.bind<&AIDocumentSuite::dictionary, documentDictionary>("dictionary");
}

Error documentCount(std::int32_t* count) {
    if (!count) return error::badArgument;
    *count = static_cast<std::int32_t>(host().workspace().documents().size());
    return error::none;
}

Error nthDocument(std::int32_t index, AIDocumentHandle* document) {
    const std::vector<Document*> all = host().workspace().documents();
    // Indices start at 0. The range is checked before the pointer, so a bad index is reported as
    // such even when there is nowhere to write.
    if (index < 0 || index >= std::ssize(all)) return error::indexOutOfRange;
    if (!document) return error::badArgument;
    give(document, all[static_cast<std::size_t>(index)]);
    return error::none;
}

Error openDocumentFile(const ai::UnicodeString* path, AIColorModel, ActionDialogStatus, AIBoolean,
                       AIDocumentHandle* document) {
    // The place for the handle is checked before opening, or a document could be opened without
    // the caller learning its handle.
    if (!path || path->empty() || !document) return error::badArgument;
    Document* opened = host().openFile(path->as_Platform());
    if (!opened) return error::notFound;
    give(document, opened);
    return error::none;
}

// The second string and the dialog status are ignored. Without a title the document keeps the one
// it was constructed with.
Error newDocument(const ai::UnicodeString* title, const ai::UnicodeString*, ActionDialogStatus,
                  AIDocumentHandle* document) {
    if (!document) return error::badArgument;
    auto made = std::make_unique<Document>();
    if (title) made->title = title->as_Platform();
    // Ownership moves to the host here; the reference that comes back is used only to write the
    // handle.
    give(document, &host().addDocument(std::move(made), "AI Command Notifier: After New"));
    return error::none;
}

void bindDocumentList() {
    SuiteBinding<AIDocumentListSuite> suite;
    suite.bind<&AIDocumentListSuite::count, documentCount>("count");
    suite.bind<&AIDocumentListSuite::nthDocument, nthDocument>("nthDocument");
    suite.bind<&AIDocumentListSuite::open, openDocumentFile>("open");
    suite.bind<&AIDocumentListSuite::newDocument, newDocument>("newDocument");
    suite.bind<&AIDocumentListSuite::save, Ask<Document, [](Document& d) { return host().saveFile(d, {}); }>{}>("save");
    suite.bind<&AIDocumentListSuite::close, Ask<Document, [](Document& d) { host().closeDocument(d); }>{}>("close");
    suite.bind<&AIDocumentListSuite::activate,
               Ask<Document, [](Document& d, AIBoolean) { host().workspace().activate(d); }>{}>("activate");
    // Printing adds a name to host().printed: the file, or the title if the document has none.
    suite.bind<&AIDocumentListSuite::print, Ask<Document, [](Document& d, ActionDialogStatus) {
        host().printed.push_back(d.file.empty() ? d.title : d.file);
    }>{}>("print");
}

}  // namespace

void bindDocumentSuites() {
    bindDocument();
    bindDocumentList();
}

}  // namespace platform::host
