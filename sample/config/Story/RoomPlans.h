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
    const auto snow = [](float girlX) {
        return Slot{
            0,
            0,
            "",
            0,
            0,
            {{WestSnow, -1540, 0, 3090, 2560, 1}, {EastSnow, 1540, 0, 3090, 2560, 1}, {Girl, girlX, -560, 330, 540, 30}}};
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
                                     {Vase, -40, -315, 170, 220, 26, Springs}}, R"("Video": 2, "Extra": 400,)"},
            {7, 1, "4,5", 880, 120, {{Bookshelf, 870, 100, 480, 747, 6}, {Lamp, 1230, -50, 270, 630, 8, Springs}}},
        }},
        {1, 2, R"("Rewards": [{"ID": 30, "Num": 300}, {"ID": 60, "Num": 1}, {"ID": 51, "Num": 60}])", true, {
            {0, 0, "", 0, 0, {floor}},
            {1, 1, "", -420, -200, {{Bed, -420, -180, 1160, 709, 20, Plumps}, {Cat, -200, -110, 220, 157, 21, Springs}},
             R"("Video": 2, "Extra": 300,)"},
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
            {3, 2, "1", -850, -300, {{Sofa, -860, -330, 820, 455, 22, Plumps}}, R"("Video": 2, "Extra": 500,)"},
            {4, 1, "3", 830, -380, {{Table, 830, -420, 560, 320, 22}, {Vase, 830, -200, 190, 246, 23, Springs}}},
            {5, 2, "2", 1090, 0, {{Plant, 1130, -20, 400, 550, 8}, {Plant, -1200, 0, 360, 495, 8}}},
            {6, 2, "2", 0, 520, {{Chandelier, 0, 600, 580, 435, 9, Hangs}}},
        }},
        // The story gives three flowers, so the last slot takes a won level.
        {101, 1, R"("Rewards": [{"ID": 30, "Num": 100}, {"ID": 41, "Num": 1}], "BeginID": 101, "EndID": 102,
                    "PreStory": [{"ID": 0, "D": 2, "A": 1, "F": 4, "Def": {"D1080P": 1.5, "D1620P": 2.25}}],)", false, {
            snow(-760),
            {1, 1, "", -250, -250, {{Campfire, -250, -600, 520, 520, 20, Springs}}},
            {2, 1, "1", 420, 150, {{Cottage, 420, 20, 1300, 1300, 10, Plumps}, {Lantern, 1090, -380, 220, 620, 15}}},
            {3, 2, "2", -1050, 100, {{Fir, -1150, 30, 860, 1150, 10, Springs}, {Snowman, 760, -640, 440, 440, 22}}},
        }},
        {101, 2, R"("Rewards": [{"ID": 30, "Num": 300}, {"ID": 21, "Num": 60}, {"ID": 60, "Num": 1}], "Unlock": 21,
                    "BeginID": 103, "EndID": 104,)", true, {
            snow(-700),
            {1, 2, "", 150, -480, {{Pond, 200, -640, 1400, 460, 5, Fades}}},
            {2, 2, "1", -1000, 50, {{Stall, -1050, -20, 950, 950, 10, Plumps}, {Lantern, -440, -230, 220, 620, 12}}},
            {3, 3, "1", 1150, -200, {{Snowman, 1150, -400, 620, 620, 15, Springs}}},
            {4, 3, "2,3", 330, 200, {{Fir, 330, 190, 860, 1150, 8, Springs}}},
        }},
    };
    // clang-format on
    return all;
}

}
