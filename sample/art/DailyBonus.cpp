/*
 * Draws a daily bonus dialog: calendar cards, reward icons, buttons, digits and a title. kFeature
 * takes addDailyBonus, which opens one sheet and passes it by reference to addRewards and
 * addButtons, while the cards and the figure go to Content as pictures of their own. A drawing
 * works on a Canvas with its origin in the middle and y upwards, so half the height is the upper
 * edge.
 */
#include "sample/art/Art.h"
#include "ui/animation/SharedSkeletons.h"

namespace {

// 30 is left out on purpose: addRewards gives it two icons with sizes of their own.
constexpr int kRewardIDs[] = {20, 21, 40, 41, 42, 60, 61, 62, 110, 111};
constexpr Size kSmallCard(446, 496);
constexpr Size kBigCard(556, 1006);
constexpr Size kButton(620, 190);

// A leaf of a calendar: a band for the day's name over a sheet for its reward.
Drawing leafOfCalendar(const Tone& tone, const Tone& sheet, float band) {
    // The copies matter: the drawing outlives this call, and references to the tones might not.
    return [=](Canvas& canvas) {
        const Shape outer = canvas.plate(44);
        // The small card is 496 high, so its sheet begins below 248 - 108 = 140.
        const float top = canvas.height() / 2 - band;
        canvas.thing(outer, lighter(tone), 12);
        // Shrunk by 16, so that a rim of the leaf's tone stays around the sheet.
        canvas.hollow(grown(-16, outer) & below(top), sheet);
    };
}

void addCards(Content& content) {
    content.picture("Alert/DailyBonus/NormalBGSmall.webp", kSmallCard, leafOfCalendar(kCyan, kBlue, 108));
    content.picture("Alert/DailyBonus/NormalBGBig.webp", kBigCard,
                    leafOfCalendar(kCyan, kPurple, 146) + at({}, {520, 520}, faded(0.6f, rays())));
    // Size and band match the normal card's, so the line under the band stays in place when a card
    // is selected.
    content.picture("Alert/DailyBonus/SelectBGSmall.webp", kSmallCard, leafOfCalendar(kYellow, kOrange, 108));
    content.picture("Alert/DailyBonus/SelectBGBig.webp", kBigCard, leafOfCalendar(kYellow, kOrange, 146));

    Skeleton& marks = content.skeleton(SharedSkeletons::DailyBonusAni);
    marks.moves("*Light", motion::still().lasting(2));
    marks.part("rays")
        .moves("*Light", {.rotation = {{0, 0, Motion::Ease::Linear}, {1, 30}}})
        .add({400, 400}, rays())
        .in("*Light");
}

void addRewards(Sheet& sheet) {
    for (int id : kRewardIDs) sheet.add(numbered("DailyBonusAlert/Icon", id, ".png"), {340, 340}, thing::reward(id));
    sheet.add("DailyBonusAlert/Icon30.png", {270, 270}, thing::coins(2));
    sheet.add("DailyBonusAlert/Icon30big.png", {460, 460}, thing::openChest());
    sheet.add("DailyBonusAlert/IconCoin.png", {110, 110}, thing::coin());
    sheet.add("DailyBonusAlert/IconUnlimitedBG.png", {340, 124}, pill(kPink));
    sheet.add("DailyBonusAlert/IconUnlimited.png", {96, 80}, glyph(sign::infinity(), {kWhite, rgb(0xda2647)}));
    sheet.add("DailyBonusAlert/Allright.png", {170, 170}, symbol(sign::check(), kGreen));
    // Digits and units share this ink and the height of 88, so an amount reads as one text.
    const Ink amount{kWhite, kPlum.deep};
    sheet.digits("DailyBonusAlert/CountNum/", 88, amount);
    sheet.words("DailyBonusAlert/CountNum/H/H", {70, 88}, "DailyBonus.Unit.Hours", amount);
    sheet.words("DailyBonusAlert/CountNum/M/M", {90, 88}, "DailyBonus.Unit.Minutes", amount);
    sheet.words("DailyBonusAlert/Tomorrow/Tomorrow", {280, 130}, "DailyBonus.Stamp", {kYellow, kRed.deep});
}

void addButtons(Sheet& sheet) {
    sheet.add("DailyBonusAlert/Close.png", {130, 130}, closeButton());
    // The three states share one size, so one can replace another without a shift.
    sheet.add("DailyBonusAlert/ButtonNormal.png", kButton, button(kGreen));
    sheet.add("DailyBonusAlert/ButtonRetry.png", kButton, button(kBlue));
    sheet.add("DailyBonusAlert/ButtonDisable.png", kButton, button(kGrey));
    sheet.add("DailyBonusAlert/IconLoading.png", {96, 96}, glyph(sign::refresh(), {kWhite, kGrey.deep}));
    sheet.add("DailyBonusAlert/IconClock.png", {112, 112}, thing::stopwatch());
    sheet.clockDigits("DailyBonusAlert/TimeNum/", 80, {kWhite, kGrey.deep});
}

// A string of pennants that hangs from the title plate towards the edge of the window.
void drawBunting(Canvas& canvas) {
    constexpr Tone kTones[] = {kYellow, kPink, kCyan, kOrange, kPurple};
    const float half = canvas.width() / 2;
    // A parabola: 20 in the middle and 20 + 95 = 115 at both ends, which is the upper edge of a
    // picture 230 high.
    const auto stringAt = [&](float x) { return Vec2(x, 20 + 95 * (x / half) * (x / half)); };
    for (int i = 0; i < 5; ++i) {
        // Fixed steps that suit a width of 820: the corners run from -360 to 360, with gaps of 30.
        // Another width needs other numbers. The count of 5 must not exceed the entries of kTones.
        const Vec2 left = stringAt(-half + 50 + i * 150), right = stringAt(-half + 170 + i * 150);
        canvas.thing(outline({left, right, (left + right) / 2 - Vec2(0, 115)}, 5), kTones[i], 8);
    }
    // Drawn last, to cover the pennants' upper corners. As the control point of a quadratic curve,
    // -75 gives the same parabola as stringAt: its middle is at (115 - 75) / 2 = 20.
    canvas.piece(curve(stringAt(-half), {0, -75}, stringAt(half), 7), kSand);
}

void addDailyBonus(Content& content) {
    Sheet& sheet = content.sheet("Alert/DailyBonus/DailyBonusAlert");
    sheet.add("DailyBonusAlert/TitleBG1.png", {820, 230}, drawBunting);
    // The banner spans -177 to 53 in a picture that reaches from -190 to 190, which leaves 137
    // free above it.
    sheet.add("DailyBonusAlert/TitleBG2.png", {1340, 380}, at({0, -62}, {1340, 230}, banner(kRed)));
    addRewards(sheet);
    addButtons(sheet);
    addCards(content);
    content.picture("Alert/DailyBonus/Girl.webp", {540, 885}, figure(kGuide, Mood::Laughing));
}

// The unnamed namespace lets other files have a kFeature too.
const Feature kFeature(addDailyBonus);

}
