/*
 * Lays out the full strip of cards from left to right and moves it in and out. init lets offers,
 * packs and coin columns each place their cards at nextX and push it on, so their order in the
 * code is their order on the screen. The scroll width comes from where nextX ends. The column
 * numbers given to the cards then steer the entrance and the exit.
 */
#include "store/coins/CoinStoreAll.h"

#include "data/DataManager.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

float margin() { return 40 + unfitted(QNResolutionManager::getSafeLeftRightMaxEdge()); }

float ownWidth(const Node* card) { return unfitted(card->getContentSize().width); }

}

bool CoinStoreAll::init() {
    strip = QNScrollLayer::create(fitted(layoutWindow()));
    strip->setDirection(QNScrollLayer::Direction::Horizontal);
    strip->setBounce(QNScrollBounce::Soft);
    strip->setSwallowTouch(false);
    put(this, strip, {}, {.anchor = At::BottomLeft});

    // Scale and starting point must be set before the first card, since place reads both.
    cardScale = DeviceUtil::getCoinStoreScaleForPad();
    nextX = margin();
    addOffers();
    addPacks();
    addCoinColumns();
    strip->setScrollSize(fitted(Size(nextX + margin(), layoutWindow().height)));
    return true;
}

void CoinStoreAll::place(Node* card, const Vec2& offset, int zOrder) {
    // Cards are placed by their centre, hence the added half width: at scale 1, a card 600 wide at
    // nextX 40 has its centre at 340. place leaves nextX alone, so each caller moves it on.
    const Vec2 start(nextX, (layoutWindow().height - kTopBarHeight) / 2);
    put(strip, card, start + (offset + Vec2(ownWidth(card) / 2, 0)) * cardScale,
        {.from = At::BottomLeft, .z = zOrder, .scale = cardScale});
}

void CoinStoreAll::addOffers() {
    for (const OfferFitting& row : offerFittings()) {
        if (row.offer == LiveOffer::PiggyBank && !user()->getPiggyBankData()->isOpen()) continue;
        EventCardBase* card = isOnOffer(row.offer) ? newOfferCard(row.offer) : nullptr;
        if (!card) continue;
        const Fitting& fitting = row.inFullList;
        // place multiplies the offset by the scale, so the raise is divided by it first and stays
        // the same at every scale. The special offer lies above its neighbours.
        place(card, {-fitting.shift, fitting.raise / cardScale}, row.offer == LiveOffer::Special ? 2 : 1);
        nextX += (ownWidth(card) + fitting.extraWidth) * cardScale;
    }
}

void CoinStoreAll::addPacks() {
    for (IAPProductID id : user()->getPayData()->getAllStorePacks()) {
        CoinStoreCard* card = newCard(CoinStoreCard::Type::Pack, id, cardCount());
        place(card, {});
        // Neighbouring packs overlap by 6: a card 600 wide moves the next one on by 594.
        nextX += (ownWidth(card) - 6) * cardScale;
    }
}

void CoinStoreAll::addCoinColumns() {
    // The video has no product, and stands at the foot of the first column.
    std::vector<IAPProductID> ids = user()->getPayData()->getAllStoreCoins();
    // The 0 stands for the video. Put at index 1, it falls into the lower half of the first
    // column; without any coins it is alone and still placed low.
    if (areVideosOffered()) ids.insert(ids.empty() ? ids.end() : ids.begin() + 1, 0);

    const int firstColumn = cardCount();
    for (std::size_t i = 0; i < ids.size(); ++i) {
        const CoinStoreCard::Type type = ids[i] == 0 ? CoinStoreCard::Type::Video : CoinStoreCard::Type::Coins;
        // Two cards share a column: indices 0 and 1 get the first, 2 and 3 the next.
        CoinStoreCard* card = newCard(type, ids[i], firstColumn + static_cast<int>(i / 2));
        const bool isTop = i % 2 == 0 && ids[i] != 0;
        const bool isLast = i + 1 == ids.size();
        const float height = layoutHeight(card);
        // For a height of 500 the centres are at 246.5 and -248.5, so the two cards overlap by 5.
        place(card, {0, isTop ? (height - 7) / 2 : (3 - height) / 2});
        // The strip moves on after the lower card, or after a last upper card that has no partner.
        if (!isTop || isLast) nextX += (ownWidth(card) + (isLast ? 8 : -12)) * cardScale;
    }
}

void CoinStoreAll::showWithDelay(float delay) {
    showing = true;
    if (delay <= 0) return show();
    runAfter(this, delay, [this] { show(); });
}

void CoinStoreAll::show() {
    setVisible(true);
    for (const Entry& entry : entries) {
        if (auto* card = dynamic_cast<CoinStoreCard*>(entry.card)) card->updateVideoStatus();
    }
    runAfter(this, bringCardsIn(cardScale, firstColumnInSight()), [this] { showing = false; });
}

int CoinStoreAll::firstColumnInSight() const {
    // An unscrolled strip starts with its first column. Otherwise the first card whose right side
    // has not passed the window's left edge leads the entrance, so no time goes to cards out of
    // sight.
    if (strip->getContentOffset().x >= -1) return 0;
    const auto first = std::ranges::find_if(entries, [](const Entry& entry) {
        return entry.card->toWorld({}).x + entry.card->getContentSize().width >= 0;
    });
    return first == entries.end() ? 0 : first->column;
}

float CoinStoreAll::dismiss() { return takeCardsOut(cardScale, entries.empty() ? 0 : entries.back().column, 0.01f); }
