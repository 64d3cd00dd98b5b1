/*
 * Passes requests for new elements on to the enter rule, and answers with null, an empty list or
 * no colour while there is none. First come the rule's initial elements, which are used up one by
 * one, then special ones by chance, and plain colours are drawn at random.
 */
#include "puzzle/model/layers/TileGenerator.h"

#include "puzzle/model/config/EnterRuleCfg.h"
#include "puzzle/model/config/element/ElementCfg.h"

TileGenerator::TileGenerator(int enterRuleID) : enterRuleID(enterRuleID) {}

TileGenerator::~TileGenerator() = default;

void TileGenerator::setEnterRuleCfg(EnterRuleCfg* rule) {
    enterRuleCfg = rule;
    // Keeps the number in step with the rule; taking the rule away also forgets the number.
    enterRuleID = rule ? rule->getID() : 0;
}

bool TileGenerator::isShowSpecialMark() const { return enterRuleCfg && enterRuleCfg->getIsShowSpecialMark(); }

std::vector<EnterSpecialElementType> TileGenerator::getAllSpecialElementType() const {
    if (!enterRuleCfg) return {};
    std::vector<EnterSpecialElementType> types;
    // The types keep the order of the rule's specials, the same order in which
    // getSpecialElementCfg reads its counts.
    for (const auto& special : enterRuleCfg->getEnterSpecialElementCfgs()) types.push_back(special->getSpecialType());
    return types;
}

RefVector<ElementCfg> TileGenerator::getAllInitElementList() const {
    return enterRuleCfg ? enterRuleCfg->getInitElementList() : RefVector<ElementCfg>();
}

ElementCfg* TileGenerator::getInitElementCfg() { return enterRuleCfg ? enterRuleCfg->popInitElement() : nullptr; }

ElementCfg* TileGenerator::getSpecialElementCfg(std::span<const int> counts) {
    if (!enterRuleCfg) return nullptr;
    const auto& specials = enterRuleCfg->getEnterSpecialElementCfgs();
    // Specials without a count are not tried. The order matters, since the first one that yields
    // an element wins.
    for (std::size_t i = 0; i < specials.size() && i < counts.size(); ++i) {
        if (ElementCfg* cfg = specials[i]->getElementCfg(counts[i])) return cfg;
    }
    return nullptr;
}

ElementColor TileGenerator::getNormalElementColor() const {
    return enterRuleCfg ? enterRuleCfg->randomElementColor() : ElementColor::None;
}
