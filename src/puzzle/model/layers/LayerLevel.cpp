#include "puzzle/model/layers/LayerLevel.h"

namespace {

// Hits do nothing to a level above this one.
constexpr int kHighestLevel = 3;

bool wearsDown(int level) { return level >= 1 && level <= kHighestLevel; }

}

void LayerLevel::lower() {
    if (wearsDown(real)) --real;
}

void LayerLevel::lowerShown() {
    if (shown != 0 && !wearsDown(shown)) return;
    if (real >= shown) lower();
    if (shown > 0) --shown;
}

void LayerLevel::remove() {
    shown = 0;
    if (wearsDown(real)) real = 0;
}
