/*
 * Hands out the experience of a merge or of an experience bubble among the tiles that still heal.
 * Both entry points build a HealingTiles, sort it by distance, share the amount and then drop what
 * has healed, in that order, since the shares go by place in the list. The model is credited at
 * once, and each transfer leaves a record of its source, goal and amount. When no tile is healing
 * at the start of a merge, its experience goes to the map's bubble instead. Missions hear of the
 * healed tiles once, at the end.
 */
#include "merge/rules/MergeHealExpDeal.h"

#include "framework/core/QNRandom.h"
#include "merge/model/MergeData.h"
#include "merge/model/SavedParts.h"
#include "merge/model/bubbles/MergeExpBubble.h"
#include "merge/model/bubbles/MergeHealExp.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "merge/model/tiles/MergeTile.h"
#include "merge/rules/MapSpace.h"
#include "merge/rules/MergeController.h"
#include "merge/rules/MergeMatchingGroup.h"
#include "merge/rules/MergeResultGroup.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeExpBubbleNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeTilePageLayer.h"

#include <algorithm>
#include <limits>
#include <utility>
#include <vector>

namespace {
using Source = MergeHealExp::SourceType;
using Goal = MergeHealExp::GoalType;

// In percent. The nearest tile's part where two share, and where three do; then the second's part of what is left.
constexpr int kFirstOfTwo = 70;
constexpr int kFirstOfThree = 60;
constexpr int kSecondOfThree = 75;
constexpr int kAll = 100;
// That an item's experience goes to two tiles only, although there are more.
constexpr float kTwoWayChance = 0.4f;
// A bubble that feeds this many tiles shares so many sprites among them.
constexpr std::size_t kManyRecords = 4;
constexpr int kBubbleSprites = 30;

// Without a tile the goal is the bubble, and without a node the record names no source item.
RefPtr<MergeHealExp> recordOf(Source source, const MergeItemNode* node, MergeTile* tile, int amount) {
    auto record = makeRef<MergeHealExp>(source, tile ? Goal::Tile : Goal::ExpBubble, amount);
    if (node) record->setSourceMergeItem(node->getItem());
    record->setGoalMergeTile(tile);
    return record;
}

// The tiles that still heal, while experience is handed out among them.
class HealingTiles {
public:
    // Hears of each transfer, after the tile has been credited.
    using Given = std::function<void(MergeTile*, int)>;

    // Reaches through the controller unchecked, so hasMap has to hold first.
    explicit HealingTiles(MergeController* controller)
        : controller(controller),
          map(controller->getMapLayer()),
          data(map->getMapData()),
          tiles(data->getAllHealingTiles()) {}

    std::size_t size() const { return tiles.size(); }
    bool empty() const { return tiles.empty(); }

    void sortByDistanceFrom(const Vec2& point) {
        // The pairs hold references, so a tile stays alive while its slot in the list is
        // overwritten.
        std::vector<std::pair<float, RefPtr<MergeTile>>> measured;
        for (MergeTile* tile : tiles) {
            const auto centre = findTileInMap(map, tile);
            // A tile whose land is not shown goes to the end of the list but can still receive
            // experience.
            measured.emplace_back(centre ? centre->distance(point) : std::numeric_limits<float>::max(), tile);
        }
        std::ranges::stable_sort(measured, {}, [](const auto& entry) { return entry.first; });
        for (std::size_t i = 0; i < measured.size(); ++i) tiles.replace(i, measured[i].second);
    }

    // Each part is taken from what the tiles before have left: 100 three ways is 60, then 75
    // percent of 40 = 30, then 10. If the nearest has room for just 20, the others get 60 and 20.
    // Rounding down leaves a single point to the third tile. What full tiles could not take is
    // offered again from the nearest on.
    void share(int amount, bool threeWay, const Given& given) {
        amount -= give(0, amount, size() == 1 ? kAll : threeWay ? kFirstOfThree : kFirstOfTwo, given);
        amount -= give(1, amount, threeWay ? kSecondOfThree : kAll, given);
        if (threeWay) amount -= give(2, amount, kAll, given);
        fill(amount, given);
    }

    // The nearest has just had most of the merge's own experience.
    void shareCombo(int amount, const Given& given) { fill(amount - give(1, amount, kAll, given), given); }

    // Their items stay grey, and out of play, until the sprites have landed.
    void dropHealed() {
        const std::size_t before = size();
        // Goes through a copy, as healed tiles are removed from the list on the way.
        for (MergeTile* tile : RefVector(tiles)) {
            if (!data->isTileHealed(tile)) continue;
            tiles.remove(tile);
            if (MergeItemNode* node = map->getMergeItemAtTile(tile)) {
                node->setStatus(MergeItemNode::Status::Gray);
                controller->checkAndUnlockNewItem(node);
            }
        }
        healed += static_cast<int>(before - size());
    }

    void tellMissions() const {
        if (healed > 0) MergeData::current()->getTaskData()->healTile(healed);
    }

private:
    int give(std::size_t index, int amount, int percent, const Given& given) {
        MergeTile* tile = tiles.at(index);
        // The second place is asked for even when a single tile is left; a null tile takes
        // nothing.
        if (!tile) return 0;
        // Widened because amount * 100 would overflow an int from 21,474,837 on.
        const int part = static_cast<int>(std::int64_t{amount} * percent / kAll);
        const int taken = std::min(part, data->getMaxRemainHealExpForTile(tile));
        if (taken <= 0) return 0;
        data->healTile(tile, taken);
        given(tile, taken);
        return taken;
    }

