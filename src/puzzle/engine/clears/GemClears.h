#pragma once

#include "puzzle/engine/clears/ClearWork.h"

enum class ElementCollectType;

// The clear of a gem, and of all else that has none of its own; and the two ways in which a gem becomes a bomb.
class GemClears : public ClearWork {
public:
    using ClearWork::ClearWork;

    void clearNormalElement(ElementNode* node) const;
    // The gem in the middle of a large match keeps its cell as the new bomb, while a copy of it is cleared.
    void clearCombineToBomb(ElementNode* node) const;
    void didClearCombineToBomb(ElementNode* node) const;
    // A ray of a rainbow that was swapped with a bomb has reached the gem.
    void didClearTintBomb(ElementNode* node) const;
    // Counts it if the running treasure collect event is of that type and wants it.
    void collectOneEventElement(ElementCollectType type, const ElementNode* node) const;

private:
    void showClear(ElementNode* node, bool isCombining) const;
    void playClearNormalElementEffect() const;
    ElementNode* addCopyOf(const ElementNode* node) const;
    void collectCopyOf(const ElementNode* node) const;
    ElementNode* replaceWithBombView(ElementNode* node) const;
};
