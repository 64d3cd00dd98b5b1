/*
 * Turns a won reward into pieces that jump out of one point, follow a bezier way and land on a
 * counter, a button or a hammer. The collect methods build a list of `Piece`s, each with its jump
 * and flight, and hand it to `burst`, which places the nodes, runs them in turn and counts the
 * reward once, when the earliest way ends. Prices and new book items bypass `burst`. World
 * positions go through `toNode` first, since the nodes are children of this layer. `explodeTimes`
 * is the state that landings share.
 */
#include "merge/effects/MergeRewardLayer.h"

#include "app/sound/SoundManager.h"
#include "data/DateUtil.h"
#include "data/player/rewards/Reward.h"
#include "engine/actions/Actions.h"
#include "engine/armature/Armature.h"
#include "framework/core/QNRandom.h"
#include "merge/buttons/MainMergeBookItem.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/construction/MergeBuildSlotData.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeBuildHammerNode.h"
#include "rewards/Landing.h"
#include "rewards/counters/MainStarItem.h"
#include "rewards/flights/CoinShower.h"
#include "rewards/flights/FlightParts.h"
#include "rewards/flights/PriceFlight.h"
#include "rewards/nodes/RewardNode.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/effects/LightTrail.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/places/Places.h"
#include "ui/util/BezierUtil.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <cmath>

