// A plug-in whose panel and dialog hold every kind of widget.

#include "framework/plugin/PluginEntry.h"
#include "framework/ui/MenuItem.h"
#include "framework/ui/ModalDialog.h"
#include "framework/ui/Panel.h"
#include "framework/ui/entries/ComboBox.h"
#include "framework/ui/entries/ListView.h"
#include "framework/ui/entries/PopupMenu.h"
#include "framework/ui/widgets/Box.h"
#include "framework/ui/widgets/Button.h"
#include "framework/ui/widgets/Checkbox.h"
#include "framework/ui/widgets/ColorWell.h"
#include "framework/ui/widgets/CustomWidget.h"
#include "framework/ui/widgets/Label.h"
#include "framework/ui/widgets/RadioButtonGroup.h"
#include "framework/ui/widgets/Slider.h"
#include "framework/ui/widgets/TextField.h"
#include "framework/ui/widgets/TextView.h"

#include <vector>

namespace {

using namespace kel;
using namespace kel::plugin;

constexpr Size gallerySize{300, 470};

// Uses each text for both of the entry's strings and gives every entry the value 0.
Entries entriesOf(std::initializer_list<const char*> texts) {
    Entries entries;
    for (const char* text : texts) entries.push_back(std::make_unique<EntryData<int>>(text, text, 0));
    return entries;
}

// Fills whatever container it is given, so the panel and the dialog show the same widgets from one
// piece of code. The object has to live as long as its window is in use, since the widgets go with
// it.
class Gallery {
public:
    explicit Gallery(WidgetContainer& window) : window_(window) {
        addFields();
        add<Box>(Point(2, 128), 296, true);
        addSwitches();
        addButtons();
        addAreas();
    }

private:
    // Creates a widget, shows it in the window and keeps its owner. The reference is taken before
    // the move empties the local owner, and it stays good when the vector grows, because only the
    // owners move and not the widgets.
    template <class Kind, class... Arguments>
    Kind& add(Arguments&&... arguments) {
        auto widget = makeOwned<Kind>(std::forward<Arguments>(arguments)...);
        Kind& added = *widget;
        window_.addWidget(&added);
        widgets_.push_back(std::move(widget));
        return added;
    }

    // Captions span 8 to 70 and are aligned right, so their text ends just before the fields,
    // which start at 76.
    Label& caption(double y, const char* text) {
        Label& label = add<Label>(Point(8, y), 62, text);
        label.setAlignment(TextWidget::AlignmentType::right);
        return label;
    }

    void addFields() {
        // The object of a call is evaluated before its arguments, so the caption enters the window
        // ahead of the field it is linked to.
        caption(16, "Width:").setLinkedTextField(&add<TextField>(Point(76, 16), 90, "12.5 mm"));
        add<TextField>(Point(176, 16), 110, "Disabled").setEnabled(false);
        caption(44, "Units:");
        add<PopupMenu>(Point(76, 44), 208, entriesOf({"Millimetres", "-", "Inches"}));
        caption(72, "Size:");
        add<ComboBox>(Point(76, 72), 88, entriesOf({"9 pt", "12 pt"}), 1);
        add<Label>(Point(176, 72), 44, "Bold").setBold(true);
        add<Label>(Point(226, 72), 44, "Italic").setItalic(true);
        caption(100, "Gap:");
        add<Slider>(Point(76, 99), 150, 0.5);
        add<ColorWell>(Rect(246, 97, 40, 18), ArtColor::orange());
    }

    void addSwitches() {
        // The frame reaches from 146 to 250 and encloses the switches, whose last row starts at
        // 218. The buttons begin below it at 261.
        add<Box>(Rect(10, 146, 276, 104), "Options");
        add<Checkbox>(Point(24, 170), 70, "On", true);
        add<Checkbox>(Point(24, 194), 70, "Mixed", CheckState::mixed);
        add<Checkbox>(Point(24, 218), 90, "Dimmed", false).setEnabled(false);
        // Each pair gets a group of its own, so that a choice among the text buttons leaves the
        // picture buttons alone.
        place_.add(&add<RadioButton>(Point(124, 170), 74, "Above", true));
        place_.add(&add<RadioButton>(Point(124, 194), 74, "Below", false));
        style_.add(&add<RadioButton>(Rect(214, 170, 28, 28), 16100, 16110, 16120, true, true));
        style_.add(&add<RadioButton>(Rect(246, 170, 28, 28), 16130, 16140, 16150, true, false));
    }

