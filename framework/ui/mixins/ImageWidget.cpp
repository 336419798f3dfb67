#include "framework/ui/mixins/ImageWidget.h"

namespace kel::plugin {

void ImageWidget::setImageIDs(std::int16_t light, std::int16_t rollover, std::int16_t dark) {
    light_ = light;
    rollover_ = rollover;
    dark_ = dark;
}

}  // namespace kel::plugin
