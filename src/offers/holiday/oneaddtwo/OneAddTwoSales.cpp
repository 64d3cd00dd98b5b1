/*
 * Gives the one-plus-two sale its Thanksgiving and New Year looks as constant data. Each holiday
 * has one skin for the cards and one for the dialog. The dialog's skin carries a function that
 * creates the matching card, so the shared dialog code can build its cards without knowing their
 * type. The rules of buying and claiming stay in the shared base classes.
 */
#include "offers/holiday/oneaddtwo/OneAddTwoSales.h"

#include "app/purchase/IAPProduct.h"

namespace {

using Pack = HolidaySaleOneAddTwoPackBase;
using Sale = HolidaySaleOneAddTwoAlertBase;

// Fits a card type's create() to the plain function pointer in the dialog's skin and returns the
// card as its base. The three flags must keep the order of that pointer's parameters, since
// swapped bools would still compile.
template <class SkinnedPack> Pack* pack(IAPProduct* product, bool isFreeCard, bool isPurchased, bool isAvailable) {
    return SkinnedPack::create(product, isFreeCard, isPurchased, isAvailable);
}

constexpr const char* kHintKey = "Thanksgiving.Hint.Alert";
// Both sales use this picture. The shared dialog's init() loads it, so neither look has to name it
// for loading.
constexpr const char* kPlus = "ThanksgivingSale/Plus.webp";

}

// The amount is a function because the holidays count different rewards. A lambda without captures
// turns into the plain pointer that the skin holds. Here 500 of the money reward is written as
// 500.
constexpr Pack::Skin OneAddTwoSkins::kThanksgivingPack{
    .paidPicture = "ThanksgivingSale/Pack1.webp",
    .icon = {"ThanksgivingSaleAlert/Money.png", {19, 226.5f}},
    .amount = [](const IAPProduct* product) { return std::to_string(product->getRewardMoney()); },
};
// The holiday has to match the type of the current sale, or the dialog's init() fails. The paid
// pack stands at x -555.5, and free cards 0 and 1 at 0 and 555.5. The plus signs are plain
// ornaments set near the middle of the gaps, about -278 and 278, so they do not follow when packsX
// or packsY changes.
const Sale::Skin OneAddTwoSkins::kThanksgiving{
    .look = {.holiday = HolidaySaleType::Thanksgiving,
             .payScene = TAPayScene::Thanksgiving,
             .background = {"ThanksgivingSale/AlertBG/AlertBG44.webp", {-0.5f, 2.5f}},
             .sheets = {"ThanksgivingSale/ThanksgivingSaleAlert"},
             .close = {.frame = "ThanksgivingSaleAlert/Close.png", .at = {937.5f, 458}},
             .title = {"Thanksgiving.Title",
                       {.size = Fit(96, Ru(78), Id(90)),
                        .gradient = {{254, 255, 163}, {255, 222, 0}},
                        .outline = {{160, 41, 0}, 7},
                        .shadow = {{139, 20, 0}, {3, -3}}},
                       {0, Fit(726, Zh(754), Ko(752), (Zht | Ja)(749), Vi(738))},
                       Fit(21, Ko(16), Ja(12), Chinese(10))},
             .hint = {kHintKey,
                      {.size = Fit(58, Th(60)), .outline = {{111, 4, 127}, 5}, .shadow = {{32, 0, 46, 173}, {2, -2}}},
                      {0, Fit(375, Th(373), (Zht | Ja)(371))}},
             .countdown = CountdownType::SeasonSale,
             .countdownAt = {0, -657.5f},
             .ornaments = {{"ThanksgivingSaleAlert/OneAddTwo.png", {2.5f, 551}},
                           {kPlus, {-283, -104.5f}},
                           {kPlus, {279, -104.5f}},
                           {"ThanksgivingSaleAlert/Food1.png", {-872, -473.5f}},
                           {"ThanksgivingSaleAlert/Food2.png", {937, -492.5f}}}},
    .pack = pack<ThanksgivingSalePack>,
    .packsX = {-555.5f, 0, 555.5f},
    .packsY = -107.5f,
};

// This amount is written as a count, so three of the reward come out as x3.
constexpr Pack::Skin OneAddTwoSkins::kNewYearPack{
    .paidPicture = "NewYearSale/Pack1.webp",
    .icon = {"NewYearSaleAlert/HammerCross.png", {7, 221.5f}},
    .amount = [](const IAPProduct* product) { return "x" + std::to_string(product->getRewardHammerCross()); },
};
// The packs stand 50 lower than at Thanksgiving and the plus signs 50 higher. The signs are thus
// 103 above the packs' y here, against 3 there, so numbers from one skin do not carry over to the
// other.
const Sale::Skin OneAddTwoSkins::kNewYear{
    .look = {.holiday = HolidaySaleType::NewYear,
             .payScene = TAPayScene::NewYear,
             .background = {"NewYearSale/AlertBG/AlertBG46.webp", {-5, -8.5f}},
             .sheets = {"NewYearSale/NewYearSaleAlert"},
             .close = {.frame = "NewYearSaleAlert/Close.png", .at = {953, 530.5f}},
             .title = {"NewYear.Title",
                       {.size = Fit(114, Th(120), Id(110), Ko(102), Vi(96), Ja(90)),
                        .gradient = {{249, 255, 77}, {255, 198, 0}},
                        .outline = {{162, 34, 0}, 7},
                        .shadow = {{162, 34, 0}, {3, -3}}},
                       {0, Fit(490, (Zht | Ko)(486), Th(483), (De | Id)(482), Vi(481), Ja(470))}},
             .hint = {kHintKey,
                      {.size = Fit(57, Th(60)), .outline = {{125, 21, 0}, 5}, .shadow = {{125, 21, 0, 173}, {2, -2}}},
                      {0, Fit(379, Th(377), (Zht | Ja)(375))}},
             .countdown = CountdownType::NewYearSale,
             .countdownAt = {-3.5f, -714.5f},
             .ornaments = {{"NewYearSaleAlert/OneAddTwo.png", {17, 670}},
                           {kPlus, {-283, -54.5f}},
                           {kPlus, {283, -54.5f}},
                           {"NewYearSaleAlert/Ball.png", {829.5f, -593.5f}}},
             .block = {.inset = {50, 0}}},
    .pack = pack<NewYearSalePack>,
    .packsX = {-556.5f, -0.5f, 555.5f},
    .packsY = -157.5f,
};
