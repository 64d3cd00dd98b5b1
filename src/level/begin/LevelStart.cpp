/*
 * Carries one play of a level from its creation to the scene that runs it. The constructor reports
 * the start and makes the GameData, boosters are then added to it, and enter comes last, because
 * it ties the play to the live events and replaces the scene. The methods share that one play and
 * the analytics record inside it, so boosters must be added before enter hands it on.
 */
#include "level/begin/LevelStart.h"

#include "app/LoadingTransitionScene.h"
#include "app/SceneParam.h"
#include "app/analytics/FirebaseConfig.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventLevel.h"
#include "app/analytics/events/TAEventVideoAd.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/events/LiveEventData.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/dungeon/DungeonQuestRound.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/OneShotData.h"
#include "engine/scene/Director.h"
#include "framework/presentation/services/QNInAppReview.h"
#include "puzzle/model/play/Booster.h"
#include "puzzle/model/play/GameData.h"

namespace {

// After so many showings of the rating dialog the player is left alone.
constexpr int kMostRatingsShown = 2;

// Levels outside the main scene are not reported here. The others go out twice under the same
// name, as a level start and as an event.
void reportStart(const Level* level) {
    if (level->getLevelScene() != LevelScene::Main) return;
    const std::string name = Level::getUmengLevelID(level->getLevelID());
    UmengManager::startLevel(name);
    UmengManager::event(UmengName::kLevel, UmengManager::Attributes{{UmengName::kLevelStart, name}});
}

TAEventLevel* recordOf(Level* level) {
    TAEventLevel* record = TAEventLevel::create(TAEventLevel::getLevelType(level), level->getLevelID());
    record->setABTestLevel(level->getABTestLevel());
    if (level->getLevelScene() == LevelScene::TreasureChallenge) {
        const TreasureChallenge* challenge = DataManager::currentUser()->getTreasureChallenge();
        record->setTCJoinNum(challenge->getJoinNum());
        record->setTCRound(challenge->getRound());
    }
    return record;
}

// Each of these three boosters has its own slot in the record; any other ID leaves the record
// unchanged.
void recordUse(TAEventLevel* record, PropID id, TALevelBoosterUse use) {
    if (id == PropID::BoosterRowCol) record->setUseBooster1(use);
    if (id == PropID::BoosterBomb) record->setUseBooster2(use);
    if (id == PropID::BoosterRainbow) record->setUseBooster3(use);
}

// Gives null when the play counts for no treasure collect. After a lost play, that play's own
// collect is used if it has one that is still open. Otherwise the player's collect is taken, and
// it must be active as well as open.
TreasureCollect* collectFor(const GameData* lostPlay) {
    if (lostPlay) {
        TreasureCollect* collect = lostPlay->getLiveEventData()->getTreasureCollect();
        return collect && collect->isOpen() ? collect : nullptr;
    }
    TreasureCollect* collect = DataManager::currentUser()->getTreasureCollect();
    return collect->isOpenAndActive() ? collect : nullptr;
}

}

LevelStart::LevelStart(Level* level) {
    reportStart(level);
    play = GameData::create(level, recordOf(level));
}

// Defined here, where GameData is a complete type: the header only declares it, and releasing the
// RefPtr needs the whole class.
LevelStart::~LevelStart() = default;

void LevelStart::addVideoBooster(PropID id) {
    play->getEvent()->setBoosterVideo(id);
    Booster* booster = Booster::create(makeValue<Prop>(nullptr, id, 1));
    // Otherwise the booster would count as one to be paid for, though watching the video has
    // earned it.
    booster->setIsConsumable(false);
    play->addBooster(booster);

    LevelBeginData* tries = DataManager::currentUser()->getLevelBeginData();
    // Counted before the number is read, so that both reports below include this video.
    tries->watchVideoOneTime();
    const std::string name = "LevelBeginBooster_" + std::to_string(tries->getTodayVideoNum());
    UmengManager::event(UmengName::kVideoCompleted, UmengManager::Attributes{{UmengName::kVideoCompleted, name}});
    TAEventVideoAd video(TAVideoAdScene::FreeBooster, tries->getTodayVideoNum());
    video.setLevelScene(play->getLevelScene());
    TAManager::videoAdCompleted(&video);
}

