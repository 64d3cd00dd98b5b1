/*
 * Sends a node from the board to its goal: an optional lead-in of hops, then a curved flight, then
 * its removal. pathOf works out the curve and its time, hops and alongArc turn the tables above
 * them into actions, and start joins these and returns the total length. A shadow travels in a
 * carrier that follows the same hops and curve, while shadowMotion moves the picture within the
 * carrier. Which flight a kind of element takes comes from the table of ElementEffects.
 */
#include "puzzle/effects/GoalFlight.h"

#include "engine/actions/Actions.h"
#include "engine/scene/Director.h"
#include "puzzle/effects/ElementEffects.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/Element.h"
#include "puzzle/view/tiles/TileBGUnder.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/util/BezierUtil.h"
#include "ui/util/Fitted.h"
#include "ui/util/SpriteUtil.h"
#include "ui/words/Placing.h"

namespace {
using enum Ease;
using Hop = GoalFlight::Hop;
using Arc = GoalFlight::Arc;

// The two parts of a flight, as shares of its time. They add up to 1, and both the swelling and
// the shadow's drift use them, so the two turn at the same moment.
constexpr float kOutward = 0.67f;
constexpr float kHomeward = 0.33f;
constexpr int kShadowZOrder = 1;
constexpr int kShadowOpacity = 60;
constexpr UISpineAnimationID kDogCollect{398};

// Times are in seconds; rises add up, while scales are the values to reach. This one ends 70
// higher (90 - 30 + 10) at scale 1.05 after 0.41 seconds.
constexpr Hop kHop[] = {
    {.time = 0.05f, .scale = 0.9f},
    {.time = 0.08f, .rise = 90, .scale = 1.06f},
    {.time = 0.18f, .rise = -30, .scale = 1.04f},
    {.time = 0.1f, .rise = 10, .scale = 1.05f},
};
constexpr Hop kWatchHop[] = {
    {.time = 0.06f, .rise = -4, .scale = {1.05f, 0.95f}},
    {.time = 0.24f, .rise = 224, .scale = 1.2f, .ease = Out, .firstTime = 0.07f},
    {.time = 0.23f, .rise = -10},
    {.time = 0.23f, .rise = 10},
};
// The second step first grows to 1.08 in 0.1 seconds, then to 1.1 in the 0.1 that is left of its
// 0.2.
constexpr Hop kLanternHop[] = {
    {.time = 0.1f, .scale = {0.9f, 1.3f}},
    {.time = 0.2f, .rise = 135, .scale = 1.1f, .firstTime = 0.1f, .firstScale = 1.08f},
    {.time = 0.3f, .rise = -35},
    {.time = 0.4f, .rise = 20},
};
// Turns are angles to reach, so the last step has to give 0 to stand the node upright; left out,
// it would stay at 5.
constexpr Hop kCandyHop[] = {
    {.time = 0.2f, .rise = 50, .scale = 1.5f, .turn = 10},
    {.time = 0.16f, .scale = 1.2f, .turn = -10},
    {.time = 0.14f, .scale = 1.3f, .turn = 5},
    {.time = 0.13f, .turn = 0},
};
constexpr Hop kCanHop[] = {
    {.time = 0.2f, .rise = 200, .scale = 1.3f},
    {.time = 0.2f, .rise = -80},
    {.time = 0.133f, .rise = 10},
    {.time = 0.167f, .rise = -10},
};
constexpr Hop kCupHop[] = {
    {.time = 0.2f, .rise = 50, .scale = 1.3f},
    {.time = 0.2f, .rise = -24},
    {.time = 0.133f, .rise = 8},
    {.time = 0.167f, .rise = -8},
};
constexpr Hop kPearlWait[] = {{.time = 0.66f}};
constexpr Hop kSlowPearlWait[] = {{.time = 1.13f}};
constexpr Hop kSwanWait[] = {{.time = 1}};
constexpr Hop kCurtainWait[] = {{.time = 1.6f}};

// From here to kDrinkSwing the times are shares of the flight, not seconds; stretched multiplies
// them by its length.
constexpr KeyFrame kSwell[] = {{.time = kOutward, .scale = 1.36f}, {.time = kHomeward, .scale = 1.1f}};
constexpr KeyFrame kSwanSwell[] = {{.time = kOutward, .scale = 1.36f}, {.time = kHomeward, .scale = 0.88f}};
constexpr KeyFrame kCargoSwell[] = {{.time = kOutward, .scale = 1.08f}, {.time = kHomeward, .scale = 0.7f}};
constexpr KeyFrame kTreasureSwell[] = {{.time = kOutward, .scale = 1.08f}, {.time = kHomeward, .scale = 0.8f}};
constexpr KeyFrame kStatueShrink[] = {{.time = 1, .scale = 0.16f}};
constexpr KeyFrame kCurtainSwell[] = {{.time = 0.33f, .scale = 1.1f}, {.time = 0.67f, .scale = 0.8f}};
constexpr KeyFrame kDrinkSwell[] = {
    {.time = 0.467f, .scale = 2.33f}, {.time = 0.366f, .scale = 2}, {.time = 0.167f, .scale = 1.33f}};
// Ends after 0.66 of the flight, so the last third is flown upright.
constexpr KeyFrame kSwing[] = {{.time = 0.33f, .turn = 10}, {.time = 0.33f, .turn = 0}};
constexpr KeyFrame kDrinkSwing[] = {{.time = 0.167f, .turn = 10},
                                    {.time = 0.433f, .turn = 4},
                                    {.time = 0.233f, .turn = -5},
                                    {.time = 0.167f, .turn = 0}};

// Has no times: shadowMotion takes them from the hops of the same index, so the flight's lead-in
// needs at least as many steps. The moves are the rises of kHop with the sign reversed, against
// the hop that the carrier makes.
constexpr KeyFrame kShadowHop[] = {{.ease = InOut, .scale = 0.9f},
                                   {.ease = InOut, .move = {0, -90}, .scale = 1.05f, .opacity = 50},
                                   {.ease = InOut, .move = {0, 30}, .scale = 1.03f, .opacity = 48},
                                   {.ease = InOut, .move = {0, -10}, .scale = 1.04f, .opacity = 52}};
constexpr KeyFrame kCargoShadowHop[] = {{.ease = InOut, .scale = 0.9f},
                                        {.ease = InOut, .move = {0, -45}, .scale = 1.05f, .opacity = 50},
                                        {.ease = InOut, .move = {0, 15}, .scale = 1.03f, .opacity = 48},
                                        {.ease = InOut, .move = {0, -5}, .scale = 1.04f, .opacity = 52}};
// Has times of its own, because its five frames run beside the single step of kSwanWait. They add
// up to the same 1 second, so the drift starts together with the curve.
constexpr KeyFrame kSwanShadowRise[] = {
    {.time = 0.16f, .ease = InOut, .opacity = kShadowOpacity},
    {.time = 0.04f, .ease = InOut, .scale = 0.9f},
    {.time = 0.23f, .ease = InOut, .move = {0, -40}, .scale = 1.1f, .opacity = 50},
    {.time = 0.32f, .ease = InOut, .move = {0, 50}, .scale = 1.04f, .opacity = 48},
    {.time = 0.25f, .ease = InOut, .move = {0, -10}, .scale = 1.08f, .opacity = 52}};

constexpr GoalFlight kPearl{.leadIn = kPearlWait, .scales = kSwell, .turns = kSwing};
constexpr GoalFlight kSlowPearl{.leadIn = kSlowPearlWait, .scales = kSwell, .turns = kSwing};
constexpr GoalFlight kCargoAtOnce{
    .arc = Arc::Cargo, .scales = kCargoSwell, .turns = kSwing, .shadow = {.endScale = 0.7f}};
constexpr GoalFlight kCargoAfterHop{.arc = Arc::Cargo,
                                    .leadIn = kHop,
                                    .scales = kCargoSwell,
                                    .turns = kSwing,
                                    .shadow = {.leadIn = kCargoShadowHop, .endScale = 0.7f}};

struct ArcShape {
    // Added to the drop from the start to the target, and to the height of the first control point.
    float extraDrop = 0;
    float extraHeight;
    // A second, in the lengths of a small phone.
    float speed;
    // Applied after all other corrections, so cargo flies for at least 0.8 seconds however near it
    // is.
    float leastTime = 0;
};
// Goal, cargo and can, in the order of GoalFlight::Arc.
constexpr ArcShape kArcShapes[] = {
    {.extraHeight = 130, .speed = 1000},
    {.extraHeight = 130, .speed = 800, .leastTime = 0.8f},
    {.extraDrop = 200, .extraHeight = 250, .speed = 1000},
};
// Takes over when a third of the drop is less, which is for drops under 1500, and so also when the
// target lies above the start.
constexpr float kLeastLift = 500;

struct Path {
    Vec2 control1;
    Vec2 control2;
    Vec2 target;
    float time;
};

// Gives a cubic curve. With fitted lengths taken as they are, a goal flight from (300, 300) to
// (100, 900) has a lift of 500 and an across of 200, so the control points are about (367, 930)
// and (200, 915).
Path pathOf(Arc arc, const Vec2& from, const Vec2& to) {
    const ArcShape& shape = kArcShapes[static_cast<int>(arc)];
    const float lift = std::max((from.y + fitted(shape.extraDrop) - to.y) / 3, fitted(kLeastLift));
    // The goals lie to the left, so those arcs always bulge to the right.
    const float across = arc == Arc::Cargo ? from.x - to.x : std::abs(from.x - to.x);
    const Vec2 first = from + Vec2(across / 3, fitted(shape.extraHeight) + lift);
    const Vec2 second{to.x + across / 2, (first.y + to.y) / 2};

    const float speed = quarn2d::QNResNumber::createFloatValue(shape.speed, quarn2d::R480x800);
    // Length by speed gives the seconds, which are then adjusted for the side of the screen that
    // the flight starts on.
    const float time = rectifyGoalCollectDuration(from.x, BezierUtil::getBezierLength(from, first, second, to) / speed);
    return {first, second, to, std::max(time, shape.leastTime)};
}

// Works on a copy, as the tables are constant. At 0.9 seconds, kSwell's shares become 0.603 and
// 0.297. Null stands for no frames, as with the turns of kStatue.
FiniteAction* stretched(std::span<const KeyFrame> frames, float time) {
    std::vector<KeyFrame> timed(frames.begin(), frames.end());
    for (KeyFrame& frame : timed) frame.time *= time;
    return timed.empty() ? nullptr : keyFrames(timed);
}

// Size, turn and movement run side by side under one easing; cargo eases its movement in once
// more, so it gets away more slowly than it swells.
FiniteAction* alongArc(const GoalFlight& flight, std::span<const KeyFrame> scales, const Path& path) {
    FiniteAction* move = bezierTo(path.time, path.control1, path.control2, path.target);
    return sineInOut(spawn({stretched(scales, path.time), stretched(flight.turns, path.time),
                            flight.arc == Arc::Cargo ? sineIn(move) : move}));
}

// Moves the picture relative to its carrier. The lead-in must last as long as the flight's hops,
// or the drift would not start with the curve. The drift first takes the shadow down and aside to
// (60, -120), fainter, then back to (0, 0), both raised by the flight's lift, so that without a
// lift it meets the piece at the goal.
FiniteAction* shadowMotion(const GoalFlight& flight, float time) {
    std::vector<KeyFrame> leadIn(flight.shadow.leadIn.begin(), flight.shadow.leadIn.end());
    for (std::size_t i = 0; i < leadIn.size(); ++i) {
        // A time of zero means that of the hop beside it; frames with their own time never look at
        // the lead-in.
        if (leadIn[i].time == 0) leadIn[i].time = flight.leadIn[i].time;
    }
    auto drift = [&](float share, float scale, int opacity, Vec2 first, Vec2 second, Vec2 end) {
        auto at = [&](const Vec2& point) { return fitted(point.x, point.y + flight.shadow.lift); };
        return sineInOut(spawn({scaleTo(time * share, scale), fadeTo(time * share, opacity),
                                bezierTo(time * share, at(first), at(second), at(end))}));
    };
    return sequence({keyFrames(leadIn),
                     drift(kOutward, flight.shadow.driftScale, 36, {0, -105}, {30, -120}, {60, -120}),
                     drift(kHomeward, 1, 56, {30, -120}, {0, -60}, {0, 0})});
}

template <class Picture> Picture* darkened(Picture* picture) {
    picture->setAnchorPoint(At::Middle);
    picture->setColor(Color3::Black);
    picture->setOpacity(kShadowOpacity);
    return picture;
}

// Empty means no shadow: either the kind has none, or its picture depends on a colour and the
// element has no colour. With the numeral 2, Elements/Lantern_?_1.png becomes
// Elements/Lantern_2_1.png.
std::string shadowFrameOf(const Element* element) {
    std::string frame = ElementEffects::of(element->getType()).shadow;
    const std::size_t color = frame.find('?');
    if (color == std::string::npos) return frame;
    return element->getColor() == ElementColor::None ? "" : frame.replace(color, 1, numeral(element->getColor()));
}
}

