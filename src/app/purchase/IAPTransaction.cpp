/*
 * Keeps a paid order together with the product it was for. The product id is what lasts: the
 * product itself is looked up in IAPManager when first asked for, and its configuration is reached
 * through it. Saving writes the order id, the product id, the pending mark and the quantity; what
 * was attached for the dialogs is gone after loading.
 */
#include "app/purchase/IAPTransaction.h"

#include "app/analytics/events/TAEventPay.h"
#include "app/purchase/IAPManager.h"
#include "data/offers/holiday/RotatingSale.h"
#include "data/player/profile/AvatarItemData.h"
#include "data/player/rewards/Reward.h"
#include "framework/core/coding/QNCoder.h"

using namespace quarn2d;

namespace {

// These short keys are the saved form, so changing one makes the value in existing saves
// unreadable.
constexpr const char* kCoderKeyTransactionId = "1";
constexpr const char* kCoderKeyProductID = "2";
constexpr const char* kCoderKeyIsPending = "3";
constexpr const char* kCoderKeyQuantity = "4";

}

IAPTransaction* IAPTransaction::create(const std::string& transactionID, IAPProductID productID) {
    auto* transaction = makeValue<IAPTransaction>();
    transaction->transactionID = makeRef<QNString>(transactionID);
    transaction->productID = productID;
    return transaction;
}

IAPTransaction* IAPTransaction::create(const std::string& transactionID, IAPProduct* product) {
    // A null product gives the id 0, which is also how an identifier unknown to the manager ends
    // up.
    IAPTransaction* transaction = create(transactionID, product ? product->getID() : 0);
    transaction->product = product;
    return transaction;
}

IAPTransaction* IAPTransaction::create(const std::string& transactionID, const std::string& productIdentifier) {
    return create(transactionID, IAPManager::sharedInstance()->getProduct(productIdentifier));
}

IAPTransaction::IAPTransaction() = default;
IAPTransaction::~IAPTransaction() = default;

IAPProduct* IAPTransaction::getProduct() const {
    // A product that is not found is not remembered as missing, so the next call asks the manager
    // again.
    if (!product) product = IAPManager::sharedInstance()->getProduct(productID);
    return product;
}

IAPProductCfg* IAPTransaction::getProductCfg() const { return getProduct() ? product->getProductCfg() : nullptr; }

std::string IAPTransaction::getProductIdentifier() const { return getProduct() ? product->getProductIdentifier() : ""; }

// The fixed offers are told by their id: 702 is Christmas. A rotating pack such as 613 takes the
// type its sale has at the time of the call, not the one it had at the purchase.
HolidaySaleType IAPTransaction::getHolidaySaleType() const {
    const IAPProductCfg* cfg = getProductCfg();
    if (!cfg) return HolidaySaleType::None;
    if (cfg->isChristmasOffer()) return HolidaySaleType::Christmas;
    if (cfg->isLunarNewYearOffer()) return HolidaySaleType::LunarNewYear;
    if (cfg->isValentineOffer()) return HolidaySaleType::Valentine;
    const RotatingSale* sale = cfg->getSale();
    return sale ? sale->getType() : HolidaySaleType::None;
}

void IAPTransaction::setEventPay(TAEventPay* event) { eventPay = event; }
void IAPTransaction::setExtraCouponReward(Reward* reward) { extraCouponReward = reward; }

void IAPTransaction::addAvatarItem(AvatarItemData* item) {
    // Filed under the item's own id, by which containsAvatarItem() asks; null is ignored.
    if (item) avatarItems.set(item->getID(), item);
}

void IAPTransaction::addAvatarFrame(AvatarItemData* frame) {
    if (frame) avatarFrames.set(frame->getID(), frame);
}

bool IAPTransaction::containsAvatarItem(int id) const { return avatarItems.contains(id); }
bool IAPTransaction::containsAvatarFrame(int id) const { return avatarFrames.contains(id); }

void IAPTransaction::encodeWithCoder(QNCoder* coder) {
    coder->encodeQNStringForKey(transactionID, kCoderKeyTransactionId);
    coder->encodeIntForKey(productID, kCoderKeyProductID);
    // The pending mark and the quantity are written only when they differ from the usual false and
    // 1, so reading must supply those values for a missing key.
    if (pending) coder->encodeBoolForKey(pending, kCoderKeyIsPending);
    if (quantity != 1) coder->encodeIntForKey(quantity, kCoderKeyQuantity);
}

void IAPTransaction::initWithCoder(QNCoder* coder) {
    transactionID = coder->decodeStringForKey(kCoderKeyTransactionId);
    productID = coder->decodeIntForKey(kCoderKeyProductID);
    // The product kept so far may belong to the old id.
    product = nullptr;
    pending = coder->decodeBoolForKey(kCoderKeyIsPending);
    // Goes through the setter, so a saved 0 or negative quantity becomes 1.
    setQuantity(coder->decodeIntForKey(kCoderKeyQuantity, 1));
}
