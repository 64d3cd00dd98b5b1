/*
 * Sends gems, gifts, pinatas, keys, pumpkins and leftover moves flying across the board. A method
 * works out start and end in layer coordinates, places a node, runs a timed flight on it and
 * reports the seconds it takes, as its result or through time. Most flights go through shoot,
 * which keeps the node in shootNodes until it lands; the single-box shot and the moves light
 * remove themselves instead. Where a model element is returned, the flying node is only its
 * picture. A missing source or target starts nothing and gives 0 or null.
 */
#include "puzzle/effects/AnimationLayer.h"

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "engine/effects/MotionStreak.h"
#include "engine/scene/Director.h"
#include "framework/core/QNRandom.h"
#include "puzzle/effects/GameResLoader.h"
#include "puzzle/effects/IGoalLayerDelegate.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/ElementFactory.h"
#include "puzzle/model/elements/ElementGenerator.h"
#include "puzzle/model/elements/ElementPinata.h"
#include "puzzle/model/elements/ElementPumpkin.h"
#include "puzzle/view/BoardTimes.h"
#include "puzzle/view/boxes/KeyGeneratorNode.h"
#include "puzzle/view/elements/ElementNodeFactory.h"
#include "puzzle/view/machines/GeneratorNode.h"
#include "puzzle/view/machines/PinataNode.h"
#include "puzzle/view/machines/PumpkinNode.h"
#include "ui/actions/ActionUtil.h"
#include "ui/actions/AutoRotate.h"
#include "ui/actions/FollowNode.h"
#include "ui/actions/KeyFrames.h"
#include "ui/util/BezierUtil.h"
#include "ui/util/Fitted.h"
#include "ui/util/SpriteUtil.h"
#include "ui/words/Placing.h"

using quarn2d::QNRandom;

namespace {
constexpr float kFly = kTimeGeneratorElementFly;
// Where things come out of a generator or a gift.
constexpr Vec2 kMouth{0, 50};
constexpr int kMovesLightZOrder = 134;
constexpr int kSingleShotZOrder = 140;

constexpr UISpineAnimationID kMovesFlyLight{461};
constexpr UISpineAnimationID kGeneratorShoot{473};
constexpr UISpineAnimationID kPumpkinBorn{650};
constexpr UISpineAnimationID kPumpkinIdle{658};
constexpr UISpineAnimationID kPumpkinBoxShoot{672};

constexpr float kGeneratorShootTime = 0.93f;
// The times add up to exactly kFly (0.43 + 0.34 + 0.23 = 1), so the gem is back at full size when
// the leap that runs beside them lands. Change one and the others must make up for it.
constexpr KeyFrame kGemScales[] = {
    {.time = 0.43f * kFly, .scale = 1.3f}, {.time = 0.34f * kFly, .scale = 0.9f}, {.time = 0.23f * kFly, .scale = 1}};
// The last 0.034 s are taken out of the second frame, so the total is 0.66 + 0.33 = 0.99 kFly and
// the scaling ends just before the leap does. It closes wide and low; kPumpkinLanding goes on from
// there with the opposite, tall shape.
constexpr KeyFrame kPumpkinScales[] = {{.time = 0.66f * kFly, .scale = 1.1f},
                                       {.time = 0.33f * kFly - 0.034f, .scale = 1},
                                       {.time = 0.034f, .scale = {1.04f, 0.96f}}};
constexpr KeyFrame kPumpkinLanding[] = {{.time = 0.1f, .ease = Ease::InOut, .move = {0, 5}, .scale = {0.96f, 1.04f}},
                                        {.time = 0.1f, .ease = Ease::InOut, .scale = 1},
                                        {.time = 0.1f}};
constexpr KeyFrame kSingleSquash[] = {{.time = 0.1f, .scale = {0.5f, 0.21f}}, {.time = 0.1f, .scale = {0.8f, 0.31f}}};
// A pinata stands on this point of its cell.
constexpr Vec2 kPinataFoot{0.55f, 0.2f};

// When over is set, it is laid on the middle of frame. A null frame, the default, means there is
// nothing to shoot.
struct LockPicture {
    const char* frame = nullptr;
    const char* over = nullptr;
};
// From GiftShootType::ChainLeft1 on.
constexpr LockPicture kLockPictures[] = {
    {"Elements/Lock_1.png"}, {"Elements/Lock_1.png", "Elements/Lock_2.png"},   {"Elements/Lock_2.png"},
    {"Elements/Lock_2.png"}, {"Elements/Ice_1_2.png", "Elements/Ice_1_1.png"}, {"Elements/Ice_2.png"},
};

// The arc rises a quarter of the window height whatever the distance, so short and long leaps look
// alike.
FiniteAction* leapTo(float time, const Vec2& end) {
    return jumpTo(time, end, Director::sharedInstance()->getWindowSize().height / 4, 1);
}

// The anchor is set to the middle here, so a caller that needs another one must set it afterwards
// on the returned view, as the pinata shot does.
template <class View> View* standAt(Node* layer, View* view, const Vec2& place, float scale = 1) {
    view->setAnchorPoint(At::Middle);
    view->setPosition(place);
    view->setScale(scale);
    layer->addChild(view, AnimationLayer::kFlightZOrder);
    return view;
}

// A random S-curve that stays within the rectangle of its ends.
std::pair<Vec2, Vec2> swervingControls(const Vec2& from, const Vec2& to) {
    const Vec2 way = to - from;
    // The way turned by 90 degrees and cut to a third, on a random side. From (0, 0) to (300, 600)
    // this is (-600, 300) / 3 = (-200, 100), or its opposite.
    const Vec2 aside = Vec2(-way.y, way.x) / (QNRandom::randomBool() ? 3 : -3);
    auto control = [&](float along, float alongRange, float out, float outRange, const Vec2& side) {
        Vec2 point = from + way * QNRandom::randomFloatRange(along, alongRange);
        point += side * QNRandom::randomFloatRange(out, outRange);
        // With the way (300, 600) and the side (-200, 100), 0.3 along and 0.5 out give (90, 180) +
        // (-100, 50) = (-10, 230), clamped to (0, 230). A Bezier curve stays within the hull of
        // its points, so clamping both controls keeps the whole flight in the rectangle. Between
        // ends on one horizontal or vertical line the rectangle has no breadth and the path is
        // straight.
        return Vec2(std::clamp(point.x, std::min(from.x, to.x), std::max(from.x, to.x)),
                    std::clamp(point.y, std::min(from.y, to.y), std::max(from.y, to.y)));
    };
    // The second control takes the opposite side; with the same side the path would be a single
    // bow.
    return {control(0.25f, 0.4f, 0.3f, 0.6f, aside), control(0.6f, 0.75f, 0.5f, 1, -aside)};
}
}

