// What the merge store sells for coins, money, a video or a payment, and how the goods reach the bubble.

#include "app/ads/AdManager.h"
#include "app/purchase/IAPTransaction.h"
#include "merge/book/MergeBookAlert.h"
#include "merge/buttons/MainMergeBubbleItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/bubbles/MergeBubble.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/rules/Payments.h"
#include "merge/store/MergeStoreAlert.h"
#include "merge/store/MergeStorePageMenu.h"
#include "merge/store/MergeStoreRefreshNode.h"
#include "merge/store/MoneyNotEnoughAlert.h"
#include "merge/store/cards/MergeStoreCardLayer.h"
#include "merge/view/MapParts.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "store/PurchaseFlow.h"
#include "store/VideoReport.h"
#include "ui/effects/LightTrail.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/places/Places.h"
#include "ui/util/BezierUtil.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {
constexpr float kRetryDelay = 0.1f;
constexpr int kFlightZOrder = 20;
// Design units a second.
constexpr float kFlightSpeed = 600;
// The flight time is kept between these two: a path of 540 units takes 540 / 600 = 0.9 seconds,
// one of 300 is slowed from 0.5 to 0.8, and one of 900 is hurried from 1.5 to 1.1.
constexpr float kShortestFlight = 0.8f;
constexpr float kLongestFlight = 1.1f;
// Less than the shortest flight, so the picture has its final size before it lands.
constexpr float kShrinkTime = 0.5f;
constexpr float kTrailWidth = 150;
constexpr float kTrailTime = 0.36f;

// The bubble that really owns the goods, as opposed to the copy that the store shows.
MergeBubble* mainBubble() { return MergeData::current()->getCurrentMapData()->getBubbleData()->getMainBubble(); }

// Up, and then across into the bubble.
IntervalAction* flight(const Vec2& from, const Vec2& to) {
    // From (100, 200) to (500, 800) the control points are (100, 800) and (300, 800), so the path
    // climbs first and then levels out.
    const Vec2 first(from.x, to.y);
    const Vec2 second((from.x + to.x) / 2, to.y);
    const float time = BezierUtil::getBezierLength(from, first, second, to) / kFlightSpeed;
    return sineIn(bezierTo(std::clamp(time, kShortestFlight, kLongestFlight), first, second, to));
}

bool bringsMergeItems(const IAPTransaction* transaction) {
    const IAPProductCfg* cfg = transaction->getProductCfg();
    // An order that is no longer pending does not count, even if its product holds merge items.
    return transaction->isPending() && cfg->isProductInMergeStore() && cfg->containsRewardMergeItem();
}
}

void MergeStoreAlert::attachFlows() {
    video = VideoFlow::attach(this, {.refresh = [this] { updateCurrentFreeCardStatus(); },
                                     .reward = [this] { rewardWithAdVideoCompleted(); }});
    // The copy of the bubble has to be made before the goods are granted, or it would show them
    // before they have flown in.
    const auto prepareBubble = [this](IAPTransaction* paid) {
        if (bringsMergeItems(paid)) createRewardBubble();
    };
    const auto updatePrices = [this] {
        // Hidden pages are updated too, because they are shown again without being rebuilt.
        for (const auto& [type, layer] : cardLayers) layer->updateIAPPrice();
    };
    purchases = PurchaseFlow::attach(this, {.sells = {&IAPProductCfg::isProductInMergeStore},
                                            .holds = {.lives = false, .money = true},
                                            .paid = prepareBubble,
                                            .granted = [this](IAPTransaction* bought) { showPurchase(bought); },
                                            .claims = PurchaseFlow::Claims::All,
                                            .failure = PurchaseFlow::Failure::Inside,
                                            .pricesChanged = updatePrices});
}

void MergeStoreAlert::onStoreCardDetailAction(MergeStoreCard* card) {
    playButtonSound();
    MergeItem* item = card->getMergeItem();
    // Cards that sell money or have no merge item have no details to show.
    if (isActionDisabled() || card->sellsMoney() || !item) return;
    // Only boxes have the chest dialog, from which they can be bought; other items open their page
    // in the book.
    if (!card->getMergeStoreItem()->isBoxItem()) return pushAlert(MergeBookAlert::create(item->getMergeItemCfg()));

    MergeChestAlert* details = MergeChestAlert::create(item, card->getMergeStoreItem());
    // The slot is passed on and not the card, as the card is looked up again when the answer is
    // handled.
    details->buttonTagCallback = [this](MergeChestAlert* chest, MergeChestAlert::ButtonTag tag) {
        onChestDidDismiss(chest->getStoreItem(), tag);
    };
    pushAlert(details);
}

