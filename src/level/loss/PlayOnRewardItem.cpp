/*
 * Draws one reward as a tile and plays the effects that add extra moves to it. flyInExtraMoves
 * makes a second, temporary tile in the layer, lets it hover and sends it to this one; when it
 * arrives, the landed callback is expected to call playAddAnim, which changes the number and jolts
 * the tile. countLabel exists only for a reward of moves, and both showsMoves and playAddAnim go
 * by that.
 */
#include "level/loss/PlayOnRewardItem.h"

#include "data/player/rewards/Reward.h"
#include "engine/render/ColorLayer.h"
#include "level/LevelLook.h"
#include "level/LevelSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/effects/Gleam.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kTile = "PlayOnAlert/RewardBG.png";

constexpr UISpineAnimationID kAppearSparks{179};
constexpr UISpineAnimationID kAppearLight{180};
constexpr UISpineAnimationID kIdleLight{181};
constexpr UISpineAnimationID kLandingSparks{182};
constexpr UISpineAnimationID kLandingLight{183};

constexpr Spot kExtraMovesAt{0, 343};
constexpr float kHoverTime = 0.67f;
constexpr float kFlightTime = 0.33f;
constexpr std::uint8_t kDimmed = 115;

// Null, and nothing is put, when it cannot be played.
UISpineAnimation* putEffect(Node* parent, UISpineAnimationID id, const Spot& at, const Placing& placing) {
    // The animation is set before the effect is put, so one that fails to start never gets into
    // the scene.
    UISpineAnimation* effect = UISpineLoader::sharedInstance()->getAnimation(LevelSkeletons::PlayOnAddAni, nullptr);
    return effect && effect->setAnimation(id, false) ? put(parent, effect, at, placing) : nullptr;
}

void playOnce(Node* parent, UISpineAnimationID id, const Spot& at = {}, const Placing& placing = {}) {
    // Stays for the length of the current animation and then removes itself, so the caller has
    // nothing to clean up.
    if (UISpineAnimation* effect = putEffect(parent, id, at, placing))
        effect->runAction(sequence({delay(effect->getCurrent()->duration), removeSelf()}));
}

}

PlayOnRewardItem::PlayOnRewardItem() = default;
PlayOnRewardItem::~PlayOnRewardItem() = default;

bool PlayOnRewardItem::init(Reward* shown) {
    if (!shown) return false;
    reward = shown;
    background = frame(kTile);
    // The size is taken from the background so that getWorldPosition gives the middle of the tile,
    // the point the extra moves fly to.
    setContentSize(background->getContentSize());
    // Lets the fade in popInTile reach the picture and the number as well.
    setOpacityCascading(true);
    put(this, background);

    if (reward->getID() == RewardID::ExtraMoves) {
        put(background, frame("PlayOnAlert/Moves.png"));
        countLabel = put(background, digits("+" + std::to_string(reward->getNum()), {"PlayOnAlert/MoveNum/", -8}));
    } else {
        // Boosters are told apart by picture alone, chosen by the reward's ID; they have no
        // number.
        put(background, frame("PlayOnAlert/Reward" + numeral(reward->getID()) + ".png"));
    }
    gleam = put(this, Gleam::create(kTile));
    return true;
}

void PlayOnRewardItem::flyInExtraMoves(Node* layer, int extra, float scale, std::function<void()> landed) {
    ColorLayer* shade = ColorLayer::create({0, 0, 0, 0});
    layer->addChild(shade);
    // Dark for 0.1 + 0.9 = 1 second, just until the tile lands, and then gone in 0.2.
    shade->runAction(sequence({fadeTo(0.1f, kDimmed), delay(0.9f), fadeOut(0.2f), removeSelf()}));

    // Worked out once at the start, so this tile must not move during the second of hovering and
    // flight.
    const Vec2 target = layer->toNode(getWorldPosition());
    if (UISpineAnimation* light = putEffect(layer, kAppearLight, kExtraMovesAt, {.scale = scale})) {
        light->addAnimation(kIdleLight, true);
        // The light waits kHoverTime and flies for kFlightTime, in step with the tile below.
        light->runAction(sequence({delay(kHoverTime), moveTo(kFlightTime, target), removeSelf()}));
    }
    Node* tile = put(layer, create(Reward::create(RewardID::ExtraMoves, extra)), kExtraMovesAt, {.scale = scale});
    playOnce(layer, kAppearSparks, kExtraMovesAt, {.scale = scale});
    // The first five steps add up to 0.67 seconds, kHoverTime, and the flight takes 0.33. Changing
    // one of them means changing kHoverTime too, or tile and light part. landed runs after the
    // flight, just before this tile is removed.
    tile->runAction(sequence({
        swell(0.1f, 1.3f * scale),
        swell(0.1f, 0.95f * scale),
        swell(0.13f, 1.03f * scale),
        swell(0.17f, scale),
        delay(0.17f),
        spawn({moveTo(kFlightTime, target),
               sequence({sineOut(scaleTo(0.13f, 1.4f * scale)), sineIn(scaleTo(0.2f, scale))})}),
        call(std::move(landed)),
        removeSelf(),
    }));
}

float PlayOnRewardItem::playAddAnim(int extra) {
    if (!showsMoves()) return 0;
    // Changes only what is shown: a reward of 5 with 3 extra reads "+8" while the reward itself
    // stays at 5. As the sum starts from the reward, a second call does not add up.
    countLabel->setString("+" + std::to_string(extra + reward->getNum()));
    playOnce(this, kLandingSparks);
    // Behind the background, so that the light shows around the tile.
    playOnce(this, kLandingLight, {}, {.z = -1});

    IntervalAction* jolt = sequence({swell(0.06f, 0.8f), swell(0.07f, 1.2f), swell(0.17f, 0.9f), swell(0.16f, 1)});
    // A jolt that is cut short would leave an odd scale, so it starts again from 1. The whole jolt
    // lasts 0.46 seconds, which the caller uses for its timing.
    background->stopAllActions();
    background->setScale(1);
    background->runAction(jolt);
    return jolt->getDuration();
}

void PlayOnRewardItem::runShineAction() { gleam->start(); }

void PlayOnRewardItem::runShineFadeOutAction() { gleam->fade(); }
