/*
 * Runs the alert of the daily missions: claiming a mission adds to the activity, the activity
 * fills a bar and brings boxes within reach, and the boxes give rewards. The data is changed
 * first, and the boxes, bar and cards are then redrawn from it, the bar growing over half a second
 * and the cards being sorted a second later. updateTime drives the change of day: it ticks until
 * the refresh date, then either settles what is owed and waits for the rewards to be collected, or
 * refreshes at once. Boxes and cards are kept and refilled for the new day.
 */
#include "events/daily/missions/DailyMissionsAlert.h"

#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/daily/DailyMissionsData.h"
#include "data/player/UserData.h"
#include "engine/controls/LoadingBar.h"
#include "engine/events/Touch.h"
#include "events/EventSkeletons.h"
#include "events/competitive/race/parts/RaceChallengeBoxBubble.h"
#include "events/daily/DailyWords.h"
#include "events/daily/missions/DailyMissionsBox.h"
#include "events/daily/missions/DailyMissionsCard.h"
#include "events/daily/missions/DailyMissionsRewardAlert.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Bars.h"
#include "ui/words/Words.h"

#include <algorithm>

using namespace quarn2d;

namespace {

constexpr Frame kFrame{
    .background = {"DailyMissions/AlertBG/AlertBG24.webp", {-2.5f, 14.5f}},
    .scale = DeviceUtil::getDailyBonusScaleForPad,
    .block = Frame::kNoBlock,
    .keepsAnimation = true,
};
constexpr Button kClose{.frame = "DailyMissions/Close.png", .box = kCloseBox, .at = {1184.5f, 514}};
constexpr TextStyle kTitle{.size = Fit(108, (Ru | Zht)(102), (Zh | Ja | Ko)(100), De(82), Vi(90)),
                           .color = {206, 63, 0},
                           .shadow = {{255, 254, 128}, {0, -4}}};
constexpr Spot kTitleAt{0, Fit(675, (Zh | Ko)(677), (Zht | Ja)(673))};

constexpr const char* kBar = "DailyMissions/ProgressBar.webp";
constexpr Rect kBarMiddle(33, 15.5f, 72, 27);
constexpr Size kBarSize(1810, 62);
constexpr float kBarGrowTime = 0.5f;
// Any progress shows as so many per cent at least.
constexpr float kSliver = 3;
// The boxes share this stretch evenly, whatever points they ask for.
constexpr Vec2 kBoxesFrom(-925, 412);
constexpr float kBoxesLength = 1875;
constexpr int kBubbleZ = 20;

constexpr Size kRowSize(2087, 748);
// A row is two of these margins and a step between cards: four cards need 2 * 293.5 + 3 * 520 =
// 2147, slightly more than the 2087 on view, so the row scrolls from there on.
constexpr float kFirstCardX = 293.5f;
constexpr float kCardStep = 520;
constexpr float kSortsAfter = 1;

struct Edge {
    const char* frame;
    Vec2 at;
    // At -1 the picture is mirrored, which lets one mask serve both ends of the row.
    float scaleX = 1;
};
constexpr Edge kEdges[] = {
    {"DailyMissions/CornerRU.png", {1059, 186}},  {"DailyMissions/CornerRD.png", {1059, -548}},
    {"DailyMissions/CornerLU.png", {-1031, 186}}, {"DailyMissions/CornerLD.png", {-1031, -548}},
    {"DailyMissions/Mask.png", {1034, -183}},     {"DailyMissions/Mask.png", {-1004, -183}, -1},
};

DailyMissionsData* missions() { return DataManager::currentUser()->getDailyMissionsData(); }

// Of 100 points, 1 gives 3 per cent instead of 1, while 0 leaves the bar empty. Without a maximum
// the result is 0 too, which avoids dividing by zero.
float percentOf(int points) {
    const int most = missions()->getMaxActiveValue();
    return points > 0 && most > 0 ? std::max(points * 100.0f / most, kSliver) : 0;
}

}

DailyMissionsAlert::DailyMissionsAlert() = default;

DailyMissionsAlert::~DailyMissionsAlert() { clearRewardAlert(); }

void DailyMissionsAlert::loadResources() {
    resources.load({.sheets = {"DailyMissions/DailyMissions", "Common/TreasureCountdown", "Common/RewardIcon"},
                    .dropOnly = {"DailyMissions/AlertBG/Button17.webp", "DailyMissions/AlertBG/Button18.webp", kBar},
                    .spines = {EventSkeletons::DailyChallengeGitAni, EventSkeletons::DailyChallengeRewardAni}});
}

