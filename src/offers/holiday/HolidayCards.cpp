/*
 * Holds the constants that turn the one `HolidayCard` into a card for each holiday. A skin names
 * no offer but a function that looks it up, so the lookup runs when `HolidayCard::init` asks, for
 * the user of that moment. The offers come from two kinds of source: a holiday's own yearly offer,
 * or a sale that several holidays share and that counts only while its type matches. Changing a
 * shared ink, size or rotation changes all the skins that use it.
 */
#include "offers/holiday/HolidayCards.h"

#include "data/DataManager.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"

namespace {

// Takes a getter of `HolidaySale` as a template argument, so each use is a plain function that
// fits `Skin::offer` and needs no stored state. The holiday isn't checked here, because such a
// getter belongs to one holiday alone.
template <auto kOffer> HolidayOffer* yearly() { return (DataManager::currentUser()->getHolidaySale()->*kOffer)(); }

// Both shared sales convert to `RotatingSale`, which is why one template does for them. While the
// buy-all sale has the type Harvest, `kHarvest.offer()` gives the sale and `kHalloween.offer()`
// gives null, so a Halloween card fails in its `init`.
template <auto kSale, HolidaySaleType kHoliday> HolidayOffer* serving() {
    RotatingSale* sale = (DataManager::currentUser()->getHolidaySale()->*kSale)();
    return sale->getType() == kHoliday ? sale : nullptr;
}
// Four skins ask this same sale: the second Christmas, Halloween, Harvest and Black Friday. It has
// one type at a time, so at most one of the four finds an offer.
template <HolidaySaleType kHoliday> constexpr auto kBuyAll = serving<&HolidaySale::getHolidaySaleBuyAll, kHoliday>;
// New Year and Thanksgiving share this sale in the same way, and so can't both find an offer at
// once.
template <HolidaySaleType kHoliday> constexpr auto kOneAddTwo =
    serving<&HolidaySale::getHolidaySaleOneAddTwo, kHoliday>;

// Used by the titles of the first Christmas and the Lunar New Year, and by the word "Sale" through
// `kSale`.
constexpr TextStyle::Gradient kAmber{{255, 253, 105}, {255, 162, 0}};
// Used by the titles of the second Christmas and New Year.
constexpr TextStyle::Gradient kLemon{{252, 255, 16}, {255, 204, 0}};

// The word "Sale", which stands in the lower left corner of most cards.
constexpr TextStyle kSale{.gradient = kAmber, .outline = {{165, 6, 32}, 6}, .shadow = {{165, 6, 32}, {0, -2}}};
// The second Christmas, New Year, Valentine and Thanksgiving take this together with `kSale` and
// the two sizes below. The first Christmas and the Lunar New Year turn the word by angles of their
// own.
constexpr float kSaleRotation = -10;
constexpr Fit kStoreSaleSize(65, (Fr | Th)(60), Id(55));
constexpr Fit kPlayOnSaleSize(54, (Fr | Th)(51), Id(45));
// Heights count upwards from the middle, so taking away moves the word down. For -376 the result
// is -379 in Zht and Ja, -378 in Vi, -377 in Id and -376 elsewhere.
constexpr Fit storeSaleY(float y) { return Fit(y, (Zht | Ja)(y - 3), Vi(y - 2), Id(y - 1)); }
// The smaller card needs smaller steps: -320.5 becomes -322 in Zht and Ja, and the other languages
// keep the number as it is.
constexpr Fit playOnSaleY(float y) { return Fit(y, (Zht | Ja)(y - 1.5f)); }

// Of a store's picture beside the play-on dialog.
constexpr float kShrunk = 0.85f;

}

