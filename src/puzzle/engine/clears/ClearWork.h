#pragma once

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "puzzle/effects/AnimationController.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/view/BlastTimes.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "puzzle/view/elements/ElementNode.h"

#include <concepts>
#include <functional>

// What all clears are written with: the parts of their page, timed steps, and the ways in which a clear ends. A topic
// derives from it and keeps nothing of its own, so it is made wherever it is needed:
//
//     run({delay(wait), step(&LayerClears::clearTileCover, cell, false), step(&ElementNode::runHiddenAction, node)});
class ClearWork {
public:
    explicit ClearWork(ClearController& controller) : controller(controller) {}

    // The element leaves the board and its cell is refilled. The second leaves the view to its flight or its exit.
    void didClearNormalElement(ElementNode* node) const { removeClearedElement(node, true); }
    void didClearElementButKeepNode(ElementNode* node) const { removeClearedElement(node, false); }
    void removeClearedElement(ElementNode* node, bool removeNode) const;
    // For one without a view.
    void removeClearedElement(Element* element) const;
    // True when something is on its way to the cell, or has left it.
    bool repair(TilePos cell) const;
    void repairCellsOf(const Element* element) const;
    // Looks for a match around a view that has stayed.
    void checkElementAfterClear(ElementNode* node) const { page().checkMatchingByRepaired(node); }

protected:
    using Effects = AnimationController;

    // An element that has outlasted a hit, and does not fall, is looked at for a match so much later.
    static constexpr float kMatchAgainDelay = 0.5f;

    TilePageLayer& page() const { return *controller.pageLayer; }
    TilePage& board() const { return *controller.tilePage; }
    GameData& play() const { return *controller.gameData; }
    Goal& goal() const { return *play().getGoal(); }
    ClearRegistry& registry() const { return controller.registry; }
    ElementLayer& views() const { return *page().getElementLayer(); }
    TileBGLayer& ground() const { return *page().getTileBGLayer(); }
    TileAboveLayer& overlays() const { return *page().getTileAboveLayer(); }
    AnimationLayer& flights() const { return *page().getAnimationLayer(); }
    Effects& effects() const { return *page().getAnimationController(); }

    // The middle of a cell on the element layer.
    Vec2 positionOf(TilePos cell) const { return cell.getTilePosition(views().getContentSize().height); }
    bool isOverlaid(TilePos cell) const;
    // A pinata, a key or a pumpkin has been shot at it, and will take its place.
    static bool isAwaitingProduct(const Element* element);
    // It may move and match again.
    static void setFree(Element* element);
    static void playVibrationEffect() { SoundManager::playMatchVibration(); }

    // A call as a step of a sequence. It keeps the objects among its arguments alive, and is left out once the page has
    // gone. An operation of a topic, or of the effects, needs no object.
    template <class Function, class... Arguments> FiniteAction* step(Function function, Arguments... arguments) const {
        return call([owner = RefPtr(&controller), function, ... held = Held<Arguments>(arguments)] {
            if (owner->pageLayer) std::invoke(function, held...);
        });
    }
    template <class Topic, class Result, class... Parameters, class... Arguments>
    requires std::constructible_from<Topic, ClearController&> FiniteAction*
    step(Result (Topic::*operation)(Parameters...) const, Arguments... arguments) const {
        return step(std::mem_fn(operation), Topic(controller), arguments...);
    }
    template <class... Parameters, class... Arguments>
    FiniteAction* step(void (Effects::*effect)(Parameters...), Arguments... arguments) const {
        return effects().createAnimation(effect, arguments...);
    }
    // Null steps are skipped.
    void run(std::initializer_list<FiniteAction*> steps) const {
        page().runAction(tagged(TilePageLayer::kHitActionTag, sequence(steps)));
    }
    template <class... Call> void after(float seconds, Call... what) const { run({delay(seconds), step(what...)}); }

    ClearController& controller;

private:
    template <class T> using Held = std::conditional_t<std::is_pointer_v<T>, RefPtr<std::remove_pointer_t<T>>, T>;
};
