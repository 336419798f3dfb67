#include "framework/host/values/Rect.h"

namespace kel::plugin {

AIRect Rect::toAIRect() const {
    const AIPoint topLeft = Point(this->topLeft()).toAIPoint(), bottomRight = Point(this->bottomRight()).toAIPoint();
    return {topLeft.h, topLeft.v, bottomRight.h, bottomRight.v};
}

}  // namespace kel::plugin
