/*
 * Keeps a card in step with the asset pack of its room. updateAssetStatus works out the status,
 * hands it to the button, the badges and the tint, and then sets the timer that will call it
 * again. This goes on until the pack is ready or the card is unloaded. The controls are made when
 * they are first needed and are reused after that.
 */
#include "app/assets/AssetPackManager.h"
#include "app/assets/QNAssetInfo.h"
#include "engine/controls/Menu.h"
#include "engine/render/ProgressTimer.h"
#include "rooms/chooser/RoomCard.h"
#include "ui/words/Words.h"

using quarn2d::QNAssetStatus;

namespace {

using Status = RoomCard::AssetStatus;

// What the play and the view button differ in, for one status.
struct Face {
    const char* key;
    Fit size;
    Fit raise;
};
constexpr Fit kPlayRaise(15, (Zht | Ja)(9), Vi(12));
constexpr Fit kViewRaise(7.5f, (Zht | Ja)(3.5f), Vi(5.5f));
constexpr Face kPlay{"Common.Button.PlayMin", Fit(110, (Ja | Ko | Vi | Zh)(100)), kPlayRaise};
constexpr Face kView{"Common.View", Fit(80, Fr(75), (Cjk | Vi)(74), Tr(70), Ru(65)), Fit(kViewRaise, Th(12))};

// The colour is a part of the frame's file name, and the edge outlines the caption.
struct ButtonLook {
    const char* color;
    Color4 edge;
    Face play;
    Face view;
};
constexpr ButtonLook kReady{"Green", {0, 145, 0}, kPlay, kView};
constexpr ButtonLook kDownloading{"Gray", {132, 127, 121}, kPlay, kView};
constexpr ButtonLook kWaiting{
    "Yellow",
    {193, 104, 0},
    {"Common.Download", Fit(96, De(82), (It | Id | Pt)(110), (Fr | Ja | Vi)(90), (Ko | Chinese)(100)), kPlayRaise},
    {"Common.Download", Fit(66, De(53), It(75), Fr(61), Ja(60), (Ko | Chinese | Tr)(74), Vi(70), (Id | Pt)(80), Es(72)),
     Fit(kViewRaise, Tr(5.5f))}};
constexpr ButtonLook kFailed{
    "Blue",
    {0, 114, 180},
    {"Common.Button.Retry", Fit(110, De(90), (Fr | Id | Es)(105), (Cjk | Vi)(100), Tr(96)), kPlayRaise},
    {"Common.Button.Retry", Fit(80, De(58), It(75), (Ja | Tr)(65), (Ko | Chinese)(74), (Vi | Es)(70), Id(77)),
     kViewRaise}};
// By status.
constexpr const ButtonLook* kButtonLooks[] = {&kReady, &kReady, &kWaiting, &kDownloading, &kFailed};

constexpr Spot kPlayAt{-14, -457};
constexpr Spot kViewAt{561, -399};
constexpr Spot kBadgeAt{-6, 9.5f};
constexpr DigitStyle kPercent{.path = "RoomSelectAlert/DownloadingNum/", .spaceWidth = 10};
constexpr float kPercentWidth = 148;
constexpr Color3 kNotThereYet(128, 128, 128);
// In seconds, for the states in which nothing moves on the card.
constexpr float kWaitingInterval = 0.5f;

}

void RoomCard::updateAssetStatus() {
    if (cardType == CardType::ComingSoon || cardType == CardType::Locked) return;
    // checkAssetStatus never gives Unknown back, so the pack is looked up just once for a card.
    if (assetStatus == Status::Unknown)
        assetInfo = AssetPackManager::getPackInfo(buildingType, buildingID, getRoomID());
    // Stored before the calls below, which read the member.
    assetStatus = checkAssetStatus();
    updateButton();
    updateDownloadProgress();
    pollFor(assetStatus);
}

// A room without a pack is ready. The silent download has to be tested before the switch, which
// would otherwise show it as downloading and disable the button. A pack that waits for
// confirmation is shown like a failed one, with the button to retry.
Status RoomCard::checkAssetStatus() const {
    if (!assetInfo || assetInfo->isReady()) return Status::Ready;
    // Of a download in the background the player hears nothing, and may still ask for it.
    if (assetInfo->isSilenceMode()) return Status::Waiting;
    switch (assetInfo->getStatus()) {
    case QNAssetStatus::Requested:
    case QNAssetStatus::Downloading:
    case QNAssetStatus::Transferring:
        return Status::Downloading;
    case QNAssetStatus::Failed:
    case QNAssetStatus::WaitingForConfirmation:
        return Status::Failed;
    default:
        return Status::Waiting;
    }
}

