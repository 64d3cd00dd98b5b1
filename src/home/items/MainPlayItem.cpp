/*
 * Draws the home screen's play button in one of three faces and keeps a countdown plate on it.
 * `init` and `reload` both go through `showFace`, which hangs the number, key or treasure for the
 * current tag on `face` and lists those nodes in `trimmings`, so that `reload` can clear them. The
 * plate isn't in that list: it serves every face and survives a change. `updateTime` builds it on
 * first need and ticks only while time is left.
 */
#include "home/items/MainPlayItem.h"

#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/attempts/OneShotData.h"
#include "engine/base/Truncate.h"
#include "framework/core/events/QNEventCenter.h"
#include "home/HomeSkeletons.h"
#include "puzzle/model/play/Level.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

using quarn2d::QNEventCenter;
using PlayTag = MainPlayItem::PlayTag;

namespace {

constexpr Spot kNumberAt{142, 160};
constexpr Spot kKeyAt{77, 94.5f};
constexpr Spot kTreasureAt{-20, -2};
constexpr UISpineAnimationID kButtonHint{66};
constexpr Spot kDoubleAt{-21.5f, -118};

// Without a current level the difficulty is 0, so the pictures asked for are Play0.png and those
// under PlayNum0.
std::string difficulty() {
    Level* level = user()->getCurrentLevel();
    return std::to_string(level ? static_cast<int>(level->getDisplayDifficulty()) : 0);
}

std::string frameOf(PlayTag tag) {
    return tag == PlayTag::Level ? "MainButtonLayer/Play" + difficulty() + ".png" : "MainButtonLayer/TreasurePlay.png";
}

MainMenuItemType typeOf(PlayTag tag) {
    using enum MainMenuItemType;
    return tag == PlayTag::Level ? Play : tag == PlayTag::TreasureRoom ? PlayTreasureBonus : PlayTreasure;
}

std::string twoDigits(int number) { return (number < 10 ? "0" : "") + std::to_string(number); }

}

bool MainPlayItem::init(PlayTag tag, const Callback& callback) {
    playTag = tag;
    // `face` has to exist before the base init, which takes it as the button's picture.
    face = frame(frameOf(tag));
    if (!MainMenuItem::init(typeOf(tag), face, callback)) return false;
    markPlace(this, Place::Play);
    showFace();
    OneShotData* oneShot = user()->getOneShotData();
    if (tag == PlayTag::Level && oneShot->isDefaultValue()) oneShot->setCurrentLevel(user()->getCurrentLevel());
    listen(this, HomeBar::kEventDoubleTimeChanged, [this] { updateTime(); });
    listen(this, HomeBar::kEventPlayHit, [this] { runHitAction(); });
    return true;
}

void MainPlayItem::reload(PlayTag tag) {
    // The same tag again changes nothing, not even the number on the face.
    if (std::exchange(playTag, tag) == tag) return;
    itemType = typeOf(tag);
    for (Node* node : std::exchange(trimmings, {})) {
        if (node) node->removeFromParent();
    }
    face->setSpriteFrame(frameOf(tag));
    // The treasure room's face breathes in an endless action; it must stop before the scale is
    // reset, or it would go on scaling the new face.
    face->stopAllActions();
    face->setScale(spriteScale);
    showFace();
}

void MainPlayItem::setSpriteScale(float scale) {
    // The running action holds sizes worked out from the old scale, so it is started again with
    // the new one.
    MainMenuItem::setSpriteScale(scale);
    if (playTag == PlayTag::TreasureRoom) breathe();
}

void MainPlayItem::showFace() {
    if (playTag == PlayTag::Level) {
        addLevelLabel(user()->getCurrentLevelID(), "MainButtonLayer/PlayNum" + difficulty() + "/");
    } else if (playTag == PlayTag::TreasureLevel) {
        addLevelLabel(user()->getTreasureChallenge()->getRound(), "MainButtonLayer/TreasurePlayNum/");
        addKeyBadge();
    } else {
        addTreasure();
    }
    updateTime();
}

void MainPlayItem::addLevelLabel(int number, const std::string& digitPath) {
    // Fewer digits are drawn larger: 7 at 1.2, 42 at 1.1, 365 at 1.
    const float scale = number < 10 ? 1.2f : number < 100 ? 1.1f : 1;
    trimmings.push_back(
        put(face, digits(number, {digitPath.c_str()}), kNumberAt, {.from = At::BottomLeft, .scale = scale}));
}

void MainPlayItem::addKeyBadge() {
    trimmings.push_back(put(face, frame("MainRoomLayer/KeyBG.png"), kKeyAt));
    put(trimmings.back(), frame("MainRoomLayer/Key.png"), {0, 5.5f});
}

void MainPlayItem::addTreasure() {
    trimmings.push_back(put(face, frame("MainButtonLayer/Treasure.png"), kTreasureAt));
    trimmings.push_back(putLooping(face, HomeSkeletons::TreasureRoomButtonAni, kButtonHint, {}, {.z = -1}));
    breathe();
}

void MainPlayItem::breathe() {
    face->stopAllActions();
    face->setScale(spriteScale);
    // One breath takes 1.5 seconds. With a sprite scale of 2 it swings between 2.1 and 1.9.
    face->runAction(repeatForever(
        sequence({sineIn(scaleTo(0.6f, spriteScale * 1.05f)), sineOut(scaleTo(0.9f, spriteScale * 0.95f))})));
}

void MainPlayItem::updateTime(float) {
    const int seconds = truncated<int>(user()->getProp(PropID::Multiplier)->getDisplayUnlimitedSeconds().first);
    const bool runs = seconds > 0;
    if (runs && !doublePlate) {
        doublePlate = put(face, frame("MainButtonLayer/DoubleTimeBG.png"), kDoubleAt, {.z = 1});
        put(doublePlate, frame("MainButtonLayer/DoubleIcon.png"), {-83.5f, 2}, {.scale = 0.63f});
        doubleTimeLabel = put(doublePlate, digits("", {"TreasureCountdown/TimeNum/"}), {21, 0}, {.scale = 0.8f});
    }
    if (doublePlate) doublePlate->setVisible(runs);
    // Minutes and seconds in two digits with an s between: 125 seconds read 02s05.
    if (runs)
        doubleTimeLabel->setString(twoDigits(seconds / kSecondsPerMinute) + "s" +
                                   twoDigits(seconds % kSecondsPerMinute));
    tickWhile(this, runs, &MainPlayItem::updateTime);
}
