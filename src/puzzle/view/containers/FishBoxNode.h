#pragma once

#include "puzzle/view/elements/ElementNode.h"

// The big fish box, from which each hit lets a fish out, or one of the small ones that the fishes fly into.
class FishBoxNode : public ElementNode {
public:
    static FishBoxNode* create(Element* element) { return make<FishBoxNode>(element); }

    void updateElementSprite() override;
    void runMatchFishBoxAction() { clearLevel(); }
    void runClearFishBoxAction();

    // The fishes that were picked to leave. They stay in the box until the page flies them.
    const RefVector<UISpineAnimation>& getReadyFlyFishes() const { return readyFlyFishes; }
    void clearReadyFlyFishes() { readyFlyFishes.clear(); }
    void playFishOutAnim();
    Vec2 getFishBoxOutletWorldPos() const;

    Vec2 getFishBoxInletWorldPos() const;
    // A fish is on its way, and then it has arrived.
    void readyGainFish();
    void gainFish();

    void playCollectAnim();
    void collect() { collecting = true; }
    bool isCollecting() const { return collecting; }

private:
    void addFishes();
    Vec2 worldPosOf(const Vec2& offset) const;

    RefPtr<UISpineAnimation> boxSpine;
    bool fishOutPlaying = false;
    bool collecting = false;
    RefVector<UISpineAnimation> fishes;
    RefVector<UISpineAnimation> readyFlyFishes;
};
