#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/config/Weights.h"
#include "puzzle/model/kinds/GiftShootType.h"

#include <string>
#include <string_view>

// The chances of what a gift shoots. Written as "type_weight" for each, joined by "_".
class ElementGiftCfg : public Ref {
public:
    static bool isLockType(GiftShootType type) {
        return type >= GiftShootType::ChainLeft1 && type <= GiftShootType::Ice2;
    }

    // Row, column and area bombs alike.
    ElementGiftCfg();
    explicit ElementGiftCfg(std::string_view text);
    std::string createCfgString() const;

    int getProb(GiftShootType type) const { return probs.get(type); }
    bool isEmpty() const { return probs.empty(); }
    bool isDefaultValue() const;
    bool isEqual(const ElementGiftCfg* other) const;
    // GiftShootType::None when nothing is left to draw.
    GiftShootType randomShootType(const std::vector<GiftShootType>& excluded) const;

private:
    Weights<GiftShootType> probs;
};
