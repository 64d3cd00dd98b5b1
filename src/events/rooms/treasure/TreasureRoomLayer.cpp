/*
 * Builds the room with the current box in front and a row of up to three more behind it, seen
 * through the background. A press on the box opens or closes its bubble and gauge together.
 * Landing keys shake the box and fill the gauge, and the owner is told when it has filled. Once a
 * box is used up, the repair animation brings the middle one of the row forward and closes the gap
 * with a new one. The moving sprite only plays the part of the new box: at the end the permanent
 * button takes on its picture and replaces it.
 */
#include "events/rooms/treasure/TreasureRoomLayer.h"

#include "data/DataManager.h"
#include "data/events/challenge/TCBoxData.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "events/EventSkeletons.h"
#include "events/rooms/treasure/TreasureBoxInfoItem.h"
#include "events/rooms/treasure/TreasureBoxProgress.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/effects/WhiteMaskShader.h"
#include "ui/places/Places.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// The background has an opening, through which the row of boxes is seen.
enum ZOrder { WallZ, BackBoxZ, BackgroundZ, LightZ, BoxZ = 10, ProgressZ, InfoZ };

constexpr Vec2 kBoxAt(0, 60);
constexpr float kRowY = 330;
constexpr float kRowStep = 260;
constexpr float kOvershoot = 15;
constexpr UISpineAnimationID kLight{70};
constexpr int kHitTag = 1001;

TreasureChallenge* challenge() { return DataManager::currentUser()->getTreasureChallenge(); }

// Without a box the first skin is used, so there is always a picture to name.
int skinOf(const TCBoxData* box) { return static_cast<int>(box ? box->getSkinID() : TCBoxSkinID::First); }
std::string pictureOf(int skin) { return "TreasureRoomLayer/Treasure" + std::to_string(skin) + ".png"; }
std::string maskOf(int skin) { return "TreasureRoomLayer/TreasureMask" + std::to_string(skin) + ".png"; }

// It goes a little too far in that direction, and settles.
void moveInRow(Node* box, float x, float direction, float wait, float time, float settleTime) {
    // With x at 260 and direction 1 it runs to 275 and then comes back to 260.
    box->runAction(sequence({delay(wait), sineOut(moveTo(time, fitted(x + direction * kOvershoot, kRowY))),
                             sineInOut(moveTo(settleTime, fitted(x, kRowY)))}));
}

Sprite* putShine(Node* box, const std::string& name) {
    Sprite* shine = put(box, frame(name));
    // Added to what lies below, so a black shine cannot be seen.
    shine->setBlend(Blend::Additive);
    return shine;
}

}

bool TreasureRoomLayer::init() {
    if (!Layer::init()) return false;
    setAnchorIgnoredForPosition(false);
    content = put(this, group(), {}, {.scale = DeviceUtil::getStoryBuildingScale()});
    put(content, frame("TreasureRoomLayer/RoomWall.png"), {0, 109}, {.z = WallZ});
    background = put(content, picture("TreasureLayer/RoomBG.webp"), {}, {.z = BackgroundZ});
    putLooping(content, EventSkeletons::TreasureRoomBoxAni, kLight, {}, {.z = LightZ});

    const RefVector<TCBoxData>& row = challenge()->getBackBoxList();
    // Boxes stand at -260, 0 and 260. If there are fewer, the last place stays unfilled, and
    // playRepairBoxAnim does not run.
    for (std::size_t i = 0; i < std::min(row.size(), backBoxes.size()); ++i)
        backBoxes[i] = addBackBox(row[i], kRowStep * i - kRowStep);

    const int skin = skinOf(challenge()->getBoxData());
    boxSprite = frame(pictureOf(skin));
    boxMask = put(boxSprite, frame(maskOf(skin)), {}, {.z = -1});
    boxItem = putButton(putMenu(content, BoxZ), boxSprite, kBoxAt, [this] { boxAction(); });
    markPlace(boxItem, Place::TreasureBox);
    playBoxIdleAnim();
    return true;
}

