/*
 * Builds the marks on store cards and moves the cards in and out. Both movements go through
 * playAfter, which returns the full length including the wait, so that a caller can time what
 * follows.
 */
#include "store/StoreCards.h"

#include "offers/OfferParts.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {
constexpr DiscountStyle kDiscount{
    .ink = edged(0, {176, 0, 0}, 6, {2, -2}),
    .rotation = -9,
    .percent = {75, {-5, 30}},
    .word = {61, {2, -37}},
    .chinese = {.at = {0, 8}, .size = 99, .wordSize = Fit(80, Zht(82)), .wordY = Fit(0, Zht(-3))},
};

constexpr TextStyle kOneTime{.size = Fit(36, Ru(34), (Chinese | Ja)(39), Vi(33), Th(38), Id(32)),
                             .outline = {{172, 23, 22}, 5}};
constexpr Spot kOneTimeAt{Fit(0, Ja(4)), Fit(0, Pt(-1.5f), (Zh | Ko)(2))};

constexpr float kColumnLag = 0.08f;
constexpr float kStepTime = 0.2f;
constexpr float kSmallest = 0.2f;
constexpr float kLargest = 1.05f;

// Stops whatever the card is running, so a card sent away while still popping up does not follow
// two motions at once. A negative wait counts as none.
float playAfter(Node* card, float wait, IntervalAction* motion) {
    IntervalAction* action = sequence({delay(std::max(wait, 0.0f)), motion});
    card->stopAllActions();
    card->runAction(action);
    return action->getDuration();
}

}

Sprite* discountSeal(int percent) {
    Sprite* seal = frame("CoinStoreAlert/BestValue.png");
    putDiscount(seal, percent, kDiscount);
    return seal;
}

Sprite* oneTimeBand() {
    Sprite* band = frame("CoinStoreAlert/OnceTag.png");
    put(band, text("MergeShop.Offer", kOneTime), kOneTimeAt);
    return band;
}

// Card scale 0.8 in column 2: it waits 0.16 seconds, grows from 0.16 to 0.84, then settles at 0.8,
// and 0.56 is returned.
float bringCardIn(Node* card, float scale, int column) {
    card->setOpacity(0);
    card->setScale(kSmallest * scale);
    return playAfter(card, static_cast<float>(column) * kColumnLag,
                     sequence({spawn({fadeIn(kStepTime), sineOut(scaleTo(kStepTime, kLargest * scale))}),
                               sineIn(scaleTo(kStepTime, scale))}));
}

float takeCardOut(Node* card, float scale, float wait) { return playAfter(card, wait, cardExit(scale)); }

// Starts from whatever scale the card has at that moment, so it also suits one whose entrance was
// cut short.
IntervalAction* cardExit(float scale) {
    return sequence({sineInOut(scaleTo(kStepTime, kLargest * scale)),
                     spawn({fadeOut(kStepTime), sineIn(scaleTo(kStepTime, kSmallest * scale))})});
}