// Each card comes in two sizes, and its places count from the middle. What hangs from it on a rope, beside the play-on
// dialog, is the tag that tells of free moves.
constexpr HolidayCard::Skin CardSkins::kChristmas{
    .offer = yearly<&HolidaySale::getChristmasOffer>,
    .title = "ChristmasGift.Title.Card",
    .titleInk = {.gradient = kAmber, .outline = {{175, 13, 39}, 6}, .shadow = {{175, 13, 39}, {0, -3}}},
    .saleInk = {.gradient = {{253, 255, 53}, {255, 192, 0}}, .outline = {{166, 16, 16}, 6}},
    .saleRotation = 9,
    .countdown = CountdownType::ChristmasGiftCard,
    .inStore = {.picture = "ChristmasGift/ShopCard.webp",
                .titleSize = Fit(66, Ru(41), Chinese(62), De(61), (Ja | Ko)(63), Vi(51)),
                .titleAt = {2.5f, Fit(554, Zht(552), Th(550))},
                .saleSize = Fit(60, (Zh | Ko)(57), It(52), Fr(47), (Zht | Ja)(58), Vi(54), Th(48), Id(45)),
                .saleAt = {Fit(111, (Zht | It | Fr | Ja | Th)(115), Vi(114), Id(116)),
                           Fit(277, Zht(273), Ja(274), Vi(275), Fr(276))},
                .countdownAt = {1, 479},
                .buttonAt = {1, -536}},
    .atPlayOn = {.picture = "ChristmasGift/PlayOnCard.webp",
                 .titleSize = Fit(53, Ru(33), De(51), Vi(42)),
                 .titleAt = {2.5f, Fit(481, (Zht | Ja)(480), Th(476))},
                 .saleSize = Fit(48, It(43), Fr(38), Vi(45), Th(41), Id(37)),
                 .saleAt = {Fit(93, (Fr | Vi | Th | Id)(95)), Fit(219, (Zht | Ja)(217))},
                 .countdownAt = {1, 418},
                 .countdownScale = 0.81f,
                 .buttonAt = {0, -443.5f}},
    .tagAt = {244.7f, 403},
    .ropeAt = {214.5f, 404.46f},
};

// Shares its title with the first Christmas card but not its offer, so both can stand at the same
// time. Both layouts use one picture, and `pictureScale` shrinks that picture alone. All other
// numbers of the smaller card are therefore written out: the countdown's scale is 0.9 * 0.85 =
// 0.765 and its height 485 * 0.85, about 412. The button doesn't follow the rule, as -546 would
// give -464 and it stands at -451.
constexpr HolidayCard::Skin CardSkins::kSecondChristmas{
    .offer = kBuyAll<HolidaySaleType::Christmas>,
    .title = "ChristmasGift.Title.Card",
    .titleInk = {.gradient = kLemon, .outline = {{150, 43, 1}, 6}, .shadow = {{150, 43, 1}, {0, -3}}},
    .titleBend = Fit(10, Chinese(3)),
    .saleInk = kSale,
    .saleRotation = kSaleRotation,
    .countdown = CountdownType::SeasonSaleCard,
    .inStore = {.picture = "ChristmasGift2/ShopCard.webp",
                .titleSize = Fit(74, Ru(41), Es(72), (Chinese | Ja)(69), De(64), Ko(68), Vi(53)),
                .titleAt = {-1, Fit(559, (Zh | Ko)(564), Zht(560), Th(554))},
                .saleSize = kStoreSaleSize,
                .saleAt = {-203.5f, storeSaleY(-376)},
                .countdownAt = {0, 485},
                .countdownScale = 0.9f,
                .buttonAt = {3, -546}},
    .atPlayOn = {.picture = "ChristmasGift2/ShopCard.webp",
                 .pictureScale = kShrunk,
                 .titleSize = Fit(62, Ru(34), Cjk(60), De(54), Vi(45)),
                 .titleAt = {-1, Fit(478, (Zh | Ko)(480), Th(474))},
                 .saleSize = kPlayOnSaleSize,
                 .saleAt = {-172, playOnSaleY(-320.5f)},
                 .countdownAt = {0, 412},
                 .countdownScale = 0.765f,
                 .buttonAt = {1, -451}},
    .tagAt = {245.3f, 395.5f},
    .ropeAt = {215, 396.8f},
};

