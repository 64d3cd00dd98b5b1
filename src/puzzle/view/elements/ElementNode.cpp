/*
 * Shows one element on the board and plays its clearing, its unlocking, its change into a bomb and
 * its glow. The view holds a content node with the picture and any ice, while a chain lies beside
 * the view in its parent. The picture and lock are derived from the element's current state, so
 * the element has to change before they are updated. Clears first stop any rebound or blast,
 * because those move the same picture.
 */
#include "puzzle/view/elements/ElementNode.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/ElementBomb.h"
#include "puzzle/view/BoardZOrder.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/util/Fitted.h"

namespace {
constexpr Vec2 kMiddle{0.5f, 0.5f};

// Orders within the content: the back of the ice lies under the picture at 11, its front above the
// picture and the overlay at 12. The selection frame stays behind the picture.
constexpr int kIceBehindZOrder = -1;
constexpr int kSelectionZOrder = 9;
constexpr int kIceZOrder = 13;

constexpr UISpineAnimationID kRainbowShine{355};
constexpr UISpineAnimationID kColoringShoot{373};
constexpr float kColoringShineTime = 0.4f;

constexpr KeyFrame kIceHop[] = {{.time = 0.06f, .ease = Ease::InOut, .move = {0, 12}},
                                {.time = 0.07f, .ease = Ease::InOut, .move = {0, -12}}};
constexpr KeyFrame kTintPulse[] = {
    {.scale = 1}, {.time = 0.13f, .ease = Ease::Out, .scale = 1.2f}, {.time = 0.17f, .ease = Ease::InOut, .scale = 1}};
constexpr KeyFrame kVanish[] = {{.time = 0.1f, .scale = 1.1f}, {.time = 0.1f, .scale = 0}};

std::string litGemFrame(ElementColor color) { return "Elements/GlintLight_" + numeral(color) + ".png"; }

// A gem draws back a little before it rushes into the bomb that its match makes.
FiniteAction* mergeInto(const Vec2& bomb, const Vec2& from) {
    constexpr float kDrawBack = 5;
    constexpr float kDrawTime = 0.0632f;
    constexpr float kRushTime = 0.158f;
    // Works on each axis alone. With the bomb at x 200 and the gem at 100 it gives -5, a step to
    // the left; on an axis where both are level it gives 0.
    auto away = [](float target, float own) { return target > own ? -kDrawBack : target < own ? kDrawBack : 0; };
    // Both tracks last 0.0632 + 0.158 = 0.2212 seconds. The rush is an absolute move, so the draw
    // back needs no undoing.
    return spawn({
        sequence({sineOut(scaleTo(kDrawTime, 1.4f)), scaleTo(kRushTime, 0.8f)}),
        sequence({sineInOut(moveBy(kDrawTime, {away(bomb.x, from.x), away(bomb.y, from.y)})),
                  sineIn(moveTo(kRushTime, bomb))}),
    });
}
}

// A smaller row number gives a higher order. One row outweighs all columns, so the column decides
// only between boxes of the same row, where the right one lies on top.
int ElementNode::getBoxZOrder(const ElementNode* node) {
    return (kMaxTileRowNum - node->getPosRow()) * kMaxTileColNum + node->getPosCol();
}

// The reverse of the order for boxes: a larger row number lies on top, and the column again
// decides only within a row.
int ElementNode::getToasterZOrder(const ElementNode* node) {
    return node->getPosRow() * kMaxTileColNum + node->getPosCol();
}

int ElementNode::getTallZOrder() const { return BoardZOrder::kTall + getToasterZOrder(this); }

