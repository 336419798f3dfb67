/*
 * Owns what was made through the dialog manager and provides the host's own question, the bytes of
 * numbered pictures and a snapshot of the held keys. A question takes the waiting button texts,
 * builds a modal dialog and runs it; a pressed button writes its answer through the dialog's user
 * data and ends the run. The snapshot translates HID usages into key codes with a table of runs.
 */
#include "platform/host/windows/adm/DialogManager.h"

#include "platform/host/shell/Host.h"
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/adm/AdmDialog.h"
#include "platform/macos/Keys.h"
#include "platform/macos/Services.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <iterator>
#include <utility>

namespace platform::host {

namespace {

/// HID usages that follow one another, with the key code of the first and the step from one code to the next.
struct KeyRun {
    int firstUsage, lastUsage, code, step = 1;
};

// No usage appears in two runs, but two usages may share a code, as Return (40) and keypad Enter
// (88) share 13. Usages in the gaps are ignored. Each resulting code must be a valid index into
// the held array.
constexpr KeyRun keyRuns[] = {
    {4, 29, 'A'},    {30, 38, '1'},   {39, 39, '0'},   {40, 40, 13},       {41, 41, 27},      {42, 43, 8},
    {44, 44, ' '},   {45, 45, '-'},   {46, 46, '='},   {47, 47, '['},      {48, 49, ']', -1}, {51, 51, ';'},
    {52, 52, '\''},  {53, 53, '`'},   {54, 54, ','},   {55, 56, '.'},      {57, 57, 242},     {58, 69, 14},
    {74, 75, 4, 2},  {76, 76, 127},   {77, 78, 5, 2},  {79, 80, 29, -1},   {81, 82, 31, -1},  {83, 83, 26},
    {84, 84, 238},   {85, 87, 235},   {88, 88, 13},    {89, 97, 225},      {98, 98, 224},     {99, 99, 239},
    {104, 107, 245}, {117, 117, 249}, {224, 224, 244}, {225, 226, 241, 2}, {227, 227, 240},
};

/// The buttons of a question carry their answer, plus 1, as their identifier.
void answerQuestion(ADMItemRef handle, ADMNotifierRef) {
    // Identifier 2 gives answer 1. A handle that is no longer known is ignored.
    AdmItem* button = nullptr;
    if (AdmItem::find(handle, button)) return;
    *static_cast<ADMAnswer*>(button->dialog->userData) = ADMAnswer(button->identifier - 1);
    button->dialog->runEnded = true;
}

}  // namespace

DialogManager& dialogManager() {
    // The manager is allocated and never deleted, so no destructor runs for it while the process
    // exits.
    static DialogManager& manager = *new DialogManager;
    return manager;
}

void DialogManager::clear() {
    // Other owners may still share a dialog, so emptying the list alone might not end it. The
    // assignment then drops the icons, images and waiting button texts.
    for (const auto& dialog : dialogs) dialog->destroy();
    *this = {};
}

std::string pictureBytes(std::int16_t resource) {
    Host::running().expectPicture(resource);
    // If the file cannot be opened, the iterator starts at its end and the result is empty.
    std::ifstream file(Host::running().bundle() + "/PNGI/" + std::to_string(resource) + ".png", std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

ADMAnswer askQuestion(const std::u16string& text, bool threeButtons) {
    constexpr double width = 420, margin = 20, buttonHeight = 21;
    // Taking the texts out makes them serve one question only; the next starts with empty ones.
    const auto titles = std::exchange(dialogManager().buttonTexts, {});
    // This stays the result if the run ends without a button. The dialog points to this local
    // variable, so it must not run after the function returns.
    ADMAnswer answer = kADMNoAnswer;
    const auto dialog = std::make_shared<AdmDialog>(kADMModalStyle);
    dialog->userData = &answer;
    // The label below has identifier 0, so adding 1 keeps the buttons apart from it.
    dialog->defaultItem = kADMDefaultAnswer + 1;
    dialog->cancelItem = kADMCancelPosition + 1;

    // The item is added without a size because its own font is needed to measure the text, which
    // is wrapped at 420 - 2 * 20 = 380. The loop still uses this reference, so addItem must not
    // move earlier items.
    AdmItem& message = dialog->addItem(ViewKind::label, {{margin, margin}, {}}, 0);
    message.text = text;
    message.frame.size = {width - 2 * margin, TextLines(text, message.font, width - 2 * margin).size().height};
    CGPoint corner{width - margin, bottom(message.frame) + margin};
    // Buttons are placed from right to left. A first button of the minimum width 80 spans 320 to
    // 400, and the next one ends at 310.
    for (const ADMAnswer position : {kADMDefaultAnswer, kADMCancelPosition, kADMThirdAnswer}) {
        if (titles[position].empty() || (position == kADMThirdAnswer && !threeButtons)) continue;
        const double buttonWidth = std::max(80.0, textCellSize(toBytes(titles[position]), message.font).width + margin);
        AdmItem& button = dialog->addItem(
            ViewKind::button, {{corner.x - buttonWidth, corner.y}, {buttonWidth, buttonHeight}}, position + 1);
        button.text = titles[position];
        button.notifyProcedure = answerQuestion;
        corner.x -= buttonWidth + margin / 2;
    }
    dialog->resize({width, corner.y + buttonHeight + margin});
    dialog->centreOnScreen();
    Host::running().dialogs().runModal(*dialog, "question");
    dialog->destroy();
    return answer;
}

ADMKeyboardState keyboardState() {
    std::vector<int> usages = macos::modifierUsages(macos::services().modifiers);
    // Both calls must return the same container, since their iterators form one range.
    usages.insert(usages.end(), macos::keysHeld().begin(), macos::keysHeld().end());
    ADMKeyboardState state;
    // Usage 6 lies in the first run and gives 'A' + 2, which is 'C'. Usage 49 lies in a run with
    // step -1 and gives the code before ']', the backslash.
    for (const int usage : usages)
        for (const KeyRun& run : keyRuns)
            if (usage >= run.firstUsage && usage <= run.lastUsage)
                state.held[run.code + (usage - run.firstUsage) * run.step] = 1;
    return state;
}

}  // namespace platform::host
