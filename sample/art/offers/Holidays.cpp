/*
 * Draws the art of the holiday sales from a mix of tables and single calls. A few emblems are
 * built from shapes first and then used again in posters, dialogs and sheets. Poster rows give the
 * cards for the store and for play-on, Packs rows give the three packs of a buy-all sale, and a
 * Stall gives the backdrop of each sale's dialog. The feature at the foot runs the five steps on
 * one Content, and a sale's images are spread over several of them, so a new sale usually means a
 * row or a call in more than one step.
 */
#include "offers/OfferSkeletons.h"
#include "sample/art/offers/Stalls.h"

#include <optional>

// The dialogs, packs and cards of the holiday offers.
namespace {

constexpr Tone kFir = toneOf(0x1f9a5a);
constexpr Tone kWine = toneOf(0xb4243c);
// Poster measures its layout against this width. The play-on card is 540 / 630 = 0.857 as wide,
// and the parts of the poster shrink by that much.
constexpr Size kStoreCard(630, 1320);
constexpr Size kPlayOnCard(540, 1140);
constexpr Size kClose(140, 140);

Shape leafSign() { return leaf({-35, -35}, {35, 35}, 50); }

Drawing lantern() {
    return icon([](Canvas& canvas) {
        canvas.thing(line({0, -26}, {0, -44}, 3), kGold);
        // The box is 76 high and the red body in front of it 62, both round the same middle, so 7
        // of gold looks out above and below as caps.
        canvas.thing(box({0, 6}, 34, 76, 5), kGold);
        canvas.candy(ellipse({0, 6}, 84, 62), kRed);
        // Drawn last, or the red body would cover it.
        canvas.fill(ring(2, ellipse({0, 6}, 44, 60)), kGold.base);
    });
}

Drawing basket() {
    // The fruit comes first so that the wicker hides its lower part. The pumpkin's box reaches
    // down to -50, while the basket's rim lies at -70 + 80 = 10.
    return at({-60, 60}, {220, 220}, thing::pumpkin()) + at({80, 50}, {170, 170}, symbol(circle(44), kRed)) +
           at({0, -70}, {360, 200}, [](Canvas& canvas) {
               const Shape wicker = outline({{-160, 80}, {160, 80}, {120, -80}, {-120, -80}}, 10);
               canvas.thing(wicker, kWood);
               // The stripes are cut to the wicker's own shape, so they follow its slanted sides
               // and rounded corners.
               canvas.fill(wicker & stripes(8, 44, 45), faded(kWood.deep, 0.5f));
           });
}

Drawing partyPopper() {
    return icon([](Canvas& canvas) {
        // A fan, from straight up to the right.
        constexpr int kScraps = 15;
        // The scraps come before the cone, which then covers those near its mouth.
        for (int i = 0; i < kScraps; ++i) {
            // 7 and 15 share no factor, so i * 7 % 15 takes each value from 0 to 14 once. The
            // angles are thus 6 degrees apart but come in a mixed order: 0, 42, 84, 36 and so on.
            // Another number of scraps must not be a multiple of 7, or they would all point the
            // same way.
            const Placement direction = Placement::of({-10, -10}, 1, 90.0f * (i * 7 % kScraps) / kScraps);
            // The kind goes by i % 3 and the distance below by i % 5. Over 15 scraps each kind
            // lands once at each of the five distances, from 30 to 66.
            const Shape scrap = i % 3 == 0 ? star(5, 6, 0.35f, 0.5f) : i % 3 == 1 ? circle(3) : box(10, 5, 1);
            canvas.fill(placed(direction, at({0, 30.0f + 9 * (i % 5)}, turned(67.0f * i, scrap))),
                        gemTone(i % 6 + 1).light);
        }
        // The tip lies at the lower left, and the middle of the mouth almost at the origin. The
        // mouth is about 48 long, and the gold rim below, 58 long, covers it with some to spare.
        const Shape cone = outline({{-42, -42}, {-18, 16}, {16, -18}}, 5);
        canvas.thing(cone, kPurple);
        // Shrunk by 1.7 to leave the cone's border free of stripes. The bevel follows so that its
        // shading falls on the stripes too.
        canvas.fill(grown(-1.7f, cone) & stripes(6, 14, 45), faded(kYellow.base, 0.95f));
        canvas.bevel(grown(-1.7f, cone), 9);
        canvas.thing(ellipse({0, 0}, 20, 58, -45), kGold);
        canvas.hollow(ellipse({1, 1}, 12, 46, -45), kNight);
    });
}

Drawing pie() {
    return icon([](Canvas& canvas) {
        canvas.thing(outline({{-40, -8}, {40, -8}, {32, -28}, {-32, -28}}, 3), kSilver);
        // Cutting the ellipse at -10 gives the crust a flat base. It reaches 2 below the top of
        // the tin at -8, so no gap shows between them.
        canvas.thing(ellipse({0, -6}, 92, 56) & above(-10), kBronze);
        canvas.fill(repeated(3, {18, 0}, ellipse({0, 8}, 5, 13)), kBrown.base);
    });
}

// A holiday's card in the store and, where that is not just shrunk, beside the play-on dialog.
struct Poster {
    const char* folder;
    Tone tone;
    Shape sign;
    Tone plate;
    Drawing emblem;
    // In units of the store card, from its middle. drawn() does not scale it, which is why the
    // play-on card has a title height of its own.
    float titleY;
    // Under the word "Sale".
    std::optional<Vec2> sealAt = {};
    // Zero means that the holiday gets no play-on card.
    float playOnTitleY = 0;
    std::optional<Vec2> playOnSealAt = {};
    // The width of the picture, not of the card: the poster is still drawn 630 wide. At 720 it has
    // 45 free on either side.
    float width = kStoreCard.width;
    // How high the title's plate is, in parts of the width.
    float plateShare = 0.21f;

