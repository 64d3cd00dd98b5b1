/*
 * Makes a seal from a picture and the discount lettering on it, tilted and placed by the constants
 * in kStyle, which keeps separate measures for Chinese.
 */
#include "store/DiscountSeal.h"

#include "offers/OfferParts.h"
#include "ui/words/Pictures.h"

namespace {
constexpr DiscountStyle kStyle{
    .ink = edged(0, {176, 0, 0}, 6, {2, -2}),
    .rotation = -9,
    .percent = {75, {-5, 30}},
    .word = {61, {2, -37}},
    .chinese = {.at = {0, 8}, .size = 99, .wordSize = Fit(80, Zht(82)), .wordY = Fit(0, Zht(-3))},
};
}

Sprite* discountSeal(int percent) {
    Sprite* seal = frame("CoinStoreAlert/BestValue.png");
    putDiscount(seal, percent, kStyle);
    return seal;
}
