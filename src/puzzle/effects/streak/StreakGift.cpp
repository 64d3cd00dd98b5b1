/*
 * Carries the boosters of a streak gift from beyond the left edge of the screen to the gems they
 * replace. build() has to come first: it stores the player and the gems, enters the animation
 * layer and fills the boosters that launch() later indexes. Each launched icon jumps to its gem,
 * turns it into a bomb on the page and then sets off the burst through land(). Trails and bursts
 * hang in the animation layer instead of the gift, so they do not move with it and have to be
 * removed on their own.
 */
#include "puzzle/effects/streak/StreakGift.h"

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "engine/effects/MotionStreak.h"
#include "engine/scene/Director.h"
#include "framework/core/QNRandom.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/effects/GameResLoader.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "ui/actions/FollowNode.h"
#include "ui/util/Fitted.h"

namespace {
// The gift is drawn above its trails, and also above the bursts, which land() adds at the trail's
// order.
constexpr int kGiftZOrder = 139;
constexpr int kTrailZOrder = 138;

// How far beyond the screen's edge a gift is out of sight, and where it comes in.
constexpr float kOutOfSight = 415;
constexpr float kStartY = -293;
constexpr float kStartScale = 0.8f;

constexpr float kTrailFadeTime = 0.5f;
constexpr int kShadowOpacity = 60;
// By kind, from the single bomb to the rainbow.
constexpr const char* kIconFrames[] = {"RewardIcon/43.png", "RewardIcon/44.png", "RewardIcon/44.png",
                                       "RewardIcon/41.png", "RewardIcon/42.png"};

constexpr float kJumpTime = 0.4f;
// Of the screen's height; the shadow stays so much lower.
constexpr float kJumpHeight = 0.25f;
constexpr float kShadowDrop = 200;
constexpr float kLandingScale = 0.54f;
constexpr float kClearOfGiftTime = 0.1f;

constexpr UISpineAnimationID kBurst{592};
constexpr float kBurstTime = 0.7f;
constexpr float kIconTrailAfterglow = 0.4f;
constexpr KeyFrame kBombPulse[] = {{.time = 0.2f, .ease = Ease::Out, .scale = 1.2f},
                                   {.time = 0.16f, .ease = Ease::InOut, .scale = 0.95f},
                                   {.time = 0.24f, .ease = Ease::InOut, .scale = 1}};

Size windowSize() { return Director::sharedInstance()->getWindowSize(); }

void follow(Node* trail, Node* followed) { trail->runAction(FollowNode::create(followed, true, false, {})); }

// Row and column bombs share one picture, so the flight ends with a turn to 0 or -90 degrees. An
// icon that starts at -80 turns by 80 degrees as a row bomb and by 10 as a column bomb.
FiniteAction* jump(const Vec2& target, float height, BombType bomb, float peakScale) {
    return spawn({jumpTo(kJumpTime, target, height, 1), rotateTo(kJumpTime, bomb == BombType::Column ? -90 : 0),
                  sequence({scaleTo(kJumpTime / 2, peakScale), scaleTo(kJumpTime / 2, kLandingScale)})});
}
}

StreakGift::StreakGift() = default;
StreakGift::~StreakGift() = default;

void StreakGift::build(EffectPlayer* effects, const RefVector<ElementNode>& targets, std::span<const Icon> icons,
                       int iconZOrder) {
    player = effects;
    gems = targets;
    // The gift needs its parent before the next line can convert the starting point into the
    // parent's space. The caller must have checked that the layer exists.
    player->getLayer()->addChild(this, kGiftZOrder);
    setPosition(getParent()->toNode({-fitted(kOutOfSight), windowSize().height / 2 + fitted(kStartY)}));
    setScale(kStartScale);

    shadowLayer = addLayer(kShadowZOrder);
    iconLayer = addLayer(iconZOrder);
    for (const Icon& icon : icons) {
        const char* frame = entryOf(kIconFrames, icon.bomb);
        // The coin is tossed only for a row icon. The frame is chosen from the icon's own kind,
        // the booster keeps the kind that was drawn.
        bool isColumn = icon.bomb == BombType::Row && !quarn2d::QNRandom::randomBool();
        Booster booster{addSprite(iconLayer, frame, fitted(icon.position)),
                        addShadow(shadowLayer, frame, fitted(icon.position)), isColumn ? BombType::Column : icon.bomb};
        for (Sprite* sprite : {booster.icon.get(), booster.shadow.get()}) {
            sprite->setRotation(icon.rotation);
            sprite->setScale(icon.scale);
        }
        boosters.push_back(booster);
    }
}

Node* StreakGift::addLayer(int zOrder) {
    Node* layer = Node::create();
    addChild(layer, zOrder);
    return layer;
}

Sprite* StreakGift::addShadow(Node* parent, const std::string& frame, const Vec2& position) {
    Sprite* shadow = addSprite(parent, frame, position);
    shadow->setColor({0, 0, 0});
    shadow->setOpacity(kShadowOpacity);
    return shadow;
}

