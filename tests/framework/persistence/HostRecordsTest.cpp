/*
 * Checks dictionaries, arrays, entries, fonts and identifiers that live in the host, through the
 * wrappers that hold references to them. The tests run against a host that counts calls and lent
 * references and can be told to fail a given function of a suite. They cover ordinary storing and
 * reading, then what remains when the host refuses, and last what survives closing, undo and
 * saving. A refused write has to leave the old value in place and report false.
 */
#include "framework/art/Art.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Font.h"
#include "framework/persistence/IdentifierNames.h"
#include "framework/persistence/IllustratorArray.h"
#include "framework/persistence/IllustratorDictionary.h"
#include "framework/persistence/IllustratorEntry.h"
#include "framework/persistence/values/PersistentFont.h"
#include "tests/support/HostTest.h"

#include <cmath>
#include <limits>
#include <vector>

namespace kel::plugin {

// Numbers beyond the range of a float are stored as this, with their sign.
constexpr double largest = std::numeric_limits<float>::max();

/// The host complains at the end of every test about references that were not given back.
struct HostRecords : HostTest {
    using HostTest::HostTest;

    static std::vector<std::string> keys(IllustratorDictionary& dictionary) {
        std::vector<std::string> keys;
        for (auto entry = dictionary.begin(); !entry.atEnd(); ++entry) keys.push_back(entry.key());
        return keys;
    }
    // Goes by getIntEntry, so an entry that is not a number appears as 0.
    static std::vector<long long> integers(const IllustratorArray& array) {
        std::vector<long long> values;
        for (unsigned int i = 0; i < array.count(); ++i) values.push_back(array.getIntEntry(i));
        return values;
    }
};

IN_HOST(HostRecords, OneWrapperStandsForOneObject) {
    using Registry = IllustratorDictionary::Registry;
    // The registry maps a host object to its wrapper and the number of holders. The map exists
    // only while there is something in it, so nothing may have been wrapped before this line.
    EXPECT_FALSE(Registry::__map);
    const auto first = IllustratorDictionary::CurrentDocumentDictionary();
    const auto second = IllustratorDictionary::CurrentDocumentDictionary();
    ASSERT_TRUE(first);
    EXPECT_EQ(first, second);
    // The second member of the mapped pair is the number of holders.
    EXPECT_EQ(Registry::__map->at(first->dictionaryRef()).second, 2);
    // However many holders there are, the host lends one reference.
    EXPECT_EQ(host.references()["dictionary"], 1);

    const auto outer = IllustratorDictionary::create(), inner = IllustratorDictionary::create();
    EXPECT_TRUE(outer->setDictEntry("inner", inner.get()));
    // Reading the entry finds the wrapper that already stands for this object instead of making
    // another.
    EXPECT_EQ(outer->getDictEntry("inner"), inner);
    EXPECT_TRUE(inner->setIntEntry("late", 1));
    // The inner dictionary is stored by reference, so a value set after it was put in is seen
    // through the outer one.
    EXPECT_EQ(outer->getDictEntry("inner")->getIntEntry("late"), 1);
}

IN_HOST(HostRecords, DictionariesKeepTypedValues) {
    const auto dictionary = IllustratorDictionary::create();
    // The host keeps 32 bits. 2^32 + 5 loses its upper part and becomes 5, and 2^31 turns into
    // -2^31; the call still reports success.
    for (const auto& [value, stored] : {std::pair(5LL, 5LL), {(1LL << 32) + 5, 5}, {1LL << 31, -(1LL << 31)}}) {
        EXPECT_TRUE(dictionary->setIntEntry("n", value));
        EXPECT_EQ(dictionary->getIntEntry("n"), stored);
    }
    // NaN becomes 0 and anything too large stops at the largest float. Within that range the value
    // keeps double precision, since 0.1 comes back exactly.
    for (const auto& [value, stored] :
         {std::pair(0.1, 0.1), {std::nan(""), 0}, {INFINITY, largest}, {-1e300, -largest}}) {
        EXPECT_TRUE(dictionary->setDoubleEntry("n", value));
        EXPECT_EQ(dictionary->getDoubleEntry("n"), stored);
    }
    EXPECT_TRUE(dictionary->setStringEntry("text", "Größe ½"));
    EXPECT_EQ(dictionary->getStringEntry("text"), "Größe ½");
    EXPECT_TRUE(dictionary->setBoolEntry("on", true));
    EXPECT_TRUE(dictionary->getBoolEntry("on"));

    // Of another kind, or missing.
    EXPECT_EQ(dictionary->getIntEntry("text"), 0);
    EXPECT_EQ(dictionary->getStringEntry("on"), "");
    EXPECT_FALSE(dictionary->getArrayEntry("on"));
    EXPECT_FALSE(dictionary->getUIDEntry("n"));
    EXPECT_FALSE(dictionary->getEntry("missing"));
    // Deleting succeeds if the key is gone afterwards, whether or not it was there.
    EXPECT_TRUE(dictionary->deleteEntry("missing"));
    EXPECT_FALSE(dictionary->setDictEntry("n", nullptr));
}

struct HostRecords15 : HostRecords {
    // The number selects an older host than the default one.
    HostRecords15() : HostRecords(15) {}
};
IN_HOST(HostRecords15, OlderHostsKeepSinglePrecision) {
    const auto dictionary = IllustratorDictionary::create();
    EXPECT_TRUE(dictionary->setDoubleEntry("n", 0.1));
    // A float holds 0.1 only as about 0.1000000015, so comparing with the double would fail.
    EXPECT_EQ(dictionary->getDoubleEntry("n"), 0.1f);
    // A single entry loses the same digits without a dictionary being involved.
    EXPECT_EQ(IllustratorEntry::FromDouble(0.1)->asDouble(), 0.1f);
}

IN_HOST(HostRecords, TheHostsOwnKeysAreLeftAlone) {
    auto& keysOfHost = host.document()->dictionary();
    // Written directly into the host's document, because the wrapper refuses keys that begin with
    // a minus.
    host.edit([&] {
        for (const char* key : {"-a", "b", "-c", "d"}) keysOfHost.set(key, std::int32_t{1});
    });
    const auto dictionary = IllustratorDictionary::CurrentDocumentDictionary();
    for (const char* key : {"", "-a"}) {
        // The host does hold 1 under -a, yet the wrapper acts as if the key were missing: it
        // neither finds, deletes nor sets it, and reads 0. The empty key is treated alike.
        EXPECT_FALSE(dictionary->hasKey(key) || dictionary->deleteEntry(key) || dictionary->setIntEntry(key, 2));
        EXPECT_EQ(dictionary->getIntEntry(key), 0);
    }
    EXPECT_EQ(keys(*dictionary), (std::vector<std::string>{"b", "d"}));

    auto entry = dictionary->begin();
    // The copy from the postfix form stays at b while the iterator moves on past -c to d.
    const auto before = entry++;
    EXPECT_EQ(before.key() + entry.key(), "bd");
    // Going back does not skip the host's keys as going forward does, so it lands on -c.
    EXPECT_EQ((--entry).key(), "-c");
    EXPECT_TRUE(dictionary->clear());
    // Clearing took b and d; what is left are the two keys with a minus.
    EXPECT_EQ(keysOfHost.size(), 2u);
}

IN_HOST(HostRecords, AValueThatCannotBeStoredLeavesTheOldOne) {
    const auto dictionary = IllustratorDictionary::create();
    EXPECT_TRUE(dictionary->setStringEntry("k", "old"));
    host.fail("AI Dictionary Suite", "setInteger", {});
    // The new value is of another kind, but the old one must not be removed before the host has
    // accepted the new one.
    EXPECT_FALSE(dictionary->setIntEntry("k", 1));
    EXPECT_EQ(dictionary->getStringEntry("k"), "old");
    host.fail("AI Entry Suite", "fromUIDREF", {});
    // Here the failure comes earlier, when the art's identifier is to be made into an entry,
    // before the dictionary is touched.
    EXPECT_FALSE(dictionary->setArtEntry("k", std::make_unique<Art>(kPathArt, kPlaceAboveAll, nullptr).get()));
    EXPECT_EQ(dictionary->getStringEntry("k"), "old");
}

IN_HOST(HostRecords, WhatTheHostFailsToTellIsNotOverwritten) {
    const auto array = IllustratorArray::create();
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(array->setIntEntry(IllustratorArray::end, i));
    host.fail("AI Array Suite", "size", {});
    // Without the size nobody knows where the end is. Taking a failed answer as 0 would overwrite
    // the first element.
    EXPECT_FALSE(array->setIntEntry(IllustratorArray::end, 7));
    EXPECT_FALSE(array->clear());
    // Zero times lifts the failure again.
    host.fail("AI Array Suite", "size", {.times = 0});
    // Only the third read of an integer fails. The array is already in order, so any change would
    // come from taking the unread value for a number and writing it back.
    host.fail("AI Array Suite", "getInteger", {.at = 3, .times = 1});
    array->quickSort(0, 2);
    EXPECT_EQ(integers(*array), (std::vector<long long>{0, 1, 2}));
}

IN_HOST(HostRecords, AFontThatTheHostDoesNotNameReplacesNone) {
    PersistentFont font(nullptr, 12, "");
    EXPECT_TRUE(font.setFaceFromString("Helvetica Bold"));
    const Ref<Font> other = Illustrator::instance()->fontWithName("Lucida Grande");
    ASSERT_TRUE(other);
    host.fail("AI Font Suite", "name", {});
    // The font is stored by name. With no name to be had, both ways of setting it refuse and the
    // former face stays.
    EXPECT_FALSE(font.setFace(other.get()) || font.setFaceFromString("Lucida Grande"));
    EXPECT_EQ(font.faceName(), "Helvetica Bold");

    const PersistentFont read(font.dataNode());
    // The face is looked up when asked for, and while names fail there is none. The same object
    // finds it later, so a failed search must not be remembered.
    EXPECT_FALSE(read.face());
    host.fail("AI Font Suite", "name", {.times = 0});
    ASSERT_TRUE(read.face());
    EXPECT_EQ(read.face()->name(), "Helvetica Bold");
}

IN_HOST(HostRecords, IteratorsEndWhereTheyCannotMoveOn) {
    auto& keysOfHost = host.document()->dictionary();
    host.edit([&] {
        for (const char* key : {"-a", "b", "c"}) keysOfHost.set(key, std::int32_t{1});
    });
    const auto dictionary = IllustratorDictionary::CurrentDocumentDictionary();
    host.fail("AI Dictionary Iterator Suite", "next", {});
    // The first key is the host's own and has to be skipped. If the iterator cannot move on, it
    // must end there rather than show that key or try forever.
    EXPECT_TRUE(dictionary->begin().atEnd());
    // Reports false because it could not reach the end, so keys may remain.
    EXPECT_FALSE(dictionary->clear());
    // The first step passes -a and reaches b; the second, from b to c, fails. So b is deleted, c
    // remains, and the call still reports false.
    host.fail("AI Dictionary Iterator Suite", "next", {.at = 2, .times = 1});
    EXPECT_FALSE(dictionary->clear());
    EXPECT_EQ(keys(*dictionary), std::vector<std::string>{"c"});
    EXPECT_TRUE(dictionary->clear());
}

IN_HOST(HostRecords, ArraysSortByNumber) {
    // Pairs of input and sorted output, with repeated, negative and few values. Fifty equal ones
    // check that the sort comes to an end when no pivot divides them.
    const std::vector<std::pair<std::vector<long long>, std::vector<long long>>> cases = {
        {{5, 3, 9, 3, 1}, {1, 3, 3, 5, 9}},
        {{2, 1}, {1, 2}},
        {{-1, 0, -5}, {-5, -1, 0}},
        {std::vector<long long>(50, 7), std::vector<long long>(50, 7)}};
    for (const auto& [values, sorted] : cases) {
        const auto array = IllustratorArray::create();
        for (const long long value : values) EXPECT_TRUE(array->setIntEntry(IllustratorArray::end, value));
        // A range whose start lies behind its end is empty and changes nothing.
        array->quickSort(4, 2);
        EXPECT_EQ(integers(*array), values);
        array->quickSort(0, array->count() - 1);
        EXPECT_EQ(integers(*array), sorted);
    }
    // A text counts as 0, and what lies outside stays.
    const auto array = IllustratorArray::create();
    // An index equal to the count appends, which is how the array grows here.
    array->setIntEntry(0, 8);
    array->setIntEntry(1, 2);
    array->setStringEntry(2, "text");
    array->setIntEntry(3, -3);
    // Sorts 2, the text and -3 in places 1 to 3; the 8 in front is larger than all of them but
    // outside the range.
    array->quickSort(1, 3);
    EXPECT_EQ(integers(*array), (std::vector<long long>{8, -3, 0, 2}));
    // The entries themselves are moved, so the text is still a text and not the 0 it was compared
    // as.
    EXPECT_EQ(array->getStringEntry(2), "text");
}

IN_HOST(HostRecords, ArraysOverwriteInPlace) {
    const auto array = IllustratorArray::create();
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(array->appendEntry(IllustratorEntry::FromInt(i).get()));
    EXPECT_TRUE(array->setStringEntry(1, "ä"));
    EXPECT_EQ(array->getStringEntry(1), "ä");
    // Beyond the count nothing is appended, as that would leave a gap.
    EXPECT_FALSE(array->setIntEntry(7, 1));
    // Swapping an entry with itself is refused just like an index out of range.
    EXPECT_FALSE(array->swapEntries(2, 2) || array->swapEntries(0, 3));
    EXPECT_TRUE(array->swapEntries(0, 2));
    EXPECT_EQ((*array)[0]->asInt(), 2);

    // The copy has a list of its own, so clearing the array below leaves its three entries.
    const auto copy = array->duplicate();
    EXPECT_TRUE(array->clear());
    // Clearing an array that is already empty succeeds too.
    EXPECT_TRUE(array->clear());
    EXPECT_EQ(array->count(), 0u);
    EXPECT_EQ(copy->count(), 3u);
}

IN_HOST(HostRecords, EntriesAreWhatTheyWereMadeFrom) {
    const auto number = IllustratorEntry::FromInt(7);
    EXPECT_EQ(number->asInt(), 7);
    // An entry is not converted to another kind: 7 is neither true nor the text "7", and the empty
    // value of the kind asked for comes back.
    EXPECT_FALSE(number->asBool());
    EXPECT_EQ(number->asString(), "");
    EXPECT_EQ(IllustratorEntry::FromString("½")->asString(), "½");
    EXPECT_FALSE(IllustratorEntry::FromDict(nullptr));

    const auto dictionary = IllustratorDictionary::create();
    const auto entry = IllustratorEntry::FromDict(dictionary.get());
    EXPECT_EQ(entry->asDict(), dictionary);
    // Asked twice on purpose: the first answer must not use up the reference that the entry itself
    // holds.
    EXPECT_EQ(entry->asDict(), dictionary);

    // Other writers store plain C strings.
    AIEntryRef plain = nullptr;
    host::entry()->fromString("plain", &plain);
    // The wrapper takes over the reference that came with the new entry, so the raw one must not
    // be released here as well.
    const auto cString = IllustratorEntry::adopt(plain);
    EXPECT_EQ(cString->asString(), "plain");
    EXPECT_TRUE(dictionary->setEntry("c", cString.get()));
    EXPECT_EQ(dictionary->getStringEntry("c"), "plain");
}

IN_HOST(HostRecords, IdentifiersFindTheirArtAgain) {
    Art art(kPathArt, kPlaceAboveAll, nullptr);
    const auto uid = art.uid();
    ASSERT_TRUE(uid);
    EXPECT_EQ(uid, art.uid());
    EXPECT_TRUE(uid->art()->sameAs(&art));

    const auto dictionary = IllustratorDictionary::CurrentDocumentDictionary();
    EXPECT_TRUE(dictionary->setArtEntry("art", &art));
    // Art is stored by way of its identifier, so the same entry can be read as either.
    EXPECT_EQ(dictionary->getUIDEntry("art"), uid);
    EXPECT_TRUE(dictionary->getArtEntry("art")->sameAs(&art));

    uid->setName("");
    uid->setName("Part 12");
    // A space in a name comes back as an underscore.
    EXPECT_EQ(uid->name(), "Part_12");
    art.dispose();
    // The entry only leads to the art through its identifier, so once the art is disposed of there
    // is nothing to return.
    EXPECT_FALSE(dictionary->getArtEntry("art"));
}

IN_HOST(HostRecords, NothingIsGivenBackToAClosedDocument) {
    auto dictionary = IllustratorDictionary::CurrentDocumentDictionary();
    auto identifier = Art(kPathArt, kPlaceAboveAll, nullptr).uid();
    // A second document stays open, so the wrappers outlive theirs while the host goes on working.
    host.newDocument();
    host.close(*host.documents().front());
    // Counted after closing, so that only releases caused by dropping the two wrappers would
    // change the sum. Their handles went with the document and must not be passed to the host
    // again.
    const std::int64_t releases = host.calls("AI Dictionary Suite", "release") + host.calls("AI UID Suite", "release");
    dictionary = nullptr;
    identifier = nullptr;
    EXPECT_EQ(host.calls("AI Dictionary Suite", "release") + host.calls("AI UID Suite", "release"), releases);

    while (host.document()) host.close(*host.document());
    // With no document open there is no dictionary at all, rather than an empty one.
    EXPECT_FALSE(IllustratorDictionary::CurrentDocumentDictionary());
    EXPECT_FALSE(UID::acquire(AIArtHandle{}));
}

// Undo, saving and reopening happen between messages, so each access to the records enters the
// host by itself through inMessage, and no wrapper is carried over from one to the next.
TEST_F(HostRecords, OutliveUndoAndReopening) {
    inMessage([] {
        const Art edge(kPathArt, kPlaceAboveAll, nullptr);
        edge.uid()->setName("Edge 1");
        const auto list = IllustratorArray::create();
        EXPECT_TRUE(list->setIntEntry(0, -7) && list->setArtEntry(1, &edge));
        const auto inner = IllustratorDictionary::create();
        EXPECT_TRUE(inner->setDoubleEntry("third", 1 / 3.0) && inner->setArrayEntry("list", list.get()));
        const auto dictionary = IllustratorDictionary::CurrentDocumentDictionary();
        // A quotation mark, a line break and angle brackets have a meaning in SVG, so the text has
        // to be escaped in the file and restored on opening.
        EXPECT_TRUE(dictionary->setDictEntry("inner", inner.get()) && dictionary->setStringEntry("text", "½ \"\n<a>"));
    });
    const auto expectRecords = [&](const char* when) {
        SCOPED_TRACE(when);
        inMessage([] {
            const auto dictionary = IllustratorDictionary::CurrentDocumentDictionary();
            EXPECT_EQ(dictionary->getStringEntry("text"), "½ \"\n<a>");
            const auto inner = dictionary->getDictEntry("inner");
            ASSERT_TRUE(inner);
            // Compared exactly: the file must hold enough digits to bring the same double back.
            EXPECT_EQ(inner->getDoubleEntry("third"), 1 / 3.0);
            const auto list = inner->getArrayEntry("list");
            ASSERT_TRUE(list);
            EXPECT_EQ(list->getIntEntry(0), -7);
            const auto edge = list->getArtEntry(1);
            ASSERT_TRUE(edge);
            EXPECT_EQ(edge->uid()->name(), "Edge_1");
        });
    };
    host.command("undo");
    // One undo takes back what the whole message wrote.
    inMessage([] { EXPECT_FALSE(IllustratorDictionary::CurrentDocumentDictionary()->hasKey("inner")); });
    host.command("redo");
    expectRecords("after undo and redo");

    const std::string file = host.runFolder() + "/Records.svg";
    host.save(*host.document(), file);
    host.close(*host.document());
    host.open(file);
    expectRecords("reopened");
}

TEST(IdentifierNames, TravelEscaped) {
    // Letters and the colon stay, a space becomes an underscore, and digits, underscores and the
    // other signs become _x, the code in capital hexadecimal digits, and _. So "Part 12" ends in
    // _x31__x32_. An underscore read back may have been a space, which is why the third column can
    // differ from the first.
    const struct {
        const char *name, *escaped, *back;
    } cases[] = {
        {"Part 12", "Part__x31__x32_", "Part_12"}, {"a_b", "a_x5F_b", "a_b"},           {"_5", "_x5F__x35_", "_5"},
        {"50%", "_x35__x30__x25_", "50%"},         {"A-B.C", "A_x2D_B_x2E_C", "A-B.C"}, {"a:b", "a:b", "a:b"},
        {"†ﬁß", "_x2020__xFB01_ß", "†ﬁß"},
    };
    for (const auto& [name, escaped, back] : cases) {
        EXPECT_EQ(escapedIdentifierName(name), escaped);
        EXPECT_EQ(unescapedIdentifierName(escaped), back);
    }
    // Not written by us.
    for (const char* name : {"XMLID_12_", "_x", "_x_", "_x041_", "_x2d_", "_x41_", "_xFFFFFFFFFF_"}) {
        // Only what the escaping itself would produce is undone: no missing digits, leading zeros,
        // small hexadecimal letters, codes beyond the range, nor the code of a letter such as 41
        // for A, which needs no escape. Other text stays as it is.
        EXPECT_EQ(unescapedIdentifierName(name), name);
    }
}

}  // namespace kel::plugin