bool DailyMissionsAlert::init() {
    if (!initFrame(kFrame)) return false;
    missions()->setShouldReminder(false);
    addCloseButton(kClose);
    put(container, text("DailyMissions.Title", kTitle), kTitleAt);
    addActivityBar();
    reloadActiveBoxes();
    // Needs the bar made by addActivityBar, and sets it at once, without growing.
    setActiveProgress(missions()->getActiveValue());
    addScrollLayer();
    reloadAllMissions();
    addEdges();
    countdown = put(container, TreasureCountdown::create(0, CountdownType::DailyMissions), {22, -682});
    updateTime();

    const Size size = container->getContentSize() * alertContainerScale();
    const Vec2 corner = pointIn(this, {48, 25}) - Vec2(size) / 2;
    addTouchBlock(corner.x, corner.y, 0.95f * size.width, 0.95f * size.height + fitted(60));
    return true;
}

void DailyMissionsAlert::addActivityBar() {
    put(container, frame("DailyMissions/FireProgress.png"), {-928, 402.5f});
    activityBar = put(container, stretchedBar(kBar, kBarMiddle, kBarSize), {44, 400});
}

void DailyMissionsAlert::addScrollLayer() {
    scrollLayer = QNScrollLayer::create(fitted(kRowSize));
    scrollLayer->setAnchorIgnoredForPosition(false);
    scrollLayer->setDirection(QNScrollLayer::Direction::Horizontal);
    scrollLayer->setSwallowTouch(false);
    scrollLayer->beginDraggingCallback = [this](QNScrollLayer*) { hideBoxBubble(); };
    put(container, scrollLayer, {15.5f, -183});
}

void DailyMissionsAlert::addEdges() {
    for (const Edge& edge : kEdges) put(container, frame(edge.frame), edge.at)->setScaleX(edge.scaleX);
}

void DailyMissionsAlert::didShow() {
    AlertTouchBase::didShow();
    updateTime();
}

void DailyMissionsAlert::onEnter() {
    AlertTouchBase::onEnter();
    if (!QNDateOnline::isUpdated()) QNDateOnline::addSuccessListener(this, [this](QNDate*) { updateTime(); });
}

void DailyMissionsAlert::onExit() {
    // The listener holds a bare pointer to this alert, so it must not stay behind.
    QNDateOnline::removeAllListenersForTarget(this);
    AlertTouchBase::onExit();
}

void DailyMissionsAlert::close() {
    // The bar counts as growing for as long as updatingProgress is scheduled.
    if (!isScheduled(&DailyMissionsAlert::updatingProgress)) leave(Bar::ShownAfter);
}

// The player has seen what can be claimed, so nothing has to fly to the home screen's button.
void DailyMissionsAlert::playExit() { missions()->synReminderNum(); }

void DailyMissionsAlert::onTouchEnded(Touch* touch, Event* event) {
    // While a bubble is open, a touch only closes it and goes no further.
    if (bubble) return hideBoxBubble();
    AlertTouchBase::onTouchEnded(touch, event);
}

void DailyMissionsAlert::reloadActiveBoxes() {
    const RefVector<DailyMissionBoxData>& records = missions()->getAllBoxes();
    const auto pressed = [this](MenuItem* box) { boxAction(static_cast<DailyMissionsBox*>(box)); };
    while (boxes.size() < records.size()) boxes.push_back(put(menu, DailyMissionsBox::create(pressed, nullptr)));
    for (int i = 0; DailyMissionsBox * box : boxes) {
        DailyMissionBoxData* record = records.at(i++);
        box->reload(record);
        box->setVisible(record != nullptr);
        // The index has already moved on, so the first box stands one step in and the last at the
        // very end: five boxes are 375 apart, from x = -550 to 950.
        if (record) shift(box, kBoxesFrom + Vec2(i * kBoxesLength / records.size(), 0));
    }
    updateBoxes();
}

void DailyMissionsAlert::updateBoxes() {
    for (DailyMissionsBox* box : boxes) {
        const DailyMissionBoxData* record = box->getBoxData();
        if (!record) continue;
        // Claimed is asked first, so a box already opened never lights up again, however many
        // points there are.
        if (record->isClaimed()) {
            box->showOpenIdle();
        } else if (missions()->isBoxCanClaim(record)) {
            box->showLight();
        } else {
            box->showClose();
        }
    }
}

