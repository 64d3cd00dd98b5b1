#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/kinds/BombType.h"
#include "puzzle/model/kinds/ElementType.h"
#include "puzzle/model/kinds/EnterSpecialElementType.h"

#include <string>
#include <string_view>

class ElementCfg;

// One special element of an enter rule. Written as "type_percent_limit_level_total_ice_shots".
class EnterSpecialElementCfg : public Ref {
public:
    // The type that brings such elements; EnterSpecialElementType::None for gems and for what no type brings.
    static EnterSpecialElementType getSpecialTypeOf(ElementType type, BombType bomb);

    explicit EnterSpecialElementCfg(std::string_view text);
    std::string createCfgString() const;

    EnterSpecialElementType getSpecialType() const { return specialType; }
    bool isEmpty() const { return specialType == EnterSpecialElementType::None; }
    // In percent, for each new element.
    int getProb() const { return prob; }
    // The most that may stand on the page at once; 0 for any number.
    int getLimitCount() const { return limitCount; }
    int getLevel() const { return level; }
    // How many may still come, if the level gave a total.
    int getRemainNum() const { return remainNum; }
    int getIceLevel() const { return iceLevel; }
    int getShootCount() const { return shootCount; }
    bool canBringMore(int countOnPage) const { return prob > 0 && !isExhausted(countOnPage); }
    int remainSpecialElement(EnterSpecialElementType type) const { return type == specialType ? remainNum : 0; }

    // An element, if chance and the limits allow one beside those that are on the page.
    ElementCfg* getElementCfg(int countOnPage);

private:
    bool isExhausted(int countOnPage) const;
    ElementCfg* createElementCfg() const;

    EnterSpecialElementType specialType;
    int prob;
    int limitCount;
    int level;
    int remainNum;
    int iceLevel;
    int shootCount;
    bool isLimited;
};
