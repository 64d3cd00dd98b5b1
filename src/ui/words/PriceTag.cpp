/*
 * Shows a product's price, shrunk to its parent's width, and, if the style names a font for it,
 * the related product's price struck through. An update sets the price text, then its scale, then
 * the former price, which may take over that scale.
 */
#include "ui/words/PriceTag.h"

#include "app/purchase/IAPProduct.h"
#include "engine/render/DrawNode.h"
#include "ui/words/Texts.h"

namespace {

// Design units.
constexpr float kStrikeRadius = 1;

std::string priceOf(const IAPProduct* product) { return product ? product->getPrice() : ""; }

}

PriceTag* PriceTag::attach(Node* parent, IAPProduct* product, const PriceStyle& style) {
    // The tag joins its parent before it gets the product, because the price is scaled by the
    // parent's width.
    PriceTag* tag = put(parent, makeValue<PriceTag>(style));
    tag->setProduct(product);
    return tag;
}

PriceTag::PriceTag(const PriceStyle& style) : style(style) {
    setOpacityCascading(true);
    priceLabel = put(this, bitmapText("", style.font, style.kerning), style.at);
    // Without this font formerLabel and strike both stay null, and updatePrices leaves the former
    // price out.
    if (!style.former.font) return;
    formerLabel = put(this, bitmapText("", style.former.font, style.kerning), style.former.at);
    strike = DrawNode::create();
    // As a child of the label, the line moves and scales with it.
    formerLabel->addChild(strike);
}

PriceTag::~PriceTag() = default;

void PriceTag::setProduct(IAPProduct* value) {
    product = value;
    updatePrices();
}

void PriceTag::setStrike(const Color4& color, float overhang) {
    style.former.strike = color;
    style.former.overhang = overhang;
}

void PriceTag::updatePrices() {
    priceLabel->setString(priceOf(product));
    if (getParent()) priceLabel->setScale(scaleOfPrice());
    if (formerLabel) updateFormerPrice();
}

float PriceTag::scaleOfPrice() const {
    const float limit = unfitted(getParent()->getContentSize().width) * style.limit.share + style.limit.plus;
    // Take a limit of 850, a price 3400 wide and scale 0.5. Multiplied gives 0.5 * 0.25 = 0.125.
    // The others test against 850 / 0.5 = 1700 and get 0.5: CountsInTest returns that, UpToLimit
    // 0.5 * 0.5 = 0.25, which is 850 wide.
    if (style.scaling == PriceStyle::Scaling::Multiplied) return style.scale * scaleToFit(priceLabel, limit);
    const float factor = scaleToFit(priceLabel, limit / style.scale);
    return factor < 1 && style.scaling == PriceStyle::Scaling::CountsInTest ? factor : factor * style.scale;
}

void PriceTag::updateFormerPrice() {
    formerLabel->setString(priceOf(product ? product->getRelatedProduct() : nullptr));
    formerLabel->setScale(style.former.scale > 0 ? style.former.scale : priceLabel->getScale());
    // Cleared before the early return, so no old line outlives its price.
    strike->clear();
    if (formerLabel->getString().empty()) return;
    const Size size = formerLabel->getContentSize();
    const float overhang = fitted(style.former.overhang);
    strike->drawSegment({-overhang, size.height / 2}, {size.width + overhang, size.height / 2}, kStrikeRadius,
                        Color4F(style.former.strike));
}
