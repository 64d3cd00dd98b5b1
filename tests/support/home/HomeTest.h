#pragma once

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "home/scene/MainLayer.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "tests/support/Game.h"
#include "ui/home/MainTaskType.h"

// The game in a main room, without the pop-ups that would greet the player there.
class HomeTest : public GameTest {
protected:
    using Type = MainMenuItemType;
    using GameTest::GameTest;

    static MainLayer* home() { return find<MainLayer>(); }
    static MainButtonLayer* bar() { return home()->getButtonLayer(); }
    template <class Item = MainMenuItem> static Item* button(Type type) {
        return dynamic_cast<Item*>(bar()->getItem(type));
    }

    // A player in the castle's first room, who has won the levels before this one.
    void prepareAtLevel(int levelID, const std::function<void()>& more = nullptr);
    void startAtHome();
    // While the main room is still on its way.
    void awaitWithoutGreetings();
    static int coins();
    // On the counter, which coins reach when they land.
    static int shownCoins();
    // Runs those of the tasks that are due, on whichever main screen is shown.
    static void queue(const std::vector<MainTaskType>& types);
    static bool tasksAreDone();
    void awaitBar();
    // Once the bar has arrived.
    void press(Type type);
    using Game::press;
};
