// What the player has gained in levels flies to its button.

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/daily/DailyMissionsData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "data/player/rewards/MoneyData.h"
#include "events/competitive/race/MainRaceChallengeItem.h"
#include "events/daily/buttons/MainDailyMissionsItem.h"
#include "events/streak/MainStreakWinItem.h"
#include "home/items/MainGardenItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/bar/MainButtonLeft.h"
#include "home/tasks/MainTaskController.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "store/piggy/MainPiggyItem.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

// Shared by the flying pictures and the rising numbers. The garden flights count down from it, so
// a second picture lies at 8, behind the first at 9.
constexpr int kFlightZ = 9;
// Between two pictures of one flight.
constexpr float kStagger = 0.15f;
constexpr int kMostStars = 8;

// From the button, at the scale of the buttons…
constexpr Vec2 kStreakStart{350, 0};
constexpr Vec2 kRaceStart{350, -10};
// Lies 150 further to the right than the start of the racer, so that the number stands beside the
// picture.
constexpr Vec2 kRaceNumberAt{500, -10};
constexpr Vec2 kPiggyNumberAt{-350, -60};
constexpr Vec2 kFirstStarStart{215, 250};
// Each star starts a little further right: the first at x 215, the eighth at 215 + 7 * 15 = 320.
constexpr Vec2 kStarStep{15, 0};
constexpr Vec2 kGardenStart{-300, 235};
// …and at that of the stores.
constexpr Vec2 kStarsNumberAt{280, 220};
constexpr Vec2 kGardenNumberAt{-175, 205};
// Money stands above level boxes.
constexpr Vec2 kGardenStep{0, 190};

// Offsets grow by the same factor that squash applies to the pictures, which keeps distance and
// size in step on a pad.
Vec2 byButtons(const Vec2& offset) { return fitted(offset) * DeviceUtil::getMapButtonScaleForPad(); }

Vec2 byStores(const Vec2& offset) { return fitted(offset) * DeviceUtil::getCoinStoreScaleForPad(); }

// The factors are relative to the scale of the buttons, not to the sprite's present scale. With a
// button scale of 0.8, squash(0.1f, 1.1f, 0.9f) ends at 0.88 by 0.72, and factors of 1 and 1
// restore the undistorted size.
FiniteAction* squash(float time, float x, float y) {
    const float scale = DeviceUtil::getMapButtonScaleForPad();
    return scaleTo(time, x * scale, y * scale);
}

// Pops up beside a button of the left column, and hops onto it.
FiniteAction* hopTo(const Vec2& target) {
    // Lasts 1.25 seconds: 0.65 to wait and pop up, 0.26 to rest and 0.34 to jump. The squashing
    // during the jump takes 0.2, so the picture has its plain shape again before it lands.
    return sequence({
        delay(0.15f),
        sineInOut(spawn({squash(0.1f, 1.1f, 0.9f), fadeIn(0.1f)})),
        sineInOut(squash(0.1f, 0.92f, 1.08f)),
        sineInOut(squash(0.13f, 1.03f, 0.97f)),
        sineInOut(squash(0.17f, 1, 1)),
        delay(0.26f),
        spawn(
            {sequence({sineOut(squash(0.1f, 1.05f, 0.95f)), sineIn(squash(0.07f, 0.95f, 1.05f)), squash(0.03f, 1, 1)}),
             jumpTo(0.34f, target, fitted(158), 1)}),
    });
}

// Pops up above a button of the lower edge, crouches and dives into it.
FiniteAction* diveTo(const Vec2& target, int turn) {
    // Apart from the delay for its turn this lasts 1.2 seconds, so turn 0 lands at 1.2 and turn 7
    // at 2.25. The crouch moves the picture down, but jumpTo aims at a fixed point, so the landing
    // place doesn't shift.
    return sequence({
        delay(turn * kStagger),
        sineInOut(spawn({squash(0.1f, 1.23f, 0.88f), fadeIn(0.1f)})),
        sineInOut(squash(0.13f, 0.92f, 1.13f)),
        sineInOut(squash(0.13f, 1.05f, 0.95f)),
        sineInOut(squash(0.17f, 1, 1)),
        delay(0.3f),
        sineInOut(spawn({squash(0.07f, 1.05f, 0.9f), moveBy(0.07f, fitted(0, -13))})),
        spawn({sequence({squash(0.1f, 0.89f, 1.23f), squash(0.1f, 1, 1)}), jumpTo(0.3f, target, fitted(120), 1)}),
    });
}

// All that fly needs for one picture. Positions are in the coordinates of the layer that gets the
// sprite.
struct Flight {
    const char* frame;
    Vec2 start;
    // With 0 the picture grows out of nothing, as the dives do; hopOnto starts at 0.8 of the
    // button scale instead.
    float startScale = 0;
    int z = kFlightZ;
    // Must be set, and made anew for each flight, since an action belongs to the one sprite that
    // runs it. It also has to contain a fade-in, because fly starts the sprite invisible.
    FiniteAction* way;
    // The button may have gone meanwhile.
    std::function<void()> landed;
};

