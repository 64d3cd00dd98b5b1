/*
 * Lowers a box's displayed level at each hit, changes its picture to the level left and moves it
 * to show the blow. runClearBoxAction() takes the level down first and then picks the motion by
 * the element's type, so what follows reads the new level. The picture's name is worked out afresh
 * at each update, and an empty name removes the sprite, which is why elementSprite is tested again
 * after an update. The two exits hand the sprite over to an animation and leave the node without
 * one.
 */
#include "puzzle/view/boxes/BoxNode.h"

#include "engine/actions/Actions.h"

namespace {
using enum Ease;

// A single box of this level is that of the level below, with a tape around it.
constexpr int kTapedLevel = 3;

constexpr KeyFrame kArtworkRocking[] = {
    {.time = 0.1f, .ease = Out, .move = {0, 7}, .turn = 1, .changesPicture = true},
    {.time = 0.06f, .ease = In, .move = {0, -7}, .turn = 0},
    {.time = 0.07f, .ease = In, .move = {0, 3}, .turn = -0.5f},
    {.time = 0.07f, .move = {0, -3}, .turn = 0},
};
constexpr KeyFrame kFlowerHit[] = {{.scale = 1},
                                   {.time = 0.06f, .scale = {1.08f, 0.88f}},
                                   {.time = 0.1f, .scale = {1.02f, 1.08f}},
                                   {.time = 0.14f, .scale = 1}};
constexpr float kFlowerChangeDelay = 0.1f;
// The moves add up to zero, -0.75 + 26.25 - 32 + 6.5, so the picture ends where it began.
constexpr KeyFrame kCarpetHit[] = {
    {.scale = 1},
    {.time = 0.1f, .move = {0, -0.75f}, .scale = {1.1f, 0.9f}},
    {.time = 0.1f, .move = {0, 26.25f}, .scale = {0.9f, 1.1f}},
    {.time = 0.13f, .move = {0, -32}, .scale = {1.05f, 0.95f}},
    {.time = 0.17f, .move = {0, 6.5f}, .scale = 1},
};
constexpr float kCarpetUnrollTime = 0.166f;

constexpr KeyFrame kArtworkExit[] = {
    {.time = 0.2f, .ease = InOut, .move = {0, 50}, .scale = 1.5f},
    {.time = 0.16f, .scale = 1.2f},
    {.time = 0.14f, .scale = 1.3f},
    {.time = 0.27f, .ease = InOut, .scale = 1, .opacity = 0},
};
constexpr KeyFrame kSingleBoxExit[] = {
    {.time = 0.067f, .ease = In, .scale = {1.1f, 0.9f}},
    {.time = 0.1f, .ease = Out, .move = {0, 37}, .moveTime = 0.2f, .scale = 1.1f},
    {.time = 0.233f, .ease = InOut, .scale = 1, .opacity = 0},
};

}

std::string BoxNode::getElementSpriteFrameName() const {
    using enum ElementLook::Emptied;
    const ElementLook& look = getLook();
    int level = element->getDisplayLevel();
    // At level 0 there is no name once the box has disappeared or when its look vanishes. A look
    // that stays the same borrows the picture of level 1, and any other has a picture numbered 0.
    if (!look.picture || (level <= 0 && (disappeared || look.emptied == Vanishes))) return {};
    if (level <= 0 && look.emptied == LooksTheSame) level = 1;
    if (element->isSingleBox() && level == kTapedLevel) --level;
    const std::string color = look.isColored ? numeral(element->getColor()) + "_" : "";
    return "Elements/" + (look.picture + ("_" + color)) + numeral(level) + ".png";
}

void BoxNode::updateElementSprite() {
    std::string frame = getElementSpriteFrameName();
    if (frame.empty()) return removeAndForget(elementSprite);
    showPicture(frame, getLook().pivot);
    updateTape();
    elementSprite->setPosition(getCenteredPosition(elementSprite));
}

void BoxNode::updateTape() {
    if (!element->isSingleBox() || element->getDisplayLevel() != kTapedLevel) {
        elementSprite->removeChildByTag(kSubSpriteTag);
    } else if (!elementSprite->getChildByTag(kSubSpriteTag)) {
        // A child of the box picture, so it moves along with it; the tag keeps a second update
        // from adding another.
        addSprite(elementSprite, "Elements/SingleBox_Tape.png", middleOf(elementSprite))->setTag(kSubSpriteTag);
    }
}

