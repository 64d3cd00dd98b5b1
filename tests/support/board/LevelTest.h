#pragma once

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/scene/GameLayer.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "tests/support/board/Bot.h"
#include "tests/support/board/TextBoard.h"

// The fixture of tests inside a level: the game has started for a player beyond all tutorials, and a bot stands by.
class LevelTest : public GameTest {
protected:
    void SetUp() override {
        prepare(SamplePlayer::Regular);
        start();
    }

    // A play of a board without entry tiles, on which nothing is left to chance. A bomb somewhere keeps it from being
    // reshuffled.
    static GameData* closedBoard(std::string_view board, LevelRules rules = {}, int levelID = 99) {
        std::string text;
        for (const LevelText::Words& row : LevelText::rowsOf(board)) {
            for (std::string cell : row) {
                if (rules.legend.contains(cell)) cell = rules.legend.at(cell);
                const std::size_t at = cell.find('@');
                if (at == cell.npos && cell != "#" && cell != "===") cell += "@3";
                if (at != cell.npos && !std::isdigit(cell[at + 1])) cell.insert(at + 1, "3");
                text += cell + ' ';
            }
            text.back() = '\n';
        }
        return GameData::create(textLevel(text, rules, levelID).get(), nullptr);
    }

    TilePageLayer* page() const { return bot.page(); }
    TilePage* tiles() const { return page()->getTilePage(); }
    GameData* play() const { return bot.play(); }
    ElementNode* viewAt(TilePos cell) const { return page()->getElementLayer()->getElementAt(cell); }
    int left(GoalID goal) const { return play()->getGoal()->getGoalItem(goal)->getNum(); }

    std::string boardAtRest() {
        bot.awaitTurn();
        return boardText(*tiles());
    }

    Bot bot{*this};
};
