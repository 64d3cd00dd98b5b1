/*
 * Offers the ways into the level and starts it. The plain button spends a life and enters at once;
 * the other plays a video, shows the booster it earned and then enters with it. Both ways share
 * playPressed, so the level is entered only once, and both lead to the lives store when no life is
 * left. The booster on the video button changes all the time, and the one on show when the reward
 * comes is the one that is given.
 */
#include "level/begin/LevelBeginAlert.h"

#include "app/ads/AdManager.h"
#include "data/DataManager.h"
#include "data/player/PropID.h"
#include "data/player/UserData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/rewards/LivesData.h"
#include "engine/controls/Menu.h"
#include "engine/render/ColorLayer.h"
#include "guide/RoomGuideLayer.h"
#include "level/LivesStoreAlert.h"
#include "level/begin/LevelStart.h"
#include "level/begin/VideoPropLayer.h"
#include "puzzle/model/play/GameData.h"
#include "ui/animation/Figures.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr Color4 kGreenEdge(0, 145, 0);
// The buttons of a pair start from this height too; the retry pair changes it for De only.
constexpr Fit kCaptionY(11, (Zht | Ja)(3), Vi(7));
constexpr Button kPlay{.picture = "Alert/AlertBG/Button1.webp",
                       .at = {7, -582},
                       .key = "Common.Button.Play",
                       .style = edged(Fit(115, (Cjk | Vi)(105)), kGreenEdge, 5, {4, -4}),
                       .captionAt = {0, kCaptionY}};
// Takes over everything from kPlay but the words and, for some languages, their size: Vi keeps
// 105, while De gets 90.
constexpr Button kRetry = kPlay.saying("Common.Button.Retry", Fit(kPlay.style.size, De(90), Tr(96), (Es | Fr)(110)));

// The two buttons that stand in its place when a video is on offer.
struct ButtonPair {
    const char* key;
    Fit playSize;
    Fit videoSize;
    Fit captionY;
    Fit iconX;
    Fit plateX;
};
constexpr Fit kPairSize(104, Ru(76), (Pt | Zh | Fr)(90), (Es | Vi)(92), Zht(87), (Ja | Id)(85), Ko(93), De(78), It(88),
                        Tr(95));
constexpr ButtonPair kPlayPair{kPlay.key,
                               kPairSize,
                               kPairSize,
                               kCaptionY,
                               Fit(156, Ru(175), De(173), (Pt | Fr)(167), Es(171), (It | Ja)(160), Vi(159), Tr(169)),
                               Fit(-242, Ru(-252), De(-250))};
constexpr ButtonPair kRetryPair{
    kRetry.key,
    Fit(96, Zh(90), (Zht | Ru)(87), (De | Es)(62), Pt(82), It(81), (Fr | Id)(70), Ja(75), Ko(97), Vi(84), Tr(64),
        Th(85)),
    Fit(96, Zh(90), Zht(87), Ru(85), De(50), (Pt | Vi)(80), Es(58), It(76), Fr(62), Ja(70), Ko(97), Tr(55), Th(83),
        Id(68)),
    Fit(kCaptionY, De(5)),
    Fit(156, (Ru | Es | De | Id)(183), (Pt | It)(172), Fr(186), Ja(170), Ko(168), (Vi | Th)(166), Tr(189)),
    Fit(-242, (Ru | Es | Id)(-263), Pt(-256), De(-269), It(-262), Fr(-266), Ja(-249), (Ko | Th)(-250), Vi(-257),
        Tr(-270))};
constexpr Fit kVideoCaptionX(-31, (Es | Ja)(-26), (Fr | De | Id | Ru | Ko)(-28), Tr(-23));
constexpr float kPairY = -598;
// Seconds for which each booster stays on the video button.
constexpr float kVideoPropTurn = 1.1f;

// Each booster that takes its turn on the button needs a picture with its number in the name.
std::string videoPropFrame(PropID id) { return "VideoProp/Video/Video" + numeral(id) + ".png"; }

}

// Asks for a video that is ready now, since the offer decides which buttons the dialog gets.
bool LevelBeginAlert::offersVideo() const {
    return level->getLevelID() >= kCanWatchVideoLevel && AdManager::isAdVideoCached(true) &&
           DataManager::currentUser()->getLevelBeginData()->canWatchVideo(level);
}

void LevelBeginAlert::showPlayBtnNormal() {
    addButton(isRetry() ? kRetry : kPlay, [this] { playAction(); });
}

