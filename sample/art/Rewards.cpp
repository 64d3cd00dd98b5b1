/*
 * Draws reward icons for several sheets, plus reminder badges and two skeletons. addRewards names
 * the sheets and hands three of them to the functions that fill them. The same ID list drives two
 * sets of icons, one for RewardIcon and one for RewardsAlert, at sizes chosen by ID, so a new ID
 * appears in both.
 */
#include "sample/art/Art.h"
#include "ui/animation/SharedSkeletons.h"

namespace {

constexpr int kRewardIDs[] = {10, 20, 21, 30, 31, 32, 33, 34, 35, 40, 41, 42, 43,  44,  50,  51, 52,
                              60, 61, 62, 70, 71, 72, 80, 81, 82, 83, 84, 90, 100, 110, 111, 120};
// One tone per box, read at box - 1 by a loop that runs from 1 to 5; its bound and this array have
// to change together.
constexpr Tone kBoxTones[] = {kGreen, kBlue, kPurple, kRed, kPink};

constexpr Ink kOnHeart{kWhite, kRed.deep};
constexpr Ink kAmount{kWhite, rgb(0xb96111)};

// The screens show coins, boxes and the multiplier at a larger scale than the other icons.
void addIcons(Sheet& sheet) {
    for (int id : kRewardIDs) {
        // IDs 110 and 111 get 230 units where the rest get 340; in the alert set the exception is
        // ID 30 instead, at 208 against 256.
        const bool isMultiplier = id == 110 || id == 111;
        sheet.add(numbered("RewardIcon/", id, ".png"), isMultiplier ? Size(230, 230) : Size(340, 340),
                  thing::reward(id));
    }
    for (int box = 1; box <= 5; ++box)
        sheet.add(numbered("RewardIcon/Box", box, ".png"), {240, 240}, thing::gift(kBoxTones[box - 1]));
    sheet.add("RewardIcon/Coin.png", {220, 220}, thing::coins(2));
    sheet.add("RewardIcon/Coin2.png", {380, 380}, thing::coins(6));
    sheet.add("RewardIcon/NumBG.png", {190, 84}, pill(kGreen));
    sheet.add("RewardIcon/UnlimitedBG.png", {330, 116}, pill(kPink));
    sheet.add("RewardIcon/Unlimited.png", {80, 80}, glyph(sign::infinity(), {kWhite, rgb(0xcf3852)}));
    sheet.add("RewardIcon/Unlimited2.png", {84, 84}, badge(kBlue, sign::infinity()));
    sheet.digits("RewardIcon/PropNum/", 60, kAmount);
}

void addAlertIcons(Sheet& sheet) {
    for (int id : kRewardIDs)
        sheet.add(numbered("RewardsAlert/Icon", id, ".png"), id == 30 ? Size(208, 208) : Size(256, 256),
                  thing::reward(id));
    sheet.add("RewardsAlert/IconCoins.png", {280, 280}, thing::coins(4));
    sheet.add("RewardsAlert/IconCoins2.png", {300, 300}, thing::coins(6));
    sheet.add("RewardsAlert/Unlimited.png", {140, 140}, glyph(sign::infinity(), kOnHeart));
    sheet.add("RewardsAlert/Unlimited2.png", {116, 116}, badge(kBlue, sign::infinity()));
}

void addReminders(Sheet& sheet) {
    sheet.add("Reminder/RedBG.png", {96, 96}, badge(kRed));
    // The pill is 82 high and raised by 7, so its top meets the edge at 7 + 41 = 48 and 14 units
    // stay clear below.
    sheet.add("Reminder/NewBG.png", {160, 96}, at({0, 7}, {160, 82}, pill(kRed)));
    sheet.digits("Reminder/RedNum/", 52, kOnHeart);
    // The language is a std::string so that + can join it to the literals around it; two plain
    // character pointers could not be added.
    const std::pair<std::string, const char*> words[] = {
        {"En", "New"}, {"Ru", "Новое"}, {"Zh", "新"}, {"Zht", "新"}, {"Ko", "신규"}};
    for (const auto& [language, text] : words)
        sheet.add("Reminder/New/New-" + language + ".png", {116, 54}, word(text, kOnHeart));
}

void addRewards(Content& content) {
    addIcons(content.sheet("Common/RewardIcon"));
    addAlertIcons(content.sheet("Alert/RewardsAlert/RewardsAlert"));
    addReminders(content.sheet("Common/Reminder"));
    content.sheet("Common/TreasureRewardNum").digits("TreasureRewardNum/", 110, {kYellow, rgb(0x9a5000)});

    content.skeleton(SharedSkeletons::CoinAni).reach(0).add({148, 148}, thing::coin());
    // A twelfth of a turn brings each ray to the place of the next.
    Skeleton& glory = content.skeleton(SharedSkeletons::Light)
                          .moves("Idle", motion::still().lasting(2).with(Motion::Sparkle::Twinkle));
    glory.part("rays")
        .moves("Idle", {.rotation = {{0, 0, Motion::Ease::Linear}, {1, 30}}})
        .add({1100, 1100}, faded(0.55f, rays()));
}

const Feature kFeature(addRewards);

}
