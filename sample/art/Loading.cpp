/*
 * Draws the logo, the loading covers, the snow room and the tips shown while loading. The Feature
 * at the end receives addLoading, which adds the pictures and then calls addTips. There a table
 * pairs what the player has with what it turns into, and a loop makes two parts of each row in the
 * skeleton it names. The small functions in between lay out pieces on board cells for that table.
 */
#include "app/LoadingSkeletons.h"
#include "sample/art/Art.h"

#include <utility>

namespace {

constexpr Size kCoverSize(3888, 1620);
// For the four difficulties, and for the snow room.
constexpr Sky kCoverSkies[] = {Sky::Day, Sky::Evening, Sky::Sunset, Sky::Night, Sky::Winter};
constexpr Size kTipSize(1560, 780);
constexpr float kCell = 150;

// Without words, so that one tip serves all languages: what the player has, and what comes of it.
struct Tip {
    UISpineFileID file;
    const char* animations;
    Drawing before;
    Drawing after;
};

void drawLogo(Canvas& canvas) {
    canvas.draw(tree(), {0, 130}, 620);
    const Vec2 fruits[] = {{-170, 150}, {165, 165}, {-5, 330}, {95, 255}, {-105, 265}};
    const int colors[] = {1, 4, 3, 5, 6};
    // Both arrays need five entries. The tilt grows with the distance from the trunk: the fruit at
    // x = -170 is turned by -17 degrees, the one at -5 by half a degree.
    for (int i = 0; i < 5; ++i) canvas.draw(gem(colors[i]), fruits[i], 100, fruits[i].x / 10);
    const Shape name = at({0, -270}, lettering("Oakhallow", 250));
    canvas.write(name, {{kYellow.light, kOrange.base}, kPlum.deep}, 270);
    canvas.bevel(name, 14);
}

// Equal pieces on the cells of a board, counted from its middle.
Drawing pieces(const Drawing& piece, const std::vector<Vec2>& cells, float cell = kCell) {
    // Copies the list of cells, which is needed because callers pass a braced list that is gone by
    // the time the drawing runs.
    return [=](Canvas& canvas) {
        for (const Vec2& place : cells) {
            // Tiles are 6 smaller than their cell, which leaves the gap between neighbours. Five
            // in a row with cells of 130 reach 322 units from the middle, inside the 340 that
            // addTips grants.
            canvas.hollow(box(place * cell, cell - 6, cell - 6, 24), kSand);
            canvas.draw(piece, place * cell, cell * 0.9f);
        }
    };
}

// Two below and one above, centred over their gap.
Drawing three(const Drawing& piece) { return pieces(piece, {{-0.5f, -0.5f}, {0.5f, -0.5f}, {0, 0.5f}}, 240); }

Drawing one(const Drawing& piece) { return inset(0.66f, piece); }

Drawing both(const Drawing& first, const Drawing& second) {
    return pieces(first, {{-0.5f, 0}}, 260) + pieces(second, {{0.5f, 0}}, 260);
}

void drawRocketCross(Canvas& canvas) {
    for (float side : {-32.0f, 32.0f}) {
        canvas.draw(rocket(), {side, 0}, 44);
        canvas.draw(rocket(), {0, side}, 44, 90);
    }
    canvas.draw(spark(kGold.base), Vec2(), 40, 45);
}

void addTips(Content& content) {
    using namespace LoadingSkeletons;
    const Tip tips[] = {
        {LoadingAni, "Info????1", pieces(gem(1), {{-1.5f, 0}, {-0.5f, 0}, {0.5f, 0}, {1.5f, 0}}), rocket()},
        {LoadingAni, "Info????2", pieces(gem(2), {{-0.5f, -0.5f}, {0.5f, -0.5f}, {-0.5f, 0.5f}, {0.5f, 0.5f}}, 200),
         butterfly()},
        {LoadingAni, "Info????3", pieces(gem(4), {{-1, 1}, {-1, 0}, {-1, -1}, {0, -1}, {1, -1}}, 170), bomb()},
        {LoadingAni, "Info????4", pieces(gem(3), {{-2, 0}, {-1, 0}, {0, 0}, {1, 0}, {2, 0}}, 130), rainbowBall()},
        {LoadingAni, "Info????5", both(rocket(), bomb()), icon(drawRocketCross)},
        {LoadingAni2, "Info????6", three(sprout()), thing::flower()},
        {LoadingAni2, "Info????7", three(bush()), tree()},
        {LoadingAni2, "Info????8", three(thing::star()), thing::cup()},
        {LoadingAni2, "Info????9", three(thing::chest(kPurple)), thing::openChest()},
        {LoadingAni2, "Info????10", three(thing::diamond()), thing::crown()},
        {LoadingAni3, "Info????11", both(thing::key(), cloud()), framed(landscape(Sky::Day))},
        {LoadingAni4, "Info????", both(thing::hammer(), thing::banknote()), house()},
        {LoadingAni5, "Info????", one(shop()), thing::gift(kRed)},
        {LoadingAni6, "Info????", pieces(gem(5), {{-1, 0}, {0, 0}, {1, 0}}, 200), thing::chest(kPurple)},
        {LoadingAni7, "Info????", three(thing::flower(kYellow)), thing::honey()},
    };
    // The arrow spans x from 55 to 205, past the first picture, which ends at 20, and well before
    // the middle of the second at 450.
    const Drawing board = dialog(kPlum) + at({130, 0}, {150, 150}, symbol(sign::arrow(90), kGreen));
    // The cover begins to fade 0.8 s after the tip is told to go.
    Motion leaving = motion::vanish().lasting(1);
    leaving.scale = {{0.6f, {1, 1}, Motion::Ease::In}, {1, {0.8f, 0.8f}}};
    leaving.opacity = {{0.6f, 1}, {1, 0}};
    UISpineFileID framedFile{};
    for (const auto& [file, animations, before, after] : tips) {
        Skeleton& tip = content.skeleton(file);
        // std::exchange returns the previous row's file and stores this one, so the board is added
        // just on the first row of each file: once for the five rows of LoadingAni. Rows of one
        // file must therefore stay together, or it would get a second board.
        if (std::exchange(framedFile, file) != file) tip.moves("InfoHide*", leaving).reach(0).add(kTipSize, board);
        // Rows of the same file open the same parts again; in() keeps each picture to the
        // animations of its own tip.
        tip.part("before").at({-320, 0}).add({680, 600}, before).in(animations);
        tip.part("after").at({450, 0}).add({560, 560}, rays(kGold.base) + inset(0.68f, after)).in(animations);
    }
}

// Behind the white caption.
void drawDusk(Canvas& canvas) {
    canvas.fill(below(-0.15f * canvas.height()), {faded(kPlum.deep, 0), faded(kPlum.deep, 0.55f)});
}

void drawSnowyHome(Canvas& canvas) {
    canvas.draw(landscape(Sky::Winter), Vec2(), {canvas.width(), canvas.height()});
    canvas.draw(pine(true), {-400, -110}, 400);
    canvas.draw(house(kIce, kWood), {0, -70}, 540);
    canvas.draw(snowman(), {380, -220}, 290);
}

void addLoading(Content& content) {
    content.picture("Logo/Logo.png", {1400, 900}, drawLogo, Scaled::From1080);
    int look = 0;
    // The file number is the position in kCoverSkies, so Day is 0 and Winter 4. Reordering the
    // list would swap the covers.
    for (Sky sky : kCoverSkies)
        content.picture(numbered("Transition/LoadingBG", look++, ".webp"), kCoverSize, landscape(sky) + drawDusk,
                        Scaled::From720);
    // The tilted panel is as large as the framed picture below, 1320 by 880. Turned four degrees
    // it takes about 1378 by 970, which is why this canvas is larger.
    content.picture("Transition/SnowRoom/SnowRoomBG.webp", {1440, 1020},
                    at({}, {1320, 880}, turned(-4, panel(kIce, 30))), Scaled::From720);
    content.picture("Transition/SnowRoom/SnowRoom1.webp", {1320, 880}, framed(drawSnowyHome, kWhite, 30),
                    Scaled::From720);
    addTips(content);
}

const Feature kFeature(addLoading);

}
