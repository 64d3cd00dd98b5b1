/*
 * Shows a letter in one of two forms, chosen by the envelope type before the frame is set up. The
 * update form stands open at once and leads to the store. The claim form plays its own entrance,
 * and its exit grants the coins, saves, and then sends them flying to the counter. Because that
 * flight can outlast the exit, the dialog is let go only when both the dismissal and the
 * collecting have finished.
 */
#include "prompts/EnvelopAlert.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/UpdateData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/Reward.h"
#include "framework/presentation/actions/QNActionCommon.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "prompts/EnvelopRewardItem.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/flights/CoinShower.h"
#include "rewards/flights/CoinTrain.h"
#include "rewards/flights/FlightParts.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr Frame kUpdateFrame{.scale = DeviceUtil::getPlayOnScaleForPad, .block = Frame::kNoBlock, .silent = true};
// The entrance time of 1.8 s must outlast the steps in playEntrance, the last of which ends at
// 1.067 + 0.2 = 1.267 s.
constexpr Frame kClaimFrame{.scale = DeviceUtil::getPlayOnScaleForPad,
                            .block = Frame::kNoBlock,
                            .keepsAnimation = true,
                            .silent = true,
                            .ownEntrance = {.time = 1.8f, .shadowTime = 0.5f, .announced = false}};
// Measured from the container's position, before scaling: x runs from -1030 to 1070 and y from
// -720 to 680.
constexpr Rect kBlock(-1030, -720, 2100, 1400);
constexpr UISpineAnimationID kShow{150};
constexpr Color4 kInk(213, 115, 41);
constexpr TextStyle::Shadow kPaperShadow{Color4::White, {2, -2}};
// The size of 0 is only a filler. Each button sets its own through sized().
constexpr TextStyle kCaption = edged(0, {0, 145, 0}, 5, {3, -3});

constexpr TextStyle kUpdateTitle{.size = Fit(100, Ru(72), Pt(80), Es(70), (Zh | Ko | Vi)(88), (Zht | De)(90), It(63),
                                             Fr(69), Ja(73), Tr(84), Th(95), Id(83)),
                                 .outline = {{185, 28, 28}, 5},
                                 .shadow = {{193, 34, 34}, {2, -2}}};
constexpr Spot kUpdateTitleAt{
    12.5f, Fit(16, (Ru | Es)(10), (Pt | Tr | Id)(12), Zh(13), (Zht | Vi)(8), (It | Th)(9), (Fr | Ja)(6), Ko(14))};
constexpr TextStyle kUpdateInfo{.size = Fit(60, Vi(59), Th(65)),
                                .wrap = Fit(1760, Ko(1600), Th(1800)),
                                .lineSpacing =
                                    Fit(0, (Ru | Pt)(7), (Es | It | Id)(12), (De | Fr | Vi)(10), Ja(5), Tr(11)),
                                .align = TextHAlignment::Left};
constexpr Color3 kHighlight(74, 196, 0);
constexpr Button kUpdate{.picture = "Alert/AlertBG/Button15.webp",
                         .at = {595, -462.5f},
                         .key = "Common.Update",
                         .style = kCaption.sized(Fit(90, Ru(80), (Pt | It)(88), (Es | Ko)(85), (Chinese | Vi)(84),
                                                     De(70), Fr(69), Ja(72), Th(83), Id(87))),
                         .captionAt = {0, Fit(10.5f, Zht(4), Ja(7), Vi(9))}};
constexpr Button kClose{.frame = "EnvelopAlert/Close.png", .box = kCloseBox, .at = {925, 605}};

constexpr Vec2 kClaimCardAt(-530, 26.5f);
constexpr Vec2 kCardInEnvelope(-221.5f, 26.5f);
constexpr TextStyle kClaimTitle{
    .size = Fit(72, De(69), Ja(56), Tr(70), Id(60)), .color = {197, 90, 32}, .shadow = kPaperShadow};
