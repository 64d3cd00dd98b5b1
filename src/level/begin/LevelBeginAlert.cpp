/*
 * Puts together the dialog from which a level is begun or tried again, and controls how it appears
 * and closes. Both forms of init store the level and the tag before the frame is built, because
 * the art and the resources depend on them. The entrance starts the card, the boosters and the
 * side nodes; the title's animation and the guide wait until the dialog has arrived. A retry
 * differs in its resources, its sounds and its ways to close.
 */
#include "level/begin/LevelBeginAlert.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/events/race/RaceChallenge.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "guide/RoomGuideLayer.h"
#include "level/LevelLook.h"
#include "level/LevelSkeletons.h"
#include "level/SideFigure.h"
#include "level/begin/LevelBeginCard.h"
#include "level/begin/LevelHeading.h"
#include "puzzle/model/play/GameData.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

// Its sound depends on who stands beside it.
constexpr Frame kFrame{
    .background = {.at = {0, -21}},
    .offset = {0, 5},
    .scale = DeviceUtil::getLevelBeginScaleForPad,
    .block = {.shift = -24, .extra = 60},
    .silent = true,
};
constexpr Spot kCloseAt{589, 503};

}

LevelBeginAlert::LevelBeginAlert() = default;
LevelBeginAlert::~LevelBeginAlert() = default;

bool LevelBeginAlert::init(Level* chosen, LevelBeginTag reason) {
    level = chosen;
    tag = reason;
    // A null level fails here, before the methods that read its difficulty can run.
    return level && initAlert();
}

bool LevelBeginAlert::init(GameData* play, LevelBeginTag reason) {
    // Stored first, so that the play is already known while the dialog is being built.
    gameData = play;
    return play && init(play->getLevel(), reason);
}

std::string LevelBeginAlert::getBGFrameName() const { return levelArt("LevelBG", level->getDisplayDifficulty()); }

void LevelBeginAlert::loadResources() {
    // The displayed difficulty chooses the art, and initAlert takes the close button's picture by
    // the same value. The two must agree.
    const LevelDifficulty difficulty = level->getDisplayDifficulty();
    resources.load({
        .sheets = {"Alert/LevelBegin/LevelBeginAlert",
                   {"GameLayer/Goals", Resources::PvrCcz},
                   "Alert/LevelBegin/VideoProp",
                   "Common/MysteryProgress"},
        .dropOnly = {UnlockHint::kBubble, levelArt("Close", difficulty), levelArt("TitleBG", difficulty),
                     levelArt("GoalBG", difficulty), levelArt("GoalLightBG", difficulty), "Alert/AlertBG/GoalBG4.webp",
                     "Alert/TreasureMysteryAlert/DetailBubble1.webp", "Alert/TreasureMysteryAlert/DetailBubble2.webp",
                     "RaceChallenge/BoatBG.webp", "RaceChallenge/KnightBG.webp"},
        .spines = {LevelSkeletons::LevelBeginShootAni, LevelSkeletons::PlayOnShootAni,
                   SharedSkeletons::TreasureCountdownAni},
        .armatures = {UIAnimationID::MapItemLight, UIAnimationID::LevelBoosterAni, UIAnimationID::LevelBeginAni},
    });
    if (isRetry()) resources.load({.sheets = {"Alert/LevelBegin/LevelFail"}});
    // The race's sheets are loaded only while the race is open.
    if (DataManager::currentUser()->getRaceChallenge()->isOpen())
        resources.load(
            {.sheets = {"RaceChallenge/RaceRanking", "Alert/AvatarAlert/Avatar", "Common/TreasureCountdown"}});
}

bool LevelBeginAlert::initAlert() {
    if (!initFrame(kFrame)) return false;
    // After a loss, a tap outside the dialog does not close it.
    if (isRetry()) disableTouchOutBlockClose();

    addButton(boxed(picture(levelArt("Close", level->getDisplayDifficulty()))), kCloseAt, [this] { closeAction(); });
    const LevelHeading heading = LevelHeading::putInto(container, level, tag);
    goalPanel = heading.goalPanel;
    // May be null, in which case didShow leaves out the title's animation and its sound.
    titleAnimation = heading.titleAnimation;
    addBoosters();
    addLevelCard();
    offersVideo() ? showPlayBtnVideo() : showPlayBtnNormal();
    addSideNodes();
    attachVideoFlow();
    return true;
}

void LevelBeginAlert::playEntrance() {
    if (levelCard) levelCard->playCardEnterAnim();
    playPropEnterAnim();
    // The frame is silent, so the usual sound is played here. With the girl of a lost level it is
    // left out, as a defeated figure plays its own sound on entering.
    if (!failGirl) SoundManager::playEffect(SoundEffect::Alert);
    showSideNodes();
}

void LevelBeginAlert::playExit() { hideSideNodes(); }

void LevelBeginAlert::didShow() {
    AlertTouchBase::didShow();
    if (!isRetry()) startOneShotGuide();
    if (!titleAnimation) return;
    // Set only now, so that the title plays at normal speed once the dialog stands still.
    titleAnimation->setTimeScale(1);
    // The crown's sound belongs to the title's animation and is not heard on a retry.
    if (!isRetry()) SoundManager::playEffect(SoundEffect::CrownUse);
}

void LevelBeginAlert::closeAction() {
    hideDetailBubble();
    playButtonSound();
    close();
}

void LevelBeginAlert::close() {
    // Once the life is spent or a video has been watched, the way leads only into the level.
    if (isMoving() || guideLayer || playPressed || videoBoosterEarned) return;
    playButtonSound();
    dismiss();
    HomeBar::notifyShowItems();
    // Told last, when the dialog is already leaving and the home items have been called back. A
    // refused close reaches neither.
    tell(closeCallback, this);
}

bool LevelBeginAlert::onTouchBegan(Touch* touch, Event* event) {
    // A touch that arrives here takes away both bubbles first, whatever the base class then does
    // with it.
    hideDetailBubble();
    unlockHint.hide();
    return AlertTouchBase::onTouchBegan(touch, event);
}
