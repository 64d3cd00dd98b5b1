/*
 * Cheers with two skeletons, a girl and localized words, that share one container and so fade and
 * shrink together. Once shown, the dialog holds for a moment and dismisses itself; a tap dismisses
 * it sooner and is the one path that runs the tap callback.
 */
#include "level/success/LevelCompleteAlert.h"

#include "app/sound/SoundManager.h"
#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "level/LevelSkeletons.h"
#include "puzzle/model/play/GameData.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/home/HomeBar.h"
#include "ui/util/DeviceUtil.h"
#include "ui/util/LocalizeUtil.h"
#include "ui/words/Words.h"

namespace {
constexpr Frame kFrame{.scale = DeviceUtil::getAlertScaleForPad,
                       .silent = true,
                       .ownEntrance = {.time = 1, .shadowTime = 0.5f},
                       .ownExit = {.time = 0.5f, .shadowTime = 0.5f},
                       .backKey = Frame::BackKey::Off};
constexpr float kHoldTime = 0.6f;
// Shorter than the exit time of 0.5 s, so the shrinking is over before the exit is.
constexpr float kShrinkTime = 0.4f;

// On a tablet both stand in the middle.
constexpr float kY = -43;
constexpr Fit kWordsX(0, (Ru | Cjk)(20));
constexpr UISpineAnimationID kGirlHappy{22};
constexpr UISpineAnimationID kWordsShow{23};
}

bool LevelCompleteAlert::init(GameData* play) {
    using namespace LevelSkeletons;
    using namespace SharedSkeletons;
    const UISpineFileID wordsFile = LocalizeUtil::getLocalizedLevelCompleteHintSpineFileID(LevelCompleteHintShowAniEn);
    resources.load(
        {.sheets = {"Alert/RewardsAlert/RewardsAlert"}, .spines = {LevelCompleteAni, LevelCompleteAni2, wordsFile}});
    if (!initFrame(kFrame)) return false;
    container->setOpacityCascading(true);

    const float y = DeviceUtil::isScaleForPad() ? 0 : kY;
    // Without a play the ordinary girl is taken.
    const bool isOneShot = play && play->getDisplayDifficulty() == LevelDifficulty::OneShot;
    girl = addSkeleton(container, isOneShot ? LevelCompleteAni2 : LevelCompleteAni, fitted(0, y));
    words = addSkeleton(container, wordsFile, fitted(kWordsX.get(), y));
    return true;
}

void LevelCompleteAlert::playEntrance() {
    playOnce(girl, kGirlHappy);
    playOnce(words, kWordsShow);
    SoundManager::playEffect(SoundEffect::LevelComplete);
    container->setScale(alertContainerScale());
}

void LevelCompleteAlert::didShow() {
    Dialog::didShow();
    runAfter(this, kHoldTime, [this] { dismiss(); });
}

void LevelCompleteAlert::playExit() {
    HomeBar::notifyShowItems();
    container->runAction(spawn({backIn(scaleTo(kShrinkTime, 0.3f)), fadeOut(kShrinkTime)}));
}

void LevelCompleteAlert::onTouchEnded(Touch*, Event*) {
    // A tap while the dialog is still moving is dropped, and the callback stays in place for a
    // later one.
    if (isMoving()) return;
    dismiss();
    // The member is emptied before the call, so a further tap finds nothing left to run.
    tell(std::exchange(tapCallback, nullptr));
}
