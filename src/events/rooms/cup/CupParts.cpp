/*
 * Holds the small helpers that the cup's pieces share: access to the challenge, a level number
 * that copes with a missing config, one-shot skeletons and the coin bubble.
 */
#include "events/rooms/cup/CupParts.h"

#include "data/DataManager.h"
#include "data/events/challenge/TCCupCfg.h"
#include "data/player/UserData.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

TreasureChallenge* cup::challenge() { return DataManager::currentUser()->getTreasureChallenge(); }

int cup::levelOf(const TCCupCfg* cfg) { return cfg ? static_cast<int>(cfg->getLevel()) : 0; }

UISpineAnimation* cup::playOnce(Node* parent, UISpineFileID file, UISpineAnimationID animation, int z) {
    UISpineAnimation* skeleton = putSkeleton(parent, file, {}, {.z = z});
    if (skeleton) skeleton->setAnimation(animation, false);
    return skeleton;
}

// The bubble comes back without a parent and with an empty label, so the caller has to add node
// and set the number.
cup::CoinBubble cup::CoinBubble::create(float coinY) {
    Sprite* bubble = frame("CupChallengeAlert/CoinBG.png");
    put(bubble, frame("CupChallengeAlert/Coin.png"), {-94.5f, coinY});
    return {bubble, put(bubble, literal("", {.font = kNumberFont, .size = 70, .color = {183, 87, 40}}), {56, -6})};
}