    // Stops when the amount is used up or the list ends; a rest beyond that is not reported back.
    void fill(int amount, const Given& given) {
        for (std::size_t i = 0; i < size() && amount > 0; ++i) {
            if (!data->isTileHealed(tiles[i])) amount -= give(i, amount, kAll, given);
        }
    }

    MergeController* controller;
    MergeMapLayer* map;
    MergeMapData* data;
    RefVector<MergeTile> tiles;
    int healed = 0;
};

bool hasMap(const MergeController* controller) {
    return controller && controller->getMapLayer() && controller->getMapLayer()->getMapData();
}

int takeOutOneMerge(MergeResultGroup* result) {
    const int amount = std::min(result->getRemainMergeExp(), MergeResultGroup::kMergeExpOneMerge);
    result->takeOutMergeExp(amount);
    return amount;
}

// Takes the combo whole, so the first item that deals it out leaves none for the others.
int takeOutCombo(MergeResultGroup* result) {
    const int amount = result->getRemainComboExp();
    result->takeOutComboExp(amount);
    return amount;
}

void sendToBubble(MergeExpBubble* bubble, MergeResultGroup* result) {
    // Each item accounts for one merge's portion, and the first also for the combo. An amount of 0
    // leaves no record.
    for (MergeItemNode* node : result->getLevelUpItems()) {
        const auto send = [&](Source source, int amount) {
            if (amount <= 0) return;
            bubble->addExpNum(amount);
            result->addHealExpResult(recordOf(source, node, nullptr, amount));
        };
        send(Source::Merge, takeOutOneMerge(result));
        send(Source::Combo, takeOutCombo(result));
    }
}

// An item that has gone into a bubble gives its experience where the merge took place.
std::optional<Vec2> findSource(const MergeMapLayer* map, const MergeItemNode* node, const MergeTilePos* target,
                               const MergeTilePageLayer* mergePage) {
    if (!node->isInTilePage())
        return target ? findTileInMap(map, mergePage->getLandID(), target->getX(), target->getY()) : std::nullopt;
    const MergeTilePageLayer* page = map->getTilePageLayer(node->getLandID());
    if (!page) return std::nullopt;
    return toMapSpace(map, page, page->getCenterPositionForItem(node->getItem()));
}
}

void MergeHealExpDeal::doDealExpFromMatchingGroup(MergeController* controller, MergeMatchingGroup* group,
                                                  MergeTilePageLayer* page) {
    MergeResultGroup* result = hasMap(controller) && group && page ? group->checkMergeResult() : nullptr;
    if (!result) return;
    MergeMapLayer* map = controller->getMapLayer();
    HealingTiles tiles(controller);
    if (tiles.empty()) return sendToBubble(map->getMapData()->getExpBubble(), result);

    for (MergeItemNode* node : result->getLevelUpItems()) {
        const auto source = findSource(map, node, group->getTargetPos(), page);
        // Skipped before anything is taken out, so the portion stays in the result.
        if (tiles.empty() || !source) continue;
        const auto recordAs = [&](Source type) {
            // Captured by value, since `type` is gone once recordAs returns.
            return [=](MergeTile* tile, int amount) { result->addHealExpResult(recordOf(type, node, tile, amount)); };
        };
        tiles.sortByDistanceFrom(*source);
        // With three or more tiles a draw below 0.4 still means two ways; with fewer, no number is
        // drawn.
        const bool threeWay = tiles.size() >= 3 && quarn2d::QNRandom::random0_1() >= kTwoWayChance;
        tiles.share(takeOutOneMerge(result), threeWay, recordAs(Source::Merge));
        tiles.shareCombo(takeOutCombo(result), recordAs(Source::Combo));
        tiles.dropHealed();
    }
    tiles.tellMissions();
}

void MergeHealExpDeal::doDealExpFromExpBubble(MergeController* controller, MergeExpBubbleNode* bubble,
                                              RefVector<MergeHealExp>& records) {
    if (!hasMap(controller) || !bubble || bubble->getExpNum() < 1) return;
    HealingTiles tiles(controller);
    // Noted before sharing, because each transfer lowers the bubble's number.
    const int stored = bubble->getExpNum();
    tiles.sortByDistanceFrom(bubble->getPosition());
    tiles.share(stored, tiles.size() >= 3, [&](MergeTile* tile, int amount) {
        // Only what a tile has taken leaves the bubble, so the rest stays there for later.
        bubble->takeOutExpNum(amount);
        records.append(recordOf(Source::ExpBubble, nullptr, tile, amount));
    });
    tiles.dropHealed();
    tiles.tellMissions();

    const int given = stored - bubble->getExpNum();
    if (records.size() < kManyRecords || given <= kBubbleSprites) return;
    // Given 120 in four records or more, a sprite carries 120 / 30 = 4. At 30 or less, or with
    // fewer than four records, the records keep their own number.
    for (MergeHealExp* record : records) record->setExpNumPerSprite(static_cast<float>(given) / kBubbleSprites);
}
