/*
 * Dresses a holiday's dialog from the constants of a `SaleLook`. Once `initOffer` has succeeded,
 * the close button, the lines of text, the countdown, the packs' menu and the ornaments are added
 * in turn, and the touch block is measured last from the container's box.
 */
#include "offers/holiday/HolidaySaleAlert.h"

#include "ui/words/Words.h"

namespace {
constexpr int kBehindButtons = -1;
}

bool HolidaySaleAlert::initSale(const SaleLook& saleLook, StoreSource source, HolidayOffer* data) {
    payScene = saleLook.payScene;
    for (const char* sheet : saleLook.sheets) resources.load({.sheets = {sheet}});
    const Frame shell{
        .background = saleLook.background, .scale = DeviceUtil::getCoinStoreScaleForPad, .block = Frame::kNoBlock};
    if (!initOffer(shell, source, data, saleLook.holiday)) return false;

    addCloseButton(saleLook.close)->setAnchorPoint(saleLook.closeAnchor);
    for (const SaleLook::Line* line : {&saleLook.title, &saleLook.hint})
        bend(put(container, text(line->key, line->style), line->at), line->bend);
    addCountdown(saleLook.countdown, saleLook.countdownAt);
    // In the dialog's own menu, so that they are on and off together.
    packsMenu = putMenu(menu, kBehindButtons);
    for (const Ornament& ornament : saleLook.ornaments) ornament.putOn(menu, {.z = kBehindButtons});

    const Rect box = container->getBoundingBox();
    const Vec2 inset = fitted(saleLook.block.inset) * alertContainerScale();
    // The inset comes off at both sides, so with an inset of 20 a width of 1000 becomes 960.
    // `extra` is added to the height alone and leaves the origin where it is.
    addTouchBlock(box.origin.x + inset.x, box.origin.y + inset.y, box.size.width - 2 * inset.x,
                  box.size.height - 2 * inset.y + fitted(saleLook.block.extra));
    return true;
}

void HolidaySaleAlert::buy(IAPProduct* product) const {
    // Without a product the tap does nothing.
    if (product) PurchaseFlow::buy(product, payScene);
}
