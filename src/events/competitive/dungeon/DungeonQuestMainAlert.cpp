/*
 * Draws the dungeon's board and handles what the player does on it. The init builds the scenery,
 * the buttons, the message board and the hint areas, and then sets the portraits of the current
 * round on their step. The entrance either goes on to the jumping or gives a short bounce,
 * depending on whether the round is synced. Taps on a step share a single hint bubble, with
 * bubbleItem telling which step it belongs to. The ways out meet in close, which hands over to the
 * prize when there is one to claim.
 */
#include "events/competitive/dungeon/DungeonQuestMainAlert.h"

#include "engine/base/Tell.h"
#include "events/EventSkeletons.h"
#include "events/competitive/dungeon/DungeonPlaces.h"
#include "events/competitive/dungeon/DungeonQuestHelpAlert.h"
#include "events/competitive/dungeon/DungeonQuestHintBubble.h"
#include "events/competitive/dungeon/DungeonQuestMessageNode.h"
#include "events/competitive/dungeon/DungeonQuestRewardAlert.h"
#include "events/competitive/dungeon/DungeonWords.h"
#include "ui/animation/Figures.h"
#include "ui/home/HomeBar.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

using HintType = DungeonQuestHintBubble::HintType;
using MessageType = DungeonQuestMessageNode::MessageType;
constexpr int kLastStep = DungeonQuestData::kTotalLevelNum;

// With its time set by hand the entrance has no fixed length, so each path through playEntrance
// has to call didShow itself.
constexpr Frame kFrame{.scale = DeviceUtil::getStoryBuildingScale,
                       .silent = true,
                       .ownEntrance = {.time = Frame::kByHand, .announced = false},
                       .ownExit = {.time = 0.01f}};
// The length of the bounce in playEntrance, 0.04 + 0.08 + 0.08 seconds. Change it together with
// those steps.
constexpr float kBounceTime = 0.2f;

constexpr int kPillarZ = 21;
constexpr int kFrontLavaZ = 170;
constexpr int kHintZ = 180;

struct Scenery {
    const char* name;
    Vec2 at;
};
constexpr Scenery kBackground{"DungeonQuest/Background.webp", {}};
constexpr Scenery kBuildings[] = {{"DungeonQuest/Building1.webp", {-1279.5f, -296.5f}},
                                  {"DungeonQuest/Building2.webp", {1144, 5}}};
constexpr Scenery kMountains[] = {{"DungeonQuest/Mountain1.webp", {-1273, 761.5f}},
                                  {"DungeonQuest/Mountain2.webp", {455.5f, 847}}};
constexpr Vec2 kStones[] = {{-1171.5f, -996.5f}, {666.5f, -1006}, {1548.5f, -1047.5f},
                            {11.5f, -894.5f},    {242.5f, -905},  {-618.5f, -650}};
constexpr UISpineAnimationID kLava{208};
constexpr UISpineAnimationID kFrontLava{209};
// From the back to the front.
constexpr int kPillarOrder[] = {2, 3, 1, 4, 6, 5};
// Each pillar has two animations in a row, standing and then collapsing: pillar 1 uses 212 and
// 213, pillar 6 uses 222 and 223.
constexpr UISpineAnimationID standingOf(int pillar) { return UISpineAnimationID{210 + 2 * pillar}; }
constexpr UISpineAnimationID collapseOf(int pillar) { return UISpineAnimationID{211 + 2 * pillar}; }

constexpr TextStyle kPrize{
    .size = Fit(29, (Ru | Pt | It)(23), Es(26.5f), Zh(32), Zht(33), Vi(20), Tr(28), Th(31), Id(23.5f)),
    .gradient = {{254, 255, 148}, {255, 222, 0}},
    .outline = {{179, 71, 12}, 5}};
constexpr Spot kPrizeAt{703, Fit(257, Zht(254), (Ja | Vi)(255))};

constexpr Placing kFromTop{.from = At::Top};
constexpr TextStyle kTitle{.size = Fit(102, (Es | Id)(83), Cjk(95), Vi(88), Th(105)),
                           .gradient = {{253, 255, 53}, {255, 192, 0}},
                           .outline = {{81, 0, 150}, 6},
                           .shadow = {{0, 0, 0, 120}, {0, -4}}};
