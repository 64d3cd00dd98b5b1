/*
 * Builds the dialog that announces a coupon, in one of two looks chosen by the display tag. init
 * stores the tag before anything else, because addCoupon looks the same look up again through it,
 * and loads the sheets and the skeleton before parts are drawn from them. The percentage is read
 * once for both the hint and the ticket, while the countdown asks for the end time through a
 * callback. A tap on the button and a plain close leave by the same close(); the dismiss tag tells
 * them apart.
 */
#include "store/coupons/CouponAlert.h"

#include "data/DataManager.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "offers/OfferParts.h"
#include "store/StoreSkeletons.h"
#include "store/coupons/CouponTag.h"
#include "ui/animation/Figures.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

struct Look {
    const char* background;
    const char* close;
    const char* title;
    Fit titleSize;
    Fit titleY;
    const char* coupon;
    DigitStyle percent;
    float percentY;
    const char* hint;
    // The outline of the second hint follows the ticket. The title and the first hint have the
    // same colours in both looks.
    Color4 nextHintEdge;
};
// Shared by both looks. kCoins wraps this and kTitleY in a further Fit that changes the French
// value alone, so an edit here reaches both dialogs.
constexpr Fit kTitleSize(128, (Cjk | Vi)(110));
constexpr Fit kTitleY(471, (Zht | Ja)(467), (Ko | Th | Id)(477));
constexpr Look kCoins{"Alert/AlertBG/AlertBG47.webp",
                      "Alert/AlertBG/Close6.webp",
                      "Coupon.Title.Coin",
                      Fit(kTitleSize, Fr(122)),
                      Fit(kTitleY, Fr(486)),
                      "Coupon/Coin.png",
                      {"Coupon/CoinNum/"},
                      -147,
                      "Coupon.Hint.Coin1",
                      {111, 1, 157}};
constexpr Look kMoney{"Alert/AlertBG/AlertBG48.webp",
                      "Alert/AlertBG/Close7.webp",
                      "Coupon.Title.Money",
                      kTitleSize,
                      kTitleY,
                      "Coupon/Money.png",
                      {"Coupon/MoneyNum/"},
                      -136,
                      "Coupon.Hint.Money1",
                      {156, 48, 0}};

constexpr TextStyle kTitle{
    .gradient = {{255, 254, 208}, {252, 255, 0}}, .outline = {{183, 35, 0}, 6}, .shadow = {{183, 35, 0}, {0, -3}}};
constexpr TextStyle kHint{.size = Fit(102, (Ru | Cjk)(90), (Es | Vi)(96), Fr(77), Tr(80), Id(88)),
                          .gradient = {{252, 249, 143}, {255, 231, 0}},
                          .outline = {{156, 48, 0}, 6},
                          .shadow = {{156, 48, 0}, {0, -3}}};
// In some languages the two hints change places.
constexpr Fit kHintY(-255, Cjk(-326), Tr(-321));
// Must be changed together with kHintY. By default the hints stand at -255 and -346, this one
// below; for Cjk they stand at -326 and -235, this one above.
constexpr Fit kNextHintY(-346, Ru(-341), Es(-343), Cjk(-235), Fr(-336), Tr(-240), Id(-342));
constexpr Fit kNextHintSize(58, (Cjk | Vi)(56));
constexpr Button kUse{.picture = "Alert/AlertBG/Button47.webp",
                      .at = {0, -519},
                      .key = "Common.Use",
                      .style = edged(Fit(120, Ru(82), Cjk(100), De(102), (Fr | Tr)(112), Vi(92), Th(115), Id(106)),
                                     {0, 145, 0}, 6, {2, -2}),
                      .captionAt = {0, Fit(10, (Zht | Ja)(6), Th(3))}};

constexpr UISpineFileID kLights = StoreSkeletons::CouponLightAni;
constexpr UISpineAnimationID kGlow{280};
constexpr UISpineAnimationID kGlitter{281};
constexpr UISpineAnimationID kLeftRibbons{282};
constexpr UISpineAnimationID kRightRibbons{283};

