/*
 * Lets a bot play in the full game and measures the frames with a node inside the scene. One
 * benchmark takes the mean frame over 40 moves, the other the longest frame while a rainbow pair
 * is swapped and its turn plays out. Each round opens a level and attaches a fresh timer, so no
 * times carry over.
 */
#include "benchmarks/Ratio.h"
#include "benchmarks/engine/MovingSprites.h"
#include "puzzle/scene/GameLayer.h"
#include "tests/support/board/Bot.h"

// The whole game plays a full screen of gems without drawing. `ratio` sets its frames against one of moving sprites.
namespace {

constexpr int kMoves = 40;
constexpr int kRounds = 5;

// Times every frame from its own update to the next, the bot's thinking included.
class FrameTimer : public Node {
public:
    static FrameTimer* attach(Node* scene) {
        auto* timer = make<FrameTimer>();
        scene->addChild(timer);
        timer->scheduleUpdate();
        return timer;
    }

    void update(float) override {
        const double now = threadSeconds();
        // The first update has nothing to measure from and just sets the mark, so 100 updates
        // count as 99 frames.
        if (last > 0) {
            total += now - last;
            worst = std::max(worst, now - last);
            ++frames;
        }
        last = now;
    }

    double last = 0;
    double total = 0;
    double worst = 0;
    int frames = 0;
};

std::string fullScreen(const std::string& middleRow) {
    std::string half;
    for (int row = 0; row < kMaxTileRowNumOneScreen / 2; ++row) half += "? ? ? ? ? ? ? ? ? ? ?\n";
    // The division rounds down, so an odd number of rows comes out exactly: 9 would give 4 + 1 +
    // 4.
    return half + middleRow + '\n' + half;
}

struct BotsGame : Game {
    BotsGame() {
        prepare(SamplePlayer::Regular);
        start();
    }

    Bot bot{*this};
};

void meanFrameOfALevel(benchmark::State& state) {
    playRounds<BotsGame>(state, [](BotsGame& game) {
        Bot& bot = game.bot;
        // The bot makes 40 of the 80 moves, so the level does not run out of them during a round.
        bot.open(fullScreen("? ? ? ? ? ? ? ? ? ? ?"),
                 {.goals = {"1,9999"}, .moves = 2 * kMoves, .colors = "1,2,3,4,5"});
        const FrameTimer* timer = FrameTimer::attach(bot.scene());
        for (int move = 0; move < kMoves; ++move) bot.move();
        return timer->total / timer->frames;
    });
}
BENCHMARK(meanFrameOfALevel)->UseManualTime()->Iterations(kRounds)->Unit(benchmark::kMicrosecond);

void worstFrameOfARainbowPair(benchmark::State& state) {
    playRounds<BotsGame>(state, [](BotsGame& game) {
        Bot& bot = game.bot;
        bot.open(fullScreen("? ? ? ? % % ? ? ? ? ?"), {.goals = {"1,9999"}});
        const FrameTimer* timer = FrameTimer::attach(bot.scene());
        // The two % are at places 4 and 5 of their row, counted from 0.
        bot.swap({4, 4}, {4, 5});
        bot.awaitTurn();
        return timer->worst;
    });
}
BENCHMARK(worstFrameOfARainbowPair)->UseManualTime()->Iterations(kRounds)->Unit(benchmark::kMicrosecond);

}
