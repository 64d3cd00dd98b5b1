/*
 * Runs a level's tutorial step by step over the board. updateCurrentStep fetches the step, lights
 * its cells and, after a short delay, has currentStepPart2 open the touchable blocks and show hand
 * and words. Touches reach the board through those blocks, and the board and tools report back
 * what the player did; a deed that fits the step completes it. stepComplete then moves the data on
 * and either ends the tutorial, lets it wait for a trigger, or lays out the next step. Once a step
 * has been dismissed currentStep is null, and asksFor is false for every type.
 */
#include "guide/LevelGuideLayer.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "engine/render/ColorLayer.h"
#include "guide/GuideGirlTalk.h"
#include "guide/model/GuideRoundMaskCfg.h"
#include "guide/model/LevelGuideData.h"
#include "puzzle/effects/IGoalLayerDelegate.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/words/Words.h"

namespace {

constexpr float kSecondHalfDelay = 0.3f;
constexpr float kFreeSwapTime = 5;
// As long an idleness as brings the hint at once.
constexpr float kHintAtOnce = 10;
// About 0.105 of a cell's side, so a cell 100 wide gets corner pieces 10.5 wide.
constexpr float kCornerShare = 18.0f / 172;

// Two steps light what has come onto the board by chance.
constexpr std::pair kCandyStep{501, 2};
constexpr std::pair kKeysStep{741, 1};

}

LevelGuideLayer* LevelGuideLayer::create(LevelGuideData* data) { return make<LevelGuideLayer>(data); }

LevelGuideLayer::LevelGuideLayer() = default;
LevelGuideLayer::~LevelGuideLayer() = default;

bool LevelGuideLayer::init(LevelGuideData* data) {
    if (!data || !GuideBase::init()) return false;
    guideData = data;
    placeSkipButton(getBoardScale());
    return true;
}

void LevelGuideLayer::setTilePageLayer(TilePageLayer* layer) { tilePageLayer = layer; }

void LevelGuideLayer::onElementExchange(TilePos first, TilePos second) {
    if ((asksFor(GuideType::Swap) || asksFor(GuideType::FreeSwap)) && currentStep->isExchangePosInBlocks(first, second))
        operateComplete();
}

void LevelGuideLayer::onDoubleTouchBomb(TilePos cell) {
    if (asksFor(GuideType::TapBomb) && currentStep->isDoubleTouchPosInBlocks(cell)) operateComplete();
}

// The tool stays lifted for the step in which it is used.
void LevelGuideLayer::onToolSelect() {
    if (!asksFor(GuideType::SelectTool)) return;
    // Moves the data on by itself, because stepComplete would hand the lifted node back and clear
    // extraNode. The next step is therefore laid out at once, whatever its trigger.
    guideData->completeCurrentStep();
    clearAllStencil();
    clearAllBlock();
    finishGirlTalk();
    hideArrow();
    updateCurrentStep();
}

void LevelGuideLayer::onToolUse() {
    // A touch that the tutorial hands on does not pass the scene, which puts a used tool away.
    tell(toolUseCallback);
    if (asksFor(GuideType::UseTool)) operateComplete();
}

GuideStepTrigger LevelGuideLayer::getNextStepTrigger() const { return guideData->getNextStepTrigger(); }

// The page holds its tutorial, so the two would outlive a level that is left in the middle of one.
void LevelGuideLayer::cleanup() {
    GuideBase::cleanup();
    tilePageLayer = nullptr;
}

bool LevelGuideLayer::onTouchBegan(Touch* touch, Event* event) {
    // Without a step touches count as Forward: they are claimed here, and reach the board only
    // inside a block.
    const GuideTouchType type = currentStep ? currentStep->getTouchType() : GuideTouchType::Forward;
    if (type == GuideTouchType::PassThrough) return GuideBase::onTouchBegan(touch, event);
    const Rect* block = getBlockAt(touch);
    // With ForwardOnce the block of the first touch is remembered, and a second touch on it is
    // swallowed. A touch on another block still goes through, so two cells can be tapped one after
    // the other.
    if (!block || firstBlock == *block) return true;
    if (type == GuideTouchType::ForwardOnce && !firstBlock) firstBlock = *block;
    tilePageLayer->onTouchBegan(touch->getLocation());
    return true;
}

