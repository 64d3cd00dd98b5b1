/*
 * Draws the gifts of a win streak and adds them to the shared content as skeletons, sheet pictures
 * and single pictures. addStreakGifts is the entry point, handed to kFeature at the end. It looks
 * up the game layer's sheet once and passes it on to the cauldron, while the royal gift needs no
 * sheet because its drawings go straight into a skeleton. Both gifts take their colours from one
 * table of stage tones.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "sample/art/board/Board.h"

// The gifts of a win streak, as they fly over the board.
namespace {

using namespace BoardSkeletons;

// The position is the stage less one. The royal gift uses all five tones and the cauldron the
// first three, so a new order recolours both.
constexpr Tone kStageTones[] = {kGreen, kBlue, kPurple, kRed, kGold};

// The boosters lie on a cushion under a glass cover, which lifts.
void addRoyalGift(Content& content) {
    Skeleton& gift = content.skeleton(RoyalGiftAni).moves("*", motion::still().lasting(0.3f)).reach(0);
    int stage = 0;
    for (const Tone& tone : kStageTones) {
        const Drawing stand = [=](Canvas& canvas) {
            canvas.thing(melted(box({0, -30}, 70, 120, 20), ellipse({0, -90}, 250, 50), 30), kGold, 12);
            canvas.thing(box({0, 34}, 440, 44, 22), kGold, 10);
            canvas.candy(box({0, 80}, 380, 76, 38), tone, 20);
        };
        // The stage is counted up before use, so green gets skin 1 and gold gets skin 5.
        gift.add({470, 270}, stand).in("Down*").at({0, -150}).skin(numbered("Stage", ++stage));
    }
    const Drawing cover = [](Canvas& canvas) {
        // The box reaches from -390 to 130; the cut at -200 leaves a dome with a flat foot.
        const Shape glass = box({0, -130}, 420, 520, 200) & above(-200);
        canvas.fill(glass, faded(kIce.base, 0.2f));
        canvas.shade(glass, faded(kIce.light, 0.85f), 30);
        canvas.fill(at({0, -60}, arc(160, -70, -30, 9)), faded(kLight, 0.7f));
        canvas.draw(thing::crown(), {0, 170}, 130);
    };
    const Vec2 lifted(0, 330);
    // UpClose starts where UpOpen ends, 330 up and transparent, so that one can follow the other
    // without a jump.
    gift.part("cover")
        .moves("UpOpen", {.position = {{0, {}}, {1, lifted}}, .opacity = {{0.4f, 1}, {1, 0}}})
        .moves("UpClose", {.position = {{0, lifted}, {1, {}}}, .opacity = {{0, 0}, {0.6f, 1}}})
        .add({440, 480}, cover)
        .in("UpIdle UpOpen UpClose")
        .at({0, 105});
}

// A cauldron. The game sets its halves a little apart, by stage.
void addMagicGift(Content& content, Sheet& sheet) {
    struct Halves {
        Vec2 back, front;
    };
    constexpr Halves kPlaces[] = {
        {{-13, 114}, {-15.5f, 136.5f}}, {{-17, 112.5f}, {-16, 151.5f}}, {{-15, 122}, {-33, 149}}};
    // Both halves are shifted so that their mouths meet here once the game has placed them. For
    // stage 1 the back is drawn at (-2, 91) and the front at (0.5, 68.5); adding their places
    // gives (-15, 205) for both.
    constexpr Vec2 kMouth(-15, 205);
    for (int stage = 1; stage <= 3; ++stage) {
        const Tone tone = kStageTones[stage - 1];
        const Drawing back = [=](Canvas& canvas) {
            canvas.thing(ellipse(380, 110), kGold, 10);
            canvas.hollow(ellipse(336, 80), lighter(tone));
        };
        const Drawing front = [=](Canvas& canvas) {
            // Taking away the mouth and all that is above its middle leaves the near side of the
            // rim and the belly, so the back half stays visible behind them.
            const Shape opening = ellipse(336, 80) + above(0);
            canvas.thing(pair(line({90, -190}, {115, -232}, 22)), kGold, 8);
            canvas.piece(ellipse({0, -90}, 400, 280) - opening, darker(tone), 40);
            canvas.piece(ellipse(380, 110) - opening, kGold, 8);
            canvas.draw(thing::star(), {0, -135}, 120);
        };
        const std::string name = numbered("GameLayer/StreakWin/MagicGift_", stage);
        sheet.add(name + "_1.png", {440, 320}, at(kMouth - kPlaces[stage - 1].back, {440, 320}, back));
        sheet.add(name + "_2.png", {480, 440}, at(kMouth - kPlaces[stage - 1].front, {480, 440}, front));
    }
    sheet.add("GameLayer/StreakWin/MagicGiftShadow.png", {200, 160}, groundShadow(0.3f));
    content.skeleton(MagicGiftAni)
        .moves("*", motion::flash().lasting(0.9f))
        .add({620, 620}, rays())
        .in("Light")
        .at({0, 60});
}

void addStreakGifts(Content& content) {
    Sheet& sheet = content.sheet("GameLayer/GameLayer");
    addRoyalGift(content);
    addMagicGift(content, sheet);
    sheet.add("GameLayer/StreakWin/Move3.png", {150, 150}, badge(kBlue, sign::text("+3")));
    content.skeleton(StreakWinBoosterAni)
        .moves("*", motion::wave().with(Motion::Sparkle::Burst))
        .add({360, 360}, halo(kGold.light));

    const Drawing rainbow = [](Canvas& canvas) {
        // x grows before each stripe is drawn, so the six stand at -50 to 50, evenly about the
        // middle.
        float x = -70;
        for (int color : {1, 3, 2, 6, 4, 5})
            canvas.glow(box({x += 20, 0}, 10, 400), faded(gemTone(color).base, 0.6f), 14);
    };
    content.picture("GameLayer/StreakWinRainbow.webp", {144, 144}, rainbow);
    content.picture("GameLayer/StreakWinElement.webp", {90, 480}, trail(kGold.light));
}

const Feature kFeature(addStreakGifts);

}