void DailyMissionsAlert::setActiveProgress(float value) {
    displayedActivity = value;
    // The bar moves by whole points, while displayedActivity keeps the fraction; otherwise small
    // steps would be lost from frame to frame.
    activityBar->setPercent(percentOf(static_cast<int>(value)));
}

void DailyMissionsAlert::updatingProgress(float delta) {
    const float target = missions()->getActiveValue();
    // The cap returns the target itself, so the exact comparison below is sure to become true and
    // end the growth.
    setActiveProgress(std::min(displayedActivity + growth * delta, target));
    if (displayedActivity == target) unschedule(&DailyMissionsAlert::updatingProgress);
}

void DailyMissionsAlert::reloadAllMissions() {
    const RefVector<MissionData> sorted = missions()->getAllMissionsSorted();
    const float length = 2 * kFirstCardX + kCardStep * (static_cast<float>(sorted.size()) - 1);
    // A short row is widened to the view and its cards are centred: three cards need 1627, which
    // leaves 230 on each side and puts the first at 523.5.
    const float width = std::max(length, kRowSize.width);
    scrollLayer->setScrollSize(fitted(Size(width, kRowSize.height)));

    // Cards left over from a longer list stay hidden, ready to be used again.
    for (DailyMissionsCard* card : cards) card->setVisible(false);
    for (std::size_t i = 0; MissionData * mission : sorted) {
        if (i == cards.size()) {
            DailyMissionsCard* card = DailyMissionsCard::create(mission);
            // This also skips the ++i below, so a mission without a card leaves no gap, and
            // cards[i] stays within the list.
            if (!card) continue;
            card->playCallback = [this](DailyMissionsCard* it) { onMissionPlay(it); };
            card->claimCallback = [this](DailyMissionsCard* it) { onMissionClaim(it); };
            cards.push_back(put(scrollLayer, card));
        } else {
            cards[i]->reload(mission);
        }
        cards[i]->setVisible(true);
        cards[i]->setPosition(fitted(kFirstCardX + (width - length) / 2 + i * kCardStep, kRowSize.height / 2 + 8.5f));
        ++i;
    }
}

void DailyMissionsAlert::onMissionClaim(const DailyMissionsCard* card) {
    hideBoxBubble();
    if (!card->getMissionData()->isComplete()) return;
    missions()->claimMission(card->getMissionData());
    updateBoxes();
    // Worked out after the claim, from what the bar shows to the new value: from 20 to 50 points
    // it grows by 60 a second. A claim made during the growth spreads the remaining distance over
    // a fresh half second.
    growth = (missions()->getActiveValue() - displayedActivity) / kBarGrowTime;
    if (growth > 0 && !isScheduled(&DailyMissionsAlert::updatingProgress))
        schedule(&DailyMissionsAlert::updatingProgress);
    // A further claim puts off the sorting, so the cards keep their places until a second after
    // the last one.
    stopActionByTag(kUpdateMissionsActionTag);
    runAfter(this, kSortsAfter, [this] { reloadAllMissions(); })->setTag(kUpdateMissionsActionTag);
}

void DailyMissionsAlert::onMissionPlay(const DailyMissionsCard* card) {
    hideBoxBubble();
    dismissMissionID = card->getMissionData()->getMissionID();
    close();
}

void DailyMissionsAlert::boxAction(DailyMissionsBox* box) {
    if (box->getBoxStatus() == DailyMissionsBox::Status::Opened) return;
    playButtonSound();
    // Must be read before hideBoxBubble clears bubbleBox. It makes a second press on the same
    // closed box just close its bubble.
    const bool hadBubble = box == bubbleBox;
    hideBoxBubble();
    if (box->getBoxStatus() == DailyMissionsBox::Status::Closed) {
        if (!hadBubble) showBoxBubble(box);
        return;
    }
    box->showOpen();
    if (!missions()->isBoxCanClaim(box->getBoxData())) return;
    // The box is claimed before its reward is shown, so the claim doesn't depend on how that alert
    // ends.
    box->getBoxData()->claimBox();
    showRewardAlert({box->getBoxData()});
}

void DailyMissionsAlert::showBoxBubble(DailyMissionsBox* box) {
    bubbleBox = box;
    bubble = put(container, RaceChallengeBoxBubble::create(box->getBoxData()->getRewards(), true), {},
                 {.anchor = At::Top, .z = kBubbleZ});
    bubble->setPosition(box->getPosition() + fitted(0, -80));
    popIn(bubble);
}

