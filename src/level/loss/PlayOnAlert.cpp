/*
 * Builds the dialog from the state of the play, runs its entrance and exit, and reports the
 * outcome through resultCallback. init settles videoMode before anything is laid out, because the
 * goal panel and the buttons take their places from it. Both ways of playing on end in playOn,
 * which reports first and then dismisses; giving up only sets resultTag, and didDismiss reports it
 * once the dialog has left. resultTag stays None until the player's choice is settled, so late
 * videos and purchases can tell whether they still count.
 */
#include "level/loss/PlayOnAlert.h"

#include "app/ads/AdManager.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/offers/PayData.h"
#include "data/player/UserData.h"
#include "data/player/attempts/PlayOnData.h"
#include "data/player/attempts/PlayOnItem.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "framework/presentation/actions/QNActionCommon.h"
#include "level/LevelLook.h"
#include "level/LevelSkeletons.h"
#include "level/SideFigure.h"
#include "level/loss/CollectBubbleNode.h"
#include "level/loss/PlayOnRewardItem.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/scene/GameLayer.h"
#include "rewards/counters/MainCoinItem.h"
#include "store/PurchaseFlow.h"
#include "ui/words/Words.h"

namespace {

// Times both the shadow and the wait in playEntrance before the extra moves fly in.
constexpr float kEntranceTime = 0.5f;
// The container is scaled up by hand in playEntrance. As the entrance is not announced by the
// frame, playAddExtraMovesAnim or the step after it has to call didShow.
constexpr Frame kFrame{
    .background = {.at = {0, -29}},
    .scale = DeviceUtil::getPlayOnScaleForPad,
    .silent = true,
    .ownEntrance = {.time = Frame::kByHand, .shadowTime = kEntranceTime, .announced = false},
    .backKey = Frame::BackKey::Off,
};
constexpr Spot kCloseAt{587, 433};
constexpr Spot kPlateAt{-12, 513.5f};
constexpr Fit kTitleSize(108, (Ru | Th)(86), (Pt | De)(80), Es(90), (Chinese | Ja | It)(96), Ko(72), Vi(97), Tr(100));
constexpr Fit kTitleY(124, (Zht | Ja)(118));
// These leave room for the emblem.
constexpr Fit kOneShotTitleSize(104, Ru(76), Pt(72), Es(86), (Chinese | Ja)(96), Ko(65), De(71), It(88), Vi(95), Tr(97),
                                Th(80), Id(102));
constexpr Fit kOneShotTitleX(8, Ru(32), (Pt | Vi)(35), Es(28), Ko(38), De(33), (It | Id)(30), Tr(24), Th(43));
constexpr float kEmblemX = -485;
constexpr Spot kGoalsAt{4.5f, 180};
// 20 higher than without a video, when the pay button also moves up, from -386 to -143, to make
// room for the second button.
constexpr Spot kGoalsAtWithVideo{4.5f, 200};
constexpr float kGoalPairDistance = 450;
constexpr float kNarrowestGirlDistance = 980;

constexpr Vec2 kCounterAt(40, -98);
constexpr int kCounterZOrder = 11;

}

PlayOnAlert::PlayOnAlert() = default;
PlayOnAlert::~PlayOnAlert() = default;

PlayOnData* PlayOnAlert::offers() { return DataManager::currentUser()->getPlayOnData(); }

// gameData is set before initFrame because getBGFrameName and loadResources read it without a
// check. A null play fails before anything is touched.
bool PlayOnAlert::init(GameData* play) {
    if (!play) return false;
    gameData = play;
    // The offers are brought up to date for this play before videoMode and the buttons read them.
    DataManager::currentUser()->getPayData()->checkActiveOffer(play);
    offers()->updatePlayOn(play);
    // All three must hold: a cached video, leave to watch one in this play, and an item to give
    // for it. addVideoOffer relies on the last and uses the item unchecked.
    videoMode = AdManager::isAdVideoCached(true) && offers()->canWatchVideo(play) && offers()->getVideoItem();
    if (!initFrame(kFrame)) return false;

    const LevelDifficulty difficulty = play->getDisplayDifficulty();
    addButton(boxed(picture(levelArt("Close", difficulty))), kCloseAt, [this] { closeAction(); });
    addTitle();
    addGoals();
    checkExtraMoves();
    // The offer for coins goes in before the video so that its tiles lead rewardItems.
    // playAddExtraMovesAnim takes the first tile that shows moves, and the extra moves are meant
    // for the coins.
    if (offers()->getCurrentItem()) addCoinOffer();
    if (videoMode) addVideoOffer();
    figure = SideFigure::putWorried(this, difficulty == LevelDifficulty::OneShot, kNarrowestGirlDistance);
    addCoinCounter();
    offerCard.putCard(container, [this](EventCardBase* card) { specialOfferAction(card); });
    attachVideoFlow();
    attachPurchaseFlow();
    return true;
}

std::string PlayOnAlert::getBGFrameName() const { return levelArt("PlayOnBG", gameData->getDisplayDifficulty()); }

