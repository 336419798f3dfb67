/*
 * Damages the stored form of many record classes and checks that each still reads, copies and
 * saves without loss. The first input byte picks a trial from a table, and the rest is either a
 * list of edits or a JSON text. Most trials make a sound record, change its node tree in place
 * through damage, and hand the same tree to readBack, which builds a second record on it. Any
 * difference ends in require, which aborts.
 */
#include "foundation/json/JsonReader.h"
#include "product/axonometric/AxoData.h"
#include "product/markup/MarkupData.h"
#include "product/markup/SourceArtData.h"
#include "product/settings/panels/DovaxonometricSettings.h"
#include "product/settings/panels/DovcontrolSettings.h"
#include "product/settings/panels/DovguidesSettings.h"
#include "product/settings/panels/DovlabelsSettings.h"
#include "product/settings/panels/DovrepeatSettings.h"
#include "product/settings/panels/DovscaleSettings.h"
#include "product/settings/panels/DovtrackerSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/settings/panels/DovwallsSettings.h"
#include "product/settings/panels/RadodedavuruzSettings.h"
#include "product/settings/panels/ZorirorevoraSettings.h"
#include "product/tools/walls/WallData.h"
#include "product/units/Scale.h"

#include <cstdint>
#include <cstdlib>
#include <iterator>
#include <span>

using namespace kel;
using namespace kel::dv;
using json::Node;
using utils::Ref;
using Bytes = std::span<const std::uint8_t>;

namespace {

void require(bool held) {
    if (!held) std::abort();
}

// The name is kept, so that a reader looking for the member finds a value of the wrong type or
// size. Kinds 3 to 7 give an empty node of another type, one bit each: kind 3 gives 1 << 1 = 2,
// kind 7 gives 1 << 5 = 32.
Ref<Node> replacement(unsigned kind, const std::string& name) {
    switch (kind % 8) {
        case 0:
            return Node::createFloat(name, 1e300);
        case 1:
            return Node::createInt(name, -1);
        case 2:
            return Node::createStr(name, "\"odd\\");
        default:
            return Node::create(Node::Type{1 << (kind % 8 - 2)}, name);
    }
}

/// Each pair of bytes takes a member away, or puts something else in its place.
void damage(Node& object, Bytes edits) {
    // All nodes below the object are listed before the first edit. The shared references keep a
    // node alive after its parent has let it go, so a later edit may still choose it.
    std::vector<Ref<Node>> nodes;
    // A lambda can't name itself, so it is passed to itself for the recursion.
    const auto collect = [&](Node& node, const auto& self) -> void {
        if (!node.members()) return;
        for (const auto& [name, member] : *node.members()) {
            nodes.push_back(Ref<Node>::share(member));
            self(*member, self);
        }
    };
    collect(object, collect);
    // The record needs at least one member, as the first byte is taken modulo the number of nodes.
    // An odd last byte is ignored.
    for (; edits.size() >= 2; edits = edits.subspan(2)) {
        const Ref<Node> node = nodes[edits[0] % nodes.size()], parent = node->parent();
        if (!parent || !parent->removeMember(node.get())) continue;
        // A second byte divisible by 9 only removes. With 18 the member is gone; with 10 the rest
        // is 1, so replacement(10) follows, and 10 % 8 = 2 puts a text there. Replacements are not
        // in the list, so later edits don't choose them.
        if (edits[1] % 9) parent->addMember(replacement(edits[1], node->name()));
    }
}

/// Whatever a record stands on, it can be read, copied and stored, and reads back as it was.
template <class Record, class... Names>
void readBack(const Ref<Node>& object, Names... names) {
    // The names go to both records that are built on a tree, since a different flag would make
    // them look for other member names.
    const Record record(object, names...);
    const Record copy(record);
    require(plugin::sameMembers(copy, Record(copy)));
    const Record again(json::parse(record.serialize()), names...);
    require(plugin::sameMembers(record, again));
}

template <class Record>
void tryRecord(Bytes edits) {
    const Record record("8.0.0");
    damage(*record.dataNode(), edits);
    readBack<Record>(record.dataNode());
}

template <class Record, bool rot13Names>
void tryNamedRecord(Bytes edits) {
    const Record record("8.0.0", rot13Names);
    damage(*record.dataNode(), edits);
    readBack<Record>(record.dataNode(), rot13Names);
}

void tryMarkup(Bytes edits) {
    const MarkupData markup("8.0.0", "8.0.0", "8.0.0");
    damage(*markup.dataNode(), edits);
    readBack<MarkupData>(markup.dataNode());
}

void tryProjection(Bytes edits) {
    const AxoData projection("8.0.0", "8.0.0");
    damage(*projection.dataNode(), edits);
    readBack<AxoData>(projection.dataNode());
}

// No edits here: the bytes are the record. A text that doesn't parse is passed on as well, so the
// class must also stand on what parse returns then.
void tryText(Bytes text) {
    readBack<MarkupData>(json::parse({reinterpret_cast<const char*>(text.data()), text.size()}));
}

// Walls are compared by what they describe, not member by member.
void tryWall(Bytes text) {
    const WallData wall(json::parse({reinterpret_cast<const char*>(text.data()), text.size()}));
    const WallData again(json::parse(wall.serialize()));
    require(wall.describes(4) == again.describes(4));
}

// The place in the table is the meaning of the first byte: 30 % 24 = 6 is Scale with plain names.
// A new trial at the end leaves bytes below 24 as they were, while one in the middle shifts those
// after it, and saved inputs then test something else.
constexpr void (*trials[])(Bytes) = {tryText,
                                     tryMarkup,
                                     tryNamedRecord<DimensionStyle, false>,
                                     tryNamedRecord<DimensionStyle, true>,
                                     tryNamedRecord<LabelStyle, false>,
                                     tryNamedRecord<LabelStyle, true>,
                                     tryNamedRecord<Scale, false>,
                                     tryNamedRecord<Scale, true>,
                                     tryNamedRecord<AxoView, false>,
                                     tryNamedRecord<AxoView, true>,
                                     tryProjection,
                                     tryRecord<SourceArtData>,
                                     tryRecord<DovaxonometricSettings>,
                                     tryRecord<DovcontrolSettings>,
                                     tryRecord<DovguidesSettings>,
                                     tryRecord<DovlabelsSettings>,
                                     tryRecord<DovrepeatSettings>,
                                     tryRecord<DovscaleSettings>,
                                     tryRecord<DovtrackerSettings>,
                                     tryRecord<DovunitsSettings>,
                                     tryRecord<DovwallsSettings>,
                                     tryRecord<RadodedavuruzSettings>,
                                     tryRecord<ZorirorevoraSettings>,
                                     tryWall};

}  // namespace

/// The first byte chooses the class of the record.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size > 0) trials[data[0] % std::size(trials)]({data + 1, size - 1});
    return 0;
}
