#pragma once

#include "framework/art/Draw.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextRange.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

/// Like every test in the host, it fails if the plug-in still holds a reference of the engine at the end.
struct TextTest : HostTest {
    using HostTest::HostTest;

    /// In 12 points, the top left corner of its box at (100, 100).
    static draw::Drawn newText(const std::string& text) {
        return draw::text(text, {100, 100}, nullptr, 12, ATE::leftJustified, ArtColor::black(), nullptr);
    }
    static Ref<TextRange> newRange(const std::string& text) { return newText(text)->text()->textRange(); }
    static Ref<TextRange> stretch(const Ref<TextRange>& whole, int start, int end) {
        Ref<TextRange> range = whole->duplicate();
        range->setRange(start, end);
        return range;
    }
    static void setSize(const Ref<TextRange>& range, double size) {
        const Ref<TextCharFeatures> features = range->localCharFeatures();
        features->setFontSize(size);
        range->replaceOrAddLocalCharFeatures(features.get());
    }
    template <class Part>
    static std::vector<std::string> textsOf(const std::vector<Ref<Part>>& parts) {
        std::vector<std::string> texts;
        for (const Ref<Part>& part : parts) {
            if constexpr (requires { part->range(); }) {
                texts.push_back(part->range()->contents("|"));
            } else {
                texts.push_back(part->contents("|"));
            }
        }
        return texts;
    }

    // Two values of each type of attribute: the first for 0, the second for 1.
    static void give(double& value, int which) { value = 0.5 + which; }
    static void give(bool& value, int which) { value = which == 0; }
    static void give(int& value, int which) { value = 7 + which; }
    static void give(ArtColor& value, int which) { value = which == 0 ? ArtColor::green() : ArtColor::red(); }
    static void give(Ref<Font>& value, int which) { value = Illustrator::instance()->fontAtIndex(which); }
    static void give(std::vector<double>& value, int which) { value = {3, 1.5 + which}; }
    template <class Enumeration>
    static void give(Enumeration& value, int which) {
        value = static_cast<Enumeration>(2 - which);
    }
    template <class Value>
    static Value sample(int which) {
        Value value{};
        give(value, which);
        return value;
    }
};

}  // namespace kel::plugin
