#pragma once

#include "data/saves/SaveRoot.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"

#include <tuple>

class ABTestData;
class AdData;
class CoinData;
class CounterData;
class CrownData;
class DailyData;
class DailyMissionsData;
class DialogData;
class DungeonQuestData;
class FlowerData;
class GameData;
class GoldPassData;
class GuideData;
class HolidaySale;
class Level;
class LevelBeginData;
class LevelGuideData;
class LivesData;
class MergeData;
class MoneyData;
class NewUserGift;
class OneShotData;
class PayData;
class PiggyBankData;
class PlayerInfo;
class PlayOnData;
class Prop;
class RaceChallenge;
class Reward;
class RoomData;
class RoomGuideData;
class SnowItemData;
class SpinData;
class StoreCouponData;
class StoryData;
class StreakWinChallenge;
class TreasureChallenge;
class TreasureCollect;
class UpdateData;
class VideoData;
enum class GuideScene;
enum class MainSceneType;
enum class MissionID;
enum class PropID;
enum class RewardID;
enum class RoomSceneType;
enum class StoryBuildingType;

// Everything that the game knows about the player. The small records are saved in its own file; the larger features
// have files of theirs, which are read when a feature is first asked for.
class UserData : public SaveRoot {
public:
    static constexpr int kInitUnlockedLevelID = 1;

    UserData();
    ~UserData() override;

    // Its own file, and then those of the features.
    bool save() override;
    bool saveUserData() { return SaveRoot::save(); }
    bool saveExtraFiles();
    bool isCoderNeed() const override;
    void coderCompleted() override;

    int getUnlockedLevelID() const { return unlockedLevelID; }
    // The same, but at most one above the last level.
    int getCurrentLevelID() const;
    int getTotalShowLevelNum() const;
    bool isCompletedAllMainLevels() const;
    // New objects. The first two are null when all levels are won.
    Level* getUnlockedLevel() const;
    Level* getCurrentLevel() const;
    Level* getLevel(int id) const;
    void levelComplete(GameData* game);
    void levelFailed(GameData* game);

    // Granting saves nothing. With `displayTemp` the counter keeps its old value until it is told that the reward has
    // arrived; with a delay it catches up by itself.
    void addReward(Reward* reward, bool displayTemp) { addReward(reward, 1, displayTemp); }
    void addReward(Reward* reward, int times, bool displayTemp) { doAddReward(reward, times, 0, displayTemp); }
    void addRewards(const RefVector<Reward>& rewards, bool displayTemp) { addRewards(rewards, 1, displayTemp); }
    void addRewards(const RefVector<Reward>& rewards, int times, bool displayTemp);
    void addRewardAndDisplayDelay(Reward* reward, float delay) { doAddReward(reward, 1, delay, false); }
    void doAddReward(Reward* reward, int times, float delay, bool displayTemp);
    // The currency, or the lives, that a reward goes to. Null for every other reward.
    CounterData* getCounterData(RewardID id);
    // Never null: a prop that the player never had has the count 0.
    Prop* getProp(PropID id);

    RoomData* getCurrentRoomData() const;
    void setCurrentRoomData(RoomData* room);
    RoomData* getMainNextRoomData() const;
    RoomData* getRoomData(StoryBuildingType type, int buildingID, int roomID) const;
    void unlockRoom(RoomData* room);
    void saveRoom(RoomData* room);

    // Null where no guide is configured.
    LevelGuideData* getLevelGuideData(int levelID);
    RoomGuideData* getRoomGuideData(GuideScene scene);

    // Whether a daily mission can be fulfilled today.
    bool canStartMission(MissionID id);
    void completeMission(MissionID id, int steps);

    bool getIsOldCoinRewardLogic() const { return isOldCoinRewardLogic; }
    void setIsOldCoinRewardLogic(bool old) { change(isOldCoinRewardLogic, old); }
    MainSceneType getLastMainSceneType() const { return lastMainSceneType; }
    void setLastMainSceneType(MainSceneType type) { change(lastMainSceneType, type); }
    RoomSceneType getLastRoomSceneType() const { return lastRoomSceneType; }
    void setLastRoomSceneType(RoomSceneType type) { change(lastRoomSceneType, type); }
    bool getDisplayDownloadAssets() const { return displayDownloadAssets; }
    void setDisplayDownloadAssets(bool display) { change(displayDownloadAssets, display); }
    bool getHasLevelMoneyReward() const { return hasLevelMoneyReward; }
    void setHasLevelMoneyReward(bool has) { change(hasLevelMoneyReward, has); }

