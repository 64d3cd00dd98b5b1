/*
 * Draws what the player sees when a level is going wrong: the offer to play on, the failure and
 * quitting pictures, and the store for lives. The Feature at the end receives addLevelLoss, which
 * hands the content to four helpers in turn. They pass nothing between them, and each asks for its
 * own sheets, pictures or skeletons by path or id. What they have in common are the drawing
 * functions at the top, such as the girl in several moods and the broken heart, which are drawn
 * anew at each size.
 */
#include "level/LevelSkeletons.h"
#include "sample/art/Art.h"

namespace {

// The guide, standing on the lower edge.
Drawing girl(Mood mood) {
    return [=](Canvas& canvas) {
        // The width comes from the height, not from the canvas, so she keeps her proportions. She
        // spans from 0.53 of the canvas height below the middle to 0.49 above it: at 1080, about
        // 32 units fall below the lower edge, which leaves no gap under her, and 11 stay free on
        // top.
        const float height = canvas.height() * 1.02f;
        canvas.draw(figure(kGuide, mood), {0, -canvas.height() * 0.02f}, {0.61f * height, height});
    };
}

void drawBrokenHeart(Canvas& canvas) {
    // The first five points are the crack, and the last two close the shape far out on the left.
    // Since one half is the heart inside this shape and the other the heart without it, the two
    // edges fit each other. A heart reaching beyond the outer points would leave its excess in the
    // right half.
    const Shape left = outline({{2, 60}, {-7, 16}, {8, 2}, {-6, -14}, {2, -60}, {-70, -60}, {-70, 60}});
    // The halves are moved 4 units apart and turned 7 degrees in opposite directions, which opens
    // the crack.
    canvas.candy(at({-4, 0}, turned(-7, heart(84) & left)), kRed);
    canvas.candy(at({4, 0}, turned(7, heart(84) - left)), kRed);
}

// Its tail points at the girl on the left.
Drawing warningBubble(const Tone& edge) {
    // On the 1360 by 660 canvas the bubble touches the right and lower edges. Its left edge is at
    // -590, and the tail, from -659 to -549, overlaps it by 41 so that no seam shows.
    return at({45, -25}, {1270, 610}, bubble(edge, 70)) + at({-604, -120}, {110, 110}, turned(90, bubbleTail(edge)));
}

Drawing eyelet() {
    return icon([](Canvas& canvas) {
        canvas.piece(circle(48), kGold, 12);
        canvas.hollow(circle(28), kBrown);
    });
}

// From its nail down into the eyelet.
void drawHungRope(Canvas& canvas) {
    // The rope is drawn 84 long, but the clip keeps just the stretch from the nail to y = -12. The
    // nail comes afterwards, to cover the upper cut. The coordinates are fixed and suit the 34 by
    // 84 picture it is added as.
    canvas.clip(line({0, 28}, {0, -12}, 5), at({}, {11, 84}, rope()));
    canvas.thing(circle({0, 28}, 9), kGold, 4);
}

void addPlayOn(Content& content) {
    Sheet& sheet = content.sheet("Alert/PlayOn/PlayOnAlert");
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("PlayOnAlert/" + name + ".png", size, drawing);
    };
    add("ButtonGreen", {1080, 230}, button(kGreen));
    add("ButtonBlue", {900, 230}, button(kBlue));
    add("Coin", {104, 104}, thing::coin());
    add("IconVideo", {120, 120}, thing::clapperboard(kPlum));
    add("Plus", {84, 84}, symbol(sign::plus(), kGold));
    add("RewardBG", {236, 236}, roundButton(kGold));
    add("Moves", {170, 170}, badge(kBlue));
    // The id serves both as the file's number and as the reward to draw.
    for (int id : {40, 41, 42, 43}) add(numbered("Reward", id), {164, 164}, thing::reward(id));
    // This one puts both a rainbow and a single bomb on the board.
    add("Reward46", {164, 164},
        at({-24, 22}, {116, 116}, thing::reward(42)) + at({28, -26}, {108, 108}, thing::reward(43)));
    sheet.digits("PlayOnAlert/CoinNum/", 88, kPriceInk);
    sheet.digits("PlayOnAlert/MoveNum/", 80, {kWhite, kBlue.deep});
    add("DetailArrow", {64, 44}, turned(180, bubbleTail()));

    add("Crown", {160, 160}, thing::crown());
    add("Chests", {160, 160}, thing::chest());
    add("Coin2", {160, 160}, thing::coins(2));
    add("Money", {160, 160}, thing::banknotes(2));
    add("Flower", {160, 160}, thing::flower());
    add("Flower3", {210, 160},
        at({-52, -14}, {110, 110}, thing::flower()) + at({52, -14}, {110, 110}, thing::flower()) +
            at({0, 12}, {130, 130}, thing::flower()));
    sheet.digits("PlayOnAlert/PlayOnNum/", 62, {kWhite, kPurple.deep});
    content.picture("Alert/PlayOn/CollectBubble.webp", {1360, 660}, warningBubble(kPurple));
    content.picture("Alert/PlayOn/Girl.webp", {660, 1080}, girl(Mood::Surprised));

    Sheet& oneShot = content.sheet("Alert/PlayOn/PlayOnOneShot");
    oneShot.add("PlayOnOneShot/Bubble.png", {1360, 660}, warningBubble(kOrange));
    // The smaller piece goes first, up on the left, and the larger one covers part of it. Together
    // they reach 94 and 80 units from the middle, just inside the 190 by 160 pictures.
    const auto pile = [](const Drawing& one) {
        return at({-30, 18}, {120, 120}, one) + at({24, -10}, {140, 140}, one);
    };
    oneShot.add("PlayOnOneShot/Crowns.png", {190, 160}, pile(thing::crown()));
    oneShot.add("PlayOnOneShot/Chests.png", {190, 160}, pile(thing::chest()));

