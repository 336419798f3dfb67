/*
 * Builds a key from the family's prefix and an ending, and keeps it so that the returned pointer
 * stays valid.
 */
#include "product/panels/StyleTexts.h"

#include <set>
#include <string>

namespace kel::dv {

const char* styleTextKey(MarkupFamily family, const char* ending) {
    static std::set<std::string> keys;
    const std::string panel = family == MarkupFamily::label ? "Dovlabels_" : "Radodedavuruz_";
    // A key built before is found again, not added twice.
    return keys.insert(panel + ending).first->c_str();
}

}  // namespace kel::dv