namespace {
using Random = quarn2d::QNRandom;

constexpr const char* kStarFrame = "MainTopInfo/Star.png";
constexpr UISpineAnimationID kCoinSpin{108};
// The first piece is in front.
constexpr int kPieceZ = 99, kAmountZ = 100, kExplosionZ = 110, kPriceZ = 119;

// Caps the pictures, not the reward: 25 stars fly as 10 pieces, while the amount shown is still
// 25.
constexpr int kMostPieces = 10;
constexpr float kJumpTime = 0.4f;
constexpr float kPieceGap = 0.067f;
constexpr float kShrinkTime = 0.5f;
// Design units a second.
constexpr float kSpeed = 480;
// A flight's length over `kSpeed` is kept within these: 300 units give 0.625 and become 0.8, 480
// give 1, and 960 give 2, which is cut to 1.16, or stays 2 on the way to a hammer.
constexpr float kShortestFlight = 0.8f, kLongestFlight = 1.16f, kLongestStarFlight = 2.16f;
// How far the ways bend.
constexpr float kBow = 500, kLowestStarBow = 320, kOvershoot = 20;
constexpr float kTailTime = 0.36f, kWideTail = 150, kNarrowTail = 52;
// From a reward's picture to the icon of its counter.
constexpr float kIconScale = 148.0f / 208;
constexpr Size kBookIconSize(150, 150);
// Pieces that land within this time share an explosion.
constexpr double kExplosionGap = 0.02;
// When the counter catches up with a reward that has no pieces.
constexpr float kWaitWithoutPieces = 100;

constexpr Vec2 kRightUp{1, 1}, kLeftUp{-1, 1}, kLeftDown{-1, -1}, kRightDown{1, -1};

// On the circle around the origin, above or below.
Vec2 onCircle(float radius, float x, float side) { return {x, side * std::sqrt(radius * radius - x * x)}; }

// Offsets that use all four quarters before one comes again; one or two pieces jump upwards.
std::vector<Vec2> scatter(int count) {
    const std::vector<Vec2> allQuarters = {kRightUp, kLeftUp, kLeftDown, kRightDown};
    const float margin = fitted(20);
    // With one or two pieces only the upper quarters are in the pool, so two go one to each side.
    // The fifth piece of a larger burst finds the pool empty and starts it afresh.
    std::vector<Vec2> pool = count <= 2 ? std::vector{kRightUp, kLeftUp} : allQuarters;
    std::vector<Vec2> offsets;
    for (int i = 0; i < count; ++i) {
        if (pool.empty()) pool = allQuarters;
        const auto drawn = pool.begin() + Random::randomIntBetween(0, static_cast<int>(pool.size()) - 1);
        const Vec2 quarter = *drawn;
        pool.erase(drawn);
        const float radius = Random::randomFloatBetween(fitted(140), fitted(180));
        // A single piece rises almost straight, within the margin of the middle. The others keep
        // clear of the middle and of the circle's sides. Either way x stays below the radius,
        // which keeps the root in `onCircle` real.
        const float x = count == 1 ? Random::randomFloatBetween(-margin, margin)
                                   : quarter.x * Random::randomFloatBetween(margin, radius - margin);
        offsets.push_back(onCircle(radius, x, quarter.y));
    }
    return offsets;
}

// Coins fill one quarter after the other.
std::vector<Vec2> scatterCoins(int amount) {
    constexpr Vec2 kQuarters[] = {kLeftDown, kLeftUp, kRightDown, kRightUp};
    // The number of coins grows in steps: an amount of 100 gives 8, 101 gives 10 and 5000 gives
    // 18. Below 8 there is one for each unit.
    const int most = amount <= 100 ? 8 : amount <= 250 ? 10 : amount <= 1000 ? 14 : 18;
    std::vector<Vec2> offsets;
    for (int i = 0; i < std::min(amount, most); ++i) {
        // `i` stays below `most`, so the index stays below 4. With 10 coins the quarters get 3, 2,
        // 3 and 2; an amount of 3 puts two in the lower left and one in the upper left.
        const Vec2 quarter = kQuarters[i * 4 / most];
        const float radius = Random::randomFloatBetween(fitted(120), fitted(180));
        offsets.push_back(onCircle(radius, quarter.x * Random::randomFloat(radius), quarter.y));
    }
    return offsets;
}

FiniteAction* floatAway() {
    return spawn({moveBy(1, fitted(0, 200)), sequence({fadeTo(0.15f, 255), delay(0.55f), fadeOut(0.3f)})});
}

Node* coinOrMoney(RewardID id, float scale) {
    if (id != RewardID::Coin) {
        Node* note = frame("MainTopInfo/Money.png");
        note->setScale(0.9f * scale);
        return note;
    }
    UISpineAnimation* coin = UISpineLoader::sharedInstance()->getAnimation(SharedSkeletons::CoinAni, nullptr);
    if (!coin) return nullptr;
    coin->setAnimation(kCoinSpin, true);
    coin->setScale(0.7f * scale);
    return coin;
}

Node* pictureOf(Reward* reward, float iconScale) {
    if (reward->getID() == RewardID::Honey) {
        Node* honey = frame("MergeUI/Honey.png");
        honey->setScale(0.9f);
        return honey;
    }
    RewardNode* icon = RewardNode::create(reward);
    if (!icon) return nullptr;
    icon->hideNum(true);
    icon->setScale(0.9f * iconScale);
    return icon;
}

bool isLives(RewardID id) { return id == RewardID::Lives || id == RewardID::UnlimitedLives; }

}

// One bezier way in this layer's coordinates. The start is not kept, so a node must stand at the
// `from` it was made with when `fly` begins.
struct MergeRewardLayer::Curve {
    Vec2 first;
    Vec2 second;
    Vec2 end;
    float time = 0;

    // Dips, and then rises straight into a counter at the top.
    static Curve toCounter(const Vec2& from, const Vec2& to) {
        // The way swings a little past the counter and comes back. Before fitting, from x 100 to x
        // 400 both control points lie at 420; from 600 to 400 they lie at 380.
        const float x = to.x + fitted(to.x > from.x ? kOvershoot : -kOvershoot);
        return timed(from, {{x, from.y - fitted(kBow)}, {x, (from.y + to.y) / 2}, to});
    }

    // Rises, and then falls straight into a button at the bottom.
    static Curve toButton(const Vec2& from, const Vec2& to) {
        return timed(from, {{(from.x + to.x) / 2, from.y + fitted(kBow)}, {to.x, (from.y + to.y) / 2}, to});
    }

