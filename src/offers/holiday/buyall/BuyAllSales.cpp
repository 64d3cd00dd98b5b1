/*
 * Holds the looks of five buy-all sales, a pack skin and a dialog skin for each. A dialog skin
 * leads to its packs through a function pointer, pack<...>, which creates the class bound to the
 * matching pack skin. The pack skins are compile-time constants, while the dialog skins hold
 * vectors and are plain const objects. Frames that a pack draws have to be in the sheets of its
 * dialog's skin, because the pack itself loads only single files and skeletons.
 */
#include "offers/holiday/buyall/BuyAllSales.h"
#include "merge/view/MergeItemSheets.h"
#include "ui/animation/SharedSkeletons.h"

namespace {

using Pack = HolidaySaleBuyAllPackBase;
using Sale = HolidaySaleBuyAllAlertBase;

// Gives the skinned pack classes one common signature. Their own create() is a template that
// returns the derived type, so its address would not fit the Pack* function pointer in the
// dialog's skin.
template <class SkinnedPack> Pack* pack(IAPProduct* product, Pack::CardType type, bool showAvatar) {
    return SkinnedPack::create(product, type, showAvatar);
}

// The five dialogs share this one hint, whatever holiday the key mentions, so new words under it
// show in all of them.
constexpr const char* kHintKey = "LunarNewYear.Hint.Alert";
constexpr TextStyle::Shadow kBlackShadow{Color4::Black, {2, -2}};
// Shared by the Halloween, Harvest and Christmas packs, which also take kDarkRed as the edge of
// their discount. Its ending makes it a picture file and not a frame, so it needs no sheet.
constexpr const char* kRedBadge = "HalloweenOffer/DiscountBG.webp";
constexpr Color4 kDarkRed(156, 0, 0);

// The default for the word under the percentage. It goes with a percentY of 33 in the skins below.
constexpr DiscountStyle::Line kLargeWord{.size = 69, .at = {2, -25}};
// Black Friday and Christmas use this one, 5 lower than the large word, together with a percentY
// of 30.
constexpr DiscountStyle::Line kSmallWord{.size = 67, .at = {2, -30}};
// Of the words on a pack's badge, what differs between the holidays.
struct Discount {
    Color4 edge;
    // Only the height varies; the percentage keeps its x of -3 and its size of 69.
    float percentY;
    DiscountStyle::Line word = kLargeWord;
    // 0, but -3 for Zht. Halloween turns the two round with Fit(-3, Zht(0)).
    Fit chineseWordY = Fit(0, Zht(-3));

    // Implicit, so that a skin can assign a Discount straight to its DiscountStyle field, and
    // constexpr, so that the pack skin around it can stay a compile-time constant. The Lunar New
    // Year pack does without it and takes kPurpleDiscount.
    constexpr operator DiscountStyle() const {
        // The ink has size 0 because the lines bring their own sizes, such as 69 for the
        // percentage.
        return {.ink = edged(0, edge, 6, {2, -2}),
                .rotation = -10,
                .percent = {.size = 69, .at = {-3, percentY}},
                .word = word,
                .chinese = {.at = {0, 5}, .size = 103, .wordSize = Fit(84, Zht(86)), .wordY = chineseWordY}};
    }
};

// Where the amount stands on the picture of the coins. These are offsets on that picture and not
// on the pack, so moving the coins takes the number along.
constexpr Vec2 kOnMoney(-2, -23.5f);
// For the picture with the smaller heap, which the left packs of Black Friday, Christmas and Lunar
// New Year show.
constexpr Vec2 kOnFewCoins(10, -23.5f);
constexpr Vec2 kOnManyCoins(0, -23.5f);

}

