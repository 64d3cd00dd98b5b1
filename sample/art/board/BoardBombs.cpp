/*
 * Registers the pictures and timed motions of the gems, the bombs that gems combine into, pairs of
 * bombs and the hammers. The constants at the top hold bomb drawings and sizes that several
 * functions share, so that a bomb looks alike whether it waits, combines or meets another. An add
 * function asks for a skeleton by its ID, ties motions to animation names and puts drawings into
 * parts. The names are patterns separated by spaces, in which * and ? stand for other characters.
 * addBombs runs these functions over one Board, and kFeature takes addBombs.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "sample/art/board/Board.h"

// Gems, bombs and hammers, and what they look like when they go off.
namespace {

using namespace BoardSkeletons;
using enum Motion::Ease;
using Sparkle = Motion::Sparkle;

// A white line sets the bombs apart from the gems.
Drawing special(const Drawing& drawing) { return outlined(drawing); }
const Drawing kRowBomb = special(rocket());
// Made from kRowBomb and so defined below it: the constants of a file are set up from top to
// bottom.
const Drawing kColumnBomb = turned(90, kRowBomb);
const Drawing kAreaBomb = special(bomb());
const Drawing kRainbow = special(rainbowBall());
const Drawing kSingleBomb = special(butterfly());
constexpr Size kBombSize(180, 180);
// So large are two bombs when they have become one. The game enlarges the explosion that follows, and its bomb goes on
// from there.
constexpr float kPairSize = 1.9f;
// About 1.40. Enlarged 1.36 times, that is 1.9 again, the size at which the whirl in addPairs
// leaves the two bombs, so nothing jumps when the explosion takes over.
constexpr float kMergedSize = kPairSize / 1.36f;

// Gems have just met where the bomb comes up, so it is in sight at once, and about as large as they were.
const Motion kCombining{
    .seconds = 0.3f,
    .scale = {{0, {0.85f, 0.85f}, Out}, {0.45f, {1.12f, 1.12f}}, {0.75f, {0.96f, 0.96f}}, {1, {1, 1}}},
    .sparkle = Sparkle::Burst};

// Nothing moves here; it sets how long an animation takes and which sparkles go with it. Parts
// whose own motion names no seconds, such as those from widening, play within that length.
Motion lasting(float seconds, Sparkle sparkle = Sparkle::None) {
    return motion::still().lasting(seconds).with(sparkle);
}

// Grows between two times, from next to nothing unless told otherwise, and has faded at the second.
Motion widening(float from, float to, float scale = 1, float firstScale = 0.1f) {
    // Times are shares of the whole length. widening(0.2f, 1) is unseen until 0.2, fully opaque at
    // 0.201, at 0.9 opacity by 0.6 and gone at 1. The added 0.001 keeps the first two keys apart
    // when from is 0, and to must lie more than 0.002 above from for the keys to stay in order.
    return {.scale = {{from, {firstScale, firstScale}, Out}, {to, {scale, scale}}},
            .opacity = {{0, 0, Step}, {from + 0.001f, 1}, {(from + to) / 2, 0.9f}, {to, 0}}};
}

Motion circling(float seconds, float degrees) {
    // Linear keeps the speed even. With 360 degrees the end matches the start, so a repeat shows
    // no jerk.
    return {.seconds = seconds, .rotation = {{0, 0, Linear}, {1, degrees}}};
}

void addGems(Board& board) {
    // One skeleton serves all colours. The loop gives it shards and sparks under a skin for each,
    // so that a gem breaks in its own colour.
    Skeleton& clear = board.content.skeleton(GlintClearEffect).moves("*", lasting(0.5f, Sparkle::Shatter)).reach(210);
    for (int color = 1; color <= kColors; ++color) {
        const std::string skin = numbered("Glint", color);
        board.element(named("Glint", color), inset(0.94f, gem(color)));
        board.element(named("GlintLight", color), glowing(tinted(faded(kLight, 0.3f), gem(color)), kLight), {192, 192});
        // The colour number itself becomes the goal, so the gems in GoalID and CarGoalID must
        // carry the values 1 to kColors, in the order of the colours.
        board.goal(static_cast<GoalID>(color), gem(color));
        board.cargo(static_cast<CarGoalID>(color), gem(color));
        clear.debris({40, 40}, shard(gemTone(color))).skin(skin);
        clear.sparks(gemTone(color)).skin(skin);
    }
    Skeleton& combine = board.content.skeleton(CombineBombAni).moves("*", lasting(0.45f, Sparkle::Burst)).reach(340);
    combine.part("ring").moves("*", widening(0, 1)).add({340, 340}, halo(kYellow.light));
}

// Half a rocket that flies to the right, and the fire that it draws behind it. Two halves are the rocket at rest.
void drawMissile(Canvas& canvas) { canvas.clip(box({60, 0}, 120, 200), at({}, kBombSize, kRowBomb)); }

void drawFire(Canvas& canvas) {
    // The orange streak spans -480 to 60, and the yellow one, drawn later and so on top, -310 to
    // 30. Both lie mostly to the left, which suits a rocket flying right.
    canvas.draw(streak(kOrange.base), {-210, 0}, {540, 150});
    canvas.draw(streak(kYellow.light), {-140, 0}, {340, 80});
}

void addLineBombs(Board& board) {
    Skeleton& line = board.skeleton(BombRowAni).reach(320);
    // "Combine*" covers both Combine and CombineCol, the two names under which the upright and the
    // turned rocket come up below.
    line.moves("*Wait", motion::breathe()).moves("Combine*", kCombining);
    line.add(kBombSize, kRowBomb).in("BombRowWait Combine");
    line.add(kBombSize, kColumnBomb).in("BombColWait CombineCol");

    // It keeps pace with the hits, which cross a tile in about a twenty-fifth of a second.
    const auto flight = [](float side) {
        // A side of -1 flies left, 1 right. The rocket rests for the first tenth, 0.062 seconds,
        // then covers 2560 in the other 0.558, about 4590 a second. Change the seconds or the
        // distance alone and that pace changes too.
        return Motion{.seconds = 0.62f,
                      .position = {{0.1f, {0, 0}, Linear}, {1, {side * 2560, 0}}},
                      .opacity = {{0.85f, 1}, {1, 0}}};
    };
    line.moves("BombRowLeft", flight(-1)).moves("BombRowRight", flight(1));
    Skeleton::Part& fire = line.part("fire").moves("*", {.scale = {{0.04f, {0.1f, 1}, Linear}, {0.26f, {1, 1}}}});
    // The tail has to follow the rocket, so the drawing as it stands goes with the flight to the
    // right and its mirror image with the one to the left.
    fire.add({1100, 190}, drawFire).in("BombRowRight");
    fire.add({1100, 190}, flipped(drawFire)).in("BombRowLeft");
    line.part("missile").add(kBombSize, drawMissile).in("BombRowRight");
    line.part("missile").add(kBombSize, flipped(drawMissile)).in("BombRowLeft");

    // The three question marks stand for exactly three letters, as in Row or Col. Cross has five
    // and needs its own entry.
    line.moves("Bomb???Explode BombCrossExplode BombRowHit", lasting(0.45f, Sparkle::Burst));
    line.part("flash")
        .additive()
        .moves("*", widening(0, 0.8f))
        .add({340, 340}, light(kYellow.light) + spark())
        .in("Bomb???Explode BombCrossExplode BombRowHit");
}

void addAreaBomb(Board& board) {
    // The view and the explosion stand a little off the middle of the tile.
    constexpr const char* kExplosions = "BombExplodeArea BombExplodeArea?";
    Skeleton& area = board.skeleton(BombExplodeAni).reach(420);
    area.moves("*Wait", motion::breathe()).moves("Combine", kCombining);
    area.add(kBombSize, kAreaBomb).in("*Wait Combine").at({-6, 6});

    // The pattern takes in the bare name and any with one more character. BombExplodeArea2 follows
    // a pair, so its swelling starts at kMergedSize, dips to 0.85 of that, about 1.19, and reaches
    // the same 1.7 as the others.
    area.moves(kExplosions, lasting(0.8f, Sparkle::Burst));
    // The fire breaks out of the bomb and is larger when that goes. A single one hides its view, which shakes with the
    // board, from the first frame.
    area.part("swelling")
        .at({-6, 0})
        .moves("*", {.scale = {{0, {1.1f, 1.1f}, Out}, {0.24f, {1.7f, 1.7f}}}, .opacity = {{0, 1, Step}, {0.27f, 0}}})
        .moves("BombExplodeArea2", {.scale = {{0, {kMergedSize, kMergedSize}},
                                              {0.12f, {0.85f * kMergedSize, 0.85f * kMergedSize}, In},
                                              {0.24f, {1.7f, 1.7f}}},
                                    .opacity = {{0, 1, Step}, {0.27f, 0}}})
        .add(kBombSize, kAreaBomb)
        .in(kExplosions);
    const Drawing smoke = [](Canvas& canvas) {
        // Nine steps of 0.7 radians make 6.3, just about a full turn, so the puffs close into an
        // even ring. Their sizes run 250, 220, 190 and over again; change the count and the angle
        // together.
        for (int i = 0; i < 9; ++i)
            canvas.draw(puff(i % 2 ? kOrange : kYellow), Vec2(0, 230).rotated({}, 0.7f * i), 250 - 30.0f * (i % 3),
                        40.0f * i);
    };
    // Smoke, fire and wave start at 0.2 of 0.8 seconds, which is 0.16, while the swelling bomb
    // stays until 0.27, about 0.22. This overlap leaves no moment with nothing in sight.
    area.part("smoke").moves("*", widening(0.2f, 1)).add({740, 740}, smoke).in("BombExplodeArea BombExplodeArea2");
    area.part("fire")
        .moves("*", widening(0.2f, 0.7f, 1, 0.45f))
        .add({720, 720}, light(kOrange.light) + rays(kYellow.light) + inset(0.6f, light()))
        .in(kExplosions);
    area.part("wave")
        .additive()
        .moves("*", widening(0.2f, 0.75f, 1.6f, 0.4f))
        .add({640, 640}, halo(kOrange.light))
        .in(kExplosions);
}

void addRainbow(Board& board) {
    Skeleton& rainbow = board.skeleton(BombColoringAni).reach(300);
    rainbow.moves("BombRainbowWait", circling(9, 360)).moves("Combine", kCombining);
    // Ends at 1.35, where the shooting holds it and the disappearing starts. Change one of these
    // sizes and the ball jumps between animations.
    rainbow.moves("BombRainbowReady Appear",
                  {.seconds = 0.33f, .scale = {{0, {1, 1}}, {0.3f, {0.85f, 0.85f}}, {1, {1.35f, 1.35f}}}});
    rainbow.moves("BombRainbowShoot Ready",
                  {.seconds = 0.5f, .scale = {{0, {1.35f, 1.35f}}}, .rotation = {{0, 0, Linear}, {1, 360}}});
    rainbow.moves("BombRainbowDisappear", {.seconds = 0.35f,
                                           .scale = {{0, {1.35f, 1.35f}}, {0.3f, {1.6f, 1.6f}, In}, {1, {0, 0}}},
                                           .sparkle = Sparkle::Burst});
    constexpr const char* kShining = "BombRainbowReady Appear BombRainbowShoot Ready BombRainbowDisappear";
    // The rays fade in while the ball gets ready, stay while it shoots and fade out early as it
    // goes, so their opacity is 1 at both joins.
    rainbow.part("rays")
        .additive()
        .moves("BombRainbowReady Appear", {.opacity = {{0.4f, 0}, {1, 1}}})
        .moves("BombRainbowDisappear", {.opacity = {{0, 1}, {0.4f, 0}}})
        .add({340, 340}, rays())
        .in(kShining);
    // These are the names in kShining with the waiting and combining ones added. A name new to one
    // list probably belongs in both.
    rainbow.add(kBombSize, kRainbow)
        .in("BombRainbowWait Combine BombRainbowReady Appear BombRainbowShoot Ready BombRainbowDisappear");

    constexpr float kRayLength = 6 * kTile;
    rainbow.moves("BombRainbowLight Light",
                  {.seconds = 0.56f, .scale = {{0, {1, 0}, Linear}, {0.43f, {1, 1}}}, .opacity = {{0.6f, 1}, {1, 0}}});
    // The streak is turned upright and moved up by half its length, so its lower end sits at the
    // origin. The scale, which starts with a height of 0, then shoots it outwards instead of
    // opening it from its middle.
    rainbow.part("ray")
        .additive()
        .add({76, kRayLength}, turned(90, streak(kPink.base)))
        .in("BombRainbowLight Light")
        .at({0, kRayLength / 2});

    rainbow.moves("BombRainbowShine", motion::pulse().lasting(0.4f).with(Sparkle::Twinkle));
    rainbow.moves("BombRainbowExplode Shoot", motion::wave().lasting(0.3f).with(Sparkle::Burst));
    rainbow.part("shine")
        .additive()
        .add({220, 220}, halo(faded(kPink.light, 0.6f)))
        .in("BombRainbowShine BombRainbowExplode Shoot");
}

void addSingleBomb(Board& board) {
    // Still for 0.6 of 2.4 seconds, 1.44, then two wing beats, made by narrowing the width alone.
    // First and last sizes agree, so it can repeat.
    const Motion resting{.seconds = 2.4f,
                         .scale = {{0.6f, {1, 1}}, {0.7f, {0.72f, 1}}, {0.8f, {1, 1}}, {0.9f, {0.8f, 1}}, {1, {1, 1}}}};
    const Motion flapping{.seconds = 0.18f,
                          .scale = {{0, {1, 1}, Out}, {0.25f, {0.7f, 1}}, {0.75f, {1.35f, 1}, In}, {1, {1, 1}}}};
    Skeleton& single = board.skeleton(BombSingleAni).reach(300);
    // In flight the skeleton as a whole keeps still for exactly one wing beat. The flapping is
    // given to "body" alone, so the light of the wake does not narrow with the wings.
    single.moves("*Wait", resting).moves("*Fly", lasting(flapping.seconds)).moves("Combine", kCombining);
    // The trail ends a little behind it, in the middle of this light.
    single.part("wake").additive().add({140, 175}, light(faded(kPink.light, 0.8f))).in("*Fly").at({0, -72});
    single.part("body").moves("*Fly", flapping);
    single.add(kBombSize, kSingleBomb).in("*Wait *Fly Combine").at({0, 16});
    // About as large as the butterfly that comes or goes.
    const Motion ring{
        .scale = {{0, {0.4f, 0.4f}, Out}, {1, {1, 1}}}, .opacity = {{0.4f, 1}, {1, 0}}, .sparkle = Sparkle::Burst};
    single.moves("BombSingleFire BombSingleHit", ring.lasting(0.4f)).sparks(kPink);
    single.part("ring").additive().add({330, 330}, halo(kPink.light)).in("BombSingleFire BombSingleHit");
    board.content.skeleton(BombSingleSingleAni)
        .moves("*", motion::wave().lasting(0.6f).with(Sparkle::Burst))
        .add({520, 520}, halo(kPink.light));

    for (const char* name : {"SingleFlyTail", "SingleBoxTail"}) {
        board.content.picture(std::string("GameLayer/") + name + ".webp", {90, 480}, trail(kPink.light));
    }
}

// Two bombs circle each other ever closer, and swell.
void addPairs(Board& board) {
    // Turns the whole skeleton, while closing moves the parts along its turning axis; together
    // they make a spiral. The degrees below are four turns, two turns and a half turn. The last
    // size must stay kPairSize, since kMergedSize is worked out from it.
    const auto whirl = [](float seconds, float degrees) {
        return Motion{.seconds = seconds,
                      .scale = {{0, {1, 1}, Out}, {0.3f, {1.35f, 1.35f}, In}, {1, {kPairSize, kPairSize}}},
                      .rotation = {{0, 0, In}, {1, degrees}},
                      .sparkle = Sparkle::Glow};
    };
    const auto closing = [](float side) {
        return Motion{.position = {{0, {0, 0}, Out}, {0.25f, {side * 80, 0}, In}, {1, {0, 0}}}};
    };
    constexpr const char* kRainbows = "Mix? BombRainbowRainbowMix";
    Skeleton& mix = board.skeleton(BombMixAni).reach(620);
    mix.moves(kRainbows, whirl(1.75f, 1440))
        .moves("BombAreaAreaMix", whirl(1.16f, 720))
        .moves("BombArea???Mix", whirl(0.4f, 180));
    mix.part("rays")
        .additive()
        .moves("*", {.opacity = {{0, 0}, {0.1f, 1}, {0.85f, 1}, {1, 0}}})
        .add({400, 400}, rays())
        .in("Mix? Bomb*Mix");
    Skeleton::Part& first = mix.part("first").moves("*", closing(-1));
    Skeleton::Part& second = mix.part("second").moves("*", closing(1));
    first.add(kBombSize, kRainbow).in(kRainbows);
    second.add(kBombSize, kRainbow).in(kRainbows);
    // The first bomb is an area bomb in all of these mixes; the second one tells them apart.
    first.add(kBombSize, kAreaBomb).in("BombAreaAreaMix BombArea???Mix");
    second.add(kBombSize, kAreaBomb).in("BombAreaAreaMix");
    second.add(kBombSize, kRowBomb).in("BombAreaRowMix");
    second.add(kBombSize, kColumnBomb).in("BombAreaColMix");
    // It covers the change from two bombs to three rockets.
    mix.moves("*MixLight",
              {.seconds = 0.33f, .scale = {{0, {0.8f, 0.8f}, Out}, {1, {1.1f, 1.1f}}}, .opacity = {{0.2f, 1}, {1, 0}}});
    mix.part("flash").additive().add({520, 620}, light(kYellow.light)).in("*MixLight");

    const Drawing bands = [](Canvas& canvas) {
        // The radius shrinks before a band is drawn, so they run from 317 down to 252 and stay
        // inside the 340 that the picture has to each side. The colours are listed by hand and do
        // not follow kColors.
        float radius = 330;
        for (int color : {1, 3, 2, 6, 4, 5})
            canvas.glow(ring(5, circle(radius -= 13)), faded(gemTone(color).base, 0.8f), 12);
    };
    Skeleton& wave = board.content.skeleton(BombWaveAni).moves("*", lasting(0.85f, Sparkle::Burst)).reach(900);
    wave.part("flash").additive().moves("*", widening(0, 0.6f, 5, 0.8f)).add({400, 400}, light());
    wave.part("bands")
        .moves("*", {.scale = {{0, {0.4f, 0.4f}, Linear}, {1, {6, 6}}}, .opacity = {{0.6f, 1}, {1, 0}}})
        .add({680, 680}, bands);
}

// It turns about the end of its handle, and strikes the middle of the tile at that second.
Skeleton& addHammer(Board& board, UISpineFileID file, int reward, float strikeSecond) {
    constexpr float kSeconds = 1.7f;
    // Turns the second into a share of the length: 1 gives about 0.59. The keys below run from
    // strike - 0.14, which must stay above 0.1, to strike + 0.25, which must not pass 1, so
    // strikeSecond has to lie between about 0.41 and 1.27.
    const float strike = strikeSecond / kSeconds;
    Skeleton& skeleton = board.content.skeleton(file).moves("*", lasting(kSeconds)).reach(0);
    skeleton.part("stars")
        .moves("*", widening(strike, 1))
        .add({420, 420}, inset(0.7f, light(kYellow.light)) + sparkles());
    // The first place is that of the part, the point about which it turns. The last one shifts the
    // picture against that point, so that the end of the handle lies on it.
    skeleton.part("hammer")
        .at({182, 60})
        .moves("*", {.scale = {{0, {0.3f, 0.3f}, Out}, {0.15f, {1, 1}}},
                     .rotation = {{0.1f, 0},
                                  {strike - 0.14f, 50},
                                  {strike - 0.06f, 55, In},
                                  {strike, -45, Out},
                                  {strike + 0.1f, -20}},
                     .opacity = {{0, 0}, {0.1f, 1}, {strike + 0.12f, 1}, {strike + 0.25f, 0}}})
        .add({300, 300}, outlined(thing::reward(reward)))
        .at({-75, 111});
    // Has a motion but no picture yet. The caller asks for "blast" again on the returned skeleton
    // and adds its own, which grows to four times the size given there: 110 becomes 440.
    skeleton.part("blast").additive().moves("*", widening(strike, 1, 4));
    return skeleton;
}

void addHammers(Board& board) {
    const Drawing cross = at({}, {900, 60}, beam(kBlue.light)) + at({}, {60, 900}, beam(kBlue.light));
    addHammer(board, PropHammerAni, 60, 1).part("blast").add({110, 110}, halo(kYellow.light));
    addHammer(board, PropHammerCrossAni, 61, 1).part("blast").add({900, 900}, cross);
    addHammer(board, PropHammerColorAni, 62, 0.9f).part("blast").add({600, 600}, halo(kPurple.light));
}

void addBombs(Content& content) {
    Board board(content);
    addGems(board);
    addLineBombs(board);
    addAreaBomb(board);
    addRainbow(board);
    addSingleBomb(board);
    addPairs(board);
    addHammers(board);
}

// Stands last so that the drawings above are set up before this is handed the function that uses
// them.
const Feature kFeature(addBombs);

}
