/*
 * Builds the offer from the airship behind the tapped node and carries out the purchase. The sort
 * of ship decides the colours, the cargo's look and the way to pay. Coins and money are paid at
 * once in buttonAction, which then grants the item itself. A diamond ship goes through
 * PurchaseFlow instead, and its result comes back later to showDiamonds. Both routes read the ship
 * through the node, which the dialog holds on to.
 */
#include "merge/dialogs/offers/MergeAirShipAlert.h"

#include "data/player/rewards/Reward.h"
#include "merge/dialogs/offers/MergeAirShipButton.h"
#include "merge/dialogs/offers/MergeDiamondNode.h"
#include "merge/dialogs/offers/OfferBubble.h"
#include "merge/dialogs/rewards/MergeNormalRewardAlert.h"
#include "merge/rules/Payments.h"
#include "merge/store/MergeStoreAlert.h"
#include "merge/view/MergeItemSheets.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "store/PurchaseFlow.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/merge/MergeItemName.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {

using ShipType = MergeAirship::ShipType;

constexpr Frame kFrame{
    .background = {.at = {0, -50}}, .scale = DeviceUtil::getAlertScaleForPad, .block = {.shift = -30, .extra = 60}};
constexpr Button kClose{.picture = "Alert/AlertBG/Close0.webp", .box = kCloseBox, .at = {715.5f, 482}};

// The pictures of one sort of ship, and the colour for the outline and shadow of its title.
struct Livery {
    const char* background;
    const char* banner;
    const char* panel;
    Color4 titleEdge;
};
constexpr Livery kCoinShip{
    "Merge/AlertBG/AlertBG37.webp", "Merge/AlertBG/TitleBG8.webp", "Merge/MergeAirShip/PurpleBG.webp", {124, 0, 202}};
constexpr Livery kDiamondShip{
    "Merge/AlertBG/AlertBG38.webp", "Merge/AlertBG/TitleBG9.webp", "Merge/MergeAirShip/RedBG.webp", {163, 12, 12}};
constexpr Livery kMoneyShip{
    "Merge/AlertBG/AlertBG39.webp", "Merge/AlertBG/TitleBG10.webp", "Merge/MergeAirShip/BlueBG.webp", {0, 101, 195}};

constexpr Spot kBannerAt{0, 577.5f}, kPanelAt{0, -26}, kCountdownAt{0, 429}, kPriceAt{0, -641};
constexpr TextStyle kTitle{
    .size = Fit(104, (Cjk | Vi)(100)), .gradient = {{254, 255, 183}, {252, 255, 0}}, .maxWidth = 1120};
constexpr Spot kTitleAt{0, Fit(50.5f, (Zht | Ja)(47), Vi(48))};
constexpr Spot kBubbleAt{-6, 11};
constexpr float kBubbleInset = 110;
// For one, two and three.
constexpr float kDiamondScales[] = {1.3f, 1.2f, 1.1f};
constexpr TextStyle kLevel = edged(Fit(78, (Chinese | Ja | Vi)(72), Th(82)), {150, 56, 10}, 6, {0, -3});
constexpr Spot kLevelAt{0, -200};

const Livery& liveryOf(const MergeAirship* ship) {
    if (ship->getShipType() == ShipType::Coin) return kCoinShip;
    // Whatever is neither a coin nor a diamond ship gets the money colours.
    return ship->getShipType() == ShipType::Diamond ? kDiamondShip : kMoneyShip;
}

}

bool MergeAirShipAlert::init(MergeAirshipNode* tapped) {
    // ship() reads through the node, so it is set and checked before anything else here.
    node = tapped;
    if (!node) return false;
    resources.load(
        {.sheets = {"Merge/MergeAirShip/MergeAirShip", kMergeItemSheet1, kMergeItemSheet2, "Common/TreasureCountdown"},
         .dropOnly = {liveryOf(ship()).banner, liveryOf(ship()).panel, MergeAirShipButton::kPicture,
                      "Merge/MergeChest/Discount.webp"},
         .spines = {SharedSkeletons::TreasureCountdownAni}});
    if (!initFrame(kFrame)) return false;
    addCloseButton(kClose);
    addTitle();
    addCargo();
    put(container, TreasureCountdown::create(0, CountdownType::DailyMissions), kCountdownAt)->follow([this] {
        return ship()->getEndDate();
    });
    priceButton = put(menu, MergeAirShipButton::create(ship(), [this](Ref*) { buttonAction(); }), kPriceAt);
    // After the button, since a change of prices is passed on to it.
    listenToStore();
    return true;
}