constexpr Spot kTitleAt{0, Fit(-46.5f, (Zht | Ja | Vi)(-52.5f), Fr(-48))};
constexpr TextStyle kHint{.size = Fit(56, Cjk(58), Th(62)), .outline = {{93, 24, 0}, 6}};
constexpr Spot kHintAt{Fit(5, Zh(13), (Zht | Ja)(10), De(0)), Fit(-434, (Zht | Ja | Vi)(-444), Th(-439))};
constexpr TextStyle kFailure{
    .size = Fit(65, Th(72)),
    .outline = {{88, 0, 163}, 8},
    .wrap = Fit(770, (Ru | It)(900), (Pt | Es)(810), De(1250), (Fr | Vi)(1110), Ja(710), Ko(650), Tr(1150), Id(1180)),
    .lineSpacing = -5};
constexpr Spot kFailureAt{Fit(0, (Chinese | Ja)(13)), Fit(-212, De(-204.5f))};

constexpr TextStyle kYou{.size = 104, .color = {255, 253, 71}, .outline = {{150, 44, 15}, 15}};
constexpr TextStyle kTapHint = edged(65, {154, 62, 18}, 4, {0, -3}).colored({255, 243, 213});

struct HintArea {
    Vec2 at;
    Size size = {280, 200};
};
// By step.
constexpr HintArea kHintAreas[] = {
    {{-1278, -159}, {500, 200}}, {{-788.5f, -213}}, {{-576, -22}},    {{-278, -63}},
    {{-163.5f, -264}},           {{153, -376}},     {{377.5f, -195}}, {{1250, -106.5f}, {1400, 1000}},
};
constexpr float kBubbleMargin = 70;

// The prize is checked first, as its offset does not depend on the step. The start ground comes
// next, with a place of its own to the side. On the pillars the bubble stands higher over the
// player's step, where the portraits are, than over one still ahead.
Vec2 bubbleOffsetOf(int step, HintType type) {
    if (type == HintType::Prize) return {-181.5f, 393.5f};
    if (step == 0) return {180.5f, 137};
    return {0, type == HintType::Player ? 200.0f : 89.0f};
}

int levelsPassed() { return dungeonRound() ? dungeonRound()->getLevelPassed() : 0; }

LabelExt* hintOf(const DungeonQuestRound* round) {
    if (dungeonQuest()->isOpenAndChallenging() && round->isWin()) return text("DungeonQuest.Hint.Complete", kHint);
    if (round && round->getLevelPassed() == 0) return text("DungeonQuest.Hint.Playing", kLastStep, kHint);
    return text("DungeonQuest.Hint.Win", kHint);
}

}

void DungeonQuestMainAlert::loadResources() {
    resources.load({.sheets = {"DungeonQuest/DungeonQuestMain", "Common/TreasureCountdown", kAvatarSheet},
                    .dropOnly = {kBackground.name, kBuildings[0].name, kBuildings[1].name, kMountains[0].name,
                                 kMountains[1].name, DungeonQuestHintBubble::kBodyPicture},
                    .spines = {EventSkeletons::DungeonQuestLavaAni}});
}

bool DungeonQuestMainAlert::init() {
    if (!initFrame(kFrame)) return false;
    setOpacityCascading(true);
    DungeonQuestRound* round = dungeonRound();
    // The landscape, the counters and the portraits take the displayed values, so that they agree
    // with each other when the board opens.
    addLandscape(round ? round->getLevelPassedDisplay() : 0);
    addButtons();
    addPrize();
    addMessageBoard();
    addHintAreas();
    if (round) addAvatars(round);
    return true;
}

// The pillars behind the players have collapsed.
void DungeonQuestMainAlert::addLandscape(int step) {
    put(container, picture(kBackground.name));
    playLoop(putSkeleton(container, EventSkeletons::DungeonQuestLavaAni), kLava);
    playLoop(putSkeleton(container, EventSkeletons::DungeonQuestLavaAni, {}, {.z = kFrontLavaZ}), kFrontLava);
    for (const Scenery& building : kBuildings) put(container, picture(building.name), building.at);
    // The place in kStones gives the picture's number, starting from 1, so the order of that list
    // matters.
    for (int number = 1; const Vec2& place : kStones)
        put(container, frame("DungeonQuestMain/Stone" + std::to_string(number++) + ".png"), place);
    for (const Scenery& mountain : kMountains) put(container, picture(mountain.name), mountain.at);

    // They share one z order, so the order in which they are added decides which one covers
    // another.
    for (int pillar : kPillarOrder) {
        // At step 3 pillars 1 and 2 are left out and 3 to 6 stand; at step 7 none is left. The map
        // holds only those that stand.
        if (pillar < step) continue;
        pillars[pillar] = putSkeleton(container, EventSkeletons::DungeonQuestPillarAni, {}, {.z = kPillarZ});
        playLoop(pillars[pillar], standingOf(pillar));
    }
}

