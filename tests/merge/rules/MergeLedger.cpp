/*
 * Compares the state of a merge map from frame to frame and demands a cause for each difference. A
 * count turns items on land and in bubbles into a worth for each kind, and notes producers, wallet
 * and flowers beside it. The audit subtracts the previous count from the present one and passes
 * the difference through the explaining methods, which take out what they can account for. What is
 * left must be zero, or at least no loss for a player who shops. The order of the explanations
 * matters, since an opened chest claims all gains still in the difference.
 */
#include "tests/merge/rules/MergeLedger.h"

#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"
#include "data/player/rewards/ValueData.h"
#include "merge/model/SavedParts.h"
#include "merge/model/ServerTime.h"
#include "merge/model/boxes/LevelBoxOpening.h"
#include "merge/model/boxes/MergeFreeBox.h"
#include "merge/model/boxes/MergeItemBoxCfg.h"
#include "merge/model/boxes/MergeItemRewardCfg.h"
#include "merge/model/boxes/MergeRewardGroupCfg.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/items/MergeItemCollectCfg.h"
#include "merge/model/items/MergeItemTypeCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/floating/MergeFlyFlowerNode.h"
#include "merge/view/items/MergeItemNode.h"
#include "merge/view/land/MergeLandLayer.h"
#include "merge/view/land/MergeTilePageLayer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <sstream>
#include <utility>

namespace {

// The audit relies on Money being in this list. Each entry must have a ValueData behind it,
// because count casts without a check.
constexpr RewardID kCurrencies[] = {RewardID::Coin, RewardID::Money, RewardID::MergeStar, RewardID::Honey};

// The worth of an item in items of level 1, the common measure that a merge leaves unchanged.
int piecesIn(const MergeItem* item) { return MergeItemTypeCfg::getNumOfInitLevel(item->getLevel()); }

RefVector<MergeItem> itemsOnLand(const MergeMapLayer* map) {
    RefVector<MergeItem> items;
    for (const auto& [landID, land] : map->getAllLandLayer()) {
        for (const auto& [key, view] : land->getTilePageLayer()->getAllItems()) {
            // A view may be entered under more than one tile. Counting it just under its own key
            // keeps it from being counted twice.
            if (view->getTileKey() == key) items.append(view->getItem());
        }
    }
    return items;
}

// The most that it can give. A larger level box holds small ones, and an item more for each pair of them.
int mostIn(const MergeItem* chest) {
    constexpr int kCharacterAndStar = 2;
    const MergeItemBoxCfg* box = chest->getBoxCfg();
    if (box->isFreeBox()) return MergeFreeBox::kTotalRewardItemNum;
    if (box->isLevelBox())
        return piecesIn(chest) * (LevelBoxOpening::kNormalItemsNumForLevel1 + kCharacterAndStar) + piecesIn(chest) / 2;
    int most = 0;
    for (const MergeRewardGroupCfg* group : box->getRewardGroups()) {
        // A draw counts as at least one piece, even if the group lists no random rewards.
        int best = 1;
        for (const MergeItemRewardCfg* drawn : group->getRandomCfgRewards())
            best = std::max(best, piecesIn(drawn->getReward()->getMergeItem()));
        // Assumes that each draw hits the heaviest reward: 3 draws with a best of 9 pieces allow
        // 27.
        most += group->getRandomNum() * best;
        for (const MergeItemRewardCfg* certain : group->getFixedCfgRewards())
            most += certain->getReward()->getNum() * piecesIn(certain->getReward()->getMergeItem());
    }
    return most;
}

// By a producer whose clock has been running since that date; nothing while it still is.
int mostMadeSince(double startDate, const MergeItemProduce* record) {
    // A start date of 0 means that no clock was running, and an unchanged one that the same period
    // is still going on.
    if (startDate == 0 || startDate == record->getStartDate()) return 0;
    const double period = static_cast<double>(record->getProduceCfg()->getProduceMinutes()) * kSecondsPerMinute;
    // The cast drops the unfinished period before the multiplication. With 20 minutes a period and
    // 2 items each, 61 minutes make 3 periods and 6 items, which the next line cuts to the
    // capacity.
    const int due = static_cast<int>((serverNow() - startDate) / period) * record->getOneTimeProduceNum();
    return std::min(due, record->getMaxProduceNum());
}

// Adds to what is already in the worth, so land and several bubbles can share one table.
void addContent(const MergeBubble* bubble, MergeLedger::Worth& worth) {
    for (const MergeBubbleItem* held : bubble->getItems()) worth[held->getItemID()] += held->getNum() * piecesIn(held);
}

// Kinds with a zero entry do no harm, so the explaining methods may create entries just by looking
// a kind up.
bool isBalanced(const MergeLedger::Worth& change) {
    return std::ranges::all_of(change, [](const auto& kind) { return kind.second == 0; });
}

std::string describe(const MergeLedger::Worth& change, const RefVector<MergeItem>& gone) {
    std::ostringstream text;
    for (const auto& [id, amount] : change) {
        if (amount != 0) text << amount << " of the kind " << static_cast<int>(id) << " without a cause. ";
    }
    text << "Gone from the land:";
    for (const MergeItem* item : gone) text << ' ' << static_cast<int>(item->getItemID()) << '_' << item->getLevel();
    return text.str();
}

}

