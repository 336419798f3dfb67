#pragma once

#include "framework/ui/ModifierKey.h"
#include "product/panels/ListButtons.h"
#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovaxonometricSettings.h"
#include "product/settings/views/AxoFace.h"

#include <memory>
#include <string>

namespace kel::plugin {
class ListView;
}

namespace kel::dv {

class CustomViewDialog;
class ProxyCube;
class ViewAngles;

/// Chooses the axonometric view of the document, keeps the user's own views, and lays the selected art on a face of
/// the cube or flat again. The panel has no view of its own: it shows that of the current document.
class DovaxonometricPanel : public SettingsPanel<DovaxonometricSettings> {
public:
    explicit DovaxonometricPanel(plugin::MenuItem*);
    ~DovaxonometricPanel() override;

    void __populate() override;
    void syncWidgetsWithSettings() override;
    /// Takes the marked values, or all when the mask is null. `copy` stores them in the settings, and `refresh` shows
    /// them in the widgets.
    void updateFromSettings(const DovaxonometricSettings* other, const DovaxonometricSettingsMap* marked, bool copy,
                            bool refresh);

    /// Shows the document's view on the cube and as angles.
    void redrawPanelProxyCube();
    /// Fills the face of the cube that the keys stand for. Control wins over Option.
    void updateHighlightFace(bool on, plugin::ModifierKey);

    /// Lists the built-in views, the user's own and that of the document, which it selects.
    void updateViewsList();
    void clearViewsList();

    /// Asks for a view that replaces the former one, or with null for a new one, and selects it in the list.
    void displayCustomViewDialog(const AxoView* former = nullptr);
    /// Null, and a view that is listed already, are ignored.
    void addCustomAxoView(const AxoView*);
    /// The index is that of the list. Returns the removed view; null for a built-in one, and beyond the end.
    std::unique_ptr<AxoView> removeCustomAxoView(unsigned index);

private:
    void __resizeCallback();
    void __flattenCallback();
    void __axo3DFldsPanelCallback();
    void __applyViewCallback();
    void __editViewCallback();
    void __deleteViewCallback();
    void projectOnto(AxoFace, plugin::ModifierKey);

    void showDocumentView();
    void setDocumentView(const AxoView&);
    /// Returns a copy, since the list may be rebuilt while the view is in use, or null when there is no such view.
    std::unique_ptr<AxoView> listedView(int index) const;
    /// Returns a copy of the selected view. For a built-in view it shows the message and returns null.
    std::unique_ptr<AxoView> selectedCustomView(const char* refusalKey) const;
    /// A null replacement removes the view.
    void replaceCustomView(const std::string& hash, const AxoView* replacement);
    void storeCustomView(const AxoView&);
    bool exists(const AxoView&) const;

    plugin::Owned<CustomViewDialog> dialog_;
    // These are null until the panel is populated.
    std::unique_ptr<ProxyCube> cube_;
    std::unique_ptr<ViewAngles> angles_;
    plugin::ListView* views_ = nullptr;
    ListButtons buttons_;
};

}  // namespace kel::dv
