#pragma once

#include "puzzle/model/config/element/ElementCfg.h"
#include "puzzle/model/elements/ElementStatus.h"
#include "puzzle/model/records/MatchInfo.h"
#include "puzzle/model/records/MoveInfo.h"

#include <memory>

// An element in play. Its level and its lock's run on two tracks: the real ones drop as soon as the rules decide a hit,
// the displayed ones when the player sees it land. ElementFactory picks the class for a kind.
class Element : public ElementCfg {
public:
    // Generators and pumpkin boxes are never worn out: they count 3, 2, 1, and shoot when they are back at 3.
    static constexpr int kCycleLength = 3;

    // A gem without a colour.
    explicit Element(TilePos pos = {});
    explicit Element(const ElementCfg* cfg);
    // Takes the place of another, with its status and its match record, as a gem's bomb does.
    explicit Element(const Element* source);
    // Autoreleased and of the same class; it is not on the move.
    virtual Element* createCopy() const;

    // What it was made from, if anything.
    const ElementCfg* getElementCfg() const { return elementCfg; }
    // Whether the level left that to chance.
    bool isCfgRandomColor() const { return elementCfg && elementCfg->getColor() == ElementColor::None; }
    bool isCfgRandomBomb() const { return elementCfg && elementCfg->getBombType() == BombType::Random; }

    void setType(ElementType value) { type = value; }
    void setColor(ElementColor value) { color = value; }
    void setDirection(ElementDirection value) { direction = value; }
    void setStage(ElementStage value) { stage = value; }
    void setBombType(BombType value) { bombType = value; }
    void setLockType(LockType value) { lockType = value; }
    // On both tracks.
    void setLevel(int value) { level = displayLevel = value; }
    void setLockLevel(int value) { lockLevel = displayLockLevel = value; }
    // The page does not notice; see TilePage::moveElement.
    void setTilePos(TilePos pos) { tilePos = pos; }
    void setPosRow(int row) { tilePos.row = row; }
    void setPosCol(int col) { tilePos.col = col; }

    int getDisplayLevel() const { return displayLevel; }
    int getDisplayLockLevel() const { return displayLockLevel; }
    // One hit takes one level; a special centre loses all.
    virtual void clearLevel() { level = afterHit(level); }
    virtual void clearDisplayLevel() { displayLevel = afterHit(displayLevel); }
    void clearLock() { lockLevel = lockAfterHit(lockLevel); }
    void clearDisplayLock() { displayLockLevel = lockAfterHit(displayLockLevel); }
    bool isSpecialCenter() const;
    bool isLockedDisplay() const;
    bool isDisplayEmpty() const;

    // Never null.
    MatchInfo* getMatchInfo() { return &matchInfo; }
    const MatchInfo* getMatchInfo() const { return &matchInfo; }
    void clearMatchInfo() { matchInfo = MatchInfo(); }
    // A gem becomes the bomb that its match record names.
    void combineToBomb();
    void tintToBomb();
    bool isTintBomb() const { return matchInfo.isBombTinted(); }

    // Null until the element gets a path or a speed.
    MoveInfo* getMoveInfo() const { return moveInfo.get(); }
    void addMovePath(TilePos pos, float topY);
    void setMoveSpeed(float speed, float gravity);
    void clearMoveInfo() { moveInfo.reset(); }

    const ElementStatus& getStatus() const { return status; }
    MoveStatus getMoveStatus() const { return status.getMoveStatus(); }
    MatchStatus getMatchStatus() const { return status.getMatchStatus(); }
    void setStatus(MoveStatus value) { status.setMoveStatus(value); }
    void setStatus(MatchStatus value) { status.setMatchStatus(value); }
    void setStatusOutOfTile(bool value) { status.setIsOutOfTile(value); }
    bool isStatusMovable() const { return status.isMovable(); }
    bool isStatusExchangeable() const { return status.isExchangeable(); }
    bool isStatusMatchable(bool strict) const { return status.isMatchable(strict); }
    bool isStatusClearing() const { return status.isClearing(); }
    bool isStatusCleared() const { return status.isCleared(); }
    bool isStatusOutOfTile() const { return status.getIsOutOfTile(); }

    // Whether a swap may move it, and whether gravity may.
    bool isMovable() const;
    bool isFallable() const;
    bool isNearBy(TilePos pos) const { return tilePos.isNearBy(pos); }
    bool isNearBy(const Element* other) const { return other && isNearBy(other->tilePos); }

    // The kinds that match by colour: gems, single boxes and pieces of treasure.
    bool isMatchType() const { return getKind().isMatchType || isTreasurePiece(); }
    // One of those with its colour, or a free bomb.
    bool isMatchable() const;
    bool isMatchableByTaps() const { return isBomb() && !isLocked(); }
    bool isMatchableByClick() const { return isMatchableByTaps(); }
    // The colour by which it matches now; ElementColor::None when it does not.
    ElementColor getMatchColor() const {
        return isNormalElement() || (isMatchType() && isMatchable()) ? color : ElementColor::None;
    }
    bool isMatch(ElementColor other) const { return other != ElementColor::None && getMatchColor() == other; }
    bool isMatch(const Element* other) const { return other && isMatch(other->getMatchColor()); }
    bool canCombineToBomb() const { return isNormalElement() && !isLocked(); }

    // Whether a hit does anything to it now.
    virtual bool isClearable() const;
    // Whether a pair of rainbows takes it.
    bool isClearableGlobal() const { return !isBomb(BombType::Rainbow); }
    bool isClearableByRainbow() const;
    bool isClearableBySmallHammer() const;
    bool isClearableByKeyGenerator() const;
    bool canChangeWithRainbow() const;
    // Whether it may be hit while it is being hit, and several times by one clear.
    bool canClearAgain() const;
    bool canClearMulti() const { return getKind().canClearMulti; }
    // Whether a match beside it hits it once, however many of its gems touch it.
    bool needCleardByNormalElementGroup() const;
    bool canBeSpecialCenter() const { return isSingleTile() || getKind().canBeSpecialCenter; }
    // Whether a row or column bomb ends at it.
    bool canStopRowCol() const;
    bool isObstacle() const;

    // Whether the wind sways it, a blast pushes it, water runs on below it, and a flower may grow there.
    bool isWindable() const;
    bool isBlastable() const;
    bool isWaterable() const { return isMatchType() && !isLocked(); }
    bool canSpreadFlower() const { return getKind().canSpreadFlower && !isPumpkinBox(); }

    bool canCountInSubGoal() const { return !(isToaster() && level == 0); }
    bool canCollectenAtExit() const { return isKey() && !isLocked(); }
    // Whether its goal's icon bounces when it is counted.
    bool needCollectAnim() const { return getKind().needCollectAnim; }

protected:
    // A copy of the given class with all that Element knows of this one.
    template <class Kind> Kind* copyAs() const {
        Kind* copy = makeValue<Kind>(getElementCfg());
        copy->takeStateOf(*this);
        return copy;
    }
    int afterCyclingHit(int from) const;

    int displayLevel = level;
    int displayLockLevel = lockLevel;

private:
    void takeStateOf(const Element& source);
    void takeSharedStateOf(const Element& source);
    bool takesHits() const { return getKind().hits == ElementKind::Hits::Taken; }
    int afterHit(int from) const;
    int lockAfterHit(int from) const;

    RefPtr<const ElementCfg> elementCfg;
    ElementStatus status;
    MatchInfo matchInfo;
    std::unique_ptr<MoveInfo> moveInfo;
};
