/*
 * Builds a holiday's card from a constant skin. The skin's offer is asked for first, then the base
 * class is set up. Only then is one of the skin's two layouts chosen, and each later step reads
 * its sizes and places from it.
 */
#include "offers/holiday/HolidayCard.h"

#include "data/offers/holiday/HolidayOffer.h"
#include "offers/OfferParts.h"
#include "ui/time/TreasureCountdown.h"

namespace {
constexpr Fit kStoreCaptionSize(80, (Zh | Ko)(75), (Zht | Ja)(76));
constexpr Fit kPlayOnCaptionSize(68, Ru(65), (Zh | Ko)(67), Id(66));
constexpr Spot kCaptionAt{0, Fit(10, (Zht | Ja)(7.5f), Th(4))};
}

bool HolidayCard::init(const Skin& skin, EventCardType type, IAPProduct* sold, Callback onTap) {
    // Without an offer nothing is built and `init` fails. The countdown's function below keeps its
    // own `RefPtr`, so the offer lives as long as that function may ask for the end date.
    const RefPtr offer = skin.offer();
    if (!offer || !TimedEventCard::init(type, sold, std::move(onTap))) return false;
    const Skin::Layout& layout = isPlayOnCard() ? skin.atPlayOn : skin.inStore;
    resources.load({.dropOnly = {layout.picture}});
    setBackground(picture(layout.picture), layout.pictureScale);
    bend(put(this, text(skin.title, skin.titleInk.sized(layout.titleSize)), layout.titleAt), skin.titleBend);
    if (layout.saleSize.get() > 0)
        put(this, text("Common.Sale", skin.saleInk.sized(layout.saleSize)), layout.saleAt,
            {.rotation = skin.saleRotation});
    addCountdown(skin.countdown, layout.countdownAt, [offer] {
        return offer->getEndDate();
    })->setScale(layout.countdownScale);
    addBuyButton({.picture = buyPicture(),
                  .at = layout.buttonAt,
                  .key = "Common.Get",
                  .style = edged(isPlayOnCard() ? kPlayOnCaptionSize : kStoreCaptionSize, {0, 145, 0}, 5, {3, -3}),
                  .captionAt = kCaptionAt});
    if (isPlayOnCard()) addHintTag(skin.tagAt, skin.ropeAt);
    return true;
}