void LevelStart::addBoosters(const std::vector<Prop*>& props) {
    UmengManager::Attributes used;
    for (Prop* prop : props) {
        // Read once, so that the payment, the record and the reported name agree even if the
        // unlimited time runs out in between.
        const bool unlimited = prop->isInUnlimited();
        Booster* booster = Booster::create(prop);
        booster->setIsConsumable(!unlimited);
        play->addBooster(booster);

        recordUse(play->getEvent(), prop->getID(),
                  unlimited ? TALevelBoosterUse::Unlimited : TALevelBoosterUse::FromStock);
        const std::string name = Prop::getUmengName(prop->getID());
        // A prop named X is reported as X, or as XUnlimited while it is free, with the level as
        // the value. Props without a name are left out, and if nothing remains no event is sent.
        if (!name.empty()) used[unlimited ? name + "Unlimited" : name] = Level::getUmengLevelID(play->getLevelID());
    }
    if (!used.empty()) UmengManager::event(UmengName::kUseBooster, used);
}

void LevelStart::enter(bool retry, const GameData* lostPlay) {
    // The play must have its live events before the next scene receives it.
    checkLiveEvent(retry, lostPlay);
    checkPrepareInAppReview();
    Director::sharedInstance()->replaceScene(LoadingTransitionScene::create(SceneParamPuzzle::create(play)));
}

void LevelStart::checkLiveEvent(bool retry, const GameData* lostPlay) {
    UserData* user = DataManager::currentUser();
    LiveEventData* events = play->getLiveEventData();
    events->setMultiplyNum(play->getLevel(), user->getProp(PropID::Multiplier));
    // Without a retry the lost play is ignored even if one is given, and a retry without a lost
    // play falls back on the player's current collect.
    events->setTreasureCollect(collectFor(retry ? lostPlay : nullptr));

    const RaceChallenge* race = user->getRaceChallenge();
    if (race->isOpenAndActive()) events->setRaceRound(race->getRaceRound());

    const DungeonQuestData* quest = user->getDungeonQuestData();
    if (quest->isOpenAndChallenging() && quest->getQuestRound()->isActive())
        events->setQuestRound(quest->getQuestRound());

    StreakWinChallenge* streak = user->getStreakWinChallenge();
    // At stage 0 there is nothing to apply yet, so neither the play nor its record gets any streak
    // values.
    if (streak->isOpenAndActive() && streak->getStage() > 0) {
        play->setStreakWinType(streak->getType());
        play->setStreakWinStageCfg(streak->getCurrentStageCfg());
        play->getEvent()->setStreakWinType(streak->getType());
        play->getEvent()->setStreakWinStage(streak->getStage());
    }
    // Kept after the block above, so the stage written to the record is the one read before this
    // call.
    if (retry) streak->synStage();

    user->getOneShotData()->startChallenge(play->getLevel());
}

// The platform needs time to ready its review, which may be asked for after this level.
void LevelStart::checkPrepareInAppReview() const {
    const AppInfo* app = DataManager::sharedAppInfo();
    if (play->getLevelScene() != LevelScene::Main) return;
    if (app->getInAppRatedNum() > kMostRatingsShown || app->isANRUser()) return;

    int first = 0;
    int second = 0;
    FirebaseConfig::getUserRateLevel(first, second);
    // The comparison looks one level ahead: if 20 is one of the two configured levels, the review
    // is readied on entering level 19.
    const int next = play->getLevelID() + 1;
    if (first == next || second == next) quarn2d::QNInAppReview::prepare();
}
