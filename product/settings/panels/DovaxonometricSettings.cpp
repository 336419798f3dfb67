#include "product/settings/panels/DovaxonometricSettings.h"

#include "product/settings/views/AxoView.h"

namespace kel::dv {

DovaxonometricSettings::Views DovaxonometricSettings::customViews() const { return customViews_.get(); }
void DovaxonometricSettings::setCustomViews(const Views& views) { customViews_.set(views); }

}  // namespace kel::dv
