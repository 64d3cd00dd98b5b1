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
    if (source.insideContainer) insideContainer = copyOf(source.insideContainer);
    matchInfo.setMatchInfo(source.matchInfo);
}

// The hold type and the road stay as the level gave them.
void Element::takeStateOf(const Element& source) {
    takeSharedStateOf(source);
    direction = source.direction;
    stage = source.stage;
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
    return from >= 1 && from <= kHighestLevel ? from - 1 : from;
}

int Element::afterCyclingHit(int from) const {
    if (from == 0) return 0;
    if (isSpecialCenter() || from == 1) return kCycleLength;
    return from > 1 && from <= kCycleLength ? from - 1 : from;
}

int Element::lockAfterHit(int from) const {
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
    if (!isKnownLock(lockType)) return true;
    if (isOneOf(Box, Vase, Artwork, ColorBox, Flower, Gift)) return level != 0;
    return !isLantern() && hasSomethingToLock();
}

bool Element::isDisplayEmpty() const {
    if (isLockedDisplay()) return false;
    bool isUsedUp = level == 0 && displayLevel == 0;
    if (isOneOf(Box, Vase, Artwork, Generator, ColorBox, Flower, Gift, JamJar, KeyGenerator, Safe, Pufferfish)) {
        return isUsedUp;
    }
    switch (type) {
    case None:
        return true;
    case Bomb:
        return !isBomb();
    case Doghouse:
    case PearlBox:
        return isUsedUp && holdType == HoldType::None;
    case Potion:
        return !insideContainer;
    case Weeder:
        return direction == ElementDirection::None;
    case Pinata:
        return isUsedUp || stage == ElementStage::None;
    case DrinkMachine:
        return isUsedUp && stage == ElementStage::LastCup;
    default:
        return false;
    }
}

void Element::combineToBomb() {
    if (type != Normal || !matchInfo.isCombineToBomb()) return;
    type = Bomb;
    bombType = matchInfo.getCombineBomb();
}

void Element::tintToBomb() {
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
    bool isFixed = isFixedEvenInIce() || isOneOf(Generator, Ring, Lantern, Weeder, BowKnot, FishBox, DrinkMachine) ||
                   isPinataBox() || isPumpkinBox() || isTreasureHolder();
    return !isFixed && !isEmpty() && !isLockedDisplay();
}

bool Element::isFallable() const {
    if (matchInfo.getMatchType() == MatchType::GiftShot) return false;
    return lockType == LockType::Ice ? !isFixedEvenInIce() : isMovable();
}

bool Element::isFixedEvenInIce() const {
    return isOneOf(Box, Doghouse, Toaster, Potion, Swan, Artwork, Bookcase, ColorBox, BombBox, CanBox, KeyGenerator,
                   Safe);
}

bool Element::isMatchable() const {
    if (type == Normal) return color != ElementColor::None;
    return isMatchType() ? color != ElementColor::None && level != 0 : isMatchableByTaps();
}

bool Element::isClearable() const {
    if (isToaster() || isPumpkinBox() || isTreasureHolder()) return level != 0;
    if (isKey()) return isLocked();
    if (isRing()) return holdType == HoldType::RingOnTrack;
    return !isOneOf(Swan, Weeder);
}

bool Element::isClearableByRainbow() const { return isMatchType() && level != 0 && isStatusMatchable(false); }

bool Element::isClearableBySmallHammer() const {
    return !isOneOf(Key, Swan, Weeder) && !(isPumpkinBox() && level == 0);
}

bool Element::isClearableByKeyGenerator() const {
    return isSingleTile() && !isOneOf(Toaster, Key, Swan, Ring, Lantern, Weeder) && (!isFishBox() || isClearable());
}

bool Element::canChangeWithRainbow() const {
    return !isEmpty() && !isOneOf(Vase, Key, PearlBox, PocketWatch, Flower, Gift, Pinata, JamJar);
}

bool Element::canClearAgain() const {
    return isLocked() || (isDrinkMachine() && level != 0) ||
           isOneOf(Box, Vase, Doghouse, Toaster, Potion, Artwork, PearlBox, Ring, ColorBox, Flower, Lantern, Gift,
                   Pinata, KeyGenerator, Safe);
}

bool Element::canClearMulti() const { return isOneOf(Bookcase, CanBox, FishBox); }

bool Element::needCleardByNormalElementGroup() const {
    return isOneOf(Potion, Bookcase, BombBox, CanBox, KeyGenerator, DrinkMachine) || isPinataBox() || isBigFishBox();
}

bool Element::canBeSpecialCenter() const { return isSingleTile() || isOneOf(KeyGenerator, Safe, DrinkMachine); }

bool Element::canStopRowCol() const { return isPocketWatch() && !isLocked() && level != 0; }

bool Element::isObstacle() const { return !isNormalElement() && !isBomb() && !isTreasure() && isClearable(); }

bool Element::isWindable() const { return !isLocked() && (isOneOf(Normal, Bomb, PearlBox) || isTreasurePiece()); }

bool Element::isBlastable() const {
    return isOneOf(Normal, Bomb) && !isLockedByIce() && getMatchStatus() == MatchStatus::None;
}

bool Element::canSpreadFlower() const { return !isOneOf(Toaster, Generator) && !isPumpkinBox(); }

bool Element::needCollectAnim() const { return !isOneOf(Box, Vase, Potion, ColorBox, BowKnot, Pumpkin, Safe); }
