/*
 * Shows the dungeon quest in one of three states and lets the player start a round or close a
 * finished quest. The state is derived from the quest's data and kept in type, which picks a row
 * of a table with hint, countdown and button. A repeating update compares the stored state with
 * the quest and rebuilds those three nodes when it changes. A successful start shows the search
 * dialog before this one leaves; the other ways out go through close(), some of them ending a
 * finished quest first.
 */
#include "events/competitive/dungeon/DungeonQuestStartAlert.h"

#include "engine/base/Tell.h"
#include "events/collect/GrandPrizeNode.h"
#include "events/competitive/dungeon/DungeonQuestReadyAlert.h"
#include "events/competitive/dungeon/DungeonWords.h"
#include "ui/actions/Slides.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {

using Type = DungeonQuestStartAlert::DungeonQuestType;

constexpr Frame kFrame{.background = {"DungeonQuest/AlertBG/AlertBG26.webp", {0.5f, -26}},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.shift = -15, .extra = 40}};
constexpr const char* kGirl = "Alert/DailyBonus/Girl.webp";
constexpr TextStyle kTitle{
    .size = Fit(115, Ru(111), (Pt | Ja)(105), Es(91), (Chinese | Ko)(108), It(107), Vi(98), Th(122), Id(90)),
    .gradient = {{255, 253, 96}, {255, 174, 0}},
    .outline = {{129, 0, 0}, 6},
    .shadow = {{159, 0, 0}, {5, -5}}};
constexpr Spot kTitleAt{0, Fit(54, (Pt | Es | Ja | Vi)(49), Zht(51), It(50), Id(46))};
constexpr Button kClose{.frame = "DungeonQuestStartAlert/Close.png", .box = kCloseBox, .at = {754, 518}};
constexpr TextStyle kHint = edged(60, {80, 0, 162}, 6, {4, -4}).colored({255, 228, 0});

constexpr Button kStart{.picture = "Alert/AlertBG/Button2.webp",
                        .at = {-4, -611},
                        .key = "Common.Start",
                        .style = edged(Fit(114, Cjk(109), Vi(108)), {0, 145, 0}, 6, {3, -3}),
                        .captionAt = {0, Fit(10, (Zht | Ja | Vi)(7))}};
constexpr Button kFinish{.picture = kStart.picture,
                         .at = kStart.at,
                         .key = "Common.Finished",
                         .style = kStart.style.sized(Fit(114, Ru(83), (Pt | Es | Ja | Ko)(106), Chinese(105), It(109),
                                                         Vi(98), Tr(96), Th(111))),
                         .captionAt = {0, Fit(10, (Zht | Ja | Vi)(5))}};

// What reload() shows for one state. A null button means that there is nothing to press but the
// close button, as during the pause.
struct State {
    const char* hintKey;
    Fit hintSize;
    Fit hintY;
    Fit hintWrap;
    CountdownType countdown;
    Vec2 countdownAt;
    const Button* button;
};
// In the order of DungeonQuestType.
constexpr State kStates[] = {
    {"DungeonQuest.Hint.Start",
     Fit(60, (De | Id)(57), Th(63)),
     Fit(-385, Ja(-392), Ko(-389), Vi(-388)),
     Fit(1460, (Es | De)(1520), (Th | Id)(1500)),
     CountdownType::Event,
     {3, -245.5f},
     &kStart},
    {"DungeonQuest.Hint.Retry",
     Fit(60, Vi(59), Th(65)),
     -369,
     1460,
     CountdownType::DungeonQuestPause,
     {0, -539},
     nullptr},
    {"DungeonQuest.Help.Finished",
     Fit(60, Chinese(62), (Ja | Vi)(58), Th(72)),
     -389,
     Fit(1460, Es(1440), Ja(1000), Vi(1080)),
     CountdownType::Event,
     {3, -245.5f},
     &kFinish},
};

Type typeOfQuest() {
    // The end of the quest is asked first and so wins over a pause that is still running.
    if (dungeonQuest()->isReadyToClose()) return Type::Finished;
    return dungeonQuest()->isOpenAndInCoolTime() ? Type::InCool : Type::Start;
}

}

void DungeonQuestStartAlert::loadResources() {
    resources.load({.sheets = {"DungeonQuest/DungeonQuestStartAlert", "Alert/TreasureCollectAlert/GrandPrize",
                               "Common/TreasureCountdown"},
                    .dropOnly = {kGirl}});
}

bool DungeonQuestStartAlert::init() {
    if (!initFrame(kFrame)) return false;
    put(container, frame("DungeonQuestStartAlert/Info.png"), {0, 132.5f});
    Node* plate = put(container, frame("DungeonQuestStartAlert/TitleBG.png"), {0.5f, 582.5f});
    put(plate, text("DungeonQuest.Title", kTitle), kTitleAt);
    addButton(kClose, [this] {
        playButtonSound();
        checkCloseAndLeave();
    });
    // The order matters: reload() picks its row by type, and updateTime() uses the countdown that
    // reload() creates. As type is already current, the first update normally rebuilds nothing.
    type = typeOfQuest();
    reload();
    updateTime();
    addSidePictures();
    return true;
}

