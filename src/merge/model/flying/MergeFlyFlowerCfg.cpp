/*
 * Turns the number of active tiles into the odds for flying flowers. The tiles pick a band, and
 * one random number is then checked against that band's bounds to give a wave size or a tree
 * level; draw does this for both, told by a member pointer which odds to use. The pause between
 * waves does not depend on tiles but on the share of the last wave that was caught. No state is
 * kept here, so each call draws afresh.
 */
#include "merge/model/flying/MergeFlyFlowerCfg.h"

#include "framework/core/QNRandom.h"
#include "merge/model/map/MergeMapData.h"

#include <algorithm>
#include <array>
#include <cmath>

using namespace quarn2d;

namespace {

constexpr int kTilesForFlowers = 30;
constexpr int kSmallestWave = 3;

// An outcome better than the least, and the draws from 0 to 1 that give it unless a rarer one has taken them.
struct Luck {
    // The defaults describe an entry that never wins, since no draw lies below 0. Bands with fewer
    // than three outcomes rely on this for the rest of their array.
    int outcome = 0;
    float bound = 0;
    bool includesBound = false;
};
constexpr Luck below(float bound, int outcome) { return {outcome, bound, false}; }
constexpr Luck upTo(float bound, int outcome) { return {outcome, bound, true}; }

// The rarest first.
using Odds = std::array<Luck, 3>;

struct Band {
    int tiles;
    Odds waveSize;
    Odds treeLevel;
};
// Ordered from most tiles to fewest, because draw takes the first band that fits. Bounds are
// running totals: with 103 tiles a draw of 0.02 gives a wave of 6, 0.1 gives 5, 0.5 gives 4, and
// anything above 0.7 the least, 3.
constexpr Band kBands[] = {
    {103,
     {upTo(0.03f, 6), upTo(0.03f + 0.12f, 5), upTo(0.03f + 0.12f + 0.55f, 4)},
     {upTo(0.01f, 3), upTo(0.01f + 0.1f, 2)}},
    {73, {below(0.1f, 5), upTo(0.1f + 0.4f, 4)}, {below(0.01f, 3), below(0.01f + 0.1f, 2)}},
    {43, {below(0.25f, 4)}, {below(0.05f, 2)}},
};

struct Minutes {
    int least;
    int most;
};
constexpr Minutes kPauseAfterNoCatch{2, 3};
constexpr Minutes kPauseAfterFewCatches{5, 10};
constexpr Minutes kPauseAfterManyCatches{7, 15};

int activeTiles() {
    MergeMapData* map = MergeMapData::current();
    // Without a current map there are 0 tiles, which also turns the flowers off.
    return map ? map->getMainActiveTilesNum() : 0;
}

int draw(Odds Band::*odds, int least) {
    const int tiles = activeTiles();
    const Band* band = std::ranges::find_if(kBands, [=](const Band& row) { return tiles >= row.tiles; });
    // Flowers start at 30 tiles but the lowest band at 43, so from 30 to 42 each wave has 3
    // flowers and each tree is level 1.
    if (band == std::end(kBands)) return least;
    const float value = QNRandom::random0_1();
    for (const Luck& luck : band->*odds) {
        if (luck.includesBound ? value <= luck.bound : value < luck.bound) return luck.outcome;
    }
    return least;
}

}

bool MergeFlyFlowerCfg::isEnabled() { return activeTiles() >= kTilesForFlowers; }

int MergeFlyFlowerCfg::getFlyOutNum() { return isEnabled() ? draw(&Band::waveSize, kSmallestWave) : 0; }

int MergeFlyFlowerCfg::getFlyFlowerToMoneyTreeLevel() { return draw(&Band::treeLevel, 1); }

int MergeFlyFlowerCfg::getFlyOutMinutes(int flowers, int caught) {
    // The half is rounded down: of 5 flowers, 1 or 2 catches count as few and 3 as many. The
    // ranges overlap, so a single pause after many catches can still be shorter than one after
    // few.
    const Minutes pause = caught < 1              ? kPauseAfterNoCatch
                          : caught <= flowers / 2 ? kPauseAfterFewCatches
                                                  : kPauseAfterManyCatches;
    return QNRandom::randomIntBetween(pause.least, pause.most);
}