// The cleanup is the last step of the same sequence, so callers leave removal out of their
// flights, and an action stopped early skips it. The result covers the delays inside flight too.
float AnimationLayer::shoot(Node* shot, FiniteAction* flight) {
    shootNodes.append(shot);
    shot->runAction(sequence({flight, call([this, shot] {
                                  shot->removeFromParent();
                                  shootNodes.remove(shot);
                              })}));
    return static_cast<float>(flight->getDuration());
}

float AnimationLayer::runGenerateNormalElementAction(GeneratorNode* generator, ElementNode* target) {
    auto* machine = generator && target ? dynamic_cast<ElementGenerator*>(generator->getElement()) : nullptr;
    // The element is made only once both nodes are known to exist, so none is created without a
    // place to fly to.
    Element* made = machine ? machine->createGeneratedElement() : nullptr;
    if (!made) return 0;

    Node* gem = standAt(this, ElementNode::create(made), placeOf(generator) + fitted(kMouth), 0.5f);
    gem->setVisible(false);
    playAndRemove(addSkeleton(this, BoardSkeletons::GeneratorAni, placeOf(generator), kFlightZOrder), kGeneratorShoot,
                  kGeneratorShootTime);
    // The gem waits hidden while the generator's own animation is under way, then grows from the
    // 0.5 set above. The result is 0.23 + kFly.
    return shoot(gem, sequence({delay(0.23f), show(), spawn({keyFrames(kGemScales), leapTo(kFly, placeOf(target))})}));
}

float AnimationLayer::runGiftShootElementAction(ElementNode* gift, ElementNode* target) {
    if (!gift || !target) return 0;
    // The target's match info decides what is given; the gift supplies just the starting point.
    Element* given = ElementFactory::createElement(target->getElement()->getMatchInfo()->getGiftShootType());
    return given ? doShootGift(ElementNodeFactory::createElement(given), gift, target) : 0;
}

float AnimationLayer::runGiftShootLockAction(ElementNode* gift, ElementNode* target) {
    if (!gift || !target) return 0;
    // Rows follow the order of the enum: the type after ChainLeft1 takes the second row, Lock_1
    // with Lock_2 laid over it.
    const LockPicture picture = entryOf(kLockPictures, target->getElement()->getMatchInfo()->getGiftShootType(),
                                        static_cast<int>(GiftShootType::ChainLeft1));
    if (!picture.frame) return 0;
    Sprite* lock = SpriteUtil::createWithSpriteFrameName(picture.frame);
    if (picture.over) addSprite(lock, picture.over, middleOf(lock));
    return doShootGift(lock, gift, target);
}

