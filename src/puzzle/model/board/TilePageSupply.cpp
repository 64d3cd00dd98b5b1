/*
 * Makes the elements that come into a page at its entry tiles and fills in what a config leaves to
 * chance. createElementAt asks the tile's generator first for a fixed element, then for a special
 * one, for which it counts what already lies on the page, and otherwise makes a plain gem. Colours
 * come from the generator or the default rule, and from the level when those give none.
 */
#include "puzzle/model/board/TilePage.h"

#include "puzzle/model/config/EnterRuleCfg.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/elements/ElementDrinkMachine.h"
#include "puzzle/model/elements/ElementFactory.h"

namespace {

bool isEntry(const TileData* tile) { return tile && tile->getTileType() == TileType::Entry; }

Element* createGem(TilePos pos, ElementColor color) {
    Element* gem = makeValue<Element>(pos);
    gem->setColor(color);
    return gem;
}

// The type whose limit an element on the page counts against.
EnterSpecialElementType countedTypeOf(const Element& element) {
    // A treasure counts against no limit, whatever its type, unless it is a treasure piece, so
    // this comes before the type is looked at.
    if (element.isTreasure() && !element.isTreasurePiece()) return EnterSpecialElementType::None;
    // The lookup below knows only type and bomb type and cannot see the lock, so ice has to be
    // checked first.
    if (element.getType() == ElementType::Normal && element.getLockType() == LockType::Ice) {
        return EnterSpecialElementType::IcedNormal;
    }
    return EnterSpecialElementCfg::getSpecialTypeOf(element.getType(), element.getBombType());
}

ElementCfg* nextElementCfg(const TilePage& page, TileGenerator* generator) {
    if (!generator) return nullptr;
    // A fixed element is returned before anything is counted, so the limits on special ones do not
    // hold it back.
    if (ElementCfg* first = generator->getInitElementCfg()) return first;
    std::vector<int> counts;
    // One count for each type, in the order of the generator's own list, since the counts are
    // passed on without their types.
    for (auto type : generator->getAllSpecialElementType()) counts.push_back(page.getSpecialElementNumInPage(type));
    return generator->getSpecialElementCfg(counts);
}

}

void TilePage::initAllEnterRule(const RefVector<EnterRuleCfg>& rules) {
    for (const auto& [key, tile] : tiles) {
        if (!isEntry(tile)) continue;
        auto rule = std::ranges::find(rules, tile->getEnterRuleID(), &EnterRuleCfg::getID);
        // A tile whose ID matches no rule keeps what it had.
        if (rule != rules.end()) tile->setEnterRule(*rule);
    }
}

Element* TilePage::createElementAt(const TileData* tile) {
    if (!isEntry(tile)) return nullptr;
    TileGenerator* generator = tile->getTileGenerator();
    const ElementCfg* cfg = nextElementCfg(*this, generator);
    if (!cfg || cfg->isLeftOut()) return createGem(tile->getTilePos(), randomEnterColor(generator));

    Element* element = ElementFactory::createElement(cfg);
    element->setTilePos(tile->getTilePos());
    // An empty jam jar stays without a colour, while any other element whose config names none
    // gets one by chance.
    bool staysColorless = cfg->isJamJar() && cfg->getLevel() == ElementCfg::kEmptyJamJarLevel;
    if (cfg->getColor() == ElementColor::None && !staysColorless) element->setColor(randomEnterColor(generator));
    if (cfg->getBombType() == BombType::Random) element->setBombType(levelCfg->randomBombType());
    return element;
}

// Does not ask the generator, so it uses up nothing of the tile's rule.
Element* TilePage::createElementAtWhenSuccess(const TileData* tile) const {
    return isEntry(tile) ? createGem(tile->getTilePos(), levelCfg->randomColor(false)) : nullptr;
}

int TilePage::getSpecialElementNumInPage(EnterSpecialElementType type) const {
    // countedTypeOf gives None for whole treasures, so without this line they would be counted
    // here.
    if (type == EnterSpecialElementType::None) return 0;
    return std::ranges::count_if(elements, [type](const auto& entry) { return countedTypeOf(*entry.second) == type; });
}

bool TilePage::canBring(const TileData* tile, ElementType type) const {
    const TileGenerator* generator = tile ? tile->getTileGenerator() : nullptr;
    const EnterRuleCfg* rule = generator ? generator->getEnterRuleCfg() : nullptr;
    // The same lookup as in EnterRuleCfg::canBring, so the count belongs to the type it is
    // compared for.
    const auto special = EnterSpecialElementCfg::getSpecialTypeOf(type, BombType::None);
    return rule && rule->canBring(type, getSpecialElementNumInPage(special));
}

Element* TilePage::getTreasureElement(const Element* treasure) const {
    if (!treasure || !treasure->getTreasureCfg()) return nullptr;
    Element* content = ElementFactory::createElement(treasure->getTreasureCfg());
    completeGemOrBomb(content);
    return content;
}

void TilePage::completeGemOrBomb(Element* element) const {
    if (element->getType() == ElementType::Normal && element->getColor() == ElementColor::None) {
        element->setColor(randomDefaultEnterRuleElementColor());
    }
    if (element->isBomb(BombType::Random)) element->setBombType(levelCfg->randomBombType());
}

void TilePage::completeRandomParts(Element* element) const {
    completeGemOrBomb(element);
    if (element->isDrinkMachine() && element->getColor() == ElementColor::None) randomDrinkMachineColor(element);
    if (!element->isCanBox() || !element->getInsideContainer()) return;
    for (const auto& [key, can] : element->getInsideContainer()->getInsideElements()) {
        // Each can without a colour draws its own, so the cans of one box can differ.
        if (can->getColor() == ElementColor::None) can->setColor(randomDefaultEnterRuleElementColor());
    }
}

void TilePage::coloringJamJar(Element* jar, ElementColor color) const {
    if (jar && jar->isJamJar()) jar->setColor(color == ElementColor::None ? levelCfg->randomColor(true) : color);
}

void TilePage::randomDrinkMachineColor(Element* element) const {
    auto* machine = dynamic_cast<ElementDrinkMachine*>(element);
    if (!machine) return;
    machine->randomDrinkColor();
    // Only a machine still without a colour after its own draw takes one from the default rule.
    if (machine->getColor() == ElementColor::None) machine->setColor(randomDefaultEnterRuleElementColor());
}

ElementColor TilePage::randomDefaultEnterRuleElementColor() const {
    ElementColor color = levelCfg->getDefaultEnterRule()->randomElementColor();
    return color == ElementColor::None ? levelCfg->randomColor(true) : color;
}

ElementColor TilePage::randomEnterColor(const TileGenerator* generator) const {
    ElementColor color = generator ? generator->getNormalElementColor() : ElementColor::None;
    return color == ElementColor::None ? levelCfg->randomColor(true) : color;
}