void PlayOnAlert::loadResources() {
    const LevelDifficulty difficulty = gameData->getDisplayDifficulty();
    resources.load({
        .sheets = {"MainLayer/MainTopInfo", "Common/Reminder", {"GameLayer/Goals", Resources::PvrCcz}},
        .pictures = {"Alert/PlayOn/Girl.webp", levelArt("Close", difficulty), levelArt("TitleBG", difficulty),
                     levelArt("GoalBG", difficulty)},
        .spines = {LevelSkeletons::PlayOnShootAni, LevelSkeletons::LevelFailAni, LevelSkeletons::PlayOnAddAni},
    });
    // Loaded ahead because closeAction may bring up the bubble at any tap on the close button.
    CollectBubbleNode::loadResources(resources, gameData);
    loadOfferCardResources(resources, EventCardType::PlayOn);
}

void PlayOnAlert::addTitle() {
    const LevelDifficulty difficulty = gameData->getDisplayDifficulty();
    const bool oneShot = difficulty == LevelDifficulty::OneShot;
    Sprite* plate = put(container, picture(levelArt("TitleBG", difficulty)), kPlateAt);
    put(plate, text("PlayOn.Title", levelTitleStyle(difficulty, oneShot ? kOneShotTitleSize : kTitleSize)),
        {oneShot ? kOneShotTitleX : 0, kTitleY}, {.from = At::Bottom});
    if (oneShot) putOneShotEmblem(plate, kEmblemX);
}

void PlayOnAlert::addGoals() {
    Sprite* panel = put(container, picture(levelArt("GoalBG", gameData->getDisplayDifficulty())),
                        videoMode ? kGoalsAtWithVideo : kGoalsAt);
    putGoals(panel, gameData->getGoal()->getItems(), kGoalPairDistance, gameData->getFlowerNum());
}

void PlayOnAlert::addCoinCounter() {
    MainCoinItem* counter = MainCoinItem::create(
        [this](MenuItem*) {
            playButtonSound();
            addCoin();
        },
        false);
    // The counter hangs on the dialog and not on container, so the scaling of the container in
    // playEntrance leaves it alone. It slides in and out by itself.
    coinItem = put(putMenu(this, kCounterZOrder), counter, kCounterAt, kCounterPlacing);
}

void PlayOnAlert::playEntrance() {
    SoundManager::playEffect(SoundEffect::OutOfMoves);
    // The entrance can play again, so old actions are stopped and opacity and scale are put back
    // to their starting values. The timer below runs on the dialog, not on container, and is not
    // stopped by this.
    container->stopAllActions();
    container->setOpacity(255);
    container->setScale(0);
    container->runAction(quarn2d::QNActionCommon::scaleUp(alertContainerScale()));
    runAfter(this, kEntranceTime, [this] { playAddExtraMovesAnim(); });

    popInTiles();
    figure->enter();
    offerCard.show();
    coinItem->updateCoins();
    slideCounterIn(this, coinItem, kCounterAt);
}

// The base comes first: checkPendingTransactions returns at once while the dialog is still moving.
void PlayOnAlert::didShow() {
    Dialog::didShow();
    checkPendingTransactions();
}

void PlayOnAlert::playExit() {
    figure->leave();
    offerCard.hide();
    slideCounterOut(this, coinItem, kCounterAt);
    for (PlayOnRewardItem* tile : rewardItems) tile->runShineFadeOutAction();
}

// Reports giving up, with no offer. A taken offer was already reported by playOn and must not be
// told twice. The held reference keeps the dialog alive if the callback lets go of it.
void PlayOnAlert::didDismiss() {
    RefPtr<PlayOnAlert> held(this);
    if (resultTag == ButtonTag::GiveUp) tell(resultCallback, this, resultTag, nullptr);
    Dialog::didDismiss();
}

// purchases is used without a check, so attachPurchaseFlow has to run in init, before a button can
// be tapped.
bool PlayOnAlert::isBusy() const { return isMoving() || purchases->isBusy(); }

void PlayOnAlert::closeAction() {
    if (isBusy()) return;
    playButtonSound();
    // When warn returns true the tap ends there and the dialog stays; otherwise the player gives
    // up.
    if (!CollectBubbleNode::warn(bubble, container, gameData)) giveUp();
}

void PlayOnAlert::giveUp() {
    // Checked again because giveUp is public and can be called without closeAction. The tag must
    // be set before dismiss, since didDismiss decides by it.
    if (isMoving()) return;
    resultTag = ButtonTag::GiveUp;
    dismiss();
}

// The callback runs while the dialog is still up and may release it, hence the held reference.
// Setting resultTag before dismiss keeps didDismiss silent and makes later video and purchase
// results drop out.
void PlayOnAlert::playOn(ButtonTag tag, PlayOnItem* offer) {
    RefPtr<PlayOnAlert> held(this);
    tell(resultCallback, this, tag, offer);
    resultTag = tag;
    dismiss();
}
