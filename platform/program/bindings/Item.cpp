// What scripts can do with art.

#include "platform/program/bindings/Digest.h"
#include "platform/program/bindings/HostValues.h"
#include "platform/program/bindings/Items.h"
#include "platform/program/bindings/Records.h"
#include "platform/program/bindings/Texts.h"

#include <algorithm>
#include <charconv>
#include <numbers>

namespace platform::program {

using host::Art;

namespace {

using TypeName = std::pair<AIArtType, std::string_view>;
// Read in both directions: typeName looks for the type and typeNamed for the text. typeName uses
// the row it finds without testing for the end, so each type that art can have needs a row here.
constexpr TypeName typeNames[] = {
    {kGroupArt, "group"},   {kPathArt, "path"},      {kCompoundPathArt, "compound path"},
    {kPlacedArt, "placed"}, {kRasterArt, "raster"},  {kPluginArt, "plug-in group"},
    {kMeshArt, "mesh"},     {kTextFrameArt, "text"}, {kSymbolArt, "symbol"},
};

// The table's text is copied into a string of its own, which is what the script receives.
std::string typeName(Art& art) {
    return std::string(std::ranges::find(typeNames, art.type(), &TypeName::first)->second);
}

// Gives back the same art, so that the check can stand inside a larger expression and throw before
// anything is edited.
Art& path(Art& art) {
    check(art.type() == kPathArt ? error::none : error::wrongKind);
    return art;
}

// Names: the host writes blanks as "_", other characters as "_x<hex>_" and a number behind names in use

bool isDigit(char character) { return character >= '0' && character <= '9'; }

/// Without the number that the host added.
std::string_view withoutNumber(std::string_view name) {
    // "Box_12_" becomes "Box": the last blank is stepped over, then the digits, and a second "_"
    // must stand before them. "Box__" stays whole because it has no digits, and so does "_x31_",
    // because an "x" comes before its digits and the escape must survive for shownName.
    if (!name.ends_with('_')) return name;
    std::size_t end = name.size() - 1;
    while (end > 0 && isDigit(name[end - 1])) --end;
    return end + 1 < name.size() && end > 0 && name[end - 1] == '_' ? name.substr(0, end - 1) : name;
}

// The reverse of storedName, for people to read. Art without an identifier, or with one that isn't
// named, gives an empty text.
std::string shownName(Art& art) {
    const host::Identifier* identifier = art.findIdentifier();
    if (!identifier || !identifier->isNamed()) return {};
    const std::string stored = ai::UnicodeString(identifier->name()).as_Platform();
    std::string shown;
    // "_x31_st_row" becomes "1st row": the escape yields "1", and the remaining "_" yields a
    // blank. The view points into `stored`, which therefore has to live as long as the loop.
    for (std::string_view rest = withoutNumber(stored); !rest.empty();) {
        std::uint32_t code = 0;
        if (rest.starts_with("_x")) {
            const auto [end, failed] = std::from_chars(rest.data() + 2, rest.data() + rest.size(), code, 16);
            // An escape counts only if its hex digits end at a "_" and the code is within Unicode.
            // Otherwise the "_" is an ordinary blank: "_xylo" is shown as " xylo".
            if (failed == std::errc() && end != rest.data() + rest.size() && *end == '_' && code < 0x110000) {
                ai::appendUTF8(shown, code);
                rest.remove_prefix(std::size_t(end - rest.data()) + 1);
                continue;
            }
        }
        shown += rest.front() == '_' ? ' ' : rest.front();
        rest.remove_prefix(1);
    }
    return shown;
}

// "1st row" becomes "_x31_st_row": digits, "-" and "." are kept except at the start. A "_" typed
// by the script becomes "_x5F_", so that it isn't read back as a blank. Bytes from 0x80 on are
// parts of UTF-8 sequences and pass unchanged.
std::u16string storedName(const std::string& shown) {
    std::string name;
    for (const char character : shown) {
        // std::isalpha is undefined for negative values, which a plain char may have.
        const auto byte = static_cast<unsigned char>(character);
        if (character == ' ') {
            name += '_';
        } else if (byte >= 0x80 || std::isalpha(byte) ||
                   ((isDigit(character) || character == '-' || character == '.') && !name.empty())) {
            name += character;
        } else {
            char code[8];
            std::snprintf(code, sizeof code, "_x%X_", byte);
            name += code;
        }
    }
    return ai::UnicodeString(name).units();
}

std::u16string identifier(Art& art) { return art.identifier().name(); }

// Passes the name on as it is, without the escapes and the search for a free name that rename
// does. A refusal of the host is thrown.
void setIdentifier(Art& art, const std::u16string& name) { check(art.setName(name)); }

// Geometry

/// The mapping about a point of the page, or about the centre of the art.
void transformAbout(Art& art, std::optional<double> x, std::optional<double> y, AIRealMatrix matrix) {
    // The point counts only when both x and y are given. The script's y grows downwards and the
    // host's upwards, hence the sign.
    const AIRealPoint fixed = x && y ? AIRealPoint{*x, -*y} : host::centre(art.extent(false));
    // Chooses the shift so that the fixed point maps to itself, replacing any shift in the given
    // matrix. Scaling by 2 about h = 10 gives tx = 10 - 20 = -10, and 2 * 10 - 10 is 10 again.
    matrix.tx = fixed.h - matrix.a * fixed.h - matrix.c * fixed.v;
    matrix.ty = fixed.v - matrix.b * fixed.h - matrix.d * fixed.v;
    art.transform(matrix);
}

void rotate(Art& art, double degrees, std::optional<double> x, std::optional<double> y) {
    // The matrix is in the host's coordinates with y up, so positive degrees turn
    // counter-clockwise on the page.
    const double angle = degrees * std::numbers::pi / 180;
    transformAbout(art, x, y, {std::cos(angle), std::sin(angle), -std::sin(angle), std::cos(angle), 0, 0});
}

void scale(Art& art, double sx, double sy, std::optional<double> x, std::optional<double> y) {
    transformAbout(art, x, y, {sx, 0, 0, sy, 0, 0});
}

// Undefined for art that isn't a path. The members are those that segmentsOf reads, so a script
// can change the list and assign it back.
Value points(Art& art) {
    if (art.type() != kPathArt) return {};
    const auto point = Convert<AIRealPoint>::to;
    List list;
    for (const AIPathSegment& segment : art.path().points) {
        const Value anchor = point(segment.p);
        list.push_back(Members{{"x", (*anchor.as<List>())[0]},
                               {"y", (*anchor.as<List>())[1]},
                               {"in", point(segment.in)},
                               {"out", point(segment.out)},
                               {"corner", segment.corner != 0}});
    }
    return list;
}

// Both the check of the kind and the reading of the points can throw, and both are done before
// setPoints changes the art.
void reshape(Art& art, const List& points) { setPoints(path(art), segmentsOf(points)); }

// Replaces the selection: points that aren't listed become unselected. Places count from 0, and a
// duplicate has no further effect. The art is touched only after every place has passed its check.
void selectPoints(Art& art, const std::vector<std::size_t>& places) {
    check(art.isLockedOrHidden() ? error::lockedOrHidden : error::none);
    std::vector<bool> selected(path(art).path().points.size());
    for (const std::size_t place : places) {
        check(place < selected.size() ? error::none : error::indexOutOfRange);
        selected[place] = true;
    }
    art.setSelection(host::Selection(selected));
}

void select(Art& art, bool selected) {
    // Only selecting is refused for locked or hidden art; it can still be deselected.
    check(selected && art.isLockedOrHidden() ? error::lockedOrHidden : error::none);
    art.select(selected);
}

// The tree

/// Null for the groups of top-level layers.
Art* parent(Art& art) { return art.parent() == &art.document().root() ? nullptr : art.parent(); }

void moveToLayer(Art& art, host::Layer& layer) { art.document().move(art, layer.group().top()); }

void remove(Art& art) { art.document().remove(art); }

void place(Art& art, int order, std::optional<Art*> reference) {
    host::Place target;
    check(art.document().placeFor(AIPaintOrder(order), reference.value_or(nullptr), target));
    // Art can't go into itself or into its own descendants, which would cut the branch off the
    // tree.
    check(target.parent->isInside(art) || target.parent == &art ? error::badArgument : error::none);
    art.document().move(art, target);
}

Value style(Art& art) { return art.hasStyle() ? Convert<AIPathStyle>::to(*art.style()) : Value(); }

// Takes the bare handle, since converting to Art& throws when the handle no longer names art, and
// then this could never answer false.
bool isValid(const Native& self) {
    Art* art = nullptr;
    return Art::find(static_cast<AIArtHandle>(self.handle), art) == error::none;
}

bool isLocked(Art& art) { return art.flags().locked; }
bool isHidden(Art& art) { return art.flags().hidden; }
bool isClosed(Art& art) { return art.path().closed; }
void setClosed(Art& art, bool closed) { path(art).editPath().closed = closed; }

const std::vector<Member> members = {
    reading("valid", isValid),
    reading("type", typeName),
    edits("name", shownName, rename),
    edits("id", identifier, setIdentifier),
    reading("bounds", [](Art& art) { return art.extent(false).value_or(AIRealRect{}); }),
    reading("strokeBounds", [](Art& art) { return art.extent(true).value_or(AIRealRect{}); }),

    edits("points", points, reshape),
    edits("setPoints", reshape),
    edits("closed", isClosed, setClosed),
    reading("length", [](Art& art) { return art.path().length(); }),
    reading("area", [](Art& art) { return art.path().area(); }),
    settings(edits("style", style, restyle)),
    edits("text", textOf, setText),
    edits("runs", runsOf, setRuns),

    edits("selected", &Art::selected, select),
    edits("selectPoints", selectPoints),
    edits("locked", isLocked, &Art::setLocked),
    edits("hidden", isHidden, &Art::setHidden),

    edits("layer", &Art::layer, moveToLayer),
    reading("parent", parent),
    reading("children", children),
    edits("place", place),
    edits("remove", remove),
    method("record", record<Art>),
    reading("digest", digestOf),

    edits("move",
          [](Art& art, double dx, double dy) {
              // dy counts downwards, so a move by 10 becomes a shift of -10 for the host.
              art.transform({1, 0, 0, 1, dx, -dy});
          }),
    edits("transform", [](Art& art, const AIRealMatrix& matrix) { art.transform(matrix); }),
    edits("rotate", rotate),
    edits("scale", scale),
};

}  // namespace

AIArtType typeNamed(std::string_view name) {
    const auto found = std::ranges::find(typeNames, name, &TypeName::second);
    return found == std::end(typeNames) ? kAnyArt : found->first;
}

// Works on a copy that is set at the end, so a change that throws leaves the art with its old
// style.
void restyle(Art& art, const Members& changes) {
    check(art.hasStyle() ? error::none : error::wrongKind);
    AIPathStyle style = *art.style();
    changeStyle(style, changes);
    art.setStyle(style);
}

// The name is escaped first, because the search for a free one compares names as the host stores
// them.
void rename(Art& art, const std::string& name) { check(art.setName(art.document().names().freeFor(storedName(name)))); }

std::vector<Art*> children(Art& art) {
    std::vector<Art*> list;
    for (Art* child = art.firstChild(); child; child = child->next()) list.push_back(child);
    return list;
}

// One object for the whole run: conversion recognises an item by the address of its type.
const ObjectType& itemType() {
    static const ObjectType type("item", members);
    return type;
}

}  // namespace platform::program
