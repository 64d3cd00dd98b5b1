/*
 * Shows a gift box that flies in, bounces, throws out its bomb icons, recoils and flies off again.
 * init builds the box in layers and starts one sequence that drives the whole show, about 2.5 s:
 * entry 0.76, bounce 0.27, launch and recoil 0.47, exit 0.7 and a last wait of 0.3. The key frame
 * tables run beside the moves, so their times have to match them. Play is let go during the exit,
 * before the gift has left.
 */
#include "puzzle/effects/streak/MagicGift.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "ui/util/Fitted.h"

namespace {
using Icon = StreakGift::Icon;
using enum BombType;

constexpr int kFlyingIconZOrder = 2;
constexpr int kGroundShadowZOrder = 3;
constexpr int kBackZOrder = 4;
constexpr int kLightZOrder = 5;
// Between back and front, so the icons seem to sit inside the box.
constexpr int kIconZOrder = 6;
constexpr int kFrontZOrder = 7;

constexpr UISpineAnimationID kLight{554};

constexpr Icon kIcons1[] = {{.bomb = Row, .rotation = 55, .scale = 0.77f, .position = {-92.5f, 243}},
                            {.bomb = Single, .rotation = 22, .scale = 0.77f, .position = {23.5f, 235.5f}}};
constexpr Icon kIcons2[] = {{.bomb = Area, .rotation = 5, .scale = 0.75f, .position = {44, 278.5f}},
                            {.bomb = Row, .rotation = 60, .scale = 0.72f, .position = {-107, 229}},
                            {.bomb = Single, .rotation = 14, .scale = 0.74f, .position = {41, 223}}};
constexpr Icon kIcons3[] = {{.bomb = Area, .rotation = -30, .scale = 0.72f, .position = {-72.5f, 334.5f}},
                            {.bomb = Row, .rotation = -60, .scale = 0.7f, .position = {54, 310}},
                            {.bomb = Single, .rotation = 20, .scale = 0.72f, .position = {50, 243.5f}},
                            {.bomb = Rainbow, .rotation = -10.5f, .scale = 0.69f, .position = {-82, 244}}};

struct Stage {
    std::span<const Icon> icons = {};
    Vec2 back = {};
    Vec2 front = {};
};
constexpr Stage kStages[] = {{.icons = kIcons1, .back = {-13, 114}, .front = {-15.5f, 136.5f}},
                             {.icons = kIcons2, .back = {-17, 112.5f}, .front = {-16, 151.5f}},
                             {.icons = kIcons3, .back = {-15, 122}, .front = {-33, 149}}};

// Done after 0.53 s, before the path; kEntryScales fills the whole 0.76 s.
constexpr KeyFrame kEntryTurns[] = {
    {.time = 0.16f, .turn = 30}, {.time = 0.24f, .turn = 5}, {.time = 0.13f, .turn = 0}};
constexpr KeyFrame kEntryScales[] = {
    {.time = 0.2f, .scale = {0.95f, 1.05f}}, {.time = 0.2f, .scale = {0.95f, 1}}, {.time = 0.36f, .scale = 1}};
constexpr KeyFrame kBounceScales[] = {
    {.time = 0.14f, .scale = {1.2f, 0.85f}}, {.time = 0.06f, .scale = {0.9f, 1.1f}}, {.time = 0.07f, .scale = 1}};
// 0.13 + 0.17 + 0.17 = 0.47 s, as in kRecoilScales and in the two delays between launch and exit.
// Make it longer and the halves would still be moving when the gift takes off.
constexpr KeyFrame kRecoilMoves[] = {{.time = 0.13f, .ease = Ease::InOut, .move = {0, -135}},
                                     {.time = 0.17f, .ease = Ease::InOut, .move = {0, 63}},
                                     {.time = 0.17f, .ease = Ease::InOut, .move = {0, -18}}};
constexpr KeyFrame kRecoilScales[] = {{.time = 0.07f, .scale = {1.1f, 0.9f}},
                                      {.time = 0.06f, .scale = {0.95f, 1.05f}},
                                      {.time = 0.17f, .scale = {1.05f, 0.95f}},
                                      {.time = 0.17f, .scale = 1}};
// Turns, scales and the path of exit each last 0.7 s.
constexpr KeyFrame kExitTurns[] = {{.time = 0.1f}, {.time = 0.13f, .turn = 10}, {.time = 0.47f, .turn = -20}};
constexpr KeyFrame kExitScales[] = {{.time = 0.16f, .scale = {1.05f, 0.95f}},
                                    {.time = 0.07f, .scale = {0.95f, 1.05f}},
                                    {.time = 0.27f, .scale = {1.05f, 0.95f}},
                                    {.time = 0.2f, .scale = 0.8f}};
}

