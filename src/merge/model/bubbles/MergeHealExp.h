#pragma once

#include "merge/model/items/MergeItem.h"
#include "merge/model/tiles/MergeTile.h"

// An amount of heal experience on its way across the map.
class MergeHealExp : public Ref {
public:
    enum class SourceType : int { Merge = 1, Combo, ExpBubble };
    enum class GoalType : int { Tile = 1, ExpBubble };

    // From a merge to a tile.
    MergeHealExp(MergeItem* item, MergeTile* tile, int amount) : expNum(amount), sourceItem(item), goalTile(tile) {}
    MergeHealExp(SourceType source, GoalType goal, int amount) : expNum(amount), sourceType(source), goalType(goal) {}

    int getExpNum() const { return expNum; }
    SourceType getSourceType() const { return sourceType; }
    void setSourceType(SourceType type) { sourceType = type; }
    GoalType getGoalType() const { return goalType; }
    void setGoalType(GoalType type) { goalType = type; }
    MergeItem* getSourceMergeItem() const { return sourceItem; }
    void setSourceMergeItem(MergeItem* item) { sourceItem = item; }
    MergeTile* getGoalMergeTile() const { return goalTile; }
    void setGoalMergeTile(MergeTile* tile) { goalTile = tile; }

    // One sprite flies for each point, but out of the experience bubble only a few, which stand for more.
    int getTotalSpriteNum() const;
    float getExpNumPerSprite() const { return expNumPerSprite; }
    void setExpNumPerSprite(float amount) { expNumPerSprite = amount; }

private:
    int expNum;
    SourceType sourceType = SourceType::Merge;
    GoalType goalType = GoalType::Tile;
    RefPtr<MergeItem> sourceItem;
    RefPtr<MergeTile> goalTile;
    float expNumPerSprite = 0;
};
