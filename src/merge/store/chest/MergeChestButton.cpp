/*
 * Draws the button of the chest dialog and decides what a press on it would mean. updateStatus
 * leads: chooseStatus weighs the kind of chest and then its slot, showStatus builds the content
 * when the status has changed, and the clock is written during a cool time. The owner reads the
 * status and the prices from here, so what is drawn and what is charged for come from the same
 * source. A status waiting for a video is chosen anew once one has been cached.
 */
#include "merge/store/chest/MergeChestButton.h"

#include "app/ads/AdManager.h"
#include "app/ads/AdVideoCallback.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/store/MergeStoreItem.h"
#include "merge/store/chest/MergeChestDiscountNode.h"
#include "ui/time/ClockText.h"
#include "ui/words/Words.h"

// What differs between the two currencies, handed to showPrice by each caller.
struct MergeChestButton::Currency {
    const char* icon;
    float iconY;
    float priceY;
    float gap;
};

namespace {
// These need no payment, whether or not they come with a slot.
constexpr MergeItemID kAlwaysOpen[] = {MergeItemID::LevelBox, MergeItemID::GiftChest};
// On the map they have been paid for.
constexpr MergeItemID kFromTheStore[] = {MergeItemID::FreeBox, MergeItemID::SmallStoreBox, MergeItemID::LargeStoreBox};
constexpr MergeItemID kLocked[] = {MergeItemID::SmallLockedChest, MergeItemID::MediumLockedChest,
                                   MergeItemID::LargeLockedChest};

constexpr TextStyle kOpen = edged(Fit(124, Ru(117), (Zh | Ko)(108), (Zht | Ja)(110), Th(128)), {0, 145, 0}, 5, {4, -4});
constexpr Spot kOpenAt{0, Fit(14, (Pt | Es | Zh | Fr | Ko | Id)(10), (Zht | De)(4), Ja(6), Vi(2), Th(8))};

constexpr DigitStyle kPrice{"MergeChest/CoinNum/", -1};
constexpr float kPriceMargins = 90;
// A fixed figure for the badge; no price here is reckoned from it.
constexpr int kMoneyDiscount = 50;
constexpr Spot kDiscountAt{346.5f, 49.5f};

constexpr TextStyle kSoldOut = edged(Fit(115, (Chinese | Ko)(108), Ja(86), Th(120)), {132, 127, 121}, 5, {4, -4});
constexpr Spot kSoldOutAt{0, Fit(8, Ru(13), (Zht | Ja)(0), Vi(1), Id(12))};

constexpr Fit kTextY(4.5f, (Zht | Ja)(1.5f), Vi(3));
constexpr TextStyle kFree = edged(Fit(115, (Chinese | Ja)(105), Th(117)), {0, 114, 180}, 5, {4, -4});
constexpr Fit kFreeY(kTextY, Zh(8));
constexpr RowStyle kFreeRow{.gap = Fit(30, Th(50))};
constexpr TextStyle kLoading =
    kSoldOut.sized(Fit(100, (Ru | Ko)(97), Pt(91), Es(96), Zh(94), Zht(95), (It | Ja)(84), Fr(86), Vi(98), Tr(88)));
constexpr RowStyle kLoadingRow{.gap = Fit(8, De(20), Ko(12))};
constexpr float kVideoDelay = 0.1f;

constexpr DigitStyle kTime{"MergeChest/TimeNum/"};
constexpr Spot kTimeAt{46, 3};
constexpr Spot kClockAt{-230, 4};

// The item must not be null; chooseStatus makes sure of that first.
bool isAmong(const MergeItem* item, std::span<const MergeItemID> kinds) {
    return std::ranges::count(kinds, item->getItemID()) > 0;
}
}

MergeChestButton::MergeChestButton() = default;
MergeChestButton::~MergeChestButton() = default;

bool MergeChestButton::init(MergeItem* chest, MergeStoreItem* slot, const Callback& callback) {
    static constexpr Pictures kPictures{
        {"Merge/AlertBG/Button37.webp", "Merge/AlertBG/Button38.webp", "Merge/AlertBG/Button39.webp"}, {704, 222}};
    if (!initButton(kPictures, callback)) return false;
    item = chest;
    storeItem = slot;
    listen(this, kAdVideoCallbackEventDidCache, [this] {
        // Only a button that is waiting reacts. After the delay the whole status is chosen again,
        // so a slot that has changed meanwhile is drawn as it is then.
        if (status == Status::LoadingAd) runAfter(this, kVideoDelay, [this] { updateStatus(); });
    });
    updateStatus();
    return true;
}

int MergeChestButton::getMoneyPrice() const {
    if (storeItem) return storeItem->getMoneyPrice();
    // The slot's price goes before that of the box. Without a slot, something that is not a box
    // costs 0.
    return item && item->isBox() ? item->getBoxCfg()->getOpenMoneyPrice() : 0;
}

int MergeChestButton::getCoinPrice() const {
    if (storeItem) return storeItem->getCoinPrice();
    return item && item->isBox() ? item->getBoxCfg()->getOpenCoinPrice() : 0;
}

