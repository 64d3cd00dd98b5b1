/*
 * Plays the home screens, the garden and the levels as a steady player would, in a loop that
 * looks, answers and waits. A deed hands over to settle(), which each round records the prompts on
 * screen, checks for rest and otherwise lets act() deal with the most pressing one. The intentions
 * luck, wantsLevel and wantsToBuy are set before a button is tapped, because the dialogs they
 * steer are answered inside the settle() that follows. The set of prompts links the parts:
 * notePrompts() has to run before isAtRest(), which reads the set and not the screen.
 */
#include "tests/playing/Resident.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "engine/controls/MenuItem.h"
#include "engine/scene/Director.h"
#include "events/daily/missions/DailyMissionsBox.h"
#include "events/daily/missions/DailyMissionsCard.h"
#include "events/daily/spin/LuckyRewardLayer.h"
#include "events/daily/spin/LuckySpinAlert.h"
#include "events/rooms/treasure/TreasureDoorLayer.h"
#include "guide/MergeGuideLayer.h"
#include "guide/story/DialogLayer.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/tasks/MainTaskController.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "merge/model/HoneyData.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainCrownItem.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "rewards/counters/MainStarItem.h"
#include "rooms/model/SlotData.h"
#include "rooms/view/SkinBuildSelector.h"
#include "rooms/view/SlotBuildItem.h"
#include "rooms/view/SlotIcon.h"
#include "tests/support/Trial.h"
#include "ui/words/PriceTag.h"

#include <algorithm>

using onScreen::isWithin;
using quarn2d::QNAlertBase;

namespace {

using Type = MainMenuItemType;

// The step in which the limits below are counted: 2 moments of rest are half a second, 40 moments
// of flight are ten seconds.
constexpr double kMoment = 0.25;
// Ten minutes without a rest are a stall, even in a level that is played out.
constexpr int kMostActs = 2400;
// So many moments in a row make a rest: some prompts take a breath before they come.
constexpr int kMomentsOfRest = 2;
// What was won last may still be on its way to its counter, which then rolls up to it.
constexpr int kMomentsOfFlight = 40;
// A bound for furnish(), which would otherwise press for ever at a slot that stays affordable
// without being built.
constexpr int kMostSlotsAtOnce = 50;
// Tried from first to last by agreeTo(), which stops at the first one it can press.
constexpr const char* kAgreements[] = {"Common.Button.Claim", "Common.Button.Claim2", "Common.Collect", "Common.Start",
                                       "Common.Enter",        "Common.Finished",      "Common.OK",      "Common.Yes"};
// One for each difficulty.
constexpr const char* kCrosses[] = {"Close0.webp", "Close1.webp", "Close2.webp", "Close3.webp"};

MainLayerBase* home() { return onScreen::sceneLayer<MainLayerBase>(); }
// Needs a home screen to be up. The item itself may be null when the bar has no such button, which
// visit() and buyAt() check.
MainMenuItem* button(Type type) { return home()->getButtonLayer()->getItem(type); }

// Judged by the middle alone, so a button cut off by the edge still counts while its middle is
// inside.
bool isInWindow(const Node* node) {
    return Rect(Vec2(), Director::sharedInstance()->getWindowSize()).contains(Game::middleOf(node));
}

// It waits for the player's answer.
bool isPrompt(const Layer* layer) {
    // A guide counts here even while it sleeps, although act() passes over a sleeping one, so
    // there is no rest until it is gone.
    return dynamic_cast<const QNAlertBase*>(layer) || dynamic_cast<const GuideBase*>(layer) ||
           dynamic_cast<const DialogLayer*>(layer) || dynamic_cast<const TreasureDoorLayer*>(layer);
}

// While coins fly, for example, a purse may own 120 and display 100.
bool isBehind(const ValueData* purse) { return purse->getDisplayValue() != purse->getRealValue(); }

// Compares twice: the purse's own displayed value, then the number on the counter in the bar. If
// the item is missing, hidden or of another type, only the first check counts.
template <class Item> bool showsOtherThan(const ValueData* purse, Type type) {
    const auto* item = dynamic_cast<const Item*>(button(type));
    return isBehind(purse) || (item && item->isShown() && item->getShownAmount() != purse->getRealValue());
}

// The first one that does not show what the player owns, or nothing.
std::string untrueCounter() {
    // Needs a home screen, because button() does. settle() keeps to this: it asks only after calm
    // has risen, and isAtRest() lets it rise only with a home layer.
    const MergeData* merge = user()->getMergeData();
    if (showsOtherThan<MainCoinItem>(user()->getCoinData(), Type::Coin)) return "coins";
    if (showsOtherThan<MainMoneyItem>(user()->getMoneyData(), Type::Money)) return "money";
    if (showsOtherThan<MainCrownItem>(user()->getCrownData(), Type::Crown)) return "crowns";
    if (showsOtherThan<MainFlowerItem>(user()->getFlowerData(), Type::Flower)) return "flowers";
    if (showsOtherThan<MainStarItem>(merge->getStarData(), Type::Star)) return "stars";
    if (isBehind(merge->getHoneyData())) return "honey";
    if (isBehind(merge->getLevelBoxData())) return "level boxes";
    if (user()->getLivesData()->isTempDisplay()) return "lives";
    if (button(Type::CollectProgress) && !user()->getTreasureCollect()->isSyned()) return "collected treasures";
    return "";
}

bool isChoosingSkin() { return Game::find<SkinBuildSelector>() || Game::find<SlotBuildItem>(); }

// An active slot is returned whatever its price, another only if the purse covers it: with 3
// crowns, a price of 3 qualifies and a price of 4 does not. Flowers pay in the snow story, crowns
// elsewhere.
SlotIcon* affordableSlot() {
    const int owned = home()->isInSnowStoryScene() ? user()->getFlowerData()->getFlowersReal()
                                                   : user()->getCrownData()->getCrownReal();
    for (SlotIcon* icon : onScreen::all<SlotIcon>()) {
        if (icon->getSlotData()->isActive() || icon->getSlotData()->getPrice() <= owned) return icon;
    }
    return nullptr;
}

}

