#pragma once

#include "product/events/FaceHighlight.h"
#include "product/markup/Keys.h"

namespace kel::dv {

/// The face that the keys choose to draw on.
constexpr AxoFace axoFaceFromKey(const Keys& keys) {
    return keys.control ? AxoFace::right : keys.option ? AxoFace::top : AxoFace::left;
}

/// Makes a tool announce, while it is dragged, the face that the keys stand for. Here Option wins over Control.
template <class Base>
class AxoTool : public Base {
public:
    using Base::Base;

    int mouseDrag() override {
        const int result = Base::mouseDrag();
        // A refusal has ended the gesture.
        if (this->mouseDownLocs().empty()) return result;
        events::faceHighlighted.announce(this->optionKeyDown()    ? AxoFace::top
                                         : this->controlKeyDown() ? AxoFace::right
                                                                  : AxoFace::left);
        return result;
    }

    void resetCursorLocs() override {
        Base::resetCursorLocs();
        events::faceHighlighted.announce(AxoFace::none);
    }
};

}  // namespace kel::dv
