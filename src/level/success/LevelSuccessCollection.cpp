/*
 * Runs what follows the tap on a won level: pieces fly from the row and the emblem to the
 * counters, which catch up with what has been granted. close() starts this once. Two strands then
 * run side by side, the timed collection and, for a new player, the gift's progress with its
 * possible opening. Each clears its own flags when it ends, and the dialog is dismissed by
 * whichever finds the other finished.
 */
#include "level/success/LevelSuccessAlert.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/offers/NewUserGift.h"
#include "data/offers/NewUserGiftItemCfg.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "data/player/rewards/MoneyData.h"
#include "engine/actions/Actions.h"
#include "level/success/NewUserGiftProgressItem.h"
#include "level/success/NewUserGiftRewardLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "puzzle/model/play/GameData.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainCrownItem.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "rewards/flights/FlightParts.h"
#include "ui/animation/Figures.h"
#include "ui/places/Places.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Words.h"

namespace {
// This table and the next are indexed by Currency and must keep its order.
constexpr const char* kFlyingPictures[] = {"Chests", "Coin", "Money", "Crown", "Flower"};
constexpr Place kLandings[] = {Place::MergeLevelBox, Place::Coins, Place::Money, Place::Crowns, Place::Flowers};
// The last of five pieces leaves after 0.2 s and lands at 1.0 s, before finishCollect() comes at
// 1.4 s.
constexpr int kTrainLength = 5;
constexpr float kTrainGap = 0.05f;
constexpr float kFlightTime = 0.8f;
constexpr float kFadeTime = 0.3f;
// After the first landing.
constexpr float kLingerTime = 0.6f;
constexpr int kTopZOrder = 20;
// From the coin of the row to that of the counter, and from the emblem to its counter's icon.
constexpr float kCoinIconScale = 151.f / 191;
constexpr float kEmblemEndScale = 191.f / 674;

constexpr float kGirlWay = -400;
constexpr float kGiftFadeTime = 0.5f;

// The emblem of three flies in three copies, the outer two from where they have stood.
struct Emblem {
    UISpineAnimationID flying;
    UISpineAnimationID leftBehind;
    struct {
        Vec2 offset;
        float rotation;
    } outer[2];
};
constexpr Emblem kCrowns{
    .flying = UISpineAnimationID{17},
    .leftBehind = UISpineAnimationID{16},
    .outer = {{.offset = {310.6f, -23.83f}, .rotation = 10}, {.offset = {-300.5f, -26.46f}, .rotation = -10}}};
constexpr Emblem kFlowers{
    .flying = UISpineAnimationID{261},
    .leftBehind = UISpineAnimationID{263},
    .outer = {{.offset = {301.5f, -50.2f}, .rotation = 12.5f}, {.offset = {-306.67f, -57.35f}, .rotation = -11}}};
constexpr float kOuterScale = 0.73f;
constexpr float kEmblemGap = 0.08f;

FiniteAction* curve(const Vec2& from, const Vec2& to) {
    const auto [first, second] = rewardCurve(from, to);
    return sineIn(bezierTo(kFlightTime, first, second, to));
}

// Accepts null, since the button and other parts may be absent. Running actions are stopped first,
// so that a fade-in or an idle movement does not work against the fade.
void fadeAway(Node* node, float time) {
    if (!node) return;
    node->stopAllActions();
    node->runAction(fadeOut(time));
}

NewUserGift* gifts() { return DataManager::currentUser()->getNewUserGift(); }

void grantGift(const NewUserGiftItemCfg& gift) {
    UserData* user = DataManager::currentUser();
    user->addRewards(gift.getRewards(), true);
    // Several coin rewards in one gift are reported as a single sum: 100 and 50 make one event of
    // 150.
    int coins = 0;
    for (const Reward* reward : gift.getRewards()) {
        const RewardID id = reward->getID();
        if (id == RewardID::Coin) coins += reward->getNum();
        if (id < RewardID::BoosterRowCol || id > RewardID::BoosterRainbow) continue;
        // The gift takes the place of the boosters that come with their unlocking.
        if (Prop* booster = user->getProp(Reward::getPropID(id))) booster->markRewardedInitNum();
    }
    DataManager::saveUserData();
    // From here on the current gift is the next one, so a caller must have fetched the
    // configuration beforehand and must hold on to it.
    gifts()->enterNextGift();
    gifts()->save();
    if (coins > 0) TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::LevelWonGift, coins));
}
}

