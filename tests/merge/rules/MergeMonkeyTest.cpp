#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/base/Random.h"
#include "engine/scene/Director.h"
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "merge/model/MergeData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/items/MergeItemGroupNum.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tiles/MergeLandTilePage.h"
#include "merge/scene/MainMapLayer.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/floating/MergeItemBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "tests/support/MapTest.h"
#include "tests/support/Trial.h"

#include <map>

// A player who never waits for anything, and keeps interrupting himself.
namespace {

constexpr int kGesturesPerRound = 250;
constexpr int kGesturesBetweenChecks = 25;
// Nothing makes or uses up oaks, timber and stones here but merging and the joker, which stands for one of them.
const char* const kCounted[] = {"o1", "t1"};
const char* const kItems[] = {"o4", "o5", "o5", "o5", "t1", "t1", "t1", "t2", "t2", "d1", "d1",
                              "d2", "h3", "h4", "h4", "G1", "m1", "c2", "##", "..", ".."};

template <class T, std::size_t N> const T& anyOf(const T (&list)[N]) { return list[randomInt(0, N - 1)]; }

class MergeMonkeyTrial : public MapTest {
protected:
    void fillLand() {
        Rows rows(kSide);
        for (std::string& row : rows) {
            for (int x = 0; x < kSide; ++x) row += std::string(anyOf(kItems)) + " ";
        }
        layOut(rows);
    }

    // In the first two areas, and a little beyond.
    static Tile anyTile() { return {randomInt(-3, kSide), randomInt(-1, kSide)}; }

    // Mostly from an item to its like, for that is where things happen.
    static std::pair<Vec2, Vec2> anyWay() {
        const Tile from{randomInt(0, kSide - 1), randomInt(0, kSide - 1)};
        Tile to = anyTile();
        for (int tries = 0; tries < 30 && itemAt(from); ++tries, to = anyTile()) {
            const MergeItemNode* other = itemAt(to);
            if (other && other != itemAt(from) && other->getItem()->isSameItem(itemAt(from)->getItem())) break;
        }
        return {placeOf(from), placeOf(to)};
    }

    void dragAndInterrupt(const std::function<void()>& interruption) {
        const auto way = anyWay();
        press(way.first);
        move(way.first.midpoint(way.second));
        frames(randomInt(0, 40));
        interruption();
        move(way.second);
        lift();
    }

    void pinch() {
        const auto way = anyWay();
        press(way.first);
        press(way.second, 1);
        move(way.first.lerp(way.second, randomInt(-3, 3) / 10.0f));
        frames(2);
        lift();
        lift(1);
    }

    void tapBubble() {
        const Node* bubble = map()->getMapBubbleNodes().front();
        if (!bubble || randomInt(0, 2) == 0) bubble = map()->getExpBubbleNode();
        if (bubble && isClearOfBar(middleOf(bubble))) tapAt(middleOf(bubble));
    }

    static bool isClearOfBar(const Vec2& place) { return Rect(150, 100, 550, 300).contains(place); }

    void gesture() {
        switch (randomInt(0, 19)) {
        case 0:
            return pinch();
        case 1:
            return longTapTile(anyTile()), tapAt({160, 110});
        case 2:
            return dragAndInterrupt([this] { pressBack(); });
        case 3:
            return dragAndInterrupt([this] { stayAway(minutes(30)); });
        case 4:
        case 5:
            return dragAndInterrupt([this] {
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
                if ((dialog && !dialog->isShowing() && !dialog->isDismissing()) || map()->isDisplayingTipAlert())
                    pressBack();
                return !dialog && !map()->isLock();
            },
            "the map");
        map()->stopScrollAction();
        map()->setZoomScale(MergeMapLayer::kMapDefaultScale);
        lookAt({1, 2});
    }

    // In items of level 1, on the whole map, under its clouds and in its bubbles.
    static std::map<std::string, int> worth() {
        std::map<std::string, int> sums;
        for (const char* kind : kCounted) {
            const MergeItemID id = itemOf(kind)->getItemID();
            const auto add = [&](const MergeItem* item, int count) {
                if (item->getItemID() == id)
                    sums[kind] += count * MergeItemTypeCfg::getNumOfInitLevel(item->getLevel());
            };
            for (const auto& [key, view] : garden()->getAllItems()) add(view->getItem(), view->getTileKey() == key);
            for (const MergeBubble* bubble : mapData()->getMapBubbles()) {
                for (const MergeBubbleItem* held : bubble->getItems()) add(held, held->getNum());
            }
        }
        return sums;
    }

    void expectTouchesTaken() {
        const Vec2 before = placeOf({0, 0});
        const Vec2 clouds = placeOf({6, -2});
        press(clouds);
        press(clouds + Vec2(0, 20), 1);
        move(clouds + Vec2(0, 40), 1);
        EXPECT_NE(placeOf({0, 0}), before) << "the map ignores a pinch";
        lift(1);
        lift();
    }
};

TEST_F(MergeMonkeyTrial, NeverLosesOrDoublesAnItemOrLeavesTheMapStuck) {
    trial({.brief = 2, .soak = 100'000 / kGesturesPerRound}, [this](unsigned) {
        forgetPlayer();
        prepareOnMap(9, [] {
            mapData()->checkLandHealAndUnlock();
            if (randomInt(0, 1)) mapData()->checkUnlockNextArea()->claimRewards();
        });
        startOnMap();
        for (int done = 0; done < kGesturesPerRound && !HasFailure(); done += kGesturesBetweenChecks) {
            if (randomInt(0, 1) || done == 0) fillLand();
            const auto expected = worth();
            DataManager::saveUserData();
            for (int i = 0; i < kGesturesBetweenChecks; ++i) {
                recover();
                gesture();
                frames(randomInt(0, 20));
            }
            if (randomInt(0, 3) == 0) {
                const Rows before = land();
                const bool saves = randomInt(0, 1);
                saves ? quit() : kill();
                startOnMap();
                EXPECT_TRUE(!saves || land() == before);
            }
            recover();
            awaitRest();
            recover();
            EXPECT_EQ(worth(), expected);
            expectTouchesTaken();
        }
        kill();
    });
}

}