constexpr TextStyle kClaimInfo{
    .size = Fit(50, Chinese(54), Fr(51), Ja(48), Th(59)),
    .color = kInk,
    .shadow = kPaperShadow,
    .wrap = Fit(852, Pt(872), (Tr | Id)(892), Th(812)),
    .lineSpacing = Fit(0, (Ru | Ja)(-10), Pt(-9), De(-8), (Es | Zht | Vi | Th | Id)(-7), (It | Ko)(-6), (Fr | Tr)(-5)),
    .align = TextHAlignment::Left};
constexpr Spot kClaimInfoAt{Fit(470, Pt(486), Chinese(490), Vi(498), Id(475)),
                            Fit(470, Ru(491), (Pt | Es | De | Th)(475), Zh(450), Zht(442), Ko(469), Vi(467))};
constexpr Button kClaim{.picture = "Alert/AlertBG/Button15.webp",
                        .at = {483, -469.5f},
                        .key = "Common.Button.Claim2",
                        .style = kCaption.sized(Fit(95, (Es | It | Ko | Vi)(90), Chinese(84), (Ja | Id)(85), Tr(89))),
                        .captionAt = {0, Fit(8.5f, (Pt | Id)(10), Zht(4), Ja(7), Vi(8))}};

constexpr float kAfterglow = 0.4f;

}

bool EnvelopAlert::init(EnvelopType type) {
    // Must come before initFrame, since holdsCoins() reads it to choose the frame, and
    // loadResources() to choose the sheets.
    envelopType = type;
    if (!initFrame(holdsCoins() ? kClaimFrame : kUpdateFrame)) return false;
    holdsCoins() ? addClaimLetter() : addUpdateLetter();
    // The block is not a child of the container, so the container's position and scale are worked
    // in by hand. At a scale of 0.8 the width of 2100 becomes 1680, before fitting to the screen.
    const Vec2 corner = container->getPosition() + fitted(kBlock.origin) * alertContainerScale();
    const Size size = fitted(kBlock.size) * alertContainerScale();
    addTouchBlock(corner.x, corner.y, size.width, size.height);
    return true;
}

void EnvelopAlert::loadResources() {
    resources.load({.sheets = {"Alert/EnvelopAlert/EnvelopAlert"}, .spines = {SharedSkeletons::EnvelopAni}});
    if (holdsCoins()) resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert"}});
}

void EnvelopAlert::addUpdateLetter() {
    addEnvelope({5, -10}, "Alert/EnvelopAlert/CardUpdate.webp", {0, 260.5f});
    // Advancing the animation by its whole duration puts the envelope in its final pose without
    // playing it. The pointer is null when there is no skeleton or no such animation, and the step
    // is then skipped.
    if (const auto* opening = envelopAnimation ? envelopAnimation->setAnimation(kShow, false) : nullptr)
        envelopAnimation->update(opening->duration);
    Sprite* ribbon = put(container, frame("EnvelopAlert/TitleBG.png"), {-596, 601});
    put(ribbon, text("Envelop.Title.Update", kUpdateTitle), kUpdateTitleAt, {.rotation = -5});
    // Created empty because the next call fills in the words, with the highlighted parts in their
    // own colour.
    LabelExt* info = put(container, literal("", kUpdateInfo), {-15, Fit(-227, Zh(-223))});
    StringUtil::setHighlightStringForLabel(info, uiText("Envelop.CanUpdate.Info1"), kInk.rgb(), kHighlight);
    rewardItem = put(container, EnvelopRewardItem::create(envelopType, UpdateData::kRewardCoinNum), {-290, -465});
    addButton(kUpdate, [this] { updateAction(); });
    addCloseButton(kClose);
}

void EnvelopAlert::addClaimLetter() {
    addEnvelope({-15, -10}, "Alert/EnvelopAlert/CardClaim.webp", kClaimCardAt);
    rewardItem = put(container, EnvelopRewardItem::create(envelopType, UpdateData::kRewardCoinNum), {475, -232.5f});
    // The claim button is a plain close button. The coins come from playExit, so claiming and
    // closing take the same path. The nodes gathered here are the ones playEntrance fades in.
    writing = {put(container, text("Envelop.Title.Claim", kClaimTitle), {476, 562.5f}),
               put(container, text("Envelop.Updated.Info1", kClaimInfo), kClaimInfoAt, {.anchor = At::Top}), rewardItem,
               addCloseButton(kClaim)};
}

