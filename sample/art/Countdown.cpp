#include "sample/art/Art.h"
#include "sample/kit/Letters.h"

namespace {

using palette::kLight;
using palette::kShade;

// The badges are laid out in the pixels of a screen of 1620 × 2880, where a design unit has this many.
constexpr float kPixels = 3.375f;

// A plate that the clock lies on the left end of.
struct Plate {
    const char* name;
    Size pixels;
    Tone tone;
};
constexpr Plate kPlates[] = {
    {"TreasureCountdown/TimeBG.png", {344, 92}, palette::kCream},
    {"TreasureCountdown/TimeBG2.png", {430, 104}, palette::kCream},
    {"TreasureCountdown/TimeBG3.png", {336, 92}, palette::kCream},
    {"TreasureCountdown/TimeBG4.png", {388, 106}, palette::kCream},
    {"TreasureCountdown/TimeBG5.png", {318, 86}, palette::kCream},
    {"TreasureCountdown/TimeBG6.png", {240, 60}, palette::kCream},
    {"TreasureCountdown/TimeBG7.png", {318, 80}, palette::kCream},
    {"TreasureCountdown/TimeBG8.png", {258, 66}, palette::kCream},
    {"TreasureCountdown/TimeBG9.png", {350, 80}, palette::kCream},
    {"TreasureCountdown/TimeBG10.png", {262, 68}, palette::kCream},
    {"TreasureCountdown/TimeBG11.png", {216, 58}, palette::kCream},
    {"TreasureCountdown/TimeBG12.png", {320, 78}, palette::kPurple},
    {"TreasureCountdown/TimeBG13.png", {254, 66}, palette::kPurple},
    {"TreasureCountdown/TimeBG14.png", {220, 58}, palette::kOrange},
    {"TreasureCountdown/TimeBG15.png", {360, 96}, palette::kCream},
    {"RaceRanking/CountdownBG.png", {318, 84}, palette::kCream},
    {"DungeonQuestStartAlert/TimeBG.png", {440, 100}, palette::kGold},
};

Drawing drawPlate(const Plate& plate) {
    const Size size = plate.pixels / kPixels;
    return {plate.name, size, [size, tone = plate.tone](Canvas& canvas) {
                const Shape shape = box(size.width - 4, size.height - 4, size.height / 2 - 2);
                canvas.thing(shape, tone, 4);
            }};
}

// A set of digits in one colour, with a dark rim or none.
struct Digits {
    const char* folder;
    Color4F color;
    Color4F rim;
    float pixels = 54;
};
constexpr Color4F kNoRim(0, 0, 0, 0);
constexpr Digits kDigits[] = {
    {"TreasureCountdown/TimeNum/", colorOf(0xb75728), kNoRim, 50},
    {"TreasureCountdown/TimeNum2/", colorOf(0xae420e), kNoRim},
    {"TreasureCountdown/TimeNum3/", kLight, colorOf(0x3811b0), 46},
    {"TreasureCountdown/TimeNum4/", colorOf(0x00a2ff), colorOf(0x281462), 46},
    {"TreasureCountdown/TimeNum5/", kLight, colorOf(0xd41ba6), 26},
    {"TreasureCountdown/TimeNum6/", kLight, colorOf(0x9e5011), 34},
    {"TreasureCountdown/TimeNum7/", kLight, colorOf(0x116715), 46},
    {"TreasureCountdown/TimeNum8/", colorOf(0x8d422e), kNoRim},
    {"DungeonQuestStartAlert/TimeNum/", colorOf(0xffe400), colorOf(0x5000a2)},
};
// As fractions of the font's size.
constexpr float kRim = 0.08f;
constexpr float kDigitWidth = 0.56f;
constexpr float kColonWidth = 0.28f;

// All digits are equally wide, so that the time does not shake. The letter s is the colon.
Drawing drawDigit(const Digits& digits, char character) {
    const float fontSize = digits.pixels / kPixels;
    const char32_t letterOnPage = character == 's' ? U':' : static_cast<char32_t>(character);
    const Letter letter = letterOf(kRoundFont, letterOnPage, fontSize);
    const float rim = digits.rim.a > 0 ? kRim * fontSize : 0;
    const float width = fontSize * (character == 's' ? kColonWidth : kDigitWidth) + 2 * rim;
    // The colon hangs in the middle of the digits.
    const float height = letterOf(kRoundFont, U'0', fontSize).ink.size.height;
    const Shape shape = at(-letter.ink.center(), letter.shape);
    return {std::string(digits.folder) + character + ".png",
            {width, height + 2 * rim + 2},
            [=, color = digits.color, edge = digits.rim](Canvas& canvas) {
                if (rim > 0) canvas.fill(grown(rim, shape), edge);
                canvas.fill(shape, color);
            }};
}

void drawClock(Canvas& canvas) {
    canvas.thing(circle(16), palette::kGold, 4);
    canvas.fill(circle(12), {palette::kCream.light, palette::kCream.base});
    for (int hour = 0; hour < 12; hour += 3) {
        canvas.fill(turned(30.0f * static_cast<float>(hour), at({0, 9.5f}, circle(1))), faded(kShade, 0.6f));
    }
}

void drawHand(Canvas& canvas) {
    canvas.fill(line({0, -2}, {0, 8}, 1.4f), palette::kRed.base);
    canvas.fill(circle(2.4f), palette::kRed.deep);
}

const std::vector<Drawing> kClock = {
    {"clock", {38, 38}, drawClock},
    {"hand", {8, 22}, drawHand},
};

}

void addCountdown(const Package& package) {
    std::vector<Drawing> drawings;
    for (const Plate& plate : kPlates) drawings.push_back(drawPlate(plate));
    for (const Digits& digits : kDigits) {
        for (const char* character = "0123456789s"; *character; character++) {
            drawings.push_back(drawDigit(digits, *character));
        }
    }
    drawings.push_back({"TreasureCountdown/Clock.png", {18, 18}, [](Canvas& canvas) {
                            canvas.thing(circle(7.5f), palette::kPink, 2);
                            canvas.fill(circle(5), kLight);
                            canvas.fill(joined({line({}, {0, 3.4f}, 0.8f), line({}, {2.4f, 0}, 0.8f)}), kShade);
                        }});
    package.addSheet("Common/TreasureCountdown.webp", drawings);
    package.addSkeleton("Animations/TreasureCountdownAni/TreasureCountdownAni", kClock, kPixels);
}