    Drawing drawn(const Size& size, float title, const std::optional<Vec2>& saleAt) const {
        // Just the emblem, the coins and the size of the seal go by this scale. At 540 wide the
        // emblem shrinks from 470 to about 403 and moves from 40 to about 34. The title and the
        // seal's place must come in the units of the target card.
        const float scale = size.width / kStoreCard.width;
        // The order is the depth: the coins overlap the emblem's foot and the seal lies over
        // everything. Without a seal a blank drawing takes its place.
        return poster(tone, sign, size, title, plate, plateShare) +
               at({0, 40 * scale}, Size(470, 470) * scale, emblem) +
               at({70 * scale, -270 * scale}, Size(360, 280) * scale, thing::coins(6)) +
               (saleAt ? at(*saleAt, Size(210, 210) * scale, seal(kRed)) : blank());
    }
};

void addPosters(Content& content) {
    // The short rows go by position, so they follow the order of the fields. The pumpkin row
    // writes {} for a missing seal to get to its play-on title. The last row names its fields, as
    // it skips the seals and the play-on title, but the names must keep the declared order as
    // well.
    const Poster posters[] = {
        {"ChristmasGift", kBlue, sign::snowflake(), kRed, snowman(), 554, Vec2(111, 277), 481, Vec2(93, 219)},
        {"ChristmasGift2", kWine, sign::snowflake(), kFir, pine(true), 552, Vec2(-203, -376)},
        {"NewYearSale", kNight, sign::star(), kRed, thing::stopwatch(), 574, Vec2(-203, -360)},
        {"LunarNewYearOffer", kWine, sign::moon(), kRed, lantern(), 571, Vec2(-163, 16), 501, Vec2(-134, -20)},
        {"ValentineOffer", kPink, sign::heart(), kRed, thing::heart(), 594, Vec2(-203, -361), 509, Vec2(-168, -325)},
        {"HalloweenOffer", kNight, sign::moon(), kPurple, thing::pumpkin(), 576, {}, 498},
        {"HarvestSale", kOrange, leafSign(), kWine, basket(), 504},
        {"ThanksgivingSale", kPlum, leafSign(), kOrange, pie(), 504, Vec2(-193, -400)},
        {.folder = "BlackFriday",
         .tone = darker(kNight),
         .sign = sign::bolt(),
         .plate = kPlum,
         .emblem = thing::gift(kPurple, kCyan),
         .titleY = 556,
         .width = 720,
         .plateShare = 0.345f},
    };
    for (const Poster& row : posters) {
        const std::string folder = row.folder;
        content.picture(folder + "/ShopCard.webp", {row.width, kStoreCard.height},
                        row.drawn(kStoreCard, row.titleY, row.sealAt));
        // Just four of the rows set this title, and the others end with the store card.
        if (row.playOnTitleY > 0)
            content.picture(folder + "/PlayOnCard.webp", kPlayOnCard,
                            row.drawn(kPlayOnCard, row.playOnTitleY, row.playOnSealAt));
    }
}

void addChristmas(Content& content) {
    Stall{kBlue, sign::snowflake(), 2220, 590, -660, kRed, {10, 632}}.addAs(content,
                                                                            "ChristmasGift/AlertBG/AlertBG27.webp");
    // 320 is counted down from the top and 180 up from the bottom, as in addBuyAllSales. On a card
    // 930 high the light sheet thus runs from 180 to 610.
    content.picture("ChristmasGift/GiftBG1.webp", {532, 930}, packCard(kRed, 320, 180));
    content.picture("ChristmasGift/GiftBG2.webp", {960, 930}, packCard(kFir, 320, 180));
    Sheet& sheet = content.sheet("ChristmasGift/ChristmasGiftAlert");
    sheet.add("ChristmasGiftAlert/Close.png", kClose, closeButton());
    // The guide's hair and its tone are kept, and red stands in for her third value.
    sheet.add("ChristmasGiftAlert/Girl.png", {590, 960}, figure({kGuide.hair, kGuide.hairTone, kRed}, Mood::Laughing));
    sheet.add("ChristmasGiftAlert/SnowMan.png", {330, 400}, snowman());
    sheet.add("ChristmasGiftAlert/AvatarBG.png", {410, 620}, card(kRed));
    Sheet& coins = content.sheet("ChristmasGift/ChristmasGiftCardCoin");
    coins.add("ChristmasGiftCardCoin/Coins1.png", {300, 250}, thing::coins(4));
    coins.add("ChristmasGiftCardCoin/Coins2.png", {360, 270}, thing::coins(6));
    coins.digits("ChristmasGiftCardCoin/CoinNum/", 96, {kWhite, kGoldInk.rim});
}

void addValentine(Content& content) {
    using namespace OfferSkeletons;
    Stall{kPurple, sign::heart(), 2340, 560, -720, kPink, {0, 600}, 1300}.addAs(
        content, "ValentineOffer/AlertBG/AlertBG29.webp");
    content.picture("ValentineOffer/AlertBG/Button27.webp", {540, 176}, button(kGreen));
    content.picture("ValentineOffer/AlertCard1.webp", {650, 990}, packCard(kPink, 405, 200));
    content.picture("ValentineOffer/AlertCard2.webp", {650, 990}, card(kRed));
    Sheet& sheet = content.sheet("ValentineOffer/ValentineOfferAlert");
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("ValentineOfferAlert/" + name + ".png", size, drawing);
    };
    add("Close", kClose, closeButton());
    add("Box1", {260, 260}, thing::gift(kWhite, kRed));
    add("Box2", {290, 290}, thing::gift(kPurple));
    add("Box3", {480, 480}, thing::gift(kPink, kWhite));
    add("Coin", {90, 90}, thing::coin());
    add("DiscountBG", {270, 250}, thing::heart());
    add("Arrow", {130, 130}, symbol(sign::arrow(90), kYellow));
    sheet.digits("ValentineOfferAlert/CoinNum/", 88, kGoldInk);

