/*
 * Sets out an offer's rewards on the alert or on a card. putSpecialOfferGoods() goes through the
 * list, gives coins a heap at a fixed place and other rewards a node with icon and amount, and
 * asks getRewardPosition() where these nodes go. The type chooses both the row of kLooks for the
 * sizes and the rule for the places. Places depend on how many rewards there are besides coins, so
 * that number is worked out before the first is put.
 */
#include "offers/special/SpecialOfferGoods.h"

#include "data/player/rewards/Reward.h"
#include "offers/OfferParts.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

// In the order of the types.
struct Look {
    Vec2 coinsAt;
    float coinsScale;
    float iconScale;
    Vec2 badgeAt;
    float badgeScale;
    float amountY;
    float amountScale;
};
// The type's number is the index, so a new type needs a row at the matching position.
constexpr Look kLooks[] = {{{230, 133.5f}, 1, 0.45f, {66, 32}, 1, -66, 1},
                           {{2.5f, 188}, 0.83f, 0.38f, {54.6f, 22}, 0.96f, -55, 0.88f},
                           {{-3, 178.5f}, 0.78f, 0.36f, {52.5f, 21.4f}, 0.9f, -52, 0.82f}};
// Comes on top of iconScale: in the alert the multiplier's icon gets 0.45 * 1.7 = 0.765.
constexpr float kMultiplierScale = 1.7f;
constexpr const char* kAmountDigits = "RewardIcon/PropNum/";
constexpr TextStyle kUnit = edged(Fit(54, Cjk(45), Vi(50)), {189, 76, 17}, 4, {2, -2});
constexpr Fit kTimeScale(1, Cjk(0.95f));

// A line of places: the first, and the step to the next.
struct Run {
    float first;
    float step;

    float operator[](int index) const { return first + step * static_cast<float>(index); }
};

// On a card, up to four rewards stand two abreast, and more stand three abreast.
struct CardGrid {
    float aloneY;
    Run ofTwo;
    Run ofThree;
    // The last row of these, where it has two.
    float shortRowX;
    Run twoRows;
    Run threeRows;
};
constexpr CardGrid kStoreGrid{-205, {-123, 219}, {-186, 181}, -95.5f, {-94, -204}, {-55, -150}};
constexpr CardGrid kPlayOnGrid{-185, {-96, 180}, {-160, 160}, -80, {-88, -192}, {-40, -145}};

// With five in the store, the first three stand at x -186, -5 and 176 in the row at y -94, and the
// other two form a short row at x -95.5 and 85.5, y -204. With seven, threeRows applies, and the
// last one stands alone at x 0, y -355.
Vec2 placeOnCard(const CardGrid& grid, int index, int count) {
    if (count < 2) return {0, grid.aloneY};
    // Three make a triangle: the first in the middle above, the others below it in the columns of
    // a pair.
    if (count == 3) return index == 0 ? Vec2(0, grid.twoRows[0]) : Vec2(grid.ofTwo[index - 1], grid.twoRows[1]);
    if (count <= 4) return {grid.ofTwo[index % 2], grid.twoRows[index / 2]};
    const int line = index / 3;
    const float y = (count <= 6 ? grid.twoRows : grid.threeRows)[line];
    const int abreast = std::min(3, count - 3 * line);
    return {abreast == 1   ? 0
            : abreast == 2 ? Run{grid.shortRowX, grid.ofThree.step}[index % 3]
                           : grid.ofThree[index % 3],
            y};
}

// From four on they stand in two rows.
Vec2 placeInAlert(int index, int count) {
    // Rounded up, so an odd count has its longer row above: seven split into four and three.
    const int above = count <= 3 ? count : (count + 1) / 2;
    const bool isAbove = index < above;
    const int abreast = isAbove ? above : count - above;
    const float step = count >= 7 ? 180 : 230;
    const float middle = count == 2 || count == 4 ? 205 : 230;
    // Centres the row on middle. For seven, the upper row runs from 230 - 180 * 3 / 2 = -40 to 500
    // and the lower one from 50 to 410. The lower row counts its places from zero again, hence
    // index - above.
    return {Run{middle - step * static_cast<float>(abreast - 1) / 2, step}[isAbove ? index : index - above],
            count <= 3 ? -238.f
            : isAbove  ? -143.f
                       : -333.f};
}

}

bool SpecialOfferCoin::init(int coins) {
    Sprite* heap = frame("SpecialOfferCoin/Coins.png");
    setContentSize(heap->getContentSize());
    setOpacityCascading(true);
    put(this, heap);
    put(this, digits(StringUtil::to_string_with_space(coins), {"SpecialOfferCoin/CoinNum/", 0, 14}), {0, -36});
    return true;
}

bool SpecialOfferRewardNode::init(Reward* reward, SpecialOfferRewardType type) {
    const Look& look = kLooks[static_cast<int>(type)];
    const float scale = look.iconScale * (reward->getID() == RewardID::UnlimitedMultiplier ? kMultiplierScale : 1);
    Sprite* icon = rewardIcon(reward);
    // The node is as large as its scaled icon; the badge and the amount do not count towards its
    // size.
    setContentSize(icon->getContentSize() * scale);
    setOpacityCascading(true);
    put(this, icon, {}, {.scale = scale});
    if (reward->isUnlimitedPropBooster())
        put(this, frame("RewardIcon/Unlimited2.png"), look.badgeAt, {.scale = look.badgeScale});

    Node* amount = nullptr;
    // For an unlimited reward the number is a length of time, so it is split into a figure and a
    // unit instead of being shown as a count.
    if (reward->isUnlimited()) {
        const TimedAmount time = timedAmount(reward->getNum());
        Digits* number = digits(time.number, {kAmountDigits, -3});
        number->setScale(kTimeScale.get());
        // The gap is divided by amountScale because the whole row is scaled by it below: on a
        // store card 2 / 0.88 is about 2.27, which ends up as 2.
        amount = row({{number}, {literal(time.unit, kUnit), 2 / look.amountScale}});
    } else {
        amount = digits("x" + std::to_string(reward->getNum()), {kAmountDigits, -3.5f});
    }
    put(this, amount, {0, look.amountY}, {.scale = look.amountScale});
    return true;
}

Vec2 getRewardPosition(SpecialOfferRewardType type, int index, int count) {
    if (type == SpecialOfferRewardType::Alert) return placeInAlert(index, count);
    return placeOnCard(type == SpecialOfferRewardType::StoreCard ? kStoreGrid : kPlayOnGrid, index, count);
}

void putSpecialOfferGoods(Node* parent, const RefVector<Reward>& rewards, SpecialOfferRewardType type) {
    const Look& look = kLooks[static_cast<int>(type)];
    // Coins are left out of the count, and index moves on only for the other rewards. With a
    // booster, coins and another booster in the list, the boosters take places 0 and 1 of 2, and
    // the coins leave no gap.
    const int count = static_cast<int>(withoutCoins(rewards).size());
    int index = 0;
    for (Reward* reward : rewards) {
        if (reward->getID() == RewardID::Coin) {
            put(parent, SpecialOfferCoin::create(reward->getNum()), look.coinsAt, {.scale = look.coinsScale});
        } else {
            put(parent, SpecialOfferRewardNode::create(reward, type), getRewardPosition(type, index++, count));
        }
    }
}
