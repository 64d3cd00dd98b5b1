/*
 * Runs the lucky wheel from the press of the button to the reward and keeps the button's face, the
 * girl's words and the gift's bar in step. A press leads through a free spin, a video or the
 * tracking question to spinTheWheel; the wheel answers with onSpinFinish, which counts the spin
 * and hands its reward to the reward layer. The player's tap there sends a light to the gift,
 * whose bar climbs and, once full, calls onGainGift to show the prizes on the same layer. Counts
 * and waiting times stay in SpinData, and updateSpinStatus reads them afresh at each call, so a
 * change there needs a call here to be seen.
 */
#include "events/daily/spin/LuckySpinAlert.h"

#include "app/ads/AdConsentCallback.h"
#include "app/ads/AdManager.h"
#include "data/DataManager.h"
#include "data/daily/MissionID.h"
#include "data/daily/SpinData.h"
#include "data/player/UserData.h"
#include "events/EventSkeletons.h"
#include "events/ProgressLight.h"
#include "events/daily/DailyWords.h"
#include "events/daily/spin/ConsentBubble.h"
#include "events/daily/spin/LuckyRewardLayer.h"
#include "events/daily/spin/LuckySpinButton.h"
#include "events/daily/spin/LuckySpinGift.h"
#include "events/daily/spin/LuckySpinHelp.h"
#include "events/daily/spin/LuckySpinWheel.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "settings/consent/PersonalizedAdsAlert.h"
#include "store/VideoReport.h"
#include "ui/actions/Entrances.h"
#include "ui/actions/Slides.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/time/ClockText.h"
#include "ui/words/Skeletons.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr Frame kFrame{
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = Frame::kNoBlock,
    .silent = true,
    .ownEntrance = {.time = 0.6f, .shadowTime = 0.5f},
    .ownExit = {.time = 0.6f, .shadowTime = 0.6f},
};
constexpr TextStyle kTitle{
    .size = Fit(102, (Ru | Fr | Vi)(82), (Pt | Ja)(93), (Es | It)(80), (Zh | Ko)(98), Zht(100), Id(72)),
    .gradient = {{255, 253, 101}, {255, 204, 0}},
    .outline = {{175, 0, 0}, 7},
    .shadow = {{175, 0, 0}, {0, -2}}};
constexpr Spot kTitleAt{
    0, Fit(56, (Ru | Th)(46), (Pt | Fr)(44), (Es | It | Ja | Id)(42), Zht(48), (De | Tr)(53), Ko(54), Vi(40))};
constexpr Button kHelp{.frame = "LuckySpinAlert/Help.png"};
constexpr Button kClose{.frame = "LuckySpinAlert/Close.png", .box = kCloseBox};

// One side's curtain: `side` is the sign that is multiplied by half the window's width, so -1
// hangs it at the left edge and 1 at the right.
struct Curtain {
    float side;
    UISpineAnimationID show;
    UISpineAnimationID dismiss;
};
// In the order of the member `curtains`; both are walked with one index, so the two must keep the
// same length and order.
constexpr Curtain kCurtains[] = {{.side = -1, .show = UISpineAnimationID{3}, .dismiss = UISpineAnimationID{5}},
                                 {.side = 1, .show = UISpineAnimationID{4}, .dismiss = UISpineAnimationID{6}}};
// Only the area that addCurtains blocks for touches comes from this size, not the size at which
// the skeletons are drawn.
constexpr Size kCurtainSize(720, 1000);

constexpr const char* kCalmGirl = "LuckySpinAlert/Girl1.png";
constexpr const char* kExcitedGirl = "LuckySpinAlert/Girl2.png";
constexpr const char* kGirlBubble = "Alert/LuckySpin/GirlBubble.webp";

