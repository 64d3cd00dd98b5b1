#pragma once

#include "engine/base/RefVector.h"
#include "puzzle/model/config/EnterSpecialElementCfg.h"
#include "puzzle/model/config/Weights.h"
#include "puzzle/model/kinds/BombType.h"
#include "puzzle/model/kinds/ElementColor.h"
#include "puzzle/model/kinds/ElementType.h"

#include <vector>

namespace quarn2d {
class QNDictionary;
}

// What entry tiles bring in: first a fixed list of elements, then special ones by chance, otherwise gems by the weights
// of their colours. Every play uses up a copy.
class EnterRuleCfg : public Ref {
public:
    // All these colours alike, and nothing else.
    explicit EnterRuleCfg(const std::vector<ElementColor>& colors);
    explicit EnterRuleCfg(const quarn2d::QNDictionary* dictionary);
    EnterRuleCfg(const EnterRuleCfg& other);
    ~EnterRuleCfg() override;
    quarn2d::QNDictionary* createCfgDic() const;

    int getID() const { return id; }
    // Whether the rule's tiles show what they bring.
    bool getIsShowSpecialMark() const { return isShowSpecialMark; }
    // Whether it says nothing that a level without a rule would not do.
    bool isEmpty() const;

    bool isEqualForAllElementProbs() const;
    float getNormalElementProbWeight(ElementColor color) const { return colorWeights.getShare(color); }
    // ElementColor::None when the rule leaves it to the level.
    ElementColor randomElementColor() const { return colorWeights.draw(); }

    const RefVector<EnterSpecialElementCfg>& getEnterSpecialElementCfgs() const { return specialElements; }
    bool contains(EnterSpecialElementType type) const { return findSpecial(type); }
    bool canGenerateSpecialElementCfgInGame() const;

    const RefVector<ElementCfg>& getInitElementList() const { return initElements; }
    // Null when they are used up.
    ElementCfg* popInitElement();

    // How many are still to come. The bomb type matters for bombs only; special elements without a total count as 0.
    int remainElement(ElementType type, BombType bomb) const;
    // Whether one may come beside those that are on the page, also without a total.
    bool canBring(ElementType type, int countOnPage) const;
    int remainInitElement(ElementType type, BombType bomb) const;
    int remainSpecialElement(EnterSpecialElementType type) const;

private:
    bool favoursColors() const { return !colorWeights.empty() && !isEqualForAllElementProbs(); }
    const EnterSpecialElementCfg* findSpecial(EnterSpecialElementType type) const;

    int id = 0;
    Weights<ElementColor> colorWeights;
    RefVector<EnterSpecialElementCfg> specialElements;
    RefVector<ElementCfg> initElements;
    bool isShowSpecialMark = false;
};
