/*
 * Shows the goods of a purchase, or a plain list of rewards, and flies them to their places on
 * leaving. Both `init` methods end in `initRewards`, which creates the nodes hidden;
 * `playEntrance` reveals them one by one. `close` either returns to a waiting opener or dismisses.
 * `playExit` sends the nodes off by kind and reports the claim after the longest flight. The
 * product, the quantity and the transaction decide which nodes and sheets are used, so they are
 * set before anything is built.
 */
#include "offers/SpecialOfferRewardsAlert.h"

#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/offers/holiday/RotatingSale.h"
#include "data/player/UserData.h"
#include "data/player/rewards/MoneyData.h"
#include "data/player/rewards/Reward.h"
#include "engine/base/Tell.h"
#include "merge/model/bubbles/MergeBubbleItem.h"
#include "merge/store/MergeStoreAlert.h"
#include "merge/view/MergeItemSheets.h"
#include "offers/OfferParts.h"
#include "offers/OfferRewards.h"
#include "rewards/Landing.h"
#include "rewards/flights/FlightParts.h"
#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardCoinsNode.h"
#include "rewards/nodes/RewardMoneyNode.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

namespace {

// The exit has no fixed time, since it depends on the flights; `playExit` calls `didDismiss`
// itself when they are over.
constexpr Frame kFrame{.zOrder = 2001,
                       .shadow = 0.9f,
                       .keepsAnimation = true,
                       .silent = true,
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f}};
constexpr TextStyle kTitle{.size = Fit(143, (Ru | Ja)(136), Zht(148), Th(190)),
                           .gradient = {{253, 255, 97}, {255, 215, 0}},
                           .outline = {{183, 70, 1}, 6},
                           .shadow = {{183, 70, 1}, {3, -3}}};
constexpr Fit kTitleX(0, Zh(12));
constexpr Fit kTitleRaise(0, Id(11), Pt(8), Es(9), Zht(-9), De(2), It(5), Ja(-7));
constexpr TextStyle kSubtitle{.size = Fit(65, (Cjk | Vi)(60)),
                              .color = {254, 254, 153},
                              .shadow = {Color4::Black, {2, -2}},
                              .wrap = Fit(1500, (Id | Zh | De | Fr)(1800), Zht(1850), (It | Th)(2000), Vi(1600))};
constexpr TextStyle kTapHint{.size = 48, .color = {255, 242, 213}, .shadow = {Color4::Black, {2, -2}}};
constexpr UISpineAnimationID kLightIdle{127};
constexpr RewardRows kRows{.single = -120, .upper = 90, .lower = -310};
// Its two pictures are wider than others.
constexpr float kThanksgivingSpread = 1.2f;
constexpr HolidayItems kAvatarKits[] = {kChristmasItems, kLunarNewYearItems, kHalloweenItems};

// A heap of coins or money falls apart into so many.
constexpr int kPieces = 5;
constexpr float kHeapFadeTime = 0.3f;
constexpr float kAfterglow = 1;

// Puts the coupon's extra reward right behind the first reward with the same id: coins and lives
// with extra coins become coins, extra coins, lives. The exchange clears it, so that a second
// match does not add it again. Without a match it goes last, and a transaction without a
// configuration gives an empty list.
RefVector<Reward> rewardsOf(const IAPTransaction* transaction) {
    const IAPProductCfg* cfg = transaction->getProductCfg();
    if (!cfg) return {};
    RefVector<Reward> rewards;
    Reward* extra = transaction->getExtraCouponReward();
    for (Reward* reward : cfg->getCurrentRewards()) {
        rewards.append(reward);
        if (extra && extra->getID() == reward->getID()) rewards.append(std::exchange(extra, nullptr));
    }
    if (extra) rewards.append(extra);
    return rewards;
}

// The product, its configuration and the sale may each be missing, and any gap gives `None`.
HolidaySaleType holidayOf(const IAPProduct* product) {
    const IAPProductCfg* cfg = product ? product->getProductCfg() : nullptr;
    return cfg && cfg->getSale() ? cfg->getSale()->getType() : HolidaySaleType::None;
}

// A merge item qualifies only at its highest level, and only as a diamond or honey; money always
// does.
bool deservesItsFullSize(const Reward* reward) {
    if (!reward) return false;
    const MergeItem* item = reward->getMergeItem();
    return reward->getID() == RewardID::Money ||
           (item && item->isMaxLevel() &&
            (item->getItemID() == MergeItemID::Diamond || item->getItemID() == MergeItemID::Honey));
}

}

SpecialOfferRewardsAlert::SpecialOfferRewardsAlert() = default;
SpecialOfferRewardsAlert::~SpecialOfferRewardsAlert() = default;

