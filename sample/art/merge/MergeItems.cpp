/*
 * Holds the drawings of all items of the merge map and hands them out through mergeItem, by kind
 * and level. Small helpers draw single objects; one, two and three place them on the ground, and
 * four functions list the kinds with their levels. kinds joins those lists on first use. addItems
 * walks through them to fill the item sheet, and adds the gift boxes to a second one. Other art
 * that calls mergeItem gets the same drawings, so a change here shows there too.
 */
#include "sample/art/merge/MergeItems.h"

#include "sample/families/Garden.h"

#include <algorithm>

// Each level of a kind differs from the others in its outline, and mostly in its colour too. All are drawn in a box of
// 100 × 100, in which the ground is at −40.
namespace {

using Levels = std::vector<Drawing>;

// one starts from this height, and standing lays the shadow by it.
constexpr float kGround = -40;
constexpr Tone kMoss = toneOf(0x7fae4a);

Drawing one(float size, const Drawing& drawing, float x = 0, float lift = 0) {
    // The middle is 0.45 of the size above the ground, so a twentieth of the box hangs below it,
    // where most helpers here end their drawing. Size 60 gives a middle at -13 and a lower edge at
    // -43.
    return at({x, kGround + lift + size * 0.45f}, {size, size}, drawing);
}
// The smaller, mirrored copy is drawn first and slightly raised, so it seems to stand behind. For
// size 60 it is 51 large at x = 18, and the front one is at -14.4.
Drawing two(float size, const Drawing& drawing) {
    return one(size * 0.85f, flipped(drawing), 0.3f * size, 7) + one(size, drawing, -0.24f * size);
}
// The larger one stands behind and is drawn first. For size 50 it is 57.5 large and raised by 20,
// with the others at -20 and 20.
Drawing three(float size, const Drawing& drawing) {
    return one(size * 1.15f, drawing, 0, 0.4f * size) + one(size, drawing, -0.4f * size) +
           one(size, flipped(drawing), 0.4f * size);
}
// The sparks have fixed places in the box of 100, so this goes around the finished drawing, after
// one, two or three have set its size.
Drawing shining(const Drawing& drawing) {
    return drawing + at({32, 36}, {24, 24}, spark()) + at({-36, 14}, {16, 16}, spark());
}

Drawing daisy(const Tone& petals) {
    return icon([=](Canvas& canvas) {
        canvas.thing(line({0, 10}, {0, -42}, 3) + pair(leaf({0, -38}, {26, -18}, 13)), kGreen, 3);
        // The petals are turned about the origin first and then moved up as a whole; moving them
        // before would widen the ring.
        canvas.thing(at({0, 16}, around(9, ellipse({0, 19}, 13, 24))), petals, 4);
        canvas.piece(circle({0, 16}, 10), kYellow, 4);
    });
}

Drawing planter(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(outline({{-34, -42}, {34, -42}, {42, -14}, {-42, -14}}, 3), tone, 4);
        canvas.thing(box({0, -13}, 92, 11, 4), lighter(tone), 2);
    });
}

// The planter is drawn last, so that it hides the ends of the outer stems.
Drawing bed(const Tone& tone, const Drawing& plant) {
    return one(58, plant, 0, 32) + one(48, plant, -26, 22) + one(48, plant, 26, 22) + one(88, planter(tone));
}

Drawing arch(const Tone& blossoms) {
    return icon([=](Canvas& canvas) {
        canvas.thing(at({0, 6}, arc(31, -90, 90, 8)) + pair(line({31, 6}, {31, -38}, 7)), kGreen, 5);
        const Shape blossom = around(5, circle({0, 4.5f}, 3.6f));
        // Four places give seven blossoms: the top one lies on the axis and is its own mirror
        // image.
        for (Vec2 place : {Vec2(0, 38), Vec2(22, 29), Vec2(32, 6), Vec2(31, -22)}) {
            canvas.piece(pair(at(place, blossom)), blossoms, 2);
            canvas.fill(pair(circle(place, 2.4f)), kYellow.base);
        }
    });
}

