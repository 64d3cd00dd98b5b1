/*
 * Shows the special offer's button with a light that sweeps over it every six seconds, and counts
 * its time down until none is left.
 */
#include "offers/buttons/MainSaleItem.h"

#include "data/DataManager.h"
#include "data/offers/PayData.h"
#include "data/player/UserData.h"
#include "ui/buttons/ClockPlate.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kPicture = "MainButtonLayer/Sale.png";
constexpr Spot kWordAt{0, -21};
constexpr Spot kCountdownAt{0, -107};

}

bool MainSaleItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::Sale, frame(kPicture), callback)) return false;
    put(spriteNode, saleWord("MainButtonLayer/Sales/Sale.png"), kWordAt);
    putShineOver(spriteNode, kPicture)->runAction(repeatForever(sequence({shine(2), delay(4)})));
    countdown = put(this, ClockPlate::create(1), kCountdownAt);
    // Needs the plate made above, and also starts the ticking.
    updateLeftTime();
    return true;
}

void MainSaleItem::updateLeftTime() {
    const double left = DataManager::currentUser()->getPayData()->getSpecialOfferData()->getLeftTime();
    // Ticking depends on the time left, and each tick leads back here, so the countdown stops
    // itself.
    tickWhile(this, left > 0, &MainSaleItem::updateTime);
    // The fraction is dropped: 59.9 seconds show as 59.
    if (left > 0) return countdown->showSeconds(static_cast<int>(left));
    countdown->setVisible(false);
    if (eventFinishedCallback) eventFinishedCallback(this);
}
