/*
 * Draws the introduction of the treasure collect, its grand prize, its dialog of stages and the
 * rewards at its end. The same strip of pictures explains two variants, one with a gem and one
 * with a butterfly. The reward boxes go into a skeleton that prizeBox prepares, and the edges of
 * the stages are cut from a copy of their dialog, so dialog and edges have to change together.
 */
#include "events/EventSkeletons.h"
#include "sample/art/PrizeBox.h"
#include "sample/art/SoftEdge.h"

// The dialogs of the treasure collect. Its bar and cards stand in TreasureStages.cpp.
namespace {

// From what is collected to what it brings.
Drawing promise(const Drawing& item) {
    // The five pieces span −540 to −260, −255 to −145, −120 to 120, 145 to 255 and 275 to 545, so
    // there is little room to enlarge one.
    return at(
        {0, -170}, {1240, 330},
        well() + at({-400, 0}, {280, 280}, light() + inset(0.8f, item)) +
            at({-200, 0}, {110, 110}, symbol(sign::arrow(90), kOrange)) + at({0, 0}, {240, 240}, thing::gift(kPurple)) +
            at({200, 0}, {110, 110}, symbol(sign::arrow(90), kOrange)) + at({410, 0}, {270, 270}, thing::coins(5)));
}

void addIntroduction(Content& content) {
    Sheet& sheet = content.sheet("Alert/TreasureCollectAlert/TreasureCollectAlert");
    sheet.add("TreasureCollectAlert/TitleBG.png", {1060, 350}, at({0, 57}, {1060, 230}, banner(kPurple)));
    // The strip lies 170 below the middle of its canvas, which is itself raised by 75. It ends up
    // around −95, from −260 to 70.
    sheet.add("TreasureCollectAlert/GlintBG.png", {1240, 680}, at({0, 75}, {1240, 680}, promise(gem(1))));
    sheet.add("TreasureCollectAlert/FireworkBG.png", {1240, 680}, at({0, 75}, {1240, 680}, promise(butterfly())));
    sheet.add("TreasureCollectAlert/GlintGirl.png", {600, 980}, figure());
    sheet.add("TreasureCollectAlert/FireworkGirl.png", {600, 980}, figure(kGuide, Mood::Laughing));

    Sheet& prize = content.sheet("Alert/TreasureCollectAlert/GrandPrize");
    prize.add("GrandPrize/Coins.png", {620, 900},
              at({0, 150}, {600, 600}, thing::openChest()) + at({0, -68}, {440, 130}, pill(kRed)) +
                  at({0, -270}, {340, 200}, panel(kYellow)));
    prize.add("GrandPrize/CoinIcon.png", {90, 90}, thing::coin());
    prize.digits("GrandPrize/CoinNum/", 52, {kWhite, kRed.deep});

    // Shared by the dialog and the edges below, which match it only while they draw it in the same
    // size.
    constexpr Size kStages(2202, 1346);
    content.picture("Alert/AlertBG/AlertBG11.webp", kStages,
                    dialog(kPurple, 70) + at({0, 578}, {1000, 190}, banner(kYellow)), Scaled::From720);
    Sheet& stages = content.sheet("Alert/TreasureMysteryAlert/TreasureMysteryAlert");
    stages.add("TreasureMysteryAlert/Close.png", {140, 140}, closeButton());
    stages.add("TreasureMysteryAlert/Help.png", {130, 130}, roundButton(kBlue, sign::question()));
    for (const auto& [side, x] : {std::pair<std::string, float>("Left", -1), {"Right", 1}}) {
        // On the left x is −1, so the dialog is moved 930 to the right: the image shows the piece
        // that lies 930 left of the dialog's middle and 66 below it. The cover grows towards the
        // outer side and is whole after 0.8 × 110 = 88.
        stages.add("TreasureMysteryAlert/Edge" + side + ".png", {110, 740},
                   softEdge({x, 0}, at({-930 * x, 66}, kStages, dialog(kPurple, 70)), 0.8f));
        stages.add("TreasureMysteryAlert/Ribbon" + side + ".png", {200, 200}, sparkles());
    }
}

void addRewards(Content& content) {
    Sheet& sheet = content.sheet("Alert/CollectTargetAlert/CollectTargetAlert");
    sheet.add("CollectTargetAlert/Red.png", {363, 363}, outlined(gem(1)));
    sheet.add("CollectTargetAlert/Single.png", {363, 363}, outlined(butterfly()));
    sheet.add("CollectTargetAlert/DoubleBG.png", {244, 244}, seal(kPurple));
    sheet.digits("CollectTargetAlert/Num/", 150, {kWhite, kRed.deep});
    sheet.digits("CollectTargetAlert/GreenNum/", 150, {kGreen, kGreen.deep});
    sheet.digits("CollectTargetAlert/DoubleNum/", 130, {kWhite, kPurple.deep});

    Skeleton& glow = content.skeleton(EventSkeletons::CollectProgressAni).reach(0);
    glow.moves("LightIdle", motion::turn().lasting(10)).add({760, 760}, rays()).in("Light*");

    Skeleton& box = prizeBox(content, EventSkeletons::CollectRewardAni);
    // Raised before use, so the papers go to Box1 up to Box5 in the order of the list.
    int number = 0;
    for (const Tone& paper : {kGreen, kBlue, kPurple, kRed, kGold})
        addGift(box, {440, 440}, paper, numbered("Box", ++number));
}

const Feature kIntroduction(addIntroduction);
const Feature kRewards(addRewards);

}
