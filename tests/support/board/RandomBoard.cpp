/*
 * Draws a random level as text. A shared draft holds a grid of cells, each with the text of its
 * element and a row of layer fields, and small functions each add one kind of piece to it. The
 * constructor picks such functions by chance, runs them, scatters bombs and only then writes the
 * grid out and fills in the rules. Pieces claim their cells so that they do not overlap, and one
 * that lands on a claimed cell is dropped rather than tried elsewhere, so a board may hold fewer
 * pieces than were drawn.
 */
#include "tests/support/board/RandomBoard.h"

#include "engine/base/Random.h"
#include "puzzle/model/board/TileArea.h"

#include <algorithm>
#include <array>
#include <functional>

namespace {
constexpr int kColors = 4;
constexpr int kLastGoalID = 36;

// The fields of a tile's text.
enum Field { kType, kLink, kCover, kUnder, kGenerator, kPortal, kAbove, kWall, kCurtain, kUnion, kFieldCount };

std::string text(int number) { return std::to_string(number); }
std::string text(TilePos cell) { return text(cell.row) + "_" + text(cell.col); }
std::string upTo(int most) { return text(randomInt(1, most)); }
std::string color() { return upTo(kColors); }
bool oneIn(int count) { return randomInt(1, count) == 1; }

// The board while it is being drawn. Elements go through `claim`, which respects `isTaken`, while
// layers go through `lay`, which looks only at its own field, so a layer may share a cell with an
// element.
class Draft {
public:
    const int rows = randomInt(6, 9);
    const int cols = randomInt(6, 9);
    std::vector<std::string> minecarts;

    struct Cell {
        // A cell on which no piece puts an element keeps this text.
        std::string element = "?";
        std::array<std::string, kFieldCount> tile;
        bool isTaken = false;
    };
    Cell& operator[](TilePos pos) { return cells[pos.row * cols + pos.col]; }

    // The top row is left to the gems.
    TileArea anyArea(int width = 1, int height = 1) const {
        // Both ends of the ranges can be drawn. With 6 rows and a height of 2 the first row is 1
        // to 4, so the area ends on row 5 at the latest. The width may not exceed 6, the smallest
        // number of columns.
        return TileArea::sized({randomInt(1, rows - height), randomInt(0, cols - width)}, width, height);
    }

    // Nothing happens where something stands already.
    void claim(int width, int height, const std::function<void(TileArea)>& fill) {
        const TileArea area = anyArea(width, height);
        // All cells are checked before the first is marked, so a refused area leaves no trace.
        for (TilePos pos : area) {
            if ((*this)[pos].isTaken) return;
        }
        for (TilePos pos : area) (*this)[pos].isTaken = true;
        fill(area);
    }

    void put(const std::string& element, int width = 1, int height = 1) {
        claim(width, height, [&](TileArea area) { stand(element, area); });
    }

    void stand(const std::string& element, TileArea area) {
        // Only the first cell carries the text and the others get a dot, so a piece of 2 × 2 cells
        // reads "13_ ." above ". .".
        for (TilePos pos : area) (*this)[pos].element = pos == area.first ? element : ".";
    }

    void lay(Field field, const std::string& layer, TileArea area) {
        // One cell that already has this field keeps the layer off the whole area, so layers are
        // never laid in part.
        for (TilePos pos : area) {
            if (!(*this)[pos].tile[field].empty()) return;
        }
        for (TilePos pos : area) (*this)[pos].tile[field] = layer;
    }

