/*
 * Draws the pictures for the dialog before a level, from its boosters and pinned cards to the race
 * boards, and files them under their paths. The Feature object at the end is given addLevelBegin,
 * which runs the helpers in turn. Two of them fill one sheet that they are passed by reference;
 * the others ask the content for their own sheets, pictures or skeletons. Drawings are values that
 * small functions return and + stacks, the later one on top.
 */
#include "level/LevelSkeletons.h"
#include "sample/art/Art.h"

namespace {

constexpr Ink kOnRed{kWhite, kRed.deep};
constexpr Ink kOnBlue{kWhite, kBlue.deep};

// Ids 1 to 3 become rewards 40 to 42, the numbers that addProps in LevelResult.cpp pairs with
// props 1 to 3.
Drawing booster(int id) { return thing::reward(39 + id); }

// Three of a thing over a band for their name, which lies so far below the middle.
Drawing threeOf(const Drawing& one, const Tone& band, float nameY) {
    return [=](Canvas& canvas) {
        // Sizes follow the canvas height: at 280 the middle piece is about 174 wide and the side
        // ones 148, set 108 off the middle. The middle one is drawn after them so that it overlaps
        // both, and the band last, across all three.
        const float side = canvas.height() * 0.62f;
        canvas.draw(one, {-side * 0.62f, 6}, side * 0.85f, -14);
        canvas.draw(one, {side * 0.62f, 6}, side * 0.85f, 14);
        canvas.draw(one, {0, 22}, side);
        canvas.draw(pill(band), {0, nameY}, {canvas.width(), 84});
    };
}

void addBoosters(Sheet& sheet) {
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("LevelBeginAlert/" + name + ".png", size, drawing);
    };
    add("PropBG", {330, 330}, roundButton(kIce));
    add("PropBGGray", {330, 330}, greyed(roundButton(kIce)));
    add("PropBGOn", {330, 330}, roundButton(kGreen));
    for (int id = 1; id <= 3; ++id) {
        add(numbered("Boosters/", id), {220, 220}, booster(id));
        // The padlock is added outside greyed, so it keeps its colour. Lying 60 below the middle
        // and 100 high, it ends on the lower edge of the 220 canvas.
        add(numbered("Boosters/Gray", id), {220, 220},
            greyed(booster(id)) + at({0, -60}, {100, 100}, thing::padlock()));
    }
    add("PropNumBG", {124, 124}, badge(kRed));
    add("PropNumBGGray", {124, 124}, badge(kGrey));
    add("PropSelectBG", {124, 124}, badge(kGreen));
    add("PropSelect", {76, 76}, glyph(sign::check(), {kWhite, kGreen.deep}));
    sheet.digits("LevelBeginAlert/PropNum/", 60, kOnRed);
    sheet.digits("LevelBeginAlert/PropNumGray/", 60, {kWhite, kGrey.deep});
    add("UnlimitedBG", {304, 104}, at({0, -4}, {304, 96}, pill(kPink)));
    add("Unlimited", {76, 76}, glyph(sign::infinity(), kOnRed));
    add("UnlockHintArrow", {64, 44}, bubbleTail());

    add("TripleFlowers", {500, 280}, threeOf(thing::flower(), kPurple, -82));
    add("TripleCrowns", {500, 290}, threeOf(thing::crown(), kRed, -92));
    add("TripleChests", {420, 240}, threeOf(thing::chest(), kBlue, -66));
}

// It hangs askew from a pin near its upper edge.
Drawing pinnedCard(const Tone& tone) {
    return [=](Canvas& canvas) {
        // The margins leave room for the tilt. On a 400 by 440 canvas the panel is 344 by 400;
        // turned five degrees it is about 378 wide, and with the shift of 8 it reaches 197 of the
        // 200 units left of the middle.
        canvas.draw(panel(tone, 44), {-8, -6}, {canvas.width() - 56, canvas.height() - 40}, -5);
    };
}

void drawPin(Canvas& canvas) {
    canvas.fill(line({20, -34}, {-2, 6}, 3, 5), kSilver.deep);
    canvas.candy(circle({-6, 14}, 24), kRed);
}