// At most one of the two polls runs: every half second while waiting or failed, and every frame
// during a download so that the ring moves smoothly. Each rate has its own method, since
// isScheduled is asked by method and would not notice a change of interval. A poll that is already
// running is left alone.
void RoomCard::pollFor(Status status) {
    const auto keep = [this](bool wanted, void (RoomCard::*poll)(float), float interval) {
        if (!wanted) {
            unschedule(poll);
        } else if (!isScheduled(poll)) {
            schedule(poll, interval);
        }
    };
    keep(status == Status::Waiting || status == Status::Failed, &RoomCard::doUpdateWaitingStatus, kWaitingInterval);
    keep(status == Status::Downloading, &RoomCard::doUpdateDownloadingStatus, 0);
}

void RoomCard::updateButton() {
    const int status = static_cast<int>(assetStatus);
    // The polls come here up to once a frame, and the tag spares the button the work while the
    // status stays the same.
    if (button && button->getTag() == status) return;

    const bool views = cardType == CardType::Complete;
    // The status is the index, so the table has to follow the order of AssetStatus. Waiting is 2
    // and gives the yellow look.
    const ButtonLook& look = *kButtonLooks[status];
    const Face& face = views ? look.view : look.play;
    // A complete room that waits for its pack gets RoomSelectAlert/ViewBtnYellow.png. The string
    // must outlive the description below, which only points into it.
    const std::string frameName =
        std::string("RoomSelectAlert/") + (views ? "ViewBtn" : "PlayBtn") + look.color + ".png";
    const Button wanted{.frame = frameName.c_str(),
                        .at = views ? kViewAt : kPlayAt,
                        .key = face.key,
                        .style = edged(face.size, look.edge, 6, {3, -3}),
                        .captionAt = {0, face.raise}};
    // A button that exists is given the new frame and caption, and keeps its place in the menu and
    // its action.
    if (button) {
        static_cast<Sprite*>(button->getSpriteNode())->setSpriteFrame(frameName);
        LabelExt* caption = captionOf(button);
        restyle(caption, wanted.style);
        caption->setString(uiText(wanted.key));
        shift(caption, wanted.captionAt);
    } else {
        button = putButton(menu, wanted, [this] { playAction(); });
    }
    // Set for every new status, which also wakes the button again after a download.
    button->setEnabled(assetStatus != Status::Downloading);
    button->setTag(status);
}

// Runs when the picture arrives and again when the status changes, whichever comes later. Unknown
// counts as there, so locked cards, whose packs are not checked, are not tinted.
void RoomCard::didDisplay() {
    const bool isThere = assetStatus == Status::Unknown || assetStatus == Status::Ready;
    cardPicture->setColor(isThere ? Color3::White : kNotThereYet);
}

void RoomCard::updateDownloadProgress() {
    // The status may change while the picture is still being decoded, and then there is nothing to
    // tint yet.
    if (isDisplayed()) didDisplay();
    showBadge(downloadBadge, Status::Waiting, "RoomSelectAlert/DownloadIcon.png");
    showBadge(noNetworkBadge, Status::Failed, "RoomSelectAlert/NoNetwork.png");
    showBadge(downloadingBadge, Status::Downloading, "RoomSelectAlert/DownloadingBG.png");
    // Has to follow showBadge, which makes the badge that holds the ring.
    if (assetStatus == Status::Downloading) updateRing();
}

// The badge is passed by reference so that the new item ends up in the card's own field. Each
// badge is visible for its one status, and a ready card shows none.
void RoomCard::showBadge(MainSpriteItem*& badge, Status status, const char* frameName) {
    if (!badge && status == assetStatus) {
        badge = putButton(menu, frame(frameName), kBadgeAt, [this] { playAction(); });
        badge->setZOrder(1);
    }
    if (badge) badge->setVisible(status == assetStatus);
}

void RoomCard::updateRing() {
    // A share of 0.426 fills the ring to 42.6 and is written as 42P. The fraction is cut off, so
    // 100 appears only at the very end.
    const float percent = static_cast<float>(assetInfo->getDownloadedPercent() * 100);
    const std::string shown = std::to_string(static_cast<int>(percent)) + "P";
    if (!ring) {
        Node* face = downloadingBadge->getSpriteNode();
        ring = put(face, ProgressTimer::create(picture("Alert/RoomSelect/DownloadingBar.webp")));
        percentLabel = put(face, digits(shown, kPercent));
        shrinkTo(percentLabel, kPercentWidth);
        // The badge takes no taps during a download, just like the button.
        downloadingBadge->setEnabled(false);
    }
    ring->setPercent(percent);
    percentLabel->setString(shown);
}