struct Talk {
    const char* key;
    Fit size;
    Fit width;
    // How far the words stand above the middle of the bubble, unless a row gives its own value.
    Fit y = 30;
};
// By GirlTalkType.
constexpr Talk kTalks[] = {
    {"LuckySpin.Info.Free", Fit(56, (Chinese | Th)(70)), Fit(520, Pt(390), Ko(350))},
    {"LuckySpin.Info.CoolTime", Fit(56, Chinese(54), Vi(53), Th(63)),
     Fit(520, (Chinese | Ko)(400), Vi(480), Tr(500), Th(380), Id(460))},
    {"LuckySpin.Info.Watch", Fit(56, (Chinese | Ja | Id)(54), Vi(48), Th(63)),
     Fit(520, Es(530), (Vi | Th)(550), Id(560))},
    {"LuckySpin.Info.Tomorrow", Fit(56, (Chinese | Vi)(54), Ja(53), Th(63), Id(50)), Fit(520, Tr(580), Id(480)),
     Fit(30, (Ru | De)(35), Id(32))},
};
// Size and width come from the row in kTalks; the 56 here serves just the empty label until the
// first reloadGrilTalk.
constexpr TextStyle kTalk{.size = 56, .color = {185, 98, 17}};

constexpr float kStreakTime = 0.8f;
// Below kRewardLayerZ, as both are children of the dialog: the light passes beneath whatever the
// reward layer shows.
constexpr int kStreakZ = 15;
constexpr int kRewardLayerZ = 20;
constexpr float kConsentOfferAfter = 1;

SpinData* spins() { return user()->getSpinData(); }

float safeLeft() { return unfitted(QNResolutionManager::getSafeLeftEdge()); }
float safeRight() { return unfitted(QNResolutionManager::getSafeRightEdge()); }

}

// Defined here because the header merely declares PersonalizedAdsAlert, and its RefPtr member
// needs the whole type wherever the dialog is built or destroyed.
LuckySpinAlert::LuckySpinAlert() = default;

// The tracking question is shown in the parent node and can outlive the dialog; its callback holds
// `this` and has to be taken away first.
LuckySpinAlert::~LuckySpinAlert() { clearPersonalizedAdsAlert(); }

void LuckySpinAlert::loadResources() {
    resources.load({.sheets = {"Alert/LuckySpin/LuckySpinAlert", "Common/RewardIcon"},
                    .dropOnly = {"Alert/LuckySpin/GiftBar.webp", "Alert/LuckySpin/GiftBubble.webp", kGirlBubble,
                                 ProgressLight::kTail, ProgressLight::kHead, kConsentButtonFile, kConsentBubbleFile},
                    .spines = {EventSkeletons::LuckySpinDisplayAni, EventSkeletons::LuckySpinRewardAni,
                               EventSkeletons::LuckySpinGiftAni, EventSkeletons::LuckySpinHelpAni},
                    .armatures = {UIAnimationID::RewardStarsExplode, UIAnimationID::MapItemLight}});
}

// The parts come first and the status last, since updateSpinStatus already reaches for the wheel,
// the button and the girl's label. Passing true there also asks for the first video.
bool LuckySpinAlert::init() {
    if (!initFrame(kFrame)) return false;
    container->setContentSize(getContentSize());
    container->setScale(alertContainerScale());
    addTitle();
    addCurtains();
    addGirl();
    addWheelAndGift();
    addButtons();
    listenToAds();
    updateSpinStatus(true);
    return true;
}

void LuckySpinAlert::addTitle() {
    // A child of the dialog and not of the container, so it has to take on the container's scale
    // itself. The same goes for the girl.
    titleBG = put(this, frame("LuckySpinAlert/TitleBG.png"), {0, -10},
                  {.from = At::Top, .anchor = At::Top, .scale = alertContainerScale()});
    put(titleBG, text("LuckySpin.Title", kTitle), kTitleAt);
    addTouchBlock(titleBG);
}

