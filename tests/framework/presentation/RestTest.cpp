/*
 * Plays many random games with scrolling layers and dialogs and checks that each game ends at
 * rest. A game seeds the generator with its number, makes a few dozen random moves, then lets time
 * pass and looks at the final state. RestTest supplies the moves: four fingers that press, drag
 * and lift, and nodes taken out of the scene and put back. The trace names the number of a failing
 * game, and since all choices come from the one generator, that number brings the same moves
 * again.
 */
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "framework/presentation/scrolling/QNScrollPageLayer.h"
#include "framework/presentation/scrolling/QNScrollZoomLayer.h"
#include "tests/support/Stage.h"

#include <algorithm>
#include <random>
#include <utility>
#include <vector>

using namespace quarn2d;

// Whatever fingers and owners do at once, in the end everything rests where it belongs. The games differ by their
// number alone, so that one that fails can be played again.
class RestTest : public Stage {
protected:
    static constexpr int kGames = 1000;
    static constexpr int kMoves = 40;

    // The count must be above zero. Each call advances the generator, so adding or moving one
    // changes everything that follows in all games.
    int pick(int count) { return static_cast<int>(random() % count); }
    bool chance(int of) { return pick(of) == 0; }

    // Puts a finger down, moves it or lifts it.
    void fumble() {
        int finger = pick(4);
        Vec2& place = places[finger];
        // The exchange marks the finger as down and tells whether it was so before. A raised
        // finger is pressed; one already down is dragged three times out of four and lifted
        // otherwise.
        if (!std::exchange(isDown[finger], true)) {
            press(place = Vec2(pick(1200), pick(700)), finger);
        } else if (!chance(4)) {
            // Moves by up to 100 either way from the last place, so that a drag continues where it
            // was.
            drag(place += Vec2(pick(201) - 100, pick(201) - 100), finger);
        } else {
            letGo(finger);
        }
    }
    void letGo(int finger) {
        // A finger that is already up is passed over, so a touch is never ended twice.
        if (std::exchange(isDown[finger], false)) lift(finger);
    }
    void leaveAlone(double time) {
        // Lifting all fingers first also lets the next game start with none of them down.
        for (int finger = 0; finger < 4; finger++) letGo(finger);
        seconds(time);
    }
    void takeOutAndBack(Node* node) {
        // The caller must hold a reference of its own, since the scene gives up its hold here. The
        // frame in between runs without the node, possibly with a finger still on it.
        node->removeFromParentAndCleanup(chance(2));
        frames(1);
        scene->addChild(node);
    }

    std::mt19937 random;

private:
    Vec2 places[4];
    bool isDown[4] = {};
};

TEST_F(RestTest, ScrolledContentLiesWithinItsLimits) {
    for (int game = 0; game < kGames; game++) {
        SCOPED_TRACE(game);
        random.seed(game);
        RefPtr<QNScrollZoomLayer> map = QNScrollZoomLayer::create({1000, 600}, {3000, 2000});
        map->setIsZoomEnabled(chance(2));
        map->setMinZoomScale(0.5f);
        map->setMaxZoomScale(2);
        scene->addChild(map);
        for (int move = 0; move < kMoves; move++) {
            switch (pick(16)) {
            case 0:
                // The range goes from -3000 to 999 across and -2000 to 999 upwards, so positive
                // offsets, which lie outside the limits, are asked for as well.
                map->setContentOffset(Vec2(pick(4000) - 3000, pick(3000) - 2000), chance(2));
                break;
            case 1:
                map->scrollAndZoomContainerPositionToCenter(Vec2(pick(3000), pick(2000)), pick(20) * 0.1f, pick(2));
                break;
            case 2:
                frames(pick(20));
                break;
            case 3:
                if (chance(5)) takeOutAndBack(map);
                break;
            case 4:
                // May make the content smaller than the view, or even empty, in the middle of a
                // touch or an animation.
                if (chance(5)) map->setScrollSize(Size(pick(3000), pick(2000)));
                break;
            default:
                fumble();
            }
        }
        // Longer than any scrolling started above, which lasts at most 1.9 seconds, to leave time
        // for content to glide and return.
        leaveAlone(12);
        Vec2 offset = map->getContentOffset();
        // An offset within the limits equals its own clamped value. The inner min keeps the lower
        // bound from rising above the upper one, which std::clamp does not allow, should
        // minOffsetX() be positive.
        EXPECT_NEAR(offset.x, std::clamp(offset.x, std::min(map->minOffsetX(), 0.0f), 0.0f), 0.01);
        EXPECT_NEAR(offset.y, std::clamp(offset.y, std::min(map->minOffsetY(), 0.0f), 0.0f), 0.01);
        map->removeFromParent();
    }
}

TEST_F(RestTest, APageStandsInTheMiddle) {
    for (int game = 0; game < kGames; game++) {
        SCOPED_TRACE(game);
        random.seed(game);
        RefPtr<QNScrollPageLayer> layer = QNScrollPageLayer::create({1000, 600}, {800, 600}, 4);
        Node* pages = Node::create();
        layer->addChild(pages);
        scene->addChild(layer);
        for (int move = 0; move < kMoves; move++) {
            switch (pick(16)) {
            case 0:
                // Page 4 can come up although the layer starts with four pages, numbered from 0,
                // so requests past the end are part of the game.
                layer->scrollToPage(pick(5), chance(2));
                break;
            case 1:
                frames(pick(20));
                break;
            case 2:
                if (chance(5)) takeOutAndBack(layer);
                break;
            case 3:
                // Anything from 0 to 5 pages, so the current page may cease to exist.
                if (chance(5)) layer->setNumberOfPage(pick(6));
                break;
            default:
                fumble();
            }
        }
        leaveAlone(1);
        // A page 800 wide in a view of 1000 leaves 100 on either side. Page 0 therefore starts at
        // 100, and page 2 at 100 - 1600 = -1500.
        EXPECT_NEAR(pages->toWorld(Vec2()).x, 100 - 800 * layer->getCurrentPage(), 0.01);
        layer->removeFromParent();
    }
}

TEST_F(RestTest, ADialogHasArrivedOrGone) {
    for (int game = 0; game < kGames; game++) {
        SCOPED_TRACE(game);
        random.seed(game);
        std::vector<RefPtr<QNAlertBase>> dialogs = {QNAlertBase::create(), QNAlertBase::create(),
                                                    QNAlertBase::create()};
        for (int move = 0; move < kMoves; move++) {
            // All four choices are drawn before the switch, even if the move does not need them.
            int one = pick(3);
            int other = pick(3);
            auto in = static_cast<QNAlertBase::Animation>(pick(5));
            auto out = static_cast<QNAlertBase::Animation>(pick(5));
            switch (pick(6)) {
            case 0:
                dialogs[one]->showInNode(scene, in);
                break;
            case 1:
                dialogs[one]->dismiss(out);
                break;
            case 2:
                // A dialog pushes only those after it in the list, so no chain of dialogs can lead
                // back to itself.
                if (one < other) dialogs[one]->pushAlert(dialogs[other], in, out);
                break;
            case 3:
                dialogs[one]->popAlert(in, out);
                break;
            default:
                frames(pick(40));
            }
        }
        // Time for the last animations to finish.
        seconds(0.6);
        for (QNAlertBase* dialog : dialogs) {
            // Both must be false whether or not the dialog stands in the scene: neither flag may
            // stay set once the movement is over.
            EXPECT_FALSE(dialog->isShowing());
            EXPECT_FALSE(dialog->isDismissing());
        }
        // Dialogs still shown would otherwise remain in the scene for the next game.
        scene->removeAllChildren();
    }
}