Drawing acorn() {
    return icon([](Canvas& canvas) {
        canvas.candy(ellipse({0, -10}, 54, 68), kBronze);
        // The cut at 6 gives the cap a flat lower edge across the nut.
        canvas.thing((ellipse({0, 10}, 70, 50) & above(6)) + line({0, 30}, {6, 44}, 4), kBrown);
    });
}

// The places of the fruit are fitted by hand to the crown of the tree. Any drawing can be the
// fruit; the lists below use banknotes and acorns.
Drawing fruitTree(const Tone& leaves, const Drawing& fruit) {
    return tree(leaves) + at({-22, 10}, {22, 22}, fruit) + at({4, 28}, {22, 22}, fruit) + at({24, 6}, {22, 22}, fruit);
}

Drawing mushroom(const Tone& cap) {
    return icon([=](Canvas& canvas) {
        // The stem reaches up to 0 and the cap down to -8, so no gap can show between them.
        canvas.thing(box({0, -22}, 30, 44, 12), kCream);
        canvas.candy(ellipse({0, 0}, 90, 80) & above(-8), cap);
        canvas.fill(pair(circle({22, 8}, 7)) + circle({0, 24}, 6), kLight);
    });
}

// Makes a home of what it is drawn on.
Drawing door(float y) {
    return icon([=](Canvas& canvas) {
        // y is the middle of the door. With -30 it spans -43 to -17, which fits the foot of a
        // mushroom's stem.
        canvas.piece(box({0, y}, 17, 26, 8), kWood, 2);
        canvas.fill(circle({4, y}, 1.5f), kGold.base);
    });
}

Drawing gourd(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(curve({0, 16}, {0, 34}, {12, 36}, 6, 4), kMoss, 3);
        // The ribs go from the outside in, so the middle one ends on top. It is also the tallest:
        // the heights are 62, 65 and 68.
        for (float x : {24.0f, 12.0f, 0.0f}) canvas.thing(pair(ellipse({x, -10}, 42, 62 + (24 - x) / 4)), tone, 9);
    });
}

Drawing lanternFace() {
    return icon([](Canvas& canvas) {
        const Shape face = pair(at({16, 0}, polygon(3, 8))) + (ellipse({0, -16}, 44, 26) & below(-16));
        canvas.glow(face, kYellow.light, 5);
        canvas.fill(face, kYellow);
    });
}

// Drawn apart from the gourd they carry, so that the gourd can be lifted while the wheels stay on
// the ground.
Drawing wheels() {
    return icon([](Canvas& canvas) {
        const Shape wheel = ring(4, circle(14)) + around(6, line({}, {0, 13}, 1.4f));
        canvas.thing(pair(at({28, -28}, wheel)), kGold, 2);
    });
}

// A row has one brick fewer than the row below it: three, two, one. So rows must be from 1 to 3.
// Rows are 22 apart and bricks 21 high, which leaves a narrow joint.
Drawing bricks(int rows, const Tone& tone) {
    return icon([=](Canvas& canvas) {
        for (int row = 0; row < rows; ++row)
            canvas.thing(repeated(3 - row, {30, 0}, box({0, -32 + 22.0f * row}, 29, 21, 4)), tone, 4);
    });
}

Drawing column() {
    return icon([](Canvas& canvas) {
        canvas.thing(box(34, 74), kWhite, 5);
        canvas.fill(repeated(3, {9, 0}, line({0, -30}, {0, 30}, 1.4f)), kGrey.light);
        // Foot and head come after the shaft and cover its ends.
        canvas.thing(box({0, -39}, 54, 12, 3) + box({0, 38}, 50, 10, 3) + pair(circle({22, 34}, 7)), kWhite, 3);
    });
}

Drawing stoneWell() {
    return icon([](Canvas& canvas) {
        // The posts come first: the wall then hides their feet, and the roof, drawn last, their
        // tops.
        canvas.thing(pair(line({26, -20}, {26, 24}, 3)) + line({-26, 8}, {26, 8}, 2), kWood, 2);
        canvas.thing(box({0, -27}, 68, 32, 8), kGrey, 5);
        canvas.thing(ellipse({0, -12}, 70, 16), lighter(kGrey), 2);
        canvas.fill(ellipse({0, -12}, 54, 9), kBlue.base);
        canvas.thing(outline({{-40, 20}, {40, 20}, {24, 42}, {-24, 42}}, 2), kRed, 4);
    });
}