// The only skin whose title also moves sideways with the language: in the store its x is -1 by
// default and -15 in Ru, Pt, Es and Id. A new title size in one of these languages has to be
// checked together with its x. The countdown shrinks as on the second Christmas card, from 0.9 to
// 0.765.
constexpr HolidayCard::Skin CardSkins::kNewYear{
    .offer = kOneAddTwo<HolidaySaleType::NewYear>,
    .title = "NewYear.Card.Title",
    .titleInk = {.gradient = kLemon, .outline = {{161, 0, 0}, 6}, .shadow = {{161, 0, 0}, {0, -3}}},
    .saleInk = kSale,
    .saleRotation = kSaleRotation,
    .countdown = CountdownType::SeasonSaleCard,
    .inStore = {.picture = "NewYearSale/ShopCard.webp",
                .titleSize =
                    Fit(79, Ru(48), Pt(54), (Es | Fr)(62), (Cjk | Tr)(76), De(72), It(65), Vi(66), Th(70), Id(58)),
                .titleAt = {Fit(-1, (Ru | Pt | Es | Id)(-15), (De | Th)(-12), (It | Fr | Vi)(-13), Tr(-8)),
                            Fit(572, (Zh | Ko)(579), (Zht | Ja)(575), Vi(577))},
                .saleSize = kStoreSaleSize,
                .saleAt = {-203.5f, storeSaleY(-360)},
                .countdownAt = {0, 492},
                .countdownScale = 0.9f,
                .buttonAt = {3, -531}},
    .atPlayOn = {.picture = "NewYearSale/ShopCard.webp",
                 .pictureScale = kShrunk,
                 .titleSize =
                     Fit(68, Ru(41), Pt(46), Es(54), (Zh | Ko | Tr)(66), De(62), (It | Vi)(56), Fr(53), Th(60), Id(49)),
                 .titleAt = {Fit(-1, (Ru | Pt)(-13), (Es | It | Fr | Vi)(-11), (De | Id)(-10), Tr(-8), Th(-12)),
                             Fit(488, (Zh | Ko)(494), (Zht | Ja)(490), Vi(496))},
                 .saleSize = kPlayOnSaleSize,
                 .saleAt = {-172, playOnSaleY(-308.5f)},
                 .countdownAt = {0, 420},
                 .countdownScale = 0.765f,
                 .buttonAt = {1, -443}},
    .tagAt = {249.3f, 410},
    .ropeAt = {219, 411.3f},
};

// Here "Sale" stands near the middle of the height, at 16.5 in the store, and not in the lower
// corner. It therefore has its own sizes, places and rotation and takes nothing but the outline
// from `kSale`. The shadow is left out, so a change to the shadow of `kSale` doesn't reach this
// card.
constexpr HolidayCard::Skin CardSkins::kLunarNewYear{
    .offer = yearly<&HolidaySale::getLunarNewYearOffer>,
    .title = "LunarNewYear.Card.Title",
    .titleInk = {.gradient = kAmber, .outline = {{165, 6, 32}, 6}, .shadow = {{165, 6, 32}, {0, -3}}},
    .saleInk = {.gradient = kAmber, .outline = kSale.outline},
    .saleRotation = -7,
    .countdown = CountdownType::LunarNewYearCard,
    .inStore = {.picture = "LunarNewYearOffer/ShopCard.webp",
                .titleSize = Fit(73, Ru(63), De(60), It(65), Fr(71), Th(77)),
                .titleAt = {0, 571},
                .saleSize = Fit(65, (Cjk | It | Fr | Vi)(60), Th(62), Id(56)),
                .saleAt = {Fit(-163.5f, (Zht | Ja)(-161), Fr(-167.5f)),
                           Fit(16.5f, (Zht | Ja)(12.5f), Fr(15.5f), Vi(14))},
                .countdownAt = {2, 480.5f},
                .buttonAt = {1, -533}},
    .atPlayOn = {.picture = "LunarNewYearOffer/PlayOnCard.webp",
                 .titleSize = Fit(60, Ru(53), De(50), It(54), (Fr | Id)(58), Th(66)),
                 .titleAt = {0, Fit(501, Th(508))},
                 .saleSize = Fit(54, (Zh | Fr | Ko | Th)(50), (Zht | It | Ja)(52), Id(46)),
                 .saleAt = {-134, Fit(-20.5f, (Zht | Ja)(-22.5f))},
                 .countdownAt = {2, 426.5f},
                 .countdownScale = 0.82f,
                 .buttonAt = {0, -466}},
    .tagAt = {245.3f, 422.5f},
    .ropeAt = {215, 423.8f},
};

