/*
 * Makes the square tiles for missions and for the levels of a chain. Each factory starts from a
 * background, which gives the tile its size, and adds what its kind needs: a picture and the
 * progress for a mission, a picture alone for a known item, nothing for the rest. A missing
 * picture leaves the background bare and is no error.
 */
#include "merge/dialogs/missions/MergeMissionDisplayItem.h"

#include "merge/dialogs/ItemIcon.h"
#include "merge/dialogs/missions/MissionLook.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/tasks/MergeTaskItem.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kMissionBackground = "MergeMissionAlert/MissionBG.png";
constexpr Size kItemRoom{172, 172};
constexpr Spot kProgressAt{0, -95};
constexpr DigitStyle kProgress{"MergeMissionAlert/ProgressNum/", -1};
constexpr float kProgressWidth = 125;

MergeMissionDisplayItem* tileOf(const char* background) { return make<MergeMissionDisplayItem>(background); }

}

MergeMissionDisplayItem* MergeMissionDisplayItem::createMissionItem(const MergeTaskItem* task) {
    MergeMissionDisplayItem* tile = tileOf(kMissionBackground);
    if (const MergeItem* target = task->getTargetItem()) putItemIcon(tile, target->getMergeItemCfg(), kItemRoom);
    tile->initMissionProgress(task);
    return tile;
}

MergeMissionDisplayItem* MergeMissionDisplayItem::createMission(const MergeTaskItem* task) {
    MergeMissionDisplayItem* tile = tileOf(kMissionBackground);
    // Needs both a look and an icon in it; the look also says where on the tile the icon goes. The
    // progress is added either way.
    if (const MissionLook* look = MissionLook::of(task); look && look->icon) put(tile, frame(look->icon), look->onTile);
    tile->initMissionProgress(task);
    return tile;
}

MergeMissionDisplayItem* MergeMissionDisplayItem::createItem(MergeItemCfg* cfg) {
    MergeMissionDisplayItem* tile = tileOf("MergeMissionAlert/ItemBG.png");
    putItemIcon(tile, cfg, kItemRoom);
    return tile;
}

MergeMissionDisplayItem* MergeMissionDisplayItem::createItemUnknow() { return tileOf("MergeMissionAlert/Unknow2.png"); }

MergeMissionDisplayItem* MergeMissionDisplayItem::createSelected() { return tileOf("MergeMissionAlert/Unknow1.png"); }

bool MergeMissionDisplayItem::init(const char* background) {
    if (!Node::init()) return false;
    Sprite* square = frame(background);
    // Set before anything is put on the tile, because spots are counted from the parent's middle,
    // which depends on its size.
    setContentSize(square->getContentSize());
    setOpacityCascading(true);
    put(this, square);
    return true;
}

void MergeMissionDisplayItem::initMissionProgress(const MergeTaskItem* task) {
    Sprite* plate = put(this, frame("MergeMissionAlert/ProgressBG.png"), kProgressAt);
    // shrinkTo() works on the digits that put() returns, not on the plate, so a long progress text
    // is narrowed to 125 while the plate keeps its size.
    shrinkTo(put(plate, digits(progressText(task), kProgress)), kProgressWidth);
}