float AnimationLayer::doShootGift(Node* shot, const ElementNode* gift, const ElementNode* target) {
    const Vec2 from = placeOf(gift) + fitted(kMouth);
    const Vec2 to = placeOf(target);
    // The second control lies halfway across and above the higher end, by half the height
    // difference but at most 500 fitted units. From (100, 200) to (300, 600) it is (200, 600 +
    // 200) as long as that limit is above 200.
    const Vec2 top{(from.x + to.x) / 2, std::max(from.y, to.y) + std::min(std::abs(from.y - to.y) / 2, fitted(500.0f))};
    // The first control is straight above the start, so the shot leaves upwards even when the
    // target is below. It has its full size after 60 % of the flight.
    return shoot(standAt(this, shot, from, 0.4f),
                 spawn({scaleTo(0.6f * kFly, 1), bezierTo(kFly, from + fitted(0, 300), top, to)}));
}

// On null, time keeps its old value, so look at the result before using it.
Element* AnimationLayer::runPinataShootPinataAction(PinataNode* pinata, std::optional<TilePos> insidePos,
                                                    ElementNode* target, float& time) {
    auto* thrower = pinata && target ? dynamic_cast<ElementPinata*>(pinata->getElement()) : nullptr;
    Element* thrown = thrower ? thrower->createPinataElement(insidePos) : nullptr;
    if (!thrown) return nullptr;

    PinataNode* shot = PinataNode::create(thrown);
    const Size size = shot->getContentSize();
    // The distance from the middle of the picture to its foot. For a picture of 100 x 100 it is
    // (0.05 * 100, -0.3 * 100) = (5, -30).
    const Vec2 foot{(kPinataFoot.x - 0.5f) * size.width, (kPinataFoot.y - 0.5f) * size.height};
    const Vec2 from = insidePos ? toNode(pinata->getInBoxPinataWorldPosition(*insidePos)) : placeOf(pinata);
    // Moving both the anchor and the position to the foot leaves the picture where it was, but
    // makes it scale from the point it stands on.
    standAt(this, shot, from + foot)->setAnchorPoint(kPinataFoot);
    auto above = [end = placeOf(target) + foot](float height) { return end + fitted(0, height); };
    // The landing goes 11.5 below the end point, up to 15.5, down to -2 and then to rest. The two
    // middle moves take 0.1 + 0.06 s, as long as the scaling beside them; the whole is 0.65 + 0.16
    // + 0.06 = 0.87 s.
    time = shoot(
        shot,
        sequence({
            spawn({scaleTo(0.65f, 1.1f), leapTo(0.65f, above(-11.5f))}),
            spawn({scaleTo(0.16f, 1), sineInOut(sequence({moveTo(0.1f, above(15.5f)), moveTo(0.06f, above(-2))}))}),
            sineInOut(moveTo(0.06f, above(0))),
        }));
    return thrown;
}

Element* AnimationLayer::runGeneratorShootKeyAction(KeyGeneratorNode* generator, ElementNode* target, float& time) {
    if (!generator || !target) return nullptr;
    // The standing key is hidden first, or it would be seen twice while its copy flies.
    generator->hideKeySprite();
    Sprite* key = addSprite(this, "Elements/KeyGeneratorKey.png", toNode(generator->getKeyWorldPos()), kFlightZOrder);
    // 0.44 + 0.3 s match the 0.74 s of the leap, so swelling and flight end together.
    FiniteAction* swell = sineInOut(sequence({scaleTo(0.44f, 1.2f), scaleTo(0.3f, 0.78f)}));
    time = shoot(key, sequence({delay(0.06f), spawn({leapTo(0.74f, placeOf(target) + fitted(-8, 8)), swell})}));
    return ElementFactory::createElement(ElementType::Key, target->getTilePos());
}