void addCard(Sheet& sheet) {
    const std::string folder = "LevelBeginAlert/Card/";
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add(folder + name + ".png", size, drawing);
    };
    add("CardBlue", {400, 440}, pinnedCard(kBlue));
    add("CardYellow", {400, 420}, pinnedCard(kYellow));
    add("CardBlueLong", {400, 470}, pinnedCard(kBlue));
    add("CardYellowLong", {400, 490}, pinnedCard(kYellow));
    add("CardLine", {90, 90}, icon(drawPin));
    add("Coin", {96, 96}, thing::coin());
    add("CoinSmall", {78, 78}, thing::coin());
    add("Money", {104, 96}, thing::banknote());
    add("MoneySmall", {86, 78}, thing::banknote());
    add("Key", {104, 104}, thing::key());
    add("Medal", {104, 104}, thing::medal());
    add("HelpBlue", {72, 72}, badge(kCyan, sign::question()));
    add("HelpOrange", {72, 72}, badge(kOrange, sign::question()));
    sheet.digits(folder + "BlueCardCoinNum/", 70, kOnBlue);
    sheet.digits(folder + "YellowCardCoinNum/", 58, {kWhite, kOrange.deep});
    sheet.digits(folder + "BlueCardRewardsNum/", 78, {kYellow, kRed.deep});
    sheet.digits(folder + "YellowCardRewardsNum/", 78, {kGreen, kGreen.deep});
    sheet.digits(folder + "CountdownNum/", 48, {kBrown.base}, {{'-', ":"}});
}

void addVideoBooster(Content& content) {
    Sheet& sheet = content.sheet("Alert/LevelBegin/VideoProp");
    sheet.add("VideoProp/IconVideo.png", {100, 100}, thing::clapperboard(kPlum));
    sheet.add("VideoProp/Video/VideoBG.png", {156, 156}, badge(kGold));
    sheet.add("VideoProp/Video/VideoPropBG.png", {440, 440}, roundButton(kGold));
    for (int id = 1; id <= 3; ++id) {
        // The extension is passed here, while the add helpers above append it themselves.
        sheet.add(numbered("VideoProp/Video/Video", id, ".png"), {108, 108}, booster(id));
        sheet.add(numbered("VideoProp/Video/VideoProp", id, ".png"), {300, 300}, booster(id));
    }
}

void addEmblems(Content& content) {
    const Drawing emblem = seal(kGold) + inset(0.62f, symbol(sign::bolt(), kRed));
    content.skeleton(LevelSkeletons::LevelBeginShootAni).moves("*", motion::hop()).add({190, 190}, emblem);
    content.skeleton(LevelSkeletons::PlayOnShootAni).moves("*", motion::breathe()).add({190, 190}, emblem);
}

void addRaceSign(Content& content) {
    // The panel hangs 30 low to leave room for the title. On the 1080 canvas it runs from -540,
    // the lower edge, up to 480, and a banner centred on 432 reaches 517, so it overhangs the
    // panel's top by 37.
    const auto sign = [](const Tone& tone, float titleY) {
        return at({0, -30}, {560, 1020}, panel(tone, 50)) + at({0, titleY}, {600, 170}, banner(kRed));
    };
    content.picture("RaceChallenge/BoatBG.webp", {600, 1080}, sign(kCyan, 432));
    content.picture("RaceChallenge/KnightBG.webp", {600, 1110}, sign(kPlum, 433));
    content.picture("RaceChallenge/Boat.webp", {260, 240}, thing::boat(kRed));
    content.picture("RaceChallenge/Knight.webp", {240, 240},
                    symbol(sign::shield(), kBlue) + inset(0.4f, thing::crown()));

    Sheet& sheet = content.sheet("RaceChallenge/RaceRanking");
    const std::pair<std::string, Tone> plates[] = {
        {"Yellow", kYellow}, {"Pink", kCream}, {"Red", kRed}, {"Blue", kBlue}};
    for (const auto& [name, tone] : plates)
        sheet.add("RaceRanking/MessageBG" + name + ".png", {500, 146}, panel(tone, 36));
    const Tone medals[] = {kGold, kSilver, kBronze};
    // Places count from 1 and the array from 0, so place 2 takes medals[1], the silver one. The
    // loop's end must match the array's length.
    for (int place = 1; place <= 3; ++place)
        sheet.add(numbered("RaceRanking/Medal", place, ".png"), {96, 96},
                  seal(medals[place - 1]) +
                      inset(0.56f, word(std::to_string(place), {kWhite, medals[place - 1].deep})));
    sheet.digits("RaceRanking/BoatNum/", 70, {kWhite, kBrown.base});
    sheet.digits("RaceRanking/KnightNum/", 70, {kWhite, kNight.base});
    sheet.add("RaceRanking/RopeLong.png", {24, 490}, rope());
    sheet.add("RaceRanking/RopeShort.png", {24, 320}, rope());
}

void addLevelBegin(Content& content) {
    Sheet& sheet = content.sheet("Alert/LevelBegin/LevelBeginAlert");
    addBoosters(sheet);
    addCard(sheet);
    addVideoBooster(content);
    addEmblems(content);
    addRaceSign(content);
}

// Constructed during static initialisation, which is the sole use of addLevelBegin here. The
// nameless namespace lets the other files define a kFeature of their own without a clash at link
// time.
const Feature kFeature(addLevelBegin);

}