const GoalFlight GoalFlight::kAtOnce{.scales = kSwell, .turns = kSwing};
const GoalFlight GoalFlight::kAfterHop{
    .leadIn = kHop, .scales = kSwell, .turns = kSwing, .shadow = {.leadIn = kShadowHop}};
// Here the carrier also takes the scales of the hops, so the shadow stretches with the watch.
const GoalFlight GoalFlight::kWatch{
    .leadIn = kWatchHop, .scales = kSwell, .turns = kSwing, .shadow = {.leadIn = kShadowHop, .hopsWithScale = true}};
const GoalFlight GoalFlight::kLantern{
    .leadIn = kLanternHop, .scales = kSwell, .turns = kSwing, .shadow = {.leadIn = kShadowHop}};
const GoalFlight GoalFlight::kCandy{
    .leadIn = kCandyHop, .scales = kSwell, .turns = kSwing, .shadow = {.leadIn = kShadowHop}};
const GoalFlight GoalFlight::kSwan{.leadIn = kSwanWait,
                                   .scales = kSwanSwell,
                                   .turns = kSwing,
                                   .shadow = {.leadIn = kSwanShadowRise, .lift = 175, .driftScale = 1.04f}};
const GoalFlight GoalFlight::kStatue{.scales = kStatueShrink};
const GoalFlight GoalFlight::kCurtain{.leadIn = kCurtainWait, .scales = kCurtainSwell};
const GoalFlight GoalFlight::kCan{.arc = Arc::Can, .leadIn = kCanHop, .scales = kDrinkSwell, .turns = kDrinkSwing};
const GoalFlight GoalFlight::kCup{.arc = Arc::Can, .leadIn = kCupHop, .scales = kDrinkSwell, .turns = kDrinkSwing};
const GoalFlight GoalFlight::kTreasure{.arc = Arc::Cargo,
                                       .leadIn = kHop,
                                       .scales = kTreasureSwell,
                                       .turns = kSwing,
                                       .shadow = {.leadIn = kCargoShadowHop, .endScale = 0.8f}};

