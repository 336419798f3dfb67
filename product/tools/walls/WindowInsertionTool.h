#pragma once

#include "product/tools/walls/InsertionTool.h"

namespace kel::dv {

/// Puts a window into a wall, with or without a frame and the lines of the wall across it.
class WindowInsertionTool : public Single<WindowInsertionTool, InsertionTool> {
public:
    using WindowInsertionWallStyle = Visibility;
    using WindowInsertionFrameStyle = Visibility;
    using WindowInsertionStyle = WindowStyle;

    explicit WindowInsertionTool(const ToolPlace& place);

    KEL_PREFERENCE(double, inputWidth, setInputWidth, "WindowInsertion_InputWidth", 72);
    KEL_PREFERENCE(Visibility, inputWindowInsertionWallStyle, setInputWindowInsertionWallStyle,
                   "WindowInsertion_InputWallStyle", Visibility::shown);
    KEL_PREFERENCE(Visibility, inputWindowInsertionFrameStyle, setInputWindowInsertionFrameStyle,
                   "WindowInsertion_InputFrameStyle", Visibility::shown);
    KEL_PREFERENCE(WindowStyle, inputWindowInsertionStyle, setInputWindowInsertionStyle,
                   "WindowInsertion_InputWindowStyle", WindowStyle::fixed);

protected:
    void addInputRows(FormDialog&) override;
    Bound<double> width() override { return inputWidthSetting(); }
    Opening opening(const OpeningSize&) const override;
    void stepStyle(int step) override;
    std::string styleText() const override;
};

}  // namespace kel::dv
