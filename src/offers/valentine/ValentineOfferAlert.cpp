/*
 * Runs the Valentine dialog, in which the low pack unlocks the high one and both unlock a gift
 * box. The offer data answers in two ways: what has been bought, and a display state that lags
 * until the player has seen the lock open. refresh() lights the card that is due, while didShow()
 * plays the step not yet seen and then syncs the display state. A claimed box is normally granted
 * in didDismiss(), once the dialog has gone, and passed on to the dialog that opens it.
 */
#include "offers/valentine/ValentineOfferAlert.h"

#include "data/DataManager.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/ValentineOfferBoxConfig.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "engine/base/Tell.h"
#include "offers/OfferParts.h"
#include "offers/OfferSkeletons.h"
#include "offers/holiday/SaleLook.h"
#include "offers/valentine/ValentineDetailBubble.h"
#include "offers/valentine/ValentineOfferPack.h"
#include "offers/valentine/ValentineOpenAlert.h"
#include "rewards/nodes/DetailBubble.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

const SaleLook kLook{
    .holiday = HolidaySaleType::Valentine,
    .payScene = TAPayScene::Valentine,
    .background = {"ValentineOffer/AlertBG/AlertBG29.webp", {-2, 0}},
    .sheets = {"ValentineOffer/ValentineOfferAlert"},
    .close = {.frame = "ValentineOfferAlert/Close.png", .box = kCloseBox, .at = {1127, 498.5f}},
    .title = {.key = "Valentine.Title",
              .style = {.size = Fit(108, Ru(60), Pt(85), Es(101), Zh(105), De(94), (It | Ko | Th)(103), (Fr | Id)(92),
                                    Vi(82), Tr(93)),
                        .gradient = {{255, 252, 208}, {255, 252, 79}},
                        .outline = {{180, 0, 94}, 7},
                        .shadow = {{180, 0, 94}, {0, -3}}},
              .at = {-1, Fit(602, (Zh | Ko)(612), Zht(607))}},
    .hint = {.key = "Valentine.Hint",
             .style = {.size = Fit(60, Ru(41), Pt(52), Es(51), (Chinese | It | Ko | Vi)(56), De(54), Fr(48), Ja(53),
                                   Tr(58), Id(50)),
                       .gradient = {{253, 255, 97}, {255, 215, 0}},
                       .outline = {{76, 0, 105}, 5}},
             .at = {Fit(-1, Zh(12), Zht(20)), Fit(414, Vi(410))}},
    .countdown = CountdownType::Valentine,
    .countdownAt = {1, 492.5f},
    .block = {.shift = -10, .extra = 20},
};
constexpr const char* kFreeKey = "Common.FreeOriginMin";
constexpr TextStyle kClaim = edged(Fit(85, Cjk(80), Vi(77), Th(90)), {0, 145, 0}, 6, {3, -3});
constexpr Spot kClaimAt{-1, Fit(9.5f, (Zht | Ja | Vi)(6), (Tr | Th)(7))};

constexpr float kCardsY = -140;
constexpr int kCardZOrder = 1;
constexpr int kLitCardZOrder = 11;
constexpr int kArrowZOrder = 12;
constexpr float kArrowFadeTime = 0.3f;

constexpr UISpineAnimationID kBoxGlow{229};
constexpr UISpineAnimationID kCardLight{231};
constexpr UISpineAnimationID kCardLightIn{233};

ValentineOfferData* valentine() { return user()->getHolidaySale()->getValentineOffer(); }

// An avatar without a record counts as locked.
bool isAvatarLocked() {
    const AvatarItemData* avatar = user()->getPlayerInfo()->getAvatarItem(kValentineItems.avatarID);
    return !avatar || avatar->isLock();
}

FiniteAction* rise(float time, float height) { return sineOut(moveBy(time, fitted(0, height))); }

}

