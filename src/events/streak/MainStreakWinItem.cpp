/*
 * Draws the win streak button as a lock, or as a gift whose animation number is a base plus the
 * stage shown. The free functions read the current user's streak anew on each call, so type, stage
 * and end date follow the data. playIdleAnim rebuilds the button from them, and the unlock and
 * update animations both go through it. While stageUpdating is set it plays the variant for a
 * stage just reached, until didUpdateStage clears the flag and schedules the return to idle.
 */
#include "events/streak/MainStreakWinItem.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "events/EventSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/buttons/ItemParts.h"
#include "ui/buttons/MainItemTime.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

constexpr Size kSize{286, 290};
constexpr Spot kUnlockLabelAt{0, -93.5f};
constexpr UISpineAnimationID kLocked{574};
constexpr Flourish kUnlocking{
    .file = EventSkeletons::RoyalGiftIconAni, .animation = UISpineAnimationID{573}, .lasts = 1};

constexpr ItemTimeLook kRoyalTime{
    .plate = "MainButtonLayer/RoyalGiftTimeBG.png",
    .clockScale = 0.93f,
    .finished = {.size = Fit(43, En(40), Ru(27), (Pt | Es)(36.5f), (It | Th)(38), (Vi | Tr)(33)),
                 .color = ItemTimeLook::kInk}};

// The three numbers of animations are those of the lowest stage; the others follow them.
struct Gift {
    UISpineFileID file;
    // Royal idle runs from 580 to 585 for stages 0 to 5 and justReached starts at 586, so the two
    // ranges touch.
    int idle;
    int justReached;
    UISpineFileID effectFile;
    // From stage 1.
    int effect;
    int topStage;
    // Below the middle of the button.
    float foot;
    float timeY;
    const ItemTimeLook* time;
};
constexpr Gift kRoyal{
    EventSkeletons::RoyalGiftIconAni2, 580, 586, EventSkeletons::RoyalGiftIconAni, 575, 5, 120, 25, &kRoyalTime};
constexpr Gift kMagic{EventSkeletons::MagicGiftIconAni2,
                      558,
                      562,
                      EventSkeletons::MagicGiftIconAni,
                      555,
                      3,
                      97,
                      2,
                      &MainItemTime::kOnPlate};

StreakWinChallenge* streak() { return DataManager::currentUser()->getStreakWinChallenge(); }

const Gift& gift() { return streak()->getType() == StreakWinType::RoyalGift ? kRoyal : kMagic; }

// Held within the stages that have animations: a royal stage of 6 would otherwise turn idle into
// 586, which belongs to the next range.
int shownStage() { return std::clamp(streak()->getStageDisplay(), 0, gift().topStage); }

}

bool MainStreakWinItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::StreakWin, group(kSize), callback)) return false;
    resources.load({.spines = {kRoyal.file, kRoyal.effectFile, kMagic.file, kMagic.effectFile}});
    holder = put(spriteNode, group());
    playIdleAnim();
    return true;
}

Vec2 MainStreakWinItem::getWorldIconPosition() const { return worldMiddleOf(spriteNode); }

void MainStreakWinItem::playIdleAnim() {
    displayLocked = streak()->getJoinNum() == 0;
    if (displayLocked) return showLocked();
    setVisibleIfAny(unlockLabel, false);
    if (skeleton) skeleton->removeFromParent();
    // The holder goes down by the foot and the skeleton up by the same amount, so the gift stays
    // in place while scaling the holder squashes it towards its foot.
    shift(holder, {0, -gift().foot});
    skeleton = putSkeleton(holder, gift().file, {0, gift().foot}, {.z = 1});
    const int first = stageUpdating ? gift().justReached : gift().idle;
    playLoop(skeleton, UISpineAnimationID{first + shownStage()});
    showTimeBox();
}

void MainStreakWinItem::showLocked() {
    // The label also marks that the lock is already drawn, so a repeated call adds no second
    // skeleton.
    if (unlockLabel) return;
    skeleton = putSkeleton(spriteNode, kRoyal.effectFile, {}, {.z = 1});
    playOnce(skeleton, kLocked);
    unlockLabel = put(spriteNode, unlockLevelLabel(StreakWinChallenge::kUnlockLevel, 40), kUnlockLabelAt, {.z = 2});
}

void MainStreakWinItem::showTimeBox() {
    const auto endDate = [] { return streak()->getEndDate(); };
    // Royal and magic use different looks, so a change of type drops the old box and builds a new
    // one. Looks are compared by address, not by content.
    if (timeBox && &timeBox->getLook() != gift().time) std::exchange(timeBox, nullptr)->removeFromParent();
    if (!timeBox) timeBox = put(holder, MainItemTime::create(endDate(), *gift().time), {0, gift().timeY}, {.z = 2});
    if (timeBox) timeBox->follow(endDate);
}

void MainStreakWinItem::restHolder() {
    holder->stopAllActions();
    holder->setScale(1);
    shift(holder, {0, -gift().foot});
}

void MainStreakWinItem::playUnlockAnim() {
    if (streak()->getJoinNum() == 0) return;
    playIdleAnim();
    // Replaces the loop that playIdleAnim has just started.
    playOnce(skeleton, UISpineAnimationID{kRoyal.justReached});
    SoundManager::playEffect(SoundEffect::GeneratorElement);
    kUnlocking.playIn(spriteNode);
    restHolder();
    holder->runAction(squashes({{0.16f, 1.1f, 0.9f}, {0.1f, 0.9f, 1.1f, 11}, {0.14f, 1.05f, 0.95f, -11}, {0.16f, 1}}));
}

// A streak that has broken gets the effect of the highest stage.
void MainStreakWinItem::playUpdateStageAnim() {
    // Effects are numbered from stage 1, hence the minus one: magic at stage 2 plays 555 + 2 - 1 =
    // 556, and at stage 0 it takes stage 3 and plays 557.
    const int stage = shownStage() > 0 ? shownStage() : gift().topStage;
    Flourish{.file = gift().effectFile, .animation = UISpineAnimationID{gift().effect + stage - 1}, .lasts = 0.5f}
        .playIn(spriteNode);
    // Set before the sequence starts, because the playIdleAnim inside it reads the flag. That call
    // must not stop the holder's actions, or it would end the very sequence it runs in.
    stageUpdating = true;
    restHolder();
    holder->runAction(sequence({
        delay(0.1f),
        call([this] { playIdleAnim(); }),
        squashes({{0.1f, 0.97f, 1.03f, 12}, {0.13f, 1.02f, 0.98f, -12}, {0.17f, 1}}),
        delay(0.1f),
        call([this] { didUpdateStage(); }),
    }));
}

void MainStreakWinItem::didUpdateStage() {
    stageUpdating = false;
    // A streak that goes on returns to idle after 1.5; at stage 0 the update animation stays for
    // 7.
    runAfter(holder, streak()->getStage() > 0 ? 1.5f : 7, [this] { playIdleAnim(); });
}