void MergeStoreAlert::onChestDidDismiss(MergeStoreItem* slot, MergeChestAlert::ButtonTag tag) {
    // The chest dialog is gone in the very frame in which the store is back, and may be the first of the two.
    if (isShowing()) {
        // The reference keeps the slot alive during the wait, and didShow runs the call.
        afterEntrance = [this, slot = RefPtr(slot), tag] { onChestDidDismiss(slot, tag); };
        return;
    }
    // An order that has arrived meanwhile comes first, and sends the store away once more to show its goods.
    if (tag == MergeChestAlert::ButtonTagBuyInStore && isActionDisabled()) {
        // Tried again every 0.1 seconds until actions are enabled, because onStoreCardBuyAction
        // would silently drop the purchase. The other answers do not wait.
        runAfter(this, kRetryDelay, [this, slot = RefPtr(slot), tag] { onChestDidDismiss(slot, tag); });
        return;
    }
    MergeStoreCard* card = getCard(slot);
    // The slot may have no card any more, and then the choice is dropped.
    if (!card) return;
    if (tag == MergeChestAlert::ButtonTagBuyInStore) onStoreCardBuyAction(card);
    if (tag == MergeChestAlert::ButtonTagMoneyNotEnough) showNotEnoughMoney();
    if (tag == MergeChestAlert::ButtonTagWatchedVideo) {
        // The video has already been seen in the chest dialog, so the card is set by hand and the
        // reward follows without starting another.
        videoCard = card;
        rewardWithAdVideoCompleted();
    }
}

void MergeStoreAlert::onStoreCardBuyAction(MergeStoreCard* card) {
    playButtonSound();
    const MergeStoreItem* slot = card->getMergeStoreItem();
    // A slot that is sold out does nothing beyond the sound.
    if (isActionDisabled() || slot->getLeftNum() < 1) return;
    // The first kind that matches decides, so a free slot is never charged even if it also has a
    // price.
    if (slot->isFreeItem()) return watchVideo(card);
    // The method ends here for a payment; its goods are shown later by showPurchase.
    if (slot->isIAPItem()) return PurchaseFlow::buy(slot->getProduct(), TAPayScene::MergeStore);
    if (slot->isUseMoneyPrice()) return buyWithMoney(card);
    if (slot->isUseCoinPrice()) buyWithCoins(card);
}

void MergeStoreAlert::buyWithMoney(MergeStoreCard* card) {
    const int price = card->getMergeStoreItem()->getMoneyPrice();
    // The goods are given only after the payment has succeeded; a failed one leaves the slot as it
    // was.
    payMoney(price, TAMoneyConsume::MergeStoreItem) ? doRewardBoughtItem(card) : showNotEnoughMoney();
}

void MergeStoreAlert::buyWithCoins(MergeStoreCard* card) {
    const int price = card->getMergeStoreItem()->getCoinPrice();
    // Unlike missing money, missing coins lead straight to the coin store without a prompt.
    payCoins(price, TACoinConsume::MergeStoreItem) ? doRewardBoughtItem(card) : openCoinStore();
}

// Like the question about a refresh it lies within the store, and leaves with it when a late purchase shows its goods.
void MergeStoreAlert::showNotEnoughMoney() {
    MoneyNotEnoughAlert* prompt = MoneyNotEnoughAlert::create();
    prompt->didDismissCallback = [this, prompt](QNAlertBase*) {
        // Any other way of closing the prompt leaves the player on the current page.
        if (prompt->getButtonPressedTag() == MoneyNotEnoughAlert::ButtonTag::Buy)
            pageMenu->selectePageItem(PageType::Money);
    };
    prompt->showInNode(this);
}

void MergeStoreAlert::watchVideo(MergeStoreCard* card) {
    // During the cool time, or with no video loaded, nothing starts and videoCard keeps its value.
    if (card->getMergeStoreItem()->isInCoolTime() || !AdManager::isAdVideoCached(true)) return;
    // Remembered before the start, since the reward callback brings no card with it.
    videoCard = card;
    video->start();
}

void MergeStoreAlert::updateCurrentFreeCardStatus() {
    if (currentCardLayer) currentCardLayer->updateFreeCardStatus();
    pageMenu->updateHint();
}

void MergeStoreAlert::rewardWithAdVideoCompleted() {
    // Emptied as it is read, so a second completion finds no card and rewards nothing. The local
    // reference keeps the card alive to the end.
    const RefPtr<MergeStoreCard> card = std::exchange(videoCard, nullptr);
    if (!card) return;
    MergeStoreItem* slot = card->getMergeStoreItem();
    slot->videoWatched();
    const bool isBox = card->getMergeItem() && card->getMergeItem()->isFreeBox();
    // Reported before doRewardBoughtItem, so the sold count does not yet include its soldOne.
    reportStoreVideo(isBox ? TAVideoAdScene::MergeStoreBox : TAVideoAdScene::MergeStoreItem, slot->getSoldNum());
    doRewardBoughtItem(card);
    pageMenu->updateHint();
    pageMenu->checkUpdateTime();
}

