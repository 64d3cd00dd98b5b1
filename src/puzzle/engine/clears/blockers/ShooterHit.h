#pragma once

#include "puzzle/engine/clears/blockers/BlockerHit.h"

class MatchMatrixShooter;

// A hit on what shoots when it is opened. A shooter that finds too few targets is armed: its hit waits in the registry,
// and lands once more when the board has room for the volley.
class ShooterHit : public BlockerHit {
public:
    using BlockerHit::BlockerHit;

    // Nothing can be seen or felt of a retry that finds too few targets again.
    void retry();
    // A pumpkin box has nothing left to shoot.
    void standDownIf(ElementType type);

protected:
    // Fires, or else arms the shooter. True when it has fired.
    bool aimOrArm();
    void finish() override { isArmed() ? unregister() : BlockerHit::finish(); }

    // Null when it cannot shoot at all.
    virtual MatchingGroup* aim(bool& isEnough) = 0;
    virtual void shoot(ElementNode* target, int index) = 0;
    virtual bool isArmed() const = 0;
    virtual void arm() = 0;
    virtual void disarm() = 0;
    // What a retry shows; a hit's own motion is not played again.
    virtual void showOpened() = 0;

private:
    bool findTargets();
    void standDown();

    // Those of the volley that is about to be fired.
    std::optional<RefVector<ElementNode>> targets;
    bool canShoot = true;
};
