/*
 * Holds the configured values of one product and sorts products into kinds. The values are filled
 * in by the constructor and have no setters. A kind is never stored: it follows from the id alone,
 * by the ranges in IAPProducts, so moving a product to another number changes its kind. Most
 * static tests have a member of the same name that passes on the object's own id. The questions
 * about rewards depend on the player's current sale as well, and can change between calls.
 */
#pragma once

#include "app/purchase/IAPProductID.h"
#include "engine/base/RefVector.h"

#include <string>

// Declarations are enough here because the header only names these types; the code that uses their
// contents is in the source file.
class Reward;
class RotatingSale;
enum class RewardID;

namespace quarn2d {
class QNDictionary;
}

// What the configuration says about a product. Each question about its kind can also be asked of a bare id.
class IAPProductCfg : public Ref {
public:
    static IAPProductCfg* create(quarn2d::QNDictionary* dictionary);
    explicit IAPProductCfg(quarn2d::QNDictionary* dictionary);
    // Overrides the destructor of Ref, through which the object is held and released.
    ~IAPProductCfg() override;

    IAPProductID getID() const { return id; }
    // The product whose price an offer is compared with.
    IAPProductID getRelatedID() const { return relatedID; }
    // Its name in the store.
    const std::string& getProductIdentifier() const { return productIdentifier; }
    bool isConsumable() const { return consumable; }
    float getPriceInUSD() const { return priceInUSD; }
    // In percent.
    int getDiscount() const { return discount; }
    // Of one unit.
    const RefVector<Reward>& getRewards() const { return rewards; }

    // The player's sale that sells it, for the packs whose contents change with the holiday; null for all others.
    RotatingSale* getSale() const;
    // What that sale puts in it, or else the rewards above. The questions below are about these.
    RefVector<Reward> getCurrentRewards() const;
    // Also true for a piggy bank that has any configured reward, whatever its id, so
    // getRewardCoins() can still be 0 when this is true.
    bool containsRewardCoins() const;
    // Either a number of lives or a time of unlimited lives will do.
    bool containsRewardLives() const;
    bool containsRewardMoney() const;
    bool containsRewardMergeItem() const;
    int getRewardCoins() const;
    int getRewardMoney() const;
    int getRewardHammerCross() const;

    // Whether it unlocks that seasonal picture or frame of the profile.
    bool containsAvatar(int avatarID) const;
    bool containsFrame(int frameID) const;

    static bool isCoinStoreSpecialPack(IAPProductID id) { return IAPProducts::kSpecialPacks.contains(id); }
    static bool isCoinStoreNormalPack(IAPProductID id) { return IAPProducts::kNormalPacks.contains(id); }
    // Covers 201 to 206 and 211 to 216; the numbers between them, such as 208, belong to neither
    // kind.
    static bool isCoinStorePack(IAPProductID id) { return isCoinStoreSpecialPack(id) || isCoinStoreNormalPack(id); }
    static bool isCoinStoreSpecialCoin(IAPProductID id) { return IAPProducts::kSpecialCoins.contains(id); }
    static bool isCoinStoreNormalCoin(IAPProductID id) { return IAPProducts::kNormalCoins.contains(id); }
    static bool isCoinStoreCoin(IAPProductID id) { return isCoinStoreSpecialCoin(id) || isCoinStoreNormalCoin(id); }
    // This id, 213, and that of the best value, 216, lie inside the normal packs, so both products
    // are coin store packs too.
    static bool isMostPopular(IAPProductID id) { return id == IAPProducts::kMostPopular; }
    static bool isBestValue(IAPProductID id) { return id == IAPProducts::kBestValue; }
    // Takes every pack and every coin product of the coin store: 206 and 311 qualify, while 351
    // does not, being money.
    static bool isValidForCoinCoupon(IAPProductID id) { return isCoinStorePack(id) || isCoinStoreCoin(id); }
    // No id is valid for both kinds of coupon, because the money ranges share no number with the
    // packs and coins.
    static bool isValidForMoneyCoupon(IAPProductID id) { return isMergeStoreMoney(id); }
    static bool isSpecialOfferProduct(IAPProductID id) { return IAPProducts::kSpecialOffers.contains(id); }
    static bool isPiggyBank(IAPProductID id) { return IAPProducts::kPiggyBanks.contains(id); }
    static bool isHolidaySaleBuyAll(IAPProductID id) { return IAPProducts::kBuyAllSale.contains(id); }
    static bool isHolidaySaleOneAddTwo(IAPProductID id) { return IAPProducts::kOneAddTwoSale.contains(id); }
    static bool isChristmasOffer(IAPProductID id) { return IAPProducts::kChristmasOffers.contains(id); }
    static bool isLunarNewYearOffer(IAPProductID id) { return IAPProducts::kLunarNewYearOffers.contains(id); }
    static bool isValentineOffer(IAPProductID id) { return IAPProducts::kValentineOffers.contains(id); }
    // Spelled differently from the member isMergeStoreNormalMoney(), which calls it; callers with
    // a bare id need this spelling.
    static bool isMergeStoreNormalMeney(IAPProductID id) { return IAPProducts::kNormalMoney.contains(id); }
    static bool isMergeStoreSpecialMoney(IAPProductID id) { return IAPProducts::kSpecialMoney.contains(id); }
    // The two ranges adjoin, so together they cover 351 to 362 without a gap.
    static bool isMergeStoreMoney(IAPProductID id) {
        return isMergeStoreNormalMeney(id) || isMergeStoreSpecialMoney(id);
    }
    // Adds the single ids 951 and 961 to the money. The balloon's diamonds, 952 to 954, are not
    // part of it although they follow 951 directly.
    static bool isProductInMergeStore(IAPProductID id) {
        return isMergeStoreMoney(id) || id == IAPProducts::kMergeStoreDiamond || id == IAPProducts::kMergeStoreHoney;
    }
    static bool isProductInMergeBalloon(IAPProductID id) { return IAPProducts::kBalloonDiamonds.contains(id); }
    // Another name for the balloon test, so a change to that range changes both answers.
    static bool isSpecialMergeDiamond(IAPProductID id) { return isProductInMergeBalloon(id); }
    static bool isMergeLand(IAPProductID id) { return IAPProducts::kMergeLands.contains(id); }

