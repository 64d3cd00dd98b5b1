/*
 * Plays through whatever is on the screen, one decision per call of act(), which looks at the
 * scene afresh and hands over to the method for what it finds. Stories and tutorials come before
 * dialogs, dialogs before a level, and a level before the home scene. Between calls it remembers
 * little more than whether the next look at a tutorial tries its buttons. Every call lets time
 * pass, even if nothing was touched, so a caller can simply repeat it until the screen shows what
 * the test needs.
 */
#include "tests/support/home/Newcomer.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "engine/base/Random.h"
#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "guide/LevelGuideLayer.h"
#include "guide/model/LevelGuideData.h"
#include "guide/story/DialogLayer.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/SkinBuildSelector.h"
#include "rooms/view/SkinSelectorButton.h"
#include "rooms/view/SkinSelectorItem.h"
#include "rooms/view/SlotBuildItem.h"
#include "rooms/view/SlotIcon.h"
#include "tests/support/Game.h"

namespace {

constexpr double kMoment = 0.25;
// Where no screen has a button.
constexpr Vec2 kNowhere{150, 215};
// What a dialog is answered with, if it offers it.
constexpr const char* kAgreements[] = {"Common.Button.Play", "Common.Enter", "Common.Button.Continue"};

// A slot that is already active needs no payment, whatever its price. In the snow story rooms are
// paid for with flowers, elsewhere with crowns.
bool canAfford(const MainLayerBase* home, const SlotData* slot) {
    UserData* user = DataManager::currentUser();
    return slot->isActive() || slot->getPrice() <= (home->isInSnowStoryScene() ? user->getFlowerData()->getFlowersReal()
                                                                               : user->getCrownData()->getCrownReal());
}

}

// The order of the cases matters. A sleeping tutorial ranks below a dialog, so that the dialog can
// still be answered, but above the level and the home scene, which must not be touched while it
// waits.
void Newcomer::act() {
    auto* guide = Game::find<GuideBase>();
    if (!Director::sharedInstance()->getEventDispatcher()->isEnabled()) {
        // The scene is changing.
    } else if (Game::find<DialogLayer>()) {
        game.tapAt(kNowhere);
    } else if (guide && !guide->isSleep()) {
        follow(guide);
    } else if (auto* dialog = Game::find<quarn2d::QNAlertBase>()) {
        answer(dialog);
    } else if (guide) {
        // It waits for something to finish.
    } else if (bot.page()) {
        playLevel();
    } else if (auto* home = Game::find<MainLayerBase>()) {
        furnish(home);
    }
    game.seconds(kMoment);
}

// Takes null, so that the result of a search can be passed on directly. A button that is still
// fading in, with an opacity below 255, counts as not yet there.
bool Newcomer::press(Node* node) {
    const MenuItem* button = node ? onScreen::buttonOf(node) : nullptr;
    if (!button || !button->isShown() || !onScreen::isOn(button) || button->getDisplayedOpacity() < 255) return false;
    game.tapAt(Game::middleOf(button));
    return true;
}

// Calls alternate: one presses the first button of the tutorial that can be pressed, except
// "Skip", and the next taps elsewhere. Without a button to press, both end in the tap elsewhere.
void Newcomer::follow(GuideBase* guide) {
    if (chooseSkin()) return;
    // What is only talked about may have a button too, and a tap elsewhere goes on.
    triesButtons = !triesButtons;
    for (MenuItem* button : onScreen::buttons()) {
        if (triesButtons && onScreen::isWithin(button, guide) && button != onScreen::findButton("Common.Skip") &&
            press(button))
            return;
    }
    // The tap may end the tutorial and take it off the scene. The reference keeps it alive for the
    // questions below.
    const RefPtr<GuideBase> held = guide;
    game.tapAt(kNowhere);
    auto* onBoard = dynamic_cast<LevelGuideLayer*>(guide);
    if (onBoard && onBoard->isRunning() && bot.isStill()) followOnBoard(onBoard);
}