// The product and the quantity are taken over first, because `loadResources` reads the one and
// `createNode` the other.
bool SpecialOfferRewardsAlert::init(IAPTransaction* granted) {
    if (!granted) return false;
    transaction = granted;
    product = granted->getProduct();
    quantity = granted->getQuantity();
    if (!initTitle("Store.Result.Success", 635)) return false;
    subtitleLabel = put(container, text("SpecialOffer.Result.Subtitle", kSubtitle), {0, 440});
    initRewards(rewardsOf(granted), 0);
    return true;
}

// Without a transaction `addAvatarKits` adds nothing. No subtitle is made either; `fadeAway`
// passes over a missing part.
bool SpecialOfferRewardsAlert::init(IAPProduct* of, const RefVector<Reward>& rewards) {
    product = of;
    if (!initTitle("Common.Rewards", 545)) return false;
    initRewards(rewards, 90);
    return true;
}

void SpecialOfferRewardsAlert::loadResources() {
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert"},
                    .spines = {SharedSkeletons::Light},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    // Without a product the id falls back to 0, while the holiday tests cope with null themselves.
    const IAPProductID id = product ? product->getID() : 0;
    if (IAPProductCfg::isProductInMergeStore(id) || IAPProductCfg::isProductInMergeBalloon(id) || isThanksgivingPack())
        resources.load({.sheets = {"Merge/MergePayResult/MergePayResult"}});
    if (holidayOf(product) == HolidaySaleType::Harvest || holidayOf(product) == HolidaySaleType::BlackFriday)
        resources.load({.sheets = {kMergeItemSheet1, kMergeItemSheet2}});
}

bool SpecialOfferRewardsAlert::isThanksgivingPack() const {
    return holidayOf(product) == HolidaySaleType::Thanksgiving;
}

bool SpecialOfferRewardsAlert::initTitle(const char* key, float y) {
    if (!initFrame(kFrame)) return false;
    container->setContentSize(getContentSize());
    titleLabel = put(container, text(key, kTitle.wrapped(layoutWindow().width)), {kTitleX, y + kTitleRaise.get()});
    return true;
}

void SpecialOfferRewardsAlert::initRewards(const RefVector<Reward>& rewards, float raise) {
    lightAnimation = putLooping(container, SharedSkeletons::Light, kLightIdle, {0, kRows.single + raise});
    tapLabel = put(this, text("Common.TapToClaim", kTapHint), {0, 73}, {.from = At::Bottom});

    // The kits are added here, before the loop, so avatars stand ahead of the rewards. The count
    // is one of places and not of nodes: a kit with one node missing plus two rewards gives four
    // places for three nodes, at -450, -150 and 150, and the last place stays empty.
    const int count = addAvatarKits() + static_cast<int>(rewards.size());
    // Being alone is judged by the rewards without the avatar nodes, whereas the test for full
    // size below counts all nodes.
    for (Reward* reward : rewards) rewardNodes.append(createNode(reward, rewards.size() == 1));
    // Widens x only: two nodes at -150 and 150 move out to -180 and 180.
    const float spread = isThanksgivingPack() ? kThanksgivingSpread : 1;
    int index = 0;
    for (RewardNode* node : rewardNodes) {
        const Vec2 place = kRows.placeOf(index++, count);
        put(this, node, {place.x * spread, place.y + raise})->setVisible(false);
        if (rewardNodes.size() == 1 && deservesItsFullSize(node->getReward())) node->displayItemOriginSize();
    }
    // Remembered for `close`, which has to know whether a merge store must take items.
    bringsMergeItems = std::ranges::count(rewards, RewardID::MergeItem, &Reward::getID) > 0;
    if (bringsMergeItems) HomeBar::notifyDisplayEmptyAndPauseMergeBubble();
}

// Tells how many places they take.
int SpecialOfferRewardsAlert::addAvatarKits() {
    int places = 0;
    for (const HolidayItems& kit : kAvatarKits) {
        if (!transaction || !transaction->containsAvatarItem(kit.avatarID)) continue;
        rewardNodes.append(avatarKitNodes(kit));
        places += kAvatarKitPlaces;
    }
    return places;
}

// The special nodes are for cases where the picture has room: labelled coins in the Thanksgiving
// pack, and money there or as the only reward. Otherwise both get the general node, which matters
// to `playExit`.
RewardNode* SpecialOfferRewardsAlert::createNode(Reward* reward, bool isAlone) const {
    if (reward->getID() == RewardID::Coin && isThanksgivingPack())
        return RewardCoinsNode::create(reward, quantity, RewardCoinsNode::RewardCoinsType::Labelled);
    if (reward->getID() == RewardID::Money && (isAlone || isThanksgivingPack()))
        return RewardMoneyNode::create(reward, quantity);
    return RewardNode::create(reward, quantity);
}