void LuckySpinAlert::addCurtains() {
    const float scale = alertContainerScale();
    const Vec2 corner = Vec2(layoutWindow()) / 2;
    const Size size = fitted(kCurtainSize) * scale;
    for (std::size_t i = 0; i < curtains.size(); ++i) {
        const float x = kCurtains[i].side * corner.x;
        // At scale 1 the skeleton stands at middle height. A smaller scale lifts it: at 0.8 with a
        // half height of 1000, by 200 of the container's units.
        curtains[i] = putSkeleton(container, EventSkeletons::LuckySpinDisplayAni, {x, (1 - scale) * corner.y});
        // The blocked area is reckoned in the dialog, outside the container, hence the scale on x.
        // It hangs from the top edge and is centred on the window's side, so half of its width
        // lies outside.
        const Vec2 top = pointIn(this, {x * scale, 0}, {.from = At::Top});
        addTouchBlock(top.x - size.width / 2, top.y - size.height, size.width, size.height);
    }
}

void LuckySpinAlert::addGirl() {
    // The girl's distance to the left of the middle, chosen by the shape of the window.
    const float fromMiddle = byShape({{R1620x2160, 720}, {R1620x2430, 750}, {R1620x2880, 950}, {R1620x3888, 1000}});
    girl = put(this, frame(kCalmGirl), {-fromMiddle, 0},
               {.from = At::Bottom, .anchor = At::Bottom, .scale = alertContainerScale()});
    girlBubble = put(girl, picture(kGirlBubble), {0, -40}, {.from = At::Top, .anchor = {0.23f, 0}});
    girlLabel = put(girlBubble, literal("", kTalk));
    addTouchBlock(girl);
}

void LuckySpinAlert::addWheelAndGift() {
    wheel = put(container, LuckySpinWheel::create([this](Reward* reward) { onSpinFinish(reward); }), {0, 10});
    // The container's scale is divided out so that the gift hangs from the window's top edge: with
    // a half height of 1000 and a scale of 0.8 it is put at 1250, which shows at 1000.
    gift = put(container, LuckySpinGift::create([this] { onGainGift(); }),
               {1020, layoutWindow().height / 2 / alertContainerScale()}, {.anchor = At::Top});
    addTouchBlock(wheel);
    addTouchBlock(gift);
}

// They keep their distance from the window's edges, whatever the container's scale.
void LuckySpinAlert::addButtons() {
    const float scale = alertContainerScale();
    // Distances in the window are divided by the scale because the container multiplies them
    // again: with a half width of 810 and a scale of 0.8, (810 - 111) / 0.8 gives 873.75, which
    // shows as 699 from the middle.
    const Vec2 corner = Vec2(layoutWindow()) / 2;
    const float safeTop = unfitted(QNResolutionManager::getSafeTopEdge());
    helpItem = addButton(kHelp.movedTo({safeLeft() - (corner.x - 122) / scale, (corner.y - 109) / scale - safeTop}),
                         [this] { helpAction(); });
    closeItem =
        addCloseButton(kClose.movedTo({(corner.x - 111) / scale - safeRight(), (corner.y - 98) / scale - safeTop}));
    spinButton = put(container, LuckySpinButton::create([this] { watchAction(); }), {0, -704 / scale});
}

void LuckySpinAlert::listenToAds() {
    // A video that has come in changes the button and makes the bubble about consent pointless, as
    // that is offered only for want of a video.
    const auto loaded = [this] {
        updateSpinStatus(false);
        popOut(consentBubble);
    };
    // Only a refusal passes true and so asks for another video; the other two merely redraw the
    // status. The reward of a watched video is the spin itself.
    video = VideoFlow::attach(this, {.refresh = [this] { updateSpinStatus(false); },
                                     .loaded = loaded,
                                     .refused = [this] { updateSpinStatus(true); },
                                     .reward = [this] { spinTheWheel(); }});
    // The delayed calls run on the dialog, like the others here that capture `this`.
    listen(this, kAdConsentCallbackEventUMPDidObtain,
           [this] { runAfter(this, 0.1f, [this] { consentUMPDidObtain(); }); });
    listen(this, kAdConsentCallbackEventUMPUpdateAlertDidCache,
           [this] { runAfter(this, kConsentOfferAfter, [this] { checkDisplayUMPConsent(); }); });
}

