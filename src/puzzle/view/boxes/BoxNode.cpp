#include "puzzle/view/boxes/BoxNode.h"

#include "engine/actions/Actions.h"

namespace {
using enum Ease;

// Boxes are squashed about a point near their foot.
constexpr float kFootPivot = 0.07f;
// A single box of this level is that of the level below, with a tape around it.
constexpr int kTapedLevel = 3;

constexpr KeyFrame kBoxHit[] = {{.scale = 1},
                                {.time = 0.1f, .scale = {0.97f, 1.07f}},
                                {.time = 0.1f, .scale = {1.1f, 0.85f}},
                                {.time = 0.13f, .scale = 1}};
constexpr KeyFrame kColorBoxBurst[] = {
    {.scale = 1}, {.time = 0.06f, .scale = {1.1f, 0.9f}}, {.time = 0.06f, .scale = {1.1f, 1.2f}, .opacity = 0}};
constexpr KeyFrame kVaseHit[] = {
    {.time = 0.06f, .ease = InOut, .turn = -8, .changesPicture = true},
    {.time = 0.07f, .ease = InOut, .turn = 5},
    {.time = 0.1f, .ease = InOut, .turn = -2},
    {.time = 0.17f, .ease = InOut, .turn = 0},
};
constexpr KeyFrame kArtworkRocking[] = {
    {.time = 0.1f, .ease = Out, .move = {0, 7}, .turn = 1, .changesPicture = true},
    {.time = 0.06f, .ease = In, .move = {0, -7}, .turn = 0},
    {.time = 0.07f, .ease = In, .move = {0, 3}, .turn = -0.5f},
    {.time = 0.07f, .move = {0, -3}, .turn = 0},
};
constexpr KeyFrame kPocketWatchHit[] = {
    {.scale = 1},
    {.time = 0.06f, .ease = InOut, .move = {0, -4}, .scale = {1.05f, 0.95f}},
    {.time = 0.07f, .ease = InOut, .move = {0, 25}, .scale = {0.95f, 1.05f}, .changesPicture = true},
    {.time = 0.1f, .ease = InOut, .move = {0, -25}, .scale = {1.03f, 0.98f}},
    {.time = 0.17f, .ease = InOut, .move = {0, 4}, .scale = 1},
};
constexpr KeyFrame kFlowerHit[] = {{.scale = 1},
                                   {.time = 0.06f, .scale = {1.08f, 0.88f}},
                                   {.time = 0.1f, .scale = {1.02f, 1.08f}},
                                   {.time = 0.14f, .scale = 1}};
constexpr float kFlowerChangeDelay = 0.1f;
constexpr KeyFrame kLanternHit[] = {
    {.scale = 1},
    {.time = 0.1f, .scale = {1.05f, 0.9f}},
    {.time = 0.1f, .move = {0, 10}, .scale = {1, 1.1f}, .changesPicture = true},
    {.time = 0.13f, .move = {0, -10}, .scale = {1.04f, 0.94f}},
    {.time = 0.17f, .scale = 1},
};
constexpr KeyFrame kGiftHit[] = {
    {.scale = 1},
    {.time = 0.06f, .scale = {1.08f, 0.88f}},
    {.time = 0.04f, .move = {0, 10}, .scale = {1.056f, 1.008f}, .changesPicture = true},
    {.time = 0.06f, .move = {0, 15}, .scale = {1.02f, 1}},
    {.time = 0.14f, .move = {0, -25}, .scale = 1},
};
constexpr KeyFrame kCarpetHit[] = {
    {.scale = 1},
    {.time = 0.1f, .move = {0, -0.75f}, .scale = {1.1f, 0.9f}},
    {.time = 0.1f, .move = {0, 26.25f}, .scale = {0.9f, 1.1f}},
    {.time = 0.13f, .move = {0, -32}, .scale = {1.05f, 0.95f}},
    {.time = 0.17f, .move = {0, 6.5f}, .scale = 1},
};
constexpr float kCarpetUnrollTime = 0.166f;
constexpr KeyFrame kSingleBoxHit[] = {
    {.scale = 1},
    {.time = 0.067f, .ease = In, .scale = {1.05f, 0.95f}},
    {.time = 0.066f, .ease = InOut, .move = {0, 13}, .scale = {0.95f, 1.05f}, .changesPicture = true},
    {.time = 0.1f, .ease = InOut, .move = {0, -13}, .scale = {1.05f, 0.95f}},
    {.time = 0.134f, .ease = InOut, .scale = 1},
};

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
    int level = element->getDisplayLevel();
    auto named = [](const std::string& kind, int number) {
        return "Elements/" + kind + "_" + numeral(number) + ".png";
    };
    auto whileStanding = [&](const char* kind) { return level > 0 ? named(kind, level) : ""; };
    auto colored = [this](const char* kind) { return kind + ("_" + numeral(element->getColor())); };
    if (disappeared && level <= 0) return {};

