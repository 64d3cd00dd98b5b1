#pragma once

#include "data/Lists.h"
#include "engine/base/Random.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/SavedParts.h"
#include "merge/model/items/MergeItemGroupCfg.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "tests/support/home/MapTest.h"

// A map full of things to merge, for random players.
class CrowdedMapTest : public MapTest {
protected:
    // Any level of any kind.
    static MergeItemCfg* anyItem() {
        const MergeItemGroupCfg* kind = pickAtRandom(partsOf(MergeCfg::current()->getAllMergeItemGroupCfgs()));
        return kind->getItemCfg(randomInt(1, kind->getMaxLevel()));
    }

    // Mostly a few items, with the next level of each for the chains, and now and then a joker or something else.
    void fillLand() {
        RefVector<MergeItemCfg> choice{MergeCfg::current()->getMaxLevelItemCfg(MergeItemID::Diamond), anyItem()};
        for (int kind = 0; kind < 3; ++kind) {
            MergeItemCfg* item = anyItem();
            MergeItemCfg* next = MergeItem(item).getNextLevelItemCfg();
            for (MergeItemCfg* each : {item, item, item, next ? next : item, next ? next : item}) choice.append(each);
        }
        layOut({});
        for (int i = 0; i < kSide * kSide; ++i) {
            const Tile tile{i % kSide, i / kSide};
            const auto item = makeRef<MergeItem>(pickAtRandom(choice));
            const bool fits = tile.x + item->getWidth() <= kSide && tile.y + item->getHeight() <= kSide &&
                              garden()->getEmptyTileToPlaceItem(kCorner + tile.x, kCorner + tile.y, item.get());
            if (fits && randomInt(0, 9) > 0) putDown(item, tile);
        }
    }
};
