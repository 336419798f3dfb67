/*
 * Holds a paint colour and translates it between the host's records and colour spaces. A colour is
 * a host record in `color_` or a Lab triple in `lab_`, and it can carry a name, tint and flags
 * that the host does not know yet. Conversions pass through `sample`, which reduces the colour to
 * a space and four channels, and `Sample::to`, which lets the host convert these. `toAIColor` goes
 * the other way and registers a named colour with the host.
 */
#include "framework/art/paint/ArtColor.h"

#include "foundation/numbers/Numbers.h"
#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/TextConversion.h"

#include <algorithm>
#include <array>

namespace kel::plugin {

/// The colour as the host's conversion takes it. Without a space it is a named colour that the host does not know.
struct ArtColor::Sample {
    AIColorConversionSpace space{};
    std::array<double, 4> values{};
    std::int32_t options = 0;

    /// Zeros when the host fails.
    std::array<double, 4> to(AIColorConversionSpace target) const {
        // No conversion is needed within the same space, which also spares the values the rounding
        // to float below.
        if (space == target || !space) return values;
        std::array<float, 4> in{}, out{};
        std::ranges::transform(values, in.begin(), [](double value) { return static_cast<float>(value); });
        AIBoolean inGamut = false;
        if (host::colorConversion()->convert(space, target, in.data(), out.data(), options, &inGamut) != error::none) {
            return {};
        }
        return {out[0], out[1], out[2], out[3]};
    }
};

namespace {

AICustomColor definitionOf(const AIColor& color) {
    AICustomColor definition;
    // A kind of -1 marks a failed question. `sample` then returns a sample without a space, and
    // `colorType` falls back to `kCMYK`.
    if (host::customColor()->definition(color.c.c.color, &definition) != error::none) definition.kind = -1;
    return definition;
}

/// What a custom colour is defined in.
constexpr AIColorConversionSpace customSpaces[] = {kCMYKSpace, kRGBSpace, kLabSpace};

}  // namespace

ArtColor::ArtColor(double gray) {
    color_.kind = kGrayColor;
    color_.c.g.g = gray;
}

ArtColor::ArtColor(double cyan, double magenta, double yellow, double black) {
    color_.kind = kFourColor;
    color_.c.f = {cyan, magenta, yellow, black};
}

ArtColor ArtColor::FromRGB(double red, double green, double blue) {
    ArtColor color;
    color.color_.kind = kThreeColor;
    color.color_.c.rgb = {red, green, blue};
    return color;
}

ArtColor ArtColor::FromLab(double l, double a, double b) {
    ArtColor color;
    // Lab has no process kind in the host's record, so this flag carries the fact, and `color_` is
    // not used for the values.
    color.isLab_ = true;
    color.lab_ = {l, a, b};
    return color;
}

ArtColor::Type ArtColor::colorType() const {
    const bool named = !name_.empty();
    switch (color_.kind) {
        case kGrayColor:
            return kGray;
        case kThreeColor:
            return named ? kCustomRGB : kRGB;
        case kFourColor:
            return named ? kCustomCMYK : kCMYK;
        case kPatternColor:
            return kPattern;
        case kGradientColor:
            return kGradient;
        case kCustomColor:
            switch (definitionOf(color_).kind) {
                case 0:
                    return kCustomCMYK;
                case 1:
                    return kCustomRGB;
                case 2:
                    return kCustomLab;
                default:
                    return kCMYK;
            }
        case kNoneColor:
            break;
    }
    // Reached when the host's record holds no colour: the Lab flag then decides between a Lab
    // colour and none at all.
    return !isLab_ ? kNone : named ? kCustomLab : kLab;
}

// Tells the kind that the host is meant to receive: a named colour becomes a custom colour, and an
// unnamed Lab colour is converted to CMYK by `toAIColor`.
AIColorTag ArtColor::kind() const { return !name_.empty() ? kCustomColor : isLab_ ? kFourColor : color_.kind; }

void ArtColor::makeNamed(const std::string& name, double tint, short flags) {
    static constexpr std::string_view reserved[] = {"", "All", "None", "Cyan", "Magenta", "Yellow", "Black"};
    // With one of these names the call leaves the colour as it was. An empty name in particular
    // would read as "not named" everywhere else.
    if (std::ranges::count(reserved, name)) return;
    // A custom colour is first turned into plain values in its own space. While the record is a
    // host's custom colour, `name`, `tint` and `flags` read from the host and would ignore the
    // members set below. Grays, patterns, gradients and empty colours cannot be named.
    switch (colorType()) {
        case kCustomRGB:
            *this = asRGB();
            break;
        case kCustomCMYK:
            *this = asCMYK();
            break;
        case kCustomLab:
            *this = asLab();
            break;
        case kRGB:
        case kCMYK:
        case kLab:
            break;
        default:
            return;
    }
    name_ = name;
    tint_ = tint;
    flags_ = flags;
}

std::string ArtColor::name() const {
    if (color_.kind != kCustomColor) return name_;
    ai::UnicodeString name;
    return host::customColor()->name(color_.c.c.color, &name) == error::none ? uStringToStdString(name) : "";
}

double ArtColor::tint() const { return color_.kind == kCustomColor ? color_.c.c.tint : tint_; }

short ArtColor::flags() const {
    return color_.kind == kCustomColor ? static_cast<short>(definitionOf(color_).flags) : flags_;
}

AIColor ArtColor::toAIColor() const {
    if (name_.empty()) return isLab_ ? asCMYK().color_ : color_;

    const Sample values = sample();
    AICustomColor definition;
    // The position in `customSpaces` is the host's number for the kind of definition: an RGB
    // sample is found at index 1, and `colorType` reads 1 as `kCustomRGB`.
    definition.kind = static_cast<std::int32_t>(std::ranges::find(customSpaces, values.space) - customSpaces);
    std::ranges::copy(values.values, definition.values);
    definition.flags = flags_;
    const ai::UnicodeString hostName = stdStringToUString(name_);
    AIColor named;
    named.kind = kCustomColor;
    named.c.c.tint = tint_;
    const bool made = host::customColor()->newColor(&definition, &hostName, &named.c.c.color) == error::none;
    if (made && named.c.c.color) return named;
    // If the host does not make the custom colour, the plain colour is returned instead, without
    // name and tint.
    return isLab_ ? asCMYK().color_ : color_;
}

ArtColor::Sample ArtColor::sample() const {
    const auto& c = color_.c;
    if (isLab_) return {kLabSpace, {lab_.l, lab_.a, lab_.b}};
    switch (color_.kind) {
        case kGrayColor:
            // Gray is an amount of ink, so it goes into the black channel: a gray of 0.3 becomes
            // 0, 0, 0, 0.3.
            return {kCMYKSpace, {0, 0, 0, c.g.g}, 1};
        case kFourColor:
            return {kCMYKSpace, {c.f.c, c.f.m, c.f.y, c.f.k}};
        case kThreeColor:
            return {kRGBSpace, {c.rgb.r, c.rgb.g, c.rgb.b}};
        case kCustomColor: {
            const AICustomColor custom = definitionOf(color_);
            // The kind is used as an index below, so a failed question (-1) or a kind beyond the
            // table must stop here.
            if (custom.kind < 0 || custom.kind > 2) return {};
            return {customSpaces[custom.kind], std::to_array(custom.values)};
        }
        default:
            // Patterns, gradients and empty colours have no channels of their own and count as
            // full black ink.
            return {kCMYKSpace, {0, 0, 0, 1}};
    }
}

double ArtColor::toAIGrayColor() const {
    // A gray is returned as stored. Others are converted and inverted: a host's gray of 0.7 is 0.3
    // of ink. A sample without a space gives 0, as inverting its zeros would give full ink.
    if (color_.kind == kGrayColor) return color_.c.g.g;
    const Sample values = sample();
    // The host's gray is light, ours is ink.
    return values.space ? 1 - values.to(kGraySpace)[0] : 0;
}

AIThreeColorStyle ArtColor::toAIThreeColor() const {
    const auto rgb = sample().to(kRGBSpace);
    return {rgb[0], rgb[1], rgb[2]};
}

AILabColorStyle ArtColor::toAILabColor() const {
    const auto lab = sample().to(kLabSpace);
    return {lab[0], lab[1], lab[2]};
}

AIFourColorStyle ArtColor::toAIFourColor() const {
    const auto cmyk = sample().to(kCMYKSpace);
    return {cmyk[0], cmyk[1], cmyk[2], cmyk[3]};
}

// The result holds plain values only. Name, tint and flags stay behind, here as in `asLab` and
// `asCMYK`.
ArtColor ArtColor::asRGB() const {
    const AIThreeColorStyle rgb = toAIThreeColor();
    return FromRGB(rgb.r, rgb.g, rgb.b);
}

ArtColor ArtColor::asLab() const {
    const AILabColorStyle lab = toAILabColor();
    return FromLab(lab.l, lab.a, lab.b);
}

ArtColor ArtColor::asCMYK() const {
    const AIFourColorStyle cmyk = toAIFourColor();
    return {cmyk.c, cmyk.m, cmyk.y, cmyk.k};
}

Color ArtColor::toNSColor() const {
    const Type type = colorType();
    if (type == kNone || type == kPattern || type == kGradient) return Color::black();
    if (type == kGray) {
        // Ink is turned into light without asking the host: 0.3 of ink gives 0.7 in all three
        // channels.
        const double white = 1 - toAIGrayColor();
        return {white, white, white, 1};
    }
    const AIThreeColorStyle rgb = toAIThreeColor();
    return {rgb.r, rgb.g, rgb.b, 1};
}

bool ArtColor::operator==(const ArtColor& other) const {
    const Type type = colorType();
    // Colours of different types are unequal even if they look the same, so the comparisons below
    // can work in the one space that both share.
    if (type != other.colorType()) return false;
    const auto sameIn = [&](AIColorConversionSpace space) {
        // The tolerance absorbs tiny differences between channels, while names have to match
        // exactly.
        const auto sameChannel = [](double a, double b) { return utils::equalWithinTol(a, b, 1e-6); };
        return std::ranges::equal(sample().to(space), other.sample().to(space), sameChannel) && name() == other.name();
    };
    switch (type) {
        case kGray:
            return utils::equalWithinTol(toAIGrayColor(), other.toAIGrayColor(), 1e-6);
        case kRGB:
        case kCustomRGB:
            return sameIn(kRGBSpace);
        case kCMYK:
        case kCustomCMYK:
            return sameIn(kCMYKSpace);
        case kLab:
        case kCustomLab:
            return sameIn(kLabSpace);
        case kPattern:
            // Patterns and gradients are compared by handle, not by what they contain.
            return color_.c.p.pattern == other.color_.c.p.pattern;
        case kGradient:
            return color_.c.b.gradient == other.color_.c.b.gradient;
        case kNone:
            break;
    }
    return false;
}

}  // namespace kel::plugin
