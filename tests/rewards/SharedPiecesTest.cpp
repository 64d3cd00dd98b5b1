/*
 * Draws portraits, rewards, reminders, timers and merge items side by side in one picture, and
 * checks how a portrait and a merge item's sprite behave when they are changed. SetUp starts the
 * game, shows an empty scene and loads the sheets; the portraits then take their data from the
 * current player. The behaviour tests work on one node in several steps, and each step starts from
 * the state that the one before has left, so their order matters.
 */
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/scene/Scene.h"
#include "merge/model/items/MergeItem.h"
#include "rewards/nodes/RewardAvatarNode.h"
#include "rewards/nodes/RewardCoinsNode.h"
#include "rewards/nodes/RewardMoneyNode.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/avatar/AvatarNode.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/buttons/MainItemTime.h"
#include "ui/merge/MergeGraySprite.h"
#include "ui/merge/MergeItemNumNode.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Words.h"

namespace {

// Portraits, rewards and merge items, with the sample's configuration and pictures.
class SharedPieces : public GameTest {
protected:
    void SetUp() override {
        start();
        scene = showEmptyScene(*this);
        resources.load(
            {.sheets = {"Alert/AvatarAlert/Avatar", "Alert/RewardsAlert/RewardsAlert", "Common/Reminder",
                        "MainLayer/MainButtonLayer", "Merge/MergeUI/MergeUI", "Merge/MergePayResult/MergePayResult"}});
    }

    static PlayerInfo& player() { return *DataManager::currentUser()->getPlayerInfo(); }
    static MergeItem* item(MergeItemID id, int level) { return makeValue<MergeItem>(id, level); }
    // With a picture that is always at hand.
    MergeItemSprite* addItemSprite() {
        // Enters the loaded honey picture under the name that a level 3 honey item looks up. This
        // has to come before the sprite is created.
        SpriteFrameCache::add(SpriteFrameCache::find("MergePayResult/Honey.png"), "MergeItems/MergeItem_15_3.png");
        MergeItemSprite* sprite = MergeItemSprite::create(item(MergeItemID::Honey, 3));
        scene->addChild(sprite);
        return sprite;
    }

    Scene* scene = nullptr;
    Resources resources;
};

}

TEST_F(SharedPieces, LookAsTheyShould) {
    using enum RewardID;
    using Coins = RewardCoinsNode::RewardCoinsType;
    // All four timers count from this one reading. They cover less than a day, a day and a part,
    // whole days, and an end that is already reached.
    const double now = clock.getWallSeconds();
    Node* const pieces[] = {
        RewardNode::create(Reward::create(Coin, 500)),
        RewardNode::create(Reward::create(Hammer, 2)),
        RewardNode::create(Reward::create(UnlimitedLives, 90)),
        RewardNode::create(Reward::create(UnlimitedBoosterBomb, 15)),
        RewardNode::create(Reward::create(GoldPass, 1)),
        RewardNode::create(Reward::create(item(MergeItemID::Diamond, 4), 3)),
        RewardNode::create(Reward::create(item(MergeItemID::Honey, 5), 1)),
        RewardMoneyNode::create(Reward::create(Money, 120), 1),
        RewardCoinsNode::create(Reward::create(Coin, 25000), 1, Coins::Printed),
        RewardCoinsNode::create(Reward::create(Coin, 800), 1, Coins::Labelled),
        RewardAvatarNode::create(player().getAvatarItem(10)),
        RewardAvatarNode::create(player().getAvatarFrame(6)),
        AvatarNode::create(player().getAvatarItem(4), player().getAvatarFrame(1)),
        AvatarNode::create(player().getAvatarItem(9), player().getAvatarFrame(7)),
        MainItemReminderNode::createDefault(),
        MainItemReminderNode::createDot(),
        MainItemReminderNode::create(7),
        MainItemReminderNode::create(128),
        MainItemReminderNode::createNew(),
        MergeItemNumNode::create(item(MergeItemID::Honey, 5)),
        MainItemTime::create(now + hours(23.5)),
        MainItemTime::create(now + days(2.5)),
        MainItemTime::create(now + days(2)),
        MainItemTime::create(now),
    };
    for (int i = 0; Node * piece : pieces) {
        // Seven columns 400 apart, with rows 410 apart going down. The piece with index 8 is in
        // column 1 of row 1, at (-800, 210), and the last, with index 23, at (-400, -610).
        put(scene, piece, {-1200 + i % 7 * 400, 620 - i / 7 * 410});
        i++;
    }
    draw("SharedPieces");
    EXPECT_EQ(findOverflows(scene, {"25000"}), std::vector<std::string>());
    for (const char* name : {"RewardsAlert/Unlimited.png", "RewardsAlert/Unlimited2.png", "MergePayResult/Diamond.png",
                             "MergePayResult/Honey.png"}) {
        EXPECT_TRUE(shows(name)) << name;
    }
}

