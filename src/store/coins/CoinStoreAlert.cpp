/*
 * Runs the coin store from its entrance to its exit. init builds the top bar, the featured cards
 * and, while ads are on, the banner, then attaches the video flow and the purchase flow, which
 * call back here. A card's tap arrives through the callbacks set in connect and leads to a
 * purchase, an offer's dialog or the full list. Purchases and the loss of the banner set
 * cardsAreStale, and the next showCards rebuilds the cards. An entrance can follow a pushed
 * dialog, so it first lets checkPromises settle what is still true.
 */
#include "store/coins/CoinStoreAlert.h"

#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/daily/MissionID.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "engine/base/Shared.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "offers/OfferParts.h"
#include "offers/holiday/HolidayOfferAlert.h"
#include "puzzle/model/play/GameData.h"
#include "rewards/RewardsAlert.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/nodes/DetailBubble.h"
#include "store/PurchaseResult.h"
#include "store/VideoReport.h"
#include "store/coins/CoinStoreAll.h"
#include "store/coins/CoinStoreFeature.h"
#include "store/coins/FreeCoinAlert.h"
#include "store/coupons/CouponCountdown.h"
#include "ui/actions/Slides.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

using quarn2d::QNResolutionManager;

namespace {

constexpr float kPassageTime = 0.5f;
// The exit lasts as long as the cards need, which is known only once they start to leave. Its end
// is therefore left to playExit, which calls didDismiss itself.
constexpr Frame kFrame{
    .block = Frame::kNoBlock,
    .ownEntrance = {.time = kPassageTime, .shadowTime = kPassageTime},
    .ownExit = {.time = Frame::kByHand, .shadowTime = kPassageTime},
};

constexpr TextStyle kTitle{.size = Fit(138, Vi(128), Ko(135)),
                           .gradient = {{253, 255, 97}, {255, 215, 0}},
                           .outline = {{183, 70, 1}, 8},
                           .shadow = {{183, 70, 1}, {0, -2}}};
constexpr float kUsualTitleDepth = 108;
constexpr Fit kTitleDepth(kUsualTitleDepth, Vi(120));
constexpr Button kBack{.picture = "Alert/AlertBG/Close5.webp"};
constexpr float kBarY = -85;
constexpr Placing kFromRight{.from = At::TopRight, .safe = true};
constexpr Placing kFromLeft{.from = At::TopLeft, .safe = true};
constexpr Spot kBackAt{-120, kBarY};
constexpr Spot kCouponAt{-220, kBarY};
constexpr Spot kCounterAt{65, kBarY};
constexpr float kWay = 600;
constexpr float kCounterWay = 800;

constexpr TextStyle kBanner{.size = Fit(58, (Zh | Ja)(56), Vi(50)), .shadow = {{0, 0, 0, 200}, {2, -2}}};
// Title and cards move apart for the banner.
constexpr float kTitleRaise = 25;
constexpr float kCardsDrop = 36;
constexpr float kBlockAboveCards = 60;

bool showsAds() { return !DataManager::sharedAppInfo()->isAdRemoved(); }
bool makesRoomForBanner() { return showsAds() && !DeviceUtil::isScaleForPad(); }
// Counted from the top edge, so less depth means higher up: with the usual depth of 108, the title
// stands at 25 - 108 = -83 with room for the banner and at -108 without. The result changes when
// ads are removed, so ask again instead of keeping it.
float titleY() { return (makesRoomForBanner() ? kTitleRaise : 0) - kTitleDepth.get(); }
float cardsY() { return makesRoomForBanner() ? -kCardsDrop : 0; }

// A source that has no case of its own is reported as None, so a new way into the store needs a
// line here to be told apart.
TAPayScene paySceneOf(StoreSource source) {
    switch (source) {
    case StoreSource::Home:
        return TAPayScene::Home;
    case StoreSource::LivesStore:
        return TAPayScene::Lives;
    case StoreSource::PlayOn:
        return TAPayScene::PlayOn;
    case StoreSource::LevelBeginBooster:
        return TAPayScene::LevelBeginBooster;
    case StoreSource::LevelBooster:
        return TAPayScene::LevelBooster;
    default:
        return TAPayScene::None;
    }
}

}

