/*
 * Runs the store dialog: it lays out the top row, the tabs and the cards, slides them in and out,
 * and renews the stock for free or for coins. A card layer is built when its page is first shown
 * and kept in cardLayers, with currentCardLayer as the visible one, until a refresh drops them
 * all. Most actions pass the gate isActionDisabled. Taps on cards are handed on to the purchase
 * methods, whose flows are attached at the end of init.
 */
#include "merge/store/MergeStoreAlert.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "merge/buttons/MainMergeBubbleItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/store/MergeStoreData.h"
#include "merge/rules/Payments.h"
#include "merge/store/MergeConfirmAlert.h"
#include "merge/store/MergeStorePageItem.h"
#include "merge/store/MergeStorePageMenu.h"
#include "merge/store/MergeStoreRefreshNode.h"
#include "merge/store/cards/MergeStoreCardLayer.h"
#include "merge/view/MergeItemSheets.h"
#include "offers/OfferParts.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "rewards/nodes/DetailBubble.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/coupons/CouponCountdown.h"
#include "ui/effects/LightTrail.h"
#include "ui/places/Places.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

using quarn2d::QNDateOnline;
using quarn2d::QNResolutionManager;

namespace {
constexpr Frame::Passage kPassage{.time = 0.5f, .shadowTime = 0.5f};
constexpr Frame kFrame{.block = Frame::kNoBlock, .shadow = 0.85f, .ownEntrance = kPassage, .ownExit = kPassage};
// The parts at the edges come from so far beyond them.
constexpr float kWay = 600;
// Shorter than the 0.5 seconds of kPassage, so the parts have arrived before the passage is over.
constexpr float kSlideTime = 0.4f;

constexpr float kTopRowDepth = 85;
constexpr Button kClose{.picture = "Alert/AlertBG/Close5.webp"};
constexpr float kCloseFromRight = 120;
constexpr float kCouponFromRight = 220;
// Counted from the close button and not from the edge: at scale 1 the close button is 120 from the
// safe right edge and the refresh button 120 + 652 = 772.
constexpr float kRefreshFromClose = 652;
constexpr float kCoinsFromLeft = 630;
constexpr float kMoneyFromCoins = 500;

// The cards stand in the middle of what the tabs leave, but for these.
constexpr float kTabsOverhang = 75;
constexpr float kCardsDrop = 58;
constexpr Vec2 kRewardBubbleAt{180, 1460};

// In the lengths of the layout.
float safeEdge() { return unfitted(QNResolutionManager::getSafeLeftRightMaxEdge()); }
float topRowY() { return layoutWindow().height - unfitted(QNResolutionManager::getSafeTopEdge()) - kTopRowDepth; }

MergeStoreData* storeData() { return MergeData::current()->getStoreData(); }
StoreCouponData* coupons() { return DataManager::currentUser()->getCouponData(); }

// Running actions are stopped first, or an entrance that is still under way would pull the part
// against its exit. This ends any other action on the part itself too.
void slide(Node* part, const Vec2& from, const Vec2& to, IntervalAction* (*easing)(FiniteAction*)) {
    part->stopAllActions();
    part->setPosition(from);
    part->runAction(easing(moveTo(kSlideTime, to)));
}

Vec2 inTopRow(const Node* item) { return {item->getPositionX(), fitted(topRowY())}; }
Vec2 aboveWindow(const Node* item) { return inTopRow(item) + fitted(0, kWay); }
// A part of width 300 starts at -300 less the fitted 600, so it is wholly out of sight.
Vec2 leftOfWindow(float width, float y) { return {-width - fitted(kWay), y}; }
}

// Defined here because the header only declares some of the types that its members hold by
// reference, and releasing them needs the full types.
MergeStoreAlert::MergeStoreAlert() = default;
MergeStoreAlert::~MergeStoreAlert() = default;

bool MergeStoreAlert::init(PageType page) {
    if (!initFrame(kFrame)) return false;
    // The stock is brought up to date before the tabs and cards are built from it.
    storeData()->checkAutoRefreshStore();
    storeData()->checkAddFreeItem();
    container->setContentSize(getContentSize());
    addTopRow();
    addPageMenu(page);
    // Needs the page menu, the refresh button and the coupon button, so it follows the calls that
    // make them.
    displayCurrentPage();
    // isActionDisabled reads purchases, which is null until this call, so nothing before it may
    // ask whether actions are disabled.
    attachFlows();
    return true;
}

