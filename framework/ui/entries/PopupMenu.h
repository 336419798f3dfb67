#pragma once

#include "framework/ui/entries/EntriesWidget.h"

namespace kel::plugin {

class Font;

/// A menu of fixed choices, in which "-" is a separator. Unless told otherwise it shows its first entry.
class PopupMenu : public EntriesWidget {
public:
    static constexpr double height = 21;

    PopupMenu(const Point& origin, double width, Entries = {}, int currentIndex = -1);
    PopupMenu(const Point& origin, double width, Entries, const std::string& currentID);
    PopupMenu(const PopupMenu&);
    Owned<Widget> clone() const override;

    /// Makes a menu of the host's fonts, each name once, as entries of `Font*`. Null, or a name that no font has,
    /// selects the default font.
    static Owned<PopupMenu> FontMenu(const Point& origin, double width, const Font* current);
    static Owned<PopupMenu> FontMenu(const Point& origin, double width, const std::string& fontName);
    /// Makes a menu for `Panel::setFlyoutMenu`.
    static Owned<PopupMenu> FlyoutMenu(Entries);

    std::string text() const override { return currentEntryValue(); }
    /// Selects the entry with that text, or none.
    void setText(const std::string& text) override { select(indexOfValue(text)); }

    /// Adds and selects a blank entry at the end, for when the selected objects have different values.
    void selectUnknownEntry();
    /// Removes the blank entry, and selects the first entry in any case.
    void deselectUnknownEntry();

private:
    int indexAfterUpdate(int before) const override;
};

}  // namespace kel::plugin
