/*
 * Paints the wheel, buttons, gift, curtains, reward stage and help scene of the lucky spin dialog.
 * addLuckySpin opens one sheet and hands the same reference to the helpers that add frames to it,
 * while other images go to separate picture files or to skeletons found by an EventSkeletons ID.
 * Draw functions are passed along with the size of the canvas they paint, so a size and the
 * coordinates in its function have to change together.
 */
#include "events/EventSkeletons.h"
#include "sample/art/Art.h"

namespace {

// An ID yields both a skin on the reward skeleton and a frame under RewardIcon in
// addRewardDisplay, so one added here needs a drawing from thing::reward.
constexpr int kRewardIDs[] = {20, 21, 30, 40, 41, 42, 60, 61, 62, 110, 111};
constexpr Size kButton(660, 190);
constexpr Ink kOnGrey{kWhite, kGrey.deep};

void drawBoard(Canvas& canvas) {
    canvas.thing(circle(604), kGold, 14);
    canvas.hollow(circle(590), kRed);
    canvas.piece(circle(528), kGold, 10);
}

void drawDisc(Canvas& canvas) {
    constexpr Tone kTones[] = {kPurple, kCream, kBlue, kCream, kPink, kCream, kCyan, kCream};
    const Shape disc = circle(512);
    // Half the far edge over its distance is 248.5 / 600, the tangent of 22.5 degrees, so the
    // triangle spans 45 degrees. Its far edge lies at 600, outside the radius of 512, so the
    // intersection leaves a true arc there.
    const Shape sector = outline({{0, 0}, {-248.5f, 600}, {248.5f, 600}}) & disc;
    for (int slot = 0; slot < 8; ++slot) canvas.fill(turned(-45.0f * slot, sector), kTones[slot].base);
    // The eight lines start half a slot round, at 22.5 degrees, which puts them on the seams
    // between sectors; they are painted afterwards so as to cover those seams.
    canvas.fill(turned(22.5f, around(8, line({0, 0}, {0, 508}, 5))), kGold.base);
    canvas.glow(circle(90), faded(kLight, 0.5f), 200);
    canvas.shade(disc, faded(kShade, 0.35f), 40);
}

void drawPointer(Canvas& canvas) {
    canvas.candy(at({0, 52}, drop(88, 280, 8)), kGold);
    canvas.candy(circle(54), kRed);
}

void addWheel(Sheet& sheet) {
    sheet.add("LuckySpinAlert/SpinBG.png", {1240, 1240}, drawBoard);
    sheet.add("LuckySpinAlert/Spin.png", {1030, 1030}, drawDisc);
    sheet.add("LuckySpinAlert/Point.png", {240, 460}, drawPointer);
    sheet.add("LuckySpinAlert/BulbLight.png", {110, 110},
              light(kYellow.light) + inset(0.55f, symbol(circle(40), lighter(kYellow))));
    sheet.add("LuckySpinAlert/BulbDark.png", {110, 110}, inset(0.55f, symbol(circle(40), kBronze)));
    sheet.add("LuckySpinAlert/IconJackpot.png", {270, 270},
              at({0, -25}, {190, 190}, thing::chest(kRed)) +
                  at({0, 92}, {270, 76}, word("JACKPOT", {kYellow, kRed.deep})));
    sheet.digits("LuckySpinAlert/WheelNum/", 62, {kWhite, kPlum.deep});
}

void addButtons(Sheet& sheet) {
    sheet.add("LuckySpinAlert/Close.png", {130, 130}, closeButton());
    sheet.add("LuckySpinAlert/Help.png", {130, 130}, roundButton(kBlue, sign::question()));
    // Both states share kButton, so one can replace the other without a shift; the two IconAD
    // frames match in the same way.
    sheet.add("LuckySpinAlert/ButtonNormal.png", kButton, button(kGreen));
    sheet.add("LuckySpinAlert/ButtonDisable.png", kButton, button(kGrey));
    sheet.add("LuckySpinAlert/IconAD.png", {140, 190}, at({0, -22}, {140, 140}, thing::clapperboard()));
    sheet.add("LuckySpinAlert/IconADGray.png", {140, 190}, at({0, -22}, {140, 140}, greyed(thing::clapperboard())));
    sheet.add("LuckySpinAlert/IconSpin.png", {130, 130}, thing::wheel());
    sheet.add("LuckySpinAlert/IconLoading.png", {96, 96}, glyph(sign::refresh(), kOnGrey));
    sheet.add("LuckySpinAlert/IconClock.png", {112, 112}, thing::stopwatch());
    sheet.clockDigits("LuckySpinAlert/TimeNum/", 80, kOnGrey);
    sheet.add("LuckySpinAlert/Arrow.png", {70, 50}, bubbleTail());
}

void addGift(Content& content, Sheet& sheet) {
    // The rope covers heights 30 to 230, ending at the canvas edge, and the round plate tops out
    // at 32, so they overlap by two units and leave no gap.
    sheet.add("LuckySpinAlert/GiftBG.png", {300, 460},
              at({0, 130}, {26, 200}, rope()) + at({0, -80}, {224, 224}, roundButton(kPlum)));
    sheet.add("LuckySpinAlert/Gift.png", {210, 210}, thing::gift(kRed));
    sheet.add("LuckySpinAlert/GiftBarBG.png", {120, 800}, panel(kGold, 50) + at({}, {84, 744}, well(kPlum, 40)));
    sheet.add("LuckySpinAlert/Blank.png", {70, 6}, flat(faded(kLight, 0.6f), 3));
    content.picture("Alert/LuckySpin/GiftBar.webp", {720, 62}, barFill());
    content.picture("Alert/LuckySpin/GiftBubble.webp", {170, 230}, bubble());

    Skeleton& gift = content.skeleton(EventSkeletons::LuckySpinGiftAni).moves("Full", motion::hop().lasting(1));
    gift.moves("Show", motion::hop());
    gift.add({210, 210}, thing::gift(kRed));
}

// Gathered by a cord, about the edge of the window.
void drawCurtain(Canvas& canvas) {
    // The loop counts down so that the innermost fold, at x = 45, is painted last, over those at
    // 300, 215 and 130. A fold draws in to a quarter of its x at the cord and spreads to half
    // below it: 300 goes to 75, then 150.
    for (int fold = 3; fold >= 0; --fold) {
        const float x = 45 + 85.0f * fold;
        canvas.thing(pair(curve({x, 620}, {x, 20}, {x * 0.25f, -190}, 50, 22) +
                          curve({x * 0.25f, -190}, {x * 0.5f, -300}, {x * 0.5f, -480}, 22, 30)),
                     kRed, 22);
    }
    canvas.candy(box({0, -190}, 240, 50, 25), kGold);
}

void addCurtains(Content& content) {
    // Keys run from 0 to 1 as shares of the move's length. A Dismiss move swaps the two points of
    // its Show move, so the curtain leaves by the way it came.
    const auto glide = [](const Vec2& from, const Vec2& to) { return Motion{.position = {{0, from}, {1, to}}}; };
    Skeleton& curtain = content.skeleton(EventSkeletons::LuckySpinDisplayAni).reach(0);
    curtain.moves("ShowCurtainLeft", glide({-600, 0}, {})).moves("ShowCurtainRight", glide({600, 0}, {}));
    curtain.moves("DismissCurtainLeft", glide({}, {-600, 0})).moves("DismissCurtainRight", glide({}, {600, 0}));
    curtain.add({720, 1060}, drawCurtain).at({0, 320});
}

// The boxes burst, and leave their place to what they held.
void addRewardDisplay(Content& content, Sheet& sheet) {
    Skeleton& stage = content.skeleton(EventSkeletons::LuckySpinRewardAni).reach(900);
    stage.moves("Show", motion::still()).moves("Open", motion::still().lasting(0.7f).with(Motion::Sparkle::Burst));
    stage.moves("Wait Light", motion::still().lasting(2).with(Motion::Sparkle::Twinkle));
    // The rays fade in over the first half of Show. In Wait Light they turn 30 degrees in two
    // seconds at an even rate, so with twelve equal rays the last pose matches the first when it
    // repeats.
    stage.part("rays")
        .moves("Show", {.opacity = {{0, 0}, {0.5f, 1}}})
        .moves("Wait Light", {.rotation = {{0, 0, Motion::Ease::Linear}, {1, 30}}})
        .add({1200, 1200}, rays());
    // ID 30 is an exception twice over: the stage shows three coins in place of thing::reward(30),
    // and its sheet frame, which does use thing::reward, is 191 wide where the others are 245.
    for (int id : kRewardIDs) {
        stage.add({440, 440}, id == 30 ? thing::coins(3) : thing::reward(id))
            .at({0, 30})
            .skin(numbered("Reward", id, ""));
        sheet.add(numbered("LuckySpinAlert/RewardIcon/", id, ".png"), id == 30 ? Size(191, 191) : Size(245, 245),
                  thing::reward(id));
    }
    Skeleton::Part& box = stage.part("box").moves("Open", motion::burst());
    box.add({560, 560}, thing::chest(kRed)).in("Show Open").skin("Jackpot");
    box.add({560, 560}, thing::gift(kRed)).in("Show Open").skin("Prize");
    sheet.add("LuckySpinAlert/RewardUnlimited.png", {134, 134}, glyph(sign::infinity(), {kWhite, kRed.deep}));
}

void addHelp(Content& content) {
    const Drawing arrow = symbol(turned(90, sign::arrow()), kYellow);
    content.skeleton(EventSkeletons::LuckySpinHelpAni)
        .reach(0)
        .add({2300, 580}, at({-867, 0}, {480, 480}, thing::clapperboard()) + at({-440, 0}, {170, 170}, arrow) +
                              at({}, {560, 560}, thing::wheel()) + at({440, 0}, {170, 170}, arrow) +
                              at({867, 0}, {480, 480}, thing::gift(kRed)))
        .at({0, -40});
}

void addLuckySpin(Content& content) {
    Sheet& sheet = content.sheet("Alert/LuckySpin/LuckySpinAlert");
    sheet.add("LuckySpinAlert/TitleBG.png", {900, 280}, at({0, 46}, {900, 188}, banner(kRed)));
    sheet.add("LuckySpinAlert/Girl1.png", {540, 885}, figure(kGuide, Mood::Smiling));
    sheet.add("LuckySpinAlert/Girl2.png", {540, 885}, figure(kGuide, Mood::Laughing));
    content.picture("Alert/LuckySpin/GirlBubble.webp", {512, 310}, at({}, {438, 310}, bubbleWithTail(kSand, -114)));
    content.picture("PiggyBank/PiggyBankAlert/Bubble.webp", {150, 130}, bubble());
    addWheel(sheet);
    addButtons(sheet);
    addGift(content, sheet);
    addCurtains(content);
    addRewardDisplay(content, sheet);
    addHelp(content);
}

// addLuckySpin has internal linkage and nothing here calls it, so this object is what makes it
// reachable from the rest of the program.
const Feature kFeature(addLuckySpin);

}
