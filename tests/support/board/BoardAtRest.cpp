/*
 * Waits for a board to come to rest and then compares the model with what the player sees. The
 * wait has to come first, since a view on its way would count as a fault. The check asks about the
 * whole board, then goes through the cells of the current window, and last looks for views and
 * effects that belong to nothing. A cell reports only the first fault found, and an empty list
 * means that none was found.
 */
#include "tests/support/board/BoardAtRest.h"

#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/model/search/StandingMatches.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "puzzle/view/elements/ElementNode.h"
#include "puzzle/view/tiles/TileBGLayer.h"
#include "tests/support/Game.h"
#include "tests/support/OnScreen.h"
#include "tests/support/board/Bot.h"

namespace {
constexpr int kRestFrames = 3 * 60;
// In design units.
constexpr float kTolerance = 0.5f;

// The status numbers are added because they tell in which step an element got stuck.
std::string nameOf(const Element* element) {
    return "\"" + element->createCfgString() + "\" at " + element->getTilePos().getPosString() + " (move status " +
           numeral(element->getMoveStatus()) + ", match status " + numeral(element->getMatchStatus()) + ", hit type " +
           numeral(element->getMatchInfo()->getMatchType()) + ")";
}

// Shooters may be waiting armed, and a ring keeps its steps where its ribbon ends.
bool takesHits(const Element* element) {
    // Kinds that may wait are spared the checks for being free and for the shown level in faultAt.
    const bool mayWait =
        element->isGenerator() || element->isRing() || element->isTreasure() || element->isPumpkinBox();
    return element->isClearable() && element->getLevel() > 0 && !mayWait;
}

// An opened shooter may be waiting for its targets; all else leaves with its last level.
bool isWornOut(const Element* element) {
    return element->isEmpty() && !element->isGift() && !element->isKeyGenerator() && !element->isPinata();
}

// Each layer has a level in the model and one for display, which may differ only while an
// animation runs. The first difference is told, null when there is none.
const char* faultOfLayersAt(const TilePage* tiles, TilePos cell) {
    const TileAbove* bush = tiles->getTileAboveAt(cell);
    const TileCover* cover = tiles->getTileCoverAt(cell);
    if (bush && bush->getTileAboveLevel() != bush->getTileAboveDisplayLevel()) return "the bush is shown wrongly";
    if (cover && cover->getTileCoverLevel() != cover->getTileCoverDisplayLevel()) return "the cover is shown wrongly";
    return tiles->isUnderCurtain(cell) != tiles->isUnderCurtainDisplay(cell) ? "the curtain is shown wrongly" : nullptr;
}

// What is seen of a cover. The anchor of a picture tells its quarter.
std::vector<std::pair<const SpriteFrame*, Vec2>> picturesOf(const Node* node) {
    // A hidden node hides all below it, so its children are not visited.
    if (!node || !node->isVisible()) return {};
    std::vector<std::pair<const SpriteFrame*, Vec2>> pictures;
    if (const auto* sprite = dynamic_cast<const Sprite*>(node)) {
        if (sprite->getSpriteFrame()) pictures.emplace_back(sprite->getSpriteFrame(), sprite->getAnchorPoint());
    }
    // A node's own picture comes before those of its children, in their stored order. The lists of
    // two layers are equal only with the same frames in the same order.
    for (const Node* child : node->getChildren()) {
        std::ranges::copy(picturesOf(child), std::back_inserter(pictures));
    }
    return pictures;
}

// The order matters: the view must exist and belong to this element before its place and its
// levels can be compared. Null means no fault.
const char* faultAt(const TilePageLayer* page, TilePos cell) {
    const Element* element = page->getTilePage()->getElementAt(cell);
    const ElementLayer* views = page->getElementLayer();
    const ElementNode* view = views->getElementAt(cell);
    // An empty cell must have no view either.
    if (!element) return view ? "a view without an element" : nullptr;
    if (!view || view->getElement() != element) return "no view";
    if (view->getParent() != views || !view->isVisible()) return "its view is not shown";

    // The place is worked out from the model's position and size and from the height of the view
    // layer, so a view that stopped short of its cell shows up here.
    const Vec2 place = element->getTilePos().getTilePosition(element->getWidth(), element->getHeight(),
                                                             views->getContentSize().height);
    if (view->getPosition().distance(place) > kTolerance) return "its view is off its cell";
    if (element->isStatusCleared()) return "it is cleared";
    if (isWornOut(element)) return "it has no level left";
    if (element->getDisplayLockLevel() != element->getLockLevel()) return "its lock is shown wrongly";

    // Gems and bombs must be free in any case, other elements only if they take hits. The shown
    // level is compared only for those others.
    const bool isGemOrBomb = element->isNormalElement() || element->isBomb();
    if (isGemOrBomb || takesHits(element)) {
        if (!element->isStatusExchangeable()) return "it is not free";
        if (!isGemOrBomb && element->getDisplayLevel() != element->getLevel()) return "its level is shown wrongly";
    }
    return nullptr;
}
}

