#pragma once

#include "foundation/containers/List.h"
#include "framework/host/values/Rect.h"

namespace kel::plugin {

class Widget;
class WindowPeer;

using WidgetList = utils::List<Widget*>;

/// The widgets that one panel, dialog or control bar shows, from back to front. It owns none of them.
class Window {
public:
    enum class Type : int { panel = 1, modalDialog = 2, controlBar = 3 };

    Window(Type type, WindowPeer& peer) : type_(type), peer_(peer) {}
    ~Window() { abandonWidgets(); }
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    Type windowType() const { return type_; }
    bool isModal() const { return type_ == Type::modalDialog; }
    void* platformWindow() const;
    Rect frame() const;
    bool visible() const;

    /// Boxes stay behind all other widgets. A widget that is here already only comes to the front.
    void addWidget(Widget*);
    /// If the widget is being edited, the edit ends and is reported.
    void removeWidget(Widget*);
    /// Removes all widgets without running any callback.
    void abandonWidgets();
    const WidgetList& widgetList() const { return widgets_; }

    /// Makes the widget that is being edited report the end of its edit.
    void endEditing();
    void adjustBrightness();
    void update() const;

private:
    Type type_;
    WindowPeer& peer_;
    WidgetList widgets_;
};

}  // namespace kel::plugin
