/*
 * Puts the stage bar, the cards and the detail bubble of the treasure collection into an empty
 * scene and checks what they show, how large they are and which taps they answer. The fixture
 * joins the event before the game starts, so the stages come from the player's own data. Sheets
 * are loaded by hand, and then each test builds its parts with create and put.
 */
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/player/UserData.h"
#include "engine/scene/Scene.h"
#include "events/collect/MysteryCard.h"
#include "events/collect/MysteryDetailBubble.h"
#include "events/collect/MysteryProgressItem.h"
#include "events/collect/MysteryRewardNode.h"
#include "events/rooms/TreasureBoxRewardNode.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/PlayerSteps.h"
#include "ui/words/Words.h"

namespace {

using namespace progress;

class StagePrizesTest : public GameTest {
protected:
    void SetUp() override {
        prepare([] {
            reach(LevelDifficulty::Normal);
            startTreasureCollect();
        });
        start();
        scene = showEmptyScene(*this);
        resources.load({.sheets = {"Common/RewardIcon", "Common/MysteryProgress",
                                   "Alert/TreasureMysteryAlert/TreasureMysteryAlert",
                                   "Alert/TreasureMysteryAlert/TreasureMysterySplice"}});
    }

    static TreasureCollect* collect() { return player()->getTreasureCollect(); }

    Scene* scene = nullptr;
    Resources resources;
};

TEST_F(StagePrizesTest, ABarThatHasBegunShowsAtLeastItsEnd) {
    MysteryProgressItem* bar = put(scene, MysteryProgressItem::create(MysteryProgressItemType::Event));
    const int needed = collect()->getNextCollectCount();
    EXPECT_EQ(bar->calcDisplayPrecent(0), 0);
    // Of 839 parts, 40 show as soon as anything is collected, and the other 799 grow with the
    // share. If 10 items are needed, one gives (4000 + 7990) / 839, about 14.3 percent, while a
    // full bar gives exactly 100. Nothing collected stays at 0, without those 40 parts.
    EXPECT_NEAR(bar->calcDisplayPrecent(1), (4000 + 799 * 100.f / static_cast<float>(needed)) / 839, 0.01f);
    EXPECT_TRUE(shows("0 / " + std::to_string(needed)));

    bar->showAddExtraCollectNum(100000);
    // Far more than needed is cut down to the goal, in the text as well as in the percentage.
    EXPECT_TRUE(shows(std::to_string(needed) + "/" + std::to_string(needed)));
    EXPECT_NEAR(bar->calcDisplayPrecent(100000), 100, 0.01f);

    int taps = 0;
    bar->rewardCallback = [&] { ++taps; };
    tapAt(bar->getRewardWorldPos());
    bar->setRewardItemEnable(false);
    tapAt(bar->getRewardWorldPos());
    // The first tap counts, the one after disabling the prize does not.
    EXPECT_EQ(taps, 1);
}

TEST_F(StagePrizesTest, CardsShowWhatIsPassedAndAnswerTapsWhereThereIsMoreToTell) {
    std::vector<TreasureCollectItemCfg*> stages;
    while (TreasureCollectItemCfg* next = collect()->getNextCollectCfg(static_cast<int>(stages.size())))
        stages.push_back(next);
    // Keeps the first four stages and the last. Of ten, those at 4 to 8 go and five remain; with
    // five or fewer the range is empty and nothing is erased. At least one stage has to exist.
    stages.erase(stages.begin() + std::min<std::ptrdiff_t>(std::ssize(stages) - 1, 4), stages.end() - 1);
    const int count = static_cast<int>(stages.size());

    std::vector<int> tapped;
    for (int index = 0; index < count; ++index) {
        put(scene,
            MysteryCard::create(stages[index], index, 0, count,
                                [&](MenuItem* prize) { tapped.push_back(prize->getTag()); }),
            {480 * index - 960, 0});
    }
    // The first stage has no box, so its prize has no more to tell and stays silent. The other
    // taps arrive, beginning with index 1.
    ASSERT_EQ(stages[0]->getBoxID(), 0);
    for (MysteryRewardNode* prize : onScreen::all<MysteryRewardNode>()) tapAt(middleOf(prize));
    // Fatal, because front() must not be called on an empty vector.
    ASSERT_EQ(std::ssize(tapped), count - 1);
    EXPECT_EQ(tapped.front(), 1);
    EXPECT_FALSE(shows("TreasureMysteryAlert/Allright.png"));

    // Moving the current index to 1 makes stage 0 a passed one: it gets the check picture and
    // loses its prize node, so one node fewer is left.
    for (MysteryCard* card : onScreen::all<MysteryCard>()) card->reloadCurrentIndex(1);
    EXPECT_TRUE(shows("TreasureMysteryAlert/Allright.png"));
    EXPECT_EQ(std::ssize(onScreen::all<MysteryRewardNode>()), count - 1);
    draw("StagePrizes.Cards");
}

TEST_F(StagePrizesTest, ABubbleTakesTheSizeOfWhatItIsFilledWith) {
    const RefVector<Reward> box{Reward::create(RewardID::Coin, 500), Reward::create(RewardID::UnlimitedLives, 90),
                                Reward::create(RewardID::UnlimitedBoosterBomb, 30),
                                Reward::create(RewardID::Hammer, 2)};
    MysteryDetailBubble* bubble = put(scene, MysteryDetailBubble::create(box, ""), {-600, 300});
    EXPECT_NEAR(layoutWidth(bubble), 818 + 110, 0.1f);
    EXPECT_NEAR(layoutHeight(bubble), 217 + 95 + 18.5f, 0.1f);
    EXPECT_TRUE(shows("x500"));

    // Reuses the same bubble, so the nodes of the four rewards must be gone and the width must
    // follow the short text.
    bubble->reload({}, "Soon");
    EXPECT_NEAR(layoutWidth(bubble), 670, 0.1f);
    EXPECT_FALSE(find<TreasureBoxRewardNode>());

    // Fills the bubble a third time, now with the notice of doubled rewards, while the next one is
    // created with its notice from the start.
    bubble->reloadMoreRewards2(1, 2);
    EXPECT_TRUE(shows("TreasureMystery.DoubleRewards"));
    put(scene, MysteryDetailBubble::createMoreRewards(3), {600, 300});
    EXPECT_TRUE(shows("A win counts 3 times in all events!"));
    put(scene, MysteryDetailBubble::create(box, "Fill the bar to open the box!"), {0, -350});
    draw("StagePrizes.Bubbles");
}

}
