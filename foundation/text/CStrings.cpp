#include "foundation/text/CStrings.h"

#include <cstring>

namespace kel::utils {

bool unconstCString(const char* text, std::unique_ptr<char[]>& out) {
    const std::size_t size = std::strlen(text) + 1;
    out = std::make_unique<char[]>(size);
    std::memcpy(out.get(), text, size);
    return true;
}

bool cStringToPString(const char* text, std::unique_ptr<unsigned char[]>& out) {
    out = nullptr;
    if (!text) return false;
    const std::size_t length = std::strlen(text);
    if (length > 255) return false;
    out = std::make_unique<unsigned char[]>(length + 2);
    out[0] = static_cast<unsigned char>(length);
    std::memcpy(out.get() + 1, text, length);
    return true;
}

bool stdStringToPString(const std::string& text, std::unique_ptr<unsigned char[]>& out) {
    return cStringToPString(text.c_str(), out);
}

bool pStringToCString(const unsigned char* text, std::unique_ptr<char[]>& out) {
    out = nullptr;
    if (!text) return false;
    out = std::make_unique<char[]>(text[0] + 1u);
    std::memcpy(out.get(), text + 1, text[0]);
    return true;
}

bool pStringToStdString(const unsigned char* text, std::string& out) {
    std::unique_ptr<char[]> characters;
    if (!pStringToCString(text, characters)) return false;
    out = characters.get();
    return true;
}

std::unique_ptr<char[]> stdStringToCString(const std::string& text) {
    auto characters = std::make_unique<char[]>(text.size() + 1);
    std::strcpy(characters.get(), text.c_str());
    return characters;
}

std::string cStringToStdString(const char* text) { return text ? text : ""; }

}  // namespace kel::utils