void LevelSuccessAlert::close() {
    // The order of the two tests matters: a tap during the entrance stops at the first and does
    // not use up the one start. After a real start the exchange answers true, and further taps do
    // nothing.
    if (isMoving() || std::exchange(hasBegunCollecting, true)) return;
    // Raised before the progress starts, because its callback reads them to decide whether the
    // gift must wait.
    collecting = coinsCollecting = true;
    if (giftProgress) {
        giftProgressRunning = true;
        giftProgress->hideDetailBubble();
        giftProgress->disableGiftMenu();
        giftProgress->updateProgress([this] { onGiftProgressDidUpgrade(); });
    }
    if (girl) {
        girl->stopAllActions();
        girl->runAction(spawn({backIn(moveBy(0.4f, fitted(kGirlWay, 0))), sequence({delay(0.3f), fadeOut(0.1f)})}));
    }
    fadeAway(tapHint, 0.2f);
    // Such a level has neither row nor counters, and its mode is always Plain, so no gift can be
    // pending either.
    if (!isMainLevel()) return dismiss();

    playRewardFlyAnim();
    fadeAway(title, 0.4f);
    // Disabled at once, so that it cannot be pressed while it fades.
    if (doubleButton) doubleButton->setEnabled(false);
    fadeAway(doubleButton, kFadeTime);
    // The first pieces land at 0.8 s, when coins and money change; the rest of the collection ends
    // at 1.4 s.
    runAction(sequence({delay(kFlightTime), call([this] { didCollectReward(); }), delay(kLingerTime),
                        call([this] { finishCollect(); })}));
}

void LevelSuccessAlert::playRewardFlyAnim() {
    const float scale = DeviceUtil::getMapButtonScaleForPad();
    const Prize& coins = prizes[Coins];
    coins.icon->setSpriteFrame("LevelSuccessAlert/RewardCoin.png");
    // The icon lies in the scaled container and the flying coins do not. Dividing by the
    // container's scale makes up for that.
    coins.icon->setScale(scale * kCoinIconScale / alertContainerScale());
    coins.amount->setVisible(false);
    SoundManager::playEffect(SoundEffect::CoinFly);

    flySprites(Coins, kTrainLength, 0.8f * scale, 0.8f * scale);
    flySprites(Money, kTrainLength, scale, scale);
    flySprites(Boxes, gameData->getRewardChests(), 1, 1.5f * scale);
    flyEmblem();
    // Of crowns and flowers, the one shown as the emblem has no icon in the row, so its call
    // returns at once and it does not fly twice.
    flySprites(Crowns, gameData->getRewardCrown(), 1.2f * scale, 1.2f * scale);
    flySprites(Flowers, gameData->getRewardFlower(), scale, scale);
}

void LevelSuccessAlert::flySprites(Currency currency, int count, float scale, float endScale) {
    const Prize& prize = prizes[currency];
    // A currency flies only if it has both a place to start from and a counter to land on; land()
    // relies on that counter.
    if (!prize.icon || !prize.counter) return;
    const Vec2 start = container->toWorld(prize.icon->getPosition());
    const Vec2 target = placeOf(kLandings[currency]);
    for (int index = 0; index < count; ++index) {
        Sprite* piece = addSprite(this, std::string("LevelSuccessAlert/Reward") + kFlyingPictures[currency] + ".png",
                                  start, kTopZOrder - index);
        // Each piece fades in at once, in an action of its own, but waits its turn on the icon:
        // the third leaves after 0.1 s. Earlier pieces lie on top, and the first alone bursts on
        // landing. The piece is removed last because land() still uses it.
        piece->setScale(scale);
        piece->setOpacity(0);
        piece->runAction(fadeIn(kFadeTime));
        piece->runAction(
            sequence({delay(index * kTrainGap), spawn({curve(start, target), scaleTo(kFlightTime, endScale)}),
                      call([=, this] { land(currency, piece, index == 0); }), removeSelf()}));
    }
    prize.icon->runAction(fadeOut(kFadeTime));
}

