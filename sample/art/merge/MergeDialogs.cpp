// The offers, the sale and the help pages of the merge map.

#include "merge/view/MergeSkeletons.h"
#include "sample/art/Art.h"
#include "sample/art/merge/MergeItems.h"

namespace {

// Has to stay above kFeature: objects in one file are initialised in the order they are written.
const std::string kFrames = "Merge/AlertBG/";

void soapBubble(Canvas& canvas) {
    // All other measures follow from the radius, apart from the thin outer ring, so one function
    // serves both bubble sizes.
    const float radius = canvas.side() / 2 - 6;
    canvas.fill(circle(radius), Color4F(1, 1, 1, 0.14f));
    canvas.shade(circle(radius), Color4F(1, 1, 1, 0.75f), radius / 4);
    canvas.fill(ring(4, circle(radius)), Color4F(1, 1, 1, 0.9f));
    canvas.fill(arc(radius * 0.82f, -62, -28, radius / 24) + arc(radius * 0.82f, 128, 142, radius / 34), kLight);
}

// The goods float among clouds.
Drawing stage(const Tone& tone) {
    return [=](Canvas& canvas) {
        // The height of the lower edge, from which the big clouds are placed so that they lie at
        // the bottom of a stage of any height.
        const float foot = -canvas.height() / 2;
        canvas.draw(well(tone), Vec2(), {canvas.width(), canvas.height()});
        // The clip lies 6 inside the plate, so the rays and clouds, which reach past the sides,
        // leave the rim of the well uncovered.
        canvas.clip(grown(-6, canvas.plate(44)), [=](Canvas& sky) {
            sky.draw(rays(tone.light, 16), Vec2(), 1.3f * sky.width());
            // The big clouds mirror each other, but the small ones don't: the left one is at
            // height 200 and the right one at 100.
            for (float side : {-1.0f, 1.0f}) {
                sky.draw(faded(0.5f, cloud()), {side * 430, 150 - side * 50}, 230);
                sky.draw(cloud(), {side * 480, foot + 50}, 480);
            }
        });
    };
}

void addAirships(Content& content) {
    struct Livery {
        const char* background;
        const char* banner;
        const char* panel;
        Tone tone;
    };
    // One row holds all that an airship needs. The names must stay together with their tone, as
    // the three pictures are made from the same row.
    for (const Livery& ship :
         {Livery{"AlertBG37", "TitleBG8", "PurpleBG", kPurple}, Livery{"AlertBG38", "TitleBG9", "RedBG", kRed},
          Livery{"AlertBG39", "TitleBG10", "BlueBG", kBlue}}) {
        content.picture(kFrames + ship.background + ".webp", {1540, 1300}, dialog(ship.tone), Scaled::From720);
        content.picture(kFrames + ship.banner + ".webp", {1380, 340}, at({0, 42}, {1100, 230}, banner(ship.tone)));
        // Both parts are plain character pointers, which can't be added, so the first is made a
        // string.
        content.picture(std::string("Merge/MergeAirShip/") + ship.panel + ".webp", {1280, 780}, stage(ship.tone));
    }
    content.picture("Merge/MergeAirShip/ADBG.webp", {1260, 620}, stage(kCyan));

    Sheet& sheet = content.sheet("Merge/MergeAirShip/MergeAirShip");
    sheet.add("MergeAirShip/Bubble.png", {480, 480}, soapBubble);
    sheet.add("MergeAirShip/Bubble2.png", {430, 430}, soapBubble);
    sheet.digits("MergeAirShip/BubbleNum/", 92, {kWhite, kBrown.deep});
    sheet.add("MergeAirShip/Coin.png", {128, 128}, thing::coin());
    sheet.add("MergeAirShip/Money.png", {150, 128}, thing::banknote());
    sheet.add("MergeAirShip/Video.png", {220, 220}, turned(10, thing::clapperboard()));
    sheet.add("MergeAirShip/IconVideo.png", {120, 120}, glyph(sign::video(), {kWhite, kGreen.deep}));
    sheet.add("MergeAirShip/Loading.png", {104, 104}, glyph(sign::refresh(), {kWhite, kGrey.deep}));
}

void addSale(Content& content) {
    content.picture(kFrames + "AlertBG31.webp", {1380, 1000}, dialog(kBlue), Scaled::From720);
    content.picture(kFrames + "Button34.webp", {760, 230}, button(kGreen));
    Sheet& sheet = content.sheet("Merge/MergeSell/MergeSell");
    sheet.add("MergeSell/ItemBG.png", {720, 470}, well() + inset(0.9f, light()));
    sheet.add("MergeSell/IconMoney.png", {130, 110}, thing::banknote());
}

// A tile as the map shows it, with its lowest corner at a place.
Shape tile(const Vec2& corner, float scale) {
    // Steps along the two lower edges. At scale 1 they give a diamond 228 wide and 132 high, which
    // is then shrunk by 5 on all sides to part it from its neighbours.
    const Vec2 right = Vec2(114, 66) * scale, left = Vec2(-114, 66) * scale;
    return grown(-5 * scale, outline({corner, corner + right, corner + right + left, corner + left}));
}

// Draws side × side tiles. The corner is the lowest point of the whole lawn, which rises 132 ×
// side × scale above it.
Drawing lawn(int side, const Vec2& corner, float scale, const Tone& grass) {
    return [=](Canvas& canvas) {
        for (int y = 0; y < side; ++y) {
            for (int x = 0; x < side; ++x) {
                // A step in x goes right and up, a step in y goes left and up. Tile (1, 0) starts
                // at (114, 66), tile (0, 1) at (-114, 66) and tile (1, 1) straight above the first
                // at (0, 132), all times the scale.
                const Shape shape = tile(corner + Vec2(114.0f * (x - y), 66.0f * (x + y)) * scale, scale);
                // The rim takes back 4 of the 5 that the tile was shrunk by, so the rims of
                // neighbours still don't touch.
                canvas.fill(grown(4 * scale, shape), grass.deep);
                // Tiles that share an edge differ by one in x + y, which gives a chequered
                // pattern.
                canvas.fill(shape, (x + y) % 2 == 0 ? grass.light : grass.base);
            }
        }
    };
}

// The dialog puts the land's items on its grid.
Drawing island(const Vec2& gridCorner, float gridScale, const Tone& ground, const Drawing& sights) {
    // The grid's corner and scale have to agree with those of the dialog, or the items will stand
    // beside their tiles.
    const Drawing shore = [=](Canvas& canvas) {
        canvas.glow(ellipse({0, -110}, 1150, 620), kCyan.light, 60);
        canvas.fill(ellipse({0, -110}, 1150, 620), kCyan.base);
        canvas.fill(ring(8, ellipse({0, -110}, 1080, 560)), Color4F(1, 1, 1, 0.6f));
        const Shape sand =
            blob({{-500, -70}, {-330, 150}, {20, 210}, {370, 140}, {500, -80}, {300, -300}, {-260, -310}});
        canvas.thing(sand, kSand, 30);
        // The ground is the sand's own outline, made smaller and raised by 10, so a beach is left
        // around it, broader in front.
        canvas.piece(at({0, 10}, scaled(0.87f, sand)), ground, 20);
    };
    // The lawn comes last and covers any sight that reaches into it. For land 101 it is about 470
    // wide and rises from -198 to 74.
    return shore + sights + lawn(5, gridCorner, gridScale, kGreen);
}

void addLands(Content& content) {
    content.picture("Merge/MergeBuyLand/Light.webp", {720, 720}, rays() + inset(0.7f, light()), Scaled::From720);
    content.picture("Merge/MergeBuyLand/Lands/101.webp", {1320, 1060},
                    island({-15, -198}, 0.412f, darker(kGreen),
                           at({-10, 260}, {340, 340}, house(kPurple)) + at({-290, 170}, {260, 300}, tree(kPink)) +
                               at({270, 180}, {230, 300}, pine()) + at({350, -70}, {170, 170}, mergeItem(907, 5)) +
                               at({-360, -80}, {170, 170}, mergeItem(907, 6))));
    content.picture("Merge/MergeBuyLand/Lands/102.webp", {1320, 1060},
                    island({-21, -155}, 0.435f, lighter(kSand),
                           at({250, 240}, {360, 360}, castle()) + at({-280, 190}, {260, 300}, tree()) +
                               at({-350, -110}, {170, 170}, mergeItem(908, 6)) + at({330, -120}, {130, 110}, rock()) +
                               at({440, -290}, {200, 200}, thing::boat(kRed))));
    content.picture(kFrames + "Button43.webp", {720, 230}, button(kGreen));
    Sheet& sheet = content.sheet("Merge/MergeBuyLand/MergeBuyLand");
    sheet.add("MergeBuyLand/TitleBG.png", {1200, 320}, at({0, 44}, {1200, 230}, ribbon(kPurple)));
    sheet.add("MergeBuyLand/Bubble.png", {540, 420}, at({0, 57}, {540, 296}, bubble()));
}

// Three round pictures over the three texts, with arrows between them.
void addHelp(Content& content, UISpineFileID file, const std::array<Drawing, 3>& steps) {
    // The distance between the middles of two steps; the arrows stand half of it before their
    // step.
    constexpr float kGap = 935;
    Skeleton& page = content.skeleton(file);
    page.moves("*", motion::still().lasting(1.4f)).reach(0);
    for (int i = 0; i < 3; ++i) {
        // The steps start at 0.05, 0.35 and 0.65. Each needs 0.3 to settle, so one comes to rest
        // just as the next begins, and the last is done at 0.95.
        const float start = 0.05f + 0.3f * i;
        const Motion popsIn{
            .scale = {{0, {0, 0}}, {start, {0, 0}}, {start + 0.17f, {1.1f, 1.1f}}, {start + 0.3f, {1, 1}}}};
        // The middles are at -950, -15 and 920.
        const Vec2 middle(kGap * (i - 1) - 15, 70);
        page.part("step" + std::to_string(i))
            .at(middle)
            .moves("*", popsIn)
            .add({700, 700}, panel(kCream, 120) + steps[i]);
        // An arrow belongs to the step it points to and pops in with it, so the first step has
        // none.
        if (i > 0)
            page.part("arrow" + std::to_string(i))
                .at(middle - Vec2(kGap / 2, 0))
                .moves("*", popsIn)
                .add({170, 170}, symbol(turned(90, sign::arrow()), kGold));
    }
}

// Four tiles from -230 up to about 113. Pictures that put something on a certain tile rely on this
// corner and scale.
Drawing plot(const Tone& grass) { return lawn(2, {0, -230}, 1.3f, grass); }

// The items stand on the back, left and right tiles, and the front one stays free. 148 is the
// sideways step of a tile, 114 × 1.3. The back item is drawn first, so the others may overlap it.
Drawing three(const Drawing& item) {
    return plot(kGreen) + at({0, 90}, {230, 230}, item) + at({-148, 0}, {230, 230}, item) +
           at({148, 0}, {230, 230}, item);
}

void addHelpPages(Content& content) {
    addHelp(content, MergeSkeletons::MergeBuildHelpAni,
            {three(mergeItem(14, 1)),
             inset(0.8f, rays() + inset(0.7f, thing::star())) + at({150, -130}, {260, 260}, thing::hand()),
             plot(kGreen) + at({-20, 70}, {420, 420}, house()) + at({190, 170}, {220, 220}, thing::hammer())});
    // In the second picture a lawn of one tile is laid over the grey plot. It has the plot's
    // corner and scale, so it covers exactly the front tile, which thus looks healed.
    addHelp(content, MergeSkeletons::MergeUnlockHelpAni,
            {three(mergeItem(901, 2)),
             plot(kGrey) + lawn(1, {0, -230}, 1.3f, kGreen) + at({0, 40}, {420, 420}, sparkles(kGreen)) +
                 at({0, -80}, {170, 170}, sprout()),
             plot(kGreen) + at({0, 30}, {280, 280}, thing::chest()) + at({-170, 200}, {280, 190}, cloud()) +
                 at({180, 170}, {260, 180}, cloud())});
}

void addMergeDialogs(Content& content) {
    addAirships(content);
    addSale(content);
    addLands(content);
    addHelpPages(content);
}

const Feature kFeature(addMergeDialogs);

}
