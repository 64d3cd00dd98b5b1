/*
 * Builds one card of the coin store: a pack, some coins, a free video or the way to more. init
 * fixes type and product first, then draws the background, which gives the card its size, and then
 * the parts for that type. Buying and More only report the tap through callback, and the owner
 * decides what follows. The video card is different: it starts the video itself and keeps its
 * button in step with the cool-down and the ad cache through updateVideoStatus.
 */
#include "store/coins/CoinStoreCard.h"

#include "app/ads/AdManager.h"
#include "app/ads/AdVideoCallback.h"
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/rewards/Reward.h"
#include "engine/base/Tell.h"
#include "offers/OfferParts.h"
#include "store/StoreCards.h"
#include "store/coins/CoinStoreCardReward.h"
#include "store/coins/CoinStoreLabel.h"
#include "store/coupons/CouponTag.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/time/ClockText.h"
#include "ui/util/LocalizedFrame.h"
#include "ui/util/ScrollMenu.h"
#include "ui/words/PriceTag.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {

// By the size of the pack.
constexpr float kPackIconY[] = {425, 429, 432, 450, 455, 455, 463};
// Other rewards of a pack are left out of the grid. Its coins are shown apart, by addAmount.
constexpr RewardID kGridRewards[] = {RewardID::UnlimitedLives, RewardID::BoosterRowCol, RewardID::BoosterBomb,
                                     RewardID::BoosterRainbow, RewardID::Hammer,        RewardID::HammerCross,
                                     RewardID::HammerColor};
constexpr int kGridColumns = 3;

// From the lower left corner.
constexpr Spot kLargeMarkAt{102, 1211};
constexpr Spot kSmallMarkAt{102, 544};
struct Mark {
    const char* frame;
    const char* key;
    TextStyle style;
};
constexpr Mark kMostPopular{"CoinStoreAlert/MostPopular.png",
                            "CoinStore.Tips.MostPopular",
                            {.size = Fit(42, (It | Fr)(35)), .outline = {{178, 32, 215}, 5}, .lineSpacing = -8}};
constexpr Mark kBestValue{
    "CoinStoreAlert/BestValue.png",
    "CoinStore.Tips.BestValue",
    {.size = Fit(44, (Ru | De | It)(40), Pt(42), Fr(37), Vi(34)), .outline = {{207, 18, 27}, 5}, .lineSpacing = -8}};

// Above the lower edge.
constexpr float kButtonY = 120;
Sprite* wideOneTimeBand() {
    constexpr TextStyle kWords{.size = Fit(45, (Ru | Vi | Id)(42), (Chinese | Ja)(48), Th(47)),
                               .outline = {{172, 23, 22}, 5}};
    Sprite* band = frame("CoinStoreAlert/OnceTag2.png");
    put(band, text("MergeShop.Offer", kWords), {Fit(0, Ja(4)), Fit(0, (Zh | Ko)(3))});
    return band;
}

// With the band that a special product has above its price.
struct BuyButton {
    const char* face;
    // This is a function and not a sprite, because the looks are compile-time constants and each
    // card needs a band of its own.
    Sprite* (*band)();
    Spot bandAt;
    float priceUnderBandY;
};
constexpr BuyButton kLargeButton{"CoinStoreAlert/ButtonLarge.png", wideOneTimeBand, {-4.5f, 49}, -20};
constexpr BuyButton kSmallButton{"CoinStoreAlert/Button.png", oneTimeBand, {1, 46.5f}, -17};
constexpr float kPriceUnderBandScale = 0.85f;

constexpr TextStyle kMore{.size = 80,
                          .gradient = {{255, 253, 116}, {255, 234, 0}},
                          .outline = {{189, 92, 5}, 5},
                          .shadow = {{189, 92, 5}, {0, -2}}};

constexpr TextStyle kFree = edged(Fit(72, (Zh | Ko)(67), (Zht | Ja)(68), Vi(69)), {0, 114, 180}, 5, {2, -2});
constexpr TextStyle kLoading =
    edged(Fit(56, (Pt | Es | Tr)(50), (It | Fr)(47), Ja(48)), {132, 127, 121}, 5, {1.6f, -1.6f});