// The card's number and ".webp" are added to the picture's name, so the right pack loads
// "HalloweenOffer/Pack3.webp". Rewards fill two columns, at x -106 and -106 + 239 = 133, and each
// further row is 123 lower: in the left pack the first is at 269 and the second at 146. When the
// avatar is shown, the right pack's coins rise from 753 to 812 and its rewards sink from 523 to
// 500, which makes room between them for the two previews at 626.
constexpr Pack::Skin BuyAllSkins::kHalloweenPack{
    .picture = "HalloweenOffer/Pack",
    .goods = {{.coins = {"HalloweenOfferAlert/Money1.png", {-5.5f, 471.5f}}, .amountAt = kOnMoney, .rewardsY = 269},
              {.coins = {"HalloweenOfferAlert/Money2.png", {-3, 616.5f}}, .amountAt = kOnMoney, .rewardsY = 392},
              {.coins = {"HalloweenOfferAlert/Money3.png", {-1, 753}}, .amountAt = kOnMoney, .rewardsY = 523}},
    .amountDigits = "HalloweenOfferAlert/CoinNum/",
    .rewardsX = -106,
    .rewardsStep = {239, -123},
    .badge = {kRedBadge, {68, -89}},
    .discount = Discount{.edge = kDarkRed, .percentY = 33, .chineseWordY = Fit(-3, Zht(0))},
    .priceY = 100,
    .avatar = {{.coinsY = 812,
                .rewardsY = 500,
                .picture = {.file = SharedSkeletons::AvatarAni12, .at = {120, 626}, .scale = 0.36f},
                .frame = {.file = SharedSkeletons::FrameAni9, .at = {-120, 626}, .scale = 0.33f},
                .plus = {"HalloweenOfferAlert/Plus.png", {0, 621}}}},
};
// In a Fit the first number holds for the languages that are not named: the title has size 112,
// but 83 for Ru, and 100 for the whole group Cjk | Vi. The one sheet has to cover the close
// button, both ornaments, the packs' money, their digits and the plus of the avatar. The block's
// inset of 200 on x is the largest of the five sales. The packs stand on a common lower edge at
// -582, about 570 apart.
const Sale::Skin BuyAllSkins::kHalloween{
    .look = {.holiday = HolidaySaleType::Halloween,
             .payScene = TAPayScene::Halloween,
             .background = {"HalloweenOffer/AlertBG/AlertBG41.webp", {-1, 29.5f}},
             .sheets = {"HalloweenOffer/HalloweenOfferAlert"},
             .close = {.frame = "HalloweenOfferAlert/Close.png", .box = kCloseBox, .at = {926.5f, 396}},
             .title = {.key = "Halloween.Title",
                       .style = {.size = Fit(112, Ru(83), Pt(89), Es(105), (Cjk | Vi)(100), De(101), Tr(85), Th(108)),
                                 .gradient = {{255, 251, 0}, {249, 255, 159}},
                                 .outline = {{161, 0, 0}, 7},
                                 .shadow = {{138, 23, 0}, {4, -4}}},
                       .at = {0, 620}},
             .hint = {.key = kHintKey,
                      .style = {.size = Fit(54, It(49), Vi(51), Th(57)),
                                .outline = {{33, 44, 155}, 5},
                                .shadow = kBlackShadow},
                      .at = {0, Fit(452, Zh(436), Zht(432), (De | Th)(442), It(450), (Ja | Ko | Vi)(440))}},
             .countdown = CountdownType::Halloween,
             .countdownAt = {0, 515},
             .ornaments = {{"HalloweenOfferAlert/Pumpkin.png", {-956.5f, -461.5f}},
                           {"HalloweenOfferAlert/Tombstone.png", {920.5f, -416}}},
             .block = {.inset = {200, 0}, .extra = 20}},
    .pack = pack<HalloweenOfferPack>,
    .packsX = {-571, -0.5f, 569.5f},
    .packsY = -582,
    .buyAllY = -680.5f,
};

