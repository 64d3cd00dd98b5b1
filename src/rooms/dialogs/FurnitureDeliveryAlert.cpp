/*
 * Shows the delivery of one skin, which the player earns by watching videos or gets at once for
 * coins. `init` builds the panel and the buttons, attaches the video flow and asks for a first
 * video; from then on `updateVideoStatus` turns the ad manager's state into what the buttons show.
 * Both ways of paying meet in `deliverIfEarned`, which activates the skin once it can be activated
 * and then closes the dialog. The skin may be null: the dialog still opens, but neither way
 * delivers anything then.
 */
#include "rooms/dialogs/FurnitureDeliveryAlert.h"

#include "app/ads/AdManager.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventVideoAd.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "rooms/model/SkinDataQN.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG14.webp", {-0.5f, 12}},
    .title = {.key = "FurnitureDelivery.Title",
              .size = Fit(99, (De | It | Fr | Id)(90), Es(96)),
              .at = {-2.5f, 603},
              .plate = "Alert/AlertBG/TitleBG4.webp"},
    .closeButton = {.at = {728.5f, 522}},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -4, .extra = 46},
    .keepsAnimation = true,
};
constexpr TextStyle kInfo = edged(Fit(64, (Cjk | Vi)(60), Th(68)), {0, 85, 172}, 5, {4, -4})
                                .wrapped(Fit(900, (Cjk | Ru | De | It | Vi)(1200), Tr(1100)), -10);
constexpr TextStyle kHint{.size = Fit(64, (Cjk | Fr)(60), Vi(59)),
                          .color = {213, 115, 61},
                          .shadow = {Color4::White, {2, -2}},
                          .wrap = Fit(1200, (Chinese | Ru | Pt | Es | De | Fr | Vi)(1500)),
                          .lineSpacing = -10};

constexpr Button kExpress{.frame = "FreeCoinAlert/GreenButton.png",
                          .at = {-343.5f, -458},
                          .key = "Common.Express",
                          .style = edged(Fit(73, (Cjk | Th)(65), Vi(62), De(58), It(70)), {26, 156, 0}, 5, {3, -3}),
                          .captionAt = {4.177f, Fit(51, (Zht | Ja)(49), Vi(50))}};
constexpr DigitStyle kPrice{.path = "FurnitureDelivery/CoinNum/", .spaceWidth = 10};
// Fills the price label when there is no skin. It is never charged, because `expressAction`
// returns early without one.
constexpr int kPriceWithoutSkin = 900;

// Shared by the watch and the retry button, which take turns here: `updateVideoStatus` shows one
// and hides the other.
constexpr Spot kVideoButtonAt{347.5f, -458};
constexpr TextStyle kWatch = edged(Fit(100, (Cjk | Vi)(95), Fr(88), Ru(72)), {0, 114, 180}, 5, {4, -4});
constexpr TextStyle kLoading =
    edged(Fit(85, (Chinese | Ko | Vi)(80), (Ja | Fr)(68), It(67), Tr(69), Th(83), Ru(81), Pt(73), Es(78)),
          {132, 127, 121}, 5, {4, -4});
// Taken off the offsets of both captions of the watch button, so that Watch and Loading move
// together: where it is 3, 9 becomes 6 for Watch and 6 becomes 3 for Loading.
constexpr Fit kCaptionDrop(0, (Zht | Ja)(3), Vi(1.5f));
constexpr float kLoadIconTurnTime = 5;
constexpr Button kRetry{.frame = "FurnitureDelivery/OrangeButton.png",
                        .at = kVideoButtonAt,
                        .key = "Common.Button.Retry",
                        .style = edged(Fit(98, (Cjk | Es | Fr)(93), Vi(90), De(81), Tr(86)), {197, 83, 0}, 5, {4, -4}),
                        .captionAt = {6.941f, Fit(11, (Zht | Ja)(5), Vi(8))}};

Node* watchFace() {
    Sprite* face = frame("FreeCoinAlert/BlueButton.png");
    put(face,
        row({{text("Common.Button.Watch", kWatch), 9 - kCaptionDrop.get()}, {frame("FreeCoinAlert/Video.png"), 5}},
            {.gap = 16}));
    return face;
}

// The disabled look of the watch button. Its icon turns without end, one full circle in 5 seconds,
// which is 72 degrees a second.
Node* loadingFace() {
    Sprite* face = frame("FreeCoinAlert/GrayButton.png");
    Sprite* icon = frame("FreeCoinAlert/LoadIcon.png");
    icon->runAction(repeatForever(rotateBy(kLoadIconTurnTime, 360)));
    put(face, row({{icon, 2.5f}, {text("Common.Button.Loading", kLoading), 6 - kCaptionDrop.get()}}, {.gap = 10}));
    return face;
}

}

// The header only forward-declares the class that its `RefPtr` holds, so constructor and
// destructor are defined here, where the full type is included.
FurnitureDeliveryAlert::FurnitureDeliveryAlert() = default;
FurnitureDeliveryAlert::~FurnitureDeliveryAlert() = default;

bool FurnitureDeliveryAlert::init(SkinDataQN* skin) {
    skinData = skin;
    resources.load({.sheets = {"Alert/FreeCoinAlert/FreeCoinAlert", "Alert/FurnitureDelivery/FurnitureDelivery"}});
    if (!initFrame(kFrame)) return false;
    addInfo();
    addExpressButton();
    addVideoButtons();
    // Attached after the buttons are built, because `updateVideoStatus` uses `videoIcon`,
    // `watchItem` and `retryItem` without a null check. A finished video is counted, a refused one
    // leads to a new request, and the other two events just redraw the buttons.
    video = VideoFlow::attach(this, {.refresh = [this] { updateVideoStatus(); },
                                     .refused = [this] { requestVideo(); },
                                     .loadFailed = [this] { updateVideoStatus(); },
                                     .reward = [this] { countVideo(); }});
    requestVideo();
    return true;
}

