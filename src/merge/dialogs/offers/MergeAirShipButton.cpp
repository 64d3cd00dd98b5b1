/*
 * Shows an airship's price on its button: an icon with an amount for coins and money, or a store
 * price with a discount badge for diamonds. The sort is read once, in init; later only the store
 * price can be refreshed.
 */
#include "merge/dialogs/offers/MergeAirShipButton.h"

#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPProductCfg.h"
#include "merge/model/bubbles/MergeAirship.h"
#include "merge/store/chest/MergeChestDiscountNode.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {
// Taken off the button's whole width, for amounts and store prices alike.
constexpr float kMargins = 120;
constexpr PriceStyle kPrice{.font = "BMFont/StorePriceBigFont.fnt",
                            .at = {0, 29},
                            .kerning = 2,
                            .limit = {1, -kMargins},
                            .former = {.font = "BMFont/StorePriceDeleteBigFont.fnt", .at = {0, -52}, .overhang = 10}};
constexpr Spot kDiscountAt{349.5f, 54};
}

bool MergeAirShipButton::init(MergeAirship* airship, const Callback& callback) {
    if (!MainSpriteItem::init(picture(kPicture), callback)) return false;
    const MergeAirship::ShipType type = airship->getShipType();
    if (type == MergeAirship::ShipType::Coin) showAmount("MergeAirShip/Coin.png", airship->getPrice());
    if (type == MergeAirship::ShipType::Money) showAmount("MergeAirShip/Money.png", airship->getPrice());
    if (type == MergeAirship::ShipType::Diamond) showIAPPrice(airship->getProduct());
    return true;
}

void MergeAirShipButton::showAmount(const char* icon, int amount) {
    // A long amount is held to the button's width less 120.
    put(spriteNode, row({{frame(icon), 3.5f}, {bitmapText(std::to_string(amount), kPrice.font, kPrice.kerning), 4.5f}},
                        {.gap = 26, .maxWidth = layoutWidth(spriteNode) - kMargins}));
}

void MergeAirShipButton::showIAPPrice(IAPProduct* product) {
    // Without a product the button stays blank, and price stays null.
    if (!product) return;
    price = PriceTag::attach(spriteNode, product, kPrice);
    // The badge needs the product's configuration; the price is shown without it.
    if (const IAPProductCfg* cfg = product->getProductCfg())
        put(spriteNode, MergeChestDiscountNode::create(cfg->getDiscount()), kDiscountAt,
            {.rotation = MergeChestDiscountNode::kTilt});
}

void MergeAirShipButton::updateIAPPrice() {
    // Coin and money ships have no price tag, so this does nothing for them.
    if (price) price->updatePrices();
}