// Has the reward columns of the Halloween pack, but no avatar. The right pack therefore keeps its
// coins at 806 and its rewards at 623 even when the dialog asks for the avatar to be shown.
constexpr Pack::Skin BuyAllSkins::kHarvestPack{
    .picture = "HarvestSale/Pack",
    .goods = {{.coins = {"HarvestSaleAlert/Money1.png", {-13, 473.5f}}, .amountAt = kOnMoney, .rewardsY = 269},
              {.coins = {"HarvestSaleAlert/Money2.png", {-2.5f, 617.5f}}, .amountAt = kOnMoney, .rewardsY = 392},
              {.coins = {"HarvestSaleAlert/Money3.png", {5.5f, 806}}, .amountAt = kOnMoney, .rewardsY = 623}},
    .amountDigits = "HarvestSaleAlert/CoinNum/",
    .rewardsX = -106,
    .rewardsStep = {239, -123},
    .badge = {kRedBadge, {78, -143}},
    .discount = Discount{.edge = kDarkRed, .percentY = 33},
    .priceY = 101,
};
// Besides its own sheet it lists two sheets of merge items, which the other four skins do not. The
// packs are spaced evenly around the middle one: from -575 to -1 and from -1 to 573 it is 574 both
// times. Its countdown type, SeasonSale, is also that of the Lunar New Year sale, so the type
// alone does not tell the two apart.
const Sale::Skin BuyAllSkins::kHarvest{
    .look = {.holiday = HolidaySaleType::Harvest,
             .payScene = TAPayScene::HarvestSale,
             .background = {"HarvestSale/AlertBG/AlertBG42.webp", {-0.5f, 1.5f}},
             .sheets = {"HarvestSale/HarvestSaleAlert", kMergeItemSheet1, kMergeItemSheet2},
             .close = {.frame = "HarvestSaleAlert/Close.png", .at = {1014.5f, 549.5f}},
             .title = {.key = "Harvest.Title",
                       .style = {.size = Fit(114, Ru(84), Pt(94), Es(97), Cjk(100), De(104), It(89), (Fr | Id)(99),
                                             Vi(81), Th(101)),
                                 .gradient = {{253, 255, 118}, {255, 228, 0}},
                                 .outline = {{174, 0, 82}, 7},
                                 .shadow = {{158, 0, 74}, {4, -4}}},
                       .at = {0,
                              Fit(649, (Pt | Es | It | Fr)(645), (Zh | Ko)(657), (Zht | Ja)(652), Vi(653), Th(659))}},
             .hint = {.key = kHintKey,
                      .style = {.size = Fit(58, Ru(55), It(52), Vi(56), Th(62)),
                                .outline = {{73, 10, 82}, 5},
                                .shadow = kBlackShadow},
                      .at = {0, Fit(461, (Zh | De | Vi)(451), Zht(446), It(459), (Ja | Ko)(455), Th(453))}},
             .countdown = CountdownType::SeasonSale,
             .countdownAt = {0, 541},
             .ornaments = {{"HarvestSaleAlert/Basket.png", {-958.5f, -459}},
                           {"HarvestSaleAlert/Leaf.png", {756, -610.5f}}},
             .block = {.extra = 20}},
    .pack = pack<HarvestSalePack>,
    .packsX = {-575, -1, 573},
    .packsY = -584,
    .buyAllY = -680.5f,
};

// The middle and right packs share one picture of coins, enlarged to 1.02 in the right one. Since
// amountScalesWithCoins is off, the number on it is scaled by 1 / 1.02, about 0.98, and ends up as
// large as in the middle pack.
constexpr Pack::Skin BuyAllSkins::kBlackFridayPack{
    .picture = "BlackFriday/Pack",
    .goods = {{.coins = {"BlackFridayCardCoin/CoinBG1.png", {-7.5f, 461.5f}}, .amountAt = kOnFewCoins, .rewardsY = 243},
              {.coins = {"BlackFridayCardCoin/CoinBG2.png", {1, 588.5f}}, .amountAt = kOnManyCoins, .rewardsY = 374},
              {.coins = {"BlackFridayCardCoin/CoinBG2.png", {-3.5f, 679}},
               .amountAt = kOnManyCoins,
               .rewardsY = 490,
               .coinsScale = 1.02f}},
    .amountDigits = "BlackFridayCardCoin/CoinNum/",
    .rewardsX = -96,
    .rewardsStep = {223, -128},
    .ink = ChristmasGiftRewardNode::Ink::BlackFriday,
    .badge = {"BlackFridayAlert/DiscountBG.png", {130, -126}},
    .discount = Discount{.edge = {78, 1, 141}, .percentY = 30, .word = kSmallWord},
    .priceY = 84,
};
// Needs two sheets: BlackFridayAlert for the close button, the gift and the packs' badge, and
// BlackFridayCardCoin for their coins and digits. The hint stands left of the middle, and its x
// depends on the language too: -238 by default, -270 for Es.
const Sale::Skin BuyAllSkins::kBlackFriday{
    .look = {.holiday = HolidaySaleType::BlackFriday,
             .payScene = TAPayScene::BlackFriday,
             .background = {"BlackFriday/AlertBG/AlertBG43.webp", {0, 27}},
             .sheets = {"BlackFriday/BlackFridayAlert", "BlackFriday/BlackFridayCardCoin"},
             .close = {.frame = "BlackFridayAlert/Close.png", .at = {1044.5f, 472.5f}},
             .title = {.key = "BlackFriday.Title",
                       .style = edged(Fit(117, (Chinese | Ko | Vi)(112), Ja(108)), {0, 162, 255}, 6, {0, -4}),
                       .at = {0, Fit(565, (Zht | Ja | Vi | Th)(556))}},
             .hint = {.key = kHintKey,
                      .style = {.size = Fit(58, (Ru | It | Id)(55), Th(61)), .outline = {{86, 0, 0}, 5}},
                      .at = {Fit(-238, Ru(-258), (Pt | It | Tr)(-260), Es(-270), Fr(-248), Id(-265)), 346}},
             .countdown = CountdownType::BlackFriday,
             .countdownAt = {0, 445.5f},
             .ornaments = {{"BlackFridayAlert/Gift.png", {967, -493.5f}}},
             .block = {.inset = {50, 50}, .extra = 30}},
    .pack = pack<BlackFridayPack>,
    .packsX = {-560.5f, -2.5f, 556.5f},
    .packsY = -575,
    .buyAllY = -680.5f,
};

