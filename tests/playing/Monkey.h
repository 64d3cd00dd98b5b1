#pragma once

#include "engine/base/Geometry.h"
#include "tests/support/home/Newcomer.h"

#include <random>

// Does whatever a finger, a key or a phone can do, at any moment. The game itself fails the test when it holds the
// player, misses a file or leaks. With TRACE=1 every step is printed.
class Monkey {
public:
    Monkey(Game& game, unsigned seed) : game(game), player(game), bot(game), dice(seed) {}

    // One deed, and a few frames or up to a second after it.
    void step();
    // Lets go, and plays more sensibly until a home screen stands clear of all that covered it.
    void findWayHome();

private:
    struct Deed {
        // Of a thousand.
        int share;
        const char* name;
        void (Monkey::*deed)();
    };
    static const Deed kDeeds[];

    int below(std::size_t limit) { return static_cast<int>(dice() % limit); }
    template <class List> const auto& anyOf(const List& list) { return list[below(std::size(list))]; }
    Vec2 anywhere();
    Vec2 anyButton();
    // Or a gem, or what lies or floats on the merge map.
    Vec2 anyThing();

    void pressButton();
    void fumble();
    void playOn();
    void touchScene();
    void touchBoard();
    void touchMap();
    void tap();
    void drag();
    void pinch();
    void restFinger();
    void liftRestingFinger();
    void back();
    void leaveQuitDialog();

    void glanceAway();
    void stayAway();
    void setClock();
    void switchNetwork();
    void upsetPhone();
    void loseContext();
    void quit();
    void kill();
    void startAgain();

    Game& game;
    Newcomer player;
    Bot bot;
    std::mt19937 dice;
    bool isFingerResting = false;
};