    // Asked of the object only; there is no static form for a bare id, and neither is there one
    // for isGoldPass().
    bool isLivesStoreUnlimited() const { return id == IAPProducts::kUnlimitedLives; }
    bool isCoinStoreSpecialPack() const { return isCoinStoreSpecialPack(id); }
    bool isCoinStoreNormalPack() const { return isCoinStoreNormalPack(id); }
    bool isCoinStorePack() const { return isCoinStorePack(id); }
    bool isCoinStoreSpecialCoin() const { return isCoinStoreSpecialCoin(id); }
    bool isCoinStoreNormalCoin() const { return isCoinStoreNormalCoin(id); }
    bool isCoinStoreCoin() const { return isCoinStoreCoin(id); }
    bool isValidForCoinCoupon() const { return isValidForCoinCoupon(id); }
    bool isValidForMoneyCoupon() const { return isValidForMoneyCoupon(id); }
    bool isSpecialOffer() const { return isSpecialOfferProduct(id); }
    bool isPiggyBank() const { return isPiggyBank(id); }
    bool isGoldPass() const { return id == IAPProducts::kGoldPass; }
    bool isHolidaySaleBuyAll() const { return isHolidaySaleBuyAll(id); }
    bool isHolidaySaleOneAddTwo() const { return isHolidaySaleOneAddTwo(id); }
    bool isChristmasOffer() const { return isChristmasOffer(id); }
    bool isLunarNewYearOffer() const { return isLunarNewYearOffer(id); }
    bool isValentineOffer() const { return isValentineOffer(id); }
    // Joins the three holidays with fixed offers and the two rotating sales. The gold pass, 601,
    // stays outside although its number is close to the sales at 611. A new kind of holiday offer
    // has to be added here by hand.
    bool isHolidayPack() const {
        return isChristmasOffer() || isLunarNewYearOffer() || isValentineOffer() || isHolidaySaleBuyAll() ||
               isHolidaySaleOneAddTwo();
    }
    bool isMergeStoreNormalMoney() const { return isMergeStoreNormalMeney(id); }
    bool isMergeStoreSpecialMoney() const { return isMergeStoreSpecialMoney(id); }
    bool isMergeStoreMoney() const { return isMergeStoreMoney(id); }
    bool isProductInMergeStore() const { return isProductInMergeStore(id); }
    bool isProductInMergeBalloon() const { return isProductInMergeBalloon(id); }
    bool isSpecialMergeDiamond() const { return isSpecialMergeDiamond(id); }
    bool isMergeLand() const { return isMergeLand(id); }

private:
    // Looks at the current rewards, not at the configured ones, and asks only whether the reward
    // is listed, not how much of it there is.
    bool gives(RewardID rewardID) const;

    // 0 lies in none of the ranges, so a product without a number answers no to every question
    // about its kind.
    IAPProductID id = 0;
    IAPProductID relatedID = 0;
    std::string productIdentifier;
    bool consumable = true;
    float priceInUSD = 0;
    int discount = 0;
    RefVector<Reward> rewards;
};