bool awaitRest(Game& game, Bot& bot) {
    for (int still = 0; still < kRestFrames; ++still) {
        // Any movement starts the count again, so the 180 frames have to be still in one run.
        if (!bot.isStill()) still = 0;
        if (!bot.awaitTurn()) return false;
        game.frames(1);
    }
    // The last frame may have set something going, so the turn is awaited once more.
    return bot.awaitTurn();
}

std::vector<std::string> faultsAtRest(TilePageLayer* page) {
    std::vector<std::string> faults;
    TilePage* tiles = page->getTilePage();
    const TileBGLayer* ground = page->getTileBGLayer();
    // A second ground layer, built from the same model and not put on the stage. It shows how the
    // covers should join now, while the layer in play has been updated step by step.
    const TileBGLayer* newGround = TileBGLayer::create(tiles);
    if (StandingMatches(*tiles, tiles->getCurrentWindow()).any()) faults.emplace_back("A match stands");
    // A prop that is ready to use counts as a move, so a board without hints is no fault then.
    if (!tiles->hasMatchHints() && !page->getGameData()->hasReadyUseProp()) faults.emplace_back("There is no move");
    if (!page->getGameData()->getGoal()->isDisplayDone()) faults.emplace_back("The goals show other counts");

    for (TilePos cell : tiles->getCurrentWindow()) {
        const char* fault = faultAt(page, cell);
        if (!fault) fault = faultOfLayersAt(tiles, cell);
        // Compared only if the cell has shown no other fault.
        if (!fault && picturesOf(ground->getTileBGCoverAt(cell)) != picturesOf(newGround->getTileBGCoverAt(cell))) {
            fault = "the cover does not join its neighbours";
        }
        const Element* element = tiles->getElementAt(cell);
        if (fault) faults.push_back((element ? nameOf(element) : cell.getPosString()) + ": " + fault);
    }
    // The cells were checked from the model's side; this goes from the views. A view that the
    // layer no longer lists at its own position would be missed above.
    for (const Node* child : page->getElementLayer()->getChildren()) {
        const auto* view = dynamic_cast<const ElementNode*>(child);
        if (view && page->getElementLayer()->getElementAt(view->getTilePos()) != view) {
            faults.emplace_back("A stray view of " + nameOf(view->getElement()));
        }
    }
    // The banner waits hidden for the next combo, and may be praising the last one.
    for (const Node* child : page->getAnimationLayer()->getChildren()) {
        // Everything else on the animation layer is a leftover; a skeleton is told with its file
        // number, since its type alone would not say which one it is.
        const auto* skeleton = dynamic_cast<const UISpineAnimation*>(child);
        if (skeleton && skeleton->getFileID() == BoardSkeletons::ComboAniEn) continue;
        faults.emplace_back("Left in the air: " + onScreen::nameOf(typeid(*child)) +
                            (skeleton ? " " + numeral(skeleton->getFileID()) : ""));
    }
    return faults;
}
