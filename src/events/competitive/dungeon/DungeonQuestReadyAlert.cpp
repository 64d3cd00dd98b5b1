/*
 * Plays the gathering of the players before the quest starts and then opens the board. The init
 * places the crowd at scale 0, and the entrance lets each portrait bounce in after its own delay.
 * Each arrival raises the counter by the number of players that the portrait stands for. Only a
 * full counter shows the tap hint and lets the dialog be dismissed, and the exit then puts the
 * board in its place.
 */
#include "events/competitive/dungeon/DungeonQuestReadyAlert.h"

#include "app/sound/SoundManager.h"
#include "data/player/profile/PlayerInfo.h"
#include "engine/base/Tell.h"
#include "events/EventSkeletons.h"
#include "events/competitive/dungeon/DungeonQuestMainAlert.h"
#include "events/competitive/dungeon/DungeonWords.h"
#include "framework/core/QNRandom.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

constexpr int kAllPlayers = DungeonQuestData::kTotalPlayerNum;
// The entrance time of 1.2 seconds ends before the last portrait has come, so dismiss has its own
// check for the full count.
constexpr Frame kFrame{.scale = DeviceUtil::getDailyBonusScaleForPad,
                       .shadow = 0.98f,
                       .silent = true,
                       .ownEntrance = {.time = 1.2f, .shadowTime = 0.2f},
                       .ownExit = {.time = 0.1f}};
constexpr const char* kLight = "DungeonQuest/AvatarLight.webp";
constexpr UISpineAnimationID kShow{203};
constexpr UISpineAnimationID kIdle{204};
constexpr Flourish kFlash{
    .file = EventSkeletons::DungeonQuestStartAni, .animation = UISpineAnimationID{205}, .at = {-95, 0}, .z = 0};

constexpr TextStyle kText{.size = Fit(54, Th(60)), .outline = {kDungeonTextEdge, 6}};
constexpr TextStyle kPrize = kText.wrapped(Fit(570, Ru(620), (De | Id)(600), Ko(480)));
constexpr TextStyle kFinding =
    kText.wrapped(Fit(470, Ru(490), Pt(590), Es(550), (Chinese | De | Vi | Tr)(560), Fr(570), Ja(510), Th(400)));

struct CrowdPlace {
    Vec2 at;
    float scale;
    float comesAfter;
};
// From the front to the back; the first is the player's, and the last comes last.
constexpr CrowdPlace kCrowd[] = {
    {{-4, -191.5f}, 0.74f, 0.2f},      {{-175.5f, -193}, 0.59f, 0.4f},     {{174.5f, -192}, 0.59f, 0.53f},
    {{-280.5f, -150.5f}, 0.51f, 0.7f}, {{244, -134}, 0.57f, 0.83f},        {{53, -59.5f}, 0.52f, 1.03f},
    {{-107.5f, -69.5f}, 0.485f, 1.1f}, {{-188.5f, -15.5f}, 0.475f, 1.33f}, {{-315.5f, -56.5f}, 0.47f, 1.16f},
    {{306.5f, -70.5f}, 0.5f, 1.23f},   {{127, -19}, 0.49f, 1.3f},          {{-16.5f, 51}, 0.475f, 1.33f},
    {{276.5f, 12.5f}, 0.475f, 1.4f},   {{99.5f, 71}, 0.465f, 1.43f},       {{233, 62.5f}, 0.48f, 1.46f},
    {{-121.5f, 39.5f}, 0.46f, 1.43f},  {{-47, 109}, 0.47f, 1.43f},         {{-204.5f, 100}, 0.425f, 1.5f},
    {{-286.5f, 65}, 0.44f, 1.4f},      {{160.5f, 115}, 0.45f, 1.5f},       {{61.5f, 182}, 0.43f, 1.46f},
    {{-115.5f, 154}, 0.45f, 1.4f},     {{136, 152}, 0.45f, 1.6f},          {{-162, 166}, 0.46f, 1.56f},
    {{-23, 199}, 0.445f, 1.63f},
};
// The number of places has to fit playersOfNextAvatar. From 0, four portraits make 4, eleven more
// make 48, eight more make 88 and the last two make 100. With fewer places the count would stay
// short and the dialog could not be dismissed.
constexpr int kCrowdSize = std::size(kCrowd);

// How many players the next portrait stands for, so that the last one makes it a hundred.
int playersOfNextAvatar(int count) { return count < 4 ? 1 : count < 48 ? 4 : count < 88 ? 5 : 6; }

std::string counterText(int count) { return std::to_string(count) + "-" + std::to_string(kAllPlayers); }

// Takes the rival from the round's pool. Where there is no round or no rival at that index, it
// draws a picture and a frame at random from the profile's NPC lists, each on its own.
AvatarNode* rivalAt(int index) {
    if (DungeonQuestAvatar* rival = dungeonRound() ? dungeonRound()->getOtherPlayersAvatarPools().at(index) : nullptr)
        return DungeonQuestAvatarNode::create(rival);
    const auto anyOf = [](const RefVector<AvatarItemData>& items) {
        // An empty list gives null instead of a draw with -1 as the upper bound.
        return items.empty() ? nullptr : items[quarn2d::QNRandom::randomInt(static_cast<int>(items.size()) - 1)];
    };
    PlayerInfo* profile = DataManager::currentUser()->getPlayerInfo();
    AvatarItemData* avatar = anyOf(profile->getAvatarNPCList());
    return AvatarNode::create(avatar, anyOf(profile->getFrameNPCList()));
}

}

