/*
 * Reads one product from its configuration record and answers what buying it gives. Most products
 * give the rewards of the record, but the two rotating holiday sales have theirs asked from the
 * current user's sale at each call. The questions about rewards go through getCurrentRewards(), so
 * their answers for those packs can change while this object stays the same. Seasonal pictures and
 * frames are found by product id in kSeasonalLooks instead.
 */
#include "app/purchase/IAPProductCfg.h"

#include "app/purchase/SeasonalLook.h"
#include "data/DataManager.h"
#include "data/Lists.h"
#include "data/config/ConfigRecord.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"

#include <algorithm>

using namespace quarn2d;

namespace {

// Only the first reward with that id counts: 100 coins followed by 50 coins give 100, not 150.
// None gives 0.
int amountOf(RewardID rewardID, const RefVector<Reward>& rewards) {
    const Reward* first = firstWith(rewards, &Reward::getID, rewardID);
    return first ? first->getNum() : 0;
}

// A look must satisfy the test and also list the product: 702 can only match through the Christmas
// look, and 701 matches none.
template <class Matches> bool anyLookOf(IAPProductID id, Matches matches) {
    return std::ranges::any_of(kSeasonalLooks, [&](const SeasonalLook& look) {
        return matches(look) && std::ranges::count(look.products, id) > 0;
    });
}

}

IAPProductCfg* IAPProductCfg::create(QNDictionary* dictionary) { return makeValue<IAPProductCfg>(dictionary); }

IAPProductCfg::IAPProductCfg(QNDictionary* dictionary) {
    const ConfigRecord record(dictionary);
    id = record.integer("ID");
    relatedID = record.integer("RelatedID");
    productIdentifier = record.text("ProductID");
    // A product counts as consumable unless the record says otherwise, as the member's initial
    // value does.
    consumable = record.flag("IsConsumable", true);
    priceInUSD = record.number("PriceUSD");
    discount = record.integer("Discount");
    rewards = Reward::listFromTexts(record.array("Rewards"));
}

// Defined here because the header only declares Reward, while destroying the list of rewards needs
// the whole type.
IAPProductCfg::~IAPProductCfg() = default;

RefVector<Reward> IAPProductCfg::getCurrentRewards() const {
    if (!isHolidaySaleBuyAll() && !isHolidaySaleOneAddTwo()) return rewards;
    const RotatingSale* sale = getSale();
    // Without a sale such a pack gives nothing; it does not fall back to the configured rewards.
    return sale ? sale->getProductRewards(id) : RefVector<Reward>();
}

// Needs a current user for the ids 611 to 618 and 621 to 624; other ids return null without
// touching the user.
RotatingSale* IAPProductCfg::getSale() const {
    if (isHolidaySaleBuyAll()) return DataManager::currentUser()->getHolidaySale()->getHolidaySaleBuyAll();
    if (isHolidaySaleOneAddTwo()) return DataManager::currentUser()->getHolidaySale()->getHolidaySaleOneAddTwo();
    return nullptr;
}

// The coins of a piggy bank come out of the bank.
bool IAPProductCfg::containsRewardCoins() const { return gives(RewardID::Coin) || (isPiggyBank() && !rewards.empty()); }
bool IAPProductCfg::containsRewardLives() const { return gives(RewardID::Lives) || gives(RewardID::UnlimitedLives); }
bool IAPProductCfg::containsRewardMoney() const { return gives(RewardID::Money); }
bool IAPProductCfg::containsRewardMergeItem() const { return gives(RewardID::MergeItem); }

int IAPProductCfg::getRewardCoins() const { return amountOf(RewardID::Coin, getCurrentRewards()); }
int IAPProductCfg::getRewardMoney() const { return amountOf(RewardID::Money, getCurrentRewards()); }

int IAPProductCfg::getRewardHammerCross() const {
    return amountOf(RewardID::HammerCross, isHolidaySaleBuyAll() ? rewards : getCurrentRewards());
}

bool IAPProductCfg::containsAvatar(int avatarID) const {
    return anyLookOf(id, [avatarID](const SeasonalLook& look) { return look.avatarID == avatarID; });
}

bool IAPProductCfg::containsFrame(int frameID) const {
    return anyLookOf(id, [frameID](const SeasonalLook& look) { return look.frameID == frameID; });
}

bool IAPProductCfg::gives(RewardID rewardID) const { return firstWith(getCurrentRewards(), &Reward::getID, rewardID); }
