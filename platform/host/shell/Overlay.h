#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/shell/HostRecords.h"
#include "platform/interface/suites/Interface.h"

#include <cstdint>
#include <deque>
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

/// What annotators draw above the current document.
class Overlay {
public:
    explicit Overlay(Host& host) : host_(host) {}

    void invalidate(AIDocumentViewHandle, const AIRect&);
    void invalidateAll() { everything_ = true; }
    bool outOfDate() const;
    /// Runs one pass of all active annotators.
    void draw();

    std::deque<Annotator> annotators;

private:
    struct State {
        AIDocumentViewHandle view = nullptr;
        std::uint64_t viewChanges = 0, pictureChanges = 0;
        bool operator==(const State&) const = default;
    };
    State stateOf(const Document&) const;
    void send(std::int32_t drawing, Drawer*, std::vector<AIRect>& areas);

    Host& host_;
    /// This is the state at the last pass.
    State drawn_;
    std::vector<AIRect> invalid_;
    bool everything_ = false;
};

}  // namespace platform::host