void DungeonQuestReadyAlert::loadResources() {
    resources.load({.sheets = {"DungeonQuest/DungeonQuestAvatarNum", kAvatarSheet},
                    .dropOnly = {kLight},
                    .spines = {EventSkeletons::DungeonQuestStartAni}});
}

bool DungeonQuestReadyAlert::init() {
    if (!initFrame(kFrame)) return false;
    setOpacityCascading(true);
    pictures = putSkeleton(container, EventSkeletons::DungeonQuestStartAni);
    // The title's height is divided by the container's scale to keep its distance from the middle,
    // while the other two move with the pictures.
    labels = {put(container, text("DungeonQuest.Title", kDungeonTitle.sized(Fit(142, Th(150)))),
                  {0, 610 / alertContainerScale()}),
              put(container, text("DungeonQuest.Help.Win", DungeonQuestData::kTotalCoinsNum, kPrize),
                  {Fit(-1010, Chinese(-988)), -320}),
              put(container, text("DungeonQuest.Start.Finding", kFinding), {999, -299})};
    light = put(container, picture(kLight), {-22, -50}, {.scale = 2.4f});
    tapLabel = putTapHint(this, "Common.TapToContinue");
    addCrowd();
    // Shares the z order of the player's portrait, the highest of the crowd. Being added after the
    // crowd, it is drawn over it.
    counter = put(container, group(), {0, -383}, {.z = kCrowdSize});
    // Anchored at its right end, so the total stays in place while the count in front of it gets
    // longer.
    counterLabel = put(counter, digits(counterText(1), {"DungeonQuestAvatarNum/"}), {189, 0}, {.anchor = At::Right});
    return true;
}

void DungeonQuestReadyAlert::addCrowd() {
    for (int i = 0; i < kCrowdSize; ++i) {
        // Place 0 is the player's, so the rivals' indices are one behind: place 1 takes rival 0.
        AvatarNode* avatar = i == 0 ? DungeonQuestAvatarNode::createForPlayer() : rivalAt(i - 1);
        crowd.push_back(put(container, avatar, kCrowd[i].at, {.z = kCrowdSize - i, .scale = 0}));
    }
}

void DungeonQuestReadyAlert::playEntrance() {
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    // The idle loop is queued behind the first animation, and only if that one has really started.
    if (playOnce(pictures, kShow) > 0) pictures->addAnimation(kIdle, true);
    for (Node* label : labels) fadeInAfter(label, 0, 0.2f);
    fadeInAfter(counter, 0, 0.2f);
    // Beats without end until the full count stops it.
    counter->runAction(repeatForever(sequence({scaleTo(0.1f, 1.16f), scaleTo(0.26f, 1)})));
    for (int i = 0; const CrowdPlace& place : kCrowd) {
        // One step of the bounce, moving and scaling together. The portrait shoots 40 above its
        // place at 1.05 of its size, dips 5 below at 0.97 and then settles exactly.
        const auto bounce = [&place](float time, float raise, float swell) {
            return spawn({moveTo(time, fitted(place.at + Vec2(0, raise))), scaleTo(time, swell * place.scale)});
        };
        // The player is counted when the first step ends, 0.2 + 0.2 seconds in, and the last
        // portrait at 1.63 + 0.2, which completes the count at 1.83.
        crowd[i++]->runAction(sequence({delay(place.comesAfter), bounce(0.2f, 40, 1.05f),
                                        call([this] { addPlayerCountWhenAvatarDisplay(); }), bounce(0.1f, -5, 0.97f),
                                        bounce(0.1f, 0, 1)}));
    }
    fadeInAfter(light, 0.2f, kCrowd[kCrowdSize - 1].comesAfter);
    // Stays hidden until the count is full, as a tap does nothing before that.
    tapLabel->setOpacity(0);
}

void DungeonQuestReadyAlert::addPlayerCountWhenAvatarDisplay() {
    // Capped at the total, so the comparison for equality in dismiss holds at the end.
    shownCount = std::min(shownCount + playersOfNextAvatar(shownCount), kAllPlayers);
    counterLabel->setString(counterText(shownCount));
    if (shownCount < kAllPlayers) return;
    SoundManager::playEffect(SoundEffect::Prop);
    // The endless beat has to stop first, or it would go on changing the same scale as the final
    // swell.
    counter->stopAllActions();
    counter->runAction(sequence({sineOut(scaleTo(0.07f, 1.27f)), sineInOut(scaleTo(0.33f, 1))}));
    kFlash.playIn(counter);
    tapLabel->runAction(fadeIn(0.5f));
}

void DungeonQuestReadyAlert::dismiss(Animation style) {
    // Earlier calls are dropped, not remembered, so the player has to tap again once the count is
    // full.
    if (shownCount == kAllPlayers) Dialog::dismiss(style);
}

void DungeonQuestReadyAlert::playExit() {
    playButtonSound();
    // If the board cannot be made, the dialog still fades out, without calling back.
    if (DungeonQuestMainAlert* board = DungeonQuestMainAlert::create()) {
        // Has to follow create, as it reaches into the menu made by the board's init.
        board->setSkippable(false);
        // The board joins this dialog's parent while the dialog is still attached to it, and the
        // callback then gets a board that is already shown.
        board->showInNode(getParent());
        tell(willDismissWithBoardCallback, this, board);
    }
    runAction(fadeOut(kFrame.ownExit.time));
}
