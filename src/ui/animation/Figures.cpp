/*
 * Creates centred sprites and skeletons under a parent, plays skeleton animations, and times what
 * follows by the length that play returns. Null skeletons and missing animations come out as
 * length 0, and runAfterAnimation turns that into an immediate call, so a chain of steps goes on
 * even when a picture is absent. The show functions keep what they make in the caller's RefPtr and
 * reuse it on later calls. New skeletons pass through makeAsNew before they are placed.
 */
#include "ui/animation/Figures.h"

#include "engine/actions/Actions.h"
#include "ui/actions/KeyFrames.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/util/SpriteUtil.h"

namespace {
constexpr Vec2 kMiddle{0.5f, 0.5f};

float play(UISpineAnimation* skeleton, UISpineAnimationID animation, bool loop) {
    if (!skeleton || animation == UISpineAnimationID{}) return 0;
    const auto* entry = skeleton->setAnimation(animation, loop);
    return entry ? entry->duration : 0;
}

// The loader hands out spare nodes as their last user left them.
void makeAsNew(UISpineAnimation* skeleton) {
    // Comes first, because actions still running from the last use could go on changing the values
    // set below.
    straighten(skeleton);
    skeleton->setVisible(true);
    skeleton->setOpacity(255);
    skeleton->setTag(Node::kNoTag);
    skeleton->setTimeScale(1);
    skeleton->setCompleteListener(nullptr);
}
}

Vec2 middleOf(const Node* node) { return Vec2(node->getContentSize()) / 2; }

Sprite* addSprite(Node* parent, const std::string& frame, const Vec2& position, int zOrder) {
    Sprite* sprite = SpriteUtil::createWithSpriteFrameName(frame);
    sprite->setAnchorPoint(kMiddle);
    sprite->setPosition(position);
    parent->addChild(sprite, zOrder);
    return sprite;
}

Sprite* showSprite(RefPtr<Sprite>& sprite, Node* parent, const std::string& frame, const Vec2& position, int zOrder) {
    // Only a new sprite takes the parent, position and zOrder; one that exists stays where it is
    // and just changes its frame.
    if (!sprite) return sprite = addSprite(parent, frame, position, zOrder);
    sprite->setSpriteFrame(frame);
    sprite->setVisible(true);
    return sprite;
}

UISpineAnimation* addSkeleton(Node* parent, UISpineFileID file, const Vec2& position, int zOrder) {
    UISpineAnimation* skeleton = UISpineLoader::sharedInstance()->getAnimation(file, nullptr);
    if (!skeleton) return nullptr;
    makeAsNew(skeleton);
    skeleton->setAnchorPoint(kMiddle);
    skeleton->setPosition(position);
    parent->addChild(skeleton, zOrder);
    return skeleton;
}

UISpineAnimation* showSkeleton(RefPtr<UISpineAnimation>& skeleton, Node* parent, UISpineFileID file,
                               const Vec2& position, int zOrder) {
    // When the skeleton cannot be made, the reference stays null and the next call tries again.
    // One that exists is kept even if another file is asked for.
    if (!skeleton) return skeleton = addSkeleton(parent, file, position, zOrder);
    skeleton->setVisible(true);
    return skeleton;
}

float playOnce(UISpineAnimation* skeleton, UISpineAnimationID animation) { return play(skeleton, animation, false); }

float playLoop(UISpineAnimation* skeleton, UISpineAnimationID animation) { return play(skeleton, animation, true); }

void playThenLoop(UISpineAnimation* skeleton, UISpineAnimationID first, UISpineAnimationID loop) {
    // The first animation starts while the arguments are worked out. If it is missing, its length
    // is 0 and the loop starts within this call.
    if (skeleton) runAfterAnimation(skeleton, playOnce(skeleton, first), [=] { playLoop(skeleton, loop); });
}

void keepLooping(UISpineAnimation* skeleton, UISpineAnimationID animation) {
    if (skeleton && skeleton->getLastAnimationID() != animation) playLoop(skeleton, animation);
}

void playAndRemove(UISpineAnimation* skeleton, UISpineAnimationID animation) {
    if (!skeleton) return;
    // With a missing animation the skeleton is removed before this returns, so a caller must hold
    // its own reference to use it afterwards.
    runAfterAnimation(skeleton, playOnce(skeleton, animation), [skeleton] { skeleton->removeFromParent(); });
}

void playAndRemove(UISpineAnimation* skeleton, UISpineAnimationID animation, float seconds) {
    if (!skeleton) return;
    playOnce(skeleton, animation);
    // Waits as an action on the skeleton, so a straighten before the time is up cancels the
    // removal too.
    skeleton->runAction(sequence({delay(seconds), removeSelf()}));
}

void setVisibleIfAny(Node* node, bool visible) {
    if (node) node->setVisible(visible);
}

void straighten(Node* node) {
    if (!node) return;
    node->stopAllActions();
    node->setScale(1);
    node->setRotation(0);
}

void popAwayAndRemove(Node* node, float lift) {
    if (!node) return;
    // Stops older actions before the new one is added. Opacity has to be set apart, since
    // straighten leaves it alone.
    straighten(node);
    node->setOpacity(255);
    node->runAction(sequence({popAway(lift), removeSelf()}));
}

// Gives back the same action, so that it can be tagged inside the call that runs it.
Action* tagged(int tag, Action* action) {
    action->setTag(tag);
    return action;
}

void runAfterAnimation(Node* node, float length, std::function<void()> function) {
    // The node is not touched on this path, so the function runs even when the node is null.
    if (length <= 0) return function();
    runAfter(node, length, std::move(function));
}
