/*
 * Draws the button of a store card in the look that fits the state of its slot. updateButtonStatus
 * leads: chooseLook reads the slot, showLook builds new content if the look has changed, and then
 * the parts that may change within a look, the product's price and the clock, are filled in.
 * During a countdown a tick calls the same method, so the button moves on when the cool time ends.
 * priceTag and timeLabel are set by the builders of their looks and used only while those looks
 * are on.
 */
#include "merge/store/cards/MergeStoreCardButton.h"

#include "app/ads/AdManager.h"
#include "merge/model/store/MergeStoreItem.h"
#include "store/StoreCards.h"
#include "ui/time/ClockText.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

// What differs between coins and money, so that showPrice can serve both.
struct MergeStoreCardButton::Currency {
    const char* icon;
    float iconScale;
    float iconY;
    float gap;
};

namespace {
// A default comes first, then the values for single languages: the text sits at 4.5, but at 1.5 in
// Zht and Ja and at 3 in Vi.
constexpr Fit kTextY(4.5f, (Zht | Ja)(1.5f), Vi(3));

constexpr TextStyle kFree = edged(67, {0, 114, 180}, 5, {4, -4});
constexpr RowStyle kFreeRow{.gap = Fit(24, Th(40)), .maxWidth = 340};

constexpr TextStyle kSoldOut = edged(Fit(67, Ja(50)), {132, 127, 121}, 5, {4, -4});
constexpr Spot kSoldOutAt{0, Fit(6, Ru(10), (Zht | Ja)(0), Vi(1))};
constexpr TextStyle kLoading =
    kSoldOut.sized(Fit(60, Ru(55), Pt(51), Es(53), (Chinese | Vi)(56), (It | Ja)(48), Fr(49), Tr(50), Th(57)));
constexpr RowStyle kLoadingRow{.gap = Fit(6, De(20), Ko(12))};

constexpr float kPriceY = 4.5f;
constexpr float kPriceKerning = 10;
constexpr float kPriceMargins = 60;
constexpr PriceStyle kProductPrice{.at = {0, kPriceY}, .limit = {.share = 0.8f}};
// Under the band a price has one size, however wide it is.
constexpr PriceStyle kOfferPrice{.at = {0, -15}, .limit = {.plus = 1e6f}, .scale = 0.85f};
constexpr Spot kOfferBandAt{2, 42.5f};

constexpr DigitStyle kTime{"MergeShop/CardTimeNum/", -3};
constexpr Spot kTimeAt{26, 3};
constexpr Spot kClockAt{-132, 4};
}

MergeStoreCardButton::MergeStoreCardButton() = default;
MergeStoreCardButton::~MergeStoreCardButton() = default;

bool MergeStoreCardButton::init(MergeStoreItem* storeItem, const Callback& callback) {
    static constexpr Pictures kPictures{
        {"Merge/AlertBG/Button30.webp", "Merge/AlertBG/Button31.webp", "Merge/AlertBG/Button32.webp"}, {392, 132}};
    if (!initButton(kPictures, callback)) return false;
    slot = storeItem;
    updateButtonStatus();
    return true;
}

// The order decides. A free slot with none left is SoldOut even during its cool time, and a cached
// video counts only once the cool time is over. Without a slot, or with one that fits no case, the
// present look is returned, so nothing is redrawn.
MergeStoreCardButton::Look MergeStoreCardButton::chooseLook() const {
    if (!slot) return look;
    if (slot->getLeftNum() <= 0) return Look::SoldOut;
    if (slot->isIAPItem()) return Look::IAPPrice;
    if (slot->isUseCoinPrice()) return Look::CoinPrice;
    if (slot->isUseMoneyPrice()) return Look::MoneyPrice;
    if (!slot->isFreeItem()) return look;
    if (slot->isInCoolTime()) return Look::Countdown;
    return AdManager::isAdVideoCached(true) ? Look::Free : Look::Loading;
}

void MergeStoreCardButton::updateButtonStatus() {
    // The new look is stored before showLook runs, because showLook switches on the member.
    if (const Look chosen = chooseLook(); std::exchange(look, chosen) != chosen) showLook();
    updateIAPPrice();
    // The label exists here, since entering the countdown look has just built it or did so
    // earlier.
    if (look == Look::Countdown) timeLabel->setString(clockText(static_cast<int>(slot->getCoolTime())));
    tickWhile(this, look == Look::Countdown, &MergeStoreCardButton::updateTime);
}

void MergeStoreCardButton::updateIAPPrice() {
    // The look is the guard, not the pointer: priceTag is null until the first IAP look and is not
    // cleared when another look follows.
    if (look == Look::IAPPrice) priceTag->setProduct(slot->getProduct());
}

void MergeStoreCardButton::showLook() {
    static constexpr Currency kCoins{"CoinStoreAlert/Coin.png", 0.91818184f, 3, 4};
    static constexpr Currency kMoney{"MainTopInfo/Money.png", 0.6939891f, 0.5f, 16};
    switch (look) {
    case Look::Free:
        return showFree();
    case Look::CoinPrice:
        return showPrice(slot->getCoinPrice(), kCoins);
    case Look::MoneyPrice:
        return showPrice(slot->getMoneyPrice(), kMoney);
    case Look::IAPPrice:
        return showIAPPrice();
    case Look::Loading:
        return showLoading();
    case Look::Countdown:
        return showCountdown();
    case Look::SoldOut:
        put(beginLook(Tone::Grey), text("MergeShop.SoldOut", kSoldOut), kSoldOutAt);
        break;
    // Not reached by a change of look: chooseLook gives None only by returning the present look.
    case Look::None:
        break;
    }
}

void MergeStoreCardButton::showFree() {
    put(beginLook(Tone::Blue),
        row({{text("Common.FreeOriginMin", kFree), kTextY}, {frame("CoinStoreAlert/Video.png"), 4}}, kFreeRow));
}

void MergeStoreCardButton::showPrice(int price, const Currency& currency) {
    Node* content = beginLook(Tone::Green);
    Sprite* icon = frame(currency.icon);
    icon->setScale(currency.iconScale);
    // The margins are taken off the width the row may fill: a layout width of 392 leaves 332 for
    // icon and number together.
    put(content, row({{icon, currency.iconY}, {bitmapText(std::to_string(price), kPriceFont, kPriceKerning), kPriceY}},
                     {.gap = currency.gap, .maxWidth = layoutWidth(content) - kPriceMargins}));
}

void MergeStoreCardButton::showIAPPrice() {
    Node* content = beginLook(Tone::Green);
    const bool isOffer = slot->isSpecialMoneyIAPItem();
    // Attached without a product. updateButtonStatus calls updateIAPPrice right after showLook,
    // and that supplies it.
    priceTag = PriceTag::attach(content, nullptr, isOffer ? kOfferPrice : kProductPrice);
    if (isOffer) put(content, oneTimeBand(), kOfferBandAt);
}

void MergeStoreCardButton::showLoading() {
    put(beginLook(Tone::Grey),
        row({{spinner("CoinStoreAlert/Load.png"), -1}, {text("Common.Button.Loading", kLoading), kTextY}},
            kLoadingRow));
}

void MergeStoreCardButton::showCountdown() {
    Node* content = beginLook(Tone::Grey);
    // Empty at first; updateButtonStatus writes the time as soon as the look is built.
    timeLabel = put(content, digits("", kTime), kTimeAt);
    put(content, frame("CoinStoreAlert/CoolTime.png"), kClockAt);
}
