#include "framework/art/paint/ArtStyle.h"

#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/TextConversion.h"

namespace kel::plugin {

bool ArtStyle::valid() {
    AIBoolean known = false;
    if (valid_ && host::artStyle()->valid(style_, &known) == error::none) valid_ = known;
    return valid_;
}

int ArtStyle::styleType() const {
    std::int32_t type = 0;
    if (valid_) host::artStyle()->type(style_, &type);
    return type == 1 ? 10 : type == 2 ? 20 : 0;
}

int ArtStyle::attributes() const {
    // Where the host's bits are here.
    static constexpr struct {
        int host, here;
    } bits[] = {{1, 1},    {2, 2},     {4, 4},    {8, 8},     {16, 16},      {32, 32},
                {256, 64}, {512, 128}, {64, 256}, {128, 512}, {65536, 1024}, {131072, 2048}};

    std::int32_t word = 0;
    if (!valid_ || host::artStyle()->attributes(style_, -1, &word) != error::none) return 0;
    int attributes = 0;
    for (const auto& bit : bits) {
        if (word & bit.host) attributes |= bit.here;
    }
    return attributes;
}

std::string ArtStyle::name() const {
    ai::UnicodeString name;
    AIBoolean isDefault = true;
    if (valid_) host::artStyle()->name(style_, &name, &isDefault);
    return isDefault ? "" : uStringToStdString(name);
}

void ArtStyle::setName(const std::string& name) {
    const ai::UnicodeString hostName = stdStringToUString(name);
    if (valid_) host::artStyle()->setName(style_, &hostName);
}

}  // namespace kel::plugin