// Adds the sprite, lets it run its way, and then removes it with a sound and a vibration before
// calling `landed`. That callback is called unchecked, so it must not be empty.
void fly(Node* layer, const Flight& flight) {
    Sprite* sprite = frame(flight.frame);
    sprite->setPosition(flight.start);
    sprite->setScale(flight.startScale);
    // Keeps a picture unseen while it waits for its turn; the fade-in of its way brings it out.
    sprite->setOpacity(0);
    layer->addChild(sprite, flight.z);
    // Copies the callback, because the Flight is usually a temporary that is gone long before the
    // picture lands.
    const auto land = [sprite, landed = flight.landed] {
        sprite->removeFromParent();
        SoundManager::playEffect(SoundEffect::Chain);
        SoundManager::playMatchVibration();
        landed();
    };
    sprite->runAction(sequence({flight.way, hide(), call(land)}));
}

// Tells where the button is in the layer.
template <class Item> Vec2 hopOnto(MainLayerBase* home, const Item* button, const char* frame, const Vec2& start,
                                   std::function<void()> landed) {
    const Vec2 target = home->toNode(button->getWorldIconPosition());
    // Extra room to the side, which the left column works out for this button. It is added to the
    // start alone, so the picture still lands on the icon.
    const Vec2 clearance(home->getButtonLayer()->getMainButtonLeft()->getFlyingOffsetXForLeftItem(button), 0);
    fly(home, {.frame = frame,
               .start = target + byButtons(start) + clearance,
               .startScale = 0.8f * DeviceUtil::getMapButtonScaleForPad(),
               .way = hopTo(target),
               .landed = std::move(landed)});
    // Handed back so that the caller can place a number by the same point.
    return target;
}

// Grows for 0.3 seconds to a opacity of 180, then rises for one second, during which it reaches
// full opacity, holds, and fades in the last 0.3. The label removes itself, so nobody has to keep
// it.
void riseAndFade(Node* layer, int number, const char* font, float scale, const Vec2& position, const Vec2& anchor) {
    Digits* label = put(layer, digits("+" + std::to_string(number), {font}), {}, {.anchor = anchor, .z = kFlightZ});
    label->setPosition(position);
    label->setOpacity(0);
    label->setScale(0);
    label->runAction(sequence({
        spawn({scaleTo(0.3f, scale), fadeTo(0.3f, 180)}),
        spawn({moveBy(1, fitted(0, 160)), sequence({fadeTo(0.15f, 255), delay(0.55f), fadeOut(0.3f)})}),
        removeSelf(),
    }));
}

// Null when there is no round. It is asked for again at landing rather than kept, as the round may
// have changed during the flight.
RacePlayer* ownRacer() {
    const RaceRound* round = user()->getRaceChallenge()->getRaceRound();
    return round ? round->getRacePlayerYou() : nullptr;
}

}

void MainLayerBase::playRewardNumAnim(int number, const Vec2& position, const Vec2& anchor) {
    riseAndFade(this, number, "TreasureRewardNum/", 0.8f, position, anchor);
}

void MainLayerBase::playRewardNumAnimGreen(int number, const Vec2& position, const Vec2& anchor) {
    riseAndFade(this, number, "MergeCollectNum/", 0.7f, position, anchor);
}

// Nothing flies to a missing or locked button, and synStage is then not called here either.
void MainLayerBase::playStreakWinCollectAnim() {
    const MainStreakWinItem* button = buttonLayer->getStreakWinItem();
    if (!button || button->isDisplayLocked()) return;
    const bool isRoyal = user()->getStreakWinChallenge()->getType() == StreakWinType::RoyalGift;
    hopOnto(this, button, isRoyal ? "MainButtonLayer/Cake.png" : "MainButtonLayer/Feather.png", kStreakStart, [this] {
        // The data is brought up to date first, and even if the button has gone; the animation of
        // the button follows it.
        user()->getStreakWinChallenge()->synStage();
        if (MainStreakWinItem* hit = buttonLayer->getStreakWinItem()) hit->playUpdateStageAnim();
    });
}

