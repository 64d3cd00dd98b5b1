/*
 * Plays what machines, gifts and boxes shoot at a target, and lets the page change the target when
 * the shot lands. Most methods start a flight in the animation layer, get its seconds, let the
 * target shrink shortly before the landing, and leave the change to a timer on the page. The gift
 * light and the firing box change nothing on the board. What a gift shows is looked up by its type
 * in kPresents. A missing target or layer, or a node of the wrong kind, ends a method before it
 * starts anything.
 */
#include "puzzle/effects/AnimationController.h"

#include "app/sound/SoundManager.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/effects/EffectPlayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/elements/ElementPumpkin.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/boxes/KeyGeneratorNode.h"
#include "puzzle/view/machines/GeneratorNode.h"
#include "puzzle/view/machines/PinataNode.h"
#include "puzzle/view/machines/PumpkinNode.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/util/Fitted.h"
#include "ui/util/SpriteUtil.h"

namespace {
using Animation = UISpineAnimationID;
using namespace BoardSkeletons;

// It does not end by itself, so playAnimationGiftLight has to remove it.
constexpr Effect kGiftBeam{.file = GiftAniNew, .life = Effect::kUntilRemoved};
constexpr Animation kGiftLight{530};
// For a beam of the length that it is drawn in.
constexpr float kTimeGiftLightMoveTotal = 1;
constexpr Effect kGiftCloud{.file = GiftAniNew};
constexpr Animation kCloud{529};

// What a gift gives is a skeleton or a frame.
struct Present {
    UISpineFileID file{};
    Animation animation{};
    Vec2 offset = {};
    const char* frame = nullptr;
};
// In the order of GiftShootType: five bombs, four chains, ice and vases.
constexpr Present kPresents[] = {
    {.file = BombSingleAni, .animation = Animation{366}, .offset = {0, -16}},
    {.file = BombRowAni, .animation = Animation{346}},
    {.file = BombRowAni, .animation = Animation{347}},
    {.file = BombExplodeAni, .animation = Animation{353}, .offset = {6, -6}},
    {.file = BombColoringAni, .animation = Animation{361}},
    {.file = LockChainAniNew, .animation = Animation{390}},
    {.file = LockChainAniNew, .animation = Animation{391}},
    {.file = LockChainAniNew, .animation = Animation{392}},
    {.file = LockChainAniNew, .animation = Animation{393}},
    {.frame = "Elements/Ice_1_2.png"},
    {.frame = "Elements/Ice_2.png"},
    {.frame = "Elements/Vase_1.png"},
    {.frame = "Elements/Vase_2.png"},
};
constexpr int kThinIceOpacity = 120;

// The sum of the three key times, 0.23 + 0.23 + 0.24. The target changes after this time, so it
// must follow the key frames.
constexpr float kPopTime = 0.7f;
constexpr float kPopPeakTime = 0.23f;
constexpr KeyFrame kPop[] = {
    {.time = kPopPeakTime, .scale = 1.6f}, {.time = 0.23f, .scale = 0.9f}, {.time = 0.24f, .scale = 1}};
constexpr KeyFrame kSpinningPop[] = {{.time = kPopPeakTime, .scale = 1.6f, .turn = -30},
                                     {.time = 0.23f, .scale = 0.9f, .turn = 0},
                                     {.time = 0.24f, .scale = 1}};

constexpr int kSingleBoxZOrder = 141;
// Shares of the box's size: for a box of 100 by 100 the foot is at (50, 7).
constexpr Vec2 kSingleBoxFoot{0.5f, 0.07f};
constexpr Animation kSingleBoxOpens{647};
constexpr Animation kSingleBoxShoots{648};
constexpr Animation kSingleBoxCloses{649};
constexpr float kSingleBoxCloseTime = 0.33f;

// Sets the first scale and turn at once, and the key frames go on from there: a spinning one goes
// from 60 past upright to -30 and back to 0. The caller has to run the action that is returned.
IntervalAction* startPop(Node* node, bool spinning) {
    node->setScale(0.5f);
    if (spinning) node->setRotation(60);
    return keyFrames(spinning ? kSpinningPop : kPop);
}

// The target changes by the page's clock, and only while there is a page.
template <class What> void changeAfter(TilePageLayer* page, float seconds,
                                       void (TilePageLayer::*change)(ElementNode*, What), ElementNode* target,
                                       What what) {
    // A new element may have no other owner during the flight, so a pointer is held along with the
    // target. Other values are simply copied.
    if constexpr (std::is_pointer_v<What>) {
        runAfter(page, seconds, [=, target = RefPtr(target), what = RefPtr(what)] { (page->*change)(target, what); });
    } else {
        runAfter(page, seconds, [=, target = RefPtr(target)] { (page->*change)(target, what); });
    }
}

// Waits until so long before the landing: 0.5 and 0.06 give 0.44 seconds. A flight shorter than
// the time ahead gives 0 and not a negative delay.
FiniteAction* until(float landing, float ahead) { return delay(std::max(landing - ahead, 0.0f)); }

void popPresent(Node* layer, Node* picture, const Vec2& position, GiftShootType type) {
    picture->setAnchorPoint({0.5f, 0.5f});
    picture->setPosition(position + fitted(entryOf(kPresents, type).offset));
    layer->addChild(picture);
    // The glow is a child of the picture, so it grows and turns with it and goes when the picture
    // is removed. It is gone from sight after 0.33 seconds, well before the pop ends at 0.7.
    if (Node* glow = AnimationController::getGiftShootNode(type, true)) {
        glow->setAnchorPoint({0.5f, 0.5f});
        glow->setPosition(middleOf(picture));
        glow->setOpacity(0);
        picture->addChild(glow);
        glow->runAction(sequence({fadeTo(0.16f, 175), fadeTo(0.17f, 0)}));
    }
    picture->runAction(sequence({startPop(picture, !ElementGiftCfg::isLockType(type)), removeSelf()}));
}

// Nothing is answered when the box has no container, when no element comes out of it, or when that
// element has no position.
std::optional<TilePos> randomInsidePos(const Element* box) {
    const InsideElement* inside =
        box->getInsideContainer() ? box->getInsideContainer()->randomInsideElement() : nullptr;
    return inside ? inside->getTilePos() : std::nullopt;
}

}

