// Changing bytes at random mostly breaks the syntax of a file, which is then refused as a whole. So three in four
// changes keep the syntax, and put odd values in the place of numbers and switches.

#include <cstddef>
#include <cstdint>
#include <iterator>
#include <random>
#include <string>
#include <string_view>

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t maxSize);

namespace {

constexpr std::string_view oddNumbers[] = {
    "0",  "1",    "2",   "3",     "4",          "5",           "8",          "17",   "-1",    "0.5",    "0.000000001",
    "90", "-720", "255", "65536", "2147483647", "-2147483648", "4294967296", "1e19", "1e300", "-1e300", "1e-300"};

void changeValueAfter(std::string& text, std::size_t from, std::string_view oddNumber) {
    const std::size_t number = text.find_first_of("-0123456789", from);
    const std::size_t on = text.find("true", from), off = text.find("false", from);
    if (on < number && on < off) {
        text.replace(on, 4, "false");
    } else if (off < number) {
        text.replace(off, 5, "true");
    } else if (number != text.npos) {
        const std::size_t start = text.find_last_not_of("-0123456789.e", number) + 1;
        text.replace(start, text.find_first_not_of("-0123456789.e", number) - start, oddNumber);
    }
}

}  // namespace

extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t maxSize,
                                               unsigned seed) {
    std::minstd_rand random(seed);
    if (size == 0 || random() % 4 == 0) return LLVMFuzzerMutate(data, size, maxSize);

    std::string text(reinterpret_cast<const char*>(data), size);
    for (auto count = 1 + random() % (1 + size / 2000); count > 0; --count)
        changeValueAfter(text, random() % text.size(), oddNumbers[random() % std::size(oddNumbers)]);
    return text.copy(reinterpret_cast<char*>(data), maxSize);
}
