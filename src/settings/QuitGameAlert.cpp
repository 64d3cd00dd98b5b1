/*
 * Offers to quit or to play on, and keeps an ad banner up while the question stands. Quitting
 * saves the player's data and then ends the game. The play-on button is a second close button, so
 * it leaves by the same path as the cross. The banner comes with the entrance and goes once the
 * dialog is dismissed.
 */
#include "settings/QuitGameAlert.h"

#include "app/ads/AdBanner.h"
#include "data/DataManager.h"
#include "engine/base/Shared.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG5.webp", {0, 15.5f}},
    .title = {.key = "QuitGame.Title", .size = Fit(112, (Cjk | Vi)(108)), .at = {-13, 433.5f}},
    .closeButton = {.at = {636.5f, 353}},
    .offset = {0, -28},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -3, .extra = 46},
};
constexpr TextStyle kMessage{.size = 95, .color = {213, 114, 61}, .shadow = {Color4::White, {2, -2}}, .wrap = 1240};
constexpr Spot kMessageAt{0, 30};

constexpr Fit kCaptionSize(102, Cjk(90), (Pt | Es | It | Fr | Tr | Th)(98), De(95), Vi(85));
constexpr Spot kCaptionAt{0, Fit(6, (Zht | Ja)(0))};
constexpr Button kQuit{.picture = "Alert/AlertBG/Button3.webp",
                       .at = {-324, -366},
                       .key = "Common.Button.Quit",
                       .style = edged(Fit(kCaptionSize, Ru(85)), {164, 20, 15}, 5, {1.6f, -1.6f}),
                       .captionAt = kCaptionAt};
constexpr Button kPlayOn{.picture = "Alert/AlertBG/Button5.webp",
                         .at = {316.5f, -366},
                         .key = "PlayOn.Button.PlayOn",
                         .style = edged(Fit(kCaptionSize, Ru(77)), {0, 145, 0}, 5, {1.6f, -1.6f}),
                         .captionAt = kCaptionAt};

// Kept in shared state and not in the dialog, so the flag does not depend on one dialog's life.
struct Quitting {
    bool hasBegun = false;
};

}

bool QuitGameAlert::init() {
    if (!initFrame(kFrame)) return false;
    put(container, text("QuitGame.Message", kMessage), kMessageAt);
    addButton(kQuit, [this] { quitAction(); });
    addCloseButton(kPlayOn);
    return true;
}

void QuitGameAlert::quitAction() {
    playButtonSound();
    // The exchange sets the flag and returns its former value, so the first tap passes and later
    // ones stop here. Saving and leaving thus run once.
    if (std::exchange(shared<Quitting>()->hasBegun, true)) return;
    // Saving must come before the exit, which may leave no later chance.
    DataManager::saveDataManager();
    quarn2d::QNAppHelper::exitGame();
}

void QuitGameAlert::playEntrance() { AdBanner::showBanner(); }

void QuitGameAlert::didDismiss() {
    AdBanner::dismissBanner();
    AlertBase::didDismiss();
}
