#pragma once

#include "data/saves/SaveRoot.h"
#include "merge/model/bubbles/MergeAirship.h"
#include "merge/model/bubbles/MergeBubble.h"
#include "merge/model/bubbles/MergeExpBubble.h"

class IAPTransaction;

// All that floats over one map instead of standing on a tile.
class MergeBubbleData : public SaveRoot {
public:
    explicit MergeBubbleData(int mapID) : mapID(mapID) {}

    // The one in the button bar, which receives what the player wins and buys.
    MergeBubble* getMainBubble();
    bool isMainBubbleTapped() const { return mainTapped; }
    void mainBubbleTapped() { change(mainTapped, true); }
    MergeExpBubble* getExpBubble();

    const RefVector<MergeBubble>& getMapBubbles() const { return mapBubbles; }
    // `unique` leaves out a bubble that is there already.
    void addMapBubble(MergeBubble* bubble, bool unique);
    void removeMapBubble(const MergeBubble* bubble);
    // What the main bubble and those on the map hold together.
    MergeItemGroupNum* getItemGroupNum(MergeItemID id);

    // A copy, so that ships can be removed while walking it.
    RefVector<MergeAirship> getMapAirships() const { return airships; }
    // Whether such a ship is on offer: any diamond ship, or one of this type with this kind of item.
    bool isExistAirship(const MergeItemCfg* cargo, MergeAirship::ShipType type) const;
    // A diamond ship carries the best diamond, whatever the cargo.
    MergeAirship* createAirship(MergeAirship::ShipType type, MergeItemCfg* cargo, const Vec2& position);
    void removeMapAirship(const MergeAirship* airship);
    // Removes those that have expired or were bought.
    void updateMapAirships();
    void completeTransaction(const IAPTransaction* transaction);

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    int mapID;
    RefPtr<MergeBubble> mainBubble;
    bool mainTapped = false;
    RefPtr<MergeExpBubble> expBubble;
    RefVector<MergeBubble> mapBubbles;
    RefVector<MergeAirship> airships;
    MergeItemCounts counts;
};
