/*
 * Builds the two faces of the button and switches between them by whether a video is cached.
 * init() hands the free face to MainSpriteItem, sets the loading face as the disabled one and
 * calls updateButtonStatus(). The owner has to call that again when the state of the video may
 * have changed.
 */
#include "merge/dialogs/offers/MergeBalloonButton.h"

#include "app/ads/AdManager.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/words/Words.h"

namespace {

constexpr TextStyle kWatch = edged(Fit(106, Ru(88), (Cjk | Fr)(101)), {0, 145, 0}, 5, {4, -4});
constexpr Fit kWatchY(7, (Zh | Ko)(10), (Zht | Ja)(4), Vi(5.5f));
constexpr Fit kWatchGap(24, Th(40), (Tr | Id)(32));
constexpr Spot kReminderFromCorner{704, 222};

constexpr TextStyle kLoading = edged(Fit(92, Pt(88), (It | Ja)(82), Fr(84), Tr(86)), {132, 127, 121}, 5, {4, -4});
constexpr Fit kLoadingY(7, Zh(8), (Zht | Ja)(2.5f), Vi(4), Th(6));
constexpr Fit kLoadingGap(12, De(26), Ko(18));
constexpr float kTurnTime = 5;

Node* freeFace() {
    Sprite* face = picture(MergeBalloonButton::kFreePicture);
    put(face, row({{frame("MergeAirShip/IconVideo.png"), 7}, {text("Common.Button.Watch", kWatch), kWatchY}},
                  {.gap = kWatchGap}));
    put(face, MainItemReminderNode::createDefault(), kReminderFromCorner, {.from = At::BottomLeft});
    return face;
}

Node* loadingFace() {
    Sprite* face = picture(MergeBalloonButton::kLoadingPicture);
    Sprite* spinner = frame("MergeAirShip/Loading.png");
    spinner->runAction(repeatForever(rotateBy(kTurnTime, -360)));
    put(face, row({{spinner, -1}, {text("Common.Button.Loading", kLoading), kLoadingY}}, {.gap = kLoadingGap}));
    return face;
}

}

bool MergeBalloonButton::init(const Callback& callback) {
    if (!MainSpriteItem::init(freeFace(), callback)) return false;
    // Must be set before updateButtonStatus(), which may disable the button at once.
    setDisableNode(loadingFace());
    updateButtonStatus();
    return true;
}

void MergeBalloonButton::updateButtonStatus() {
    const bool ready = AdManager::isAdVideoCached(true);
    // The exchange sets the flag and yields its old value, so the first call without a video asks
    // for one and later calls do not. While a video is ready the test stops at its left side and
    // the flag stays as it was.
    if (!ready && !std::exchange(videoRequested, true)) AdManager::prepareAdVideo();
    setEnabled(ready);
}
