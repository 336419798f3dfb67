#include "framework/ui/Peer.h"

namespace kel::plugin {

void Peer::pushAll() {
    using enum Aspect;
    for (const Aspect aspect :
         {frame, entries, selection, text, enabled, tooltip, font, alignment, images, style, value, theme})
        push(aspect);
}

}  // namespace kel::plugin
