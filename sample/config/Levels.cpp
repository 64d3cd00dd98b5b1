/*
 * Turns boards drawn as text into level files. level() ties a path to a callback, the callback
 * hands the board and its LevelRules to levelJson, and kLevels holds the results. Spaces part the
 * cells of a row, so a symbol may have two characters, such as I0. A symbol gets its code from the
 * legend of its own level, while those without an entry, such as ?, #, . and B, are left to
 * levelJson. Some codes hold the row and column of another cell, so moving a symbol on a board can
 * mean changing codes in the legend.
 */
#include "sample/packer/LevelText.h"
#include "sample/packer/Script.h"

// The 22 levels that the packs repeat. Each shows a few kinds, and has moves enough for whoever takes any hint.
namespace {

// A change here reaches 21 of the 22 levels. Level 16 alone has a list of its own, 1,2,4,5: its
// goals are "4,50" and "5,50", and there is no 5 in this one. The low numbers in the goals of the
// other levels, such as "1,30" and "2,30" in level 14, stay within 1 to 4. Check them before
// taking a number out of this list.
constexpr const char* kFourColors = "1,2,3,4";

// The callback is kept beyond this call, so it works on copies. Capturing the reference rules by
// value copies the whole LevelRules, and the temporary in the call may go. Of board only the
// pointer is copied, so the text has to last as long as the Script, as string literals do. The id
// and the folder shape only the path, and levelJson gets neither: level 3 becomes
// Levels/Level_3.json, and level 1 with "Levels_B" becomes Levels_B/Level_1.json. Nothing compares
// the ids, so a second entry with the same id and folder would get the same path.
Script level(int id, const char* board, const LevelRules& rules, const std::string& folder = "Levels") {
    return {folder + "/Level_" + std::to_string(id) + ".json", [=] { return levelJson(board, rules); }};
}

// The tutorial points at the swap of (3, 2) and (3, 3).
constexpr const char* kFirstBoard = R"(
    ? ? ? ? ? ? ?
    ? ? ? b ? ? ?
    ? ? y r b ? ?
    ? b r g y ? ?
    ? ? y r b ? ?
    ? ? ? y ? ? ?
    ? ? ? ? ? ? ?
    ? ? ? ? ? ? ?)";
// Both entries of level 1 use these rules with kFirstBoard, so they stay alike. Members left out
// keep the defaults of LevelRules, and those named have to follow its order of declaration. The
// tutorial's cells are row and column, counted from 0: (3, 2) holds r and (3, 3) holds g. After
// the swap an r stands at (3, 3), between those at (2, 3) and (4, 3), which makes three in a
// column. Change one of these four cells, and the swap may no longer match.
const LevelRules kFirstRules{.goals = {"1,20"}, .moves = 25, .colors = kFourColors};

