/*
 * Checks the change from one scene to another under a loading cover, and the choice of the target
 * scene and of the tip. LoadingTest runs a real transition and steps the clock, while ToldScene
 * writes each step of its life into a shared string that the tests read with told().
 * SceneParamTest needs no transition: it sets up a player's progress and asks the parameters and
 * chooseLoadingHelp() directly.
 */
#include "app/LoadingLayer.h"
#include "app/LoadingTransitionScene.h"
#include "app/ads/AdBanner.h"
#include "data/player/progress/SnowItemData.h"
#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/items/MergeItem.h"
#include "puzzle/model/play/GameData.h"
#include "tests/support/Game.h"
#include "tests/support/PlayerTest.h"
#include "ui/util/Fitted.h"

#include <set>

using enum MainSceneType;

namespace {

// Writes down what happens to it, each step behind its name.
class ToldScene : public Scene {
public:
    // The string is held by reference and written to even by the destructor, so it must outlive
    // the scene.
    ToldScene(std::string name, std::string& story) : name(std::move(name)), story(story) { tell("built"); }
    ~ToldScene() override { tell("freed"); }

    // In these overrides the comma runs the base class first, so a step is told once the base has
    // done its part.
    void onEnter() override { Scene::onEnter(), tell("enters"); }
    void onEnterTransitionDidFinish() override { Scene::onEnterTransitionDidFinish(), tell("arrives"); }
    void onExitTransitionDidStart() override { Scene::onExitTransitionDidStart(), tell("sets out"); }
    void onExit() override { Scene::onExit(), tell("leaves"); }
    void cleanup() override { Scene::cleanup(), tell("cleaned"); }

private:
    void tell(const char* step) { story += name + ' ' + step + ". "; }

    std::string name;
    std::string& story;
};

// Builds the new scene as a ToldScene, so that its steps land in the same string as those of the
// old one.
struct ToldTransition : LoadingTransitionScene {
    std::string* story = nullptr;

    Scene* doLoadingScene() override { return makeValue<ToldScene>("New", *story); }
};

GameData* playOf(int levelID, LevelScene scene = LevelScene::Main) {
    return GameData::create(Level::create(levelID, scene), nullptr);
}

// The story comes first, since scenes tell it until the game has ended.
struct Story {
    std::string story;
};

// Bases are destroyed in reverse order, so Story, named first, goes after GameTest.
class LoadingTest : protected Story, public GameTest {
protected:
    static Director* director() { return Director::sharedInstance(); }

    // Empties the string as it reads it, so each check sees only the steps since the last one.
    std::string told() { return std::exchange(story, ""); }
    void leaveFor(SceneParam* param) {
        auto* transition = make<ToldTransition>(param);
        // Must be set before the transition runs, as doLoadingScene() dereferences it.
        transition->story = &story;
        director()->replaceScene(transition);
        frames(1);
    }
    void finish() {
        until([] { return !director()->getTransition(); });
    }
};

class SceneParamTest : public PlayerTest {
protected:
    static std::set<int> tipsFor(const SceneParam* param, const GameData* play) {
        std::set<int> tips;
        // The tip is drawn at random, so the set is gathered from many draws. A tip with a chance
        // of one in nine would be missed by all 300 less than once in a trillion runs.
        for (int i = 0; i < 300; ++i)
            tips.insert(static_cast<int>(chooseLoadingHelp(param, play ? play->getLevel() : nullptr)));
        return tips;
    }
};

}

TEST_F(LoadingTest, FreesTheOldSceneUnderTheCoverBeforeItBuildsTheNew) {
    start();
    director()->replaceScene(makeValue<ToldScene>("Old", story));
    frames(1);
    // Throws away what the old scene told on its way in.
    told();
    leaveFor(nullptr);
    seconds(1.15);
    EXPECT_EQ(told(), "Old sets out. ");
    seconds(0.1);
    // The swap falls between 1.15 and 1.25 seconds. The old scene is freed before the new one is
    // built, so the two are never in memory together.
    EXPECT_EQ(told(), "Old leaves. Old cleaned. Old freed. New built. New enters. ");
    seconds(1.1);
    EXPECT_EQ(told(), "");
    // Touches stay off while the cover lifts, though the new scene has already entered; they
    // return with its arrival, between 2.35 and 2.5 seconds.
    EXPECT_FALSE(director()->getEventDispatcher()->isEnabled());
    seconds(0.15);
    EXPECT_EQ(told(), "New arrives. ");
    EXPECT_TRUE(director()->getEventDispatcher()->isEnabled());
    EXPECT_FALSE(find<LoadingLayer>());
}