void AnimationController::playAnimationGenerator(ElementNode* generator, ElementNode* target) {
    auto* machine = dynamic_cast<GeneratorNode*>(generator);
    if (!machine || !target || !player->getLayer()) return;
    float flight = player->getLayer()->runGenerateNormalElementAction(machine, target);
    // The shrinking takes 0.06 seconds and starts that much earlier, so it ends just as the shot
    // lands.
    target->runAction(sequence({until(flight, 0.06f), scaleTo(0.06f, 0.82f)}));
    // Colour and cell are read now, when the shot leaves, so later changes to the machine or the
    // target do not count.
    runAfter(player->getPage(), flight,
             [page = player->getPage(), color = machine->getElement()->getColor(), cell = target->getTilePos()] {
                 page->changeNormalElementColor(color, cell);
             });
}

// The beam is drawn pointing right. It is stretched to its target, and slowed so that all light travels alike.
void AnimationController::playAnimationGiftLight(ElementNode* gift, ElementNode* target) {
    UISpineAnimation* beam = target ? player->play(kGiftBeam, gift, kGiftLight) : nullptr;
    if (!beam) return;
    Vec2 way = player->toLayer(player->spotOf(target)) - beam->getPosition();
    // How many times its drawn length the beam has to be. At twice the length it is stretched to
    // 2, plays at half speed and is removed after 2 seconds.
    float stretch = way.length() / (kLengthGiftLight * tileSide());
    // The angle of the way counts against the clock and the rotation of a node with it, hence the
    // minus.
    beam->setRotation(-degrees(way.angle()));
    beam->setScale(stretch, 1);
    // A target in the beam's own place gives a stretch of 0, which must not be divided by.
    if (stretch > 0) beam->setTimeScale(1 / stretch);
    player->removeAfter(stretch * kTimeGiftLightMoveTotal, beam);
}