Drawing logOfWood() {
    return icon([](Canvas& canvas) {
        canvas.thing(line({-20, -18}, {22, 2}, 22), kWood, 9);
        // The cut face lies over the round end of the trunk, so it must come after it.
        canvas.piece(circle({-20, -18}, 20), kSand, 3);
        canvas.fill(ring(2, circle({-20, -18}, 11)) + circle({-20, -18}, 3), kWood.light);
    });
}

Drawing twig() {
    return icon([](Canvas& canvas) {
        canvas.thing(line({-36, -34}, {34, 16}, 7, 5) + line({-2, -10}, {0, 22}, 5, 4), kWood, 4);
        canvas.thing(leaf({0, 22}, {-20, 44}, 16), kGreen, 3);
    });
}

Drawing fence() {
    return icon([](Canvas& canvas) {
        canvas.thing(box({0, -26}, 92, 9, 2) + box({0, 2}, 92, 9, 2), kWood, 2);
        canvas.thing(repeated(3, {29, 0}, outline({{-8, -42}, {8, -42}, {8, 18}, {0, 29}, {-8, 18}}, 1.5f)), kSand, 3);
    });
}

Drawing paperLantern(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        // The glow goes underneath, and the body then covers all but its outer part.
        canvas.glow(circle(26), faded(kYellow.light, 0.6f), 22);
        canvas.thing(box({0, 32}, 30, 12, 3) + box({0, -34}, 30, 12, 3), kGold, 2);
        canvas.thing(ellipse(76, 64), tone, 14);
        canvas.fill(ring(2, ellipse(44, 62)) + ring(2, ellipse(14, 62)), faded(tone.light, 0.8f));
    });
}

Drawing scallop(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box({0, -35}, 36, 13, 5), tone, 3);
        // The outer ribs are drawn first and are shorter: 42 at 50 degrees, 47 at 25 and 52 in the
        // middle. Mirroring makes five ribs of the three angles.
        for (float angle : {50.0f, 25.0f, 0.0f})
            canvas.thing(pair(at({0, -32}, turned(angle, line({}, {0, 52 - angle / 5}, 4, 13)))), tone, 5);
    });
}

Drawing pearl() {
    return icon([](Canvas& canvas) { canvas.candy(circle(42), kWhite); });
}

Drawing egg(const Tone& tone) {
    // A large circle below and a smaller one above, melted into one outline, make the shape of an
    // egg.
    return icon([=](Canvas& canvas) { canvas.candy(melted(circle({0, -10}, 32), circle({0, 18}, 22), 20), tone); });
}

Drawing hen(const Tone& feathers) {
    // The red comb is drawn before the bird, so its lower part disappears behind the head.
    return icon([=](Canvas& canvas) {
               canvas.thing(circle({0, 40}, 8) + pair(circle({10, 36}, 7)), kRed, 3);
           }) +
           at({0, -4}, {90, 90}, bird(feathers));
}

Drawing bunny(const Tone& fur) {
    // Body and feet are drawn first, and the rabbit then covers the upper part of the body.
    return icon([=](Canvas& canvas) {
               canvas.thing(ellipse({0, -22}, 52, 44), fur, 9);
               canvas.thing(pair(ellipse({18, -39}, 22, 12)), fur, 3);
           }) +
           at({0, 14}, {70, 70}, rabbit(fur));
}

// Brings its own sparks, so it isn't wrapped in shining again. The crown's place suits a drawing
// of size 84 that stands on the ground.
Drawing crowned(const Drawing& drawing) { return shining(one(84, drawing) + at({0, 35}, {30, 30}, thing::crown())); }

Drawing comb() {
    return icon([](Canvas& canvas) {
        canvas.thing(polygon(6, 44, 4), kGold, 6);
        canvas.hollow(polygon(6, 28, 3), kOrange);
    });
}

