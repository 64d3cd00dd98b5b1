/*
 * Checks what boxes cost and what comes out of them, both for boxes described in the configuration
 * and for the level box, which also looks at what the player owns. Random results are tested by
 * opening a box many times: sharesSeen() collects the distinct splits that occur, other tests
 * compare a frequency with its expected chance. Rewards are first tallied by name with countsOf(),
 * and sharesOf() then drops the names so that only the amounts matter.
 */
#include "merge/model/boxes/MergeFreeBox.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "tests/merge/model/MergeTest.h"

#include <numeric>
#include <set>

namespace {

class MergeBoxTest : public MergeTest {
protected:
    // The amounts of the everyday items, the largest first.
    using Shares = std::multiset<int, std::greater<>>;

    MergeItemBoxCfg* chest(const std::string& fields) {
        // The configuration is read once per run of the game, so the game has to be gone before a
        // new section can take effect.
        killGame();
        setSection("7", R"([{"ID":203,"Levels":[{)" + fields + "}]}]");
        return item(MergeItemID::SmallStoreBox)->getBoxCfg();
    }
    static MergeLevelBox* levelBox() { return merge()->getLevelBoxData(); }
    static Counts open(int level) { return countsOf(levelBox()->openLevelBox(level)); }
    static void own(MergeItemID id, int level) { map()->getBubbleData()->getMainBubble()->addItem(item(id, level), 1); }

    static Shares sharesOf(const Counts& counts) {
        Shares shares;
        for (const auto& [name, count] : counts) {
            // The tally {"901_1": 4, "903_1": 1, "14_1": 2} becomes {4, 1}. Since the amounts are
            // sorted, it makes no difference which kind got the larger share.
            if (name.starts_with("90")) shares.insert(count);
        }
        return shares;
    }
    static int sumOf(const Shares& shares) { return std::accumulate(shares.begin(), shares.end(), 0); }
    template <class Open> static std::set<Shares> sharesSeen(Open draw) {
        std::set<Shares> seen;
        // The many rounds are there so that the rarer splits turn up too; the callers compare the
        // whole set, so a missing split fails just as an unexpected one does.
        for (int i = 0; i < 1500; ++i) seen.insert(sharesOf(countsOf(draw())));
        return seen;
    }
};

TEST_F(MergeBoxTest, AsksHalfAsManyCoinsAsMoney) {
    // The coin price is half the money price, rounded down: 25 gives 12. PT multiplies the money
    // price first, so 2 gives 50 and 25. A price of 0 does not make the box count as free to open.
    for (auto [fields, money, coins] :
         {std::tuple{R"("OP":25)", 25, 12}, {R"("OP":25,"PT":2)", 50, 25}, {R"("OP":25,"PT":0)", 0, 0}}) {
        const MergeItemBoxCfg* box = chest(fields);
        EXPECT_EQ(box->getOpenMoneyPrice(), money);
        EXPECT_EQ(box->getOpenCoinPrice(), coins);
        EXPECT_FALSE(box->isFreeToOpen());
    }
}

TEST_F(MergeBoxTest, HoldsWhatIsCertainAndDrawsTheRestByItsRates) {
    const MergeItemBoxCfg* box = chest(R"("Rewards":[
        {"Num":3,"Group":[{"Item":"14_1_2"},{"Item":"901_1_2","Rate":30},{"Item":"30_1","Rate":10},{"Item":"903_1_1","Rate":0}]},
        {"Group":[{"Item":"14_1_1"},{"Item":"nothing"}]}])");
    // The total is the 3 to be drawn plus the 2 of item 14, which has no rate and is therefore
    // certain. Two entries remain for the draw, as a rate of 0 rules out 903.
    EXPECT_EQ(box->getRewardGroups()[0]->getTotalNum(), 5);
    EXPECT_EQ(box->getRewardGroups()[0]->getGroupNum(), 2);
    int onlyDaisies = 0;
    for (int i = 0; i < 2000; ++i) {
        Counts counts = countsOf(box->openAndGetFinalRewards());
        ASSERT_EQ(counts["14_1"], 3);
        ASSERT_EQ(counts["901_1"] + counts["30"], 3);
        // Asked with contains(), because the index operator would itself add the missing name.
        ASSERT_FALSE(counts.contains("903_1"));
        onlyDaisies += counts["30"] == 0;
    }
    // A draw hits 901 with a chance of 30 in 40 and brings two items. A second hit is cut to the
    // one item still lacking, so two hits fill the group without any 30: 0.75 times 0.75.
    EXPECT_NEAR(onlyDaisies / 2000.0, 0.75 * 0.75, 0.06);
}

TEST_F(MergeBoxTest, DrawsNoMoreKindsThanItsRuleAllows) {
    const auto seen = [&](const char* rule) {
        const MergeItemBoxCfg* box = chest(std::string(R"("Rewards":[{"Rule":1,)") + rule + "}]");
        return sharesSeen([&] { return box->openAndGetFinalRewards(); });
    };
    // Types fixes the number of kinds, so {5} must not occur here. It is limited by the number of
    // items, as with 9 kinds for 2 items below, and without it the number of kinds varies.
    EXPECT_EQ(seen(R"("Num":5,"Types":2)"), (std::set<Shares>{{4, 1}, {3, 2}}));
    EXPECT_EQ(seen(R"("Num":5,"Types":1)"), std::set<Shares>{{5}});
    EXPECT_EQ(seen(R"("Num":2,"Types":9)"), (std::set<Shares>{{1, 1}}));
    EXPECT_EQ(seen(R"("Num":3)"), (std::set<Shares>{{3}, {2, 1}, {1, 1, 1}}));
}

