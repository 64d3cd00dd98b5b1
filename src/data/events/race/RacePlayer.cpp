/*
 * Moves one racer towards the finish and remembers how much of that the screens have shown. The
 * player moves by the results of real levels, a computer by levels drawn at random for the server
 * time that has passed and for playing along. Both go through doLevelEnded, which changes the
 * levels and sets finished, after which the racer stands still. synAlert and synItem bring the
 * shown values up to the real ones.
 */
#include "data/events/race/RacePlayer.h"

#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/Lists.h"
#include "data/events/race/PlayerAbilityCfg.h"
#include "data/player/UserData.h"
#include "data/player/profile/AvatarItemData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/saves/SavedFields.h"

using namespace quarn2d;

namespace {

PlayerInfo* profile() { return DataManager::currentUser()->getPlayerInfo(); }

bool happens(float chance) { return QNRandom::random0_1() < chance; }

}

RacePlayer::RacePlayer(QNCodingMark* mark, RaceChallengeType type, int roundID, PlayerType playerType)
    : SavedData(mark), raceType(type), roundID(roundID), playerType(playerType) {
    // The player's own pictures are read from the profile when asked for, so only a computer draws
    // some. An empty list leaves picture 1.
    if (!isComputer()) return;
    if (const AvatarItemData* avatar = pickAtRandom(profile()->getAvatarNPCList())) avatarID = avatar->getID();
    if (const AvatarItemData* frame = pickAtRandom(profile()->getFrameNPCList())) frameID = frame->getID();
    noteServerTime();
}

// lastPlayTime and the two display values of the home screen are not saved. After a load the first
// is 0, which means no wait, and didRead sets the others.
void RacePlayer::describe(SavedFields& fields) {
    fields.field("0", raceType, RaceChallengeType::Boat);
    fields.field("1", roundID, 1);
    fields.field("2", playerType);
    fields.field("3", raceTrackID, 1);
    fields.when(isComputer() && avatarID != kFirstPicture, "4", avatarID, kFirstPicture);
    fields.when(isComputer() && frameID != kFirstPicture, "5", frameID, kFirstPicture);
    fields.field("6", finished);
    fields.field("7", levels);
    fields.field("c", levelsFailbackAlert);
    fields.field("d", levelsDisplayAlert);
    fields.field("8", ranking, 1);
    fields.field("e", rankingDisplayAlert, 1);
    fields.field("9", ability, RacePlayerAbility::Weak);
    fields.field("a", levelEndedTime);
    fields.field("b", missLevelNum);
}

bool RacePlayer::checkLevelProgress(int totalLevels) {
    if (finished || !isComputer()) return false;
    const int played = getLevelsSinceLastEnd(totalLevels);
    // The time is left alone while it is too short for a level, so it adds up over many calls.
    // Noting it each time would let frequent checks hold a computer still. A time of 0 means that
    // the clock has not started.
    if (played < 1) {
        if (levelEndedTime == 0) noteServerTime();
        return false;
    }
    noteServerTime();
    lastPlayTime = DateUtil::now();
    return playLevels(played, totalLevels);
}

bool RacePlayer::levelEnded(bool failed, int totalLevels, bool force) {
    if (finished) return false;
    // Must be read before noteServerTime moves the start of the span that it measures.
    const int played = getLevelsSinceLastEnd(totalLevels);
    noteServerTime();
    // Only the player's racer uses the real result. A computer draws its own.
    if (!isComputer()) return doLevelEnded(failed, totalLevels);
    const bool caughtUp = playLevels(played, totalLevels);
    // playAlong stands first so that it runs even when the computer has already caught up some
    // levels.
    return (!finished && playAlong(totalLevels, force)) || caughtUp;
}

bool RacePlayer::doLevelEnded(bool failed, int totalLevels) {
    if (!failed) {
        countUp(levels);
        // With 5 levels to go, the fifth win finishes. A total of 0, as when the round has no
        // config, finishes at the first win.
        change(finished, levels >= totalLevels);
        return true;
    }
    if (raceType != RaceChallengeType::Knight) return false;
    // Keeps the highest fall not yet shown: a knight that falls from 6, climbs to 2 and falls
    // again still has 6 to show.
    change(levelsFailbackAlert, std::max(levelsFailbackAlert, levels));
    change(levels, 0);
    return true;
}

int RacePlayer::getLevelsSinceLastEnd(int totalLevels) const {
    return PlayerAbilityCfg::getLevelNumFromEndedTime(levelEndedTime, ability, levels, totalLevels);
}

// Without a server time the old value stays.
void RacePlayer::noteServerTime() { change(levelEndedTime, DateUtil::serverTime().value_or(levelEndedTime)); }

bool RacePlayer::playLevels(int count, int totalLevels) {
    bool moved = false;
    for (int i = 0; i < count && !finished; ++i) {
        // The draw is passed as the failed flag, so a boat just misses a step while a knight drops
        // to 0.
        moved |= doLevelEnded(happens(PlayerAbilityCfg::getLevelFailRate(raceType, ability)), totalLevels);
    }
    return moved;
}

bool RacePlayer::playAlong(int totalLevels, bool force) {
    const double now = DateUtil::now();
    if (!force && lastPlayTime != 0 && now - lastPlayTime < PlayerAbilityCfg::kPlayLevelMinTime) return false;
    // Set before the miss is drawn, so a missed level also starts the wait.
    lastPlayTime = now;
    if (happens(PlayerAbilityCfg::getLevelMissRate(raceType, ability))) {
        countUp(missLevelNum);
        return false;
    }
    bool moved = playLevels(1, totalLevels);
    // Each missed level gives one draw for an extra level and is used up whatever the draw says.
    // With 2 misses saved up, a computer plays between 1 and 3 levels here, fewer if it finishes
    // on the way.
    while (missLevelNum > 0 && !finished) {
        if (happens(PlayerAbilityCfg::getLevelConsecutiveRate(raceType, ability))) moved |= playLevels(1, totalLevels);
        change(missLevelNum, missLevelNum - 1);
    }
    return moved;
}

int RacePlayer::getAvatarID() const { return isComputer() ? avatarID : profile()->getCurrentAvatar()->getID(); }

int RacePlayer::getFrameID() const { return isComputer() ? frameID : profile()->getCurrentFrame()->getID(); }

AvatarItemData* RacePlayer::getAvatarData() const {
    return isComputer() ? profile()->getAvatarItem(avatarID) : profile()->getCurrentAvatar();
}

AvatarItemData* RacePlayer::getFrameData() const {
    return isComputer() ? profile()->getAvatarFrame(frameID) : profile()->getCurrentFrame();
}

bool RacePlayer::isSynedAlert() const {
    // The fall is tested as well, because a knight that fell from 3 and climbed back to 3 has
    // equal levels but a fall to show.
    return ranking == rankingDisplayAlert && levels == levelsDisplayAlert && levelsFailbackAlert == 0;
}

void RacePlayer::synAlert() {
    change(rankingDisplayAlert, ranking);
    change(levelsDisplayAlert, levels);
    change(levelsFailbackAlert, 0);
}

void RacePlayer::synItem() {
    rankingDisplayItem = ranking;
    levelsDisplayItem = levels;
}
