/*
 * Keeps the player's progress in one saved object and passes work on to the parts that hold the
 * details. The constructor makes the small records, and describe() names each saved value once for
 * both reading and writing. The larger features stay null in a tuple until a getter makes and
 * loads them. A change is noted either in the mark that this object hands to some parts or in a
 * part's own mark, so the checks before and after a save must look at both. Finished and failed
 * levels, rooms, guides and missions are mostly forwarded to the part concerned.
 */
#include "data/player/UserData.h"

#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/daily/DailyData.h"
#include "data/daily/DailyMissionsData.h"
#include "data/daily/SpinData.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/NewUserGift.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/StoreCouponData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/player/Prop.h"
#include "data/player/ads/AdData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/attempts/PlayOnData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/progress/DialogData.h"
#include "data/player/progress/GuideData.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/progress/UpdateData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNArray.h"
#include "framework/core/time/QNDateOnline.h"
#include "guide/model/LevelGuideData.h"
#include "guide/model/RoomGuideData.h"
#include "merge/model/MergeData.h"
#include "puzzle/model/play/GameData.h"
#include "rooms/model/BuildingData.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryBuilding.h"
#include "rooms/model/StoryData.h"
#include "ui/home/MainSceneType.h"

using namespace quarn2d;

namespace {

// Serves as the starting value in the constructor and as the default in describe(), so the two
// must stay the same.
constexpr MainSceneType kFirstMainScene = MainSceneType::MergeMap;
// What a race must still last for its mission while the end of the missions' day is not known.
constexpr double kRaceSecondsForMission = 3600;

// The feature is in its place before it loads, since loading may ask for it.
template <class Feature, class Features> Feature* loaded(Features& features) {
    // The lookup is by type, so a feature type may stand only once in the tuple; a second one
    // would not compile.
    RefPtr<Feature>& feature = std::get<RefPtr<Feature>>(features);
    if (!feature) {
        feature = makeRef<Feature>();
        feature->load();
    }
    return feature;
}

// Tries every building even after one has failed. If the first of three cannot be saved, the other
// two are still written and the result is false.
bool saveRooms(const StoryData& story) {
    bool saved = true;
    // The call stands on the left of the && because on the right it would be skipped once saved is
    // false.
    for (const auto& [type, buildings] : story.getStoryBuildings()) saved = buildings->saveRooms() && saved;
    return saved;
}

// The amount lives inside the currency object, so it goes through a local copy that the field can
// read or fill. With 0 coins in memory and 500 in the file, the copy becomes 500 and init(500)
// follows. On a write the copy does not change, and the currency is left alone.
void describeCurrency(SavedFields& fields, const char* key, ValueData* currency) {
    int value = currency->getRealValue();
    fields.positive(key, value);
    if (value != currency->getRealValue()) currency->init(value);
}

// A mission to win a race makes sense only while a race of that type is running and lasts long
// enough. If the missions' day has 7200 seconds left, a race with 5000 left is refused. If the
// online date has not been updated, the same race passes, because 5000 is above the fixed 3600.
bool raceOutlastsMissions(UserData& user, RaceChallengeType type) {
    RaceChallenge* race = user.getRaceChallenge();
    if (!race->isOpenAndActive() || race->getRaceChallengeType() != type) return false;
    DailyMissionsData* missions = user.getDailyMissionsData();
    return race->getLeftTime() >= (QNDateOnline::isUpdated() ? missions->getRemainTime() : kRaceSecondsForMission);
}

}

