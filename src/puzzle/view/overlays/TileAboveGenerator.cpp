/*
 * Marks a generator with a sign that holds small pictures of the special elements it can let out,
 * and a pointer that swings when one enters. The sign is built on the first reload; each reload
 * then replaces only the pictures. What a picture looks like comes from a table by element type,
 * as a frame or as a looping skeleton.
 */
#include "puzzle/view/overlays/TileAboveGenerator.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/actions/KeyFrames.h"
#include "ui/util/Fitted.h"

namespace {
using Animation = UISpineAnimationID;
using namespace BoardSkeletons;

// A special element is shown by a frame or by a skeleton.
struct Look {
    // A frame wins over a skeleton. With neither a frame nor an animation, the type has no
    // picture.
    const char* frame = nullptr;
    UISpineFileID file{};
    Animation animation{};
    float scale = 0.36f;
};
// By `EnterSpecialElementType`.
constexpr Look kLooks[] = {
    {"Elements/Vase_2.png"},
    {"Elements/Key.png"},
    {nullptr, BombSingleAni, Animation{366}},
    {nullptr, BombRowAni, Animation{346}},
    {nullptr, BombRowAni, Animation{347}},
    {nullptr, BombExplodeAni, Animation{353}},
    {nullptr, BombColoringAni2, Animation{361}},
    {},
    {"Elements/Ice_2.png"},
    {"Elements/PocketWatch_1.png"},
    {"Elements/Flower_2.png"},
    {"Elements/Gift_1.png"},
    {"Elements/PearlBox_1.png"},
    {.frame = "Elements/Pinata_InBox.png", .scale = 0.432f},
    {"Elements/JamJar_0.png"},
    {"Elements/SingleBox_1_1.png"},
    {"Elements/Treasure_1.png"},
    {nullptr, PufferfishAni, Animation{702}},
};

constexpr float kMarkOverlap = 30;
constexpr float kPointerY = 33.8f;
// In design units.
constexpr float kPictureSpacing = 12;
constexpr float kPictureLift = 3;

constexpr KeyFrame kSwing[] = {
    {.time = 0.2f, .ease = Ease::Out, .turn = 60},
    {.time = 0.23f, .ease = Ease::InOut, .turn = -30},
    {.time = 0.14f, .ease = Ease::InOut, .turn = 10},
    {.time = 0.16f, .ease = Ease::InOut, .turn = 0},
};

Node* addPicture(Node* parent, const Look& look, const Vec2& position) {
    if (look.frame) return addSprite(parent, look.frame, position);
    UISpineAnimation* skeleton = look.animation != Animation{} ? addSkeleton(parent, look.file, position) : nullptr;
    if (skeleton && look.file == BombSingleAni) skeleton->setSkin("Normal");
    playLoop(skeleton, look.animation);
    return skeleton;
}
}

void TileAboveGenerator::buildMark() {
    // Counted from the tile's middle, -0.5 is the edge upstream; the overlap moves the sign's foot
    // from there into the tile.
    markSprite = addSprite(this, "Elements/Mark.png", downstream(fitted(kMarkOverlap) / tileSide() - 0.5f));
    markSprite->setAnchorPoint({0.5f, 0});
    markSprite->setRotation(getGravityRotation());
    markSprite->setOpacityCascading(true);

    // A node of its own, so that reload can empty it without removing the pointer.
    pictures = Node::create();
    pictures->setPosition(middleOf(markSprite) + Vec2(0, kPictureLift));
    pictures->setOpacityCascading(true);
    markSprite->addChild(pictures);
    pointerSprite = addSprite(markSprite, "Elements/Pointer.png", {middleOf(markSprite).x, fitted(kPointerY)});
}

void TileAboveGenerator::reload() {
    if (!markSprite) buildMark();
    pictures->removeAllChildren();
    std::vector<EnterSpecialElementType> types = tileData->getTileGenerator()->getAllSpecialElementType();
    // Centres the row: three types start at -12 and stand at -12, 0 and 12.
    float x = -kPictureSpacing * (static_cast<float>(types.size()) - 1) / 2;
    for (EnterSpecialElementType type : types) {
        Look look = entryOf(kLooks, type);
        Node* picture = addPicture(pictures, look, {x, 0});
        // A type without a picture leaves no gap, because x moves on only after one is placed.
        if (!picture) continue;
        picture->setScale(look.scale);
        x += kPictureSpacing;
    }
}

void TileAboveGenerator::runEnterRotateAction() {
    // A swing lasts 0.73 s and ends upright. Calls during it are dropped, so swings do not pile up
    // on the pointer.
    if (std::exchange(rotating, true)) return;
    pointerSprite->runAction(sequence({keyFrames(kSwing), call([this] { rotating = false; })}));
}
