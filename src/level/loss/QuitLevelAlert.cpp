/*
 * Asks whether to leave a level that is being played, showing its goals and what leaving costs.
 * init picks art, title and loss line by the difficulty of the play. Quitting first passes through
 * the bubble's warning, and then answer tells the opener and dismisses. An ad banner is shown when
 * the dialog enters and taken away when it leaves.
 */
#include "level/loss/QuitLevelAlert.h"

#include "app/ads/AdBanner.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/LivesData.h"
#include "engine/base/Tell.h"
#include "level/LevelLook.h"
#include "level/LevelSkeletons.h"
#include "level/SideFigure.h"
#include "level/loss/CollectBubbleNode.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{
    .background = {.at = {0, -4}},
    .offset = {0, 44},
    .scale = DeviceUtil::getLevelBeginScaleForPad,
    .block = {.shift = 48, .extra = 46},
};
constexpr Spot kPlateAt{-2, 453.5f};
constexpr Fit kTitleSize(108, Cjk(96), Vi(98));
constexpr Spot kTitleAt{0, Fit(125, (Zht | Ja)(119))};
constexpr Color4 kOneShotTitleEdge(134, 33, 6);
constexpr Spot kPanelAt{2.5f, 120};
constexpr float kGoalPairDistance = 382;
constexpr float kNarrowestGirlDistance = 970;

constexpr TextStyle kLoss{.size = Fit(70, Cjk(66), Vi(60)), .shadow = {Color4::White, {2, -2}}};
// By difficulty.
constexpr Color4 kLossColors[] = {{213, 114, 61}, {163, 70, 209}, {214, 55, 103}};
constexpr TextStyle kOneShotLoss{
    .size = Fit(73, De(63), Tr(66), Th(78)), .color = {192, 23, 0}, .shadow = {{255, 216, 62}, {3, -3}}};
constexpr Spot kOneShotLossAt{Fit(0, Zh(16), Zht(12), Ja(6)), -179};

constexpr Fit kCaptionSize(95, Cjk(83), Vi(85));
constexpr Spot kCaptionAt{0, Fit(6, (Zht | Ja)(0))};
// Both buttons start from kCaptionSize and replace the size for Ru alone, 85 here and 77 on the
// other.
constexpr Button kQuit{.picture = "Alert/AlertBG/Button3.webp",
                       .at = {-323, -426},
                       .key = "Common.Button.Quit",
                       .style = edged(Fit(kCaptionSize, Ru(85)), {164, 20, 15}, 6, {1.6f, -1.6f}),
                       .captionAt = kCaptionAt};
constexpr Button kContinue{.picture = "Alert/AlertBG/Button5.webp",
                           .at = {317, -426},
                           .key = "Common.Button.Continue",
                           .style = edged(Fit(kCaptionSize, Ru(77)), {0, 145, 0}, 6, {1.6f, -1.6f}),
                           .captionAt = kCaptionAt};

}

QuitLevelAlert::QuitLevelAlert() = default;
QuitLevelAlert::~QuitLevelAlert() = default;

bool QuitLevelAlert::init(GameData* play) {
    // Set before initFrame, since getBGFrameName and loadResources read it without a check; a null
    // play is turned away before either is needed.
    gameData = play;
    if (!play || !initFrame(kFrame)) return false;
    const LevelDifficulty difficulty = play->getDisplayDifficulty();
    const bool oneShot = difficulty == LevelDifficulty::OneShot;

    TextStyle title = levelTitleStyle(difficulty, kTitleSize);
    // Outline and shadow share one colour here; the rest of the style stays as levelTitleStyle
    // gives it.
    if (oneShot) title.outline.color = title.shadow.color = kOneShotTitleEdge;
    Sprite* plate = put(container, picture(levelArt("TitleBG", difficulty)), kPlateAt);
    put(plate, text("QuitLevel.Title", title), kTitleAt, {.from = At::Bottom});

    Sprite* panel = put(container, picture(levelArt("QuitLevelGoalBG", difficulty)), kPanelAt);
    putGoals(panel, play->getGoal()->getItems(), kGoalPairDistance);
    addLossLine();
    addButton(kQuit, [this] { quitAction(); });
    // Continuing is the dialog's close button, so it needs no action of its own here.
    addCloseButton(kContinue);

    // playEntrance and playExit use the figure without a check, so init has to put it.
    figure = SideFigure::putWorried(this, oneShot, kNarrowestGirlDistance);
    figure->addTouchBlocks(this);
    return true;
}

std::string QuitLevelAlert::getBGFrameName() const { return levelArt("QuitLevelBG", gameData->getDisplayDifficulty()); }

void QuitLevelAlert::loadResources() {
    const LevelDifficulty difficulty = gameData->getDisplayDifficulty();
    resources.load({
        .sheets = {"Alert/QuitLevel/QuitLevelAlert", {"GameLayer/Goals", Resources::PvrCcz}},
        .pictures = {levelArt("TitleBG", difficulty), levelArt("QuitLevelGoalBG", difficulty),
                     "Alert/PlayOn/Girl.webp"},
        .spines = {LevelSkeletons::LevelFailAni},
    });
    // Loaded with the dialog because quitAction may need the bubble at the first tap.
    CollectBubbleNode::loadResources(resources, gameData);
}

// Difficulties 0 to 2 have a colour and get a line about lives, so 1 is drawn in {163, 70, 209}.
// From 3 on there is no colour, and the one-shot text stands alone without a heart.
void QuitLevelAlert::addLossLine() {
    const auto difficulty = static_cast<std::size_t>(gameData->getDisplayDifficulty());
    if (difficulty >= std::size(kLossColors)) {
        put(container, text("OneShot.Fall", kOneShotLoss), kOneShotLossAt);
        return;
    }
    // Heart and text are chosen by the same flag, so that they cannot contradict each other.
    const bool unlimited = DataManager::currentUser()->getLivesData()->isInUnlimitedReal();
    Sprite* heart = frame(unlimited ? "QuitLevelAlert/HeartUnlimit.png" : "QuitLevelAlert/HeartBreak.png");
    LabelExt* line =
        text(unlimited ? "QuitLevel.Info.Unlimit" : "QuitLevel.Info.Normal", kLoss.colored(kLossColors[difficulty]));
    put(container, row({{heart, -177}, {line, Fit(-179, (Zht | Ja | Ko)(-187))}}, {.gap = 20}));
}

void QuitLevelAlert::playEntrance() {
    AdBanner::showBanner();
    figure->enter();
}

void QuitLevelAlert::playExit() {
    // The counterpart of showBanner in playEntrance; without it the banner would stay after the
    // dialog has gone.
    AdBanner::dismissBanner();
    figure->leave();
}

void QuitLevelAlert::quitAction() {
    playButtonSound();
    // While the dialog moves, warn is not even asked, so no bubble appears then. When warn returns
    // true, the dialog stays and nothing is answered.
    if (!isMoving() && !CollectBubbleNode::warn(bubble, container, gameData)) answer(ButtonTag::Quit);
}

// The callback comes before dismiss and may release the dialog, so a reference is held until both
// are done. The check for movement turns away a second answer while the dialog is leaving.
void QuitLevelAlert::answer(ButtonTag tag) {
    if (isMoving()) return;
    RefPtr<QuitLevelAlert> held(this);
    tell(resultCallback, this, tag);
    dismiss();
}
