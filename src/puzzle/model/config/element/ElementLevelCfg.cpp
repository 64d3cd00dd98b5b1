#include "puzzle/model/config/element/ElementLevelCfg.h"

#include <utility>

namespace {

using enum ElementType;

constexpr std::pair<ElementType, int> kMaxLevels[] = {
    {Box, 5},    {Vase, 2},         {Doghouse, 5},    {Artwork, 3},   {PearlBox, 5},
    {Flower, 2}, {PocketWatch, 3},  {Lantern, 2},     {Gift, 5},      {BowKnot, 5},
    {JamJar, 3}, {KeyGenerator, 4}, {CarpetRolls, 5}, {SingleBox, 3}, {Safe, 5},
};
constexpr int kMaxLockLevel = 2;

}

int ElementLevelCfg::getMaxElementLevel(ElementType type) {
    for (auto [kind, level] : kMaxLevels) {
        if (kind == type) return level;
    }
    return 0;
}

int ElementLevelCfg::getMaxLockLevel(LockType type) { return isKnownLock(type) ? kMaxLockLevel : 0; }
