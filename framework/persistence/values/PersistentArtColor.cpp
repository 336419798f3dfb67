/*
 * Turns a colour into a flat set of numbers with a name, and back. The channels go into `__c1` to
 * `__c4`, and `__type` tells how to read them, except for a named colour, where `__customType`
 * does. The setter writes the node and then reads it back through the same function that the
 * constructor uses for a stored object, so color_ follows the node and not the argument.
 */
#include "framework/persistence/values/PersistentArtColor.h"

namespace kel::plugin {

namespace {

/// In place of a host kind: the host's colour record holds no Lab colours.
constexpr int labKind = 64217;
/// What a named colour is defined in.
enum CustomType { customCMYK = 0, customRGB = 1, customLab = 2 };

}  // namespace

PersistentArtColor::PersistentArtColor(Ref<json::Node> object)
    : PersistentShape(std::move(object), type), color_(storedColor()) {}

ArtColor PersistentArtColor::storedColor() const {
    const double c1 = number("__c1"), c2 = number("__c2"), c3 = number("__c3"), c4 = number("__c4");
    const int kind = integer("__type"), custom = integer("__customType");
    const bool isNamed = kind == kCustomColor;
    if (kind == kGrayColor) return ArtColor(c1);

    // Stays as it is when no test below matches, as for patterns and gradients.
    ArtColor color;
    if (kind == kFourColor || (isNamed && custom == customCMYK)) color = ArtColor(c1, c2, c3, c4);
    // A named colour with `__customType` 1 and channels 0.2, 0.4, 0.6 becomes RGB of these three,
    // and `__c4` is ignored.
    if (kind == kThreeColor || (isNamed && custom == customRGB)) color = ArtColor::FromRGB(c1, c2, c3);
    if (kind == labKind || (isNamed && custom == customLab)) color = ArtColor::FromLab(c1, c2, c3);
    // Naming comes last, because the assignments above replace the whole colour.
    if (isNamed) {
        const auto flags = static_cast<short>(integer("__customFlags"));
        color.makeNamed(text("__customName"), number("__customTint"), flags);
    }
    return color;
}

bool PersistentArtColor::setArtColor(const ArtColor& color) {
    // The custom type matters only for named colours, so the others can keep this initial value:
    // storedColor ignores it for them.
    double kind = color.kind(), custom = customCMYK;
    AIFourColorStyle channels;
    switch (color.colorType()) {
        case ArtColor::kGray:
            channels.c = color.toAIGrayColor();
            break;
        case ArtColor::kCustomRGB:
            custom = customRGB;
            [[fallthrough]];
        case ArtColor::kRGB: {
            const AIThreeColorStyle rgb = color.toAIThreeColor();
            channels = {rgb.r, rgb.g, rgb.b, 0};
            break;
        }
        case ArtColor::kCMYK:
        case ArtColor::kCustomCMYK:
            channels = color.toAIFourColor();
            break;
        case ArtColor::kLab:
        // A named Lab colour keeps its kind and is marked in the custom type. An unnamed one has
        // labKind written as its kind, by which storedColor recognises it.
        case ArtColor::kCustomLab: {
            const AILabColorStyle lab = color.toAILabColor();
            channels = {lab.l, lab.a, lab.b, 0};
            (color.isNamed() ? custom : kind) = color.isNamed() ? double(customLab) : labKind;
            break;
        }
        case ArtColor::kNone:
        case ArtColor::kPattern:
        case ArtColor::kGradient:
            break;
    }
    const bool numbers = setNumbers({{"__type", kind},
                                     {"__c1", channels.c},
                                     {"__c2", channels.m},
                                     {"__c3", channels.y},
                                     {"__c4", channels.k},
                                     {"__customFlags", color.flags()},
                                     {"__customTint", color.tint()},
                                     {"__customType", custom}});
    // Kept in a variable of its own, so that the name is written even when the numbers fail.
    const bool name = setText("__customName", color.name());
    // Done after a failed write too, so that artColor() gives what the node then holds.
    color_ = storedColor();
    return numbers && name;
}

}  // namespace kel::plugin
