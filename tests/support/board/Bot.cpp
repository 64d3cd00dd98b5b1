/*
 * Plays levels the way a player does, with touches on the running scene. A move waits for the
 * turn, sends tutorials away, takes one of the page's hints and taps or swaps; the ways to win and
 * to lose repeat that until the play has ended. Scene, page and play are looked up afresh at each
 * use, and are null while no level is running. A share of mischief mixes in random swaps and
 * hammers, also while the board is still moving.
 */
#include "tests/support/board/Bot.h"

#include "app/LoadingTransitionScene.h"
#include "app/SceneParam.h"
#include "data/player/Prop.h"
#include "engine/base/Random.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "guide/LevelGuideLayer.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/model/records/MatchHintGroup.h"
#include "puzzle/scene/GameLayer.h"
#include "puzzle/scene/GoalLayer.h"
#include "puzzle/scene/ToolLayer.h"
#include "puzzle/scene/ToolMenuItem.h"
#include "puzzle/view/elements/ElementNode.h"
#include "tests/support/board/TextBoard.h"

namespace {
// Keeps a level that cannot be won from running forever; the test fails instead.
constexpr int kMostMoves = 1500;
// One move in so many is any that is possible, so that the best one cannot keep the bot in a corner of the board.
constexpr int kWhim = 3;
constexpr PropID kHammers[] = {PropID::Hammer, PropID::HammerCross, PropID::HammerColor};

// The list must not be empty, or the upper bound would be -1.
template <class List> auto anyOf(const List& list) { return list[randomInt(0, static_cast<int>(std::size(list)) - 1)]; }
}

void Bot::open(int levelID) { open(GameData::create(levelID, nullptr)); }

void Bot::open(std::string_view board, const LevelRules& rules) {
    // A number that has no tutorial.
    constexpr int kLevelID = 99;
    open(GameData::create(textLevel(board, rules, kLevelID).get(), nullptr));
}

void Bot::open(GameData* play) {
    enter(play);
    awaitFreeTurn();
}

void Bot::enter(GameData* wanted) {
    // Keeps the play alive until the scene change is over, since the wait below compares with it.
    RefPtr<GameData> held = wanted;
    Director::sharedInstance()->replaceScene(LoadingTransitionScene::create(SceneParamPuzzle::create(wanted)));
    // The transition must be over too, not just the new scene in place.
    game.until([&] { return play() == wanted && !Director::sharedInstance()->getTransition(); }, "the level");
}

GameLayer* Bot::scene() const {
    const Scene* running = Director::sharedInstance()->getRunningScene();
    // The level's layer is expected as the first child; in any other scene the cast gives null.
    return running ? dynamic_cast<GameLayer*>(running->getChildren().front()) : nullptr;
}

TilePageLayer* Bot::page() const { return scene() ? scene()->getCurrentPage() : nullptr; }

GameData* Bot::play() const { return scene() ? scene()->getGameData() : nullptr; }

bool Bot::isStill() const {
    // The page is asked for first, which guards the calls after it when no level is running.
    return page() && !page()->isRepairingOrActioning() && !page()->getClearController()->isSingleFlying() &&
           !page()->isOperatedByPlayer();
}

// Failure and bonus end the play at once. Completed alone does not: with another page or check
// point to come, the level goes on.
bool Bot::hasEnded() const {
    if (!play()) return false;
    const GameStatus status = play()->getStatus();
    const TilePage* tiles = play()->currentTilePage();
    return status == GameStatus::Failed || status == GameStatus::Bonus ||
           (status == GameStatus::Completed && play()->getGoal()->isCompleted() && play()->isLastPage(tiles) &&
            tiles->isLastCheckPoint());
}

// The page searches for a move once it has nothing else to do.
bool Bot::awaitTurn() {
    // A tutorial counts as a turn even without hints, otherwise awaitFreeTurn would never get to
    // dismiss it.
    auto isMyTurn = [this] {
        return isStill() && play()->getStatus() == GameStatus::Playing && !page()->isLock() &&
               !play()->isOutOfMoves() && !play()->getGoal()->isCompleted() &&
               (page()->getTilePage()->hasMatchHints() || play()->hasReadyUseProp() || scene()->getLevelGuide());
    };
    game.until([&] { return hasEnded() || isMyTurn(); }, "the player's turn");
    return !hasEnded();
}

bool Bot::awaitFreeTurn() {
    // Another tutorial may follow the one dismissed, so the turn is awaited again after a frame.
    while (awaitTurn()) {
        if (!scene()->getLevelGuide()) return true;
        scene()->getLevelGuide()->dismiss();
        game.frames(1);
    }
    return false;
}