// Each layout has a picture of its own, so `pictureScale` stays at 1 and the places of the two
// needn't be in proportion: the title's x is -1.5 in the store and 1 beside the play-on dialog.
// Only "Sale" follows the shared numbers, with -361 lowered to -364 in Zht and Ja.
constexpr HolidayCard::Skin CardSkins::kValentine{
    .offer = yearly<&HolidaySale::getValentineOffer>,
    .title = "Valentine.Title.Card",
    .titleInk = {.gradient = {{255, 254, 235}, {255, 253, 136}},
                 .outline = {{175, 0, 103}, 6},
                 .shadow = {{175, 0, 103}, {0, -3}}},
    .saleInk = kSale,
    .saleRotation = kSaleRotation,
    .countdown = CountdownType::SeasonSaleCard,
    .inStore = {.picture = "ValentineOffer/ShopCard.webp",
                .titleSize = Fit(68, Ru(42), (Pt | Vi)(59), Es(61), (Zh | Ko)(66), (Ja | Tr)(65), Th(72)),
                .titleAt = {-1.5f, Fit(598, (Zh | Ko)(603), Tr(604))},
                .saleSize = kStoreSaleSize,
                .saleAt = {-203, storeSaleY(-361)},
                .countdownAt = {1.5f, 516},
                .buttonAt = {0.5f, -527.5f}},
    .atPlayOn = {.picture = "ValentineOffer/PlayOnCard.webp",
                 .titleSize = Fit(57, Ru(36), Pt(50), Es(52), Ja(55), Vi(48), Tr(54), Th(60)),
                 .titleAt = {1, Fit(511, (Zh | Ko | Tr)(517))},
                 .saleSize = kPlayOnSaleSize,
                 .saleAt = {-168.5f, playOnSaleY(-325.5f)},
                 .countdownAt = {3, 443},
                 .countdownScale = 0.83f,
                 .buttonAt = {1.5f, -465}},
    .tagAt = {246.2f, 441.5f},
    .ropeAt = {216, 442.5f},
};

// Neither layout sets `saleSize`, so it stays 0 and `init` leaves out the word "Sale". That is why
// no ink or rotation is given for it. To show the word, a layout needs a size and a place, and the
// skin an ink.
constexpr HolidayCard::Skin CardSkins::kHalloween{
    .offer = kBuyAll<HolidaySaleType::Halloween>,
    .title = "Halloween.Title",
    .titleInk = {.gradient = {{255, 251, 0}, {249, 255, 159}},
                 .outline = {{161, 0, 0}, 6},
                 .shadow = {{165, 6, 32}, {0, -3}}},
    .countdown = CountdownType::HalloweenCard,
    .inStore = {.picture = "HalloweenOffer/ShopCard.webp",
                .titleSize = Fit(65, Ru(46), (Pt | Tr)(49), Es(59), Cjk(62), De(60), Fr(61), Vi(56)),
                .titleAt = {0, Fit(575.5f, (Zh | Ko)(577.5f))},
                .countdownAt = {-2.5f, 495.5f},
                .buttonAt = {1, -536.5f}},
    .atPlayOn = {.picture = "HalloweenOffer/PlayOnCard.webp",
                 .titleSize = Fit(54, Ru(39), Pt(43), (Es | Chinese)(52), De(51), Vi(48), Tr(42)),
                 .titleAt = {0, Fit(497.5f, (Zh | Ko)(499.5f))},
                 .countdownAt = {-2.5f, 429.5f},
                 .countdownScale = 0.85f,
                 .buttonAt = {0, -464.5f}},
    .tagAt = {245.3f, 422.5f},
    .ropeAt = {215, 423.8f},
};

// The title and the countdown stand lower than on the other cards, at 504 and 423 in the store,
// and the tag and its rope go down with them. On each skin the tag is about 30 to the right of the
// rope's place and 1 to 1.5 below it, here 247.3 against 217 and 350 against 351.3. Move the two
// together, or the tag no longer hangs from its rope.
constexpr HolidayCard::Skin CardSkins::kHarvest{
    .offer = kBuyAll<HolidaySaleType::Harvest>,
    .title = "Harvest.Title",
    .titleInk = {.gradient = {{253, 255, 118}, {255, 228, 0}},
                 .outline = {{174, 0, 82}, 6},
                 .shadow = {{158, 0, 74}, {0, -3}}},
    .countdown = CountdownType::SeasonSaleCard,
    .inStore = {.picture = "HarvestSale/ShopCard.webp",
                .titleSize =
                    Fit(73, Ru(55), (Pt | Es)(62), (Chinese | Fr | Ko | Th | Id)(64), De(67), It(56), Ja(66), Vi(53)),
                .titleAt = {0, Fit(504, (Ru | Pt | Es | It | Fr)(500), (Zh | Ko)(507), (Vi | Id)(502))},
                .countdownAt = {2, 423},
                .buttonAt = {1, -552}},
    .atPlayOn = {.picture = "HarvestSale/ShopCard.webp",
                 .pictureScale = kShrunk,
                 .titleSize = Fit(60, Ru(45), (Pt | Es)(50), Cjk(56), De(57), (It | Vi)(47), Fr(52), Th(54), Id(53)),
                 .titleAt = {0, Fit(426, (Ru | Pt | Es | Vi)(424), (Zh | Ko | Th)(430), (Zht | Ja)(427), It(422))},
                 .countdownAt = {1, 358},
                 .countdownScale = 0.85f,
                 .buttonAt = {1, -465}},
    .tagAt = {247.3f, 350},
    .ropeAt = {217, 351.3f},
};

