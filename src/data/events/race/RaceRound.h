#pragma once

#include "data/events/race/RacePlayer.h"
#include "engine/base/RefVector.h"

#include <functional>

class RaceRoundCfg;

// One run of the player against four computers. It ends when the player arrives, or when the winning places are gone.
class RaceRound : public SavedData {
public:
    static constexpr int kYourTrack = 1;
    static constexpr int kTrackNum = 5;

    explicit RaceRound(quarn2d::QNCodingMark* mark) : SavedData(mark) {}
    // The rounds won and lost so far choose the opponents.
    RaceRound(quarn2d::QNCodingMark* mark, const RaceRoundCfg* cfg, int winNum, int loseNum);

    RaceChallengeType getType() const { return type; }
    int getRoundID() const { return roundID; }
    RaceRoundCfg* getRaceRoundCfg() const;
    // To the finish.
    int getLevels() const;

    // Each racer knows its track.
    const RefVector<RacePlayer>& getRacePlayers() const { return racePlayers; }
    RefVector<RacePlayer> getRankingPlayers() const;
    RacePlayer* getRacePlayer(int track) const;
    RacePlayer* getRacePlayerYou() const { return getRacePlayer(kYourTrack); }
    RacePlayer* getRacePlayerRanking(int ranking) const;
    RacePlayer* getRacePlayerRankingDisplayAlert(int ranking) const;

    // Lets the computers catch up with the time that has passed.
    void checkLevelProgress();
    void levelEnded(bool failed, bool force);

    bool isFinished() const;
    bool isWin() const;
    bool isClaimedRewards() const { return claimedRewards; }
    bool hasRewardToClaim() const { return isWin() && !claimedRewards; }
    void rewardClaimed() { change(claimedRewards, true); }

    // What the race board has yet to show.
    bool isSynedAlert() const;
    bool hasNewPlayerFinishedAlert() const;
    bool isRankingBoxDisplayChanged() const;

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    void initPlayers(int winNum, int loseNum);
    RacePlayer* addPlayer(RacePlayer::PlayerType playerType, int track);
    // None in a race of an unknown type.
    int getWinningPlaces() const;
    int getFinishedNum() const;
    void advance(const std::function<bool(RacePlayer*)>& move);
    static RefVector<RacePlayer> randomPlayers(RefVector<RacePlayer> players);
    static void checkPlayerRankings(RefVector<RacePlayer> players, int firstRanking);

    RaceChallengeType type = RaceChallengeType::Boat;
    int roundID = 1;
    bool claimedRewards = false;
    RefVector<RacePlayer> racePlayers;
};
