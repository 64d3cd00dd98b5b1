/*
 * Draws the share of a room's slots that are complete as a bar and a counter, with a gift button
 * that opens the reward bubble. init builds the nodes once; updateProgress then reads the counts
 * from the RoomData again, so it has to be called after a slot is completed for the display to
 * follow. The bubble is left to GiftBubble, which makes it on the first tap.
 */
#include "rooms/quickchange/QuickChangeProgress.h"

#include "engine/controls/LoadingBar.h"
#include "engine/controls/Menu.h"
#include "framework/core/QNNumber.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/RoomDetailBubble.h"
#include "ui/words/Words.h"

using quarn2d::QNNumber;

namespace {

constexpr const char* kBar = "MainLayer/QuickChangeBar.webp";
constexpr Rect kBarStretched{37, 35, 72, 6};
constexpr Size kBarSize{840, 83};
constexpr float kLeastShown = 5, kShownRange = 89;
constexpr float kFillTime = 0.3f;

constexpr DigitStyle kCounter{"MainRoomLayer/QuickChange/ProgressNum/", -3, 10};
constexpr Button kGift{.frame = "MainRoomLayer/QuickChange/Gift.png", .at = {449, 10.5f}};

}

// Empty and full are exact, and what lies between is squeezed into 5 to 94: 50 gives 50 / 100 * 89
// + 5 = 49.5, 1 gives 5.89 and 99 gives 93.11.
float QuickChangeProgress::calcPercent(float percent) {
    if (percent < 0 || QNNumber::isFloatEqual(percent, 0)) return 0;
    if (percent > 100 || QNNumber::isFloatEqual(percent, 100)) return 100;
    return percent / 100 * kShownRange + kLeastShown;
}

QuickChangeProgress::QuickChangeProgress() = default;

QuickChangeProgress::~QuickChangeProgress() = default;

bool QuickChangeProgress::init(RoomData* room) {
    if (!room || !Node::init()) return false;
    roomData = room;
    resources.load({.sheets = {"Common/RewardIcon"}, .dropOnly = {kBar}});
    setOpacityCascading(true);
    Sprite* background = frame("MainRoomLayer/QuickChange/ProgressBG.png");
    setContentSize(background->getContentSize());
    put(this, background);

    progressBar = put(this, LoadingBar::create(kBar, barPercent()), {603, 106}, {.from = At::BottomLeft});
    if (progressBar) {
        progressBar->setNineSlice(true);
        progressBar->setMiddle({fitted(kBarStretched.origin), fitted(kBarStretched.size)});
        progressBar->setContentSize(fitted(kBarSize));
    }
    progressLabel = put(this, digits("", kCounter), {600, 109}, {.from = At::BottomLeft});
    put(this, frame("MainRoomLayer/QuickChange/Change.png"), {-433, 2});
    giftItem = putButton(putMenu(this), kGift, [this] { detailAction(); });
    updateProgress();
    return true;
}

// 3 of 12 slots are 25 percent, drawn as 27.25. A room without slots gives 0 instead of a division
// by zero.
float QuickChangeProgress::barPercent() const {
    const auto total = static_cast<float>(roomData->getTotalSlotCount());
    return total > 0 ? calcPercent(static_cast<float>(roomData->getCompleteSlotCount()) * 100 / total) : 0;
}

void QuickChangeProgress::updateProgress() {
    // The bar glides to its new length over 0.3 s, while the counter jumps at once.
    if (progressBar) progressBar->runAction(progressTo(kFillTime, barPercent()));
    progressLabel->setString(std::to_string(roomData->getCompleteSlotCount()) + " s " +
                             std::to_string(roomData->getTotalSlotCount()));
}

void QuickChangeProgress::detailAction() {
    detailBubble.toggle(this, giftItem, [this] { return RoomDetailBubble::create(roomData, true); });
}