void LuckySpinAlert::playEntrance() {
    slideInFrom(titleBG, {0, 280}, 0.4f);
    for (std::size_t i = 0; i < curtains.size(); ++i) {
        playOnce(curtains[i], kCurtains[i].show);
    }
    slideInFrom(girl, {-100, 0}, 0.5f);
    fadeInAfter(girl, 0, 0.3f);
    fadeInAfter(girlBubble, 0.5f, 0.3f);
    slideInFrom(closeItem, {240, 0}, 0.4f);
    slideInFrom(helpItem, {-240, 0}, 0.4f);
    fadeInAfter(wheel, 0, 0.3f);
    wheel->setScale(0.3f);
    wheel->runAction(backOut(scaleTo(0.3f, 1)));
    slideInFrom(gift, {0, 0.8f * layoutHeight(gift)}, 0.4f);
    // The bar gets its first value here, and gets it without a glide. A gift that was already full
    // when the dialog opened is therefore offered at this moment, through onGainGift.
    runAfter(gift, 0.2f, [this] {
        gift->playGiftShowAnim();
        gift->updateLoadingBar();
    });
    slideInFrom(spinButton, {0, -280}, 0.3f, 0.25f);
}

void LuckySpinAlert::didShow() {
    runAfter(this, kConsentOfferAfter, [this] { checkDisplayUMPConsent(); });
    AlertTouchBase::didShow();
}

void LuckySpinAlert::playExit() {
    // Comes before the rest, because the layer is a child and leaves with the dialog: rewards
    // still in flight must reach their counters now.
    if (rewardLayer) rewardLayer->landAll();
    HomeBar::notifyShowItems();
    slideOutBy(titleBG, {0, 280}, 0.4f);
    for (std::size_t i = 0; i < curtains.size(); ++i) {
        playOnce(curtains[i], kCurtains[i].dismiss);
    }
    slideOutBy(girl, {-600, 0}, 0.5f);
    fadeOutAfter(girl, 0.2f, 0.3f);
    // The bubble's delayed fade-in may still be running if the dialog is left early, and would
    // work against the fade-out.
    girlBubble->stopAllActions();
    fadeOutAfter(girlBubble, 0.01f, 0.3f);
    // The button stands further in by the safe edge, so it has to travel that much further to get
    // out.
    slideOutBy(closeItem, {240 + safeRight(), 0}, 0.4f);
    slideOutBy(helpItem, {-240 - safeLeft(), 0}, 0.4f);
    wheel->runAction(spawn({fadeOut(0.3f), scaleTo(0.3f, 0.3f)}));
    slideOutBy(gift, {0, 0.8f * layoutHeight(gift)}, 0.4f);
    fadeOutAfter(gift, 0.3f, 0.1f);
    slideOutBy(spinButton, {0, -280}, 0.3f, 0.01f);
    popOut(consentBubble);
}

// A full gift holds the dialog open without a deadlock: its bar offers it again after each glide
// until onGainGift takes it.
void LuckySpinAlert::close() {
    if (wheel->isSpining() || (rewardLayer && rewardLayer->isShowing())) return;
    if (spins()->getGiftProgress() < kFreeSpinGiftMaxProgress) dismiss();
}

// Peels off one layer for each press: first the help, then the gift's bubble, then the dialog.
// True is returned even when close() refuses, so the key goes no further.
bool LuckySpinAlert::onKeyBackAction() {
    if (HelpOverlay::takesBackKey(help)) return true;
    if (gift->isShowDetail()) {
        gift->hideDetail();
    } else {
        close();
    }
    return true;
}

void LuckySpinAlert::onTouchEnded(Touch* touch, Event* event) {
    // With the bubble open a tap is spent on hiding it and does not reach the base class. A drag
    // is passed on and leaves the bubble open.
    if (!touchMoved && gift->isShowDetail()) return gift->hideDetail();
    AlertTouchBase::onTouchEnded(touch, event);
}