bool MergeChestButton::asksForCoins() const {
    if (storeItem) return storeItem->isUseCoinPrice();
    // Without a slot the item is read directly, so it must be there. chooseStatus has ruled out
    // null by then.
    return item->isBox() && item->getBoxCfg()->getOpenPriceType() == MergeBoxPriceType::Coins;
}

// The kind of chest goes before the slot: a level box is Open even with a slot, and a locked chest
// shows a price without its stock being looked at. A chest bought in the store and met without its
// slot is Open. Whatever fits no case keeps the present status, which means no redrawing.
MergeChestButton::Status MergeChestButton::chooseStatus() const {
    if (!item) return Status::SoldOut;
    if (isAmong(item, kAlwaysOpen)) return Status::Open;
    if (isAmong(item, kLocked)) return asksForCoins() ? Status::CoinPrice : Status::MoneyPrice;
    if (storeItem) return chooseStoreStatus();
    return isAmong(item, kFromTheStore) ? Status::Open : status;
}

// Needs both a slot and an item. Stock comes first, then money, coins, cool time and video. A free
// box in a free slot with 2 left and no cool time is WatchAd if a video is cached, and LoadingAd
// if not.
MergeChestButton::Status MergeChestButton::chooseStoreStatus() const {
    if (storeItem->getLeftNum() < 1) return Status::SoldOut;
    if (storeItem->isUseMoneyPrice()) return Status::MoneyPrice;
    if (storeItem->isUseCoinPrice()) return Status::CoinPrice;
    // Only a free box shows the clock; another item keeps its present status while the slot cools
    // down.
    if (storeItem->isInCoolTime()) return item->isFreeBox() ? Status::CoolTime : status;
    if (AdManager::isAdVideoCached(true)) return storeItem->isFreeItem() ? Status::WatchAd : status;
    return item->isFreeBox() ? Status::LoadingAd : status;
}

void MergeChestButton::updateStatus() {
    // Content is built only on a change of status, so repeated updates keep the nodes, and a stay
    // in LoadingAd asks for a video once.
    if (const Status chosen = chooseStatus(); std::exchange(status, chosen) != chosen) showStatus();
    // CoolTime comes only from a slot, and showCoolTime has made the label by now, so both
    // pointers are set.
    if (status == Status::CoolTime) timeLabel->setString(clockText(static_cast<int>(storeItem->getCoolTime())));
    tickWhile(this, status == Status::CoolTime, &MergeChestButton::doUpdateCoolTime);
}

void MergeChestButton::showStatus() {
    switch (status) {
    case Status::Open:
        put(beginLook(Tone::Green), text("Common.OpenMin", kOpen), kOpenAt);
        break;
    case Status::MoneyPrice:
        return showMoneyPrice();
    case Status::CoinPrice:
        // Asked through getCoinPrice, the same method the dialog uses to check the balance.
        showPrice(getCoinPrice(), {.icon = "MergeChest/IconCoin.png", .iconY = 3, .priceY = 4.5f, .gap = 20});
        break;
    case Status::SoldOut:
        put(beginLook(Tone::Grey), text("MergeShop.SoldOut", kSoldOut), kSoldOutAt);
        break;
    case Status::CoolTime:
        return showCoolTime();
    case Status::WatchAd:
        return showWatchAd();
    case Status::LoadingAd:
        return showLoadingAd();
    // None is only the value before the first choice and is not a change that gets here.
    case Status::None:
        break;
    }
}

Node* MergeChestButton::showPrice(int price, const Currency& currency) {
    Node* content = beginLook(Tone::Green);
    // Icon and digits share the width less the margins: a layout width of 704 leaves 614.
    put(content, row({{frame(currency.icon), currency.iconY}, {digits(price, kPrice), currency.priceY}},
                     {.gap = currency.gap, .maxWidth = layoutWidth(content) - kPriceMargins}));
    // Returned so that the caller can add to the same content, as the money price does with its
    // badge.
    return content;
}

void MergeChestButton::showMoneyPrice() {
    Node* content =
        showPrice(getMoneyPrice(), {.icon = "MergeChest/IconMoney.png", .iconY = -1, .priceY = 3, .gap = 16});
    put(content, MergeChestDiscountNode::create(kMoneyDiscount), kDiscountAt,
        {.rotation = MergeChestDiscountNode::kTilt});
}

void MergeChestButton::showCoolTime() {
    Node* content = beginLook(Tone::Grey);
    // Left empty, since updateStatus writes the time right after this.
    timeLabel = put(content, digits("", kTime), kTimeAt);
    put(content, frame("MergeChest/IconClock.png"), kClockAt);
}

void MergeChestButton::showWatchAd() {
    put(beginLook(Tone::Blue),
        row({{text("Common.Free", kFree), kFreeY}, {frame("MergeChest/IconAD.png"), 4}}, kFreeRow));
}

void MergeChestButton::showLoadingAd() {
    // Requests the video this look waits for. The cached event that init listens to then ends the
    // wait.
    AdManager::prepareAdVideo();
    put(beginLook(Tone::Grey),
        row({{spinner("MergeChest/IconLoading.png"), -1}, {text("Common.Button.Loading", kLoading), kTextY}},
            kLoadingRow));
}