    Skeleton& lights = content.skeleton(ValentineAni).reach(0);
    // It does not swell, or it would reach the sentence above the packs.
    const Motion glimmer{.seconds = 2, .opacity = {{0, 1}, {0.5f, 0.6f}, {1, 1}}};
    // The fade-in ends at full opacity, where the glimmer begins, so one can follow the other
    // smoothly.
    lights.moves("CardLight?", glimmer).moves("CardLightIn?", {.opacity = {{0, 0}, {1, 1}}});
    lights.moves("BoxLight", motion::pulse().lasting(2));
    // "CardLight*" takes in both the glimmer and the fade-in, which therefore show the same light.
    lights.add({700, 1040}, highlight(kYellow.light, 60)).in("CardLight*");
    lights.add({520, 520}, sparkles()).in("BoxLight");
    content.skeleton(ValentineLockAni).moves("LockOpen", motion::burst()).add({130, 130}, thing::padlock());
    content.skeleton(ValentineLightAni).moves("Idle", motion::turn().lasting(10)).add({1200, 1200}, rays(kPink.light));
    // The gift has the tones of Box3 in the dialog's sheet; change them together, or the box would
    // change its look as it opens.
    Skeleton& box = content.skeleton(ValentineBoxAni).moves("Open", motion::burst().lasting(0.6f));
    box.add({620, 620}, thing::gift(kPink, kWhite));
    box.debris({90, 90}, thing::heart());
}

