/*
 * Follows one pack's download in a dialog whose content changes with the pack's status. init()
 * builds the fixed parts and two empty groups, then updateStatus() reads the status, chooses a
 * state and sets how often it will look again. showState() empties the groups and fills them anew
 * only when the state differs from the last. When the pack is ready the polling ends, and the
 * button either enters the room, closes with a tag for the opener, or just closes.
 */
#include "home/download/DownloadAlert.h"

#include "app/assets/AssetPackManager.h"
#include "app/assets/QNAssetInfo.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/scene/Director.h"
#include "engine/scene/FadeTransition.h"
#include "home/HomeSkeletons.h"
#include "home/download/DownloadBar.h"
#include "home/scene/MainScene.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG9.webp", {0.5f, -17}},
    .title = {.key = "Common.Notice", .size = 103, .at = {-2, 560.5f}, .plate = "Alert/AlertBG/TitleBG4.webp"},
    .closeButton = {.at = {746.5f, 480}},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -33, .extra = 46},
};
constexpr Spot kInfoBoxAt{0, 93.5f};
constexpr Spot kParcelAt{253.5f, -52};
constexpr UISpineAnimationID kSign{618};

constexpr TextStyle kStatus{.color = {199, 104, 54}, .shadow = {Color4::White, {4, -4}}, .maxWidth = 740};
constexpr Fit kStatusY(166, (Zht | Ja)(160), Vi(163));
constexpr TextStyle kHint{.color = {213, 115, 61}, .shadow = {Color4::White, {4, -4}}, .maxWidth = 1300};
constexpr Fit kCompleteHintSize(70, (Cjk | Vi)(65));
constexpr Spot kCompleteHintAt{0, Fit(-320.5f, (Zht | Ja)(-323.5f), Vi(-322))};

// The three buttons share place and caption style, so a change of state alters only picture, words
// and edge colour.
constexpr Button buttonOf(const char* picture, const char* key, const Color4& edge) {
    TextStyle caption = edged(116, edge, 5, {4, -4});
    caption.maxWidth = 440;
    return {.picture = picture, .at = {-3.5f, -547}, .key = key, .style = caption, .captionAt = {0, 10}};
}
constexpr Button kOK = buttonOf("Alert/AlertBG/Button9.webp", "Common.OK", {0, 145, 0});
constexpr Button kEnter = buttonOf("Alert/AlertBG/Button9.webp", "Common.Enter", {0, 145, 0});
constexpr Button kRetry = buttonOf("Alert/AlertBG/Button10.webp", "Common.Button.Retry", {0, 114, 180});

constexpr float kEveryFrame = 0;
constexpr float kWaitingPoll = 0.5f;
constexpr float kFadeTime = 0.5f;

}

DownloadAlert::DownloadAlert() = default;

// Defined here, where QNAssetInfo is a complete type: the header only declares it, and the RefPtr
// member has to release it.
DownloadAlert::~DownloadAlert() = default;

bool DownloadAlert::init(QNAssetInfo* pack) {
    resources.load({.sheets = {"Alert/DownloadAlert/DownloadAlert"}});
    if (!initFrame(kFrame)) return false;
    asset = pack;
    Sprite* infoBox = put(container, frame("DownloadAlert/InfoBG.png"), kInfoBoxAt);
    put(infoBox, frame("DownloadAlert/Box.png"), kParcelAt);
    boxContent = put(infoBox, group());
    content = put(container, group());
    // Must come last, as it fills the two groups made above and reads the asset.
    updateStatus();
    return true;
}

void DownloadAlert::updateStatus(float) {
    // An alert without a pack counts as ready and shows the complete page.
    const QNAssetStatus status = asset ? asset->getStatus() : QNAssetStatus::Ready;
    // Relies on the order of the enum: a status after Ready leaves both page and polling as they
    // are.
    if (status > QNAssetStatus::Ready) return;
    const bool waitsForLeave = status == QNAssetStatus::WaitingForConfirmation;
    // Asks once each time the pack starts to wait: two polls in a row that find it waiting ask
    // once, but if it leaves that status and comes back, the question is put again.
    if (!std::exchange(confirmationAsked, waitsForLeave) && waitsForLeave)
        AssetPackManager::tryToShowConfirmationDialog();

    if (status == QNAssetStatus::Ready) {
        // Returns before the lines below, which use the asset without a test; it may be null here.
        unschedule(&DownloadAlert::updateStatus);
        return showState(State::Complete);
    }
    // A running download is read every frame for a smooth bar. One that is stopped or waiting is
    // looked at twice a second, to notice when it moves again.
    pollEvery(asset->isUnderWay() ? kEveryFrame : kWaitingPoll);
    // Waiting for the player's confirmation is shown as downloading, not as a failure.
    showState(asset->isUnderWay() || waitsForLeave ? State::Downloading : State::Retry);
    // The bar exists only in the downloading state; showState() clears the pointer for the others.
    if (bar) bar->showProgressOf(asset);
}

