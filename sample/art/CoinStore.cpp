/*
 * Draws the coin store's cards, icons, buttons and digits, the coupon countdown, and the goods
 * that a payment's result shows. addCoinStore runs the four steps, which share nothing but the
 * content they add to. Large cards become single webp pictures, while small pieces go into sheets
 * under names that start with a folder. Digit sets are given a folder name ending in a slash
 * instead of a file name.
 */
#include "sample/art/Art.h"

namespace {

constexpr Ink kAmount{kYellow, rgb(0x9a4a05)};
// The game writes an "h" behind some of them, in this yellow.
constexpr Ink kGoods{{rgb(0xfffd74), rgb(0xffea00)}, rgb(0x9a4a05)};

// Coins in ever grander holders.
Drawing pack(int size) {
    // The size counts from 1 and must not pass 6, the length of this table, since the index is not
    // checked.
    const Drawing holders[] = {
        thing::bag(),          thing::bag(kRed), thing::openChest(), thing::openChest(kBlue), thing::openChest(kPurple),
        thing::openChest(kRed)};
    // The left heap stops growing at three coins while the right one follows the size: pack 5 has
    // coins(3) on the left and coins(5) on the right.
    return at({0, 24}, {300, 300}, holders[size - 1]) + at({-110, -70}, {190, 190}, thing::coins(std::min(size, 3))) +
           at({110, -60}, {210, 210}, thing::coins(size));
}

void addCards(Content& content) {
    // The layout both tall cards share; only the tone differs. On a card reaching from -660 to 660
    // the well spans -461 to 107, and the light, from 160 to 640, stays clear above it.
    const auto tall = [](const Tone& tone) {
        return panel(tone, 56) + at({0, 400}, {560, 480}, light()) + at({0, -177}, {560, 568}, well(lighter(tone)));
    };
    content.picture("Alert/CoinStore/PackBG.webp", {620, 1320}, tall(kBlue));
    content.picture("Alert/CoinStore/PackBG2.webp", {620, 1320}, tall(kPurple));
    content.picture("Alert/CoinStore/CoinBG.webp", {480, 664}, panel(kBlue, 56));
    content.picture("Alert/CoinStore/CoinBG2.webp", {480, 664}, panel(kPurple, 56) + at({0, 100}, {420, 420}, light()));

    Sheet& lights = content.sheet("Alert/CoinStore/CoinStoreLight");
    lights.drawFor(kShared480);
    lights.add("CoinStoreLight/CoinLight.png", {420, 620}, at({0, 100}, {420, 420}, light()));
    lights.add("CoinStoreLight/Light1.png", {300, 300}, rays(kGold.base));
    lights.add("CoinStoreLight/ResultBG.png", {1180, 266}, well(kWhite));
}

void addStore(Sheet& sheet) {
    // Adds the folder and the ending, so "Coin" becomes "CoinStoreAlert/Coin.png". Digits and
    // words do not pass through here and need their full path.
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("CoinStoreAlert/" + name + ".png", size, drawing);
    };
    // Runs over exactly the sizes that pack has a holder for; icon 0, below, is drawn without one.
    for (int size = 1; size <= 6; ++size) add(numbered("PackIcon/", size), {440, 360}, pack(size));
    add("PackIcon/0", {250, 220}, thing::coins(2));
    add("PackIcon/Coin", {290, 260}, thing::coins(4));
    add("UnlimitedLives", {460, 460}, thing::reward(21));
    // The number is both the file's name and the reward that is drawn, so the two cannot drift
    // apart. Reward 21 also serves above, larger, as UnlimitedLives.
    for (int id : {21, 40, 41, 42, 60, 61, 62}) add(numbered("Rewards/", id), {146, 146}, thing::reward(id));
    add("Coin", {108, 124}, thing::coin());
    add("CoinSmall", {84, 116}, thing::coin());
    sheet.digits("CoinStoreAlert/CoinNum/", 92, kAmount);
    sheet.digits("CoinStoreAlert/RewardNum/", 72, kAmount);
    sheet.digits("CoinStoreAlert/PropNum/", 58, kGoods);

    add("ButtonLarge", {540, 176}, button(kGreen));
    // The three buttons of 410 by 170 differ only in tone, so one can take another's place without
    // moving its label.
    add("Button", {410, 170}, button(kGreen));
    add("ButtonBlue", {410, 170}, button(kBlue));
    add("ButtonGray", {410, 170}, button(kGrey));
    add("OnceTag", {340, 58}, pill(kRed));
    add("OnceTag2", {440, 66}, pill(kRed));
    add("MostPopular", {230, 230}, seal(kPurple));
    add("BestValue", {230, 230}, seal(kRed));
    add("More", {260, 260}, roundButton(kGreen, sign::plus()));
    add("Video", {90, 90}, thing::clapperboard(kPlum));
    add("Load", {60, 60}, glyph(sign::refresh(), {kWhite, kGrey.deep}));
    add("CoolTime", {70, 70}, thing::stopwatch(kSilver));
    sheet.words("CoinStoreAlert/Free/Free", {300, 84}, "Common.Free", kAmount);