void DungeonQuestMainAlert::dismissPillar(int step) {
    // The start ground and pillars left out of the landscape are not in the map, so nothing
    // happens for them.
    if (pillars.contains(step)) playOnce(pillars[step], collapseOf(step));
}

// Finds the point on the window first and then turns it into the container's coordinates, so what
// is placed there keeps to the window's edge whatever the container's scale.
Vec2 DungeonQuestMainAlert::fromWindow(const Spot& spot, const Vec2& from) const {
    return container->toNode(pointIn(this, spot, {.from = from, .safe = true}));
}

void DungeonQuestMainAlert::addButtons() {
    // The inset at the top of the screen is turned into design units before it is added, as the
    // spots are given in those.
    const float y = -97 - unfitted(quarn2d::QNResolutionManager::getSafeTopEdge());
    const auto closeAction = [this] {
        playButtonSound();
        closeUnlessJumping();
    };
    addButton({.frame = "DungeonQuestMain/Close.png"}, closeAction)->setPosition(fromWindow({-98.5f, y}, At::TopRight));
    addButton({.frame = "DungeonQuestMain/Help.png"}, [this] {
        helpAction();
    })->setPosition(fromWindow({94.5f, y}, At::TopLeft));
}

void DungeonQuestMainAlert::addPrize() {
    put(container, text("TreasureMystery.GrandPrize", kPrize), kPrizeAt);
    put(container, frame("DungeonQuestMain/Coin.png"), {655, 211});
    put(container, digits(DungeonQuestData::kTotalCoinsNum, {"DungeonQuestMain/PriceNum/", -4.8f}), {730, 209});
}

void DungeonQuestMainAlert::addMessageBoard() {
    messageBoard = put(container, frame("DungeonQuestMain/MessageBG.png"), {}, {.anchor = At::Top});
    messageBoard->setPosition(fromWindow({}, At::Top));
    put(messageBoard, text("DungeonQuest.Title", kTitle), kTitleAt, kFromTop);
    const DungeonQuestRound* round = dungeonRound();
    // Leaves before the counters and the countdown are made, which is why showMessageFail has to
    // accept null for them.
    if (dungeonQuest()->isOpenAndChallenging() && round->isFailed()) return showMessageFail();

    const int levels = round ? round->getLevelPassedDisplay() : 0;
    const int players = round ? round->getCurrentTotalPlayersDisplay() : 0;
    levelsCounter = DungeonQuestMessageNode::create(MessageType::Levels, levels, kLastStep);
    playersCounter = DungeonQuestMessageNode::create(MessageType::Players, players, DungeonQuestData::kTotalPlayerNum);
    put(messageBoard, levelsCounter, {-308, -211.5f}, kFromTop);
    put(messageBoard, playersCounter, {308, -211.5f}, kFromTop);
    countdown = put(messageBoard, TreasureCountdown::create(0, CountdownType::Event), {2.5f, -345}, kFromTop);
    hintLabel = put(messageBoard, hintOf(round), kHintAt, kFromTop);
    // The round is looked up again inside the callback instead of being captured, so the message
    // follows its state at that moment.
    countdown->follow([] { return dungeonQuest()->getEndDate(); },
                      [this] {
                          if (dungeonRound() && dungeonRound()->isFailed()) showMessageFail();
                      });
}

// In the place of a hint it keeps that one's outline and spacing.
void DungeonQuestMainAlert::showMessageFail() {
    setVisibleIfAny(levelsCounter, false);
    setVisibleIfAny(playersCounter, false);
    setVisibleIfAny(countdown, false);
    const TextStyle style = hintLabel ? kHint.sized(kFailure.size).wrapped(kFailure.wrap) : kFailure;
    // The old label goes first, as the field keeps only one and the failure text takes over its
    // role.
    if (hintLabel) hintLabel->removeFromParent();
    hintLabel = put(messageBoard, text("DungeonQuest.Hint.Fail", style), kFailureAt, kFromTop);
}

