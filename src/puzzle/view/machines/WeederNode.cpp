/*
 * Draws a weeder with a gauge whose liquid slides up behind a window as gems arrive. The liquid's
 * place follows from the goal's display count and from energyTotal, which is fixed at init.
 * Landings make the body bounce and the liquid rise, and a full gauge shows its light. Once
 * active, the body leaps, then pulses with blinking lamps until it shrinks and hides; each of
 * these stages goes through restart, which replaces the one before.
 */
#include "puzzle/view/machines/WeederNode.h"

#include "engine/actions/Actions.h"
#include "engine/render/ClippingNode.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/play/CarGoal.h"
#include "ui/util/Fitted.h"
#include "ui/util/SpriteUtil.h"

namespace {
using enum Ease;

// The pictures of a colour that follow those of the four directions.
constexpr int kGaugeFramePart = 5;
// Serves as the stencil that cuts the liquid to the gauge's shape.
constexpr int kGaugeWindowPart = 6;
constexpr int kFullLightPart = 7;
constexpr int kGaugeBackPart = 8;
constexpr int kGaugeZOrder = 10;

// By direction.
constexpr Vec2 kGaugePlaces[] = {{0, 14.5f}, {0, -12}, {-23, 11}, {22.5f, 11}};
struct LampPlace {
    Vec2 offset{-4, 1.5f};
};
constexpr LampPlace kLampPlaces[] = {{{0, -6}}, {{0, 5.5f}}, {{4, 1.5f}}};

// By colour, spelt as the skeleton has them.
constexpr std::string_view kLiquidSkins[] = {"Red", "Green", "Yellow", "Bule", "Burple", "Cyan"};
constexpr UISpineAnimationID kLiquidIdle{526};
// How far the liquid lies below its full place when all gems are missing.
constexpr float kGaugeDepth = 88;
constexpr float kRiseTime = 0.3f;
// Lets updateEnergy find a rise that is still running.
constexpr int kRiseTag = 200;

// The last pulse step returns to this scale, so the loop repeats without a jump.
constexpr float kActiveScale = 1.2f;
// Moves are places around the middle.
constexpr KeyFrame kBounce[] = {{.time = 0.1f, .move = {0, 30}, .scale = {0.96f, 1.02f}}, {.time = 0.1f, .scale = 1}};
constexpr KeyFrame kLeap[] = {{.time = 0.13f, .ease = InOut, .move = {0, 30}, .scale = {1.128f, 1.32f}},
                              {.time = 0.1f, .ease = InOut, .scale = {1.224f, 1.152f}}};
// Across the way it drives, and along it.
constexpr Vec2 kPulse[] = {{1.248f, 1.272f}, {1.248f, 1.176f}, {1.224f, 1.248f}, {kActiveScale, kActiveScale}};
constexpr float kPulseTime = 0.5f;

CarGoalItem* gemsOf(const CarGoal* goal, ElementColor color) { return goal ? goal->getGoalItem(color) : nullptr; }
}

bool WeederNode::init(Element* weeder) {
    if (auto* gems = weeder ? gemsOf(goalOf(weeder), weeder->getColor()) : nullptr) {
        // At least 1, because getLiquidPosition divides by it. Without a goal for this colour the
        // default of 1 stays.
        energyTotal = std::max(gems->getNum(), 1);
    }
    return ElementNode::init(weeder);
}

std::string WeederNode::partFrame(int part) const {
    return "Elements/Weeder_" + numeral(element->getColor()) + "_" + numeral(part) + ".png";
}

std::string WeederNode::getElementSpriteFrameName() const {
    bool hasPicture = element->isWeeder() && element->getColor() != ElementColor::None &&
                      element->getDirection() != ElementDirection::None;
    return hasPicture ? partFrame(static_cast<int>(element->getDirection())) : "";
}

void WeederNode::updateElementSprite() {
    ElementNode::updateElementSprite();
    updateEnergy();
}

// Without a goal this is 0, which the gauge shows as full.
int WeederNode::getMissingCount() const {
    CarGoalItem* gems = gemsOf(goalOf(element), element->getColor());
    return gems ? gems->getDisplayNum() : 0;
}

Vec2 WeederNode::getPosEnergy() const { return getMiddle() + fitted(entryOf(kGaugePlaces, element->getDirection())); }

Vec2 WeederNode::getLiquidPosition() const {
    // With 20 gems in all and 5 missing, the liquid stands 5 * 88 / 20 = 22 below its full place;
    // with none missing it is level with the gauge.
    return getPosEnergy() -
           fitted(0, static_cast<float>(getMissingCount()) * kGaugeDepth / static_cast<float>(energyTotal));
}