CoinStoreAlert::CoinStoreAlert() = default;
CoinStoreAlert::~CoinStoreAlert() = default;

PurchaseFlow::Kinds CoinStoreAlert::kindsBoughtOnCards() {
    return {&IAPProductCfg::isCoinStorePack, &IAPProductCfg::isCoinStoreCoin, &IAPProductCfg::isSpecialOffer,
            &IAPProductCfg::isPiggyBank, &IAPProductCfg::isGoldPass};
}

PurchaseFlow::Kinds CoinStoreAlert::soldKinds() {
    PurchaseFlow::Kinds kinds = kindsBoughtOnCards();
    kinds.push_back(&IAPProductCfg::isHolidayPack);
    return kinds;
}

void CoinStoreAlert::setGameData(GameData* play) { gameData = play; }

bool CoinStoreAlert::init(StoreSource from) {
    source = from;
    if (!initFrame(kFrame)) return false;
    // The parts added below are placed from the container's edges, so it needs its size first.
    container->setContentSize(getContentSize());
    addTopBar();
    addFeaturedView();
    if (showsAds()) addRemoveAdsBanner();

    addTouchBlock(titleLabel);
    Rect cards = featuredView->getBoundingBox();
    // For cards that scroll, the block takes the full width instead of the view's own box. Height
    // and vertical place stay those of the view.
    if (featuredView->isScrolling()) cards = {0, cards.origin.y, getContentSize().width, cards.size.height};
    addTouchBlock(cards.origin.x, cards.origin.y, cards.size.width, cards.size.height + fitted(kBlockAboveCards));

    VideoFlow::attach(this, {.reward = [this] { rewardWithAdVideoCompleted(); }});
    // The store grants more kinds than it shows failures for: a holiday pack is granted here, but
    // its failure is not among those shown here.
    purchases = PurchaseFlow::attach(this, {.sells = soldKinds(),
                                            .granted = [this](IAPTransaction* bought) { showPurchase(bought); },
                                            .claims = PurchaseFlow::Claims::All,
                                            .showsFailureOf = kindsBoughtOnCards(),
                                            .failure = PurchaseFlow::Failure::Inside});
    return true;
}

void CoinStoreAlert::loadResources() {
    resources.load({
        .sheets = {"Alert/CoinStore/CoinStoreAlert", "Alert/CoinStore/CoinStoreLight", "MainLayer/MainTopInfo",
                   "Common/Reminder"},
        .dropOnly = {"Alert/CoinStore/CoinBG.webp", "Alert/CoinStore/CoinBG2.webp", "Alert/CoinStore/PackBG.webp",
                     "Alert/CoinStore/PackBG2.webp", kDetailBubblePicture, "ValentineOffer/DetailArrow.webp"},
    });
    StoreCouponData* coupons = user()->getCouponData();
    // This comes before the question whether the coupon is active, so that a coupon which closes
    // now no longer gets its countdown sheet loaded. addTopBar asks the same question before it
    // builds the countdown.
    if (coupons->isCoinOpen()) coupons->checkClose();
    if (coupons->isCoinActive()) resources.load({.sheets = {"Common/CouponCountdown"}});
}

void CoinStoreAlert::addTopBar() {
    const float scale = DeviceUtil::getMapButtonScaleForPad();
    titleLabel = put(container, text("CoinStore.Title", kTitle), {0, titleY()}, {.from = At::Top});
    backItem = addCloseButton(kBack);
    backItem->setPosition(pointIn(container, kBackAt, kFromRight));
    backItem->setScale(scale);

    if (user()->getCouponData()->isCoinActive()) {
        coupon = CouponCountdown::create(CouponCountdown::DisplayType::Coin);
        // The promise is held as long as the store is in use, also while a pushed dialog hides it.
        // close and a final playExit let go of it.
        couponPromise = user()->getCouponData()->promiseCoins();
        const auto explain = [this] {
            playButtonSound();
            coupon->checkDisplayDetail();
        };
        couponItem = putCardButton(menu, coupon, kCouponAt, explain,
                                   {.from = At::TopRight, .safe = true, .anchor = At::Right, .scale = scale});
    }

    coinItem = put(menu, MainCoinItem::create(nullptr, true), kCounterAt,
                   {.from = At::TopLeft, .safe = true, .anchor = At::Left});
    coinItem->setEnabled(false);
    addTouchBlock(coinItem);
}