void LevelGuideLayer::onTouchMoved(Touch* touch, Event*) {
    if (isTouchInBlock(touch)) tilePageLayer->onTouchMoved(touch->getLocation());
}

void LevelGuideLayer::onTouchEnded(Touch* touch, Event* event) {
    GuideBase::onTouchEnded(touch, event);
    if (currentStep && currentStep->getTouchType() == GuideTouchType::ForwardOnce) {
        // The release in the first block is kept from the board, as a second touch there would be.
        if (firstBlock && firstBlock->contains(touch->getLocation())) return;
    } else if (asksFor(GuideType::Talk) && talkFinished) {
        operateComplete();
    }
    if (isTouchInBlock(touch)) tilePageLayer->onTouchEnded(touch->getLocation());
}

void LevelGuideLayer::checkSkip() { skipButton->setVisible(!currentStep->needHideSkip()); }

std::string LevelGuideLayer::getGirlTalkString() const {
    return uiText("LevelGuide." + std::to_string(guideData->getLevelID()) + "_" +
                  std::to_string(guideData->getCurrentStep() + 1));
}

void LevelGuideLayer::updateCurrentStep() {
    currentStep = guideData->getCurrentLevelGuideStepCfg();
    // Checked before anything is shown or told, so a tutorial that ends here leaves no half-built
    // step behind.
    if (!currentStep || asksFor(GuideType::None) || isOutOfReach()) return dismiss();
    checkSkip();
    // Told before the mask is placed, since getRoundMaskPos reads extraNode, which has to be set
    // by then for a tool.
    tell(stepChangeCallback, currentStep.get());
    stopActionByTag(kTalkFinishActionTag);
    operated = false;
    firstBlock.reset();

    const bool isFree = asksFor(GuideType::FreeSwap);
    // A free swap lights no cells: the board shows its own hint, and the darkness is hidden so
    // that the whole board can be seen.
    if (tilePageLayer) isFree ? tilePageLayer->checkHints(kHintAtOnce) : addTileStencils(getLitCells());
    darkLayer->setVisible(!isFree);
    if (extraMenu) extraMenu->setEnabled(false);
    if (const GuideRoundMaskCfg* mask = currentStep->getGuideRoundMask()) showRoundMask(*mask);
    // The tag lets stepComplete cancel the second half if the step is done before it has begun.
    runAfter(this, kSecondHalfDelay, [this] { currentStepPart2(); })->setTag(kCurStepActionTag);
}

void LevelGuideLayer::showRoundMask(const GuideRoundMaskCfg& mask) {
    const Vec2 position = getRoundMaskPos(mask);
    // The hole grows with the board, while the arrow's distance, amplitude and speed below are
    // fitted but not scaled by it.
    const float side = fitted(mask.getMaskSize()) * getBoardScale();
    addRoundMask(position, {side, side}, mask.getMaskType(), mask.getLength(), mask.getRadius(), mask.getInterim());
    if (!mask.hasArrow()) return;
    showArrow(position, mask.getRotation(), fitted(mask.getDistance()), fitted(mask.getAmplitude()),
              fitted(mask.getSpeed()));
}