Sprite* TreasureRoomLayer::addBackBox(const TCBoxData* box, float x) {
    Sprite* sprite = put(content, frame(pictureOf(skinOf(box))), {x, kRowY}, {.z = BackBoxZ, .scale = 0.5f});
    // Keeps the skin with the sprite, as bringForward needs it for the mask and has no box data
    // for that sprite.
    sprite->setTag(skinOf(box));
    sprite->setProgramState(WhiteMaskShader::createWhiteMaskShader());
    return sprite;
}

void TreasureRoomLayer::displayExtraEnterSprites() {
    // The pieces are added once, however often this is called.
    if (!extraPieces.empty()) return;
    Resources pieces;
    pieces.load({.dropOnly = {"TreasureLayer/RoomBGUp.webp", "TreasureLayer/RoomBGDown.webp"}});
    extraPieces = {
        put(background, picture("TreasureLayer/RoomBGUp.webp"), {}, {.from = At::Top, .anchor = At::Bottom}),
        put(background, picture("TreasureLayer/RoomBGDown.webp"), {}, {.from = At::Bottom, .anchor = At::Top})};
}

void TreasureRoomLayer::removeExtraEnterSprites() {
    for (Node* piece : std::exchange(extraPieces, {})) piece->removeFromParent();
}

void TreasureRoomLayer::playBoxIdleAnim() {
    // A hit may be cut off halfway here, so scale and place are set again. The bobbing is relative
    // and would otherwise go on around the wrong spot.
    boxItem->stopAllActions();
    boxItem->setScale(1);
    shift(boxItem, kBoxAt);
    boxItem->runAction(
        repeatForever(sequence({sineInOut(moveBy(1.5f, fitted(0, -15))), sineInOut(moveBy(1.5f, fitted(0, 15)))})));
}

void TreasureRoomLayer::boxAction() {
    // Presses are ignored until the bubble has popped in.
    if (infoAnimating) return;
    playButtonSound();
    if (infoOpen) return hideInfoAndProgressAction();
    infoOpen = true;
    showBoxInfo();
    showBoxProgress();
}

void TreasureRoomLayer::showBoxInfo() {
    if (infoItem) {
        // The bubble is kept after it closes, and the box may be another one by now.
        infoItem->reloadRewards(challenge()->getBoxData());
    } else {
        infoItem = put(content, TreasureBoxInfoItem::create(challenge()->getBoxData()),
                       {0, layoutHeight(boxItem) / 2 + 43}, {.anchor = At::Bottom, .z = InfoZ});
    }
    infoAnimating = true;
    popIn(infoItem, {.done = [this] { infoAnimating = false; }});
}

void TreasureRoomLayer::hideBoxInfo() {
    // Both are cleared at once, so that the box answers the next press even if the pop-in was cut
    // short.
    infoOpen = infoAnimating = false;
    popOut(infoItem);
}

void TreasureRoomLayer::hideInfoAndProgressAction() {
    hideBoxInfo();
    if (progress) progress->hide(0);
}

void TreasureRoomLayer::hideBox() {
    boxItem->setVisible(false);
    hideBoxInfo();
}

// The gauge is made when first needed, and starts from the displayed percentage. This leaves
// playBoxHitAnim a distance to fill up to the real one.
void TreasureRoomLayer::showBoxProgress() {
    if (!progress)
        progress = put(content, TreasureBoxProgress::create(challenge()->getBoxDisplayPercent()), {-285, 48},
                       {.z = ProgressZ});
    progress->show();
}

void TreasureRoomLayer::updateBoxProgress() {
    if (progress) progress->setPercent(challenge()->getBoxPercent(), false);
}

// Only the first key moves the gauge, all the way.
void TreasureRoomLayer::playBoxHitAnim() {
    // Keys that land during the 0.16 seconds of a hit are passed over. A later one shakes the box
    // again, but its setPercent finds the value already there and calls nobody, so
    // didUpdateProgress does not run twice for one rise.
    if (boxItem->getActionByTag(kHitTag)) return;
    boxItem->setScale(1);
    boxItem->runAction(sequence({sineInOut(scaleTo(0.06f, 0.9f)), sineInOut(scaleTo(0.1f, 1))}))->setTag(kHitTag);
    showBoxProgress();
    // The delay equals the gauge's pop-in time, so the fill begins when it stands.
    runAfter(this, 0.3f,
             [this] { progress->setPercent(challenge()->getBoxPercent(), true, [this] { didUpdateProgress(); }); });
}

