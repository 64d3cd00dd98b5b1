/*
 * Turns the data of a new player into that of a sample player by calling the game's own data
 * classes, and reads the level from an existing save. become drives the rest: it sets the level
 * first, since the rooms and belongings that follow are checked against what the player has
 * unlocked, then clears the introductions, hands out belongings and furnishes rooms. Nearly all of
 * it works on the one shared user(), so the order of calls matters. savedLevel stands apart and
 * only decodes the save files.
 */
#include "desktop/SamplePlayer.h"

#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/daily/DailyMissionsData.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/progress/DialogData.h"
#include "data/player/progress/GuideData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/Reward.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SaveFile.h"
#include "framework/core/coding/QNCoder.h"
#include "guide/model/RoomGuideData.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "puzzle/model/play/GameData.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "ui/home/MainSceneType.h"

namespace {

// A floor for the regular player, not a fixed level: become takes the larger of this and the level
// asked for.
constexpr int kEverythingOpenLevel = 100;
// savedLevel reads the level under this key and reachLevel writes it there, so it must stay the
// key that UserData decodes.
constexpr const char* kUnlockedLevelKey = "a";
// Coins, money, crowns, flowers, and three of every booster and tool.
constexpr const char* kBelongings[] = {"30_5000", "31_200", "10_12", "35_6", "40_3",
                                       "41_3",    "42_3",   "60_3",  "61_3", "62_3"};

// Leaves the room begun but not built. furnish starts with this, and become uses it alone for the
// room the regular player stands in.
void enter(RoomData* room) {
    user()->unlockRoom(room);
    room->completePreStory();
    room->completeBeginStory();
    room->completeBeginDialog();
    user()->setCurrentRoomData(room);
    user()->saveRoom(room);
}

// Not before it can be used.
void own(Reward* reward) {
    // A reward without a prop of its own gives the zero PropID and is added unasked. One whose
    // prop is still locked is left out silently.
    const PropID prop = Reward::getPropID(reward->getID());
    if (prop == PropID{} || user()->getProp(prop)->isUnlock()) user()->addReward(reward, false);
}

// As far as the player's level opens them.
void furnishAll(StoryBuildingType type) {
    // Stops at the first room above the player's level and looks at none behind it, so reachLevel
    // has to come first.
    const StoryData* story = user()->getStoryData();
    for (RoomData* room = story->getFirstRoomData(type); room && room->getUnlockLevel() <= user()->getUnlockedLevelID();
         room = story->getNextRoom(room))
        sample::furnish(room);
}

}

// The match is exact, capitals included; another name gives nullopt.
std::optional<SamplePlayer> samplePlayerNamed(std::string_view name) {
    if (name == "newcomer") return SamplePlayer::Newcomer;
    if (name == "regular") return SamplePlayer::Regular;
    if (name == "veteran") return SamplePlayer::Veteran;
    return std::nullopt;
}

int savedLevel() {
    // Goes past user(), so the running player is not touched. A save that lacks the key counts as
    // the initial level, while no readable save gives 0.
    const SaveFile file{FileConfig::getUserDataFilePath(), FileConfig::getUserDataFilePathForBackup()};
    const quarn2d::QNCoder* saved = file.readObject();
    return saved ? saved->decodeIntForKey(kUnlockedLevelKey, UserData::kInitUnlockedLevelID) : 0;
}