bool ValentineOfferAlert::init(StoreSource source) {
    ValentineOfferData* data = valentine();
    if (!initOffer(kLook, source, data)) return false;
    lowPack = addPack(ValentineOfferPack::create(data->getLowProduct(), false, data->isLowProductPachased(), true),
                      -689, [this] { onBuyActionClick1(); });
    // The lock follows the display state, not the purchase itself. After the low pack is bought
    // the card thus still carries its lock, for didShow() to open.
    highPack = addPack(ValentineOfferPack::create(data->getHighProduct(), true, data->isHighProductPachased(),
                                                  data->isLowProductDisplayPachased()),
                       -4, [this] { onBuyActionClick2(); });
    addBoxCard();
    // The arrows go by the display state too, so one whose purchase has not been seen yet is there
    // to fade out.
    if (!data->isLowProductDisplayPachased()) lowArrow = addArrow(-345.5f);
    if (!data->isHighProductDisplayPachased()) highArrow = addArrow(339.5f);
    sell({.sells = {&IAPProductCfg::isValentineOffer},
          .claims = PurchaseFlow::Claims::OwnAndUnknown,
          .pricesChanged = [this] {
              for (const Pack& pack : {lowPack, highPack}) {
                  if (pack.card) pack.card->didUpdateIAPPrice();
              }
          }});
    return true;
}

void ValentineOfferAlert::loadResources() {
    resources.load({
        .dropOnly = {ValentineOfferPack::kButton.picture, "ValentineOffer/AlertCard1.webp",
                     "ValentineOffer/AlertCard2.webp", "ValentineOffer/DetailArrow.webp", kDetailBubblePicture,
                     "Alert/TreasureMysteryAlert/DetailBubble2.webp"},
        .spines = {SharedSkeletons::AvatarAni11, SharedSkeletons::FrameAni8, OfferSkeletons::ValentineAni,
                   OfferSkeletons::ValentineLockAni},
    });
}

ValentineOfferAlert::Pack ValentineOfferAlert::addPack(ValentineOfferPack* card, float x, const ButtonAction& buy) {
    // No card means an empty Pack, so code that goes over the packs checks card before using it.
    if (!card) return {};
    card->buyCallback = buy;
    // A tap anywhere on the card does the same as its buy button.
    return {card, putCardButton(menu, card, {x, kCardsY}, buy, {.z = kCardZOrder})};
}

void ValentineOfferAlert::addBoxCard() {
    boxCard = picture("ValentineOffer/AlertCard2.webp");
    // The card and the box on it both lead to detailAction(), while the button below goes straight
    // to claimBox().
    boxCardItem = putCardButton(menu, boxCard, {681, kCardsY}, [this] { detailAction(); }, {.z = kCardZOrder});
    Menu* buttons = putMenu(boxCard);
    Sprite* box = frame("ValentineOfferAlert/Box3.png");
    boxItem = putButton(buttons, box, {0, 60.5f}, [this] { detailAction(); });
    putLooping(box, OfferSkeletons::ValentineAni, kBoxGlow, {-10, -50});

    Node* face = putButton(buttons, ValentineOfferPack::kButton, [this] {
                     playButtonSound();
                     claimBox();
                 })->getSpriteNode();
    claimLabel = put(face, text(kFreeKey, kClaim), kClaimAt);
    if (!valentine()->canClaimBoxDisplay()) boxLock.putOn(face, ValentineOfferPack::kLockAt);
}

Node* ValentineOfferAlert::addArrow(float x) {
    return put(container, frame("ValentineOfferAlert/Arrow.png"), {x, -96}, {.z = kArrowZOrder});
}

bool ValentineOfferAlert::isOfferComplete() const { return valentine()->isAllProductComplete(); }

// The box still waits for the player when both packs were paid for at once, since the dialog opens one lock at a time.
bool ValentineOfferAlert::isLastChanceDue() const {
    return !valentine()->canClaimBox() && HolidayOfferAlert::isLastChanceDue();
}

bool ValentineOfferAlert::outlastsPurchase() const {
    // The dialog returns after a purchase only while the offer runs, something in it is left to
    // get and it does not lie over the play-on dialog.
    return valentine()->isActive() && !isOfferComplete() && !isOverPlayOnAlert();
}

