/*
 * Explains what a win brings, through the card at the dialog's corner, the bubble that its
 * multiple opens, and the tutorial of one-shot levels. The tutorial borrows parts of the dialog:
 * onGuideStepChange hands a part to the guide layer, and onGuideStepComplete puts it back under
 * its own parent. The bubble of a tap belongs to the dialog and is used again, while the tutorial
 * makes one of its own on the card. Both take their numbers from the level's event factor and the
 * multiplier.
 */
#include "level/begin/LevelBeginAlert.h"

#include "data/DataManager.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/attempts/OneShotData.h"
#include "engine/controls/Menu.h"
#include "events/collect/MysteryDetailBubble.h"
#include "guide/RoomGuideLayer.h"
#include "guide/model/GuideRoundMaskCfg.h"
#include "guide/model/RoomGuideData.h"
#include "guide/model/RoomGuideStepCfg.h"
#include "level/begin/LevelBeginCard.h"
#include "level/begin/PropMenuItem.h"
#include "puzzle/model/play/GameData.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr Spot kCardAt{-670, 399};
constexpr int kCardZOrder = 12;

bool isMultiplierRunning() { return DataManager::currentUser()->getProp(PropID::Multiplier)->isInUnlimited(); }
// Has to agree with the factor that the card uses for its own multiple.
int multiplierFactor() { return isMultiplierRunning() ? 2 : 1; }

// Takes back a part that the tutorial has held over its darkness.
void takeBack(Node* part, Node* parent, int zOrder) {
    // The place in the window must be read before the part changes its parent. Without a parent,
    // the part's position is taken as that place already.
    const Vec2 place = part->getParent() ? part->getParent()->toWorld(part->getPosition()) : part->getPosition();
    parent->addChild(part, zOrder);
    part->setPosition(parent->toNode(place));
    // Undoes the scale that onGuideStepChange gave the part while it was outside the container.
    part->setScale(1);
}

}

void LevelBeginAlert::addLevelCard() {
    const LevelScene scene = level->getLevelScene();
    const bool isHard = scene == LevelScene::Main && level->getDisplayDifficulty() != LevelDifficulty::Normal;
    // There is no card for an ordinary level without a multiplier, so levelCard can stay null.
    if (!isMultiplierRunning() && scene != LevelScene::TreasureChallenge && !isHard) return;

    levelCard = LevelBeginCard::create(level);
    levelCard->helpCallback = [this] { detailAction(); };
    put(container, levelCard, kCardAt, {.anchor = levelCard->getAnchorPoint(), .z = kCardZOrder});
    addTouchBlock(levelCard);
}

void LevelBeginAlert::detailAction() {
    // Its tutorial shows a bubble of its own.
    if (guideLayer && guideLayer->getRoomGuideData()->getGuideScene() == GuideScene::OneShotLevel) return;
    detailBubble && detailBubble->isVisible() ? hideDetailBubble() : showDetailBubble();
}

void LevelBeginAlert::showDetailBubble() {
    if (detailBubble) {
        // The multiplier may have started or ended since the bubble was made, so its numbers are
        // set anew.
        detailBubble->reloadMoreRewards2(level->getEventMultiply(), multiplierFactor());
    } else {
        detailBubble = put(this, MysteryDetailBubble::createMoreRewards2(level->getEventMultiply(), multiplierFactor()),
                           {}, {.anchor = At::Top, .z = container->getZOrder() + 1});
    }
    // The card lives in the container and the bubble in the dialog itself, so the place goes
    // through window coordinates. The bubble also has to take on the container's scale by itself.
    detailBubble->setPosition(toNode(container->toWorld(levelCard->getPosition() + levelCard->getBubbleDeltaPos())));
    popIn(detailBubble, {.scale = alertContainerScale()});
}

void LevelBeginAlert::hideDetailBubble() { popOut(detailBubble, {.scale = alertContainerScale()}); }

void LevelBeginAlert::startOneShotGuide() {
    if (level->getDisplayDifficulty() != LevelDifficulty::OneShot ||
        !DataManager::currentUser()->getOneShotData()->needGuide())
        return;
    // Comes after the check for need, so that only a call that really wants the tutorial uses up
    // the one chance of this dialog.
    if (std::exchange(oneShotGuideShown, true)) return;
    RoomGuideData* guide = DataManager::currentUser()->getRoomGuideData(GuideScene::OneShotLevel);
    if (!guide) return;
    guide->reset();
    guideLayer = RoomGuideLayer::create(guide);
    if (!guideLayer) return;

    // playAction refuses to start while guideLayer is set, so the end of the tutorial has to clear
    // it.
    guideLayer->dismissCallback = [this](GuideBase*) { guideLayer = nullptr; };
    guideLayer->stepChangeCallback = [this](RoomGuideStepCfg* step) { onGuideStepChange(step); };
    guideLayer->stepCompleteCallback = [this](RoomGuideStepCfg* step, Node* node) { onGuideStepComplete(step, node); };
    // Comes last, so that the callbacks are in place for a step that begins while the layer is
    // being shown.
    guideLayer->showInNode(this);
}

void LevelBeginAlert::onGuideStepChange(RoomGuideStepCfg* step) {
    if (!step || !guideLayer) return;
    const auto handOver = [this](Node* part, bool isButton) {
        part->setScale(alertContainerScale());
        guideLayer->setExtraNode(part, isButton);
    };
    const GuideType type = step->getGuideType();
    if (type == GuideType::SelectBooster && step->getGuideRoundMask()) {
        // The subtraction is unsigned. Booster1 gives 0 and the position two after it gives 2,
        // while one before it wraps to a huge number and fails the range check below.
        const auto index = static_cast<std::size_t>(step->getGuideRoundMask()->getMaskPos()) -
                           static_cast<std::size_t>(GuideMaskPos::Booster1);
        if (index < boosterItems.size()) handOver(boosterItems[index], true);
    } else if (type == GuideType::TalkAboutGoals) {
        handOver(goalPanel, false);
    } else if (type == GuideType::TalkAboutOneShot && levelCard) {
        handOver(levelCard, false);
        if (!levelCard->canShowDoubleNode()) return;
        Node* bubble =
            put(levelCard, MysteryDetailBubble::createMoreRewards2(level->getEventMultiply(), multiplierFactor()), {},
                {.from = levelCard->getAnchorPoint(), .anchor = At::Top});
        // The offset has already been through fitted, so it is added to the finished position
        // instead of being passed to put.
        bubble->setPosition(bubble->getPosition() + levelCard->getBubbleDeltaPos());
        // Lets onGuideStepComplete find this bubble again; detailBubble does not point to it.
        bubble->setTag(kOneShotDetailGuideTag);
    }
}

void LevelBeginAlert::onGuideStepComplete(RoomGuideStepCfg* step, Node* node) {
    if (!step || !node) return;
    // Boosters belong to the menu and the other parts to the container. Each must return to its
    // own parent, the card also to its former height in the drawing order.
    if (step->getGuideType() == GuideType::SelectBooster && dynamic_cast<MenuItem*>(node)) {
        takeBack(node, menu, 0);
    } else if (node == goalPanel) {
        takeBack(node, container, 0);
    } else if (node == levelCard) {
        takeBack(node, container, kCardZOrder);
        node->removeChildByTag(kOneShotDetailGuideTag);
    }
}
