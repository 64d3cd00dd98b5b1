/*
 * Shows the gates of a tile's portal, the entrance on the edge that elements fall towards and the
 * exit on the opposite one. Each gate has two looping skeletons, which reload shows or hides by
 * the model; a pass swaps the loop of the second for another animation for one second. A pass
 * plays only on a gate that reload has made visible.
 */
#include "puzzle/view/overlays/TileAbovePortal.h"
#include "puzzle/model/BoardSkeletons.h"

struct GateLook {
    // In tiles from the middle, the way that elements fall.
    float edge;
    UISpineAnimationID idle;
    UISpineAnimationID waiting;
    UISpineAnimationID passing;
};

namespace {
using Animation = UISpineAnimationID;

constexpr GateLook kEntrance{
    .edge = 0.5f, .idle = Animation{452}, .waiting = Animation{450}, .passing = Animation{454}};
constexpr GateLook kExit{.edge = -0.5f, .idle = Animation{453}, .waiting = Animation{451}, .passing = Animation{455}};
constexpr float kPassTime = 1;
}

void TileAbovePortal::reload() {
    const TilePortal* portal = tileData->getTilePortal();
    reloadGate(entrance, kEntrance, portal && portal->isInPortal());
    reloadGate(exit, kExit, portal && portal->isOutPortal());
}

void TileAbovePortal::reloadGate(Gate& gate, const GateLook& look, bool isOpen) {
    auto show = [&](RefPtr<UISpineAnimation>& skeleton, Animation loop) {
        // A closed gate keeps its skeletons hidden for the next time it opens; one that never
        // opened has none to hide.
        if (!isOpen) return setVisibleIfAny(skeleton, false);
        if (!showSkeleton(skeleton, this, BoardSkeletons::PortalAni, downstream(look.edge))) return;
        skeleton->setRotation(getGravityRotation());
        playLoop(skeleton, loop);
    };
    show(gate.idleAnimation, look.idle);
    show(gate.passAnimation, look.waiting);
}

void TileAbovePortal::playEnterAnim() { playPass(entrance, kEntrance); }

void TileAbovePortal::playExitAnim() { playPass(exit, kExit); }

void TileAbovePortal::playPass(Gate& gate, const GateLook& look) {
    if (gate.playing || !gate.passAnimation || !gate.passAnimation->isVisible()) return;
    gate.playing = true;
    playOnce(gate.passAnimation, look.passing);
    // Both references outlive this call: the gate is a member of the view that runs the timer, and
    // the look is a constant. A temporary look would dangle here.
    runAfter(this, kPassTime, [&gate, &look] {
        gate.playing = false;
        playLoop(gate.passAnimation, look.waiting);
    });
}