// The title is bent, by 18 unless the language has its own number, such as 8 in Chinese. One bend
// serves both layouts, though their title sizes differ, so a new value has to look right on both.
// The smaller card's places are close to 0.85 of the store's: the title's 515 becomes 438, the
// countdown's 442 becomes 376 and the -400 of "Sale" becomes -340.5.
constexpr HolidayCard::Skin CardSkins::kThanksgiving{
    .offer = kOneAddTwo<HolidaySaleType::Thanksgiving>,
    .title = "Thanksgiving.Title",
    .titleInk = {.gradient = {{255, 254, 142}, {255, 204, 0}},
                 .outline = {{153, 68, 0}, 6},
                 .shadow = {{141, 46, 0}, {0, -3}}},
    .titleBend = Fit(18, Chinese(8), (Ja | Ko)(10), Vi(14), Tr(12)),
    .saleInk = kSale,
    .saleRotation = kSaleRotation,
    .countdown = CountdownType::SeasonSaleCard,
    .inStore = {.picture = "ThanksgivingSale/ShopCard.webp",
                .titleSize = Fit(64, Ru(34), Pt(43), Es(47), De(55), It(45), Fr(56), Vi(60), Tr(58), Th(53), Id(41)),
                .titleAt = {0, Fit(515, Zh(525), (Zht | Ja)(522), Ko(523), Vi(518))},
                .saleSize = kStoreSaleSize,
                .saleAt = {-193, storeSaleY(-400)},
                .countdownAt = {0, 442},
                .buttonAt = {0, -565}},
    .atPlayOn = {.picture = "ThanksgivingSale/ShopCard.webp",
                 .pictureScale = kShrunk,
                 .titleSize = Fit(53, (Ru | Es)(39), Pt(37), De(46), It(38), Fr(47), Vi(50), Tr(49), Th(45), Id(35)),
                 .titleAt = {0, Fit(438, Zh(447), Zht(445), Ja(444), Ko(446), Vi(440), Th(434))},
                 .saleSize = kPlayOnSaleSize,
                 .saleAt = {-164, playOnSaleY(-340.5f)},
                 .countdownAt = {0, 376},
                 .countdownScale = 0.85f,
                 .buttonAt = {0, -471}},
    .tagAt = {245.3f, 367},
    .ropeAt = {215, 368.3f},
};

constexpr HolidayCard::Skin CardSkins::kBlackFriday{
    .offer = kBuyAll<HolidaySaleType::BlackFriday>,
    .title = "BlackFriday.Title",
    .titleInk = {.outline = {{0, 162, 255}, 6}, .shadow = {{0, 162, 255}, {0, -3}}},
    .titleBend = 13,
    .countdown = CountdownType::BlackFridayCard,
    .inStore = {.picture = "BlackFriday/ShopCard.webp",
                .titleSize = Fit(70, Ru(55), (Chinese | Ko)(66), Ja(52), Vi(68)),
                .titleAt = {4, Fit(577, (Zh | Ko)(581), Zht(578))},
                .countdownAt = {-2, 505.5f},
                .buttonAt = {1, -534}},
    .atPlayOn = {.picture = "BlackFriday/ShopCard.webp",
                 .pictureScale = kShrunk,
                 .titleSize = Fit(58, Ru(48), (Chinese | Ko)(56), Ja(45)),
                 .titleAt = {4, Fit(493, Zh(498), (Ja | Vi | Th)(489), Ko(495))},
                 .countdownAt = {-2.5f, 431},
                 .countdownScale = 0.85f,
                 .buttonAt = {0, -444}},
    .tagAt = {245.3f, 402.5f},
    .ropeAt = {215, 403.8f},
};
