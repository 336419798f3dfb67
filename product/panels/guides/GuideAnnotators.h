#pragma once

namespace kel::dv {

inline constexpr char rulerAnnotatorID[] = "KELDVRulerAnnotator";
inline constexpr char rulerCursorAnnotatorID[] = "KELDVRulerCursorAnnotator";
inline constexpr char fullScreenCursorAnnotatorID[] = "KELDVFullScreenCursorAnnotator";

/// Switches the annotators of the guides panel on or off, as the settings say. Those that follow the cursor also need a
/// current tool.
void switchGuideAnnotators();

}  // namespace kel::dv