void LevelGuideLayer::currentStepPart2() {
    if (!currentStep) return;
    if (tilePageLayer) {
        // Until these blocks are there, touches are claimed but not handed to the board, unless
        // the step passes them through.
        for (TilePos cell : currentStep->getAllBlockPos()) addBlock(placeOf(cell), {getCellSide(), getCellSide()});
    }
    if (asksFor(GuideType::FreeSwap)) {
        // There is no talk to wait for.
        talkFinished = true;
        // Runs out 0.3 + 5 = 5.3 seconds after the step began. It carries the step's tag, so a
        // swap that completes the step sooner also stops this timer.
        runAfter(this, kFreeSwapTime, [this] { operateComplete(); })->setTag(kCurStepActionTag);
        return;
    }
    showHand();
    showTalk();
}

void LevelGuideLayer::showHand() {
    const std::vector<TilePos>& cells = currentStep->getAllBlockPos();
    if (!tilePageLayer || cells.empty()) return;
    if (currentStep->getHandType() == GuideHandType::Tap) showHandClick(placeOf(cells[0]));
    if (currentStep->getHandType() != GuideHandType::MoveOrDoubleTap) return;
    // One cell means a double tap on it; with more, the hand moves from the first to the second
    // and ignores the rest.
    cells.size() == 1 ? showHandDoubleClick(placeOf(cells[0])) : showHandMove(placeOf(cells[0]), placeOf(cells[1]));
}

void LevelGuideLayer::showTalk() {
    showGirlTalk(getGirlTalkString(), currentStep->getLineWidth(), guideData->girlTalkNeedAnim());
    girlTalk->setScale(getBoardScale());
    girlTalk->setShowArrowAlways(guideData->girlTalkNeedArrow());
    placeGirlTalk(currentStep->getGirlPos());
}

void LevelGuideLayer::onGirlTalkOver() {
    currentStep ? talkStandsFor(currentStep->getTalkDisplay()) : GuideBase::onGirlTalkOver();
}

// A step that follows at once and has no hand of its own keeps this one's.
void LevelGuideLayer::stepComplete() {
    if (isFading()) return;
    talkFinished = false;
    stopActionByTag(kCurStepActionTag);
    // Has to come before the data moves on and currentStep changes, because the callback is given
    // the step that is ending together with its node.
    handBackExtraNode();
    guideData->completeCurrentStep();
    if (guideData->isComplete()) return dismiss();
    // A step that waits for something, such as CollectFinished, is taken down here;
    // onCollectComplete wakes the tutorial later.
    if (guideData->getNextStepTrigger() != GuideStepTrigger::AtOnce) return dismissCurrentStep();

    clearAllStencil();
    clearAllBlock();
    if (girlTalk && guideData->girlTalkNeedHide()) girlTalk->runAction(fadeOut(0.2f));
    hideArrow();
    updateCurrentStep();
}

void LevelGuideLayer::didDismissCurrentStep() {
    GuideBase::didDismissCurrentStep();
    currentStep = nullptr;
}

// While a step is still appearing the tutorial cannot end, and must keep what it has lifted.
void LevelGuideLayer::skipAction() {
    if (isFading()) return;
    handBackExtraNode();
    GuideBase::skipAction();
}

void LevelGuideLayer::didDismiss() {
    // The check keeps the callback from being told again for a step whose node has already gone
    // back. It matters for end(), which comes here without passing stepComplete or skipAction.
    if (extraNode) handBackExtraNode();
    GuideBase::didDismiss();
}

void LevelGuideLayer::handBackExtraNode() {
    // extraNode is cleared after the call, so it still holds the node while the listener uses it.
    tell(stepCompleteCallback, currentStep.get(), extraNode.get());
    extraNode = nullptr;
}

bool LevelGuideLayer::asksFor(GuideType type) const { return currentStep && currentStep->getGuideType() == type; }

bool LevelGuideLayer::isOutOfReach() const {
    const auto isInWindow = [this](TilePos cell) { return tilePageLayer->getTilePage()->isTileActive(cell); };
    // One active cell is enough to go on. A step without cells counts as out of reach too, since
    // none_of is true for an empty list.
    return asksFor(GuideType::UseTool) && tilePageLayer &&
           std::ranges::none_of(currentStep->getAllBlockPos(), isInWindow);
}