MergeLedger::Worth MergeLedger::worthOf(const MergeMapLayer* map) {
    Worth worth;
    for (const MergeItem* item : itemsOnLand(map)) worth[item->getItemID()] += piecesIn(item);
    for (const MergeBubble* bubble : map->getMapData()->getMapBubbles()) addContent(bubble, worth);
    return worth;
}

MergeLedger* MergeLedger::attach(MergeMapLayer* map, Player player) {
    auto* ledger = makeValue<MergeLedger>(map, player);
    // The map owns the ledger from here on. The returned pointer is good until close or until the
    // map goes, so a restart of the game needs a new ledger.
    map->addChild(ledger);
    // The first count was made by the constructor, so each frame is compared with the state at the
    // time of attaching.
    ledger->schedule(&MergeLedger::audit);
    return ledger;
}

MergeLedger::MergeLedger(const MergeMapLayer* map, Player player)
    : map(map), player(player), last(count()), history{last.worth} {}

std::vector<MergeLedger::Worth> MergeLedger::close() {
    // Catches what has changed since the last frame, so the present worth is the last entry.
    audit();
    // Moved out first, because leaving the parent may destroy the ledger. No member may be used
    // after that.
    std::vector<Worth> seen = std::move(history);
    removeFromParent();
    return seen;
}

MergeLedger::Count MergeLedger::count() const {
    Count now{worthOf(map), itemsOnLand(map), {}, {}, map->getFlyFlowerNodes().size()};
    // For a shopper the main bubble belongs to the books, so emptying it onto the land changes
    // nothing in the sum.
    if (player == Player::Shops) addContent(map->getMapData()->getBubbleData()->getMainBubble(), now.worth);
    for (MergeItem* item : now.onLand) {
        // The amount and date are copied because the record itself moves on. The reference keeps
        // it readable after its item has left the land.
        if (MergeItemProduce* record = item->getProduceItem())
            now.producers.push_back({record, record->getProducedNum(), record->getStartDate()});
    }
    for (RewardID id : kCurrencies)
        now.wallet[id] = static_cast<ValueData*>(DataManager::currentUser()->getCounterData(id))->getRealValue();
    return now;
}

void MergeLedger::audit(float) {
    Count now = count();
    // Just changes are noted, so a worth that comes back after another one appears again.
    if (now.worth != last.worth) history.push_back(now.worth);
    // The difference covers kinds found in either count: 3 before and none now gives -3.
    Worth change = now.worth;
    for (const auto& [id, worth] : last.worth) change[id] -= worth;

    // Has to be checked before the explanations, as they remove the gains that it looks for.
    const bool paysMoney = now.wallet.at(RewardID::Money) < last.wallet.at(RewardID::Money);
    EXPECT_TRUE(!paysMoney || std::ranges::any_of(change, [](const auto& kind) { return kind.second > 0; }))
        << "money was taken for nothing";

    // Includes items used up by a merge. Their kind shows no loss, and explainDeparture passes
    // over them.
    const RefVector<MergeItem> gone = partsWhere(last.onLand, std::not_fn(&MergeItem::isInTilePage));
    // Products and jokers come first. Otherwise their gains would be added to a chest opened in
    // the same frame, which might then seem to give too much.
    explainProducts(change);
    explainJoker(gone, change);
    for (const MergeItem* item : gone) explainDeparture(item, now, change);
    // A picked flower excuses additional trees, but a loss of trees stays in the difference.
    if (int& trees = change[MergeItemID::MoneyTree]; now.flowers < last.flowers) trees = std::min(trees, 0);
    if (player == Player::Shops) {
        for (auto& [id, amount] : change) amount = std::min(amount, 0);
    }

    EXPECT_TRUE(isBalanced(change)) << describe(change, gone);
    // Replaced even after a failure, so one fault is reported once and not again in each later
    // frame.
    last = std::move(now);
}