// Asks for the current user at each call, so no pointer to the data is held between ticks of the
// countdown.
StoreCouponData* coupons() { return DataManager::currentUser()->getCouponData(); }
// Whatever is not Coin gets the money look.
const Look& lookOf(CouponAlert::DisplayTag tag) { return tag == CouponAlert::DisplayTag::Coin ? kCoins : kMoney; }

}

bool CouponAlert::init(DisplayTag tag) {
    displayTag = tag;
    const Look& own = lookOf(tag);
    resources.load({.sheets = {"Coupon/Coupon", "Common/TreasureCountdown"}, .spines = {kLights}});
    // playEntrance needs 0.2 + 0.167 = 0.367 seconds for the container, which fits in the 0.5
    // given here.
    if (!initFrame({.background = {own.background},
                    .scale = DeviceUtil::getAlertScaleForPad,
                    .ownEntrance = {.time = 0.5f, .shadowTime = 0.5f}}))
        return false;

    const bool ofCoins = tag == DisplayTag::Coin;
    const int percent = ofCoins ? coupons()->getCoinCouponPercent() : coupons()->getMoneyCouponPercent();
    const float width = layoutWindow().width;
    addCloseButton({.picture = own.close, .box = kCloseBox, .at = {983, 437}});
    put(container, text(own.title, kTitle.sized(own.titleSize).wrapped(width)), {0, own.titleY});
    addCoupon(percent);
    // Starts with an end time of 0 and gets the real one from the callback. That captures the kind
    // of coupon by value and not the dialog.
    put(container, TreasureCountdown::create(0, CountdownType::Coupon), {0, 348})->follow([ofCoins] {
        return ofCoins ? coupons()->getCoinEndTime() : coupons()->getMoneyEndTime();
    });
    put(container, text(own.hint, percent, kHint.wrapped(width)), {0, kHintY});
    put(container, text("Coupon.Hint.Next", edged(kNextHintSize, own.nextHintEdge, 6, {0, -3})), {0, kNextHintY});
    addButton(kUse, [this] { useAction(); });
    return true;
}

// The light and the digits are children of the ticket's sprite, so they keep their places on it if
// it is moved or scaled.
void CouponAlert::addCoupon(int percent) {
    const Look& own = lookOf(displayTag);
    Sprite* coupon = put(container, frame(own.coupon), {0, 34});
    // The glow lies behind the ticket at z -1. The glitter of the coin ticket takes the default
    // order, and the digits are added after it.
    putLooping(coupon, kLights, kGlow, {}, {.z = -1});
    if (displayTag == DisplayTag::Coin) putLooping(coupon, kLights, kGlitter);
    put(coupon, digits(couponPercentText(percent), own.percent), {0, own.percentY});
}

void CouponAlert::playEntrance() {
    for (const auto& [ribbons, edge] : {std::pair(kLeftRibbons, At::Left), std::pair(kRightRibbons, At::Right)}) {
        if (UISpineAnimation* burst = putSkeleton(this, kLights, {}, {.from = edge})) playAndRemove(burst, ribbons);
    }
    // The steps are multiples of the container's own scale, so the pop ends at the right size
    // where that is not 1. With a scale of 0.8 it runs from 0.24 over 0.84 to 0.8.
    const float scale = alertContainerScale();
    container->setOpacity(255);
    container->setScale(0.3f * scale);
    container->runAction(sequence({sineOut(scaleTo(0.2f, 1.05f * scale)), sineInOut(scaleTo(0.167f, scale))}));
}

void CouponAlert::useAction() {
    playButtonSound();
    // Set before close(), since the task that opened the dialog reads the tag once it is
    // dismissed. Without this it would find the default, Close, and not open the store.
    dismissTag = DismissTag::Use;
    close();
}
