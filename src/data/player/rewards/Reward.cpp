/*
 * Builds rewards from configuration, text or other rewards, draws the random ones, and turns them
 * back into text for saving and display. What an id means, such as its prop, its choices or
 * whether it is unlimited, comes from RewardKind. Merge items are the special case throughout:
 * they carry an item and a level besides the amount, and without a valid item the reward is empty.
 */
#include "data/player/rewards/Reward.h"

#include "data/Amounts.h"
#include "data/DateUtil.h"
#include "data/Lists.h"
#include "data/config/ConfigRecord.h"
#include "data/player/rewards/RewardKind.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNRandom.h"
#include "framework/core/QNString.h"
#include "framework/core/time/QNTimerUtil.h"
#include "merge/model/items/MergeItem.h"

#include <map>

using namespace quarn2d;

namespace {

// What a random reward may become.
std::vector<RewardID> choicesOf(RewardID id) {
    const RewardKind& kind = RewardKind::of(id);
    std::vector<RewardID> ids;
    // The choices are consecutive ids beginning with firstChoice. A kind that is not random has
    // none, and gives an empty list.
    for (int i = 0; i < kind.choices; ++i) ids.push_back(static_cast<RewardID>(static_cast<int>(kind.firstChoice) + i));
    return ids;
}

std::string unlessZero(std::string number) { return number == "0" ? std::string() : number; }

}

RefVector<Reward> Reward::listFrom(const QNArray* array) {
    RefVector<Reward> rewards;
    for (ConfigRecord record : ConfigRecord::recordsOf(array)) {
        // Unlike listFromTexts(), this keeps empty rewards too, so the list matches the records
        // one for one.
        rewards.append(makeRef<Reward>(record.kind<RewardID>("ID"), record.integer("Num")));
    }
    return rewards;
}

RefVector<Reward> Reward::listFromTexts(const QNArray* array) {
    RefVector<Reward> rewards;
    for (const std::string& text : ConfigRecord::textsOf(array)) {
        if (const auto reward = makeRef<Reward>(text); !reward->isEmpty()) rewards.append(reward);
    }
    return rewards;
}

RefVector<Reward> Reward::drawnFrom(const RefVector<Reward>& rewards) {
    std::map<RewardID, std::vector<RewardID>> pools;
    RefVector<Reward> drawn;
    for (const Reward* reward : rewards) {
        // Copied without drawing, because the draw below has to come from the shared pool. The
        // rewards passed in stay as they are.
        drawn.append(makeRef<Reward>(reward, false));
        if (reward->isRandomReward()) {
            std::vector<RewardID>& pool = pools[reward->id];
            // Each random id has its own pool, refilled when it runs out. With three choices, the
            // first three rewards of that id all differ, and the fourth starts a new round.
            if (pool.empty()) pool = choicesOf(reward->id);
            drawn.back()->id = takeAtRandom(pool);
        }
    }
    return drawn;
}

Reward::Reward() = default;

Reward::Reward(RewardID id, int num) : id(id), num(num) {}

Reward::Reward(MergeItem* item, int num) : id(item ? RewardID::MergeItem : RewardID::None), num(num), mergeItem(item) {}

Reward::Reward(const std::string& text) {
    const std::vector<std::string> parts = QNString::componentsSeparatedByStringV(text, "_", false);
    // Text with a single part matches neither form and leaves the reward empty.
    if (parts.size() == 2) {
        id = static_cast<RewardID>(QNString::intValue(parts[0]));
        num = QNString::intValue(parts[1]);
    } else if (parts.size() > 2) {
        const auto itemID = static_cast<MergeItemID>(QNString::intValue(parts[0]));
        num = QNString::intValue(parts[2]);
        // Leaves the id at None, so the reward counts as empty although its amount is set.
        if (itemID == MergeItemID::None || num <= 0) return;
        id = RewardID::MergeItem;
        mergeItem = makeRef<MergeItem>(itemID, QNString::intValue(parts[1]));
    }
}

