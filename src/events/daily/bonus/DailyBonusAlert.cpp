#include "events/daily/bonus/DailyBonusAlert.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "data/DataManager.h"
#include "data/daily/DailyData.h"
#include "data/player/UserData.h"
#include "events/daily/DailyWords.h"
#include "events/daily/bonus/DailyBonusButton.h"
#include "events/daily/bonus/DailyBonusCard.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "rewards/Landing.h"
#include "rewards/flights/CoinShower.h"
#include "rewards/flights/CoinTrain.h"
#include "rewards/flights/FlightParts.h"
#include "ui/actions/Entrances.h"
#include "ui/actions/Slides.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/home/HomeBar.h"
#include "ui/time/ClockText.h"
#include "ui/words/Words.h"

#include <algorithm>

using namespace quarn2d;

namespace {

constexpr Frame kFrame{
    .scale = DeviceUtil::getDailyBonusScaleForPad,
    .block = Frame::kNoBlock,
    .silent = true,
    .ownEntrance = {.time = 1.2f, .shadowTime = 0.5f},
    .ownExit = {.time = 0.8f, .shadowTime = 0.8f},
};
constexpr TextStyle kTitle{.size = Fit(120, (Ru | It | Fr | Tr | Ja)(110), Es(105), Vi(90)),
                           .color = {255, 240, 74},
                           .outline = {{216, 59, 58}, 10},
                           .shadow = {{0, 0, 0, 200}, {1.6f, -1.6f}}};
constexpr Spot kTitleAt{0, Fit(0, (Ja | Zht | It | Th | Es)(-10), Vi(-13), Ko(-4))};
constexpr float kTitleHeight = 347;
constexpr TextStyle kMessage{.size = 60, .color = {255, 243, 212}};
constexpr const char* kGirl = "Alert/DailyBonus/Girl.webp";
constexpr Button kClose{.frame = "DailyBonusAlert/Close.png", .box = kCloseBox};
constexpr float kMessageY = -544;
constexpr float kButtonY = -704;

struct CardPlace {
    Vec2 at;
    float comesAfter;
    float goesAfter;
};
constexpr CardPlace kCards[kDailyMaxSignedDays] = {
    {{-750, 414}, 0.25f, 0.28f}, {{-293, 414}, 0.37f, 0.21f}, {{164, 414}, 0.49f, 0.14f}, {{-750, -94}, 0.45f, 0.21f},
    {{-293, -94}, 0.57f, 0.14f}, {{164, -94}, 0.69f, 0.07f},  {{684.5f, 360}, 0.71f, 0},
};
constexpr Size kCardsSize(1920, 1070);
constexpr float kCardsStandAfter = 0.8f;

// From the claim.
constexpr float kTomorrowAfter = 0.16f;
constexpr float kCoinsFlyAfter = 0.56f;
constexpr float kLeavesAfter = 0.86f;

constexpr float kBurstTime = 0.4f;
constexpr int kFlightZ = 20;

DailyData* daily() { return DataManager::currentUser()->getDailyData(); }

Reward* rewardOfDay(int day) {
    const DailyCfg* cycle = daily()->getCurrentDailyCfg();
    return cycle ? cycle->getRewardForIndex(day - 1) : nullptr;
}

// False when no cycle is configured.
bool report(const std::string& what) {
    const DailyCfg* cycle = daily()->getCurrentDailyCfg();
    if (cycle) {
        UmengManager::event(UmengName::kDailyBonus,
                            UmengManager::Attributes{{"Bonus_" + std::to_string(cycle->getID()), what}});
    }
    return cycle != nullptr;
}

void swingIn(Node* card, float wait) {
    constexpr float kTime = 0.24f;
    const Vec2 place = card->getPosition();
    const Vec2 start = place + fitted(-120, 120);
    card->setPosition(start);
    card->setOpacity(0);
    card->setRotation(60);
    card->setScaleX(0.8f);
    card->runAction(
        sequence({delay(wait), spawn({backOut(bezierTo(kTime, start, place + fitted(-40, 80), place)),
                                      exponentialOut(rotateTo(kTime, 0)), backOut(scaleTo(kTime, 1)), fadeIn(0.2f)})}));
}

void swingOut(Node* card, float wait) {
    constexpr float kTime = 0.18f;
    card->runAction(sequence(
        {delay(wait), spawn({backIn(moveBy(kTime, fitted(200, -80))), exponentialIn(skewTo(kTime, -20, 0)),
                             exponentialIn(rotateTo(kTime, -30, 0)), scaleTo(kTime, 0.5f, 1), fadeOut(0.15f)})}));
}

// The reward jumps out of its card and bobs before it sets off.
IntervalAction* leap(float scale) {
    return sequence({sineOut(spawn({scaleTo(0.12f, scale * 1.2f), moveBy(0.12f, fitted(0, 83))})),
                     moveBy(0.2f, fitted(0, -37)), moveBy(0.14f, fitted(0, 14)), moveBy(0.18f, fitted(0, -10)),
                     spawn({scaleTo(0.08f, scale), moveBy(0.08f, fitted(0, -20))})});
}

}

