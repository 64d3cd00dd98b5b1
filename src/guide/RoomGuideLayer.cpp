/*
 * Runs the tutorials that point at buttons, building items and skins outside a level.
 * updateCurrentStep reads the step from guideData, tells stepChangeCallback and opens the mask;
 * currentStepPart2 adds the words after a delay. Reports from the screens complete a step when its
 * type fits, and stepComplete hands the lent extraNode back, moves the data on and chooses between
 * ending, waiting and the next step. Where the last step changes the scene, dismiss and didDismiss
 * take a shorter way out, unless the player has skipped.
 */
#include "guide/RoomGuideLayer.h"

#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "engine/render/ColorLayer.h"
#include "guide/GuideGirlTalk.h"
#include "guide/model/RoomGuideData.h"
#include "rooms/view/SkinBuildSelector.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

#include <utility>

namespace {

constexpr float kTalkDelay = 0.3f;
constexpr float kFadeTime = 0.2f;
constexpr float kDismissTime = 0.05f;
constexpr float kDarknessReturnsAfter = 1;
constexpr int kGirlZ = 10;

// Of a mask, what lets touches through to the merge map.
constexpr float kTouchableShare = 0.7f;
// The select button is smaller than a skin.
constexpr float kNearerToButton = 60;
// Makes room for what is talked about in the dialog that begins a level.
constexpr Vec2 kLevelTalkShift{190, 110};

constexpr Vec2 kCrownsOffset{-50, 5}, kPlayOffset{-15, -5}, kCastleOffset{0, -20};

// Used for the arrow and the girl, which a step need not have.
void fadeAwayIfAny(Node* node) {
    if (node) node->runAction(fadeOut(kFadeTime));
}

// In the coordinates of the node's parent, whatever its anchor. A node of 200 x 100 at (10, 20)
// with anchor (0, 0) and scale 0.5 has its middle at (10 + 50, 20 + 25) = (60, 45). The offset is
// scaled along with the node, and no node gives the origin.
Vec2 middleOf(const Node* node, const Vec2& offset = {}) {
    if (!node) return {};
    const Size& size = node->getContentSize();
    const Vec2 toMiddle((0.5f - node->getAnchorPoint().x) * size.width,
                        (0.5f - node->getAnchorPoint().y) * size.height);
    return node->getPosition() + (toMiddle + fitted(offset)) * node->getScale();
}

}

RoomGuideLayer::RoomGuideLayer() = default;

RoomGuideLayer::~RoomGuideLayer() = default;

bool RoomGuideLayer::init(RoomGuideData* data) {
    if (!data || !GuideBase::init()) return false;
    guideData = data;
    placeSkipButton(DeviceUtil::getMapButtonScaleForPad());
    return true;
}

bool RoomGuideLayer::asksFor(GuideType type) const { return currentStep && currentStep->getGuideType() == type; }

void RoomGuideLayer::operate(GuideType type) {
    // Ends the step through operateComplete, whereas completeAtOnce goes straight to stepComplete
    // and tells whether the step asked for the deed.
    if (asksFor(type)) operateComplete();
}

bool RoomGuideLayer::completeAtOnce(GuideType type) {
    if (!asksFor(type)) return false;
    stepComplete();
    return true;
}

GuideStepTrigger RoomGuideLayer::getNextStepTrigger() const { return guideData->getNextStepTrigger(); }

void RoomGuideLayer::updateCurrentStep() {
    currentStep = guideData->getCurrentRoomGuideStepCfg();
    if (!currentStep) return dismiss();
    // A player who needs no such lesson has the whole tutorial marked as complete, not just this
    // step.
    if (asksFor(GuideType::PressPlay) && hasPlayedBefore()) {
        guideData->completeGuideForce();
        return dismiss();
    }
    // A step with nothing to show is completed on the spot; if the next one follows at once,
    // stepComplete comes back here for it.
    if (asksFor(GuideType::None)) return stepComplete();

    checkSkip();
    // Comes before the mask, because its position or the skins are read from extraNode.
    tell(stepChangeCallback, currentStep.get());
    stopActionByTag(kTalkFinishActionTag);
    operated = false;
    if (extraMenu) extraMenu->setEnabled(false);
    if (const GuideRoundMaskCfg* mask = currentStep->getGuideRoundMask())
        asksFor(GuideType::SelectSkin) ? pointAtSkins(mask) : showRoundMask(mask);
    // Tagged so that stepComplete and skipAction can stop the words from appearing for a step that
    // is over.
    runAfter(this, kTalkDelay, [this] { currentStepPart2(); })->setTag(kCurStepActionTag);
}

