/*
 * Picks the minecart, weeder or treasure holder that takes an element, and tells whether such
 * collectors want more than the board can supply. The templates work on maps from cell key to
 * collector, and the small overloads of priorityOf, isMain and isInWindow hide how a minecart
 * differs from an ElementWeeder. The collector queries go through chooseKey, anyWants or isScarce
 * and leave the maps as they are, while minecartCollect() and completeMinecart() change them. A
 * result of kNoKey means that nobody takes the element.
 */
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
        // The smaller key wins a tie, so the result does not depend on the order of the map.
        // Priorities 0, 2 and 2 under keys 5, 9 and 7 choose 5, then 9, then 7; the 0 gets in only
        // because nothing is chosen yet.
        if (priority > best || (priority == best && (chosen == TilePage::kNoKey || key < chosen))) {
            chosen = key;
            best = priority;
        }
    }
    return chosen;
}

// Looks at neither priority nor main key, so a true answer does not promise that chooseKey finds a
// collector. A cart counts as soon as one of its cells passes isAt.
template <class Collector, class IsAt>
bool anyWants(const RefMap<int, Collector>& collectors, const Element* element, IsAt isAt) {
    return std::ranges::any_of(collectors, [&](const auto& entry) {
        return entry.second->getCarGoal()->canCollect(element) && isAt(TilePos::getPos(entry.first));
    });
}

// A minecart is registered under each of its cells.
bool isMain(const Minecart& minecart, int key) { return minecart.getKey() == key; }
bool isMain(const ElementWeeder&, int) { return true; }

// One active cell is enough, so a cart that is partly outside the window still counts as inside.
bool isInWindow(const TilePage& page, const Minecart& minecart) {
    for (TilePos pos : minecart.getArea()) {
        if (page.isTileActive(pos)) return true;
    }
    return false;
}
bool isInWindow(const TilePage& page, const ElementWeeder& collector) {
    return page.isTileActive(collector.getTilePos());
}

enum class Place { Window, Elsewhere };

// Whether the collectors there want more of such things than they will find: those in the window now, and those
// elsewhere in the windows to come.
template <class Collector>
bool isScarce(const TilePage& page, const RefMap<int, Collector>& collectors, const Element* thing, Place place) {
    // Wants are added up first, then supply is taken off. Collectors that want 3 and 2 make 5
    // missing; four matching elements leave 1, which is scarce, and a fifth leaves 0, which is
    // not.
    int missing = 0;
    const CarGoalItem* item = nullptr;
    for (const auto& [key, collector] : collectors) {
        const bool isThere = isInWindow(page, *collector) == (place == Place::Window);
        // Without isMain, a cart of four cells would add its need four times.
        if (!isThere || !isMain(*collector, key) || !collector->getCarGoal()->canCollect(thing)) continue;
        item = collector->getCarGoal()->getGoalItem(thing);
        missing += item->getNum();
    }
    for (const auto& [key, tile] : page.getTiles()) {
        // Also guards item, which is still null when nobody there wants the thing: missing is then
        // 0, and the loop ends before item is used.
        if (missing <= 0) break;
        const TilePos cell = tile->getTilePos();
        const bool isThere = place == Place::Window ? page.isTileActive(cell) : page.isInRemainWindow(cell);
        // A tile that can bring the type counts as enough supply, however much is missing.
        if (isThere && page.canBring(tile, thing->getType())) return false;
        const Element* other = page.getElementAt(cell);
        const bool isGoing = other && (other->isStatusClearing() || other->isStatusCleared());
        // Takes off one for each matching cell. Elements that are being cleared or lie under a
        // minecart are no supply.
        missing -= isThere && !isGoing && !page.isUnderMinecart(cell) && item->isElement(other);
    }
    return missing > 0;
}

// Starts from the best collector anywhere, then may prefer one in the window. With a cart of
// priority 5 outside and one of priority 1 inside, both wanting the element, a normal element goes
// to the inner cart. Another kind goes to the outer one, unless the carts in the window are short
// of it.
template <class Collector>
int chooseKey(const TilePage& page, const RefMap<int, Collector>& collectors, const Element* element) {
    const auto isAny = [&](int key) { return isMain(*collectors.get(key), key); };
    const auto isHere = [&](int key) { return isAny(key) && isInWindow(page, *collectors.get(key)); };
    const int first = chooseKey(collectors, element, isAny);
    if (first == TilePage::kNoKey || isHere(first)) return first;
    // With gems, one that the player does not see would leave before its window comes.
    if (!element->isNormalElement() && !isScarce(page, collectors, element, Place::Window)) return first;
    const int firstHere = chooseKey(collectors, element, isHere);
    // When nobody in the window wants the element, the choice outside it stands.
    return firstHere == TilePage::kNoKey ? first : firstHere;
}

bool isInSight(const TilePage& page, TilePos pos) {
    return !page.isTilePosNotDisplay(pos) && !page.isUnderBushDisplay(pos);
}

}

bool TilePage::isMinecartCanCollect(const Element* element) const {
    return anyWants(minecarts, element, [this](TilePos pos) { return isTileActive(pos); });
}

bool TilePage::isMinecartShortOf(const Element* element) const {
    return isScarce(*this, minecarts, element, Place::Elsewhere);
}

int TilePage::getCanCollectMinecartKey(const Element* element) const { return chooseKey(*this, minecarts, element); }

Minecart* TilePage::getCanCollectMinecart(const Element* element) const {
    int key = getCanCollectMinecartKey(element);
    return key == kNoKey ? nullptr : minecarts.get(key);
}

int TilePage::minecartCollect(const Element* element) {
    Minecart* minecart = getCanCollectMinecart(element);
    if (!minecart) return kNoKey;
    // Read before the erase, which may release the cart.
    int key = minecart->getKey();
    minecart->getCarGoal()->collectItem(element);
    // Only the entry under the main key goes here, which is enough for chooseKey and isScarce to
    // pass the cart over. completeMinecart() takes out the entries of all its cells.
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

// There is no second choice as there is for carts and treasure holders: a weeder out of sight is
// not chosen, whatever its priority.
int TilePage::getCanCollectWeederKey(const Element* element) const {
    return chooseKey(weeders, element, [this](int key) { return isInSight(*this, TilePos::getPos(key)); });
}

ElementWeeder* TilePage::getCanCollectWeeder(const Element* element) const {
    return weeders.get(getCanCollectWeederKey(element));
}

bool TilePage::isTreasureCanCollect(const Element* element) const {
    return anyWants(treasures, element, [this](TilePos pos) { return isTileActive(pos); });
}

bool TilePage::isTreasureShortOf(const Element* element) const {
    return isScarce(*this, treasures, element, Place::Elsewhere);
}

bool TilePage::isTreasureScarce(const Element* element) const {
    return isScarce(*this, treasures, element, Place::Window);
}

int TilePage::getCanCollectTreasureKey(const Element* element) const { return chooseKey(*this, treasures, element); }

ElementWeeder* TilePage::getCanCollectTreasure(const Element* element) const {
    return treasures.get(getCanCollectTreasureKey(element));
}

// Also true when the board holds no lantern of that colour.
bool TilePage::isAllLanternCleared(ElementColor color) const {
    return std::ranges::none_of(elements, [color](const auto& entry) {
        return entry.second->isLantern() && entry.second->getColor() == color && entry.second->getDisplayLevel() != 0;
    });
}
