/*
 * Lays out the opening view from left to right, with nextX as the running edge and the number of
 * cards made so far as the next column. Offers go first, packs fill what is left of the three tall
 * places, and the coin columns follow, so the steps of init() can't change places. Only then is
 * the full width known, and the cards move into a scrolling strip if the window can't hold them.
 */
#include "store/coins/CoinStoreFeature.h"

#include "data/DataManager.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr int kTallCards = 3;
// With three tall cards in columns 0 to 2, the coin columns are 3 and 4.
constexpr int kLastColumn = 4;
constexpr float kHeightOfOffers = 1320;
constexpr float kScrollMargin = 40;
// With more days left, the player is not reminded of the gold pass.
constexpr int kGoldPassDaysLeft = 3;

// The pass must be close to its end, and the player must either have bought it before or never
// have paid as much as it costs in a single purchase.
bool wantsGoldPass() {
    const GoldPassData* pass = user()->getGoldPassData();
    return pass->getRemainNum() <= kGoldPassDaysLeft &&
           (pass->getPurchaseNum() > 0 || user()->getPayData()->getMaxPaidUSDPrice() < pass->getProductUSDPrice());
}

}

bool CoinStoreFeature::init() {
    setOpacityCascading(true);
    addOffers();
    // Three offers leave no place for packs, so the height is then fixed; otherwise it is that of
    // the last pack added.
    const float height = cardCount() >= kTallCards ? kHeightOfOffers : addPacks();
    addCoinColumns();
    fitIntoWindow(height);
    return true;
}

void CoinStoreFeature::addOffers() {
    for (const OfferFitting& row : offerFittings()) {
        if (row.offer == LiveOffer::PiggyBank && !user()->getPiggyBankData()->isFull()) continue;
        // The gold pass stands last in offerFittings(), so by now all other offers have had their
        // turn. It gets a place only beside one offer at most.
        if (row.offer == LiveOffer::GoldPass && (cardCount() > 1 || !wantsGoldPass())) continue;
        addOffer(row.offer);
    }
    // A bank that is not full yet is better than no offer at all.
    if (cardCount() == 0) addOffer(LiveOffer::PiggyBank);
}

void CoinStoreFeature::addOffer(LiveOffer offer) {
    // The card is entered in the list as it is made, so the limit has to be checked first. An
    // offer that gives no card leaves nextX as it was.
    EventCardBase* card = cardCount() < kTallCards && isOnOffer(offer) ? newOfferCard(offer) : nullptr;
    if (!card) return;
    const Fitting& fitting = std::ranges::find(offerFittings(), offer, &OfferFitting::offer)->inFeatured;
    // For BlackFriday the fitting is 50, -14 and -96: a card 600 wide has its centre at nextX +
    // 250, sits 14 lower, and moves nextX on by 504.
    put(this, card, {nextX + layoutWidth(card) / 2 - fitting.shift, layoutHeight(card) / 2 + fitting.raise}, {.z = 2});
    nextX += layoutWidth(card) + fitting.extraWidth;
}

float CoinStoreFeature::addPacks() {
    float height = 0;
    for (IAPProductID id : user()->getPayData()->getStorePackFeatured()) {
        if (cardCount() >= kTallCards) break;
        CoinStoreCard* card = newCard(CoinStoreCard::Type::Pack, id, cardCount());
        height = layoutHeight(card);
        put(this, card, {nextX + layoutWidth(card) / 2, height / 2}, {.z = 1});
        nextX += layoutWidth(card) - 8;
    }
    return height;
}

void CoinStoreFeature::addCoinColumns() {
    using Type = CoinStoreCard::Type;
    VideoData* videos = user()->getVideoData();
    videos->updateCoinStore();
    const bool withVideo = areVideosOffered() && videos->coinStoreRemain() >= 1;

    // This copy must outlive the loop, because next points into it.
    const std::vector<IAPProductID> offers = user()->getPayData()->getStoreCoinFeatured();
    auto next = offers.begin();
    const int firstColumn = cardCount();
    // With a video, the first column holds an offer over the video and the second an offer over
    // the card for more, which uses two offers. Without one, a third offer takes the video's
    // place. When the offers run out, a top card is left out and a bottom coin card gets the id 0.
    for (int column : {firstColumn, firstColumn + 1}) {
        if (next != offers.end()) {
            CoinStoreCard* top = newCard(Type::Coins, *next++, column);
            // For cards 600 high the centre is at 892, so the lower edge is at 592 and the bottom
            // card, which is put at z 1, covers the last 8.
            put(this, top, {nextX + layoutWidth(top) / 2, 1.5f * layoutHeight(top) - 8});
        }
        const Type type = column != firstColumn ? Type::More : withVideo ? Type::Video : Type::Coins;
        CoinStoreCard* bottom = newCard(type, type == Type::Coins && next != offers.end() ? *next++ : 0, column);
        put(this, bottom, {nextX + layoutWidth(bottom) / 2, layoutHeight(bottom) / 2}, {.z = 1});
        nextX += layoutWidth(bottom) - 3;
    }
}

void CoinStoreFeature::fitIntoWindow(float height) {
    const float safeWidth = layoutWindow().width - 2 * unfitted(QNResolutionManager::getSafeLeftRightMaxEdge());
    // A scale of 0.8 turns a safe width of 2000 into room for 2500.
    const float room = safeWidth / DeviceUtil::getCoinStoreScaleForPad();
    setContentSize(fitted(Size(std::min(nextX, room), height)));
    scrolling = nextX > room;
    if (!scrolling) return;

    QNScrollLayer* strip = QNScrollLayer::create(getContentSize(), fitted(Size(nextX + 2 * kScrollMargin, height)));
    strip->setDirection(QNScrollLayer::Direction::Horizontal);
    strip->setBounce(QNScrollBounce::Soft);
    strip->setSwallowTouch(false);
    strip->setClipToBounds(false);
    put(this, strip, {}, {.from = At::BottomLeft, .anchor = At::BottomLeft});
    // The cards were placed before the strip existed, so each moves right by the margin that the
    // strip has at both ends. Passing on the z order keeps the overlaps as they were.
    for (const Entry& entry : entries) {
        entry.card->setPositionX(entry.card->getPositionX() + fitted(kScrollMargin));
        strip->addChild(entry.card, entry.card->getZOrder());
    }
}

// The last column leaves first: column 0 is four steps behind column 4, which makes 0.12 at the
// normal pace and 0.04 at the fast one.
float CoinStoreFeature::dismiss(bool fast) { return takeCardsOut(1, kLastColumn, fast ? 0.01f : 0.03f); }
