#pragma once

#include "framework/art/documents/Layer.h"
#include "framework/plugin/registrations/Timer.h"
#include "product/events/Event.h"

#include <memory>

namespace kel::dv {

/// Runs the steps that have to wait until the host is done with a gesture, and saves the preferences now and then.
class DelayedSteps {
public:
    /// Adds the timers to the host.
    DelayedSteps();

    /// Remembers the current layer.
    void keepCurrentLayer();
    void forgetLayer() { layer_.reset(); }
    /// Makes the layer that was kept current again.
    void restoreLayer() { layerTimer_->activate(); }
    /// Lets the user type into new markup with a custom text, if the style wants that.
    void focusNewText() { textTimer_->activate(); }

private:
    // The timers call these.
    void __savePrefsAtInterval();
    void __focusCurrentTextOnDelay();
    void __selectCurrentLayerOnDelay();

    std::unique_ptr<plugin::Layer> layer_;
    AIDocumentHandle documentOfLayer_ = nullptr;
    // The dispatcher owns the timers.
    plugin::Timer *textTimer_, *layerTimer_;
    Subscriptions subscriptions_;
};

}  // namespace kel::dv
