/*
 * Builds the card that sells the gold pass, in a larger form for the store and a smaller one
 * beside the play-on dialog. The form is picked once from the card type, and sizes, places and the
 * background come from its Layout. Both forms are put together by the same steps in init.
 */
#include "store/goldpass/GoldPassCard.h"

#include "data/offers/GoldPassData.h"
#include "store/goldpass/GoldPassParts.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {

struct Layout {
    GoldPassLook look;
    const char* background;
    Fit titleSize;
    Fit titleY;
    GoldPassBenefits benefits;
    Vec2 noteAt;
    Vec2 badgeAt;
    // The badge with the days is made in one size and shrunk to the card: 0.63 in the store, 0.56
    // beside the play-on dialog.
    float badgeScale;
    Vec2 buyAt;
    float priceScale;
};
constexpr Layout kInStore{
    .look = GoldPassLook::StoreCard,
    .background = "GoldPass/Card1.webp",
    .titleSize = Fit(75, Ru(67), Vi(73)),
    .titleY = Fit(229.5f, (Zht | Ja)(226), Vi(228)),
    .benefits = {Fit(52, (Es | Zht | Ja | Ko | Vi)(50), Th(55), (Id | Ru)(48), Fr(46)),
                 7,
                 {0.5f, Fit(92, (Zht | Ja)(89))},
                 {0.5f, -1},
                 199},
    .noteAt = {-5.5f, -340},
    .badgeAt = {-253, 554.5f},
    .badgeScale = 0.63f,
    .buyAt = {-1, -528.5f},
    .priceScale = 1,
};
constexpr Layout kAtPlayOn{
    .look = GoldPassLook::PlayOnCard,
    .background = "GoldPass/Card2.webp",
    .titleSize = Fit(65, Ru(57)),
    .titleY = Fit(202, (Zht | Ja)(198), Vi(200)),
    .benefits = {Fit(46, (Es | Zht | Ja | Ko | It)(44), (Vi | Id | Ru)(43), Th(49), Fr(39)),
                 6,
                 {0.5f, Fit(83, (Zht | Ja)(80))},
                 {0.5f, -1},
                 173},
    .noteAt = {-3.5f, -285.5f},
    .badgeAt = {-203.5f, 492},
    .badgeScale = 0.56f,
    .buyAt = {-2, -452.5f},
    .priceScale = 0.95f,
};
// Has no size, as that differs between the layouts and is added in init.
constexpr TextStyle kTitle{.outline = {{200, 89, 0}, 8}, .shadow = {{117, 41, 0, 92}, {0, -3.375f}}};

}

bool GoldPassCard::init(EventCardType type, IAPProduct* sold, Callback onTap) {
    // The product is tested first, so without one the base is not set up and onTap is not moved
    // from.
    if (!sold || !EventCardBase::init(type, sold, std::move(onTap))) return false;
    // Asked after the base's init, which is what receives the card type.
    const Layout& layout = isPlayOnCard() ? kAtPlayOn : kInStore;
    setBackground(picture(layout.background));
    put(this, text("GoldPass.Title2", kTitle.sized(layout.titleSize)), {0, layout.titleY});
    layout.benefits.putOn(this, layout.look);
    put(this, GoldPassRemainNode::createIfRunning(layout.look), layout.noteAt);
    put(this, GoldPassTimeNode::create(GoldPassData::kDaysPerGoldPass), layout.badgeAt, {.scale = layout.badgeScale});
    // The price hangs on the button's sprite, so the button has to be made first.
    addPrice(addBuyButton({.picture = buyPicture(), .at = layout.buyAt})->getSpriteNode(),
             {.at = {0, 6}, .scale = layout.priceScale});
    return true;
}