void MergeStoreAlert::loadResources() {
    resources.load({
        .sheets = {"Merge/MergeShop/MergeShop", "MainLayer/MainTopInfo", "Alert/CoinStore/CoinStoreAlert",
                   "Common/Reminder", kMergeItemSheet1, kMergeItemSheet2},
        .dropOnly = {"Merge/AlertBG/Button30.webp", "Merge/AlertBG/Button31.webp", "Merge/AlertBG/Button32.webp",
                     "Merge/AlertBG/Button33.webp", kWideTrailPicture, kDetailBubblePicture,
                     "ValentineOffer/DetailArrow.webp"},
    });
    // Comes before the coupon is asked whether it is active, so that the answer takes the closing
    // into account.
    coupons()->checkClose();
    if (coupons()->isMoneyActive()) resources.load({.sheets = {"Common/CouponCountdown"}});
}

ButtonAction MergeStoreAlert::guarded(ButtonAction action) {
    // The gate is read at each press and not when the button is made.
    return [this, action = std::move(action)] {
        playButtonSound();
        if (!isActionDisabled()) action();
    };
}

void MergeStoreAlert::addTopRow() {
    const float scale = DeviceUtil::getMapButtonScaleForPad();
    const float right = layoutWindow().width - safeEdge();
    // Takes x in layout lengths, so callers must not pass a fitted value.
    const auto place = [](Node* item, float x, float itemScale) {
        item->setPosition(fitted(x, topRowY()));
        item->setScale(itemScale);
        return item;
    };
    // Fits a guarded action to the counters, whose callbacks are given a menu item that is not
    // needed here.
    const auto press = [this](ButtonAction action) { return [act = guarded(std::move(action))](MenuItem*) { act(); }; };

    const float closeX = right - kCloseFromRight * scale;
    closeItem = place(addCloseButton(kClose), closeX, scale);

    const float coinsX = safeEdge() + kCoinsFromLeft * DeviceUtil::getCoinStoreScaleForPad();
    auto* coins = put(menu, MainCoinItem::create(press([this] { openCoinStore(); }), false));
    // The counters keep the scale they were made with, and only their positions follow the device.
    coinItem = place(coins, coinsX, coins->getScale());

    auto* money =
        put(menu, MainMoneyItem::create(press([this] { pageMenu->selectePageItem(PageType::Money); }), false));
    // At scale 1 and without a safe edge the coins stand at 630 and the money at 630 + 500 = 1130.
    moneyItem = place(money, coinsX + kMoneyFromCoins * scale, money->getScale());

    refreshNode = MergeStoreRefreshNode::create();
    // Both the node's own callback and the button lead to refreshAction, which plays the sound and
    // makes its own checks, so neither is wrapped in guarded.
    refreshNode->refreshCallback = [this] { refreshAction(); };
    refreshItem =
        place(addButton(refreshNode, {}, [this] { refreshAction(); }), closeX - kRefreshFromClose * scale, scale);

    if (coupons()->isMoneyActive()) addCouponItem(right - kCouponFromRight * scale);
}

void MergeStoreAlert::addCouponItem(float x) {
    // Held for as long as the store is open, also behind other dialogs; playExit gives it up.
    couponPromise = coupons()->promiseMoney();
    couponCountdown = CouponCountdown::create(CouponCountdown::DisplayType::Money);
    couponItem = putCardButton(menu, couponCountdown, {}, guarded([this] { couponCountdown->checkDisplayDetail(); }),
                               {.anchor = At::Right, .scale = DeviceUtil::getMapButtonScaleForPad()});
    couponItem->setPosition(fitted(x, topRowY()));
}

void MergeStoreAlert::addPageMenu(PageType page) {
    pageMenu = put(this, MergeStorePageMenu::create(page), {}, {.from = At::Left, .anchor = At::Left});
    pageMenu->mayTurnPage = [this] { return !isActionDisabled(); };
    // The tab is not needed, as displayCurrentPage asks the menu which one is selected.
    pageMenu->pageCallback = [this](MergeStorePageItem*) { displayCurrentPage(); };
    addTouchBlock(0, 0, pageMenu->getContentSize().width, pageMenu->getContentSize().height);
}

std::vector<Node*> MergeStoreAlert::getTopRow() const {
    std::vector<Node*> items{coinItem, moneyItem, closeItem, refreshItem};
    if (couponItem) items.push_back(couponItem);
    return items;
}

Vec2 MergeStoreAlert::getRewardBubblePosition() const { return fitted(kRewardBubbleAt + Vec2(safeEdge(), 0)); }

bool MergeStoreAlert::isActionDisabled() const {
    // isRefreshing covers the whole change of cards, from the old layer's exit to the end of the
    // new one's entrance.
    return isMoving() || isRefreshing || isLocked() || purchases->isBusy();
}