void DailyBonusAlert::loadResources() {
    resources.load({.sheets = {"Alert/DailyBonus/DailyBonusAlert", "Alert/RewardsAlert/RewardsAlert"},
                    .pictures = {"Alert/DailyBonus/NormalBGBig.webp", "Alert/DailyBonus/NormalBGSmall.webp",
                                 "Alert/DailyBonus/SelectBGBig.webp", "Alert/DailyBonus/SelectBGSmall.webp"},
                    .dropOnly = {kGirl},
                    .spines = {SharedSkeletons::DailyBonusAni},
                    .armatures = {UIAnimationID::DailyTomorrowAni, UIAnimationID::RewardStarsExplode}});
}

bool DailyBonusAlert::init() {
    if (!initFrame(kFrame)) return false;
    container->setContentSize(getContentSize());
    container->setScale(alertContainerScale());
    addTitle();
    addCards();
    messageLabel = put(container, text("DailyBonus.Message.Loading", kMessage), {0, kMessageY / alertContainerScale()});
    addGirl();
    addButtons();
    updateBonusStatus();
    reportDisplayEvent();
    return true;
}

Vec2 DailyBonusAlert::alertOffset() { return QNResolutionManager::getSafeBottomEdge() > 0 ? fitted(0, 24) : Vec2(); }

void DailyBonusAlert::block(const Vec2& middle, const Size& size) {
    const Vec2 corner = pointIn(this, middle - Vec2(size) / 2);
    addTouchBlock(corner.x, corner.y, fitted(size.width), fitted(size.height));
}

void DailyBonusAlert::addTitle() {
    const float scale = alertContainerScale();
    const Size window = layoutWindow();
    const float top = window.height / 2 / scale;
    for (float side : {1.0f, -1.0f}) {
        Node* ornament =
            put(container, frame("DailyBonusAlert/TitleBG1.png"), {side * 600, top}, {.anchor = At::TopLeft});
        ornament->setScaleX(side);
        ornaments.push_back(ornament);
    }
    titlePlate = put(container, frame("DailyBonusAlert/TitleBG2.png"), {0, top}, {.anchor = {0.5f, 0.69f}});
    put(titlePlate, text("DailyBonus.Title", kTitle), kTitleAt, {.from = {0.5f, 0.34f}});
    block({0, (window.height - kTitleHeight * scale) / 2}, {window.width, kTitleHeight * scale});
}

void DailyBonusAlert::addCards() {
    const int today = daily()->getToday();
    for (int day = 1; day <= kDailyMaxSignedDays; ++day) {
        DailyBonusCard* card =
            DailyBonusCard::create(day, today, rewardOfDay(day), [this](DailyBonusCard* it) { cardAction(it); });
        cards.push_back(put(container, card, kCards[day - 1].at));
    }
    block({}, kCardsSize * alertContainerScale());
}

void DailyBonusAlert::addGirl() {
    const float fromMiddle = byShape({{R1620x2160, 720},
                                      {R1620x2430, 750},
                                      {R1620x2880, 900},
                                      {R1620x3240, 970},
                                      {R1620x3506, 1040},
                                      {R1620x3888, 1110}});
    girl = put(this, picture(kGirl), {-fromMiddle, 0},
               {.from = At::Bottom, .anchor = At::BottomRight, .scale = alertContainerScale()});
    addTouchBlock(girl);
}

void DailyBonusAlert::addButtons() {
    const float scale = alertContainerScale();
    const Size window = layoutWindow();
    const Vec2 closeAt(std::min(1245.0f, window.width / 2 - unfitted(QNResolutionManager::getSafeRightEdge())),
                       (window.height / 2 - unfitted(QNResolutionManager::getSafeTopEdge()) - 98) / scale);
    closeItem = addButton(kClose.movedTo(closeAt), [this] {
        playButtonSound();
        closeAlert();
    });
    const auto claimAction = [this] {
        playButtonSound();
        claimTodayBonus();
    };
    claimButton =
        put(container, DailyBonusButton::create(claimAction, [this] { retryAction(); }), {0, kButtonY / scale});
    block({0, kButtonY}, Size(layoutWidth(claimButton), layoutHeight(claimButton)) * scale);
}