// On entry time is the delay before the shot; on return it is the whole duration with that delay.
// A delay of 0.3 s and a path of 0.6 s give 0.3 + 0.2 for the squash + 0.6 = 1.1 s.
Node* AnimationLayer::runSingleBoxShootSingleAction(BoxNode* box, const Vec2& worldTarget, float& time) {
    if (!box) return nullptr;
    const Size size = box->getContentSize();
    const Vec2 from = toNode(box->toWorld({size.width / 2, size.height - fitted(22.0f)}));
    Sprite* shot = addSprite(this, "Elements/SingleBox_Single.png", from, kSingleShotZOrder);
    shot->setScale(0);

    FiniteAction* path = ActionUtil::singleFlyAction2(from, toNode(worldTarget));
    // The hold is the path's time less the two stretches of 0.1 s, so both actions end together: a
    // path of 0.6 s holds for 0.4 s.
    FiniteAction* stretch = sequence(
        {scaleTo(0.1f, 1, 1.2f), delay(static_cast<float>(path->getDuration()) - 0.2f), scaleTo(0.1f, 1, 0.5f)});
    FiniteAction* whole =
        sequence({delay(time), keyFrames(kSingleSquash), call([] { SoundManager::playMatchVibration(); }),
                  spawn({path, stretch}), removeSelf()});
    shot->runAction(whole);
    shot->runAction(AutoRotate::create(0));
    time = static_cast<float>(whole->getDuration());

    const Tail streak{.picture = "GameLayer/SingleBoxTail.webp", .fadeTime = 0.3f, .width = 90};
    if (Node* tail = addTail(streak, from, kSingleShotZOrder - 1)) {
        // The hook is a child of the shot, so it is carried along as the shot moves and turns,
        // while the tail itself lies in this layer, one z-order below.
        Node* hook = put(shot, Node::create(), {0, -52});
        tail->runAction(FollowNode::create(hook, true, false, {}));
        // time already holds the whole duration here, so the tail goes when the shot does. Read
        // before the assignment above, it would be the starting delay only.
        tail->runAction(sequence({delay(time), removeSelf()}));
    }
    return shot;
}

// Here too time comes in as a delay and goes out as the total: time + 0.034 + 0.1 + kFly + 0.3 for
// the landing.
ElementPumpkin* AnimationLayer::runShootPumpkinAction(PumpkinNode* pumpkin, ElementNode* target, float& time) {
    if (!pumpkin || !target) return nullptr;
    const Vec2 from = placeOf(pumpkin);
    const Vec2 to = placeOf(target);
    const Vec2 start = from + fitted(0, -35);
    auto* skeleton = addSkeleton(this, BoardSkeletons::PumpkinAni, start, kFlightZOrder);
    playLoop(skeleton, kPumpkinIdle);
    // The target waits for the shot, even for one that cannot be shown.
    Node* shot = skeleton ? skeleton : standAt(this, Node::create(), start);
    shot->setVisible(false);
    shot->setScale(0.5f);

    // The birth animation replaces the idle loop 0.234 s before the leap ends. The captured
    // skeleton, if there is one, is the very node that runs this action.
    FiniteAction* birth = sequence({delay(kFly - 0.234f), call([skeleton] { playOnce(skeleton, kPumpkinBorn); })});
    time = shoot(shot, sequence({
                           delay(time + 0.034f),
                           show(),
                           spawn({moveTo(0.1f, from + fitted(0, -20)), scaleTo(0.1f, 0.7f)}),
                           spawn({keyFrames(kPumpkinScales), leapTo(kFly, to + fitted(0, -4)), birth}),
                           keyFrames(kPumpkinLanding, {.around = to}),
                       }));
    playAndRemove(addSkeleton(this, BoardSkeletons::PumpkinBoxAni, from, kFlightZOrder), kPumpkinBoxShoot);
    return ElementPumpkin::createGeneratedElement();
}

float AnimationLayer::movesChangeToBombAction(ElementNode* target) {
    // Without a target or a delegate it returns before updateGoalMoves, so the goal is not touched
    // when no light flies.
    if (!target || !goalDelegate) return 0;
    goalDelegate->updateGoalMoves();
    const Vec2 from = toNode(goalDelegate->getMovesLabelPosition());
    const Vec2 to = placeOf(target);
    const std::pair controls = swervingControls(from, to);
    const float speed = quarn2d::QNResNumber::createFloatValue(960, quarn2d::R480x800);
    // Longer paths take longer, within limits. At a speed of 960, a path of 600 takes 0.625 s, one
    // of 300 is held at 0.42 s and one of 1200 at 0.82 s.
    const float time =
        std::clamp(BezierUtil::getBezierLength(from, controls.first, controls.second, to) / speed, 0.42f, 0.82f);
    // An action can run on one node only, so tail and light each get their own copy; the shared
    // controls and time keep them together.
    auto path = [&] { return sineIn(bezierTo(time, controls.first, controls.second, to)); };

    const Tail streak{.picture = GameResLoader::gameMovesLightTextureFile(),
                      .fadeTime = 0.25f,
                      .width = 100,
                      .minSegment = fitted(16.0f)};
    if (Node* tail = addTail(streak, from, kMovesLightZOrder)) {
        tail->runAction(sequence({path(), delay(1.6f), removeSelf()}));
    }
    if (auto* light = addSkeleton(this, BoardSkeletons::CompleteMovesAni, from, kMovesLightZOrder)) {
        playLoop(light, kMovesFlyLight);
        light->runAction(sequence({path(), fadeOut(0.25f), removeSelf()}));
    }
    // Only the flight counts: the light's fade and the 1.6 s for which the tail stays on are not
    // included.
    return time;
}
