/*
 * Picks the loading tip in two steps: a list of tips that suit the destination and the player's
 * progress, then a random draw from it. The snow room has one fixed tip, the merge map draws on
 * what the player has met there, and all other ways get tips about the first levels.
 */
#include "app/LoadingHelpID.h"

#include "app/SceneParam.h"
#include "data/Lists.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/items/MergeItemID.h"
#include "merge/model/store/MergeStoreData.h"
#include "puzzle/model/play/Level.h"

#include <vector>

namespace {

using Help = LoadingHelpID;
using Tips = std::vector<Help>;

constexpr int kFullDiamondLevel = 4;

// Gives 0 for no level and for levels of other scenes, which lies below the first level tip.
int mainLevelID(const Level* level) {
    return level && level->getLevelScene() == LevelScene::Main ? level->getLevelID() : 0;
}

bool isFromLevel(MainSource source) {
    return source == MainSource::LevelQuit || source == MainSource::LevelWon || source == MainSource::LevelLost;
}

Tips mergeTips(MainSource source, const Level* level) {
    MergeData* merge = MergeData::current();
    const bool knowsLevelBox = !merge->getLevelBoxData()->isNeverOpened();
    // Someone who comes from a level and has never opened a level box is told of nothing else.
    if (!knowsLevelBox && isFromLevel(source)) return {Help::MergeLevelBox};

    Tips tips{Help::Merge1, Help::Merge2, Help::Merge3};
    if (knowsLevelBox)
        tips.insert(tips.end(), {Help::Merge4, Help::Merge5, Help::Merge6, Help::MergeLevelBox, Help::Merge7});
    if (mainLevelID(level) >= MergeStoreData::kUnlockLevel) tips.push_back(Help::MergeStore);
    MergeItemCfg* diamond = MergeCfg::current()->getMergeItemCfg(MergeItemID::Diamond, kFullDiamondLevel);
    if (merge->getBookData()->isItemCfgUnlocked(diamond)) tips.push_back(Help::MergeDiamond);
    return tips;
}

Tips levelTips(const Level* level) {
    // The level's number is read directly as a tip: level 3 becomes Level3. Level 6 becomes
    // Merge1, which lies past Level5, so it falls through to the full list, as 0 does.
    const Help own{mainLevelID(level)};
    if (own == Help::Level1) return {Help::Level2, Help::Level4, Help::Level5};
    if (own >= Help::Level2 && own <= Help::Level5) return {own};
    return {Help::Level1, Help::Level2, Help::Level3, Help::Level4, Help::Level5};
}

}

LoadingHelpID chooseLoadingHelp(const SceneParam* param, const Level* level) {
    const auto* home = dynamic_cast<const SceneParamMain*>(param);
    const MainSceneType target = home ? home->getTargetScene() : MainSceneType::None;
    if (target == MainSceneType::SnowRoom) return Help::SnowRoom;
    // The target is the merge map only if home is set, so home is not null where it is used.
    const Tips tips = target == MainSceneType::MergeMap ? mergeTips(home->getSourceFrom(), level) : levelTips(level);
    // Both functions return at least one tip, so there is always something to draw.
    return tips[randomIndexOf(tips)];
}
