/*
 * Calls the record suites the way a plugin does, inside asPlugin, and checks the error codes they
 * answer with. Dictionaries, arrays and entries are counted references: whoever creates or is
 * handed one releases it, while an entry is used up by the call that takes it. Afterwards
 * host.references() tells what is still held. Art identifiers and the references made from them
 * are followed through deletion, undo and closing the document.
 */
#include "tests/platform/shell/ShellTest.h"

#include <cmath>

namespace {

using namespace platform::host;

struct RecordSuitesTest : ShellTest {
    // Each test starts with an open document. A fixture for another host passes its own settings.
    explicit RecordSuitesTest(HostSettings settings = {}) : ShellTest(std::move(settings)) { host.newDocument(); }

    const AIDictionarySuite& dictionaries() { return suite<AIDictionarySuite>(); }
    const AIArraySuite& arrays() { return suite<AIArraySuite>(); }
    const AIEntrySuite& entries() { return suite<AIEntrySuite>(); }

    AIDictKey key(const char* text) {
        AIDictKey key = nullptr;
        EXPECT_EQ(dictionaries().keyFromText(text, &key), error::none);
        return key;
    }
    AIDictionaryRef newDictionary() {
        AIDictionaryRef dictionary = nullptr;
        EXPECT_EQ(dictionaries().create(&dictionary), error::none);
        return dictionary;
    }
    // Good for one use: the call that takes the entry releases it, even when that call fails.
    AIEntryRef newEntry(std::int32_t value) {
        AIEntryRef entry = nullptr;
        EXPECT_EQ(entries().fromInteger(value, &entry), error::none);
        return entry;
    }
};

TEST_F(RecordSuitesTest, ReadTheKindThatWasWritten) {
    asPlugin([&] {
        const AIDictionaryRef dictionary = newDictionary();
        const ai::UnicodeString text(u"20 \u00d8");
        EXPECT_EQ(dictionaries().setInteger(dictionary, key("count"), 7), error::none);
        EXPECT_EQ(dictionaries().setReal(dictionary, key("width"), 0.1), error::none);
        EXPECT_EQ(dictionaries().setUnicodeString(dictionary, key("label"), &text), error::none);
        double real = 0;
        std::int32_t integer = 0;
        ai::UnicodeString read;
        // Starts at 1 so that the 0 read later must come from isKnown.
        AIBoolean known = 1;
        const char* bytes = nullptr;
        EXPECT_EQ(dictionaries().getReal(dictionary, key("width"), &real), error::none);
        EXPECT_EQ(real, 0.1);
        // Kinds aren't converted: an integer isn't read as a real, nor Unicode text as a plain
        // string.
        EXPECT_EQ(dictionaries().getReal(dictionary, key("count"), &real), error::wrongKind);
        EXPECT_EQ(dictionaries().getString(dictionary, key("label"), &bytes), error::wrongKind);
        EXPECT_EQ(dictionaries().getUnicodeString(dictionary, key("label"), &read), error::none);
        EXPECT_EQ(read, text);
        // Keys tell capitals apart, so Count isn't count.
        EXPECT_EQ(dictionaries().getInteger(dictionary, key("Count"), &integer), error::notFound);
        EXPECT_EQ(dictionaries().isKnown(dictionary, key("Count"), &known), error::none);
        EXPECT_FALSE(known);
        EXPECT_EQ(dictionaries().setReal(dictionary, key("width"), NAN), error::badArgument);
        EXPECT_EQ(dictionaries().deleteEntry(dictionary, key("never")), error::none);
        // A dictionary that held itself would never be counted down to zero.
        EXPECT_EQ(dictionaries().setDictionary(dictionary, key("self"), dictionary), error::badArgument);
        // Release writes the count that is left. At 0 the object is gone, and the next call with
        // its handle answers objectGone.
        EXPECT_EQ(dictionaries().release(dictionary, &integer), error::none);
        EXPECT_EQ(integer, 0);
        EXPECT_EQ(dictionaries().release(dictionary, nullptr), error::objectGone);
    });
    EXPECT_TRUE(host.references().empty());
}

struct OldHostRecordsTest : RecordSuitesTest {
    OldHostRecordsTest() : RecordSuitesTest(settings()) {}
    // Static because it runs before the base class is constructed.
    static HostSettings settings() {
        HostSettings settings;
        settings.build = 16;
        return settings;
    }
};

TEST_F(OldHostRecordsTest, KeepRealsInSinglePrecision) {
    asPlugin([&] {
        const AIDictionaryRef dictionary = newDictionary();
        double real = 0;
        dictionaries().setReal(dictionary, key("width"), 0.1);
        dictionaries().getReal(dictionary, key("width"), &real);
        // 0.1 comes back as the nearest float, about 0.1000000015, which differs from the double
        // 0.1.
        EXPECT_EQ(real, static_cast<double>(0.1f));
        dictionaries().release(dictionary, nullptr);
    });
}

TEST_F(RecordSuitesTest, UseEntriesUp) {
    asPlugin([&] {
        const AIDictionaryRef dictionary = newDictionary();
        AIArrayRef array = nullptr;
        arrays().create(&array);
        std::int32_t value = 0, count = 0;
        double real = 0;

        AIEntryRef entry = newEntry(4);
        EXPECT_EQ(dictionaries().setEntry(dictionary, key("a"), entry), error::none);
        // setEntry has taken the only reference, so there is nothing left to release.
        EXPECT_EQ(entries().release(entry, nullptr), error::objectGone);
        EXPECT_EQ(dictionaries().getInteger(dictionary, key("a"), &value), error::none);
        EXPECT_EQ(value, 4);

        entry = newEntry(5);
        EXPECT_EQ(entries().addRef(entry, &count), error::none);
        EXPECT_EQ(count, 2);
        // Even a call for the wrong kind uses up one reference: the count goes from 2 to 1 here
        // and to 0 with toInteger, and the third call finds nothing.
        EXPECT_EQ(entries().toReal(entry, &real), error::wrongKind);
        EXPECT_EQ(entries().toInteger(entry, &value), error::none);
        EXPECT_EQ(value, 5);
        EXPECT_EQ(entries().toInteger(entry, &value), error::objectGone);

        // A call made to fail uses it up as well.
        host.fail("AI Array Suite", "appendEntry", {});
        EXPECT_EQ(arrays().appendEntry(array, newEntry(1)), error::notOffered);
        host.fail("AI Entry Suite", "toInteger", {});
        EXPECT_EQ(entries().toInteger(newEntry(1), &value), error::notOffered);
        // With times at 0 the calls below reach appendEntry itself again, and fail for their own
        // reasons or succeed.
        host.fail("AI Array Suite", "appendEntry", {.times = 0});
        EXPECT_EQ(arrays().appendEntry(nullptr, newEntry(1)), error::foreignHandle);
        EXPECT_EQ(arrays().setEntry(array, 3, newEntry(1)), error::indexOutOfRange);
        EXPECT_EQ(arrays().appendEntry(array, newEntry(6)), error::none);
        EXPECT_EQ(arrays().getInteger(array, 0, &value), error::none);
        EXPECT_EQ(value, 6);

        // Five entries went into the calls since the first failure was set up, four of which
        // failed, and none is left over.
        EXPECT_EQ(host.references().count("entry"), 0u);
        arrays().release(array, nullptr);
        dictionaries().release(dictionary, nullptr);
    });
}

TEST_F(RecordSuitesTest, HandOutTheSameContainerAgain) {
    asPlugin([&] {
        const AIDictionaryRef outer = newDictionary(), inner = newDictionary();
        AIDictionaryRef found = nullptr;
        EXPECT_EQ(dictionaries().setDictionary(outer, key("inner"), inner), error::none);
        // outer still holds inner, so the handle stays good after its own reference is given back.
        dictionaries().release(inner, nullptr);
        // The container holds it; later changes through the old handle are seen.
        EXPECT_EQ(dictionaries().setInteger(inner, key("n"), 1), error::none);
        EXPECT_EQ(dictionaries().getDictionary(outer, key("inner"), &found), error::none);
        EXPECT_EQ(found, inner);
        std::int32_t size = 0;
        EXPECT_EQ(dictionaries().size(found, &size), error::none);
        EXPECT_EQ(size, 1);
        // getDictionary added a reference, which is given back here. When outer goes too, nothing
        // holds inner any longer.
        dictionaries().release(found, nullptr);
        dictionaries().release(outer, nullptr);
        EXPECT_EQ(dictionaries().size(inner, &size), error::objectGone);
    });
}

TEST_F(RecordSuitesTest, IterateWhileEntriesGo) {
    asPlugin([&] {
        const AIDictionaryIteratorSuite& iterators = suite<AIDictionaryIteratorSuite>();
        const AIDictionaryRef dictionary = newDictionary();
        for (const char* text : {"one", "two", "three", "four"}) dictionaries().setInteger(dictionary, key(text), 1);
        AIDictionaryIterator iterator = nullptr;
        EXPECT_EQ(iterators.begin(dictionary, &iterator), error::none);
        std::string seen;
        // The comma lets atEnd write the flag before it is tested.
        for (AIBoolean atEnd = 0; iterators.atEnd(iterator, &atEnd), !atEnd; iterators.next(iterator)) {
            AIDictKey each = nullptr;
            const char* text = nullptr;
            EXPECT_EQ(iterators.key(iterator, &each), error::none);
            dictionaries().keyText(each, &text);
            seen += text;
            // While the iterator stands on two, an entry already passed and the one next in line
            // are deleted. It must neither lose its place nor stop at the gap, so four follows.
            if (seen == "onetwo") {
                dictionaries().deleteEntry(dictionary, key("one"));
                dictionaries().deleteEntry(dictionary, key("three"));
            }
        }
        EXPECT_EQ(seen, "onetwofour");
        EXPECT_EQ(iterators.next(iterator), error::indexOutOfRange);
        EXPECT_EQ(iterators.release(iterator), error::none);
        dictionaries().release(dictionary, nullptr);
    });
}

TEST_F(RecordSuitesTest, NameArtThroughReferences) {
    // Kept outside the lambdas because it has to outlive the deletion, the undo and the document.
    AIUIDREF reference = nullptr;
    AIArtHandle art = nullptr;
    host.edit([&] { art = draw().handle(); });
    asPlugin([&] {
        const AIUIDUtilsSuite& utils = suite<AIUIDUtilsSuite>();
        ai::UnicodeString name;
        AIUID identifier = nullptr;
        EXPECT_EQ(utils.artUID(art, &identifier), error::none);
        EXPECT_EQ(suite<AIUIDSuite>().name(identifier, &name), error::none);
        EXPECT_EQ(name, ai::UnicodeString(u"XMLID_1_"));
        EXPECT_EQ(suite<AIUIDSuite>().makeReference(identifier, &reference), error::none);

        const ai::UnicodeString wished(u"Edge"), empty;
        EXPECT_EQ(utils.setArtName(art, &wished), error::none);
        EXPECT_EQ(utils.setArtName(art, &empty), error::badArgument);
        const AIArtHandle other = draw().handle();
        // A name belongs to one art at a time. makeUniqueName adds a number to the wish, so Edge
        // becomes Edge_1_.
        EXPECT_EQ(utils.setArtName(other, &wished), error::nameInUse);
        EXPECT_EQ(utils.makeUniqueName(other, &wished, &name), error::none);
        EXPECT_EQ(name, ai::UnicodeString(u"Edge_1_"));
        suite<AIUIDSuite>().release(identifier, nullptr);
        suite<AIArtSuite>().dispose(art);
        // Starts as the old handle, so the null below was written by the call. A reference to
        // deleted art is no error, it just leads to nothing.
        AIArtHandle found = art;
        EXPECT_EQ(utils.artOfReference(reference, &found), error::none);
        EXPECT_EQ(found, nullptr);
    });
    host.command("undo");
    asPlugin([&] {
        AIArtHandle found = nullptr;
        EXPECT_EQ(suite<AIUIDUtilsSuite>().artOfReference(reference, &found), error::none);
        // Undo brings the art back under its old handle, and the reference finds it again.
        EXPECT_EQ(found, art);
    });
    host.close(*host.document());
    asPlugin([&] {
        AIUID identifier = nullptr;
        EXPECT_TRUE(host.references().empty()) << "references into closed documents count no longer";
        EXPECT_EQ(suite<AIUIDREFSuite>().identifier(reference, &identifier), error::objectGone);
        // A plugin may still give the reference back after the document has closed.
        EXPECT_EQ(suite<AIUIDREFSuite>().release(reference, nullptr), error::none);
    });
}

}  // namespace