void FurnitureDeliveryAlert::addInfo() {
    Sprite* panel = put(container, frame("FurnitureDelivery/Info.png"), {-0.5f, 151});
    videoIcon = put(panel, frame("FurnitureDelivery/VideoBlue.png"), {285, -145});
    put(panel, text("FurnitureDelivery.Info", kInfo), {5.165f, 227.74f});
    put(container, text("FurnitureDelivery.Hint", kHint), {-6.821f, -254.072f});
}

void FurnitureDeliveryAlert::addExpressButton() {
    Digits* price = digits(skinData ? skinData->getCoinPrice() : kPriceWithoutSkin, kPrice);
    put(addButton(kExpress, [this] { expressAction(); })->getSpriteNode(),
        row({{frame("FurnitureDelivery/Coin.png"), -0.5f}, {price}}, {.gap = 10}), {0, -35.5f});
}

void FurnitureDeliveryAlert::addVideoButtons() {
    watchItem = addButton(watchFace(), kVideoButtonAt, [this] { watchAction(); });
    // Disabling the item is enough to show the loading face; `updateVideoStatus` needs no separate
    // node for that state.
    watchItem->setDisableNode(loadingFace());
    retryItem = addButton(kRetry, [this] { retryAction(); });
}

// Starts loading when no video is cached. The buttons are redrawn at once and again 0.1 seconds
// later, so that a loading state which the ad manager reports with a slight delay is still picked
// up.
void FurnitureDeliveryAlert::requestVideo() {
    if (!AdManager::isAdVideoCached(true)) {
        AdManager::prepareAdVideo();
        runAfter(this, 0.1f, [this] { updateVideoStatus(); });
    }
    updateVideoStatus();
}

// Maps the ad manager's state to three looks. A cached video gives a blue icon and an enabled
// watch button; one that is loading gives a grey icon and the disabled loading face; neither gives
// a grey icon and the retry button.
void FurnitureDeliveryAlert::updateVideoStatus() {
    const bool isReady = AdManager::isAdVideoCached(true);
    const bool isOffered = isReady || AdManager::isLoadingAdVideo();
    videoIcon->setSpriteFrame(isReady ? "FurnitureDelivery/VideoBlue.png" : "FurnitureDelivery/VideoGray.png");
    watchItem->setVisible(isOffered);
    watchItem->setEnabled(isReady);
    retryItem->setVisible(!isOffered);
}

// An order that has come late sends the lone counter away from behind the store.
void FurnitureDeliveryAlert::playEntrance() {
    const auto* home = dynamic_cast<HomeScreen*>(getParent());
    if (home && !home->isGuiding()) HomeBar::notifyShowItemsOnlyCoin();
}

// Ignored while the dialog is moving. When it was pushed over another alert it just pops, and
// `closeCallback` is not told; otherwise the callback runs after `dismiss` has been called.
void FurnitureDeliveryAlert::close() {
    if (isMoving()) return;
    if (getParentAlert()) return popAlert();
    dismiss();
    tell(closeCallback, this);
}

void FurnitureDeliveryAlert::expressAction() {
    playButtonSound();
    // The end of the last video switches the buttons on again while the dialog is leaving.
    if (!skinData || isDismissing() || skinData->isActive()) return;
    const int price = skinData->getCoinPrice();
    // Without enough coins nothing has changed yet, so the coin store is pushed on top and the
    // player can try again after it.
    if (!DataManager::currentUser()->getCoinData()->use(price, true))
        return pushAlert(CoinStoreAlert::create(StoreSource::FurnitureDelivery));
    // Marks the videos as watched, so that the `canActive` check in `deliverIfEarned` is the same
    // for coins as for videos.
    skinData->completeWatchVideoForce();
    deliverIfEarned();
    TAManager::coinsChanged(TAEventCoins::create(TACoinConsume::RoomSkin, price));
}

void FurnitureDeliveryAlert::watchAction() {
    if (isDismissing()) return;
    playButtonSound();
    video->start();
}

void FurnitureDeliveryAlert::retryAction() {
    playButtonSound();
    // The state may have changed since the button was drawn, so a new load is started only if no
    // video is cached or on its way.
    if (!AdManager::isAdVideoCached(true) && !AdManager::isLoadingAdVideo()) AdManager::prepareAdVideo();
    updateVideoStatus();
}

// Runs once for each rewarded video. The skin must count the video before `deliverIfEarned` asks
// whether that was the last one needed.
void FurnitureDeliveryAlert::countVideo() {
    if (!skinData) return;
    skinData->watchVideo();
    TAManager::videoAdCompleted(TAEventVideoAd::create(TAVideoAdScene::FurnitureDelivery, 1));
    deliverIfEarned();
    // Nobody else saves a video that does not complete the price.
    UserData* user = DataManager::currentUser();
    user->saveRoom(user->getRoomData(skinData->getBuildingType(), skinData->getBuildingID(), skinData->getRoomID()));
}

// Activates before closing, because the receiver of `closeCallback` looks at the skin to learn
// whether it was delivered. Callers check `skinData` for null first.
void FurnitureDeliveryAlert::deliverIfEarned() {
    if (!skinData->canActive()) return;
    skinData->active();
    close();
}
