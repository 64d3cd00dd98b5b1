#pragma once

#include "ui/words/Placing.h"

class DrawNode;
class IAPProduct;
class Label;

inline constexpr const char* kPriceFont = "BMFont/StorePriceFont.fnt";
inline constexpr const char* kFormerPriceFont = "BMFont/StorePriceDeleteFont.fnt";
inline constexpr Color4 kRedStrike(153, 0, 0);

// How a price stands on its button.
//
//     constexpr PriceStyle kPrice{.at = {0, 30}, .former = {.font = kFormerPriceFont, .at = {0, -40}}};
struct PriceStyle {
    // A wider price shrinks to this: a share of the parent's width, and a length more or less.
    struct Limit {
        float share = 0.85f;
        float plus = 0;
    };
    // The price of the related product, struck through. Without a font there is none.
    struct Former {
        const char* font = nullptr;
        Spot at = {};
        // With 0 that of the price.
        float scale = 0;
        Color4 strike = {2, 99, 2};
        // Of the line, at each end.
        float overhang = 0;
    };

    // What becomes of the scale where the price is too wide. It multiplies what the limit asks for; or a price that is
    // too wide with it gets only the factor by which it is; or it is lowered until the price fits.
    enum class Scaling { Multiplied, CountsInTest, UpToLimit };

    const char* font = kPriceFont;
    Spot at = {};
    float kerning = 10;
    Limit limit = {};
    float scale = 1;
    Scaling scaling = Scaling::Multiplied;
    Former former = {};
};

// The price of a product in the store's words.
class PriceTag : public Node {
public:
    // Into the middle of a button's face, or of a card. Without a product it shows nothing.
    static PriceTag* attach(Node* parent, IAPProduct* product, const PriceStyle& style);
    explicit PriceTag(const PriceStyle& style);
    ~PriceTag() override;

    // Reads the prices anew, as when the store has named them.
    void updatePrices();
    void setProduct(IAPProduct* value);
    // From the next update on.
    void setStrike(const Color4& color, float overhang);

    Label* getPriceLabel() const { return priceLabel; }
    Label* getFormerLabel() const { return formerLabel; }

private:
    float scaleOfPrice() const;
    void updateFormerPrice();

    PriceStyle style;
    RefPtr<IAPProduct> product;
    Label* priceLabel = nullptr;
    Label* formerLabel = nullptr;
    DrawNode* strike = nullptr;
};
