/*
 * Builds a plate with a row of three parts, a word, a coin and an amount, in a large or a small
 * look depending on the envelope type. It keeps hold of the coin so that the coin flight can start
 * from it.
 */
#include "prompts/EnvelopRewardItem.h"

#include "ui/words/Words.h"

namespace {

struct Look {
    const char* plate;
    Fit size;
    float wordRaise;
    float coinY;
    float amountY;
    Fit coinGap;
    float amountGap;
};
// On the small plate these languages move the coin closer to the word, with a gap of 30 instead of
// 43.
constexpr Languages kLongWord = Pt | Es | Fr | Vi;
// Their colon brings room of its own.
constexpr Languages kWideColon = Chinese | Ja;
constexpr Look kUpdate{"EnvelopAlert/RewardBGBig.png", 75, 4.5f, 1.5f, -1, Fit(59, kWideColon(49)), 38};
constexpr Look kClaim{"EnvelopAlert/RewardBGSmall.png",
                      Fit(75, (Pt | Es)(70), (Fr | Vi)(68)),
                      0,
                      -3,
                      -5,
                      Fit(43, kLongWord(30), kWideColon(33)),
                      30};

constexpr TextStyle kWord{.color = {213, 115, 61}, .shadow = {Color4::White, {2, -2}}};
constexpr Fit kWordY(2, (Zht | Ja)(-4), Vi(-1));
constexpr DigitStyle kAmount{.path = "EnvelopAlert/Num/", .spaceWidth = 10};

}

bool EnvelopRewardItem::init(EnvelopType type, int amount) {
    if (!Node::init()) return false;
    const Look& look = type == EnvelopType::Update ? kUpdate : kClaim;
    Sprite* plate = frame(look.plate);
    setOpacityCascading(true);
    setContentSize(plate->getContentSize());
    put(this, plate);
    coinSprite = frame("EnvelopAlert/Coin.png");
    // The word's height adds a language part to the plate's own: on the large plate that is 2 +
    // 4.5 = 6.5 by default, but -4 + 4.5 = 0.5 in Japanese.
    put(plate, row({{text("Common.RewardColon", kWord.sized(look.size)), kWordY.get() + look.wordRaise},
                    {coinSprite, look.coinY, look.coinGap},
                    {digits(amount, kAmount), look.amountY, look.amountGap}}));
    return true;
}

Vec2 EnvelopRewardItem::getCoinSpriteWorldPos() const { return coinSprite->toWorld(pointIn(coinSprite, {})); }
