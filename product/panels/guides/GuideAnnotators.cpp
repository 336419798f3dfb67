/*
 * Sets three annotators active or inactive from the guide settings and the current tool, and keeps
 * no state of its own, so it can be called again after any change to either.
 */
#include "product/panels/guides/GuideAnnotators.h"

#include "framework/plugin/BasePlugin.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovguidesSettings.h"

namespace kel::dv {

void switchGuideAnnotators() {
    plugin::BasePlugin& product = *plugin::BasePlugin::instance();
    const auto setActive = [&](const char* name, bool active) {
        // A name that the dispatcher does not know is passed over.
        if (const plugin::Annotator* annotator = product.dispatcher()->annotator(name)) annotator->setActive(active);
    };
    const DovguidesSettings& guides = *userSettings().guides;
    const bool hasTool = product.currentTool() != nullptr;
    setActive(rulerAnnotatorID, guides.rulersVisible());
    setActive(rulerCursorAnnotatorID, guides.rulersVisible() && hasTool);
    setActive(fullScreenCursorAnnotatorID, guides.cursorsShowFullScreen() && hasTool);
}

}  // namespace kel::dv
