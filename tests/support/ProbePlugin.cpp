/*
 * Implements a small plug-in with a line tool, a menu item and a notifier. Startup registers all
 * three; the tool then draws from the stored press and cursor locations at each drag step and at
 * the release, while the other two answer with a message.
 */
#include "tests/support/ProbePlugin.h"

#include "framework/art/Art.h"
#include "framework/plugin/Alerts.h"
#include "framework/plugin/Annotate.h"
#include "framework/ui/MenuItem.h"

namespace kel::test {

using namespace plugin;

ProbeLineTool::ProbeLineTool() : BaseTool(kNoTool, kNoTool, "Probe Line", "Draws a line", 16100, 16110, 16120) {}

int ProbeLineTool::mouseDrag() {
    if (const int refused = BaseTool::mouseDrag()) return refused;
    drawLine();
    return handled;
}

int ProbeLineTool::mouseUp() {
    if (const int refused = BaseTool::mouseUp()) return refused;
    if (wasDragged()) drawLine();
    // Comes last, since drawLine still needs the locations of this drag.
    resetCursorLocs();
    return handled;
}

void ProbeLineTool::increaseDiameter() { showMessageDialog("Wider"); }

void ProbeLineTool::drawLine() const {
    // If the host has failed to tell of the press, the drag comes without one.
    if (mouseDownLocs().empty()) return;
    const Art line(kPathArt, kPlaceAboveAll, nullptr);
    AIPathSegment points[2];
    points[0].p = mouseDownLocs().front().toAIRealPoint();
    points[1].p = cursorLoc().toAIRealPoint();
    // Handles that lie on their anchor make the segment straight.
    for (AIPathSegment& point : points) point.in = point.out = point.p;
    host::path()->setSegments(line.artHandle(), 0, 2, points);
}

ProbePlugin* ProbePlugin::instance(SPPluginRef ref) {
    // Creates the plug-in once; later calls ignore ref. A derived plug-in set up earlier is
    // returned as it is.
    if (!BasePlugin::instance()) setInstance(std::make_unique<ProbePlugin>(ref));
    return static_cast<ProbePlugin*>(BasePlugin::instance());
}

int ProbePlugin::startup() {
    // A failed base startup passes its code on, and nothing gets registered.
    if (const int failed = BasePlugin::startup()) return failed;
    BaseTool::make<ProbeLineTool>();
    MenuItem::make("Select", "KELProbeItem", "Probe Item", utils::callback(this, &ProbePlugin::choose));
    dispatcher()->registerNotifier(std::make_unique<Notifier>("KELProbeNotifier", "AI Preference Changed Notifier",
                                                              utils::callback(this, &ProbePlugin::tellOfPreferences)));
    return success;
}

void ProbePlugin::choose() { showMessageDialog("Chosen"); }
void ProbePlugin::tellOfPreferences() { showMessageDialog("Preferences changed"); }

}  // namespace kel::test
