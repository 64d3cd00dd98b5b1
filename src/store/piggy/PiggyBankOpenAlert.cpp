/*
 * Lets the player break a bought piggy bank and collect its coins. The first close breaks the
 * bank, further ones are ignored during the break, and one after it sends the coins flying and
 * leaves. Rewards land through the coins' callback, and the dismissal is completed once both the
 * exit and the collecting are over. The purchase carried by the transaction supplies stage, amount
 * and fullness.
 */
#include "store/piggy/PiggyBankOpenAlert.h"

#include "app/purchase/IAPTransaction.h"
#include "app/sound/SoundManager.h"
#include "data/offers/PiggyPurchaseData.h"
#include "offers/OfferParts.h"
#include "rewards/Landing.h"
#include "rewards/flights/CoinShower.h"
#include "store/StoreSkeletons.h"
#include "store/Unwrapping.h"
#include "store/piggy/PiggyPicture.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.scale = DeviceUtil::getLevelBeginScaleForPad,
                       .zOrder = 2010,
                       .keepsAnimation = true,
                       .silent = true,
                       .ownEntrance = {.time = 0.7f, .shadowTime = 0.5f}};
constexpr UISpineFileID kPiggies[] = {StoreSkeletons::PiggyBankOpenAniLv1, StoreSkeletons::PiggyBankOpenAniLv2,
                                      StoreSkeletons::PiggyBankOpenAniLv3};
constexpr UISpineAnimationID kBreak{146};
constexpr UISpineAnimationID kBreakFull{147};
constexpr UISpineAnimationID kShow{148};
constexpr UISpineAnimationID kShowFull{149};
constexpr float kBreakTime = 2.03f;

}

PiggyBankOpenAlert::PiggyBankOpenAlert() = default;
PiggyBankOpenAlert::~PiggyBankOpenAlert() = default;

bool PiggyBankOpenAlert::init(IAPTransaction* granted) {
    transaction = granted;
    // A missing transaction, or one that carries some other kind of data, leaves purchase null;
    // the dialog then shows the first piggy, counts 0 coins and lands no reward.
    purchase = granted ? dynamic_cast<PiggyPurchaseData*>(granted->getUserObject()) : nullptr;
    const UISpineFileID stage = kPiggies[purchase ? piggyIndexOf(purchase->getPiggyStage()) : 0];
    resources.load({.sheets = {"PiggyBank/PiggyBankOpen/PiggyBankOpen", "Common/TreasureRewardNum"},
                    .spines = {StoreSkeletons::PiggyBankLightLarge, stage, SharedSkeletons::CoinAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    if (!initFrame(kFrame)) return false;

    glow = putLooping(container, StoreSkeletons::PiggyBankLightLarge, kPiggyGlow);
    titleLabel = Unwrapping::putTitle(container);
    // The height is divided by the container's scale to undo it: at 0.8 the group sits at 462.5
    // inside, which is 370 outside.
    coinGroup = put(container,
                    row({{frame("PiggyBankOpen/Coin.png")}, {digits(boughtCoins(), {"PiggyBankOpen/CoinNum/"}), -2.5f}},
                        {.gap = 40}),
                    {0, 370 / alertContainerScale()});
    coinGroup->setVisible(false);
    piggy = putSkeleton(container, stage);
    tapLabel = Unwrapping::putHint(this);
    return true;
}

void PiggyBankOpenAlert::setOnCompleteAction(FiniteAction* action) { onCompleteAction = action; }
int PiggyBankOpenAlert::boughtCoins() const { return purchase ? purchase->getRewardCoins() : 0; }
bool PiggyBankOpenAlert::wasFull() const { return purchase && purchase->isFull(); }

void PiggyBankOpenAlert::playEntrance() {
    SoundManager::playEffect(SoundEffect::PiggyShow);
    if (glow) {
        glow->setScale(0);
        // The zero-time scale makes the glow jump from nothing to half size after the delay, so it
        // stays unseen until then.
        glow->runAction(sequence({delay(0.16f), scaleTo(0, 0.5f), scaleTo(0.33f, 1)}));
    }
    playOnce(piggy, wasFull() ? kShowFull : kShow);
    Unwrapping::loopTapToOpen(tapLabel);
}

// breakPiggyBank sets Breaking at once, so the second test fails in the same call and one close
// cannot both break and collect.
void PiggyBankOpenAlert::close() {
    if (state == Piggy::Whole) breakPiggyBank();
    if (state == Piggy::Broken) playCollectAnim();
}

void PiggyBankOpenAlert::breakPiggyBank() {
    state = Piggy::Breaking;
    SoundManager::playEffect(SoundEffect::PiggyBreak);
    playOnce(piggy, wasFull() ? kBreakFull : kBreak);
    Unwrapping::reveal(titleLabel, 1);
    Unwrapping::reveal(coinGroup, 1.33f);
    Unwrapping::hideHint(tapLabel);
    runAfter(this, kBreakTime, [this] {
        state = Piggy::Broken;
        Unwrapping::showHint(tapLabel, "Common.TapToContinue");
    });
}

void PiggyBankOpenAlert::playCollectAnim() {
    // The state stays Broken, so this is what turns away a further close while the dialog is
    // moving.
    if (isMoving()) return;
    // Set before leave, because didDismiss must find it false to wait for the coins.
    collectFinished = false;
    const CoinShower coins{.from = container->getPosition(),
                           .amount = boughtCoins(),
                           .scatter = {{-100, -100}, {200, 200}},
                           .amountOffset = fitted(0, -60),
                           .hitsCounter = false};
    HomeBar::notifyPiggyPurchased();
    // First, so that the coins find the counter of the dialog that comes back.
    leave(Bar::ShownAfter);
    // The time returned sets the end: a last landing at 1.5 s starts onCompleteAction at 1.7 s,
    // and finishCollect follows 0.5 s after that action.
    const float lastLanding = coins.fly(this, [this] { didCollectReward(); });
    runAfter(this, lastLanding + 0.2f, [this] {
        // Whoever has set it may take it back until now.
        runAction(sequence({onCompleteAction, delay(0.5f), call([this] { finishCollect(); })}));
    });
}

void PiggyBankOpenAlert::didCollectReward() {
    if (purchase) landReward(purchase->getReward());
    SoundManager::playMatchVibration();
}

// A dismissal asked for during the break is dropped, not put off, so the caller has to ask again.
void PiggyBankOpenAlert::dismiss(Animation style) {
    if (state != Piggy::Breaking) Dialog::dismiss(style);
}

void PiggyBankOpenAlert::playExit() {
    for (Node* part : std::initializer_list<Node*>{titleLabel, coinGroup, glow, piggy, tapLabel}) {
        if (part) part->runAction(fadeOut(0.3f));
    }
}

// Exit and collecting can end in either order. The one that ends first just sets its flag; the
// later one finds it set and calls Dialog::didDismiss.
void PiggyBankOpenAlert::didDismiss() {
    dismissFinished = true;
    if (collectFinished) Dialog::didDismiss();
}

void PiggyBankOpenAlert::finishCollect() {
    collectFinished = true;
    if (dismissFinished) Dialog::didDismiss();
}
