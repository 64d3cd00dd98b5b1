/*
 * Turns a tap on a button into a play-on paid with coins or with a video. For coins, playOnAction
 * takes the price, reports it, records the play-on and hands the offer to playOn; if the coins do
 * not suffice, the store opens instead. For a video, videoAction only starts the VideoFlow, and
 * playOnByVideo runs when the reward comes back, which may be much later. Both ways end in playOn,
 * which tells the opener and dismisses.
 */
#include "level/loss/PlayOnAlert.h"

#include "app/ads/AdManager.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventLevel.h"
#include "app/analytics/events/TAEventVideoAd.h"
#include "data/DataManager.h"
#include "data/events/LiveEventData.h"
#include "data/events/dungeon/DungeonQuestRound.h"
#include "data/player/UserData.h"
#include "data/player/attempts/PlayOnData.h"
#include "data/player/attempts/PlayOnItem.h"
#include "data/player/rewards/CoinData.h"
#include "puzzle/model/play/GameData.h"
#include "rewards/counters/MainCoinItem.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {

// Counts on PlayOn1 to PlayOn5 having consecutive values: no earlier play-on gives PlayOn1, four
// give PlayOn5, and five or more give PlayOnLater.
TACoinConsume reasonOf(int earlierPlayOns) {
    const int reason = static_cast<int>(TACoinConsume::PlayOn1) + earlierPlayOns;
    return reason <= static_cast<int>(TACoinConsume::PlayOn5) ? TACoinConsume{reason} : TACoinConsume::PlayOnLater;
}

}

void PlayOnAlert::addCoin() {
    if (isMoving()) return;
    CoinStoreAlert* store = CoinStoreAlert::create(StoreSource::PlayOn);
    if (!store) return;
    store->setGameData(gameData);
    pushAlert(store);
}

void PlayOnAlert::playOnAction() {
    playButtonSound();
    if (isBusy()) return;
    PlayOnItem* offer = offers()->getCurrentItem();
    // use both tests and takes the price. When it fails nothing has been spent or reported, and
    // the dialog stays up behind the store.
    if (!DataManager::currentUser()->getCoinData()->use(offer->getPrice(), true)) return addCoin();

    // Reported before the play-on is recorded and passed on, because reasonOf expects the number
    // of play-ons before this one.
    reportCoins(offer->getPrice());
    coinItem->updateCoins();
    offers()->playOnByCoin();
    // Hands on the item fetched before playOnByCoin, so the player gets the one that was paid for
    // even if the current item has moved on.
    playOn(ButtonTag::PlayOn, offer);
}

void PlayOnAlert::reportCoins(int price) {
    UmengManager::event(UmengName::kPlayOn, Level::getUmengLevelID(gameData->getLevelID()));
    UmengManager::use(UmengName::kPlayOnItem, 1, price);
    if (TAEventLevel* record = gameData->getEvent()) {
        record->playOn();
        record->addUsedCoins(price);
    }
    TAManager::coinsChanged(TAEventCoins::create(reasonOf(gameData->getPlayOnCoinNum()), price));
    if (DungeonQuestRound* round = gameData->getLiveEventData()->getQuestRound()) round->addPlayonCoins(price);
}

void PlayOnAlert::attachVideoFlow() {
    // After a refusal a new video is prepared, unless one is already cached.
    auto refused = [] {
        if (!AdManager::isAdVideoCached(true)) AdManager::prepareAdVideo();
    };
    video = VideoFlow::attach(this, {.refused = refused, .reward = [this] { playOnByVideo(); }});
}

void PlayOnAlert::videoAction() {
    if (isBusy()) return;
    playButtonSound();
    video->start();
}

// A video may report long after the buttons have come back: when the player has chosen otherwise, or is on the way to
// the store.
void PlayOnAlert::playOnByVideo() {
    // A choice already made wins over a late video, whose report is then dropped.
    if (resultTag != ButtonTag::None || !offers()->getVideoItem()) return;
    // dismiss has to wait until the dialog stands still, so the reward is tried again every 0.1
    // seconds and not lost.
    if (isMoving()) {
        runAfter(this, kRetryDelay, [this] { playOnByVideo(); });
        return;
    }
    UmengManager::event(UmengName::kPlayOnFree, Level::getUmengLevelID(gameData->getLevelID()));
    offers()->playOnByVideo();
    TAEventVideoAd watched(TAVideoAdScene::PlayOn, offers()->getVideoWatchedNum());
    watched.setLevelScene(gameData->getLevelScene());
    TAManager::videoAdCompleted(&watched);
    if (TAEventLevel* record = gameData->getEvent()) record->playOnFree(TALevelPlayOnFree::Video);
    playOn(ButtonTag::PlayOn, offers()->getVideoItem());
}
