#pragma once

#include "framework/persistence/values/PersistentSize.h"
#include "product/tools/base/ClickDragTool.h"

#include <memory>
#include <string>

namespace kel::dv {

/// Base of the tools that fill a box with plain art, by the options of a dialog. A drag gives the size of the box, and
/// a click takes the artboard. Option leaves out the dialog.
class SheetTool : public ClickDragTool {
    /// The preference keys of the options start with this prefix.
    const std::string prefix_;

public:
    enum class BorderDimension { specificSize = 1, artboard };

    SheetTool(const ToolPlace&, const plugin::Size& dialog, std::string prefix);

    int mouseUp() override;
    void editTool() override;
    Outcome draw(const DrawRequest&, DocumentEdit&) final;

    KEL_PREFERENCE(BorderDimension, inputBorderType, setInputBorderType, prefix_ + "BorderType",
                   BorderDimension::artboard);
    KEL_PREFERENCE(double, inputMargin, setInputMargin, prefix_ + "Margin", 36);
    KEL_PREFERENCE(std::string, inputFontEntryKey, setInputFontEntryKey, prefix_ + "Font", defaultFontName());
    double inputWidth() const { return size_->size().width; }
    double inputHeight() const { return size_->size().height; }
    void setInputWidth(double width) { size_->setSize({width, inputHeight()}); }
    void setInputHeight(double height) { size_->setSize({inputWidth(), height}); }

protected:
    /// Draws into one group, in black or the current stroke colour.
    struct Pen {
        std::unique_ptr<Art> group;
        AIPathStyle look;
        std::string font;

        /// Returns the same pen for a new group on top of this one.
        Pen inNewGroup() const;
        void line(const ArtboardPoint& from, const ArtboardPoint& to) const;
        void frame(const ArtboardRect&) const;
        void text(const std::string&, const ArtboardPoint& topLeft, double size) const;
        void centeredText(const std::string&, const ArtboardPoint& topCenter, double size) const;
    };

    /// The keys of the texts of the rows for the box.
    struct BoxKeys {
        const char *specificSize, *artboard, *width, *height, *margin;
    };

    virtual void fill(const ArtboardRect&, const Pen&) const = 0;
    virtual bool previewsFromCenter(const Keys&) const { return false; }
    void addBoxRows(FormDialog&, const BoxKeys&);

private:
    static std::string defaultFontName();
    ArtboardRect boxOf(const DrawRequest&) const;
    /// The corner of the stored size that lies in the direction of the drag.
    ArtboardPoint farCorner(const DrawRequest&, bool dragged) const;

    const std::unique_ptr<plugin::PersistentSize> size_;
};

}  // namespace kel::dv