void CoinStoreAlert::addRemoveAdsBanner() {
    const float scale = DeviceUtil::getCoinStoreScaleForPad();
    // The distance is divided by the banner's scale. At scale 1 and with the title at -83, the
    // banner stands at -83 - 138 = -221 from the top.
    removeAdsBanner = put(container, frame("CoinStoreAlert/RemoveAdsBG.png"), {0, titleY() - 138 / scale},
                          {.from = At::Top, .scale = scale});
    put(removeAdsBanner, row({{frame("CoinStoreAlert/RemoveAds.png")},
                              {text("CoinStore.PurchaseMessage", kBanner), Fit(3, (Zht | Ja | Vi)(0))}},
                             {.gap = 30}));
    addTouchBlock(removeAdsBanner);
}

// A late order may have used up the coupon. And whoever has bought something sees no more ads: title and cards then
// need no room for the banner.
void CoinStoreAlert::checkPromises() {
    // The countdown sits inside the button that is removed here, so both pointers are cleared
    // together. playExit tests only the countdown before it moves the button and relies on this.
    if (couponItem && !user()->getCouponData()->isCoinActive()) {
        std::exchange(couponItem, nullptr)->removeFromParent();
        coupon = nullptr;
    }
    // Once the banner is gone, this returns early, so the title is moved down only once.
    if (!removeAdsBanner || showsAds()) return;
    std::exchange(removeAdsBanner, nullptr)->removeFromParent();
    // A slide still under way would carry the title on to its old place.
    titleLabel->stopAllActions();
    shift(titleLabel, {0, titleY()}, At::Top);
    // The cards were placed for the banner. Only a rebuild, by the next showCards, reads cardsY
    // again.
    cardsAreStale = true;
}

void CoinStoreAlert::connect(CoinStoreList* list) {
    // The lists know nothing of the dialog and only pass on the tapped card. A list that is built
    // anew must go through connect again, or its cards do nothing.
    list->cardCallback = [this](CoinStoreCard* card) { cardAction(card); };
    list->specialCardCallback = [this](LiveOffer offer, EventCardBase* card) { specialCardAction(offer, card); };
}

void CoinStoreAlert::addFeaturedView() {
    loadOfferCardResources(resources, EventCardType::Store);
    featuredView = put(container, CoinStoreFeature::create(), {0, cardsY() - CoinStoreList::kTopBarHeight / 2},
                       {.scale = DeviceUtil::getCoinStoreScaleForPad()});
    connect(featuredView);
}

void CoinStoreAlert::addFullList() {
    // An offer may have come to run since the store was opened.
    loadOfferCardResources(resources, EventCardType::Store);
    fullList = put(container, CoinStoreAll::create(), {0, cardsY()}, {.from = At::BottomLeft});
    connect(fullList);
}

void CoinStoreAlert::rebuildCards() {
    // After showMore the featured view is merely hidden. It is dropped here for good, and is made
    // again only when there is no full list to take its place.
    if (featuredView) std::exchange(featuredView, nullptr)->removeFromParent();
    if (!fullList) return addFeaturedView();
    fullList->removeFromParent();
    addFullList();
}

// What has been bought leaves the store, and no card promises the extra of a coupon that has been used.
void CoinStoreAlert::showCards() {
    // The flag is cleared as it is read, so one change leads to one rebuild, even if the cards are
    // shown several times afterwards.
    if (std::exchange(cardsAreStale, false)) rebuildCards();
    fullList ? fullList->showWithDelay(0) : featuredView->show();
}

void CoinStoreAlert::playEntrance() {
    // While another dialog had the screen, the coupon may have been used or ads removed. This must
    // be settled first, because the slides below start from the parts that remain and from the new
    // title height.
    checkPromises();
    slideIn(backItem, pointIn(container, kBackAt, kFromRight), fitted(kWay, 0));
    if (couponItem) {
        slideIn(couponItem, pointIn(container, kCouponAt, kFromRight), fitted(kWay, 0));
        // playExit has faded the button out, and without this it would come back invisible after a
        // pushed dialog.
        couponItem->setOpacity(255);
    }
    slideIn(titleLabel, pointIn(container, {0, titleY()}, {.from = At::Top}), fitted(0, kWay));
    slideIn(coinItem, pointIn(container, kCounterAt, kFromLeft), fitted(-kCounterWay, 0));
    if (removeAdsBanner) {
        removeAdsBanner->setOpacity(0);
        // The wait and the fade add up to 0.34 + 0.16 = 0.5 seconds, so the banner is complete
        // just as the passage ends.
        removeAdsBanner->runAction(sequence({delay(0.34f), fadeIn(0.16f)}));
    }
    showCards();
}

