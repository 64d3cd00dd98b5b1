/*
 * Decides where each kind of reward arrives, how it sounds and which counter is told. One table,
 * kLandings, holds a row for each kind, and the functions below look up the row and call its
 * function pointers. A whole reward goes through landReward() and countReward(), while pieces and
 * banknotes only sound and hit something. Places are looked up at the moment of the call, so the
 * answer depends on the scene that is showing.
 */
#include "rewards/Landing.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CounterData.h"
#include "data/player/rewards/Reward.h"
#include "data/player/rewards/RewardTable.h"
#include "framework/core/events/QNEventCenter.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainCrownItem.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rewards/counters/MainLivesItem.h"
#include "rewards/counters/MainMergeLevelBoxItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "rewards/counters/MainStarItem.h"
#include "rewards/flights/FlightParts.h"
#include "ui/home/HomeBar.h"

using enum RewardID;

namespace {

// The first one that is in the scene, or else the last.
template <Place... kChoice> Place firstOf() {
    // The search leaves out the last place, and its end is that last place. With Money, Garden and
    // Play, Play is returned unchecked if neither of the others is in the scene, and a single
    // choice is returned without any check.
    constexpr Place kPlaces[] = {kChoice...};
    const Place* last = std::end(kPlaces) - 1;
    return *std::find_if(kPlaces, last, isInScene);
}

// Makes a plain function without arguments out of an effect, so that a row can hold it as a
// pointer.
template <SoundEffect kEffect> void play() { SoundManager::playEffect(kEffect); }

// One event serves all three kinds of hammer that have a count to show.
void notifyHammerChanged() { quarn2d::QNEventCenter::sharedInstance()->postEvent(kEventHammerChanged); }

// How a kind of reward arrives on the screen. A row says only what differs from what lands at Play, where no counter
// shows it.
struct RewardLanding {
    RewardID id;
    // Where it is counted.
    Place (*place)() = firstOf<Place::Play>;
    // Tells whoever shows how much of it there is.
    void (*changed)() = [] {};
    // How it sounds, whole and as one of many pieces.
    void (*sound)() = play<SoundEffect::Prop>;
    void (*pieceSound)() = play<SoundEffect::Prop>;
    // What a piece on the merge map hits.
    void (*hit)() = HomeBar::notifyPlayHit;
};

// A row such as Honey, with an id alone, lands at Play, tells nobody, sounds as Prop and makes the
// Play button bounce.
constexpr RewardLanding kLandings[] = {
    {.id = None},
    {.id = Crown, .changed = MainCrownItem::notifyCrownChanged},
    {.id = Lives,
     .place = firstOf<Place::Lives, Place::Play>,
     .changed = MainLivesItem::notifyLivesChanged,
     .hit = MainLivesItem::notifyLivesReceived},
    {.id = UnlimitedLives,
     .place = firstOf<Place::Lives, Place::Play>,
     .changed = MainLivesItem::notifyLivesChanged,
     .hit = MainLivesItem::notifyLivesReceived},
    // Only its coins are heard.
    {.id = Coin,
     .place = firstOf<Place::Coins>,
     .changed = MainCoinItem::notifyCoinsChanged,
     .sound = [] {},
     .pieceSound = playCoinEffect,
     .hit = MainCoinItem::notifyCoinsReceived},
    {.id = Money,
     .place = firstOf<Place::Money, Place::Garden, Place::Play>,
     .changed = MainMoneyItem::notifyMoneyChanged,
     .pieceSound = play<SoundEffect::OpenDesign>,
     .hit = MainMoneyItem::notifyMoneyReceived},
    {.id = MergeStar, .changed = MainStarItem::notifyStarChanged},
    {.id = Honey},
    {.id = MergeLevelBox,
     .place = firstOf<Place::MergeLevelBox, Place::Garden, Place::Play>,
     .changed = MainMergeLevelBoxItem::notifyBoxChanged},
    {.id = Flower, .changed = MainFlowerItem::notifyFlowerChanged},
    {.id = BoosterRowCol},
    {.id = BoosterBomb},
    {.id = BoosterRainbow},
    {.id = BoosterSingle},
    {.id = BoosterRainbowAndSingle},
    {.id = UnlimitedBoosterRowCol},
    {.id = UnlimitedBoosterBomb},
    {.id = UnlimitedBoosterRainbow},
    {.id = Hammer, .changed = notifyHammerChanged},
    {.id = HammerCross, .changed = notifyHammerChanged},
    {.id = HammerColor, .changed = notifyHammerChanged},
    {.id = UnlimitedHammer},
    {.id = UnlimitedHammerCross},
    {.id = UnlimitedHammerColor},
    {.id = RandomBooster},
    {.id = RandomUnlimitedBooster},
    {.id = RandomHammer},
    {.id = RandomUnlimitedHammer},
    {.id = RandomSmallHammer},
    {.id = ExtraMoves},
    {.id = Medal},
    {.id = UnlimitedMultiplier, .changed = HomeBar::notifyDoubleTimeChanged},
    {.id = Multiplier},
    {.id = GoldPass},
    {.id = MergeItem, .place = firstOf<Place::MergeBubble, Place::Garden, Place::Play>},
};
// A kind of reward without a row stops the build here, rather than failing in landingOf() at run
// time.
static_assert(RewardTable::isWhole<RewardTable::missingKind(kLandings)>());

const RewardLanding& landingOf(RewardID id) { return RewardTable::rowOf(kLandings, id); }

}

