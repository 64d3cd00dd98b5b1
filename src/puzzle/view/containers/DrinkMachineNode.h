#pragma once

#include "framework/core/time/QNDateTimer.h"
#include "puzzle/view/elements/ElementNode.h"

// A machine that serves three cups, each filled by one hit and sent to the goals by the next. Its cup is a second view
// of this class on the same element.
class DrinkMachineNode : public ElementNode {
public:
    static DrinkMachineNode* create(Element* element) { return make<DrinkMachineNode>(element); }
    using ElementNode::init;
    bool init(Element* machine) override;

    void updateElementSprite() override;

    void runMatchDrinkMachineAction();
    // Until then a further hit waits, so that the drink is seen to pour.
    float getDrinkDownRemainTime() const;
    void runClearDrinkMachineAction();
    // A match of another colour only shakes it.
    void playHitAnimation();

    // The cup is still a child of the machine, until its new owner takes it.
    DrinkMachineNode* getAndRemoveCupNode();
    void offOneLightWhenCupFly();
    void createNewCup();
    void runFullDrinkMachineAction();

private:
    bool initCup(Element* machine);
    void updateSkin();
    void playIdleAnimtion();
    void playAppearAnimation();
    void pour(UISpineAnimationID animation);

    bool isCup = false;
    RefPtr<DrinkMachineNode> cupNode;
    RefPtr<UISpineAnimation> drinkSpine;
    bool busy = false;
    // When the last pour begins, by the steady clock: the device's date may be set back meanwhile.
    RefPtr<quarn2d::QNDateTimer> drinkDownTime;
};
