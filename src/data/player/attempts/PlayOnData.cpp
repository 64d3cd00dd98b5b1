/*
 * Chooses the coin offer and the video offer for an attempt and limits the videos of a day. The
 * day check runs before the offers are chosen and before the count is compared, so yesterday's
 * videos do not use up today's limit. The day is that of the first play-on noted, whether it was
 * paid by video or by coins.
 */
#include "data/player/attempts/PlayOnData.h"

#include "app/analytics/FirebaseConfig.h"
#include "data/DateUtil.h"
#include "data/config/DataConfig.h"
#include "data/player/attempts/PlayOnCfg.h"
#include "data/saves/SavedFields.h"
#include "puzzle/model/play/GameData.h"

void PlayOnData::describe(SavedFields& fields) {
    fields.positive("1", firstPlayOnTime);
    fields.positive("3", videoNum);
}

void PlayOnData::updatePlayOnTime() {
    // Zero means that no play-on is noted, so there is no day to compare.
    if (firstPlayOnTime <= 0 || DateUtil::isToday(firstPlayOnTime)) return;
    change(firstPlayOnTime, 0);
    videoNum = 0;
}

void PlayOnData::updatePlayOn(GameData* game) {
    updatePlayOnTime();
    const PlayOnCfg* cfg = DataConfig::sharedInstance()->getPlayOnCfg();
    if (!cfg) return;
    // Number 0 is the video offer, so coin offers count from 1: after 2 play-ons by coins, offer 3
    // is looked up.
    if (game) currentItem = cfg->getPlayOnItemByNum(game->getPlayOnCoinNum() + 1);
    videoItem = cfg->getPlayOnItemByNum(PlayOnItem::kVideoNum);
}

bool PlayOnData::canWatchVideo(GameData* game) {
    updatePlayOn(game);
    if (!game || !game->canPlayOnByVideo()) return false;
    const LevelScene scene = game->getLevelScene();
    if (scene == LevelScene::TreasureChallenge) return videoNum < FirebaseConfig::getVideoAdPlayOnNumTC();
    // This bound holds for main levels alone: level 9 is refused, while level 10 goes on to the
    // daily limit.
    if (scene == LevelScene::Main && game->getLevelID() < kPlayOnCanWatchVideoLevel) return false;
    return videoNum < FirebaseConfig::getVideoAdPlayOnNum();
}

void PlayOnData::playOnByVideo() {
    countUp(videoNum);
    noteFirstPlayOn();
}

void PlayOnData::noteFirstPlayOn() {
    if (firstPlayOnTime <= 0) change(firstPlayOnTime, DateUtil::now());
}
