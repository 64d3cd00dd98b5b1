/*
 * Draws a tutorial over the game and takes it from step to step, with everything visible hanging
 * on one root node that is faded as a whole. A step is laid out by updateCurrentStep, fades in,
 * and completes once both talkFinished and operated are set, whichever comes last. The flags
 * showingStep and dismissing keep shows and dismissals from overlapping, and asleep marks the time
 * without a step, which wakeAt ends when the awaited trigger comes. Stencil holes and touch blocks
 * are separate: a hole only shows what is below, a block only lets touches reach it.
 */
#include "guide/GuideBase.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "engine/render/ClippingNode.h"
#include "engine/render/ColorLayer.h"
#include "guide/GuideGirlTalk.h"
#include "guide/Hand.h"
#include "guide/SkipPlate.h"
#include "ui/effects/RoundMaskShader.h"
#include "ui/util/Reparent.h"
#include "ui/words/Words.h"

namespace {

constexpr Color4 kDarkness(0, 0, 0, 180);
constexpr int kAboveDarkness = 10;
constexpr int kLiftedZ = 20;
constexpr const char* kSolid = "GameLayer/TileBG/1.png";

constexpr const char* kSkipPlate = "Guide/SkipBG.webp";
constexpr float kSkipMargin = 30;

constexpr float kFadeOutTime = 0.05f;

Sprite* putSolid(Node* parent, const Vec2& position, const Size& size) {
    Sprite* solid = put(parent, picture(kSolid));
    const Size own = solid->getContentSize();
    solid->setPosition(position);
    // Stretches the picture to the size asked for: one of 10 x 10 gets scales 5 and 2 for 50 x 20.
    // An empty picture keeps its scale, which avoids a division by zero.
    if (own.width > 0 && own.height > 0) solid->setScale(size.width / own.width, size.height / own.height);
    return solid;
}

// The node is kept for its next use; one that was never made is null and skipped.
void stopAndHide(Node* node) {
    if (!node) return;
    node->stopAllActions();
    node->setVisible(false);
}

}

bool GuideBase::init() {
    if (!QNLayerBase::init()) return false;
    // Loaded first, because the skip button made below already uses these pictures.
    resources.load({.sheets = {"Guide/Guide"}, .pictures = {"Guide/TalkBG.webp", kSkipPlate}});
    enableTouch();
    root = put(this, group(layoutWindow()));
    stencil = Node::create();
    ClippingNode* clip = ClippingNode::create(stencil);
    // Inverted, the clip draws the darkness only where the stencil is empty, so whatever is put
    // into the stencil becomes a hole.
    clip->setInverted(true);
    clip->setAlphaThreshold(0.3f);
    clip->setOpacityCascading(true);
    root->addChild(clip);
    darkLayer = ColorLayer::create(kDarkness);
    clip->addChild(darkLayer);
    addSkipButton();
    return true;
}

void GuideBase::addSkipButton() {
    skipMenu = putMenu(root, kAboveDarkness);
    skipButton = putButton(skipMenu, skipPlate(kSkipPlate, "Guide/Skip.png"), {}, [this] { skipAction(); });
}

void GuideBase::placeSkipButton(float scale) {
    skipButton->setScale(scale);
    skipButton->setPosition(
        pointIn(root, {-kSkipMargin - layoutWidth(skipButton) / 2, -kSkipMargin - layoutHeight(skipButton) / 2},
                {.from = At::TopRight, .safe = true}));
}

void GuideBase::showInNode(Node* parent) {
    if (!parent) return;
    parent->addChild(this, std::numeric_limits<int>::max());
    showCurrentStep();
}

void GuideBase::dismiss() {
    if (!isFading()) fadeAway(&GuideBase::didDismiss);
}

void GuideBase::wakeAt(GuideStepTrigger trigger) {
    // The layer stays asleep until its fade-in is over, but a trigger repeated in that time is
    // still ignored, by showCurrentStep.
    if (sleepsUntil(trigger)) showCurrentStep();
}

void GuideBase::setExtraNode(Node* node, bool isMenuItem) {
    if (!node || extraNode) return;
    // Referenced before it is moved, so that leaving its old parent cannot destroy it.
    extraNode = node;
    if (isMenuItem && !extraMenu) {
        extraMenu = putMenu(root, kAboveDarkness);
        // Keeps the root's fades from reaching a button lifted into this menu.
        extraMenu->setOpacityCascading(false);
    }
    if (!isMenuItem && !extraHolder) {
        extraHolder = Node::create();
        root->addChild(extraHolder, kLiftedZ);
    }
    reparent(node, isMenuItem ? extraMenu : extraHolder);
}