    std::string written() {
        std::string board;
        for (TilePos pos : TileArea::sized({}, cols, rows)) {
            std::string tile;
            for (const std::string& field : (*this)[pos].tile) tile += field + "|";
            // Trailing bars are cut. A tile with nothing but the cover "2" becomes "||2", and the
            // cell "?@||2". If all fields are empty, the search finds nothing, npos + 1 wraps
            // round to 0 and the whole text goes.
            tile.erase(tile.find_last_not_of('|') + 1);
            board += (*this)[pos].element + (tile.empty() ? "" : "@" + tile) + (pos.col == cols - 1 ? "\n" : " ");
        }
        return board;
    }

private:
    // It must stay below `rows` and `cols`, since members are initialised in the order of their
    // declaration and the size is taken from those two.
    std::vector<Cell> cells = std::vector<Cell>(rows * cols);
};

std::string inIceAtTimes(const std::string& element) { return oneIn(4) ? element + "||3_" + upTo(2) : element; }

// So many coloured items in a row, as bomb boxes and can boxes hold them.
std::string itemsInLine(int count) {
    // Items are joined by "#" and numbered from 0, each with a colour of its own: a count of 2 may
    // give "0_0_2_3#0_1_2_1".
    std::string items;
    for (int i = 0; i < count; ++i) items += (i ? "#0_" : "0_") + text(i) + "_2_" + color();
    return items;
}

void addPotion(Draft& draft) {
    // Drawn once and used twice, so the piece and its item at 0_0 have the same colour. The other
    // three are drawn freely.
    const std::string first = color();
    draft.put("6_" + first + "|0_0_" + first + "#0_1_" + color() + "#1_0_" + color() + "#1_1_" + color(), 2, 2);
}

void addCanBox(Draft& draft) {
    draft.claim(3, 1, [&](TileArea road) {
        // The road's three cells are listed from left to right. If it starts at row 2, column 1,
        // this is "2_1_2_2_2_3".
        const std::string cells = text(road.first) + "_" + text(road.first + TilePos{0, 1}) + "_" + text(road.last);
        draft.stand("24_|" + itemsInLine(5) + "|||||" + cells, road);
    });
}

// The ring runs over whatever is put on its ribbon later.
void addRing(Draft& draft) {
    const TileArea ribbon = oneIn(2) ? draft.anyArea(5, 1) : draft.anyArea(1, 5);
    const TilePos ahead = ribbon.width() > 1 ? TilePos{0, 1} : TilePos{1, 0};
    // Only the two ends have to be free and only they are claimed below, so the three cells
    // between them stay open to other pieces.
    if (draft[ribbon.first].isTaken || draft[ribbon.last].isTaken) return;
    for (TilePos pos : ribbon) {
        if (!draft[pos].tile[kLink].empty()) return;
    }
    // Each cell names the next one and the last names none. A ribbon across from 3_0 reads
    // "1_3_1", "1_3_2", "1_3_3", "1_3_4", "1".
    for (TilePos pos : ribbon) draft[pos].tile[kLink] = pos == ribbon.last ? "1" : "1_" + text(pos + ahead);
    draft[ribbon.first].element = "12_0";
    draft[ribbon.last].element = "12_2";
    draft[ribbon.first].isTaken = draft[ribbon.last].isTaken = true;
}

void addBowKnots(Draft& draft) {
    draft.claim(2, 1, [&](TileArea pair) {
        for (TilePos pos : pair) draft[pos].element = "21_" + upTo(3);
        // The link goes one way: the first cell names its partner, and the second has the bare
        // "1".
        draft[pair.first].tile[kUnion] = "1_" + text(pair.last);
        draft[pair.last].tile[kUnion] = "1";
    });
}

void addKey(Draft& draft) {
    // The whole bottom row gets this type even if the piece then finds no room. A second call
    // writes the same again.
    for (int col = 0; col < draft.cols; ++col) draft[{draft.rows - 1, col}].tile[kType] = "2";
    oneIn(2) ? draft.put(inIceAtTimes("7_")) : draft.put("25_" + upTo(3), 2, 2);
}

void addStatue(Draft& draft) {
    const TileArea area = draft.anyArea(2, 2);
    // The two layers are tried one after the other on the same area, so either can be laid without
    // the other where a field is already filled.
    draft.lay(kCover, "1_" + upTo(2), area);
    draft.lay(kUnder, "1_4__" + text(area.first), area);
}

void addBelt(Draft& draft) {
    draft.claim(4, 1, [&](TileArea belt) {
        for (TilePos pos : belt) {
            // Each cell names the one to its right, and the last names the first with "_1" added,
            // which closes the loop.
            draft[pos].tile[kCover] = "3_" + (pos == belt.last ? text(belt.first) + "_1" : text(pos + TilePos{0, 1}));
        }
    });
}

// It leads downwards, or the gems could fall in a circle for ever.
void addPortal(Draft& draft) {
    // Both places are fixed, so calling this again rewrites the same pair. They exist on the
    // smallest board, which has 6 rows and 6 columns.
    const TilePos entrance{2, 0};
    const TilePos exit{3, draft.cols - 1};
    draft[entrance].tile[kPortal] = "1___" + text(exit);
    draft[exit].tile[kPortal] = "2_" + text(entrance);
}

void addCurtain(Draft& draft) {
    draft.claim(3, 1, [&](TileArea area) { draft.lay(kCurtain, text(area.first) + "_3_1", area); });
}

void addMinecart(Draft& draft) {
    // Nothing is written into the cells. They are claimed to keep elements away, and the text
    // waits in `minecarts` until the constructor passes it to the rules.
    draft.claim(2, 1, [&](TileArea area) { draft.minecarts.push_back(text(area.first) + "_2_1_" + color() + "_6"); });
}

// Each entry is equally likely to be picked. The random parts are drawn inside the functions, so
// repeated calls give different pieces. A new kind only has to be added here, as the constructor
// takes the range from the table's size.
void (*const kKinds[])(Draft&) = {
    [](Draft& draft) { draft.put("2_" + upTo(3)); },
    [](Draft& draft) { draft.put(inIceAtTimes("3_" + upTo(2))); },
    [](Draft& draft) { draft.put("4_" + upTo(2) + "_" + upTo(2)); },
    [](Draft& draft) { draft.put("5_"); },
    [](Draft& draft) { draft.put("9_" + upTo(2)); },
    [](Draft& draft) { draft.put(inIceAtTimes("10_" + text(randomInt(0, 1)) + "_" + upTo(2))); },
    [](Draft& draft) { draft.put("11_" + color()); },
    [](Draft& draft) { draft.put("13_", 2, 2); },
    [](Draft& draft) { draft.put(inIceAtTimes("14_" + upTo(2))); },
    [](Draft& draft) { draft.put("15_" + color() + "_" + upTo(2)); },
    [](Draft& draft) { draft.put(inIceAtTimes("16_" + upTo(2))); },
    [](Draft& draft) { draft.put("17_" + upTo(2) + "_" + upTo(2)); },
    [](Draft& draft) { draft.put("18_" + color() + "_" + upTo(4)); },
    [](Draft& draft) { draft.put("19_" + upTo(2) + "|||" + upTo(3) + "||1_5_4_5_5_2_7_5_10_5_13_5"); },
    [](Draft& draft) { draft.put(inIceAtTimes("20_2_" + upTo(2))); },
    [](Draft& draft) { draft.put("20_1_2|0_0_1_2#0_1_1_2#1_0_1_1#1_1_1_1", 2, 2); },
    [](Draft& draft) { draft.put(inIceAtTimes(oneIn(2) ? "22_0" : "22_" + color() + "_" + upTo(2))); },
    [](Draft& draft) { draft.put("23_|" + itemsInLine(4), 2, 2); },
    [](Draft& draft) { draft.put("26_" + upTo(2)); },
    [](Draft& draft) { oneIn(3) ? draft.put("27_1_" + upTo(4), 2, 2) : draft.put("27_2"); },
    [](Draft& draft) { draft.put(inIceAtTimes("28_" + color() + "_" + upTo(3))); },
    [](Draft& draft) { draft.put("29_"); },
    [](Draft& draft) { draft.put(oneIn(3) ? "30_2||||1+1_" + upTo(5) : "30_1_" + color()); },
    [](Draft& draft) { draft.put("31_" + upTo(4), 2, 2); },
    [](Draft& draft) { draft.put(inIceAtTimes("32_2")); },
    [](Draft& draft) { draft.put("33_|0_1_1#0_2_2#0_3_3#0_4_4", 1, 2); },
    [](Draft& draft) { draft.put("?||" + upTo(3) + "_" + upTo(2)); },
    [](Draft& draft) { draft.put("1_" + upTo(5) + "||" + upTo(3) + "_1"); },
    [](Draft& draft) { oneIn(2) ? draft.put("8_") : draft.lay(kCover, "2", draft.anyArea(2, 2)); },
    [](Draft& draft) { draft.lay(kCover, "4", draft.anyArea(2, 1)); },
    [](Draft& draft) { draft.lay(kCover, "5_1", draft.anyArea(2, 1)); },
    [](Draft& draft) { draft.lay(kAbove, "1_" + upTo(3), draft.anyArea(2, 1)); },
    [](Draft& draft) { draft.lay(kWall, oneIn(4) ? "____2" : "1_" + upTo(2) + "___1_1", draft.anyArea()); },
    addPotion,
    addCanBox,
    addRing,
    addBowKnots,
    addKey,
    addStatue,
    addBelt,
    addPortal,
    addCurtain,
    addMinecart,
};
}

RandomBoard::RandomBoard() {
    Draft draft;
    // Two to seven picks with one to four calls each make 2 to 28 attempts. The same kind may be
    // picked more than once.
    for (int kinds = randomInt(2, 7); kinds > 0; --kinds) {
        const auto add = kKinds[randomInt(0, std::size(kKinds) - 1)];
        for (int count = randomInt(1, 4); count > 0; --count) add(draft);
    }
    // Bombs come last and so get only cells that no piece has claimed.
    for (int bombs = randomInt(2, 10); bombs > 0; --bombs) draft.put("1_" + upTo(5));

    board = draft.written();
    rules = {.goals = {"1,9999"}, .moves = 99, .colors = "1,2,3,4", .minecarts = draft.minecarts};
    if (oneIn(3)) rules.checkPoints = {"0,0", "0," + upTo(3)};
    // It starts at 2 because goal 1 is already in the list. An entry is the ID and a number from 1
    // to 12, such as "7,5".
    for (int id = 2; id <= kLastGoalID; ++id) {
        if (oneIn(2)) rules.goals.push_back(text(id) + "," + upTo(12));
    }
}
