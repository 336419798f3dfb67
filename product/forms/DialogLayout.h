#pragma once

// The measures that the product's dialogs share, in view pixels.

namespace kel::dv {

inline constexpr double modalWidgetStartX = 10, modalWidgetStartY = 10;
/// This is the distance from one row to the next.
inline constexpr double modalWidgetVSpacing = 30;
inline constexpr double modalWidgetDividerSpacing = 12, modalWidgetLabelFldGap = 2, modalWidgetPictureRadioGap = 10;
inline constexpr double modalWidgetBoxXInset = 14, modalWidgetBoxYInset = 20;

inline constexpr double modalWidgetLabelWidth = 88, modalWidgetLongLabelWidth = 120;
inline constexpr double modalWidgetTextFldWidth = 90, modalWidgetAngleFldWidth = 60;
inline constexpr double modalWidgetCheckboxWidth = 90, modalWidgetLongCheckboxWidth = 130;
inline constexpr double modalWidgetRadioBtnWidth = 90, modalWidgetBtnWidth = 80;
inline constexpr double modalWidgetPopupWidth = 100, modalWidgetLongPopupWidth = 130;
inline constexpr double modalWidgetShortUnitPopupWidth = 70;

}  // namespace kel::dv
