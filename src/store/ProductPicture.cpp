/*
 * Chooses and builds the product image of a payment dialog. An id is first turned into a look,
 * that is an image name, a position and two scales, by lookOf, and loading, naming and drawing all
 * go through that one lookup, so they agree as long as the sale data it reads stays the same.
 * loadProductPicture has to run before putProductPicture, whose frames come from the sheets it
 * loads. A transaction means that the payment went through and its own numbers are shown; null
 * means that it failed, and the coupons active now decide the amount.
 */
#include "store/ProductPicture.h"

#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/StoreCouponData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"
#include "store/coins/CoinStoreLabel.h"
#include "store/coupons/CouponTag.h"
#include "store/piggy/PiggyPicture.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

using namespace IAPProducts;

// The name is either a frame in a sheet or a file of its own; isFile tells which by the ending. A
// look that leaves out the scales gets a plain picture and a light of double size.
struct Look {
    const char* name;
    Vec2 at;
    float scale = 1;
    float lightScale = 2;
};
constexpr float kBigLight = 1.27f;

// By size: the packs of the store and the special offers.
constexpr Look kPacks[] = {
    {"CoinStoreAlert/PackIcon/1.png", {3.4f, 86.8f}, 1.2f},
    {"CoinStoreAlert/PackIcon/2.png", {-5, 84.8f}, 1.2f},
    {"CoinStoreAlert/PackIcon/3.png", {-17, 108}, 1.2f, 2 * kBigLight},
    {"CoinStoreAlert/PackIcon/4.png", {-8.5f, 114.5f}, 1.2f, 2 * kBigLight},
    {"CoinStoreAlert/PackIcon/5.png", {-6, 110}, 1.2f, 2 * kBigLight},
    {"CoinStoreAlert/PackIcon/6.png", {-1, 119}, 1.2f, 2 * kBigLight},
};
// Replaces the light of the sixth store pack, about 2.79 instead of 2.54.
constexpr float kLargestPackLight = 2.2f * kBigLight;
constexpr Look kCoins{"CoinStoreAlert/PackIcon/Coin.png", {15.5f, 126}, 1.2f, 1.6f};
constexpr Vec2 kHolidayAt(-1.5f, 128.5f);

struct Row {
    IAPProductRange products;
    Look look;
};
// Searched from the top, and the first range that holds the id wins. A single product is written
// as a range with equal ends, so both ends have to count as inside.
constexpr Row kRows[] = {
    {{kUnlimitedLives, kUnlimitedLives}, {"CoinStoreAlert/UnlimitedLives.png", {0, 114}}},
    {{kNormalMoney.first, kSpecialMoney.last}, {"MergePayResult/MoneyBig.png", {0, 148}}},
    {kPiggyBanks, {"PiggyBank/PiggyBankResult/Stage.webp", {-5, -14.5f}}},
    {{kGoldPass, kGoldPass}, {"GoldPass/CardFail.webp", {-5.5f, 124}}},
    {kChristmasOffers, {"Common/XmasNewYearCardFail.webp", kHolidayAt}},
    {kLunarNewYearOffers, {"Common/XmasNewYearCardFail.webp", kHolidayAt}},
    {kValentineOffers, {"ValentineOffer/CardFail.webp", {-2, 110}}},
    {{kMergeStoreDiamond, kBalloonDiamonds.last}, {"MergePayResult/Diamond.png", {-2.5f, 135}}},
    {{kMergeStoreHoney, kMergeStoreHoney}, {"MergePayResult/Honey.png", {-8, 128}}},
    {{kMergeLands.first, kMergeLands.first}, {"Merge/MergeBuyLand/Lands/PayFail101.webp", {21, 119.5f}}},
    {{kMergeLands.last, kMergeLands.last}, {"Merge/MergeBuyLand/Lands/PayFail102.webp", {-3.5f, 116}}},
};

// Indexed by the place of the product in kBalloonDiamonds, so that range may hold no more than
// three ids.
constexpr float kDiamondY[] = {153, 156.5f, 165.5f};

// The card follows the sale that the player has now, not the product id, so the same id can give
// different cards at different times.
const char* buyAllCard() {
    const HolidaySaleType holiday = user()->getHolidaySale()->getHolidaySaleBuyAll()->getType();
    if (holiday == HolidaySaleType::Harvest) return "HarvestSale/CardFail.webp";
    const bool isDark = holiday == HolidaySaleType::BlackFriday || holiday == HolidaySaleType::Christmas;
    return isDark ? "BlackFriday/CardFail.webp" : "HalloweenOffer/CardFail.webp";
}

// For other holidays it falls back to the coin frame, which needs no file of its own because its
// sheet is loaded for every product.
const char* oneAddTwoCard() {
    const HolidaySaleType holiday = user()->getHolidaySale()->getHolidaySaleOneAddTwo()->getType();
    const bool isKnown = holiday == HolidaySaleType::Thanksgiving || holiday == HolidaySaleType::NewYear;
    return isKnown ? "ThanksgivingSale/CardFail.webp" : kCoins.name;
}

Look lookOf(IAPProductID id) {
    if (IAPProductCfg::isCoinStorePack(id) || kSpecialOffers.contains(id)) {
        // The last digit of the id is the size, capped at the six looks: an id ending in 3 takes
        // the third look, one ending in 8 the sixth. Special offers share these looks.
        const std::size_t size = std::min<std::size_t>(id % 10, std::size(kPacks));
        Look look = kPacks[size - 1];
        if (size == std::size(kPacks) && !kSpecialOffers.contains(id)) look.lightScale = kLargestPackLight;
        return look;
    }
    // Asked before the table, since these cards depend on the running sale and cannot be
    // constants.
    if (kBuyAllSale.contains(id)) return {buyAllCard(), kHolidayAt};
    if (kOneAddTwoSale.contains(id)) return {oneAddTwoCard(), kHolidayAt};
    // A product without a row gets the coin picture, so a new product shows something even before
    // it has a look.
    const Row* row = std::ranges::find_if(kRows, [id](const Row& each) { return each.products.contains(id); });
    return row == std::end(kRows) ? kCoins : row->look;
}

