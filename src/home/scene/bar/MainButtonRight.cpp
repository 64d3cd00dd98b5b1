/*
 * Fills the right column from a table of offers and other buttons, each entry saying when its
 * button is due, how it is made and how it is refreshed. initCheck first settles which asset pack
 * to track and which offers are open, since the first updateItems reads both. Each update then
 * walks the table from the top until the places run out, and removes the buttons that are not due
 * or no longer fit. When an offer's time ends, its button asks for another update after a short
 * wait.
 */
#include "home/scene/bar/MainButtonRight.h"

#include "app/ads/AdManager.h"
#include "app/assets/AssetPackManager.h"
#include "app/assets/QNAssetInfo.h"
#include "app/assets/QNAssetReport.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/StoreCouponData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/progress/UpdateData.h"
#include "engine/scene/Director.h"
#include "events/daily/buttons/MainDailyItem.h"
#include "events/daily/buttons/MainSpinItem.h"
#include "home/items/MainDownloadItem.h"
#include "home/items/MainVersionUpdateItem.h"
#include "offers/buttons/MainHolidayItem.h"
#include "offers/buttons/MainSaleItem.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "store/coupons/MainCouponItem.h"
#include "store/goldpass/MainGoldPassItem.h"
#include "store/piggy/MainPiggyItem.h"
#include "ui/words/Words.h"

#include <algorithm>

using quarn2d::QNAssetInfo;

namespace {

using ItemType = MainMenuItemType;

constexpr float kFirstDepth = 344;
constexpr float kColumnWidth = 280;
// From the end of the special offer until its button goes.
constexpr float kFinishedWait = 1;

// What decides on a button besides the player's data, and what it is made with.
struct Setting {
    // Lets one function serve several entries, such as both coupons or all the holidays.
    ItemType type;
    bool onMergeMap;
    // The tracked pack, or null if there is none.
    QNAssetInfo* pack;
    MenuItem::Callback press;
};

struct Entry {
    ItemType type;
    // It may close an offer that is over.
    bool (*isDue)(const Setting&);
    // May return null; the button is then left out and takes no place.
    MainMenuItem* (*create)(const Setting&);
    void (*refresh)(MainMenuItem*) = [](MainMenuItem* item) { item->updateReminder(false); };
    // Below its place in the column.
    float sag = 0;
};

template <class Item> MainMenuItem* plain(const Setting& setting) { return Item::create(setting.press); }

// The cast is unchecked, so Item must be the class that the same entry's create returns.
template <class Item, void (Item::*update)()> void by(MainMenuItem* item) { (static_cast<Item*>(item)->*update)(); }

// The lambdas read the type from the Setting instead of capturing it, because only a lambda
// without captures converts to the plain function pointers of Entry.
constexpr Entry holiday(ItemType type, float sag = 0) {
    return {.type = type,
            .isDue = [](const Setting& setting) { return MainHolidayItem::checkDisplay(setting.type); },
            .create = [](const Setting& setting) -> MainMenuItem* {
                return MainHolidayItem::create(setting.type, setting.press);
            },
            .sag = sag};
}

bool hasPiggyBank(const Setting&) {
    return user()->getPiggyBankData()->isUnlocked() && user()->getPiggyBankData()->isOpen();
}

bool hasSpin(const Setting&) { return MainSpinItem::isAvailable(); }

// A pack that has become ready still counts, so the button stays until dismissDownloadItem drops
// the pack.
bool hasDownload(const Setting& setting) { return setting.pack && !setting.onMergeMap; }

bool hasSpecialOffer(const Setting&) { return user()->getPayData()->getSpecialOfferData()->getActiveProduct(); }

// Coin coupons can show anywhere, money coupons only on the merge map. An open coupon is first
// given the chance to close, and the data is saved only if that closed it. Whether it is active is
// read last, after any closing.
bool hasCoupon(const Setting& setting) {
    const bool ofCoins = setting.type == ItemType::CoinCoupon;
    if (!ofCoins && !setting.onMergeMap) return false;
    StoreCouponData* coupons = user()->getCouponData();
    const auto isOpen = ofCoins ? &StoreCouponData::isCoinOpen : &StoreCouponData::isMoneyOpen;
    if ((coupons->*isOpen)()) {
        coupons->checkClose();
        if (!(coupons->*isOpen)()) coupons->save();
    }
    return ofCoins ? coupons->isCoinActive() : coupons->isMoneyActive();
}

bool hasGoldPass(const Setting&) { return user()->getGoldPassData()->checkDisplayMainItem(); }

bool hasUpdate(const Setting&) {
    return user()->getUpdateData()->isUnlocked() && user()->getUpdateData()->checkDisplayMainItem();
}

MainMenuItem* download(const Setting& setting) { return MainDownloadItem::create(setting.pack, setting.press); }

MainMenuItem* coupon(const Setting& setting) {
    using enum MainCouponItem::DisplayType;
    return MainCouponItem::create(setting.type == ItemType::CoinCoupon ? Coin : Money, setting.press);
}

// From the top. The last is out of turn: it takes the fifth place from any other.
constexpr Entry kEntries[] = {
    {ItemType::Piggy, hasPiggyBank, plain<MainPiggyItem>},
    {ItemType::Spin, hasSpin, plain<MainSpinItem>, by<MainSpinItem, &MainSpinItem::updateFreeSpin>},
    {ItemType::Download, hasDownload, download, by<MainDownloadItem, &MainDownloadItem::updateStatus>},
    holiday(ItemType::Halloween),
    holiday(ItemType::HarvestSale),
    holiday(ItemType::BlackFriday, 20),
    holiday(ItemType::ChristmasGift),
    holiday(ItemType::ChristmasGift2),
    holiday(ItemType::NewYear),
    holiday(ItemType::LunarNewYear),
    holiday(ItemType::Thanksgiving),
    holiday(ItemType::Valentine),
    {ItemType::Sale, hasSpecialOffer, plain<MainSaleItem>, by<MainSaleItem, &MainSaleItem::updateLeftTime>},
    {ItemType::CoinCoupon, hasCoupon, coupon},
    {ItemType::MoneyCoupon, hasCoupon, coupon},
    {ItemType::GoldPass, hasGoldPass, plain<MainGoldPassItem>},
    {ItemType::Daily, [](const Setting&) { return true; }, plain<MainDailyItem>},
    {ItemType::VersionUpdate, hasUpdate, plain<MainVersionUpdateItem>},
};

// Null when the room needs none, or has it.
QNAssetInfo* missingPackOf(RoomData* room) {
    // A null room gives null, so callers may pass on a missing next room unchecked.
    QNAssetInfo* pack = room ? AssetPackManager::getPackInfo(room) : nullptr;
    return pack && !pack->isReady() ? pack : nullptr;
}

}