FiniteAction* BoxNode::changing(std::span<const KeyFrame> frames) {
    return keyFrames(frames, {.changePicture = [this] { updateElementSprite(); }});
}

void BoxNode::runClearBoxAction() {
    clearDisplayLevel();
    if (!elementSprite) return;
    const bool isStanding = element->getDisplayLevel() > 0;

    switch (element->getType()) {
        using enum ElementType;
    case Artwork:
        // At level 0 an artwork is not rocked, as runArtworkDisappearAction() plays its exit.
        return isStanding ? rockArtwork() : updateElementSprite();
    case Flower:
        elementSprite->runAction(keyFrames(kFlowerHit));
        runAfter(elementSprite, kFlowerChangeDelay, [this] { updateElementSprite(); });
        return;
    case CarpetRolls:
        return unrollCarpet();
    case SingleBox:
        return isStanding ? jolt(getLook().hit) : openAndShoot();
    default:
        return jolt(isStanding || getLook().lastHit.empty() ? getLook().hit : getLook().lastHit);
    }
}

void BoxNode::jolt(std::span<const KeyFrame> frames) {
    // Frames that change the picture do so on their way, through changing(). Without such a frame,
    // or with no frames at all, it changes now.
    if (std::ranges::none_of(frames, &KeyFrame::changesPicture)) updateElementSprite();
    if (!elementSprite || frames.empty()) return;
    FiniteAction* action = changing(frames);
    elementSprite->runAction(getLook().isLifted ? tagged(kClearBoxActionTag, action) : action);
}

void BoxNode::unrollCarpet() {
    if (element->getDisplayLevel() == 1 && elementSprite->setSpriteFrame("Elements/CarpetRolls_1_2.png")) {
        // The callback holds the picture itself, as disappear() sets the member to null.
        runAfter(elementSprite, kCarpetUnrollTime,
                 [picture = elementSprite.get()] { picture->setSpriteFrame("Elements/CarpetRolls_1.png"); });
    } else {
        updateElementSprite();
    }
    if (elementSprite) elementSprite->runAction(tagged(kClearBoxActionTag, keyFrames(kCarpetHit)));
}

void BoxNode::runArtworkShakeAction() {
    if (!artworkShaking && elementSprite) rockArtwork();
}

void BoxNode::rockArtwork() {
    artworkShaking = true;
    // A new rocking may start while an earlier one has the picture turned.
    elementSprite->setRotation(0);
    elementSprite->runAction(sequence({changing(kArtworkRocking), call([this] { artworkShaking = false; })}));
}

// With its pause, a shot takes 0.3 s.
std::vector<KeyFrame> BoxNode::getRecoil() const {
    // One shot or more takes 0.3 s each in all: for two, 0.067 + 0.133 + 0.167 + 0.133 + 0.1 = 0.6
    // s. The pause is left out after the last shot.
    const int count = getShootCount();
    std::vector<KeyFrame> frames = {{.scale = 1}, {.time = 0.067f, .ease = In, .scale = {1.1f, 0.9f}}};
    for (int shot = 1; shot <= count; ++shot) {
        frames.push_back({.time = 0.066f, .ease = In, .scale = {0.9f, 1.1f}, .changesPicture = shot == 1});
        frames.push_back({.time = 0.067f, .ease = InOut, .scale = {1.1f, 0.9f}});
        if (shot < count) frames.push_back({.time = 0.167f});
    }
    frames.push_back({.time = 0.1f, .ease = InOut, .scale = 1});
    return frames;
}

void BoxNode::openAndShoot() {
    shooting = true;
    FiniteAction* shots = changing(getRecoil());
    elementSprite->runAction(tagged(kClearBoxActionTag, sequence({shots, call([this] { shooting = false; })})));
}

void BoxNode::runArtworkDisappearAction() { disappear(kArtworkExit); }

void BoxNode::runSingleBoxDisappearAction() {
    if (disappear(kSingleBoxExit)) shooting = false;
}

bool BoxNode::disappear(std::span<const KeyFrame> frames) {
    if (disappeared || !elementSprite) return false;
    // From here on an update at level 0 gets no picture name, so it does not bring the sprite
    // back.
    disappeared = true;
    RefPtr<Sprite> picture = std::exchange(elementSprite, nullptr);
    // The look's pivot may lie off the middle, but the exit scales about the middle.
    picture->setAnchorPoint({0.5f, 0.5f});
    picture->setPosition(getMiddle());
    leaveWith(picture, keyFrames(frames));
    return true;
}