void AnimationController::playAnimationGift2(ElementNode* target) {
    if (!target || !player->getLayer()) return;
    // The change by the page may take the node off the board while it is still used below.
    RefPtr kept = target;
    TilePageLayer* page = player->getPage();
    GiftShootType type = target->getElement()->getMatchInfo()->getGiftShootType();
    bool isIce = type == GiftShootType::Ice1 || type == GiftShootType::Ice2;
    Node* picture = isIce ? nullptr : getGiftShootNode(type, false);
    // The page waits for the target to change, also when there is nothing to show.
    if (!player->canPlay(kGiftCloud.file) || (!isIce && !picture)) return page->changeElementByGift(target, type);

    // Taken before the target is changed, so that the cloud appears where the target stood.
    EffectPlayer::Spot spot = player->spotOf(target);
    SoundManager::playEffect(SoundEffect::GeneratorElement);
    // Ice changes the target at once and pops the target's own node. For the others a separate
    // picture pops above the target, which changes only when that has ended.
    if (isIce) {
        page->changeElementByGift(target, type);
        target->runAction(startPop(target, true));
    } else {
        popPresent(player->getLayer(), picture, player->toLayer(spot), type);
        // The target disappears at the moment when the picture is largest. Under a chain it stays
        // in sight.
        if (!ElementGiftCfg::isLockType(type)) target->runAction(sequence({delay(kPopPeakTime), hide()}));
        changeAfter(page, kPopTime, &TilePageLayer::changeElementByGift, target, type);
    }
    player->play(kGiftCloud, spot, kCloud);
}

// A frame goes before a skeleton. Null is answered for a type that has neither, and when the
// skeleton cannot be loaded. The glow changes only frames: a skeleton looks the same with and
// without it.
Node* AnimationController::getGiftShootNode(GiftShootType type, bool glow) {
    Present present = entryOf(kPresents, type);
    if (present.frame) {
        Sprite* picture = SpriteUtil::createWithSpriteFrameName(present.frame);
        if (glow) picture->setBlend(Blend::Additive);
        if (type != GiftShootType::Ice1) return picture;
        picture->setOpacity(kThinIceOpacity);
        // Thin ice is two pictures. The upper one takes over the blend of the lower, so that in a
        // glow both are additive.
        addSprite(picture, "Elements/Ice_1_1.png", middleOf(picture))->setBlend(picture->getBlend());
        return picture;
    }
    if (present.animation == Animation{}) return nullptr;
    UISpineAnimation* skeleton = UISpineLoader::sharedInstance()->getAnimation(present.file, nullptr);
    if (!skeleton) return nullptr;
    if (type == GiftShootType::BombSingle) skeleton->setSkin("Normal");
    playOnce(skeleton, present.animation);
    // A time scale of 0 keeps a bomb still at the start of its animation, while a chain's
    // animation runs.
    skeleton->setTimeScale(ElementGiftCfg::isLockType(type) ? 1 : 0);
    return skeleton;
}

void AnimationController::playAnimationGift(ElementNode* gift, ElementNode* target) {
    AnimationLayer* layer = player->getLayer();
    if (!gift || !target || !layer) return;
    SoundManager::playEffect(SoundEffect::GeneratorElement);
    GiftShootType type = target->getElement()->getMatchInfo()->getGiftShootType();
    float flight = ElementGiftCfg::isLockType(type) ? layer->runGiftShootLockAction(gift, target)
                                                    : layer->runGiftShootElementAction(gift, target);
    // The type was read before the flight, and it is this one that the target gets on landing.
    changeAfter(player->getPage(), flight, &TilePageLayer::changeElementByGift, target, type);
}

