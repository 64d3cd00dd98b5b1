/*
 * Shows what a balloon carries and hands it over once a video has been watched. init() lays out
 * the item in a bubble and the video button, then attaches a VideoFlow. A tap starts that flow,
 * and its callbacks either refresh the button or lead to the reward. The reward is looked up
 * through the node whenever it is needed, and so the dialog holds a reference to the node.
 */
#include "merge/dialogs/offers/MergeBalloonAlert.h"

#include "merge/dialogs/offers/MergeBalloonButton.h"
#include "merge/dialogs/offers/OfferBubble.h"
#include "merge/dialogs/rewards/MergeNormalRewardAlert.h"
#include "merge/model/MergeData.h"
#include "merge/model/flying/MergeFlyData.h"
#include "merge/view/MergeItemSheets.h"
#include "store/VideoReport.h"
#include "ui/home/HomeBar.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.background = {"Merge/AlertBG/AlertBG34.webp", {0, -15}},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.shift = -30, .extra = 60}};
constexpr Button kClose{.picture = "Alert/AlertBG/Close0.webp", .box = kCloseBox, .at = {715.5f, 460}};
constexpr const char* kBanner = "Merge/AlertBG/TitleBG6.webp";
constexpr const char* kPanel = "Merge/MergeAirShip/ADBG.webp";
constexpr Spot kBannerAt{0, 553.5f}, kPanelAt{0, 70.5f}, kButtonAt{0, -545};
constexpr TextStyle kTitle = edged(Fit(96, Ru(87), Vi(84), Tr(93), Th(100)), {10, 100, 192}, 5, {0, -3});
constexpr Spot kTitleAt{0, Fit(9.5f, (Zht | Ja | Vi)(6))};
constexpr Spot kBubbleAt{-5, 39.5f}, kVideoSignAt{307.5f, -148};
constexpr float kBubbleInset = 70;
constexpr TextStyle kInfo{.size = Fit(67, (Ja | Vi)(64), Th(72)),
                          .color = {213, 115, 61},
                          .shadow = {Color4::White, {0, -4}},
                          .wrap = Fit(1000, (Ru | Ko)(1120), Fr(1080), Tr(1330)),
                          .lineSpacing = Fit(-5, Ja(-12))};
constexpr Spot kInfoAt{Fit(0, Zh(16), Zht(12)), Fit(-336, Ja(-341))};

}

bool MergeBalloonAlert::init(MergeBalloonNode* tapped) {
    node = tapped;
    // This must come before addPanel(), which reaches the balloon through the node without another
    // check.
    if (!node) return false;
    resources.load(
        {.sheets = {"Merge/MergeAirShip/MergeAirShip", kMergeItemSheet1, kMergeItemSheet2},
         .dropOnly = {kBanner, kPanel, MergeBalloonButton::kFreePicture, MergeBalloonButton::kLoadingPicture}});
    if (!initFrame(kFrame)) return false;
    addCloseButton(kClose);
    put(put(container, picture(kBanner), kBannerAt), text("MergeAdBubble.Title", kTitle.wrapped(layoutWindow().width)),
        kTitleAt);
    addPanel();
    put(container, text("MergeAdBubble.Info", kInfo), kInfoAt);
    // The button has to exist before the flow is attached, since the refresh callback uses
    // videoButton without a null check.
    videoButton = put(menu, MergeBalloonButton::create([this](Ref*) { buttonAction(); }), kButtonAt);
    // The video's end may be told after the reward, when the dialog is already on its way out.
    video = VideoFlow::attach(this, {.refresh = [this] { videoButton->updateButtonStatus(); },
                                     .refused = VideoFlow::nothing,
                                     .reward = [this] { rewardWithAdVideoCompleted(); }});
    return true;
}

// A reward without a merge item counts as none, so callers can use getMergeItem() of the result
// unchecked.
Reward* MergeBalloonAlert::getReward() const {
    Reward* reward = node->getBalloon()->getMergeItemReward();
    return reward && reward->getMergeItem() ? reward : nullptr;
}

void MergeBalloonAlert::addPanel() {
    Sprite* panel = put(container, picture(kPanel), kPanelAt);
    OfferBubble* bubble = put(panel, OfferBubble::create("MergeAirShip/Bubble2.png"), kBubbleAt);
    // Without a reward the glass stays empty. A single item shows no number, while three show x3.
    if (const Reward* reward = getReward()) {
        bubble->showItem(reward->getMergeItem(), kBubbleInset);
        if (reward->getNum() > 1) bubble->showCount(reward->getNum());
    }
    put(panel, frame("MergeAirShip/Video.png"), kVideoSignAt);
}

void MergeBalloonAlert::buttonAction() {
    playButtonSound();
    video->start();
}

// Marks the node as finished, counts the video and starts closing before the reward is looked at,
// so a balloon with nothing to give is used up as well. The reward dialog opens in this dialog's
// parent. The video is reported with or without a reward, and its number is read after
// flyingBalloonWatched().
void MergeBalloonAlert::rewardWithAdVideoCompleted() {
    node->setStatus(MergeBalloonNode::Status::Finished);
    MergeBalloonData* balloons = MergeData::current()->getFlyData()->getBalloonData();
    balloons->flyingBalloonWatched();
    close();
    if (Reward* reward = getReward()) {
        MergeNormalRewardAlert::grantAndShow(reward, getParent());
        HomeBar::notifyHideItems();
    }
    reportStoreVideo(TAVideoAdScene::MergeBalloon, balloons->getWatchedNum());
}