void EnvelopAlert::addEnvelope(const Spot& at, const char* card, const Spot& cardAt) {
    envelopAnimation = putSkeleton(container, SharedSkeletons::EnvelopAni, at);
    resources.load({.dropOnly = {card}});
    cardSprite = put(container, picture(card, kEnlargedFor1080), cardAt);
}

void EnvelopAlert::playEntrance() {
    if (!holdsCoins()) return;
    menu->setEnabled(false);
    container->setScale(0);
    container->runAction(QNActionCommon::scaleUp(alertContainerScale()));
    playOnce(envelopAnimation, kShow);
    cardSprite->setOpacity(0);
    // The card starts unseen at the envelope. After 0.967 s it slides 308.5 to the left, from
    // -221.5 to -530, and fades in over the same 0.2 s.
    shift(cardSprite, kCardInEnvelope);
    cardSprite->runAction(
        sequence({delay(0.967f), sineInOut(spawn({moveTo(0.2f, pointIn(container, kClaimCardAt)), fadeIn(0.2f)}))}));
    // The writing starts at 1.067 s, halfway through the card's slide.
    for (Node* node : writing) fadeInAfter(node, 1.067f, 0.2f);
}

void EnvelopAlert::playExit() {
    // The update letter skips this and leaves collectFinished true, so its didDismiss passes
    // straight on to the base class.
    if (holdsCoins()) grantAndFlyCoins();
    HomeBar::notifyShowItems();
}

void EnvelopAlert::updateAction() {
    playButtonSound();
    QNAppHelper::showStore(false);
    // The letter stays for half a second after the store is called up, then closes by the usual
    // path.
    runAfter(this, 0.5f, [this] { close(); });
}

void EnvelopAlert::grantAndFlyCoins() {
    UserData* user = DataManager::currentUser();
    const auto coins = makeRef<Reward>(RewardID::Coin, UpdateData::kRewardCoinNum);
    // The coins are added, the collection is noted and both are saved before anything flies.
    // Leaving the game during the flight therefore loses nothing, and what follows is for show.
    user->addReward(coins, true);
    user->getUpdateData()->didCollectUpdateRewared();
    DataManager::saveUserData();

    const CoinTrain train{
        .from = rewardItem->getCoinSpriteWorldPos(), .coins = 5, .z = 20, .burstsEvery = 3, .fadeInTime = 0.3f};
    const float flight = flightTimeToCounter(rewardCurveLength(train.from, placeOf(Place::Coins)));
    const float lastLanding = train.fly(this, flight);
    // Has to be false before the dismissal ends, or didDismiss would let the dialog go while its
    // coins and timers are still running.
    collectFinished = false;
    // The first coin's landing updates the counter, and the last one's ends the collecting. If
    // they land at 0.8 s and 1.2 s, didCollectReward runs at 0.8 s and finishCollect at 1.6 s. The
    // lambda captures the reference by value to keep the reward alive until then.
    runAfter(this, flight, [this, coins] { didCollectReward(coins); });
    runAfter(this, lastLanding + kAfterglow, [this] { finishCollect(); });
}

void EnvelopAlert::didCollectReward(Reward* coins) {
    SoundManager::playMatchVibration();
    DataManager::currentUser()->getCoinData()->finishDisplayRewardTemp(coins);
    MainCoinItem::notifyCoinsChanged();
}

void EnvelopAlert::finishCollect() {
    collectFinished = true;
    // Whichever of finishCollect and didDismiss comes second calls the base class. If the exit
    // ends at 0.5 s and the collecting at 1.6 s, the call is made here. In the other order
    // didDismiss makes it.
    if (dismissFinished) AlertTouchBase::didDismiss();
}

void EnvelopAlert::didDismiss() {
    dismissFinished = true;
    if (collectFinished) AlertTouchBase::didDismiss();
}
