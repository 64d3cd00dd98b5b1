#pragma once

#include "data/events/race/RaceChallengeType.h"
#include "data/events/race/RacePlayerAbility.h"
#include "data/saves/SavedData.h"

class AvatarItemData;

// One racer of a round. A computer advances with the server time that passes, and by playing along with the player.
class RacePlayer : public SavedData {
public:
    enum class PlayerType { You = 0, Computer = 1 };

    explicit RacePlayer(quarn2d::QNCodingMark* mark) : SavedData(mark) {}
    RacePlayer(quarn2d::QNCodingMark* mark, RaceChallengeType type, int roundID, PlayerType playerType);

    // Each tells whether the racer has moved.
    bool checkLevelProgress(int totalLevels);
    // The player has ended a level. Unless it is forced, a computer sits out levels that end too soon after another.
    bool levelEnded(bool failed, int totalLevels, bool force);
    bool doLevelEnded(bool failed, int totalLevels);

    RaceChallengeType getRaceType() const { return raceType; }
    int getRoundID() const { return roundID; }
    PlayerType getPlayerType() const { return playerType; }
    bool isComputer() const { return playerType == PlayerType::Computer; }
    int getRaceTrackID() const { return raceTrackID; }
    void setRaceTrackID(int track) { change(raceTrackID, track); }
    RacePlayerAbility getAbility() const { return ability; }
    void setAbility(RacePlayerAbility value) { change(ability, value); }

    int getAvatarID() const;
    int getFrameID() const;
    // Null for a picture that is not configured.
    AvatarItemData* getAvatarData() const;
    AvatarItemData* getFrameData() const;

    bool isFinished() const { return finished; }
    int getLevels() const { return levels; }
    int getRanking() const { return ranking; }
    void setRanking(int place) { change(ranking, place); }
    double getLevelEndedTime() const { return levelEndedTime; }
    double getLastPlayTime() const { return lastPlayTime; }
    int getMissLevelNum() const { return missLevelNum; }

    // What the race board shows, and the height of a knight's fall that it has yet to show.
    int getLevelsDisplayAlert() const { return levelsDisplayAlert; }
    int getRankingDisplayAlert() const { return rankingDisplayAlert; }
    int getLevelsFailbackAlert() const { return levelsFailbackAlert; }
    bool isSynedAlert() const;
    void synAlert();

    // What the button on the home screen shows.
    int getLevelsDisplayItem() const { return levelsDisplayItem; }
    int getRankingDisplayItem() const { return rankingDisplayItem; }
    bool isSynedItem() const { return ranking == rankingDisplayItem && levels == levelsDisplayItem; }
    void synItem();

protected:
    void describe(SavedFields& fields) override;
    void didRead() override { synItem(); }

private:
    static constexpr int kFirstPicture = 1;

    int getLevelsSinceLastEnd(int totalLevels) const;
    void noteServerTime();
    bool playLevels(int count, int totalLevels);
    bool playAlong(int totalLevels, bool force);

    RaceChallengeType raceType = RaceChallengeType::Boat;
    int roundID = 1;
    PlayerType playerType = PlayerType::You;
    int raceTrackID = 1;
    int avatarID = kFirstPicture;
    int frameID = kFirstPicture;
    bool finished = false;
    int levels = 0;
    int levelsFailbackAlert = 0;
    int levelsDisplayAlert = 0;
    int levelsDisplayItem = 0;
    int ranking = 0;
    int rankingDisplayAlert = 0;
    int rankingDisplayItem = 0;
    RacePlayerAbility ability = RacePlayerAbility::Weak;
    // By the server's clock, and by the device's.
    double levelEndedTime = 0;
    double lastPlayTime = 0;
    int missLevelNum = 0;
};