TEST_F(SharedPieces, SwapAPortraitsPicturesAndKeepItsFrameOnTop) {
    // Starts with a frame and no avatar, so the avatar's picture arrives after the frame and could
    // end up covering it.
    AvatarNode* portrait = put(scene, AvatarNode::create(nullptr, player().getAvatarFrame(1)));
    portrait->reloadAvatar(player().getAvatarItem(3));
    Node* still = onScreen::find("Avatar/Avatar3.png");
    // Two sprites are on screen now. The search by type has to come to the frame, not to the
    // avatar that was added later.
    EXPECT_EQ(onScreen::find<Sprite>(), onScreen::find("Avatar/Frame1.png"));

    portrait->reloadAvatar(player().getAvatarItem(10));
    // Held by a RefPtr, so the animation stays alive and the comparison below cannot be met by a
    // new object at the same address.
    const RefPtr<Node> animation = find<UISpineAnimation>();
    ASSERT_TRUE(animation);
    EXPECT_FALSE(still->isVisible());
    // Loading the same avatar again must keep the running animation instead of starting a new one.
    // A null avatar clears the data but leaves the picture as it was.
    portrait->reloadAvatar(player().getAvatarItem(10));
    portrait->reloadAvatar(nullptr);
    EXPECT_EQ(find<UISpineAnimation>(), animation);
    EXPECT_FALSE(portrait->getAvatarData());

    // Going back to a still avatar reuses the sprite that was hidden, with a new picture, and
    // takes the animation away.
    portrait->reloadAvatar(player().getAvatarItem(5));
    EXPECT_EQ(onScreen::find("Avatar/Avatar5.png"), still);
    EXPECT_FALSE(find<UISpineAnimation>());

    // Both frames are animated and avatar 5 is not, so a count of one proves that frame 8 has
    // replaced the animation of frame 7. Frame 7 sits 6 above the middle, frame 8 exactly on it.
    for (const auto& [id, raise] : {std::pair{7, 6.0f}, {8, 0}}) {
        portrait->reloadFrame(player().getAvatarFrame(id));
        ASSERT_EQ(onScreen::all<UISpineAnimation>().size(), 1u);
        EXPECT_EQ(existing(find<UISpineAnimation>())->getPosition(), pointIn(portrait, {0, raise}));
    }
}

TEST_F(SharedPieces, ShowAMergeItemOrItsBox) {
    MergeItemSprite* sprite = addItemSprite();
    EXPECT_TRUE(shows("MergeItems/MergeItem_15_3.png"));
    EXPECT_LT(sprite->getBoundingBox().origin.length(), 0.001f);
    const ProgramState* colored = existing(find<MergeGraySprite>())->getProgramState();
    // Gray is switched on twice and off once. The calls are not counted, so a single disableGray
    // must bring back the very same program state.
    sprite->enableGray();
    sprite->enableGray();
    EXPECT_NE(existing(find<MergeGraySprite>())->getProgramState(), colored);
    sprite->disableGray();
    EXPECT_EQ(existing(find<MergeGraySprite>())->getProgramState(), colored);

    // From here on only the frame names matter, so pictures that are not there must not fail the
    // test.
    allowMissing("MergeItems/");
    auto frameOf = [](MergeItemID id) { return MergeItemSprite::create(item(id, 1))->getItemFrameName(); };
    EXPECT_EQ(frameOf(MergeItemID::SmallStoreBox), "MergeItems/MergeItemBox_2.png");
    EXPECT_EQ(frameOf(MergeItemID::LevelBox), "MergeItems/MergeItem_201_1.png") << "a box without a skin";

    // A sprite without an item has no children, and turning it gray must neither crash nor add
    // one.
    MergeItemSprite* empty = MergeItemSprite::create(nullptr);
    empty->enableGray();
    EXPECT_EQ(empty->getChildrenCount(), 0);
}

TEST_F(SharedPieces, TakeAMergeItemThroughAMerge) {
    MergeItemSprite* sprite = addItemSprite();
    sprite->runTapAction();
    sprite->runMoveToMergeAction(0.15f);
    seconds(0.3);
    EXPECT_FALSE(sprite->isVisible());
    EXPECT_EQ(sprite->getRunningActionCount(), 0) << "the merge has ended the tap's bounce";

    // The argument is a wait: at 0.2 seconds the sprite is still hidden, and at 0.35, a tenth of a
    // second after the wait of 0.25, it has grown to about 1.4.
    sprite->runMergeLevelUpAction(0.25f);
    seconds(0.2);
    EXPECT_FALSE(sprite->isVisible());
    seconds(0.15);
    EXPECT_NEAR(sprite->getScale(), 1.4f, 0.05f);

    // The sprite is still enlarged from the level-up, so this action has to set its own starting
    // scale at once and reach exactly 1 within 0.2 seconds.
    sprite->runBornAction();
    EXPECT_EQ(sprite->getScale(), 0.5f);
    seconds(0.2);
    EXPECT_EQ(sprite->getScale(), 1);

    // No time passes between these two calls. A move to merge alone ends with a hidden sprite, as
    // above, so the sprite being visible at full scale at the end shows that the move to keep
    // prevails.
    sprite->runMoveToMergeAction(0.2f);
    sprite->runMergeMoveToKeepAction(0.1f);
    seconds(0.2);
    EXPECT_LT(sprite->getScale(), 1);
    seconds(0.3);
    EXPECT_TRUE(sprite->isVisible());
    EXPECT_EQ(sprite->getScale(), 1);
}