bool RoomGuideLayer::hasPlayedBefore() const {
    return guideData->getGuideScene() == GuideScene::BuildRoom && !DataManager::sharedAppInfo()->isUserGroupRoomFirst();
}

void RoomGuideLayer::checkSkip() { skipButton->setVisible(!currentStep->needHideSkip()); }

void RoomGuideLayer::showRoundMask(const GuideRoundMaskCfg* mask) {
    const Vec2 position = getRoundMaskPos(mask);
    const float side = fitted(mask->getMaskSize()) * getRoundMaskScale(mask);
    // These steps ask for a tap on the place itself, so they get a block and a tapping hand. The
    // block is smaller than the hole: a mask of 200 lets touches through on 140.
    if (asksFor(GuideType::OpenLevelBox) || asksFor(GuideType::UnlockArea) || asksFor(GuideType::PressBuildStar) ||
        asksFor(GuideType::PressHammer)) {
        addBlock(position, Size(side, side) * kTouchableShare);
        showHandClick(position);
    }
    addRoundMask(position, {side, side}, mask->getMaskType(), mask->getLength(), mask->getRadius(), mask->getInterim());
    if (mask->hasArrow()) pointAt(position, mask);
}

void RoomGuideLayer::pointAtSkins(const GuideRoundMaskCfg* mask) {
    auto* selector = dynamic_cast<SkinBuildSelector*>(extraNode.get());
    if (!selector) return;
    const std::vector<Vec2> skins = selector->getWorldAllSkinPos();
    // Every further skin gets an arrow of its own.
    Sprite* first = std::exchange(arrow, nullptr);
    // arrow is emptied before each call, so pointAt makes a new one, which then moves to
    // extraArrows. For three skins two arrows end up there. The usual arrow comes back afterwards
    // and points at the first skin, so hideArrow still finds it.
    for (std::size_t i = 1; i < skins.size(); ++i) {
        pointAt(skins[i], mask);
        extraArrows.push_back(std::exchange(arrow, nullptr));
    }
    arrow = first;
    if (!skins.empty()) pointAt(skins.front(), mask);
    // Stays hidden until onSkinPreviewChanged, when a skin has been tried and the arrow moves to
    // the button.
    selector->hideSelectButton();
}

void RoomGuideLayer::pointAt(const Vec2& position, const GuideRoundMaskCfg* mask, float nearer) {
    // nearer is in design units like the distance, so it is taken off before fitting: 150 with 60
    // nearer becomes 90.
    showArrow(position, mask->getRotation(), fitted(mask->getDistance() - nearer), fitted(mask->getAmplitude()),
              fitted(mask->getSpeed()));
}

void RoomGuideLayer::removeExtraArrows() {
    // The list is emptied before the arrows go, so it never holds removed nodes.
    for (Node* extra : std::exchange(extraArrows, {})) extra->removeFromParent();
}

Vec2 RoomGuideLayer::getRoundMaskPos(const GuideRoundMaskCfg* mask) const {
    using enum GuideMaskPos;
    switch (mask->getMaskPos()) {
    case Booster1:
    case Booster2:
    case Booster3:
    case BuildIcon:
    case BuildItem:
    case GardenButton:
    case MainBubble:
    case LevelBoxButton:
    case SnowBuildIcon:
        // These all follow the node lent for the step; without one the mask lies at the origin.
        return middleOf(extraNode);
    case CastleButton:
        return middleOf(extraNode, kCastleOffset);
    case Crowns:
        return placeOf(Place::CrownNumber) + fitted(kCrownsOffset);
    case PlayButton:
        return placeOf(Place::Play) + fitted(kPlayOffset);
    default:
        return {};
    }
}