void MergeStoreAlert::displayCurrentPage() {
    MergeStorePageItem* tab = pageMenu->getSelectedPageItem();
    if (!tab) return;
    const PageType type = tab->getPageType();
    // Choosing the page that is already shown changes nothing. After a refresh currentCardLayer is
    // null, so the same page is built again.
    if (currentCardLayer && currentCardLayer->getPageType() == type) return;
    if (currentCardLayer) currentCardLayer->setVisible(false);

    currentCardLayer = cardLayers.get(type);
    if (currentCardLayer) {
        currentCardLayer->setVisible(true);
        // Time has passed while this layer was hidden, so its free cards may have changed state.
        currentCardLayer->updateFreeCardStatus();
    } else {
        currentCardLayer = addCardLayer(tab->getPage());
    }

    // On the money page a running coupon takes the place of the refresh button; elsewhere the
    // refresh button is shown.
    const bool showsCoupon = type == PageType::Money && coupons()->isMoneyActive();
    refreshItem->setVisible(!showsCoupon);
    if (couponItem) couponItem->setVisible(showsCoupon);
    tab->pageDisplayed();
}

MergeStoreCardLayer* MergeStoreAlert::addCardLayer(MergeStorePage* page) {
    const float scale = DeviceUtil::getCoinStoreScaleForPad();
    // Moves the cards by half of what the tabs cover: with tabs 475 wide and scale 1 that is (475
    // - 75) / 2 = 200 to the right, and 58 down.
    auto* layer = put(container, MergeStoreCardLayer::create(page),
                      {(layoutWidth(pageMenu) - kTabsOverhang * scale) / 2, -kCardsDrop * scale});
    layer->detailCallback = [this](MergeStoreCard* card) { onStoreCardDetailAction(card); };
    layer->buyCallback = [this](MergeStoreCard* card) { onStoreCardBuyAction(card); };
    cardLayers.set(page->getPageType(), layer);
    return layer;
}

MergeStoreCard* MergeStoreAlert::getCard(const MergeStoreItem* slot) const {
    for (const auto& [type, layer] : cardLayers) {
        if (MergeStoreCard* card = layer->getCard(slot)) return card;
    }
    return nullptr;
}

// A coupon is used up while the store is away, behind the goods that it has added to.
void MergeStoreAlert::checkCoupon() {
    if (coupons()->isMoneyActive()) return;
    refreshItem->setVisible(true);
    if (!couponItem) return;
    // The member is cleared as well, so that getTopRow no longer lists the button. The countdown
    // sits inside it and is forgotten with it.
    std::exchange(couponItem, nullptr)->removeFromParent();
    couponCountdown = nullptr;
    if (MergeStoreCardLayer* layer = cardLayers.get(PageType::Money)) layer->updateCouponStatus();
}

void MergeStoreAlert::playEntrance() {
    // Must come before getTopRow is called, or a coupon button that is about to go would still be
    // slid in.
    checkCoupon();
    // Another dialog may have granted a late order meanwhile.
    for (const auto& [type, layer] : cardLayers) layer->updateIAPLeftNum();
    for (Node* item : getTopRow()) slide(item, aboveWindow(item), inTopRow(item), backOut);
    const float middle = getContentSize().height / 2;
    slide(pageMenu, leftOfWindow(pageMenu->getContentSize().width, middle), {0, middle}, sineInOut);
    if (const Vec2 place = getRewardBubblePosition(); rewardBubbleItem) {
        // It may have been made while the store was away, for what flies in with it.
        rewardBubbleItem->setPosition(place);
        // Done while the bubble stands at its final position, because slide puts it beyond the
        // left edge at once.
        settlePlaces(rewardBubbleItem);
        slide(rewardBubbleItem, leftOfWindow(place.x, place.y), place, sineInOut);
    }
    if (!currentCardLayer) return;
    currentCardLayer->updateFreeCardStatus();
    currentCardLayer->show();
}

void MergeStoreAlert::didShow() {
    AlertTouchBase::didShow();
    // Taken out before it runs, so that it runs once and may itself set a new afterEntrance.
    tell(std::exchange(afterEntrance, nullptr));
}

void MergeStoreAlert::playExit() {
    // When the store only makes way for another dialog the promise is kept; when it leaves for
    // good the promise ends.
    if (!hiddenByPush) couponPromise = nullptr;
    if (couponCountdown) couponCountdown->hideDetailBubble();
    // Starts from where each part is now, so one that is caught on its way in does not jump.
    for (Node* item : getTopRow()) slide(item, item->getPosition(), aboveWindow(item), backIn);
    slide(pageMenu, pageMenu->getPosition(), leftOfWindow(pageMenu->getContentSize().width, pageMenu->getPositionY()),
          sineInOut);
    if (const Vec2 place = getRewardBubblePosition(); rewardBubbleItem)
        slide(rewardBubbleItem, place, leftOfWindow(place.x, place.y), sineInOut);
    if (currentCardLayer) currentCardLayer->dismiss();
}

