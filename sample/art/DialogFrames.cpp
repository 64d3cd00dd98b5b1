/*
 * Draws the frames, title plates, close buttons and buttons that dialogs share, all in one folder.
 * Tables hold what differs from picture to picture, and addFrames walks through them: first the
 * plain backgrounds, then a set for each of four difficulties, then the buttons and some single
 * pieces. Backgrounds go through addBackground, the rest through a local helper that adds the
 * folder and the extension.
 */
#include "sample/art/Art.h"

namespace {

// Objects of one file are initialized in the order of their definitions, so this string is ready
// before kFeature, at the end, takes addFrames.
const std::string kFolder = "Alert/AlertBG/";

// The frame's upper edge lies so far above the middle, where the title plate hangs on it; its corner is under the close
// button.
struct Background {
    // Without folder and extension; level rows get the difficulty's number as well.
    const char* name;
    Size size;
    float top;
    // Ignored for kLevelBackgrounds, whose tone comes from the difficulty.
    Tone tone = kBlue;
};
constexpr Background kBackgrounds[] = {
    {"AlertBG2", {1530, 1480}, 590},   {"AlertBG3", {1550, 1460}, 540},   {"AlertBG4", {1650, 1460}, 570},
    {"AlertBG5", {1490, 1220}, 443},   {"AlertBG6", {1530, 1400}, 523},   {"AlertBG7", {1550, 1340}, 520},
    {"AlertBG8", {1410, 1500}, 523},   {"AlertBG9", {1630, 1460}, 587},   {"AlertBG12", {1600, 1500}, 615},
    {"AlertBG14", {1600, 1500}, 613},

    {"AlertBG17", {1400, 960}, 355},   {"AlertBG18", {1900, 1500}, 588},  {"AlertBG30", {1410, 1200}, 430, kNight},
    {"LanguageBG", {1820, 1300}, 560}, {"SettingsBG", {1750, 1440}, 600}, {"SettingsBG2", {1870, 1440}, 600},
};
// Each of these is there for every difficulty.
constexpr Background kLevelBackgrounds[] = {
    {"LevelBG", {1380, 1520}, 592},
    {"PlayOnBG", {1320, 1250}, 523},
    {"QuitLevelBG", {1490, 1260}, 505},
};
// Indexed by difficulty, so it needs an entry for each round of the loop in addFrames.
constexpr Tone kTitleTones[] = {kOrange, kPurple, kRed, kPlum};

struct Button {
    // Becomes part of the file's name. The numbers have gaps, so a row's place in the table can't
    // stand in for it.
    int number;
    Size size;
    Tone tone = kGreen;
};
constexpr Button kButtons[] = {
    {1, {640, 230}},         {2, {700, 230}},  {3, {560, 230}, kRed}, {4, {560, 230}, kBlue}, {5, {560, 230}},
    {6, {580, 210}},         {7, {640, 230}},  {8, {680, 250}},       {9, {700, 240}},        {10, {700, 240}, kBlue},
    {12, {500, 180}},        {13, {520, 190}}, {15, {640, 220}},      {19, {620, 220}},       {20, {580, 200}, kBlue},
    {21, {580, 200}, kGrey}, {22, {580, 200}}, {23, {520, 150}},      {24, {760, 200}},       {25, {640, 200}},
    {26, {720, 250}},        {44, {420, 150}}, {45, {460, 170}},      {46, {620, 220}},       {47, {640, 220}},
};

// Name and tone are passed beside the row, because a level's background takes both from the
// difficulty.
void addBackground(Content& content, const std::string& name, const Background& row, const Tone& tone) {
    // Turns the edge's height above the middle into a distance from the picture's top: AlertBG2
    // gives 1480 / 2 - 590 = 150, the room for the title plate.
    content.picture(kFolder + name + ".webp", row.size, dialog(tone, row.size.height / 2 - row.top), Scaled::From720);
}

void addFrames(Content& content) {
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        content.picture(kFolder + name + ".webp", size, drawing);
    };
    for (const Background& row : kBackgrounds) addBackground(content, row.name, row, row.tone);
    // Adds eight pictures a round, 32 in all, numbered from 0 to 3.
    for (int difficulty = 0; difficulty < 4; ++difficulty) {
        const Tone tone = difficultyTone(difficulty);
        for (const Background& row : kLevelBackgrounds)
            addBackground(content, numbered(row.name, difficulty), row, tone);
        add(numbered("TitleBG", difficulty), {900, 230}, banner(kTitleTones[difficulty]));
        add(numbered("Close", difficulty), {140, 140}, closeButton());
        add(numbered("GoalBG", difficulty), {1100, 420}, well());
        // The light spans -210 to 110, so it rests on the lower edge of a picture 420 high. The
        // size is GoalBG's, so the two can be swapped.
        add(numbered("GoalLightBG", difficulty), {1100, 420},
            well(kCream) + at({0, -50}, {800, 320}, light(kYellow.light)));
        add(numbered("QuitLevelGoalBG", difficulty), {1160, 420}, well());
    }
    // The names bind by position, so they must follow the order of Button's fields.
    for (const auto& [number, size, tone] : kButtons) add(numbered("Button", number), size, button(tone));
    add("ButtonMask1", {560, 80}, flat(faded(kGreen.deep, 0.55f), 40));
    // Numbers from 4 on carry on the loop's series. A fifth difficulty would use the names
    // TitleBG4, GoalBG4 and Close4 twice.
    add("TitleBG4", {1080, 230}, banner(kOrange));
    add("GoalBG4", {1100, 420}, well());
    add("Close4", {90, 90}, symbol(sign::cross(), kRed));
    add("Close5", {140, 140}, closeButton());
    add("Close6", {140, 140}, closeButton());
    add("Close7", {140, 140}, closeButton());
    add("Hint", {72, 72}, badge(kRed));
    add("UnlockHintBG", {140, 190}, bubble());
    // Dark, for yellow amounts.
    add("BoxBubble", {217, 200}, bubble(kNight, 44, kPlum.base));
    // The same tones as BoxBubble, so that the arrow looks like a piece of it.
    add("BoxArrow", {70, 50}, bubbleTail(kNight, kPlum.base));
    // It ends below the numbers of the boxes.
    add("BoxArrow2", {70, 50}, at({0, -9}, {70, 32}, turned(180, bubbleTail(kNight, kPlum.base))));
}

const Feature kFeature(addFrames);

}
