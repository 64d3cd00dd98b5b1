#pragma once

#include "engine/base/RefPtr.h"
#include "puzzle/model/config/element/ElementCollectCfg.h"
#include "puzzle/model/config/element/ElementGiftCfg.h"
#include "puzzle/model/config/element/ElementRoadCfg.h"
#include "puzzle/model/config/element/ElementShootCfg.h"
#include "puzzle/model/config/element/InsideContainer.h"
#include "puzzle/model/kinds/BombType.h"
#include "puzzle/model/kinds/ElementDirection.h"
#include "puzzle/model/kinds/ElementKind.h"
#include "puzzle/model/kinds/HoldType.h"
#include "puzzle/model/kinds/LockType.h"

// An element as the level describes it: "kind|inside|lock|shoot|collect|gift|road", and behind a "+" the element that a
// treasure holds. The kind is a gem's colour, or "type_" with up to two numbers whose meaning depends on the type.
class ElementCfg : public Ref {
public:
    // The level of a jam jar that has no colour yet, and of a pufferfish that nothing has hit.
    static constexpr int kEmptyJamJarLevel = 3;
    static constexpr int kPuffedUpLevel = 2;

    // A gem without a colour.
    explicit ElementCfg(TilePos pos = {}) : tilePos(pos) {}
    ElementCfg(std::string_view text, TilePos pos);
    // The copy shares nothing with its source.
    ElementCfg(const ElementCfg& other);
    std::string createCfgString() const;

    ElementType getType() const { return type; }
    const ElementKind& getKind() const { return ElementKind::of(type); }
    ElementColor getColor() const { return color; }
    // Layers, hits or items that are left.
    int getLevel() const { return level; }
    ElementDirection getDirection() const { return direction; }
    ElementStage getStage() const { return stage; }
    BombType getBombType() const { return bombType; }
    HoldType getHoldType() const { return holdType; }
    // Whether nothing is there, or nothing is left of it.
    bool isEmpty() const;
    // Whether a level that describes it leaves the cell free. Some kinds stay on the board without a level, but only a
    // lantern comes onto it like that, which is lit then: no hit could clear the others.
    bool isLeftOut() const;
    bool canEditShootNum() const { return getKind().hasShootNum; }

    // Null where the level gave none.
    InsideContainer* getInsideContainer() const { return insideContainer; }
    ElementShootCfg* getShootCfg() const { return shootCfg; }
    ElementCollectCfg* getCollectCfg() const { return collectCfg; }
    ElementGiftCfg* getGiftCfg() const { return giftCfg; }
    ElementRoadCfg* getRoadCfg() const { return roadCfg; }
    ElementCfg* getTreasureCfg() const { return treasureCfg; }

    // The top left cell.
    TilePos getTilePos() const { return tilePos; }
    int getPosRow() const { return tilePos.row; }
    int getPosCol() const { return tilePos.col; }
    int getPosKey() const { return tilePos.getKey(); }
    int getWidth() const { return isLargeStage() ? 2 : getKind().width; }
    int getHeight() const { return isLargeStage() ? 2 : getKind().height; }
    bool isSingleTile() const { return getHeight() == 1 && !hasRoad(); }
    // All that it covers: its road in order, or its block row by row.
    std::vector<TilePos> getCells() const;
    std::vector<int> getPosKeys() const;

    LockType getLockType() const { return lockType; }
    int getLockLevel() const { return lockLevel; }
    bool isLocked() const;
    bool isLockedByChain() const { return lockLevel != 0 && isChain(lockType); }
    bool isLockedByIce() const { return lockLevel != 0 && lockType == LockType::Ice; }
    bool isCanLockedByChain() const;
    bool isCanLockedByIce() const;

