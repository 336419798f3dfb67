#include "framework/ui/mixins/ImageWidget.h"

#include "framework/ui/theme/Images.h"

namespace kel::plugin {

void ImageWidget::setImageIDs(std::int16_t light, std::int16_t rollover, std::int16_t dark) {
    if (light == light_ && rollover == rollover_ && dark == dark_) return;
    light_ = light;
    rollover_ = rollover;
    dark_ = dark;
    imagesChanged();
}

platform::ImageRef ImageWidget::_getLightNSImage() const { return resourceImage(light_); }
platform::ImageRef ImageWidget::_getRolloverNSImage() const { return resourceImage(rollover_); }
platform::ImageRef ImageWidget::_getDarkNSImage() const { return resourceImage(dark_); }

}  // namespace kel::plugin
