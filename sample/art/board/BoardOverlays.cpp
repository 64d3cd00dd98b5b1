/*
 * Draws what covers or surrounds the elements and sets the motions with which these covers break,
 * open or leave. Drawings are combined with a plus sign, the left one lying beneath, and one
 * drawing is turned to serve several directions. Walls and curtains reach beyond their pictures on
 * purpose, so that neighbouring pieces join; things that break get their debris from breaks and
 * their remaining pictures by animation name. addOverlays calls the groups on one Board, and
 * kFeature passes it on.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "sample/art/board/Board.h"

// What lies on and above the elements: locks, walls, bushes, curtains, minecarts, portals and marks.
namespace {

using namespace BoardSkeletons;

Drawing chain(float degrees) {
    return icon([=](Canvas& canvas) {
        // Four open links stand 29 units apart, from -43.5 to 43.5.
        canvas.thing(turned(degrees, repeated(4, {29, 0}, ring(5, box(21, 13, 6.5f)))), kSilver, 2.5f);
        // Three flat links at -29, 0 and 29 bridge the gaps and overlap the open ones, which
        // closes the chain.
        canvas.thing(turned(degrees, repeated(3, {29, 0}, box(19, 6.5f, 3.2f))), kSilver, 2.5f);
    });
}

void addChains(Board& board) {
    // The padlock comes last and covers the crossing of the chains.
    const Drawing both = chain(45) + chain(-45) + inset(0.36f, thing::padlock());
    board.element("Lock_1", chain(45));
    board.element("Lock_2", chain(-45));
    board.goal(GoalID::Chain, inset(0.8f, gem(1)) + both);

    Skeleton& lock = board.breaks(LockChainAniNew, "Break*", symbol(ring(20, box(70, 44, 22)), kSilver), kSilver);
    lock.moves("Idle*", motion::still());
    // Level 1 shows the chain that is left, so breaking it uses the same picture. Level 2 shows
    // both, whichever side is named.
    lock.add(kOneTile, chain(45)).in("*LeftLv1 BreakLeft");
    lock.add(kOneTile, chain(-45)).in("*RightLv1 BreakRight");
    lock.add(kOneTile, both).in("*LeftLv2 *RightLv2 BreakDouble");
}

Drawing ice(float opacity, bool isThick) {
    return icon([=](Canvas& canvas) {
        const Shape block = box(95, 95, 15);
        // Only the body follows the opacity given. Rim and glints keep their own, so thin ice can
        // still be seen.
        canvas.fill(block, {faded(kIce.light, opacity), faded(kIce.base, opacity)});
        canvas.shade(block, faded(kIce.light, 0.9f), isThick ? 20 : 9);
        canvas.fill(ring(1.8f, block), kIce.deep);
        canvas.fill(grown(-6, block) & (box({-22, 22}, 120, 9, 0, -45) + box({-13, 13}, 120, 3.5f, 0, -45)),
                    faded(kLight, 0.55f));
        // Thin ice ends here. Snow and snowflake belong to the second level.
        if (!isThick) return;
        // The top of the block above 32, with four ellipses centred on that line, which give the
        // snow a wavy lower edge.
        const Shape snow = (grown(1, block) & above(32)) + repeated(4, {21, 0}, ellipse({0, 32}, 22, 16));
        canvas.piece(snow, kWhite, 4);
        canvas.draw(glyph(sign::snowflake(), {kWhite, kIce.deep}), {29, -29}, 28);
    });
}

void addIce(Board& board) {
    const Drawing back = icon([](Canvas& canvas) { canvas.fill(box(95, 95, 15), {kIce.base, kIce.deep}); });
    board.element("Ice_1_1", ice(0.24f, false));
    // An opaque back to the see-through front, kept as a separate picture so that something can
    // lie between them.
    board.element("Ice_1_2", back);
    board.element("Ice_2", ice(0.52f, true));
    board.goal(GoalID::Ice, back + ice(0.5f, true));
    Skeleton& cracking = board.breaks(LockIceAniNew, "Break*", shard(kIce), kIce);
    // The break pattern does not match this animation, so it needs a motion and a picture of its
    // own.
    cracking.moves("Touch", motion::flash().lasting(0.35f)).add(kOneTile, ice(0.5f, false)).in("Touch");
}

// It reaches from joint to joint, and beyond its picture where none is drawn.
Drawing wall(const Tone& tone, int pieces, bool isBound) {
    return [=](Canvas& canvas) {
        // The pieces together are exactly one tile long, so the pattern goes on in the next wall.
        // One piece gives a plank of a full tile, four give bricks of a quarter.
        const float step = kTile / pieces;
        // Two tiles long, so the dark ground between the pieces does not end at the picture's
        // edge. It is 2 units lower than they are and stays hidden behind them.
        canvas.fill(box(2 * kTile, 30), tone.deep);
        canvas.piece(repeated(pieces, {step, 0}, box(step, 32, 6)), tone, 7);
        if (isBound) canvas.piece(repeated(3, {kTile / 4, 0}, box(17, 38, 4)), kSilver, 4);
    };
}

void addWalls(Board& board) {
    // Adds a wall twice: _1 lies flat and _2 stands upright. The level follows that number, as in
    // WallSoft_1_2.
    const auto add = [&](const std::string& kind, const std::string& level, const Drawing& drawing) {
        board.splice(kind + "_1" + level, drawing, {kTile, 40});
        // Width and height are swapped along with the turn.
        board.splice(kind + "_2" + level, turned(90, drawing), {40, kTile});
    };
    add("WallSoft", "_1", wall(lighter(kWood), 1, false));
    add("WallSoft", "_2", wall(kWood, 1, true));
    add("WallHard", "", wall(kGrey, 4, false));
    // Every joint is a post.
    for (int joint = 3; joint <= 17; ++joint) {
        // Joints are numbered from 3, as 1 and 2 are the walls themselves. All fifteen look alike,
        // since a post hides how many walls meet there.
        board.splice(named("WallSoft", joint), [](Canvas& canvas) { canvas.piece(circle(22), kWood, 7); }, {48, 48});
        board.splice(named("WallHard", joint), [](Canvas& canvas) { canvas.piece(box(42, 42, 9), lighter(kGrey), 7); },
                     {48, 48});
    }
    board.breaks(WallSoftAniNew, "*", splinter(kWood));
}

// It hides its tile. The second level has berries, the third blossoms.
Drawing hedge(int level) {
    // Levels count from 1 to 3 and are read with an offset of one.
    constexpr Tone kTones[] = {toneOf(0x86cf4c), toneOf(0x38a34c), toneOf(0x1b7a5c)};
    return icon([=, tone = kTones[level - 1]](Canvas& canvas) {
        // A square with round bulges on each side, which reach 29 + 17 = 46 units from the middle.
        canvas.thing(box(80, 80, 20) + around(4, repeated(3, {29, 0}, circle({0, 29}, 17))), darker(tone), 6);
        // Eight leaves 45 degrees apart, turned by about half a step so that they point past the
        // axes.
        for (int i = 0; i < 8; ++i) canvas.piece(turned(45.0f * i + 22, leaf({0, 8}, {0, 45}, 25)), tone, 5);
        // A smaller ring of five leaves on top, alternately lighter.
        for (int i = 0; i < 5; ++i)
            canvas.piece(turned(72.0f * i, leaf({0, 0}, {0, 27}, 18)), i % 2 ? tone : lighter(tone), 4);
        for (const Vec2& place : {Vec2(-24, 20), Vec2(26, 14), Vec2(-2, -26)}) {
            if (level == 2) canvas.candy(at(place, around(3, circle({0, 5}, 5.5f))), kRed);
            // The blossoms below are for level 3 only. Berries do not remain at that level.
            if (level < 3) continue;
            canvas.thing(at(place, around(5, circle({0, 7.5f}, 6))), kWhite, 2);
            canvas.piece(circle(place, 4.5f), kYellow);
        }
    });
}

void addBushes(Board& board) {
    Skeleton& leaves = board.breaks(BushAniNew, "Clear*", petal(kGreen), kGreen);
    leaves.moves("Breeze", motion::shake().lasting(0.6f));
    // One skeleton holds all levels, and the skin selects the hedge. The shards and the breeze are
    // shared.
    for (int level = 1; level <= 3; ++level) leaves.add({186, 186}, hedge(level)).skin(numbered("Bush", level));
    board.goal(GoalID::Bush, hedge(2));
}

// As it hangs down.
Drawing cloth(bool isLast) {
    return [=](Canvas& canvas) {
        // The last piece ends 22 units above the lower edge of its tile. Others have their hem a
        // whole tile below the middle, outside the picture, so the cloth continues into the next
        // piece.
        const float hem = isLast ? 22 - kTile / 2 : -kTile;
        // The lower edge is at the hem and the upper one two tiles above it, beyond the picture.
        // Only the visible end has rounded corners.
        const Shape fall = box({0, hem + kTile}, kTile - 8, 2 * kTile, isLast ? 8 : 0);
        // The fringe is painted before the cloth, which covers its upper part. It hangs to hem -
        // 20, which leaves 2 units to the edge of the tile.
        if (isLast) canvas.piece(repeated(9, {18, 0}, box({0, hem - 4}, 15, 32, 7)), kGold, 4);
        canvas.fill(fall, kPurple.deep);
        // The folds are longer than the piece, so they are cut to the cloth with a border of 3
        // units left in the darker tone.
        canvas.clip(grown(-3, fall), [](Canvas& inner) {
            inner.glow(repeated(4, {40, 0}, box(14, 4 * kTile)), kPurple.base, 16);
            inner.glow(repeated(4, {40, 0}, box({-3, 0}, 1, 4 * kTile)), faded(kPurple.light, 0.7f), 7);
        });
        if (isLast) canvas.fill(grown(-3, fall) & below(hem + 14), kGold);
    };
}

void drawValance(Canvas& canvas) {
    // Three ellipses overlap the box along its lower edge and give it a scalloped border.
    canvas.thing(box({0, 56}, 160, 40) + repeated(3, {53, 0}, ellipse({0, 36}, 56, 52)), kPurple, 10);
    canvas.thing(box({0, 71}, 160, 18, 9) + pair(circle({72, 71}, 13)), kGold, 5);
}

void addCurtains(Board& board) {
    const Drawing whole = icon({190, 190}, [](Canvas& canvas) {
        // The cloth runs on upwards without end, so it is cut at y = 70.
        canvas.clip(box({0, -10}, kTile, 160), at({}, kOneTile, cloth(true)));
        // The valance covers that cut: its pole spans 62 to 80.
        canvas.draw(drawValance, Vec2(), kOneTile);
    });
    board.goal(GoalID::Curtain, whole);
    Skeleton& leaving = board.content.skeleton(CurtainAni).moves("Collect*", motion::hop().lasting(0.9f));
    leaving.add({190, 190}, whole);

    struct Side {
        // A std::string and not a character pointer, since the names below are joined with a plus
        // sign, which needs a string on one side.
        std::string letter;
        std::string name;
        float degrees;
    };
    for (const auto& [letter, name, degrees] :
         {Side{"U", "Up", 0}, {"D", "Down", 180}, {"L", "Left", -90}, {"R", "Right", 90}}) {
        // Of the three pieces, 1 is the valance, 2 the cloth that continues and 3 the cloth with
        // its hem. All are drawn hanging down and turned to the side they come from.
        board.splice("Curtain_" + letter + '1', turned(degrees, drawValance));
        board.splice("Curtain_" + letter + '2', turned(degrees, cloth(false)));
        board.splice("Curtain_" + letter + '3', turned(degrees, cloth(true)));
        // It leaves as it has hung, and turns upright on its way to the goal.
        leaving.part("body").moves("Collect" + name, {.rotation = {{0.1f, degrees}, {0.6f, 0}}});
        // A single key, so the angle stays the same until the curtain is gone.
        leaving.part("body").moves("Disappear" + name, {.rotation = {{0, degrees}}});
    }
}

Drawing cart(float width) {
    return [=](Canvas& canvas) {
        // Half the length of the tub. The rim is 2 * half + 32 = width - 16 long, which leaves 8
        // units on either side: at 320, half is 136 and the rim 304.
        const float half = width / 2 - 24;
        canvas.thing(outline({{-half, 14}, {half, 14}, {half - 24, -68}, {24 - half, -68}}, 9), kOrange, 15);
        canvas.fill(box({0, -42}, 2 * half - 34, 8, 4), kOrange.deep);
        canvas.thing(box({0, 20}, 2 * half + 32, 26, 10), kSilver, 7);
        // The wheels keep 52 units from the tub's ends at either width, and come last as they
        // stand in front.
        canvas.thing(pair(circle({half - 52, -74}, 31)), kNight, 8);
        canvas.piece(pair(circle({half - 52, -74}, 13)), kGold);
    };
}

void addMinecarts(Board& board) {
    board.element("Car_1", cart(320), {320, 230});
    // The cart is moved by 10 units, so it touches the right edge of the picture at 10 + 135 = 145
    // and all the spare room is on the left.
    board.element("Car_2", at({10, 0}, {270, 230}, cart(270)), {290, 230});
    board.element("CarNumBG", at({0, 8}, {86, 70}, pill(kCream)), {90, 90});
    board.element("CarRight", outlined(symbol(sign::check(), kGreen)), {60, 60});
    board.breaks(MinecartAni, "Break", splinter(kWood))
        .moves("Collect", motion::still().lasting(0.5f).with(Motion::Sparkle::Burst));
}

void addPortals(Board& board) {
    // Returns a drawing that holds its own copy of the tone, so it can be kept after the call.
    const auto gate = [](const Tone& tone) {
        return [=](Canvas& canvas) {
            const Shape mouth = ellipse(150, 34);
            canvas.glow(mouth, faded(tone.base, 0.8f), 16);
            canvas.fill(mouth, kNight.deep);
            canvas.piece(ring(11, mouth), tone, 3);
        };
    };
    Skeleton& portal = board.skeleton(PortalAni).moves("InIdle OutIdle", motion::pulse().lasting(1.6f));
    portal.moves("Enter Exit", motion::shine().lasting(0.6f)).reach(200).sparks(kCyan);
    // The gate itself belongs to the animations ending in 2. The others show only a shimmer, so
    // they can run above it.
    portal.add({196, 76}, gate(kOrange)).in("InIdle2");
    portal.add({196, 76}, gate(kCyan)).in("OutIdle2");
    // The light is added to what lies beneath. This is set once for the part, which the exit's
    // light below shares.
    portal.part("shimmer").additive().add({130, 40}, light(kOrange.light)).in("InIdle Enter");
    portal.part("shimmer").add({130, 40}, light(kCyan.light)).in("OutIdle Exit");
}

void addMarks(Board& board) {
    board.element("Mark",
                  [](Canvas& canvas) {
                      canvas.thing(box({0, 6}, 140, 92, 34), kGold, 7);
                      canvas.hollow(box({0, 8}, 120, 70, 26), kCream);
                  },
                  {156, 116});
    board.element("Pointer",
                  [](Canvas& canvas) {
                      // The triangle points downwards, with its tip 32 units below the middle of
                      // the picture, and the upper half stays empty.
                      canvas.thing(outline({{-11, -16}, {11, -16}, {0, -32}}, 3), kRed, 3);
                  },
                  {44, 80});
    board.ground("Exit",
                 [](Canvas& canvas) {
                     canvas.thing(path({{-30, 12}, {0, -12}, {30, 12}}, 10), lighter(kGreen), 5);
                 },
                 {100, 62});
    board.ground("Wind",
                 [](Canvas& canvas) {
                     canvas.draw(streak(), {0, 0}, {170, 46});
                     // The shorter streaks above and below are set back by 16 units, so the middle
                     // one leads.
                     for (float y : {-38.0f, 38.0f}) canvas.draw(streak(), {-16, y}, {120, 30});
                 },
                 {170, 110});
}

void addOverlays(Content& content) {
    Board board(content);
    addChains(board);
    addIce(board);
    addWalls(board);
    addBushes(board);
    addCurtains(board);
    addMinecarts(board);
    addPortals(board);
    addMarks(board);
}

const Feature kFeature(addOverlays);

}
