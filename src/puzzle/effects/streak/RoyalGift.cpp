/*
 * Plays the flight of one gift as a single action sequence that init() builds and starts: fly in,
 * open, throw the boosters, close, fly out, remove itself. StreakGift supplies icons, shadows, the
 * rainbow trail and the throws; the stage tables, the two body halves and the extra moves are
 * added here. The gift must hang in the animation layer before the sequence is built, because its
 * paths are computed in its parent's space. Play is released during the flight out, not after it.
 */
#include "puzzle/effects/streak/RoyalGift.h"

#include "engine/actions/Actions.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/effects/IGoalLayerDelegate.h"
#include "puzzle/model/BoardSkeletons.h"
#include "ui/util/Fitted.h"

namespace {
using Animation = UISpineAnimationID;
using Icon = StreakGift::Icon;
using enum BombType;

// From back to front: shadows at 1, thrown icons at 2, lower body at 3, icons still inside at 4,
// upper body at 5. An icon sits between the halves until launch() moves it behind both.
constexpr int kLaunchZOrder = 2;
constexpr int kLowerBodyZOrder = 3;
constexpr int kIconZOrder = 4;
constexpr int kUpperBodyZOrder = 5;
constexpr Vec2 kBodyPosition{0, 300};

constexpr Animation kDownClose{566};
constexpr Animation kDownIdle{567};
constexpr Animation kDownOpen{568};
constexpr Animation kUpClose{569};
constexpr Animation kUpIdle{570};
constexpr Animation kUpOpen{571};
constexpr Animation kUpOpenIdle{572};

// The n-th icon goes to the n-th gem, so the order decides what is thrown when gems are short.
// With two gems, kIcons4 throws Area and Row and keeps Single and Rainbow.
constexpr Icon kIcons1[] = {{.bomb = Rainbow, .rotation = -10.5f, .scale = 0.675f, .position = {2.7f, 329.7f}}};
constexpr Icon kIcons2[] = {{.bomb = Single, .rotation = 25, .scale = 0.684f, .position = {55.8f, 331.5f}},
                            {.bomb = Rainbow, .rotation = -10.5f, .scale = 0.648f, .position = {-52.65f, 333.75f}}};
constexpr Icon kIcons3[] = {{.bomb = Area, .rotation = 20, .scale = 0.63f, .position = {17, 390}},
                            {.bomb = Single, .rotation = 25, .scale = 0.684f, .position = {58.5f, 314.4f}},
                            {.bomb = Rainbow, .rotation = -10.5f, .scale = 0.648f, .position = {-69.3f, 322.5f}}};
constexpr Icon kIcons4[] = {{.bomb = Area, .rotation = -33, .scale = 0.63f, .position = {-13.05f, 390}},
                            {.bomb = Row, .rotation = -80, .scale = 0.63f, .position = {96.3f, 373.8f}},
                            {.bomb = Single, .rotation = 32, .scale = 0.675f, .position = {63.45f, 322.05f}},
                            {.bomb = Rainbow, .rotation = -10.5f, .scale = 0.648f, .position = {-68.4f, 336.9f}}};
constexpr Icon kIcons5[] = {{.bomb = Area, .rotation = -27, .scale = 0.63f, .position = {-60.75f, 417.9f}},
                            {.bomb = Row, .rotation = -40, .scale = 0.612f, .position = {117.9f, 385.05f}},
                            {.bomb = Single, .rotation = 40, .scale = 0.648f, .position = {76.05f, 325.65f}},
                            {.bomb = Rainbow, .rotation = -10.5f, .scale = 0.621f, .position = {-76.5f, 331.95f}}};

struct Stage {
    std::span<const Icon> icons = {};
    // The height at which the rainbow hangs on the gift as it comes, and as it goes.
    float trailIn = 0;
    float trailOut = 0;
    float trailStroke = 240;
    bool bringsMoves = false;
};
constexpr Stage kStages[] = {
    {.icons = kIcons1, .trailIn = 25, .trailOut = -30, .trailStroke = 160},
    {.icons = kIcons2, .trailIn = 50, .trailOut = -25},
    {.icons = kIcons3, .trailIn = 40, .trailOut = -35},
    {.icons = kIcons4, .trailIn = 30, .trailOut = -40},
    {.icons = kIcons5, .trailIn = 20, .trailOut = -50, .trailStroke = 240, .bringsMoves = true}};

constexpr Vec2 kRest{0, -300};
// The scale frames last 3 * 0.2 + 0.26 = 0.86 s, exactly as long as the path in entry(); the turns
// end after 0.6 s.
constexpr KeyFrame kEntryTurns[] = {{.time = 0.16f, .turn = 30}, {.time = 0.24f, .turn = 5}, {.time = 0.2f, .turn = 0}};
constexpr KeyFrame kEntryScales[] = {{.time = 0.2f, .scale = {0.95f, 1.05f}},
                                     {.time = 0.2f, .scale = {0.95f, 1}},
                                     {.time = 0.2f, .scale = {1.03f, 0.97f}},
                                     {.time = 0.26f, .scale = 1}};
// Lasts 0.4 s and its two moves cancel out, so the icon layer is back in place when launchAll()
// runs 0.5 s after the opening. launch() converts its targets into that layer's space and would
// miss the gems if the layer were still displaced.
constexpr KeyFrame kIconBounce[] = {
    {.time = 0.1f, .scale = {0.95f, 1.05f}},
    {.time = 0.1f, .scale = {1.05f, 0.95f}},
    {.time = 0.1f, .ease = Ease::InOut, .move = {0, 40}, .scale = {0.98f, 1.02f}},
    {.time = 0.1f, .ease = Ease::InOut, .move = {0, -40}, .scale = 1},
};
constexpr KeyFrame kExitScales[] = {{.time = 0.26f, .scale = {1.05f, 0.95f}}, {.time = 0.17f, .scale = 0.8f}};
constexpr float kExitTime = 0.43f;
constexpr float kLaunchInterval = 0.2f;

constexpr const char* kMovesFrame = "GameLayer/StreakWin/Move3.png";
constexpr Vec2 kMovesPosition{33.3f, 403.95f};
constexpr float kMovesScale = 0.9f;
constexpr int kExtraMoves = 3;
// The moves leave before the icon of this number.
constexpr int kMovesSlot = 2;
constexpr float kMovesFlyTime = 0.4f;
constexpr float kMovesFadeTime = 0.05f;
constexpr KeyFrame kMovesShadowDrift[] = {{.time = 0.2f, .move = {100, -100}, .scale = 1.05f},
                                          {.time = 0.2f, .move = {-100, 100}, .scale = 1}};
}

