#pragma once

#include "framework/ui/Widget.h"
#include "framework/ui/mixins/ClickWidget.h"
#include "framework/ui/mixins/ImageWidget.h"

namespace kel::plugin {

/// A push button with a text or a picture.
class Button : public Widget, public ClickWidget, public ImageWidget {
public:
    /// Escape and Command-period press the cancelling button of a dialog, Return the default one.
    enum class StyleType : int { cancel = 1, byDefault = 2, plain = 3 };

    static constexpr double height = 21;

    Button(const Point& origin, double width, const std::string& text, CallbackPtr = nullptr);
    Button(const Rect& frame, const std::string& text, CallbackPtr = nullptr);
    Button(const Rect& frame, std::int16_t light, std::int16_t rollover, std::int16_t dark, CallbackPtr = nullptr);
    /// The copy has the plain style.
    Button(const Button&);
    Owned<Widget> clone() const override;

    // A button with a picture has no text and takes none.
    std::string text() const override;
    void setText(const std::string&) override;
    StyleType style() const { return style_; }
    void setStyle(StyleType);

    static double idealWidth(const std::string& text, double height, double fontSize);
    static double idealHeight(const std::string& text, double width, double fontSize);

private:
    void imagesChanged() override { push(Aspect::images); }

    StyleType style_ = StyleType::plain;
};

}  // namespace kel::plugin