    void addButtons() {
        add<Button>(Point(10, 266), 80, "Apply");
        add<Button>(Point(100, 266), 80, "Delete").setEnabled(false);
        add<Button>(Rect(190, 262, 34, 30), 16160, 16170, 16180);
        add<Label>(Rect(240, 261, 24, 24), 16190, 16200, 16210);
    }

    void addAreas() {
        add<ListView>(Rect(10, 300, 170, 84), entriesOf({"Isometric", "Dimetric", "Trimetric"}), 1);
        add<TextView>(Rect(10, 398, 276, 60), "Several lines, which wrap where the view ends and go on below.", true);
        CustomWidget* drawn = &add<CustomWidget>(Rect(196, 301, 90, 84));
        // Captures the pointer by value, because the callback runs after this method has returned
        // and its locals are gone.
        drawn->setDrawCallback(utils::callback([drawn] {
            // Coordinates are relative to the widget, which is 90 by 84: the apex at 45 is the
            // middle of its width.
            const Point corners[] = {{45, 10}, {80, 74}, {10, 74}};
            drawn->drawRect({0, 0, 90, 84}, false);
            // The colour is chosen anew at each drawing, so a change of the mouse position shows
            // only once the widget is drawn again.
            drawn->setDrawColor(drawn->mouseIsOver() ? Color::red() : Color::gray());
            drawn->drawPolygon(corners, 3, true);
        }));
    }

    WidgetContainer& window_;
    RadioButtonGroup place_, style_;
    // Keeps the widgets alive; the window and the radio groups are given plain pointers to them.
    std::vector<Owned<Widget>> widgets_;
};

class GalleryPlugin : public BasePlugin {
public:
    explicit GalleryPlugin(SPPluginRef ref) : BasePlugin(ref, "Gallery") {}

    // Creates the plug-in on the first call and ignores ref on later ones. The cast holds as long
    // as no other kind of plug-in is set as the instance of this module.
    static GalleryPlugin* instance(SPPluginRef ref) {
        if (!BasePlugin::instance()) setInstance(std::make_unique<GalleryPlugin>(ref));
        return static_cast<GalleryPlugin*>(BasePlugin::instance());
    }

    // The base class starts first, and its error ends the startup before any window or menu item
    // exists. The panel has to precede the gallery, which adds its widgets to it on construction.
    int startup() override {
        if (const int failed = BasePlugin::startup()) return failed;
        panel_ = std::make_unique<Panel>("Gallery", gallerySize, false, false, 20000, 20010, 20020);
        gallery_ = std::make_unique<Gallery>(*panel_);
        // Each choice of the item builds a new dialog with its own widgets. The gallery is a named
        // local so that it lives through show, and being declared after the dialog it is destroyed
        // before it.
        MenuItem::make("Select", "KELGalleryItem", "Gallery Dialog", utils::callback([] {
                           ModalDialog dialog("Gallery", gallerySize, {.show = true}, {.show = true});
                           const Gallery gallery(dialog);
                           dialog.show();
                       }));
        return success;
    }

    // Takes things down in the reverse order of startup: the gallery refers to the panel, so it
    // goes first, and the base class comes last.
    int shutdown() override {
        gallery_.reset();
        panel_.reset();
        return BasePlugin::shutdown();
    }

private:
    std::unique_ptr<Panel> panel_;
    // Declared after the panel, so that it is also destroyed first when the plug-in ends without a
    // shutdown.
    std::unique_ptr<Gallery> gallery_;
};

}  // namespace

PLUGIN_ENTRY Error PluginMain(const char* caller, const char* selector, void* message) {
    return enter<GalleryPlugin>({.majorVersion = HOST_VERSION}, caller, selector, message);
}