bool ElementNode::init(Element* shownElement) {
    if (!shownElement || !Node::init()) return false;
    element = shownElement;
    setOpacityCascading(true);
    setContentSize({element->getWidth() * tileSide(), element->getHeight() * tileSide()});

    contentNode = Node::create();
    contentNode->setContentSize(getContentSize());
    contentNode->setAnchorPoint(kMiddle);
    contentNode->setPosition(getMiddle());
    contentNode->setOpacityCascading(true);
    addChild(contentNode);

    // updateElementSprite is virtual, so a subclass's version already runs here, before whatever
    // its own init does after this call. A chain has to wait for a later reload, as the view has
    // no parent yet.
    reload();
    return true;
}

void ElementNode::reload() {
    updateElementSprite();
    updateLockSprite();
}

// Keys and swans come before the test for a colour, so they get their picture whatever their
// colour is. An empty answer makes updateElementSprite take the picture away.
std::string ElementNode::getElementSpriteFrameName() const {
    if (element->isKey()) return "Elements/Key.png";
    if (element->isSwan()) return "Elements/Swan.png";
    if (element->getColor() == ElementColor::None) return {};
    if (element->isNormalElement()) return "Elements/Glint_" + numeral(element->getColor()) + ".png";
    return element->isPotion() ? "Elements/Potion_" + numeral(element->getColor()) + ".png" : "";
}

void ElementNode::updateElementSprite() {
    std::string frame = getElementSpriteFrameName();
    if (frame.empty()) return removeAndForget(elementSprite);
    if (elementSprite) {
        // Changing the frame keeps the sprite, and with it the anchor, the position and any
        // running motion.
        elementSprite->setSpriteFrame(frame);
    } else {
        showPicture(frame);
    }
}

// For a picture 100 high with its anchor at 0.07 this is (0.07 - 0.5) * 100 = -43, so the anchor
// goes 43 below the middle and the picture itself is centred.
Vec2 ElementNode::getCenteredPosition(const Node* picture) const {
    return getMiddle() + Vec2(0, (picture->getAnchorPoint().y - kMiddle.y) * picture->getContentSize().height);
}

Vec2 ElementNode::getFigureRestPosition() const { return getCenteredPosition(getFigure()); }

Sprite* ElementNode::showPicture(const std::string& frame, float pivot) {
    // Must be asked before showSprite fills the field. The pivot counts only for a new sprite;
    // later calls leave it as it was.
    bool isNew = !elementSprite;
    showSprite(elementSprite, contentNode, frame, getMiddle(), kPictureZOrder);
    if (isNew) {
        elementSprite->setAnchorPoint({kMiddle.x, pivot});
        elementSprite->setPosition(getCenteredPosition(elementSprite));
        elementSprite->setOpacityCascading(true);
    }
    return elementSprite;
}

UISpineAnimation* ElementNode::showBody(RefPtr<UISpineAnimation>& skeleton, UISpineFileID file, int zOrder) {
    return showSkeleton(skeleton, contentNode, file, getMiddle(), zOrder);
}

void ElementNode::resetElementSpriteWhenCollect() {
    if (elementSprite) updateElementSprite();
    // Asked again because the update may just have removed the sprite.
    if (elementSprite) {
        elementSprite->setAnchorPoint(kMiddle);
        elementSprite->setPosition(getMiddle());
    }
    removeChildByTag(kRainbowSpineTag);
}

void ElementNode::select() {
    if (selectedFrame) return;
    selectedFrame = addSprite(contentNode, "GameLayer/SelectedFrame.png", getMiddle(), kSelectionZOrder);
    selectedFrame->runAction(repeatForever(sequence({fadeTo(1, 100), fadeTo(1, 255)})));
}

ElementLock* ElementNode::createLock(bool behind) {
    ElementLock* lock = ElementLockFactory::createElementLock(element, behind);
    if (!lock) return nullptr;
    lock->setAnchorPoint(kMiddle);
    lock->setContentSize(getContentSize());
    // Ice is placed in the content's coordinates and moves with it. Any other lock is placed in
    // the parent's, so the view must have a parent by now.
    if (element->getLockType() == LockType::Ice) {
        lock->setPosition(getMiddle());
        contentNode->addChild(lock, behind ? kIceBehindZOrder : kIceZOrder);
    } else {
        lock->setPosition(getPosition());
        getParent()->addChild(lock, BoardZOrder::kChain);
    }
    return lock;
}

