/*
 * Plays the effects of bombs, their mixes and waves, and the hammer props through the controller's
 * shared player. Simple effects pair a description with one animation, while the helpers build
 * those with several stages: beams that end in a hit, a body that gets ready, shoots and
 * disappears, and rays stretched to a target. Later stages run in timers of the player. Their
 * callbacks hold the views, effects and elements they use by RefPtr, since these may leave the
 * board before the timer fires.
 */
#include "puzzle/effects/AnimationController.h"

#include "app/sound/SoundManager.h"
#include "puzzle/effects/EffectPlayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/BlastTimes.h"
#include "puzzle/view/PageGeometry.h"
#include "ui/util/DeviceUtil.h"
#include "ui/util/Fitted.h"

#include <cmath>

namespace {
using Animation = UISpineAnimationID;
using Sound = SoundEffect;
using namespace BoardSkeletons;

constexpr int kBodyZOrder = 10;
constexpr int kBlastZOrder = 130;
constexpr int kMixZOrder = 131;
constexpr int kTopZOrder = 135;

// An effect that always plays the same animation.
struct Burst {
    Effect effect;
    Animation animation;
};

// Silent by itself, as beams and the lines of a sweep reuse it; callers that want the line sound
// add it once.
constexpr Effect kLine{.file = BombRowAni, .zOrder = kBlastZOrder, .life = 1.17f};
constexpr Effect kCross = kLine.lasting(1.1f);
constexpr Animation kRowExplode{340};
constexpr Animation kColExplode{341};
constexpr Animation kBeamBackwards{342};
constexpr Animation kBeamForwards{343};
constexpr Animation kCrossExplode{344};
constexpr Burst kBeamHit{.effect = kLine.lasting(0.5f), .animation = Animation{345}};
// Carries the sound of a whole sweep, since it is played once while the lines are played three
// times.
constexpr Burst kSweepLight{
    .effect = {.file = BombMixAni, .zOrder = kBlastZOrder, .sound = Sound::RowCol, .life = 0.33f},
    .animation = Animation{382}};
constexpr int kSweepShake = 3;

constexpr Effect kArea{.file = BombExplodeAni, .zOrder = kBlastZOrder, .sound = Sound::Area, .shift = {6, 0}};
constexpr Animation kFullExplosion{350};
constexpr Animation kLightExplosion{351};
constexpr Animation kPairExplosion{352};
constexpr float kPairExplosionScale = 1.36f;
// So many explosions of full size may play at once.
constexpr int kMostFullExplosions = 2;

// A bomb that sends a ray to each of its targets.
struct RayBomb {
    UISpineFileID file;
    // Ready, shooting and kDisappear follow one another on the bomb's body; ray and explode play
    // as separate effects from the same skeleton file.
    Animation ready;
    Animation shooting;
    // When it is not the length of the animation, that one loops.
    float disappearTime = 0;
    Animation ray;
    // Scales the ray across its path only; its length comes from the distance.
    float rayWidth = 1;
    // Of the time that a rainbow's ray takes.
    float rayTime = 1;
    Animation explode;
};
constexpr RayBomb kRainbow{.file = BombColoringAni,
                           .ready = Animation{358},
                           .shooting = Animation{356},
                           .ray = Animation{359},
                           .explode = Animation{360}};
constexpr RayBomb kColoring{.file = BombColoringAni2,
                            .ready = Animation{371},
                            .shooting = Animation{369},
                            .disappearTime = 0.4f,
                            .ray = Animation{372},
                            .rayWidth = 1.2f,
                            .rayTime = 0.77f,
                            .explode = Animation{373}};
// Both kinds play it, so each of their skeletons needs it under this ID.
constexpr Animation kDisappear{357};
// Part of the duration given to playBody: a duration of 2 leaves 2 - 0.33 = 1.67 for shooting.
constexpr float kReadyTime = 0.33f;
constexpr float kRayExplodeTime = 0.3f;

constexpr const char* kPlainSkin = "Normal";
constexpr Burst kSingleFire{
    .effect = {.file = BombSingleAni, .zOrder = kBlastZOrder, .sound = Sound::SingleFire, .life = 0.5f},
    .animation = Animation{363}};
constexpr Burst kSingleHit{
    .effect = {.file = BombSingleAni, .zOrder = kBlastZOrder, .sound = Sound::SingleHit, .life = 0.4f},
    .animation = Animation{365}};
constexpr Burst kSingleSingleFire{.effect = {.file = BombSingleSingleAni, .zOrder = kBlastZOrder, .life = 0.74f},
                                  .animation = Animation{374}};

constexpr Effect kRayMix{.file = BombMixAni, .zOrder = kMixZOrder, .sound = Sound::Mix, .life = 1.77f};
constexpr Burst kColoringColoringMix{.effect = kRayMix, .animation = Animation{375}};
constexpr Burst kRainbowColoringMix{.effect = kRayMix, .animation = Animation{376}};
constexpr Burst kRainbowRainbowMix{.effect = kRayMix, .animation = Animation{377}};
constexpr Burst kAreaAreaMix{
    .effect = {.file = BombMixAni, .zOrder = kMixZOrder, .sound = Sound::AreaAreaReady, .life = 1.16f},
    .animation = Animation{379}};
constexpr Burst kAreaRowMix{.effect = {.file = BombMixAni, .zOrder = kMixZOrder, .life = 0.4f},
                            .animation = Animation{380}};
constexpr Burst kAreaColMix{.effect = kAreaRowMix.effect, .animation = Animation{381}};

constexpr Effect kWave{.file = BombWaveAni, .zOrder = kBlastZOrder, .sound = Sound::Wave, .life = 0.87f};
// Raised to 135, above the mix effects at 131, while the other two waves stay at 130.
constexpr Burst kRainbowRainbowWave{.effect = kWave.atHeight(kTopZOrder), .animation = Animation{383}};
constexpr Burst kRainbowColoringWave{.effect = kWave, .animation = Animation{384}};
constexpr Burst kColoringColoringWave{.effect = kWave, .animation = Animation{385}};

constexpr Animation kHammerHit{465};
constexpr Effect kHammer{.file = PropHammerAni, .zOrder = kTopZOrder, .sound = Sound::Hammer, .life = 2};
constexpr Effect kCrossHammer{.file = PropHammerCrossAni, .zOrder = kTopZOrder, .sound = Sound::Hammer, .life = 2.6f};
constexpr Effect kColorHammer{.file = PropHammerColorAni, .zOrder = kTopZOrder, .sound = Sound::Hammer, .life = 2};

// On the view's cell, wherever the view itself is.
void playOnCell(EffectPlayer& player, const Burst& burst, const ElementNode* bomb) {
    if (bomb) player.play(burst.effect, player.spotOf(bomb->getTilePos()), burst.animation);
}

// Two beams that leave a point in opposite directions. Each ends early, with a hit, at the element that stops it.
struct Beams {
    EffectPlayer::Spot from;
    bool isRow;
    // Applies only to a beam that nothing stops; a stopped one is removed by a timer instead.
    float life;
    // The beams start so long after the clear, from which the delays of the stopping elements count.
    float lead = 0;
    // Where several lines lie side by side, only what lies on this one stops it.
    bool isOneOfSeveral = false;
};

// Finds the element that stops the beam on one side of its starting cell, or null if the beam runs
// free. From row 2, column 3, a row beam takes a stop at row 2, column 6 as forwards, since 6 - 3
// = 3. An offset of 0 along the beam never counts, so for a cross the stops straight above and
// below drop out of the row's search. The loop does not end at a match: of several, the last in
// the list wins.
const Element* findStop(const Beams& beams, const Element* bomb, bool forwards) {
    const Element* found = nullptr;
    for (const Element* stop : bomb->getMatchInfo()->getStopRowColElements()) {
        TilePos offset = stop->getTilePos() - beams.from.cell;
        int along = beams.isRow ? offset.col : offset.row;
        int across = beams.isRow ? offset.row : offset.col;
        if ((forwards ? along > 0 : along < 0) && (across == 0 || !beams.isOneOfSeveral)) found = stop;
    }
    return found;
}

void playBeams(EffectPlayer& player, const Beams& beams, const ElementNode* bomb) {
    for (bool forwards : {false, true}) {
        const Element* stop = findStop(beams, bomb->getElement(), forwards);
        // How long a stopped beam lasts depends on when its element is cleared, so it stays until
        // the timer below removes it.
        RefPtr beam = player.play(kLine.lasting(stop ? Effect::kUntilRemoved : beams.life), beams.from,
                                  forwards ? kBeamForwards : kBeamBackwards);
        if (!beam) return;
        // The beams are drawn along a row, so a column needs a quarter turn.
        beam->setRotation(beams.isRow ? 0 : 90);
        if (!stop) continue;
        // The element's delay counts from the clear, but the beams start later by the lead: a
        // delay of 0.9 with a lead of 0.4 leaves 0.5. The player is captured by reference and must
        // outlive the timer.
        player.after(stop->getMatchInfo()->getMatchDelayTime() - beams.lead, [&player, beam, stop = RefPtr(stop)] {
            player.remove(beam);
            player.play(kBeamHit.effect, player.spotOf(stop->getTilePos()), kBeamHit.animation);
        });
    }
}

// Three rows or three columns around the bomb.
void playSweep(EffectPlayer& player, const ElementNode* bomb, bool isRow, float lead) {
    // Both skeletons are tested before the page shakes. The last play below also relies on this,
    // as its result is used without a null test.
    if (!player.canPlay(kLine.file) || !player.canPlay(kSweepLight.effect.file)) return;
    player.getPage()->runShakeAction(kSweepShake);
    // The neighbors of a row are the rows beside it: a bomb in row 4 sweeps rows 3, 4 and 5.
    TilePos aside = isRow ? TilePos{1, 0} : TilePos{0, 1};
    TilePos cell = bomb->getTilePos();
    for (const auto& line : {player.spotOf(cell - aside), player.spotOf(bomb), player.spotOf(cell + aside)}) {
        playBeams(player, {.from = line, .isRow = isRow, .life = kLine.life, .lead = lead, .isOneOfSeveral = true},
                  bomb);
        player.play(kLine, line, kRowExplode);
    }
    player.play(kSweepLight.effect, bomb, kSweepLight.animation)->setRotation(isRow ? 0 : 90);
}

// Explosions of mixed bombs count as full ones; light ones do not, so they never use up the
// allowance.
bool isFullExplosion(const UISpineAnimation* effect) {
    Animation animation = effect->getLastAnimationID();
    return effect->getFileID() == kArea.file && (animation == kFullExplosion || animation == kPairExplosion);
}

void disappear(EffectPlayer& player, const RayBomb& kind, UISpineAnimation* body) {
    SoundManager::playEffect(Sound::RainbowDisappear);
    bool loops = kind.disappearTime > 0;
    // A loop is cut after the given time, while a single run is removed after the length that
    // playOnce returns.
    float length = loops ? playLoop(body, kDisappear) : playOnce(body, kDisappear);
    player.removeAfter(loops ? kind.disappearTime : length, body);
}

// The effect takes the place of the bomb's view: it gets ready, shoots until the duration is over, and disappears.
void playBody(EffectPlayer& player, const RayBomb& kind, ElementNode* bomb, float duration) {
    RefPtr body = player.play(
        {.file = kind.file, .zOrder = kBodyZOrder, .sound = Sound::RainbowReady, .life = Effect::kUntilRemoved}, bomb,
        kind.ready);
    if (!body) return;
    // Hidden only once the body exists, so a bomb whose effect fails stays visible.
    bomb->setVisible(false);
    // The kind is captured by reference, so it has to be a constant that outlives the timers, not
    // a local. The second timer is set only when the first fires, which is why the ready time is
    // taken off the duration.
    player.after(kReadyTime, [&player, &kind, body, duration] {
        playLoop(body, kind.shooting);
        player.after(duration - kReadyTime, [&player, &kind, body] { disappear(player, kind, body); });
    });
}

// A ray is drawn pointing up. It is stretched to its target, and slowed so that all rays travel alike.
void playRay(EffectPlayer& player, const RayBomb& kind, const ElementNode* bomb, const ElementNode* target) {
    if (!target) return;
    const Effect effect{.file = kind.file, .life = Effect::kUntilRemoved, .shift = {0, kOffsetYBombRainbowAnim}};
    UISpineAnimation* ray = player.play(effect, bomb, kind.ray);
    if (!ray) return;
    // The way starts at the ray's own position, which already includes the shift.
    Vec2 way = player.toLayer(player.spotOf(target)) - ray->getPosition();
    float stretch = way.length() / (kLengthBombRainbowLight * tileSide());
    // With x first, atan2 measures from up: a target straight to the right has y = 0 and gives 90
    // degrees.
    ray->setRotation(degrees(std::atan2(way.x, way.y)));
    ray->setScale(kind.rayWidth, stretch);
    // At stretch 2 a rainbow ray plays at half speed and stays twice as long; a coloring ray plays
    // at 1 / 2 / 0.77 = 0.65. A target at the ray's start gives stretch 0, which must not be
    // divided by, and a time of 0.
    if (stretch > 0) ray->setTimeScale(1 / stretch / kind.rayTime);
    player.removeAfter(stretch * kTimeBombRainbowLightMoveTotal * kind.rayTime, ray);
}

void playRayHit(EffectPlayer& player, const RayBomb& kind, const ElementNode* node) {
    player.play({.file = kind.file, .life = kRayExplodeTime}, node, kind.explode);
}

void playHammer(EffectPlayer& player, const Effect& hammer, TilePos cell, Sound secondBeat, float beatTime) {
    if (!player.play(hammer, player.spotOf(cell), kHammerHit)) return;
    // The later sound is set only if the hammer was shown.
    player.after(beatTime, [secondBeat] { SoundManager::playEffect(secondBeat); });
}
}