DailyBonusCard* DailyBonusAlert::getCard(int day) const {
    return day >= 1 && day <= kDailyMaxSignedDays ? cards[day - 1] : nullptr;
}

void DailyBonusAlert::playEntrance() {
    slideInFrom(titlePlate, {0, 100}, 0.4f);
    for (Node* ornament : ornaments) slideInFrom(ornament, {0, 300}, 0.5f);
    slideInFrom(girl, {-100, 0}, 0.5f);
    fadeInAfter(girl, 0, 0.3f);
    slideInFrom(closeItem, {0, 100}, 0.6f);
    slideInFrom(claimButton, {0, -240}, 0.3f, 0.75f);
    fadeInAfter(messageLabel, 0.8f, 0.2f);
    for (DailyBonusCard* card : cards) swingIn(card, kCards[card->getDay() - 1].comesAfter);
    runAfter(this, kCardsStandAfter, [this] {
        for (DailyBonusCard* card : cards) card->didShowCard(daily()->getToday());
        showTomorrowAni();
    });
}

void DailyBonusAlert::playExit() {
    HomeBar::notifyShowItems();
    slideOutBy(titlePlate, {0, 360}, 0.4f, 0.05f);
    for (Node* ornament : ornaments) slideOutBy(ornament, {0, 360}, 0.5f);
    slideOutBy(girl, {-480, 0}, 0.5f);
    fadeOutAfter(girl, 0.2f, 0.3f);
    slideOutBy(closeItem, {0, 240}, 0.3f);
    slideOutBy(claimButton, {0, -240}, 0.25f);
    fadeOutAfter(messageLabel, 0, 0.2f);
    for (DailyBonusCard* card : cards) {
        card->willDismissCard();
        swingOut(card, kCards[card->getDay() - 1].goesAfter);
    }
}

void DailyBonusAlert::onEnter() {
    AlertTouchBase::onEnter();
    if (QNDateOnline::isUpdated()) return;
    QNDateOnline::addSuccessListener(this, [this](QNDate*) { updateBonusStatus(); });
    QNDateOnline::addFailureListener(this, [this] { updateBonusStatus(); });
}

void DailyBonusAlert::onExit() {
    QNDateOnline::removeAllListenersForTarget(this);
    AlertTouchBase::onExit();
}

void DailyBonusAlert::updateBonusStatus(float) {
    tickWhile(this, QNDateOnline::isUpdated(), &DailyBonusAlert::updateBonusStatus);
    if (!QNDateOnline::isUpdated()) return awaitServerTime();
    daily()->updateDailyStatus();
    if (daily()->canSigned()) {
        claimButton->showCanClaim();
        reportDisplayEvent();
    } else {
        claimButton->showRemain(longClockText(std::max(daily()->getRemainTime(), 0)));
    }
    messageLabel->setString(uiText("DailyBonus.Message.Normal"));
    reloadBonusCards();
}

void DailyBonusAlert::awaitServerTime() {
    if (!QNDateOnline::isUpdating() && !std::exchange(timeRequested, true)) QNDateOnline::updateServerTime();
    if (QNDateOnline::isUpdating()) {
        claimButton->showLoading();
        messageLabel->setString(uiText("DailyBonus.Message.Loading"));
    } else {
        claimButton->showRetry();
        messageLabel->setString(uiText("DailyBonus.Message.Retry"));
    }
}

// The card that comes next lies above the others, since its light or its stamp stands out.
void DailyBonusAlert::reloadBonusCards() {
    const int today = daily()->getToday();
    const int next = daily()->canSigned() ? today : today + 1;
    for (DailyBonusCard* card : cards) {
        card->reloadReward(today, rewardOfDay(card->getDay()));
        card->setZOrder(card->getDay() == next ? 10 : 1);
    }
}

void DailyBonusAlert::reportDisplayEvent() {
    if (!displayReported && daily()->canSigned()) displayReported = report("Display");
}

void DailyBonusAlert::showTomorrowAni() {
    if (daily()->canSigned() || !QNDateOnline::isUpdated()) return;
    if (DailyBonusCard* tomorrow = getCard(daily()->getToday() + 1)) tomorrow->showTomorrowAni();
}

