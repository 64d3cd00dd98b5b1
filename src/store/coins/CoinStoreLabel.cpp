/*
 * Sets a coin and its number side by side, sized to fit exactly, and makes the label taller when
 * there is a former amount to show above them.
 */
#include "store/coins/CoinStoreLabel.h"

#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

struct Look {
    const char* coin;
    const char* digits;
    float gap;
    float digitsY;
    // How far the former amount reaches down into the row of the coin.
    float formerOverlap;
    float formerScale;
    const char* strike;
};
constexpr Look kLarge{"CoinStoreAlert/Coin.png",      "CoinStoreAlert/CoinNum/", 16, -5, 16, 1,
                      "CouponCountdown/CoinLine2.png"};
constexpr Look kSmall{"CoinStoreAlert/CoinSmall.png", "CoinStoreAlert/RewardNum/", 10, -3, 29, 0.83f,
                      "CouponCountdown/CoinLine1.png"};

Digits* amount(int coins, const char* path) { return digits(StringUtil::to_string_with_space(coins), {path, 0, 10}); }

}

bool CoinStoreLabel::init(int coins, bool large, int originCoins) {
    const Look& look = large ? kLarge : kSmall;
    Sprite* coin = frame(look.coin);
    Digits* number = amount(coins, look.digits);
    // The coin is held at the left edge and the number at the right, so the gap between them comes
    // from this width alone.
    Size size(layoutWidth(coin) + look.gap + layoutWidth(number), layoutHeight(coin));
    setContentSize(fitted(size));
    setOpacityCascading(true);
    put(this, coin, {}, {.from = At::Left, .anchor = At::Left});
    put(this, number, {0, look.digitsY}, {.from = At::Right, .anchor = At::Right});
    if (originCoins <= 0) return true;

    Digits* former = amount(originCoins, "CouponCountdown/OriginNum/");
    // The former amount is measured before it is scaled. In the small label, one that is 50 high
    // adds 21.
    size.height += layoutHeight(former) - look.formerOverlap;
    setContentSize(fitted(size));
    put(this, former, {}, {.from = At::Top, .anchor = At::Top, .scale = look.formerScale});
    // The line is a child of the scaled number, so the inverse scale brings it back to its own
    // size: 0.83 times 1 / 0.83 is 1.
    put(former, frame(look.strike), {}, {.z = 1, .scale = 1 / look.formerScale});
    return true;
}