void LuckySpinAlert::updateSpinStatus(bool prepare) {
    // Stands before the returns below, so that a video is fetched even while the wheel turns.
    if (prepare && !AdManager::isAdVideoCached()) AdManager::prepareAdVideo();
    // The button was greyed by spinTheWheel and stays so until onSpinFinish asks again.
    if (wheel->isSpining()) return;
    if (!wheel->canSpin()) {
        reloadGrilTalk(GirlTalkType::Tomorrow);
        return spinButton->showSpining();
    }
    const bool hasSpins = spins()->freeSpinRemain() >= 1;
    if (hasSpins && spins()->getIsNextSpinForFree()) {
        reloadGrilTalk(GirlTalkType::Free);
        return spinButton->showFree();
    }
    // With spins left and 90 seconds to wait, the girl speaks of the cool time and the button
    // counts down. With no spins left it is a wait too, even at 0 seconds, but she speaks of
    // tomorrow.
    const int wait = spins()->getFreeSpinCoolTime();
    const bool mustWait = !hasSpins || wait >= 1;
    // The tick comes back to this method through updateTime. When the wait reaches 0 it stops
    // itself here, and the same pass goes on to offer the video.
    tickWhile(this, mustWait, &LuckySpinAlert::updateTime);
    if (mustWait) {
        reloadGrilTalk(hasSpins ? GirlTalkType::CoolTime : GirlTalkType::Tomorrow);
        return spinButton->showRemain(clockText(wait));
    }
    reloadGrilTalk(GirlTalkType::Watch);
    if (AdManager::isAdVideoCached()) return spinButton->showCanWatch();
    spinButton->showLoading();
}

void LuckySpinAlert::reloadGrilTalk(GirlTalkType type) {
    // The enum's value is the index, unchecked: a new GirlTalkType needs its row in kTalks at the
    // same place.
    const Talk& talk = kTalks[static_cast<int>(type)];
    restyle(girlLabel, kTalk.sized(talk.size).wrapped(talk.width));
    girlLabel->setString(uiText(talk.key));
    shift(girlLabel, {0, talk.y});
}

void LuckySpinAlert::helpAction() {
    if (isDismissing() || wheel->isSpining()) return;
    playButtonSound();
    // Made once and shown again at later presses.
    if (!help) addChild(help = LuckySpinHelp::create());
    help->show();
}

void LuckySpinAlert::watchAction() {
    if (isDismissing()) return;
    playButtonSound();
    // The order decides what a press costs: a free spin goes ahead of both the tracking question
    // and the video.
    if (spins()->getIsNextSpinForFree()) return spinTheWheel();
    if (AdManager::isOnlyATTConsentRequired()) return showPersonalizedAdsAlert();
    video->start();
}

// Where the platform has a question about tracking, answering it takes the place of the video.
void LuckySpinAlert::showPersonalizedAdsAlert() {
    clearPersonalizedAdsAlert();
    personalizedAdsAlert = PersonalizedAdsAlert::create(PersonalizedAdsType::Tracking);
    // Without an alert the press has no effect, and no spin is given.
    if (!personalizedAdsAlert) return;
    personalizedAdsAlert->setDisplayScene(ATTDisplayScene::LuckySpin);
    // This dialog is still open behind the question, so the home bar's items are hidden again as
    // the question leaves.
    personalizedAdsAlert->willDismissCallback = [](QNAlertBase*) { HomeBar::notifyHideItems(); };
    // The spin follows whichever way the question was answered; the callback does not look at the
    // answer.
    personalizedAdsAlert->didDismissCallback = [this](QNAlertBase*) { spinTheWheel(); };
    personalizedAdsAlert->showInNode(getParent());
}

void LuckySpinAlert::clearPersonalizedAdsAlert() {
    if (!personalizedAdsAlert) return;
    // Dropping the reference alone would not do: the node that shows the alert may keep it alive,
    // and its callbacks would still run.
    personalizedAdsAlert->willDismissCallback = nullptr;
    personalizedAdsAlert->didDismissCallback = nullptr;
    personalizedAdsAlert = nullptr;
}