void LevelSuccessAlert::flyEmblem() {
    const Prize& prize = prizes[emblemCurrency];
    if (!emblem || !prize.counter) return;
    const Emblem& kind = emblemCurrency == Crowns ? kCrowns : kFlowers;
    // Matches the choice of picture in addEmblem(): three crowns for a one-shot level, three
    // flowers for a first try, otherwise one.
    const int count = (emblemCurrency == Crowns ? isOneShot() : gameData->isFirstTry()) ? 3 : 1;
    const Vec2 start = container->toWorld(emblem->getPosition());
    const Vec2 target = placeOf(kLandings[emblemCurrency]);

    for (int index = 0; index < count; ++index) {
        UISpineAnimation* copy = addSkeleton(this, emblem->getFileID(), start, kTopZOrder - index);
        playOnce(copy, kind.flying);
        if (index > 0) {
            copy->setPosition(start + fitted(kind.outer[index - 1].offset));
            copy->setRotation(kind.outer[index - 1].rotation);
            copy->setScale(kOuterScale);
        }
        addRewardTail(copy);
        auto landing = [this, copy] {
            SoundManager::playEffect(SoundEffect::Prop);
            land(emblemCurrency, copy, true);
        };
        // The outer copies go first: of three, the last leaves at once, the second after 0.08 s
        // and the middle one after 0.16 s. The window's middle merely shapes the curve; each copy
        // flies from where it stands, and the tilted ones straighten in the first half of the way.
        copy->runAction(sequence({
            delay((count - 1 - index) * kEmblemGap),
            spawn({curve(middleOf(this), target), rotateTo(kFlightTime / 2, 0),
                   scaleTo(kFlightTime, DeviceUtil::getMapButtonScaleForPad() * kEmblemEndScale)}),
            call(landing),
            removeSelf(),
        }));
    }
    emblem->stopAllActions();
    playOnce(emblem, kind.leftBehind);
}

// Called once for each piece that lands. Crowns and flowers count up by one each time, the boxes
// change with the first piece, and the figures for coins and money wait for didCollectReward().
void LevelSuccessAlert::land(Currency currency, Node* piece, bool bursts) {
    UserData* user = DataManager::currentUser();
    bursts ? showExplodeWhenCollected(piece) : SoundManager::playMatchVibration();
    prizes[currency].counter->runHitAction();

    if (currency == Coins) {
        SoundManager::playEffect(SoundEffect::Coin, false, true);
    } else if (currency == Boxes && bursts) {
        user->getMergeData()->getLevelBoxData()->changeToDisplayReal();
        prizes[Boxes].counter->updateReminder(false);
    } else if (currency == Crowns) {
        user->getCrownData()->increaseDisplayTemp(1);
        MainCrownItem::notifyCrownChanged();
    } else if (currency == Flowers) {
        user->getFlowerData()->increaseDisplayTemp(1);
        MainFlowerItem::notifyFlowerChanged();
    }
}

void LevelSuccessAlert::didCollectReward() {
    UserData* user = DataManager::currentUser();
    user->getCoinData()->changeToDisplayReal();
    MainCoinItem::notifyCoinsChanged();
    user->getMoneyData()->changeToDisplayReal();
    MainMoneyItem::notifyMoneyChanged();
    coinsCollecting = false;
    // The progress may have ended while the coins were still flying, and then the gift is claimed
    // here. If no gift is due, claimGift() returns without effect.
    if (giftProgress && !giftProgressRunning) claimGift();
}

void LevelSuccessAlert::finishCollect() {
    collecting = false;
    // Sets the exact totals, whatever the single landings have added up to.
    DataManager::currentUser()->getCrownData()->changeToDisplayReal();
    DataManager::currentUser()->getFlowerData()->changeToDisplayReal();
    if (!giftProgressRunning && !giftClaiming) dismiss();
}

// A gift that is due waits for the level's coins, whose counter it holds again for its own.
void LevelSuccessAlert::onGiftProgressDidUpgrade() {
    if (gifts()->canClaimGift()) {
        // Cleared even if the gift still has to wait for the coins. The collection flag is still
        // up in that case, so the dialog stays open until didCollectReward() makes the claim.
        giftProgressRunning = false;
        if (!coinsCollecting) claimGift();
    } else {
        giftProgress->runAction(fadeOut(kGiftFadeTime));
        // The progress counts as running until it has faded, which keeps finishCollect() from
        // dismissing the dialog under it.
        runAfter(this, kGiftFadeTime, [this] { finishNewUserGift(); });
    }
}

void LevelSuccessAlert::claimGift() {
    // Fetched and held before the grant, which moves on to the next gift, because the opening
    // still has to show this one.
    RefPtr<NewUserGiftItemCfg> gift = gifts()->getCurrentGiftCfg();
    if (giftClaiming || !gift || !gifts()->canClaimGift()) return;
    // Raised before anything is granted: the claim can be reached from the coins' landing and from
    // the progress, and the second arrival must not grant again.
    giftClaiming = true;
    grantGift(*gift);

    giftProgress->hideGiftItem();
    giftProgress->runAction(fadeOut(kGiftFadeTime));
    auto* opening = NewUserGiftRewardLayer::create(gift, giftProgress->getRewardWorldPos());
    opening->finishCallback = [this] { finishNewUserGift(); };
    addChild(opening, kTopZOrder);
    opening->show();
}

void LevelSuccessAlert::finishNewUserGift() {
    giftProgressRunning = giftClaiming = false;
    // If pieces are still being collected, finishCollect() finds both gift flags down and
    // dismisses instead.
    if (!collecting) dismiss();
}
