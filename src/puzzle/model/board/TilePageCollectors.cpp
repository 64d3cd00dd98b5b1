#include "puzzle/model/board/TilePage.h"

#include "puzzle/model/elements/ElementWeeder.h"
#include "puzzle/model/play/Minecart.h"

namespace {

int priorityOf(const Minecart* minecart) { return minecart->getPriority(); }
int priorityOf(const ElementWeeder* collector) { return collector->getCollectCfg()->getPriority(); }

// One with a negative priority is never chosen.
template <class Collector, class IsCandidate>
int chooseKey(const RefMap<int, Collector>& collectors, const Element* element, IsCandidate isCandidate) {
    int chosen = TilePage::kNoKey;
    int best = 0;
    for (const auto& [key, collector] : collectors) {
        if (!collector->getCarGoal()->canCollect(element) || !isCandidate(key)) continue;
        int priority = priorityOf(collector);
        if (priority > best || (priority == best && (chosen == TilePage::kNoKey || key < chosen))) {
            chosen = key;
            best = priority;
        }
    }
    return chosen;
}

template <class Collector, class IsAt>
bool anyWants(const RefMap<int, Collector>& collectors, const Element* element, IsAt isAt) {
    return std::ranges::any_of(collectors, [&](const auto& entry) {
        return entry.second->getCarGoal()->canCollect(element) && isAt(TilePos::getPos(entry.first));
    });
}

bool reachesIntoWindow(const TilePage& page, TileArea area) {
    for (TilePos pos : area) {
        if (page.isTileActive(pos)) return true;
    }
    return false;
}

bool isInSight(const TilePage& page, TilePos pos) {
    return !page.isTilePosNotDisplay(pos) && !page.isUnderBushDisplay(pos);
}

}

bool TilePage::isMinecartCanCollect(const Element* element) const {
    return anyWants(minecarts, element, [this](TilePos pos) { return isTileActive(pos); });
}

int TilePage::getCanCollectMinecartKey(const Element* element) const {
    return chooseKey(minecarts, element, [this](int key) {
        const Minecart* minecart = minecarts.get(key);
        return minecart->getKey() == key && reachesIntoWindow(*this, minecart->getArea());
    });
}

Minecart* TilePage::getCanCollectMinecart(const Element* element) const {
    int key = getCanCollectMinecartKey(element);
    return key == kNoKey ? nullptr : minecarts.get(key);
}

int TilePage::minecartCollect(const Element* element) {
    Minecart* minecart = getCanCollectMinecart(element);
    if (!minecart) return kNoKey;
    int key = minecart->getKey();
    minecart->getCarGoal()->collectItem(element);
    if (minecart->isCarGoalDisplayComplete()) minecarts.erase(key);
    return key;
}

void TilePage::completeMinecart(const Minecart* minecart) {
    if (!minecart) return;
    for (TilePos pos : minecart->getArea()) minecarts.erase(pos.getKey());
}

bool TilePage::isWeederCanCollect(const Element* element) const {
    return anyWants(weeders, element, [this](TilePos pos) { return isInSight(*this, pos); });
}

int TilePage::getCanCollectWeederKey(const Element* element) const {
    return chooseKey(weeders, element, [this](int key) { return isInSight(*this, TilePos::getPos(key)); });
}

ElementWeeder* TilePage::getCanCollectWeeder(const Element* element) const {
    return weeders.get(getCanCollectWeederKey(element));
}

bool TilePage::isTreasureCanCollect(const Element* element) const {
    return anyWants(treasures, element, [this](TilePos pos) { return isTileActive(pos); });
}

int TilePage::getCanCollectTreasureKey(const Element* element) const {
    return chooseKey(treasures, element, [this](int key) { return isTileActive(TilePos::getPos(key)); });
}

ElementWeeder* TilePage::getCanCollectTreasure(const Element* element) const {
    return treasures.get(getCanCollectTreasureKey(element));
}

bool TilePage::isAllLanternCleared(ElementColor color) const {
    return std::ranges::none_of(elements, [color](const auto& entry) {
        return entry.second->isLantern() && entry.second->getColor() == color && entry.second->getDisplayLevel() != 0;
    });
}
