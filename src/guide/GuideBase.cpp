#include "guide/GuideBase.h"

#include "engine/controls/Menu.h"
#include "engine/render/ClippingNode.h"
#include "engine/render/ColorLayer.h"
#include "guide/GuideGirlTalk.h"
#include "engine/base/Tell.h"
#include "ui/effects/RoundMaskShader.h"
#include "ui/words/Words.h"

namespace {

constexpr Color4 kDarkness(0, 0, 0, 180);
constexpr int kAboveDarkness = 10;
constexpr int kLiftedZ = 20;
constexpr const char* kSolid = "GameLayer/TileBG/1.png";

constexpr const char* kSkipPlate = "Guide/SkipBG.webp";
constexpr Rect kSkipMiddle(52, 43, 140, 2);
constexpr TextStyle kSkip{.size = Fit(57, (Cjk | Vi | Th)(53))};
constexpr Spot kSkipAt{36, Fit(5.6f, Zh(3.8f), (Ko | Th)(5), Zht(2), Ja(3.2f), Vi(4))};
constexpr float kSkipPadding = 140;

constexpr float kFadeOutTime = 0.05f;
constexpr Vec2 kFingertip(0.0913242f, 0.924603f);
constexpr float kRaisedHand = 1.05f;

// Of a hand that does not touch the screen.
Vec2 lifted(const Vec2& point, float share = 1) { return point + fitted(40, -60) * share; }

IntervalAction* pressDown(float time, const Vec2& at) {
    return sineOut(spawn({fadeIn(time), moveTo(time, at), scaleTo(time, 1)}));
}

IntervalAction* letGo(float time, const Vec2& to) {
    return sineOut(spawn({fadeOut(time), moveTo(time, to), scaleTo(time, kRaisedHand)}));
}

Sprite* putSolid(Node* parent, const Vec2& position, const Size& size) {
    Sprite* solid = put(parent, picture(kSolid));
    const Size own = solid->getContentSize();
    solid->setPosition(position);
    if (own.width > 0 && own.height > 0) solid->setScale(size.width / own.width, size.height / own.height);
    return solid;
}

void stopAndHide(Node* node) {
    if (!node) return;
    node->stopAllActions();
    node->setVisible(false);
}

}

bool GuideBase::init() {
    if (!QNLayerBase::init()) return false;
    resources.load({.sheets = {"Guide/Guide"}, .pictures = {"Guide/TalkBG.webp", kSkipPlate}});
    enableTouch();
    root = put(this, group(layoutWindow()));
    stencil = Node::create();
    ClippingNode* clip = ClippingNode::create(stencil);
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
    LabelExt* word = text("Common.Skip", kSkip);
    Node* plate =
        stretchedPicture(kSkipPlate, kSkipMiddle, {layoutWidth(word) + kSkipPadding, layoutHeight(picture(kSkipPlate))});
    put(plate, word, kSkipAt, {.from = At::Left, .anchor = At::Left});
    put(plate, frame("Guide/Skip.png"), {-60, 0}, {.from = At::Right});
    skipMenu = putMenu(root, kAboveDarkness);
    skipButton = putButton(skipMenu, plate, {}, [this] { skipAction(); });
}

void GuideBase::showInNode(Node* parent) {
    if (!parent) return;
    parent->addChild(this, std::numeric_limits<int>::max());
    showCurrentStep();
}

void GuideBase::dismiss() {
    if (!isFading()) fadeAway(&GuideBase::didDismiss);
}

void GuideBase::setExtraNode(Node* node, bool isMenuItem) {
    if (!node || extraNode) return;
    extraNode = node;
    const Vec2 place = node->toWorldFromAnchor({});
    node->removeFromParentAndCleanup(false);
    if (isMenuItem && !extraMenu) {
        extraMenu = putMenu(root, kAboveDarkness);
        extraMenu->setOpacityCascading(false);
    }
    if (!isMenuItem && !extraHolder) {
        extraHolder = Node::create();
        root->addChild(extraHolder, kLiftedZ);
    }
    Node* holder = isMenuItem ? extraMenu : extraHolder;
    node->setPosition(holder->toNode(place));
    holder->addChild(node);
}

void GuideBase::showCurrentStep() {
    if (isFading()) return;
    updateCurrentStep();
    if (dismissing) return;
    showingStep = true;
    skipMenu->setEnabled(true);
    root->setOpacity(0);
    root->runAction(fadeIn(0.1f));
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
    const RefPtr<GuideBase> held(this);
    tell(dismissCallback, this);
    removeFromParent();
}