MainSpriteItem* putAtFoot(Menu* menu, Node* face, float y, ButtonAction action) {
    // The button is made first and then shifted, so that its height counts from the lower edge of
    // the menu.
    MainSpriteItem* item = putButton(menu, face, {}, std::move(action));
    shift(item, {0, y}, At::Bottom);
    return item;
}

}

CoinStoreCard::CoinStoreCard() = default;
CoinStoreCard::~CoinStoreCard() = default;

bool CoinStoreCard::init(Type kind, IAPProductID id, Callback onTap) {
    type = kind;
    // An ID of 0 means a card without a product, such as the video. The code below therefore tests
    // product before using it.
    if (id != 0) product = IAPManager::sharedInstance()->getProduct(id);
    callback = std::move(onTap);
    setOpacityCascading(true);
    // This must come before the other parts: it sets the content size, from whose edges they are
    // placed.
    addBackground();
    menu = ScrollMenu::create();
    addChild(menu, 1);

    switch (type) {
    case Type::Video:
        addVideo();
        break;
    case Type::Pack:
        addPack();
        break;
    case Type::Coins:
        addCoins();
        break;
    case Type::More:
        addMore();
        break;
    }
    // isSpecial is true only with a product and its configuration, so both can be used here
    // without another test.
    if (isSpecial() && product->getProductCfg()->getDiscount() > 0) addDiscountBadge();
    return true;
}

bool CoinStoreCard::isSpecial() const {
    const IAPProductCfg* cfg = product ? product->getProductCfg() : nullptr;
    return cfg && (cfg->isCoinStoreSpecialPack() || cfg->isCoinStoreSpecialCoin());
}

int CoinStoreCard::getLargeCardID() const {
    // The last digit of a pack's ID is its picture number: an ID that ends in 3 gives 3. Cards of
    // other kinds get 0.
    return isLargeCard() && product && IAPProductCfg::isCoinStorePack(product->getID()) ? product->getID() % 10 : 0;
}

std::string CoinStoreCard::getPackIconFrameName() const {
    // A pack with number 3 uses "3.png", the video has no product and so uses "0.png", and the
    // coin cards share "Coin.png".
    const bool isNumbered = type == Type::Video || (isLargeCard() && product);
    return "CoinStoreAlert/PackIcon/" + (isNumbered ? std::to_string(getLargeCardID()) : "Coin") + ".png";
}

// The number is used as an index without a check, and the table has seven entries, so a pack's ID
// has to end in a digit from 0 to 6.
float CoinStoreCard::getPackIconPositionY() const { return kPackIconY[getLargeCardID()]; }

void CoinStoreCard::addBackground() {
    Sprite* background = picture(std::string("Alert/CoinStore/") + (isLargeCard() ? "PackBG" : "CoinBG") +
                                 (isSpecial() ? "2.webp" : ".webp"));
    setContentSize(background->getContentSize());
    put(this, background);
    if (isSmallCard() && type != Type::More && !isSpecial())
        put(background, frame("CoinStoreLight/CoinLight.png"), {}, {.scale = kEnlargedLight.get()});
}

void CoinStoreCard::addPack() {
    put(this, frame(getPackIconFrameName()), {0, getPackIconPositionY()});
    addAmount({0, 175}, {2, -423});
    addRewardGrid();
    addPopularityMark();
    addBuyButton();
}

void CoinStoreCard::addCoins() {
    Sprite* icon = put(this, frame(getPackIconFrameName()), {0, 102});
    // The icon makes room for a coupon's tag: it moves from (0, 102) to (-7, 121).
    if (addAmount({0, -70}, {3, -330})) shift(icon, {-7, 121});
    addBuyButton();
}