void GuideBase::showCurrentStep() {
    if (isFading()) return;
    updateCurrentStep();
    // Laying out the step may itself dismiss the layer, which works because showingStep is not set
    // yet. The fade-in must not start then.
    if (dismissing) return;
    showingStep = true;
    skipMenu->setEnabled(true);
    root->setOpacity(0);
    root->runAction(fadeIn(0.1f));
    // The step counts as shown only after 0.3 seconds, though the fade takes 0.1; until then,
    // requests to show or dismiss are dropped.
    runAfter(this, 0.3f, [this] { didShowCurrentStep(); });
}

void GuideBase::didShowCurrentStep() { showingStep = asleep = false; }

void GuideBase::stepComplete() { dismiss(); }

void GuideBase::dismissCurrentStep() {
    if (isFading()) return;
    skipMenu->setEnabled(false);
    fadeAway(&GuideBase::didDismissCurrentStep);
}

void GuideBase::fadeAway(void (GuideBase::*done)()) {
    dismissing = true;
    root->runAction(fadeOut(kFadeOutTime));
    // Called through a member pointer, a virtual method still runs the subclass's override.
    runAfter(this, kFadeOutTime, [this, done] { (this->*done)(); });
}

void GuideBase::didDismissCurrentStep() {
    dismissing = false;
    asleep = true;
    clearAllStencil();
    clearAllBlock();
    hideHand();
    hideArrow();
    if (girlTalk) girlTalk->setVisible(false);
}

void GuideBase::didDismiss() {
    // The callback or the removal may drop the last other reference, so this one keeps the layer
    // alive to the end of the method.
    const RefPtr<GuideBase> held(this);
    tell(dismissCallback, this);
    removeFromParent();
}

void GuideBase::skipAction() {
    // Set before the dismissal, so that dismissCallback can already tell a skip from a normal end.
    skipped = true;
    dismiss();
}

void GuideBase::showGirlTalk(const std::string& words, float width, bool animated) {
    if (girlTalk) {
        girlTalk->setVisible(true);
        girlTalk->clearTalk();
        girlTalk->addTalk(words);
        girlTalk->updateCurrentTalk(width);
    } else {
        girlTalk =
            put(root, GuideGirlTalk::create(words, width, GuideGirlTalk::GirlType::Left), {}, {.z = kAboveDarkness});
        girlTalk->talkOverCallback = [this] { onGirlTalkOver(); };
    }
    // Each new talk has to finish anew before the step can complete.
    talkFinished = false;
    girlTalk->setOpacity(animated ? 0 : 255);
    if (!animated) return girlTalk->showCurrentTalk();
    // The typing waits for the fade. The tag lets finishGirlTalk find this wait and cut it short.
    girlTalk->runAction(sequence({fadeIn(0.36f), call([this] { girlTalk->showCurrentTalk(); })}))
        ->setTag(kGirlReadyTalkActionTag);
}

// From the window's edge to the bubble's middle. A smaller bubble keeps further away.
float GuideBase::getGirlTalkInset() const { return layoutHeight(girlTalk) / 2 + 270 - 250 * girlTalk->getScale(); }

void GuideBase::placeGirlTalk(GuideGirlPos side) {
    if (!girlTalk) return;
    // The inset points into the window, so it is negative at the top. A bubble 200 high at scale 1
    // has its middle 100 + 270 - 250 = 120 units from the edge.
    if (side == GuideGirlPos::Top) shift(girlTalk, {0, -getGirlTalkInset()}, At::Top);
    if (side == GuideGirlPos::Bottom) shift(girlTalk, {0, getGirlTalkInset()}, At::Bottom);
    if (side == GuideGirlPos::Center) shift(girlTalk, {});
}

