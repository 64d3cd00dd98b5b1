#pragma once

#include "engine/base/RefPtr.h"

#include <vector>

class GameData;
class Level;
class Prop;
enum class PropID;

// Makes one play of a level, with its record for the analytics, its boosters and the live events that it counts for,
// and enters it. The life has been spent by then.
class LevelStart {
public:
    explicit LevelStart(Level* level);
    ~LevelStart();

    // The player's own stock is not touched. Counts the video, too.
    void addVideoBooster(PropID id);
    // Each is paid for with the first move, unless it is unlimited now.
    void addBoosters(const std::vector<Prop*>& props);

    // A retry goes on with the treasure collect of the play that was lost.
    void enter(bool retry, const GameData* lostPlay);

private:
    void checkLiveEvent(bool retry, const GameData* lostPlay);
    void checkPrepareInAppReview() const;

    RefPtr<GameData> play;
};
