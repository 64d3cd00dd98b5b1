/*
 * Shows a room's completion as a bar, a figure and a gift button that opens a bubble. Every change
 * of the figure goes through `setPercent`: directly on `reload`, or step by step from the
 * scheduled `fill` when the room data event arrives. `detailOpen` says whether the bubble is
 * wanted, `detailAppearing` whether it is still popping in, and `hideDetail` ends both.
 */
#include "home/items/MainProgressItem.h"

#include "engine/controls/LoadingBar.h"
#include "engine/controls/Menu.h"
#include "framework/core/events/QNEventCenter.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/RoomDetailBubble.h"
#include "ui/buttons/ItemParts.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace {

constexpr Spot kFillAt{-15, 0};
constexpr float kFillTime = 0.36f;
constexpr float kGiftX = 690;
// Of the bar's height.
constexpr float kGiftHeight = 0.56f;
constexpr float kBubbleGap = 5;

}

MainProgressItem::MainProgressItem() = default;

MainProgressItem::~MainProgressItem() = default;

bool MainProgressItem::init(RoomData* room) {
    resources.load({.sheets = {"Common/RewardIcon"}});
    if (!Node::init()) return false;
    setOpacityCascading(true);
    Sprite* track = frame("MainRoomLayer/ProgressBG.png");
    setContentSize(track->getContentSize());
    put(this, track);
    LoadingBar* filling = LoadingBar::create("MainLayer/ProgressBar.webp", 100);
    // If the picture gives no bar, an empty one takes its place, since `bar` is used later without
    // a check.
    bar = put(track, filling ? filling : LoadingBar::create(), kFillAt);
    percentLabel = put(track, digits("", {"MainRoomLayer/ProgressNum/"}));
    gift = putButton(putMenu(this), frame("MainRoomLayer/Gift.png"), {}, [this] { detailAction(); });
    gift->setPosition(fitted(kGiftX), getContentSize().height * kGiftHeight);
    markPlace(gift, Place::RoomGift);

    originScale = DeviceUtil::getMapButtonScaleForPad();
    setScale(originScale);
    reload(room);
    listen(this, kEventLanguageChanged, [this] { languageChanged(); });
    listen(this, kEventRoomDataChanged, [this] { updatePercent(false); });
    return true;
}

void MainProgressItem::notifyRoomDataChanged() {
    quarn2d::QNEventCenter::sharedInstance()->postEvent(kEventRoomDataChanged);
}

void MainProgressItem::reload(RoomData* room) {
    roomData = room;
    updatePercent(true);
}

void MainProgressItem::updatePercent(bool atOnce) {
    fillTarget = roomData ? roomData->getCompletePercent() : 0;
    if (atOnce || !roomData) return setPercent(fillTarget);
    // The new run starts from what the bar shows now, so a change during a fill causes no jump.
    fillStart = bar->getPercent();
    fillElapsed = 0;
    schedule(&MainProgressItem::fill);
}

void MainProgressItem::fill(float delta) {
    fillElapsed = std::min(fillElapsed + delta, kFillTime);
    // `min` clamps the last step to exactly kFillTime, so the comparison of floats holds and the
    // bar ends on its target.
    if (fillElapsed == kFillTime) unschedule(&MainProgressItem::fill);
    // Eases in and out along a cosine: from 20 to 60, half the time gives a factor of 0.5 and so
    // 40.
    setPercent(
        std::lerp(fillStart, fillTarget, (1 - std::cos(std::numbers::pi_v<float> * fillElapsed / kFillTime)) / 2));
}

void MainProgressItem::setPercent(float percent) {
    const long whole = std::lround(percent);
    percentLabel->setString(std::to_string(whole) + "%");
    bar->setPercent(percent);
    // The rounded figure decides, so 99.5 counts as full. The callback is taken out before it
    // runs, which keeps later calls from repeating it and lets it set a successor.
    if (whole == 100 && roomData && roomData->isComplete() && completeCallback)
        std::exchange(completeCallback, nullptr)();
}

void MainProgressItem::detailAction() {
    // Taps are ignored while the bubble pops in.
    if (detailAppearing) return;
    if (detailOpen) {
        hideDetail();
        return HomeBar::notifyHideProgress();
    }
    detailOpen = true;
    showDetailBubble();
}

void MainProgressItem::showDetailBubble() {
    if (!detailBubble) {
        detailBubble = put(this, RoomDetailBubble::create(roomData, false), {}, {.anchor = At::Bottom});
        if (!detailBubble) return;
        detailBubble->setPosition(gift->getPosition() +
                                  Vec2(0, gift->getContentSize().height / 2 + fitted(kBubbleGap)));
    }
    detailAppearing = true;
    popIn(detailBubble, {.done = [this] { detailAppearing = false; }});
}

void MainProgressItem::hideDetail() {
    if (!std::exchange(detailOpen, false)) return;
    detailAppearing = false;
    popOut(detailBubble);
}

void MainProgressItem::showGift() { gift->setVisible(true); }

void MainProgressItem::hideGift() {
    hideDetail();
    gift->setVisible(false);
}

void MainProgressItem::languageChanged() {
    // Dropped rather than updated; the next opening builds another in the new language.
    if (detailBubble) std::exchange(detailBubble, nullptr)->removeFromParent();
    detailAppearing = false;
}
