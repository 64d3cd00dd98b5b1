#pragma once

#include "data/player/rewards/RewardID.h"
#include "engine/scene/Node.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/produce/MergeItemProduce.h"

#include <map>
#include <vector>

class MergeMapLayer;

// Keeps the books of a merge map, and fails the test in the frame in which an item of any kind is lost or doubled.
// Moving and merging leave the worth of each kind as it is. Every other change needs a cause: a producer that has let
// go, an item that has paid, a chest that has opened, a joker that has stood in, or a flower that has been picked.
class MergeLedger : public Node {
public:
    // By kind, in items of level 1.
    using Worth = std::map<MergeItemID, int>;

    // On all lands, under their clouds and in the bubbles over them.
    static Worth worthOf(const MergeMapLayer* map);

    // Someone who shops gains items at any time, also in the main bubble, and sells some. None may be lost.
    enum class Player { Merges, Shops };

    static MergeLedger* attach(MergeMapLayer* map, Player player = Player::Merges);
    MergeLedger(const MergeMapLayer* map, Player player);

    // Leaves the map, and answers every worth that it has seen, the present one last.
    std::vector<Worth> close();

private:
    struct Producer {
        RefPtr<MergeItemProduce> record;
        int held;
        double startDate;
    };
    struct Count {
        Worth worth;
        RefVector<MergeItem> onLand;
        std::vector<Producer> producers;
        std::map<RewardID, int> wallet;
        std::size_t flowers = 0;
    };

    Count count() const;
    void audit(float = 0);
    // Each takes what it explains out of the change.
    void explainProducts(Worth& change) const;
    void explainDeparture(const MergeItem* item, const Count& now, Worth& change) const;
    static void explainJoker(const RefVector<MergeItem>& gone, Worth& change);

    const MergeMapLayer* map;
    Player player;
    Count last;
    std::vector<Worth> history;
};
