#pragma once

#include "data/player/attempts/PlayOnItem.h"
#include "data/saves/SavedData.h"

class GameData;

// The first main level in which a video can pay for a play-on.
inline constexpr int kPlayOnCanWatchVideoLevel = 10;

// What the player is offered when the moves have run out, and how often a video has paid for it today.
class PlayOnData : public SavedData {
public:
    // In one group of a test, so many failures of a level add so many moves.
    static constexpr int kPlayOnExtraFailNum1 = 5;
    static constexpr int kPlayOnExtraFailNum2 = 7;
    static constexpr int kPlayOnExtraFailNum3 = 9;
    static constexpr int kPlayOnExtraMoves1 = 5;
    static constexpr int kPlayOnExtraMoves2 = 10;
    static constexpr int kPlayOnExtraMoves3 = 15;

    // Starts the count again on another day.
    void updatePlayOnTime();
    // Chooses the two offers for the attempt.
    void updatePlayOn(GameData* game);
    PlayOnItem* getCurrentItem() const { return currentItem; }
    PlayOnItem* getVideoItem() const { return videoItem; }
    bool canWatchVideo(GameData* game);

    void playOnByVideo();
    void playOnByCoin() { noteFirstPlayOn(); }

    // The first play-on of the day that is counted.
    double getLastPlayOnTime() const { return firstPlayOnTime; }
    int getVideoWatchedNum() const { return videoNum; }

protected:
    void describe(SavedFields& fields) override;

private:
    void noteFirstPlayOn();

    double firstPlayOnTime = 0;
    int videoNum = 0;
    RefPtr<PlayOnItem> currentItem;
    RefPtr<PlayOnItem> videoItem;
};
