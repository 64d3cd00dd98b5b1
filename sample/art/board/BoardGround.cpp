/*
 * Paints the ground layer of a board in code and files each picture under the name by which it is
 * asked for. Small functions return a Drawing, a callable that paints on a Canvas, and the add
 * functions hand these to a sheet, a splice, a ground picture, a goal or a skeleton. Covers and
 * tracks are described as one large shape and then seen through a small window, so that the pieces
 * cut from it meet without a seam. addGround runs the groups one after another, and kFeature
 * passes addGround on.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "sample/art/board/Board.h"

// What lies below the elements: tiles and their frame, covers, belts, ribbons and statues.
namespace {

using namespace BoardSkeletons;

constexpr float kHalf = kTile / 2;
// Longer than the pictures that use it, so a shape of this length has its ends off the canvas and
// seems to run on.
constexpr float kFar = 8 * kTile;
// The innermost band of frameAround starts at a depth of 13.5, so 2.25 units of it show before the
// tiles begin.
constexpr float kFrame = 15.75f;

// Dark and calm, so that every piece shines on it.
Drawing tile(const Color4F& color) {
    return [=](Canvas& canvas) {
        // This darker ground stays visible as a seam. The box above it leaves 2.5 units on each
        // side, so the faces of two neighbours are 5 apart.
        canvas.fill(everywhere(), mix(color, kShade, 0.3f));
        canvas.fill(box(kTile - 5, kTile - 5, 14), {mix(color, kLight, 0.035f), color});
    };
}

// The frame around tiles that cover this shape.
Drawing frameAround(const Shape& tiles) {
    return [=](Canvas& canvas) {
        // Each number is the depth inside the grown outline at which its colour begins, so the
        // order must run from the outside in.
        fillBands(
            canvas, grown(kFrame, tiles),
            {{0, kBrown.deep}, {2.2f, kGold.light}, {5.5f, kGold.base}, {10.5f, kGold.deep}, {13.5f, kNight.deep}});
    };
}

void addTiles(Content& content) {
    Sheet& sheet = content.sheet("GameLayer/TileBorder/TileBorder");
    sheet.add("TileBorder/1.png", kOneTile, tile(rgb(0x4a4a8c)));
    sheet.add("TileBorder/2.png", kOneTile, tile(rgb(0x3e3d7c)));
    // The upper edge of the tiles lies at -kFrame / 2, the bottom of a picture that is kFrame
    // high. Grown by kFrame, the frame ends at the picture's top, so the bar shows all of the
    // frame and none of the tiles.
    const Drawing bar = frameAround(box({0, -kFar / 2 - kFrame / 2}, kFar, kFar));
    sheet.add("TileBorder/BarFull.png", {kTile, kFrame}, bar);
    // The bar looks the same along its whole length, so one drawing serves each width. With two
    // gaps the picture is 31.5 units shorter than a tile.
    for (int gaps = 1; gaps <= 4; ++gaps)
        sheet.add(numbered("TileBorder/BarShort", gaps, ".png"), {kTile - gaps * kFrame, kFrame}, bar);
    const Size corner(2 * kFrame, 2 * kFrame);
    // The tiles fill the lower right quarter, with their corner in the middle of the picture,
    // which leaves kFrame on the other sides for the frame.
    sheet.add("TileBorder/Corner1.png", corner, frameAround(box({kFar / 2, -kFar / 2}, kFar, kFar)));
    // The opposite case, an inner corner. The hole's left and top edges lie on those of the
    // picture, and its radius of 31.5 is the picture's whole side, so the arc has its centre in
    // the lower right corner.
    const Shape hole = box({kFar / 2 - kFrame, kFrame - kFar / 2}, kFar, kFar, 2 * kFrame);
    // The tiles are all that is not hole. The frame grows into the hole by kFrame, which halves
    // the radius of the arc to 15.75 on its inner side.
    sheet.add("TileBorder/Corner2.png", corner, frameAround(box(4 * kFar, 4 * kFar) - hole));
    content.picture("GameLayer/TileBG/1.png", kOneTile, flat(kLight));
    // Rounds off the upper left corner of a hole in a tutorial's darkness.
    content.picture("GameLayer/TileBG/3.png", {54, 54}, [](Canvas& canvas) {
        // The circle's centre is the picture's lower right corner and its radius the full side of
        // 54, so black remains only beyond the arc, at the upper left.
        canvas.fill(everywhere() - circle({27, -27}, 54), rgb(0));
    });
    content.sheet("GameLayer/GameLayer").add("GameLayer/SelectedFrame.png", {190, 190}, highlight(kYellow.light, 30));
}

// A cover that joins its neighbours: how it fills an area, and the motif that each quarter of a tile has.
struct Cover {
    // Gets the area already moved to the canvas, so it needs no knowledge of which piece it
    // paints.
    std::function<void(Canvas&, const Shape&)> fill;
    // Painted in a square of kHalf whose origin is the middle of a quarter.
    Drawing motif;
    // How far the motifs keep away from the area's outline. They are cut off there.
    float motifInset;
};

// Leaves 4 units of the tile free on each side. The inner corners in addCover rely on the same
// margin.
constexpr float kCoverSide = kTile - 8;
constexpr float kCoverCorner = 30;

// What a canvas shows of a covered area when its middle lies at that point of the tile.
Drawing window(const Cover& cover, const Shape& area, const Vec2& middle) {
    const Drawing motifs = [=](Canvas& canvas) {
        // A canvas wider than a quarter gets two by two motifs, otherwise there is one. The extra
        // unit absorbs rounding of the width.
        const int count = canvas.width() > kHalf + 1 ? 2 : 1;
        // Column and row come from i, centred on the canvas. With a count of 2, i = 1 gives (0.5,
        // -0.5) * kHalf, the middle of the lower right quarter; with a count of 1 it is the
        // origin.
        for (int i = 0; i < count * count; ++i)
            canvas.draw(cover.motif, Vec2(i % count - (count - 1) / 2.0f, i / count - (count - 1) / 2.0f) * kHalf,
                        kHalf);
    };
    // The captures are copies, so the drawing stays valid after the cover, area and middle passed
    // in are gone.
    return [=](Canvas& canvas) {
        cover.fill(canvas, at(-middle, area));
        // The same shift as for the fill, so that motifs and bands are cut by one outline.
        canvas.clip(grown(-cover.motifInset, at(-middle, area)), motifs);
    };
}

// The numbers of a quarter's pictures. That of an inner corner also covers the quarters of two neighbours.
struct Splices {
    // Which quarter of the tile this is: {-1, 1} is the upper left one.
    Vec2 side;
    // A vertical edge has covered neighbours above and below, a horizontal edge has them to the
    // left and right, and a full quarter has them on all sides.
    int outerCorner, verticalEdge, horizontalEdge, innerCorner, full;
};
// Only number 6, the full piece, is shared between the quarters.
constexpr Splices kWaterSplices[] = {
    {{-1, 1}, 1, 8, 3, 17, 6}, {{1, 1}, 4, 9, 2, 16, 6}, {{-1, -1}, 10, 5, 12, 15, 6}, {{1, -1}, 13, 7, 11, 14, 6}};
// Numbers 1 to 9 form a grid of three by three, read by rows. The edges 2, 4, 6 and 8 are each
// shared by two quarters and 5 by all four.
constexpr Splices kNineSlices[] = {
    {{-1, 1}, 1, 4, 2, 13, 5}, {{1, 1}, 3, 6, 2, 12, 5}, {{-1, -1}, 7, 4, 8, 11, 5}, {{1, -1}, 9, 6, 8, 10, 5}};

void addCover(Board& board, const char* name, const Cover& cover, const Splices (&quarters)[4]) {
    // Collects by number first, because quarters share numbers. A later quarter replaces the
    // earlier drawing, which does no harm as both show the same, and each name is then spliced
    // once.
    std::map<int, Drawing> pieces;
    for (const Splices& quarter : quarters) {
        // The middle of the quarter, a quarter of a tile from the tile's own middle in both
        // directions.
        const Vec2 middle = quarter.side * (kHalf / 2);
        pieces[quarter.outerCorner] = window(cover, box(kCoverSide, kCoverSide, kCoverCorner), middle);
        // An edge is a strip that is endless in the direction of its covered neighbours, so it has
        // no end or rounding in the picture.
        pieces[quarter.verticalEdge] = window(cover, box(kCoverSide, kFar), middle);
        pieces[quarter.horizontalEdge] = window(cover, box(kFar, kCoverSide), middle);
        pieces[quarter.full] = window(cover, box(kFar, kFar), middle);
        // The uncovered tile diagonally opposite, enlarged to kTile + 8. Its near edge is at kTile
        // - (kTile + 8) / 2 = kTile / 2 - 4, exactly where the straight edges of the cover run.
        const Shape dry = box(quarter.side * kTile, 2 * kTile - kCoverSide, 2 * kTile - kCoverSide, 16);
        // The window is centred on the corner where the four tiles meet, not on the quarter.
        board.splice(named(name, quarter.innerCorner), window(cover, box(kFar, kFar) - dry, quarter.side * kHalf));
    }
    for (const auto& [number, piece] : pieces) board.splice(named(name, number), piece, {kHalf, kHalf});
}

Drawing patch(const Cover& cover) {
    return [=](Canvas& canvas) {
        // Painted at the size of one tile and then scaled to the canvas, so that the margins and
        // the number of motifs in window hold for small goal pictures too.
        canvas.draw(window(cover, box(kCoverSide, kCoverSide, kCoverCorner), {}),
                    Placement::of({}, canvas.side() / kTile), kOneTile);
    };
}

// The petals reach 0.6 + 0.42 = 1.02 times the radius, so neighbouring petals overlap and the
// middle closes.
Shape blossom(float radius) { return around(5, circle({0, radius * 0.6f}, radius * 0.42f)); }

// The motif inset of 10 equals the depth of the last band, so the ripples stay on the innermost
// colour.
const Cover kWater{[](Canvas& canvas, const Shape& area) {
                       fillBands(canvas, area, {{0, kIce.light}, {4, rgb(0x9fe8f7)}, {10, rgb(0x5ccbf0)}});
                   },
                   [](Canvas& canvas) {
                       const Shape ripple = curve({-14, 0}, {-7, -8}, {0, 0}, 2) + curve({0, 0}, {7, -8}, {14, 0}, 2);
                       canvas.fill(at({-18, 22}, ripple) + at({20, -18}, ripple), faded(kLight, 0.55f));
                   },
                   10};
const Cover kCarpet{
    [](Canvas& canvas, const Shape& area) {
        fillBands(canvas, area, {{0, kGold.deep}, {2.5f, kGold.base}, {7, rgb(0x741440)}, {11, rgb(0x9c2254)}});
    },
    [](Canvas& canvas) {
        canvas.fill(ring(2.5f, polygon(4, kHalf / 2)), faded(kPink.base, 0.45f));
        canvas.fill(polygon(4, 9), faded(kGold.base, 0.7f));
    },
    11};
// The inset of 6 is less than the last band's depth of 8, so leaves and blossoms may overlap the
// green rim by 2 units.
const Cover kFlowerBed{[](Canvas& canvas, const Shape& area) {
                           fillBands(canvas, area, {{0, kGreen.deep}, {3, kGreen.base}, {8, rgb(0xf5a3c7)}});
                       },
                       [](Canvas& canvas) {
                           for (const Vec2& place : {Vec2(-19, 19), Vec2(21, -21)}) {
                               canvas.fill(at(place, blossom(17)), kLight);
                               canvas.fill(circle(place, 5.5f), kYellow.base);
                           }
                           canvas.fill(leaf({12, 14}, {32, 30}, 11) + leaf({-30, -30}, {-14, -12}, 11), kPink.base);
                       },
                       6};
// The side view of a gallery two tiles high. The minecart in its middle stands on the rail.
void drawTrack(Canvas& canvas) {
    // Height of the middle of the rail, measured from the middle of the picture.
    constexpr float kRail = -111;
    const Shape whole = box(canvas.width() - 8, canvas.height() - 8, kCoverCorner);
    const auto row = [](const Shape& shape) { return repeated(4, {kHalf, 0}, shape); };
    fillBands(canvas, whole, {{0, kNight.deep}, {3, kWood.base}, {11, kWood.deep}, {14, rgb(0x5e3d45)}});
    canvas.clip(grown(-14, whole), [=](Canvas& inside) {
        // Later fills cover earlier ones: posts, then the ground, then the sleepers, then the
        // rail.
        inside.fill(row(box(6, kFar)), rgb(0x4a2e3a));
        inside.fill(below(kRail), rgb(0x35202b));
        // The sleepers' top is at -111 - 20 + 12 = -119 and the rail's lower edge at -119.5, so no
        // gap shows between them.
        inside.candy(row(box({0, kRail - 20}, 52, 24, 6)), kWood, 5);
        inside.piece(box({0, kRail}, kFar, 17), kSilver, 5);
    });
}

// Each quarter of a tile has one of nine pieces. Those in between repeat.
void addTrack(Board& board) {
    // Middles of the first, second and last of four quarters. The third is left out because posts
    // and sleepers repeat every kHalf, which makes it equal to the second.
    constexpr float kAt[] = {-1.5f * kHalf, -0.5f * kHalf, 1.5f * kHalf};
    for (int piece = 0; piece < 9; ++piece) {
        // The remainder picks the column and the quotient the row. Rows count downwards while y
        // grows upwards, hence the minus: piece 5 is column 2, row 1 and lies at (1.5, 0.5) *
        // kHalf.
        const Vec2 middle(kAt[piece % 3], -kAt[piece / 3]);
        board.splice(named("Minecart", piece + 1), at(-middle, kFourTiles, drawTrack), {kHalf, kHalf});
    }
}

void addCovers(Board& board) {
    addCover(board, "Water", kWater, kWaterSplices);
    addCover(board, "Carpet", kCarpet, kNineSlices);
    addCover(board, "Flower", kFlowerBed, kNineSlices);
    addTrack(board);
    board.goal(GoalID::Carpet, patch(kCarpet));

    // The finished cover takes over after three tenths of a second.
    const Motion spread{.seconds = 0.45f,
                        .scale = {{0, {0.1f, 0.1f}, Motion::Ease::Out}, {0.6f, {1, 1}}},
                        .opacity = {{0.8f, 1}, {1, 0}}};
    Skeleton& water =
        board.content.skeleton(SwanAni).moves("WaterSpreadSpot", spread).moves("WaterLink", motion::wave());
    water.part("water").add(kOneTile, patch(kWater)).in("WaterSpreadSpot");
    water.part("water").add({130, 130}, halo(kIce.light)).in("WaterLink");
    board.content.skeleton(CarpetAni).moves("*", spread).add(kOneTile, patch(kCarpet));
    board.content.skeleton(FlowerAniNew).moves("Flower", spread).add(kOneTile, patch(kFlowerBed)).in("Flower");
}

// Darker and more overgrown with each level.
Drawing grass(int level) {
    // Levels count from 1 to 3. Another level would read outside this table.
    constexpr Tone kTones[] = {toneOf(0xa6d96a), toneOf(0x4fa354), toneOf(0x22694c)};
    return [=, tone = kTones[level - 1]](Canvas& canvas) {
        const Shape turf = box(kTile - 5, kTile - 5, 18);
        canvas.fill(turf, tone.deep);
        canvas.fill(grown(-3, turf), tone.base);
        canvas.fill(grown(-3, turf) & stripes(20, 40, 45), faded(tone.light, 0.22f));
        canvas.bevel(grown(-3, turf), 9, 0.6f);
        const Shape tuft = leaf({0, -10}, {0, 16}, 8) + pair(leaf({1, -10}, {13, 10}, 7));
        for (const Vec2& place : {Vec2(-60, 56), Vec2(60, 56), Vec2(-60, -60), Vec2(60, -60)}) {
            // The turf darkens with the level, and from level 2 on the tufts are light against it.
            canvas.fill(at(place, tuft), level == 1 ? tone.deep : tone.light);
            if (level == 3) canvas.fill(at(place + Vec2(0, 12), blossom(9)), kLight);
        }
    };
}

// A golden cat on a plinth.
Drawing statue(bool isTall) {
    const Drawing sitting = [](Canvas& canvas) {
        // The tail comes first so that the body covers its root.
        canvas.thing(curve({18, -62}, {52, -56}, {36, -14}, 7, 6), kGold, 4);
        canvas.thing(blob({{0, 26}, {22, 10}, {32, -44}, {22, -68}, {-22, -68}, {-32, -44}, {-22, 10}}), kGold, 12);
        canvas.thing(pair(line({10, -18}, {10, -62}, 7.5f, 8.5f)), kGold, 5);
        // The plinth's top is at -81 + 13 = -68, where the lowest points of the body are.
        canvas.thing(box({0, -81}, 88, 26, 7), kSilver, 6);
        canvas.draw(cat(kGold), {0, 50}, 88);
        canvas.candy(circle({0, 6}, 8), kRed);
    };
    const Drawing bust = [](Canvas& canvas) {
        canvas.thing(circle(46), kSilver, 6);
        // The hollow leaves a silver rim of 8 units.
        canvas.hollow(circle(38), kBlue);
        canvas.draw(cat(kGold), {0, 2}, 70);
    };
    return isTall ? icon({100, 200}, sitting) : icon(bust);
}

void addStatues(Board& board) {
    for (int level = 1; level <= 3; ++level) board.ground(named("Grass", level), grass(level));
    board.breaks(GrassAniNew, "*", petal(kGreen), kGreen);

    // Twice as high as wide, like the 100 by 200 units in which the tall statue is drawn. Another
    // ratio would distort or misplace it.
    board.ground("Statue_Rectangle", statue(true), {570, 1140});
    board.ground("Statue_Square", statue(false), {760, 760});
    board.goal(GoalID::Statue, statue(false));
    Skeleton& rising = board.content.skeleton(StatueAni);
    rising.add({503, 1006}, statue(true)).in("Rectangle?");
    rising.add({760, 760}, statue(false)).in("Square?");
    // It stands up from the way that it lay.
    for (const auto& [animations, degrees] : {std::pair("*1", 0.0f), {"*2", -90.0f}, {"*3", -180.0f}, {"*4", 90.0f}}) {
        // The turn lasts from 0.28 to 0.98 seconds, with the largest scale at 0.7. Each pattern
        // ends in a digit and so serves both statue shapes.
        rising.moves(animations, {.seconds = 1.4f,
                                  .scale = {{0, {1, 1}}, {0.15f, {0.92f, 0.92f}}, {0.5f, {1.2f, 1.2f}}, {0.9f, {1, 1}}},
                                  .rotation = {{0.2f, degrees}, {0.7f, 0}},
                                  .sparkle = Motion::Sparkle::Glow});
    }
}

constexpr Vec2 kLeft{-1, 0}, kRight{1, 0}, kUp{0, 1}, kDown{0, -1};

// From the middle of a tile out of one side, or from side to side.
Shape lane(float width, const Vec2& from, const Vec2& to = {}) {
    // Opposite sides have a dot product of -1 and give a straight lane. Without a second side the
    // product is 0 as well, so that case needs its own test. Ends lie a full tile out, past the
    // picture's edge.
    if (from.dot(to) != 0 || to == Vec2()) return line(from * kTile, to * kTile, width / 2);
    // For a bend, the ring's centre is the tile corner between both sides. A radius of kHalf leads
    // it through the middle of each side, and the rest of the ring falls outside the tile.
    return ring(width, circle((from + to) * kHalf, kHalf));
}

void addBelts(Board& board) {
    const auto belt = [](const Shape& shape) {
        return [=](Canvas& canvas) {
            fillBands(canvas, shape, {{0, kNight.deep}, {3, kCyan.base}, {9, kCyan.deep}, {13, rgb(0x23203f)}});
        };
    };
    board.splice("Conveyor_1", belt(lane(kTile - 6, kDown, kRight)));
    board.splice("Conveyor_2", belt(lane(kTile - 6, kLeft, kRight)));
    // The belt's end: its right edge is at -kHalf - 3 + kTile = kHalf - 3, and its left end lies
    // outside the picture.
    board.splice("Conveyor_3", belt(box({-kHalf - 3, 0}, 2 * kTile, kTile - 6, 40)));
    board.ground("Arrow",
                 [](Canvas& canvas) {
                     canvas.fill(path({{-17, 56}, {17, 0}, {-17, -56}}, 7), faded(kCyan.light, 0.6f));
                 },
                 {60, 155});
}

void addRibbons(Board& board) {
    // A corner is named for its place in a closed loop, not for the sides it opens to: the one at
    // the left top leads right and down. The last four end in the middle of the tile.
    const std::pair<const char*, Shape> pieces[] = {
        {"Horizontal", lane(100, kLeft, kRight)}, {"Vertical", lane(100, kUp, kDown)},
        {"Corner_LT", lane(100, kRight, kDown)},  {"Corner_LB", lane(100, kRight, kUp)},
        {"Corner_RT", lane(100, kLeft, kDown)},   {"Corner_RB", lane(100, kLeft, kUp)},
        {"Horizontal_1", lane(100, kLeft)},       {"Horizontal_2", lane(100, kRight)},
        {"Vertical_1", lane(100, kDown)},         {"Vertical_2", lane(100, kUp)},
    };
    for (const auto& piece : pieces) {
        const Shape shape = piece.second;
        const std::string name = std::string("Ribbon") + piece.first;
        board.splice(name, [=](Canvas& canvas) {
            fillBands(canvas, shape, {{0, kPink.deep}, {3, kPink.light}, {9, kLight}, {13, kPink.light}});
        });
        board.splice(name + "_Light",
                     [=](Canvas& canvas) { canvas.glow(grown(-6, shape), faded(kYellow.light, 0.85f), 30); });
    }

    // Takes its length from the canvas, so one drawing fits both lengths below.
    const auto cord = [](Canvas& canvas) { canvas.piece(box(canvas.width(), 34, 12), kGold, 8); };
    for (int number = 1; number <= 4; ++number)
        board.element(named("BowKnotLine", number), cord, {number <= 2 ? kTile : 242, 40});
}

// The shelf that cans stand on.
void addRoads(Board& board) {
    constexpr float kWidth = 150;
    // The position in this list gives the number in the name, so the order must not change: the
    // bend from up to left is 7.
    const Shape roads[] = {lane(kWidth, kRight),     lane(kWidth, kLeft, kRight), lane(kWidth, kLeft),
                           lane(kWidth, kDown),      lane(kWidth, kUp, kDown),    lane(kWidth, kUp),
                           lane(kWidth, kUp, kLeft), lane(kWidth, kDown, kLeft)};
    int number = 0;
    for (const Shape& road : roads) {
        // The capture copies the shape, although road is a reference into the local list.
        board.splice(named("CanBox", ++number), [=](Canvas& canvas) {
            fillBands(canvas, road,
                      {{0, kWood.deep}, {3, kWood.light}, {9, kWood.base}, {16, kSand.deep}, {20, kSand.base}});
        });
    }
}

void addGround(Content& content) {
    Board board(content);
    addTiles(content);
    addCovers(board);
    addStatues(board);
    addBelts(board);
    addRibbons(board);
    addRoads(board);
}

// Objects of one source file are initialised from top to bottom, so the three covers exist before
// this one is constructed.
const Feature kFeature(addGround);

}