    CoinData* getCoinData() const { return coinData; }
    MoneyData* getMoneyData() const { return moneyData; }
    LivesData* getLivesData() const { return livesData; }
    CrownData* getCrownData() const { return crownData; }
    FlowerData* getFlowerData() const { return flowerData; }
    VideoData* getVideoData() const { return videoData; }
    AdData* getAdData() const { return adData; }
    PayData* getPayData() const { return payData; }
    DailyData* getDailyData() const { return dailyData; }
    SpinData* getSpinData() const { return spinData; }
    LevelBeginData* getLevelBeginData() const { return levelBeginData; }
    PlayOnData* getPlayOnData() const { return playOnData; }
    ABTestData* getABTestData() const { return abTestData; }
    OneShotData* getOneShotData() const { return oneShotData; }
    SnowItemData* getSnowItemData() const { return snowItemData; }
    StoryData* getStoryData() const { return storyData; }
    DialogData* getDialogData() const { return dialogData; }
    GuideData* getGuideData() const { return guideData; }

    // The features with files of their own.
    PlayerInfo* getPlayerInfo();
    UpdateData* getUpdateData();
    NewUserGift* getNewUserGift();
    DailyMissionsData* getDailyMissionsData();
    TreasureChallenge* getTreasureChallenge();
    TreasureCollect* getTreasureCollect();
    StreakWinChallenge* getStreakWinChallenge();
    RaceChallenge* getRaceChallenge();
    DungeonQuestData* getDungeonQuestData();
    PiggyBankData* getPiggyBankData();
    GoldPassData* getGoldPassData();
    HolidaySale* getHolidaySale();
    StoreCouponData* getCouponData();
    MergeData* getMergeData();

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    void describeProps(SavedFields& fields, const char* key);
    void describeRoomGuides(SavedFields& fields, const char* key);
    std::vector<quarn2d::QNCodingBase*> partsWithOwnMarks() const;

    int unlockedLevelID = kInitUnlockedLevelID;
    bool isOldCoinRewardLogic = false;
    MainSceneType lastMainSceneType;
    RoomSceneType lastRoomSceneType{};
    bool displayDownloadAssets = false;
    bool hasLevelMoneyReward = false;

    RefPtr<CoinData> coinData;
    RefPtr<MoneyData> moneyData;
    RefPtr<LivesData> livesData;
    RefPtr<CrownData> crownData;
    RefPtr<FlowerData> flowerData;
    RefPtr<VideoData> videoData;
    RefPtr<AdData> adData;
    RefPtr<PayData> payData;
    RefPtr<DailyData> dailyData;
    RefPtr<SpinData> spinData;
    RefPtr<LevelBeginData> levelBeginData;
    RefPtr<PlayOnData> playOnData;
    RefPtr<ABTestData> abTestData;
    RefPtr<OneShotData> oneShotData;
    RefPtr<SnowItemData> snowItemData;
    RefPtr<StoryData> storyData;
    RefPtr<DialogData> dialogData;
    RefPtr<GuideData> guideData;
    RefMap<int, LevelGuideData> levelGuides;
    RefMap<GuideScene, RoomGuideData> roomGuides;
    RefMap<PropID, Prop> props;

    // Null until they are asked for. They are saved in this order.
    std::tuple<RefPtr<PlayerInfo>, RefPtr<UpdateData>, RefPtr<NewUserGift>, RefPtr<DailyMissionsData>,
               RefPtr<TreasureChallenge>, RefPtr<TreasureCollect>, RefPtr<StreakWinChallenge>, RefPtr<RaceChallenge>,
               RefPtr<DungeonQuestData>, RefPtr<PiggyBankData>, RefPtr<GoldPassData>, RefPtr<HolidaySale>,
               RefPtr<StoreCouponData>, RefPtr<MergeData>>
        features;
};