// Parts that are given the mark report their changes through it. Those made without it must be
// listed in partsWithOwnMarks(), so a new record needs one or the other.
UserData::UserData()
    : lastMainSceneType(kFirstMainScene),
      coinData(makeRef<CoinData>(mark, 0)),
      moneyData(makeRef<MoneyData>(mark, 0)),
      livesData(makeRef<LivesData>()),
      crownData(makeRef<CrownData>(mark, 0)),
      flowerData(makeRef<FlowerData>(mark, 0)),
      videoData(makeRef<VideoData>()),
      adData(makeRef<AdData>()),
      payData(makeRef<PayData>()),
      dailyData(makeRef<DailyData>()),
      spinData(makeRef<SpinData>()),
      levelBeginData(makeRef<LevelBeginData>()),
      playOnData(makeRef<PlayOnData>()),
      abTestData(makeRef<ABTestData>()),
      oneShotData(makeRef<OneShotData>()),
      snowItemData(makeRef<SnowItemData>(mark)),
      storyData(makeRef<StoryData>(mark)),
      dialogData(makeRef<DialogData>()),
      guideData(makeRef<GuideData>()) {}

// Defined here because the header only declares the part types, while releasing them needs the
// full classes.
UserData::~UserData() = default;

SaveFile UserData::getSaveFile() const {
    return {FileConfig::getUserDataFilePath(), FileConfig::getUserDataFilePathForBackup()};
}

// Runs for reading as well as writing. The short keys are the format of existing saves: each must
// be unique, and a renamed key would no longer find the value stored under the old one.
void UserData::describe(SavedFields& fields) {
    fields.field("a", unlockedLevelID, kInitUnlockedLevelID);
    fields.field("x", isOldCoinRewardLogic);
    fields.field("y", lastMainSceneType, kFirstMainScene);
    fields.field("2", lastRoomSceneType);
    fields.field("z", displayDownloadAssets);
    fields.field("5", hasLevelMoneyReward);
    describeCurrency(fields, "b", coinData);
    describeCurrency(fields, "1", moneyData);
    fields.record("c", livesData);
    describeCurrency(fields, "d", crownData);
    describeCurrency(fields, "3", flowerData);
    fields.record("e", videoData);
    fields.record("s", adData);
    fields.record("f", payData);
    fields.record("g", dailyData);
    fields.record("i", spinData);
    fields.record("j", levelBeginData);
    fields.record("k", playOnData);
    fields.record("w", abTestData);
    fields.record("0", oneShotData);
    fields.record("4", snowItemData);
    fields.object("l", storyData);
    describeProps(fields, "h");
    describeRoomGuides(fields, "r");
    fields.record("t", dialogData);
    fields.record("v", guideData);
}

// Converts between the map used in play and the list in the file. Props with nothing in them are
// left out, since getProp() makes an empty one again when asked. A read rebuilds the map, so a
// Prop pointer taken before it may no longer be the one in use.
void UserData::describeProps(SavedFields& fields, const char* key) {
    RefVector<Prop> owned;
    for (const auto& [id, prop] : props) {
        // A prop can have the count 0 and still be running on unlimited time, which would be lost
        // if only the count were tested.
        if (prop->getNum() > 0 || prop->isInUnlimited()) owned.append(prop);
    }
    fields.list(key, owned, mark);
    if (!fields.isReading()) return;
    props.clear();
    for (Prop* prop : owned) props.set(prop->getID(), prop);
}

// A read fills guides in place through getRoomGuideData(), which makes them from the
// configuration. Unlike the props, the map is not cleared first, so a guide without a saved record
// stays as it was.
void UserData::describeRoomGuides(SavedFields& fields, const char* key) {
    fields.claim(key);
    if (fields.isReading()) {
        for (ConfigRecord saved : ConfigRecord(fields.getDictionary()).records(key)) {
            RoomGuideData* guide = getRoomGuideData(saved.kind<GuideScene>(RoomGuideData::kCoderKeyGuideScene));
            // A scene that has no configuration gives null, and its record is passed over.
            if (guide) guide->initWithDictionary(saved.getDictionary());
        }
        return;
    }
    const RefPtr<QNArray> begun = makeRef<QNArray>();
    for (const auto& [scene, guide] : roomGuides) {
        // Only guides that are shown once and have some progress are worth keeping; a repeatable
        // one starts afresh in the next run.
        if (guide->onlyGuideOnce() && !guide->isEmpty()) begun->add(guide->encodeWithDictionary());
    }
    // With no such guide the key is left out altogether instead of holding an empty list.
    if (!begun->empty()) fields.getDictionary()->set(begun, key);
}