void DungeonQuestMainAlert::addHintAreas() {
    hintMenu = putMenu(container);
    // The tag is the step, 0 for the start ground up to 7 for the last platform. The hint methods
    // read it back, so the areas must stay in the order of the steps.
    for (int step = 0; const HintArea& area : kHintAreas) {
        MenuItem* item = put(hintMenu, MenuItem::create([this](MenuItem* tapped) { hintAction(tapped); }), area.at);
        item->setContentSize(fitted(area.size));
        item->setTag(step++);
    }
}

void DungeonQuestMainAlert::addAvatars(DungeonQuestRound* round) {
    const int step = round->getLevelPassedDisplay();
    // The player stands one above the group's first z order and the rivals go down from it: with
    // 50 the player gets 51 and the rivals 50, 49, 48 and so on.
    int z = dungeon::getAvatarZOrder(step);
    // A player who has failed still stands here while the round is not synced, so that the fall
    // can be played. Once it is synced the portrait is left out.
    if (!round->isSyned() || !round->getIsLevelFailed()) {
        playerNode = put(container, DungeonQuestAvatarNode::createForPlayer(), {}, {.z = z + 1});
        put(playerNode, text("Common.You", kYou), {0, -131.5f}, {.z = 2});
    }
    for (DungeonQuestAvatar* rival : round->getCurrentOtherPlayerAvatars())
        rivalNodes.append(put(container, DungeonQuestAvatarNode::create(rival), {}, {.z = z--}));

    // The player comes first, so places and scales by index give the front place to the player and
    // those behind to the rivals.
    Avatars all{playerNode};
    all.append(rivalNodes);
    const int count = static_cast<int>(all.size());
    const std::vector<Vec2> places =
        step == 0 ? dungeon::getAvatarStartPos(count) : dungeon::getAvatarPillarPos(step, count);
    for (int i = 0; i < count; ++i) {
        all[i]->setPosition(places[i]);
        all[i]->setScale(dungeon::getAvatarScale(i));
    }
}

// Call it after init, which makes the menu, and before the board is ready, as the tap hint is put
// up only at that moment.
void DungeonQuestMainAlert::setSkippable(bool value) {
    skippable = value;
    hintMenu->setEnabled(!skippable);
}

void DungeonQuestMainAlert::playEntrance() {
    tell(willShowCallback, this);
    // With no round, or with one not synced, the board counts as shown at once and the jumping
    // takes over from there.
    if (!dungeonRound() || !dungeonRound()->isSyned()) {
        didShow();
        return doJumpingAvatars();
    }
    const float scale = alertContainerScale();
    // The swings are multiplied by the container's own scale and end on it. Plain factors around 1
    // would lose the fit to the device.
    container->runAction(sequence(
        {scaleTo(0.04f, 1.005f * scale), sineIn(scaleTo(0.08f, 0.995f * scale)), sineOut(scaleTo(0.08f, scale))}));
    runAfter(this, kBounceTime, [this] {
        didShow();
        readyToSkip();
    });
}

void DungeonQuestMainAlert::readyToSkip() {
    // The flag is set even on a board that cannot be skipped, and a second call stops here, so the
    // label is not added twice.
    if (std::exchange(isReadyToSkip, true) || !skippable) return;
    Node* label = put(container, text("Common.TapToContinue", kTapHint), {0, -738 / alertContainerScale()},
                      {.z = kHintZ, .scale = 0});
    // Starts only when the label has grown from 0 to its full size, so the endless swing between 1
    // and 1.1 does not compete with the first growth.
    const auto pulse = [label] {
        label->runAction(repeatForever(sequence({sineOut(scaleTo(1.2f, 1.1f)), sineIn(scaleTo(1.2f, 1))})));
    };
    label->runAction(sequence({sineOut(scaleTo(0.2f, 1.05f)), sineIn(scaleTo(0.2f, 1)), call(pulse)}));
}

void DungeonQuestMainAlert::close() {
    // The check does more than answer: when it is true, the prize is already up and this board is
    // being dismissed. Only otherwise does the board leave in the ordinary way.
    if (!isMoving() && !checkShowWinRewards()) leave(Bar::ShownBefore);
}

void DungeonQuestMainAlert::closeUnlessJumping() {
    // While the portraits jump, the board stays unless it is skippable and ready.
    if (!isJumping || canBeSkipped()) close();
}

