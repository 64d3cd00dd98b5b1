/*
 * Works out what giving up would cost and turns it into a short, ordered list of warnings.
 * Stakes::of reads the user and the play into plain flags; warnings then hands these to one of
 * three builders, for flower levels, other main levels and the rest. Each builder puts the events
 * in order and joins some of them so that more fit, and warnings cuts off what is still beyond
 * kMostWarnings. The order of the list therefore decides what gets lost.
 */
#include "level/loss/LossWarnings.h"

#include "data/DataManager.h"
#include "data/events/LiveEventData.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/dungeon/DungeonQuestRound.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/race/RaceRound.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "puzzle/model/play/GameData.h"

#include <algorithm>

namespace {

using enum BubbleContent;
using Warning = std::optional<BubbleContent>;
using Warnings = std::vector<BubbleContent>;

constexpr std::size_t kMostWarnings = 3;

// An empty result lets the builders write their order as one plain list, from which append leaves
// out whatever doesn't apply.
Warning onlyIf(bool applies, BubbleContent warning) { return applies ? Warning(warning) : std::nullopt; }

void append(Warnings& list, std::initializer_list<Warning> more) {
    for (const Warning& warning : more) {
        if (warning) list.push_back(*warning);
    }
}

// One warning takes the place of the earlier of two, where both are there.
void merge(Warnings& list, Warning one, Warning other, BubbleContent both) {
    // An empty optional equals no entry, so a streak or race that isn't at stake ends the search
    // at the end and leaves the list as it was.
    const auto first = std::find(list.begin(), list.end(), one);
    const auto second = std::find(list.begin(), list.end(), other);
    if (first == list.end() || second == list.end()) return;
    *std::min(first, second) = both;
    list.erase(std::max(first, second));
}

// The stage comes first where there may be no room for both.
void appendCollect(Warnings& list, const Stakes& stakes) {
    const Warning count = onlyIf(stakes.collected, CollectCount);
    const Warning stage = onlyIf(stakes.collected && stakes.fillsStage, CollectProgress);
    // With up to one entry before them both fit within three, and the count comes first. After two
    // entries only one more survives the cut, so the stage goes ahead.
    list.size() <= 1 ? append(list, {count, stage}) : append(list, {stage, count});
}

Warnings ofMainLevel(const Stakes& stakes) {
    Warnings list;
    append(list, {LevelRewards, onlyIf(stakes.dungeon, DungeonQuest), stakes.streak, stakes.race});
    appendCollect(list, stakes);
    // The row of the level's rewards shows one of these two.
    std::erase(list, stakes.collected ? CollectCount : stakes.streak);
    // Without collected items the streak was erased just above, so this finds nothing and
    // DungeonQuest stays. With them, {LevelRewards, DungeonQuest, RoyalGift, BoatRace} becomes
    // {LevelRewards, DungeonWithStreak, BoatRace}.
    merge(list, DungeonQuest, stakes.streak, DungeonWithStreak);
    return list;
}

Warnings ofOtherLevel(const Stakes& stakes) {
    Warnings list;
    append(list, {onlyIf(stakes.dungeon, DungeonQuest), stakes.race, stakes.streak});
    appendCollect(list, stakes);
    // Joins only when there are too many. Dungeon, race, streak and count become three by joining
    // the last two. If a stage is filled as well there are five; joining race and streak leaves
    // four, and the cut takes the count.
    if (list.size() <= kMostWarnings) return list;
    if (!stakes.fillsStage) {
        merge(list, CollectCount, stakes.streak, StreakWithCount);
    } else if (stakes.dungeon) {
        merge(list, stakes.race, stakes.streak, RaceWithStreak);
    }
    return list;
}

// Relies on the order in ofFlowerLevel: collect, streak, race, dungeon. A first event that is
// neither collect nor streak must then be the race, with the dungeon after it.
BubbleContent pairOf(BubbleContent first, BubbleContent second) {
    const bool withDungeon = second == DungeonQuest;
    if (first == RoyalGift || first == MagicGift) return withDungeon ? StreakAndDungeon : StreakAndRace;
    if (first != CollectCount) return RaceAndDungeon;
    if (withDungeon) return CollectAndDungeon;
    return second == RoyalGift || second == MagicGift ? CollectAndStreak : CollectAndRace;
}

Warnings ofFlowerLevel(const Stakes& stakes) {
    Warnings events;
    append(events,
           {onlyIf(stakes.collected, CollectCount), stakes.streak, stakes.race, onlyIf(stakes.dungeon, DungeonQuest)});
    Warnings list{SnowRewards};
    // Takes the events in twos, and an odd last one stands alone: count, streak and race give
    // CollectAndStreak and then the race's own warning. Four events make two pairs, so the list
    // stays within three.
    for (std::size_t i = 0; i < events.size(); i += 2)
        list.push_back(i + 1 < events.size() ? pairOf(events[i], events[i + 1]) : events[i]);
    return list;
}

}

Stakes Stakes::of(const GameData* play) {
    UserData* user = DataManager::currentUser();
    Stakes stakes;
    if (const StreakWinChallenge* streak = user->getStreakWinChallenge();
        streak->isOpenAndActive() && streak->getStage() > 0)
        stakes.streak = streak->getType() == StreakWinType::RoyalGift ? RoyalGift : MagicGift;
    // The streak is read before this because it needs only the user.
    if (!play) return stakes;

    const LiveEventData* events = play->getLiveEventData();
    stakes.mainLevel = play->getLevelScene() == LevelScene::Main;
    stakes.flowers = stakes.mainLevel && user->getSnowItemData()->isOpen();

    const DungeonQuestRound* quest = events->getQuestRound();
    stakes.dungeon =
        user->getDungeonQuestData()->isOpenAndChallenging() && quest && !quest->isWin() && !quest->getIsLevelFailed();

    const RaceChallenge* race = user->getRaceChallenge();
    if (race->isOpen() && events->getRaceRound() && !events->getRaceRound()->isFinished())
        stakes.race = race->getRaceChallengeType() == RaceChallengeType::Boat ? BoatRace : KnightRace;

    const TreasureCollect* collect = events->getTreasureCollect();
    stakes.collected = collect && events->getTreasureCollectNum() >= 1;
    // collected is tested first, as it vouches for collect not being null. With 12 from this
    // level, 40 collected before and the next stage at 50, 52 reaches it.
    stakes.fillsStage = stakes.collected && events->getFinalTreasureCollectNum() + collect->getCollectedNum() >=
                                                collect->getNextCollectCount();
    return stakes;
}

std::vector<BubbleContent> Stakes::warnings() const {
    // flowers implies mainLevel, so it has to be asked first.
    Warnings list = flowers ? ofFlowerLevel(*this) : mainLevel ? ofMainLevel(*this) : ofOtherLevel(*this);
    list.resize(std::min(list.size(), kMostWarnings));
    return list;
}