// A newcomer at the initial level or below keeps the fresh data, introductions included. One with
// a higher level takes the same path as the regular player, only without the floor of 100.
void sample::become(SamplePlayer player, int levelID) {
    // The story begins in the snow.
    if (player == SamplePlayer::Newcomer && levelID <= UserData::kInitUnlockedLevelID)
        return user()->setLastMainSceneType(MainSceneType::SnowRoom);
    const bool isVeteran = player == SamplePlayer::Veteran;
    const bool isRegular = player == SamplePlayer::Regular;
    // With levelID 0 a regular player gets 100, with 150 it gets 150, and a newcomer asked for at
    // 30 gets 30.
    reachLevel(std::max(levelID, isVeteran ? user()->getTotalShowLevelNum() : isRegular ? kEverythingOpenLevel : 0));
    skipIntroductions();
    for (const char* reward : kBelongings) own(Reward::create(std::string(reward)));

    user()->getMergeData()->getCastleData()->forceToOpen();
    user()->getMergeData()->getGardenData()->checkOpen();
    // Force is used only when checkOpen reports that the snow item did not open.
    if (!user()->getSnowItemData()->checkOpen()) user()->getSnowItemData()->forceToOpen();
    furnishAll(StoryBuildingType::Snow);
    if (isVeteran) {
        furnishAll(StoryBuildingType::Main);
    } else {
        // The first room is finished and the next one only entered, which makes that the current
        // room. Without a next room the player stays in the first.
        furnish(user()->getStoryData()->getFirstMainRoomData());
        if (RoomData* next = user()->getMainNextRoomData()) enter(next);
    }
    user()->setLastMainSceneType(MainSceneType::MainRoom);
}

// The game itself only ever goes one level further, so the number goes in by way of the save.
void sample::reachLevel(int levelID) {
    quarn2d::QNCoder saved;
    user()->encodeWithCoder(&saved);
    // Must follow encodeWithCoder, so that it replaces the level just encoded. Everything else
    // goes through the round trip as it was.
    saved.encodeIntForKey(levelID, kUnlockedLevelKey);
    user()->initWithCoder(quarn2d::QNCoder::getDecodeObject(saved.getEncodeDic()));
    user()->dataChanged();
}

// Builds the room in the order of play: enter it, fill the slots, then end the story and claim the
// reward. The second save is needed because enter saved the room before its slots were built.
void sample::furnish(RoomData* room) {
    enter(room);
    for (const auto& [id, slot] : room->getAllSlots()) {
        slot->unlock();
        room->activeSlot(id);
        slot->selectSingleDefaultSkinID();
    }
    room->completeEndDialog();
    room->claimReward();
    user()->saveRoom(room);
}

void sample::skipIntroductions(const std::vector<GuideScene>& but) {
    DataManager::sharedAppInfo()->acceptPrivacyConsent();
    DialogData* dialogs = user()->getDialogData();
    dialogs->setIsDialogOutsideComplete(true);
    dialogs->setIsDialogLivingRoomComplete(true);
    dialogs->setIsDialogGardenComplete(true);
    dialogs->setIsDialogOldGardenComplete(true);
    user()->getGuideData()->setIsGuideSingleTapForBomb(true);
    // Counts from 1 to StartLevelFromSnowRoom, so a scene added behind that one is not skipped
    // until this bound moves. Scenes without guide data are passed over, and those named in but
    // stay as they were.
    for (int scene = 1; scene <= static_cast<int>(GuideScene::StartLevelFromSnowRoom); ++scene) {
        RoomGuideData* guide = user()->getRoomGuideData(GuideScene{scene});
        if (guide && std::ranges::find(but, GuideScene{scene}) == but.end()) guide->completeGuideForce();
    }
}

// The checkOpen calls leave the decision to the event itself, while the snow item is opened by
// force. Call it after the level is set.
void sample::openEvents() {
    user()->getSnowItemData()->forceToOpen();
    user()->getTreasureCollect()->checkOpen();
    user()->getStreakWinChallenge()->checkOpen();
    user()->getRaceChallenge()->checkOpen();
    user()->getDungeonQuestData()->checkOpen();
    user()->getDailyMissionsData()->checkOpen();
    user()->getPiggyBankData()->checkOpen();
    user()->getGoldPassData()->addGoldCards(1);
    user()->getPayData()->getSpecialOfferData()->activeOffer(GameData::create(1, nullptr), 0);
    DataManager::sharedAppInfo()->setIsAdSuccessCached(true);
}
