#pragma once

#include "platform/host/windows/DisplayList.h"
#include "platform/host/windows/adm/AdmEvents.h"

#include <array>
#include <list>

namespace platform::host {

class AdmDialog;

struct AdmIcon : Handled<AdmIcon, ADMIconRef> {
    std::int16_t resource = 0;
};

struct AdmImage : Handled<AdmImage, ADMImageRef> {
    DisplayList drawing;
    std::optional<AdmDrawer> drawer;
};

/// What the plug-in has made through the dialog manager.
struct DialogManager {
    std::vector<std::shared_ptr<AdmDialog>> dialogs;
    std::list<AdmIcon> icons;
    std::list<AdmImage> images;
    /// These are the button texts of the next question, indexed by answer.
    std::array<std::u16string, 3> buttonTexts;

    /// Destroys everything without sending events, when the plug-in is unloaded.
    void clear();
};

DialogManager& dialogManager();

/// The bytes of one of the plug-in's pictures; empty when it has none of that number.
std::string pictureBytes(std::int16_t resource);
/// Runs a question of the host's own with the button texts that were set for it.
ADMAnswer askQuestion(const std::u16string& text, bool threeButtons);
ADMKeyboardState keyboardState();

// Each fills the tables of some suites.
void bindAdmDialogSuites();
void bindAdmItemSuites();
void bindAdmServiceSuites();

}  // namespace platform::host
