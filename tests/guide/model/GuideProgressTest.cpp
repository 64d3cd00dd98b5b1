/*
 * Checks how far guides remember their steps and what is read from a step's configuration. The
 * tests put a small JSON section in place with configureSection() before they ask the user for a
 * guide. The first two then move the guide on with completeCurrentStep(), across a restart or up
 * to its end.
 */
#include "data/config/DataConfig.h"
#include "data/player/UserData.h"
#include "guide/model/LevelGuideData.h"
#include "guide/model/RoomGuideData.h"
#include "tests/support/GameLanguage.h"
#include "tests/support/LogLines.h"
#include "tests/support/PlayerTest.h"
#include "ui/util/Fitted.h"

namespace {
using GuideProgressTest = PlayerTest;

TEST_F(GuideProgressTest, RemembersOnlyTheTutorialsThatAreShownOnce) {
    // Brings the closing brace of its guide along, so the uses below add only the opening brace
    // and an ID.
    const std::string steps = R"("Ss": [{"ID": 1}, {"ID": 2}, {"ID": 3}, {"ID": 4}, {"ID": 5}]})";
    configureSection("roomGuide",
                     R"([{"ID": 4, )" + steps + R"(, {"ID": 5, )" + steps + R"(, {"ID": 7, )" + steps + "]");
    const struct {
        GuideScene scene;
        int afterNewStart;
        int afterReset;
    } kCases[] = {{GuideScene::BuildRoom, 4, 4}, {GuideScene::StartLevel, 0, 0}, {GuideScene::MergeLevelBox, 2, 0}};

    for (const auto& each : kCases) {
        user()->getRoomGuideData(each.scene)->completeCurrentStep();
        user()->getRoomGuideData(each.scene)->completeCurrentStep();
        restart();
        // Asked for again, so that the step read is one that came through the restart.
        RoomGuideData* guide = user()->getRoomGuideData(each.scene);
        EXPECT_EQ(guide->getCurrentStep(), each.afterNewStart);
        guide->reset();
        EXPECT_EQ(guide->getCurrentStep(), each.afterReset);
    }
}

TEST_F(GuideProgressTest, LetsTheGirlComeInAnewWhenSheHasMovedOrWaited) {
    configureSection("levelGuide", R"([{"ID": 900, "Ss": [{"ID": 1, "Ty": 3}, {"ID": 2, "Ty": 1, "GP": 1},
        {"ID": 3, "Ty": 3, "GP": 1, "ST": 1}, {"ID": 4, "Ty": 5}, {"ID": 5, "Ty": 3}]}])");
    std::string seen;
    for (LevelGuideData* guide = user()->getLevelGuideData(900); !guide->isComplete(); guide->completeCurrentStep()) {
        seen += std::string(guide->girlTalkNeedHide() ? "h" : "") + (guide->girlTalkNeedAnim() ? "e" : "") +
                (guide->girlTalkNeedArrow() ? ">" : "") + " ";
    }
    // One word for each step, closed by a space. Step 3 has the type of step 1 but GP and ST as
    // well, and reads "e>" instead of ">". The last step has that type too, yet yields nothing,
    // hence the second space at the end.
    EXPECT_EQ(seen, "> he e> h  ");
}

TEST_F(GuideProgressTest, KeepsWhatIsWellFormedOfAStep) {
    configureSection("levelGuide", R"([{"ID": 900, "Ss": [
        {"ID": 1, "BP": "3,2,3,3,4", "LW": "11:1100,7,11:900", "TP": "1,1,1,2,3_1,1,,2,3", "AR": 90}]}])");
    LogLines log;
    LevelGuideStepCfg* step = user()->getLevelGuideData(900)->getCurrentLevelGuideStepCfg();
    // Three fields hold a bad piece: BP has an odd number over, LW an entry without a colon, TP a
    // group with a gap.
    EXPECT_EQ(std::ranges::count_if(log.take(), [](auto& line) { return line.starts_with("LevelGuideStepCfg"); }), 3);
    EXPECT_TRUE(step->isExchangePosInBlocks({3, 3}, {3, 2}));
    EXPECT_FALSE(step->isExchangePosInBlocks({3, 3}, {4, 3}));
    EXPECT_EQ(step->getAllMergeTilePos().size(), 1u);
    EXPECT_FALSE(step->getGuideRoundMask());

    // Of the two entries for 11 the first counts, and only in Japanese. The same step answers both
    // times, so the width goes by the language at the time of asking.
    EXPECT_EQ(step->getLineWidth(), fitted(1320));
    GameLanguage japanese(quarn2d::QNLanguageType::Japanese);
    EXPECT_EQ(step->getLineWidth(), fitted(1100));
}
}