void DungeonQuestStartAlert::addSidePictures() {
    using namespace quarn2d;
    const float prizeX =
        byShape({{R1620x2880, 983}, {R1620x2160, 990}, {R1620x3240, 1020}, {R1620x3506, 1030}, {R1620x3888, 1060}});
    const float girlX = byShape({{R1620x2880, 1080},
                                 {R1620x2160, 990},
                                 {R1620x2430, 1110},
                                 {R1620x3240, 1090},
                                 {R1620x3506, 1120},
                                 {R1620x3888, 1170}});
    const float scale = alertContainerScale();
    // The pictures hang on the dialog and not on its container, so the container's scale has to be
    // applied by hand, both to their size and to their distance from the middle.
    const Placing onFoot{.from = At::Bottom, .anchor = At::Bottom, .scale = scale};
    Node* prize = put(this, GrandPrizeNode::create(), {prizeX * scale, 0}, onFoot);
    Node* girl = put(this, picture(kGirl), {-girlX * scale, 0}, onFoot);

    // Both pictures use the girl's width for their way out, so they move equally far in opposite
    // directions.
    const float way = girl->getContentSize().width + fitted(19);
    // The resting place is stored because both the entrance and the exit reckon from it, not from
    // wherever the picture happens to be.
    sidePictures[0] = {girl, girl->getPosition(), {-way, 0}};
    sidePictures[1] = {prize, prize->getPosition(), {way, 0}};
    for (const SidePicture& side : sidePictures) addTouchBlock(side.node);
}

void DungeonQuestStartAlert::reload() {
    // All three are null on the first call. Afterwards each is replaced or set to null below, so
    // no pointer to a removed node is left for the next call.
    for (Node* old : std::initializer_list<Node*>{hintLabel, countdown, buttonItem}) {
        if (old) old->removeFromParent();
    }
    const State& state = kStates[static_cast<int>(type)];
    const TextStyle style = kHint.sized(state.hintSize).wrapped(state.hintWrap);
    hintLabel = put(container, text(state.hintKey, DungeonQuestData::kTotalLevelNum, style), {0, state.hintY});
    // The end date is only a placeholder 0 here; updateTime() sets the real one, so each reload()
    // has to be followed by that part of it.
    countdown = put(container, TreasureCountdown::create(0, state.countdown), state.countdownAt);
    buttonItem = state.button ? addButton(*state.button, [this] { startAction(); }) : nullptr;
}

void DungeonQuestStartAlert::updateTime(float) {
    // The status is brought up to date before the end date and the state are read, so that both
    // belong to the same moment.
    dungeonQuest()->updateStatus();
    const double end = dungeonQuest()->getEndDate();
    // This has to happen before the countdown is touched, because reload() replaces it. When a
    // pause runs out, for example, InCool becomes Start and the start button appears.
    if (const Type now = typeOfQuest(); now != type) {
        type = now;
        reload();
    }
    const bool runs = type != Type::Finished;
    countdown->setEndDateAndUpdate(end);
    runs ? countdown->playCountdownSpine() : countdown->stopCountdownSpine();
    // A finished quest has nothing left to count, so the ticking stops with it.
    tickWhile(this, runs, &DungeonQuestStartAlert::updateTime);
}

void DungeonQuestStartAlert::startAction() {
    playButtonSound();
    DungeonQuestData* quest = dungeonQuest();
    // Both the start and the finish button lead here, and the quest may have changed since the
    // last tick, so its state is asked anew. For the finish button this is the branch that closes
    // the quest.
    if (quest->isReadyToClose() || quest->isOpenAndInCoolTime() || quest->isOpenAndChallenging())
        return checkCloseAndLeave();

    const bool started = quest->startChallenge(DataManager::currentUser()->getUnlockedLevelID());
    // Saved whether or not the round has started. Without a round or a search dialog, this one
    // simply closes.
    quest->save();
    DungeonQuestReadyAlert* search = started ? DungeonQuestReadyAlert::create() : nullptr;
    if (!search) return close();
    // The search is shown and handed to the callback before leave(), while this dialog still has
    // its parent.
    search->showInNode(getParent());
    tell(willDismissWithReadyCallback, this, search);
    leave();
}

void DungeonQuestStartAlert::checkCloseAndLeave() {
    // Only a quest that is ready to close is ended and saved; in the other states this is a plain
    // close().
    if (dungeonQuest()->isReadyToClose()) {
        dungeonQuest()->checkClose();
        dungeonQuest()->save();
    }
    close();
}

bool DungeonQuestStartAlert::onKeyBackAction() {
    // The back key takes the same way as the close button, so it ends a finished quest too.
    checkCloseAndLeave();
    return true;
}

void DungeonQuestStartAlert::playEntrance() {
    // Tells the quest that its dialog has been shown, however it was opened.
    dungeonQuest()->didAutoPopup();
    for (const SidePicture& side : sidePictures) stepIn(side.node, side.place + side.wayOut, side.place, 0.5f);
}

// A quest that has just been closed would look like one that can be started.
void DungeonQuestStartAlert::playExit() {
    unschedule(&DungeonQuestStartAlert::updateTime);
    for (const SidePicture& side : sidePictures) stepOut(side.node, side.place, side.place + side.wayOut);
}
