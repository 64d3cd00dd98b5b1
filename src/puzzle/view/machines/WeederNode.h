#pragma once

#include "puzzle/view/machines/CollectorNode.h"

// A weeder, whose gauge fills with the gems of its colour until it is ready to drive off.
class WeederNode : public CollectorNode {
public:
    static WeederNode* create(Element* element) { return make<WeederNode>(element); }
    using ElementNode::init;
    bool init(Element* weeder) override;

    void updateElementSprite() override;
    std::string getElementSpriteFrameName() const override;

    // Where the gems fly to.
    Vec2 getWorldPosEnergy() const { return toWorld(getPosEnergy()); }
    // When one has landed, the weeder bounces and its gauge rises.
    void runCollectGoalAction();
    void runEnergyAction();

    // It grows, and pulses until it goes.
    void runToActiveAction();
    void runDisappearAction();

protected:
    void didCountLanding() override;

private:
    int getMissingCount() const;
    Vec2 getPosEnergy() const;
    Vec2 getLiquidPosition() const;
    std::string partFrame(int part) const;
    void updateEnergy();
    void buildGauge();
    void showLightSprite();
    void runActiveAction();
    // Starts anew from a scale, with the lamps dark.
    void restart(float scale, Action* body, Action* lamps);

    bool collecting = false;
    int energyTotal = 1;
    RefPtr<Node> energyClip;
    RefPtr<UISpineAnimation> energySpine;
    RefPtr<Sprite> lightSprite;
    RefPtr<Sprite> carLightSprite;
};
