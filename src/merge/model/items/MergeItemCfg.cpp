/*
 * Reads one level of an item kind from its record in the constructor and answers from those fields
 * afterwards. The rules for collecting, producing and boxes are not kept here: each call looks
 * them up in the current MergeCfg, by kind and level or by the produce number.
 */
#include "merge/model/items/MergeItemCfg.h"

#include "data/config/ConfigRecord.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/tiles/MergeTilePos.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;

namespace {

constexpr int kBookCoinsPerLevel = 5;

// No item is larger than a land can be.
int readExtent(const ConfigRecord& record, std::string_view key) {
    // A missing extent counts as 1. A written one is held between 0 and the column limit, which
    // bounds the height as well.
    return std::clamp(record.integer(key, 1), 0, MergeTilePos::kMaxMergeTileColNum);
}

}

MergeItemCfg::MergeItemCfg(MergeItemTypeCfg* type, const QNDictionary* entry) : type(type) {
    const ConfigRecord record(entry);
    level = record.integer("Lv");
    width = readExtent(record, "W");
    height = readExtent(record, "H");
    anchor = {record.number("X", anchor.x), record.number("Y", anchor.y)};
    // Falls back to the anchor, so the line above has to run first: with X at 0.3 and no CX, the
    // centre is at 0.3 too.
    centerAnchor = {record.number("CX", anchor.x), record.number("CY", anchor.y)};
    topAnchorX = record.number("TX", topAnchorX);
    imgSize = fitted(Size(record.number("SW"), record.number("SH")));
    sellPrice = record.integer("Price", kNotForSale);
    storePrice = record.integer("SP");
    if (const ConfigRecord spine = record.record("Spine")) {
        spineItem = true;
        spineSize = fitted(Size(spine.number("W"), spine.number("H")));
    }
    if (const QNArray* texts = record.array("Rects")) rects = makeRef<MergeRectsCfg>(texts);
    produceID = record.integer("Produce");
    tapTip = record.kind<MergeTapTipType>("TT");
    light = record.integer("SL") != 0;
}

float MergeItemCfg::getImgScaleInBoundSize(const Size& bound) const {
    float scale = 1;
    // A side of size zero sets no bound, which also avoids dividing by it. A picture of 200 by 100
    // in a bound of 100 by 100 gets min(1, 0.5, 1) = 0.5.
    if (!QNNumber::isFloatEqual(imgSize.width, 0)) scale = std::min(scale, bound.width / imgSize.width);
    if (!QNNumber::isFloatEqual(imgSize.height, 0)) scale = std::min(scale, bound.height / imgSize.height);
    return scale;
}

// Levels below 1 count as 1, so the least reward is 5 * 2 = 10; level 3 gives 5 * 4 = 20.
int MergeItemCfg::getBookCoinReward() const { return kBookCoinsPerLevel * (std::max(level, 1) + 1); }

MergeItemCollectCfg* MergeItemCfg::getCollectCfg() const {
    return MergeCfg::current()->getCollectCfg(getItemID(), level);
}

MergeItemProduceCfg* MergeItemCfg::getProduceCfg() const {
    return produceID > 0 ? MergeCfg::current()->getProduceCfg(produceID) : nullptr;
}

MergeItemBoxCfg* MergeItemCfg::getBoxCfg() const {
    if (!type || type->getCategoryID() != MergeItemCategoryID::Box) return nullptr;
    return MergeCfg::current()->getMergeItemBoxCfg(getItemID(), level);
}
