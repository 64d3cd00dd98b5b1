#pragma once

#include "engine/base/RefVector.h"
#include "puzzle/model/kinds/BombType.h"
#include "puzzle/model/kinds/ElementColor.h"
#include "puzzle/model/kinds/GiftShootType.h"
#include "puzzle/model/kinds/MatchType.h"
#include "puzzle/model/records/MoveTilePos.h"

#include <optional>

class Element;

// Why and when an element goes. The rules write it; the clears and the effects act on it.
class MatchInfo {
public:
    MatchInfo();
    MatchInfo(const MatchInfo&) = delete;
    MatchInfo& operator=(MatchInfo&&) noexcept;
    ~MatchInfo();

    // Takes over all but the combine index, the inside position, the push of a blast and the elements that stop a line.
    void setMatchInfo(const MatchInfo& source);

    MatchType getMatchType() const { return matchType; }
    void setMatchType(MatchType type) { matchType = type; }
    // Explosions, combinations and props reach what was hit already.
    bool canClearAgainMatchType() const;
    bool getIsCenterElement() const { return isCenterElement; }
    void setIsCenterElement(bool value) { isCenterElement = value; }
    bool getIsSingleTarget() const { return isSingleTarget; }
    void setIsSingleTarget(bool value) { isSingleTarget = value; }
    // Whether the hit spreads them to the element's cell.
    bool getHasWater() const { return hasWater; }
    void setHasWater(bool value) { hasWater = value; }
    bool getHasCarpet() const { return hasCarpet; }
    void setHasCarpet(bool value) { hasCarpet = value; }

    // Seconds from the start of the group's clear until the hit lands, and from there until the clear ends.
    float getMatchDelayTime() const { return matchDelayTime; }
    void setMatchDelayTime(float seconds) { matchDelayTime = seconds; }
    void addMatchDelayTime(float seconds) { matchDelayTime += seconds; }
    float getClearDelayTime() const { return clearDelayTime; }
    void setClearDelayTime(float seconds) { clearDelayTime = seconds; }
    void addClearDelayTime(float seconds) { clearDelayTime += seconds; }

    // The bomb that this element becomes when its match has merged.
    BombType getCombineBomb() const { return combineBomb; }
    void setCombineBomb(BombType bomb) { combineBomb = bomb; }
    bool isCombineToBomb() const { return combineBomb != BombType::None; }
    // The element's place among those that merge, and where they do.
    int getCombineIndex() const { return combineIndex; }
    void setCombineIndex(int index) { combineIndex = index; }
    const std::optional<MoveTilePos>& getCombinePos() const { return combinePos; }
    void setCombineBombPos(TilePos cell, Vec2 position) { combinePos.emplace(cell, position); }

    // The bomb, or the pair of bombs, that hit the element, and the cell that the hit came from.
    BombType getExplodeBomb1() const { return explodeBomb1; }
    BombType getExplodeBomb2() const { return explodeBomb2; }
    void setExplode(BombType first, BombType second = BombType::None);
    std::optional<TilePos> getBombPos() const { return bombPos; }
    void setBombPos(std::optional<TilePos> pos) { bombPos = pos; }
    // Which part of a large element is hit, counted from its top left cell.
    std::optional<TilePos> getInsidePos() const { return insidePos; }
    void setInsidePos(std::optional<TilePos> offset) { insidePos = offset; }

    // The explosion of one rainbow alone, and its colours.
    bool isBombRainbow() const;
    ElementColor getExplodeColor() const { return explodeColor; }
    ElementColor getTintColor() const { return tintColor; }
    void setColorExplode(ElementColor explode, ElementColor tint);
    // The bomb that a rainbow's ray makes of the element.
    BombType getTintBomb() const { return tintBomb; }
    void setTintBomb(BombType bomb) { tintBomb = bomb; }
    bool isBombTinted() const { return tintBomb != BombType::None; }
    // The bomb that a single bomb carries along.
    BombType getAttachedBomb() const { return attachedBomb; }
    void setAttachedBomb(BombType bomb) { attachedBomb = bomb; }
    GiftShootType getGiftShootType() const { return giftShootType; }
    void setGiftShootType(GiftShootType type) { giftShootType = type; }

    // The other bomb of a pair, and whether this one leads.
    Element* getMixBomb() const { return mixBomb; }
    void setMixBomb(Element* bomb);
    bool isBombMixed() const { return getMixBomb(); }
    bool getIsMainMixBomb() const { return isMainMixBomb; }
    void setIsMainMixBomb(bool value) { isMainMixBomb = value; }

    // When a blast nearby pushes the element, and how far, with y upwards.
    float getBlastDelayTime() const { return blastDelayTime; }
    void setBlastDelayTime(float seconds) { blastDelayTime = seconds; }
    float getBlastDisX() const { return blastDis.x; }
    void setBlastDisX(float distance) { blastDis.x = distance; }
    float getBlastDisY() const { return blastDis.y; }
    void setBlastDisY(float distance) { blastDis.y = distance; }

    // What this element's explosion takes along. Null is ignored, here and below.
    const RefVector<Element>& getExplodedElements() const { return explodedElements; }
    void addExplodedElement(Element* element);
    void randomExplodedElements();
    void clearExplodeElements();
    const RefVector<Element>& getLockElements() const { return lockElements; }
    void addLockElement(Element* element);
    // What stopped this bomb's row or column.
    const RefVector<Element>& getStopRowColElements() const { return stopRowColElements; }
    void addStopRowColElements(Element* element);

private:
    MatchType matchType = MatchType::Match;
    float matchDelayTime = 0;
    float clearDelayTime = 0;
    BombType combineBomb = BombType::None;
    int combineIndex = 0;
    std::optional<MoveTilePos> combinePos;
    ElementColor explodeColor = ElementColor::None;
    ElementColor tintColor = ElementColor::None;
    BombType explodeBomb1 = BombType::None;
    BombType explodeBomb2 = BombType::None;
    BombType tintBomb = BombType::None;
    BombType attachedBomb = BombType::None;
    GiftShootType giftShootType = GiftShootType::None;
    std::optional<TilePos> bombPos;
    std::optional<TilePos> insidePos;
    float blastDelayTime = 0;
    Vec2 blastDis;
    bool isMainMixBomb = false;
    bool isSingleTarget = false;
    bool hasWater = false;
    bool hasCarpet = false;
    bool isCenterElement = false;
    RefPtr<Element> mixBomb;
    RefVector<Element> explodedElements;
    RefVector<Element> lockElements;
    RefVector<Element> stopRowColElements;
};