std::vector<TilePos> LevelGuideLayer::getLitCells() const {
    const std::pair step{guideData->getLevelID(), guideData->getCurrentStep()};
    if (step == kCandyStep) return tilePageLayer->getTilePage()->getAllPinataCandyPos();
    if (step == kKeysStep) return tilePageLayer->getTilePage()->getAllElementPos(ElementType::Key);
    return currentStep->getAllStencilPos();
}

// A corner is rounded where neither of the two cells beside it is lit.
void LevelGuideLayer::addTileStencils(const std::vector<TilePos>& cells) {
    using enum TileDirection;
    // Left stands at both ends so that corner 3 can pair Down with Left without wrapping the
    // index. Corner 0 pairs Left with Up, and so on clockwise, in the same order as kCorners in
    // addCorner. Of two lit cells side by side, the left one has a lit neighbour on its right, so
    // it gets corners 0 and 3 only.
    constexpr TileDirection kSides[] = {Left, Up, Right, Down, Left};
    const auto isDark = [&](TilePos cell) { return std::ranges::count(cells, cell) == 0; };
    for (TilePos cell : cells) {
        addHole(placeOf(cell), {getCellSide(), getCellSide()});
        for (int corner = 0; corner < 4; ++corner) {
            if (isDark(cell.step(kSides[corner])) && isDark(cell.step(kSides[corner + 1]))) addCorner(cell, corner);
        }
    }
}

// Clockwise from the upper left one.
void LevelGuideLayer::addCorner(TilePos cell, int quarterTurns) {
    constexpr Vec2 kCorners[] = {At::TopLeft, At::TopRight, At::BottomRight, At::BottomLeft};
    Sprite* piece =
        put(root, picture("GameLayer/TileBG/3.png"), {}, {.anchor = At::TopLeft, .rotation = 90.0f * quarterTurns});
    // For corner 0 and a side of 100 this is 50 left of the cell's middle and 50 above it. The
    // piece turns about its own upper left corner, so after each quarter turn it still lies inside
    // the cell.
    piece->setPosition(placeOf(cell) + (kCorners[quarterTurns] - At::Middle) * getCellSide());
    // A picture without width keeps its own scale, which avoids dividing by zero.
    if (const float width = piece->getContentSize().width; width > 0)
        piece->setScale(getCellSide() * kCornerShare / width);
    // As dark as the layer around it, so that the piece reads as part of the darkness.
    piece->setOpacity(darkLayer->getOpacity());
    roundMasks.push_back(piece);
}

Vec2 LevelGuideLayer::getRoundMaskPos(const GuideRoundMaskCfg& mask) const {
    const GuideMaskPos over = mask.getMaskPos();
    if (over == GuideMaskPos::FirstGoal && goalDelegate) {
        const GoalItem* first = tilePageLayer ? tilePageLayer->getGameData()->getGoal()->getItems().front() : nullptr;
        // Without a board the goal with ID 1 is asked for. toNode turns the window position into
        // one inside root.
        return root->toNode(goalDelegate->getGoalItemPosition(first ? first->getID() : GoalID{1}));
    }
    // Relies on the tools standing next to each other in the enum, from Hammer to ColorHammer. A
    // place that matches neither case, or a tool without a lifted node, gives the origin.
    const bool isTool = over >= GuideMaskPos::Hammer && over <= GuideMaskPos::ColorHammer;
    return isTool && extraNode ? extraNode->toWorld(pointIn(extraNode, {})) : Vec2();
}

Vec2 LevelGuideLayer::placeOf(TilePos cell) const { return tilePageLayer->getTileWorldPosition(cell); }

float LevelGuideLayer::getCellSide() const { return tileSide() * getBoardScale(); }

float LevelGuideLayer::getBoardScale() const { return getPageScale(getContentSize()); }