    bool isNormalElement() const { return type == ElementType::Normal && color != ElementColor::None; }
    bool isBomb() const { return type == ElementType::Bomb && bombType != BombType::None; }
    bool isBomb(BombType bomb) const { return type == ElementType::Bomb && bombType == bomb; }
    bool isBox() const { return type == ElementType::Box; }
    bool isVase() const { return type == ElementType::Vase; }
    bool isDoghouse() const { return type == ElementType::Doghouse && holdType != HoldType::None; }
    bool isToaster() const { return type == ElementType::Toaster; }
    bool isPotion() const { return type == ElementType::Potion; }
    bool isKey() const { return type == ElementType::Key; }
    bool isSwan() const { return type == ElementType::Swan; }
    bool isArtwork() const { return type == ElementType::Artwork; }
    bool isPearlBox() const { return type == ElementType::PearlBox; }
    bool isGenerator() const { return type == ElementType::Generator; }
    bool isRing() const { return type == ElementType::Ring; }
    bool isBookcase() const { return type == ElementType::Bookcase; }
    bool isPocketWatch() const { return type == ElementType::PocketWatch; }
    bool isColorBox() const { return type == ElementType::ColorBox; }
    bool isFlower() const { return type == ElementType::Flower; }
    bool isLantern() const { return type == ElementType::Lantern; }
    bool isWeeder() const { return type == ElementType::Weeder; }
    bool isGift() const { return type == ElementType::Gift; }
    bool isPinata() const { return type == ElementType::Pinata; }
    bool isBowKnot() const { return type == ElementType::BowKnot; }
    bool isJamJar() const { return type == ElementType::JamJar; }
    bool isBombBox() const { return type == ElementType::BombBox; }
    bool isCanBox() const { return type == ElementType::CanBox; }
    bool isKeyGenerator() const { return type == ElementType::KeyGenerator; }
    bool isCarpetRolls() const { return type == ElementType::CarpetRolls; }
    bool isFishBox() const { return type == ElementType::FishBox; }
    bool isSingleBox() const { return type == ElementType::SingleBox; }
    bool isPumpkin() const { return type == ElementType::Pumpkin; }
    bool isTreasure() const { return type == ElementType::Treasure; }
    bool isSafe() const { return type == ElementType::Safe; }
    bool isPufferfish() const { return type == ElementType::Pufferfish; }
    bool isDrinkMachine() const { return type == ElementType::DrinkMachine; }

    // The kinds above, at one of their stages.
    bool isPinataBox() const { return isPinata() && stage == ElementStage::PinataBox; }
    bool isLoosePinata() const { return isPinata() && stage == ElementStage::Pinata; }
    bool isPinataCandy() const { return isPinata() && stage == ElementStage::PinataCandy; }
    bool isBigFishBox() const { return isFishBox() && stage == ElementStage::BigFishBox; }
    bool isSmallFishBox() const { return isFishBox() && stage == ElementStage::SmallFishBox; }
    bool isPumpkinBox() const { return isPumpkin() && stage == ElementStage::PumpkinBox; }
    bool isLoosePumpkin() const { return isPumpkin() && stage == ElementStage::Pumpkin; }
    bool isTreasurePiece() const { return isTreasure() && stage == ElementStage::TreasurePiece; }
    bool isTreasureHolder() const { return isTreasure() && stage == ElementStage::TreasureHolder; }

protected:
    // Enter rules put together the elements that they bring.
    friend class EnterRuleCfg;
    friend class EnterSpecialElementCfg;

    template <class Part> static RefPtr<Part> copyOf(const RefPtr<Part>& part) {
        return part ? makeRef<Part>(*part) : nullptr;
    }

    // Boxes of pinatas and of fishes are larger than what comes out of them.
    bool isLargeStage() const { return isPinataBox() || isBigFishBox(); }
    bool hasSomethingToLock(ElementKind::Locked locked) const;

    TilePos tilePos;
    ElementType type = ElementType::Normal;
    ElementColor color = ElementColor::None;
    int level = 1;
    ElementDirection direction = ElementDirection::None;
    ElementStage stage = ElementStage::None;
    BombType bombType = BombType::None;
    HoldType holdType = HoldType::None;
    LockType lockType = LockType::None;
    int lockLevel = 0;
    RefPtr<InsideContainer> insideContainer;
    RefPtr<ElementShootCfg> shootCfg;
    RefPtr<ElementCollectCfg> collectCfg;
    RefPtr<ElementGiftCfg> giftCfg;
    RefPtr<ElementRoadCfg> roadCfg;
    RefPtr<ElementCfg> treasureCfg;

private:
    bool hasRoad() const { return roadCfg && !roadCfg->isEmpty(); }
    void readKind(std::string_view text);
    void readLock(std::string_view text);
    void setTrait(ElementTrait trait, int value);
    std::string writeTrait(ElementTrait trait) const;
    std::string writeKind() const;
    void setShootCount(int count);
};
