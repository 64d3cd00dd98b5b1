/*
 * Draws the contents of a room, either piece by piece through drawingOf or as one picture through
 * wholeRoom. drawingOf answers itself for floors and for the pieces of the snow rooms and sends
 * the rest to furnishing, with the materials that styleOf picks for room and skin; where old and
 * new differ, skin 0 gives the worn or snowed-in form. wholeRoom calls it for each item shown and
 * stacks the results by depth. Irregular places come from scattered with fixed indices, so a
 * picture keeps its layout each time it is drawn.
 */
#include "sample/art/Art.h"
#include "sample/art/rooms/Rooms.h"
#include "sample/families/Garden.h"

// The furniture of the rooms and the scenery of the snow rooms.
namespace {

using plan::Piece;

// The materials of one skin of a room.
struct Style {
    Tone cloth;
    Tone accent;
    Tone wall;
    Tone wood;
    Sky sky;
};

constexpr Tone kTeal = toneOf(0x2fb5b0), kMint = toneOf(0x8fd8b8), kPeach = toneOf(0xffb48c), kLilac = toneOf(0xb79cf0);
constexpr Tone kSkyBlue = toneOf(0x86c2f5), kRose = toneOf(0xf59cb8), kButter = toneOf(0xf7cf72);
constexpr Tone kBirch = toneOf(0xecd0a4), kFirGreen = toneOf(0x2f9a6c);

Style styleOf(const plan::Room& room, int skin) {
    constexpr Style kStyles[] = {{kRed, kGold, kMint, kWood, Sky::Day},
                                 {kTeal, kOrange, kPeach, kBirch, Sky::Sunset},
                                 {kPurple, kPink, kSkyBlue, kBrown, Sky::Evening},
                                 {kPink, kPurple, kLilac, kBirch, Sky::Evening},
                                 {kBlue, kYellow, kButter, kWood, Sky::Day},
                                 {kGreen, kRed, kRose, kBrown, Sky::Night}};
    // The room's first style, from which its skins count on, starting over after six. Room 1 of
    // building 2 with skin 3 gives 3 + 1 + 3 - 1 = 6, and 6 % 6 leads back to the first entry.
    // Skin 0 takes the style of skin 1.
    const int first = room.building == 2 ? 3 + room.id : room.id == 2 ? 3 : 0;
    return kStyles[(first + std::max(skin, 1) - 1) % std::size(kStyles)];
}

// The same numbers from 0 to 1 every time.
float scattered(int index) { return static_cast<float>((index * 7919 + index * index * 131) % 1009) / 1009; }

// 4 beyond the canvas on each side, so that a fill leaves no pale seam along the edge.
Shape whole(const Canvas& canvas) { return box(canvas.width() + 8, canvas.height() + 8); }

Drawing floorboards(const Tone& wood) {
    return [=](Canvas& canvas) {
        const float top = canvas.height() / 2;
        canvas.fill(whole(canvas), {mix(wood.base, wood.deep, 0.3f), mix(wood.light, wood.base, 0.35f)});
        for (int board = -14; board <= 14; ++board) {
            // The seams are 150 apart at the wall and 270 at the near edge, so the boards widen
            // towards the viewer.
            canvas.fill(line({board * 150.0f, top}, {board * 270.0f, -top}, 2.5f), faded(wood.deep, 0.35f));
            // A joint somewhere along the board: at down = 0.5 it lies at height 0 and starts at
            // board * 210, just on the slanting seam, and is 210 long to reach the next. The 20
            // keeps the index positive; a negative one can give a negative fraction.
            const float down = scattered(board + 20), x = board * (150 + 120 * down), y = top * (1 - 2 * down);
            canvas.fill(line({x, y}, {x + 150 + 120 * down, y}, 2), faded(wood.deep, 0.25f));
        }
        canvas.fill(box({0, top - 75}, canvas.width() + 8, 90), {faded(kShade, 0.35f), faded(kShade, 0)});
    };
}

void drawSkirting(Canvas& canvas, const Tone& tone) {
    const float foot = -canvas.height() / 2;
    canvas.fill(box({0, foot + 120}, canvas.width() + 8, 240), tone);
    canvas.fill(ring(5, repeated(13, {310, 0}, box({0, foot + 135}, 240, 120, 14))), faded(tone.deep, 0.55f));
    canvas.thing(box({0, foot + 240}, canvas.width() + 40, 30), tone);
    canvas.thing(box({0, foot + 22}, canvas.width() + 40, 52), tone);
}

// Striped, dotted or starred, by the skin.
Drawing wallpaper(const Tone& wall, int skin) {
    return [=](Canvas& canvas) {
        canvas.fill(whole(canvas), {wall.base, mix(wall.light, wall.base, 0.25f)});
        // An old room has the stripes of skin 1, as it has its style.
        if (skin <= 1) canvas.fill(whole(canvas) & stripes(70, 160), faded(kLight, 0.2f));
        for (int row = 0; skin > 1 && row < 8; ++row) {
            const Shape motif = skin == 2 ? around(5, circle({0, 15}, 10)) : star(4, 26, 0.55f, 2);
            canvas.fill(at({row % 2 * 95.0f, row * 140.0f - 340}, repeated(22, {190, 0}, motif)), faded(kLight, 0.4f));
        }
        drawSkirting(canvas, kCream);
    };
}

// Also used by drawCracksBesideGlass, which finds the pillars halfway between two panes.
constexpr float kArchStep = 560;

Drawing glassWalls(const Style& style) {
    return [=](Canvas& canvas) {
        // The corner radius is half the width, so each pane ends in a round arch at 370; the cut
        // at -400 takes off the round lower end and leaves a straight sill.
        const Shape panes = repeated(7, {kArchStep, 0}, box({0, -260}, 470, 1260, 235)) & above(-400);
        canvas.fill(whole(canvas), lighter(style.wall));
        canvas.piece(grown(18, panes), kCream, 8);
        // One landscape lies behind all seven panes, so the view goes on from one to the next. It
        // spans -460 to 540 and so fills them from sill to arch.
        canvas.clip(panes, at({0, 40}, {canvas.width(), 1000}, landscape(style.sky)));
        canvas.piece(repeated(7, {kArchStep, 0}, box({0, -15}, 14, 770)) + (box({0, 130}, canvas.width(), 14) & panes),
                     kCream, 4);
        drawSkirting(canvas, lighter(style.wall));
    };
}

void drawCrack(Canvas& canvas, const Vec2& from) {
    canvas.fill(path({from, from + Vec2(34, -60), from + Vec2(6, -110), from + Vec2(52, -190)}, 3.5f),
                faded(kBrown.deep, 0.4f));
}

void drawCracks(Canvas& canvas) {
    for (int i = 0; i < 9; ++i) {
        // One crack for each 430 of width, moved by up to half of that. The first starts at
        // (-1720, 252), as scattered gives 0 and about 0.3 for it.
        const Vec2 from((i - 4 + scattered(i) / 2) * 430, 420 - 560 * scattered(i + 30));
        drawCrack(canvas, from);
        canvas.fill(at(from + Vec2(190, 120), blob({{-70, 0}, {-20, 45}, {60, 30}, {75, -30}, {0, -50}})),
                    faded(kBrown.base, 0.13f));
    }
}

// Between the panes, and in the parapet under them.
void drawCracksBesideGlass(Canvas& canvas) {
    for (int pillar = -3; pillar < 3; ++pillar) {
        const float x = (pillar + 0.5f) * kArchStep;
        // Pane and frame take 506 of each 560, which leaves 54 for a crack 52 wide; this is why it
        // starts 28 left of the pillar's middle.
        drawCrack(canvas, {x - 28, 260 - 420 * scattered(pillar + 40)});
        drawCrack(canvas, {x + 60 + 220 * scattered(pillar + 50), -440});
    }
}

Drawing vase(const Style& style) {
    return icon({70, 90}, [=](Canvas& canvas) {
        // Stems and blooms come before the vase, so that it hides where the stems end.
        for (const Vec2& bloom : {Vec2(-19, 19), {19, 21}, {0, 29}}) {
            canvas.fill(curve({0, -12}, {bloom.x / 4, 10}, bloom, 1.4f), kGreen.deep);
            canvas.draw(thing::flower(bloom.x == 0 ? style.accent : kPink), bloom, 31);
        }
        canvas.candy(melted(ellipse({0, -27}, 32, 31), box({0, -11}, 17, 12, 3), 4), kIce);
    });
}

Drawing sleepingCat(const Tone& fur) {
    return icon({140, 100}, [=](Canvas& canvas) {
        canvas.thing(ellipse({14, -16}, 104, 58), fur);
        canvas.thing(curve({58, -26}, {50, -48}, {4, -38}, 8, 6), darker(fur));
        canvas.draw(cat(fur), {-28, 2}, 84, -10);
    });
}

Drawing mirror(const Tone& frame) {
    return icon({78, 100}, [=](Canvas& canvas) {
        const Shape glass = ellipse({0, -3}, 56, 76);
        canvas.thing(grown(6, glass) + at({0, 41}, around(5, circle({0, 3}, 3.5f))), frame, 3);
        canvas.fill(glass, {kIce.light, kIce.base});
        canvas.fill(glass & (box({-7, 6}, 9, 100, 0, 30) + box({7, 0}, 3, 100, 0, 30)), faded(kLight, 0.8f));
    });
}

void drawSnowfall(Canvas& canvas) {
    for (int i = 0; i < 170; ++i) {
        // Across and down use different indices; with one index for both, all flakes would lie on
        // a diagonal.
        const Vec2 place((scattered(2 * i) - 0.5f) * canvas.width(), (scattered(3 * i + 401) - 0.5f) * canvas.height());
        canvas.fill(circle(place, 5 + 9 * scattered(i + 90)), faded(kLight, 0.75f));
    }
}

// The whole picture of a snow room.
void drawSnowfield(Canvas& canvas) {
    // The moon stands below the counters, and the castle left of the buttons.
    canvas.draw(landscape(Sky::Winter, Vec2(-40, -3.6f)), {0, 520}, {6400, 1700});
    canvas.fill(ellipse({1330, 0}, 1700, 700) & above(-60), {kIce.light, mix(kIce.base, kLilac.light, 0.5f)});
    canvas.draw(tinted(faded(kSkyBlue.light, 0.45f), castle()), {1040, 405}, 330);
    const Shape ground = at({0, 0}, waves(40, 2600, 1)) & whole(canvas);
    canvas.fill(ground, {kIce.light, mix(kIce.base, kLilac.light, 0.6f)});
    canvas.bevel(ground, 40, 0.4f);
    for (int i = 0; i < 14; ++i) {
        const Vec2 place((i - 6.5f) * 450, -330 - 800 * scattered(i + 5));
        // The larger ellipse, moved up by 22, takes away all but a crescent at the lower edge,
        // which reads as a hollow in the snow.
        canvas.fill(ellipse(place, 520, 70) - ellipse(place + Vec2(20, 22), 560, 76), faded(kIce.deep, 0.22f));
    }
    for (float x : {-2850.0f, -2400.0f, -1950.0f, 2010.0f, 2420.0f, 2800.0f})
        canvas.draw(pine(true), {x, 60 - 380 * scattered(static_cast<int>(std::abs(x)))}, 850);
    drawSnowfall(canvas);
}

Drawing campfire(bool burns) {
    return icon([=](Canvas& canvas) {
        // The glow lies under the logs, and the stones are drawn after the flames, so the fire
        // burns behind them.
        if (burns) canvas.glow(circle({0, -4}, 10), faded(kYellow.base, 0.75f), 38);
        canvas.thing(pair(line({-27, -30}, {22, -16}, 6.5f)), burns ? kWood : kBrown, 3);
        if (burns) {
            canvas.fill(pair(at({13, -2}, drop(10, 34, 0.5f))) + at({0, 9}, drop(16, 58, 0.6f)),
                        {kRed.light, kOrange.base});
            canvas.fill(at({0, -3}, drop(10, 33, 0.5f)), {kYellow.base, kYellow.light});
        }
        canvas.thing(repeated(5, {16, 0}, ellipse({0, -35}, 18, 13)), kGrey, 4);
        if (!burns) canvas.thing(ellipse({0, -15}, 46, 15) + ellipse({-6, -10}, 24, 14), kWhite, 5);
    });
}

Drawing cottage(bool isWarm) {
    return icon([=](Canvas& canvas) {
        const Shape roof = path({{-41, 5}, {0, 36}, {41, 5}}, 3.4f);
        const Shape windows = pair(box({21, -14}, 13, 14, 1.5f)) + circle({0, 15}, 5.5f);
        canvas.thing(box({23, 28}, 10, 22, 1), kGrey, 2);
        const Shape wall = outline({{-34, -36}, {34, -36}, {34, 8}, {0, 34}, {-34, 8}});
        canvas.thing(wall, kWood, 2);
        canvas.fill(wall & stripes(0.5f, 6, 90), faded(kWood.deep, 0.6f));
        canvas.piece(grown(1.6f, windows), kCream, 1);
        canvas.fill(windows, isWarm ? Paint(kYellow.light, kOrange.light) : Paint(kNight.deep));
        if (isWarm) canvas.glow(windows, faded(kYellow.light, 0.4f), 7);
        canvas.fill(pair(box({21, -14}, 1, 14) + box({21, -14}, 13, 1)), kCream.base);
        // The cut at -36 halves a box with round corners, so the door is round on top and flat at
        // the ground.
        canvas.piece(box({0, -36}, 16, 58, 8) & above(-36), isWarm ? kRed : kBrown, 2);
        canvas.piece(circle({4.5f, -23}, 1.1f), kGold);
        canvas.thing(roof, kRed, 2);
        // The same roof raised by 3 in white; drawn after the red one, it leaves a red strip at
        // the eaves. The box is the cap on the chimney, whose top is at 39.
        canvas.thing(at({0, 3}, roof) + box({23, 39}, 13, 5, 2.5f), kWhite, 3);
        if (isWarm) {
            canvas.piece(ring(2, circle({0, -15}, 3.6f)), kFirGreen, 1);
            // Nine lights run along both slopes, from (-32, 5.5) over (0, 29.5) to (32, 5.5);
            // falling 6 for every 8 keeps them nearly parallel to the roof, which falls 31 over
            // 41. The gems go from 1 to 6 and then from 1 to 3.
            for (int i = -4; i <= 4; ++i)
                canvas.candy(circle({i * 8.0f, 29.5f - std::abs(i) * 6}, 1.5f), gemTone((i + 4) % 6 + 1));
            canvas.draw(puff(), {27, 45}, 9);
        } else {
            canvas.thing(pair(box({21, -14}, 21, 3.4f, 0.5f, 24)) + box({0, -20}, 22, 3.4f, 0.5f, -18), kSand, 1);
        }
        canvas.thing(pair(ellipse({27, -37}, 34, 9)), kWhite, 4);
    });
}

Drawing fir(bool isFestive) {
    return icon({75, 100}, [=](Canvas& canvas) {
        canvas.thing(box({0, -40}, 9, 14, 2), kBrown, 2);
        // From the lowest tier up, so that each one overlaps the one below. The feet are at -33,
        // -16, 1 and 18, and the half widths shrink from 31 to 12.1.
        for (int tier = 0; tier < 4; ++tier) {
            const float foot = -33.0f + 17 * tier, half = 31.0f - 6.3f * tier;
            const Shape boughs = outline({{-half, foot}, {half, foot}, {0, foot + 29 - 2.5f * tier}}, 2.4f);
            canvas.thing(boughs, kFirGreen, 4);
            canvas.fill(boughs & at({0, foot + 1}, waves(1.3f, 9, tier)), kWhite);
            for (int i = 0; isFestive && i < 4 - tier; ++i) {
                // Tier 0 has four balls, at -17.25, -5.75, 5.75 and 17.25, and each tier above has
                // one fewer; those with an odd index hang 2.5 higher.
                const Vec2 place((i - (3 - tier) / 2.0f) * 11.5f, foot + 7 + i % 2 * 2.5f);
                canvas.glow(circle(place, 2), faded(kYellow.light, 0.5f), 4);
                canvas.candy(circle(place, 2.7f), (i + tier) % 3 == 0 ? kRed : (i + tier) % 3 == 1 ? kGold : kBlue);
            }
        }
        if (!isFestive) return;
        canvas.draw(glowing(thing::star()), {0, 41}, 18);
        canvas.draw(thing::gift(kRed), {-17, -42}, 15);
        canvas.draw(thing::gift(kBlue), {16, -43}, 13);
    });
}

Drawing pond(bool isSwept) {
    return icon({200, 66}, [=](Canvas& canvas) {
        const Shape ice = ellipse(178, 46);
        canvas.thing(grown(6, ice), kWhite, 4);
        canvas.hollow(ice, isSwept ? Tone{kIce.base, kBlue.light, kBlue.base} : kSilver);
        if (isSwept) {
            canvas.fill(pair(ring(0.8f, ellipse({27, 0}, 54, 20))) + line({-72, 2}, {-60, 11}, 1.2f),
                        faded(kLight, 0.85f));
        } else {
            canvas.thing(ellipse({-35, 3}, 56, 17) + ellipse({32, -5}, 70, 19), kWhite, 6);
        }
    });
}

Drawing snowdrift() {
    return icon([](Canvas& canvas) {
        canvas.thing(melted(ellipse({0, -32}, 84, 26), circle({-4, -18}, 20), 8), kWhite);
        canvas.thing(line({14, -8}, {32, 10}, 1.6f) + line({26, 4}, {35, 2}, 1.2f), kBrown, 1);
    });
}

Drawing sleigh(bool isLoaded) {
    return icon({150, 100}, [=](Canvas& canvas) {
        // The gifts come first, so the body hides their lower part and they seem to lie in it.
        if (isLoaded) {
            canvas.draw(thing::gift(kBlue), {-26, 24}, 44, -8);
            canvas.draw(thing::gift(kGreen), {8, 14}, 36, 10);
        }
        canvas.thing(path({{-60, -42}, {48, -42}}, 2.6f) + curve({48, -42}, {72, -40}, {64, -20}, 2.6f) +
                         pair(line({30, -42}, {24, -24}, 2.4f)),
                     kGold, 2);
        const Shape body =
            box({-2, -12}, 104, 32, 14) + line({-46, -10}, {-56, 22}, 10, 7) + line({42, -12}, {52, 6}, 9, 6);
        canvas.thing(body, kRed, 7);
        canvas.fill(ring(1.2f, grown(-5, body)), kGold.light);
        if (!isLoaded) canvas.thing(ellipse({-4, 4}, 76, 18) + ellipse({34, -40}, 76, 16), kWhite, 5);
    });
}

Drawing igloo() {
    return icon({140, 100}, [](Canvas& canvas) {
        const Shape dome = circle({0, -40}, 64) & above(-40);
        const Shape door = box({-18, -40}, 28, 60, 14) & above(-40);
        canvas.thing(dome, kWhite, 12);
        canvas.fill(dome & stripes(0.8f, 16, 90), faded(kIce.deep, 0.5f));
        // Rows have six and seven joints in turn, so the joints of one row fall in the middle of
        // the blocks above and below, as in a brick wall.
        for (int row = 0; row < 4; ++row)
            canvas.fill(dome & repeated(6 + row % 2, {22, 0}, box({0, row * 16.0f - 32}, 0.8f, 16)),
                        faded(kIce.deep, 0.5f));
        canvas.thing(grown(8, door) & above(-42), kIce, 4);
        canvas.fill(door, {kOrange.light, kYellow.light});
        canvas.glow(door, faded(kYellow.light, 0.4f), 10);
    });
}

// Skins 2 and 3 have colours of their own for some pieces; there any other skin, 0 included, takes
// the last choice. vase and glassWalls copy the style into their drawings, so a temporary will do.
Drawing furnishing(Piece piece, const Style& style, int skin) {
    switch (piece) {
    case Piece::Walls:
        return wallpaper(style.wall, skin);
    case Piece::GlassWalls:
        return glassWalls(style);
    case Piece::Sofa:
        return furniture::sofa(style.cloth);
    case Piece::Armchair:
        return furniture::armchair(style.cloth);
    case Piece::Window:
        return furniture::window(style.cloth, landscape(style.sky));
    case Piece::Fireplace:
        return furniture::fireplace(skin == 2 ? kSand : skin == 3 ? kIce : kBronze, skin != 0);
    case Piece::Painting:
        return framed(landscape(style.sky) + at({0, -20}, {200, 200}, castle()), kGold, 14);
    case Piece::Rug:
        return furniture::rug(style.accent);
    case Piece::Table:
        return furniture::table(style.wood);
    case Piece::Vase:
        return vase(style);
    case Piece::Bookshelf:
        return furniture::bookshelf(style.wood);
    case Piece::Lamp:
        return furniture::lamp(style.cloth);
    case Piece::Cat:
        return sleepingCat(skin == 2 ? kGrey : skin == 3 ? kWhite : kOrange);
    case Piece::Bed:
        return furniture::bed(style.cloth, style.wood);
    case Piece::Dresser:
        return furniture::dresser(style.wood);
    case Piece::Mirror:
        return mirror(style.accent);
    case Piece::Chandelier:
        return furniture::chandelier(skin == 2 ? kSilver : skin == 3 ? kBronze : kGold);
    case Piece::Plant:
        return furniture::plant(style.cloth);
    case Piece::Stove:
        return furniture::stove(style.cloth);
    case Piece::Clock:
        return furniture::clock(style.wood);
    case Piece::Piano:
        return furniture::piano(skin == 2 ? kCream : skin == 3 ? kPlum : kBrown);
    case Piece::Easel:
        return furniture::easel(skin == 2 ? landscape(style.sky) + inset(0.7f, castle())
                                          : interior(style.wall) + inset(0.8f, skin == 3 ? dog() : cat()),
                                style.wood);
    case Piece::Telescope:
        return furniture::telescope(style.cloth, style.wood);
    case Piece::Globe:
        return furniture::globe(style.wood);
    case Piece::Fountain:
        return fountain(skin == 2 ? kSand : skin == 3 ? kRose : kSilver, skin != 0);
    default:
        // A piece without a case ends here and is drawn as a bird, so a new kind needs its case
        // above or in drawingOf.
        return bird(style.cloth);
    }
}

}

