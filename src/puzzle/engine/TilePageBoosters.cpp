/*
 * Puts the used boosters and the rewards of a winning streak on the board. For a booster, gems are
 * picked, lit and marked as Combining, and after kBoosterAddTime changeElementToBomb swaps each
 * for its bomb; the page is locked for that time. Streak rewards are handed to an animation, and
 * at the start of a game the status stays Busy until onStreakWinRewardsAdded is called.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "app/sound/SoundManager.h"
#include "data/events/streak/StreakWinStageCfg.h"
#include "data/events/streak/StreakWinType.h"
#include "data/player/Prop.h"
#include "engine/actions/Actions.h"
#include "framework/core/QNRandom.h"
#include "puzzle/effects/AnimationController.h"
#include "puzzle/engine/GemPicker.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/Booster.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "ui/words/Timing.h"

namespace {
constexpr UISpineAnimationID kLight{447};
constexpr float kLightTime = 0.83f;
constexpr int kLightZOrder = 5;

// This level is laid out around its first two boosters.
constexpr int kLevelWithBoosterCells = 31;
constexpr TilePos kBoosterCells[] = {{3, 2}, {2, 8}};

std::vector<BombType> bombsOf(const Booster* booster) {
    using enum BombType;
    switch (booster->getProp() ? booster->getProp()->getID() : PropID::None) {
    case PropID::BoosterRowCol:
        return quarn2d::QNRandom::randomBool() ? std::vector{Row, Column} : std::vector{Column, Row};
    case PropID::BoosterBomb:
        return {Area};
    case PropID::BoosterRainbow:
        return {Rainbow};
    case PropID::BoosterSingle:
        return {Single};
    case PropID::BoosterRowOrCol:
        return {quarn2d::QNRandom::randomBool() ? Row : Column};
    case PropID::BoosterRainbowAndSingle:
        return {Rainbow, Single};
    default:
        return {};
    }
}

// All of them, or none.
RefVector<ElementNode> gemsOnBoosterCells(const TilePageLayer& page) {
    const GameData* play = page.getGameData();
    if (play->getLevelID() != kLevelWithBoosterCells || !play->isFirstPage(page.getTilePage())) return {};
    RefVector<ElementNode> gems;
    for (TilePos cell : kBoosterCells) {
        ElementNode* node = page.getElementLayer()->getElementAt(cell);
        if (!GemPicker::isLooseGem(node)) return {};
        gems.append(node);
    }
    return gems;
}
}

bool TilePageLayer::addUsedBoosterToGame(const RefVector<Booster>& boosters, bool spareDesigned) {
    if (boosters.empty()) return false;
    // Empty on other levels, or when a cell holds no loose gem; the picker then draws from the
    // page, otherwise from these gems alone.
    const RefVector<ElementNode> fixed = gemsOnBoosterCells(*this);
    GemPicker gems = fixed.empty() ? GemPicker(*this, spareDesigned) : GemPicker(fixed);

    bool hasPlaced = false;
    for (Booster* booster : boosters) {
        const std::vector<BombType> bombs = bombsOf(booster);
        std::size_t placed = 0;
        for (; placed < bombs.size() && gems.size() > 0; ++placed) {
            // On the fixed cells the first bomb of a booster takes the first gem left and a second
            // bomb any other: with BoosterRainbowAndSingle the Rainbow is placed first.
            lightAndChange(placed == 0 && !fixed.empty() ? gems.takeFirst() : gems.takeAny(), bombs[placed]);
        }
        // A booster without bombs would pass the second test with 0 == 0; the first sends it to
        // the branch that marks it as not used.
        if (placed > 0 && placed == bombs.size()) {
            hasPlaced = true;
        } else {
            booster->setIsUsed(false);
        }
    }

    if (hasPlaced) {
        lock();
        SoundManager::playEffect(SoundEffect::BoosterUse);
        runAfter(this, kBoosterAddTime, [this] { unlock(); })->setTag(kBoosterAddActionTag);
    }
    clearHints();
    return hasPlaced;
}

void TilePageLayer::lightAndChange(ElementNode* node, BombType bomb) {
    showBoosterLight(node);
    // The reference keeps the gem alive through the delay. It may have fallen or been taken by
    // then, which changeElementToBomb checks.
    runAfter(this, kBoosterAddTime, [this, node = RefPtr(node), bomb] { changeElementToBomb(node, bomb); });
}

void TilePageLayer::showBoosterLight(ElementNode* node) {
    if (!node) return;
    // Marks the gem as spoken for; changeElementToBomb accepts this status as waiting and clears
    // it on the bomb.
    node->getElement()->setStatus(MatchStatus::Combining);
    // The light hangs in the container, not in the element layer, so its place goes through world
    // coordinates.
    const Vec2 place = container->toNode(elementLayer->toWorld(node->getPosition()));
    UISpineAnimation* light = addSkeleton(container, BoardSkeletons::BoosterAni, place, kLightZOrder);
    if (!light) return;
    playAndRemove(light, kLight, kLightTime);
    light->update(0);
}

bool TilePageLayer::checkUnaddedBooster() {
    if (levelGuide || addBoostersPending || gameData->getUsedBooster().empty() || gameData->isReadyConsumeBooster())
        return false;
    const bool hasPlaced = addUsedBoosterToGame(gameData->getUsedBooster(), false);
    // Called whatever the result, as the boosters get one attempt.
    gameData->readyConsumeBooster();
    return hasPlaced;
}

void TilePageLayer::addPendingBoosters() {
    clearHints();
    const bool hasPlaced = addUsedBoosterToGame(gameData->getUsedBooster(), false);
    gameData->readyConsumeBooster();
    // The page has been locked since the end of the tutorial.
    if (!hasPlaced) return unlock();
    gameData->setStatus(GameStatus::Busy);
    runAfter(this, kBoosterAddTime, [this] { resumeIfBusy(); });
}

void TilePageLayer::resumeIfBusy() {
    // A status other than Busy was set by something else in the meantime and must stand.
    if (gameData->getStatus() == GameStatus::Busy) gameData->setStatus(GameStatus::Playing);
}

bool TilePageLayer::checkStreakWinChallenge(bool spareDesigned) {
    const StreakWinStageCfg* stage = gameData->getStreakWinStageCfg();
    if (!stage) {
        gameData->streakWinRewardsAdded();
        return false;
    }
    GemPicker gems(*this, spareDesigned);
    // All rewards or none: with three rewards and two gems nothing is given, and the rewards are
    // not reported as added, so a later call can try again.
    if (gems.size() < stage->getRewards().size()) return false;

    const RefVector<ElementNode> targets = gems.take(stage->getRewards().size());
    if (gameData->getStreakWinType() == StreakWinType::RoyalGift) {
        animationController->playStreakWinRoyalGiftAnim(targets);
    } else {
        animationController->playStreakWinMagicGiftAnim(targets);
    }
    clearHints();
    gameData->streakWinRewardsAdded();
    return true;
}

bool TilePageLayer::checkUnaddedStreakWinRewards() {
    // The attempt comes last, since it changes the game status and starts the animation.
    if (levelGuide || gameData->isAddedStreakWinRewards() || !addStreakWinRewardsAfterStartGame()) return false;
    checkStreakWinPending = false;
    return true;
}

// The wait is set up first, since a gift that cannot be shown reports its end at once.
bool TilePageLayer::addStreakWinRewardsAfterStartGame() {
    const GameStatus before = gameData->getStatus();
    gameData->setStatus(GameStatus::Busy);
    onStreakWinRewardsAdded = [this] { resumeIfBusy(); };
    if (checkStreakWinChallenge(false)) return true;
    // No animation is going to report its end, so the status is put back here.
    gameData->setStatus(before);
    return false;
}