const GoalFlight& GoalFlight::toGoal(const Element* element) { return *ElementEffects::of(element->getType()).toGoal; }

const GoalFlight& GoalFlight::ofPearl(bool isSlow) { return isSlow ? kSlowPearl : kPearl; }

// Compares addresses, not contents: only kinds whose row points to kAtOnce skip the hop. Those
// with a special lead-in, such as kWatch or kLantern, get the common cargo hop instead.
const GoalFlight& GoalFlight::asCargo(const Element* element) {
    return &toGoal(element) == &kAtOnce ? kCargoAtOnce : kCargoAfterHop;
}

// Each hop runs its rise, scaling and turn together, and the hops follow one another. The times
// are the same with or without the scales, which keeps a carrier in step with its node.
FiniteAction* GoalFlight::hops(bool withScale) const {
    std::vector<FiniteAction*> steps;
    for (const Hop& hop : leadIn) {
        FiniteAction* scaling = nullptr;
        if (withScale && hop.scale.isGiven) {
            // The first scaling is taken out of the hop's time, so both together last exactly as
            // long as the rise; firstTime must not exceed time.
            scaling = sequence({hop.firstTime > 0 ? scaleTo(hop.firstTime, hop.firstScale) : nullptr,
                                scaleTo(hop.time - hop.firstTime, hop.scale.x, hop.scale.y)});
        }
        FiniteAction* all =
            spawn({moveBy(hop.time, fitted(0, hop.rise)), scaling, hop.turn ? rotateTo(hop.time, *hop.turn) : nullptr});
        // Only Out is told apart; any other ease counts as easing in and out.
        steps.push_back(hop.ease == Out ? sineOut(all) : sineInOut(all));
    }
    return sequence(steps);
}