void MainLayerBase::playRaceChallengeCollectAnim() {
    const MainRaceChallengeItem* button = buttonLayer->getRaceChallengeItem();
    if (!button) return;
    const bool ofBoats = user()->getRaceChallenge()->getRaceChallengeType() == RaceChallengeType::Boat;
    const char* racer = ofBoats ? "MainButtonLayer/RaceChallenge/Boat.png" : "MainButtonLayer/RaceChallenge/Knight.png";
    const Vec2 target = hopOnto(this, button, racer, kRaceStart, [this] {
        // As with the streak, the data comes before the button's animation and doesn't depend on
        // the button still being there.
        if (RacePlayer* player = ownRacer()) player->synItem();
        if (MainRaceChallengeItem* hit = buttonLayer->getRaceChallengeItem()) hit->playHitAnim();
    });

    const RacePlayer* player = ownRacer();
    // Read right after the launch, while synItem runs only at landing more than a second later.
    // With 12 levels won and 9 on display the number is "+3"; without a gain none appears.
    const int gained = player ? player->getLevels() - player->getLevelsDisplayItem() : 0;
    if (gained > 0) playRewardNumAnim(gained, target + byButtons(kRaceNumberAt), At::Middle);
}

// Sends up to kMostStars stars, but the number tells the full count: for 10 missions' worth, eight
// stars fly beside a "+10".
void MainLayerBase::playDailyMissionsCollectAnim(int count) {
    const MainDailyMissionsItem* button = buttonLayer->getDailyMissionsItem();
    if (!button || button->isDisplayLocked()) return;
    const Vec2 target = toNode(button->getWorldIconPosition());
    // Runs once for each star, so the button is refreshed and hit again at every landing, and is
    // looked up anew each time.
    const auto landed = [this] {
        MainDailyMissionsItem* hit = buttonLayer->getDailyMissionsItem();
        if (!hit) return;
        hit->updateStatus();
        hit->playHitAnimation();
    };
    // The turn sets both the place and the delay: the third star starts at x 245 and waits 0.3
    // seconds.
    for (int turn = 0; turn < std::min(count, kMostStars); ++turn) {
        fly(this, {.frame = "MainButtonLayer/DailyMissions/Star.png",
                   .start = target + byButtons(kFirstStarStart + kStarStep * turn),
                   .way = diveTo(target, turn),
                   .landed = landed});
    }
    playRewardNumAnim(count, target + byStores(kStarsNumberAt), At::Middle);
}

// Once the garden is open the player sees them arrive there.
void MainLayerBase::playLevelBoxAndMoneyCollectAnim() {
    const MainGardenItem* button = buttonLayer->getGardenItem();
    // These flights are for a garden button that is still locked.
    if (!button || !button->isLocked()) return;
    const Vec2 target = toNode(placeOf(Place::Garden));
    const auto landed = [this] {
        MainGardenItem* hit = buttonLayer->getGardenItem();
        if (!hit) return;
        hit->runHitAction();
        hit->runHitLightAction();
    };
    // Counts the pictures really sent. With no level box gained, the money takes turn 0 and so the
    // lower place, without a delay.
    int turn = 0;
    // Takes the number's method as a member pointer, so that boxes and money each get their own
    // digits. It captures `turn` by reference and must not outlive this call.
    const auto send = [&](const char* picture, int amount, auto showNumber) {
        if (amount <= 0) return;
        (this->*showNumber)(amount, target + byStores(kGardenNumberAt + kGardenStep * turn), At::Left);
        // When both are sent, the money starts 190 higher than the box, at 425 instead of 235, one
        // layer behind it and 0.15 seconds later.
        fly(this, {.frame = picture,
                   .start = target + byButtons(kGardenStart + kGardenStep * turn),
                   .z = kFlightZ - turn,
                   .way = diveTo(target, turn),
                   .landed = landed});
        ++turn;
    };
    send("MainButtonLayer/LevelBox.png", user()->getMergeData()->getLevelBoxData()->getLastLevelRewardNum(),
         &MainLayerBase::playRewardNumAnim);
    send("MainButtonLayer/Money.png", user()->getMoneyData()->getLastLevelRewardNum(),
         &MainLayerBase::playRewardNumAnimGreen);
}

// Only a number rises here, no picture flies. If the bank holds 120 collected coins and the button
// shows 100, it reads "+20".
void MainLayerBase::playPiggyBankCoinCollectAnim() {
    const PiggyBankData* bank = user()->getPiggyBankData();
    const MainPiggyItem* button = buttonLayer->getPiggyItem();
    if (bank->isSynedItem() || !button) return;
    playRewardNumAnim(bank->getCollectedNum() - bank->getCollectedNumDisplayItem(),
                      toNode(button->getIconWorldPosition()) + byButtons(kPiggyNumberAt), At::Middle);
}

// Leaves the gain alone while the missions dialog waits in the queue. Otherwise the delta has to
// be read before synReminderNum is called, since the stars are to show what was gained up to then.
void MainLayerBase::checkDailyMissions() {
    if (taskController->hasWaitingTask(MainTaskType::DailyMissionsAlert)) return;
    DailyMissionsData* missions = user()->getDailyMissionsData();
    if (!missions->isOpen() || missions->checkIsSynedReminderNum()) return;
    playDailyMissionsCollectAnim(missions->getDeltaReminderNum());
    missions->synReminderNum();
}