void AnimationController::playAnimationRowCol(ElementNode* bomb, bool isRow) {
    if (!bomb) return;
    playBeams(*player, {player->spotOf(bomb), isRow, kLine.life}, bomb);
    player->play(kLine.sounding(Sound::RowCol), bomb, isRow ? kRowExplode : kColExplode);
}

void AnimationController::playAnimationCross(ElementNode* bomb) {
    // The explosion sounds once for both lines. A null result ends the method before the beams
    // read the bomb.
    if (!player->play(kCross.sounding(Sound::RowCol), bomb, kCrossExplode)) return;
    for (bool isRow : {true, false}) playBeams(*player, {player->spotOf(bomb), isRow, kCross.life}, bomb);
}

void AnimationController::playAnimationCross3(ElementNode* bomb) {
    if (!bomb) return;
    playSweep(*player, bomb, true, kTimeBombMixAreaRowColPrepare);
    player->after(kTimeBombMixAreaRowColColDelay, [player = player, bomb = RefPtr(bomb)] {
        // The columns start later than the rows, so that delay joins the lead; without it their
        // beams would outlast the stopping elements by as much.
        playSweep(*player, bomb, false, kTimeBombMixAreaRowColPrepare + kTimeBombMixAreaRowColColDelay);
    });
}

void AnimationController::playAnimationBombArea(ElementNode* bomb) {
    if (!bomb) return;
    // A mixed bomb gets its larger explosion whatever else is running, so it returns before the
    // count.
    if (bomb->getElement()->getMatchInfo()->isBombMixed()) {
        UISpineAnimation* explosion = player->play(kArea.sounding(Sound::AreaAreaBomb), bomb, kPairExplosion);
        if (explosion) explosion->setScale(kPairExplosionScale);
        return;
    }
    // Counts what runs before this explosion starts: with two full ones under way, the third is
    // light.
    bool isCrowded = std::ranges::count_if(player->getRunningAnimations(), isFullExplosion) >= kMostFullExplosions;
    player->play(kArea, bomb, isCrowded || DeviceUtil::isLowResolution() ? kLightExplosion : kFullExplosion);
}

