/*
 * Holds the weights by which a gift picks its shots, on top of Weights. A default object gets
 * three usual shots of equal weight, whereas one built from text has only the pairs that the text
 * names. Reading, comparing and drawing all go through the same sorted list.
 */
#include "puzzle/model/config/element/ElementGiftCfg.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

namespace {

constexpr GiftShootType kUsualShots[] = {GiftShootType::BombRow, GiftShootType::BombColumn, GiftShootType::BombArea};
constexpr int kUsualWeight = 10;

bool isAmong(const auto& types, GiftShootType type) { return std::ranges::find(types, type) != std::end(types); }

}

ElementGiftCfg::ElementGiftCfg() {
    for (GiftShootType type : kUsualShots) probs.add(type, kUsualWeight);
}

ElementGiftCfg::ElementGiftCfg(std::string_view text) {
    TextParts parts(text, "_");
    // Takes the parts in pairs and ignores a last one without a partner: "1_10_2" gives type 1 the
    // weight 10 and drops the 2. For a type named twice, the first weight stays.
    for (std::size_t i = 0; i + 1 < parts.size(); i += 2)
        probs.add(kindAt<GiftShootType>(parts, i), parts.intAt(i + 1));
}

std::string ElementGiftCfg::createCfgString() const {
    std::vector<std::string> texts;
    for (auto [type, weight] : probs) {
        if (type != GiftShootType::None && weight != 0) texts.push_back(pieces(type, weight));
    }
    return join(texts, "_");
}

bool ElementGiftCfg::isDefaultValue() const {
    auto isLikeTheFirst = [this](GiftShootType type) {
        // Only equality among the three matters: weights of 5, 5 and 5 give the same chances as
        // 10, 10 and 10.
        return probs.contains(type) && getProb(type) == getProb(kUsualShots[0]);
    };
    auto isUnusual = [](const auto& entry) {
        auto [type, weight] = entry;
        return type > GiftShootType::None && type <= GiftShootType::Vase2 && weight != 0 && !isAmong(kUsualShots, type);
    };
    return std::ranges::all_of(kUsualShots, isLikeTheFirst) && std::ranges::none_of(probs, isUnusual);
}

bool ElementGiftCfg::isEqual(const ElementGiftCfg* other) const {
    auto isAlike = [&](const auto& entry) { return getProb(entry.first) == other->getProb(entry.first); };
    // The null check has to come first, as isAlike reads from other. Both lists are walked because
    // a type may stand in just one of them; a weight of 0 equals a missing entry.
    return other && std::ranges::all_of(probs, isAlike) && std::ranges::all_of(other->probs, isAlike);
}

GiftShootType ElementGiftCfg::randomShootType(const std::vector<GiftShootType>& excluded) const {
    Weights<GiftShootType> left;
    for (auto [type, weight] : probs) {
        // The rest share the whole chance anew: without one of three types of weight 10, the other
        // two get one half each.
        if (!isAmong(excluded, type)) left.add(type, weight);
    }
    return left.draw();
}