void ElementNode::updateLockSprite() {
    bool isIce = element->getLockType() == LockType::Ice;
    if (!isIce && !getParent()) return;
    if (!element->isLockedDisplay()) {
        // The back of the ice takes its own picture away.
        lockBehindNode = nullptr;
        return removeAndForget(lockNode);
    }
    if (isIce) {
        if (!lockBehindNode) lockBehindNode = createLock(true);
        lockBehindNode->updateLockSprite();
    }
    if (!lockNode) lockNode = createLock(false);
    if (lockNode) lockNode->updateLockSprite();
}

// A chain is no child of the view, yet a conveyor carries it along.
void ElementNode::setPosition(const Vec2& position) {
    // The shift has to be worked out before the view moves, while getPosition still gives the old
    // place. From (10, 0) to (10, 40) the chain moves by (0, 40), keeping its own offset.
    if (isLockInParent()) lockNode->setPosition(lockNode->getPosition() + position - getPosition());
    Node::setPosition(position);
}

// Drops the lock in the rules only. The displayed lock stays until runClearLockAction.
void ElementNode::runMatchLockAction() {
    stopReboundAction();
    stopBlastAction();
    clearLock();
}

void ElementNode::runClearLockAction() {
    clearDisplayLock();
    if (element->getLockType() == LockType::Ice) {
        if (element->getMatchInfo()->getMatchType() == MatchType::Match) {
            // The hop is relative, so the content is first put back in the middle; otherwise it
            // would end as far off as it began.
            contentNode->runAction(sequence({moveTo(0, getMiddle()), keyFrames(kIceHop)}));
        }
        // These come before updateLockSprite, which removes the locks once the element no longer
        // displays one.
        if (lockBehindNode) lockBehindNode->runLockClearAnim();
        if (lockNode) lockNode->runLockClearAnim();
    }
    updateLockSprite();
    removeChildByTag(kRainbowSpineTag);
}

void ElementNode::runLockTouchAnim() {
    if (lockNode) lockNode->runLockTouchAnim();
}

float ElementNode::runClearAction() {
    stopReboundAction();
    stopBlastAction();
    const MatchInfo* match = element->getMatchInfo();
    FiniteAction* wait = delay(match->getMatchDelayTime());
    IntervalAction* clear = match->getCombinePos()
                                ? sequence({wait, mergeInto(match->getCombinePos()->position, getPosition()), hide()})
                                : sequence({wait, keyFrames(kVanish), hide(), call([this] { updateElementSprite(); })});
    runAction(clear);
    return static_cast<float>(clear->getDuration());
}

// Only builds the action, which the view has to run. The motions are stopped when it starts, not
// when it is made, but the bomb's position is read at once.
FiniteAction* ElementNode::createNormalClearAction() {
    FiniteAction* settle = call([this] {
        stopReboundAction();
        stopBlastAction();
    });
    if (const auto& bomb = element->getMatchInfo()->getCombinePos()) {
        return sequence({settle, sineIn(moveTo(0.13f, bomb->position)), hide(), delay(0.23f)});
    }
    return sequence({settle, keyFrames(kVanish), hide(), call([this] { updateElementSprite(); })});
}

void ElementNode::blinkArmedLight(RefPtr<Sprite>& light, const std::string& frame) {
    showSprite(light, elementSprite, frame, middleOf(elementSprite));
    // The light is reused, so an earlier blink must end before a new one starts, or both would
    // drive the opacity.
    light->stopAllActions();
    light->setScale(2);
    light->setOpacity(0);
    light->runAction(repeatForever(sequence({fadeIn(0.5f), fadeOut(0.5f)})));
}

