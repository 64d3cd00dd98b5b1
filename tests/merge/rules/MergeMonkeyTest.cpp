/*
 * Plays random gestures on a crowded map and checks that no item is lost or doubled and that the
 * map still answers. Each round starts a new game and plays in blocks: save, attach a ledger,
 * gesture, sometimes end and restart the game, come to rest, close the ledger. The ledger audits
 * each frame, and its history tells which states a killed game may come back to. That works
 * because the save comes right before the ledger is attached, so the saved worth is its first
 * entry.
 */
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/base/Random.h"
#include "engine/scene/Director.h"
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "tests/merge/rules/CrowdedMapTest.h"
#include "tests/merge/rules/MergeLedger.h"
#include "tests/support/Trial.h"

#include <map>

// A player who never waits for anything, and keeps interrupting himself.
namespace {

// A round has 10 blocks of 25 gestures. The long run takes 100,000 gestures, which is 400 rounds.
constexpr int kGesturesPerRound = 250;
constexpr int kGesturesBetweenChecks = 25;

// The gestures leave no finger down, so each of them can follow any other.
class MergeMonkeyTrial : public CrowdedMapTest {
protected:
    // In the first two areas, and a little beyond.
    static Tile anyTile() { return {randomInt(-3, kSide), randomInt(-1, kSide)}; }

    // Mostly from an item to its like, for that is where things happen.
    static std::pair<Vec2, Vec2> anyWay() {
        const Tile from{randomInt(0, kSide - 1), randomInt(0, kSide - 1)};
        Tile to = anyTile();
        // Up to 30 draws for a tile with a like item. If none is found, or the start is empty, the
        // last random tile is used, which may lie outside the land.
        for (int tries = 0; tries < 30 && itemAt(from); ++tries, to = anyTile()) {
            const MergeItemNode* other = itemAt(to);
            // The view itself is excluded, as an item must not count as its own like.
            if (other && other != itemAt(from) && other->getItem()->isSameItem(itemAt(from)->getItem())) break;
        }
        return {placeOf(from), placeOf(to)};
    }

    void dragAndInterrupt(const std::function<void()>& interruption) {
        const auto way = anyWay();
        press(way.first);
        move(way.first.midpoint(way.second));
        // The random wait lets the interruption hit different stages of the drag. Movement and
        // lifting follow in any case, even if the interruption has ended the drag for the game.
        frames(randomInt(0, 40));
        interruption();
        move(way.second);
        lift();
    }

    void pinch() {
        const auto way = anyWay();
        press(way.first);
        press(way.second, 1);
        // The first finger moves by up to three tenths of the way, towards the second one or away
        // from it, or stays where it is.
        move(way.first.lerp(way.second, randomInt(-3, 3) / 10.0f));
        frames(2);
        lift();
        lift(1);
    }

    void tapBubble() {
        const Node* bubble = map()->getMapBubbleNodes().front();
        // One time in three the experience bubble is chosen even if an item bubble is there, and
        // it also serves when there is none.
        if (!bubble || randomInt(0, 2) == 0) bubble = map()->getExpBubbleNode();
        if (bubble && isClearOfBar(middleOf(bubble))) tapAt(middleOf(bubble));
    }

    static bool isClearOfBar(const Vec2& place) { return Rect(150, 100, 550, 300).contains(place); }

    void gesture() {
        // Of 20 equally likely numbers, 11 have a case of their own. The other 9 are plain drags,
        // so merging remains the most frequent action.
        switch (randomInt(0, 19)) {
        case 0:
            return pinch();
        case 1:
            return longTapTile(anyTile()), tapAt({160, 110});
        case 2:
            return dragAndInterrupt([this] { pressBack(); });
        case 3:
            // Half an hour away in the middle of a drag, so producers have made items when the
            // player returns.
            return dragAndInterrupt([this] { stayAway(minutes(30)); });
        case 4:
        case 5:
            return dragAndInterrupt([this] {
                // A second finger taps elsewhere while the first still holds the item.
                press(placeOf(anyTile()), 1);
                lift(1);
            });
        case 6:
        case 7:
            return tapBubble();
        case 8:
        case 9:
        case 10:
            return tapTile(anyTile());
        default:
            return dragAndInterrupt([] {});
        }
    }

