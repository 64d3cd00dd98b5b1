/*
 * Draws three offers, each in a step of its own that fills the Content it is given. Every offer
 * gets the backdrop of its dialog from a Stall, and sheets for its smaller parts and digits. The
 * gold pass and the special offer add two cards each, in two sizes, while the coupons come from a
 * loop over two rows. The gold pass and the coupons also move, and there animations are matched to
 * drawings by name patterns.
 */
#include "sample/art/offers/Stalls.h"
#include "store/StoreSkeletons.h"

// The offers of all the year: the gold pass, the special offer and the coupons.
namespace {

// Used for the dialog, the cards and the reward animation, so that the pass looks the same in all
// three.
Drawing pass() { return thing::ticket(kGold, sign::crown()); }

void addGoldPass(Content& content) {
    // The extra drawing is layered from back to front: the rays lie behind the pass, and the coins
    // cover its foot.
    Stall{kPurple,
          sign::crown(),
          2160,
          560,
          -660,
          kOrange,
          {359, 522},
          1000,
          at({359, -90}, {1240, 1020}, well(kCream)) + at({-680, 50}, {780, 780}, rays()) +
              at({-680, 140}, {640, 500}, turned(-10, pass())) + at({-680, -190}, {460, 340}, thing::coins(6))}
        .addAs(content, "GoldPass/AlertBG/AlertBG25.webp");
    content.picture("GoldPass/Light.webp", {1400, 900}, light(faded(kGold.base, 0.6f)), Scaled::From720);
    // The places and sizes are those of the first card, and the scale shrinks them for the second:
    // the pass at 440 comes to about 383. The pattern and the banner's width go by the real size
    // instead, so they reach both sides at any scale.
    const auto card = [&](const char* file, const Size& size, float scale) {
        content.picture(file, size,
                        patterned(kPurple, sign::crown(), 56) +
                            at({0, 440 * scale}, Size(420, 330) * scale, turned(-8, pass())) +
                            at({0, -60 * scale}, Size(540, 440) * scale, well(kCream)) +
                            at({0, -349 * scale}, Size(220, 122) * scale, thing::coins(5)) +
                            at({0, 231 * scale}, {size.width, 130 * scale}, banner(kOrange)));
    };
    card("GoldPass/Card1.webp", {640, 1320}, 1);
    card("GoldPass/Card2.webp", {550, 1140}, 0.87f);

    Sheet& common = content.sheet("GoldPass/GoldPassCommon");
    common.add("GoldPassCommon/Coin.png", {110, 110}, thing::coin());
    common.add("GoldPassCommon/DiscountBG.png", {370, 370}, seal(kRed));
    // Its texts are yellow, and stand a little to the left.
    const Drawing note = panel(darker(kRed));
    Sheet& dialog = content.sheet("GoldPass/GoldPassAlert");
    dialog.add("GoldPassAlert/Close.png", {140, 140}, closeButton());
    dialog.add("GoldPassAlert/HintBG.png", {630, 190}, at({-20, 0}, {590, 190}, note));
    dialog.digits("GoldPassAlert/CoinNum/", 120, {kWhite, kGoldInk.rim});
    Sheet& cards = content.sheet("GoldPass/GoldPassShopCard");
    cards.add("GoldPassShopCard/HintBG.png", {540, 146}, at({-10, 0}, {520, 146}, note));
    cards.digits("GoldPassShopCard/CoinNum/", 82, {kWhite, kGoldInk.rim});

    Skeleton& claim = content.skeleton(StoreSkeletons::GoldPassRewardAni);
    // Starts from the ready-made burst and then replaces its rotation, scale and opacity; what
    // else the burst holds stays.
    Motion tearing = motion::burst().lasting(1.1f);
    // The keys are parts of the whole 1.1 seconds. The pass shakes until 0.6, starts to grow at
    // 0.5 and fades from 0.75, about 0.83 seconds in, so the three overlap.
    tearing.rotation = {{0, 0}, {0.12f, -6}, {0.24f, 6}, {0.36f, -8}, {0.48f, 8}, {0.6f, 0}};
    tearing.scale = {{0.5f, {1, 1}}, {1, {1.35f, 1.35f}}};
    tearing.opacity = {{0.75f, 1}, {1, 0}};
    claim.moves("CardBreak", tearing).moves("LightIdle", motion::turn().lasting(10));
    // The names after in() must match those given to moves(): the rays go with LightIdle and the
    // pass with CardBreak.
    claim.add({1100, 1100}, rays()).in("Light*");
    claim.add({820, 640}, pass()).in("Card*");
}

void addSpecialOffer(Content& content) {
    Stall{kRed,     sign::star(), 1900,
          570,      -680,         kPurple,
          {0, 612}, 1200,         at({4, 430}, {440, 110}, pill(kCream)) + at({250, -70}, {960, 820}, well(kCream))}
        .addAs(content, "Alert/AlertBG/AlertBG13.webp");
    Sheet& dialog = content.sheet("Alert/SpecialOfferAlert/SpecialOfferAlert");
    dialog.add("SpecialOfferAlert/Close.png", {140, 140}, closeButton());
    dialog.add("SpecialOfferAlert/Button.png", {620, 220}, button(kGreen));
    dialog.add("SpecialOfferAlert/OfferBG.png", {280, 280}, seal(kPurple));
    dialog.add("SpecialOfferAlert/Girl.png", {620, 1000}, figure(kGuide, Mood::Laughing));

    Sheet& coins = content.sheet("Common/SpecialOfferCoin");
    coins.add("SpecialOfferCoin/Coins.png", {460, 350}, thing::coins(6));
    coins.digits("SpecialOfferCoin/CoinNum/", 120, {kWhite, kGoldInk.rim});

    Sheet& cards = content.sheet("Common/SpecialOfferCard");
    // The poster is smaller than its canvas and leaves 50 free at each side; the play-on card
    // below leaves 20. The pill and the well have their own numbers in each, as nothing scales
    // them.
    cards.add("SpecialOfferCard/CardBGShop.png", {730, 1330},
              poster(kRed, sign::star(), {630, 1320}, 487, kPurple) + at({2, 386}, {380, 90}, pill(kCream)) +
                  at({-4, -205}, {570, 480}, well(kCream)));
    cards.add("SpecialOfferCard/CardBGPlayOn.png", {620, 1250},
              poster(kRed, sign::star(), {580, 1240}, 458, kPurple) + at({0, 363}, {340, 84}, pill(kCream)) +
                  at({0, -190}, {520, 460}, well(kCream)));
    cards.words("SpecialOfferCard/Title/Title", {480, 84}, "SpecialOffer.Title", {kYellow, kPlum.deep});
}

void addCoupons(Content& content) {
    struct Coupon {
        const char* name;
        const char* background;
        // Colours the dialog, while the second tone colours the ticket and the edge of its digits.
        Tone tone;
        Tone ticket;
        Drawing goods;
    };
    Sheet& sheet = content.sheet("Coupon/Coupon");
    for (const Coupon& coupon : {Coupon{"Coin", "AlertBG47", kPurple, kRed, thing::coins(6)},
                                 Coupon{"Money", "AlertBG48", kBlue, kGreen, thing::banknotes(4)}}) {
        Stall{coupon.tone, sign::star(), 2060, 490, -680, kOrange, {0, 478}}.addAs(
            content, std::string("Alert/AlertBG/") + coupon.background + ".webp");
        const std::string name = std::string("Coupon/") + coupon.name;
        // The tone is copied into the drawing, so it does not depend on the loop's row.
        const auto ticket = [tone = coupon.ticket](Canvas& canvas) {
            // The circles are centred on the ticket's short edges, 820 / 2 = 410, so half of each
            // bites a notch of 60 out of the side.
            canvas.thing(box(820, 440, 40) - pair(circle({410, 0}, 60)), tone, 14);
            // The strips at 322 stay clear of the notches, which reach in to 350.
            canvas.fill(pair(box({322, 0}, 6, 370, 3)), faded(kLight, 0.6f));
        };
        sheet.add(name + ".png", {860, 480}, Drawing(ticket) + at({0, 50}, {380, 290}, coupon.goods));
        sheet.digits(name + "Num/", 130, {kYellow, coupon.ticket.deep});
    }
    // One skeleton holds the three effects, and in() keeps each drawing to its own animation.
    // Without it the rays, sparkles and confetti would not be kept apart.
    Skeleton& lights = content.skeleton(StoreSkeletons::CouponLightAni).reach(0);
    lights.moves("Light1", motion::turn().lasting(10)).moves("Light2", motion::pulse().lasting(2));
    lights.moves("Ribbon*", motion::wave().lasting(1.2f));
    lights.add({1000, 1000}, rays()).in("Light1");
    lights.add({560, 380}, sparkles()).in("Light2");
    lights.add({1300, 1300}, confetti()).in("Ribbon*");
}

void addOffers(Content& content) {
    addGoldPass(content);
    addSpecialOffer(content);
    addCoupons(content);
}

const Feature kFeature(addOffers);

}
