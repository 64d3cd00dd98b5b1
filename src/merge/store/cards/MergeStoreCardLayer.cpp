/*
 * Lays out the slots of one store page as a grid of cards and speaks for them to its owner. init
 * makes the cards, whose presses are handed on to the layer's own callbacks. show and dismiss
 * stagger the cards by the column kept in their tags, and the update methods pass a change on to
 * the cards it concerns.
 */
#include "merge/store/cards/MergeStoreCardLayer.h"

#include "engine/base/Tell.h"
#include "engine/events/Touch.h"
#include "store/StoreCards.h"
#include "ui/words/Words.h"

namespace {
constexpr int kColumns = 4;
constexpr int kRows = 2;
constexpr Size kCell{510, 684};

constexpr float kExitInterval = 0.03f;

}

bool MergeStoreCardLayer::init(MergeStorePage* page) {
    if (!page || !Node::init()) return false;
    pageType = page->getPageType();
    setOpacityCascading(true);
    // The grid is 4 * 510 = 2040 wide and 2 * 684 = 1368 high before it is fitted and scaled.
    setContentSize(fitted(Size(kColumns * kCell.width, kRows * kCell.height)) * DeviceUtil::getCoinStoreScaleForPad());
    int index = 0;
    for (MergeStoreItem* slot : page->getStoreItems()) {
        // Slots after the eighth get no card. The index advances even if a card cannot be made, so
        // its cell stays empty and the others keep their places.
        if (index < kColumns * kRows) addCard(slot, index++);
    }
    return true;
}

void MergeStoreCardLayer::addCard(MergeStoreItem* slot, int index) {
    MergeStoreCard* card = MergeStoreCard::create(slot);
    if (!card) return;
    // The layer's callback is looked up at the press, so it may be set after the cards were made.
    card->detailCallback = [this](MergeStoreCard* pressed) { tell(detailCallback, pressed); };
    card->buyCallback = [this](MergeStoreCard* pressed) { tell(buyCallback, pressed); };
    const float scale = DeviceUtil::getCoinStoreScaleForPad();
    const int column = index % kColumns;
    const int line = index / kColumns;
    put(this, card, Vec2((column + 0.5f) * kCell.width, -(line + 0.5f) * kCell.height) * scale,
        {.from = At::TopLeft, .scale = scale});
    // The column, not the index, so that both cards of a column move with the same delay.
    card->setTag(column);
    cards.append(card);
}

MergeStoreCard* MergeStoreCardLayer::getCard(const MergeStoreItem* slot) const {
    for (MergeStoreCard* card : cards) {
        if (card->getMergeStoreItem() == slot) return card;
    }
    return nullptr;
}

MergeStoreCard* MergeStoreCardLayer::getCardForTouch(const Touch* touch) const {
    for (MergeStoreCard* card : cards) {
        if (touch->hits(card, Rect(Vec2(), card->getContentSize()))) return card;
    }
    return nullptr;
}

float MergeStoreCardLayer::show() {
    float longest = 0;
    for (MergeStoreCard* card : cards)
        longest = std::max(longest, bringCardIn(card, DeviceUtil::getCoinStoreScaleForPad(), card->getTag()));
    return longest;
}

float MergeStoreCardLayer::dismiss() {
    float longest = 0;
    for (MergeStoreCard* card : cards) {
        // The rightmost column leaves at once, and column 0 waits 3 * 0.03 = 0.09.
        const float wait = static_cast<float>(kColumns - 1 - card->getTag()) * kExitInterval;
        longest = std::max(longest, takeCardOut(card, DeviceUtil::getCoinStoreScaleForPad(), wait));
    }
    return longest;
}

void MergeStoreCardLayer::updateIAPPrice() {
    for (MergeStoreCard* card : cards) card->updateIAPPrice();
}

void MergeStoreCardLayer::updateIAPLeftNum() {
    for (MergeStoreCard* card : cards) {
        if (card->getMergeStoreItem()->isIAPItem()) card->updateLeftNum();
    }
}

void MergeStoreCardLayer::updateFreeCardStatus() {
    for (MergeStoreCard* card : cards) {
        // Of the looks of a button, those for cool time and video belong to free slots alone.
        if (card->getMergeStoreItem()->isFreeItem()) card->updateButtonStatus();
    }
}

void MergeStoreCardLayer::updateCouponStatus() {
    for (MergeStoreCard* card : cards) card->updateCouponStatus();
}