bool MagicGift::init(EffectPlayer* effects, const RefVector<ElementNode>& targets, int stageID) {
    UISpineAnimation* light = addSkeleton(this, BoardSkeletons::MagicGiftAni, fitted(0, 180), kLightZOrder);
    // Tested before anything else is built or started, so a failed init leaves no half-made gift
    // running.
    if (!light) return false;

    Stage stage = entryOf(kStages, stageID);
    build(effects, targets, stage.icons, kIconZOrder);
    addSprite(this, "GameLayer/StreakWin/MagicGiftShadow.png", fitted(69.5f, 70.5f), kGroundShadowZOrder)->setScale(2);
    // Both layers are made even for a stage without icons, because launchAll runs actions on them.
    backLayer = addLayer(kBackZOrder);
    frontLayer = addLayer(kFrontZOrder);
    if (!stage.icons.empty()) {
        // The stage number is part of the picture's name: stage 2 uses MagicGift_2_1.png for the
        // back and MagicGift_2_2.png for the front.
        std::string pieces = "GameLayer/StreakWin/MagicGift_" + numeral(stageID);
        addSprite(backLayer, pieces + "_1.png", fitted(stage.back));
        addSprite(frontLayer, pieces + "_2.png", fitted(stage.front));
    }
    addTrail({100, 0}, 1, 360);

    runAction(sequence({
        entry(),
        call([light] { playOnce(light, kLight); }),
        bounce(),
        call([this] { launchAll(); }),
        delay(0.1f),
        call([this] { iconLayer->setZOrder(kFlyingIconZOrder); }),
        delay(0.37f),
        exit(),
        delay(0.3f),
        call([this] { leave(); }),
    }));
    return true;
}

FiniteAction* MagicGift::entry() {
    FiniteAction* path = sequence({
        sineOut(curve(0.4f, getPosition(), onScreen({0, -198}))),
        sineInOut(moveTo(0.13f, onScreen({0, -90}))),
        call([this] { dropTrail(); }),
        sineInOut(moveTo(0.23f, onScreen({0, -180}))),
    });
    return spawn({path, keyFrames(kEntryTurns), keyFrames(kEntryScales)});
}

FiniteAction* MagicGift::bounce() {
    // Dips for 0.14 s and rises for 0.13 s; kBounceScales flattens and stretches the gift over the
    // same 0.27 s.
    return spawn(
        {sequence({sineInOut(moveTo(0.14f, onScreen({0, -225}))), sineInOut(moveTo(0.13f, onScreen({0, -90})))}),
         keyFrames(kBounceScales)});
}

void MagicGift::launchAll() {
    // Each half gets its own actions, as one action cannot run on two nodes. Only the halves
    // recoil; the gift itself stays in place.
    for (Node* half : {backLayer.get(), frontLayer.get()})
        half->runAction(spawn({keyFrames(kRecoilMoves), keyFrames(kRecoilScales)}));
    for (int index = 0; index < getLaunchCount(); ++index) launch(index, 0);
}

FiniteAction* MagicGift::exit() {
    // The curve needs its start when the sequence is built, long before the gift gets there.
    // Naming the point once keeps the end of the first move and the start of the curve the same.
    Vec2 takeOff = onScreen({0, -170});
    FiniteAction* path = sequence({
        sineInOut(moveTo(0.16f, takeOff)),
        delay(0.07f),
        call([this] {
            trailAnchor->setPosition(fitted(0, -120));
            followTrail();
        }),
        sineIn(curve(0.47f, takeOff, offScreen(-3))),
    });
    // Play begins 0.43 s into the exit, 0.27 s before the gift is off the screen, so the player
    // does not wait for the end of the flight.
    return spawn({path, sequence({delay(0.43f), call([this] { letPlayBegin(); })}), keyFrames(kExitTurns),
                  keyFrames(kExitScales)});
}