void LuckySpinAlert::spinTheWheel() {
    // The last gate for all three ways in, since a video or a question may end long after the
    // press that started it.
    if (!wheel->canSpin()) return;
    wheel->spin();
    user()->completeMission(MissionID::SpinWheel, 1);
    spinButton->showSpining();
    girl->setSpriteFrame(kExcitedGirl);
}

// The display saves, and so writes the counted spin together with its reward.
void LuckySpinAlert::onSpinFinish(Reward* reward) {
    // Read before the spin is counted, because counting may change what SpinData says of the next
    // one. The report below also has to know about this spin.
    const bool wasFree = spins()->getIsNextSpinForFree();
    if (wasFree) {
        spins()->spinSuccessWithNoAd();
    } else {
        spins()->freeSpinWatchSuccess();
    }
    loadRewardLayer();
    // Set before the display starts, since the layer's callback reads it at the player's tap.
    showsSpinReward = true;
    if (wheel->rewardIsJackpot()) {
        rewardLayer->showJackpotReward();
    } else {
        rewardLayer->showNormalReward(reward);
    }
    // Follows the counting above, so the number reported includes this video.
    if (!wasFree) reportStoreVideo(TAVideoAdScene::LuckySpin, "LuckySpin", spins()->getFreeSpinWatched());
    girl->setSpriteFrame(kCalmGirl);
    // Does nothing while the wheel still counts as spinning, so the wheel must have ended its spin
    // before it calls back.
    updateSpinStatus(false);
}

// While the display is busy the points stay where they are, and the bar asks again.
void LuckySpinAlert::onGainGift() {
    loadRewardLayer();
    if (rewardLayer->isShowing()) return;
    // The points are taken only after the check above; the display ignores a call while it is
    // busy, and the prizes would be lost with the points already spent.
    spins()->gainSpinGift();
    updateSpinStatus(false);
    showsSpinReward = false;
    rewardLayer->showPrizeReward(gift->getGiftPosInAlert());
}

// One layer serves spins and gifts, so its callback cannot know which it showed and asks
// showsSpinReward. Only a spin sends the light.
void LuckySpinAlert::loadRewardLayer() {
    if (rewardLayer) return;
    rewardLayer = LuckyRewardLayer::create([this] {
        if (showsSpinReward) showRewardStreak();
    });
    addChild(rewardLayer, kRewardLayerZ);
}

// A light carries the spin's point from the wheel to its mark on the gift's bar.
void LuckySpinAlert::showRewardStreak() {
    // The point is already counted when the light sets out; the bar waits for its arrival. If the
    // point fills the bar, that update leads on to onGainGift.
    const ProgressLight light{.from = wheel->getPosition(),
                              .to = gift->getTargetNumPosInAlert(),
                              .z = kStreakZ,
                              .sparksDieDown = true,
                              .arrives = [this] { gift->updateLoadingBar(); }};
    light.fly(this, kStreakTime);
}

// A turning wheel counts as not lacking one, so no consent is offered and no video fetched during
// a spin.
bool LuckySpinAlert::lacksVideo() const { return !wheel->isSpining() && !AdManager::isAdVideoCached(); }

void LuckySpinAlert::checkDisplayUMPConsent() {
    // Asked again at the moment of showing, because a video may have come in during the delay
    // before this call.
    if (!lacksVideo() || !AdManager::isUMPConsentRejectedAndReadyAgain()) return;
    if (!consentBubble) consentBubble = put(spinButton, createConsentBubble(), {}, {.from = At::Top, .z = 1});
    popIn(consentBubble);
}

void LuckySpinAlert::consentUMPDidObtain() {
    if (!AdManager::isUMPConsentObtainedAndAccepted()) return;
    popOut(consentBubble);
    // With consent given a video may now be had, so it is asked for at once if none is waiting.
    if (lacksVideo()) AdManager::prepareAdVideo();
}