void ValentineOfferAlert::refresh() {
    const ValentineOfferData* data = valentine();
    if (lowPack.card) lowPack.card->setIsPurchased(data->isLowProductPachased());
    if (highPack.card) highPack.card->setIsPurchased(data->isHighProductPachased());
    // Both packs go dark first, so that a pack lit earlier does not stay lit beside the next card.
    for (const Pack& pack : {lowPack, highPack}) {
        if (pack.card) pack.card->unlight();
    }
    claimLabel->setString(uiText(data->canClaimBox() ? "Common.Button.Claim2" : kFreeKey));

    // The steady light goes to the low pack until it is bought, then to the high pack, then to the
    // box until that is claimed. While the display state lags behind a purchase none of these may
    // apply, and didShow() lights the next card with its lead-in.
    if (!data->isLowProductPachased()) {
        lightPack(lowPack, true);
    } else if (data->canPachaseHighProductDisplay()) {
        lightPack(highPack, true);
    } else if (data->isHighProductDisplayPachased() && !data->isBoxClaimed()) {
        lightBoxBG(true);
    }
}

// What has been bought since the dialog was last seen opens its lock now.
void ValentineOfferAlert::didShow() {
    ValentineOfferData* data = valentine();
    // One showing plays one step, the low pack's first. If both packs were bought since the last
    // showing, this one opens the high pack's lock and leaves the box locked.
    if (!data->isSynedLowProductPachased()) {
        lightPack(highPack, false);
        if (highPack.card) highPack.card->playLockOpenAnimation();
        if (lowArrow) lowArrow->runAction(fadeOut(kArrowFadeTime));
        // Syncing keeps the step from being played again at the next showing.
        data->synLowProductPachased();
    } else if (!data->isSynedHighProductPachased()) {
        lightBoxBG(false);
        boxLock.open();
        if (highArrow) highArrow->runAction(fadeOut(kArrowFadeTime));
        runAfter(this, kArrowFadeTime, [this] { playBoxJumpAnimation(); });
        data->synHighProductPachased();
    } else if (data->canClaimBoxDisplay()) {
        playBoxJumpAnimation();
    }
    HolidayOfferAlert::didShow();
}

// Its light lies over its neighbours.
void ValentineOfferAlert::raise(Node* item) {
    // Raising one card to 11 sets the other two back to 1, so two cards are not raised at once. A
    // pack without a card has no item and is skipped.
    for (Node* card : {lowPack.item, highPack.item, boxCardItem}) {
        if (card) card->setZOrder(card == item ? kLitCardZOrder : kCardZOrder);
    }
}

void ValentineOfferAlert::lightPack(const Pack& pack, bool steady) {
    if (!pack.card) return;
    pack.card->lightPack(steady);
    raise(pack.item);
}

void ValentineOfferAlert::lightBoxBG(bool steady) {
    raise(boxCardItem);
    // The box's light is made once and then reused, unlike that of a pack, which unlight()
    // removes.
    if (!boxLight) boxLight = putSkeleton(boxCard, OfferSkeletons::ValentineAni);
    if (!steady) return playThenLoop(boxLight, kCardLightIn, kCardLight);
    playLoop(boxLight, kCardLight);
}

void ValentineOfferAlert::playBoxJumpAnimation() {
    // The jump repeats forever, and a second one would add its moves to the first, so later calls
    // do nothing.
    if (std::exchange(isBoxJumping, true)) return;
    FiniteAction* wiggle =
        sequence({sineInOut(rotateTo(0.134f, 3)), rotateTo(0.133f, -2), rotateTo(0.1f, 2), rotateTo(0.1f, 0)});
    // The moves are relative and must add up to zero, or the box would drift with each round: -9.8
    // + 78.8 + 13 - 91.8 + 9.8 = 0. Scale and rotation also end where they began. The wiggle's
    // four turns take 0.467 seconds, as long as the slow rise beside them, and a full round takes
    // one second.
    boxItem->runAction(repeatForever(sequence({
        spawn({rise(0.1f, -9.8f), scaleTo(0.1f, 1.02f, 0.98f)}),
        spawn({rise(0.133f, 78.8f), scaleTo(0.133f, 0.98f, 1.02f), sineOut(rotateTo(0.133f, -3))}),
        spawn({rise(0.467f, 13), scaleTo(0.134f, 1), wiggle}),
        spawn({rise(0.133f, -91.8f), scaleTo(0.133f, 1.02f, 0.98f)}),
        spawn({rise(0.167f, 9.8f), scaleTo(0.167f, 1)}),
    })));
}