    static Curve toHammer(const Vec2& from, const Vec2& to) {
        // The bow grows with the height to cover: 1500 units give 450, while 1000 give only 300
        // and are raised to the lowest bow, if that is 320 after fitting.
        const float height = std::max(fitted(kLowestStarBow), 0.3f * std::abs(to.y - from.y));
        const float bow = from.y > to.y ? height : -height;
        const float third = (to.x - from.x) / 3;
        return {from + Vec2(third, bow), to + Vec2(-third, bow), to,
                std::clamp(from.distance(to) / kSpeed, kShortestFlight, kLongestStarFlight)};
    }

    static Curve timed(const Vec2& from, Curve curve) {
        const float length = BezierUtil::getBezierLength(from, curve.first, curve.second, curve.end);
        curve.time = std::clamp(length / kSpeed, kShortestFlight, kLongestFlight);
        return curve;
    }

    // The points are absolute, and each call makes a new action, so a piece and its tail can fly
    // the same curve side by side.
    FiniteAction* fly() const { return sineIn(bezierTo(time, first, second, end)); }
};

struct MergeRewardLayer::Piece {
    Node* node;
    FiniteAction* jump;
    FiniteAction* flight;
};

bool MergeRewardLayer::init() {
    resources.load({.sheets = {"MainLayer/MainTopInfo", "Common/TreasureRewardNum", "Common/MergeCollectNum"},
                    .spines = {SharedSkeletons::CoinAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    return Node::init();
}

float MergeRewardLayer::playFlyBuildStarsToHammer(MergeBuildSlotData* slot, MergeBuildHammerNode* hammer) {
    if (!slot || !hammer) return 0;
    const auto spend = [] {
        MergeData::current()->getStarData()->reduceDisplayTemp(1);
        MainStarItem::notifyStarChanged();
        MainStarItem::notifyStarUsed();
    };
    // The landing call-back holds a reference to the hammer, which keeps it alive while stars are
    // still on their way.
    return PriceFlight{.frame = kStarFrame,
                       .count = slot->getPrice(),
                       .from = toNode(placeOf(Place::Stars)),
                       .to = toNode(hammer->getHammerWorldPosition()),
                       .z = kPriceZ,
                       .leaves = spend,
                       .lands = [hammer = RefPtr(hammer)] { hammer->runHitAction(); }}
        .start(this);
}

float MergeRewardLayer::playStarItemCollectAnimation(const Vec2& position, Reward* reward, MergeBuildHammerNode* hammer,
                                                     const Hammers& hammers, float wait) {
    // Nothing to fly adds no time: the caller gets its own wait back and can chain the next step
    // on it.
    if (!reward || reward->getID() != RewardID::MergeStar) return wait;
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    const Vec2 origin = toNode(position);
    // Captures by reference because it is used within this method alone. The call-back inside it
    // runs much later, and so takes its captures by value and holds the hammer.
    const auto flyToHammer = [&](Node* star, const Vec2& from) {
        const Curve curve = Curve::toHammer(from, toNode(hammer->getHammerWorldPosition()));
        return sequence({tailOf(star, curve, true),
                         spawn({curve.fly(), scaleTo(kShrinkTime, 1), sineIn(rotateBy(curve.time, 360))}),
                         call([this, star, hammer = RefPtr(hammer)] { starItemFlyReached(star, hammer); })});
    };
    std::vector<Piece> pieces;
    for (const Vec2& offset : scatter(std::min(reward->getNum(), kMostPieces))) {
        Node* star = frame(kStarFrame);
        star->setScale(1.2f);
        // The flight is planned from `origin + offset`, where the jump ends; without that match
        // the star would not follow the planned way.
        pieces.push_back({star, backOut(moveTo(kJumpTime, origin + offset)),
                          hammer ? flyToHammer(star, origin + offset) : floatAway()});
    }
    // The hammers are copied into the call-back, which runs after the wait and the first flight,
    // when the caller's list may be gone.
    return burst(reward, origin, wait, pieces, true, [hammers] {
        for (MergeBuildHammerNode* each : hammers) each->updateProgress(true);
    });
}

float MergeRewardLayer::playMergeItemCollectAnimation(const Vec2& position, Reward* reward, float wait) {
    if (!reward || reward->getID() == RewardID::MergeStar) return wait;
    const bool isCash = reward->getID() == RewardID::Coin || reward->getID() == RewardID::Money;
    return isCash ? playCollectCoinsOrMoneyAnimation(position, reward, wait)
                  : playCollectLivesOrPlayItemAnimation(position, reward, wait);
}

float MergeRewardLayer::playMergeTaskMoneyCollectAnimation(const Vec2& position, Reward* reward) {
    return reward ? playCollectCoinsOrMoneyAnimation(position, reward, 0) : 0;
}

float MergeRewardLayer::playCollectCoinsOrMoneyAnimation(const Vec2& position, Reward* reward, float wait) {
    SoundManager::playEffect(SoundEffect::CoinFly);
    const RewardID id = reward->getID();
    const Vec2 origin = toNode(position);
    const Vec2 counter = toNode(placeOf(id == RewardID::Coin ? Place::Coins : Place::Money));
    const float scale = DeviceUtil::getMapButtonScaleForPad();
    std::vector<Piece> pieces;
    for (const Vec2& offset : scatterCoins(reward->getNum())) {
        Node* piece = coinOrMoney(id, scale);
        // A missing picture costs one piece only: its offset goes unused, and the reward is still
        // counted in full.
        if (!piece) continue;
        const Curve curve = Curve::toCounter(origin + offset, counter);
        pieces.push_back({piece, exponentialOut(moveTo(kJumpTime, origin + offset)),
                          sequence({spawn({curve.fly(), scaleTo(curve.time, scale)}),
                                    call([this, piece, id] { itemFlyReached(piece, id); })})});
    }
    return burst(reward, origin, wait, pieces, true);
}

float MergeRewardLayer::playCollectLivesOrPlayItemAnimation(const Vec2& position, Reward* reward, float wait) {
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    const RewardID id = reward->getID();
    const Vec2 origin = toNode(position);
    const Vec2 target = toNode(landingPoint(reward));
    const float scale = DeviceUtil::getMapButtonScaleForPad() * kIconScale;
    std::vector<Piece> pieces;
    for (const Vec2& offset : scatter(id == RewardID::UnlimitedLives ? 1 : std::min(reward->getNum(), kMostPieces))) {
        Node* piece = pictureOf(reward, scale);
        if (!piece) continue;
        // Lives land at a counter and reach it from below; the rest land at a button and reach it
        // from above.
        const Curve curve = (isLives(id) ? Curve::toCounter : Curve::toButton)(origin + offset, target);
        pieces.push_back({piece, backOut(moveTo(kJumpTime, origin + offset)),
                          sequence({tailOf(piece, curve), spawn({curve.fly(), scaleTo(kShrinkTime, scale)}),
                                    call([this, piece, id] { itemFlyReached(piece, id); })})});
    }
    return burst(reward, origin, wait, pieces, false);
}

// There is no reward to count here, and the book hears of the item when the picture arrives.
// Without a node, an item or a picture the book is not told.
void MergeRewardLayer::flyNewItemToMergeBook(MergeItemNode* node, const Vec2& position, float scale) {
    MergeItem* item = node ? node->getItem() : nullptr;
    MergeItemSprite* picture = item ? MergeItemSprite::create(item) : nullptr;
    if (!picture) return;
    picture->setAnchorPoint(item->getCenterAnchor());
    picture->setPosition(toNode(position));
    picture->setScale(scale);
    picture->setVisible(false);
    addChild(picture, kPieceZ);

    const MergeItemCfg* cfg = item->getMergeItemCfg();
    const float endScale = cfg ? cfg->getImgScaleInBoundSize(fitted(kBookIconSize)) : 1;
    const Curve curve = Curve::toButton(picture->getPosition(), toNode(placeOf(Place::MergeBook)));
    picture->runAction(sequence({show(), tailOf(picture, curve), spawn({curve.fly(), scaleTo(kShrinkTime, endScale)}),
                                 call(MainMergeBookItem::notifyMergeItemReceived), removeSelf()}));
}

float MergeRewardLayer::burst(Reward* reward, const Vec2& origin, float wait, const std::vector<Piece>& pieces,
                              bool showsAmount, std::function<void()> firstLanded) {
    const RefPtr<Reward> held = reward;
    float shortest = kWaitWithoutPieces;
    float longest = 0;
    for (int i = 0; i < std::ssize(pieces); ++i) {
        Node* node = pieces[i].node;
        node->setAnchorPoint({0.5f, 0.5f});
        node->setPosition(origin);
        node->setVisible(false);
        addChild(node, kPieceZ - i);
        // The amount rises once, with the first piece. For the others this is null, which
        // `sequence` has to pass over.
        FiniteAction* amount =
            showsAmount && i == 0 ? call([this, held, origin] { playCoinOrMoneyRewardNumAni(held, origin); }) : nullptr;
        // All appear and jump together after `wait`; the growing delay then sets them off in turn,
        // the fourth 0.201 seconds after its jump.
        IntervalAction* way = sequence(
            {delay(wait), show(), amount, pieces[i].jump, delay(i * kPieceGap), pieces[i].flight, removeSelf()});
        node->runAction(way);
        // Flights differ in length, so the first piece need not land first: without a wait, a
        // flight of 1.16 brings it in after 1.56 seconds, while a fourth piece with a flight of
        // 0.8 needs 1.401.
        shortest = std::min<float>(shortest, way->getDuration());
        longest = std::max<float>(longest, way->getDuration());
    }
    // Runs once for the whole burst, and holds the reward until then. What the caller wants done
    // at the first landing comes before the counting.
    runAfter(this, shortest, [held, firstLanded = std::move(firstLanded)] {
        if (firstLanded) firstLanded();
        countReward(held);
    });
    return longest;
}

// A step of the node's own sequence, at which the tail sets out from where the node is.
FiniteAction* MergeRewardLayer::tailOf(Node* node, const Curve& curve, bool narrow) {
    // The curve is copied, since the caller's is a local. The bare node pointer holds because the
    // step runs on that very node.
    return call([this, node, curve, narrow] {
        Node* tail = narrow ? lightTrail(kNarrowTrailPicture, kNarrowTail, kTailTime)
                            : lightTrail(kWideTrailPicture, kWideTail, kTailTime);
        if (!tail) return;
        tail->setPosition(node->getPosition());
        addChild(tail, node->getZOrder() - 1);
        // Starts in the same moment as the piece's own flight and stays for `kTailTime` after it,
        // so that the trail can run out at the target.
        tail->runAction(sequence({curve.fly(), delay(kTailTime), removeSelf()}));
    });
}

// Stars come here too and take the common digits; only money has its own.
void MergeRewardLayer::playCoinOrMoneyRewardNumAni(const Reward* reward, const Vec2& position) {
    showRisingAmount(this, position, reward->getNum(), kAmountZ,
                     reward->getID() == RewardID::Money ? "MergeCollectNum/" : kRisingAmountDigits);
}

// Runs before the sequence removes the piece, which the explosion still needs.
void MergeRewardLayer::itemFlyReached(Node* piece, RewardID id) {
    showExplodeWhenMergeItemCollected(piece, id);
    landPiece(id);
    SoundManager::playMatchVibration();
}

void MergeRewardLayer::starItemFlyReached(Node* piece, MergeBuildHammerNode* hammer) {
    SoundManager::playEffect(SoundEffect::Prop);
    SoundManager::playMatchVibration();
    showExplodeWhenMergeItemCollected(piece, RewardID::MergeStar);
    hammer->runHitAction();
}

void MergeRewardLayer::showExplodeWhenMergeItemCollected(Node* piece, RewardID id) {
    const double now = DateUtil::now();
    // Times are kept by reward id, so a coin does not swallow the explosion of a life. A skipped
    // piece does not renew the time: of landings at 10.000, 10.015 and 10.030 the first and the
    // third explode. The absolute value keeps a clock that was set back from silencing explosions
    // until it catches up.
    if (std::abs(now - explodeTimes[id]) < kExplosionGap) return;
    explodeTimes[id] = now;
    showExplodeWhenCollected(piece, kExplosionZ);
}
