#pragma once

#include "merge/model/bubbles/MergeAirship.h"
#include "merge/view/floating/MergeHoveringNode.h"

class TreasureCountdown;

// An airship with its offer below it, and the time that is left above.
class MergeAirshipNode : public MergeHoveringNode {
public:
    static MergeAirshipNode* create(MergeAirship* airship) { return make<MergeAirshipNode>(airship); }
    using Node::init;
    // False without an airship.
    bool init(MergeAirship* shown);

    MergeAirship* getAirship() const { return airship; }
    MergeAirship::ShipType getShipType() const { return airship->getShipType(); }
    bool containsPoint(const Vec2& worldPoint) const { return body->containsWorldPoint(worldPoint); }
    void updateLeftTime();
    void show();
    // Then it removes itself.
    void dismiss();

    MergeTouchItemType getTouchItemType() const override { return MergeTouchItemType::Airship; }

private:
    void addCargo();

    RefPtr<MergeAirship> airship;
    TreasureCountdown* countdown = nullptr;
    bool showing = false;
    bool dismissing = false;
};
