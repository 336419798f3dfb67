/*
 * Draws a choice by label pictures alone: a click redraws all labels so that only the clicked one
 * has its marked pictures, then reports its position.
 */
#include "product/panels/PictureChoice.h"

#include "framework/ui/widgets/Label.h"

#include <utility>

namespace kel::dv {

namespace {

// A marked option keeps the rollover picture of the plain one.
Pictures picturesOf(const PictureChoice::Option& option, bool marked) {
    return marked ? Pictures(option.markedLight, option.plain.rollover, option.markedDark) : option.plain;
}

}  // namespace

PictureChoice::PictureChoice(Form& form, std::vector<Option> options, int marked, std::function<void(int)> chosen)
    : options_(std::move(options)) {
    for (const Option& option : options_) {
        const int position = static_cast<int>(labels_.size());
        labels_.push_back(&form.label({picturesOf(option, position == marked), option.spot}).widget());
        labels_.back()->setClickCallback(utils::callback([this, position, chosen] {
            show(position);
            chosen(position);
        }));
    }
}

void PictureChoice::show(std::optional<int> marked) {
    for (std::size_t i = 0; i < labels_.size(); ++i) {
        // An empty `marked` equals no position, so that all labels turn plain.
        const Pictures pictures = picturesOf(options_[i], static_cast<int>(i) == marked);
        // The rollover picture needs no change, being the same in both states.
        labels_[i]->setLightAndDarkImageIDs(pictures.light, pictures.dark);
    }
}

}  // namespace kel::dv