// The three packs of a buy-all sale, each higher than the one before.
struct Packs {
    // The path up to the number; the loop in addBuyAllSales adds 1 to 3 and the ending.
    const char* prefix;
    float width;
    float heights[3];
    // Where their sheets end, above the rewards.
    float sheetTops[3];
    Tone tones[3];
    // The rows go by position, so one that sets the foot has to name the sheet's tone as well, as
    // the Black Friday row does.
    Tone sheet = kCream;
    // Where it begins, above the price.
    float foot = 180;
};
constexpr Packs kPacks[] = {
    {"HalloweenOffer/Pack", 550, {640, 790, 975}, {340, 465, 680}, {kFir, kPurple, kOrange}},
    {"HarvestSale/Pack", 550, {700, 850, 1010}, {340, 465, 690}, {kGreen, kYellow, kRed}},
    {"BlackFriday/Pack", 540, {710, 840, 940}, {320, 450, 560}, {kBlue, kPurple, kPink}, kPlum, 166},
    {"ChristmasGift2/Pack", 560, {670, 780, 880}, {355, 470, 580}, {kBlue, kFir, kGold}},
    {"LunarNewYearOffer/AlertCard", 660, {770, 900, 1060}, {410, 520, 725}, {kOrange, kRed, kWine}},
};

