#pragma once

#include <string>
#include <vector>

// What stands where in the rooms. Both their configuration and their pictures are made from this, so that the two
// cannot disagree. Places count from the middle of the room, in the lengths of the layout.
namespace plan {

// The number of a slot's first piece is the slot's kind, whose mark its icon shows.
enum class Piece {
    Floor,
    Walls,
    GlassWalls,
    Sofa,
    Armchair,
    Window,
    Fireplace,
    Painting,
    Rug,
    Table,
    Vase,
    Bookshelf,
    Lamp,
    Cat,
    Bed,
    Dresser,
    Mirror,
    Chandelier,
    Plant,
    Fountain,
    Bird,
    WestSnow,
    EastSnow,
    Girl,
    Campfire,
    Cottage,
    Fir,
    Stall,
    Snowman,
    Pond,
    Lantern,
    Stove,
    Clock,
    Piano,
    Easel,
    Telescope,
    Globe,
    Sleigh,
    Igloo,
    IcePalace,
};

// The ways to appear, as the configuration numbers them.
enum class Entrance { Drops = 1, Springs, Hangs = 4, Plumps = 7, Fades = 13 };

struct Item {
    Piece piece;
    float x, y;
    float width, height;
    int z;
    Entrance entrance = Entrance::Drops;

    // Drawn once for all screens.
    bool isBackdrop() const { return width > 2000; }
    bool isSkeleton() const { return piece == Piece::Girl; }
};

struct Slot {
    int id;
    int price;
    // The slots that come before it.
    const char* after;
    float iconX, iconY;
    // The first is what stands there before the slot is built, worn; the others come with it.
    std::vector<Item> items;
    // What its last skin asks for, in the configuration's words.
    const char* lastSkin = "";
    int follows = 0;
};

struct Room {
    int building;
    int id;
    // Further keys of its configuration.
    const char* keys;
    // Its small pictures are frames of sheets, not files.
    bool hasSheets;
    // Slot 0 is what never changes.
    std::vector<Slot> slots;