// Must name every saved part that was made without the shared mark. The change of a part missing
// here would not cause a save by itself. Level guides are absent because describe() does not save
// them either. The pointers are borrowed, so the list is for immediate use.
std::vector<QNCodingBase*> UserData::partsWithOwnMarks() const {
    std::vector<QNCodingBase*> parts = {livesData,      videoData,  adData,     payData,     dailyData,  spinData,
                                        levelBeginData, playOnData, abTestData, oneShotData, dialogData, guideData};
    for (const auto& [scene, guide] : roomGuides) parts.push_back(guide);
    return parts;
}

bool UserData::isCoderNeed() const {
    return SaveRoot::isCoderNeed() || std::ranges::any_of(partsWithOwnMarks(), &QNCodingBase::isCoderNeed);
}

// Must cover the same parts as isCoderNeed(). A mark left set here would make the object ask for
// another save each time.
void UserData::coderCompleted() {
    SaveRoot::coderCompleted();
    for (QNCodingBase* part : partsWithOwnMarks()) part->coderCompleted();
}

// What a feature has handed out is in the player's own file, and that it was handed out in the feature's. So none of
// the others is written while the first cannot be.
bool UserData::save() { return saveUserData() && saveExtraFiles(); }

bool UserData::saveExtraFiles() {
    // Stored before the features are saved, so that a failure among them cannot keep the rooms
    // from being written.
    const bool savedRooms = saveRooms(*storyData);
    // Features that were not asked for in this run are passed on as null pointers.
    return std::apply([](const auto&... feature) { return saveAll({feature...}); }, features) && savedRooms;
}

int UserData::getCurrentLevelID() const { return std::min(unlockedLevelID, getTotalShowLevelNum()); }

// One more than the number of levels, as the place of a player who has won them all. With 200
// levels this is 201, getCurrentLevelID() stops there, and reaching it counts as complete.
int UserData::getTotalShowLevelNum() const { return DataConfig::sharedInstance()->getTotalLevelNum() + 1; }

bool UserData::isCompletedAllMainLevels() const { return unlockedLevelID >= getTotalShowLevelNum(); }

// The check comes first because the ID above the last level has no level behind it.
Level* UserData::getUnlockedLevel() const { return isCompletedAllMainLevels() ? nullptr : getLevel(unlockedLevelID); }

Level* UserData::getCurrentLevel() const { return getUnlockedLevel(); }

Level* UserData::getLevel(int id) const { return Level::create(id, LevelScene::FromConfig); }

// Treasure challenge rounds go to their own feature, and only the main scene moves the player on;
// other scenes change nothing here.
void UserData::levelComplete(GameData* game) {
    if (!game) return;
    if (game->getLevelScene() == LevelScene::TreasureChallenge) return getTreasureChallenge()->roundCompleted();
    if (game->getLevelScene() != LevelScene::Main) return;

    // Only a win of the current level counts. Playing level 5 again while level 12 is current
    // leaves the progress at 12.
    if (game->getLevelID() == getCurrentLevelID()) countUp(unlockedLevelID);
    if (abTestData->getIsNewGiftEnable()) getNewUserGift()->completeLevel();
    if (abTestData->getABTestEvent() == ABTestTag::OneShotOn) {
        // Takes the level just played, while the next line sets the one that follows. That works
        // only because the unlocked ID was raised above; after the last level the new one is null.
        oneShotData->challengeSuccess(game->getLevel());
        oneShotData->setCurrentLevel(getCurrentLevel());
    }
}

void UserData::levelFailed(GameData* game) { oneShotData->challengeFailed(game); }

// Asking for a prop adds an empty one to the map. This does not enlarge the save, since
// describeProps() skips it.
Prop* UserData::getProp(PropID id) {
    if (!props.contains(id)) props.set(id, makeRef<Prop>(mark, id));
    return props.get(id);
}

RoomData* UserData::getCurrentRoomData() const { return storyData->getCurrentRoomData(); }

