#pragma once

#include "puzzle/view/elements/ElementNode.h"

// The box that counts three hits and lets out pumpkins until the level has no more, or one of those pumpkins.
class PumpkinNode : public ElementNode {
public:
    static PumpkinNode* create(Element* element) { return make<PumpkinNode>(element); }

    void updateElementSprite() override;
    void runMatchPumpkinAction();
    void runClearPumpkinAction(bool lowerDisplay);

    int getShootCount() const { return shootCount(); }
    // The box waits armed until there is room for its pumpkins.
    void playReadyAnimation();
    void backFromReady();
    bool isReady() const { return ready; }

    void playBornAnimation();
    void runDisappearAction() { popAwayAndLeave(pumpkinSpine); }

protected:
    Node* getReboundingSkeleton() const override { return pumpkinSpine; }

private:
    // These answer the length of what they have started, or 0.
    float playHit(int levelBefore);
    float tryClosePumpkinBoxFrom(int levelBefore);
    void tryClosePumpkinBox();

    RefPtr<UISpineAnimation> pumpkinSpine;
    bool clearing = false;
    bool ready = false;
};