void CoinStoreAlert::didShow() {
    AlertTouchBase::didShow();
    user()->getCouponData()->didOpenCoinStore();
    // It waits until the store stands, because the check gives up at once while the store is
    // moving.
    checkPendingTransactions();
}

void CoinStoreAlert::playExit() {
    // A store that is only hidden by a pushed dialog will return, and its coupon must still hold
    // then.
    if (!hiddenByPush) couponPromise = nullptr;
    const auto slideBy = [](Node* part, const Vec2& way) {
        slideOut(part, part->getPosition(), part->getPosition() + way, kPassageTime);
    };
    const Vec2 toTheRight(fitted(kWay) - QNResolutionManager::getSafeLeftEdge(), 0);
    slideBy(backItem, toTheRight);
    if (coupon) {
        coupon->hideDetailBubble();
        slideBy(couponItem, toTheRight);
        // The fade fills the last tenth of the slide: 0.4 + 0.1 = 0.5 seconds, the passage time.
        couponItem->runAction(sequence({delay(0.4f), fadeOut(0.1f)}));
    }
    slideOut(titleLabel, titleLabel->getPosition(), pointIn(container, {0, kWay - kUsualTitleDepth}, {.from = At::Top}),
             kPassageTime);
    slideBy(coinItem, {QNResolutionManager::getSafeRightEdge() - fitted(kCounterWay), 0});
    if (removeAdsBanner) {
        removeAdsBanner->setOpacity(255);
        removeAdsBanner->runAction(fadeOut(0.16f));
    }
    const float cardsTime = fullList ? fullList->dismiss() : featuredView->dismiss(false);
    // The slower of cards and bars decides, plus a short margin. Cards that take 0.3 seconds give
    // max(0.3, 0.5) + 0.1 = 0.6; cards that take 0.8 give 0.9. Nothing else here ends the exit, so
    // didDismiss must be called.
    runAfter(this, std::max(cardsTime, kPassageTime) + 0.1f, [this] { didDismiss(); });
}

void CoinStoreAlert::close() {
    // What has just been paid for is shown and counted as the cards say, coupon included.
    if (isMoving() || purchases->isBusy() || (fullList && fullList->isShowing())) return;
    // The home screen's buttons come back before the store goes, and with them the coupon's.
    couponPromise = nullptr;
    leave(showsItemsWhenBack ? Bar::ShownBefore : Bar::Untouched);
}

void CoinStoreAlert::onTouchEnded(Touch* touch, Event* event) {
    // While the coupon's bubble is open, a touch only closes it and goes no further to the base
    // class.
    if (coupon && coupon->isDetailBubbleShowed()) return coupon->hideDetailBubble();
    AlertTouchBase::onTouchEnded(touch, event);
}

void CoinStoreAlert::cardAction(CoinStoreCard* card) {
    if (isDismissing()) return;
    playButtonSound();
    // This card must be handled before buy, which ignores a card without a product.
    if (card->getType() == CoinStoreCard::Type::More) return showMore();
    buy(card->getProduct());
}

// A tap on a store that is still coming was meant for what lay there before.
void CoinStoreAlert::buy(IAPProduct* product) const {
    if (product && !isMoving()) PurchaseFlow::buy(product, paySceneOf(source), gameData);
}

void CoinStoreAlert::specialCardAction(LiveOffer offer, EventCardBase* card) {
    if (isDismissing()) return;
    // An offer with a product of its own is bought straight from the card. The others open their
    // dialog, where the purchase is made.
    if (card->getProduct()) return buy(card->getProduct());

    // A store that is still coming cannot make way.
    QNAlertBase* alert = isShowing() ? nullptr : createOfferAlert(offer, source);
    // There is no dialog either while the store is still coming or when the offer has none to
    // give; the tap is then dropped.
    if (!alert) return;
    pushAlert(alert, Animation::Pop, Animation::Pop);
    tell(willDismissWithAlertCallback, this, alert);
}