Drawing hive(const Tone& straw) {
    return icon([=](Canvas& canvas) {
        // From the top down, so that each tier overlaps the one above it by 4. The widths are 37,
        // 62, 77 and 82, which rounds the hive towards its top.
        for (float tier : {3.0f, 2.0f, 1.0f, 0.0f})
            canvas.thing(box({0, -31 + 19 * tier}, 82 - 5 * tier * tier, 23, 11), straw, 7);
        canvas.fill(box({0, -31}, 18, 18, 8), kBrown.deep);
    });
}

Drawing bee() {
    return icon([](Canvas& canvas) {
        // The wings come first, so that the body covers their roots.
        canvas.thing(pair(ellipse({14, 24}, 26, 38, 25)), kIce, 4);
        canvas.thing(ellipse({0, -8}, 80, 56), kYellow);
        // The stripes are cut by an ellipse 2 smaller than the body on all sides, which keeps a
        // yellow rim around them. The small circle is the eye.
        canvas.fill((ellipse({0, -8}, 76, 52) & repeated(2, {22, 0}, box({10, -8}, 10, 60))) + circle({-22, -3}, 4),
                    kNight.deep);
    });
}

Drawing crystal(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.thing(outline({{-13, -42}, {13, -42}, {22, 16}, {0, 44}, {-22, 16}}, 2), tone, 3);
        // The pale left facet makes the crystal look cut. It is see-through, so it works with any
        // tone.
        canvas.fill(outline({{-11, -39}, {-2, -39}, {-2, 38}, {-19, 15}}), faded(kLight, 0.45f));
    });
}

// The leaning crystals are behind the upright one, and the rocks in front hide where the three
// meet. It fills the box by itself, so most uses need no call of one.
Drawing cluster(const Tone& tone) {
    return at({-24, -14}, {58, 58}, turned(-28, crystal(tone))) + at({24, -14}, {58, 58}, turned(28, crystal(tone))) +
           one(86, crystal(tone)) + one(34, rock(), -16, -4) + one(28, rock(), 16, -4);
}

Drawing magicLamp() {
    return icon([](Canvas& canvas) {
        canvas.thing(ring(6, circle({-30, -8}, 13)), kGold, 3);
        canvas.candy(melted(ellipse({0, -14}, 58, 36), curve({18, -16}, {36, -16}, {42, 6}, 7, 3), 6) +
                         box({0, -37}, 34, 9, 4) + circle({0, 8}, 7),
                     kGold);
        canvas.draw(puff(kPurple), {34, 28}, 32);
    });
}

// They grow up, and the last has a tool.
Levels character(const Person& person, const Drawing& tool) {
    // A letter, a framed portrait, the figure, then the laughing figure with the tool. The figure
    // moves 8 to the left to make room. The item book shows level 4 as the grown-up, so it relies
    // on there being four.
    return {one(58, thing::envelope(lighter(person.clothes))), one(74, framed(portrait(person), kGold, 14)),
            one(84, figure(person)), shining(one(100, figure(person, Mood::Laughing), -8) + one(44, tool, 26))};
}

// The first entry of levels is level 1. The id must be unique, as mergeItem takes the first kind
// that matches. A largeFrom of 0 means that no level is large.
struct Kind {
    int id;
    Levels levels;
    // The first level that covers 2 × 2 tiles.
    int largeFrom = 0;
};

// The number after a list of levels is largeFrom: for kind 102, the shop and the castle are large
// and the lamp is not. A level is known by its position, so one put in the middle renumbers all
// that follow.
std::vector<Kind> treasures() {
    using namespace thing;
    return {
        {1, {one(62, coin()), one(72, coins(1)), one(80, coins(2)), one(90, coins(4)), shining(one(92, openChest()))}},
        {2,
         {one(64, banknote()), two(56, banknote()), one(78, banknotes(3)), three(52, banknotes(3)),
          one(84, bag(kGreen)), one(56, banknotes(3), 0, 36) + one(74, crate()),
          shining(one(56, banknotes(3), 0, 36) + one(84, chest(kGreen)))}},
        {3, {one(64, flower(kCyan)), one(84, fruitTree(kCyan, banknote())), one(98, fruitTree(kGold, banknote()))}},
        {14,
         {one(52, star(kBronze)), one(60, star(kSilver)), one(74, star()), three(50, star()),
          shining(one(96, glowing(star())))}},
        {15,
         {one(64, symbol(drop(32, 90, 4), kGold)), one(66, potion(kGold)), one(76, honey()), two(62, honey()),
          shining(three(54, honey()))}},
        {101,
         {one(62, shard(kCyan)), two(54, shard(kCyan)), one(68, diamond(kIce)), shining(one(94, glowing(diamond())))}},
        {102, {one(80, magicLamp()), one(86, shop(kPurple)), shining(one(96, castle(kPurple)))}, 2},
        {201, {one(66, chest()), one(80, chest(kBlue, kSilver)), shining(one(92, chest(kPurple)))}},
    };
}