MainButtonRight::MainButtonRight() : MainButtonColumn(Type::Right) {}

MainButtonRight::~MainButtonRight() = default;

Vec2 MainButtonRight::getDismissPosition() const {
    return {Director::sharedInstance()->getWindowSize().width + fitted(kColumnWidth), 0};
}

// The order matters towards updateItems, which runs next: the pack, the piggy bank, the holiday
// sale and the coupons must be settled by then.
void MainButtonRight::initCheck() {
    initAssetLoader();
    if (PiggyBankData* bank = user()->getPiggyBankData(); bank->isUnlocked()) bank->checkOpen();
    user()->getHolidaySale()->checkActiveHolidaySale(user()->getPayData()->getMaxPaidUSDPrice());
    user()->getHolidaySale()->save();
    initCoinCoupon();
}

// Opens both kinds of coupon, not just coins, and saves only if one opened. Coins need the player
// to come from a level, money needs the merge map.
void MainButtonRight::initCoinCoupon() {
    StoreCouponData* coupons = user()->getCouponData();
    const float maxPaid = user()->getPayData()->getMaxPaidUSDPrice();
    // Compares by position in the enum, so every source declared from LevelQuit to LevelLost
    // counts as coming from a level. Keep this in mind when adding or moving values.
    const bool afterLevel = source >= MainSource::LevelQuit && source <= MainSource::LevelLost;
    if (!coupons->isCoinOpen() && afterLevel) {
        coupons->checkCoinActive(maxPaid);
        if (coupons->isCoinOpen()) coupons->save();
    }
    if (!coupons->isMoneyOpen() && isIn(MainSceneType::MergeMap)) {
        coupons->checkMoneyActive(maxPaid);
        if (coupons->isMoneyOpen()) coupons->save();
    }
}