bool RoyalGift::init(EffectPlayer* effects, const RefVector<ElementNode>& targets, int stageID) {
    lowerBody = addSkeleton(this, BoardSkeletons::RoyalGiftAni, fitted(kBodyPosition), kLowerBodyZOrder);
    upperBody = addSkeleton(this, BoardSkeletons::RoyalGiftAni, fitted(kBodyPosition), kUpperBodyZOrder);
    // Fails before build(), so such a gift has not entered the animation layer, and send()
    // releases the level in its place.
    if (!lowerBody || !upperBody) return false;
    for (UISpineAnimation* body : {lowerBody.get(), upperBody.get()}) body->setSkin("Stage" + numeral(stageID));
    pose(kDownIdle, kUpIdle);

    Stage stage = entryOf(kStages, stageID);
    build(effects, targets, stage.icons, kIconZOrder);
    launchLayer = addLayer(kLaunchZOrder);
    if (stage.bringsMoves) addMovesItem();
    addTrail({0, stage.trailIn}, 5, stage.trailStroke);

    // Long enough for the last throw to land. With four icons and the moves it is 0.4 + 0.6 + 4 *
    // 0.2 = 1.8 s, while the last icon starts at 0.8 s and lands at 1.2 s.
    float openTime = (movesItem ? kMovesFlyTime : 0) + 0.6f + kLaunchInterval * static_cast<float>(getIconCount());
    runAction(sequence({
        entry(),
        call([this] {
            pose(kDownOpen, kUpOpen);
            iconLayer->runAction(keyFrames(kIconBounce));
        }),
        delay(0.5f),
        call([this] { launchAll(); }),
        spawn({delay(openTime), sequence({delay(0.3f), call([this] { pose(kDownIdle, kUpOpenIdle); })})}),
        call([this] { pose(kDownClose, kUpClose); }),
        delay(0.4f),
        call([this, stage] {
            // The anchor moves before the trail follows it again, so the trail resumes at the new
            // height. The stage is captured by value because init() has returned by then.
            trailAnchor->setPositionY(fitted(stage.trailOut));
            followTrail();
        }),
        exit(),
        delay(0.3f),
        call([this] { leave(); }),
    }));
    return true;
}

