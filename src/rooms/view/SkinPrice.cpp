/*
 * Decides what a skin takes, asking in turn whether it is active, can be had for videos and has a
 * coin price, and shows that price on a plate.
 */
#include "rooms/view/SkinPrice.h"

#include "app/ads/AdManager.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "rooms/model/SkinDataQN.h"

SkinCost costOf(const SkinDataQN* skin) {
    if (skin->isActive()) return SkinCost::Nothing;
    // This depends on a video being cached right now, so the answer for one skin may change
    // between calls.
    const bool hasVideos = DataManager::sharedAppInfo()->isAdSuccessCached() && !AdManager::isAdDisabled();
    if (hasVideos && skin->remainVideoPrice() > 0) return SkinCost::Videos;
    return skin->getCoinPrice() > 0 ? SkinCost::Coins : SkinCost::Nothing;
}

bool SkinPrice::init(const Look& newLook) {
    look = &newLook;
    setOpacityCascading(true);
    setSpriteFrame(look->plate);
    coin = ::frame(look->coin);
    number = literal("", look->number);
    line = put(this, row({{coin}, {number}}));
    return true;
}

void SkinPrice::showPrice(int coins) {
    setVisible(true);
    number->setString(std::to_string(coins));
    lineUp(line, {{coin, look->coinY}, {number, look->numberY}}, look->row);
}