// Within one frame a producer may have made items and let go of them, or have been emptied and made more.
void MergeLedger::explainProducts(Worth& change) const {
    // Collected over all producers and used after the loop, since several may make the same kind
    // and the certain amounts must be taken out first.
    Worth perhaps;
    for (const auto& [record, held, startDate] : last.producers) {
        const MergeItem* product = record->getProduceMergeItem();
        if (!product) continue;
        const int missing = held - record->getProducedNum();
        // If a producer held 3 and now holds 1, two items must have appeared. If just one did, -1
        // is left and the audit fails.
        change[product->getItemID()] -= std::max(missing, 0) * piecesIn(product);
        // What the time allows, less what the producer has gained and still holds: with 3 possible
        // and a content that rose from 0 to 1, two may have come out unseen.
        const int unseen = mostMadeSince(startDate, record) + std::min(missing, 0);
        perhaps[product->getItemID()] += std::max(unseen, 0) * piecesIn(product);
    }
    // Takes away no more than the gain that is there, so this allowance can never hide a loss or
    // create one.
    for (const auto& [id, most] : perhaps) change[id] -= std::clamp(change[id], 0, most);
}

void MergeLedger::explainDeparture(const MergeItem* item, const Count& now, Worth& change) const {
    // The reference stays valid while other kinds are looked up, because inserting into a std::map
    // moves no entries.
    int& own = change[item->getItemID()];
    if (own >= 0) return;
    const int earned = now.wallet.at(RewardID::Money) - last.wallet.at(RewardID::Money);
    // A sale is recognised by the money, so it needs a frame whose whole earning equals the price
    // of this item.
    if (player == Player::Shops && earned > 0 && earned == item->getSellPrice()) {
        own += piecesIn(item);
    } else if (item->isBox()) {
        own += piecesIn(item);
        int given = 0;
        // Takes all gains left in the difference as the content of the chest and sets them to
        // zero.
        for (auto& [id, gained] : change) given += gained > 0 ? std::exchange(gained, 0) : 0;
        EXPECT_GT(given, 0) << "a chest was empty";
        // No limit applies to a shopper, whose gains in this frame may also come from elsewhere.
        EXPECT_TRUE(player == Player::Shops || given <= mostIn(item)) << "a chest gave too much";
    } else if (const MergeItemCollectCfg* pays = item->getMergeItemCfg()->getCollectCfg()) {
        own += piecesIn(item);
        const RewardID id = pays->getReward()->getID();
        // Rewards outside the wallet are accepted without a check of the amount.
        if (!now.wallet.contains(id)) return;
        EXPECT_EQ(now.wallet.at(id) - last.wallet.at(id), pays->getReward()->getNum());
    }
}

void MergeLedger::explainJoker(const RefVector<MergeItem>& gone, Worth& change) {
    for (const MergeItem* joker : partsWhere(gone, std::mem_fn(&MergeItem::isDiamondMaxLevel))) {
        // Looks for the kind that the joker stood in for. Two items of level 1 and a joker that
        // become one of level 2, worth 3, leave their kind 1 up, which is the worth of the missing
        // item.
        const auto replaced = std::ranges::find_if(
            gone, [&](const MergeItem* item) { return change[item->getItemID()] >= piecesIn(item); });
        // Without a loss of diamonds or a matching gain there is nothing to settle, and the
        // difference stays for the audit to judge.
        if (change[MergeItemID::Diamond] >= 0 || replaced == gone.end()) return;
        change[MergeItemID::Diamond] += piecesIn(joker);
        change[(*replaced)->getItemID()] -= piecesIn(*replaced);
    }
}
