#pragma once

#include "engine/base/RefMap.h"
#include "puzzle/view/elements/ElementNode.h"

// Coloured cans along a road of tiles. Slot 2i is the middle of the road's tile i, slot 2i + 1 lies halfway to the
// next. Inside positions count from the road's first tile.
class CanBoxNode : public ElementNode {
public:
    static constexpr int kShakeActionTag = 200;

    static CanBoxNode* create(Element* element) { return make<CanBoxNode>(element); }

    void updateElementSprite() override;

    // ElementColor::None stands for any colour.
    bool canClearColor(ElementColor color) const;
    bool hasCanAtInside(std::optional<TilePos> insidePos) const { return findCanAt(insidePos); }
    int remainCanCount() const { return static_cast<int>(canColors().size()); }
    std::optional<TilePos> randomHasCanRoadOffsetPos() const;

    // Takes a can out of the element, by position or else by colour, and answers its slot, or −1.
    int runMatchCanBoxAction(ElementColor color, std::optional<TilePos> insidePos);
    void runClearCanBoxAction();

    // A can that was knocked off stays until it has flown to the goals or popped out.
    Sprite* getClearingCan(int slot) const { return clearingCans.get(slot); }
    void removeClearingCan(int slot) { clearingCans.erase(slot); }
    void runCanDisappearAction(int slot);

    bool isCleared() const;
    bool isClearedDisplay() const { return isCleared() && clearingCans.empty(); }
    void runRoadHideAction();

private:
    InsideElement* getCan(int slot) const;
    InsideElement* findCanAt(std::optional<TilePos> insidePos) const;
    InsideElement* findCanOf(ElementColor color) const;
    // One for each can.
    std::vector<ElementColor> canColors() const;

    Vec2 positionOf(TilePos tile) const;
    void showRoad(const std::vector<TilePos>& road);
    void updateCan(int slot, const Vec2& foot, int zOrder);

    RefMap<int, Sprite> cans;
    RefMap<int, Sprite> clearingCans;
};