void addBuyAllSales(Content& content) {
    for (const Packs& row : kPacks) {
        // The arrays count from zero and the files from one. The sheet's end is turned from a
        // height above the bottom into a depth below the top: the first Halloween pack gives 640 -
        // 340 = 300.
        for (int card = 0; card < 3; ++card) {
            content.picture(numbered(row.prefix, card + 1, ".webp"), {row.width, row.heights[card]},
                            packCard(row.tones[card], row.heights[card] - row.sheetTops[card], row.foot, row.sheet));
        }
    }
    content.picture("HalloweenOffer/DiscountBG.webp", {212, 212}, seal(kRed));
    content.picture("LunarNewYearOffer/DiscountBG.webp", {220, 220}, seal(kPurple));

    Stall{kNight, sign::moon(), 1960, 560, -720, kPurple, {0, 584}}.addAs(content,
                                                                          "HalloweenOffer/AlertBG/AlertBG41.webp");
    Stall{kOrange, leafSign(), 2100, 610, -700, kWine, {0, 641}}.addAs(content, "HarvestSale/AlertBG/AlertBG42.webp");
    Stall{darker(kNight), sign::bolt(), 2160, 510, -720, kPlum, {0, 532}}.addAs(content,
                                                                                "BlackFriday/AlertBG/AlertBG43.webp");
    Stall{kWine, sign::snowflake(), 2040, 530, -720, kFir, {6, 533}}.addAs(content,
                                                                           "ChristmasGift2/AlertBG/AlertBG45.webp");
    // The lantern hangs from the rope, at the same -940. The rope reaches down to 616 and the
    // lantern's box up to 620, so the two meet; move them together.
    Stall{kPlum,     sign::moon(), 2320,
          680,       -710,         kRed,
          {-9, 608}, 1300,         at({-940, 634}, {12, 36}, rope(kGold)) + at({-940, 480}, {280, 280}, lantern())}
        .addAs(content, "LunarNewYearOffer/AlertBG/AlertBG28.webp");
    // This sale has no sheet here, so its close button is a picture of its own.
    content.picture("ChristmasGift2/Close.webp", kClose, closeButton());

    Sheet& halloween = content.sheet("HalloweenOffer/HalloweenOfferAlert");
    Sheet& harvest = content.sheet("HarvestSale/HarvestSaleAlert");
    // Pointers, so that both rounds fill the sheets themselves and not copies held in the list.
    for (const auto& [sheet, name] : {std::pair(&halloween, std::string("HalloweenOfferAlert/")),
                                      std::pair(&harvest, std::string("HarvestSaleAlert/"))}) {
        sheet->add(name + "Close.png", kClose, closeButton());
        for (int card = 1; card <= 3; ++card)
            sheet->add(numbered(name + "Money", card, ".png"), {330, 230}, thing::coins(3 + card));
        sheet->digits(name + "CoinNum/", 92, {kWhite, kGoldInk.rim});
    }
    halloween.add("HalloweenOfferAlert/Plus.png", {70, 70}, symbol(sign::plus(), kYellow));
    halloween.add("HalloweenOfferAlert/Pumpkin.png", {300, 300}, thing::pumpkin());
    halloween.add("HalloweenOfferAlert/Tombstone.png", {220, 320}, icon({70, 100}, [](Canvas& canvas) {
                      // The circle's radius is half the width of the box and its middle lies on
                      // the box's upper edge at 16, which gives the stone a round top without a
                      // step.
                      canvas.thing(box({0, -14}, 56, 60, 4) + circle({0, 16}, 28), kGrey);
                      canvas.fill(at({0, 6}, scaled(0.3f, sign::moon())), kGrey.deep);
                  }));
    // The basket is laid out in fixed units, about 360 by 340. The icon's size tells how much room
    // that needs, and the inset then leaves a margin.
    harvest.add("HarvestSaleAlert/Basket.png", {380, 380}, inset(0.8f, icon({380, 380}, basket())));
    harvest.add("HarvestSaleAlert/Leaf.png", {170, 170}, symbol(leafSign(), kYellow));

    Sheet& friday = content.sheet("BlackFriday/BlackFridayAlert");
    friday.add("BlackFridayAlert/Close.png", kClose, closeButton());
    friday.add("BlackFridayAlert/Gift.png", {300, 300}, thing::gift(kPurple, kCyan));
    friday.add("BlackFridayAlert/DiscountBG.png", {208, 208}, seal(kPurple));
    Sheet& coins = content.sheet("BlackFriday/BlackFridayCardCoin");
    coins.add("BlackFridayCardCoin/CoinBG1.png", {280, 220}, thing::coins(4));
    coins.add("BlackFridayCardCoin/CoinBG2.png", {330, 230}, thing::coins(6));
    coins.digits("BlackFridayCardCoin/CoinNum/", 92, {kWhite, kGoldInk.rim});

    Sheet& lunar = content.sheet("LunarNewYearOffer/LunarNewYearOfferAlert");
    lunar.add("LunarNewYearOfferAlert/Close.png", kClose, closeButton());
    lunar.add("LunarNewYearOfferAlert/Plus.png", {76, 76}, symbol(sign::plus(), kYellow));
    // Two clouds that end exactly at the canvas's edges, 1100 from the middle, with 1800 left
    // empty between them.
    lunar.add("LunarNewYearOfferAlert/Snow.png", {2200, 130},
              at({-1000, 0}, {200, 130}, cloud()) + at({1000, 0}, {200, 130}, cloud()));
}