void GuideBase::skipAction() {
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
        girlTalk = put(root, GuideGirlTalk::create(words, width, GuideGirlTalk::GirlType::Left), {}, {.z = kAboveDarkness});
        girlTalk->talkOverCallback = [this] { onGirlTalkOver(); };
    }
    talkFinished = false;
    girlTalk->setOpacity(animated ? 0 : 255);
    if (!animated) return girlTalk->showCurrentTalk();
    girlTalk->runAction(sequence({fadeIn(0.36f), call([this] { girlTalk->showCurrentTalk(); })}))
        ->setTag(kGirlReadyTalkActionTag);
}

// From the window's edge to the bubble's middle. A smaller bubble keeps further away.
float GuideBase::getGirlTalkInset() const { return layoutHeight(girlTalk) / 2 + 270 - 250 * girlTalk->getScale(); }

void GuideBase::setGirlTalkPositionCommonTop() {
    if (girlTalk) shift(girlTalk, {0, -getGirlTalkInset()}, At::Top);
}

void GuideBase::setGirlTalkPositionCommonBottom() {
    if (girlTalk) shift(girlTalk, {0, getGirlTalkInset()}, At::Bottom);
}

void GuideBase::setGirlTalkPositionCommonCenter() {
    if (girlTalk) shift(girlTalk, {});
}

void GuideBase::finishGirlTalk() {
    if (!girlTalk || getActionByTag(kTalkFinishActionTag)) return;
    if (!girlTalk->isTalking()) {
        if (!girlTalk->getActionByTag(kGirlReadyTalkActionTag)) return;
        girlTalk->stopActionByTag(kGirlReadyTalkActionTag);
        girlTalk->setOpacity(255);
        girlTalk->showCurrentTalk();
    }
    if (girlTalk->isTalking()) girlTalk->finishTalk();
}

void GuideBase::talkStandsFor(float seconds) {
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
    talkFinished ? stepComplete() : finishGirlTalk();
}

void GuideBase::addBlock(const Vec2& position, const Size& size) {
    touchBlocks.emplace_back(position - Vec2(size) / 2, size);
}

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
    corners->setOpacity(darkLayer->getOpacity());
    if (ProgramState* shape = RoundMaskShader::createRoundMaskShader(static_cast<int>(type), length, radius, interim))
        corners->setProgramState(shape);
    roundMasks.push_back(corners);
}

void GuideBase::clearAllStencil() {
    stencil->removeAllChildren();
    for (Node* mask : std::exchange(roundMasks, {})) mask->removeFromParent();
}

void GuideBase::showHandMove(const Vec2& from, const Vec2& to) {
    repeatHand(from, sequence({pressDown(0.36f, from), moveTo(0.6f, to), letGo(0.46f, lifted(to, 0.6f)), delay(0.56f),
                               place(lifted(from))}));
}

void GuideBase::showHandClick(const Vec2& at) {
    repeatHand(at, sequence({pressDown(0.4f, at), letGo(0.4f, lifted(at)), delay(0.8f)}));
}

void GuideBase::showHandDoubleClick(const Vec2& at) {
    const auto dab = [](const Vec2& to, float scale) { return sineOut(spawn({moveTo(0.16f, to), scaleTo(0.2f, scale)})); };
    repeatHand(at, sequence({pressDown(0.3f, at), dab(lifted(at, 0.5f), 1.03f), dab(at, 1), letGo(0.3f, lifted(at)),
                             delay(0.56f)}));
}

void GuideBase::repeatHand(const Vec2& at, FiniteAction* gesture) {
    if (!hand) hand = put(root, frame("Guide/Hand.png"), {}, {.anchor = kFingertip, .z = kAboveDarkness});
    hand->setVisible(true);
    hand->stopAllActions();
    hand->setOpacity(0);
    hand->setScale(kRaisedHand);
    hand->setPosition(lifted(at));
    hand->runAction(repeatForever(gesture));
}

void GuideBase::hideHand() { stopAndHide(hand); }

void GuideBase::showArrow(const Vec2& position, float rotation, float distance, float amplitude, float speed) {
    if (!arrow) arrow = put(root, frame("Guide/Arrow.png"), {}, {.anchor = {0.5f, 0.1f}, .z = kAboveDarkness});
    const Vec2 away(std::sin(radians(rotation)), std::cos(radians(rotation)));
    const Vec2 rest = position + away * distance;
    arrow->setVisible(true);
    arrow->stopAllActions();
    arrow->setRotation(rotation);
    arrow->setPosition(rest);
    arrow->setOpacity(0);
    arrow->runAction(fadeIn(0.2f));
    if (speed <= 0 || amplitude <= 0) return;
    const float leg = amplitude / speed;
    arrow->runAction(
        repeatForever(sequence({sineInOut(moveTo(leg, rest + away * amplitude)), sineInOut(moveTo(leg, rest))})));
}

void GuideBase::hideArrow() { stopAndHide(arrow); }
