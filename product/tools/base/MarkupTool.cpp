/*
 * Connects each kind of markup with the tool that draws it, and limits the style keys to the time
 * of a drag. Constructor and destructor keep the table behind `forType` in step with the living
 * tools. Listening starts in `mouseDrag` and stops at release, reset or deselection, before the
 * base class takes its turn.
 */
#include "product/tools/base/MarkupTool.h"

#include <map>

namespace kel::dv {

namespace {
std::map<MarkupData::Type, MarkupTool*> tools;
}

MarkupTool::MarkupTool(const ToolPlace& place, const ToolTraits& traits, const KindOfMarkup& kind)
    : ClickDragTool(place, traits), kind_(kind), styleKeys_(*this, kind.family()) {
    // The kind is held by reference and read again in the destructor, so it must outlive the tool.
    KindOfMarkup::enter(kind);
    tools[kind.type] = this;
}

MarkupTool::~MarkupTool() {
    KindOfMarkup::withdraw(kind_);
    tools.erase(kind_.type);
}

MarkupTool* MarkupTool::forType(MarkupData::Type type) {
    const auto tool = tools.find(type);
    return tool == tools.end() ? nullptr : tool->second;
}

NewMarkup& MarkupTool::beginMarkup(const DrawRequest& request, DocumentEdit& edit) const {
    if (!request.preview) edit.nameNewArt(title());
    return NewMarkup::begin(kind_, request, edit);
}

int MarkupTool::mouseDrag() {
    // The base class goes first, since its result and the clicks it leaves decide whether to
    // listen.
    const int result = ClickDragTool::mouseDrag();
    // Once the tool has refused there is nothing to restyle.
    if (result == handled && !mouseDownLocs().empty()) styleKeys_.listen();
    return result;
}

int MarkupTool::mouseUp() {
    styleKeys_.stop();
    return ClickDragTool::mouseUp();
}

void MarkupTool::resetCursorLocs() {
    styleKeys_.stop();
    ClickDragTool::resetCursorLocs();
}

void MarkupTool::deselected() {
    styleKeys_.stop();
    ClickDragTool::deselected();
}

void MarkupTool::annotateDrag() {
    styleKeys_.annotate();
    ClickDragTool::annotateDrag();
}

void MarkupTool::editTool() {
    // A dialog width of 0 stands for a tool without options.
    if (traits().optionsDialog.width > 0) return ClickDragTool::editTool();
    events::stylePanelWanted.announce(kind_.family());
}

}  // namespace kel::dv