void Resident::settle() {
    // A round without rest sets calm back to 0, so the moments of rest must follow one another.
    // Past two of them the loop goes on only while a counter is untrue.
    for (int acts = 0, calm = 0; calm < kMomentsOfRest || !untrueCounter().empty(); ++acts) {
        if (acts == kMostActs) game.fail("The game comes to no rest.");
        // calm climbs this far only while a counter is untrue, so there is a name to report.
        if (calm == kMomentsOfFlight) game.fail("The counter of " + untrueCounter() + " is wrong.");
        notePrompts();
        calm = isAtRest() ? calm + 1 : 0;
        calm > 0 ? game.seconds(kMoment) : act();
    }
    // Intentions last for one settling. One left over would let a later visit start a level or buy
    // something.
    wantsLevel = wantsToBuy = false;
}

void Resident::playLevel(Luck luckOfLevel) {
    luck = luckOfLevel;
    wantsLevel = true;
    visit(Type::Play);
    // The visit has settled through the level by now, so luck goes back to its default for levels
    // that later deeds run into.
    luck = Luck::WinsQuickly;
}

void Resident::furnish() {
    // Ends when no slot can be pressed. Fifty may be built; the 51st press that succeeds finds
    // built at 50 and fails.
    for (int built = 0; newcomer.press(affordableSlot()); ++built) {
        if (built == kMostSlotsAtOnce) game.fail("The slot is not built.");
        game.seconds(0.5);
        settle();
    }
}

void Resident::tendGarden(int mostDeeds) {
    // work() is a deed in itself, so it is asked last, after the limit and the scene.
    for (int deeds = 0; deeds < mostDeeds && home()->isInGardenScene() && gardener.work(); ++deeds) {
        game.seconds(kMoment);
        notePrompts();
        // The prompts were noted just above, so this check sees a dialog that the deed has brought
        // up. The settle() after the loop checks the counters even if no deed needed one.
        if (!isAtRest()) settle();
    }
    settle();
}

void Resident::visit(Type type) {
    // Without a visible button nothing is tapped and nothing settles.
    if (!button(type) || !button(type)->isShown()) return;
    game.tap(button(type));
    settle();
}

// True tells only that the bar has the button, not that something was bought.
bool Resident::buyAt(Type type) {
    if (!button(type)) return false;
    wantsToBuy = true;
    visit(type);
    return true;
}

int Resident::timesSeen(const std::string& name) const { return seen.contains(name) ? seen.at(name) : 0; }

// Takes one step. The order of the branches is their precedence: a change of scene is waited out,
// an awake guide goes before a dialog, and a dialog before the level it covers. The branches that
// return skip the moment at the end.
void Resident::act() {
    auto* guide = Game::find<GuideBase>();
    auto* dialog = Game::find<QNAlertBase>();
    if (Director::sharedInstance()->getTransition()) {
        // The scene is changing.
    } else if (guide && !guide->isSleep()) {
        auto* onMap = dynamic_cast<MergeGuideLayer*>(guide);
        // A merge guide is offered to the gardener first, and the newcomer acts only if the
        // gardener does not follow it.
        if (!onMap || !gardener.follow(onMap)) return newcomer.act();
    } else if (Game::find<DialogLayer>()) {
        return newcomer.act();
    } else if (dialog) {
        answer(dialog);
    } else if (bot.page()) {
        return playOn();
    } else if (isChoosingSkin()) {
        return newcomer.act();
    } else if (const auto* door = Game::find<TreasureDoorLayer>()) {
        press("Common.Enter", door);
    } else if (home() && home()->isDisplayTipAlert()) {
        // With no such button to press, the back key is tried, since isAtRest() stays false as
        // long as the tip is displayed.
        if (!press("Common.Build", home())) game.pressBack();
    }
    game.seconds(kMoment);
}

