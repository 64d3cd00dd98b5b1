#pragma once

#include "engine/base/RefVector.h"
#include "puzzle/model/kinds/ElementColor.h"
#include "puzzle/model/kinds/EnterSpecialElementType.h"

#include <span>
#include <vector>

class ElementCfg;
class EnterRuleCfg;

// An entry tile's source of new elements. It knows its enter rule by number until a play hands it the rule itself;
// without one it has nothing to give.
class TileGenerator : public Ref {
public:
    explicit TileGenerator(int enterRuleID);
    ~TileGenerator() override;

    int getEnterRuleID() const { return enterRuleID; }
    EnterRuleCfg* getEnterRuleCfg() const { return enterRuleCfg; }
    void setEnterRuleCfg(EnterRuleCfg* rule);

    bool isShowSpecialMark() const;
    std::vector<EnterSpecialElementType> getAllSpecialElementType() const;
    RefVector<ElementCfg> getAllInitElementList() const;

    // Takes the next of the rule's first elements; null when they are used up.
    ElementCfg* getInitElementCfg();
    // The first special element that chance and its limits allow, given how many of each type are on the page.
    ElementCfg* getSpecialElementCfg(std::span<const int> counts);
    ElementColor getNormalElementColor() const;

private:
    int enterRuleID;
    RefPtr<EnterRuleCfg> enterRuleCfg;
};
