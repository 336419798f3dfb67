#pragma once

#include "platform/host/document/Document.h"

#include <string>
#include <vector>

namespace platform::host {

class Host;

/// What the user does through the host's own menus, on the selection of the current document. The matrix, in
/// document coordinates, is for "transform" and "duplicate by dragging". Throws a HostFault for a name that is no
/// command, and where the document refuses.
void runCommand(Host&, const std::string& name, const AIRealMatrix&);

/// The wholly selected items, outermost, front first. Of a path one selected point is enough.
std::vector<Art*> selectedItems(const Document&);
/// Selects this art and deselects all other.
void selectOnly(Document&, const std::vector<Art*>&);

}  // namespace platform::host