// Carries out the move that the step asks for: a swap of its first two cells, or else a tap on the
// first, and a second tap for a bomb. The kind of step is read before the first tap, since that
// tap may already lead to the next step.
void Newcomer::followOnBoard(LevelGuideLayer* guide) {
    const LevelGuideStepCfg* step = guide->getLevelGuideData()->getCurrentLevelGuideStepCfg();
    if (!step || step->getAllBlockPos().empty()) return;
    const std::vector<TilePos> cells = step->getAllBlockPos();
    if (step->getGuideType() == GuideType::Swap && cells.size() > 1) return bot.swap(cells[0], cells[1]);
    const bool twice = step->getGuideType() == GuideType::TapBomb;
    bot.tap(cells[0]);
    if (twice) bot.tap(cells[0]);
}

// True means that this turn is used up, also when the selector is there but not yet active, so
// callers then leave everything else alone. The second press confirms the choice and is tried only
// if the first one worked.
bool Newcomer::chooseSkin() {
    const auto* selector = Game::find<SkinBuildSelector>();
    if (!selector || !selector->isActive()) return selector != nullptr;
    // The first two are always free.
    return press(onScreen::all<SkinSelectorItem>().at(randomInt(0, 1))) && press(Game::find<SkinSelectorButton>());
}

// A dialog on its way in or out is left alone. Otherwise the first agreement found in it settles
// the turn; without one, a tap outside is tried first and the back key after it.
void Newcomer::answer(quarn2d::QNAlertBase* dialog) {
    if (dialog->isShowing() || dialog->isDismissing()) return;
    for (const char* word : kAgreements) {
        if (MenuItem* button = onScreen::findButton(word); onScreen::isWithin(button, dialog))
            return void(press(button));
    }
    // Keeps the dialog alive in case the tap closes it, because it is asked about its state
    // afterwards.
    const RefPtr<quarn2d::QNAlertBase> held = dialog;
    game.tapAt(kNowhere);
    // Before a level is won, the key would leave it.
    const bool isPlaying = bot.play() && !bot.play()->getGoal()->isCompleted();
    if (dialog->isRunning() && !dialog->isDismissing() && !isPlaying) game.pressBack();
}

void Newcomer::playLevel() {
    // After the win a tap hurries the last moves.
    if (bot.play()->getStatus() != GameStatus::Playing) return game.tapAt(kNowhere);
    // A booster that waits for its target has to be used up before an ordinary move.
    if (bot.play()->hasReadyUseProp()) return bot.tap(bot.randomCell());
    if (!bot.isStill() || bot.page()->isLock() || !bot.page()->getTilePage()->hasMatchHints()) return;
    if (!playsLevelsOut) return bot.winQuickly();
    // Keeps the level from being lost for want of moves: with 4 left, 5 more are added before the
    // next one.
    if (bot.play()->getMoves() < 5) bot.play()->addMoves(5);
    bot.move();
}

// Makes at most one successful press per call, and tries what is already open before it looks for
// something new to build.
void Newcomer::furnish(MainLayerBase* home) {
    if (home->isBuildingOrAction() || chooseSkin() || press(Game::find<SlotBuildItem>())) return;
    const std::vector<SlotIcon*> icons = onScreen::all<SlotIcon>();
    for (SlotIcon* icon : icons) {
        if (canAfford(home, icon->getSlotData())) return void(press(icon));
    }
    const MainButtonLayer* bar = home->getButtonLayer();
    if (!bar->didShowNormalItems()) return;
    // The castle comes first, once there is a way to it.
    if (home->isInSnowStoryScene() && press(bar->getItem(MainMenuItemType::Castle))) return;
    // A level is started when there are slots left and none of them can be paid for. Without any
    // slot icon nothing is pressed.
    if (!icons.empty()) press(bar->getPlayItem());
}