void LevelBeginAlert::showPlayBtnVideo() {
    const ButtonPair& pair = isRetry() ? kRetryPair : kPlayPair;
    addButton({.picture = "Alert/AlertBG/Button5.webp",
               .at = {-323, kPairY},
               .key = pair.key,
               .style = kPlay.style.sized(pair.playSize),
               .captionAt = {0, pair.captionY}},
              [this] { playAction(); });
    const Button watch{.picture = "Alert/AlertBG/Button4.webp",
                       .at = {318, kPairY},
                       .key = pair.key,
                       .style = edged(pair.videoSize, {0, 114, 180}, 5, {4, -4}),
                       .captionAt = {kVideoCaptionX, pair.captionY}};
    Node* face = addButton(watch, [this] { videoAction(); })->getSpriteNode();
    put(face, frame("VideoProp/IconVideo.png"), {pair.iconX, 4});

    // The turn starts here, and the ID has to be set before the icon that is drawn from it.
    videoPropID = PropID::BoosterRowCol;
    videoPropBG = put(face, frame("VideoProp/Video/VideoBG.png"), {pair.plateX, 48.5f});
    videoPropIcon = put(videoPropBG, frame(videoPropFrame(videoPropID)));
    // The icon carries its own timer, so stopping the icon's actions also ends the change of
    // boosters.
    videoPropIcon->runAction(repeatForever(sequence({delay(kVideoPropTurn), call([this] { changeVideoProp(); })})));
}

void LevelBeginAlert::playAction() {
    // A second tap must not spend another life, and the tutorial has to end before the level can
    // start.
    if (playPressed || guideLayer) return;
    playButtonSound();
    if (!DataManager::currentUser()->getLivesData()->use()) return pushLivesAlert();
    // Set only after a life was spent, so a player who was sent to the store can come back and
    // press again.
    playPressed = true;

    LevelStart start(level);
    // The choice is collected before enter, which takes the start with all its boosters.
    addSelectBoosterToGame(start);
    start.enter(isRetry(), gameData);
}

void LevelBeginAlert::pushLivesAlert() { pushAlert(LivesStoreAlert::create(LivesStoreSource::LevelBegin)); }

void LevelBeginAlert::attachVideoFlow() {
    // When no video is ready, the next one is requested, so that a later tap may find it.
    const auto refused = [] {
        if (!AdManager::isAdVideoCached(true)) AdManager::prepareAdVideo();
    };
    video = VideoFlow::attach(this, {.refused = refused, .reward = [this] { playVideoPropAnim(); }});
}

void LevelBeginAlert::videoAction() {
    playButtonSound();
    // Checked before the video, so that nobody watches one and then has no life to play with. The
    // life itself is spent later, in enterGameAfterVideo.
    if (DataManager::currentUser()->getLivesData()->isEmptyReal()) return pushLivesAlert();
    video->start();
}

void LevelBeginAlert::changeVideoProp() {
    videoPropID = VideoPropLayer::boosterAfter(videoPropID);
    videoPropIcon->setSpriteFrame(videoPropFrame(videoPropID));
    // The bounce lasts 0.1 + 0.17 + 0.2 + 0.2 = 0.67 seconds and so ends before the next change
    // after 1.1.
    videoPropIcon->runAction(
        sequence({scaleTo(0.1f, 1.3f), scaleTo(0.17f, 0.95f), scaleTo(0.2f, 1.03f), scaleTo(0.2f, 1)}));
}

void LevelBeginAlert::playVideoPropAnim() {
    // Without the video button there is no booster to give, and a second reward for the same
    // dialog is ignored.
    if (!videoPropBG || std::exchange(videoBoosterEarned, true)) return;
    videoPropBG->setVisible(false);
    shadowLayer->setVisible(false);
    // Freezes videoPropID. The gift shows this booster, and enterGameAfterVideo reads the field
    // again when the gift is done.
    videoPropIcon->stopAllActions();

    // The gift sets out from the place of the button's own picture, given in window coordinates
    // because the two have different parents.
    const Vec2 start = videoPropBG->getParent()->toWorld(videoPropBG->getPosition());
    VideoPropLayer* gift = VideoPropLayer::create(videoPropID, start, [this] { enterGameAfterVideo(); });
    addChild(gift, 1);
    gift->show();
}

void LevelBeginAlert::enterGameAfterVideo() {
    // Does nothing if the level has already been entered.
    if (std::exchange(playPressed, true)) return;
    DataManager::currentUser()->getLivesData()->use();

    LevelStart start(level);
    // The earned booster comes on top of those the player has chosen in the dialog.
    start.addVideoBooster(videoPropID);
    addSelectBoosterToGame(start);
    start.enter(isRetry(), gameData);
}
