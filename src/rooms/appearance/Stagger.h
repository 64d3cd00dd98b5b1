#pragma once

#include "ui/animation/StorySpriteAction.h"

#include <optional>

class FiniteAction;
class Node;
class SkinInvocationCfg;

// Hands out the turns of items that move one after another.
class Stagger {
public:
    static constexpr float kStepTime = 0.2f;

    struct Turn {
        StorySpriteAction action;
        float wait;

        // The wait, and then the action at the scale that the node has.
        FiniteAction* of(const Node* node) const;
    };

    // None for an item without one.
    static StorySpriteAction actionOf(const SkinInvocationCfg* cfg, int itemID);

    // Nothing for an item that is to go with the one before it, where there is none.
    std::optional<Turn> next(StorySpriteAction action);
    // The turn just handed out takes no time.
    void stepBack() { --step; }
    int getStep() const { return step; }

private:
    int step = 0;
    StorySpriteAction previous = StorySpriteAction::None;
};