    switch (element->getType()) {
        using enum ElementType;
    case Box:
        return whileStanding("Box");
    case Vase:
        return whileStanding("Vase");
    case Flower:
        return whileStanding("Flower");
    case Gift:
        return whileStanding("Gift");
    case CarpetRolls:
        return whileStanding("CarpetRolls");
    case Artwork:
        return named("Artwork", std::max(level, 1));
    case PocketWatch:
        return named("PocketWatch", std::max(level, 1));
    case ColorBox:
        return named(colored("ColorBox"), std::max(level, 1));
    case Lantern:
        return named(colored("Lantern"), level);
    case SingleBox:
        return named(colored("SingleBox"), level == kTapedLevel ? level - 1 : level);
    default:
        return {};
    }
}

void BoxNode::updateElementSprite() {
    std::string frame = getElementSpriteFrameName();
    if (frame.empty()) return removeAndForget(elementSprite);
    showPicture(frame, element->isPocketWatch() ? 0.5f : kFootPivot);
    updateTape();
    elementSprite->setPosition(getCenteredPosition(elementSprite));
}

void BoxNode::updateTape() {
    if (!element->isSingleBox() || element->getDisplayLevel() != kTapedLevel) {
        elementSprite->removeChildByTag(kSubSpriteTag);
    } else if (!elementSprite->getChildByTag(kSubSpriteTag)) {
        addSprite(elementSprite, "Elements/SingleBox_Tape.png", middleOf(elementSprite))->setTag(kSubSpriteTag);
    }
}

FiniteAction* BoxNode::changing(std::span<const KeyFrame> frames) {
    return keyFrames(frames, {.changePicture = [this] { updateElementSprite(); }});
}

void BoxNode::runClearBoxAction() {
    clearDisplayLevel();
    if (!elementSprite) return;
    bool isStanding = element->getDisplayLevel() > 0;

    switch (element->getType()) {
        using enum ElementType;
    case Box:
    case ColorBox:
        updateElementSprite();
        if (!elementSprite) break;
        elementSprite->runAction(isStanding ? keyFrames(kBoxHit) : keyFrames(kColorBoxBurst));
        break;
    case Vase:
        elementSprite->runAction(changing(kVaseHit));
        break;
    case Artwork:
        isStanding ? rockArtwork() : updateElementSprite();
        break;
    case PocketWatch:
        elementSprite->runAction(changing(kPocketWatchHit));
        break;
    case Flower:
        elementSprite->runAction(keyFrames(kFlowerHit));
        runAfter(elementSprite, kFlowerChangeDelay, [this] { updateElementSprite(); });
        break;
    case Lantern:
        elementSprite->runAction(changing(kLanternHit));
        break;
    case Gift:
        elementSprite->runAction(tagged(kClearBoxActionTag, changing(kGiftHit)));
        break;
    case CarpetRolls:
        unrollCarpet();
        break;
    case SingleBox:
        if (!isStanding) return openAndShoot();
        elementSprite->runAction(tagged(kClearBoxActionTag, changing(kSingleBoxHit)));
        break;
    default:
        updateElementSprite();
    }
}

void BoxNode::unrollCarpet() {
    if (element->getDisplayLevel() == 1 && elementSprite->setSpriteFrame("Elements/CarpetRolls_1_2.png")) {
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
    elementSprite->setRotation(0);
    elementSprite->runAction(sequence({changing(kArtworkRocking), call([this] { artworkShaking = false; })}));
}

// With its pause, a shot takes 0.3 s.
std::vector<KeyFrame> BoxNode::getRecoil() const {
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
    disappeared = true;
    RefPtr<Sprite> picture = std::exchange(elementSprite, nullptr);
    picture->setAnchorPoint({0.5f, 0.5f});
    picture->setPosition(getMiddle());
    leaveWith(picture, keyFrames(frames));
    return true;
}