void TreasureRoomLayer::didUpdateProgress() {
    progress->hide(0.5f);
    challenge()->synBoxPercent();
    tell(progressDoneCallback);
}

// The row closes up from the side on which the newest box joins it.
void TreasureRoomLayer::playRepairBoxAnim(const std::function<void()>& done) {
    // The challenge must have moved on to its new row before this call, since the newest box is
    // looked up at one end of it.
    const RefVector<TCBoxData>& row = challenge()->getBackBoxList();
    // In these cases done is not called.
    if (repairing || !backBoxes.back()) return;
    repairing = true;
    boxItem->setVisible(false);

    // Copies of the old pointers, which stay valid names when the array is replaced below.
    const auto [left, next, right] = backBoxes;
    // The end with the higher id is the new one. If the front has 9 and the back 8, the newest
    // starts at -520 and goes to -260, the left box moves to 0, and the right one is only nudged
    // to 275 and back to 260. From the other side all of this is mirrored.
    const bool fromLeft = row.front()->getBoxID() > row.back()->getBoxID();
    const float direction = fromLeft ? 1 : -1;
    Sprite* newest = addBackBox(fromLeft ? row.front() : row.back(), -2 * kRowStep * direction);
    moveInRow(fromLeft ? left : right, 0, direction, 0.66f, 0.47f, 0.53f);
    moveInRow(newest, -kRowStep * direction, direction, 0.83f, 0.5f, 0.53f);
    moveInRow(fromLeft ? right : left, kRowStep * direction, direction, 1, 0.33f, 0.5f);
    // Again in order from left to right, without the box that leaves the row, so that the next
    // repair finds its middle one.
    backBoxes = fromLeft ? std::array{newest, left, right} : std::array{left, right, newest};
    bringForward(next, done);
}

void TreasureRoomLayer::bringForward(Sprite* next, const std::function<void()>& done) {
    // Takes the front box's shader in place of the white mask it wore in the row.
    next->setProgramState(boxSprite->getProgramState());
    next->setZOrder(BoxZ);
    put(next, frame(maskOf(next->getTag())), {}, {.z = -1});
    Sprite* mask = putShine(next, maskOf(next->getTag()));
    mask->setColor({75, 75, 75});
    // Starts as a grey glow and fades to nothing, as black adds no light.
    mask->runAction(tintTo(0.4f, Color3::Black));
    Sprite* flash = putShine(next, pictureOf(skinOf(challenge()->getBoxData())));
    flash->setOpacity(0);
    // Ends after 0.4 + 0.5 + 0.5 = 1.4 seconds, just when the moves below (0.4 + 0.33 + 0.33 +
    // 0.34) hand over to the button.
    flash->runAction(sequence({delay(0.4f), fadeTo(0.5f, 123), fadeTo(0.5f, 0)}));

    next->runAction(sequence({delay(0.16f), sineOut(scaleTo(0.57f, 1))}));
    // The button is shown again 0.01 seconds before this sprite goes, so there is no moment
    // without a box.
    next->runAction(sequence({sineOut(moveTo(0.4f, fitted(0, 440))), sineInOut(moveTo(0.33f, fitted(0, 40))),
                              sineInOut(moveTo(0.33f, fitted(kBoxAt))), delay(0.34f),
                              call([this] { didPlayRepairBoxAnim(); }), delay(0.01f), call(done), removeSelf()}));
}

void TreasureRoomLayer::didPlayRepairBoxAnim() {
    repairing = false;
    // Reads the challenge's current box, which must be the new one by now.
    const int skin = skinOf(challenge()->getBoxData());
    boxSprite->setSpriteFrame(pictureOf(skin));
    boxMask->setSpriteFrame(maskOf(skin));
    // The new picture may differ in size, so the mask is centred again.
    shift(boxMask, {});
    boxItem->setVisible(true);
    playBoxIdleAnim();
}
