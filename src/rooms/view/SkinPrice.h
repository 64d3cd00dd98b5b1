#pragma once

#include "ui/words/Pictures.h"
#include "ui/words/Texts.h"

class SkinDataQN;

// What a skin asks of the player, here and now.
enum class SkinCost { Nothing, Videos, Coins };
SkinCost costOf(const SkinDataQN* skin);

// The plate that names a skin's price in coins.
class SkinPrice : public Sprite {
public:
    struct Look {
        const char* plate;
        const char* coin;
        float coinY;
        TextStyle number;
        float numberY;
        RowStyle row;
    };

    static SkinPrice* create(const Look& look) { return make<SkinPrice>(look); }

    using Sprite::init;
    // The look is a constant.
    bool init(const Look& look);

    void showPrice(int coins);

private:
    const Look* look = nullptr;
    Node* line = nullptr;
    Node* coin = nullptr;
    LabelExt* number = nullptr;
};

constexpr TextStyle skinPriceNumber(float size, float shadow) {
    return edged(size, {177, 74, 0}, 5, {shadow, -shadow}).inFont(kNumberFont);
}