void ValentineOfferAlert::onBuyActionClick1() {
    // Buying disables the button but not the card around it, so a tap can still arrive here.
    if (valentine()->isLowProductPachased()) return;
    hideHintBubble();
    buy(lowPack.card->getProduct());
}

void ValentineOfferAlert::onBuyActionClick2() {
    if (valentine()->isHighProductPachased()) return;
    hideHintBubble();
    // The display state decides, so a pack that still shows its lock is not sold: the lock shakes
    // and a hint appears instead.
    if (valentine()->canPachaseHighProductDisplay()) return buy(highPack.card->getProduct());
    highPack.card->playLockShakeAnimation();
    showHintBubble(ValentineDetailBubble::createLockHint(), {245, -465});
}

void ValentineOfferAlert::detailAction() {
    playButtonSound();
    // Once the box is due, a tap claims it instead of showing what it holds.
    if (valentine()->canClaimBox()) return claimBox();
    showHintBubble(ValentineDetailBubble::create(valentine()->getBoxConfig(), isAvatarLocked()), {681, 160});
}

void ValentineOfferAlert::close() {
    // Closing takes a claimable box along. Both answers are needed: with the lock still shown,
    // claimBox() would just shake it and the dialog would stay open.
    valentine()->canClaimBox() && valentine()->canClaimBoxDisplay() ? claimBox() : HolidayOfferAlert::close();
}

void ValentineOfferAlert::claimBox() {
    // A further tap while the dialog is moving must not start the claim again.
    if (isMoving()) return;
    if (!valentine()->canClaimBoxDisplay()) {
        boxLock.shake();
        return showHintBubble(ValentineDetailBubble::createLockHint(), {933, -465});
    }
    // Without a box to open, the dialog leaves as it usually does.
    if (!valentine()->getBoxConfig()) {
        grantBox();
        return leave(Bar::ShownAfter);
    }
    // Set before dismiss(), since didDismiss() reads it to know that the box is to be granted.
    claimBoxOnDismiss = true;
    skipCoinStore();
    dismiss();
}

void ValentineOfferAlert::didDismiss() {
    // Cleared as it is read, so one claim grants the box once.
    if (std::exchange(claimBoxOnDismiss, false)) {
        // Must be read before grantBox(), which unlocks the avatar.
        const bool showsAvatar = isAvatarLocked();
        // The offer forgets it as it closes.
        const RefPtr box = valentine()->getBoxConfig();
        grantBox();
        ValentineOpenAlert* opening = ValentineOpenAlert::create(box, showsAvatar);
        purchases->handOver(opening);
        // Told before the base class handles the dismissal, so that a waiting task can switch to
        // the opening dialog before this one is finished.
        tell(didDismissWithRewardsCallback, this, opening);
    }
    HolidayOfferAlert::didDismiss();
}

void ValentineOfferAlert::grantBox() {
    user()->getPlayerInfo()->unlockAvatar(kValentineItems.avatarID);
    user()->getPlayerInfo()->unlockFrame(kValentineItems.frameID);
    if (const ValentineOfferBoxConfig* box = valentine()->getBoxConfig()) {
        // The rewards are read while the offer still has its box; after checkClose() the pointer
        // must not be used.
        user()->addRewards(box->getRewards(), true);
        valentine()->claimBox();
        valentine()->checkClose();
    }
    // Saved last, so that the avatar, the frame, the rewards and the claim are all included, and
    // also when there is no box.
    DataManager::saveAsOne();
}
