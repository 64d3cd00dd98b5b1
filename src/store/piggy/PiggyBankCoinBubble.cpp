/*
 * Shows a coin count that runs up to a new amount and turns into a word once the maximum is
 * reached. startUpdateCoins sets target and rate and schedules updatingCoins, which moves shown
 * forward, refreshes the digits and calls the listener. Reaching the target goes through
 * stopUpdateCoins, which decides whether the change to the word runs.
 */
#include "store/piggy/PiggyBankCoinBubble.h"

#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "ui/words/Words.h"

namespace {
struct Look {
    const char* bubble;
    const char* coin;
    Spot coinAt;
    Spot countAt;
    float countScale;
    Fit fullSize;
    Spot fullAt;
    // How long a count takes that fills the bank.
    float fillTime;
};
// In the order of PiggyBankCoinBubbleType, whose value is the index.
constexpr Look kLooks[] = {
    {"PiggyBankAlert/CoinBubble.png",
     "PiggyBankAlert/Coin.png",
     {-129, 13.5f},
     {49.5f, 16.5f},
     0.65f,
     Fit(75, (Zh | Vi)(73), Ja(70), Ko(60)),
     {0, Fit(17, (Zht | Ja)(15))},
     1.2f},
    {"PiggyBankCollect/Bubble.png",
     "PiggyBankCollect/Coin.png",
     {-150, 18},
     {58, 20},
     0.76f,
     Fit(92, (Zh | Ja)(80), (Zht | Vi)(82), Es(88), Ru(83), (It | Id)(90), Ko(67)),
     {0, Fit(19, Es(21), Zht(16.5f))},
     0.36f},
};
constexpr DigitStyle kCount{.path = "PiggyBankCommon/CoinNum/", .spaceWidth = 14};
constexpr Color4 kFullColor{183, 87, 40};
constexpr float kCountTime = 0.48f;

// The coins shrink away, and the word pops up from the same size.
constexpr float kChangeTime = 0.13f;
constexpr float kChangeScale = 0.8f;
}

bool PiggyBankCoinBubble::init(PiggyBankCoinBubbleType bubbleType, int value, int most) {
    if (!Node::init()) return false;
    type = bubbleType;
    maximum = most;
    shown = std::min(value, most);
    const Look& look = kLooks[static_cast<int>(type)];
    Sprite* bubble = frame(look.bubble);
    setContentSize(bubble->getContentSize());
    setOpacityCascading(true);
    put(this, bubble);

    coinNode = put(this, group());
    put(coinNode, frame(look.coin), look.coinAt);
    countLabel = put(coinNode, digits(static_cast<int>(shown), kCount), look.countAt, {.scale = look.countScale});
    fullLabel = put(this, text("PiggyBank.Card.Full", {.size = look.fullSize, .color = kFullColor}), look.fullAt);
    (value < most ? fullLabel : coinNode)->setVisible(false);
    return true;
}

void PiggyBankCoinBubble::startUpdateCoins(int amount) {
    if (isUpdatingCoin() || amount <= shown) return;
    target = std::min(amount, maximum);
    // From 200 to 500 of 1000 the count takes 0.48 s, so 625 coins a second. An amount at or above
    // the maximum uses fillTime instead: 800 to 1000 in 1.2 s is about 167 a second.
    rate = (target - shown) / (amount < maximum ? kCountTime : kLooks[static_cast<int>(type)].fillTime);
    schedule(&PiggyBankCoinBubble::updatingCoins);
}

void PiggyBankCoinBubble::updatingCoins(float delta) {
    // Capping at the target makes the last step land on it exactly, so the comparison with == is
    // sure to come true.
    shown = std::min<double>(shown + rate * delta, target);
    // Comes before the callback, so a listener given the last value already finds the count over.
    if (shown == target) stopUpdateCoins();
    countLabel->setString(std::to_string(static_cast<int>(shown)));
    tell(coinsChangedCallback, static_cast<int>(shown));
}

// Stopping early leaves the count where it is, without a jump to the target. The check for a
// running count keeps a second call from starting the change again.
void PiggyBankCoinBubble::stopUpdateCoins() {
    if (!isUpdatingCoin()) return;
    unschedule(&PiggyBankCoinBubble::updatingCoins);
    if (shown >= maximum && !forcesCoins) runChangeToFullAction();
}

void PiggyBankCoinBubble::runChangeToFullAction() {
    coinNode->runAction(sequence({sineIn(scaleTo(kChangeTime, kChangeScale)), hide()}));
    fullLabel->setScale(kChangeScale);
    fullLabel->runAction(sequence({delay(kChangeTime), show(), sineOut(scaleTo(0.17f, 1.2f)),
                                   sineInOut(scaleTo(0.17f, 0.9f)), sineInOut(scaleTo(0.23f, 1))}));
}

void PiggyBankCoinBubble::forceDisplayCoinsWhenFull() {
    // The flag stays set, so a count that fills the bank later keeps its digits too. The loop
    // undoes a change that is under way or done.
    forcesCoins = true;
    for (Node* part : {fullLabel, coinNode}) {
        part->stopAllActions();
        part->setScale(1);
        part->setVisible(part == coinNode);
    }
}