bool DungeonQuestMainAlert::onKeyBackAction() {
    closeUnlessJumping();
    // The answer is true whether or not the board has closed.
    return true;
}

void DungeonQuestMainAlert::onTouchEnded(Touch*, Event*) {
    // An open bubble takes the tap for itself, so the same tap never closes the board too.
    if (bubbleItem) return hideHintBubble();
    if (!canBeSkipped()) return;
    playButtonSound();
    close();
}

bool DungeonQuestMainAlert::checkShowWinRewards() {
    // False here, or when the prize's dialog cannot be made, lets close go on as usual.
    if (!dungeonRound() || !dungeonRound()->hasRewardsToClaim()) return false;
    DungeonQuestRewardAlert* prize = DungeonQuestRewardAlert::create();
    if (!prize) return false;
    // Uses this board's parent, so it has to come before the dismissal. The callback also runs
    // while both dialogs exist.
    prize->showInNode(getParent());
    tell(willDismissWithRewardsCallback, this, prize);
    HomeBar::notifyHideItems();
    dismiss();
    return true;
}

void DungeonQuestMainAlert::helpAction() {
    playButtonSound();
    // The look-up by tag finds a help page that is already open on this board, so a second tap
    // does not stack another one.
    if (isMoving() || isJumping || dynamic_cast<DungeonQuestHelpAlert*>(getChildByTag(alertTag()))) return;
    if (DungeonQuestHelpAlert* help = DungeonQuestHelpAlert::create()) help->showInNode(this);
}

void DungeonQuestMainAlert::hintAction(MenuItem* area) {
    if (isMoving() || isJumping) return;
    playButtonSound();
    // Steps already passed only make the sound. With three levels passed, 0 to 2 give no bubble, 3
    // tells about the player's own step, 4 to 6 about a step ahead and 7 about the prize.
    if (area->getTag() < levelsPassed()) return;
    // A second tap on the same step closes its bubble, and a tap on another moves the bubble
    // there.
    area == bubbleItem ? hideHintBubble() : showHintBubble(area);
}

void DungeonQuestMainAlert::showHintBubble(MenuItem* area) {
    const int step = area->getTag();
    // The last platform is tested first, so a player who stands on it still gets the hint about
    // the prize.
    const HintType type = step == kLastStep        ? HintType::Prize
                          : step == levelsPassed() ? HintType::Player
                                                   : HintType::Step;
    // Made at the first tap that needs it and reused from then on.
    if (hintBubble) {
        hintBubble->setHintType(type);
    } else {
        hintBubble = put(container, DungeonQuestHintBubble::create(type), {}, {.z = kHintZ});
    }
    // Leaving before bubbleItem is set keeps the rule that a set bubbleItem means there is a
    // bubble, which hideHintBubble relies on.
    if (!hintBubble) return;
    bubbleItem = area;
    hintBubble->setPosition(area->getPosition() + fitted(bubbleOffsetOf(step, type)));
    // Needs the final position, and must run before popIn starts to change the scale.
    keepBubbleOnScreen();
    popIn(hintBubble);
}

void DungeonQuestMainAlert::keepBubbleOnScreen() {
    // The edges are measured at full size and with the body centred, so what an earlier pop or
    // shift has left is undone first.
    hintBubble->setScale(1);
    hintBubble->setBubbleOffsetX(0);
    // Room is what lies between the body and the margin, negative when it sticks out. If the left
    // edge is 40 past the margin, leftRoom is -40 and the body moves 40 to the right; on the right
    // side, -40 moves it 40 to the left.
    const float leftRoom =
        container->toNode({hintBubble->getLeftEdgeWorldPosX(), 0}).x - fromWindow({kBubbleMargin, 0}, At::Left).x;
    const float rightRoom =
        fromWindow({-kBubbleMargin, 0}, At::Right).x - container->toNode({hintBubble->getRightEdgeWorldPosX(), 0}).x;
    if (leftRoom < 0) hintBubble->setBubbleOffsetX(-leftRoom);
    // Both rooms were measured before any shift and the offset is set, not added, so the right
    // side wins if neither fits.
    if (rightRoom < 0) hintBubble->setBubbleOffsetX(rightRoom);
}

void DungeonQuestMainAlert::hideHintBubble() {
    popOut(hintBubble);
    // Cleared at once, so the next tap on that step opens the bubble again instead of hiding it
    // twice.
    bubbleItem = nullptr;
}