Reward::Reward(const Reward* other, bool confirmRandom) {
    if (!other) return;
    id = other->id;
    num = other->num;
    livesOverMax = other->livesOverMax;
    // The item is cloned, so that a change to it in one reward does not show in the other.
    if (other->mergeItem) mergeItem = makeRef<MergeItem>(other->getMergeItem());
    if (confirmRandom) confirmRandomRewards();
}

Reward::~Reward() = default;

void Reward::describe(SavedFields& fields) {
    // The id and amount come first because the check below needs them, also when they have just
    // been read.
    fields.always("1", id);
    fields.always("2", num);
    fields.field("3", livesOverMax, true);
    if (id != RewardID::MergeItem || num <= 0) return;

    // These locals serve both directions: in writing they carry the item's values out, in reading
    // they are filled by the fields and the item is rebuilt from them.
    MergeItemID itemID = mergeItem ? mergeItem->getItemID() : MergeItemID::None;
    int level = mergeItem ? mergeItem->getLevel() : 0;
    fields.field("4", itemID);
    fields.when(itemID != MergeItemID::None, "5", level);
    if (fields.isReading()) mergeItem = makeRef<MergeItem>(itemID, level);
}

void Reward::addNum(int amount) { num = cappedSum(num, amount); }

void Reward::removeNum(int amount) { num = cappedDifference(num, amount); }

bool Reward::isEmpty() const {
    if (id == RewardID::None || num <= 0) return true;
    // A merge item reward needs a valid item as well as an amount.
    return id == RewardID::MergeItem && !(mergeItem && mergeItem->isValidItem());
}

bool Reward::isSameRewardItem(const Reward* other) const {
    if (!other || other->id != id) return false;
    return id != RewardID::MergeItem || (mergeItem && mergeItem->isSameItem(other->mergeItem));
}

bool Reward::isUnlimited() const { return RewardKind::of(id).isUnlimited; }

bool Reward::isRandomReward() const { return RewardKind::of(id).choices > 0; }

PropID Reward::getPropID(RewardID id) { return RewardKind::of(id).prop; }

RewardID Reward::getDisplayRewardID() const {
    // None in shownAs means that the reward is shown as itself.
    const RewardID shownAs = RewardKind::of(id).shownAs;
    return shownAs == RewardID::None ? id : shownAs;
}

void Reward::confirmRandomRewards() {
    const std::vector<RewardID> choices = choicesOf(id);
    // The argument is the last index, not the count. Each call draws on its own, so two rewards
    // may get the same prop, which drawnFrom() avoids.
    if (!choices.empty()) id = choices[QNRandom::randomInt(static_cast<int>(choices.size()) - 1)];
}

std::string Reward::getCfgString() const {
    if (isEmpty()) return "";
    const std::string amount = "_" + std::to_string(num);
    // isEmpty() has already ruled out a merge item reward without an item, so the pointer below
    // can be used. The order of item, level and amount has to match the text constructor.
    if (id != RewardID::MergeItem) return std::to_string(static_cast<int>(id)) + amount;
    return std::to_string(static_cast<int>(mergeItem->getItemID())) + "_" + std::to_string(mergeItem->getLevel()) +
           amount;
}

std::string Reward::getNumString() const {
    if (!isUnlimited()) return "x" + std::to_string(num);
    // Unlimited rewards count minutes: 90 splits into 1 hour and 30 minutes, while 45 has no full
    // hour and takes the minutes form.
    const int hours = num / kMinutesPerHour;
    const int minutes = num % kMinutesPerHour;
    return hours < 1 ? QNTimerUtil::localizedMinutesShort(minutes, 0)
                     : QNTimerUtil::localizedHoursShort(hours, minutes);
}

std::string Reward::getLocalizedHoursNumber() const {
    // Hours and minutes are separate texts, and a zero part is blank: 120 minutes fill the hours
    // and leave the minutes empty.
    return isUnlimited() ? unlessZero(QNTimerUtil::localizedHoursNumber(num / kMinutesPerHour, 0)) : "";
}

std::string Reward::getLocalizedMinutesNumber() const {
    return isUnlimited() ? unlessZero(QNTimerUtil::localizedMinutesNumber(num % kMinutesPerHour, 0)) : "";
}
