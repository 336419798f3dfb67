#pragma once

#include "platform/host/file/Fields.h"

#include <functional>

namespace platform::host {

/// The reference to the art with that identifier, which may be gone.
using ReferenceSource = std::function<Ref<Reference>(std::uint32_t identifier)>;

/// `{"key": [kind, value]}` in the order of the dictionary.
Json dictionaryJson(const FileValues&, const Dictionary&);
void readDictionary(const FileValues&, const Json&, const ReferenceSource&, Dictionary&);

}  // namespace platform::host
