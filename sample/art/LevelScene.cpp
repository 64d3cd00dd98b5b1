/*
 * Registers the art of the level screen, much of it once per difficulty with the number in the
 * path. The Feature at the end receives addLevelScene, which adds the backgrounds, then fetches
 * the main sheet once and passes it to the panels, the tools and the settings. The counts, the
 * lights and the praise take the content instead and ask for their own sheets and skeletons. One
 * tick drawing serves both the goals sheet and the animation that lands there, so the two look
 * alike.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "sample/art/Art.h"
#include "ui/animation/SharedSkeletons.h"

// What stands around the board: the background, the goals panel, the tool bar and the settings.
namespace {

constexpr int kDifficulties = 4;
constexpr Size kBackgroundSize(2880, 1620);

// Dimmed below the moon, so that the board stands out.
Drawing backdrop(Sky sky) {
    // The shade is 1100 high and centred 260 below the middle, so it ends on the lower edge at
    // -810 and begins at 290. The top 520 units keep their full brightness, and the fade from zero
    // opacity hides where it starts.
    return landscape(sky) + at({0, -260}, {2880, 1100}, flat({faded(kShade, 0), faded(kShade, 0.42f)}));
}

// The moves in a window at the top, the goals on a sheet below, and the level's number at the foot.
Drawing goalPanel(const Tone& tone) {
    return [=](Canvas& canvas) {
        // The panel runs from -550 to 510. The sheet for the goals ends at -411, which leaves 139
        // units at the foot for the level's number. The window starts at 275, just under the
        // sheet's top at 279, and must be drawn after it to cover that edge; it stands 15 above
        // the panel.
        canvas.thing(box({0, -20}, 380, 1060, 76), tone, 26);
        canvas.hollow(box({0, -66}, 316, 690, 48), kCream);
        canvas.thing(box({0, 400}, 340, 250, 84), kGold, 16);
        canvas.hollow(box({0, 400}, 300, 210, 66), darker(tone));
        canvas.write(at({0, 468}, lettering("MOVES", 44)), {lighter(tone)}, 44);
    };
}

Drawing toolPanel(const Tone& tone) {
    return [=](Canvas& canvas) {
        // The outer box leaves 15 units free all round on the 300 by 840 picture, and the inner
        // one a rim of 22. Its corners are tighter, 104 against 120, to follow the outer curve.
        canvas.thing(box(270, 810, 120), tone, 22);
        canvas.hollow(box(226, 766, 104), darker(tone));
    };
}

void addPanels(Content& content, Sheet& sheet) {
    // The number ends up in every path of this loop, so a further difficulty needs a tone from
    // difficultyTone as well as a higher kDifficulties.
    for (int difficulty = 0; difficulty < kDifficulties; ++difficulty) {
        const std::string number = std::to_string(difficulty);
        const Tone tone = difficultyTone(difficulty);
        content.picture("GameLayer/GoalBG/" + number + ".webp", {420, 1180}, goalPanel(tone));
        content.picture("GameLayer/ToolBG/" + number + ".webp", {300, 840}, toolPanel(tone));
        sheet.add("GameLayer/GoalLine" + number + ".png", {240, 7}, flat(faded(tone.deep, 0.2f), 3));
        sheet.digits("GameLayer/Level" + number + "/", 72, {kWhite, tone.deep});
        sheet.add("GameLayer/Level" + number + "/Dot.png", {22, 22}, glyph(sign::star(), {kGold}));
        // The tone is not used here: the four buttons look the same and differ in name alone.
        sheet.add("GameLayer/Prop/BG" + number + ".png", {250, 240}, roundButton(kCream));
        // The one-shot challenge counts its moves in the digits of a normal level.
        if (difficulty < 3) sheet.digits("GameLayer/Moves" + number + "/", 150, {kWhite, darker(tone).deep});
    }
    sheet.add("GameLayer/OneShot.png", {104, 104}, badge(kRed, sign::text("1")));
    sheet.add("GameLayer/Coin.png", {220, 220}, thing::coin());
}

void addTools(Sheet& sheet) {
    // The props, and the rewards that look like them.
    for (auto [prop, reward] : {std::pair{50, 60}, {51, 61}, {52, 62}}) {
        const std::string name = "GameLayer/Prop/" + std::to_string(prop);
        sheet.add(name + ".png", {176, 176}, thing::reward(reward));
        // The prop is greyed and then faded to 0.55, but the padlock is added outside both calls
        // and stays strong. Set 44 to the right and 44 down, it reaches 86 of the 88 units to the
        // edge.
        sheet.add(name + "Off.png", {176, 176},
                  faded(0.55f, greyed(thing::reward(reward))) + at({44, -44}, {84, 84}, thing::padlock()));
        sheet.add(name + "Big.png", {256, 256}, glowing(thing::reward(reward)));
    }
    sheet.add("GameLayer/Prop/BGOff.png", {250, 240}, roundButton(kGrey));
    sheet.add("GameLayer/Prop/NumBG.png", {104, 104}, badge(kRed));
    sheet.add("GameLayer/Prop/NumBGGray.png", {104, 104}, badge(kGrey));
    sheet.add("GameLayer/Prop/FreeBG.png", {200, 92}, pill(kOrange));
    sheet.digits("GameLayer/PropNum/", 66, {kWhite, kRed.deep});
    sheet.digits("GameLayer/PropNumGray/", 66, {kWhite, kGrey.deep});
    sheet.add("GameLayer/ToolUnlockHintArrow.png", {56, 56}, turned(-90, bubbleTail()));
}

void addSettings(Sheet& sheet) {
    constexpr Size kButton(156, 156);
    // The 95 is half the tray's height of 190, as 58 is half of 116 for the tap hint in addLights.
    // Change one with the other.
    sheet.add("GameLayer/Settings/BGOff.png", {190, 190}, tray(95, 0.55f));
    sheet.add("GameLayer/Settings/BGOn.png", {902, 190}, tray(95));
    sheet.add("GameLayer/Settings/Settings.png", kButton, roundButton(kBlue, sign::gear()));
    sheet.add("GameLayer/Settings/Exit.png", kButton, roundButton(kRed, sign::leave()));
    // Each sign gives a green button for on and a grey one for off, the latter with sign::off
    // applied to the same shape. The names are plain char pointers, hence the std::string in front
    // of each sum.
    for (const auto& [name, shape] :
         {std::pair{"Shake", sign::vibration()}, {"Sound", sign::note()}, {"Effect", sign::speaker()}}) {
        sheet.add(std::string("GameLayer/Settings/") + name + "On.png", kButton, roundButton(kGreen, shape));
        sheet.add(std::string("GameLayer/Settings/") + name + "Off.png", kButton, roundButton(kGrey, sign::off(shape)));
    }
}

// It also stands on green gems.
const Drawing kTick = outlined(symbol(sign::check(), kGreen));

void addCounts(Content& content) {
    Sheet& goals = content.sheet("GameLayer/Goals");
    goals.digits("Goals/Num/", 96, {kWhite, kBrown.deep});
    goals.add("Goals/Checkmark.png", {120, 120}, kTick);

    Sheet& collect = content.sheet("GameLayer/Collect");
    collect.add("Collect/1.png", {150, 150}, outlined(gem(1)));
    collect.add("Collect/2.png", {150, 150}, outlined(butterfly()));
    collect.digits("Collect/Num/", 72, {kWhite, kRed.deep});
}

void addLights(Content& content) {
    using namespace BoardSkeletons;
    using namespace SharedSkeletons;
    content.skeleton(PlayOnMovesAni).moves("*", motion::wave().lasting(0.3f)).add({300, 300}, halo(kGold.light));
    content.skeleton(BoosterAni).moves("*", motion::flash().lasting(0.8f)).add({420, 420}, rays() + light());
    content.skeleton(CompleteCoinAni).moves("*", motion::flash().lasting(1)).add({380, 380}, sparkles());
    content.skeleton(CompleteMovesAni).moves("*", motion::flash().lasting(0.6f)).add({320, 320}, light() + spark());
    content.skeleton(ToolSelectAni).moves("*", motion::pulse()).reach(0).add({440, 440}, rays());
    // Here a motion is tied to Idle alone, where the skeletons above use "*" for whatever
    // animations they have.
    content.skeleton(TapToAni).moves("Idle", motion::still()).reach(0).add({760, 116}, tray(58));
    // It lands where a goal has had its count.
    content.skeleton(DailyBonusAni)
        .moves("DailyBonusCheckmark", motion::appear())
        .part("checkmark")
        .at({70, -20})
        .add({130, 130}, kTick)
        .in("DailyBonusCheckmark");
}

void addPraise(Content& content) {
    struct Praise {
        const char* skin;
        const char* words;
        Tone tone;
    };
    // The skin is a key and need not resemble the words: Quarn shows "Brilliant!". Changing the
    // words is free, but a skin must keep the name it is asked for by.
    const Praise praises[] = {{"Good", "Good!", kGreen},
                              {"Cool", "Cool!", kBlue},
                              {"Quarn", "Brilliant!", kPurple},
                              {"Supercool", "Super cool!", kPink},
                              {"Unbelievable", "Unbelievable!", kOrange}};
    Motion showing = motion::appear().lasting(1);
    // Replaces the scale and opacity that appear() brought along. The word shoots up to 1.1 of its
    // size by 0.15, settles at 0.25, holds, and fades from 0.8 to the end.
    showing.scale = {{0, {0.3f, 0.3f}, Motion::Ease::Out}, {0.15f, {1.1f, 1.1f}}, {0.25f, {1, 1}}};
    showing.opacity = {{0, 0}, {0.1f, 1}, {0.8f, 1}, {1, 0}};
    Skeleton& banner = content.skeleton(BoardSkeletons::ComboAniEn).moves("*", showing);
    for (const auto& [skin, words, tone] : praises) {
        // The five words share one skeleton and one motion; each is added under its own skin,
        // which keeps them apart.
        banner.add({1300, 240}, word(words, {{kLight, tone.light}, tone.deep})).skin(skin);
    }
}

void addLevelScene(Content& content) {
    content.picture("GameLayer/BG/BG.webp", kBackgroundSize, backdrop(Sky::Evening));
    content.picture("GameLayer/BG/BG1.webp", kBackgroundSize, backdrop(Sky::Day));
    content.picture("GameLayer/BG/BG2.webp", kBackgroundSize, backdrop(Sky::Winter));
    // This reference is still used after addPanels has added pictures to the content, so it has to
    // stay valid while the content grows.
    Sheet& sheet = content.sheet("GameLayer/GameLayer");
    addPanels(content, sheet);
    addTools(sheet);
    addSettings(sheet);
    addCounts(content);
    addLights(content);
    addPraise(content);
    content.picture("GameLayer/CompleteMovesAniLight.webp", {150, 150}, light(kYellow.light) + spark());
}

// Objects of one file are constructed in the order they are defined, so kTick above is ready
// before this one.
const Feature kFeature(addLevelScene);

}
