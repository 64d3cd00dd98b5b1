/*
 * Turns the place and kind of a blast into up to three sets of potion cells, tried in order. The
 * blast's position is first made relative to the potion, then the match type picks the rule for
 * one bomb or for a swapped pair. Unused places are 0, an empty set, so an empty order leaves the
 * choice among all four cells.
 */
#include "puzzle/model/elements/PotionOrder.h"

#include "puzzle/model/elements/Element.h"

namespace {

// Bit 0 is top left, bit 1 top right, bit 2 bottom left and bit 3 bottom right, so a row and a
// column intersect in one cell.
constexpr PotionCells kTop = 0b0011;
constexpr PotionCells kBottom = 0b1100;
constexpr PotionCells kLeft = 0b0101;
constexpr PotionCells kRight = 0b1010;

// Where a blast comes from, counted from the potion's top left cell.
struct Blast : TilePos {
    bool isLevel() const { return row == 0 || row == 1; }
    bool isPlumb() const { return col == 0 || col == 1; }
    PotionCells nearRow() const { return row > 0 ? kBottom : kTop; }
    PotionCells nearColumn() const { return col > 0 ? kRight : kLeft; }
    PotionCells farColumn() const { return col > 0 ? kLeft : kRight; }
    PotionCells nearest() const { return nearRow() & nearColumn(); }
    PotionOrder alongRow() const { return {nearest(), nearRow()}; }
    PotionOrder alongColumn() const { return {nearest(), nearColumn()}; }
};

// From row 1, column -1 the far column is the right one, which gives 0b1000, the bottom right
// cell.
PotionOrder ofSingle(Blast blast) {
    // In the lower row it takes the far potion.
    if (blast.row == 1) return {kBottom & blast.farColumn()};
    return blast.row == 0 || blast.isPlumb() ? PotionOrder{blast.nearest()} : PotionOrder{};
}

PotionOrder ofRow(Blast blast) { return blast.isLevel() ? blast.alongRow() : PotionOrder{}; }

PotionOrder ofColumn(Blast blast) { return blast.isPlumb() ? blast.alongColumn() : PotionOrder{}; }

PotionOrder ofArea(Blast blast) {
    // From row 2, column 0 this gives 0b0100, then 0b1100, then 0b0101. On a tie the column goes
    // before the row.
    if (blast.col < blast.row) return {blast.nearest(), blast.nearRow(), blast.nearColumn()};
    return {blast.nearest(), blast.nearColumn(), blast.nearRow()};
}

PotionOrder ofTwoSingles(Blast blast) {
    if (blast.isLevel()) return {blast.farColumn()};
    return {blast.isPlumb() ? blast.nearRow() : blast.nearest()};
}

PotionOrder ofTwoLines(Blast blast) { return blast.isLevel() ? blast.alongRow() : ofColumn(blast); }

// The cross is three cells wide, so it may graze the potion with one of its outer lines.
PotionOrder ofLineAndArea(Blast blast) {
    if (blast.isLevel()) return {blast.nearColumn()};
    // This must precede the plumb test: row 2, column 0 gives the nearest cell before its row,
    // while row 3 gives only the row.
    if (blast.row == -1 || blast.row == 2) return blast.alongRow();
    if (blast.isPlumb()) return {blast.nearRow()};
    return blast.col == -1 || blast.col == 2 ? blast.alongColumn() : PotionOrder{};
}

PotionOrder ofBomb(BombType bomb, Blast blast) {
    switch (bomb) {
    case BombType::Single:
        return ofSingle(blast);
    case BombType::Row:
        return ofRow(blast);
    case BombType::Column:
        return ofColumn(blast);
    case BombType::Area:
        return ofArea(blast);
    default:
        return {};
    }
}

PotionOrder ofPair(BombType weaker, BombType stronger, Blast blast) {
    // Relies on the numeric order of BombType: None and Random lie below Single, Rainbow above
    // Area.
    if (weaker < BombType::Single || stronger > BombType::Area) return {};
    if (weaker == BombType::Single) return stronger == BombType::Single ? ofTwoSingles(blast) : ofSingle(blast);
    if (weaker == BombType::Area) return ofArea(blast);
    return stronger == BombType::Area ? ofLineAndArea(blast) : ofTwoLines(blast);
}

}

PotionOrder getPotionOrder(const MatchInfo& hit, TilePos potionPos) {
    if (!hit.getBombPos()) return {};
    Blast blast{*hit.getBombPos() - potionPos};
    BombType first = hit.getExplodeBomb1();
    BombType second = hit.getExplodeBomb2();
    switch (hit.getMatchType()) {
    case MatchType::Explosion:
        return ofBomb(first, blast);
    // Sorting the two bombs makes the result independent of which was swapped onto which.
    case MatchType::Combination:
        return ofPair(std::min(first, second), std::max(first, second), blast);
    default:
        return {};
    }
}
