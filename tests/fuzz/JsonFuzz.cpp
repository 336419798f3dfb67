#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"

#include <cstddef>
#include <cstdint>
#include <cstdlib>

using namespace kel::json;

namespace {

void require(bool held) {
    if (!held) std::abort();
}

/// What was read once must be written as a text that reads back to the same tree, in both forms.
void rereadTree(std::string_view input) {
    const auto tree = parse(input);
    if (!tree) return;
    const std::string text = serialize(tree.get());
    for (const bool pretty : {false, true}) {
        const auto again = parse(serialize(tree.get(), pretty));
        require(again && serialize(again.get()) == text);
    }
}

/// Any bytes can be a name and a text.
void rereadText(const std::string& bytes) {
    const auto object = Node::create(Node::Type::object, "");
    object->addMember(Node::createStr(bytes, bytes));
    const auto again = parse(serialize(object.get()));
    require(again && again->member(bytes) && again->member(bytes)->stringValue() == bytes);
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string input(reinterpret_cast<const char*>(data), size);
    rereadTree(input);
    rereadText(input);
    return 0;
}