// Tells whether a coupon's tag is on the card. Its place counts from the upper right corner.
bool CoinStoreCard::addAmount(const Spot& at, const Spot& couponAt) {
    const int coins = product ? product->getRewardCoins() : 0;
    const StoreCouponData* coupons = DataManager::currentUser()->getCouponData();
    // The plain amount is shown unless there is a product, the coupon applies to it and the coupon
    // is active. The last argument of the label is then 0; with a coupon it is the amount before
    // the raise.
    if (!product || !IAPProductCfg::isValidForCoinCoupon(product->getID()) || !coupons->isCoinActive()) {
        put(this, CoinStoreLabel::create(coins, isLargeCard(), 0), at);
        return false;
    }
    const Node* tag = put(this, CouponTag::create(coupons->getCoinCouponPercent()), couponAt,
                          {.from = At::TopRight, .anchor = At::Right});
    const int raised = raisedByCoupon(coins, coupons->getCoinCouponRate());
    put(this, CoinStoreLabel::create(raised, isLargeCard(), coins), at);
    return tag != nullptr;
}

void CoinStoreCard::addRewardGrid() {
    if (!product || !product->getProductCfg()) return;
    std::vector<const Reward*> shown;
    for (const Reward* reward : product->getProductCfg()->getRewards()) {
        if (std::ranges::count(kGridRewards, reward->getID()) > 0) shown.push_back(reward);
    }
    // More than six rewards need a third row, so the grid starts higher and its rows move closer
    // together. With seven rewards, index 4 is in the second column and second row, at x = -172 +
    // 178 = 6 and y = 14 - 185 = -171.
    const bool isCrowded = shown.size() > 2 * kGridColumns;
    const Vec2 first(-172, isCrowded ? 14 : -46);
    const Vec2 step(178, isCrowded ? -185 : -235);
    int index = 0;
    for (const Reward* reward : shown)
        put(this, CoinStoreCardReward::create(reward), first + cellOf(index++, kGridColumns, step));
}

void CoinStoreCard::addPopularityMark() {
    if (!product || !(product->isMostPopular() || product->isBestValue())) return;
    // A product that is both gets only the mark for the most popular, since the two would share
    // one place.
    const Mark& mark = product->isMostPopular() ? kMostPopular : kBestValue;
    Sprite* seal = put(this, frame(mark.frame), kLargeMarkAt, {.from = At::BottomLeft});
    put(seal, text(mark.key, mark.style), {-3, 10}, {.rotation = -10});
}

void CoinStoreCard::addDiscountBadge() {
    put(this, discountSeal(product->getProductCfg()->getDiscount()), isLargeCard() ? kLargeMarkAt : kSmallMarkAt,
        {.from = At::BottomLeft});
}

void CoinStoreCard::addBuyButton() {
    const BuyButton& look = isLargeCard() ? kLargeButton : kSmallButton;
    Sprite* face = frame(look.face);
    PriceStyle style{.at = {0, 6}};
    if (isSpecial()) {
        put(face, look.band(), look.bandAt);
        // The band takes the upper part of the button, so the price moves down from 6 to -20 on a
        // large card, or to -17 on a small one, and shrinks.
        style = {.at = {0, look.priceUnderBandY}, .scale = kPriceUnderBandScale};
    }
    PriceTag* price = PriceTag::attach(face, product, style);
    // Prices can arrive after the card has been built, so the tag is refreshed a moment after each
    // update.
    listen(this, kIAPCallbackEventUpdateAllPricesCompleted,
           [price] { runAfter(price, 0.1f, [price] { price->updatePrices(); }); });
    putAtFoot(menu, face, kButtonY, [this] { tell(callback, this); });
}

void CoinStoreCard::addMore() {
    put(this, text("Common.More", kMore.wrapped(layoutWidth(this))), {0, 510}, {.from = At::Bottom});
    putAtFoot(menu, frame("CoinStoreAlert/More.png"), 253, [this] { tell(callback, this); });
    // An item without a picture covers the whole card, so that a tap beside the button counts as
    // well. Both report the same callback.
    MenuItem* anywhere = MenuItem::create([this](MenuItem*) { tell(callback, this); });
    anywhere->setContentSize(getContentSize());
    put(menu, anywhere);
}

