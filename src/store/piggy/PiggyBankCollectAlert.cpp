/*
 * Pays the coins of a level into the bank and plays one of three shows for it. init pays and
 * saves, and works out the outcome from the bank before and after. That outcome indexes kShows for
 * the piggy's animation, the time bubble and glow stay, and the moment of leaving. playEntrance
 * starts the movements; didShow starts the count, the sounds and the timer that dismisses the
 * dialog.
 */
#include "store/piggy/PiggyBankCollectAlert.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/offers/PiggyBankConfig.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "engine/actions/Actions.h"
#include "puzzle/model/play/GameData.h"
#include "store/StoreSkeletons.h"
#include "store/piggy/PiggyBankCoinBubble.h"
#include "store/piggy/PiggyPicture.h"
#include "ui/animation/Figures.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Words.h"

namespace {
using namespace StoreSkeletons;

constexpr Frame kFrame{.scale = DeviceUtil::getAlertScaleForPad,
                       .silent = true,
                       .ownEntrance = {.time = 1, .shadowTime = 0.5f},
                       .ownExit = {.time = 0.1f},
                       .backKey = Frame::BackKey::Off};

// By the outcome: the piggy's animation and its length, and how long bubble and glow stay.
struct Show {
    UISpineAnimationID animation;
    float length;
    float hold;
};
// In the order of Outcome: Collects, BecomesFull, WasFull.
constexpr Show kShows[] = {{UISpineAnimationID{142}, 2, 1.5f},
                           {UISpineAnimationID{143}, 2.67f, 2.16f},
                           {UISpineAnimationID{144}, 2.33f, 1.83f}};
constexpr UISpineFileID kPiggies[] = {PiggyBankCollectAniLv1, PiggyBankCollectAniLv2, PiggyBankCollectAniLv3};

constexpr Spot kBubbleAt{-236.72f, 303.8f};
constexpr Spot kBubbleOverLargestAt{-266.72f, 362.8f};
constexpr Vec2 kBubbleTip{0.74f, 0.05f};
constexpr Spot kPlusAt{838, -148.5f};
constexpr int kClinks = 7;
constexpr float kClinkGap = 0.08f;

PiggyBankData* bank() { return DataManager::currentUser()->getPiggyBankData(); }

void showAmount(Node* label) {
    const Vec2 place = label->getPosition();
    label->setOpacity(0);
    // The first move happens while the label is transparent, so it is seen coming down from 50
    // above, dipping 12 below and settling before it rises away.
    label->runAction(sequence({
        moveTo(0.16f, place + fitted(0, 50)),
        sineInOut(spawn({moveTo(0.3f, place + fitted(0, -12)), fadeIn(0.3f)})),
        sineInOut(moveTo(0.27f, place)),
        delay(0.47f),
        sineInOut(spawn({moveTo(0.4f, place + fitted(0, 140)), fadeOut(0.4f)})),
    }));
}

void showBubble(Node* bubble, float hold) {
    const Vec2 place = bubble->getPosition();
    bubble->setOpacity(0);
    bubble->setPosition(place + fitted(81, -18));
    bubble->setScale(0.3f);
    // Arriving takes 0.4 + 0.23 + 0.27 = 0.9 s, which the later delay takes off, so the fade
    // begins at hold: 1.5 s for Collects. A hold below 0.9 would make that delay negative.
    bubble->runAction(sequence({
        delay(0.4f),
        sineInOut(spawn({moveTo(0.23f, place + fitted(1.2f, 6)), scaleTo(0.23f, 1.05f), fadeIn(0.23f)})),
        sineInOut(spawn({moveTo(0.27f, place), scaleTo(0.27f, 1)})),
        delay(hold - 0.9f),
        fadeOut(0.33f),
    }));
}

void showGlow(Node* glow, float hold) {
    glow->setScale(0.5f);
    glow->setOpacity(0);
    // Growing ends at 0.49 s and the fade begins at hold + 0.16. With a hold of 1.5 the glow is
    // gone at 1.82 s, about when the bubble is.
    glow->runAction(sequence({delay(0.16f), spawn({scaleTo(0.33f, 1), fadeIn(0.33f)}), delay(hold - 0.33f),
                              spawn({scaleTo(0.16f, 0.6f), fadeOut(0.16f)})}));
}
}

bool PiggyBankCollectAlert::init(GameData* play) {
    resources.load(
        {.sheets = {"PiggyBank/PiggyBankCollect/PiggyBankCollect", "PiggyBank/PiggyBankCommon/PiggyBankCommon"},
         .spines = {PiggyBankLightLarge, PiggyBankCollectAniLv1, PiggyBankCollectAniLv2, PiggyBankCollectAniLv3}});
    if (!initFrame(kFrame)) return false;

    // Both are read before collectCoin changes the bank: the bubble needs the old amount to count
    // up from, and the outcome needs it to tell a bank that was full from one that has just become
    // so.
    const int before = bank()->getCollectedNum();
    const int most = bank()->getCurrentCollectMaxNum();
    const int coins = play ? play->getRewardCoins() : 0;
    bank()->collectCoin(coins);
    bank()->save();
    outcome = before >= most ? WasFull : bank()->isFull() ? BecomesFull : Collects;

    const int stage = bank()->getPiggyStage();
    glow = addSkeleton(container, PiggyBankLightLarge, {});
    playLoop(glow, kPiggyGlow);
    piggy = addSkeleton(container, kPiggies[piggyIndexOf(stage)], {});
    bubble =
        put(container, PiggyBankCoinBubble::create(PiggyBankCoinBubble::PiggyBankCoinBubbleType::Collect, before, most),
            stage == PiggyBankItemConfig::kLastStage ? kBubbleOverLargestAt : kBubbleAt, {.anchor = kBubbleTip});
    // Shows the level's coins times the bank's rate, 10 at a rate of 2 as +20, with no regard to
    // how many still fit.
    plusLabel = put(container,
                    digits("+" + std::to_string(coins * bank()->getCurrentPiggyRate()), {"PiggyBankCommon/CoinNum/"}),
                    kPlusAt, {.anchor = At::Left});
    return true;
}

void PiggyBankCollectAlert::playEntrance() {
    playOnce(piggy, kShows[outcome].animation);
    showAmount(plusLabel);
    showBubble(bubble, kShows[outcome].hold);
    if (glow) showGlow(glow, kShows[outcome].hold);
    container->setScale(alertContainerScale());
}

void PiggyBankCollectAlert::didShow() {
    Dialog::didShow();
    bubble->startUpdateCoins(bank()->getCollectedNum());
    runAction(repeat(sequence({call([] { SoundManager::playEffect(SoundEffect::Coin); }), delay(kClinkGap)}), kClinks));
    // Lengths count from the start of the entrance, which has used 1 s by now: 2 - 1 = 1 s remains
    // for Collects, 1.67 s for BecomesFull.
    runAfter(this, kShows[piggy ? outcome : Collects].length - kFrame.ownEntrance.time, [this] { dismiss(); });
}
