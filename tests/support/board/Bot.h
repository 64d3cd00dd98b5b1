#pragma once

#include "data/player/PropID.h"
#include "puzzle/model/board/TilePos.h"
#include "sample/packer/LevelText.h"
#include "tests/support/Game.h"

class GameData;
class GameLayer;
class TilePageLayer;

// Plays whatever level is on screen, by touch, as a player who always takes the hint.
//
//     Bot bot(*this);
//     start();
//     bot.open(3);          // or by the home screen's buttons, as a player does
//     bot.win();
//     await<LevelSuccessAlert>();
//
// It sends a level's tutorial away; a Newcomer follows it.
class Bot {
public:
    explicit Bot(Game& game) : game(game) {}

    // From any scene straight into a level, up to the player's first turn. A board is written as LevelText.h tells.
    void open(int levelID);
    void open(std::string_view board, const LevelRules& rules = {});
    void open(GameData* play);
    // The same, only up to the moment at which the level's scene is there.
    void enter(GameData* play);

    // Plays until the whole goal is met, and is given moves when they run short. The banner follows.
    void win();
    // The same in one move: the goal is taken as met. For tests of what follows a level.
    void winQuickly();
    // Makes its next move the last, and one that does not win. The offer to play on follows.
    void lose();

    // Waits until the board is at rest and takes touches. False when the play has ended instead.
    bool awaitTurn();
    // Waits for its turn and makes a move, without waiting for what comes of it. False when the play has ended.
    bool move();
    // The share of its moves before which it does something unwise: a swap that matches nothing, a hammer, a touch
    // into a cascade.
    float mischief = 0;

    // In the part of the board that is on screen.
    TilePos randomCell() const;
    // Single touches, at once.
    void swap(TilePos from, TilePos to);
    void tap(TilePos cell);
    // It is given the hammer if the player has none. False when that is still locked.
    bool useHammer(PropID hammer, TilePos cell);

    // Null while no level is on screen.
    GameLayer* scene() const;
    TilePageLayer* page() const;
    GameData* play() const;
    // Nothing moves on the board in this frame, and nothing is about to.
    bool isStill() const;

private:
    bool hasEnded() const;
    bool awaitFreeTurn();
    void misbehave();

    Game& game;
};
