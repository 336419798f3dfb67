/*
 * Boils a piece of art and everything below it down to one 64-bit number, given out as decimal
 * text. The walk goes through the art, its records and then its children in order, and feeds each
 * value into a running sum that depends on all values before it. Digests are meant for comparing
 * within one run, since std::hash need not give the same results in another.
 */
#include "platform/program/bindings/Digest.h"

#include "platform/program/bindings/Texts.h"

#include <functional>

namespace platform::program {

namespace {

class Digest {
public:
    std::string text() const { return std::to_string(sum_); }

    void add(host::Art& art) {
        mix(int(art.type()), bool(art.flags().locked), bool(art.flags().hidden));
        // An identifier without a name adds nothing, so such an item counts the same as one
        // without an identifier.
        if (const host::Identifier* identifier = art.findIdentifier(); identifier && identifier->isNamed())
            mix(identifier->name());
        if (art.type() == kPathArt) {
            mix(art.path().closed, art.style()->fillPaint, art.style()->strokePaint, art.style()->stroke.width);
            for (const AIPathSegment& point : art.path().points)
                mix(point.p.h, point.p.v, point.in.h, point.in.v, point.out.h, point.out.v);
        } else if (art.type() == kTextFrameArt) {
            // A frame without an extent counts as an empty box at zero.
            const AIRealRect box = art.extent(false).value_or(AIRealRect{});
            mix(textOf(art).text(), box.left, box.top, box.right, box.bottom);
        }
        if (const host::Dictionary* dictionary = art.findDictionary()) add(*dictionary);
        for (host::Art* child = art.firstChild(); child; child = child->next()) add(*child);
        // Without an end the last member of a group would pass for its neighbour.
        mix(art.isContainer());
    }

private:
    // The parts go in from left to right, and each step scrambles the sum before the next.
    // Swapping two different values therefore changes the result, as does moving a call to mix.
    template <class... Parts>
    void mix(const Parts&... parts) {
        ((sum_ = (sum_ ^ (sum_ >> 29) ^ std::hash<Parts>()(parts)) * 0x9E3779B97F4A7C15u + 1), ...);
    }

    void add(const host::Dictionary& dictionary) {
        for (const auto& item : dictionary.items()) {
            mix(item.key->text());
            add(item.value);
        }
    }

    void add(const host::Value& value) {
        std::visit([this](const auto& held) { addHeld(held); }, value);
    }

    void addHeld(const host::StoredText& stored) { mix(stored.text().units()); }
    void addHeld(const host::Ref<host::Dictionary>& dictionary) { add(*dictionary); }
    void addHeld(const host::Ref<host::Array>& array) {
        for (const host::Value& value : array->values()) add(value);
    }
    void addHeld(const host::Ref<host::Reference>& reference) { mix(reference->identifier().name()); }
    void addHeld(const host::PatternValue&) {}
    // This takes every kind without an overload of its own above; those win when both fit. A new
    // kind of value needs std::hash or its own overload to compile.
    void addHeld(const auto& plain) { mix(plain); }

    std::uint64_t sum_ = 0;
};

}  // namespace

std::string digestOf(host::Art& art) {
    Digest digest;
    digest.add(art);
    return digest.text();
}

}  // namespace platform::program