    bool isSnowy() const { return building > 100; }
    std::string key() const { return std::to_string(building) + '_' + std::to_string(id); }
    int lastSkinOf(const Slot& slot) const { return slot.id == 0 ? 0 : isSnowy() ? 1 : 3; }
    int itemCountOf(const Slot& slot, int skin) const {
        return slot.id != 0 && skin == 0 ? 1 : static_cast<int>(slot.items.size());
    }
    bool isFrame(const Item& item) const { return hasSheets && !item.isBackdrop() && !item.isSkeleton(); }
};

inline const std::vector<Room>& rooms() {
    using enum Piece;
    using enum Entrance;
    // They fill the widest screen and the squarest.
    const Item floor{Floor, 0, -640, 3900, 900, 1};
    const auto walls = [](Piece piece) { return Item{piece, 0, 430, 3900, 1320, 2, Fades}; };
    // The girl stands where the dialogues leave her in sight: right of who tells them, and above their text.
    const auto snow = [](float girlX) {
        return Slot{
            0,
            0,
            "",
            0,
            0,
            {{WestSnow, -1540, 0, 3090, 2560, 1}, {EastSnow, 1540, 0, 3090, 2560, 1}, {Girl, girlX, -290, 330, 540, 30}}};
    };

    // clang-format off
    static const std::vector<Room> all = {
        // The tutorial builds the sofa, so none of its skins may ask for anything.
        {1, 1, R"("Rewards": [{"ID": 30, "Num": 200}, {"ID": 40, "Num": 1}, {"ID": 21, "Num": 30}])", false, {
            {0, 0, "", 0, 0, {floor}},
            {1, 1, "", -40, -170, {{Sofa, -40, -220, 940, 522, 20, Plumps}, {Cat, 170, -200, 210, 150, 21, Springs}}},
            {2, 1, "1", 740, -300, {{Armchair, 740, -330, 500, 500, 22, Plumps}}, "", 1},
            {3, 1, "1", 520, 470, {walls(Walls)}},
            {4, 1, "3", -40, 300, {{Window, -40, 320, 760, 760, 5, Hangs}}, R"("Video": 1, "Extra": 200,)"},
            {5, 1, "3", -880, -20, {{Fireplace, -880, 10, 660, 605, 6}, {Painting, -880, 490, 420, 320, 5, Hangs}}},
            {6, 1, "2", -380, -540, {{Rug, -40, -570, 1500, 450, 10, Fades}, {Table, -40, -520, 520, 297, 25},
                                     {Vase, -40, -315, 170, 220, 26, Springs}}, R"("Video": 1, "Extra": 400,)"},
            {7, 1, "4,5", 880, 120, {{Bookshelf, 870, 100, 480, 747, 6}, {Lamp, 1230, -50, 270, 630, 8, Springs}}},
        }},
        {1, 2, R"("Rewards": [{"ID": 30, "Num": 300}, {"ID": 60, "Num": 1}, {"ID": 51, "Num": 60}])", true, {
            {0, 0, "", 0, 0, {floor}},
            {1, 1, "", -420, -200, {{Bed, -420, -180, 1160, 709, 20, Plumps}, {Cat, -200, -110, 220, 157, 21, Springs}},
             R"("Video": 1, "Extra": 300,)"},
            {2, 1, "1", 330, 480, {walls(Walls)}},
            {3, 1, "2", -380, 350, {{Window, -380, 360, 700, 700, 5, Hangs}}, R"("Video": 1, "Extra": 150, "Gift": true,)"},
            {4, 2, "1", 760, -80, {{Dresser, 760, -90, 560, 509, 8}, {Mirror, 760, 400, 360, 460, 5, Hangs},
                                   {Vase, 940, 225, 140, 180, 9, Springs}}},
            {5, 1, "4", 420, -520, {{Rug, 260, -580, 1300, 390, 10, Fades}}},
            {6, 2, "3", -1100, 0, {{Lamp, -1130, -40, 290, 677, 7, Springs}, {Plant, 1190, -200, 300, 412, 9}}},
        }},
        {2, 1, R"("Rewards": [{"ID": 30, "Num": 500}, {"ID": 42, "Num": 1}, {"ID": 61, "Num": 1}])", false, {
            {0, 0, "", 0, 0, {floor}},
            {1, 1, "", 0, -120, {{Fountain, 0, -160, 800, 720, 20}, {Bird, 190, 75, 130, 130, 21, Springs}}},
            {2, 2, "1", -560, 400, {walls(GlassWalls)}},
            {3, 2, "1", -850, -300, {{Sofa, -860, -330, 820, 455, 22, Plumps}}, R"("Video": 1, "Extra": 500,)"},
            {4, 1, "3", 830, -380, {{Table, 830, -420, 560, 320, 22}, {Vase, 830, -200, 190, 246, 23, Springs}}},
            {5, 2, "2", 860, 0, {{Plant, 1130, -20, 400, 550, 8}, {Plant, -1200, 0, 360, 495, 8}}},
            {6, 2, "2", 0, 520, {{Chandelier, 0, 600, 580, 435, 9, Hangs}}},
        }},
        // A level pays a crown, or a few; from here on the prices rise, so that the rooms last for a month of play.
        {2, 2, R"("Rewards": [{"ID": 30, "Num": 600}, {"ID": 40, "Num": 2}, {"ID": 21, "Num": 60}])", false, {
            {0, 0, "", 0, 0, {floor}},
            {1, 3, "", -760, -60, {{Stove, -760, 130, 620, 992, 8, Plumps}}},
            {2, 3, "1", 560, 520, {walls(Walls)}},
            {3, 3, "1", 80, -420, {{Table, 80, -450, 760, 434, 22}, {Vase, 80, -170, 200, 258, 23, Springs}}},
            {4, 4, "2", 30, 330, {{Window, 30, 340, 700, 700, 5, Hangs}}, R"("Video": 1, "Extra": 400,)"},
            {5, 4, "3", 860, -90, {{Dresser, 860, -110, 600, 545, 8}, {Cat, 860, 215, 220, 157, 9, Springs}}},
            {6, 5, "4,5", -760, -520, {{Rug, 60, -600, 1700, 480, 10, Fades}}},
        }},
        {2, 3, R"("Rewards": [{"ID": 30, "Num": 800}, {"ID": 41, "Num": 2}, {"ID": 62, "Num": 1}])", false, {
            {0, 0, "", 0, 0, {floor}},
            {1, 4, "", -260, -130, {{Piano, -260, -150, 980, 754, 20, Plumps}, {Bird, -20, 270, 130, 130, 21, Springs}},
             R"("Video": 1, "Extra": 600,)"},
            {2, 5, "1", -800, 430, {walls(GlassWalls)}},
            {3, 5, "1", 700, -340, {{Armchair, 700, -370, 520, 520, 22, Plumps}}},
            {4, 6, "2", -1030, -20, {{Clock, -1050, 90, 330, 880, 8}}},
            {5, 6, "3", 100, -560, {{Rug, 100, -560, 1700, 480, 10, Fades}}},
            {6, 6, "4,5", 420, 500, {{Chandelier, 420, 590, 580, 435, 9, Hangs}, {Lamp, 1110, -60, 280, 653, 8, Springs}}},
        }},
        {2, 4, R"("Rewards": [{"ID": 30, "Num": 1000}, {"ID": 42, "Num": 2}, {"ID": 50, "Num": 60}])", false, {
            {0, 0, "", 0, 0, {floor}},
            {1, 6, "", -120, -100, {{Easel, -120, -150, 620, 868, 20, Springs}}},
            {2, 7, "1", -200, 540, {walls(Walls)}},
            {3, 7, "1", 720, -300, {{Sofa, 720, -320, 860, 478, 22, Plumps}, {Cat, 860, -300, 200, 143, 23, Springs}}},
            {4, 8, "2", -850, 320, {{Window, -850, 330, 720, 720, 5, Hangs}}},
            {5, 8, "3", 700, 330, {{Painting, 500, 380, 480, 366, 5, Hangs}, {Mirror, 1000, 340, 320, 410, 5, Hangs}},
             R"("Video": 1, "Extra": 800,)"},
            {6, 8, "4,5", -820, -400, {{Table, -820, -450, 540, 309, 22}, {Vase, -820, -235, 180, 232, 23, Springs}}},
        }},
        {2, 5, R"("Rewards": [{"ID": 30, "Num": 2000}, {"ID": 61, "Num": 2}, {"ID": 21, "Num": 120}])", false, {
            {0, 0, "", 0, 0, {floor}},
            {1, 9, "", 60, -100, {{Telescope, 60, -110, 820, 902, 20, Springs}}, R"("Video": 1, "Extra": 1000,)"},
            {2, 10, "1", 560, 470, {walls(GlassWalls)}},
            {3, 10, "1", -640, -370, {{Armchair, -640, -400, 520, 520, 22, Plumps}}},
            {4, 11, "2", -1020, 150, {{Bookshelf, -1030, 90, 480, 747, 6}}},
            {5, 12, "3", 820, -260, {{Globe, 820, -280, 400, 560, 22, Springs}}},
            {6, 12, "4,5", 200, -590, {{Rug, 60, -570, 1600, 460, 10, Fades}, {Cat, 430, -600, 230, 164, 24, Springs}}},
        }},
        // The story gives three flowers, so the last slot takes a won level.
        {101, 1, R"("Rewards": [{"ID": 30, "Num": 100}, {"ID": 41, "Num": 1}], "BeginID": 101, "EndID": 102,
                    "PreStory": [{"ID": 0, "D": 2, "A": 1, "F": 4, "Def": {"D480P": 0.667, "D720P": 0.667, "D1080P": 1, "D1620P": 1.5}}],)", false, {
            snow(-400),
            {1, 1, "", -50, -500, {{Campfire, -50, -835, 460, 460, 20, Springs}}},
            {2, 1, "1", 420, 150, {{Cottage, 420, 20, 1300, 1300, 10, Plumps}, {Lantern, 1090, -380, 220, 620, 15}}},
            {3, 2, "2", -1150, 100, {{Fir, -1195, 30, 860, 1150, 10, Springs}, {Snowman, 800, -560, 440, 440, 22}}},
        }},
        {101, 2, R"("Rewards": [{"ID": 30, "Num": 300}, {"ID": 21, "Num": 60}, {"ID": 60, "Num": 1}], "Unlock": 21,
                    "BeginID": 103, "EndID": 104,)", true, {
            snow(-300),
            {1, 2, "", 150, -480, {{Pond, 290, -640, 1400, 460, 5, Fades}}},
            {2, 2, "1", -1060, 50, {{Stall, -1110, -20, 950, 950, 10, Plumps}, {Lantern, 790, -150, 220, 620, 12}}},
            {3, 3, "1", 1150, -200, {{Snowman, 1150, -400, 620, 620, 15, Springs}}},
            {4, 3, "2,3", 330, 200, {{Fir, 330, 190, 860, 1150, 8, Springs}}},
        }},
        // A level that is won at the first try pays three flowers.
        {101, 3, R"("Rewards": [{"ID": 30, "Num": 600}, {"ID": 42, "Num": 1}, {"ID": 61, "Num": 1}],
                    "BeginID": 105, "EndID": 106,)", true, {
            snow(-300),
            {1, 30, "", 250, -400, {{Sleigh, 250, -560, 900, 600, 20, Springs}}},
            {2, 40, "1", 1000, 50, {{Igloo, 950, -60, 1000, 714, 10, Plumps}, {Lantern, 390, -60, 200, 564, 9}}},
            {3, 50, "1", -1150, 100, {{Fir, -1195, 60, 860, 1150, 8, Springs}}},
            {4, 60, "2,3", 60, 130, {{Campfire, 60, -70, 460, 460, 12, Springs}, {Snowman, 1250, -540, 460, 460, 22}}},
        }},
        {101, 4, R"("Rewards": [{"ID": 30, "Num": 1500}, {"ID": 52, "Num": 60}, {"ID": 62, "Num": 2}],
                    "BeginID": 107, "EndID": 108,)", true, {
            snow(-300),
            {1, 50, "", 200, -520, {{Pond, 290, -660, 1400, 460, 5, Fades}}},
            {2, 60, "1", -1100, 0, {{Stall, -1150, -40, 860, 860, 10, Plumps}}},
            {3, 70, "1", 1150, -250, {{Sleigh, 1200, -360, 720, 480, 15, Springs}}},
            {4, 90, "2,3", 150, 250, {{IcePalace, 150, 230, 1300, 1300, 8, Plumps}, {Lantern, 790, -130, 200, 564, 12}}},
        }},
    };
    // clang-format on
    return all;
}

}