void SpecialOfferRewardsAlert::playEntrance() {
    float wait = 0;
    for (RewardNode* node : rewardNodes) {
        // The nodes were created hidden, so each is shown only when its turn comes; the fourth
        // starts after 0.15 seconds.
        node->runAction(sequence({delay(wait), show(), call([node] { node->runShowAction(); })}));
        wait += 0.05f;
    }
    fadeInAfter(tapLabel, 0.3f, 0.3f);
    SoundManager::playEffect(SoundEffect::UnlockRoom);
}

void SpecialOfferRewardsAlert::close() {
    // A tap during a movement is ignored, so it cannot start a second exit.
    if (isMoving()) return;
    QNAlertBase* opener = getParentAlert();
    // An opener that is neither showing nor on its way out is waiting to come back, so this dialog
    // pops to it instead of dismissing.
    if (opener && !opener->isShowing() && !opener->isDismissing()) {
        // The merge store that comes back takes the items, also of a purchase that it has not made.
        if (auto* store = dynamic_cast<MergeStoreAlert*>(opener); store && bringsMergeItems)
            store->createRewardBubble();
        return popAlert(Animation::Pop, Animation::Pop);
    }
    dismiss();
    // Reached only when no opener comes back, as the branch above has returned by then.
    if (needNotifyShowItems) HomeBar::notifyShowItems();
}

void SpecialOfferRewardsAlert::playExit() {
    RefVector<RewardNode> inOnePiece;
    float longest = 0;
    for (RewardNode* node : rewardNodes) {
        // Coins are told by the class of their node, so a coin reward on a general node flies in
        // one piece. Money is told by its reward's id and falls apart whichever node shows it.
        if (dynamic_cast<RewardCoinsNode*>(node)) {
            longest = std::max(longest, flyCoinPile(node));
        } else if (node->getReward() && node->getReward()->getID() == RewardID::Money) {
            longest = std::max(longest, flyMoney(node));
        } else {
            inOnePiece.append(node);
        }
    }
    longest = std::max(longest,
                       flyRewards(this, inOnePiece, kFromOffer, [this](Reward* reward) { didCollectReward(reward); }));
    fadeAway({lightAnimation, titleLabel, subtitleLabel, tapLabel}, 0.1f);
    // Waits for the slowest of all flights. With flights of 0.8 and 1.1 seconds the claim is
    // reported after 1.1 and the dialog ends after 2.1.
    runAfter(this, longest, [this] { didClaimAllRewards(); });
    runAfter(this, longest + kAfterglow, [this] { didDismiss(); });
}

float SpecialOfferRewardsAlert::flyCoinPile(RewardNode* node) {
    const Vec2 to = toNode(landingPoint(node->getReward()));
    const float time = flyHeap(this, node, to, kPieces, [](Node*) { playCoinEffect(); });
    node->hideNum(false);
    // Once faded, the node is moved unseen to the landing point, so that the burst appears there,
    // 0.85 seconds after the start. It is removed only afterwards, because the burst needs it.
    node->runAction(sequence({fadeOut(kHeapFadeTime), place(to), delay(0.55f),
                              call([node] { showExplodeWhenCollected(node); }), removeSelf()}));
    SoundManager::playEffect(SoundEffect::CoinFly);
    return time;
}

float SpecialOfferRewardsAlert::flyMoney(RewardNode* node) {
    const float time = flyHeap(this, node, toNode(placeOf(countingPlace(node->getReward()))), kPieces, landNote);
    node->hideNum(false);
    // Money has no burst at its goal, so its node can go as soon as it has faded.
    node->runAction(sequence({fadeOut(kHeapFadeTime), removeSelf()}));
    SoundManager::playEffect(SoundEffect::CoinFly);
    return time;
}

// Passes on merge items only; other rewards need nothing from the host here. The amount combines
// the reward's number with the quantity bought.
void SpecialOfferRewardsAlert::didCollectReward(Reward* reward) {
    if (!reward || reward->getID() != RewardID::MergeItem) return;
    // This reference ends with the call, so a host that wants to keep the bubble item must hold
    // one of its own.
    const auto items = makeRef<MergeBubbleItem>(reward->getMergeItem(), cappedProduct(reward->getNum(), quantity));
    tell(claimMergeItemCallback, this, items.get());
}

void SpecialOfferRewardsAlert::didClaimAllRewards() {
    // Set before the callback, so that code run from there already finds the claim done.
    allRewardsClaimed = true;
    tell(claimAllRewardsCallback, this);
}
