#include "platform/host/document/Style.h"

namespace platform::host {

AIPathStyle defaultStyle() {
    AIPathStyle style;
    style.strokePaint = 1;
    style.stroke.color.kind = kGrayColor;
    style.stroke.color.c.g.g = 1;
    return style;
}

}  // namespace platform::host
