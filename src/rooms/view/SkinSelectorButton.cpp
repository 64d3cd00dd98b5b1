/*
 * Shows on the select button what a press takes: costOf() picks the face, and a badge on it gives
 * the number when the cost is in coins. The owner calls readySelectSkin() whenever another skin
 * becomes the ready one.
 */
#include "rooms/view/SkinSelectorButton.h"

#include "rooms/model/SkinDataQN.h"
#include "rooms/view/SkinPrice.h"

namespace {

// By SkinCost.
constexpr const char* kFaces[] = {"MainRoomLayer/SkinSelector/NormalButton.png",
                                  "MainRoomLayer/SkinSelector/VideoButton.png",
                                  "MainRoomLayer/SkinSelector/CoinButton.png"};
constexpr SkinPrice::Look kPrice{.plate = "MainRoomLayer/SkinSelector/CoinBG1.png",
                                 .coin = "MainRoomLayer/SkinSelector/Coin1.png",
                                 .coinY = 0.5f,
                                 .number = skinPriceNumber(40, 3),
                                 .numberY = 1.5f,
                                 .row = {.gap = 10, .maxWidth = 136}};

// The order of kFaces must follow the enum, as the value is the index: Coins is 2 and gives
// CoinButton.png.
const char* faceFor(SkinCost cost) { return kFaces[static_cast<int>(cost)]; }

}

bool SkinSelectorButton::init(const Callback& callback) {
    face = frame(faceFor(SkinCost::Nothing));
    if (!MainSpriteItem::init(face, callback)) return false;
    setOpacityCascading(true);
    priceBadge = put(this, SkinPrice::create(kPrice), {0, -69}, {.z = 1});
    priceBadge->setVisible(false);
    return true;
}

void SkinSelectorButton::readySelectSkin(const SkinDataQN* skin) {
    const SkinCost cost = skin ? costOf(skin) : SkinCost::Nothing;
    face->setSpriteFrame(faceFor(cost));
    // Hidden first, as showPrice() makes it visible again.
    priceBadge->setVisible(false);
    if (cost == SkinCost::Coins) priceBadge->showPrice(skin->getCoinPrice());
}
