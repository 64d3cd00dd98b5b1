/*
 * Keeps the common state of an offer card and routes its taps. `init` stores the product and the
 * host's callback and makes the menu that buttons go into, so it has to run before a button or a
 * price is added. A tap on a buy button plays a sound and hands the card itself to the host. The
 * price tag attached last is remembered and refreshed when the store reports that its prices are
 * updated.
 */
#include "offers/EventCardBase.h"

#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPProduct.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "store/StoreCards.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {
constexpr int kMenuZOrder = 10;
constexpr float kStorePriceScale = 0.95f;
constexpr float kPlayOnPriceScale = 0.9f;
}

EventCardBase::EventCardBase() = default;
EventCardBase::~EventCardBase() = default;

bool EventCardBase::init(EventCardType type, IAPProduct* sold, Callback onTap) {
    cardType = type;
    product = sold;
    tapCallback = std::move(onTap);
    setOpacityCascading(true);
    menu = putMenu(this, kMenuZOrder);
    // The tag is tested when the event comes, since it is added after `init` and a card may have
    // none.
    listen(this, kIAPCallbackEventUpdateAllPricesCompleted, [this] {
        if (price) runAfter(this, 0.1f, [this] { price->updatePrices(); });
    });
    return true;
}

MainSpriteItem* EventCardBase::addBuyButton(const Button& button) {
    return putButton(menu, button, [this] { buttonAction(); });
}

void EventCardBase::buttonAction() {
    playButtonSound();
    tell(tapCallback, this);
}

void EventCardBase::setBackground(Node* picture, float scale) {
    setContentSize(picture->getContentSize());
    put(this, picture, {}, {.scale = scale});
}

// Only one tag is remembered, so a second call would take the earlier one out of this card's
// refresh.
PriceTag* EventCardBase::addPrice(Node* face, const PriceStyle& style) {
    return price = PriceTag::attach(face, product, style);
}

void EventCardBase::addDiscountedPrice(const Vec2& buttonAt) {
    addPrice(addBuyButton({.picture = buyPicture(), .at = buttonAt})->getSpriteNode(),
             {.at = {0, 22},
              .scale = isPlayOnCard() ? kPlayOnPriceScale : kStorePriceScale,
              .former = {.font = kFormerPriceFont, .at = {0, -35}}});
}

const char* EventCardBase::buyPicture() const {
    return isPlayOnCard() ? "Alert/AlertBG/Button12.webp" : "Alert/AlertBG/Button13.webp";
}

void EventCardBase::disableMenu() { menu->setEnabled(false); }

void EventCardBase::dismiss() { runAction(sequence({cardExit(1), hide(), removeSelf()})); }