void addOneAddTwoSales(Content& content) {
    Stall{kPlum, leafSign(), 1960, 520, -740, kOrange, {0, 716}, 1000, at({0, 560}, {760, 260}, ribbon(kWine)), 196}
        .addAs(content, "ThanksgivingSale/AlertBG/AlertBG44.webp");
    Stall{kNight,
          sign::star(),
          1990,
          590,
          -780,
          kRed,
          {5, 498},
          1100,
          at({0, -706}, {400, 96}, pill(kCream)) + at({-720, 560}, {380, 380}, sparkles()) +
              at({700, 600}, {320, 320}, sparkles(kPink)),
          204}
        .addAs(content, "NewYearSale/AlertBG/AlertBG46.webp");
    // Pack1 is drawn for each of the two sales. Pack2, the plus and CardFail are drawn once, under
    // the Thanksgiving folder.
    content.picture("ThanksgivingSale/Pack1.webp", {520, 900}, card(kOrange));
    content.picture("NewYearSale/Pack1.webp", {520, 900}, card(kRed));
    content.picture("ThanksgivingSale/Pack2.webp", {520, 900}, card(kBlue));
    content.picture("ThanksgivingSale/Plus.webp", {120, 120}, symbol(sign::plus(), kYellow));
    content.picture("ThanksgivingSale/CardFail.webp", {480, 320}, thing::coins(6));
    content.sheet("ThanksgivingSale/ThanksgivingSaleCardCoin")
        .digits("ThanksgivingSaleCardCoin/CoinNum/", 80, {kWhite, kNight.deep});

    // One drawing for both sales, fitted to a slightly different size in each sheet.
    const Drawing oneAddTwo = word("1+2", {kYellow, kWine.deep});
    Sheet& thanks = content.sheet("ThanksgivingSale/ThanksgivingSaleAlert");
    thanks.add("ThanksgivingSaleAlert/Close.png", kClose, closeButton());
    thanks.add("ThanksgivingSaleAlert/OneAddTwo.png", {460, 210}, oneAddTwo);
    thanks.add("ThanksgivingSaleAlert/Money.png", {320, 260}, thing::banknotes(3));
    thanks.add("ThanksgivingSaleAlert/Food1.png", {240, 240}, thing::pumpkin());
    thanks.add("ThanksgivingSaleAlert/Food2.png", {300, 300}, pie());
    Sheet& newYear = content.sheet("NewYearSale/NewYearSaleAlert");
    newYear.add("NewYearSaleAlert/Close.png", kClose, closeButton());
    newYear.add("NewYearSaleAlert/OneAddTwo.png", {420, 190}, oneAddTwo);
    newYear.add("NewYearSaleAlert/HammerCross.png", {290, 290}, thing::reward(61));
    // The popper's box spans from -50 to 270, so it ends at the right edge and leaves the left
    // part of the image empty.
    newYear.add("NewYearSaleAlert/Ball.png", {540, 400}, at({110, 5}, {320, 320}, partyPopper()));
}

void addHolidays(Content& content) {
    addPosters(content);
    addChristmas(content);
    addValentine(content);
    addBuyAllSales(content);
    addOneAddTwoSales(content);
}

const Feature kFeature(addHolidays);

}