TEST_F(MergeBoxTest, FillsTheFreeBoxWithFiveOfOneOrTwoKinds) {
    const MergeItemBoxCfg* box = item(MergeItemID::FreeBox)->getBoxCfg();
    EXPECT_TRUE(box->isFreeToOpen());
    EXPECT_EQ(sharesSeen([&] { return box->openAndGetFinalRewards(); }), (std::set<Shares>{{5}, {4, 1}, {3, 2}}));
}

TEST_F(MergeBoxTest, BeginsWithTheConfiguredLevelBoxes) {
    setSection(
        "8",
        R"([{"Index":0,"Items":["901_1_3","30_5"]},{"Index":1,"Items":["903_1_1","501_1_2"]},{"Index":2,"Items":["903_1_1","501_1_1"]}])");
    // Opening level 0 gives nothing and uses up none of the configured boxes, so the next opening
    // still gets index 0.
    EXPECT_TRUE(open(0).empty());
    EXPECT_TRUE(levelBox()->isNeverOpened());
    EXPECT_EQ(open(1), (Counts{{"901_1", 3}}));
    restart();

    own(MergeItemID::FirstCharacter, 1);
    // A level 2 box is worth three of level 1: it takes the configured indexes 1 and 2 and one
    // ordinary box. The first two bring two of 903, the last brings nine items, a star and a
    // character, and one item is added for the size. With one 501 owned, two more complete it, so
    // the ordinary box moves on to 502. The saved count becomes 1 + 3 = 4.
    Counts counts = open(2);
    EXPECT_EQ(counts["501_1"], 2) << "The third would be one too many";
    EXPECT_EQ(counts["502_1"], 1);
    EXPECT_EQ(counts["14_1"], 1);
    EXPECT_EQ(sumOf(sharesOf(counts)), 2 + 9 + 1);
    EXPECT_EQ(fieldsOf(levelBox()), R"({"1":4})");
}

TEST_F(MergeBoxTest, SpreadsNineItemsOverUpToThreeKindsAndAddsSomeToLargerBoxes) {
    // These are the ways to split nine among one to three kinds in which the largest share is at
    // least five; {4, 4, 1} must not occur.
    EXPECT_EQ(sharesSeen([] { return levelBox()->openLevelBox(1); }),
              (std::set<Shares>{{9}, {5, 4}, {6, 3}, {7, 2}, {8, 1}, {7, 1, 1}, {6, 2, 1}, {5, 2, 2}, {5, 3, 1}}));
    // Three boxes of nine and one extra make 28; three of those and another extra make 85.
    EXPECT_EQ(sumOf(sharesOf(open(2))), 28);
    EXPECT_EQ(sumOf(sharesOf(open(3))), 85);
    EXPECT_EQ(open(3)["14_1"], 9);
}

TEST_F(MergeBoxTest, SteersAwayFromKindsThatThePlayerHasEnoughOf) {
    for (MergeItemID id : {kOak, kMushroom, kPumpkin}) own(id, 4);
    int daisiesFirst = 0;
    for (int i = 0; i < 2000; ++i)
        daisiesFirst += levelBox()->openLevelBox(1).front()->getMergeItem()->getItemID() == kDaisy;
    // The one kind not owned in quantity comes first in about 70 of 100 boxes, where an even
    // choice among the four kinds would give 25.
    EXPECT_NEAR(daisiesFirst / 2000.0, 0.7, 0.06);
}

TEST_F(MergeBoxTest, CompletesOneCharacterAfterTheOther) {
    const auto possible = [](int level) {
        std::vector<int> ids;
        for (const MergeItem* each : levelBox()->getAllPossibleItems(level))
            ids.push_back(static_cast<int>(each->getItemID()));
        return ids;
    };
    own(kOak, 4);
    own(MergeItemID::FirstCharacter, 1);
    // Three of a character complete it. With one 501 owned, the first two parts of the box supply
    // 501 and the third 502. The well stocked 902 comes last.
    EXPECT_EQ(possible(2), (std::vector{501, 502, 14, 901, 903, 904, 902}));
    EXPECT_EQ(possible(1).front(), 501);

    Counts counts = open(3);
    // Three characters of three pieces, less the one owned, leave eight for the nine parts of the
    // box. After that no character is offered, and the star comes first.
    EXPECT_EQ((std::vector{counts["501_1"], counts["502_1"], counts["510_1"]}), (std::vector{2, 3, 3}));
    EXPECT_EQ(possible(1).front(), 14);
}

TEST_F(MergeBoxTest, GivesOnlyStarsWithoutAMap) {
    setSection("1", "{}");
    EXPECT_EQ(open(2), (Counts{{"14_1", 3}}));
    EXPECT_TRUE(MergeFreeBox::getOpenBoxRewards().empty());
}

}
