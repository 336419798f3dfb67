#pragma once

#include "framework/ui/mixins/EditableText.h"

namespace kel::plugin {

/// Several lines that wrap and scroll. What it records as typed is the text that was inserted, not the key.
class TextView : public EditableText {
public:
    TextView(const Rect& frame, const std::string& text, bool editable);
    TextView(const TextView&);
    Owned<Widget> clone() const override;

    bool editable() const { return editable_; }

private:
    bool editable_;
};

}  // namespace kel::plugin
