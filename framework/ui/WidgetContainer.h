#pragma once

#include "framework/ui/Window.h"

namespace kel::plugin {

/// A panel, the control bar or a dialog, as seen by whoever fills it. It lists its widgets and owns none of them.
class WidgetContainer {
public:
    virtual ~WidgetContainer() = default;

    // Null is ignored, and so is adding twice.
    virtual void addWidget(Widget*) = 0;
    virtual void removeWidget(Widget*) = 0;
    virtual const WidgetList& widgetList() const = 0;
};

}  // namespace kel::plugin
