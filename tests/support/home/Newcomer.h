#pragma once

#include "tests/support/board/Bot.h"

class Game;
class GuideBase;
class LevelGuideLayer;
class MainLayerBase;
class Node;
namespace quarn2d {
class QNAlertBase;
}

// A player who does what the screen suggests: hears the story, follows the tutorials, builds what can be paid for,
// plays a level when nothing can, and closes whatever else turns up.
class Newcomer {
public:
    explicit Newcomer(Game& game) : game(game), bot(game) {}

    // Otherwise a level is taken as won after one move.
    bool playsLevelsOut = false;

    // Looks at the screen, touches it if there is something to do, and lets a moment pass.
    void act();
    // False for a button that is off, or still on its way.
    bool press(Node* button);

private:
    void follow(GuideBase* guide);
    void followOnBoard(LevelGuideLayer* guide);
    bool chooseSkin();
    void answer(quarn2d::QNAlertBase* dialog);
    void playLevel();
    void furnish(MainLayerBase* home);

    Game& game;
    Bot bot;
    bool triesButtons = false;
};
