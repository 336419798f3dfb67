/*
 * Follows records through direct changes, undo and redo: dictionaries keep the order in which
 * their keys came, and containers nested in a document's dictionary are journalled along with it.
 * Changes that are to be undone as one lie between beginTurn and endTurn. Loans are counted apart,
 * by kind of object, and those of a document's objects end with the document.
 */
#include "platform/host/document/Document.h"

#include <gtest/gtest.h>

namespace platform::host {
namespace {

std::string keysOf(const Dictionary& dictionary) {
    std::string keys;
    for (const Dictionary::Item& item : dictionary.items()) keys += item.key->text() + " ";
    return keys;
}

TEST(Dictionary, KeepsTheOrderOfInsertionThroughUndo) {
    Document document;
    Dictionary& dictionary = document.dictionary();
    document.beginTurn();
    dictionary.set("a", 1);
    dictionary.set("b", std::string("two"));
    dictionary.set("c", 3.5);
    document.endTurn();
    document.beginTurn();
    dictionary.remove("a");
    // A key already there keeps its place and takes the new value; a removed key that is set again
    // goes to the end.
    dictionary.set("c", true);
    dictionary.set("a", 4);
    EXPECT_EQ(document.endTurn(), aspect::records);
    EXPECT_EQ(keysOf(dictionary), "b c a ");
    document.journal().undo();
    EXPECT_EQ(keysOf(dictionary), "a b c ");
    EXPECT_EQ(*dictionary.find("c"), Value(3.5));
    document.journal().redo();
    EXPECT_EQ(keysOf(dictionary), "b c a ");
    // Both turns stand again, yet changes of records alone do not mark the document as modified.
    EXPECT_FALSE(document.modified());
}

TEST(Dictionary, FindsAmongMany) {
    Document document;
    Dictionary& dictionary = document.dictionary();
    for (int i = 0; i < 1000; ++i) dictionary.set("key " + std::to_string(i), i);
    for (int i = 0; i < 1000; i += 2) dictionary.remove("key " + std::to_string(i));
    EXPECT_EQ(dictionary.size(), 500u);
    EXPECT_EQ(*dictionary.find("key 999"), Value(999));
    EXPECT_EQ(dictionary.find("key 998"), nullptr);
    for (int i = 1; i < 1000; i += 2) dictionary.remove("key " + std::to_string(i));
    EXPECT_EQ(dictionary.find("key 999"), nullptr);
    dictionary.set("again", 1);
    EXPECT_EQ(*dictionary.find("again"), Value(1));
}

TEST(Dictionary, RecordsChangesOfWhatItHolds) {
    Document document;
    Ref<Dictionary> inner = new Dictionary;
    inner->set("list", Ref(new Array));
    const auto list = std::get<Ref<Array>>(*inner->find("list"));
    document.dictionary().set("inner", inner);
    EXPECT_TRUE(holds(*document.dictionary().find("inner"), *list));
    document.beginTurn();
    // The inner objects are changed through references held outside, not through the document, and
    // the journal must still record them.
    list->append(1);
    list->append(2);
    list->set(0, 3);
    inner->set("more", 1);
    document.endTurn();
    document.journal().undo();
    EXPECT_EQ(list->size(), 0u);
    EXPECT_EQ(inner->size(), 1u);
    document.journal().redo();
    EXPECT_EQ(list->values(), (std::vector<Value>{3, 2}));
}

TEST(Loans, CountReferencesUntilTheDocumentCloses) {
    Loans loans;
    Ref<Dictionary> alone = new Dictionary;
    EXPECT_EQ(loans.lend(*alone), 1);
    {
        Document document;
        loans.lend(document.dictionary());
        loans.lend(document.dictionary());
        // One loan of the free dictionary and two of the document's; closing the document drops
        // its two.
        EXPECT_EQ(loans.counts()["dictionary"], 3);
    }
    EXPECT_EQ(loans.counts()["dictionary"], 1);
    EXPECT_EQ(loans.takeBack(*alone), 0);
    // Nothing is on loan any more, which is told apart from a count that has just reached 0.
    EXPECT_EQ(loans.takeBack(*alone), -1);
}

}  // namespace
}  // namespace platform::host
