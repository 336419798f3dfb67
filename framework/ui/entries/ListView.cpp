#include "framework/ui/entries/ListView.h"

namespace kel::plugin {

ListView::ListView(const Rect& frame, Entries entries, int currentIndex)
    : Widget(Type::listView, frame), EntriesWidget(std::move(entries)) {
    ListView::setCurrentIndex(currentIndex);
    createPeer();
}

ListView::ListView(const ListView& other) : Widget(other), EntriesWidget() {
    copyEntries(other);
    createPeer();
}

Owned<Widget> ListView::clone() const { return makeOwned<ListView>(*this); }

bool ListView::setCurrentIndex(int index) {
    if (EntriesWidget::setCurrentIndex(index)) return true;
    deselectAll();
    return false;
}

}  // namespace kel::plugin
