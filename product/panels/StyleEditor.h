#pragma once

#include "product/forms/ShownRecord.h"

#include <functional>
#include <utility>

namespace kel::dv {

/// How panels edit a style. An edit goes first to the selected markup, which takes the changed attributes and no
/// others, and then to the current style, which new markup gets.
template <class Style>
class StyleEditor {
public:
    using Mask = typename Style::Mask;
    /// Gives the marked attributes of a copy of the current style to the selected markup.
    using Push = std::function<void(const Style& changed, const Mask& marked)>;

    StyleEditor(Style& current, Push push) : current_(current), push_(std::move(push)) {}

    bool styledArtSelected() const { return styledArtSelected_; }
    void setStyledArtSelected(bool selected) { styledArtSelected_ = selected; }

    /// The function changes the marked attributes in the style that it is given.
    void edit(const Mask& marked, const std::function<void(Style&)>& change) {
        if (styledArtSelected_) {
            Style changed(current_);
            change(changed);
            push_(changed, marked);
        }
        change(current_);
    }

    /// `attribute(Style::witnessGapMember)`, for the row that edits it.
    template <class Member>
    Bound<typename Member::Value> attribute(Member member) {
        const auto set = [this](const typename Member::Value& value) {
            Mask only;
            Member::flag(only) = true;
            edit(only, [&value](Style& style) { Member::set(style, value); });
        };
        return {shown_.bind(member).get, set};
    }

    /// Makes the rows of the attributes show a style. Attributes that the mask does not mark are shown as mixed.
    void show(Form& form, const Style& style, const Mask* marked) { shown_.show(form, style, marked); }

private:
    Style& current_;
    const Push push_;
    ShownRecord<Style> shown_{current_};
    bool styledArtSelected_ = false;
};

}  // namespace kel::dv
