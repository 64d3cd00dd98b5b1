#include "merge/model/items/MergeItemGroupCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

namespace {
// The book and the tasks walk through every level up to the highest, so a slip in the file must not make that endless.
constexpr int kLevelLimit = 100;
}

MergeItemGroupCfg::MergeItemGroupCfg(const QNDictionary* entry) : type(makeRef<MergeItemTypeCfg>(entry)) {
    for (const QNDictionary* levelEntry : ConfigRecord(entry).records("Levels")) {
        auto item = makeRef<MergeItemCfg>(type, levelEntry);
        if (item->getLevel() > kLevelLimit) continue;
        type->setMaxLevel(std::max(type->getMaxLevel(), item->getLevel()));
        levels.set(item->getLevel(), item);
    }
}