// Skin 0 stands for the piece before it is renewed, any other for a new one. Pieces of the snow
// rooms are settled in the switch; whatever falls through is furniture, which takes its materials
// from styleOf and is worn at skin 0.
Drawing drawingOf(const plan::Room& room, const plan::Item& item, int skin) {
    const bool isNew = skin != 0;
    switch (item.piece) {
    case Piece::Floor:
        return floorboards(room.id % 2 == 0 ? kBronze : room.building == 2 ? kSand : kWood);
    case Piece::WestSnow:
    case Piece::EastSnow:
        // The field is laid round the middle of the room, not of the piece: wholeRoom places the
        // piece at item.x and this takes it back. So the west and the east snow show one and the
        // same field.
        return at({-item.x, 0}, {6200, 2560}, drawSnowfield);
    case Piece::Girl:
        return figure({Hair::Pigtails, kGuide.hairTone, kRed});
    case Piece::Campfire:
        return campfire(isNew);
    case Piece::Cottage:
        return isNew ? cottage(true) : tinted(faded(kIce.deep, 0.3f), cottage(false));
    case Piece::Fir:
        return fir(isNew);
    case Piece::Stall:
        return isNew ? shop() : worn(shop());
    case Piece::Snowman:
        return isNew ? snowman() : snowdrift();
    case Piece::Pond:
        return pond(isNew);
    case Piece::Sleigh:
        return isNew ? sleigh(true) : tinted(faded(kIce.deep, 0.3f), sleigh(false));
    case Piece::Igloo:
        return isNew ? igloo() : snowdrift();
    case Piece::IcePalace:
        return isNew ? castle(kCyan, kIce, kSkyBlue) : at({0, -300}, {700, 700}, snowdrift());
    case Piece::Lantern:
        return lantern();
    default:
        break;
    }
    const Drawing piece = furnishing(item.piece, styleOf(room, skin), skin);
    if (isNew) return piece;
    // This has to be asked before isBackdrop, or the ordinary cracks could run across the glass.
    if (item.piece == Piece::GlassWalls) return worn(piece) + drawCracksBesideGlass;
    return item.isBackdrop() ? worn(piece) + drawCracks : worn(piece);
}