float RoomGuideLayer::getRoundMaskScale(const GuideRoundMaskCfg* mask) const {
    using enum GuideMaskPos;
    // Matches the scale of the screen on which the target stands, so that the hole keeps its
    // proportion to it. Places not named here are taken unscaled.
    switch (mask->getMaskPos()) {
    case Booster1:
    case Booster2:
    case Booster3:
        return DeviceUtil::getLevelBeginScaleForPad();
    case Crowns:
    case HomeButton:
    case PlayButton:
    case GardenButton:
    case CastleButton:
    case MainBubble:
    case LevelBoxButton:
        return DeviceUtil::getMapButtonScaleForPad();
    case BuildIcon:
    case BuildItem:
        return DeviceUtil::getStoryBuildingScale();
    default:
        return 1;
    }
}

void RoomGuideLayer::addSlopeMask(const Vec2& position, float scale) {
    // The position is already in the scene's units, so it is set directly and not passed to put as
    // a design spot.
    put(stencil, frame("MergeUI/Tile1_1A.png"), {}, {.scale = scale})->setPosition(position);
}

void RoomGuideLayer::currentStepPart2() {
    if (!currentStep) return;
    showGirlTalk(uiText(getStepPart2Key()), currentStep->getLineWidth(), guideData->girlTalkNeedAnim());
    // Asked again, because the lines below read the step once more after the talk has been shown.
    if (!currentStep) return;
    girlTalk->setScale(DeviceUtil::getMapButtonScaleForPad());
    girlTalk->setShowArrowAlways(currentStep->needExtraArrow());
    placeGirlTalk(currentStep->getGirlPos());
    // Added to the place that placeGirlTalk has just set, so it has to come after it.
    if (asksFor(GuideType::TalkAboutGoals) || asksFor(GuideType::TalkAboutOneShot))
        girlTalk->setPosition(girlTalk->getPosition() + fitted(kLevelTalkShift));
}

std::string RoomGuideLayer::getStepPart2Key() const {
    // The step is counted from 1 in the key, so step 0 of a scene ends in _1.
    return "RoomGuide." + std::to_string(static_cast<int>(guideData->getGuideScene())) + "_" +
           std::to_string(guideData->getCurrentStep() + 1);
}

void RoomGuideLayer::showGirlTalk(const std::string& words, float width, bool animated) {
    // Makes the girl stand on the right in this scene. She is created before the base is called,
    // which then has a talk to work with, and her callback has to be connected here.
    if (!girlTalk && guideData->getGuideScene() == GuideScene::OneShotLevel) {
        girlTalk = put(root, GuideGirlTalk::create(words, width, GuideGirlTalk::GirlType::Right), {}, {.z = kGirlZ});
        girlTalk->talkOverCallback = [this] { onGirlTalkOver(); };
    }
    GuideBase::showGirlTalk(words, width, animated);
}

void RoomGuideLayer::onGirlTalkOver() {
    currentStep ? talkStandsFor(currentStep->getTalkDisplay()) : GuideBase::onGirlTalkOver();
}

bool RoomGuideLayer::onTouchBegan(Touch* touch, Event* event) {
    // While a design is showing, touches are not claimed.
    return !designShowing && GuideBase::onTouchBegan(touch, event);
}

void RoomGuideLayer::onTouchEnded(Touch* touch, Event* event) {
    using enum GuideType;
    GuideBase::onTouchEnded(touch, event);
    const bool onlyTalks = asksFor(Talk) || asksFor(RoomTalk) || asksFor(TalkAboutGoals) || asksFor(TalkAboutOneShot);
    // Steps of mere talk end with a touch once the words are out; the others wait for their deed.
    if (onlyTalks && talkFinished) operateComplete();
}

