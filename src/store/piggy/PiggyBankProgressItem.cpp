/*
 * Draws the bar with three marks, labelled with zero, the minimum and the maximum. init reads both
 * amounts from the current user's bank and creates the bar before it calls setDisplayNum, which
 * does nothing without all three. setDisplayNum then maps a coin count to a percentage along two
 * straight stretches that meet at the middle mark.
 */
#include "store/piggy/PiggyBankProgressItem.h"

#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "engine/controls/LoadingBar.h"
#include "ui/words/Words.h"

namespace {

// In percent of the bar. The marks hide its ends.
constexpr float kFirstCoin = 5;
constexpr float kAtMinimum = 49;
constexpr float kNearlyFull = 92;

void putMark(Node* item, const char* picture, const Vec2& at, int coins, float numberY) {
    put(put(item, frame(picture), at), digits(coins, {"PiggyBankAlert/ProgressNum/", -3}), {0, numberY});
}

float share(int part, int whole) { return static_cast<float>(part) / static_cast<float>(whole); }

}

bool PiggyBankProgressItem::init() {
    PiggyBankData* bank = DataManager::currentUser()->getPiggyBankData();
    minimum = bank->getCurrentCollectMinNum();
    maximum = bank->getCurrentCollectMaxNum();
    Sprite* track = frame("PiggyBankAlert/ProgressBG.png");
    setContentSize(track->getContentSize());
    setOpacityCascading(true);
    put(this, track);
    bar = put(this, LoadingBar::create("PiggyBank/PiggyBankAlert/Progress.webp"));
    putMark(this, "PiggyBankAlert/Coins_1.png", {-694, 38}, 0, -30);
    putMark(this, "PiggyBankAlert/Coins_2.png", {-15.5f, 26.5f}, minimum, -51);
    putMark(this, "PiggyBankAlert/Coins_3.png", {658, 57.5f}, maximum, -59.5f);
    setDisplayNum(bank->getCollectedNumDisplayAlert());
    return true;
}

void PiggyBankProgressItem::setDisplayNum(int coins) {
    if (!bar || minimum == 0 || maximum == 0) return;
    if (coins <= 0) return bar->setPercent(0);
    if (coins >= maximum) return bar->setPercent(100);
    // With a minimum of 100 and a maximum of 300, 50 coins give 27 percent and 200 coins give
    // 70.5. The second stretch is reached only by counts above the minimum and below the maximum,
    // so its divisor is never zero.
    bar->setPercent(coins <= minimum ? std::lerp(kFirstCoin, kAtMinimum, share(coins, minimum))
                                     : std::lerp(kAtMinimum, kNearlyFull, share(coins - minimum, maximum - minimum)));
}

float PiggyBankProgressItem::getPercent() const { return bar ? bar->getPercent() : 0; }