void AnimationController::playAnimationBombRainbow(ElementNode* bomb, float duration) {
    playBody(*player, kRainbow, bomb, duration);
}

void AnimationController::playAnimationBombRainbowLight(ElementNode* bomb, ElementNode* target) {
    playRay(*player, kRainbow, bomb, target);
}

void AnimationController::playAnimationBombRainbowExplode(ElementNode* node) { playRayHit(*player, kRainbow, node); }

void AnimationController::playAnimationBombColoring(ElementNode* bomb, float duration) {
    playBody(*player, kColoring, bomb, duration);
}

void AnimationController::playAnimationBombColoringLight(ElementNode* bomb, ElementNode* target) {
    playRay(*player, kColoring, bomb, target);
}

void AnimationController::playAnimationBombColoringExplode(ElementNode* node) { playRayHit(*player, kColoring, node); }

void AnimationController::playAnimationBombSingleFire(ElementNode* bomb) {
    player->play(kSingleFire.effect, bomb, kSingleFire.animation, kPlainSkin);
}

void AnimationController::playAnimationBombSingleSingleFire(ElementNode* bomb) {
    player->play(kSingleSingleFire.effect, bomb, kSingleSingleFire.animation);
}

void AnimationController::playAnimationBombSingleHit(TilePos cell) {
    // Vibrates only when the hit is really shown.
    if (player->play(kSingleHit.effect, player->spotOf(cell), kSingleHit.animation, kPlainSkin)) {
        SoundManager::playMatchVibration();
    }
}