    add("RemoveAdsBG", {1500, 96}, flat(faded(kShade, 0.75f), 48));
    add("RemoveAds", {84, 84}, badge(kRed, sign::off(sign::video())));
    add("Right", {150, 150}, badge(kGreen, sign::check()));
    add("Fail", {150, 150}, badge(kRed, sign::cross()));
}

void addCoupons(Content& content) {
    Sheet& sheet = content.sheet("Common/CouponCountdown");
    // The red pill, 272 wide around -144, spans -280 to -8: flush with the left end of the yellow
    // one and just short of its middle.
    sheet.add("CouponCountdown/BG.png", {560, 120}, pill(kYellow) + at({-144, 0}, {272, 120}, pill(kRed)));
    sheet.add("CouponCountdown/Clock.png", {72, 72}, thing::stopwatch(kOrange));
    sheet.add("CouponCountdown/PercentBG.png", {170, 78}, tag(kRed));
    sheet.digits("CouponCountdown/PercentNum/", 62, {kWhite, kRed.deep});
    sheet.digits("CouponCountdown/PercentNum2/", 36, {kWhite, kRed.deep});
    sheet.clockDigits("CouponCountdown/TimeNum/", 54, {rgb(0xc54a00)});
    sheet.digits("CouponCountdown/OriginNum/", 48, {kWhite, kNight.base});
    // Strokes for crossing out an old price. The picture must hold the tilted bar: 136 by 6 turned
    // by 9 degrees takes about 135 by 27, which fits into 140 by 34. A longer bar needs a higher
    // picture too.
    sheet.add("CouponCountdown/CoinLine1.png", {140, 34}, turned(-9, at({}, {136, 6}, flat(kRed.base, 3))));
    sheet.add("CouponCountdown/CoinLine2.png", {190, 44}, turned(-9, at({}, {186, 7}, flat(kRed.base, 3))));
    sheet.add("CouponCountdown/MoneyLine.png", {130, 32}, turned(-9, at({}, {126, 6}, flat(kRed.base, 3))));
    content.picture("ValentineOffer/DetailArrow.webp", {64, 44}, turned(180, bubbleTail()));
}

// What the dialog about a payment shows of the other stores' goods.
void addProducts(Content& content) {
    // The first value is the folder that the card goes to, as in "HarvestSale/CardFail.webp". The
    // cards below have paths that do not follow this pattern, so they are written out one by one.
    const std::pair<std::string, Tone> offers[] = {{"HalloweenOffer", kOrange},
                                                   {"HarvestSale", kGold},
                                                   {"BlackFriday", kNight},

                                                   {"ValentineOffer", kPink}};
    for (const auto& [folder, tone] : offers)
        content.picture(folder + "/CardFail.webp", {480, 480}, thing::gift(tone, kWhite));
    content.picture("Common/XmasNewYearCardFail.webp", {480, 480}, thing::gift(kRed));
    content.picture("GoldPass/CardFail.webp", {560, 440}, thing::ticket(kGold, sign::crown()));
    content.picture("PiggyBank/PiggyBankResult/Stage.webp", {560, 160}, pill(kPlum));
    content.picture("Merge/MergeBuyLand/Lands/PayFail101.webp", {480, 480}, house());
    content.picture("Merge/MergeBuyLand/Lands/PayFail102.webp", {480, 480}, castle());

    // The sheet that addBadges in Badges.cpp also fills.
    Sheet& sheet = content.sheet("Merge/MergePayResult/MergePayResult");
    sheet.add("MergePayResult/MoneySmall.png", {104, 96}, thing::banknote());
    sheet.digits("MergePayResult/MoneyNum/", 72, {kWhite, kGreen.deep});
    sheet.add("MergePayResult/Bubble.png", {320, 320}, halo(kIce.base));
    sheet.add("MergePayResult/Cushion.png", {300, 110}, thing::cushion(kRed));
    // One tone for each size; the loop's end and this table's length have to change together.
    const Tone diamonds[] = {kCyan, kBlue, kPurple};
    for (int size = 1; size <= 3; ++size)
        sheet.add(numbered("MergePayResult/Diamond", size, ".png"), {220, 220}, thing::diamond(diamonds[size - 1]));
}

void addCoinStore(Content& content) {
    addCards(content);
    addStore(content.sheet("Alert/CoinStore/CoinStoreAlert"));
    addCoupons(content);
    addProducts(content);
}

const Feature kFeature(addCoinStore);

}
