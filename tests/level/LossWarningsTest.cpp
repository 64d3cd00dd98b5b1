/*
 * Checks which warnings a player sees before giving up a level. The first test compares the choice
 * alone, from stakes written as short strings of letters to an exact list in order. The second
 * prepares a player with running events, opens a real quit dialog and taps through its pictures,
 * until one further tap gives the answer.
 */
#include "level/loss/LossWarnings.h"

#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "engine/scene/Scene.h"
#include "level/loss/QuitLevelAlert.h"
#include "puzzle/model/play/GameData.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/PlayerSteps.h"

namespace {

using namespace progress;
using enum BubbleContent;

// "m" a main level, "f" with flowers; "d" dungeon, "s" streak, "r" race; "c" items collected, "C" enough for a stage.
Stakes stakesOf(std::string_view letters) {
    const auto has = [&](char letter) { return letters.find(letter) != letters.npos; };
    // An f implies a main level and a C implies collected items, so neither needs its weaker
    // letter beside it. For example, "fC" sets mainLevel, flowers, collected and fillsStage.
    return {.mainLevel = has('m') || has('f'),
            .flowers = has('f'),
            .dungeon = has('d'),
            .streak = has('s') ? std::optional(MagicGift) : std::nullopt,
            .race = has('r') ? std::optional(BoatRace) : std::nullopt,
            .collected = has('c') || has('C'),
            .fillsStage = has('C')};
}

// The order counts as well as the content, and no list is longer than three. Stakes are joined
// when they would not fit: "rsc" gets a warning for each, while "drsc" has four stakes and joins
// the streak with the count. On a main level a streak alone adds nothing, as "ms" shows.
TEST(LossWarnings, AreChosenAndJoinedSoThatThreeTellAll) {
    const std::pair<const char*, std::vector<BubbleContent>> cases[] = {
        {"", {}},
        {"m", {LevelRewards}},
        {"ms", {LevelRewards}},
        {"msc", {LevelRewards, MagicGift}},
        {"mC", {LevelRewards, CollectProgress}},
        {"msC", {LevelRewards, MagicGift, CollectProgress}},
        {"mds", {LevelRewards, DungeonQuest}},
        {"mdsc", {LevelRewards, DungeonWithStreak}},
        {"mdsrC", {LevelRewards, DungeonWithStreak, BoatRace}},
        {"C", {CollectCount, CollectProgress}},
        {"rsc", {BoatRace, MagicGift, CollectCount}},
        {"drsc", {DungeonQuest, BoatRace, StreakWithCount}},
        {"drsC", {DungeonQuest, RaceWithStreak, CollectProgress}},
        {"rsC", {BoatRace, MagicGift, CollectProgress}},
        {"f", {SnowRewards}},
        {"fdsrC", {SnowRewards, CollectAndStreak, RaceAndDungeon}},
        {"fsrc", {SnowRewards, CollectAndStreak, BoatRace}},
        {"frc", {SnowRewards, CollectAndRace}},
        {"fdc", {SnowRewards, CollectAndDungeon}},
        {"fsr", {SnowRewards, StreakAndRace}},
        {"fsd", {SnowRewards, StreakAndDungeon}},
    };
    for (const auto& [letters, warnings] : cases) EXPECT_EQ(stakesOf(letters).warnings(), warnings) << letters;
}

struct Attempt {
    // Used both as the name of the test case and in the name of its drawings.
    const char* name;
    LevelScene scene;
    bool withStreak;
    int collected;
    // One for each warning, in the order in which the taps bring them up.
    std::vector<const char*> pictures;
};

class LossWarningsShown : public GameTest, public testing::WithParamInterface<Attempt> {};

TEST_P(LossWarningsShown, OneForEachTapAndNoneTooBriefly) {
    const Attempt& attempt = GetParam();
    prepare([&] {
        reach(LevelDifficulty::Normal);
        if (attempt.withStreak) startStreak(2);
        joinRace();
        joinDungeonQuest();
        startTreasureCollect();
    });
    start();
    GameData* play = playWithEvents(attempt.collected, attempt.scene);
    QuitLevelAlert* alert = QuitLevelAlert::create(play);
    // Holds a reference of its own, so that the dialog object outlives its removal from the scene.
    RefPtr<QuitLevelAlert> held(alert);
    int answers = 0;
    alert->resultCallback = [&](QuitLevelAlert*, QuitLevelAlert::ButtonTag) { ++answers; };
    alert->showInNode(showEmptyScene(*this));

    int number = 0;
    for (const char* picture : attempt.pictures) {
        tap("Common.Button.Quit");
        // Comes too soon after the first tap and must not skip a warning. If it did, the picture
        // checked below would already be the next one.
        tap("Common.Button.Quit");
        // Long enough for the next tap to count.
        seconds(0.6);
        EXPECT_TRUE(shows(picture));
        draw(std::string("LossWarning.") + attempt.name + std::to_string(++number));
    }
    // All pictures have been seen, and the dialog must not have answered yet. Only the next tap
    // gives up the level, and it must do so exactly once.
    EXPECT_EQ(answers, 0);
    tap("Common.Button.Quit");
    awaitGone<QuitLevelAlert>();
    EXPECT_EQ(answers, 1);
}

// The rows differ in the scene and in the number of collected items. With 500 collected the last
// picture is that of the progress, and with none it is that of the streak.
INSTANTIATE_TEST_SUITE_P(
    , LossWarningsShown,
    testing::Values(
        Attempt{
            "Main", LevelScene::Main, true, 3, {"PlayOnAlert/Coin2.png", "MysteryProgress/GlintBig.png", "Boat.webp"}},
        Attempt{
            "Stage",
            LevelScene::TreasureChallenge,
            true,
            500,
            {"DungeonQuestPlayOn/Icon.png", "StreakWinChallenge/RoyalGift_2.png", "MysteryProgress/ProgressBG3.png"}},
        Attempt{"Single",
                LevelScene::TreasureChallenge,
                true,
                0,
                {"DungeonQuestPlayOn/Icon.png", "Boat.webp", "StreakWinChallenge/Arrow.png"}}),
    [](const auto& row) { return row.param.name; });

}