void GuideBase::finishGirlTalk() {
    // Once the pause after the talk is running, there is nothing left to hurry.
    if (!girlTalk || getActionByTag(kTalkFinishActionTag)) return;
    if (!girlTalk->isTalking()) {
        // She is either still fading in, and then starts typing at once so that it can be finished
        // below, or has nothing more to say.
        if (!girlTalk->getActionByTag(kGirlReadyTalkActionTag)) return;
        girlTalk->stopActionByTag(kGirlReadyTalkActionTag);
        girlTalk->setOpacity(255);
        girlTalk->showCurrentTalk();
    }
    if (girlTalk->isTalking()) girlTalk->finishTalk();
}

void GuideBase::talkStandsFor(float seconds) {
    // A lifted button works during the pause already. If it is pressed then, operateComplete only
    // notes it, and talkCompelte completes the step.
    if (extraMenu) extraMenu->setEnabled(true);
    if (seconds == 0) return talkCompelte();
    runAfter(this, seconds, [this] { talkCompelte(); })->setTag(kTalkFinishActionTag);
}

void GuideBase::talkCompelte() {
    talkFinished = true;
    if (operated) stepComplete();
}

void GuideBase::operateComplete() {
    operated = true;
    // An action that comes before the end of the talk is remembered in operated and hurries the
    // words.
    talkFinished ? stepComplete() : finishGirlTalk();
}

void GuideBase::addBlock(const Vec2& position, const Size& size) {
    // Turns the middle into the lower left corner: (100, 50) with size 40 x 20 starts at (80, 40).
    touchBlocks.emplace_back(position - Vec2(size) / 2, size);
}

// Where blocks overlap, the one added first wins. The pointer leads into touchBlocks, so it must
// not be kept once blocks are added or cleared.
const Rect* GuideBase::getBlockAt(const Touch* touch) const {
    for (const Rect& block : touchBlocks) {
        if (block.contains(touch->getLocation())) return &block;
    }
    return nullptr;
}

void GuideBase::addHole(const Vec2& position, const Size& size) { putSolid(stencil, position, size); }

// The hole is square; a second square puts the darkness back around the shape.
void GuideBase::addRoundMask(const Vec2& position, const Size& size, GuideMaskType type, float length, float radius,
                             float interim) {
    addHole(position, size);
    Sprite* corners = putSolid(root, position, size);
    // As dark as the layer around it, so that the covered corners blend in.
    corners->setOpacity(darkLayer->getOpacity());
    if (ProgramState* shape = RoundMaskShader::createRoundMaskShader(static_cast<int>(type), length, radius, interim))
        corners->setProgramState(shape);
    // Noted because the corners hang on the root, where emptying the stencil does not remove them.
    roundMasks.push_back(corners);
}

void GuideBase::clearAllStencil() {
    stencil->removeAllChildren();
    for (Node* mask : std::exchange(roundMasks, {})) mask->removeFromParent();
}

void GuideBase::showHandMove(const Vec2& from, const Vec2& to) { hand::drag(getHand(), from, to); }

void GuideBase::showHandClick(const Vec2& at) { hand::click(getHand(), at); }

void GuideBase::showHandDoubleClick(const Vec2& at) { hand::doubleClick(getHand(), at); }

Sprite* GuideBase::getHand() {
    if (!hand) hand = hand::putIn(root, kAboveDarkness);
    return hand;
}

void GuideBase::hideHand() { stopAndHide(hand); }

void GuideBase::showArrow(const Vec2& position, float rotation, float distance, float amplitude, float speed) {
    if (!arrow) arrow = put(root, frame("Guide/Arrow.png"), {}, {.anchor = {0.5f, 0.1f}, .z = kAboveDarkness});
    // Rotation 0 gives (0, 1), straight above the position, and 90 gives (1, 0), to its right.
    const Vec2 away(std::sin(radians(rotation)), std::cos(radians(rotation)));
    const Vec2 rest = position + away * distance;
    arrow->setVisible(true);
    arrow->stopAllActions();
    arrow->setRotation(rotation);
    arrow->setPosition(rest);
    arrow->setOpacity(0);
    arrow->runAction(fadeIn(0.2f));
    // Without a speed or an amplitude the arrow stands still, and the division below is never by
    // zero.
    if (speed <= 0 || amplitude <= 0) return;
    // An amplitude of 20 at speed 40 takes 0.5 seconds out and the same back.
    const float leg = amplitude / speed;
    arrow->runAction(
        repeatForever(sequence({sineInOut(moveTo(leg, rest + away * amplitude)), sineInOut(moveTo(leg, rest))})));
}

void GuideBase::hideArrow() { stopAndHide(arrow); }