// Level 1 stands here twice, so 22 levels make 23 scripts. Goals can hang on the board: in level 3
// four B and seven D make the 11 of "8,11", and in level 15 the two pages have three and six B for
// "8,9". Level 4 has six V for a goal of 10, so four more have to come in. Codes can hang on it
// too: in level 14 the code of I0 ends in 5_0, the row and column of O0, whose own ends in 3_0,
// the place of I0. The ribbon of level 19 names its next cell likewise.
const Script kLevels[] = {
    level(1, kFirstBoard, kFirstRules),
    level(1, kFirstBoard, kFirstRules, "Levels_B"),

    // The bombs and their pairs.
    level(2, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? > - | * % ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?)",
          {.goals = {"2,40", "3,40"}, .moves = 25, .colors = kFourColors}),

    // Boxes, and colour boxes.
    level(3, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        B B R ? G B B
        D D D D D D D)",
          {.legend = {{"D", "2_2"}, {"R", "15_1_2"}, {"G", "15_2_1"}},
           .goals = {"8,11", "24,2"},
           .moves = 35,
           .colors = kFourColors,
           .difficulty = LevelDifficulty::Hard}),

    // Vases, of which more come in, and pocket watches.
    level(4, R"(
        # ? ? ? ? ? #
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? W ? ? ? W ?
        ? ? ? V ? ? ?
        ? ? V W V ? ?
        ? V ? ? ? V ?
        # ? ? V ? ? #)",
          {.legend = {{"V", "3_2"}, {"W", "14_2"}},
           .goals = {"9,10", "22,3"},
           .colors = kFourColors,
           .enterRules = R"([{"1": 0, "3": ["1_15_6_1_4"], "5": 1}])"}),

    // Chains and ice.
    level(5, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? I ? I ? ?
        ? I ? J ? I ?
        ? ? ? ? ? ? ?
        ? C ? D ? C ?
        C ? C ? C ? C)",
          {.legend = {{"C", "?||1_1"}, {"D", "?||2_2"}, {"I", "?||3_1"}, {"J", "?||3_2"}},
           .goals = {"14,7", "17,5"},
           .colors = kFourColors}),

    // Keys on their way to the exits, past soft and hard walls.
    level(6, R"(
        ? ? ? ? ? ? ?
        ? ? K ? K ? ?
        ? ? ? K ? ? ?
        ? L ? ? ? R ?
        ? L ? ? ? R ?
        ? ? S T S ? ?
        ? ? ? ? ? ? ?
        E E E E E E E)",
          {.legend = {{"K", "7_"},
                      {"E", "?@2"},
                      {"S", "?@|||||||1_1"},
                      {"T", "?@|||||||1_2"},
                      {"L", "?@|||||||____2"},
                      {"R", "?@|||||||______2"}},
           .goals = {"18,3"},
           .moves = 40,
           .colors = kFourColors}),

    // Grass over a square statue and a lying one.
    level(7, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? G G G G ? ?
        ? G S S G ? ?
        ? G S S G ? ?
        ? G G G G G ?
        ? ? ? G L L G
        ? ? ? ? G G ?)",
          {.legend = {{"G", "?@||1_1"}, {"S", "?@||1_1|1_4__3_2"}, {"L", "?@||1_2|1_1_4_6_4"}},
           .goals = {"12,2"},
           .colors = kFourColors,
           .difficulty = LevelDifficulty::SuperHard}),

    // Bushes and artworks.
    level(8, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? H I H ? ?
        ? ? H I H ? ?
        ? ? ? ? ? ? ?
        A A ? ? ? A A)",
          {.legend = {{"H", "?@||||||1_1"}, {"I", "?@||||||1_2"}, {"A", "9_2"}},
           .goals = {"20,6", "19,4"},
           .moves = 35,
           .colors = kFourColors}),

    // Potions and a bookcase.
    level(9, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? P . ? C . ?
        ? . . ? . . ?)",
          {.legend = {{"P", "6_1|0_0_1#0_1_2#1_0_3#1_1_4"}, {"C", "13_"}},
           .goals = {"16,4", "21,10"},
           .moves = 35,
           .colors = kFourColors}),

    // Carpet, and rolls of it.
    level(10, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? R ? ? ? R ?
        ? ? C C C ? ?
        ? ? C C C ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?)",
          {.legend = {{"C", "?@||4"}, {"R", "26_2"}},
           .goals = {"23,50"},
           .moves = 35,
           .colors = kFourColors,
           .difficulty = LevelDifficulty::OneShot}),

    // Flowers on the ground, and boxes that sow more.
    level(11, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? F ? ? ? F ?
        ? ? ? O ? ? ?
        ? ? O O O ? ?
        ? ? ? O ? ? ?
        ? ? ? ? ? ? ?)",
          {.legend = {{"F", "16_1"}, {"O", "?@||5_1"}}, .goals = {"25,5"}, .moves = 35, .colors = kFourColors}),

    // Water that frees swans, and pearl boxes.
    level(12, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? P ? P ? ?
        ? ? ? P ? ? ?
        ? ? W W W ? ?
        ? ? W W W ? ?
        ? ? ? ? ? ? ?
        ? S ? S ? S ?)",
          {.legend = {{"W", "?@||2"}, {"S", "8_"}, {"P", "10_1_2"}},
           .goals = {"13,3", "11,3"},
           .moves = 35,
           .colors = kFourColors}),

    // Toasters, jam jars and doghouses.
    level(13, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? J ? K ? ?
        ? ? ? E ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        D ? T ? T ? D)",
          {.legend = {{"T", "5_"}, {"J", "22_1_2"}, {"K", "22_2_1"}, {"E", "22_0"}, {"D", "4_1_1"}},
           .goals = {"15,10", "30,3", "7,2"},
           .moves = 40,
           .colors = kFourColors}),

    // On the left, portals; on the right, gems that fall leftwards and a belt.
    level(14, R"(
        ?  ?  ?  ?  #  <  <  <  E
        ?  ?  ?  ?  #  <  <  <  E
        ?  ?  ?  ?  #  <  <  <  E
        I0 I1 I2 I3 #  <  <  <  E
        #  #  #  #  #  <  <  <  E
        O0 O1 O2 O3 #  <  <  <  E
        ?  ?  ?  ?  #  <  <  <  E
        ?  ?  ?  ?  #  C5 C6 C7 C8)",
          {.legend = {{"<", "?@3_1"},
                      {"E", "?@1_1"},
                      {"I0", "?@|||||1___5_0"},
                      {"I1", "?@|||||1___5_1"},
                      {"I2", "?@|||||1___5_2"},
                      {"I3", "?@|||||1___5_3"},
                      {"O0", "?@|||||2_3_0"},
                      {"O1", "?@|||||2_3_1"},
                      {"O2", "?@|||||2_3_2"},
                      {"O3", "?@|||||2_3_3"},
                      {"C5", "?@3_1||3_7_6"},
                      {"C6", "?@3_1||3_7_7"},
                      {"C7", "?@3_1||3_7_8"},
                      {"C8", "?@1_1||3_7_5_1"}},
           .goals = {"1,30", "2,30"},
           .colors = kFourColors}),

    // Two pages, the second wider than the screen. The boxes are what holds the player at each stop.
    level(15, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? B B B ? ?
        ===
        ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ? ?
        ? ? B B B ? ? ? ? ? ? ? B B B ? ?)",
          {.goals = {"8,9", "1,40", "2,40"}, .moves = 40, .colors = kFourColors, .checkPoints = {"0,0", "0,6"}}),

    // A generator, gifts and single boxes.
    level(16, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? S ? ? ? S ?
        ? ? ? ? ? ? ?
        ? ? T ? U ? ?
        ? ? ? ? ? ? ?
        ? ? ? G ? ? ?)",
          {.legend = {{"G", "11_2"}, {"T", "19_1"}, {"U", "19_2|||2||1_5_6_5_10_5_12_5"}, {"S", "28_1_3"}},
           .goals = {"4,50", "5,50"},
           .colors = "1,2,4,5"}),

    // A box of pinatas, and a generator of keys.
    level(17, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? P . ? K . ?
        ? . . ? . . ?
        ? ? ? ? ? ? ?
        E E E E E E E)",
          {.legend = {{"P", "20_1_2|0_0_1_3#0_1_1_2#1_0_1_1#1_1_1_1"}, {"K", "25_2"}, {"E", "?@2"}},
           .goals = {"28,9", "18,1"},
           .moves = 40,
           .colors = kFourColors}),

    // A minecart that wants red gems, and a box of pumpkins.
    level(18, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? P ? ? ? P ?)",
          {.legend = {{"P", "29_"}},
           .goals = {"33,6"},
           .moves = 40,
           .colors = kFourColors,
           .minecarts = {"5_2_3_1_1_10"}}),

    // A ring on its ribbon, lanterns and a curtain.
    level(19, R"(
        ?  ?  ?  ?  ?  ?  ?
        ?  ?  ?  ?  ?  ?  ?
        ?  ?  ?  ?  ?  ?  ?
        ?  ?  ?  ?  ?  ?  ?
        ?  R1 R2 R3 R4 ?  ?
        ?  ?  ?  ?  R5 R6 ?
        ?  ?  ?  ?  ?  ?  ?
        L  ?  C  C  C  ?  L)",
          {.legend = {{"R1", "12_0@|1_4_2"},
                      {"R2", "?@|1_4_3"},
                      {"R3", "?@|1_4_4"},
                      {"R4", "?@|1_5_4"},
                      {"R5", "?@|1_5_5"},
                      {"R6", "12_2@|1"},
                      {"L", "17_1_1"},
                      {"C", "?@||||||||7_2_3_1"}},
           .goals = {"10,1", "26,2", "27,1"},
           .moves = 40,
           .colors = kFourColors}),

    // A weeder, treasure with its holder, a safe and pufferfishes.
    level(20, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? T ? T ? ?
        ? ? ? F ? ? ?
        ? ? F ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? S . ?
        W ? H ? . . ?)",
          {.legend = {{"W", "18_1_4"}, {"T", "30_1_2"}, {"H", "30_2||||2+1_4"}, {"S", "31_3"}, {"F", "32_2"}},
           .goals = {"34,1", "35,2"},
           .moves = 40,
           .colors = kFourColors}),

    // Bow knots on a line, a bomb box and a road of cans.
    level(21, R"(
        ?  ?  ?  ?  ?  ?  ?
        ?  ?  ?  ?  ?  ?  ?
        ?  ?  ?  ?  ?  ?  ?
        ?  ?  ?  ?  ?  ?  ?
        ?  ?  ?  ?  X  .  ?
        ?  ?  ?  ?  .  .  ?
        ?  ?  K3 ?  ?  ?  ?
        K1 K2 ?  ?  C  .  .)",
          {.legend = {{"K1", "21_1@|||||||||1_7_1"},
                      {"K2", "21_2@|||||||||1_6_2"},
                      {"K3", "21_3@|||||||||1"},
                      {"X", "23_|0_0_2_1#0_1_2_2#0_2_2_3#0_3_2_4"},
                      {"C", "24_|0_0_2_1#0_1_2_2#0_2_2_3#0_3_2_4#0_4_2_1|||||7_4_7_5_7_6"}},
           .goals = {"29,3", "31,5"},
           .moves = 40,
           .colors = kFourColors}),

    // Fishes for two small boxes, and a drink machine.
    level(22, R"(
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? ? ?
        ? ? ? ? ? D ?
        ? F . ? ? . ?
        ? . . ? S ? S)",
          {.legend = {{"F", "27_1_2"}, {"S", "27_2"}, {"D", "33_|0_1_1#0_2_2#0_3_3#0_4_4"}},
           .goals = {"32,2", "36,3"},
           .moves = 40,
           .colors = kFourColors}),
};

}