// The target is in the coordinates of the node's parent, and the curve is worked out before the
// hops move the node. With a shadow, the node must already have a parent and the flight at least
// one scale. Returns the seconds from the first hop to the removal.
float GoalFlight::start(Node* node, const Vec2& target, Node* shadowPicture) const {
    const Path path = pathOf(arc, node->getPosition(), target);
    if (shadowPicture) {
        // The shadow swells like the piece at first but ends at its own scale. The two shares fill
        // the flight when the first frame's is kOutward.
        const KeyFrame swell[] = {scales.front(), {.time = kHomeward, .scale = shadow.endScale}};
        Node* carrier = Node::create();
        carrier->setPosition(node->getPosition());
        carrier->addChild(shadowPicture);
        node->getParent()->addChild(carrier, kShadowZOrder);
        // Removing the carrier at the end takes the picture along, so the picture's own action
        // needs no removal.
        carrier->runAction(sequence({hops(shadow.hopsWithScale), alongArc(*this, swell, path), removeSelf()}));
        shadowPicture->runAction(shadowMotion(*this, path.time));
    }
    FiniteAction* whole = sequence({hops(), alongArc(*this, scales, path), removeSelf()});
    node->runAction(whole);
    return static_cast<float>(whole->getDuration());
}

// Flights from the right of the screen's middle are shortened, those from the left lengthened: 160
// fitted units to the right make 1 second 0.9. Of what exceeds 1 second only a tenth counts, up to
// 1.1 in all, so 1.5 becomes 1.05. A negative result becomes 0.
float rectifyGoalCollectDuration(float x, float seconds) {
    constexpr float kReach = 1600;
    constexpr float kLongest = 1.1f;
    seconds *= 1 - (x - Director::sharedInstance()->getWindowSize().width / 2) / fitted(kReach);
    return seconds > 1 ? std::min(1 + (seconds - 1) / 10, kLongest) : std::max(seconds, 0.0f);
}

// Null when the element casts no shadow, which start accepts. The doghouse is handled apart
// because its shadow is a running skeleton and not a single frame.
Node* getElementShadow(const Element* element) {
    if (element->getType() != ElementType::Doghouse) {
        const std::string frame = shadowFrameOf(element);
        return frame.empty() ? nullptr : darkened(SpriteUtil::createWithSpriteFrameName(frame));
    }
    // The dog runs in a node of its own, so that the loader gets it back in its own colours.
    Node* shadow = group();
    // darkened colours only the group, so the colour has to cascade to reach the skeleton inside.
    shadow->setColorCascading(true);
    playLoop(addSkeleton(shadow, BoardSkeletons::BoxDog, {}), kDogCollect);
    return darkened(shadow);
}

// A missing view and an empty frame name both give null. The shadow takes the scale at which the
// view shows its picture, so that the sizes match.
Sprite* getUnderShadow(const TileBGUnder* view) {
    const std::string frame = view ? view->getUnderFrameName() : "";
    if (frame.empty()) return nullptr;
    Sprite* shadow = darkened(SpriteUtil::createWithSpriteFrameName(frame));
    shadow->setScale(view->getUnderScale());
    return shadow;
}
