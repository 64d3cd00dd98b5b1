/*
 * Times three things in a garden that is healed, unlocked and filled except for one row: a finger
 * that scrolls the map, one that drags a daisy over it, and the drop that merges daisies, together
 * with the save after it. The rounds of a benchmark share one FullMap, so each has to cope with
 * what the last one left: plantDaisies() clears the free row before it plants, and circleFrom()
 * ends where it began.
 */
#include "benchmarks/Ratio.h"
#include "benchmarks/engine/MovingSprites.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTileNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "tests/support/Game.h"

// The whole garden in play, with 500 items on it, and not drawn. `ratio` sets the times against a frame of moving
// sprites.
namespace {

constexpr int kItems = 500;
constexpr int kFrames = 60;
constexpr MergeItemID kDaisy{901}, kPumpkin{904};
constexpr int kBestPumpkin = 7;
// This row stays free, in the middle of the first view.
constexpr int kRow = 17;
constexpr int kColumn = 17;

struct WithoutPopups : MainMapLayer {
    void onLaunchPopup() override {}
};

void fillGarden() {
    MergeMapData* map = MergeMapData::current();
    map->checkLandHealAndUnlock();
    // Unlocking an area can bring new tiles to heal, so this goes on until no further area opens.
    do {
        for (MergeTile* tile : map->getAllHealingTiles()) map->healTile(tile, tile->getMaxHealNum());
    } while (map->checkUnlockNextArea());

    MergeLandTilePage* garden = map->getFirstMainTilePage();
    int items = 0;
    for (const auto& [key, tile] : garden->getAllTiles()) {
        // The reference keeps the old item alive while the page lets go of it.
        if (const RefPtr<MergeItem> old = tile->getMergeItem()) garden->removeActiveItem(old);
        // The row is checked first, so tiles of the free row do not use up any of the 500 items.
        if (tile->getY() != kRow && items++ < kItems)
            garden->addActiveItem(makeValue<MergeItem>(kPumpkin, kBestPumpkin), tile);
    }
}

struct FullMap : Game {
    FullMap() {
        prepare([] {
            sample::become(SamplePlayer::Regular);
            fillGarden();
        });
        start();
        Scene* scene = Scene::create();
        auto* home = make<WithoutPopups>(MainSource::Launch);
        scene->addChild(home);
        Director::sharedInstance()->replaceScene(scene);
        garden = home->getMergeMapLayer()->getFirstMainTilePageLayer();
        seconds(2);
    }

    Vec2 placeOf(int step) const { return garden->getWorldPositionForTilePos(kColumn + step, kRow); }

    void plantDaisies(std::initializer_list<int> steps) {
        // Clears the whole row and not just the steps to plant, since a merge in the round before
        // may have left its result there.
        for (int x = 0; x <= garden->getTilePage()->getMaxX(); ++x) {
            if (MergeItemNode* old = garden->moveOutItemAtTilePos(x, kRow)) old->removeFromParent();
        }
        for (int step : steps) {
            MergeTile* tile = garden->getTileNode(kColumn + step, kRow)->getTile();
            auto* daisy = makeValue<MergeItem>(kDaisy, 1);
            // The model and the view are filled one after the other: the page gets the item, then
            // the layer gets a node for it on the same tile.
            garden->getTilePage()->addActiveItem(daisy, tile);
            garden->createMergeItemNode(daisy, tile);
        }
    }

    // The mean frame while a finger goes once round a circle, which leaves all as it was.
    double circleFrom(const Vec2& start) {
        press(start);
        auto circle = [&] {
            for (int frame = 1; frame <= kFrames; ++frame) {
                // The centre lies 80 to the right of the start, which makes 80 the radius. Frame
                // 15 stands at a quarter of the circle, and frame 60 is back at the start.
                move(start.rotated(start + Vec2(80, 0), 2 * kPi * frame / kFrames));
            }
        };
        const double time = secondsOf(circle) / kFrames;
        seconds(0.5);
        lift();
        seconds(1);
        return time;
    }

    MergeTilePageLayer* garden = nullptr;
};

void scrollFullMap(benchmark::State& state) {
    playRounds<FullMap>(state, [](FullMap& map) { return map.circleFrom(map.placeOf(0) + Vec2(0, 200)); });
}
BENCHMARK(scrollFullMap)->UseManualTime()->Iterations(10)->Unit(benchmark::kMicrosecond);

void dragOverFullMap(benchmark::State& state) {
    playRounds<FullMap>(state, [](FullMap& map) {
        // The daisy stands just where the finger goes down, so the circle drags it along.
        map.plantDaisies({0});
        return map.circleFrom(map.placeOf(0));
    });
}
BENCHMARK(dragOverFullMap)->UseManualTime()->Iterations(10)->Unit(benchmark::kMicrosecond);

void mergeAndSaveFullMap(benchmark::State& state) {
    playRounds<FullMap>(state, [](FullMap& map) {
        // Daisies stand in columns 17, 18 and 20. The last one is dragged across the free column
        // 19 onto 18, beside the one in 17. This happens before the clock starts, so the time
        // holds the drop and the save alone.
        map.plantDaisies({0, 1, 3});
        map.press(map.placeOf(3));
        map.move(map.placeOf(2));
        map.move(map.placeOf(1));
        auto drop = [&] {
            map.lift();
            MergeData::current()->save();
        };
        const double time = secondsOf(drop);
        // Gives what the drop has set going time to play out before the next round clears the row.
        map.seconds(3);
        return time;
    });
}
BENCHMARK(mergeAndSaveFullMap)->UseManualTime()->Iterations(10)->Unit(benchmark::kMicrosecond);

}
