/*
 * Draws a curtain as a head picture and a row of cloth pieces behind a clip, and draws the cloth
 * in as hits come. Hits are added to pendingClearCount, and runClearAction turns as many as it can
 * into one step. The clearing flag keeps reloads and further steps out until the step is over, and
 * then the next one starts by itself. onClearStep is told of a step after the snap, before the
 * cloth has finished swinging.
 */
#include "puzzle/view/overlays/TileAboveCurtain.h"

#include "engine/actions/Actions.h"
#include "engine/render/ClippingNode.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/actions/KeyFrames.h"

// Stays outside the unnamed namespace, because the header names this type for the look member.
struct CurtainLook {
    // The way that it runs from its head, on the screen.
    Vec2 along;
    // The pictures are named after the side that the head is on.
    const char* frames;
    UISpineAnimationID collect;
    UISpineAnimationID disappear;
};

namespace {
using Animation = UISpineAnimationID;

constexpr CurtainLook kDown{{0, -1}, "Splice/Curtain_U", Animation{518}, Animation{522}};
constexpr CurtainLook kUp{{0, 1}, "Splice/Curtain_D", Animation{517}, Animation{521}};
constexpr CurtainLook kRight{{1, 0}, "Splice/Curtain_L", Animation{520}, Animation{524}};
constexpr CurtainLook kLeft{{-1, 0}, "Splice/Curtain_R", Animation{519}, Animation{523}};

constexpr const char* kStencilFile = "GameLayer/TileBG/1.png";
// In tiles from the head's middle: the cloth is seen from here on.
constexpr float kClipStart = -1.0f / 6;
// In the lengths of the layout.
constexpr float kTileLength = 172;
constexpr float kDisappearTime = 1.6f;

// One side is 1 and the sign of the other gives the way: width 1 and height -3 runs up, width -3
// and height 1 runs left. A curtain of 1 by 1 counts as running down.
const CurtainLook* lookOf(const TileCurtain* curtain) {
    if (curtain->getWidth() == 1) return curtain->getHeight() < 1 ? &kUp : &kDown;
    return curtain->getWidth() < 1 ? &kLeft : &kRight;
}

// The edge of a piece that is turned towards the head.
Vec2 anchorOf(const CurtainLook* look) { return Vec2(0.5f, 0.5f) - look->along / 2; }
}

TileAboveCurtain::TileAboveCurtain() = default;
TileAboveCurtain::~TileAboveCurtain() = default;

void TileAboveCurtain::reload() {
    // A rebuild would put the cloth back in the middle of its move.
    if (clearing) return;
    const TileCurtain* curtain = tileData->getTileCurtain();
    if (!curtain || curtain->isEmpty()) {
        setVisibleIfAny(clothNode, false);
        return setVisibleIfAny(headSprite, false);
    }
    // The way is settled by the first curtain shown and kept for later reloads.
    if (!look) {
        look = lookOf(curtain);
        buildClip();
    }

    bool isLying = look->along.x != 0;
    int length = std::abs(isLying ? curtain->getWidth() : curtain->getHeight());
    clothNode->setPosition(getMiddle());
    clothNode->removeAllChildren();
    for (int i = 0; i < length; ++i) {
        std::string frame = look->frames + std::string(i == length - 1 ? "3.png" : "2.png");
        // Each piece hangs by its edge nearest the head. With a length of 3 the pieces begin at
        // -0.5, 0.5 and 1.5 tiles from the head's middle, and the last one is the end piece.
        addSprite(clothNode, frame, look->along * ((static_cast<float>(i) - 0.5f) * tileSide()))
            ->setAnchorPoint(anchorOf(look));
    }
    if (Node* stencil = clipNode->getStencil()) {
        // One scale from the width serves both ways, so the stencil picture has to be square.
        float scale = tileSide() / stencil->getContentSize().width;
        float longScale = scale * static_cast<float>(length);
        stencil->setScale(isLying ? longScale : scale, isLying ? scale : longScale);
    }
}

void TileAboveCurtain::buildClip() {
    Sprite* stencil = Sprite::create(kStencilFile);
    if (stencil) {
        // Anchored at the head's side, so that stretching it for a longer curtain grows it away
        // from the head.
        stencil->setAnchorPoint(anchorOf(look));
        stencil->setPosition(getMiddle() + look->along * (kClipStart * tileSide()));
    }
    clipNode = ClippingNode::create(stencil);
    clipNode->setOpacityCascading(true);
    addChild(clipNode);

    clothNode = Node::create();
    clothNode->setOpacityCascading(true);
    clipNode->addChild(clothNode);
    headSprite = addSprite(this, look->frames + std::string("1.png"), getMiddle());
}

void TileAboveCurtain::runClearAction() {
    // The count must be above 0 here, as the clamp below needs an upper bound of at least 1.
    if (clearing || !look || pendingClearCount <= 0) return;
    clearing = true;
    const TileCurtain* curtain = tileData->getTileCurtain();
    // A step stops at the last tile, which goes in a step of its own. With 4 tiles showing and 5
    // hits waiting it takes 3 and leaves 2; with 1 tile showing it takes 1.
    stepClearCount = std::clamp(curtain->getDisplaySize() - 1, 1, pendingClearCount);
    pendingClearCount -= stepClearCount;
    // The flag stays set on this path, so no later reload or step touches the cloth.
    if (curtain->isLastLevel()) return didRunClearAction();

    // The cloth is pulled out a little, snaps back beyond its new place, and swings into it.
    auto back = [this](float time, float length) {
        return KeyFrame{.time = time, .ease = Ease::InOut, .move = look->along * -length};
    };
    auto tiles = static_cast<float>(stepClearCount);
    // Snap and swing together move the cloth by whole tiles: for one tile -33 + 240 - 50 + 20 - 5
    // = 172.
    const KeyFrame snap[] = {back(0.23f, -33), back(0.08f + 0.16f * tiles, 68 + kTileLength * tiles)};
    const KeyFrame swing[] = {back(0.19f, -50), back(0.17f, 20), back(0.17f, -5)};
    clothNode->runAction(sequence({keyFrames(snap), call([this] { didRunClearAction(); }), keyFrames(swing),
                                   call([this] { didRunClearActionPart2(); })}));
}

void TileAboveCurtain::didRunClearAction() {
    if (onClearStep) onClearStep(tileData->getTileCurtain(), stepClearCount);
}

void TileAboveCurtain::didRunClearActionPart2() {
    clearing = false;
    // Takes up hits that came during the step; with none waiting it returns at once.
    runClearAction();
}

void TileAboveCurtain::showEnd(Animation animation) {
    // The skeleton hangs on the view itself and not in the clip, so it stays in sight when the
    // clip is hidden.
    playOnce(showSkeleton(curtainAnimation, this, BoardSkeletons::CurtainAni, getMiddle()), animation);
    setVisibleIfAny(clipNode, false);
    setVisibleIfAny(headSprite, false);
}

void TileAboveCurtain::runDisappearAction() {
    setZOrder(getZOrder() + 1);
    showEnd(look ? look->disappear : Animation{});
    runAction(sequence({delay(kDisappearTime), removeSelf()}));
}

void TileAboveCurtain::runCollectAction() { showEnd(look ? look->collect : Animation{}); }
