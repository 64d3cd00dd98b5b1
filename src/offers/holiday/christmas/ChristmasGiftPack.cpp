/*
 * Builds the face of a Christmas gift pack: a picture with the coins, the other rewards, a
 * discount badge and the price, plus an avatar panel on the high pack if asked for. init() picks
 * the constant layouts, puts the parts and gathers in marks the nodes that stand for a bought
 * pack. setIsPurchased() then swaps the price for these marks, so it needs init() to have made
 * both. The nodes are children of the pack, which keeps plain pointers to them.
 */
#include "offers/holiday/christmas/ChristmasGiftPack.h"

#include "app/purchase/IAPProduct.h"
#include "offers/holiday/ChristmasGiftRewardNode.h"
#include "offers/holiday/SaleLook.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {

struct Layout {
    const char* picture;
    const char* coins;
    Vec2 amountAt;
    float badgeX;
    float priceX;
    float purchasedX;
};
constexpr Layout kLow{"ChristmasGift/GiftBG1.webp", "ChristmasGiftCardCoin/Coins1.png", {10, -23.5f}, -201, 3, -3.5f};
constexpr Layout kHigh{
    "ChristmasGift/GiftBG2.webp", "ChristmasGiftCardCoin/Coins2.png", {0.5f, -30.5f}, -372, 17, 13.5f};

// Where the rewards stand: the coin heap by itself, then a grid that starts at first, and a place
// of its own for the seventh reward.
struct Goods {
    Vec2 coinsAt;
    Vec2 first;
    int columns;
    float step;
    Vec2 seventh;
};
constexpr Goods kOfLow{{-13.5f, 306.5f}, {-117, 57.5f}, 2, 233.5f, {-117, -347.5f}};
// Three columns take six rewards in two rows, at x -243.5, 3.5 and 250.5 and y 58 and -77. The
// seventh goes to the middle of a third row, where the plain grid would put it at the left.
constexpr Goods kOfHigh{{22, 316.5f}, {-243.5f, 58}, 3, 247, {3.5f, -212}};
// The panel takes the upper right, so the grid narrows to two columns and three rows. The seventh
// stands at x 214, to the right of the third row, whose second column is at -283 + 233 = -50.
constexpr Goods kBesideAvatar{{-138, 316.5f}, {-283, 57.5f}, 2, 233, {214, -214}};
constexpr int kSeventh = 6;
constexpr float kRowStep = -135;

constexpr const char* kBadge = "LunarNewYearOffer/DiscountBG.webp";
constexpr float kBadgeY = 437.5f;
constexpr const char* kPanel = "ChristmasGiftAlert/AvatarBG.png";
constexpr Spot kPanelAt{258.5f, 196};
constexpr TextStyle kLimited{
    .size = Fit(40, Ru(30), (Pt | De)(31), Es(32), Cjk(52), It(37), Fr(34), Vi(33), Tr(46), Th(55), Id(42)),
    .outline = {{152, 8, 8}, 5}};
constexpr Spot kLimitedAt{-1, Fit(-235.5f, Zh(-231), (Zht | Ja)(-233.5f), Ko(-232))};
constexpr TextStyle kPurchased = edged(Fit(64, Th(73)), {153, 0, 0}, 5, {2, -2});
constexpr Fit kPurchasedY(-365.5f, (Zht | Ja)(-368.5f), Vi(-367));

void putGoods(Node* pack, const IAPProduct* product, const Layout& layout, const Goods& goods) {
    put(put(pack, ::frame(layout.coins), goods.coinsAt),
        digits(product->getRewardCoins(), {"ChristmasGiftCardCoin/CoinNum/", -5}), layout.amountAt);
    int index = 0;
    // The coins already stand on their heap, so they are left out and take no place in the grid.
    for (Reward* reward : withoutCoins(product->getProductCfg()->getRewards())) {
        put(pack, ChristmasGiftRewardNode::create(reward, 11.5f),
            index == kSeventh ? goods.seventh : goods.first + cellOf(index, goods.columns, {goods.step, kRowStep}));
        ++index;
    }
}

}

// Defined here, where IAPProduct is complete. The header only declares it, and the RefPtr member
// may need the whole type to let go of it.
ChristmasGiftPack::ChristmasGiftPack() = default;
ChristmasGiftPack::~ChristmasGiftPack() = default;

bool ChristmasGiftPack::init(IAPProduct* sold, bool isHigh, bool showAvatar, bool isPurchased) {
    const Layout& layout = isHigh ? kHigh : kLow;
    resources.load({.dropOnly = {layout.picture, kBadge}});
    if (!sold || !initWithFile(layout.picture)) return false;
    product = sold;
    setOpacityCascading(true);
    const bool withAvatar = isHigh && showAvatar;
    putGoods(this, sold, layout, withAvatar ? kBesideAvatar : isHigh ? kOfHigh : kOfLow);

    const Spot badgeAt{layout.badgeX, kBadgeY};
    // Shared by the badge and its dark copy, so that the copy lies exactly over it.
    const Placing onBadge{.z = 2, .scale = 0.9f};
    putDiscount(put(this, picture(kBadge), badgeAt, onBadge), sold->getProductCfg()->getDiscount(), kPurpleDiscount);
    price = PriceTag::attach(this, sold,
                             {.font = "BMFont/ChristmasGiftFont.fnt",
                              .at = {layout.priceX, -354},
                              .former = {.font = "BMFont/ChristmasGiftDeleteFont.fnt",
                                         .at = {layout.priceX, -404},
                                         .scale = 1,
                                         .strike = kRedStrike,
                                         .overhang = 6}});
    // These are put for an unbought pack too and hidden by setIsPurchased(), so a later purchase
    // has nothing left to build.
    marks = {put(this, text("Common.Purchased", kPurchased), {layout.purchasedX, kPurchasedY}),
             put(this, darkened(picture(layout.picture)), {}, {.z = 1}),
             put(this, darkened(picture(kBadge)), badgeAt, onBadge)};
    // Has to come before setIsPurchased(), since it adds a dark copy of the panel to marks. Added
    // later, that copy would stay visible on a pack that is not bought.
    if (withAvatar) addAvatarPanel();
    setIsPurchased(isPurchased);
    return true;
}

void ChristmasGiftPack::addAvatarPanel() {
    // Loaded here and not in init(), so a pack without the panel does not ask for the skeletons.
    resources.load({.spines = {SharedSkeletons::AvatarAni9, SharedSkeletons::FrameAni6}});
    Sprite* panel = put(this, ::frame(kPanel), kPanelAt, {.z = 3});
    putLooping(panel, SharedSkeletons::AvatarAni9, kAvatarIdle, {3, 245}, {.from = At::Bottom, .scale = 0.5f});
    putLooping(panel, SharedSkeletons::FrameAni6, kAvatarIdle, {0, 482}, {.from = At::Bottom, .scale = 0.45f});
    put(panel, text("Common.LimitedRewards", kLimited), kLimitedAt);
    marks.push_back(put(this, darkened(::frame(kPanel)), kPanelAt, {.z = 3}));
}

void ChristmasGiftPack::setIsPurchased(bool purchased) {
    price->setVisible(!purchased);
    for (Node* mark : marks) mark->setVisible(purchased);
}

void ChristmasGiftPack::didUpdateIAPPrice() { price->updatePrices(); }
