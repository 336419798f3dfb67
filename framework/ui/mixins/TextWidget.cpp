#include "framework/ui/mixins/TextWidget.h"

#include "framework/ui/Binding.h"

namespace kel::plugin {

void TextWidget::setBold(bool bold) {
    if (!showsText()) return;
    bold_ = bold;
    push(Aspect::font);
}

void TextWidget::setItalic(bool italic) {
    if (!showsText()) return;
    italic_ = italic;
    push(Aspect::font);
}

void TextWidget::setAlignment(AlignmentType alignment) {
    if (!showsText()) return;
    alignment_ = alignment;
    push(Aspect::alignment);
}

double TextWidget::idealWidth(const std::string& text, double height, double fontSize) {
    return binding().textWidth(text, height, fontSize);
}

double TextWidget::idealHeight(const std::string& text, double width, double fontSize) {
    return binding().textHeight(text, width, fontSize);
}

}  // namespace kel::plugin
