#pragma once

#include "framework/persistence/records/StoredRecords.h"
#include "product/settings/panels/PanelSettings.h"

namespace kel::dv {

class Scale;

/// The settings of the scale panel and its calculator, which finds a scale from the actual size of an object.
class DovscaleSettings : public PanelSettings<DovscaleSettings> {
public:
    using Scales = plugin::StoredRecords<Scale>::Elements;

    enum class ScaleType : int { ofDocument = 1, ofLayers };
    /// Which size of the object the equation is about.
    enum class CalcEquationType : int { width = 1, height };
    enum class CalcActionType : int {
        fitPresetScale = 1,  ///< Picks the best scale of a class, and resizes the art.
        applyPresetScale,    ///< Applies a chosen scale, and resizes the art.
        makeCustomScale      ///< Makes a scale for the art as it is.
    };
    enum class CalcScaleClass : int { architectural = 1, engineering };
    enum class CalcArtResizeType : int { toArtboard = 1, toWidth, toHeight };

    using PanelSettings::PanelSettings;
    DovscaleSettings(const DovscaleSettings& other) : PanelSettings(other.versionString()) { copyMembers(other); }

    KEL_MEMBER(ScaleType, scaleType, setScaleType, "ScaleType", ScaleType::ofDocument);
    /// Returns copies of the user's own scales.
    Scales customScales() const;
    void setCustomScales(const Scales&);

    KEL_UNCOPIED_MEMBER(CalcEquationType, calcEquationType, setCalcEquationType, "Calc_EquationType",
                        CalcEquationType::width);
    KEL_UNCOPIED_MEMBER(CalcActionType, calcActionType, setCalcActionType, "Calc_ActionType",
                        CalcActionType::fitPresetScale);
    KEL_UNCOPIED_MEMBER(std::string, __calcPresetScaleTypeEntryKey, __setCalcPresetScaleTypeEntryKey,
                        "Calc_PresetScaleType", "ArchitecturalScale");
    KEL_UNCOPIED_MEMBER(std::string, __calcPresetScaleEntryKey, __setCalcPresetScaleEntryKey, "Calc_PresetScale",
                        fullSizeKey());
    KEL_UNCOPIED_MEMBER(std::string, __calcResizeArtToBestFitEntryKey, __setCalcResizeArtToBestFitEntryKey,
                        "Calc_ResizeArtToBestFit", "ResizeToArtboard");
    /// The length, in points, that the art is fitted to.
    KEL_UNCOPIED_MEMBER(double, resizeArtToBestFitValue, setResizeArtToBestFitValue, "Calc_ResizeArtToBestFitValue", 0);

    // An unknown key reads as engineering, or as the artboard; unknown values change nothing.
    CalcScaleClass calcPresetScaleType() const;
    void setCalcPresetScaleType(CalcScaleClass);
    CalcArtResizeType calcResizeArtToBestFit() const;
    void setCalcResizeArtToBestFit(CalcArtResizeType);

    // This is the actual size of the object in the equation, in points.
    double calcActualWidth() const { return calcActualSize_.get().width; }
    double calcActualHeight() const { return calcActualSize_.get().height; }
    bool setCalcActualWidth(double width) { return calcActualSize_.set({width, calcActualHeight()}); }
    bool setCalcActualHeight(double height) { return calcActualSize_.set({calcActualWidth(), height}); }

private:
    /// Returns the entry key of the scale 1:1.
    static std::string fullSizeKey();

    plugin::StoredRecords<Scale> customScales_{*this, plugin::memberName<"CustomScales">};
    plugin::Stored<plugin::Size> calcActualSize_{*this, plugin::memberName<"Calc_ActualSize">,
                                                 [] { return plugin::Size(); }, false};
};

}  // namespace kel::dv
