#pragma once

#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/flying/MergeBalloon.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tasks/MergeTaskItem.h"
#include "merge/model/tasks/MergeTaskItemCfg.h"
#include "merge/model/tiles/MergeLandTilePage.h"

// Things of the sample map for its dialogs to be about.
namespace mergeSample {

// Of eight levels, and of six.
inline constexpr MergeItemID kDaisy{901}, kHen{701};

inline MergeItemCfg* cfgOf(MergeItemID id, int level) { return MergeCfg::current()->getMergeItemCfg(id, level); }
inline MergeBookData* book() { return MergeData::current()->getBookData(); }

// Each for all levels up to that one.
inline void discover(MergeItemID id, int highest) {
    for (int level = 1; level <= highest; ++level) book()->unlockItem(makeRef<MergeItem>(id, level));
}
inline void claim(MergeItemID id, int highest) {
    for (int level = 1; level <= highest; ++level)
        book()->claimItem(makeRef<MergeBookItem>(id, level, MergeBookItem::Status::Unlocked));
}

// The next one to lose its cloud.
inline MergeArea* coveredArea() {
    MergeMapData::current()->checkLandHealAndUnlock();
    return MergeMapData::current()->getFirstMainTilePage()->getNextAreaToUnlock();
}

// None of these is on the map.
inline MergeTaskItem* task(MergeTaskType type) { return makeValue<MergeTaskItem>(nullptr, type); }
inline MergeTaskItem* itemTask(const std::string& goal) {
    const std::string json = R"({"Type":1,"GoalNum":2,"RewardMoney":30,"GoalItem":")" + goal + "\"}";
    const auto cfg = makeRef<MergeTaskItemCfg>(quarn2d::QNJson::parseJson(json, false)->dictionaryValue());
    return makeValue<MergeTaskItem>(nullptr, cfg.get());
}
inline MergeAirship* airshipOf(MergeItemID id, int level) { return makeValue<MergeAirship>(nullptr, cfgOf(id, level)); }
inline MergeBalloon* balloon() {
    MergeMapData::current()->checkLandHealAndUnlock();
    return makeValue<MergeBalloon>(Vec2());
}

}
