#pragma once

#include "tests/playing/Gardener.h"
#include "tests/support/home/Newcomer.h"
#include "ui/buttons/MainMenuItemType.h"

#include <map>
#include <set>
#include <string>

// A player who comes back every day, and says yes to whatever is free. Each deed begins at a home screen and ends at
// one that has come to rest, where every counter must show what the player owns.
//
// With TRACE=1 every prompt is printed as it comes, and every dialog drawn the first time.
class Resident {
public:
    enum class Luck { WinsQuickly, PlaysItOut, PaysToPlayOn, Loses };

    explicit Resident(Game& game) : game(game), newcomer(game), bot(game), gardener(game) {}

    // Answers prompts and follows tutorials, also through a level.
    void settle();
    void playLevel(Luck luck);
    // All that can be paid for, in the snow room or the castle.
    void furnish();
    void tendGarden(int mostDeeds);
    // Presses a button, if the bar has it, and takes what is due in the dialog or the place behind it.
    void visit(MainMenuItemType button);
    // The same, and buys the first thing that has a price. False without the button.
    bool buyAt(MainMenuItemType button);

    // How often a dialog or a tutorial of that class has come up.
    int timesSeen(const std::string& name) const;

private:
    void act();
    void notePrompts();
    bool isAtRest() const;

    void playOn();
    void answer(quarn2d::QNAlertBase* dialog);
    void answerLoss(quarn2d::QNAlertBase* dialog);
    bool agreeTo(quarn2d::QNAlertBase* dialog);
    bool buyIn(quarn2d::QNAlertBase* dialog);
    bool openMissionBox();
    bool press(const std::string& name, const Node* owner);

    Game& game;
    Newcomer newcomer;
    Bot bot;
    Gardener gardener;

    Luck luck = Luck::WinsQuickly;
    bool wantsLevel = false;
    bool wantsToBuy = false;
    // Those on screen, by the names of their classes.
    std::set<std::string> prompts;
    std::set<std::string> drawn;
    std::map<std::string, int> seen;
};
