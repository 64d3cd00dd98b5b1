/*
 * Draws two families of streak rewards, royal gifts and magic hats, along with the signs and
 * dialogs that show them. The stage picks a paper or band tone and a list of boosters, and pouring
 * sets those boosters into the holder. royalGift and magicHat build on it, and both the small
 * signs and the large dialog pictures call them, so a change to either shows in several sheets.
 * The two dialogs also share theatre, post and capital for their scenery. addWinStreak runs the
 * three groups and is handed to Feature at the end.
 */
#include "sample/art/Art.h"

namespace {

// Indexed by stage, with stage 0 first, so it needs kRoyalStages + 1 entries, just as
// kRoyalBoosters does.
constexpr Tone kGiftTones[] = {kGrey, kGreen, kBlue, kPurple, kPink, kRed};
// Indexed by the magic stage from 0 to kMagicStages, like kMagicBoosters.
constexpr Tone kHatTones[] = {kGrey, kCyan, kPink, kGold};
constexpr int kRoyalStages = 5;
constexpr int kMagicStages = 3;

// The rewards that the gifts bring into a level, by stage.
using Boosters = std::vector<int>;
const Boosters kRoyalBoosters[] = {{}, {42}, {43, 42}, {41, 43, 42}, {41, 44, 43, 42}, {41, 44, 43, 42}};
const Boosters kMagicBoosters[] = {{}, {44, 43}, {41, 44, 43}, {41, 44, 43, 42}};

// Upside down, as a conjurer holds it. What comes out of a full one stands behind its brim.
Drawing hat(const Tone& band, bool isFull) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box({0, -14}, 54, 60, 10), kNight);
        canvas.piece(box({0, -2}, 55, 13, 2), band);
        canvas.thing(ellipse({0, 18}, 90, 26), kNight);
        // Only an empty hat shows its dark opening. In a full one the boosters would seem to stand
        // behind a hole.
        if (!isFull) canvas.hollow(ellipse({0, 19}, 52, 13), darker(kNight));
    });
}

// With the boosters coming out at the top, so high.
Drawing pouring(const Drawing& holder, const Boosters& boosters, float height = 0.27f) {
    return [=](Canvas& canvas) {
        const float side = canvas.side();
        const float gap = boosters.size() > 3 ? 0.2f : 0.26f;
        // Centres the row on 0: three boosters get the places -1, 0 and 1, four get -1.5 to 1.5.
        // The cast comes first because 1 - size() in unsigned numbers would wrap round for two or
        // more.
        float place = (1 - static_cast<float>(boosters.size())) / 2;
        for (int booster : boosters) {
            // The row forms a fan. With a side of 240, three boosters and the default height, the
            // outer ones lie 62.4 to the sides at 50.4 and lean by 16 degrees, while the middle
            // one stands upright at 64.8. Four or more use the narrower gap, so that the row
            // doesn't grow too wide.
            canvas.draw(thing::reward(booster), {place * side * gap, side * (height - 0.06f * std::abs(place))},
                        side * 0.38f, place * 16);
            ++place;
        }
        // Drawn last, so that the holder covers the feet of the boosters. With no boosters the
        // loop does nothing and this alone remains.
        canvas.draw(holder, {0, -side * 0.1f}, side * 0.8f);
    };
}

Drawing royalGift(int stage, const Boosters& boosters) {
    const Tone& paper = kGiftTones[stage];
    // A closed gift also goes through pouring, with an empty list, to get the same place and scale
    // as an open one.
    if (boosters.empty()) return pouring(thing::gift(paper), {});
    const Drawing open = thing::openGift(paper);
    const Drawing front = icon([=](Canvas& canvas) { canvas.clip(below(10), open); });
    // Three layers: the whole open gift, the boosters, then the lower part of the same gift once
    // more. The boosters thus stand inside it, behind its front. Both calls place the holder
    // alike, so the front falls exactly on the gift behind it.
    return pouring(open, {}) + pouring(front, boosters, 0.14f);
}

Drawing magicHat(int stage, const Boosters& boosters) {
    return pouring(hat(kHatTones[stage], !boosters.empty()), boosters);
}