void UserData::setCurrentRoomData(RoomData* room) { storyData->setCurrentRoomData(room); }

RoomData* UserData::getMainNextRoomData() const { return storyData->getMainNextRoomData(); }

RoomData* UserData::getRoomData(StoryBuildingType type, int buildingID, int roomID) const {
    return storyData->getRoomData(type, buildingID, roomID);
}

void UserData::unlockRoom(RoomData* room) { storyData->unlockRoom(room); }

void UserData::saveRoom(RoomData* room) {
    if (!room) return;
    // The building does the saving, so a room whose building is not found is left unsaved.
    if (BuildingData* building = storyData->getBuildingData(room->getBuildingType(), room->getBuildingID()))
        building->save(room);
}

// A guide is made once per level and then kept, so its state lasts for the run. A level without
// configuration is not remembered and is looked up again on each call.
LevelGuideData* UserData::getLevelGuideData(int levelID) {
    if (LevelGuideData* guide = levelGuides.get(levelID)) return guide;
    if (LevelGuideCfg* cfg = DataConfig::sharedInstance()->getLevelGuideConfig(levelID))
        levelGuides.set(levelID, makeRef<LevelGuideData>(cfg));
    return levelGuides.get(levelID);
}

// Works like getLevelGuideData(), but these guides can also be created while a save is being read.
RoomGuideData* UserData::getRoomGuideData(GuideScene scene) {
    if (RoomGuideData* guide = roomGuides.get(scene)) return guide;
    if (RoomGuideCfg* cfg = DataConfig::sharedInstance()->getRoomGuideConfig(scene))
        roomGuides.set(scene, makeRef<RoomGuideData>(cfg));
    return roomGuides.get(scene);
}

// Missions with no condition of their own fall to the default and can always start. Asking about a
// race or the collect event may load that feature.
bool UserData::canStartMission(MissionID id) {
    switch (id) {
    case MissionID::Retired:
        return false;
    case MissionID::CompleteCollectStage:
        return getTreasureCollect()->isOpenAndActive();
    // Shares the answer below: both missions depend on videos being offered.
    case MissionID::SpinWheel:
    case MissionID::WatchCoinVideo:
        return videoData->areVideosOffered();
    case MissionID::WinBoatRace:
        return raceOutlastsMissions(*this, RaceChallengeType::Boat);
    case MissionID::WinKnightRace:
        return raceOutlastsMissions(*this, RaceChallengeType::Knight);
    default:
        return true;
    }
}

void UserData::completeMission(MissionID id, int steps) { getDailyMissionsData()->completeMission(id, steps); }

// This getter and those below are not const, because the first call fills the tuple; later calls
// return the same object.
PlayerInfo* UserData::getPlayerInfo() { return loaded<PlayerInfo>(features); }

UpdateData* UserData::getUpdateData() { return loaded<UpdateData>(features); }

NewUserGift* UserData::getNewUserGift() { return loaded<NewUserGift>(features); }

DailyMissionsData* UserData::getDailyMissionsData() { return loaded<DailyMissionsData>(features); }

TreasureChallenge* UserData::getTreasureChallenge() { return loaded<TreasureChallenge>(features); }

TreasureCollect* UserData::getTreasureCollect() { return loaded<TreasureCollect>(features); }

StreakWinChallenge* UserData::getStreakWinChallenge() { return loaded<StreakWinChallenge>(features); }

RaceChallenge* UserData::getRaceChallenge() { return loaded<RaceChallenge>(features); }

DungeonQuestData* UserData::getDungeonQuestData() { return loaded<DungeonQuestData>(features); }

PiggyBankData* UserData::getPiggyBankData() { return loaded<PiggyBankData>(features); }

GoldPassData* UserData::getGoldPassData() { return loaded<GoldPassData>(features); }

HolidaySale* UserData::getHolidaySale() { return loaded<HolidaySale>(features); }

StoreCouponData* UserData::getCouponData() { return loaded<StoreCouponData>(features); }

MergeData* UserData::getMergeData() { return loaded<MergeData>(features); }
