#pragma once

#include "data/offers/SpecialOfferData.h"

#include <vector>

// What the player has paid, and from that, which products the stores put first. Each family of special products has
// its featured ones; a bought one gives its place to the next dearer.
class PayData : public SavedData {
public:
    static constexpr IAPProductRange kStorePackIDs = IAPProducts::kNormalPacks;
    static constexpr IAPProductRange kStoreCoinIDs = IAPProducts::kNormalCoins;
    static constexpr IAPProductRange kStoreMoneySpecialIDs = IAPProducts::kSpecialMoney;
    // The dearest special of a family comes back so many seconds after it was bought.
    static constexpr double kStoreSpecialItemCoolTime = 259200;

    bool isPaid() const { return maxPaidUSDPrice > 0; }
    float getMaxPaidUSDPrice() const { return maxPaidUSDPrice; }
    void completeTransaction(IAPTransaction* transaction);

    // The short and the long list of the coin store: the specials first, then regular products.
    std::vector<IAPProductID> getStorePackFeatured();
    std::vector<IAPProductID> getAllStorePacks();
    std::vector<IAPProductID> getStoreCoinFeatured();
    std::vector<IAPProductID> getAllStoreCoins();
    // 0 when there is none.
    IAPProductID getStoreMoneyFeatured();

    // Fill the empty places of a family.
    void checkStorePackSpecialIDs() { fillPlaces(packs); }
    void checkStoreCoinSpecialIDs() { fillPlaces(coins); }
    void checkStoreMoneySpecialID();
    // What to feature beside the current one; 0 for nothing.
    IAPProductID getNextStorePackSpecialID(IAPProductID current) { return nextSpecial(packs, current); }
    IAPProductID getNextStoreCoinSpecialID(IAPProductID current) { return nextSpecial(coins, current); }

    SpecialOfferData* getSpecialOfferData() const { return specialOfferData; }
    void checkActiveOffer(GameData* game) { specialOfferData->checkActiveOffer(game, maxPaidUSDPrice); }

    bool isDefaultValue() override { return maxPaidUSDPrice == 0 && specialOfferData->isDefaultValue(); }

protected:
    void describe(SavedFields& fields) override;

private:
    struct Specials {
        IAPProductRange products;
        // How many of them a large earlier payment can skip.
        int skippable;
        // The dearest that was bought, and when.
        IAPProductID paid = 0;
        double paidDate = 0;
        // The featured ones; money has only the first.
        IAPProductID first = 0;
        IAPProductID second = 0;
    };

    IAPProductID nextSpecial(Specials& family, IAPProductID current);
    bool hasCooledDown(Specials& family);
    void fillPlaces(Specials& family);
    void recordPurchase(Specials& family, IAPProductID id);
    std::vector<IAPProductID> featuredPackSpecials();
    std::vector<IAPProductID> featuredCoinSpecials();
    std::vector<IAPProductID> filledUp(std::vector<IAPProductID> list, IAPProductRange regular, int length) const;

    float maxPaidUSDPrice = 0;
    RefPtr<SpecialOfferData> specialOfferData = makeRef<SpecialOfferData>(mark);
    Specials packs{IAPProducts::kSpecialPacks, 1};
    Specials coins{IAPProducts::kSpecialCoins, 2};
    Specials money{kStoreMoneySpecialIDs, 3};
};