// The button follows the pack of the latest room, or else that of the next. While it has nothing to wait for, the first
// missing pack of the next two rooms is fetched.
void MainButtonRight::initAssetLoader() {
    const StoryData* story = user()->getStoryData();
    RoomData* latest = story->getUnlockedRoomData(StoryBuildingType::Main);
    // Skips the room already on display and a finished one. If the display setting is on, even a
    // ready pack is tracked; otherwise only a missing one is. A null result leaves the way open
    // for the next room.
    if (latest && !latest->isSameRoom(roomData) && !latest->isComplete())
        trackPack(user()->getDisplayDownloadAssets() ? AssetPackManager::getPackInfo(latest) : missingPackOf(latest),
                  latest);

    RoomData* next = story->getMainNextRoomData();
    if (!trackedPack) trackPack(missingPackOf(next), next);

    if (trackedPack && !trackedPack->isReady()) {
        AssetPackManager::loadPack(trackedPack, false);
    } else if (next) {
        // Reached when the tracked pack is ready or there is none. With a ready pack of the latest
        // room, the next room's own may still be missing and goes first; if not, the room after it
        // is tried.
        QNAssetInfo* ahead = missingPackOf(next);
        if (!ahead) ahead = missingPackOf(story->getNextRoom(next));
        if (ahead) AssetPackManager::loadPack(ahead, ahead->isSilenceMode());
    }
    quarn2d::QNAssetReport::reportRecords();
}

void MainButtonRight::trackPack(QNAssetInfo* pack, RoomData* room) {
    trackedPack = pack;
    if (pack) pack->setUserData(room);
}

// A column that is away is brought up to date as it comes back. Until then an offer whose time is over must not close:
// its dialog may be open.
void MainButtonRight::updateItems() {
    if (getDisplayStatus() == DisplayStatus::Hidden) return;
    Place place = getFirstPlace(kFirstDepth, DeviceUtil::getSmallOffsetYForButtonRight());
    bool updateChecked = false;
    // The version update is checked once, either when one place is left or at its own entry. With
    // a maximum of five and four buttons standing, it is asked before the next entry; if due, it
    // takes the last place and the later entries are removed. If not, the next entry can still
    // have that place.
    for (const Entry& entry : kEntries) {
        const bool isTurnOfUpdate = place.row == kMaxDisplayNum - 1 || entry.type == ItemType::VersionUpdate;
        if (isTurnOfUpdate && !std::exchange(updateChecked, true)) checkDisplayItem(ItemType::VersionUpdate, place);
        if (entry.type != ItemType::VersionUpdate) checkDisplayItem(entry.type, place);
    }
    // Only a full column asks for the compact layout; with fewer buttons the layout is left as it
    // is.
    if (place.row == kMaxDisplayNum) setLeftRightLayout(LeftRightLayout::Compact);
}

void MainButtonRight::checkDisplayItem(ItemType itemType, Place& place) {
    // The result is used without a check for the end, so the type must have an entry in the table.
    const Entry& entry = *std::ranges::find(kEntries, itemType, &Entry::type);
    const Setting setting{itemType, isIn(MainSceneType::MergeMap), trackedPack, itemAction()};
    // When the column is full, isDue is not even called, so an offer that closes itself there is
    // not closed in this pass.
    if (place.row >= kMaxDisplayNum || !entry.isDue(setting)) return removeItem(itemType);

    MainMenuItem* item = getItem(itemType);
    if (item) {
        entry.refresh(item);
    } else {
        item = entry.create(setting);
        if (!item) return;
        // Set once, at creation. If the column is hidden when the wait ends, updateItems returns
        // at once, and the next showItems brings it up to date.
        item->eventFinishedCallback = [this](MainMenuItem*) {
            runAfter(this, kFinishedWait, [this] { updateItems(); });
        };
    }
    // The sag shifts only this button; the next place is not affected.
    placeItem(item, place, fitted(0, -entry.sag));
    place.advance();
}

void MainButtonRight::dismissDownloadItem() {
    removeItem(ItemType::Download);
    // Without the pack hasDownload is false, so later updates do not bring the button back.
    trackedPack = nullptr;
}