void addGifts(Sheet& sheet, const std::string& folder, float side) {
    for (int stage = 0; stage <= kRoyalStages; ++stage) {
        // Both kinds get frames for 0 to 5, but magic has only three stages, so its frames 4 and 5
        // repeat the picture of stage 3. Without the limit the magic tables would be read past
        // their end.
        const int magicStage = std::min(stage, kMagicStages);
        sheet.add(numbered(folder + "RoyalGift_", stage, ".png"), {side, side},
                  royalGift(stage, kRoyalBoosters[stage]));
        sheet.add(numbered(folder + "MagicGift_", stage, ".png"), {side, side},
                  magicHat(magicStage, kMagicBoosters[magicStage]));
    }
}

void addSigns(Content& content) {
    Sheet& warning = content.sheet("Common/StreakWinChallenge");
    addGifts(warning, "StreakWinChallenge/", 240);
    warning.add("StreakWinChallenge/Arrow.png", {150, 130}, symbol(sign::arrow(-90), kRed));

    Sheet& sheet = content.sheet("Common/StreakWinChallenge2");
    const std::string folder = "StreakWinChallenge2/";
    addGifts(sheet, folder, 270);
    sheet.add(folder + "RoyalGiftBG.png", {419, 410}, card(kRed));
    sheet.add(folder + "MagicGiftBG.png", {419, 410}, card(kPurple));
    for (const std::string kind : {"Royal", "Magic"})
        sheet.add(folder + kind + "GiftTimeBG.png", {320, 90}, pill(kCream));
    // Each rope is stored under two names with the same picture, "RopeLong.png" and
    // "RopeLong2.png" for instance.
    for (const std::string ending : {".png", "2.png"}) {
        sheet.add(folder + "RopeLong" + ending, {24, 480}, rope());
        sheet.add(folder + "RopeShort" + ending, {24, 300}, rope());
    }
    sheet.clockDigits(folder + "TimeNum/", 50, {rgb(0xac4c3b)});
}

// A stage whose floor lies so far below the middle.
Drawing theatre(const Tone& tone, float floorY) {
    return [=](Canvas& canvas) {
        const Shape hall = canvas.plate(70);
        canvas.thing(hall, darker(tone), 12);
        canvas.clip(hall, [=](Canvas& inside) {
            inside.fill(stripes(70, 170), faded(kShade, 0.14f));
            inside.draw(light(tone.light), {0, floorY + 260}, {inside.width(), 900});
            // The middle lies 300 below floorY and the height is 600, so the upper edge is at
            // floorY itself. With -350 in a picture 1240 high the floor goes down to -950, well
            // past the foot at -620, and the clip cuts it off.
            inside.piece(box({0, floorY - 300}, inside.width(), 600), kWood, 14);
        });
        // Comes after the clipped scene, so that the frame covers the cut edges of stripes, light
        // and floor.
        canvas.piece(ring(26, grown(-13, hall)), kGold, 8);
    };
}

Shape capital(const Vec2& middle, float width) { return box(middle, width, 56, 18); }

Drawing post(const Tone& tone) {
    return [=](Canvas& canvas) {
        canvas.thing(box(canvas.width() - 36, canvas.height() - 40, 24), tone);
        // The shaft ends 20 short of the picture's edge and the capital 16 short, so each capital
        // hides an end of the shaft.
        for (float end : {-1.f, 1.f})
            canvas.thing(capital({0, end * (canvas.height() / 2 - 44)}, canvas.width() - 16), kGold);
    };
}

