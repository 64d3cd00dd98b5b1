/*
 * Keeps one bubble for the boxes of a screen and remembers which box it belongs to. A tap goes
 * through select(), and where that answers true the caller follows with show().
 */
#include "events/competitive/race/parts/RaceBoxPeek.h"

#include "data/events/race/RaceRoundCfg.h"
#include "events/competitive/race/parts/RaceChallengeBoxBubble.h"
#include "ui/words/Words.h"

bool RaceBoxPeek::select(const Node* box) {
    playButtonSound();
    // hide() forgets the box at once, while the bubble stays visible as it fades. A visible bubble
    // without a selected box is therefore one on its way out.
    if (box == selectedBox || (!selectedBox && isVisible())) {
        hide();
        return false;
    }
    selectedBox = box;
    return true;
}

void RaceBoxPeek::show(Node* parent, const Vec2& foot, const RaceRoundCfg* round, int place, int z) {
    if (!round) return;
    const RaceBoxCfg* box = round->getRewardBox(place);
    const RefVector<Reward> rewards = box ? box->getRewards() : RefVector<Reward>();
    // The bubble is made once and then refilled, so parent and z count only on the first call.
    if (bubble) {
        bubble->setRewards(rewards);
    } else {
        bubble = put(parent, RaceChallengeBoxBubble::create(rewards, false), {}, {.anchor = At::Bottom, .z = z});
    }
    bubble->setPosition(foot);
    popIn(bubble);
}

void RaceBoxPeek::hide() {
    if (!isVisible()) return;
    selectedBox = nullptr;
    popOut(bubble);
}

bool RaceBoxPeek::isVisible() const { return bubble && bubble->isVisible(); }
