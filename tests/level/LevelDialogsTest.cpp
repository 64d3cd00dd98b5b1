/*
 * Describes the dialogs around a level, from its start to a loss, the lives store and the gifts of
 * a streak, as rows for EveryDialog. A row names the save that puts the player into the right
 * state, the function that creates the dialog, and the ways that should or should not leave it.
 * Thirteen rows are written out for special cases, and addEachDifficulty appends sixteen more. The
 * table is built while static objects are initialized, so whatever reads the player sits in
 * functions and lambdas that run later.
 */
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/attempts/PlayOnData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/LivesData.h"
#include "events/streak/MagicGiftAlert.h"
#include "events/streak/RoyalGiftAlert.h"
#include "level/LivesStoreAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/loss/OneShotFailAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "level/loss/QuitLevelAlert.h"
#include "puzzle/model/play/GameData.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/PlayerSteps.h"

namespace {

using namespace progress;
using enum LevelDifficulty;

// The name becomes the suffix of a row, as in BeginHard, and the number behind the enumerator
// picks the picture of the close button.
constexpr std::pair<const char*, LevelDifficulty> kDifficulties[] = {
    {"Normal", Normal}, {"Hard", Hard}, {"SuperHard", SuperHard}, {"OneShot", OneShot}};

void withoutVideos(Game& game) { game.setPhone("video", "none"); }

// A first try for flowers has a panel of its own.
void comeTo(LevelDifficulty difficulty, bool firstTry = false) {
    // Progress has to move first, because the next lines ask the player for the unlocked level and
    // would otherwise register an attempt on the one held until then.
    reach(difficulty);
    // This runs for the other difficulties too, not just for OneShot.
    player()->getOneShotData()->startChallenge(player()->getUnlockedLevel());
    // Registering an attempt here is what keeps the next dialog from counting as a first try.
    if (!firstTry) player()->getLevelBeginData()->challegeCurrentLevel(playWithEvents());
}

// These four read the player when they are called, not when the table is built, so they see the
// level that the row's save has reached.
quarn2d::QNAlertBase* begin() { return LevelBeginAlert::create(player()->getUnlockedLevel(), LevelBeginTag::Begin); }
quarn2d::QNAlertBase* retry() { return LevelBeginAlert::create(playWithEvents(), LevelBeginTag::Retry); }
quarn2d::QNAlertBase* playOn() { return PlayOnAlert::create(playWithEvents()); }
quarn2d::QNAlertBase* livesStore() { return LivesStoreAlert::create(LivesStoreSource::Home); }

// The first tap is answered with a warning.
Way insisting(const std::string& button) {
    // The name is captured by value, since the lambda lives on in the Way after this function has
    // returned. The pause keeps the two taps apart, so that the second one meets the warning.
    return {"insisting on " + button, [button](Game& game) {
                game.tap(button);
                game.seconds(0.6);
                game.tap(button);
            }};
}

// Adds Begin, Retry, PlayOn and Quit for each difficulty. The four rows of one pass share a save,
// and the first three also share the close picture.
void addEachDifficulty(std::vector<DialogRow>& rows) {
    for (const auto& [name, level] : kDifficulties) {
        // The difficulty is copied into the lambda, which runs long after the loop has moved on.
        const auto save = [difficulty = level] { comeTo(difficulty); };
        // A difficulty with the value 0 gives Close0.webp, one with the value 3 gives Close3.webp.
        const std::string close = "Close" + std::to_string(static_cast<int>(level)) + ".webp";
        const std::string suffix = name;
        rows.push_back({.name = "Begin" + suffix,
                        .save = save,
                        .phone = withoutVideos,
                        .create = begin,
                        .settles = 1,
                        .leftBy = {close.c_str(), Way::backKey, Way::tapOutside}});
        // Unlike Begin, this dialog has to stay when the player taps beside it.
        rows.push_back({.name = "Retry" + suffix,
                        .save = save,
                        .create = retry,
                        .settles = 1,
                        .watch = "Button4.webp",
                        .leftBy = {close.c_str(), Way::backKey},
                        .notLeftBy = {Way::tapOutside}});
        // The close button stands in both lists: a single tap on it must leave the dialog open,
        // and the second tap of insisting closes it.
        rows.push_back({.name = "PlayOn" + suffix,
                        .save = save,
                        .create = playOn,
                        .settles = 0.3,
                        .watch = "PlayOnAlert/ButtonBlue.png",
                        .leftBy = {insisting(close)},
                        .notLeftBy = {Way::tapOutside, close.c_str()}});
        // Continue and the back key leave at once, while Quit needs its second tap.
        rows.push_back(
            {.name = "Quit" + suffix,
             .save = save,
             .create = [] { return QuitLevelAlert::create(playWithEvents()); },
             .leftBy = {"Common.Button.Continue", insisting("Common.Button.Quit"), Way::backKey, Way::tapOutside}});
    }
}

std::vector<DialogRow> rows() {
    const std::vector<Way> usual{"Close0.webp", Way::backKey, Way::tapOutside};
    std::vector<DialogRow> all{
        {.name = "BeginFirstTry",
         .save =
             [] {
                 // No attempt is registered here, so the panel for a first try appears.
                 comeTo(Hard, true);
                 player()->getSnowItemData()->forceToOpen();
             },
         .create = begin,
         .settles = 1},
        {.name = "BeginAmidEvents",
         .save =
             [] {
                 comeTo(Hard);
                 startStreak(3);
                 joinRace();
                 startTreasureCollect();
                 player()->getProp(PropID::Multiplier)->rewardUnlimited(1800);
                 player()->getProp(PropID::BoosterBomb)->rewardUnlimited(5400);
                 player()->getProp(PropID::BoosterRainbow)->rewardUnlimited(900);
             },
         .create = begin,
         .settles = 1,
         .leftBy = {Way::backKey}},
        {.name = "BeginTreasure",
         .save = [] { comeTo(Normal); },
         .create =
             [] {
                 return LevelBeginAlert::create(Level::create(101, LevelScene::TreasureChallenge),
                                                LevelBeginTag::Begin);
             },
         .settles = 1},
        {.name = "BeginFirstLevel", .create = begin, .settles = 1},
        {.name = "PlayOnThirdTime",
         .save = [] { comeTo(Normal); },
         .create =
             [] {
                 // The loop accepts two offers, each time choosing the current item and then
                 // applying it to the same play. The alert created afterwards is therefore the
                 // third offer of this play.
                 GameData* play = playWithEvents();
                 for (int time = 0; time < 2; ++time) {
                     player()->getPlayOnData()->updatePlayOn(play);
                     play->playOn(player()->getPlayOnData()->getCurrentItem(), false);
                 }
                 return PlayOnAlert::create(play);
             },
         .settles = 0.3},
        {.name = "OneShotFail",
         .save = [] { comeTo(OneShot); },
         .create = [] { return OneShotFailAlert::create(playWithEvents()); },
         .leftBy = {"Close3.webp", "Common.Button.Continue", Way::backKey, Way::tapOutside}},
        {.name = "LivesFull", .create = livesStore, .leftBy = usual},
        {.name = "LivesUnlimited",
         .save = [] { player()->getLivesData()->rewardUnlimited(7000, true); },
         .create = livesStore},
        {.name = "LivesRefill", .save = [] { setLives(2); }, .create = livesStore},
        {.name = "LivesVideo",
         .save =
             [] {
                 comeTo(Normal);
                 setLives(0);
             },
         .create = livesStore,
         .watch = "Common.Free",
         .leftBy = usual},
        {.name = "LivesVideosUsedUp",
         .save =
             [] {
                 comeTo(Normal);
                 setLives(1);
                 // Watches videos until none remain for the lives store. The loop ends because
                 // each success uses up one of them.
                 while (player()->getVideoData()->livesStoreRemain() > 0)
                     player()->getVideoData()->livesStoreWatchSuccess();
             },
         .create = livesStore},
        {.name = "RoyalGift",
         .save =
             [] {
                 comeTo(Normal);
                 startStreak(3);
             },
         .create = RoyalGiftAlert::create,
         .leftBy = {"RoyalGiftAlert/Close.png", "Common.Button.PlayMin", Way::backKey, Way::tapOutside}},
        {.name = "MagicGift",
         .save =
             [] {
                 comeTo(Normal);
                 startStreak(2);
             },
         .create = MagicGiftAlert::create,
         .leftBy = {"MagicGiftAlert/Close.png", "Common.Button.PlayMin", Way::backKey, Way::tapOutside}},
    };
    // The generated rows come after the written ones, and their names stay distinct because each
    // joins a dialog with a difficulty.
    addEachDifficulty(all);
    return all;
}

const EveryDialog kDialogs("LevelDialogs", rows());

}
