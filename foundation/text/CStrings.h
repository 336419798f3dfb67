#pragma once

// Texts for interfaces that want arrays: zero-terminated ones, and those that start with a length byte.

#include <algorithm>
#include <memory>
#include <string>

namespace kel::utils {

/// Makes a writable copy of the text, which must not be null.
bool unconstCString(const char* text, std::unique_ptr<char[]>& out);

/// False, with `out` null, for a null text and for one longer than 255 bytes. A zero byte follows the characters.
bool cStringToPString(const char* text, std::unique_ptr<unsigned char[]>& out);
bool stdStringToPString(const std::string& text, std::unique_ptr<unsigned char[]>& out);

/// Both are false for a null text; the standard string ends at the first zero byte.
bool pStringToCString(const unsigned char* text, std::unique_ptr<char[]>& out);
bool pStringToStdString(const unsigned char* text, std::string& out);

/// The array is as long as the whole text, but only the bytes before the first zero byte are copied.
std::unique_ptr<char[]> stdStringToCString(const std::string& text);
/// Returns an empty result for null.
std::string cStringToStdString(const char* text);

/// Moves the first `count` elements into an array of twice as many.
template <class T>
void enlargeArray(unsigned count, std::unique_ptr<T[]>& array, unsigned& capacity) {
    auto larger = std::make_unique<T[]>(2 * std::size_t{count});
    if (array) std::move(array.get(), array.get() + count, larger.get());
    array = std::move(larger);
    capacity = 2 * count;
}

}  // namespace kel::utils