void RoyalGift::addMovesItem() {
    movesItem = addSprite(iconLayer, kMovesFrame, fitted(kMovesPosition));
    movesItem->setScale(kMovesScale);
    // The shadow sprite sits in an empty node: launchMoves() flies and fades the node while the
    // sprite drifts inside it. Cascading opacity carries the fade to the sprite.
    movesShadow = Node::create();
    movesShadow->setPosition(movesItem->getPosition());
    movesShadow->setScale(kMovesScale);
    movesShadow->setOpacityCascading(true);
    shadowLayer->addChild(movesShadow);
    addShadow(movesShadow, kMovesFrame, {});
}

// Dips 20 below the resting point before it settles. The rainbow is cut loose after the first
// curve, so it does not follow the dip.
FiniteAction* RoyalGift::entry() {
    FiniteAction* path = sequence({
        sineOut(curve(0.4f, getPosition(), onScreen({21, -193}))),
        call([this] { dropTrail(); }),
        sineInOut(moveTo(0.2f, onScreen({0, -320}))),
        sineInOut(moveTo(0.26f, onScreen(kRest))),
    });
    return spawn({path, keyFrames(kEntryTurns), keyFrames(kEntryScales)});
}

void RoyalGift::pose(Animation lower, Animation upper) {
    playOnce(lowerBody, lower);
    playOnce(upperBody, upper);
}

void RoyalGift::launchAll() {
    float wait = 0;
    // With moves aboard, the first two icons start at 0 and 0.2 s, the moves at 0.4 s, the other
    // icons at 0.6 and 0.8 s.
    for (int index = 0; index < getLaunchCount(); ++index, wait += kLaunchInterval) {
        if (index == kMovesSlot && movesItem) {
            launchMoves(wait);
            wait += kLaunchInterval;
        }
        launch(index, wait, launchLayer);
    }
}

void RoyalGift::launchMoves(float wait) {
    IGoalLayerDelegate* goals = player->getLayer() ? player->getLayer()->getGoalDelegate() : nullptr;
    if (!goals) return;
    Vec2 from = movesItem->getPosition();
    Vec2 to = iconLayer->toNode(goals->getMovesLabelPosition());
    // Both control points lie at the label's height, so the item climbs first and then goes
    // sideways: from (0, 0) to (200, 400) they are (0, 400) and (100, 400). The shadow shares
    // these points because shadowLayer and iconLayer have the same origin.
    auto flight = [&](float endScale) {
        return sequence(
            {delay(wait), spawn({bezierTo(kMovesFlyTime, {from.x, to.y}, {(from.x + to.x) / 2, to.y}, to),
                                 sequence({scaleTo(kMovesFlyTime / 2, 1.1f), scaleTo(kMovesFlyTime / 2, endScale)})})});
    };
    movesItem->runAction(sequence(
        {flight(0.5f), call([goals] { goals->playAddExtraMovesAction(kExtraMoves); }), fadeOut(kMovesFadeTime)}));
    movesShadow->runAction(sequence({flight(0.7f), fadeOut(kMovesFadeTime)}));
    movesShadow->getChildren().front()->runAction(sequence({delay(wait), keyFrames(kMovesShadowDrift)}));
}

FiniteAction* RoyalGift::exit() {
    return spawn({
        sineIn(curve(kExitTime, onScreen(kRest), offScreen(-93))),
        rotateTo(kExitTime, -30),
        sequence({delay(0.2f), call([this] { letPlayBegin(); })}),
        keyFrames(kExitScales),
    });
}