void RoomGuideLayer::onBuildIconClick() {
    if (asksFor(GuideType::PressBuildIcon)) fadeAwayIfAny(arrow);
}

// Nothing is to cover the crowns' flight, or the skins.
void RoomGuideLayer::onBuildItemClick() {
    if (!currentStep) return;
    // Hides things without completing the step, which goes on until a skin is selected.
    // onSkinSelectorSelect brings the darkness back.
    darkLayer->setVisible(false);
    clearAllStencil();
    clearAllBlock();
    skipButton->setVisible(false);
    fadeAwayIfAny(girlTalk);
    hideArrow();
}

void RoomGuideLayer::onSkinPreviewChanged() {
    if (!currentStep) return;
    // With a skin on show the choice is made, so one arrow remains and points at the select
    // button.
    removeExtraArrows();
    auto* selector = dynamic_cast<SkinBuildSelector*>(extraNode.get());
    if (selector && currentStep->getGuideRoundMask()) {
        pointAt(selector->getWorldButtonPos(), currentStep->getGuideRoundMask(), kNearerToButton);
        selector->showSelectButton();
    }
    fadeAwayIfAny(girlTalk);
}

void RoomGuideLayer::onSkinSelectorSelect() {
    // operated keeps a second press from completing the step again.
    if (!asksFor(GuideType::SelectSkin) || operated) return;
    // Has no tag, so the stopActionByTag in stepComplete leaves it running.
    runAfter(this, kDarknessReturnsAfter, [this] { darkLayer->setVisible(true); });
    fadeAwayIfAny(arrow);
    if (girlTalk) {
        // Stops the fade begun by onSkinPreviewChanged before hiding her at once.
        girlTalk->stopAllActions();
        girlTalk->setVisible(false);
    }
    stepComplete();
}

void RoomGuideLayer::stepComplete() {
    if (isFading() || !currentStep) return;
    talkFinished = false;
    stopActionByTag(kCurStepActionTag);
    // The listener has to hear of the step that is ending, so this comes before the data moves on.
    handBackExtraNode();
    guideData->completeCurrentStep();
    if (guideData->isComplete()) return dismiss();
    if (guideData->getNextStepTrigger() != GuideStepTrigger::AtOnce) return dismissCurrentStep();

    clearAllStencil();
    clearAllBlock();
    if (guideData->girlTalkNeedHide()) fadeAwayIfAny(girlTalk);
    hideArrow();
    hideHand();
    updateCurrentStep();
}

void RoomGuideLayer::handBackExtraNode() {
    // The member is emptied before the call, while lent keeps the node alive until the listener
    // returns.
    const RefPtr<Node> lent = std::exchange(extraNode, nullptr);
    tell(stepCompleteCallback, currentStep.get(), lent.get());
}

void RoomGuideLayer::didDismissCurrentStep() {
    GuideBase::didDismissCurrentStep();
    // From here on asksFor is false, so reports arriving while the tutorial waits complete
    // nothing.
    currentStep = nullptr;
}

void RoomGuideLayer::skipAction() {
    // It could not go now, and would stay without a step.
    if (isFading()) return;
    guideData->completeGuideForce();
    // Set before dismiss, because endsWithScene reads it: a skipped tutorial leaves in the usual
    // way even if its last step would change the scene.
    skipped = true;
    stopActionByTag(kCurStepActionTag);
    handBackExtraNode();
    dismiss();
}

bool RoomGuideLayer::endsWithScene() const { return !skipped && guideData->isLastStepNeedChangeScene(); }

void RoomGuideLayer::dismiss() {
    if (isFading()) return;
    if (!endsWithScene()) return GuideBase::dismiss();
    // Takes the place of the base's dismissal: after 0.05 seconds didDismiss is called directly.
    dismissing = true;
    runAfter(this, kDismissTime, [this] { didDismiss(); });
}

void RoomGuideLayer::didDismiss() {
    if (!endsWithScene()) return GuideBase::didDismiss();
    // Tells the listener without going through the base's didDismiss.
    tell(dismissCallback, this);
}
