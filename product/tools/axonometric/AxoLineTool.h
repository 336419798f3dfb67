#pragma once

#include "product/settings/views/AxoFace.h"
#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// A straight line on a face: on that of the path whose end it starts or stops at, or with Shift on that of the nearest
/// axis. It becomes a part of such paths. A line on no face is left to the `LineTool`.
class AxoLineTool : public Single<AxoLineTool, ClickDragTool> {
public:
    explicit AxoLineTool(const ToolPlace&);

    KEL_PREFERENCE(bool, connectPaths, setConnectPaths, "AxoLine_ConnectPaths", true);
    // These are the values that were last typed into the dialog. The length is a real-world length.
    KEL_PREFERENCE(double, inputLength, setInputLength, "AxoLine_InputLength", 72);
    KEL_PREFERENCE(AxoFace, inputFace, setInputFace, "AxoLine_InputFace", AxoFace::left);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    void resetCursorLocs() override;

private:
    void addInputRows(FormDialog&) override;
    void addOptionRows(FormDialog&) override;
    void drawInput() override;
};

}  // namespace kel::dv
