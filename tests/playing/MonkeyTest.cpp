#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "engine/controls/MenuItem.h"
#include "engine/scene/Director.h"
#include "settings/QuitGameAlert.h"
#include "tests/support/Game.h"
#include "tests/support/Newcomer.h"
#include "tests/support/Trial.h"

#include <cstdlib>
#include <random>

namespace {

constexpr int kSteps = 400;
// Each with other events and sales.
constexpr const char* kDates[] = {TestClock::kStart, "2025-02-13 23:00", "2025-10-30 09:00", "2025-12-24 18:00",
                                  "2026-11-26 12:00"};

// Does whatever a finger, a key or a phone can do, at any moment. The game itself fails the test when it holds the
// player, misses a file or leaks. With TRACE=1 every step is printed.
class Monkey {
public:
    Monkey(Game& game, unsigned seed) : game(game), player(game), dice(seed) {}

    void step() {
        // Its other button ends the program.
        if (Game::find<QuitGameAlert>()) return leaveQuitDialog();
        int roll = below(1000);
        for (const auto& [share, name, deed] : kDeeds) {
            if ((roll -= share) >= 0) continue;
            if (std::getenv("TRACE")) std::printf("%s\n", name);
            (this->*deed)();
            break;
        }
        below(3) == 0 ? game.frames(1 + below(4)) : game.seconds(0.1 + below(10) / 10.0);
    }

private:
    struct Deed {
        // Of a thousand.
        int share;
        const char* name;
        void (Monkey::*deed)();
    };
    static const Deed kDeeds[11];

    int below(std::size_t limit) { return static_cast<int>(dice() % limit); }
    Vec2 anywhere() {
        const Size window = Director::sharedInstance()->getWindowSize();
        return {window.width * below(1000) / 1000, window.height * below(1000) / 1000};
    }

    void leaveQuitDialog() {
        game.pressBack();
        game.seconds(0.3);
    }
    void pressButton() {
        std::vector<MenuItem*> buttons = onScreen::buttons();
        if (buttons.empty()) return;
        // The later ones lie on top.
        const std::size_t among = std::min<std::size_t>(buttons.size(), below(2) == 0 ? 6 : buttons.size());
        MenuItem* button = buttons[buttons.size() - 1 - below(among)];
        if (std::getenv("TRACE")) std::printf("  %s\n", onScreen::describe(button).c_str());
        game.tapAt(Game::middleOf(button));
    }
    void playOn() { player.act(); }
    void tap() { game.tapAt(anywhere()); }
    void drag() { game.drag(anywhere(), anywhere()); }
    void pinch() {
        for (int finger : {0, 1}) game.press(anywhere(), finger);
        for (int finger : {0, 1}) game.move(anywhere(), finger);
        game.frames(2);
        for (int finger : {0, 1}) game.lift(finger);
    }
    void back() { game.pressBack(); }
    void glanceAway() { game.stayAway(below(120)); }
    void stayAway() { game.stayAway(hours(below(72))); }
    void loseContext() { game.loseContext(); }
    void quit() { game.restart(); }
    void kill() {
        game.kill();
        game.start();
    }

    Game& game;
    Newcomer player;
    std::mt19937 dice;
};

const Monkey::Deed Monkey::kDeeds[] = {
    {430, "button", &Monkey::pressButton},
    {290, "play on", &Monkey::playOn},
    {100, "tap", &Monkey::tap},
    {60, "drag", &Monkey::drag},
    {20, "pinch", &Monkey::pinch},
    {2, "lose context", &Monkey::loseContext},
    {68, "back", &Monkey::back},
    {12, "glance away", &Monkey::glanceAway},
    {10, "stay away", &Monkey::stayAway},
    {4, "quit", &Monkey::quit},
    {4, "kill", &Monkey::kill},
};

void expectNoDebts() {
    UserData* user = DataManager::currentUser();
    const ValueData* const purses[] = {user->getCoinData(), user->getMoneyData(), user->getCrownData(),
                                       user->getFlowerData()};
    for (const ValueData* purse : purses) EXPECT_GE(purse->getRealValue(), 0);
    EXPECT_GE(user->getLivesData()->getNumReal(), 0);
}

class MonkeyTest : public testing::TestWithParam<SamplePlayer> {};

}

TEST_P(MonkeyTest, CannotBreakTheGameOrItsSaves) {
    trial({.brief = 2, .soak = 850}, [](unsigned seed) {
        Game game(kDates[seed % std::size(kDates)]);
        game.prepare(GetParam());
        game.start();
        Monkey monkey(game, seed);
        for (int step = 0; step < kSteps && !HasFailure(); ++step) {
            monkey.step();
            expectNoDebts();
        }
        const int level = DataManager::currentUser()->getUnlockedLevelID();
        game.restart();
        EXPECT_EQ(DataManager::currentUser()->getUnlockedLevelID(), level);
    });
}

INSTANTIATE_TEST_SUITE_P(Players, MonkeyTest,
                         testing::Values(SamplePlayer::Newcomer, SamplePlayer::Regular, SamplePlayer::Veteran));
