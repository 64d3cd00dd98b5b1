/*
 * Checks which item levels count as discovered, when their rewards can be claimed and how both are
 * saved. The tests act through book(), restart the game and ask again, so the answers then come
 * from the save file. Pages and groups are looked up afresh after a restart.
 */
#include "merge/model/book/MergeBookData.h"
#include "tests/merge/model/MergeTest.h"

namespace {

class MergeBookTest : public MergeTest {
protected:
    static MergeBookData* book() { return merge()->getBookData(); }
};

TEST_F(MergeBookTest, KeepsARewardForEachDiscoveryUntilItIsClaimed) {
    MergeBookPage* plants = book()->getBookPage(MergeItemCategoryID::Plant);
    EXPECT_TRUE(book()->isNewItem(item(kOak, 3)));
    book()->unlockItem(item(kOak, 3));
    EXPECT_FALSE(book()->isNewItem(item(kOak, 3)));
    EXPECT_TRUE(book()->isNewItem(item(kOak, 2)));
    EXPECT_TRUE(book()->isItemTypeUnlocked(cfgOf(kOak, 1)->getItemType()));
    EXPECT_FALSE(book()->isItemTypeUnlocked(cfgOf(kDaisy, 1)->getItemType()));
    EXPECT_EQ(plants->getMergeItemOfReward(), cfgOf(kOak, 3));
    restart();

    plants = book()->getBookPage(MergeItemCategoryID::Plant);
    const MergeBookGroup* oaks = plants->getGroups()[plants->getIndexOfRewardItem()];
    EXPECT_FALSE(book()->claimItem(oaks->getItem(2)));
    EXPECT_TRUE(book()->claimItem(oaks->getItem(3)));
    EXPECT_FALSE(book()->claimItem(oaks->getItem(3)));
    // Unlocking a claimed level a second time must not bring its reward back, not even in what the
    // restart reads.
    book()->unlockItem(item(kOak, 3));
    restart();
    EXPECT_FALSE(book()->hasRewardToClaim());
    EXPECT_TRUE(book()->isItemCfgUnlocked(kOak, 3));
}

TEST_F(MergeBookTest, ShowsKindsOfSeveralLevelsByTheirPriority) {
    EXPECT_EQ(book()->getBookPage(MergeItemCategoryID::Plant)->getIndexOfItemID(kDaisy), 3);
    EXPECT_EQ(book()->getBookPage(MergeItemCategoryID::Box)->getGroupNum(), 1);
    EXPECT_FALSE(book()->getBookPage(MergeItemCategoryID::Material));
    for (MergeItemID id : {MergeItemID::FreeBox, kUnknown}) {
        EXPECT_FALSE(book()->isNewItem(item(id)));
        book()->unlockItem(item(id));
    }
    EXPECT_FALSE(book()->hasRewardToClaim());
}

TEST_F(MergeBookTest, GrowsWithItsKindsAndKeepsThoseThatHaveGone) {
    // A level whose reward is waiting is stored as 1 at its place in the list, so level 4 of 902
    // becomes the fourth number and the skipped level 3 a 0. The text "1" reads as 0, while "x"
    // (no number) and 903 (no list) vanish. The 1 under 12 is the claimable reward here.
    writeSave("mergebook.bin", R"({"b":{"902":[2,"1"],"12":[2,1,0],"x":[1],"903":1}})");
    EXPECT_TRUE(book()->hasRewardToClaim());
    book()->unlockItem(item(kOak, 4));
    restart();
    EXPECT_EQ(readSave("mergebook.bin"), R"({"b":{"902":[2,0,0,1],"12":[2,1,0]}})");
}

}