void WeederNode::updateEnergy() {
    // Setting the position now would cut across the running rise, so the whole update is skipped.
    if (energySpine && energySpine->getActionByTag(kRiseTag)) return;
    // Tests the clip and not the skeleton, so the gauge is not built again when the skeleton could
    // not be made.
    if (!energyClip) buildGauge();
    if (energySpine) energySpine->setPosition(getLiquidPosition());
    if (getMissingCount() == 0) return showLightSprite();
    setVisibleIfAny(lightSprite, false);
}

void WeederNode::buildGauge() {
    // The back, the clipped liquid and the frame are added in the order in which they lie on each
    // other.
    addSprite(contentNode, partFrame(kGaugeBackPart), getPosEnergy(), kGaugeZOrder);

    Sprite* window = SpriteUtil::createWithSpriteFrameName(partFrame(kGaugeWindowPart));
    window->setScale(1.05f);
    window->setPosition(getPosEnergy());
    ClippingNode* clip = ClippingNode::create(window);
    clip->setAlphaThreshold(0.9f);
    clip->setOpacityCascading(true);
    contentNode->addChild(clip, kGaugeZOrder);
    energyClip = clip;

    energySpine = addSkeleton(clip, BoardSkeletons::WeederEnergyAni, getPosEnergy());
    if (energySpine) energySpine->setSkin(std::string(entryOf(kLiquidSkins, element->getColor())));
    playLoop(energySpine, kLiquidIdle);

    addSprite(contentNode, partFrame(kGaugeFramePart), getPosEnergy(), kOverlayZOrder);
}

void WeederNode::showLightSprite() {
    showSprite(lightSprite, contentNode, partFrame(kFullLightPart), getPosEnergy(), kOverlayZOrder);
}

void WeederNode::didCountLanding() {
    if (isDone()) showLightSprite();
}

void WeederNode::runEnergyAction() {
    if (!energySpine) return;
    // Gems may land faster than the liquid rises. Each landing drops the old move and starts from
    // where the liquid is now towards the newest count.
    energySpine->stopAllActions();
    energySpine->runAction(tagged(kRiseTag, moveTo(kRiseTime, getLiquidPosition())));
}

void WeederNode::runCollectGoalAction() {
    // A gem that lands during a bounce does not start another. The flag is cleared by the last
    // step of the sequence.
    if (std::exchange(collecting, true)) return;
    straighten(contentNode);
    contentNode->runAction(sequence({scaleTo(0.1f, 1.04f, 0.94f), keyFrames(kBounce, {.around = getMiddle()}),
                                     call([this] { collecting = false; })}));
}

void WeederNode::restart(float scale, Action* body, Action* lamps) {
    // The lamps follow the picture where there is one, as it need not stand in the middle.
    Vec2 place = (elementSprite ? elementSprite->getPosition() : getMiddle()) +
                 fitted(entryOf(kLampPlaces, element->getDirection()).offset);
    showSprite(carLightSprite, contentNode, "Elements/WeederLight_" + numeral(element->getDirection()) + ".png", place,
               kOverlayZOrder);
    // Old actions must go before the scale is set, or a running bounce or pulse would fight with
    // the new body action.
    contentNode->stopAllActions();
    contentNode->setScale(scale);
    contentNode->runAction(body);
    carLightSprite->stopAllActions();
    // Both lamp sequences and the single flash fade up from dark, whatever opacity the last stage
    // left.
    carLightSprite->setOpacity(0);
    carLightSprite->runAction(lamps);
}

void WeederNode::runToActiveAction() {
    restart(1,
            sequence({sineInOut(scaleTo(0.1f, 1.04f, 0.8f)), keyFrames(kLeap, {.around = getMiddle()}),
                      sineInOut(scaleTo(0.1f, kActiveScale)), call([this] { runActiveAction(); })}),
            sequence({fadeTo(0.1f, 125), fadeTo(0.13f, 0)}));
}

void WeederNode::runActiveAction() {
    bool isUpright =
        element->getDirection() == ElementDirection::Up || element->getDirection() == ElementDirection::Down;
    std::vector<FiniteAction*> pulse;
    for (auto [across, along] : kPulse) {
        // Up and down take the pair as x and y, the other directions swap it. The first step is
        // (1.248, 1.272) for an upright weeder and (1.272, 1.248) for a lying one.
        pulse.push_back(sineInOut(isUpright ? scaleTo(kPulseTime, across, along) : scaleTo(kPulseTime, along, across)));
    }
    // Four steps of 0.5 s make a pulse of 2 s, while the lamps blink once a second.
    restart(kActiveScale, repeatForever(sequence(pulse)),
            repeatForever(sequence({fadeTo(kPulseTime, 75), fadeTo(kPulseTime, 0)})));
}

void WeederNode::runDisappearAction() {
    // Body and lamps both take 0.1 s; then the node's content is hidden, not removed.
    restart(kActiveScale, sequence({sineInOut(scaleTo(0.1f, 0.9f)), hide()}),
            sequence({fadeTo(0.06f, 75), fadeTo(0.04f, 60)}));
}
