#pragma once

#include "product/tools/axonometric/AxoTool.h"
#include "product/tools/axonometric/FaceDrawing.h"
#include "product/tools/base/ClickDragTool.h"

#include <string>

namespace kel::dv {

/// The gesture of all shapes that lie on one face: a drag spans their box, or a click asks for its size and its face.
class AxoShapeTool : public AxoTool<ClickDragTool> {
public:
    /// Which point of the shape the press gives.
    enum class Start { corner, center };

    /// Which typed values and texts a tool has. Tools that name the same ones share them.
    struct Inputs {
        /// The preferences are "…_InputWidth", "…_InputHeight" and "…_InputFace", the texts "…Tool_WidthInputStrKey"
        /// and so on.
        const char* prefix;
        const char* titleKey;
    };

    static constexpr Readout::Options boxReadout = Readout::pointX | Readout::pointY | Readout::width |
                                                   Readout::height | Readout::angle | Readout::area |
                                                   Readout::layerScale;

    AxoShapeTool(const ToolPlace&, const ToolTraits&, const Inputs&, Start);

    Outcome draw(const DrawRequest&, DocumentEdit&) final;
    int mouseDrag() override;
    int mouseUp() override;
    void editTool() override { events::axonometricPanelWanted.announce(); }

protected:
    /// Draws the shape flat into the box, and lays it on the face.
    virtual Outcome drawShape(const FaceBox&, DocumentEdit&) const = 0;
    /// Adds the dialog's rows between the size and the face.
    virtual void addShapeRows(FormDialog&) {}

private:
    void addInputRows(FormDialog&) final;
    void drawInput() final;
    void nudgeCursor();

    const Inputs inputs_;
    const Start start_;

    // These are the values that were last typed into the dialog. Lengths are real-world lengths.
    KEL_PREFERENCE(double, inputWidth, setInputWidth, inputs_.prefix + std::string("_InputWidth"), 72);
    KEL_PREFERENCE(double, inputHeight, setInputHeight, inputs_.prefix + std::string("_InputHeight"), 72);
    KEL_PREFERENCE(AxoFace, inputFace, setInputFace, inputs_.prefix + std::string("_InputFace"), AxoFace::left);
};

}  // namespace kel::dv
