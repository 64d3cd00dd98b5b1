/*
 * Reads one special element of an enter rule from text, writes it back, and draws new elements
 * from it by chance. A draw goes through getElementCfg, which tests the limits, rolls the chance,
 * takes one off the remaining total and then has createElementCfg build the element from the
 * kBrought table. The same table, searched from the other side, tells which special type brings a
 * given element. Draws change remainNum, so each play needs an object of its own.
 */
#include "puzzle/model/config/EnterSpecialElementCfg.h"

#include "puzzle/model/config/CfgText.h"
#include "puzzle/model/config/element/ElementCfg.h"

using namespace CfgText;

namespace {

using Special = EnterSpecialElementType;

// What a special type brings. Any other brings a gem.
struct Brought {
    Special special = Special::None;
    ElementType type = ElementType::Normal;
    bool takesLevel = false;
    BombType bomb = BombType::None;
};

// Apart from bombs, which have a row for each bomb type, an element type stands in one row only,
// so the table can be searched from either side.
constexpr Brought kBrought[] = {
    {Special::Vase, ElementType::Vase, true},
    {Special::Key, ElementType::Key},
    {Special::BombSingle, ElementType::Bomb, false, BombType::Single},
    {Special::BombRow, ElementType::Bomb, false, BombType::Row},
    {Special::BombColumn, ElementType::Bomb, false, BombType::Column},
    {Special::BombArea, ElementType::Bomb, false, BombType::Area},
    {Special::BombRainbow, ElementType::Bomb, false, BombType::Rainbow},
    {Special::PocketWatch, ElementType::PocketWatch, true},
    {Special::Flower, ElementType::Flower, true},
    {Special::Gift, ElementType::Gift, true},
    {Special::PearlBox, ElementType::PearlBox, true},
    {Special::Pinata, ElementType::Pinata, true},
    {Special::JamJar, ElementType::JamJar, true},
    {Special::SingleBox, ElementType::SingleBox, true},
    {Special::Treasure, ElementType::Treasure},
    {Special::Pufferfish, ElementType::Pufferfish},
};

}

EnterSpecialElementType EnterSpecialElementCfg::getSpecialTypeOf(ElementType type, BombType bomb) {
    for (const Brought& brought : kBrought) {
        // The bomb argument counts for bombs alone. Bomb with Row gives BombRow, while Bomb with
        // None matches no row and ends as None.
        if (brought.type == type && (type != ElementType::Bomb || brought.bomb == bomb)) return brought.special;
    }
    return Special::None;
}

EnterSpecialElementCfg::EnterSpecialElementCfg(std::string_view text) {
    TextParts parts(text, "_");
    specialType = kindAt<Special>(parts, 0);
    prob = parts.intAt(1);
    limitCount = parts.intAt(2);
    level = parts.intAt(3);
    remainNum = parts.intAt(4);
    iceLevel = parts.intAt(5);
    shootCount = parts.intAt(6);
    // A total of 0 in the text means that there is no total. The flag is kept apart because a
    // total of 3 that has been counted down to 0 must still stop further elements.
    isLimited = remainNum != 0;
}

std::string EnterSpecialElementCfg::createCfgString() const {
    return piecesOrFirst(pieces(specialType, writeUnless(prob), writeUnless(limitCount), writeUnless(level),
                                writeUnless(remainNum), writeUnless(iceLevel)),
                         writeUnless(shootCount));
}

bool EnterSpecialElementCfg::isExhausted(int countOnPage) const {
    // With a limitCount of 3, a page that holds 2 lets another in and a page that holds 3 does
    // not. A negative total is exhausted from the start.
    return (limitCount != 0 && countOnPage >= limitCount) || (isLimited && remainNum < 1);
}

ElementCfg* EnterSpecialElementCfg::getElementCfg(int countOnPage) {
    if (isExhausted(countOnPage)) return nullptr;
    // At 25 percent a roll below 0.25 passes. The >= makes a prob of 0 fail even on a roll of 0. A
    // failed roll returns before the total is touched.
    if (quarn2d::QNRandom::random0_1() >= prob / 100.0f) return nullptr;
    if (isLimited) --remainNum;
    return createElementCfg();
}

ElementCfg* EnterSpecialElementCfg::createElementCfg() const {
    auto row = std::ranges::find(kBrought, specialType, &Brought::special);
    // Types without a row, such as IcedNormal, fall back to the defaults of Brought: a normal gem
    // without bomb or level.
    Brought brought = row == std::end(kBrought) ? Brought() : *row;
    ElementCfg* element = makeValue<ElementCfg>();
    element->type = brought.type;
    element->bombType = brought.bomb;
    if (brought.takesLevel) element->level = level;
    if (iceLevel != 0 || specialType == Special::IcedNormal) {
        element->lockType = LockType::Ice;
        // For IcedNormal the level is that of the ice and iceLevel is ignored. Other types are
        // iced only if iceLevel is not 0.
        element->lockLevel = specialType == Special::IcedNormal ? level : iceLevel;
    }
    switch (specialType) {
    case Special::PearlBox:
        element->holdType = HoldType::Pearl;
        break;
    case Special::Pinata:
        element->stage = ElementStage::Pinata;
        break;
    case Special::SingleBox:
        element->setShootCount(shootCount);
        break;
    case Special::Treasure:
        element->stage = ElementStage::TreasurePiece;
        break;
    case Special::Pufferfish:
        // Its row does not take the level, so the level in the text has no effect here.
        element->level = ElementCfg::kPuffedUpLevel;
        break;
    default:
        break;
    }
    return element;
}
