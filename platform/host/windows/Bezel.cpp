/*
 * Paints the frames and faces of controls with cairo, leaving out their text. `paintBezel` draws
 * into a group, where BezelPainter picks the shapes by the control's kind; kinds without a case
 * get nothing. The shapes are built from a few shared steps that set a source, add a path, fill it
 * and stroke its edge. All of them work on the state of one context, so a step that changes the
 * line width has to put it back for the next.
 */
#include "platform/host/windows/Bezel.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace platform::host {

namespace {

constexpr SystemColour litTop{0.45, 0.68, 0.98}, litEdge{0.15, 0.36, 0.72};
constexpr double cornerRadius = 3.5, arrowsWidth = 16;

class BezelPainter {
public:
    BezelPainter(cairo_t* context, const Control& control, const Palette& palette)
        : context_(context), control_(control), palette_(palette), bounds_(control.bounds()) {}

    void paint() {
        switch (control_.kind) {
            case ViewKind::box:
                return box();
            case ViewKind::button:
                return pushButton();
            case ViewKind::checkbox:
                return checkbox();
            case ViewKind::radioButton:
                return control_.image ? pictureRadioButton() : radioButton();
            case ViewKind::colourWell:
                return outline(bounds_, 0, control_.background.value_or(palette_.field), SystemColour::black());
            case ViewKind::slider:
                return slider();
            case ViewKind::textField:
            case ViewKind::textView:
            case ViewKind::list:
                return field(bounds_);
            case ViewKind::popup:
                return popup();
            case ViewKind::comboBox:
                return comboBox();
            default:
                return;
        }
    }

private:
    /// Fills with the current source.
    void edged(const CGRect& rect, double radius, const SystemColour& edge) {
        // A stroke of width 1 is centred on its path, so the path runs half a unit inside: for 0
        // to 20 it goes from 0.5 to 19.5, and the edge fills whole pixels.
        addRectangle(context_, inset(rect, 0.5, 0.5), radius);
        // The path has to survive the fill, because the stroke below uses it again.
        cairo_fill_preserve(context_);
        setColour(context_, edge);
        cairo_stroke(context_);
    }

    void outline(const CGRect& rect, double radius, const SystemColour& fill, const SystemColour& edge) {
        setColour(context_, fill);
        edged(rect, radius, edge);
    }

    void raised(const CGRect& rect, double radius, bool lit = false) {
        // A disabled control is never shown lit, even when it is switched on.
        lit = lit && control_.enabled;
        setGradient(context_, rect, lit ? litTop : palette_.faceTop, lit ? Palette::accent : palette_.faceBottom);
        edged(rect, radius, lit ? litEdge : palette_.edge);
    }

    void field(const CGRect& rect) {
        const bool focused = control_.hasFocus() && control_.takesText();
        outline(rect, 0, control_.background.value_or(palette_.field), focused ? Palette::accent : palette_.edge);
    }

    /// A check mark, dash or arrow; its points count from `middle`.
    void sign(CGPoint middle, std::initializer_list<CGPoint> points, const SystemColour& colour) {
        // With no current point, cairo treats the first `cairo_line_to` as a move. This relies on
        // the path being empty, as each stroke or plain fill leaves it.
        for (const CGPoint point : points) cairo_line_to(context_, middle.x + point.x, middle.y + point.y);
        setColour(context_, colour);
        cairo_set_line_width(context_, 1.5);
        cairo_set_line_cap(context_, CAIRO_LINE_CAP_ROUND);
        cairo_stroke(context_);
        // Edges set no width of their own and count on 1.
        cairo_set_line_width(context_, 1);
    }

    SystemColour markColour() const { return control_.enabled ? SystemColour::white(1) : palette_.disabledText; }

    void box() {
        const CGSize size = bounds_.size;
        CGRect lines = bounds_;
        if (std::min(size.width, size.height) <= 8)
            lines.size = size.width > size.height ? CGSize{size.width, 1} : CGSize{1, size.height};
        else
            lines = {{0, 6}, {size.width, size.height - 6}};
        // Corners are rounded only if the frame itself is more than 8 across: a box 12 high leaves
        // a frame of 6, which stays square.
        addRectangle(context_, inset(lines, 0.5, 0.5), std::min(lines.size.width, lines.size.height) > 8 ? 3 : 0);
        setColour(context_, palette_.edge);
        cairo_stroke(context_);
    }

    void pushButton() {
        const CGRect rect = control_.image ? bounds_ : inset(bounds_, 1, 0);
        if (!control_.isDefaultButton()) return raised(rect, cornerRadius);
        setGradient(context_, rect, {0.78, 0.88, 1}, {0.55, 0.74, 0.98});
        edged(rect, cornerRadius, litEdge);
    }

    // Rounding down keeps the 13-unit mark on whole pixels: in a height of 18 it begins at 2, not
    // 2.5.
    CGRect markFrame() const { return {{2, std::floor((bounds_.size.height - 13) / 2)}, {13, 13}}; }

    void checkbox() {
        raised(markFrame(), 2.5, control_.state != ButtonState::off);
        const CGPoint middle = centre(markFrame());
        if (control_.state == ButtonState::on) sign(middle, {{-3, 0.3}, {-0.9, 2.8}, {3, -3}}, markColour());
        if (control_.state == ButtonState::mixed) sign(middle, {{-3, 0}, {3, 0}}, markColour());
    }