void addRoyal(Content& content) {
    content.picture("Alert/AlertBG/AlertBG15.webp", {1700, 1240}, theatre(kRed, -350), Scaled::From720);
    content.picture("Alert/RoyalGift/Title/Title.webp", {900, 190},
                    banner(kPlum) + inset(0.66f, word(content.text("StreakWinChallenge.Title.Royal", "En"),
                                                      {kYellow, kOrange.deep})));
    Sheet& sheet = content.sheet("Alert/RoyalGift/RoyalGiftAlert");
    const std::string folder = "RoyalGiftAlert/";
    for (int edge : {1, 5}) sheet.add(numbered(folder + "Edge", edge, ".png"), {130, 850}, post(kCream));
    for (int edge : {2, 4})
        sheet.add(numbered(folder + "Edge", edge, ".png"), {300, 500},
                  at({edge == 2 ? -90.f : 90.f, -40}, {110, 110}, spark(kGold.light)));
    sheet.add(folder + "Edge3.png", {1640, 170}, [](Canvas& canvas) {
        // The circles are 160 apart with a radius of 82, so neighbours overlap by 4 and the
        // scallops hang together.
        canvas.thing(repeated(10, {160, 0}, circle({0, 10}, 82)) & below(66), kRed);
    });
    sheet.add(folder + "Close.png", {140, 140}, closeButton(kPlum));
    sheet.add(folder + "CountdownBG.png", {420, 96}, pill(kCream));
    sheet.add(folder + "Light.png", {460, 820}, at({0, -180}, {460, 460}, rays()));
    // Starts at 1, as the dialog has no gift for stage 0. Of each pair, _0 is the closed gift and
    // _1 the open one with that stage's boosters. The number is added last and so lies on top of
    // both.
    for (int stage = 1; stage <= kRoyalStages; ++stage) {
        const Drawing gift = thing::gift(kGiftTones[stage]);
        const Drawing number =
            at({0, -190}, {96, 96}, seal(kGold) + inset(0.56f, word(std::to_string(stage), {kWhite, kGold.deep})));
        sheet.add(numbered(folder + "Gift_", stage, "_0.png"), {470, 490}, at({0, -20}, {376, 376}, gift) + number);
        sheet.add(numbered(folder + "Gift_", stage, "_1.png"), {470, 490},
                  at({0, 20}, {440, 440}, royalGift(stage, kRoyalBoosters[stage])) + number);
    }
}

void addMagic(Content& content) {
    content.picture("Alert/AlertBG/AlertBG16.webp", {1650, 1200}, theatre(kPurple, -110), Scaled::From720);
    Sheet& sheet = content.sheet("Alert/MagicGift/MagicGiftAlert");
    const std::string folder = "MagicGiftAlert/";
    for (int edge : {1, 3}) sheet.add(numbered(folder + "Edge", edge, ".png"), {130, 1240}, post(kRed));
    // The dialog lays the beam over the left post, so that one's capital is drawn once more.
    sheet.add(folder + "Edge2.png", {1760, 380}, [](Canvas& canvas) {
        // Cuts the 1700 wide panel to 1524, which takes away its rounded ends.
        canvas.clip(box(1524, 380), at({0, -4}, {1700, 130}, panel(kRed)));
        // 114 is what post gives its capitals at a width of 130, so a change there must be
        // repeated here. It reaches from -865 to -751 and covers the beam's left end at -762.
        canvas.thing(capital({-808, 16.5f}, 114), kGold);
        canvas.draw(banner(kPlum), {0, 46}, Size(960, 250));
    });
    sheet.add(folder + "Close.png", {140, 140}, closeButton());
    sheet.add(folder + "CountdownBG.png", {420, 96}, pill(kCream));
    sheet.add(folder + "LightOpen.png", {100, 100}, light(kYellow.light) + inset(0.5f, badge(kYellow)));
    sheet.add(folder + "LightClose.png", {100, 100}, inset(0.5f, badge(kBronze)));
    sheet.add(folder + "Stage.png", {400, 110}, light(kYellow.light) + inset(0.7f, thing::star()));

    // The dialog places a hat by a point far above it. In its first look it is empty.
    for (int number = 1; number <= kMagicStages; ++number) {
        for (int look = 1; look <= 3; ++look)
            sheet.add(numbered(numbered(folder + "Hat", number, "_"), look, ".png"), {360, 1090},
                      at({0, -365}, {360, 360}, magicHat(number, kMagicBoosters[look == 1 ? 0 : number])));
    }
}

void addWinStreak(Content& content) {
    addSigns(content);
    addRoyal(content);
    addMagic(content);
}

// Stands after the tables, since the globals of one source file are initialised in the order of
// their definition.
const Feature kFeature(addWinStreak);

}