std::vector<Kind> creatures() {
    // The three characters take their levels from character and differ in hair, colours and tool.
    return {
        {501, character({Hair::Pigtails, kWood, kGreen}, daisy(kWhite))},
        {502, character({Hair::Curls, kGold, kOrange}, thing::honey())},
        {503, character({Hair::Short, kNight, kBlue}, thing::hammer(kGrey))},
        {701,
         {one(52, egg(kCream)), one(58, bird(kYellow)), two(54, bird(kYellow)), one(82, hen(kWhite)),
          one(88, hen(kBronze), -6) + one(36, bird(kYellow), 30, -3), crowned(hen(kGold))}},
        {702,
         {one(64, bunny(kWhite)), one(74, bunny(kSand)), two(64, bunny(kGrey)), one(94, bunny(kWood)),
          one(90, bunny(kPink), -8) + one(46, bunny(kWhite), 28, -3), crowned(bunny(kGold))}},
        {801,
         {one(58, comb()), three(38, comb()), one(62, bee(), 0, 8), one(72, hive(kSand)),
          one(84, hive(kGold)) + at({30, 32}, {30, 30}, bee()),
          shining(two(64, hive(kOrange)) + at({0, 32}, {34, 34}, bee()))}},
    };
}

// Kind 902 grows from an acorn to a grove. It is large from level 6, where two trees stand
// together, up to level 8.
std::vector<Kind> plants() {
    return {
        {901,
         {one(64, daisy(kWhite)), two(62, daisy(kWhite)), three(56, daisy(kYellow)),
          one(66, daisy(kPink), 0, 20) + one(56, planter(kOrange)), bed(kWood, daisy(kWhite)),
          bed(kBlue, daisy(kPurple)), one(94, arch(kWhite)), shining(one(98, arch(kPink)) + one(46, daisy(kGold)))}},
        {902,
         {one(54, acorn()), one(66, sprout()), one(72, bush()), one(80, tree()), one(98, fruitTree(kGreen, acorn())),
          two(72, tree()), three(58, tree(kOrange)), shining(one(98, fruitTree(kGold, acorn())))},
         6},
        {903,
         {one(58, mushroom(kWood)), two(50, mushroom(kOrange)), one(76, mushroom(kRed)), three(50, mushroom(kRed)),
          two(68, mushroom(kPurple)), one(92, mushroom(kBlue) + door(-30)),
          shining(one(96, mushroom(kPink) + door(-30)) + one(34, mushroom(kCyan), 32))}},
        {904,
         {one(54, egg(kSand)) + one(30, sprout(), 14, 20), one(54, gourd(kGreen)), one(68, gourd(kYellow)),
          one(82, gourd(kOrange)), three(52, gourd(kOrange)), one(94, gourd(kOrange) + lanternFace()),
          shining(one(84, gourd(kGold) + door(-12), 0, 12) + one(92, wheels()))}},
    };
}