std::string MergeAirShipAlert::getBGFrameName() const { return liveryOf(ship()).background; }

void MergeAirShipAlert::addTitle() {
    const Livery& livery = liveryOf(ship());
    // The edge colours come from the livery, so they are added to a copy of the constant style.
    TextStyle style = kTitle.wrapped(layoutWindow().width);
    style.outline = {livery.titleEdge, 5};
    style.shadow = {livery.titleEdge, {0, -3}};
    put(put(container, picture(livery.banner), kBannerAt), literal(mergeItemName(ship()->getItemID()), style),
        kTitleAt);
}

void MergeAirShipAlert::addCargo() {
    Sprite* panel = put(container, picture(liveryOf(ship()).panel), kPanelAt);
    OfferBubble* bubble = put(panel, OfferBubble::create("MergeAirShip/Bubble.png"), kBubbleAt);
    MergeItem* item = ship()->getMergeItem();
    if (ship()->getShipType() == ShipType::Diamond) {
        const int count = ship()->getRewardNum();
        // One diamond is drawn at 1.3, two at 1.2, three or more at 1.1. The clamp keeps the index
        // within the table: a count of 5 gives 2, and 0 gives 0.
        bubble->showInside(MergeDiamondNode::create(item, count), kDiamondScales[std::clamp(count, 1, 3) - 1]);
        return bubble->showCount(count);
    }
    bubble->showItem(item, kBubbleInset);
    // An item of level 1 gets no label.
    if (item->getLevel() > 1) put(bubble, text("Common.Level", item->getLevel(), kLevel), kLevelAt);
}

void MergeAirShipAlert::listenToStore() {
    // Only products that isSpecialMergeDiamond accepts concern this dialog. What was bought
    // arrives in granted, not as a result of buy.
    PurchaseFlow::attach(this, {.sells = {&IAPProductCfg::isSpecialMergeDiamond},
                                .holds = {.lives = false, .coins = false},
                                .granted = [this](IAPTransaction* bought) { showDiamonds(bought); },
                                .pricesChanged = [this] { priceButton->updateIAPPrice(); }});
}

void MergeAirShipAlert::buttonAction() {
    playButtonSound();
    // This only starts the purchase. payForCargo is false for a diamond ship, so the method ends
    // below and the dialog stays until showDiamonds closes it. Without a product the tap does
    // nothing more.
    if (ship()->getShipType() == ShipType::Diamond && ship()->getProduct())
        PurchaseFlow::buy(ship()->getProduct(), TAPayScene::MergeAirship);
    if (!payForCargo()) return;

    // Reached only once coins or money have been paid, so a failed payment leaves the ship as it
    // was.
    node->setStatus(MergeAirshipNode::Status::Finished);
    // The home screen's buttons stay away until the item flies to them.
    dismiss();
    MergeNormalRewardAlert::grantAndShow(Reward::create(ship()->getMergeItem(), 1), getParent());
}

// False means that nothing was paid here: either the player had too little and a store opens, or
// the ship is a diamond one. The dialog is not closed for the store, so the offer can be tapped
// again.
bool MergeAirShipAlert::payForCargo() {
    if (ship()->getShipType() == ShipType::Coin) {
        if (payCoins(ship()->getPrice(), TACoinConsume::MergeAirship)) return true;
        pushAlert(CoinStoreAlert::create(StoreSource::MergeAirship));
    } else if (ship()->getShipType() == ShipType::Money) {
        if (payMoney(ship()->getPrice(), TAMoneyConsume::MergeAirship)) return true;
        pushAlert(MergeStoreAlert::create(MergeStorePage::PageType::Money));
    }
    return false;
}

void MergeAirShipAlert::showDiamonds(IAPTransaction* bought) {
    SpecialOfferRewardsAlert* alert = SpecialOfferRewardsAlert::create(bought);
    // Shown in the parent, because this dialog closes below and would take a child with it.
    alert->showInNode(getParent());
    // The ship decides whether it has been sold; a transaction that leaves it unpurchased does not
    // finish its node.
    if (ship()->isPurchased()) node->setStatus(MergeAirshipNode::Status::Finished);
    close();
}