TEST_F(LoadingTest, ShowsTheCoverThatFitsTheWayAndLeavesNothingBehind) {
    start();
    // Drawing keeps textures of its own.
    leaveFor(nullptr);
    seconds(1);
    draw("Loading");
    finish();
    // Counted after one full round with a drawing, so that what the first round leaves for good is
    // not taken for a leak later.
    const Census before = census();

    const auto later = [] {
        SceneParamMain* param = SceneParamMain::create(MainSource::BackHome, SnowRoom);
        param->setDisplayYears(true);
        return param;
    };
    // The parameter is made by a function, so that each is created only when its case runs.
    struct Case {
        const char* name;
        std::function<SceneParam*()> param;
        const char* shown;
        bool isYears = false;
    };
    const Case cases[] = {
        {"Level", [] { return SceneParamPuzzle::create(playOf(2)); }, "LoadingBG0.webp"},
        {"Challenge", [] { return SceneParamPuzzle::create(playOf(2, LevelScene::TreasureChallenge)); },
         "LoadingBG2.webp"},
        {"Merge", [] { return SceneParamMain::create(MainSource::LevelWon, MergeMap); }, "LoadingBG0.webp"},
        {"Snow", [] { return SceneParamMain::create(MainSource::BackHome, SnowRoom); }, "SnowRoom1.webp"},
        {"Later", later, "SnowRoom.Later", true},
        {"Ago", [] { return SceneParamOutside::create(MainSource::SnowRoom); }, "SnowRoom.Ago", true},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        leaveFor(one.param());
        seconds(1);
        EXPECT_TRUE(shows(one.shown));
        // The covers that display years go without the usual caption, and the others must have it.
        EXPECT_EQ(static_cast<bool>(shows("Common.Loading")), !one.isYears);
        draw(std::string("Loading") + one.name);
        // With the second before, an ordinary change is still running at 2.3 seconds and over at
        // 2.5; one with years is still running at 3.8 and over at 4.
        seconds(one.isYears ? 2.8 : 1.3);
        EXPECT_TRUE(director()->getTransition());
        seconds(0.2);
        EXPECT_FALSE(director()->getTransition());
        EXPECT_EQ(census(), before);
    }
}

TEST_F(LoadingTest, LiftsItsCaptionAboveTheBanner) {
    // Level 30 lies above the banner's first level, set to 20 below.
    prepare([] { PlayerTest::reachLevel(30); });
    setPhone("remote.banner_ad_enabled", "true");
    setPhone("remote.banner_ad_begin_level", "20");
    setPhone("banner.height", "150");
    start();
    leaveFor(nullptr);
    seconds(1);
    const Node* caption = onScreen::find("Common.Loading");
    // The centre less half the height is the lower edge of the caption, expected a fitted 20 above
    // 100 for a banner of height 150.
    EXPECT_NEAR(caption->getPositionY() - caption->getContentSize().height / 2, 100 + fitted(20), 0.01);
    finish();
    EXPECT_FALSE(AdBanner::isBannerDisplaying());
}

TEST_F(LoadingTest, LetsTheGameEndUnderTheCover) {
    // The scenes change places at about 1.2 seconds, so the game ends once before the new scene is
    // built and once after.
    for (double time : {0.5, 1.5}) {
        start();
        leaveFor(SceneParamPuzzle::create(playOf(1)));
        seconds(time);
        quit();
    }
    // Holds both rounds, yet the new scene appears once: the first round ended before it was
    // built. In the second, the arrival is told although the game ended before its usual time, so
    // quitting completes it before the scene leaves.
    EXPECT_EQ(told(), "New built. New enters. New arrives. New leaves. New cleaned. New freed. ");
}

