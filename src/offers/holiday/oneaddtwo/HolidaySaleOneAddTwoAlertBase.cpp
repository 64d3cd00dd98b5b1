/*
 * Runs a dialog with a pack to buy and two free cards that the purchase unlocks. init() builds the
 * cards from a skin and gives them their tap actions; buyAction() starts the purchase, while
 * claimAction() either claims a card or shakes its lock. What is bought or claimed is kept in the
 * sale data, reached through sale(), and the cards are brought in line with it. didShow() opens
 * the locks once the sale is bought, and close() claims the cards left over from an expired sale.
 */
#include "offers/holiday/oneaddtwo/HolidaySaleOneAddTwoAlertBase.h"

#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/player/UserData.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/valentine/ValentineDetailBubble.h"
#include "rewards/nodes/DetailBubble.h"
#include "ui/words/Words.h"

namespace {

using HoildaySaleOneAddTwoLockBubble = ValentineDetailBubble;
constexpr float kBubbleAboveLock = 70;

HolidaySaleOneAddTwo* sale() { return user()->getHolidaySale()->getHolidaySaleOneAddTwo(); }
// An index other than 0 means the second card, so callers must stay below kFreeCards.
bool isClaimed(int card) { return card == 0 ? sale()->isFreeCardClaimed1() : sale()->isFreeCardClaimed2(); }

// Cards that are paid for but not claimed: with card 0 claimed after the purchase it gives {1}. It
// is empty before the purchase as well as after both claims, so the result alone does not tell
// these apart.
std::vector<int> waitingCards() {
    std::vector<int> cards;
    for (int card = 0; card < HolidaySaleOneAddTwoAlertBase::kFreeCards; ++card) {
        if (sale()->isProductPachased() && !isClaimed(card)) cards.push_back(card);
    }
    return cards;
}

}

bool HolidaySaleOneAddTwoAlertBase::init(const Skin& skin, StoreSource source) {
    if (sale()->getType() != skin.look.holiday) return false;
    resources.load(
        {.sheets = {"ThanksgivingSale/ThanksgivingSaleCardCoin", "Common/Reminder"},
         .dropOnly = {"ThanksgivingSale/Plus.webp", kDetailBubblePicture, "ValentineOffer/DetailArrow.webp"}});
    if (!initOffer(skin.look, source, sale())) return false;

    IAPProduct* product = sale()->getProduct();
    const bool bought = sale()->isProductPachased();
    // The last two flags are isPurchased and isAvailable. The paid pack has exactly one of them
    // set. A free card has neither before the purchase, and that is what makes it show its lock.
    paidPack =
        addPack(skin.pack(product, false, bought, !bought), {skin.packsX[0], skin.packsY}, [this] { buyAction(); });
    for (int card = 0; card < kFreeCards; ++card) {
        // The card's number is captured by value, because the action runs long after the loop has
        // ended.
        freePacks[card] = addPack(skin.pack(product, true, isClaimed(card), bought && !isClaimed(card)),
                                  {skin.packsX[1 + card], skin.packsY}, [this, card] { claimAction(card); });
    }
    sell({.sells = {&IAPProductCfg::isHolidaySaleOneAddTwo},
          .holds = {.money = true},
          .claims = PurchaseFlow::Claims::OwnAndUnknown,
          .pricesChanged = [this] {
              if (paidPack) paidPack->didUpdateIAPPrice();
          }});
    return true;
}

// The action is given both to the pack, for the button drawn on it, and to the menu item made of
// the whole card. A pack that could not be built gives null and is left out.
HolidaySaleOneAddTwoPackBase* HolidaySaleOneAddTwoAlertBase::addPack(Pack* pack, const Vec2& at,
                                                                     const ButtonAction& action) {
    if (!pack) return nullptr;
    pack->tapCallback = action;
    putCardButton(packsMenu, pack, at, action);
    return pack;
}

bool HolidaySaleOneAddTwoAlertBase::isOfferComplete() const {
    // The purchase has to be asked for as well, since nothing waits while nothing is bought.
    return sale()->isProductPachased() && waitingCards().empty();
}

void HolidaySaleOneAddTwoAlertBase::refresh() {
    if (paidPack) paidPack->setIsPurchased(sale()->isProductPachased());
}

void HolidaySaleOneAddTwoAlertBase::didShow() {
    for (Pack* pack : freePacks) {
        // When the dialog returns after the purchase, its cards still show the locks they were
        // built with. Cards built after the purchase get no lock from the start.
        if (pack && pack->isDisplayLocked() && sale()->isProductPachased()) pack->playLockOpenAnimation();
    }
    HolidayOfferAlert::didShow();
}

void HolidaySaleOneAddTwoAlertBase::buyAction() {
    playButtonSound();
    if (!sale()->isActive() || sale()->isProductPachased()) return;
    hideHintBubble();
    buy(paidPack->getProduct());
}

// A dialog that moves could not make way for the goods.
void HolidaySaleOneAddTwoAlertBase::claimAction(int card) {
    playButtonSound();
    if (isMoving() || !sale()->isActive() || isClaimed(card)) return;
    if (!sale()->isProductPachased()) return refuseClaim(freePacks[card]);
    // claim() changes the sale and not the card, so the card is marked here.
    freePacks[card]->setIsPurchased(true);
    claim({card});
}

void HolidaySaleOneAddTwoAlertBase::refuseClaim(Pack* pack) {
    pack->playLockShakeAnimation();
    // The lock's place is taken relative to the container's zero point and then unfitted. The 70
    // is added after that, so it counts in the same units as the result.
    const Vec2 lock = container->toNode(pack->getLockWorldPosition()) - pointIn(container, {});
    showHintBubble(HoildaySaleOneAddTwoLockBubble::createLockHint(),
                   {unfitted(lock.x), unfitted(lock.y) + kBubbleAboveLock});
}

void HolidaySaleOneAddTwoAlertBase::claim(const std::vector<int>& cards) {
    RefVector<Reward> goods;
    for (int card : cards) {
        goods.append(card == 0 ? sale()->getFreeCardRewards1() : sale()->getFreeCardRewards2());
        card == 0 ? sale()->claimFreeCard1() : sale()->claimFreeCard2();
    }
    // Made before the goods are granted but shown last. Granting and saving go ahead even if it
    // could not be made.
    SpecialOfferRewardsAlert* rewards = SpecialOfferRewardsAlert::create(sale()->getProduct(), goods);
    user()->addRewards(goods, true);
    sale()->checkClose();
    DataManager::saveAsOne();

    if (!rewards) return;
    // Asked after checkClose(). If the sale is over, this dialog gives way to the rewards;
    // otherwise it stays, and the rewards are shown in the same parent.
    if (!sale()->isActive()) return giveWayTo(rewards);
    rewards->setNeedNotifyShowItems(false);
    rewards->showInNode(getParent());
}

void HolidaySaleOneAddTwoAlertBase::close() {
    if (isMoving()) return;
    const std::vector<int> left = waitingCards();
    // If the sale was bought and has expired with card 1 unclaimed, closing becomes claim({1}) in
    // place of the plain close. An unbought sale has no cards waiting and closes as usual.
    sale()->isExpired() && !left.empty() ? claim(left) : HolidayOfferAlert::close();
}
