#pragma once

#include "product/forms/Form.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

namespace kel::dv {

/// Small pictures of which a click marks one, such as the nine pin points or a pair of arrows.
class PictureChoice {
public:
    struct Option {
        Spot spot;
        Pictures plain;
        std::int16_t markedLight, markedDark;
    };

    /// Options are identified by their positions. `chosen` is called after each click, when the mark is in place.
    PictureChoice(Form&, std::vector<Option>, int marked, std::function<void(int)> chosen);
    PictureChoice(const PictureChoice&) = delete;
    PictureChoice& operator=(const PictureChoice&) = delete;

    /// Without a position no picture is marked.
    void show(std::optional<int> marked);

private:
    std::vector<Option> options_;
    std::vector<plugin::Label*> labels_;
};

}  // namespace kel::dv
