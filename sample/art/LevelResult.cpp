/*
 * Registers the art through Content in six steps, run by addLevelResult, which the Feature at the
 * end receives. Still images go into sheets and pictures, while skeletons are built by chained
 * calls: moves ties animation names to motions, part opens a named piece, at and add place a
 * drawing, and in limits it to certain animations. The guide and the challenger take the same
 * poses in paired skeletons, so the loops run over pairs of a file and a person. The level success
 * sheet is filled by two of the steps, under different names.
 */
#include "level/LevelSkeletons.h"
#include "sample/art/PrizeBox.h"
#include "store/StoreSkeletons.h"
#include "ui/animation/SharedSkeletons.h"

// The dialogs around a level that goes well: its goals, the cheer, the rewards, a new player's gift, the piggy bank's
// share and a new prop.
namespace {

using namespace LevelSkeletons;
using namespace SharedSkeletons;
using namespace StoreSkeletons;

constexpr Size kGirlSize(700, 1150);
// Who runs the one-shot challenge.
constexpr Person kChallenger{Hair::Bun, kNight, kPurple};

void addGoalBanner(Content& content) {
    for (int difficulty = 0; difficulty < 4; ++difficulty) {
        content.picture("Alert/LevelGoal/BG" + std::to_string(difficulty) + ".webp", {1400, 420},
                        dialog(difficultyTone(difficulty)), Scaled::From720);
    }
    content.picture("Alert/LevelGoal/Girl.webp", {560, 920}, figure());
    // The 3 is the last difficulty of the loop above, the one-shot challenge.
    content.picture("Alert/LevelGoal/Girl3.webp", {560, 920}, figure(kChallenger, Mood::Winking));
}

// One skeleton for each language, from the first on.
void addRibbons(Content& content, UISpineFileID first, const char* key, const Size& size, float y) {
    // Counting up from the first id works only while the ids follow one another in the order of
    // kLanguages: the third language gets first + 2. An id inserted between them, or a reordered
    // list, would put words on the wrong skeleton.
    int file = static_cast<int>(first);
    for (const char* language : kLanguages) {
        const Drawing words = word(content.text(key, language), {kYellow, kRed.deep});
        content.skeleton(UISpineFileID{file++})
            .moves("*", motion::appear())
            .add(size, ribbon(kRed) + at({0, 12}, {size.width * 0.68f, size.height * 0.54f}, words))
            .at({0, y});
    }
}

void addCheer(Content& content) {
    // Only the first entry spells out std::pair; the bare braces after it take their type from it.
    for (const auto& [file, person] : {std::pair{LevelCompleteAni, kGuide}, {LevelCompleteAni2, kChallenger}}) {
        Skeleton& cheer = content.skeleton(file).moves("*", motion::appear().lasting(0.7f));
        cheer.part("light").at({0, 150}).add({1500, 1300}, rays() + confetti());
        cheer.part("girl").at({0, 170}).add({760, 760}, portrait(person, Mood::Laughing));
    }
    addRibbons(content, LevelCompleteHintShowAniEn, "LevelComplete.Title", {1600, 330}, -290);
}

// Its flying copies show one piece and no light, and it is left behind as light alone.
void addEmblem(Content& content, UISpineFileID file, const Drawing& piece, bool isTriple) {
    // Names are separated by spaces, and "*Show" matches by its ending. In these animations the
    // emblem stands complete, so every part lists them.
    constexpr const char* kStanding = "*Show CrownIdle Light2 KeyIdle";
    Skeleton& emblem = content.skeleton(file);
    emblem.moves("CrownFly FlowerIdle", motion::still())
        .moves("Light2", motion::breathe())
        .moves("CrownLight Light1", motion::vanish());
    // The space that opens the added text is needed: without it KeyIdle and CrownLight would run
    // together into one name.
    emblem.part("light").add({900, 900}, rays(kGold.light)).in(std::string(kStanding) + " CrownLight Light1");
    for (float side : {-1.0f, 1.0f}) {
        // A single emblem leaves before the first side piece, so it has just the light and the
        // middle piece. For a triple one, side mirrors both the position, 305 to the left or
        // right, and the tilt of 11 degrees.
        if (!isTriple) break;
        emblem.part(side < 0 ? "left" : "right")
            .at({305 * side, -35})
            .add({365, 365}, turned(11 * side, piece))
            .in(kStanding);
    }
    emblem.part("piece").add({500, 500}, piece).in(std::string(kStanding) + " CrownFly FlowerIdle");
}

void addSuccess(Content& content) {
    addRibbons(content, TitleShowEn, "LevelSuccess.Title", {1200, 270}, 20);
    addEmblem(content, LevelSuccessAni, thing::crown(), false);
    addEmblem(content, LevelSuccessTripleAni, thing::crown(), true);
    addEmblem(content, LevelSuccessFlowerAni, thing::flower(), false);
    addEmblem(content, LevelSuccessTripleFlowerAni, thing::flower(), true);
    addEmblem(content, TreasureSuccessAni, thing::key(), false);
    for (const auto& [file, person] : {std::pair{GirlAni, kGuide}, {LevelSuccessGirlAni2, kChallenger}}) {
        // Half her height of 1150 less 20 puts her middle at 555, so her lower edge lies 20 below
        // the origin.
        content.skeleton(file)
            .moves("GirlHappy", motion::breathe())
            .reach(0)
            .add(kGirlSize, figure(person, Mood::Laughing))
            .at({-60, kGirlSize.height / 2 - 20});
    }

    Sheet& sheet = content.sheet("Alert/LevelSuccess/LevelSuccessAlert");
    for (auto [name, reward] : {std::pair{"Chests", 34}, {"Money", 31}, {"Crown", 10}, {"Flower", 35}}) {
        // The name is a const char*, so a std::string has to open the sum; two pointers cannot be
        // added.
        sheet.add(std::string("LevelSuccessAlert/") + name + ".png", {191, 191}, thing::reward(reward));
        sheet.add(std::string("LevelSuccessAlert/Reward") + name + ".png", {150, 150}, thing::reward(reward));
    }
    // The coin stays out of the loop because both its pictures are 191 wide, while the loop draws
    // its Reward pictures at 150.
    sheet.add("LevelSuccessAlert/Coin.png", {191, 191}, thing::coin());
    sheet.add("LevelSuccessAlert/RewardCoin.png", {191, 191}, thing::coin());
    sheet.add("LevelSuccessAlert/Medal.png", {170, 170}, thing::medal());
}

void addGift(Content& content) {
    content.picture("Alert/LevelSuccess/ProgressBG.webp", {192, 96}, barTrack());
    content.picture("Alert/LevelSuccess/ProgressBar.webp", {128, 66}, barFill());
    // The path is the one addSuccess uses, so a name added here must not repeat one from there.
    Sheet& sheet = content.sheet("Alert/LevelSuccess/LevelSuccessAlert");
    sheet.digits("LevelSuccessAlert/ProgressNum/", 68, {kWhite, kPlum.deep});
    sheet.add("LevelSuccessAlert/Gift.png", {190, 190}, thing::gift(kPink));
    sheet.add("LevelSuccessAlert/DetailArrow.png", {64, 48}, turned(180, bubbleTail()));
    sheet.add("LevelSuccessAlert/GiftNumBG.png", {150, 60}, pill(kRed));
    sheet.add("LevelSuccessAlert/Unlimited.png", {44, 44}, glyph(sign::infinity(), {kWhite, kRed.deep}));

    // With three arguments this is another overload, not a recursive call.
    addGift(prizeBox(content, NewUserGiftAni), {475, 475}, kPink);
}

void addPiggyBank(Content& content) {
    Sheet& sheet = content.sheet("PiggyBank/PiggyBankCollect/PiggyBankCollect");
    sheet.add("PiggyBankCollect/Bubble.png", {500, 230}, bubbleWithTail(kPink, 120));
    sheet.add("PiggyBankCollect/Coin.png", {120, 120}, thing::coin());
    content.sheet("PiggyBank/PiggyBankCommon/PiggyBankCommon")
        .digits("PiggyBankCommon/CoinNum/", 130, {kYellow, kBrown.deep});
    content.skeleton(PiggyBankLightLarge).moves("*", motion::turn().lasting(10)).reach(0).add({1200, 1200}, rays());

    struct Stage {
        UISpineFileID file;
        Tone tone;
        float side;
    };
    for (const auto& [file, tone, side] : {Stage{PiggyBankCollectAniLv1, kPink, 680},
                                           {PiggyBankCollectAniLv2, kPurple, 720},
                                           {PiggyBankCollectAniLv3, kGold, 820}}) {
        // It comes, swallows the coins with a bulge, and goes.
        Motion visit{.scale = {{0, {0.2f, 0.2f}},
                               {0.15f, {1, 1}},
                               {0.45f, {1, 1}},
                               {0.55f, {1.12f, 0.94f}},
                               {0.65f, {1, 1}},
                               {0.88f, {1, 1}},
                               {1, {0.3f, 0.3f}}},
                     .opacity = {{0, 0}, {0.1f, 1}, {0.88f, 1}, {1, 0}}};
        // These keys are set against those of the visit: the coins reach the bank at 0.52 and are
        // gone at 0.53, while the bulge grows from 0.45 to its peak at 0.55. Change one and the
        // other must follow.
        Motion paying{.position = {{0.3f, {700, -150}}, {0.42f, {330, 380}}, {0.52f, {0, 200}}},
                      .opacity = {{0.48f, 1}, {0.53f, 0}}};
        Skeleton& piggy = content.skeleton(file).reach(0);
        // The three animations share their keys, which are fractions of the length. The bulge thus
        // peaks after 1.1 s in the first, 1.47 s in the second and 1.28 s in the third.
        piggy.moves("Collect", visit.lasting(2))
            .moves("CollectToFull", visit.lasting(2.67f))
            .moves("CollectFlyOut", visit.lasting(2.33f));
        piggy.add({side, side}, thing::piggyBank(tone));
        piggy.part("coins").moves("*", paying).add({220, 220}, thing::coins(2));
    }
}

void addProps(Content& content) {
    Sheet& sheet = content.sheet("Alert/PropAlert/PropAlert");
    // Props 50 to 52 have the same rewards in addTools in LevelScene.cpp, so the tool bar and this
    // dialog show the same things.
    for (auto [prop, reward] : {std::pair{1, 40}, {2, 41}, {3, 42}, {50, 60}, {51, 61}, {52, 62}}) {
        sheet.add("PropAlert/Prop" + std::to_string(prop) + ".png", {480, 480}, thing::reward(reward));
    }
    sheet.digits("PropAlert/CountNum/", 150, {kYellow, kBrown.deep});
    sheet.add("PropAlert/Coin.png", {130, 130}, thing::coin());
    sheet.digits("PropAlert/CoinNum/", 110, kPriceInk);
}

void addLevelResult(Content& content) {
    addGoalBanner(content);
    addCheer(content);
    addSuccess(content);
    addGift(content);
    addPiggyBank(content);
    addProps(content);
}

const Feature kFeature(addLevelResult);

}
