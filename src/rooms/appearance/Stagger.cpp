/*
 * Turns a row of item actions into start times 0.2 seconds apart, with some items sharing a turn.
 */
#include "rooms/appearance/Stagger.h"

#include "engine/actions/Actions.h"
#include "engine/scene/Node.h"
#include "rooms/model/config/skins/SkinInvocationCfg.h"
#include "ui/animation/StoryUtil.h"

#include <algorithm>

FiniteAction* Stagger::Turn::of(const Node* node) const {
    return sequence({delay(wait), StoryUtil::getStorySpriteAction(action, node->getScaleX(), node->getScaleY())});
}

StorySpriteAction Stagger::actionOf(const SkinInvocationCfg* cfg, int itemID) {
    const auto found = cfg->getSpriteActions().find(itemID);
    return found != cfg->getSpriteActions().end() ? found->second : StorySpriteAction::None;
}

std::optional<Stagger::Turn> Stagger::next(StorySpriteAction action) {
    if (action != StorySpriteAction::WithPrevious) {
        previous = action;
    } else if (previous == StorySpriteAction::None) {
        return std::nullopt;
    } else {
        --step;
    }
    // Actions A, B, WithPrevious, C wait 0, 0.2, 0.2 and 0.4. After a stepBack the count can fall
    // to -1, which the maximum turns into no wait.
    return Turn{previous, std::max(step++, 0) * kStepTime};
}
