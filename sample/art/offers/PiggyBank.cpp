/*
 * Builds the art for a coin bank in three stages; a Feature receives the building function during
 * static initialisation. Loose pictures, frames of sheets and animated skeletons all go into the
 * one Content that addPiggyBank passes on. Each stage in the table gives an empty still, a full
 * still and an opening animation, and the same helpers draw them, so that stills and animation
 * match. Positions count from the middle of a picture, with y upwards.
 */
#include "sample/art/offers/Stalls.h"
#include "store/StoreSkeletons.h"

// The piggy bank's dialog and card, its help, and its breaking.
namespace {

using namespace StoreSkeletons;

struct Stage {
    Tone tone;
    float side;
    UISpineFileID opening;
};
// The order counts: addPiggyBank numbers the stills by it, from 1, so a stage put in front would
// rename those after it.
constexpr Stage kStages[] = {
    {kPink, 680, PiggyBankOpenAniLv1}, {kPurple, 700, PiggyBankOpenAniLv2}, {kGold, 730, PiggyBankOpenAniLv3}};

Drawing piggy(const Stage& stage, bool isFull) {
    if (!isFull) return thing::piggyBank(stage.tone);
    // The coins are drawn first, so the piggy covers their lower part. They rise with its size: at
    // a side of 680 their middle is 224 above its own.
    return at({0, stage.side * 0.33f}, {250, 220}, thing::coins(2)) + thing::piggyBank(stage.tone);
}

// Open between the ears, where it has burst.
Drawing brokenPiggy(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const std::vector<Vec2> crack = {{-21, 60}, {-19, 25}, {-13, 14}, {-8, 20}, {-2, 11},
                                         {4, 19},   {9, 12},   {14, 20},  {19, 25}, {21, 60}};
        // The crack runs from left to right and the corners go on from the upper right round to
        // the upper left, so the closed outline takes in everything but the jagged notch.
        std::vector<Vec2> shell = crack;
        shell.insert(shell.end(), {{60, 60}, {60, -60}, {-60, -60}, {-60, 60}});
        canvas.clip(outline(shell), thing::piggyBank(tone));
        // The two end points at height 60 are left out, so the light rim only follows the break
        // from (-19, 25) to (19, 25).
        canvas.fill(path({crack.begin() + 1, crack.end() - 1}, 0.9f), tone.light);
    });
}

// A fairground booth: the title on an arch, along which the bulbs stand.
Drawing booth() {
    const auto arch = [](Canvas& canvas) {
        // From here hangs the sign with the discount.
        canvas.thing(box({656, 432}, 66, 90, 30), kGold, 12);
        // The ellipse reaches up to 470 + 330 = 800, just the upper edge of the 1600 high picture,
        // and is cut flat at 450. The block drawn before it hangs down to 387, so the sign covers
        // its top.
        const Shape sign = ellipse({0, 470}, 2000, 660) & above(450);
        canvas.thing(sign, kGold, 12);
        canvas.hollow(ellipse({0, 470}, 1760, 500) & above(490), kPink);
    };
    return at({0, -110}, {2080, 1260}, patterned(kPlum, sign::star())) + arch +
           at({0, -290}, {1150, 130}, groundShadow()) + at({-370, -190}, {330, 280}, thing::coins(5)) +
           at({370, -200}, {290, 250}, thing::coins(4));
}

void addDialog(Content& content) {
    content.picture("PiggyBank/AlertBG/AlertBG19.webp", {2080, 1600}, booth(), Scaled::From720);
    content.picture("PiggyBank/AlertBG/Button11.webp", {620, 220}, button(kGreen));
    content.picture("PiggyBank/AlertBG/Button14.webp", {620, 220}, button(kGrey));
    content.picture("PiggyBank/PiggyBankAlert/Progress.webp", {1400, 56}, barFill(kYellow));

    Sheet& sheet = content.sheet("PiggyBank/PiggyBankAlert/PiggyBankAlert");
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("PiggyBankAlert/" + name + ".png", size, drawing);
    };
    add("Close", {140, 140}, closeButton());
    add("Help", {140, 140}, roundButton(kBlue, sign::question()));
    // Light and Dark hold a bulb of the same size, so one can take the place of the other without
    // a jump; only the lit one has a glow round it.
    add("Light", {110, 110}, light(kYellow.light) + inset(0.55f, symbol(circle(46), lighter(kYellow))));
    add("Dark", {110, 110}, inset(0.55f, symbol(circle(46), kBronze)));
    add("DiscountBG", {260, 340},
        at({0, 120}, {20, 100}, rope()) + at({0, 146}, {40, 40}, symbol(circle(46), kBronze)) +
            at({0, -50}, {260, 240}, panel(kBlue, 50)));
    add("Edge", {140, 24}, at({25, 0}, {90, 24}, pill(kSand)));
    add("Coin", {100, 100}, thing::coin());
    add("CoinBubble", {440, 200}, bubbleWithTail(kPink, 130));
    add("Star", {70, 70}, spark());
    add("Arrow", {70, 50}, bubbleTail());
    add("ProgressBG", {1450, 96}, barTrack(kNight));
    for (int heap = 1; heap <= 3; ++heap) {
        const float side = 100 + 45.f * static_cast<float>(heap);
        add(numbered("Coins_", heap), {side, side}, thing::coins(2 * heap - 1));
    }
    sheet.digits("PiggyBankAlert/ProgressNum/", 60, {kWhite, kNight.deep});
    content.skeleton(PiggyBankLight).moves("*", motion::turn().lasting(10)).reach(0).add({860, 860}, rays());
}

