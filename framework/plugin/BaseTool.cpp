#include "framework/plugin/BaseTool.h"

#include "foundation/text/CStrings.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/ui/SystemBinding.h"

namespace kel::plugin {

namespace {
/// These options make the host report movements of the cursor, and the keys that change a diameter.
constexpr AIToolOptions toolOptions = 0x21;

/// One of the texts that the host keeps with a tool.
template <auto text>
std::string textOf(AIToolHandle tool) {
    const char* answer = nullptr;
    (host::tool()->*text)(tool, &answer);
    return utils::cStringToStdString(answer);
}

std::unique_ptr<HitData> hitDataAt(const utils::Vector<ArtboardPoint>& clicks, unsigned int index,
                                   HitData::HitRequest request, double tolerance) {
    if (index >= clicks.size()) return nullptr;
    return std::make_unique<HitData>(nullptr, clicks[index], request, tolerance, true);
}
}  // namespace

BaseTool::BaseTool(short group, short toolset, const std::string& title, const std::string& tip, short lightIconID,
                   short overIconID, short darkIconID)
    : lightIconID_(lightIconID), overIconID_(overIconID), darkIconID_(darkIconID) {
    const AIAddToolData data{
        .title = title.c_str(), .tip = tip.c_str(), .sameGroupAs = group, .sameToolsetAs = toolset};
    handle_ = systemBinding().addTool(data, toolOptions, {lightIconID, overIconID, darkIconID});
}

BaseTool* BaseTool::withHandle(AIToolHandle handle) {
    return handle ? find([handle](const BaseTool& tool) { return tool.handle_ == handle; }) : nullptr;
}

short BaseTool::number() const {
    std::int16_t number = kNoTool;
    host::tool()->number(handle_, &number);
    return number;
}

std::string BaseTool::name() const { return textOf<&AIToolSuite::name>(handle_); }
std::string BaseTool::title() const { return textOf<&AIToolSuite::title>(handle_); }
std::string BaseTool::tip() const { return textOf<&AIToolSuite::tip>(handle_); }

AIToolOptions BaseTool::options() const {
    AIToolOptions options = 0;
    host::tool()->options(handle_, &options);
    return options;
}

int BaseTool::checkLayer() const {
    CurrentDocument* document = Illustrator::instance()->currentDocument();
    const Layer* layer = document ? document->currentLayer() : nullptr;
    if (!layer || !layer->editable()) return layerLocked;
    return layer->visible() ? handled : layerHidden;
}

int BaseTool::mouseDown() {
    if (const int refused = checkLayer()) return refused;
    wasDragged_ = false;
    mouseDownLocs_.push_back(cursorLoc_);
    return handled;
}

int BaseTool::mouseDrag() {
    if (const int refused = checkLayer()) return refused;
    wasDragged_ = true;
    return handled;
}

int BaseTool::mouseUp() {
    if (const int refused = checkLayer()) return refused;
    mouseUpLocs_.push_back(cursorLoc_);
    return handled;
}

int BaseTool::trackCursor() { return checkLayer(); }

std::unique_ptr<HitData> BaseTool::mouseDownHitData(unsigned int index, HitData::HitRequest request,
                                                    double tolerance) const {
    return hitDataAt(mouseDownLocs_, index, request, tolerance);
}

std::unique_ptr<HitData> BaseTool::mouseUpHitData(unsigned int index, HitData::HitRequest request,
                                                  double tolerance) const {
    return hitDataAt(mouseUpLocs_, index, request, tolerance);
}

std::unique_ptr<HitData> BaseTool::cursorHitData(HitData::HitRequest request, double tolerance) const {
    return std::make_unique<HitData>(nullptr, cursorLoc_, request, tolerance, true);
}

void BaseTool::resetCursorLocs() {
    mouseDownLocs_.clear();
    mouseUpLocs_.clear();
}

bool BaseTool::keyDown(std::uint16_t modifier) const {
    const AIEventRecord* event = BasePlugin::instance()->dispatcher()->lastToolMessage()->event;
    return event && event->modifiers & modifier;
}

}  // namespace kel::plugin
