#pragma once

#include "ui/words/Placing.h"

class DrawNode;
class IAPProduct;
class Label;

inline constexpr const char* kPriceFont = "BMFont/StorePriceFont.fnt";
inline constexpr const char* kFormerPriceFont = "BMFont/StorePriceDeleteFont.fnt";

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

    const char* font = kPriceFont;
    Spot at = {};
    float kerning = 10;
    Limit limit = {};
    // Multiplies what the limit asks for. Where it counts in the test, a price that is too wide with it gets the
    // limit's factor alone.
    float scale = 1;
    bool scaleCountsInTest = false;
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
