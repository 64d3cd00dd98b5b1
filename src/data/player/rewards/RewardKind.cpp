/*
 * Maps each kind of reward to whoever keeps it in the player's data: a counter fetched from the
 * user, a prop, or a function that hands it over. `RewardKind::of` is the one way into the table,
 * and callers read from the row which of the three applies. The random kinds name no keeper but a
 * range of other kinds, whose rows do. The table is a compile-time constant, and the build stops
 * when a named kind lacks its row or stands out of order.
 */
#include "data/player/rewards/RewardKind.h"

#include "data/Amounts.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/offers/GoldPassData.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "data/player/rewards/Reward.h"
#include "data/player/rewards/RewardTable.h"
#include "merge/model/HoneyData.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "merge/model/bubbles/MergeBubble.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/map/MergeMapData.h"

using enum RewardID;

namespace {

// The getter is a template argument, so each use in the table becomes a plain function of the type
// that `counter` asks for. Turning the getter's result into a CounterData* needs the full class,
// hence the includes of the single data headers.
template <auto getCounter> CounterData* ofPlayer(UserData* user) { return (user->*getCounter)(); }
template <auto getCounter> CounterData* ofMap(UserData* user) { return (user->getMergeData()->*getCounter)(); }

void grantMedals(UserData* user, const Reward* reward, int times) {
    user->getTreasureChallenge()->rewardMedal(cappedProduct(reward->getNum(), times));
}

// One reward is one pass, whatever its amount says.
void grantGoldPass(UserData* user, const Reward*, int times) { user->getGoldPassData()->addGoldCards(times); }

void grantMergeItems(UserData* user, const Reward* reward, int times) {
    // The items go into the main bubble of the current map. Without a current map there is no such
    // bubble, and nothing is added.
    if (MergeMapData* map = user->getMergeData()->getCurrentMapData())
        map->getBubbleData()->getMainBubble()->addItem(reward->getMergeItem(), cappedProduct(reward->getNum(), times));
}

// Rows follow the order of RewardID, and the fields within a row that of RewardKind, as designated
// initializers demand. A field left out keeps its default. For the random kinds the choices count
// up from the first id: RandomBooster covers 40, 41 and 42 and so stops before BoosterSingle at
// 43, while RandomSmallHammer covers 60 and 61 and leaves out HammerColor.
constexpr RewardKind kKinds[] = {
    {.id = None},
    {.id = Crown, .counter = ofPlayer<&UserData::getCrownData>},
    {.id = Lives, .counter = ofPlayer<&UserData::getLivesData>},
    {.id = UnlimitedLives, .counter = ofPlayer<&UserData::getLivesData>, .isUnlimited = true, .shownAs = Lives},
    {.id = Coin, .counter = ofPlayer<&UserData::getCoinData>},
    {.id = Money, .counter = ofPlayer<&UserData::getMoneyData>},
    {.id = MergeStar, .counter = ofMap<&MergeData::getStarData>},
    {.id = Honey, .counter = ofMap<&MergeData::getHoneyData>},
    {.id = MergeLevelBox, .counter = ofMap<&MergeData::getLevelBoxData>},
    {.id = Flower, .counter = ofPlayer<&UserData::getFlowerData>},
    {.id = BoosterRowCol, .prop = PropID::BoosterRowCol},
    {.id = BoosterBomb, .prop = PropID::BoosterBomb},
    {.id = BoosterRainbow, .prop = PropID::BoosterRainbow},
    {.id = BoosterSingle},
    {.id = BoosterRainbowAndSingle},
    {.id = UnlimitedBoosterRowCol, .prop = PropID::BoosterRowCol, .isUnlimited = true, .shownAs = BoosterRowCol},
    {.id = UnlimitedBoosterBomb, .prop = PropID::BoosterBomb, .isUnlimited = true, .shownAs = BoosterBomb},
    {.id = UnlimitedBoosterRainbow, .prop = PropID::BoosterRainbow, .isUnlimited = true, .shownAs = BoosterRainbow},
    {.id = Hammer, .prop = PropID::Hammer},
    {.id = HammerCross, .prop = PropID::HammerCross},
    {.id = HammerColor, .prop = PropID::HammerColor},
    {.id = UnlimitedHammer, .prop = PropID::Hammer, .isUnlimited = true, .shownAs = Hammer},
    {.id = UnlimitedHammerCross, .prop = PropID::HammerCross, .isUnlimited = true, .shownAs = HammerCross},
    {.id = UnlimitedHammerColor, .prop = PropID::HammerColor, .isUnlimited = true, .shownAs = HammerColor},
    {.id = RandomBooster, .firstChoice = BoosterRowCol, .choices = 3},
    {.id = RandomUnlimitedBooster, .firstChoice = UnlimitedBoosterRowCol, .choices = 3},
    {.id = RandomHammer, .firstChoice = Hammer, .choices = 3},
    {.id = RandomUnlimitedHammer, .firstChoice = UnlimitedHammer, .choices = 3},
    {.id = RandomSmallHammer, .firstChoice = Hammer, .choices = 2},
    {.id = ExtraMoves},
    {.id = Medal, .grant = grantMedals},
    {.id = UnlimitedMultiplier, .prop = PropID::Multiplier, .isUnlimited = true},
    {.id = Multiplier, .prop = PropID::Multiplier},
    {.id = GoldPass, .grant = grantGoldPass},
    {.id = MergeItem, .grant = grantMergeItems},
};
// Without the row of Honey, the walk would meet MergeLevelBox (34) at number 33 and return Honey,
// which the compiler then names in its error.
static_assert(RewardTable::isWhole<RewardTable::missingKind(kKinds)>());

}

// The reference points into the constant table and stays valid for the whole run. A number such as
// 11, which no kind has, gets the row of None, with no counter, prop or function.
const RewardKind& RewardKind::of(RewardID id) { return RewardTable::rowOf(kKinds, id); }