// Borrows the coins and digits of Black Friday, so a change to those frames shows in both sales.
// Only the heights, the reward grid, the ink and the badge are its own. As there, the right pack's
// coins are enlarged to 1.02 and the number on them is not.
constexpr Pack::Skin BuyAllSkins::kChristmasPack{
    .picture = "ChristmasGift2/Pack",
    .goods = {{.coins = {"BlackFridayCardCoin/CoinBG1.png", {-10.5f, 502.5f}},
               .amountAt = kOnFewCoins,
               .rewardsY = 280},
              {.coins = {"BlackFridayCardCoin/CoinBG2.png", {11, 602.5f}}, .amountAt = kOnManyCoins, .rewardsY = 396},
              {.coins = {"BlackFridayCardCoin/CoinBG2.png", {4, 699}},
               .amountAt = kOnManyCoins,
               .rewardsY = 510,
               .coinsScale = 1.02f}},
    .amountDigits = "BlackFridayCardCoin/CoinNum/",
    .rewardsX = -99,
    .rewardsStep = {238, -123},
    .ink = ChristmasGiftRewardNode::Ink::SecondChristmas,
    .badge = {kRedBadge, {106, -84}},
    .discount = Discount{.edge = kDarkRed, .percentY = 30, .word = kSmallWord},
    .priceY = 105.5f,
};
// Shares its holiday type and title key with ChristmasGiftAlert; the pay scene and the countdown
// type are what set the two apart. Its only sheet is the one with the borrowed coins, so the close
// button has to be a picture file. There are no ornaments.
const Sale::Skin BuyAllSkins::kChristmas{
    .look = {.holiday = HolidaySaleType::Christmas,
             .payScene = TAPayScene::SecondChristmasGift,
             .background = {"ChristmasGift2/AlertBG/AlertBG45.webp", {-6.5f, 28}},
             .sheets = {"BlackFriday/BlackFridayCardCoin"},
             .close = {.picture = "ChristmasGift2/Close.webp", .at = {979.5f, 503.6f}},
             .closeAnchor = {0.5f, 0.4f},
             .title = {.key = "ChristmasGift.Title",
                       .style = {.size = Fit(119, Ru(105), Cjk(108), Vi(96), Th(116)),
                                 .gradient = {{252, 255, 16}, {255, 204, 0}},
                                 .outline = {{150, 43, 1}, 6},
                                 .shadow = {{150, 43, 1}, {0, -3}}},
                       .at = {0, Fit(564, Ru(550), (Pt | Es | It | Tr | Id)(559), (Zh | Ko)(561), (Zht | Ja)(555),
                                     De(552), Vi(557))}},
             .hint = {.key = kHintKey,
                      .style = {.size = Fit(56, Th(59)), .outline = {{86, 0, 0}, 5}},
                      .at = {0, Fit(362, (Ru | Es)(367), (Zh | De | Ko)(359), (Zht | Ja)(356), It(365), (Vi | Th)(354),
                                    Id(360))}},
             .countdown = CountdownType::SecondChristmasGift,
             .countdownAt = {-4, 442},
             .block = {.inset = {40, 40}, .extra = 30}},
    .pack = pack<ChristmasGiftPack2>,
    .packsX = {-587.5f, -2.5f, 583},
    .packsY = -581,
    .buyAllY = -674.5f,
};

