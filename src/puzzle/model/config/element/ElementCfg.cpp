/*
 * Answers what an element's type, stage, level and lock mean together: whether it still counts as
 * present, which cells it covers and what can lock it. General rules come from the ElementKind of
 * the type, and switches here handle the types whose answer also depends on a stage or a part.
 * isLeftOut builds on isEmpty, which in turn asks isLocked first, so a change to the lock rules
 * reaches all three.
 */
#include "puzzle/model/config/element/ElementCfg.h"

#include "puzzle/model/board/TileArea.h"

using enum ElementType;

// Plain values are copied, and each part that is present is cloned through copyOf. For treasureCfg
// that calls this constructor again, so a held element is cloned with its own parts too.
ElementCfg::ElementCfg(const ElementCfg& other)
    : Ref(),
      tilePos(other.tilePos),
      type(other.type),
      color(other.color),
      level(other.level),
      direction(other.direction),
      stage(other.stage),
      bombType(other.bombType),
      holdType(other.holdType),
      lockType(other.lockType),
      lockLevel(other.lockLevel),
      insideContainer(copyOf(other.insideContainer)),
      shootCfg(copyOf(other.shootCfg)),
      collectCfg(copyOf(other.collectCfg)),
      giftCfg(copyOf(other.giftCfg)),
      roadCfg(copyOf(other.roadCfg)),
      treasureCfg(copyOf(other.treasureCfg)) {}

bool ElementCfg::isEmpty() const {
    // A lock that holds keeps the cell occupied, whatever the level below it says.
    if (isLocked()) return false;
    switch (type) {
    case None:
        return true;
    case Bomb:
        return !isBomb();
    case Potion:
        return !insideContainer;
    case CanBox:
        return !insideContainer || !roadCfg;
    case Weeder:
        return direction == ElementDirection::None;
    case Pinata:
    case FishBox:
        return level == 0 || stage == ElementStage::None;
    // At level 0 only the loose pumpkin is gone; its box still counts as present.
    case Pumpkin:
        return level == 0 && isLoosePumpkin();
    case Treasure:
        return level == 0 && isTreasurePiece();
    default:
        return level == 0 && getKind().isEmptyAtZero;
    }
}

bool ElementCfg::isLeftOut() const {
    // A level of 0 counts only for kinds whose text carries a level.
    const auto [first, second] = getKind().text;
    const bool hasLevels = first == ElementTrait::Level || second == ElementTrait::Level;
    return isEmpty() || (hasLevels && level == 0 && !isLantern());
}

void ElementCfg::setShootCount(int count) {
    if (!shootCfg) shootCfg = makeRef<ElementShootCfg>();
    shootCfg->setShootCount(count);
}

std::vector<TilePos> ElementCfg::getCells() const {
    // A road replaces the block, so width and height play no part for such an element.
    if (hasRoad()) return roadCfg->getAllRoads();
    std::vector<TilePos> cells;
    for (TilePos pos : TileArea::sized(tilePos, getWidth(), getHeight())) cells.push_back(pos);
    return cells;
}

std::vector<int> ElementCfg::getPosKeys() const {
    std::vector<int> keys;
    for (TilePos pos : getCells()) keys.push_back(pos.getKey());
    return keys;
}

bool ElementCfg::isLocked() const {
    if (lockType == LockType::None || lockLevel == 0) return false;
    // A known lock needs something to hold, while an unknown one counts by its type and level
    // alone.
    return !isKnownLock(lockType) || hasSomethingToLock(getKind().locked);
}

bool ElementCfg::hasSomethingToLock(ElementKind::Locked locked) const {
    // Kinds other than Always are settled here: WithLevels needs a level other than 0, and the
    // rest have nothing to lock. The switch below is reached only for Always.
    if (locked != ElementKind::Locked::Always) return locked == ElementKind::Locked::WithLevels && level != 0;
    switch (type) {
    case None:
        return false;
    case Bomb:
        return isBomb();
    case Doghouse:
    case PearlBox:
        return holdType != HoldType::None;
    case Pinata:
        return level != 0 && isLoosePinata();
    default:
        return true;
    }
}

bool ElementCfg::isCanLockedByChain() const {
    // What takes ice takes a chain as well, so a treasure piece passes here through
    // isCanLockedByIce.
    return getKind().locks == ElementKind::Locks::Chain || isCanLockedByIce() || isLoosePinata();
}

bool ElementCfg::isCanLockedByIce() const {
    return getKind().locks == ElementKind::Locks::ChainOrIce || isTreasurePiece();
}