// False only when the play has ended. True does not promise a move: it is also the answer when
// there are no hints.
bool Bot::move() {
    if (!awaitFreeTurn()) return false;
    if (randomFloat(0, 1) < mischief) {
        misbehave();
        // The stray act may have set off a cascade or ended the play, so the turn has to come
        // round again before hints are read.
        if (!awaitTurn()) return false;
    }

    page()->getTilePage()->checkMovable();
    const RefVector<MatchHint>& hints = page()->getTilePage()->getMatchHints()->getMatchHints();
    if (hints.empty()) return true;
    // One time in three any hint is taken, otherwise the first in the list.
    const MatchHint* hint = randomInt(1, kWhim) == 1 ? anyOf(hints) : hints.front();
    const TilePos from = hint->getMatchElement()->getTilePos();
    hint->getHintType() == HintType::BombTap ? tap(from) : swap(from, hint->getExchangedTile()->getTilePos());

    // This time the bot interferes 1 to 60 frames after its move, while things may still fall.
    // More than two moves must be left, as a stray swap may cost one as well.
    if (randomFloat(0, 1) < mischief && play()->getMoves() > 2) {
        game.frames(randomInt(1, 60));
        if (!hasEnded()) misbehave();
    }
    return true;
}

void Bot::misbehave() {
    const TilePos cell = randomCell();
    // A hammer is tried one time in four; if it is still locked, a swap follows instead. The
    // neighbour may be a hole or lie off the board.
    if (randomInt(1, 4) == 1 && useHammer(anyOf(kHammers), cell)) return;
    swap(cell, cell.step(anyOf(kTileSides)));
}

TilePos Bot::randomCell() const {
    // Cut to the bounds of the page, so that the cell is on the board and in view.
    const TileArea window = page()->getTilePage()->getCurrentWindow().within(page()->getTilePage()->getBounds());
    return {randomInt(window.first.row, window.last.row), randomInt(window.first.col, window.last.col)};
}

void Bot::win() {
    awaitTurn();
    for (int count = 0; count < kMostMoves; ++count) {
        // Moves never run short: with 4 left and goals open, there are 9. Once the goals are met
        // nothing is added.
        if (play()->getMoves() < 5 && !play()->getGoal()->isCompleted()) play()->addMoves(5);
        if (move()) continue;
        // No further move means that the play has ended, and only completed goals make that a win.
        EXPECT_TRUE(play()->getGoal()->isCompleted()) << "The bot has lost:" << boardText(*page()->getTilePage());
        return;
    }
    std::string wanted;
    for (const GoalItem* item : play()->getGoal()->getItems()) {
        if (item->isCompleted()) continue;
        wanted += " " + std::to_string(item->getNum()) + " of goal " + std::to_string(static_cast<int>(item->getID()));
    }
    ADD_FAILURE() << "The bot cannot get" << wanted << ":" << boardText(*page()->getTilePage());
}

void Bot::winQuickly() {
    // One true move is made and counted first; only then are the goals met by hand.
    if (!move()) return;
    game.until([this] { return play()->isUserMoved(); }, "the move to count");
    for (GoalItem* item : play()->getGoal()->getItems()) {
        // Collects just what is still missing, for the count and for the shown number alike, so
        // that both reach zero together.
        item->collectNum(item->getNum());
        item->collectDisplayNum(item->getDisplayNum());
        if (auto* flowers = dynamic_cast<FlowerGoalItem*>(item)) flowers->setFlowerElementNum(0);
    }
    game.until([this] { return hasEnded(); }, "the win");
}

void Bot::lose() {
    awaitTurn();
    while (play()->getMoves() > 1) play()->moveOneStep(true);
    scene()->getGoalLayer()->updateGoalMoves();
    // No mischief here, as a stray swap could use up the last move. The usual share is put back
    // below.
    const float usual = std::exchange(mischief, 0);
    // No cascade is to be lucky enough: meanwhile one goal asks for far more, and afterwards for one at least.
    constexpr int kOutOfReach = 1000;
    const RefPtr<GoalItem> goal = play()->getGoal()->getItems().front();
    // A negative count raises the goal instead.
    const auto lower = [&goal](int count) {
        goal->collectNum(count);
        goal->collectDisplayNum(count);
    };
    // A goal of 12 now asks for 1012. If the last move takes 5, 1007 are left, and 7 after the
    // 1000 are taken off again. Had it taken all 12, the goal would be met, so one more is asked
    // for.
    lower(-kOutOfReach);
    // Goes on until the play has ended, since a call may return true without having moved.
    while (move()) {
    }
    lower(kOutOfReach);
    if (play()->getGoal()->isCompleted()) lower(-1);
    mischief = usual;
    EXPECT_EQ(play()->getStatus(), GameStatus::Failed) << "The bot has won with its last move";
}

// Only the gesture is made: press, drag, lift. Whether the elements change places is up to the
// game.
void Bot::swap(TilePos from, TilePos to) {
    const Vec2 target = page()->getTileWorldPosition(to);
    game.press(page()->getTileWorldPosition(from));
    game.move(target);
    game.lift();
}

void Bot::tap(TilePos cell) { game.tapAt(page()->getTileWorldPosition(cell)); }

// False when the hammer is locked, with nothing touched. True means that button and cell were
// tapped, not that anything was hit.
bool Bot::useHammer(PropID hammer, TilePos cell) {
    ToolMenuItem* button = scene()->getToolLayer()->getButton(hammer);
    if (!button->getProp()->isUnlock()) return false;
    // With none in stock one is given first, so that the tap on the button has a hammer to pick
    // up.
    if (button->getProp()->getNum() == 0) button->getProp()->reward(1);
    game.tapAt(Game::middleOf(button));
    tap(cell);
    return true;
}
