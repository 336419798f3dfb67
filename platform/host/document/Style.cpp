/*
 * Builds the style in gray, which counts ink here: 0 is white, 1 is black. The rest stays as
 * AIPathStyle starts.
 */
#include "platform/host/document/Style.h"

namespace platform::host {

AIPathStyle defaultStyle() {
    AIPathStyle style;
    style.fillPaint = style.strokePaint = 1;
    style.fill.color.kind = kGrayColor;
    style.fill.color.c.g.g = 0;
    style.stroke.color.kind = kGrayColor;
    style.stroke.color.c.g.g = 1;
    return style;
}

}  // namespace platform::host