// Differs from countingPlace() for kinds such as Money: that one may answer with the money
// counter, while this one answers Play. Null stands for an avatar.
Place landingPlace(const Reward* reward) {
    if (!reward) return firstOf<Place::Settings, Place::Play>();
    return reward->isLives() || reward->getID() == Coin ? countingPlace(reward) : Place::Play;
}

Vec2 landingPoint(const Reward* reward) { return placeOf(landingPlace(reward)); }

// Unlike landingPlace(), this needs a reward that is not null.
Place countingPlace(const Reward* reward) { return landingOf(reward->getID()).place(); }

// A place other than these three is passed over without effect.
void hitPlace(Place place) {
    if (place == Place::Play) HomeBar::notifyPlayHit();
    if (place == Place::Garden) HomeBar::notifyGardenHit();
    if (place == Place::MergeLevelBox) MainMergeLevelBoxItem::notifyHitAction();
}

// The counter is brought up to date before the sound. Null is ignored here, but countReward()
// takes no null.
void landReward(Reward* reward) {
    if (!reward) return;
    countReward(reward);
    if (reward->getID() == MergeItem) HomeBar::notifyCollectItemToMergeBubble(reward);
    landingOf(reward->getID()).sound();
}

void countReward(Reward* reward) {
    const RewardID id = reward->getID();
    // The counter's data has to change before the event goes out, because listeners such as
    // MainCrownItem read the displayed value as soon as they hear it. Kinds without a counter skip
    // this step, and their row's changed() still runs.
    if (CounterData* counter = DataManager::currentUser()->getCounterData(id)) counter->finishDisplayRewardTemp(reward);
    landingOf(id).changed();
}

// Walks the whole table and skips kinds without counter data. As above, each counter switches to
// its real value first and is announced afterwards.
void showAllRewards() {
    for (const RewardLanding& landing : kLandings) {
        CounterData* counter = DataManager::currentUser()->getCounterData(landing.id);
        if (!counter) continue;
        counter->changeToDisplayReal();
        landing.changed();
    }
}

// The amount stays as it is: a piece brings only the sound and the bounce, and the count changes
// through countReward().
void landPiece(RewardID id) {
    landingOf(id).pieceSound();
    landingOf(id).hit();
}

void landNote(Node* note) {
    const RewardLanding& money = landingOf(Money);
    money.pieceSound();
    // The row's hit() speaks to the money counter, so it fits only if that counter is in the
    // scene. Otherwise the garden or Play button that stands in for it bounces.
    money.place() == Place::Money ? money.hit() : hitPlace(money.place());
    showExplodeWhenCollected(note);
}

void playCoinEffect() { SoundManager::playEffect(SoundEffect::Coin, false, true); }