// Differs from the other packs in two switches. With amountScalesWithCoins the number grows to
// 1.05 along with the coins instead of keeping its size. With a priceFont the price is written on
// the pack itself, and no price button is made. Rewards stand at x -130 and 156, in rows 130
// apart. For the avatar the right pack's coins rise from 843.3 to 884.3 and its rewards sink from
// 568 to 515.
constexpr Pack::Skin BuyAllSkins::kLunarNewYearPack{
    .picture = "LunarNewYearOffer/AlertCard",
    .goods = {{.coins = {"ChristmasGiftCardCoin/Coins1.png", {-12.5f, 576.5f}},
               .amountAt = kOnFewCoins,
               .rewardsY = 322.5f,
               .coinsScale = 1.05f},
              {.coins = {"ChristmasGiftCardCoin/Coins2.png", {-3, 704.5f}},
               .amountAt = {0.5f, -30.5f},
               .rewardsY = 435.5f,
               .coinsScale = 1.05f},
              {.coins = {"ChristmasGiftCardCoin/Coins2.png", {-3, 843.3f}},
               .amountAt = {0.5f, -30.5f},
               .rewardsY = 568,
               .coinsScale = 1.05f}},
    .amountDigits = "ChristmasGiftCardCoin/CoinNum/",
    .amountScalesWithCoins = true,
    .rewardsX = -130,
    .rewardsStep = {286, -130},
    .badge = {"LunarNewYearOffer/DiscountBG.webp", {108, -102}},
    .discount = kPurpleDiscount,
    .priceY = 106.5f,
    .priceFont = "BMFont/LunarNewYearFont.fnt",
    .avatar = {{.coinsY = 884.3f,
                .rewardsY = 515,
                .picture = {.file = SharedSkeletons::AvatarAni10, .at = {131, 660}, .scale = 0.41f},
                .frame = {.file = SharedSkeletons::FrameAni7, .at = {-147.5f, 663.5f}, .scale = 0.38f},
                .plus = {"LunarNewYearOfferAlert/Plus.png", {-6.5f, 654}}}},
};
// The holiday here is more than a label: the dialog's init compares it with LunarNewYear to take
// the separate Lunar New Year offer, where the other four skins must match the type of the
// rotating sale. The second sheet, which ChristmasGiftAlert also loads, holds the coins and digits
// of the packs. These stand 697 apart, the widest spacing of the five.
const Sale::Skin BuyAllSkins::kLunarNewYear{
    .look = {.holiday = HolidaySaleType::LunarNewYear,
             .payScene = TAPayScene::LunarNewYear,
             .background = {"LunarNewYearOffer/AlertBG/AlertBG28.webp", {6, 17}},
             .sheets = {"LunarNewYearOffer/LunarNewYearOfferAlert", "ChristmasGift/ChristmasGiftCardCoin"},
             .close = {.frame = "LunarNewYearOfferAlert/Close.png", .at = {1123.5f, 650.5f}},
             .title = {.key = "LunarNewYear.Title",
                       .style = {.size = Fit(136, (Ru | Zht | Ja | Tr)(120), (Zh | Ko)(115), Vi(105)),
                                 .gradient = {{246, 255, 110}, {255, 174, 0}},
                                 .outline = {{175, 78, 0}, 7},
                                 .shadow = {Color4::Black, {4, -4}}},
                       .at = {-3.5f, Fit(633, (Ru | Tr)(645), (Zh | Ko)(639), Vi(637), Th(628))}},
             .hint = {.key = kHintKey,
                      .style = {.size = Fit(65, Chinese(63), Th(70)),
                                .gradient = {{255, 252, 166}, {255, 215, 26}},
                                .outline = {{20, 0, 74}, 5},
                                .shadow = {{20, 0, 74}, {2, -2}}},
                      .at = {Fit(-323.5f, Ru(-314), It(-305), Id(-310)), 433}},
             .countdown = CountdownType::SeasonSale,
             .countdownAt = {0, 516.5f},
             .ornaments = {{"LunarNewYearOfferAlert/Snow.png", {11.5f, -560}}},
             .block = {.extra = 20}},
    .pack = pack<LunarNewYearOfferPack>,
    .packsX = {-698, -1, 696},
    .packsY = -572,
    .buyAllY = -677.5f,
};