void DailyBonusAlert::close() {
    if (QNDateOnline::isUpdated() && daily()->canSigned()) return claimTodayBonus();
    closeAlert();
}

void DailyBonusAlert::closeAlert() {
    if (!claimed) dismiss();
}

void DailyBonusAlert::retryAction() {
    playButtonSound();
    timeRequested = true;
    QNDateOnline::updateServerTime();
    updateBonusStatus();
}

void DailyBonusAlert::cardAction(const DailyBonusCard* card) {
    playButtonSound();
    if (card->getDay() == daily()->getToday()) claimTodayBonus();
}

void DailyBonusAlert::claimTodayBonus() {
    if (isMoving() || claimed) return;
    daily()->updateDailyStatus();
    if (!daily()->canSigned()) return;
    const RefPtr<Reward> reward(daily()->getTodayReward());
    if (!reward || !daily()->claimDailyBonus()) return;
    grant(reward);
    claimed = true;
    report("Day_" + std::to_string(daily()->getSignedDays()));

    if (DailyBonusCard* card = getCard(daily()->getToday())) card->showClaimAni();
    runAfter(this, kTomorrowAfter, [this] { showTomorrowAni(); });
    if (reward->getID() == RewardID::Coin) {
        runAfter(this, kCoinsFlyAfter, [this, reward] { playRewardAnim(reward); });
    } else {
        playRewardAnim(reward);
    }
    runAfter(this, kLeavesAfter, [this] { dismiss(); });
    updateBonusStatus();
}

void DailyBonusAlert::grant(Reward* reward) {
    reward->setIsLivesOverMax(true);
    DataManager::currentUser()->addReward(reward, true);
    DataManager::saveUserData();
    if (reward->getID() != RewardID::Coin) return;
    UmengManager::bonus(static_cast<float>(reward->getNum()), UmengBonusType::DailyBonus);
    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::DailyBonus, reward->getNum()));
}

void DailyBonusAlert::playRewardAnim(Reward* reward) {
    collectFinished = false;
    const DailyBonusCard* card = getCard(std::clamp(daily()->getToday(), 1, kDailyMaxSignedDays));
    const Vec2 from = pointIn(this, (kCards[card->getDay() - 1].at + card->getPictureOffset()) * alertContainerScale());
    const float time = flightTimeToCounter(rewardCurveLength(from, landingPoint(reward)));
    if (reward->getID() == RewardID::Coin) return flyCoins(reward, from, time);
    flyPicture(reward, from, time, card->isBig());
}

void DailyBonusAlert::flyCoins(Reward* reward, const Vec2& from, float time) {
    const CoinTrain train{.from = from, .coins = 5, .z = kFlightZ, .fadeInTime = 0.3f};
    const float lastLanding = train.fly(this, time);
    runAfter(this, time, [coins = RefPtr(reward)] { landReward(coins); });
    runAfter(this, lastLanding + kBurstTime, [this] { finishCollect(); });
}

void DailyBonusAlert::flyPicture(Reward* reward, const Vec2& from, float time, bool fromBigCard) {
    const float scale = alertContainerScale() * (fromBigCard ? 1.2f : 0.85f);
    const float homeScale = reward->isLives() ? DeviceUtil::getMapButtonScaleForPad() : alertContainerScale();
    Node* icon = put(this, flyingPicture(reward, "RewardsAlert/Icon", "RewardsAlert/Unlimited.png"), {},
                     {.z = kFlightZ, .scale = scale});
    icon->setPosition(from);
    addRewardTail(icon);

    const Vec2 to = landingPoint(reward);
    const auto [first, second] = rewardCurve(from, to);
    icon->runAction(sequence({
        leap(scale),
        spawn({sineIn(bezierTo(time, first, second, to)), scaleTo(time, homeScale * 0.7f)}),
        call([icon, landing = RefPtr(reward)] {
            showExplodeWhenCollected(icon);
            hitPlace(landingPlace(landing));
            landReward(landing);
        }),
        spawn({fadeOut(0.2f), scaleTo(0.2f, homeScale * 0.35f)}),
        hide(),
        delay(kBurstTime),
        call([this] { finishCollect(); }),
        removeSelf(),
    }));
}

void DailyBonusAlert::finishCollect() {
    collectFinished = true;
    if (exitFinished) AlertTouchBase::didDismiss();
}

void DailyBonusAlert::didDismiss() {
    exitFinished = true;
    if (collectFinished) AlertTouchBase::didDismiss();
}
