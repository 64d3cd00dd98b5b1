/*
 * Holds the rules that elements share: how a copy is filled, what a hit takes from level and lock,
 * and which moves, matches and clears are open now. The real and the displayed levels pass through
 * the same hit functions, each at its own time. Most answers start from the kind's entry and are
 * then narrowed by lock, level, stage or hold type.
 */
#include "puzzle/model/elements/Element.h"

using enum ElementType;

namespace {

// Ordinary hits do nothing to higher ones.
constexpr int kHighestLevel = 10;
constexpr int kHighestLockLevel = 3;

constexpr int kFullJamJarLevel = 1;

const ElementCfg kPlainGem;

}

Element::Element(TilePos pos) : ElementCfg(pos) {}

Element::Element(const ElementCfg* cfg) : ElementCfg(cfg ? *cfg : kPlainGem), elementCfg(cfg) {}

// What the shared state leaves out comes from the source's own config. After that the source
// itself becomes the config, so isCfgRandomColor and isCfgRandomBomb ask the replaced element. The
// displayed levels start level with the real ones.
Element::Element(const Element* source) : Element(source->getElementCfg()) {
    elementCfg = source;
    takeSharedStateOf(*source);
    displayLevel = level;
    displayLockLevel = lockLevel;
}

Element* Element::createCopy() const { return copyAs<Element>(); }

void Element::takeSharedStateOf(const Element& source) {
    status = source.status;
    tilePos = source.tilePos;
    type = source.type;
    color = source.color;
    level = source.level;
    bombType = source.bombType;
    lockType = source.lockType;
    lockLevel = source.lockLevel;
    // Without a container in the source, the one from the config stays.
    if (source.insideContainer) insideContainer = copyOf(source.insideContainer);
    matchInfo.setMatchInfo(source.matchInfo);
}

// The hold type and the road stay as the level gave them.
void Element::takeStateOf(const Element& source) {
    takeSharedStateOf(source);
    direction = source.direction;
    stage = source.stage;
    // The displayed levels are copied as they stand, so a copy made between a hit and its landing
    // still shows the older level.
    displayLevel = source.displayLevel;
    displayLockLevel = source.displayLockLevel;
    if (source.shootCfg) shootCfg = copyOf(source.shootCfg);
    if (source.collectCfg) collectCfg = copyOf(source.collectCfg);
    if (source.giftCfg) giftCfg = copyOf(source.giftCfg);
    if (source.treasureCfg) treasureCfg = copyOf(source.treasureCfg);
}

int Element::afterHit(int from) const {
    if (isSpecialCenter()) return 0;
    if (isJamJar() && holdType == HoldType::JamAtOnce && from == kEmptyJamJarLevel) return kFullJamJarLevel;
    // 3 becomes 2 and 1 becomes 0, while 0 and levels above 10 stay as they are.
    return from >= 1 && from <= kHighestLevel ? from - 1 : from;
}

int Element::afterCyclingHit(int from) const {
    if (from == 0) return 0;
    // Runs 3, 2, 1, 3. A special centre goes back to 3 from any level but 0, so one hit completes
    // the cycle.
    if (isSpecialCenter() || from == 1) return kCycleLength;
    return from > 1 && from <= kCycleLength ? from - 1 : from;
}

int Element::lockAfterHit(int from) const {
    // Tested before the special centre, so an element without a lock keeps its lock level even
    // there.
    if (lockType == LockType::None) return from;
    if (isSpecialCenter()) return 0;
    return from >= 1 && from <= kHighestLockLevel ? from - 1 : from;
}

bool Element::isSpecialCenter() const {
    if (!matchInfo.getIsCenterElement()) return false;
    switch (matchInfo.getMatchType()) {
    case MatchType::Prop:
    case MatchType::RingMove:
    case MatchType::ExtraGoal:
    case MatchType::Weeder:
    case MatchType::Key:
    case MatchType::Pumpkin:
        return true;
    default:
        return isBowKnot() || isTintBomb();
    }
}

bool Element::isLockedDisplay() const {
    if (lockType == LockType::None || displayLockLevel == 0) return false;
    // A lock that the kinds know shows only while there is something for it to hold; any other
    // shows as long as its displayed level is not 0.
    return !isKnownLock(lockType) || hasSomethingToLock(getKind().lockedDisplay);
}

