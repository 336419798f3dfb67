#pragma once

namespace kel::dv {

inline constexpr char rulerAnnotatorID[] = "KELDVRulerAnnotator";
inline constexpr char rulerCursorAnnotatorID[] = "KELDVRulerCursorAnnotator";
inline constexpr char fullScreenCursorAnnotatorID[] = "KELDVFullScreenCursorAnnotator";

/// Switches the three on or off, as the settings have it. Those that follow the cursor also need a current tool.
void switchGuideAnnotators();

}  // namespace kel::dv
