#include "ui/time/CountdownStyle.h"

#include "framework/presentation/language/QNLanguageManager.h"

#include <algorithm>
#include <iterator>

namespace {

using enum quarn2d::QNLanguageType;

constexpr quarn2d::QNLanguageType kLanguages[] = {
    English, SimplifiedChinese, TraditionalChinese, Japanese, Korean, Russian,   Portuguese,
    Spanish, Italian,           Vietnamese,         Turkish,  Thai,   Indonesian};
static_assert(std::size(kLanguages) == std::tuple_size_v<CountdownStyle::ByLanguage>);

constexpr Color4 kNone(0, 0, 0, 0);
constexpr Color4 kDark(174, 66, 14);
constexpr Color4 kLight(183, 87, 40);
constexpr Color4 kViolet(56, 17, 176);
constexpr Color4 kNight(40, 20, 98);
constexpr Color4 kSky(0, 162, 255);
constexpr Color4 kPink(212, 27, 166);
constexpr Color4 kAmber(158, 80, 17);
constexpr Color4 kGreen(17, 103, 21);
constexpr Color4 kBrown(141, 66, 46);
constexpr Color4 kYellow(255, 228, 0);
constexpr Color4 kPurple(80, 0, 162);

// All tables are in the order of CountdownType.
constexpr CountdownStyle::Frame kFrames[] = {
    {{400, 118}, "TreasureCountdown/TimeBG.png", {16, -5.5f}, {-140, -4}, 0.85f},
    {{500, 138}, "TreasureCountdown/TimeBG2.png", {16, -5.5f}, {-176.5f, -4}, 1},
    {{388, 108}, nullptr, {}, {-140, 0}, 0.86f},
    {{245, 75}, nullptr, {}, {-83, 0}, 0.54f},
    {{260, 80}, nullptr, {}, {-88.5f, -2}, 0.57f},
    {{420, 120}, nullptr, {}, {-146.5f, 2.5f}, 0.84f},
    {{440, 132}, nullptr, {}, {-156, 0.5f}, 0.88f},
    {{370, 104}, "RaceRanking/CountdownBG.png", {13, -1}, {-131.5f, -1}, 0.95f},
    {{388, 109}, "TreasureCountdown/TimeBG3.png", {12.5f, 0}, {-135, 0.5f}, 0.96f},
    {{450, 129}, "TreasureCountdown/TimeBG4.png", {15.5f, 0}, {-159.5f, 0}, 0.96f},
    {{375, 108}, "TreasureCountdown/TimeBG5.png", {16, -3}, {-132, -2.5f}, 0.81f},
    {{280, 75}, "TreasureCountdown/TimeBG6.png", {10.5f, -1.5f}, {-98, -0.5f}, 0.53f},
    {{490, 121}, "DungeonQuestStartAlert/TimeBG.png", {5.5f, -0.5f}, {-186, -1}, 0.85f},
    {{368, 100}, "TreasureCountdown/TimeBG7.png", {12, 0}, {-130, 0.5f}, 0.7f},
    {{300, 85}, "TreasureCountdown/TimeBG8.png", {11.5f, -1.5f}, {-107, 1}, 0.58f},
    {{400, 100}, "TreasureCountdown/TimeBG9.png", {11, -1}, {-147, 1}, 0.7f},
    {{303, 88}, "TreasureCountdown/TimeBG10.png", {11.5f, -1.5f}, {-107, 1.5f}, 0.59f},
    {{245, 75}, "TreasureCountdown/TimeBG11.png", {5, 1}, {-85, 0}, 0.5f},
    {{372, 96}, "TreasureCountdown/TimeBG12.png", {22, -0.5f}, {-135, 0.5f}, 0.7f},
    {{295, 85}, "TreasureCountdown/TimeBG13.png", {15, -1.5f}, {-106, -3}, 0.59f},
    {{350, 95}, nullptr, {}, {-127, -1.5f}, 0.66f},
    {{220, 60}, nullptr, {}, {-79, -1}, 0},
    {{262, 75}, "TreasureCountdown/TimeBG14.png", {17, -3}, {-91, 0}, 0.53f},
    {{360, 95}, nullptr, {}, {-127, 1}, 0.69f},
    {{338, 91}, nullptr, {}, {-122, 0.5f}, 0.65f},
    {{420, 120}, "TreasureCountdown/TimeBG15.png", {20, -1.5f}, {-150, 1.5f}, 0.86f},
};

constexpr CountdownStyle::UnitText kDarkUnit{{64, 57, 59, 59, 59, 64, 64, 64, 64, 59, 64, 64, 64}, kDark, kNone};
constexpr CountdownStyle::UnitText kLightUnit{{55, 48, 49, 49, 49, 55, 55, 55, 55, 49, 55, 55, 55}, kLight, kNone};
constexpr CountdownStyle::UnitText kHalloweenUnit{
    {57, 47, 47, 47, 47, 57, 57, 57, 57, 47, 57, 57, 57}, Color4::White, kViolet};
constexpr CountdownStyle::UnitText kBlackFridayUnit{{55, 44, 44, 44, 44, 55, 55, 55, 55, 44, 55, 55, 55}, kSky, kNight};
constexpr CountdownStyle::UnitText kBlackFridayCardUnit{
    {43, 34, 34, 34, 34, 43, 43, 43, 43, 34, 43, 43, 43}, Color4::White, kPink};
constexpr CountdownStyle::UnitText kAirshipUnit{
    {45, 37, 37, 37, 37, 45, 45, 45, 45, 37, 45, 45, 45}, Color4::White, kAmber};
constexpr CountdownStyle::UnitText kChristmasUnit{
    {57, 48, 48, 48, 48, 57, 57, 57, 57, 48, 57, 57, 57}, Color4::White, kGreen};
constexpr CountdownStyle::UnitText kNewYearUnit{{57, 48, 48, 48, 48, 57, 57, 57, 57, 48, 57, 57, 57}, kBrown, kNone};

constexpr CountdownStyle::Time kTimes[] = {
    {"TreasureCountdown/TimeNum/", {50, -6}, 1, 2, 0, 280, kLightUnit},
    {"TreasureCountdown/TimeNum2/", {59, -6}, 1, 2, 0, 330, kDarkUnit},
    {"TreasureCountdown/TimeNum2/", {50, 0}, 0.91f, 2, 0, 270, kDarkUnit},
    {"TreasureCountdown/TimeNum2/", {32, 2}, 0.57f, 2, 0, 270, kDarkUnit},
    {"TreasureCountdown/TimeNum2/", {34, 0}, 0.59f, 2, 0, 280, kDarkUnit},
    {"TreasureCountdown/TimeNum2/", {42, 0}, 0.9f, 2, 0, 280, kDarkUnit},
    {"TreasureCountdown/TimeNum2/", {46, -2}, 0.92f, 2, 0, 300, kDarkUnit},
    {"TreasureCountdown/TimeNum2/", {50, -3}, 0.91f, 2, 0, 246, kDarkUnit},
    {"TreasureCountdown/TimeNum2/", {50, -3}, 0.92f, 2, 0, 236, kDarkUnit},
    {"TreasureCountdown/TimeNum/", {50, 0}, 1.13f, 2, 0, 300, kLightUnit},
    {"TreasureCountdown/TimeNum/", {48, -4.5f}, 1, 2, 0, 240, kLightUnit},
    {"TreasureCountdown/TimeNum/", {31.5f, -3}, 0.8f, 2, 0, 222, kLightUnit},
    {"DungeonQuestStartAlert/TimeNum/", {52, -1.5f}, 1, -5, 0, 330, kDarkUnit},
    {"TreasureCountdown/TimeNum/", {40, -1.5f}, 1, 2, 0, 240, kLightUnit},
    {"TreasureCountdown/TimeNum/", {34, -1.5f}, 0.91f, 2, 0, 218, kLightUnit},
    {"TreasureCountdown/TimeNum/", {40, -1.5f}, 1, 2, 0, 270, kLightUnit},
    {"TreasureCountdown/TimeNum/", {34, -1.5f}, 0.85f, 2, 0, 225, kLightUnit},
    {"TreasureCountdown/TimeNum/", {28.5f, -1.5f}, 0.72f, 2, 0, 200, kLightUnit},
    {"TreasureCountdown/TimeNum3/", {40, -0.5f}, 1, -2, 0, 250, kHalloweenUnit},
    {"TreasureCountdown/TimeNum3/", {36.5f, -1.5f}, 0.85f, -2, 0, 232, kHalloweenUnit},
    {"TreasureCountdown/TimeNum4/", {40, -4}, 1, -3, 0, 240, kBlackFridayUnit},
    {"TreasureCountdown/TimeNum5/", {32, -2}, 1, 2, -5, 170, kBlackFridayCardUnit},
    {"TreasureCountdown/TimeNum6/", {34.5f, -4}, 1, -2, 0, 175, kAirshipUnit},
    {"TreasureCountdown/TimeNum7/", {42, -2}, 1, -2, 0, 245, kChristmasUnit},
    {"TreasureCountdown/TimeNum8/", {42, -2}, 1, 2, 0, 236, kNewYearUnit},
    {"TreasureCountdown/TimeNum/", {53, -2}, 1, 2, 0, 290, kLightUnit},
};

constexpr CountdownStyle::FinishedText kFinishedTexts[] = {
    {{55, 55, 55, 55, 55, 38, 48, 48, 49, 42, 45, 52, 55}, {49, 0}, 1, kLight, kNone, kNone},
    {{64, 60, 60, 60, 60, 46, 58, 58, 59, 52, 55, 61, 64}, {56, 0}, 1, kDark, kNone, kNone},
    {{64, 60, 60, 60, 60, 44, 58, 58, 59, 52, 52, 60, 64}, {49, 5}, 0.86f, kDark, kNone, kNone},
    {{64, 60, 60, 60, 60, 41, 54, 54, 56, 49, 48, 56, 61}, {33, 6}, 0.57f, kDark, kNone, kNone},
    {{64, 60, 60, 60, 60, 42, 56, 56, 57, 50, 49, 59, 64}, {34, 4}, 0.59f, kDark, kNone, kNone},
    {{64, 60, 60, 60, 60, 46, 58, 58, 59, 52, 55, 61, 64}, {46, 4}, 0.86f, kDark, kNone, kNone},
    {{64, 60, 60, 60, 60, 46, 58, 58, 59, 52, 55, 61, 64}, {50, 4}, 0.9f, kDark, kNone, kNone},
    {{62, 58, 58, 60, 60, 38, 50, 50, 54, 47, 46, 52, 62}, {49, 2}, 0.86f, kDark, kNone, kNone},
    {{50, 48, 48, 48, 48, 33, 44, 44, 47, 41, 39, 46, 50}, {48, 3}, 1, kDark, kNone, kNone},
    {{60, 58, 58, 58, 58, 43, 54, 54, 57, 51, 49, 56, 60}, {56, 3}, 1, kLight, kNone, kNone},
    {{55, 52, 52, 52, 52, 33, 44, 44, 46, 41, 39, 47, 55}, {48, 0}, 1, kLight, kNone, kNone},
    {{40, 40, 40, 40, 40, 26, 35, 35, 37, 32, 31, 36, 40}, {31, 2}, 1, kLight, kNone, kNone},
    {{66, 63, 64, 64, 63, 48, 63, 63, 64, 57, 57, 66, 66}, {49, 4}, 1, kYellow, kPurple, kPurple},
    {{56, 56, 56, 56, 56, 35, 47, 47, 49, 42, 41, 47, 56}, {40, 2}, 1, kLight, kNone, kNone},
    {{47, 46, 46, 46, 46, 29, 39, 39, 40, 34, 34, 41, 47}, {35, 2}, 1, kLight, kNone, kNone},
    {{56, 56, 56, 56, 56, 39, 52, 52, 53, 48, 46, 53, 56}, {40, 2}, 1, kLight, kNone, kNone},
    {{47, 46, 46, 46, 46, 29, 39, 39, 40, 34, 34, 41, 47}, {35, 2}, 1, kLight, kNone, kNone},
    {{39, 39, 39, 39, 39, 23, 30, 30, 32, 29, 27, 31, 37}, {27.5f, 2}, 1, kLight, kNone, kNone},
    {{50, 50, 50, 50, 50, 35.5f, 48, 48, 50, 44, 42, 44, 50}, {41, 3}, 1, Color4::White, kViolet, kNone},
    {{45, 42, 42, 42, 42, 28, 38, 38, 39, 34, 33, 38, 45}, {35, 2}, 1, Color4::White, kViolet, kNone},
    {{47, 47, 47, 47, 47, 34, 46, 46, 47, 42, 40, 42, 47}, {40, -1}, 1, kSky, kNight, kNone},
    {{37, 37, 37, 37, 37, 25, 33, 33, 33, 30, 30, 33, 37}, {29, 2.5f}, 1, Color4::White, kPink, kNone},
    {{40, 38, 38, 38, 38, 24, 32, 32, 33, 30, 29, 34, 40}, {32, -1}, 1, Color4::White, kAmber, kNone},
    {{50, 50, 50, 50, 50, 35, 47, 47, 47, 42, 41, 46, 50}, {41, 1}, 1, Color4::White, kGreen, kNone},
    {{50, 50, 50, 50, 50, 35, 47, 47, 47, 42, 41, 46, 50}, {41, 1}, 1, kBrown, kNone, kNone},
    {{56, 56, 56, 56, 56, 41, 56, 56, 56, 48, 47, 56, 56}, {52, 1}, 1, kLight, kNone, kNone},
};

constexpr std::size_t kTypes = static_cast<std::size_t>(CountdownType::Coupon) + 1;
static_assert(std::size(kFrames) == kTypes && std::size(kTimes) == kTypes && std::size(kFinishedTexts) == kTypes);

}

float CountdownStyle::inGameLanguage(const ByLanguage& numbers) {
    const auto* language = std::ranges::find(kLanguages, quarn2d::QNLanguageManager::currentGameLanguage());
    return language == std::end(kLanguages) ? numbers.front()
                                            : numbers[static_cast<std::size_t>(language - kLanguages)];
}

CountdownStyle CountdownStyle::of(CountdownType type) {
    const auto row = static_cast<std::size_t>(type);
    return {kFrames[row], kTimes[row], kFinishedTexts[row]};
}

bool CountdownStyle::isLight() const { return &time.unit == &kLightUnit; }
