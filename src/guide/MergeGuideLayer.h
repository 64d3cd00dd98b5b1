#pragma once

#include "guide/RoomGuideLayer.h"

#include <optional>
#include <vector>

class MergeItem;
class MergeMapLayer;
class MergeTilePos;

// A tutorial over the merge map: its holes and its hand follow the map's tiles, and it sleeps while the map plays out
// what the player has done. Its steps end with the deed, without waiting for the guide.
class MergeGuideLayer : public RoomGuideLayer {
public:
    // The level box's tutorial has other first words for a player who has just been given boxes.
    static MergeGuideLayer* create(RoomGuideData* data, MergeMapLayer* map, bool useAlternateFirstText) {
        return make<MergeGuideLayer>(data, map, useAlternateFirstText);
    }

    MergeGuideLayer();
    ~MergeGuideLayer() override;
    using RoomGuideLayer::init;
    bool init(RoomGuideData* data, MergeMapLayer* map, bool alternateFirstText);

    // The first is what the step points at; a drag may end on any of the others.
    const RefVector<MergeTilePos>& getHighlightTiles() const { return highlightTiles; }
    void resetHighlightTiles(const RefVector<MergeTilePos>& tiles);
    // In the world, for what stands on no tile.
    void resetHighlightPositions(std::vector<Vec2> points) { highlightPositions = std::move(points); }

    // Each counts only for the step that asks for it.
    void onLevelBoxButtonDidPress() { completeAtOnce(GuideType::PressLevelBox); }
    void onLevelBoxDidOpen() { completeAtOnce(GuideType::OpenLevelBox); }
    void onItemDragToMerge(MergeTilePos* tile);
    void onMainLayerLevelBeginPressed() { completeAtOnce(GuideType::PressPlay); }
    void onMainLayerAreaUnlocked() { completeAtOnce(GuideType::UnlockArea); }
    // These two tell whether it did.
    bool onMainLayerDidPressStar() { return completeAtOnce(GuideType::PressBuildStar); }
    bool onMainLayerDidPressSlotHammer() { return completeAtOnce(GuideType::PressHammer); }

    // These wake a tutorial whose next step waits for them.
    void onLevelBoxItemDidPlaceInMap(const MergeItem* box);
    void onLevelBoxItemsPlaced(const RefVector<MergeTilePos>& tiles);
    void onItemsMergeComplete() { wakeAt(GuideStepTrigger::Merged); }
    void onMainLayerStarFlyingComplete() { wakeAt(GuideStepTrigger::BuildStarLanded); }

    bool onTouchBegan(Touch* touch, Event* event) override;

private:
    void updateCurrentStep() override;
    bool hasPlayedBefore() const override;
    std::string getStepPart2Key() const override;
    Vec2 getRoundMaskPos(const GuideRoundMaskCfg* mask) const override;
    float getRoundMaskScale(const GuideRoundMaskCfg* mask) const override;

    bool asksForDrag() const { return asksFor(GuideType::Merge) || asksFor(GuideType::MergeDiamond); }
    bool canHighlightsMerge() const;
    void showDrag();
    // In the world, or that of the tile so many rows further up.
    std::optional<Vec2> findTile(const MergeTilePos* tile, int rows = 0) const;

    RefPtr<MergeMapLayer> mapLayer;
    RefVector<MergeTilePos> highlightTiles;
    std::vector<Vec2> highlightPositions;
    bool useAlternateFirstText = false;
};