    Sheet& dungeon = content.sheet("DungeonQuest/DungeonQuestPlayOn");
    dungeon.add("DungeonQuestPlayOn/Icon.png", {240, 240},
                thing::openChest(kPlum) + at({-3, -83}, {170, 70}, pill(kNight)));
    dungeon.digits("DungeonQuestPlayOn/ProgressNum/", 46, {kWhite, kNight.deep}, {{'-', "/"}});

    // On the tag, only the panel is turned; the eyelet and the badge are placed outside that call,
    // so they stay upright and keep their own coordinates.
    Sheet& tag = content.sheet("Common/PlayOnSaleMoves");
    // The rope ends in the eyelet.
    tag.add("PlayOnSaleMoves/HintBG.png", {230, 190},
            turned(-5, at({-6, 0}, {200, 175}, panel(kYellow, 36))) + at({-39, 58}, {32, 32}, eyelet()) +
                at({20, 32}, {84, 84}, badge(kBlue) + inset(0.6f, word("+5", {kWhite, kBlue.deep}))));
    tag.add("PlayOnSaleMoves/Help.png", {56, 56}, at({-6, 0}, {44, 44}, badge(kOrange, sign::question())));
    tag.add("PlayOnSaleMoves/Rope.png", {34, 84}, drawHungRope);
}

void addAnimations(Content& content) {
    // The height of 540 is half of her 1080, which puts her lower edge at the skeleton's origin.
    // The moves call before part keeps the whole still, and the one after it lets the girl alone
    // breathe.
    content.skeleton(LevelSkeletons::LevelFailAni)
        .reach(0)
        .moves("*", motion::still())
        .part("girl")
        .at({-40, 540})
        .moves("*", motion::breathe())
        .add({660, 1080}, girl(Mood::Thinking));
    content.skeleton(LevelSkeletons::PlayOnAddAni)
        .reach(260)
        .moves("*", motion::flash().with(Motion::Sparkle::Twinkle))
        .add({460, 460}, rays());
}

void addDefeat(Content& content) {
    Sheet& sheet = content.sheet("Alert/LevelBegin/LevelFail");
    sheet.add("LevelFail/Girl.png", {600, 980}, girl(Mood::Sad));
    // The same 980 high girl on a taller canvas: 45 lower, she still stands on its edge at -535,
    // with 90 units free above her head.
    sheet.add("LevelFail/OneShotGirl.png", {600, 1070}, at({0, -45}, {600, 980}, girl(Mood::Sad)));
    sheet.add("LevelFail/Bubble.png", {330, 350}, at({0, 30}, {330, 290}, bubbleWithTail()));
    sheet.add("LevelFail/Heart.png", {190, 180}, icon(drawBrokenHeart));

    Sheet& quit = content.sheet("Alert/QuitLevel/QuitLevelAlert");
    quit.add("QuitLevelAlert/HeartBreak.png", {150, 140}, icon(drawBrokenHeart));
    quit.add("QuitLevelAlert/HeartUnlimit.png", {150, 140}, thing::reward(21));
}

void addLivesStore(Content& content) {
    Sheet& sheet = content.sheet("Alert/LivesStore/LivesStoreAlert");
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("LivesStoreAlert/" + name + ".png", size, drawing);
    };
    add("LargeLife", {480, 430}, thing::heart());
    add("Button", {480, 180}, button(kGreen));
    add("ButtonBig", {940, 240}, button(kGreen));
    add("ButtonMiddle", {900, 220}, button(kGreen));
    add("ButtonBlue", {900, 220}, button(kBlue));
    add("ButtonGray", {900, 220}, button(kGrey));
    add("Coin", {110, 110}, thing::coin());
    add("Life", {130, 120}, thing::heart());
    add("Video", {124, 124}, thing::clapperboard(kPlum));
    add("Loading", {96, 96}, glyph(sign::refresh(), {kWhite, kGrey.deep}));
    add("CoolTime", {110, 110}, thing::stopwatch(kSilver));
    sheet.digits("LivesStoreAlert/CoinNum/", 94, kPriceInk);
    sheet.clockDigits("LivesStoreAlert/VideoNum/", 88, {kWhite, kGrey.deep});
    // The dialog sets these much closer than their pictures are wide.
    constexpr Ink kOnHeart{kWhite, kRed.deep};
    // Each digit therefore gets a fixed square of 190 through add, where the other counts use
    // sheet.digits. The infinity sign joins them under the name u.
    for (int digit = 0; digit <= 9; ++digit)
        add(numbered("LivesNum/", digit), {190, 190}, word(std::to_string(digit), kOnHeart));
    add("LivesNum/u", {230, 190}, glyph(sign::infinity(), kOnHeart));

    // Stacked from back to front. The reward ends at 300 and the banner begins at 378, so they do
    // not touch.
    content.picture("Alert/LivesStore/ADBG.webp", {600, 1260},
                    card(kPurple) + at({0, 90}, {420, 420}, thing::reward(21)) +
                        at({0, 488}, {540, 220}, banner(kOrange)));
    content.picture("Animations/LivesStoreLight/LivesStoreLight.webp", {380, 380}, rays(kGold.base), Scaled::From480);
}

void addLevelLoss(Content& content) {
    addPlayOn(content);
    addAnimations(content);
    addDefeat(content);
    addLivesStore(content);
}

const Feature kFeature(addLevelLoss);

}