// Kind 905 is large from level 7, so the well and the fountain get the big pictures. The island
// pictures in MergeDialogs.cpp use levels 5 and 6 of kind 907 and level 6 of kind 908, so those
// have to remain.
std::vector<Kind> materials() {
    return {
        {802,
         {one(60, crystal(kPurple)), two(56, crystal(kPurple)), one(74, icon(cluster(kBlue))), cluster(kPurple),
          shining(cluster(kPink)), shining(one(80, glowing(gem(5)), 0, 14) + one(60, bricks(1, kGold)))}},
        {905,
         {one(58, rock()), three(38, rock()), one(84, rock()), one(84, bricks(2, kGrey)), one(92, bricks(3, kSand)),
          one(92, column()), one(84, stoneWell()), shining(one(92, fountain(kWhite, true)))},
         7},
        {906,
         {one(64, twig()), one(62, logOfWood()), three(50, logOfWood()), one(80, fence()), one(72, thing::crate()),
          one(86, furniture::dresser()), one(92, thing::boat(kGreen)), shining(one(98, house(kGreen, kWood)))}},
        {907,
         {one(60, paperLantern(kYellow)), one(66, paperLantern(kRed)), two(58, paperLantern(kPink)), one(96, lantern()),
          three(52, paperLantern(kPurple)), shining(one(98, arch(kYellow)) + one(44, paperLantern(kRed), 0, 22))}},
        {908,
         {one(60, scallop(kSand)), two(52, scallop(kCyan)), one(80, scallop(kPink)), three(52, scallop(kPurple)),
          one(88, scallop(kIce)) + one(32, pearl()), shining(one(96, scallop(kGold)) + one(42, pearl()))}},
    };
}

const std::vector<Kind>& kinds() {
    // Built on the first call and not at start-up, so a caller in another file finds it complete,
    // whatever order the files are initialised in. It is never changed afterwards, so references
    // into it stay valid.
    static const std::vector<Kind> all = [] {
        std::vector<Kind> list;
        for (const auto& family : {treasures(), creatures(), plants(), materials()})
            list.insert(list.end(), family.begin(), family.end());
        return list;
    }();
    return all;
}

// The shadow comes first, under the drawing. Its size is fixed, so small and large items cast the
// same one.
Drawing standing(const Drawing& drawing) { return icon(at({0, kGround + 4}, {76, 26}, groundShadow(0.3f)) + drawing); }

void addItems(Content& content) {
    constexpr Size kSmall{200, 200}, kLarge{400, 400};
    // One sheet holds them all, so that they are drawn in one go; the second has the boxes.
    Sheet& items = content.sheet("Merge/MergeItems/MergeItems-1");
    for (const Kind& kind : kinds()) {
        // Levels count from 1, as in the file names and in mergeItem. Level 2 of kind 14 becomes
        // MergeItem_14_2.png.
        for (int level = 1; level <= std::ssize(kind.levels); ++level) {
            items.add(numbered(numbered("MergeItems/MergeItem_", kind.id, "_"), level, ".png"),
                      kind.largeFrom != 0 && level >= kind.largeFrom ? kLarge : kSmall, mergeItem(kind.id, level));
        }
    }

    using namespace thing;
    // Added after a chest, so that it hangs in front of it.
    const Drawing locked = one(34, padlock(), 0, 4);
    // The position decides the number in the file name, from 1 to 7, so new boxes belong at the
    // end.
    const Levels boxes = {one(76, gift(kBlue, kWhite)),
                          one(82, chest(kCyan, kSilver)),
                          shining(one(94, chest(kRed))),
                          one(82, gift(kPink)),
                          one(74, chest(kWood, kBronze)) + locked,
                          one(84, chest(kGreen, kSilver)) + locked,
                          shining(one(94, chest(kNight)) + locked)};
    for (int skin = 1; skin <= std::ssize(boxes); ++skin) {
        content.sheet("Merge/MergeItems/MergeItems-2")
            .add(numbered("MergeItems/MergeItemBox_", skin, ".png"), kSmall, standing(boxes[skin - 1]));
    }
}

const Feature kFeature(addItems);

}

Drawing mergeItem(int id, int level) {
    // The id must be one of those in kinds(). Levels run from 1 to the number of drawings, and
    // at() throws std::out_of_range for others: kind 14 has five, so level 5 is its shining star,
    // while 0 and 6 throw. The shadow is added here, so the entries in the lists don't have one.
    return standing(std::ranges::find(kinds(), id, &Kind::id)->levels.at(level - 1));
}
