#pragma once

#include "puzzle/model/elements/Element.h"

// The big box that lets fishes out, or a small one, which takes no hit until a fish has come.
class ElementFishBox : public Element {
public:
    using Element::Element;
    // The copy shows no fish.
    ElementFishBox* createCopy() const override { return copyAs<ElementFishBox>(); }

    // A fish is on its way, and then it has arrived.
    void readyGainFish();
    void gainFish();
    bool isEmptyFishBox() const { return stage == ElementStage::SmallFishBox && holdType != HoldType::FishGained; }
    HoldType getDisplayHoldType() const { return displayHoldType; }

    void clearLevel() override;
    void clearDisplayLevel() override;
    bool isClearable() const override { return !awaitsFish() && Element::isClearable(); }

private:
    bool awaitsFish() const { return isSmallFishBox() && displayHoldType != HoldType::FishGained; }

    HoldType displayHoldType = HoldType::FishAwaited;
};
