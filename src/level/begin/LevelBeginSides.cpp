/*
 * Surrounds the dialog with the girl after a loss and the hanging signs of the win streak and the
 * race. addSideNodes decides which of them appear and records for each sign where it rests, enters
 * from and leaves to. showSideNodes and hideSideNodes then move whatever was recorded, so they
 * need no knowledge of the events.
 */
#include "level/begin/LevelBeginAlert.h"

#include "data/DataManager.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "engine/controls/Menu.h"
#include "events/competitive/race/parts/RaceRankingNode.h"
#include "events/streak/StreakGiftAlert.h"
#include "level/SideFigure.h"
#include "level/begin/LevelStreakWinNode.h"
#include "puzzle/model/play/GameData.h"
#include "ui/actions/Slides.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr float kStreakSignX = 1008.5f;
constexpr float kStreakSignDrop = 340;
constexpr float kShortRope = 250;
constexpr float kLongRope = 423;

float girlDistance(bool oneShot) {
    if (!oneShot)
        return byShape({{R1620x2160, 700}, {R1620x2880, 716}, {R1620x3240, 730}, {R1620x3506, 750}, {R1620x3888, 800}});
    return byShape({{R1620x2160, 700},
                    {R1620x2430, 730},
                    {R1620x2700, 710},
                    {R1620x2880, 730},
                    {R1620x3240, 740},
                    {R1620x3506, 760},
                    {R1620x3888, 800}});
}

// A distance to the left of the middle: addSideNodes negates it.
float raceSignDistance() {
    return byShape({{R1620x2160, 1029.5f},
                    {R1620x2430, 1104.5f},
                    {R1620x2700, 1029.5f},
                    {R1620x2880, 1089.5f},
                    {R1620x3240, 1142.5f},
                    {R1620x3506, 1142.5f},
                    {R1620x3888, 1142.5f}});
}

// An open race is not enough; the player must also be in a round that has not expired.
bool isRacing() {
    const RaceChallenge* race = DataManager::currentUser()->getRaceChallenge();
    return race->isOpen() && !race->isExpired() && race->isInRaceRound();
}

}

void LevelBeginAlert::addSideNodes() {
    const float top = getContentSize().height;
    const bool racing = isRacing();
    // The race's sign replaces the girl, so another try during a race shows the sign alone.
    if (isRetry() && !racing) {
        const bool oneShot = level->getDisplayDifficulty() == LevelDifficulty::OneShot;
        failGirl = SideFigure::putDefeated(this, oneShot, girlDistance(oneShot));
        failGirl->addTouchBlocks(this);
    }
    if (DataManager::currentUser()->getStreakWinChallenge()->isOpenAndActive()) {
        Node* sign = LevelStreakWinNode::create([this](MenuItem*) { streakWinAction(); });
        // Hung in a menu of its own, because this sign can be tapped. Hanging comes before the
        // record below, which needs the final position and the scaled height.
        hang(putMenu(this), sign, kStreakSignX);
        signs.push_back({sign, sign->getPosition(), sign->getPositionY() + fitted(kStreakSignDrop),
                         top + sign->getBoundingBox().size.height / 2});
    }
    if (Node* sign = racing ? RaceRankingNode::create() : nullptr) {
        hang(this, sign, -raceSignDistance());
        const float aboveWindow = top + sign->getBoundingBox().size.height / 3;
        // The race's sign comes from the same height to which it leaves, unlike that of the
        // streak, which enters from a fixed distance above its place.
        signs.push_back({sign, sign->getPosition(), aboveWindow, aboveWindow});
        // Keeps the dialog's window in front of the race's sign where they overlap.
        container->setZOrder(sign->getZOrder() + 1);
    }
}

void LevelBeginAlert::hang(Node* parent, Node* sign, float x) {
    const float scale = alertContainerScale();
    const float rope = DeviceUtil::isLevelBeginLongRope() ? kLongRope : kShortRope;
    // Place and size follow the window's scale. At 0.8 the short rope of 250 hangs the sign 200
    // below the top edge.
    put(parent, sign, {x * scale, -rope * scale}, {.from = At::Top, .anchor = At::Top, .scale = scale});
    addTouchBlock(sign);
}

void LevelBeginAlert::showSideNodes() {
    if (failGirl) failGirl->enter();
    for (const Sign& sign : signs) {
        // slideIn gets the way from the resting place, while slideOut below gets the place to
        // reach.
        slideIn(sign.node, sign.place, {0, sign.entersFrom - sign.place.y});
        sign.node->setOpacity(0);
        sign.node->runAction(fadeIn(0.3f));
    }
}

void LevelBeginAlert::hideSideNodes() {
    if (failGirl) failGirl->leave();
    for (const Sign& sign : signs) {
        slideOut(sign.node, sign.place, {sign.place.x, sign.leavesTo});
        // Closing may cut into the fade of the entrance, so the sign starts from full opacity. It
        // is gone after 0.2 + 0.1 = 0.3 seconds.
        sign.node->setOpacity(255);
        sign.node->runAction(sequence({delay(0.2f), fadeOut(0.1f)}));
    }
}

void LevelBeginAlert::streakWinAction() {
    pushAlert(StreakGiftAlert::createFor(DataManager::currentUser()->getStreakWinChallenge()->getType()));
}