// Counts arrivals, not moments: a dialog that stays through ten calls adds 1, and one that is gone
// in one call and back in a later one adds 2 in all. Two layers of one class at the same time
// count once, as the set holds names.
void Resident::notePrompts() {
    std::set<std::string> now;
    for (const Layer* layer : onScreen::all<Layer>()) {
        if (isPrompt(layer)) now.insert(onScreen::nameOf(typeid(*layer)));
    }
    for (const std::string& name : now) {
        if (prompts.contains(name)) continue;
        ++seen[name];
        if (isTracing()) std::printf("  %s\n", name.c_str());
    }
    prompts = now;
}

// There is no rest without a home layer. The garden is let off the last condition, so a skin
// choice open there does not hold up the rest.
bool Resident::isAtRest() const {
    const MainLayerBase* layer = home();
    return layer && !Director::sharedInstance()->getTransition() && layer->getTaskController()->isCompletedAllTasks() &&
           !layer->isBuildingOrAction() && !layer->isGuiding() && !layer->isDisplayTipAlert() &&
           layer->getButtonLayer()->didShowNormalItems() && prompts.empty() &&
           (layer->isInGardenScene() || !isChoosingSkin());
}

void Resident::playOn() {
    // The level has begun, so answer() backs out of a start dialog that comes after it.
    wantsLevel = false;
    const bool isMyTurn = bot.play()->getStatus() == GameStatus::Playing && bot.isStill() && !bot.page()->isLock() &&
                          bot.page()->getTilePage()->hasMatchHints() && !Game::find<GuideBase>();
    // PaysToPlayOn has to lose as well, or the offer to play on would not come up. Out of turn the
    // newcomer acts instead.
    if (isMyTurn && (luck == Luck::Loses || luck == Luck::PaysToPlayOn)) return bot.lose();
    newcomer.playsLevelsOut = luck == Luck::PlaysItOut;
    newcomer.act();
}

void Resident::answer(QNAlertBase* dialog) {
    // A dialog still on its way in or out is left alone; act() waits a moment and a later round
    // asks again.
    if (dialog->isShowing() || dialog->isDismissing()) return;
    if (const std::string name = onScreen::nameOf(typeid(*dialog)); isTracing() && drawn.insert(name).second)
        game.draw("Month." + name);
    // Buying goes before agreeing, or a button such as a claim in the same dialog would be pressed
    // first.
    if (buyIn(dialog) || agreeTo(dialog) || openMissionBox()) return;
    if (dynamic_cast<PlayOnAlert*>(dialog)) return answerLoss(dialog);
    if (dynamic_cast<LevelBeginAlert*>(dialog) && !wantsLevel) return game.pressBack();
    newcomer.act();
}

void Resident::answerLoss(QNAlertBase* dialog) {
    if (luck != Luck::PaysToPlayOn) {
        // The cross depends on the difficulty, so each name is tried; press() refuses those the
        // dialog does not hold.
        for (const char* cross : kCrosses) press(cross, dialog);
    } else if (press("PlayOnAlert/ButtonGreen.png", dialog)) {
        // Once paid for, the level is to be won. With luck unchanged, playOn() would lose it
        // again.
        luck = Luck::WinsQuickly;
    }
}

bool Resident::agreeTo(QNAlertBase* dialog) {
    if (dynamic_cast<LuckySpinAlert*>(dialog) &&
        (press("Common.Button.Watch", dialog) || press("Common.FreeOriginMin", dialog))) {
        game.seconds(3);
        return true;
    }
    return std::ranges::any_of(kAgreements, [&](const char* word) { return press(word, dialog); });
}

bool Resident::buyIn(QNAlertBase* dialog) {
    if (!wantsToBuy) return false;
    for (PriceTag* tag : onScreen::all<PriceTag>()) {
        // Tags outside the window or in another layer are passed over. The wish ends with the
        // first press, so one visit buys one thing.
        if (!isWithin(tag, dialog) || !isInWindow(tag) || !newcomer.press(tag)) continue;
        wantsToBuy = false;
        // The store takes its time.
        game.seconds(1);
        return true;
    }
    return false;
}

bool Resident::openMissionBox() {
    // any_of stops at the first box pressed, so a call opens one at most and later rounds take the
    // others.
    return std::ranges::any_of(onScreen::all<DailyMissionsBox>(), [this](DailyMissionsBox* box) {
        return box->getBoxStatus() == DailyMissionsBox::Status::Lit && isWithin(box, Game::find<QNAlertBase>()) &&
               newcomer.press(box);
    });
}

bool Resident::press(const std::string& name, const Node* owner) {
    MenuItem* found = onScreen::findButton(name);
    // A button of the same name that lies outside the owner is refused, so nothing beneath a
    // dialog is pressed by mistake.
    return isWithin(found, owner) && isInWindow(found) && newcomer.press(found);
}