void DownloadAlert::pollEvery(float interval) {
    // Schedules anew only when the interval changes, as from 0 to 0.5 when a download stops. The
    // starting value of -1 equals neither, so the first call always schedules.
    if (std::exchange(pollInterval, interval) != interval) schedule(&DownloadAlert::updateStatus, interval);
}

void DownloadAlert::showState(State wanted) {
    // Polling asks for the same state again and again; leaving here keeps the nodes and their
    // running animations.
    if (std::exchange(state, wanted) == wanted) return;
    boxContent->removeAllChildren();
    content->removeAllChildren();
    // The button is in neither group, so it has to be removed by itself. There is none before the
    // first state.
    if (button) button->removeFromParent();
    bar = nullptr;
    if (state == State::Downloading) return showDownloading();
    state == State::Retry ? showRetry() : showComplete();
}

void DownloadAlert::showSign(UISpineFileID file, const Spot& at) {
    // Loaded only when its state comes up, and before the skeleton is made from it.
    resources.load({.spines = {file}});
    putLooping(boxContent, file, kSign, at);
}

void DownloadAlert::showDownloading() {
    put(boxContent, text("Download.Hint.Downloading", kStatus.sized(50)), {259, kStatusY});
    showSign(HomeSkeletons::MainItemDownloading, {336, 23.5f});
    bar = put(content, DownloadBar::create(), {-2, -304});
    button = addCloseButton(kOK);
}

void DownloadAlert::showRetry() {
    put(boxContent, text("Download.Oops", kStatus.sized(73)), {259, kStatusY});
    showSign(HomeSkeletons::MainItemDownloadFail, {328.5f, 20.5f});
    const QNAssetErrorCode error = asset->getErrorCode();
    // Lack of storage has advice of its own. The code follows in brackets, so an error numbered 7
    // ends the line with "(7)".
    const std::string advice =
        uiText(error == QNAssetErrorCode::InsufficientStorage ? "Download.Hint.Oops2" : "Download.Hint.Oops");
    put(content, literal(advice + "(" + std::to_string(static_cast<int>(error)) + ")", kHint.sized(63)), {0, -326.5f});
    button = addButton(kRetry, [this] { retryAction(); });
}

void DownloadAlert::showComplete() {
    put(boxContent, text("Download.Complete", kStatus.sized(60)), {250, kStatusY});
    put(put(boxContent, frame("DownloadAlert/Bubble.png"), {333, 29.5f}), frame("DownloadAlert/Right.png"),
        {-3, -1.5f});
    put(content, text("Download.Hint.Complete", kHint.sized(kCompleteHintSize)), kCompleteHintAt);
    // The button's callback keeps this reference, so the room stays alive for as long as it can be
    // pressed.
    const RefPtr<RoomData> room = getRoomToEnter();
    button = room ? addButton(kEnter, [this, room] { enterAction(room); }) : addCloseButton(kOK);
}

// Gives null, and so a plain OK button, when there is no pack, its user data is no room, the room
// is neither unlocked nor next to unlock, or its assets are not ready.
RoomData* DownloadAlert::getRoomToEnter() const {
    auto* room = asset ? dynamic_cast<RoomData*>(asset->getUserData()) : nullptr;
    const StoryData* story = DataManager::currentUser()->getStoryData();
    const bool isInReach = room && (story->isRoomUnlocked(room) || story->isNewRoomToUnlock(room));
    return isInReach && AssetPackManager::isRoomAssetReady(room) ? room : nullptr;
}

void DownloadAlert::retryAction() {
    playButtonSound();
    AssetPackManager::loadPack(asset, false);
    // Reads the status at once, so the page need not wait up to half a second for the next poll.
    updateStatus();
}

void DownloadAlert::enterAction(RoomData* room) {
    playButtonSound();
    UserData* user = DataManager::currentUser();
    // MainTaskDownloadMainRoom tests this flag and makes no offer while it is false.
    user->setDisplayDownloadAssets(false);
    if (!user->getStoryData()->isRoomUnlocked(room)) {
        // The tag is set before closing, so that the opener can read it when the alert goes; the
        // unlocking is left to the opener.
        dismissTag = DismissTag::UnlockRoom;
        return close();
    }
    // A second tap during the fade would otherwise replace the scene again.
    if (std::exchange(entering, true)) return;
    user->setCurrentRoomData(room);
    Director::sharedInstance()->replaceScene(
        FadeTransition::create(kFadeTime, MainScene::mainRoom(MainSource::PackDownload)));
}
