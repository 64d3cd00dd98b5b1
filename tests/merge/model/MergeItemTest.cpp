/*
 * Checks items and tile positions by themselves: which pairs match, which tiles a large item
 * covers, how an item takes over the contents of a dictionary, and which places around a position
 * are listed. Lists of positions are joined into one text, so their order is compared along with
 * their content.
 */
#include "tests/merge/model/MergeTest.h"

namespace {

using MergeItemTest = MergeTest;

std::string textOf(const RefVector<MergeTilePos>& positions) {
    std::string text;
    for (const MergeTilePos* pos : positions) text += (text.empty() ? "" : " ") + pos->getPosString();
    return text;
}

MergeTilePos* at(int x, int y) { return MergeTilePos::create(1, 1, 0, x, y); }

// The order of a pair matters: an oak of level 4 accepts the diamond of level 4, but that diamond
// as the target refuses the oak.
TEST_F(MergeItemTest, MatchesItsLikeAndTheBestDiamondStandsInForMost) {
    const auto joker = [] { return item(MergeItemID::Diamond, 4); };
    const struct {
        MergeItem* target;
        MergeItem* other;
        bool plainly;
        bool withDiamond;
    } cases[] = {
        {item(kDaisy, 2), item(kDaisy, 2), true, true},
        {item(kDaisy, 2), item(kDaisy, 3), false, false},
        {item(kDaisy, 2), item(kOak, 2), false, false},
        {item(kDaisy, 9), item(kDaisy, 9), false, false},
        {item(kUnknown), item(kUnknown), false, false},
        {item(MergeItemID::Diamond, 3), item(MergeItemID::Diamond, 3), true, true},
        {joker(), joker(), false, true},
        {joker(), item(kOak, 2), false, true},
        {item(kOak, 2), joker(), false, true},
        {joker(), item(kOak, 4), false, false},
        {item(kOak, 4), joker(), false, true},
        {joker(), item(MergeItemID::Diamond, 3), false, false},
        {item(MergeItemID::GeniesHome), joker(), false, false},
        {joker(), item(MergeItemID::FirstCharacter), false, false},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        EXPECT_EQ(each.target->isMatching(each.other, false), each.plainly);
        EXPECT_EQ(each.target->isMatching(each.other, true), each.withDiamond);
        // One object cannot be both halves of a pair, not even with the flag set.
        EXPECT_FALSE(each.target->isMatching(each.target, true));
    }
}

TEST_F(MergeItemTest, CoversItsRectangleColumnByColumn) {
    MergeItem* oak = item(kOak, 3);
    EXPECT_TRUE(oak->getTileKeys().empty());

    oak->setTilePos(at(3, 5));
    const MergeTileKeys keys = oak->getTileKeys();
    // The keys here follow x + 200 * y: 3,5 gives 1003 and 3,6 gives 1203.
    EXPECT_EQ(std::vector(keys.begin(), keys.end()), (std::vector{1003, 1203, 1004, 1204}));
    EXPECT_EQ(textOf(oak->getAllTilePos()), "3,5 3,6 4,5 4,6");
    EXPECT_EQ(oak->getAllTilePos().front(), oak->getTilePos());

    oak->removeTilePos();
    EXPECT_EQ(oak->getTileKey(), MergeTilePos::kInvalidKey);
    // Removal makes the key invalid at once, while the last position stays readable.
    EXPECT_EQ(oak->getLastTilePos()->getPosString(), "3,5");
}

TEST_F(MergeItemTest, BecomesWhatItReads) {
    MergeItem* changing = item(kDaisy);
    EXPECT_EQ(changing->getWidth(), 1);
    changing->initWithDictionary(item(kOak, 3)->encodeWithDictionary());
    EXPECT_EQ(changing->getWidth(), 2);
    // Reading nothing does not keep the oak; it leaves an invalid item.
    changing->initWithDictionary(nullptr);
    EXPECT_FALSE(changing->isValidItem());
}

TEST_F(MergeItemTest, ListsThePlacesAroundInTheOrderInWhichResultsTakeThem) {
    EXPECT_EQ(textOf(at(0, 0)->getTilePosAround(2, 1, false, false)), "0,1 1,1 2,0");
    EXPECT_EQ(textOf(at(0, 0)->getTilePosAround(2, 1, true, false)), "0,1 1,1 2,0 2,1");
    // The last flag also lets in the item's own tiles except its origin, here 1,2 2,2 and 2,1. The
    // flag before it adds the corners, which come last.
    EXPECT_EQ(textOf(at(1, 1)->getTilePosAround(2, 2, true, true)),
              "1,2 1,3 2,2 2,3 1,0 2,0 0,1 0,2 2,1 3,1 3,2 0,3 3,3 0,0 3,0");
    EXPECT_EQ(textOf(at(-1, 0)->getTilePosAround(1, 1, true, true)), "");

    EXPECT_EQ(textOf(at(0, 0)->getTilePosAround(1, 10, 10)), "0,1 1,1 1,0");
    EXPECT_EQ(textOf(at(5, 5)->getTilePosAround(1, 10, 10)), "4,6 5,6 6,6 4,4 5,4 6,4 4,5 6,5");
    // The first number is the distance of the ring, the others are the highest x and y, both
    // included. Around 2,3 the ring's row 5 and column 4 lie outside, so row 1 and column 0
    // remain.
    EXPECT_EQ(textOf(at(2, 3)->getTilePosAround(2, 3, 3)), "0,1 1,1 2,1 3,1 0,2 0,3");
}

}
