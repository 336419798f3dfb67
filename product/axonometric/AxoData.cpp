/*
 * Sets up a new axonometric record, whose nested view keeps a version of its own, and lets callers
 * copy a view into it.
 */
#include "product/axonometric/AxoData.h"

#include "product/settings/Version.h"

namespace kel::dv {

AxoData::AxoData(const std::string& version, const std::string& viewVersion)
    : Record(version, true, OtherKind::missing) {
    view()->setVersionString(viewVersion);
}

void AxoData::setView(const AxoView* source) {
    if (source) view()->set(*source);
}

std::unique_ptr<AxoView> AxoData::newView() { return std::make_unique<AxoView>(recordVersion, true); }

}  // namespace kel::dv