// Answers whether a shot was made. On false the target is not touched and no change is due.
bool AnimationController::playAnimationPinata(ElementNode* pinata, ElementNode* target) {
    auto* shooter = dynamic_cast<PinataNode*>(pinata);
    if (!shooter || !target || !player->getLayer()) return false;
    float flight = 0;
    Element* shot =
        player->getLayer()->runPinataShootPinataAction(shooter, randomInsidePos(shooter->getElement()), target, flight);
    if (!shot) return false;
    // Shrinking starts 0.28 seconds before the landing and takes 0.16, so the target is small for
    // the last 0.12. The wait runs on the page and holds the target.
    player->getPage()->runAction(
        sequence({until(flight, 0.28f), call([target = RefPtr(target)] { target->runAction(scaleTo(0.16f, 0.5f)); })}));
    changeAfter(player->getPage(), flight, &TilePageLayer::changeElementToPinata, target, shot);
    return true;
}

void AnimationController::playAnimationKeyGenerate(ElementNode* generator, ElementNode* target) {
    auto* shooter = dynamic_cast<KeyGeneratorNode*>(generator);
    if (!shooter || !target || !player->getLayer()) return;
    TilePageLayer* page = player->getPage();
    float flight = 0;
    // The call also sets flight, which the two waits below depend on.
    Element* key = player->getLayer()->runGeneratorShootKeyAction(shooter, target, flight);
    // A gem that something collects stays whole for its flight.
    auto makeRoom = [page, target = RefPtr(target)] {
        const Element* gem = target->getElement();
        if (gem->isNormalElement() && !page->isCollectable(gem))
            target->runAction(spawn({scaleTo(0.16f, 0.5f), fadeOut(0.16f)}));
    };
    page->runAction(sequence({until(flight, 0.06f), call(makeRoom)}));
    changeAfter(page, flight, &TilePageLayer::changeElementToKey, target, key);
}

void AnimationController::playAnimationPumpkin(ElementNode* pumpkin, ElementNode* target, float startDelay) {
    auto* shooter = dynamic_cast<PumpkinNode*>(pumpkin);
    if (!shooter || !target || !player->getLayer()) return;
    // Goes into the call with the start delay. What it holds afterwards times both the shrinking
    // and the change.
    float flight = startDelay;
    Element* shot = player->getLayer()->runShootPumpkinAction(shooter, target, flight);
    target->runAction(sequence({until(flight, 0.46f), scaleTo(0.06f, 0.8f)}));
    // The count is cleared as soon as the shot is fired and not when it lands.
    player->getPage()->getGameData()->clearPumpkinNum();
    changeAfter(player->getPage(), flight, &TilePageLayer::changeElementToPumpkin, target, shot);
}

void AnimationController::playAnimationSingleBoxFire(ElementNode* node) {
    auto* box = dynamic_cast<BoxNode*>(node);
    if (!box || !player->getLayer()) return;
    const Size& size = box->getContentSize();
    Node* holder = Node::create();
    holder->setOpacityCascading(true);
    // The holder stands at the foot of the box, so the key frames of the recoil work about that
    // point and not about the box's middle.
    holder->setPosition(
        player->toLayer({box->toWorld({size.width * kSingleBoxFoot.x, size.height * kSingleBoxFoot.y})}));
    player->getLayer()->addChild(holder, kSingleBoxZOrder);
    IntervalAction* recoil = keyFrames(box->getRecoil());
    // The holder outlasts the recoil by the closing time, and takes the fire with it when it goes.
    // This also runs when there is no fire to show.
    holder->runAction(sequence({recoil, delay(kSingleBoxCloseTime), removeSelf()}));

    // The holder stands at the foot, so the box's spot is converted to its coordinates to put the
    // fire on the box. The holder must be in the layer by then.
    UISpineAnimation* fire = addSkeleton(holder, SingleBoxAni, holder->toNode(player->spotOf(box).world));
    if (!fire) return;
    float opening = playOnce(fire, kSingleBoxOpens);
    auto shooting = static_cast<float>(recoil->getDuration());
    // With an opening of 0.4 and a recoil of 1, the loop runs from 0.4, the closing starts at 1
    // and all is gone at 1.33. An opening longer than the recoil gets no loop, because the loop
    // would start after the closing and replace it.
    if (opening <= shooting) runAfter(fire, opening, [fire] { playLoop(fire, kSingleBoxShoots); });
    runAfter(fire, shooting, [fire] { playOnce(fire, kSingleBoxCloses); });
}
