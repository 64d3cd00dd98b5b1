/*
 * Turns each landing into a call on the goal delegate, a minecart or a weeder, and plays what
 * follows from it. Where a flying node is listed in collectNodes, its handler also takes it off,
 * which lets the layer's "done" answers become true. A minecart that has all it needs breaks up
 * along its track, and its splinters keep the layer busy through spineAnimations. The combo banner
 * and the collect badge are in none of the lists, so isAnimationDone() does not wait for them.
 */
#include "puzzle/effects/AnimationLayer.h"

#include "app/sound/SoundManager.h"
#include "data/events/collect/ElementCollectType.h"
#include "engine/actions/Actions.h"
#include "puzzle/effects/CollectNode.h"
#include "puzzle/effects/IGoalLayerDelegate.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/layers/TileUnder.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/machines/WeederNode.h"
#include "puzzle/view/overlays/TileAboveMinecart.h"
#include "ui/effects/MotionStreakEx.h"
#include "ui/util/Fitted.h"
#include "ui/words/Placing.h"

namespace {
constexpr UISpineAnimationID kCombo{464};
constexpr UISpineAnimationID kMinecartBreak{506};
constexpr UISpineAnimationID kWeederLight{525};

constexpr float kMinecartBreakDelay = 0.45f;
constexpr float kTrackBreakInterval = 0.06f;
constexpr float kTrackBreakTime = 1;

// Every four clears of a turn earn the next word.
constexpr int kComboStep = 4;
// In ascending order, as playComboAni() picks by the number of full steps.
constexpr const char* kComboSkins[] = {"Good", "Cool", "Quarn", "Supercool", "Unbelievable"};
constexpr Vec2 kComboPlace{0, 220};
constexpr int kComboZOrder = 136;
constexpr int kBadgeZOrder = 137;
constexpr Vec2 kBadgeRise{0, 280};
}

AnimationLayer::AnimationLayer() = default;

AnimationLayer::~AnimationLayer() = default;

bool AnimationLayer::init() {
    setOpacityCascading(true);
    return Node::init();
}

void AnimationLayer::pause() {
    Node::pause();
    for (Node* child : getChildren()) child->pause();
}

void AnimationLayer::resume() {
    Node::resume();
    for (Node* child : getChildren()) child->resume();
}

void AnimationLayer::stopAllChildAction() {
    // Walks over a copy, which keeps the children alive and the loop valid if stopping an action
    // changes the list.
    for (Node* child : RefVector<Node>(getChildren())) child->stopAllActions();
}

// Goes through world coordinates because the view may hang under a different parent.
Vec2 AnimationLayer::placeOf(const Node* view) const { return toNode(view->toWorld(middleOf(view))); }

MotionStreak* AnimationLayer::addTail(const Tail& look, const Vec2& place, int zOrder) {
    auto* tail =
        MotionStreakEx::create(look.fadeTime, look.minSegment, fitted(look.width), Color3::White, look.picture);
    if (!tail) return nullptr;
    tail->setBlend(Blend::Additive);
    tail->setOpacityCascading(true);
    tail->setPosition(place);
    addChild(tail, zOrder);
    return tail;
}

void AnimationLayer::didFinishCollectGoalElement(ElementNode* node) {
    if (!node) return;
    // The list may hold the last reference, and the element is still read after the removal.
    const RefPtr held = node;
    // Taken off before the report, so a delegate that asks isCollecting() is told that the node
    // has landed.
    collectNodes.remove(node);
    if (goalDelegate) goalDelegate->didCollectElement(node->getElement());
}

void AnimationLayer::didFinishCollectGoalLock(LockType type) {
    if (goalDelegate && type != LockType::None) goalDelegate->didCollectLock(type);
}

void AnimationLayer::didFinishCollectGoalCover(TileCover* cover) {
    if (goalDelegate && cover) goalDelegate->didCollectCover(cover);
}

void AnimationLayer::didFinishCollectGoalAbove(TileAbove* above) {
    if (goalDelegate && above) goalDelegate->didCollectAbove(above);
}

void AnimationLayer::didFinishCollectCoin() {
    SoundManager::playEffect(SoundEffect::Coin);
    if (goalDelegate) goalDelegate->didCollectCoin();
}