void CoinStoreCard::addVideo() {
    put(this, localizedFrame("CoinStoreAlert/Free/Free.png"), {0, 583}, {.from = At::Bottom});
    put(this, frame(getPackIconFrameName()), {5.5f, 87.5f});
    put(this, CoinStoreLabel::create(VideoData::getCoinStoreRewardNum(), false, 0), {0, -78});
    addVideoButton();

    video = VideoFlow::attach(this, {.refresh = [this] { updateVideoStatus(); }});
    // By then the store has counted the video.
    listen(this, kAdVideoCallbackEventCompleted, [this] {
        runAfter(this, 0.2f, [this] {
            video->unlock();
            updateVideoStatus();
        });
    });
    // This first call decides which of the grey texts is visible, and the next line reads its
    // result.
    updateVideoStatus();
    // A visible loading text means that no cool-down is running, so a disabled button can only
    // lack a cached ad. Only then is one requested; during a cool-down it would come too early.
    if (loadingNode->isVisible() && !videoButton->isEnabled()) AdManager::prepareAdVideo();
}

void CoinStoreCard::addVideoButton() {
    Sprite* face = frame("CoinStoreAlert/ButtonBlue.png");
    put(face,
        row({{text("Common.FreeOriginMin", kFree), Fit(4, (Zht | Ja | Vi)(3))}, {frame("CoinStoreAlert/Video.png")}},
            {.gap = Fit(20, (Pt | Es | Id)(15)), .maxWidth = 320}),
        {0, 2});

    Sprite* grey = frame("CoinStoreAlert/ButtonGray.png");
    Sprite* spinner = frame("CoinStoreAlert/Load.png");
    spinner->runAction(repeatForever(rotateBy(4, 360)));
    // The loading text and the clock lie on the same grey face, nearly in the same place.
    // updateVideoStatus shows one and hides the other.
    loadingNode = put(grey, row({{spinner}, {text("Common.Button.Loading", kLoading), 3}}, {.gap = 2.4f}), {-7, 0});
    // The zero time gives the row a width to be laid out with. The real time is filled in by
    // updateVideoStatus.
    coolDownLabel = literal(longClockText(0, ':'), kLoading.inFont(kNumberFont).sized(60));
    coolDownNode = put(grey, row({{frame("CoinStoreAlert/CoolTime.png"), 2}, {coolDownLabel, 4}}, {.gap = 4}), {-4, 0});

    // video is still null at this point, as addVideo attaches the flow after the button. The
    // callback reads the member at the tap, when it is set.
    videoButton = putAtFoot(menu, face, kButtonY, [this] { video->start(); });
    videoButton->setDisableNode(grey);
    videoReminder = put(videoButton, MainItemReminderNode::createDefault(), {392, 142}, {.from = At::BottomLeft});
}

void CoinStoreCard::updateVideoStatus() {
    // The full list calls this on every coin store card when it comes in, and those without a
    // video end here.
    if (!videoButton) return;
    VideoData* videos = DataManager::currentUser()->getVideoData();
    const int coolTime = videos->getCoinStoreCoolTime();
    // The card also counts as cooling down when no video remains, even if the time is 0.
    const bool coolsDown = videos->coinStoreRemain() < 1 || coolTime > 0;
    // The ad cache is asked only when there is no cool-down, since the second half is skipped
    // otherwise.
    const bool ready = !coolsDown && AdManager::isAdVideoCached(true);

    videoButton->setEnabled(ready);
    videoReminder->setVisible(ready);
    loadingNode->setVisible(!coolsDown);
    coolDownNode->setVisible(coolsDown);
    // The time can be 0 or less when no videos remain, and the clock then shows zero.
    if (coolsDown) coolDownLabel->setString(longClockText(std::max(coolTime, 0), ':'));
    // This is called on each refresh with the current state, so the clock ticks only as long as
    // the cool-down lasts.
    tickWhile(this, coolsDown, &CoinStoreCard::updateCoolTime);
}