void ElementNode::leaveWith(Node* figure, IntervalAction* exit) {
    straighten(figure);
    figure->setOpacity(255);
    figure->runAction(exit);
    setZOrder(BoardZOrder::kLeaving);
    // The figure is inside the view, so the view waits for the whole exit before it removes
    // itself.
    runAction(sequence({delay(static_cast<float>(exit->getDuration())), removeSelf()}));
}

// Without a skeleton nothing happens, and the view stays.
void ElementNode::popAwayAndLeave(Node* skeleton) {
    constexpr float kLift = 50;
    if (skeleton) leaveWith(skeleton, popAway(kLift));
}

void ElementNode::putOutOfStep(UISpineAnimation* skeleton, float speed) {
    skeleton->setTimeScale(speed);
    // The callback holds its own reference, so the skeleton outlives the second even if the view
    // drops it. At a speed of 1.2 it ends up 0.2 seconds ahead of the others.
    runAfter(this, 1, [skeleton = RefPtr(skeleton)] { skeleton->setTimeScale(1); });
}

int ElementNode::shootCount() const {
    return element->getShootCfg() ? element->getShootCfg()->getShootCount() : kPinataDefaultShootCount2;
}

void ElementNode::becomeBomb(void (Element::*change)()) {
    // The bomb is built from the old element, which must live until then, and the change is then
    // called on the bomb. A pointer taken from getElement earlier still means the old element.
    element = makeRef<ElementBomb>(element.get());
    (element.get()->*change)();
}

void ElementNode::combineToBomb() { becomeBomb(&Element::combineToBomb); }

void ElementNode::tintToBomb() { becomeBomb(&Element::tintToBomb); }

void ElementNode::runRainbowShineAction() {
    // The skeleton has no field and is found by its tag, so a second ray reuses the one that is
    // there.
    RefPtr shine = static_cast<UISpineAnimation*>(getChildByTag(kRainbowSpineTag));
    if (!showSkeleton(shine, this, BoardSkeletons::BombColoringAni, getMiddle(), kShineZOrder)) return;
    shine->setTag(kRainbowSpineTag);
    playLoop(shine, kRainbowShine);
    // A locked element gets the shine, but neither the lit picture nor the shaking.
    if (element->isLockedDisplay()) return;
    if (element->isNormalElement() && elementSprite) elementSprite->setSpriteFrame(litGemFrame(element->getColor()));
    runAction(tagged(kRainbowShineActionTag, shake(10, fitted(2))));
}

// Does not bring the plain picture back; updateElementSprite does that.
void ElementNode::stopRainbowShineAction() {
    stopActionByTag(kRainbowShineActionTag);
    removeChildByTag(kRainbowSpineTag);
}

void ElementNode::runColoringShineAction() {
    RefPtr shine = static_cast<UISpineAnimation*>(getChildByTag(kColoringSpineTag));
    if (!showSkeleton(shine, this, BoardSkeletons::BombColoringAni2, getMiddle(), kShineZOrder)) return;
    shine->setTag(kColoringSpineTag);
    playAndRemove(shine, kColoringShoot, kColoringShineTime);
}

void ElementNode::didTintColor() {
    updateElementSprite();
    if (!element->isNormalElement()) return;
    Sprite* light = addSprite(contentNode, litGemFrame(element->getColor()), getMiddle(), kOverlayZOrder);
    // The same number as kColoringSpineTag, but without a clash: the light is a child of the
    // content, the skeleton of the view.
    light->setTag(kColoringLightTag);
    light->runAction(spawn({keyFrames(kTintPulse), fadeIn(0.16f)}));
    // Picture and light pulse with the same frames and so stay aligned. The light then remains
    // until stopColoringShineAction fades it.
    if (elementSprite) elementSprite->runAction(keyFrames(kTintPulse));
}

void ElementNode::stopColoringShineAction() {
    if (Node* light = contentNode->getChildByTag(kColoringLightTag)) {
        light->runAction(sequence({fadeOut(0.24f), removeSelf()}));
    }
}
