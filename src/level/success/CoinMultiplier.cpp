/*
 * Steps an index through a fixed round of factors on a scheduled tick, shows the current one and
 * lets the label bounce at each change. Neither stop() nor start() resets the index, so the factor
 * read after a stop is the one on the label.
 */
#include "level/success/CoinMultiplier.h"

#include "engine/actions/Actions.h"
#include "ui/words/Words.h"

namespace {
constexpr DigitStyle kDigits{.path = "LevelSuccessAlert/DoubleNum/", .spaceWidth = 10};
constexpr float kTick = 0.05f;

struct Stop {
    int coefficient;
    float dwell;
};
constexpr Stop kRound[] = {{2, 0.5f}, {3, 0.4f}, {4, 0.3f}, {5, 0.2f}, {4, 0.3f}, {3, 0.4f}};

std::string textOf(int coefficient) { return "x" + std::to_string(coefficient); }
}

bool CoinMultiplier::init() {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    label = put(this, digits(textOf(getCoefficient()), kDigits));
    return true;
}

int CoinMultiplier::getCoefficient() const { return kRound[index].coefficient; }

void CoinMultiplier::start() {
    if (!isScheduled(&CoinMultiplier::tick)) schedule(&CoinMultiplier::tick, kTick);
}

void CoinMultiplier::tick(float delta) {
    if ((elapsed += delta) < kRound[index].dwell) return;
    elapsed = 0;
    // Past the last entry it wraps to the first: x2, x3, x4, x5, x4, x3, then x2 again after about
    // 2.1 s.
    index = (index + 1) % std::size(kRound);
    label->setString(textOf(getCoefficient()));
    label->runAction(
        sequence({scaleTo(0.06f, 1.3f), scaleTo(0.102f, 0.95f), scaleTo(0.12f, 1.03f), scaleTo(0.12f, 1)}));
}