Drawing wholeRoom(const plan::Room& room, int skin) {
    // Sorted by depth, lowest first and so at the back. Equal depths keep the order of insertion,
    // so later slots and items lie in front.
    std::multimap<int, Drawing> byDepth;
    for (const plan::Slot& slot : room.slots) {
        // A slot with fewer skins stays at its last one: with skin 3 and a last skin of 2 it shows
        // 2.
        const int own = std::min(skin, room.lastSkinOf(slot));
        for (int i = 0; i < room.itemCountOf(slot, own); ++i) {
            const plan::Item& item = slot.items[i];
            byDepth.emplace(item.z, at({item.x, item.y}, {item.width, item.height}, drawingOf(room, item, own)));
        }
    }
    const Size view = room.isSnowy() ? Size(3600, 2025) : Size(2880, 1620);
    // The lambda owns a copy of the drawings, as byDepth is gone once the function returns. For a
    // view of 2880, a canvas of 1440 by 810 gives a scale of 0.5, and one of 3840 by 2160 stays at
    // 1.
    return [=](Canvas& canvas) {
        // A canvas beyond the screen's size shows more of the room, not a larger one.
        const float scale = std::min({canvas.width(), canvas.height() * 16 / 9, 2880.0f}) / view.width;
        canvas.clip(whole(canvas), [&](Canvas& inner) {
            for (const auto& [z, drawing] : byDepth) inner.draw(drawing, Placement::of({}, scale), view);
        });
    };
}