bool isFile(const std::string& name) { return name.ends_with(".webp"); }

Sprite* pictureOf(IAPProductID id, const Look& look) {
    if (kBalloonDiamonds.contains(id)) {
        const int index = id - kBalloonDiamonds.first;
        Sprite* bubble = frame("MergePayResult/Bubble.png");
        // Cushion and diamond are children of the bubble with a negative z, so they are drawn
        // behind it and move and scale with it.
        const Placing behind{.from = At::BottomLeft, .z = -1};
        put(bubble, frame("MergePayResult/Cushion.png"), {160, -9.5f}, behind);
        put(bubble, frame("MergePayResult/Diamond" + std::to_string(index + 1) + ".png"), {157.5f, kDiamondY[index]},
            behind);
        return bubble;
    }
    Sprite* sprite = isFile(look.name) ? picture(look.name) : frame(look.name);
    // The stage is the sprite, and the piggy stands on it as a child. Counting from the first bank
    // as 1, the offset gives its number; the last bank has a position of its own.
    if (kPiggyBanks.contains(id)) {
        put(sprite, piggyPicture(id - kPiggyBanks.first + 1, user()->getPiggyBankData()->isFull()),
            id == kPiggyBanks.last ? Vec2(8.5f, 171) : Vec2(-8.5f, 161.5f), {.scale = 0.65f});
    }
    return sprite;
}

// A coupon reward in another currency counts as 0, so extra coins never end up in an amount of
// money.
int extraOf(const IAPTransaction* transaction, RewardID currency) {
    const Reward* extra = transaction->getExtraCouponReward();
    return extra && extra->getID() == currency ? extra->getNum() : 0;
}

// Tells how much higher the picture stands.
float putCoins(Node* container, IAPProduct* product, const IAPTransaction* transaction) {
    const StoreCouponData* coupons = user()->getCouponData();
    int coins = product->getRewardCoins();
    float raise = 0;
    if (transaction) {
        // The extra is added before multiplying, so it counts once per unit: 1000 coins with 200
        // extra, bought twice, show 2400.
        const int extra = extraOf(transaction, RewardID::Coin);
        coins = (coins + extra) * transaction->getQuantity();
        if (extra > 0) raise = 20;
    } else if (coupons->isCoinActive()) {
        coins = raisedByCoupon(coins, coupons->getCoinCouponRate());
        raise = 40;
    }
    // The label rises by the same amount that is returned for the picture, which keeps them 200
    // apart when the picture is the coin: 126 and -74 without a raise, 166 and -34 with an active
    // coupon.
    put(container, CoinStoreLabel::create(coins, false, 0), {0, kCoins.at.y + raise - 200}, {.z = 2});
    return raise;
}

void putMoney(Node* container, IAPProduct* product, const IAPTransaction* transaction) {
    const StoreCouponData* coupons = user()->getCouponData();
    int money = product->getRewardMoney();
    if (transaction) {
        money = (money + extraOf(transaction, RewardID::Money)) * transaction->getQuantity();
    } else if (coupons->isMoneyActive()) {
        money = raisedByCoupon(money, coupons->getMoneyCouponRate());
    }
    Digits* amount = digits(StringUtil::to_string_with_space(money), {"MergePayResult/MoneyNum/", 0, 10});
    put(container,
        row({{frame("MergePayResult/MoneySmall.png")}, {amount, 0.5f}},
            {.gap = 10, .maxWidth = layoutWindow().width - 100}),
        {0, -65}, {.z = 2});
}

}

std::string getPackIconFrameName(IAPProductID id) { return lookOf(id).name; }

void loadProductPicture(Resources& resources, IAPProductID id) {
    resources.load({.sheets = {"Alert/CoinStore/CoinStoreAlert", "Alert/CoinStore/CoinStoreLight"}});
    if (kPiggyBanks.contains(id)) resources.load({.sheets = {"PiggyBank/PiggyBankCommon/PiggyBankCommon"}});
    if (IAPProductCfg::isProductInMergeStore(id) || IAPProductCfg::isSpecialMergeDiamond(id))
        resources.load({.sheets = {"Merge/MergePayResult/MergePayResult"}});
    // Frames come with the sheets above; a look that is a file has to be loaded by its own name.
    if (const std::string name = getPackIconFrameName(id); isFile(name)) resources.load({.dropOnly = {name}});
}

void putProductPicture(Node* container, IAPProduct* product, const IAPTransaction* transaction) {
    const IAPProductID id = product->getID();
    Look look = lookOf(id);
    // Has to come before the picture and the light are placed, as both use the raised position.
    if (IAPProductCfg::isCoinStoreCoin(id)) look.at.y += putCoins(container, product, transaction);
    if (IAPProductCfg::isMergeStoreMoney(id)) putMoney(container, product, transaction);
    put(container, pictureOf(id, look), look.at, {.z = 1, .scale = look.scale});

    // The stage of a piggy bank sits low, at -14.5, so its light is lifted by 130 to 115.5, behind
    // the piggy rather than its feet.
    const Vec2 lightAt = look.at + Vec2(0, kPiggyBanks.contains(id) ? 130 : 0);
    put(container, frame("CoinStoreLight/Light1.png"), lightAt, {.scale = look.lightScale * kEnlargedLight.get()})
        ->runAction(repeatForever(rotateBy(5, 360)));
}
