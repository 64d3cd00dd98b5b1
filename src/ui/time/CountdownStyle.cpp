/*
 * Holds the looks of all countdown badges in one constant table, looked up by the number of the
 * CountdownType. A row has three groups: the frame with its clock, the running time, and the text
 * shown when time is up. Rows refer to shared unit styles instead of copying them, and isLight
 * depends on that identity. Checks at compile time keep the rows in step with the enum, so the
 * lookup can index directly.
 */
#include "ui/time/CountdownStyle.h"

namespace {

// One width for every outlined text here; inked decides whether it applies.
constexpr float kOutline = 6;
// To the right and down, as y grows upwards.
constexpr Vec2 kShadowOffset(4, -4);

// kDark and kLight colour both the units of days and hours and most of the finished texts beside
// them, so changing one of them recolours many badges at once.
constexpr Color4 kDark(174, 66, 14);
constexpr Color4 kLight(183, 87, 40);
constexpr Color4 kViolet(56, 17, 176);
constexpr Color4 kNight(40, 20, 98);
constexpr Color4 kSky(0, 162, 255);
constexpr Color4 kPink(212, 27, 166);
constexpr Color4 kAmber(158, 80, 17);
constexpr Color4 kGreen(17, 103, 21);
constexpr Color4 kBrown(141, 66, 46);
// Yellow and purple serve just the finished text of DungeonQuestPause, whose running time uses the
// dark unit style.
constexpr Color4 kYellow(255, 228, 0);
constexpr Color4 kPurple(80, 0, 162);

// Builds a text style whose outline width follows from the outline's alpha. Without an outline
// argument the colour is kNoColor and the width 0, as in kDarkUnit; with kViolet, as in
// kHalloweenUnit, the width is kOutline, 6.
constexpr TextStyle inked(const Fit& size, const Color4& color, const Color4& outline = kNoColor) {
    return {.size = size, .color = color, .outline = {outline, outline.a > 0 ? kOutline : 0}};
}

// The first number of a Fit is the general size, and those after it replace it for the languages
// named: 64 here, but 57 for Zh and 59 for Zht, Ja, Ko and Vi. These unit styles must outlive the
// table, which keeps references to them; as constants at namespace scope they do.
constexpr TextStyle kDarkUnit = inked(Fit(64, Zh(57), (Zht | Ja | Ko | Vi)(59)), kDark);
constexpr TextStyle kLightUnit = inked(Fit(55, Zh(48), (Zht | Ja | Ko | Vi)(49)), kLight);
// From here to kChristmasUnit the units are outlined. kNewYearUnit is plain again.
constexpr TextStyle kHalloweenUnit = inked(Fit(57, (Cjk | Vi)(47)), Color4::White, kViolet);
constexpr TextStyle kBlackFridayUnit = inked(Fit(55, (Cjk | Vi)(44)), kSky, kNight);
constexpr TextStyle kBlackFridayCardUnit = inked(Fit(43, (Cjk | Vi)(34)), Color4::White, kPink);
constexpr TextStyle kAirshipUnit = inked(Fit(45, (Cjk | Vi)(37)), Color4::White, kAmber);
constexpr TextStyle kChristmasUnit = inked(Fit(57, (Cjk | Vi)(48)), Color4::White, kGreen);
constexpr TextStyle kNewYearUnit = inked(Fit(57, (Cjk | Vi)(48)), kBrown);

// The rows must stand in the order of the enum. The Event row reads: a badge of 400 by 118, its
// background moved by (16, -5.5), the clock at (-140, -4) with scale 0.85; then digits from
// TimeNum at (50, -6) with scale 1, spacing 2 in the clock and 0 in day and hour numbers, at most
// 280 wide; then the finished text at (49, 0) with scale 1. A negative spacing draws characters
// closer together. BlackFridayCard alone has a still clock, by its scale of 0, and alone tightens
// its day and hour digits. Colours left out at the end of a row stay transparent.
constexpr CountdownStyle kStyles[] = {
    {CountdownType::Event,
     {{400, 118}, "TreasureCountdown/TimeBG.png", {16, -5.5f}, {-140, -4}, 0.85f},
     {"TreasureCountdown/TimeNum/", {50, -6}, 1, 2, 0, 280, kLightUnit},
     {Fit(55, Ru(38), (Pt | Es)(48), It(49), Vi(42), Tr(45), Th(52)), {49, 0}, 1, kLight}},
    {CountdownType::TreasureMystery,
     {{500, 138}, "TreasureCountdown/TimeBG2.png", {16, -5.5f}, {-176.5f, -4}, 1},
     {"TreasureCountdown/TimeNum2/", {59, -6}, 1, 2, 0, 330, kDarkUnit},
     {Fit(64, Cjk(60), Ru(46), (Pt | Es)(58), It(59), Vi(52), Tr(55), Th(61)), {56, 0}, 1, kDark}},
    {CountdownType::SpecialOffer,
     {{388, 108}, nullptr, {}, {-140, 0}, 0.86f},
     {"TreasureCountdown/TimeNum2/", {50, 0}, 0.91f, 2, 0, 270, kDarkUnit},
     {Fit(64, (Cjk | Th)(60), Ru(44), (Pt | Es)(58), It(59), (Vi | Tr)(52)), {49, 5}, 0.86f, kDark}},
    {CountdownType::SpecialOfferCard,
     {{245, 75}, nullptr, {}, {-83, 0}, 0.54f},
     {"TreasureCountdown/TimeNum2/", {32, 2}, 0.57f, 2, 0, 270, kDarkUnit},
     {Fit(64, Cjk(60), Ru(41), (Pt | Es)(54), (It | Th)(56), Vi(49), Tr(48), Id(61)), {33, 6}, 0.57f, kDark}},
    {CountdownType::SpecialOfferWideCard,
     {{260, 80}, nullptr, {}, {-88.5f, -2}, 0.57f},
     {"TreasureCountdown/TimeNum2/", {34, 0}, 0.59f, 2, 0, 280, kDarkUnit},
     {Fit(64, Cjk(60), Ru(42), (Pt | Es)(56), It(57), Vi(50), Tr(49), Th(59)), {34, 4}, 0.59f, kDark}},
    {CountdownType::RoyalGift,
     {{420, 120}, nullptr, {}, {-146.5f, 2.5f}, 0.84f},
     {"TreasureCountdown/TimeNum2/", {42, 0}, 0.9f, 2, 0, 280, kDarkUnit},
     {Fit(64, Cjk(60), Ru(46), (Pt | Es)(58), It(59), Vi(52), Tr(55), Th(61)), {46, 4}, 0.86f, kDark}},
    {CountdownType::MagicGift,
     {{440, 132}, nullptr, {}, {-156, 0.5f}, 0.88f},
     {"TreasureCountdown/TimeNum2/", {46, -2}, 0.92f, 2, 0, 300, kDarkUnit},
     {Fit(64, Cjk(60), Ru(46), (Pt | Es)(58), It(59), Vi(52), Tr(55), Th(61)), {50, 4}, 0.9f, kDark}},
    {CountdownType::RaceRanking,
     {{370, 104}, "RaceRanking/CountdownBG.png", {13, -1}, {-131.5f, -1}, 0.95f},
     {"TreasureCountdown/TimeNum2/", {50, -3}, 0.91f, 2, 0, 246, kDarkUnit},
     {Fit(62, Chinese(58), (Ja | Ko)(60), Ru(38), (Pt | Es)(50), It(54), Vi(47), Tr(46), Th(52)),
      {49, 2},
      0.86f,
      kDark}},
    {CountdownType::BoatRace,
     {{388, 109}, "TreasureCountdown/TimeBG3.png", {12.5f, 0}, {-135, 0.5f}, 0.96f},
     {"TreasureCountdown/TimeNum2/", {50, -3}, 0.92f, 2, 0, 236, kDarkUnit},
     {Fit(50, Cjk(48), Ru(33), (Pt | Es)(44), It(47), Vi(41), Tr(39), Th(46)), {48, 3}, 1, kDark}},
    {CountdownType::DailyMissions,
     {{450, 129}, "TreasureCountdown/TimeBG4.png", {15.5f, 0}, {-159.5f, 0}, 0.96f},
     {"TreasureCountdown/TimeNum/", {50, 0}, 1.13f, 2, 0, 300, kLightUnit},
     {Fit(60, Cjk(58), Ru(43), (Pt | Es)(54), It(57), Vi(51), Tr(49), Th(56)), {56, 3}, 1, kLight}},
    {CountdownType::ChristmasGift,
     {{375, 108}, "TreasureCountdown/TimeBG5.png", {16, -3}, {-132, -2.5f}, 0.81f},
     {"TreasureCountdown/TimeNum/", {48, -4.5f}, 1, 2, 0, 240, kLightUnit},
     {Fit(55, Cjk(52), Ru(33), (Pt | Es)(44), It(46), Vi(41), Tr(39), Th(47)), {48, 0}, 1, kLight}},
    {CountdownType::ChristmasGiftCard,
     {{280, 75}, "TreasureCountdown/TimeBG6.png", {10.5f, -1.5f}, {-98, -0.5f}, 0.53f},
     {"TreasureCountdown/TimeNum/", {31.5f, -3}, 0.8f, 2, 0, 222, kLightUnit},
     {Fit(40, Ru(26), (Pt | Es)(35), It(37), Vi(32), Tr(31), Th(36)), {31, 2}, 1, kLight}},
    {CountdownType::DungeonQuestPause,
     {{490, 121}, "DungeonQuestStartAlert/TimeBG.png", {5.5f, -0.5f}, {-186, -1}, 0.85f},
     {"DungeonQuestStartAlert/TimeNum/", {52, -1.5f}, 1, -5, 0, 330, kDarkUnit},
     {Fit(66, (Zh | Ko | Pt | Es)(63), (Zht | Ja | It)(64), Ru(48), (Vi | Tr)(57)),
      {49, 4},
      1,
      kYellow,
      kPurple,
      kPurple}},
    {CountdownType::SeasonSale,
     {{368, 100}, "TreasureCountdown/TimeBG7.png", {12, 0}, {-130, 0.5f}, 0.7f},
     {"TreasureCountdown/TimeNum/", {40, -1.5f}, 1, 2, 0, 240, kLightUnit},
     {Fit(56, Ru(35), (Pt | Es | Th)(47), It(49), Vi(42), Tr(41)), {40, 2}, 1, kLight}},
    {CountdownType::LunarNewYearCard,
     {{300, 85}, "TreasureCountdown/TimeBG8.png", {11.5f, -1.5f}, {-107, 1}, 0.58f},
     {"TreasureCountdown/TimeNum/", {34, -1.5f}, 0.91f, 2, 0, 218, kLightUnit},
     {Fit(47, Cjk(46), Ru(29), (Pt | Es)(39), It(40), (Vi | Tr)(34), Th(41)), {35, 2}, 1, kLight}},
    {CountdownType::Valentine,
     {{400, 100}, "TreasureCountdown/TimeBG9.png", {11, -1}, {-147, 1}, 0.7f},
     {"TreasureCountdown/TimeNum/", {40, -1.5f}, 1, 2, 0, 270, kLightUnit},
     {Fit(56, Ru(39), (Pt | Es)(52), (It | Th)(53), Vi(48), Tr(46)), {40, 2}, 1, kLight}},
    {CountdownType::SeasonSaleCard,
     {{303, 88}, "TreasureCountdown/TimeBG10.png", {11.5f, -1.5f}, {-107, 1.5f}, 0.59f},
     {"TreasureCountdown/TimeNum/", {34, -1.5f}, 0.85f, 2, 0, 225, kLightUnit},
     {Fit(47, Cjk(46), Ru(29), (Pt | Es)(39), It(40), (Vi | Tr)(34), Th(41)), {35, 2}, 1, kLight}},
    {CountdownType::CollectProgress,
     {{245, 75}, "TreasureCountdown/TimeBG11.png", {5, 1}, {-85, 0}, 0.5f},
     {"TreasureCountdown/TimeNum/", {28.5f, -1.5f}, 0.72f, 2, 0, 200, kLightUnit},
     {Fit(39, Ru(23), (Pt | Es)(30), It(32), Vi(29), Tr(27), Th(31), Id(37)), {27.5f, 2}, 1, kLight}},
    {CountdownType::Halloween,
     {{372, 96}, "TreasureCountdown/TimeBG12.png", {22, -0.5f}, {-135, 0.5f}, 0.7f},
     {"TreasureCountdown/TimeNum3/", {40, -0.5f}, 1, -2, 0, 250, kHalloweenUnit},
     {Fit(50, Ru(35.5f), (Pt | Es)(48), (Vi | Th)(44), Tr(42)), {41, 3}, 1, Color4::White, kViolet}},
    {CountdownType::HalloweenCard,
     {{295, 85}, "TreasureCountdown/TimeBG13.png", {15, -1.5f}, {-106, -3}, 0.59f},
     {"TreasureCountdown/TimeNum3/", {36.5f, -1.5f}, 0.85f, -2, 0, 232, kHalloweenUnit},
     {Fit(45, Cjk(42), Ru(28), (Pt | Es | Th)(38), It(39), Vi(34), Tr(33)), {35, 2}, 1, Color4::White, kViolet}},
    {CountdownType::BlackFriday,
     {{350, 95}, nullptr, {}, {-127, -1.5f}, 0.66f},
     {"TreasureCountdown/TimeNum4/", {40, -4}, 1, -3, 0, 240, kBlackFridayUnit},
     {Fit(47, Ru(34), (Pt | Es)(46), (Vi | Th)(42), Tr(40)), {40, -1}, 1, kSky, kNight}},
    {CountdownType::BlackFridayCard,
     {{220, 60}, nullptr, {}, {-79, -1}, 0},
     {"TreasureCountdown/TimeNum5/", {32, -2}, 1, 2, -5, 170, kBlackFridayCardUnit},
     {Fit(37, Ru(25), (Pt | Es | It | Th)(33), (Vi | Tr)(30)), {29, 2.5f}, 1, Color4::White, kPink}},
    {CountdownType::MergeAirship,
     {{262, 75}, "TreasureCountdown/TimeBG14.png", {17, -3}, {-91, 0}, 0.53f},
     {"TreasureCountdown/TimeNum6/", {34.5f, -4}, 1, -2, 0, 175, kAirshipUnit},
     {Fit(40, Cjk(38), Ru(24), (Pt | Es)(32), It(33), Vi(30), Tr(29), Th(34)), {32, -1}, 1, Color4::White, kAmber}},
    {CountdownType::SecondChristmasGift,
     {{360, 95}, nullptr, {}, {-127, 1}, 0.69f},
     {"TreasureCountdown/TimeNum7/", {42, -2}, 1, -2, 0, 245, kChristmasUnit},
     {Fit(50, Ru(35), (Pt | Es | It)(47), Vi(42), Tr(41), Th(46)), {41, 1}, 1, Color4::White, kGreen}},
    {CountdownType::NewYearSale,
     {{338, 91}, nullptr, {}, {-122, 0.5f}, 0.65f},
     {"TreasureCountdown/TimeNum8/", {42, -2}, 1, 2, 0, 236, kNewYearUnit},
     {Fit(50, Ru(35), (Pt | Es | It)(47), Vi(42), Tr(41), Th(46)), {41, 1}, 1, kBrown}},
    {CountdownType::Coupon,
     {{420, 120}, "TreasureCountdown/TimeBG15.png", {20, -1.5f}, {-150, 1.5f}, 0.86f},
     {"TreasureCountdown/TimeNum/", {53, -2}, 1, 2, 0, 290, kLightUnit},
     {Fit(56, Ru(41), Vi(48), Tr(47)), {52, 1}, 1, kLight}},
};

// Coupon is number 25, so 26 rows are needed. A look added after Coupon must take its place in
// this line, or its missing row would go unnoticed.
static_assert(std::size(kStyles) == static_cast<std::size_t>(CountdownType::Coupon) + 1);
// The count alone would not notice two rows that had changed places. With Valentine (15) and
// SeasonSaleCard (16) swapped, the loop returns false at 15 and the build stops.
static_assert(
    [] {
        for (int i = 0; i < std::ssize(kStyles); i++) {
            // Braces can turn an int into the enum because its underlying type is int; a narrower
            // type would make this a narrowing conversion and not compile.
            if (kStyles[i].type != CountdownType{i}) return false;
        }
        return true;
    }(),
    "a style is found by its number");

}

TextStyle CountdownStyle::FinishedText::getTextStyle() const {
    // The outline comes from inked and the shadow is set on top of it, with the same offset for
    // every look. DungeonQuestPause thus gets yellow letters with a purple outline of 6 and a
    // purple shadow at (4, -4). Offset and scale are not part of the text style; whoever places
    // the text reads them from the struct.
    return inked(size, color, outline).with(&TextStyle::shadow, {shadow, kShadowOffset});
}

// The index isn't checked while running, so the type must be one of the named values. The
// reference points into the constant table and may be kept.
const CountdownStyle& CountdownStyle::of(CountdownType type) { return kStyles[static_cast<std::size_t>(type)]; }

// Compares addresses, not contents: a look is light when its row names kLightUnit itself, as Event
// does and TreasureMystery does not. A separate style with equal values would not count, while a
// copied CountdownStyle still would, since its reference leads to the same object.
bool CountdownStyle::isLight() const { return &time.unit == &kLightUnit; }
