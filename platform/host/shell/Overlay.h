#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/shell/HostRecords.h"
#include "platform/interface/suites/Interface.h"

#include <cstdint>
#include <deque>
#include <map>
#include <vector>

namespace platform::host {

class Document;
class Host;

struct Annotator : Handled<Annotator, AIAnnotatorHandle> {
    SPPluginRef plugin = nullptr;
    std::string name;
    bool active = true;
    std::int32_t options = 0;
};

/// The pen of one pass.
struct Pen {
    AIRGBColor colour;
    double opacity = 1;
    AIFontKey font = nullptr;
    double fontSize = 12;
};

/// What the plug-in draws with; works as long as its message.
struct Drawer : Handled<Drawer, AIAnnotatorDrawer*> {
    Pen pen;
    std::vector<DrawingCall> calls;
};

/// What annotators draw above the document.
class Overlay {
public:
    explicit Overlay(Host& host) : host_(host) {}

    /// Draws the current document's overlay anew when its view is out of date; false when it is not.
    bool draw();
    void invalidate(AIDocumentViewHandle view, const AIRect& area) { invalid_[view].push_back(area); }
    void invalidateAll() { everything_ = true; }

    std::deque<Annotator> annotators;

private:
    struct Seen {
        std::uint64_t view = 0, picture = 0;
        bool operator==(const Seen&) const = default;
    };
    void send(AIDocumentViewHandle, std::int32_t drawing, Drawer*, std::vector<AIRect>& areas);

    Host& host_;
    std::map<AIDocumentViewHandle, Seen> seen_;
    std::map<AIDocumentViewHandle, std::vector<AIRect>> invalid_;
    bool everything_ = false;
};

}  // namespace platform::host
