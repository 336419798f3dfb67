#include "framework/text/TextArt.h"

#include "framework/art/Art.h"

namespace kel::plugin {

TextArt::TextArt(Art* art, bool owns) : art_(art), owned_(owns ? art : nullptr) {}

TextArt::TextArt(const TextArt& other) : TextArt(other.art_ ? other.art_->clone().release() : nullptr, true) {}

TextArt::~TextArt() = default;

}  // namespace kel::plugin