void AnimationController::playAnimationBombColoringColoringMix(ElementNode* bomb) {
    playOnCell(*player, kColoringColoringMix, bomb);
}

void AnimationController::playAnimationBombRainbowColoringMix(ElementNode* bomb) {
    playOnCell(*player, kRainbowColoringMix, bomb);
}

void AnimationController::playAnimationBombRainbowRainbowMix(ElementNode* bomb) {
    playOnCell(*player, kRainbowRainbowMix, bomb);
}

void AnimationController::playAnimationBombAreaAreaMix(ElementNode* bomb) { playOnCell(*player, kAreaAreaMix, bomb); }

void AnimationController::playAnimationBombAreaRowColMix(ElementNode* bomb) {
    if (!bomb) return;
    const MatchInfo* match = bomb->getElement()->getMatchInfo();
    // Either of the two mixed bombs may be the row bomb, so both are looked at; if neither is, the
    // column version plays.
    bool hasRow = match->getExplodeBomb1() == BombType::Row || match->getExplodeBomb2() == BombType::Row;
    playOnCell(*player, hasRow ? kAreaRowMix : kAreaColMix, bomb);
}

void AnimationController::playAnimationBombRainbowRainbowWave(ElementNode* bomb) {
    playOnCell(*player, kRainbowRainbowWave, bomb);
}

void AnimationController::playAnimationBombRainbowColoringWave(ElementNode* bomb) {
    playOnCell(*player, kRainbowColoringWave, bomb);
}

void AnimationController::playAnimationBombColoringColoringWave(ElementNode* bomb) {
    playOnCell(*player, kColoringColoringWave, bomb);
}

void AnimationController::playAnimationPropHammer(TilePos cell) {
    player->play(kHammer, player->spotOf(cell), kHammerHit);
}

void AnimationController::playAnimationPropHammerCross(TilePos cell) {
    // The later sound is the one that line blasts use.
    playHammer(*player, kCrossHammer, cell, Sound::RowCol, kTimeUsePropHammerCrossMatch);
}

void AnimationController::playAnimationPropHammerColor(TilePos cell) {
    // The later sound is the one that the waves of mixed bombs use.
    playHammer(*player, kColorHammer, cell, Sound::Wave, kTimeUsePropHammerColorMatch);
}