void CoinStoreAlert::showMore() {
    // The More card can report more than one tap while it leaves. The first one creates the full
    // list, and the later ones end here.
    if (fullList) return;
    // dismiss starts the departure and returns its length, so the view is hidden just when its
    // last card is out. It stays a child until rebuildCards removes it.
    featuredView->runAction(sequence({delay(featuredView->dismiss(true)), hide()}));
    addFullList();
    // It scrolls from edge to edge, also where the window is wider than the featured cards.
    addTouchBlock(0, 0, getContentSize().width, getContentSize().height - fitted(CoinStoreList::kTopBarHeight));
    // The list would otherwise stand complete for 0.3 seconds before its cards come in. Its own
    // show makes it visible again.
    fullList->setVisible(false);
    fullList->showWithDelay(0.3f);
}

void CoinStoreAlert::showPurchase(IAPTransaction* transaction) {
    // This is set even if no result dialog follows, so the sold goods leave at the next showCards.
    cardsAreStale = true;
    if (QNAlertBase* result = PurchaseResult::of(transaction).alert) giveWayTo(result);
    PurchaseFlow::countForQuest(transaction, gameData);
}

void CoinStoreAlert::checkPendingTransactions() {
    // Nothing is lost by giving up here, since didShow asks again after an entrance.
    if (!getParent() || isMoving()) return;
    const PurchaseResult result = PurchaseResult::checkPendingTransactions();
    if (!result.alert) return;
    cardsAreStale = true;
    if (result.takesTheScreen()) return giveWayTo(result.alert);
    // It calls the home screen's buttons back as it leaves, but the store still stands before them.
    const auto keepButtonsAway = [self = RefPtr(this)](QNAlertBase*) {
        runAfter(self, 0, [store = self.get()] {
            HomeBar::notifyHideItems();
            bringPlacesToFront(store);
        });
    };
    result.alert->willDismissCallback = keepButtonsAway;
    // The one for lives does not announce that it leaves.
    if (auto* lives = dynamic_cast<RewardsAlert*>(result.alert)) lives->collectCallback = keepButtonsAway;
    // Waiting orders are shown one after another: each dialog that goes asks for the next, until
    // there is no alert left.
    result.alert->didDismissCallback = [self = RefPtr(this)](QNAlertBase*) { self->checkPendingTransactions(); };
    result.alert->showInNode(getParent());
    // The store stays in place behind this dialog and gets no new entrance, so coupon, banner and
    // cards are brought up to date right here.
    checkPromises();
    showCards();
}

void CoinStoreAlert::giveWayTo(QNAlertBase* result) {
    // The purchase flow gets the result while the store still stands; only then does the store
    // start to leave, and the listener is told last.
    purchases->handOver(result);
    dismiss();
    announceRewards(result);
}

void CoinStoreAlert::announceRewards(QNAlertBase* next) {
    if (!willDismissWithAlertCallback) return;
    // The listener reads this flag from within the callback, so it has to be set before the call.
    dismissedWithRewards = true;
    tell(willDismissWithAlertCallback, this, next);
}

void CoinStoreAlert::rewardWithAdVideoCompleted() {
    // A store that moves could not show the coins, and the video would be spent for nothing.
    if (isMoving()) {
        // The reward is tried again every tenth of a second until the store stands still, and
        // nothing has been counted before that.
        runAfter(this, 0.1f, [this] { rewardWithAdVideoCompleted(); });
        return;
    }
    VideoData* videos = user()->getVideoData();
    // The video is counted first, so that the number reported on the next line already includes
    // it.
    videos->coinStoreWatchSuccess();
    reportStoreVideo(TAVideoAdScene::CoinStore, "CoinStoreFreeCoin", videos->getCoinStoreWatched());
    QNAlertBase* coins = FreeCoinAlert::create();
    // Unlike after a purchase, the store is only pushed aside here and not dismissed.
    pushAlert(coins);
    user()->completeMission(MissionID::WatchCoinVideo, 1);
    announceRewards(coins);
}