    void radioButton() {
        // The edge's path is 12 across after its inset, so a radius of 6 makes it a circle.
        raised(markFrame(), 6, control_.state != ButtonState::off);
        if (control_.state == ButtonState::mixed) sign(centre(markFrame()), {{-3, 0}, {3, 0}}, markColour());
        if (control_.state != ButtonState::on) return;
        // An inset of 4 leaves 5 of the 13 units, and a radius of 2.5 turns them into a disc.
        addRectangle(context_, inset(markFrame(), 4, 4), 2.5);
        setColour(context_, markColour());
        cairo_fill(context_);
    }

    void pictureRadioButton() {
        if (control_.state == ButtonState::on) return outline(bounds_, 2, SystemColour::white(0, 0.25), palette_.edge);
        raised(bounds_, 2);
    }

    void slider() {
        constexpr double knob = 12;
        // The track sits at half the height but no lower than 8, so in a control 30 high it stays
        // near the top.
        const double middle = std::floor(std::min(bounds_.size.height / 2, 8.0));
        outline({{0, middle - 2}, {bounds_.size.width, 4}}, 1.5, palette_.disabledText, palette_.edge);
        // The knob's width is taken off the travel so that a value of 1 ends at the right edge.
        // With a width of 112, a value of 0.5 puts the knob at 50 to 62.
        raised({{std::round(control_.value * (bounds_.size.width - knob)), middle - knob / 2}, {knob, knob}}, 5.5);
    }

    void popup() {
        const CGRect rect = inset(bounds_, 2, 1);
        raised(rect, cornerRadius);
        // The two arrows are centred in a strip of `arrowsWidth` at the right end of the face.
        const CGPoint middle{right(rect) - arrowsWidth / 2, centre(rect).y};
        const SystemColour colour = control_.enabled ? palette_.text : palette_.disabledText;
        sign(middle, {{-2.3, -2}, {0, -4.3}, {2.3, -2}}, colour);
        sign(middle, {{-2.3, 2}, {0, 4.3}, {2.3, 2}}, colour);
    }

    void comboBox() {
        // At a width of 120 the field covers 0 to 103 and the button begins at 102, so their edges
        // share one column. The field is painted last and its edge wins there.
        const double fieldWidth = bounds_.size.width - arrowsWidth - 1;
        const CGRect button{{fieldWidth - 1, 0}, {arrowsWidth, bounds_.size.height}};
        raised(button, 0);
        field({{}, {fieldWidth, bounds_.size.height}});
        sign(centre(button), {{-2.5, -1}, {0, 1.5}, {2.5, -1}},
             control_.enabled ? palette_.text : palette_.disabledText);
    }

    cairo_t* context_;
    const Control& control_;
    const Palette& palette_;
    const CGRect bounds_;
};

}  // namespace

void setColour(cairo_t* context, const SystemColour& colour) {
    cairo_set_source_rgba(context, colour.red, colour.green, colour.blue, colour.alpha);
}

void setGradient(cairo_t* context, const CGRect& rect, const SystemColour& top, const SystemColour& end) {
    cairo_pattern_t* gradient = cairo_pattern_create_linear(0, rect.origin.y, 0, bottom(rect));
    cairo_pattern_add_color_stop_rgb(gradient, 0, top.red, top.green, top.blue);
    cairo_pattern_add_color_stop_rgb(gradient, 1, end.red, end.green, end.blue);
    cairo_set_source(context, gradient);
    // The context holds its own reference to the pattern, so this one can be given up at once.
    cairo_pattern_destroy(gradient);
}

void addRectangle(cairo_t* context, const CGRect& rect, double radius) {
    if (radius <= 0) return cairo_rectangle(context, rect.origin.x, rect.origin.y, rect.size.width, rect.size.height);
    constexpr double quarter = std::numbers::pi / 2;
    const CGRect centres = inset(rect, radius, radius);
    // Without a new sub-path, cairo would draw a line from any current point to the first arc. The
    // arcs then run clockwise on screen from the lower right corner, and cairo joins them with the
    // straight sides.
    cairo_new_sub_path(context);
    cairo_arc(context, right(centres), bottom(centres), radius, 0, quarter);
    cairo_arc(context, centres.origin.x, bottom(centres), radius, quarter, 2 * quarter);
    cairo_arc(context, centres.origin.x, centres.origin.y, radius, 2 * quarter, 3 * quarter);
    cairo_arc(context, right(centres), centres.origin.y, radius, 3 * quarter, 4 * quarter);
    cairo_close_path(context);
}

void paintBezel(cairo_t* context, const Control& control, const Palette& palette) {
    // Fading the finished group as a whole keeps overlapping shapes of a disabled control from
    // showing through each other. The group also saves the graphics state, so the line cap and
    // width set inside do not reach the caller.
    cairo_push_group(context);
    BezelPainter(context, control, palette).paint();
    cairo_pop_group_to_source(context);
    cairo_paint_with_alpha(context, control.enabled ? 1 : 0.55);
}

}  // namespace platform::host
