/*
 * Checks that wrapping a JSON record adds its absent members, while a present member of another
 * type is neither replaced nor written.
 */
#include "product/tools/sheets/TitleBlockInfoLine.h"

#include <gtest/gtest.h>

namespace kel::dv {
namespace {

using json::Node;

TEST(TitleBlockInfoLineTest, CompletesItsRecordAndLeavesMembersOfAnotherKind) {
    const auto record = Node::create(Node::Type::object, "");
    record->addMember(Node::createStr("Enabled", "true"));
    record->addMember(Node::createInt("Label", 7));
    TitleBlockInfoLine line(record);

    // Two were given, three are added. "Enabled" holds a string, so it reads as false.
    EXPECT_EQ(record->membersCount(), 5u);
    EXPECT_FALSE(line.setEnabled(true));
    EXPECT_FALSE(line.enabled());
    EXPECT_FALSE(line.setLabel("Date:"));
    EXPECT_EQ(line.label(), "7");
    EXPECT_TRUE(line.setText("today"));
    EXPECT_EQ(record->member("Text")->stringValue(), "today");
}

}  // namespace
}  // namespace kel::dv
