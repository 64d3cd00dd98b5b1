#pragma once

#include "data/offers/holiday/HolidayOffer.h"

// Three packs side by side and a fourth product that holds them all, as two of the offers have them. Buying any one
// completes the offer.
class BuyAllPacks {
public:
    // All are 0 once the offer has closed.
    IAPProductID getLeftProductID() const { return ids[Left]; }
    IAPProductID getMiddleProductID() const { return ids[Middle]; }
    IAPProductID getRightProductID() const { return ids[Right]; }
    IAPProductID getAllProductID() const { return ids[All]; }
    IAPProduct* getLeftProduct() const { return offer.getOfferedProduct(ids[Left]); }
    IAPProduct* getMiddleProduct() const { return offer.getOfferedProduct(ids[Middle]); }
    IAPProduct* getRightProduct() const { return offer.getOfferedProduct(ids[Right]); }
    IAPProduct* getAllProduct() const { return offer.getOfferedProduct(ids[All]); }
    bool isProductPachased() const { return offer.isActive() && purchased; }

protected:
    explicit BuyAllPacks(HolidayOffer* owner) : offer(*owner) {}

    // The keys "4" to "8".
    void describePacks(SavedFields& fields);
    // The other three are the products after the left one.
    void offerPacks(IAPProductID left);
    void buyPack(IAPProductID id);
    void clearPacks();

private:
    enum Place { Left, Middle, Right, All, PlaceCount };

    HolidayOffer& offer;
    IAPProductID ids[PlaceCount] = {};
    bool purchased = false;
};