    // Closes what has opened, and brings the land back into view.
    void recover() {
        until(
            [this] {
                const auto* dialog = find<quarn2d::QNAlertBase>();
                // Back is pressed just for a dialog that is neither opening nor closing, or for a
                // tip. The condition is asked again until no dialog is left and the map is
                // unlocked.
                if ((dialog && !dialog->isShowing() && !dialog->isDismissing()) || map()->isDisplayingTipAlert())
                    pressBack();
                return !dialog && !map()->isLock();
            },
            "the map");
        // A scroll still running would carry the map away again after lookAt.
        map()->stopScrollAction();
        map()->setZoomScale(MergeMapLayer::kMapDefaultScale);
        lookAt({1, 2});
    }

    // The game ends in good order, right after a save, or at any moment. The map is then as it was when last saved.
    void endAndStartAgain(const std::vector<MergeLedger::Worth>& sinceSave) {
        const Rows before = land();
        // 0 quits in order, 1 kills right after a save, and 2 kills at any moment.
        const int ending = randomInt(0, 2);
        if (ending == 1) DataManager::saveUserData();
        ending == 0 ? quit() : kill();
        startOnMap();
        // After a kill without a save the land may be older than the one noted, so just the other
        // two endings must restore it exactly.
        EXPECT_TRUE(ending == 2 || land() == before);
        const MergeLedger::Worth worth = MergeLedger::worthOf(map());
        // An older state must still be one that the ledger has seen since the save. A worth
        // outside that history would mean that a change was saved by halves.
        EXPECT_TRUE(ending == 2 ? std::ranges::count(sinceSave, worth) > 0 : worth == sinceSave.back());
    }

    void expectTouchesTaken() {
        const Vec2 before = placeOf({0, 0});
        const Vec2 clouds = placeOf({6, -2});
        // Both fingers start on a place outside the land, so they pinch the map and do not pick up
        // an item.
        press(clouds);
        press(clouds + Vec2(0, 20), 1);
        move(clouds + Vec2(0, 40), 1);
        // The distance between the fingers has doubled from 20 to 40, so a map that still takes
        // touches must have zoomed and moved the tile.
        EXPECT_NE(placeOf({0, 0}), before) << "the map ignores a pinch";
        lift(1);
        lift();
    }
};

TEST_F(MergeMonkeyTrial, NeverLosesOrDoublesAnItemOrLeavesTheMapStuck) {
    trial({.brief = 2, .soak = 100'000 / kGesturesPerRound}, [this](unsigned) {
        startOver();
        prepareOnMap(9, [] {
            mapData()->checkLandHealAndUnlock();
            // About half of the rounds play with the second area opened.
            if (randomInt(0, 1)) mapData()->checkUnlockNextArea()->claimRewards();
        });
        startOnMap();
        for (int done = 0; done < kGesturesPerRound && !HasFailure(); done += kGesturesBetweenChecks) {
            // The first block of a round needs a filled land. Later ones sometimes go on with what
            // is left.
            if (randomInt(0, 1) || done == 0) fillLand();
            DataManager::saveUserData();
            MergeLedger* ledger = MergeLedger::attach(map());
            for (int i = 0; i < kGesturesBetweenChecks; ++i) {
                recover();
                gesture();
                frames(randomInt(0, 20));
            }
            if (randomInt(0, 3) == 0) {
                // The ledger is closed before the restart, while its map still exists, and a new
                // one is attached to the new map.
                endAndStartAgain(ledger->close());
                ledger = MergeLedger::attach(map());
            }
            recover();
            awaitRest();
            // Closes what may have come up while the map was coming to rest, so the pinch that
            // follows finds it free.
            recover();
            ledger->close();
            expectTouchesTaken();
        }
    });
}

}
