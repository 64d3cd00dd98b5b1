#pragma once

#include "app/purchase/IAPProduct.h"
#include "engine/base/RefMap.h"

#include <algorithm>
#include <string>

class AvatarItemData;
class Reward;
class TAEventPay;
enum class CouponType;
enum class HolidaySaleType;

// A purchase that has been paid. It is pending until its goods are granted, and saved until then and beyond, so that
// its order is known again. What the grant attaches for the result dialogs is not saved.
class IAPTransaction : public quarn2d::QNCoding {
public:
    static IAPTransaction* create(const std::string& transactionID, IAPProduct* product);
    static IAPTransaction* create(const std::string& transactionID, IAPProductID productID);
    // By the product's name in the store; an unknown one gives the product id 0.
    static IAPTransaction* create(const std::string& transactionID, const std::string& productIdentifier);
    IAPTransaction();
    ~IAPTransaction() override;

    // The store's order id, or null.
    quarn2d::QNString* getTransactionID() const { return transactionID; }
    IAPProductID getProductID() const { return productID; }
    int getQuantity() const { return quantity; }
    // What has been paid for is at least one unit.
    void setQuantity(int units) { quantity = std::max(units, 1); }
    bool isPending() const { return pending; }
    void setIsPending(bool value) { pending = value; }

    // Null, empty and none for a product that the configuration does not have.
    IAPProduct* getProduct() const;
    IAPProductCfg* getProductCfg() const;
    std::string getProductIdentifier() const;
    HolidaySaleType getHolidaySaleType() const;

    // What the feature that sold it wants to remember, such as the coins taken from the piggy bank.
    Ref* getUserObject() const { return userObject; }
    void setUserObject(Ref* object) { userObject = object; }
    TAEventPay* getEventPay() const { return eventPay; }
    void setEventPay(TAEventPay* event);

    // The seasonal pictures and frames that it has unlocked.
    void addAvatarItem(AvatarItemData* item);
    void addAvatarFrame(AvatarItemData* frame);
    bool containsAvatarItem(int id) const;
    bool containsAvatarFrame(int id) const;

    // What a coupon has added to each unit, or null.
    Reward* getExtraCouponReward() const { return extraCouponReward; }
    void setExtraCouponReward(Reward* reward);
    CouponType getCouponType() const { return couponType; }
    void setCouponType(CouponType type) { couponType = type; }

    void encodeWithCoder(quarn2d::QNCoder* coder) override;
    void initWithCoder(quarn2d::QNCoder* coder) override;

private:
    RefPtr<quarn2d::QNString> transactionID;
    IAPProductID productID = 0;
    int quantity = 1;
    bool pending = false;

    mutable RefPtr<IAPProduct> product;
    RefPtr<Ref> userObject;
    RefPtr<TAEventPay> eventPay;
    RefMap<int, AvatarItemData> avatarItems;
    RefMap<int, AvatarItemData> avatarFrames;
    RefPtr<Reward> extraCouponReward;
    CouponType couponType{};
};