void MergeStoreAlert::onEnter() {
    AlertTouchBase::onEnter();
    // The time may also have come while another dialog stood in its place.
    refreshNode->updateTime();
    // Until the server time is known the refresh node may show an outdated state, so it is updated
    // again when the time arrives.
    if (!QNDateOnline::isUpdated())
        QNDateOnline::addSuccessListener(this, [this](quarn2d::QNDate*) { refreshNode->updateTime(); });
}

void MergeStoreAlert::onExit() {
    // The listener holds a plain pointer to the store, so it must not stay registered after the
    // store has left.
    QNDateOnline::removeAllListenersForTarget(this);
    AlertTouchBase::onExit();
}

void MergeStoreAlert::refreshAction() {
    playButtonSound();
    if (isRefreshing || isDismissing()) return;
    // Without the server time the cool time is not consulted. The player is told, the time is
    // asked for, and the refresh has to be pressed again.
    if (!QNDateOnline::isUpdated()) {
        tell(messageCallback, uiText("MergeShop.Network"));
        return QNDateOnline::updateServerTime(MergeStoreRefreshNode::kServerTimeout);
    }
    // Only a negative cool time makes the refresh free; at exactly zero the question is still
    // asked.
    if (storeData()->getRefreshCoolTime() < 0) return refreshStore();

    MergeConfirmAlert* question = MergeConfirmAlert::create();
    question->didDismissCallback = [this, question](QNAlertBase*) {
        // Closing the question in another way leaves the tag at None, and nothing is paid.
        if (question->getButtonTag() == MergeConfirmAlert::ButtonTag::Confirm) buyRefresh();
    };
    question->showInNode(this);
}

void MergeStoreAlert::buyRefresh() {
    // If the coins do not suffice, the coin store opens and the refresh is not resumed afterwards.
    payCoins(MergeStoreData::kStoreRefreshPrice, TACoinConsume::MergeStoreRefresh) ? refreshStore() : openCoinStore();
}

void MergeStoreAlert::refreshStore() {
    if (isRefreshing) return;
    // The data changes first, since the labels, tabs and new cards below are made from it.
    storeData()->refreshStore();
    refreshNode->updatePriceLabel();
    refreshNode->updateTime();
    pageMenu->refreshStore();

    // The time that the old cards need to leave, or 0 if none are shown.
    const float exitTime = currentCardLayer ? currentCardLayer->dismiss() : 0;
    for (const auto& [type, layer] : cardLayers) {
        // The visible layer stays until its exit has played, while the hidden ones can go at once.
        if (layer == currentCardLayer) {
            layer->runAction(sequence({delay(exitTime), removeSelf()}));
        } else {
            layer->removeFromParent();
        }
    }
    cardLayers.clear();
    currentCardLayer = nullptr;
    // This card belongs to the old stock, so a video that ends later must not reward it.
    videoCard = nullptr;

    // With the map empty and no current layer, this builds a new layer for the selected page.
    displayCurrentPage();
    if (!currentCardLayer) return;
    // The new cards wait unseen until the old ones are gone. If the exit takes 0.3 seconds and the
    // entrance 0.5, actions stay disabled for 0.8.
    currentCardLayer->setVisible(false);
    isRefreshing = true;
    runAfter(this, exitTime, [this] {
        currentCardLayer->setVisible(true);
        runAfter(this, currentCardLayer->show(), [this] { isRefreshing = false; });
    });
}

void MergeStoreAlert::openCoinStore() { pushAlert(CoinStoreAlert::create(StoreSource::MergeStore)); }

bool MergeStoreAlert::onTouchBegan(Touch* touch, Event* event) {
    const bool accepted = AlertTouchBase::onTouchBegan(touch, event);
    // A touch on a card is accepted even if the base class declines it, and is marked as begun
    // inside, since the frame has no block of its own around the cards.
    if (!currentCardLayer || !currentCardLayer->getCardForTouch(touch)) return accepted;
    touchBeganInBlock = true;
    return true;
}

void MergeStoreAlert::onTouchEnded(Touch* touch, Event* event) {
    // While the coupon's details are open, the end of a touch only closes them and does not reach
    // the base class.
    if (couponCountdown && couponCountdown->isDetailBubbleShowed()) return couponCountdown->hideDetailBubble();
    AlertTouchBase::onTouchEnded(touch, event);
}

void MergeStoreAlert::close() {
    // A request to close while actions are disabled is dropped, not kept for later.
    if (!isActionDisabled()) leave(Bar::ShownAfter);
}
