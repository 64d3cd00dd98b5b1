/*
 * Builds and times a dialog that runs from its entrance to its end without any input. The
 * movements of the banner and the girl, and the waits of the dialog itself, are three separate
 * actions, each wrapped in a Speed under the same tag, so that a touch can quicken them together.
 * playEntrance() ends in didShow(), which waits and then dismisses, and playExit() ends in
 * didDismiss().
 */
#include "level/LevelGoalAlert.h"

#include "engine/actions/Speed.h"
#include "engine/render/ColorLayer.h"
#include "level/LevelLook.h"
#include "puzzle/model/config/GoalCfg.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/GoalItem.h"
#include "puzzle/scene/GoalItemSprite.h"
#include "ui/animation/Figures.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.silent = true,
                       .ownEntrance = {.time = Frame::kByHand},
                       .ownExit = {.time = Frame::kByHand},
                       .backKey = Frame::BackKey::Off};
constexpr float kGirlX = 146;
constexpr float kPairStep = 380;
constexpr float kRowStep = 348;

constexpr int kHurriedTag = 789;
constexpr float kBannerDelay = 0.05f;
constexpr float kMoveTime = 0.5f;
// Longer than the banner's 0.05 + 0.5 seconds, so both pictures have arrived when the next step is
// called. All three actions share one speed, which keeps this order when they are hurried.
constexpr float kPassageTime = 0.6f;
constexpr float kHoldTime = 1;
constexpr float kHurry = 0.2f;
constexpr float kFastest = 3;

}

bool LevelGoalAlert::init(GameData* play) {
    const LevelDifficulty difficulty = play->getDisplayDifficulty();
    const std::string bannerFile = "Alert/LevelGoal/BG" + numeral(difficulty) + ".webp";
    const char* girlFile =
        difficulty == LevelDifficulty::OneShot ? "Alert/LevelGoal/Girl3.webp" : "Alert/LevelGoal/Girl.webp";
    resources.load({.sheets = {{"GameLayer/Goals", Resources::PvrCcz}}, .dropOnly = {bannerFile, girlFile}});
    if (!initFrame(kFrame)) return false;
    const float scale = DeviceUtil::getAlertScaleForPad();
    banner = put(this, picture(bannerFile, kEnlarged), {}, {.scale = scale});
    addGoals(*play);
    girl = put(this, picture(girlFile), {}, {.anchor = At::BottomLeft, .scale = scale});
    return true;
}

void LevelGoalAlert::addGoals(const GameData& play) {
    if (!play.getGoalCfg()) return;
    const RefVector<GoalItemCfg>& goals = play.getGoalCfg()->getItems();
    const float step = goals.size() == 2 ? kPairStep : kRowStep;
    // The banner's picture is enlarged on finer screens, and the icons are not.
    const float scale = 1 / kEnlarged.get();
    // Centres the row on the banner: two goals stand at -190 and 190, three at -348, 0 and 348.
    // With more than three the start stays at -348, and the row runs on to the right.
    float x = -step * (std::min<int>(goals.size(), 3) - 1) / 2;
    for (const GoalItemCfg* goal : goals) {
        put(banner, GoalItemSprite::create(copyOfGoal(goal, play.getLevelCfg()->getFlowerCountInCfg()), true),
            {x * scale, 0}, {.scale = scale});
        x += step;
    }
}

void LevelGoalAlert::playEntrance() {
    shadowLayer->setOpacity(0);
    banner->setPosition(getBannerHidingPlace());
    runHurried(banner, sequence({delay(kBannerDelay), backOut(moveTo(kMoveTime, pointIn(this, {})))}));
    girl->setPosition(getGirlHidingPlace());
    runHurried(girl, backOut(moveTo(kMoveTime, fitted(kGirlX, 0))));
    runHurried(this, sequence({delay(kPassageTime), call([this] { didShow(); })}));
}

void LevelGoalAlert::didShow() {
    Dialog::didShow();
    runHurried(this, sequence({delay(kHoldTime), call([this] { dismiss(); })}));
}

void LevelGoalAlert::playExit() {
    runHurried(banner, sequence({delay(kBannerDelay), backIn(moveTo(kMoveTime, getBannerHidingPlace()))}));
    runHurried(girl, backIn(moveTo(kMoveTime, getGirlHidingPlace())));
    runHurried(this, sequence({delay(kPassageTime), call([this] { didDismiss(); })}));
}

bool LevelGoalAlert::onTouchBegan(Touch*, Event*) {
    // Grows from 1 by 0.2 with each touch, up to 3. The factor is kept, so actions that start
    // later begin at the speed reached.
    speedFactor = std::min(speedFactor + kHurry, kFastest);
    for (Node* node : std::initializer_list<Node*>{this, banner, girl}) {
        // A node whose action has ended has nothing under the tag; the cast then gives null and
        // the node is skipped.
        if (auto* running = dynamic_cast<Speed*>(node->getActionByTag(kHurriedTag))) running->setSpeed(speedFactor);
    }
    return true;
}

void LevelGoalAlert::runHurried(Node* node, FiniteAction* action) {
    node->stopActionByTag(kHurriedTag);
    node->runAction(speed(action, speedFactor))->setTag(kHurriedTag);
}

Vec2 LevelGoalAlert::getBannerHidingPlace() const {
    // Half the banner's height above the top edge, which puts its lower edge at the top of the
    // window. The scale counts as at least 1, so a smaller banner waits a little further out.
    return pointIn(this, {0, unfitted(banner->getContentSize().height) * std::max(banner->getScale(), 1.0f) / 2},
                   {.from = At::Top});
}

Vec2 LevelGoalAlert::getGirlHidingPlace() const { return {-girl->getContentSize().width, 0}; }
