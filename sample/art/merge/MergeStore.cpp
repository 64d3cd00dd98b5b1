/*
 * Draws the art of the merge shop and its chest dialog, with the frames and buttons around them.
 * The feature at the foot passes one Content through three steps: the frames, largely driven by
 * two tables, then the shop, then the chest. Images are added either to a named sheet or as
 * pictures with a path of their own. The steps share nothing but that Content, and the shop's
 * sheet is fetched once and handed on to the helpers for its tabs and cards.
 */
#include "sample/art/Art.h"
#include "sample/art/SoftEdge.h"

namespace {

const std::string kFrames = "Merge/AlertBG/";

// The frame's upper edge lies so far above the middle.
struct Background {
    int number;
    Size size;
    // Counted from the middle of the picture, so it must stay below half the height.
    float top;
};
constexpr Background kBackgrounds[] = {
    {32, {1700, 1500}, 663},
    {34, {1660, 1500}, 569},
    {35, {1590, 1110}, 471},
    {40, {1530, 1230}, 444},
};

struct Button {
    int number;
    Size size;
    Tone tone;
};
constexpr Size kCardButton{420, 144};
constexpr Size kLargeButton{750, 236};
constexpr Button kButtons[] = {
    {30, kCardButton, kGrey},  {31, kCardButton, kGreen}, {32, kCardButton, kBlue},
    {33, {310, 112}, kBlue},   {37, kLargeButton, kGrey}, {38, kLargeButton, kGreen},
    {39, kLargeButton, kBlue}, {40, {600, 220}, kRed},    {41, {600, 220}, kGreen},
};

void addFrames(Content& content) {
    // The dialog wants the gap above the frame, not the distance from the middle. For number 32
    // that is 1500 / 2 - 663 = 87, and for number 34 it is 1500 / 2 - 569 = 181.
    for (const auto& [number, size, top] : kBackgrounds)
        content.picture(numbered(kFrames + "AlertBG", number, ".webp"), size, dialog(kBlue, size.height / 2 - top),
                        Scaled::From720);
    for (const auto& [number, size, tone] : kButtons)
        content.picture(numbered(kFrames + "Button", number, ".webp"), size, button(tone));
    content.picture(kFrames + "TitleBG5.webp", {900, 220}, banner(kCyan));
    content.picture(kFrames + "TitleBG6.webp", {1000, 220}, banner(kCyan));
    content.sheet("Merge/MergeConfirm/MergeConfirm").digits("MergeConfirm/CoinNum/", 104, {kWhite, kGreen.deep});
    // Later parts cover earlier ones, so the light comes before the chest it shines behind. On the
    // right, the two smaller gems stand 150 to either side of the large one at 130, with the star
    // above them.
    content.picture("Merge/ChestNotEnough/Info.webp", {1200, 640},
                    well(kIce) + at({-330, 0}, {520, 520}, light(kYellow.light)) +
                        at({-330, 0}, {380, 340}, thing::chest()) + at({130, -150}, {150, 150}, gem(1)) +
                        at({-20, -170}, {120, 120}, gem(3)) + at({280, -170}, {120, 120}, gem(4)) +
                        at({130, 180}, {190, 190}, thing::star()));
}

// The item stands in the upper half, over a plate for its level and its stock.
Drawing storeCard(const Tone& tone, const Tone& edge) {
    // On the 660 high cards the well spans from -161 to 309. That leaves a rim of 21 at the top
    // and 169 at the bottom, where the edge's tone shows as the plate.
    return panel(edge, 52) + at({0, 74}, {440, 470}, well(tone, 40)) + at({0, 150}, {380, 300}, light(kWhite.base));
}

void addTabs(Sheet& sheet) {
    // The panel is larger than its canvas and pushed left: it spans -310 to 190 across and -900 to
    // 900 upwards, while the canvas ends at 190 and 810. Just its straight right edge is seen, and
    // the rounded corners are cut off.
    sheet.add("MergeShop/TypeBG.png", {380, 1620}, at({-60, 0}, {500, 1800}, panel(kWood, 20)));
    // One tone for each page. The pages count from one, as the file names do, hence the index page
    // - 1; another page needs another tone.
    const Tone tones[] = {kOrange, kGreen, kCyan};
    for (int page = 1; page <= 3; ++page) {
        sheet.add(numbered("MergeShop/TypePage", page, "_1.png"), {300, 296}, card(tones[page - 1]));
        sheet.add(numbered("MergeShop/TypePage", page, "_2.png"), {270, 266}, well(kBrown));
    }
    // Each of the three item images is shifted within its canvas by its own amount. The notes
    // below, 190 high and moved down by 28, end 2 above the lower edge and leave 58 free at the
    // top.
    sheet.add("MergeShop/TypeItem_Box.png", {210, 216}, at({0, 12}, {210, 190}, thing::chest()));
    sheet.add("MergeShop/TypeItem_Item.png", {200, 212}, at({0, 6}, {200, 200}, thing::flower()));
    sheet.add("MergeShop/TypeItem_Money.png", {220, 250}, at({0, -28}, {220, 190}, thing::banknotes(3)));
}

void addCards(Sheet& sheet) {
    const Size size{480, 660};
    sheet.add("MergeShop/CardNormal.png", size, storeCard(kSand, kCream));
    sheet.add("MergeShop/CardPurple.png", size, storeCard(lighter(kPurple), kPurple));
    sheet.add("MergeShop/CardGold.png", size, storeCard(kYellow, kGold));
    sheet.add("MergeShop/IconHelp.png", {100, 100}, roundButton(kBlue, sign::info()));
    // Shifted by half the spare width: the notes touch the right edge and leave 30 free on the
    // left.
    sheet.add("MergeShop/ItemMoney.png", {330, 250}, at({15, 0}, {300, 250}, thing::banknotes(4)));
    sheet.add("MergeShop/RemainPurple.png", {320, 84}, pill(kPurple));
    sheet.add("MergeShop/RemainRed.png", {320, 84}, pill(kRed));
    sheet.add("MergeShop/RemainGray.png", {320, 84}, pill(kGrey));
    sheet.digits("MergeShop/MoneyNum/", 68, {kWhite, kGreen.deep});
    sheet.digits("MergeShop/ItemBrownNum/", 66, {kWhite, kBrown.deep});
    sheet.digits("MergeShop/ItemPurpleNum/", 66, {kWhite, kPurple.deep});
    // The key 'd' is drawn as a dot here and in LevelNum2.
    sheet.digits("MergeShop/LevelNum/", 50, {kBrown}, {{'d', "."}});
    sheet.digits("MergeShop/LevelNum2/", 50, {kPlum}, {{'d', "."}});
    sheet.clockDigits("MergeShop/CardTimeNum/", 62, {kWhite, kGrey.deep});
}

void addStore(Content& content) {
    Sheet& sheet = content.sheet("Merge/MergeShop/MergeShop");
    addTabs(sheet);
    addCards(sheet);
    sheet.add("MergeShop/RefreshBG.png", {1070, 132}, panel(kCream, 60));
    sheet.add("MergeShop/RefreshIcon.png", {62, 62}, glyph(sign::refresh(), {kWhite, kBlue.deep}));
    sheet.add("MergeShop/NoNet.png", {76, 76}, badge(kRed, sign::exclamation()));
    sheet.clockDigits("MergeShop/RefreshTimeNum/", 56, {kBrown});
    sheet.digits("MergeShop/RefreshCoinNum/", 46, {kWhite, kBlue.deep});
}

void addChest(Content& content) {
    // The size of the whole list. MaskUp and MaskDown redraw it at full size and keep a thin
    // slice, so a change here moves both.
    constexpr Size kList{1521, 647};
    Sheet& sheet = content.sheet("Merge/MergeChest/MergeChest");
    sheet.add("MergeChest/Selected.png", {316, 300}, card(kYellow));
    sheet.add("MergeChest/NotSelected.png", {280, 266}, well());
    // The finished symbol is turned here, not its shape, so its shading turns with it.
    sheet.add("MergeChest/Arrow.png", {70, 70}, turned(90, symbol(sign::arrow(), kOrange)));
    sheet.add("MergeChest/Pattern.png", {70, 70}, thing::flower());
    sheet.add("MergeChest/TitleBG.png", {669, 107}, pill(kPurple));
    sheet.add("MergeChest/ItemBG.png", {220, 220}, well());
    // The masks repeat a cream panel 157 wide, as Panel.webp is, in the middle of a narrower
    // canvas. 20.5 is cut off at each side, so the outline stays out of sight.
    sheet.add("MergeChest/ItemMask1.png", {116, 250}, softEdge({1, 0}, at({}, {157, 356}, panel(kCream))));
    sheet.add("MergeChest/ItemMask2.png", {116, 300}, softEdge({1, 0}, at({}, {157, 416}, panel(kCream))));
    // The list is 647 high and its middle lies 305 below the mask's, so these 12 rows show what is
    // 299 to 311 above that middle, just under the upper edge at 323.5. MaskDown takes the rows
    // from 312 to 260 below it in the same way.
    sheet.add("MergeChest/MaskUp.png", {1450, 12}, softEdge({0, 1}, at({0, -305}, kList, well())));
    sheet.add("MergeChest/MaskDown.png", {1450, 52}, softEdge({0, -1}, at({0, 286}, kList, well())));
    sheet.digits("MergeChest/RewardNum/", 56, {kWhite, kBrown.deep});
    sheet.digits("MergeChest/ProbNum/", 54, {kWhite, kPurple.deep});

    sheet.add("MergeChest/IconCoin.png", {136, 136}, thing::coin());
    sheet.add("MergeChest/IconMoney.png", {156, 140}, thing::banknote());
    sheet.add("MergeChest/IconAD.png", {136, 136}, thing::clapperboard(kPlum));
    sheet.add("MergeChest/IconClock.png", {116, 116}, thing::stopwatch(kSilver));
    sheet.add("MergeChest/IconLoading.png", {96, 96}, glyph(sign::refresh(), {kWhite, kGrey.deep}));
    sheet.digits("MergeChest/CoinNum/", 112, {kWhite, kGreen.deep});
    sheet.clockDigits("MergeChest/TimeNum/", 104, {kWhite, kGrey.deep});

    content.picture("Merge/MergeChest/PanelBG.webp", {183, 522}, well());
    content.picture("Merge/MergeChest/Panel.webp", {157, 409}, panel(kCream));
    content.picture("Merge/MergeChest/Discount.webp", {200, 200}, seal(kRed));
}

const Feature kFeature([](Content& content) {
    addFrames(content);
    addStore(content);
    addChest(content);
});

}