bool Element::isDisplayEmpty() const {
    if (isLockedDisplay()) return false;
    // Both tracks must be at 0, or the element would vanish before the player sees the last hit
    // land.
    const bool isUsedUp = level == 0 && displayLevel == 0;
    switch (type) {
    case None:
        return true;
    case Bomb:
        return !isBomb();
    case Doghouse:
    case PearlBox:
        return isUsedUp && holdType == HoldType::None;
    case Potion:
        // A potion goes by its container and not by its level.
        return !insideContainer;
    case Weeder:
        return direction == ElementDirection::None;
    case Pinata:
        return isUsedUp || stage == ElementStage::None;
    case DrinkMachine:
        return isUsedUp && stage == ElementStage::LastCup;
    default:
        return isUsedUp && getKind().isDisplayEmptyAtZero;
    }
}

void Element::combineToBomb() {
    if (type != Normal || !matchInfo.isCombineToBomb()) return;
    type = Bomb;
    bombType = matchInfo.getCombineBomb();
}

void Element::tintToBomb() {
    // A gem tinted as a rainbow stays a gem here.
    if (type != Normal || !isTintBomb() || matchInfo.getTintBomb() == BombType::Rainbow) return;
    type = Bomb;
    bombType = matchInfo.getTintBomb();
}

void Element::addMovePath(TilePos pos, float topY) {
    if (!moveInfo) moveInfo = std::make_unique<MoveInfo>();
    moveInfo->addMovePath(pos, topY);
}

void Element::setMoveSpeed(float speed, float gravity) {
    if (!moveInfo) moveInfo = std::make_unique<MoveInfo>();
    moveInfo->setMoveSpeed(speed, gravity);
}

bool Element::isMovable() const {
    const bool isFixed =
        getKind().falls != ElementKind::Falls::Always || isPinataBox() || isPumpkinBox() || isTreasureHolder();
    return !isFixed && !isEmpty() && !isLockedDisplay();
}

bool Element::isFallable() const {
    if (matchInfo.getMatchType() == MatchType::GiftShot) return false;
    // Under ice only the kind decides, so an iced element can fall although its lock keeps it from
    // being swapped.
    return lockType == LockType::Ice ? getKind().falls != ElementKind::Falls::Never : isMovable();
}

bool Element::isMatchable() const {
    if (type == Normal) return color != ElementColor::None;
    return isMatchType() ? color != ElementColor::None && level != 0 : isMatchableByTaps();
}

bool Element::isClearable() const {
    // These go by level alone, ahead of what their kind says about hits.
    if (isToaster() || isPumpkinBox() || isTreasureHolder()) return level != 0;
    if (isRing()) return holdType == HoldType::RingOnTrack;
    // A kind that is hit only on its lock can be cleared just as long as it is locked.
    return getKind().hits == ElementKind::Hits::OnlyOnItsLock ? isLocked() : takesHits();
}

bool Element::isClearableByRainbow() const { return isMatchType() && level != 0 && isStatusMatchable(false); }

bool Element::isClearableBySmallHammer() const { return takesHits() && !(isPumpkinBox() && level == 0); }

bool Element::isClearableByKeyGenerator() const {
    return isSingleTile() && takesHits() && getKind().takesKeys && (!isFishBox() || isClearable());
}

bool Element::canChangeWithRainbow() const { return !isEmpty() && getKind().canChangeWithRainbow; }

bool Element::canClearAgain() const {
    return isLocked() || getKind().canClearAgain || (isDrinkMachine() && level != 0);
}

bool Element::needCleardByNormalElementGroup() const {
    return getKind().beside == ElementKind::Beside::WholeMatch || isLargeStage();
}

bool Element::canStopRowCol() const { return getKind().canStopRowCol && !isLocked() && level != 0; }

bool Element::isObstacle() const { return !isNormalElement() && !isBomb() && !isTreasure() && isClearable(); }

bool Element::isWindable() const { return !isLocked() && (getKind().isWindable || isTreasurePiece()); }

bool Element::isBlastable() const {
    return getKind().isBlastable && !isLockedByIce() && getMatchStatus() == MatchStatus::None;
}
