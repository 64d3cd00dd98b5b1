/*
 * Shows and hides one page over and over without rebuilding it. `initOverlay` must come first, as
 * it makes shade and content. `showing` and `dismissing` bar a new start until the timed `didShow`
 * or `didDismiss` clears them, so a tap during the entrance does nothing.
 */
#include "ui/dialogs/HelpOverlay.h"

#include "engine/actions/Actions.h"
#include "engine/render/ColorLayer.h"
#include "ui/words/Placing.h"
#include "ui/words/Timing.h"

namespace {

constexpr std::uint8_t kShade = 229;
// Outlasts the longest part of the exit, the shade's 0.2 of waiting and 0.2 of fading.
constexpr float kExitTime = 0.42f;

}

bool HelpOverlay::initOverlay(const Manner& value) {
    if (!QNLayerBase::init()) return false;
    manner = value;
    shade = ColorLayer::create({0, 0, 0, kShade});
    addChild(shade);
    content = put(this, group(layoutWindow()), {}, {.scale = manner.scale});
    return true;
}

void HelpOverlay::show() {
    if (showing || dismissing) return;
    showing = true;
    listenToTouches(true);
    setVisible(true);
    shade->stopAllActions();
    shade->setOpacity(0);
    shade->runAction(fadeTo(0.1f, kShade));
    // The last exit left the content transparent and perhaps shrunk to 0.6, so both are set back
    // before the entrance.
    content->stopAllActions();
    content->setScale(manner.scale);
    content->setOpacity(255);
    playEntrance();
    runAfter(this, manner.readyAfter, [this] { didShow(); });
}

void HelpOverlay::dismiss() {
    if (showing || dismissing) return;
    dismissing = true;
    shade->stopAllActions();
    shade->setOpacity(kShade);
    shade->runAction(sequence({delay(0.2f), fadeOut(0.2f)}));
    content->stopAllActions();
    content->runAction(sequence({delay(0.02f), fadeOut(0.2f)}));
    // Runs beside the fade and ends with it: 0.02 + 0.2 = 0.22.
    if (manner.shrinksAway) content->runAction(backIn(scaleTo(0.22f, 0.6f)));
    playExit();
    runAfter(this, kExitTime, [this] { didDismiss(); });
}

void HelpOverlay::didDismiss() {
    setVisible(false);
    ignoreTouches();
    dismissing = false;
}

bool HelpOverlay::takesBackKey(HelpOverlay* page) {
    if (!page || !page->isVisible()) return false;
    // While the page comes or goes this does nothing, yet the key is still used up and does not
    // reach the dialog.
    page->dismiss();
    return true;
}