MotionStreak* StreakGift::createTrail(const std::string& file, float minSegment, float stroke, Node* followed) {
    AnimationLayer* layer = player->getLayer();
    if (!layer) return nullptr;
    // The streak starts at the followed node's present place, converted into the layer's space
    // because the streak is a child of the layer.
    auto* streak = layer->addTail({file, kTrailFadeTime, stroke, fitted(minSegment)},
                                  layer->toNode(followed->toWorldFromAnchor({})), kTrailZOrder);
    if (streak) follow(streak, followed);
    return streak;
}

void StreakGift::addTrail(const Vec2& anchor, float minSegment, float stroke) {
    trailAnchor = addLayer(0);
    trailAnchor->setPosition(fitted(anchor));
    trail = createTrail(GameResLoader::gameStreakWinRainbowTextureFile(), minSegment, stroke, trailAnchor);
}

void StreakGift::followTrail() {
    // Meant to come after dropTrail(); otherwise a second follow action would run beside the
    // first.
    if (trail) follow(trail, trailAnchor);
}

void StreakGift::dropTrail() {
    // Ends only the following. The streak stays where it is and is kept for followTrail() or
    // leave().
    if (trail) trail->stopAllActions();
}

Vec2 StreakGift::onScreen(const Vec2& offset) const {
    return getParent()->toNode(Vec2(windowSize()) / 2 + fitted(offset));
}

Vec2 StreakGift::offScreen(float y) const {
    return getParent()->toNode(Vec2(windowSize().width, windowSize().height / 2) + fitted(kOutOfSight, y));
}

FiniteAction* StreakGift::curve(float time, const Vec2& from, const Vec2& to) {
    // Both control points keep the starting height, so the path sets out level and bends towards
    // the target late. From (0, 0) to (300, 90) they are (100, 0) and (200, 0).
    Vec2 third{(to.x - from.x) / 3, 0};
    return bezierTo(time, from + third, from + third * 2, to);
}

void StreakGift::launch(int index, float wait, Node* launchLayer) {
    // The index must be below getLaunchCount(), since it is used unchecked for both lists. The
    // target is fixed in the gift's own space, so the gift has to stand still until the icon has
    // landed.
    const Booster& booster = boosters[index];
    ElementNode* gem = gems[index];
    Vec2 world = player->spotOf(gem).world;
    Vec2 target = iconLayer->toNode(world);
    float height = windowSize().height * kJumpHeight;
    RefPtr iconTrail = createTrail(GameResLoader::gameStreakWinElementTextureFile(), 3, 160, booster.icon);

    // Changing the parent in mid-jump keeps the path intact, because both layers share the gift's
    // origin.
    if (launchLayer)
        runAfter(this, wait + kClearOfGiftTime,
                 [launchLayer, icon = booster.icon.get()] { launchLayer->addChild(icon); });
    booster.icon->runAction(sequence({
        delay(wait),
        jump(target, height, booster.bomb, 0.9f),
        hide(),
        call([this, gem, world, iconTrail, bomb = booster.bomb, cell = gem->getTilePos()] {
            // The gem becomes a bomb before land() looks up the cell, so that the pulse runs on
            // the new element. The cell was read at launch and does not depend on the old node.
            if (player->getPage()) player->getPage()->changeElementToBomb(gem, bomb);
            land(world, cell, iconTrail);
        }),
    }));
    // Same target and same time as the icon, only a lower arc, so the two part in flight and meet
    // again on the gem.
    booster.shadow->runAction(
        sequence({delay(wait), jump(target, height - fitted(kShadowDrop), booster.bomb, 0.7f), hide()}));
}

void StreakGift::land(const Vec2& world, TilePos cell, Node* iconTrail) {
    SoundManager::playEffect(SoundEffect::BoosterUse);
    playAndRemove(
        addSkeleton(getParent(), BoardSkeletons::StreakWinBoosterAni, getParent()->toNode(world), kTrailZOrder), kBurst,
        kBurstTime);
    if (iconTrail) {
        // Stopping comes first, or it would cancel the delayed removal as well.
        iconTrail->stopAllActions();
        iconTrail->runAction(sequence({delay(kIconTrailAfterglow), removeSelf()}));
    }
    ElementNode* bomb = player->getPage() ? player->getPage()->getElementLayer()->getElementAt(cell) : nullptr;
    if (bomb) bomb->runAction(keyFrames(kBombPulse));
}

void StreakGift::letPlayBegin() {
    if (TilePageLayer* page = player->getPage(); page && page->onStreakWinRewardsAdded) page->onStreakWinRewardsAdded();
}

void StreakGift::leave() {
    // The trail is a child of the animation layer and would stay behind if only the gift were
    // removed.
    removeAndForget(trail);
    removeFromParent();
}