void DailyMissionsAlert::hideBoxBubble() {
    bubbleBox = nullptr;
    // The member is emptied before the bubble has gone, so touches no longer count it as open and
    // a new one can be made while the old one leaves.
    Node* leaving = std::exchange(bubble, nullptr);
    popOut(leaving, {.done = [leaving] { leaving->removeFromParent(); }});
}

void DailyMissionsAlert::showRewardAlert(const RefVector<DailyMissionBoxData>& opened) {
    clearRewardAlert();
    rewardAlert = DailyMissionsRewardAlert::create(opened);
    if (!rewardAlert) return;
    rewardAlert->didDismissCallback = [this](QNAlertBase*) { clearRewardAlert(); };
    // The reward alert is shown beside this one, not inside it, so it can outlast it.
    rewardAlert->showInNode(getParent());
}

void DailyMissionsAlert::clearRewardAlert() {
    if (!rewardAlert) return;
    // Both callbacks hold a bare pointer to this alert. They are cut before the reference is
    // dropped, as the scene may still keep the reward alert alive; the destructor relies on this
    // as well.
    rewardAlert->rewardsClaimedCallback = nullptr;
    rewardAlert->didDismissCallback = nullptr;
    rewardAlert = nullptr;
}

void DailyMissionsAlert::updateTime(float) {
    // Asks for the time once per alert at most, and not while another request is under way.
    if (!QNDateOnline::isUpdated() && !QNDateOnline::isUpdating() && !std::exchange(timeRequested, true))
        QNDateOnline::updateServerTime();
    const bool isLocal = missions()->isRefreshWithLocalTime();
    const std::optional<double> now = isLocal ? DateUtil::now() : DateUtil::serverTime();
    countdown->setVisible(now.has_value());
    // Without server time there is nothing to compare, so the countdown stays hidden until the
    // listener or a later call gets here again.
    if (!now) return;

    const double end = missions()->getRefreshDate();
    countdown->setIsServerTime(!isLocal);
    countdown->setEndDateAndUpdate(end);
    // The tick ends with the day, which keeps the settling below from being started again by every
    // tick. refreshDailyMission turns it back on.
    tickWhile(this, *now <= end, &DailyMissionsAlert::updateTime);
    if (*now <= end) return countdown->playCountdownSpine();
    countdown->stopCountdownSpine();
    // Nothing is settled while the alert moves or has no parent, as during init. didShow calls
    // again, which makes up for a day that ended in the meantime.
    if (isMoving() || !getParent()) return;
    if (missions()->hasBoxCanClaim()) return settleDay();
    refreshDailyMission();
}

// Claims for the player all that the day has earned. The next one begins when that has been collected.
void DailyMissionsAlert::settleDay() {
    // Missions come before boxes, because the points they bring can put further boxes within
    // reach.
    for (DailyMissionsCard* card : cards) {
        if (!card->isVisible() || !card->getMissionData()->canClaim()) continue;
        missions()->claimMission(card->getMissionData());
        card->showComplete();
    }
    setActiveProgress(missions()->getActiveValue());
    updateBoxes();

    RefVector<DailyMissionBoxData> opened;
    for (DailyMissionsBox* box : boxes) {
        DailyMissionBoxData* record = box->getBoxData();
        if (!record || record->isClaimed() || !missions()->isBoxCanClaim(record)) continue;
        opened.append(record);
        // Claimed at once, although the rewards of all these boxes are then shown together in one
        // alert.
        record->claimBox();
        box->showOpen();
    }
    if (opened.empty()) return;
    showRewardAlert(opened);
    // Set only now, because showRewardAlert makes a new alert, or none if creating it fails.
    // Collecting the rewards is what begins the next day.
    if (rewardAlert) rewardAlert->rewardsClaimedCallback = [this](DailyMissionsRewardAlert*) { refreshDailyMission(); };
}

void DailyMissionsAlert::refreshDailyMission() {
    // If the data refuses to refresh, the old day stays on view and the tick stays off.
    if (!missions()->refresh()) return;
    hideBoxBubble();
    reloadActiveBoxes();
    reloadAllMissions();
    setActiveProgress(missions()->getActiveValue());
    tickWhile(this, true, &DailyMissionsAlert::updateTime);
    missions()->save();
}