void addCard(Sheet& sheet) {
    const auto card = [](const Size& size, float titleY, float coinsY) {
        return poster(kPlum, sign::star(), size, titleY, kPink) + at({0, coinsY}, {size.width - 130, 130}, tray(60));
    };
    sheet.add("PiggyBankCard/ShopBG.png", {620, 1320}, card({620, 1320}, 573, 387));
    sheet.add("PiggyBankCard/PlayOnBG.png", {540, 1140}, card({540, 1140}, 492, 326));
    sheet.add("PiggyBankCard/Coin.png", {100, 100}, thing::coin());
    sheet.digits("PiggyBankCard/CoinNum/", 88, kGoldInk);
    sheet.add("PiggyBankCard/Tag.png", {270, 230}, at({40, -17}, {184, 184}, seal(kRed)));
    sheet.add("PiggyBankCard/Bubble.png", {240, 140}, bubbleWithTail());
}

// The four steps go round clockwise, from the top.
void addHelp(Skeleton& help) {
    help.reach(0).moves("*", motion::appear().lasting(0.8f));
    const auto step = [&](const char* name, const Vec2& place, float side, const Drawing& drawing) {
        help.part(name).at(place).add({side, side}, drawing);
    };
    step("play", {0, 545}, 540, littleBoard());
    step("save", {1089, -10}, 400,
         at({0, 130}, {130, 130}, thing::coin()) + at({0, -30}, {340, 340}, thing::piggyBank()));
    step("buy", {0, -440}, 340, thing::coins(6));
    step("upgrade", {-1011, -90}, 430, thing::piggyBank(kGold));
    // Each arrow stands between two steps and points on to the next: 125 degrees lead from the top
    // down to the right, 55 from the left up to the top.
    const std::pair<Vec2, float> arrows[] = {
        {{720, 400}, 125}, {{640, -470}, 240}, {{-560, -500}, 295}, {{-720, 380}, 55}};
    for (const auto& [place, degrees] : arrows)
        help.part(numbered("arrow", static_cast<int>(degrees)))
            .at(place)
            .add({170, 170}, symbol(sign::arrow(degrees), kYellow));
}

// It swells until it bursts, and its coins come out at the top.
void addOpening(Content& content, const Stage& stage) {
    constexpr Vec2 kMiddle(0, -80);
    Skeleton& bank = content.skeleton(stage.opening).reach(0).moves("Break*", motion::still().lasting(2));
    // All three heaps use this: from nothing at 0.42, when the shell appears, past their size at
    // 0.55 and back to it at 0.65.
    const Motion spilling{.scale = {{0.42f, {0, 0}}, {0.55f, {1.15f, 1.15f}}, {0.65f, {1, 1}}}};
    bank.part("coins").at({0, 40}).moves("Break*", spilling).add({360, 330}, thing::coins(6)).at({0, 78}).in("Break*");
    // It turns visible between 0.41 and 0.42 at the very scale, 1.25 by 1.2, that the whole piggy
    // has reached by then. Change both together, or the swap will show as a jump.
    bank.part("shell")
        .at(kMiddle)
        .moves("Break*", {.scale = {{0.42f, {1.25f, 1.2f}}, {0.55f, {0.96f, 0.97f}}, {0.65f, {1, 1}}},
                          .opacity = {{0.41f, 0}, {0.42f, 1}}})
        .add({stage.side, stage.side}, brokenPiggy(stage.tone))
        .in("Break*");

    // The rocking is back at 0 by 0.4, so the piggy is upright when the shell takes over. It fades
    // only from 0.42 to 0.44, when the shell is already opaque, which leaves no gap.
    const Motion cracking{.scale = {{0.2f, {1, 1}}, {0.42f, {1.25f, 1.2f}}},
                          .rotation = {{0, 0}, {0.08f, -8}, {0.16f, 8}, {0.24f, -10}, {0.32f, 10}, {0.4f, 0}},
                          .opacity = {{0.42f, 1}, {0.44f, 0}}};
    Skeleton::Part& body = bank.part("piggy").at(kMiddle).moves("Break*", cracking);
    body.add({stage.side, stage.side}, piggy(stage, false));
    body.add({stage.side, stage.side}, piggy(stage, true)).in("*Full");
    bank.part("left").at({-340, -290}).moves("Break*", spilling).add({290, 290}, thing::coins(5)).in("Break*");
    bank.part("right").at({335, -305}).moves("Break*", spilling).add({260, 260}, thing::coins(4)).in("Break*");
}

void addPiggyBank(Content& content) {
    addDialog(content);
    addCard(content.sheet("PiggyBank/PiggyBankCard/PiggyBankCard"));
    addHelp(content.skeleton(PiggyBankHelpAni));
    int number = 0;
    for (const Stage& stage : kStages) {
        Sheet& sheet = content.sheet("PiggyBank/PiggyBankCommon/PiggyBankCommon");
        // The count goes up here and the next line uses it again, so the pairs are Piggy1_1 and
        // Piggy1_2, empty and full, then Piggy2_1 and so on.
        sheet.add(numbered("PiggyBankCommon/Piggy", ++number, "_1.png"), {stage.side, stage.side}, piggy(stage, false));
        sheet.add(numbered("PiggyBankCommon/Piggy", number, "_2.png"), {stage.side, stage.side}, piggy(stage, true));
        addOpening(content, stage);
    }
    Sheet& opened = content.sheet("PiggyBank/PiggyBankOpen/PiggyBankOpen");
    opened.add("PiggyBankOpen/Coin.png", {170, 170}, thing::coin());
    opened.digits("PiggyBankOpen/CoinNum/", 160, kGoldInk);
}

const Feature kFeature(addPiggyBank);

}