void MergeStoreAlert::showPurchase(IAPTransaction* transaction) {
    // The limits on hidden pages may have changed as well, so each layer is updated.
    for (const auto& [type, layer] : cardLayers) layer->updateIAPLeftNum();
    SpecialOfferRewardsAlert* goods = SpecialOfferRewardsAlert::create(transaction);
    if (!goods) return;
    // The items are still on their way when the store has come back, and may have been closed.
    goods->claimMergeItemCallback = [self = RefPtr(this)](SpecialOfferRewardsAlert*, MergeBubbleItem* item) {
        self->didFlyToBubble(item);
    };
    pushAlert(goods);
}

void MergeStoreAlert::doRewardBoughtItem(MergeStoreCard* card) {
    MergeStoreItem* slot = card->getMergeStoreItem();
    // First, so that its copy is without the new items until they land.
    createRewardBubble();
    // The goods are owned from here on. The flight only changes the copy, so nothing is lost if
    // the store closes before it ends.
    mainBubble()->addItem(slot->getRewardItem(), slot->getRewardItemNum());
    // The slot counts the sale before the card reads its number again.
    slot->soldOne();
    card->updateLeftNum();
    // Saved once both the goods and the sale are recorded, and before the animation starts.
    savePurchase();
    doFlyRewardToBubble(card);
}

void MergeStoreAlert::createRewardBubble() {
    // One copy serves the store for as long as it is open; later purchases fly into the same one.
    if (rewardBubbleItem) return;
    const auto copy = makeRef<MergeBubble>();
    for (const MergeBubbleItem* item : mainBubble()->getItems()) copy->addItem(item, item->getNum());
    rewardBubbleItem = put(this, MainMergeBubbleItem::create(copy, false, nullptr));
    rewardBubbleItem->setPosition(getRewardBubblePosition());
    rewardBubbleItem->setScale(DeviceUtil::getCoinStoreScaleForPad());
    // The store may leave and come back before the first item flies.
    settlePlaces(rewardBubbleItem);
}

void MergeStoreAlert::doFlyRewardToBubble(MergeStoreCard* card) {
    // Carries the kind and the number together; the same object is added to the copy when it
    // lands.
    const auto item = makeRef<MergeBubbleItem>(card->getMergeItem(), card->getMergeStoreItem()->getRewardItemNum());
    const MergeItemCfg* cfg = item->getMergeItemCfg();
    // Without a configuration there is no flight, but the purchase has already been recorded and
    // saved.
    if (!cfg) return;

    // Both scales are multiplied so that the flying picture starts at the size it has on the card.
    const float scale = card->getMergeItemScale() * DeviceUtil::getCoinStoreScaleForPad();
    Node* flyer = put(this, MergeItemSprite::create(item), {},
                      {.anchor = cfg->getCenterAnchor(), .z = kFlightZOrder, .scale = scale});
    const Size& size = flyer->getContentSize();
    // The picture is held by its centre anchor, so the start is raised by that share of its
    // height: anchor 0.5, height 200 and scale 0.5 give 50.
    const Vec2 from = toNode(card->getMergeItemWorldPos()) + Vec2(0, cfg->getCenterAnchor().y * size.height * scale);
    const Vec2 to = toNode(placeOf(Place::MergeBubble));
    // The whole picture ends no larger than the item that is seen in it.
    const float endScale = scaleInto(size, cfg->getImgSize()) * rewardBubbleItem->getScale();

    flyer->setPosition(from);
    // The shrinking and the flight start together, and the step ends with the longer one, the
    // flight. Only then does the copy receive the item and the picture go.
    flyer->runAction(sequence({
        spawn({flight(from, to), scaleTo(kShrinkTime, endScale)}),
        call([this, item] { didFlyToBubble(item); }),
        removeSelf(),
    }));
    // The trail takes the same path in the same time, one level below the picture, and then fades
    // for 0.36 seconds. If none can be made, the item flies without it.
    if (Node* trail = lightTrail(kWideTrailPicture, kTrailWidth, kTrailTime)) {
        trail->setPosition(from);
        addChild(trail, kFlightZOrder - 1);
        trail->runAction(sequence({flight(from, to), fadeTo(kTrailTime, 0), removeSelf()}));
    }
}

void MergeStoreAlert::didFlyToBubble(MergeBubbleItem* item) {
    // An item may arrive when no copy was made, and then there is nothing to update.
    if (!rewardBubbleItem) return;
    // The copy gets the item first, so that it holds what the display is then told to show.
    rewardBubbleItem->getMergeBubble()->addItem(item, item->getNum());
    rewardBubbleItem->updateToDisplayItem(item);
    rewardBubbleItem->runCollectAction();
}
