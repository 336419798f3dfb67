#pragma once

#include "product/events/Events.h"
#include "product/forms/Form.h"
#include "product/styles/MarkupStyle.h"

#include <string>
#include <utility>

namespace kel::dv {

class FormatSettingsDialog;

// The two attributes of a style's font, in the form of its other members.
struct FontFaceMember {
    using Value = std::string;
    static Value get(const MarkupStyle& style) { return style.font()->faceName(); }
    static void set(MarkupStyle& style, const Value& name) { style.font()->setFaceFromString(name); }
    static auto& flag(auto& mask) { return mask.fontFace; }
};
struct FontSizeMember {
    using Value = double;
    static Value get(const MarkupStyle& style) { return style.font()->size(); }
    static void set(MarkupStyle& style, Value size) { style.font()->setSize(size); }
    static auto& flag(auto& mask) { return mask.fontSize; }
};

/// The rows that the panels for dimensions and for labels have in common.
class StyleRows {
public:
    struct Terminator {
        Bound<TerminatorStyle::Type> type;
        Bound<double> weight, length;
        Bound<geo::Angle> angle;
    };

    StyleRows(Form&, MarkupFamily);
    ~StyleRows();

    /// Adds the heading and the first row of the general section.
    template <class Format>
    PopupRow<Format>& addFormats(const Choice<Format> (&formats)[4], Bound<Format> format) {
        form_.heading(generalHeading);
        return form_.popup(formatPopup, formats, std::move(format)).caption(formatCaption).onControlBar();
    }
    Row& addSettingsButton();
    void addColorAndDetach(Bound<ArtColor>);
    void addTerminatorSection(Terminator);
    /// Adds the heading of the text section and the row for the font.
    void addTextSection(double top, Bound<std::string> face, Bound<double> size);
    /// Adds the slider for the room around a text. All steps that the knob makes in one turn of the run loop are one
    /// edit.
    ValueRow<double, plugin::Slider>& addSpacingSlider(const Place&, Bound<double>);

    /// Does nothing without a document.
    void displayFormatDialog();
    void getControlBarWidgets(ControlBarWidgets&) const;

private:
    static constexpr Place generalHeading{"Radodedavuruz_GeneralSectionLabelStrKey", {2, 4, 236}};
    static constexpr Place formatCaption{"Radodedavuruz_FormatLabelStrKey", {2, 28, 42}, {2, 28, 32}};
    static constexpr Place formatPopup{{46, 28, 120}, {36, 28, 130}};

    Form& form_;
    const MarkupFamily family_;
    const plugin::Label* colorCaption_ = nullptr;
    /// The dialog is made when it is first shown.
    plugin::Owned<FormatSettingsDialog> formatDialog_;
};

}  // namespace kel::dv
