#pragma once

#include "product/panels/ListButtons.h"
#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovscaleSettings.h"

#include <memory>
#include <vector>

namespace kel::plugin {
class ListView;
}

namespace kel::dv {

class CustomScaleDialog;
class DocumentData;
class LayerData;
class ScaleCalculator;
class ScaleList;

class DovscaleSettingsMap : public plugin::ChangeMask {
public:
    bool scaleType = false, calcEquationType = false, calcActualWidth = false, calcActualHeight = false,
         calcActionType = false, calcPresetScaleType = false, calcResizeArtToBestFit = false,
         resizeArtToBestFitValue = false;
};

/// Sets the drawing scale, of the whole document or layer by layer, and keeps the user's own scales. It shows the mode
/// of the current document; the one in its settings is for new documents.
class DovscalePanel : public SettingsPanel<DovscaleSettings> {
public:
    explicit DovscalePanel(plugin::MenuItem*);
    ~DovscalePanel() override;

    void __populate() override;
    /// Takes the marked values, or all when the mask is null. `copy` stores them in the settings, and `refresh` shows
    /// them in the widgets. Custom scales are never taken, and the document keeps its mode.
    void updateFromSettings(const DovscaleSettings* other, const DovscaleSettingsMap* marked, bool copy, bool refresh);
    void syncWidgetsWithSettings() override { updateLayersAndScalesLists(); }

    void updateLayersAndScalesLists();
    void clearLayersAndScalesLists();

    void displayCalculatorDialog();
    void displayCustomScaleDialog();
    /// Asks what a length on the page, in points, stands for.
    void displayCustomScaleDialogForTool(double length);

private:
    using ScaleType = DovscaleSettings::ScaleType;

    ScaleType mode() const;
    void showLayers(DocumentData&);
    /// Returns the layers that Apply changes.
    std::vector<LayerData*> chosenLayers() const;
    void scaleChanged();
    void offer(const Scale&);

    void __scaleTypeCallback();
    void __updateScaleListCallback();
    void __applyScaleCallback();
    void __addScaleCallback();
    void __editScaleCallback();
    void __deleteScaleCallback();
    void __resizeCallback();

    plugin::Owned<ScaleCalculator> calculator_;
    plugin::Owned<CustomScaleDialog> customScaleDialog_;
    // These are null until the panel is populated.
    RadioRow<ScaleType>* mode_ = nullptr;
    plugin::Label *documentScale_ = nullptr, *scalesHeading_ = nullptr;
    plugin::ListView* layers_ = nullptr;
    std::unique_ptr<ScaleList> scales_;
    ListButtons buttons_;
};

}  // namespace kel::dv
