/*
 * Keeps the player's state of one picture or frame and finds the holiday offer that grants it. The
 * id is matched against a table of holiday items, and the holiday found decides whether the item
 * can be bought now and whether an opponent may wear it. The configured entry is fetched when it
 * is first needed, because an item made from a bare id or loaded from a save starts without one.
 */
#include "data/player/profile/AvatarItemData.h"

#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/config/DataConfig.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "data/player/profile/AvatarCfg.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNString.h"
#include "framework/presentation/language/QNLocalizedString.h"
#include "ui/util/UIText.h"

using namespace quarn2d;

namespace {

constexpr HolidayItems kHolidayItems[] = {kChristmasItems, kLunarNewYearItems, kValentineItems, kHalloweenItems};

HolidaySale* sales() { return DataManager::currentUser()->getHolidaySale(); }

}

// The entry must not be null, as its id and lock are read at once; AvatarCollection checks this
// before it makes an item.
AvatarItemData::AvatarItemData(AvatarItemCfg* cfg, bool isFrame)
    : id(cfg->getID()), frame(isFrame), locked(cfg->getIsLock()), cfg(cfg) {}

void AvatarItemData::describe(SavedFields& fields) {
    fields.always("0", id);
    fields.field("1", locked);
    fields.field("2", needHint);
}

AvatarItemCfg* AvatarItemData::getAvatarItemCfg() {
    const AvatarCfg* all = DataConfig::sharedInstance()->getAvatarCfg();
    // A failed lookup leaves the entry null, so the next call searches again.
    if (!cfg && all) cfg = frame ? all->getFrameItemCfg(id) : all->getAvatarItemCfg(id);
    return cfg;
}

// The call on the left fills cfg, which the right side then reads, so the order matters.
bool AvatarItemData::isSpineAnimation() { return getAvatarItemCfg() && cfg->isSpineAnimation(); }

void AvatarItemData::unlock() {
    // Only a real change of the lock raises the hint, so a second unlock does not bring back one
    // that was dismissed.
    if (change(locked, 0)) needHint = 1;
}

std::string AvatarItemData::getHintMessage() const {
    // The id completes the key: frame 3 gives Avatar.Hint.Frame3.
    const std::string key = (frame ? "Avatar.Hint.Frame" : "Avatar.Hint.Avatar") + std::to_string(id);
    return QNLocalizedString::sharedInstance()->getLocalizedString(key, kUIGameText)->getString();
}

HolidaySaleType AvatarItemData::getHoliday() const {
    for (const HolidayItems& items : kHolidayItems) {
        // Pictures and frames are numbered separately, so only the id of the item's own kind is
        // compared.
        if (id == (frame ? items.frameID : items.avatarID)) return items.holiday;
    }
    return HolidaySaleType::None;
}

bool AvatarItemData::isPurchaseActive() const {
    switch (getHoliday()) {
    case HolidaySaleType::Christmas: {
        ChristmasOfferData* offer = sales()->getChristmasOffer();
        return offer->isActive() && !offer->isHighProductPachased();
    }
    case HolidaySaleType::LunarNewYear: {
        LunarNewYearOfferData* offer = sales()->getLunarNewYearOffer();
        return offer->isActive() && !offer->isProductPachased();
    }
    case HolidaySaleType::Valentine: {
        ValentineOfferData* offer = sales()->getValentineOffer();
        return offer->isActive() && !offer->isAllProductComplete();
    }
    case HolidaySaleType::Halloween: {
        HolidaySaleBuyAll* sale = sales()->getHolidaySaleBuyAll();
        // This sale carries a type, so being active is not enough: it must be running for
        // Halloween.
        return sale->isActive() && sale->getType() == HolidaySaleType::Halloween && !sale->isProductPachased();
    }
    default:
        return false;
    }
}

// Only the first start is compared, so an item stays available to opponents after its sale has
// ended.
bool AvatarItemData::isAvailableForNPC() const {
    switch (getHoliday()) {
    case HolidaySaleType::LunarNewYear:
        return DateUtil::now() >= LunarNewYearOfferData::getFirstStartDate();
    case HolidaySaleType::Valentine:
        return DateUtil::now() >= ValentineOfferData::getFirstStartDate();
    case HolidaySaleType::Halloween:
        return DateUtil::now() >= sales()->getHolidaySaleBuyAll()->getHalloweenFirstStartDate();
    default:
        return true;
    }
}