void AnimationLayer::didFinishCollectGoalMinecart(ElementNode* node, TileAboveMinecart* minecart) {
    if (!node || !minecart) return;
    SoundManager::playMatchVibration();
    // The element is read before the node leaves the list, which may free it.
    minecart->didCollectGoal(node->getElement());
    collectNodes.remove(node);
    if (!minecart->getCarGoal()->isDisplayCompleted()) return;
    // The captured reference keeps the minecart alive through the wait.
    runAfter(this, kMinecartBreakDelay, [this, minecart = RefPtr(minecart)] { playMinecartBreakAni(minecart); });
}

void AnimationLayer::playMinecartBreakAni(TileAboveMinecart* minecart) {
    // The minecart may have been taken off the board during the wait, and then there is no place
    // to break it at.
    if (!minecart->getParent()) return;
    const TileArea track = minecart->getMinecart()->getArea();
    // The minecart's position stands for the middle of its track, so each cell is placed by its
    // distance from there. With offsets 0, 1 and 2 along a row the middle is 1, and the cells lie
    // -1, 0 and 1 tile sides from the minecart.
    const Vec2 middle = (screenOffset(track.first) + screenOffset(track.last)) / 2;
    float wait = 0;
    for (TilePos cell : track) {
        const Vec2 place = minecart->getPosition() + (screenOffset(cell) - middle) * tileSide();
        auto* splinters = addSkeleton(this, BoardSkeletons::MinecartAni, toNode(minecart->getParent()->toWorld(place)));
        if (!splinters) return;
        splinters->setVisible(false);
        // Listed at once, though still hidden, so that the layer stays busy until the last cell
        // has burst.
        spineAnimations.append(splinters);

        auto burst = [splinters] {
            splinters->setVisible(true);
            SoundManager::playEffect(SoundEffect::Artwork);
            playOnce(splinters, kMinecartBreak);
        };
        // The list still holds the splinters when they leave their parent, so they must be taken
        // off it last.
        auto remove = [this, splinters] {
            splinters->removeFromParent();
            spineAnimations.remove(splinters);
        };
        // Runs on the layer, so it goes on without the minecart. The third cell bursts after 0.12
        // seconds and is removed after 1.12.
        runAction(sequence({delay(wait), call(burst), delay(kTrackBreakTime), call(remove)}));
        wait += kTrackBreakInterval;
    }
}

void AnimationLayer::didFinishCollectGoalWeeder(ElementNode* node, WeederNode* weeder) {
    SoundManager::playMatchVibration();
    weeder->didCollectGoal(node->getElement());
    weeder->runCollectGoalAction();
    weeder->runEnergyAction();
    // Asked only after didCollectGoal(), so that this landing is included.
    if (weeder->isDone()) weeder->runToActiveAction();
    playAndRemove(addSkeleton(this, BoardSkeletons::WeederLightAni, toNode(weeder->getWorldPosEnergy())), kWeederLight);
    collectNodes.remove(node);
}

void AnimationLayer::playComboAni(int count) {
    if (count < kComboStep) return;
    if (!showSkeleton(comboAnimation, this, BoardSkeletons::ComboAniEn, fitted(kComboPlace), kComboZOrder)) return;
    // The steps count from 1: 4 to 7 clears give "Good", 8 to 11 "Cool", and from 20 on it stays
    // at the last word.
    comboAnimation->setSkin(entryOf(kComboSkins, std::min<int>(count / kComboStep, std::size(kComboSkins))));
    // The banner is hidden and not removed, so the next combo can use it again. The listener
    // belongs to the banner, and a counted reference in it would keep the banner alive for good.
    comboAnimation->setCompleteListener([banner = comboAnimation.get()](const auto*) { banner->setVisible(false); });
    playOnce(comboAnimation, kCombo);
}

void AnimationLayer::playCollectAni(const Vec2& worldPosition, ElementCollectType type, int count) {
    if (type == ElementCollectType::None) return;
    CollectNode* badge = CollectNode::create(type, count);
    badge->setAnchorPoint(At::Middle);
    badge->setPosition(toNode(worldPosition));
    badge->setScale(0);
    addChild(badge, kBadgeZOrder);
    // The wait and the fade add up to the 1 second of the rise, so the badge removes itself just
    // as it arrives.
    badge->runAction(spawn({sineOut(scaleTo(0.33f, 0.7f)), sineIn(moveBy(1, fitted(kBadgeRise))),
                            sequence({delay(0.4f), fadeOut(0.6f), removeSelf()})}));
}