TEST_F(SceneParamTest, LeadsBackToWhereTheLevelWasStarted) {
    const auto homeAfter = [](GameData* play) {
        return SceneParamMain::create(MainSource::LevelWon, play)->getTargetScene();
    };
    // With no last scene on record, what is open decides. The openings below add up: the garden
    // leads to the merge map, the snow room then takes its place, and the castle brings back the
    // main room.
    user()->setLastMainSceneType(None);
    EXPECT_EQ(homeAfter(nullptr), MainRoom);
    user()->getMergeData()->getGardenData()->forceToOpen();
    EXPECT_EQ(homeAfter(playOf(1)), MergeMap);
    user()->getSnowItemData()->forceToOpen();
    EXPECT_EQ(homeAfter(playOf(1)), SnowRoom);
    user()->getMergeData()->getCastleData()->forceToOpen();
    EXPECT_EQ(homeAfter(playOf(1)), MainRoom);

    // Each pair holds the last scene and where a treasure challenge leads from there; an ordinary
    // level leads back to the last scene itself. The first pair is spelled out because the type of
    // the list is deduced from it.
    for (const auto& [last, treasureRoom] : {std::pair{MainRoom, TreasureRoomFromRooms},
                                             {SnowRoom, TreasureRoomFromRooms},
                                             {MergeMap, TreasureRoomFromMap},
                                             {TreasureRoomFromMap, TreasureRoomFromMap}}) {
        user()->setLastMainSceneType(last);
        EXPECT_EQ(homeAfter(playOf(1)), last);
        EXPECT_EQ(homeAfter(playOf(1, LevelScene::TreasureChallenge)), treasureRoom);
    }
}

TEST_F(SceneParamTest, GivesTheFirstLevelsTheirOwnTips) {
    const std::set any{1, 2, 3, 4, 5};
    EXPECT_EQ(tipsFor(nullptr, playOf(1)), (std::set{2, 4, 5}));
    // From 2 to 5 the tip has the number of the level: level 3 shows tip 3 and no other.
    for (int level = 2; level <= 5; ++level) EXPECT_EQ(tipsFor(nullptr, playOf(level)), std::set{level});
    EXPECT_EQ(tipsFor(nullptr, playOf(6)), any);
    // The rule is for main levels: a treasure challenge with the same number 3 draws from all
    // five.
    EXPECT_EQ(tipsFor(nullptr, playOf(3, LevelScene::TreasureChallenge)), any);
    EXPECT_EQ(tipsFor(nullptr, nullptr), any);
}

TEST_F(SceneParamTest, TellsOfTheMergeMapOnlyWhatThePlayerHasMet) {
    const SceneParam* fromLevel = SceneParamMain::create(MainSource::LevelLost, MergeMap);
    const SceneParam* fromRoom = SceneParamMain::create(MainSource::BackHome, MergeMap);
    // Coming from a level, a player who has met nothing yet gets tip 14 alone; coming from a room,
    // the three basic ones.
    EXPECT_EQ(tipsFor(fromLevel, playOf(9)), std::set{14});
    EXPECT_EQ(tipsFor(fromRoom, nullptr), (std::set{6, 7, 8}));
    const MergeItem diamond(MergeItemID::Diamond, 4);
    user()->getMergeData()->getBookData()->unlockItem(&diamond);
    // The unlocked diamond adds tip 10 and leaves the rest as it was.
    EXPECT_EQ(tipsFor(fromRoom, nullptr), (std::set{6, 7, 8, 10}));
    // The first opened box ends the limit to tip 14 after a level. Tip 13 is still missing with
    // level 6 and joins with level 7.
    user()->getMergeData()->getLevelBoxData()->openLevelBox(1);
    EXPECT_EQ(tipsFor(fromLevel, playOf(6)), (std::set{6, 7, 8, 9, 10, 11, 12, 14, 15}));
    EXPECT_TRUE(tipsFor(fromLevel, playOf(7)).contains(13));
}
