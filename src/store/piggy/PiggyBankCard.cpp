/*
 * Builds the card for the piggy bank offer in one of two sizes. init picks a layout by the kind of
 * card, then adds background, title, saved coins, piggy and price. Coin count, stage and fullness
 * come from the current user's PiggyBankData while the card is built, and the discount comes from
 * the product, so the card does not follow later changes.
 */
#include "store/piggy/PiggyBankCard.h"

#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "offers/OfferParts.h"
#include "store/StoreSkeletons.h"
#include "store/piggy/PiggyPicture.h"
#include "ui/words/Words.h"

namespace {

struct Layout {
    const char* background;
    float scale;
    Fit titleY;
    float coinY;
    float numberY;
    Vec2 buyAt;
};
constexpr Layout kInStore{"PiggyBankCard/ShopBG.png", 1, Fit(573, Zh(575)), 389.5f, 385, {11, -535.5f}};
constexpr Layout kAtPlayOn{"PiggyBankCard/PlayOnBG.png", 0.84f, Fit(492, Zh(494)), 328.5f, 324, {0, -460.5f}};

constexpr TextStyle kTitle{.size = Fit(78, Pt(54), (Zh | Vi)(76)),
                           .gradient = {{255, 249, 236}, {255, 247, 32}},
                           .outline = {{193, 45, 0}, 4},
                           .shadow = {{193, 45, 0}, {0, -4}}};
constexpr TextStyle kFull{.size = Fit(58, Ru(52), Ja(42), Ko(35), Vi(54)), .color = {183, 87, 10}};
constexpr DiscountStyle kDiscount{
    .ink = edged(0, {178, 8, 92}, 4, {0, -3}),
    .rotation = 12,
    .percent = {60, {42, 0.5f}},
    .word = {38, {25, -44.5f}},
    .chinese =
        {.at = {26.5f, -18.5f}, .size = 90, .wordSize = Fit(75, Zht(78)), .y = 6, .wordY = Fit(6, Zht(1)), .shift = 14},
};

// By stage. Tag and bubble stand on the piggy.
struct Places {
    Vec2 piggy;
    Vec2 tag;
    Vec2 bubble;
};
constexpr Places kPlaces[] = {{{5, -39.5f}, {223.53f, 64.71f}, {-5.88f, 432.35f}},
                              {{4.5f, -38}, {224.26f, 62.5f}, {-5.15f, 430.15f}},
                              {{22.5f, -29}, {224.26f, 40.44f}, {-31.62f, 416.91f}}};
constexpr float kPiggyScale = 0.68f;

PiggyBankData* bank() { return DataManager::currentUser()->getPiggyBankData(); }

}

bool PiggyBankCard::init(EventCardType type, IAPProduct* sold, Callback onTap) {
    // The product is checked first because addPiggy later reads its discount without asking again.
    if (!sold || !EventCardBase::init(type, sold, std::move(onTap))) return false;
    const Layout& layout = isPlayOnCard() ? kAtPlayOn : kInStore;
    setBackground(frame(layout.background));
    put(this, text("PiggyBank.Title", kTitle.wrapped(layoutWidth(this))), {0, layout.titleY}, {.scale = layout.scale});
    addSavedCoins(layout.coinY, layout.numberY, layout.scale);
    addPiggy(layout.scale);
    addDiscountedPrice(layout.buyAt);
    return true;
}

// A longer number stands closer to its coin.
void PiggyBankCard::addSavedCoins(float coinY, float numberY, float scale) {
    const std::string saved = std::to_string(bank()->getCollectedNum());
    // Three digits give 35 - 15 = 20 and five give 10; from eight digits on the value is negative
    // and pulls the two together.
    const float apart = 35 - 5 * static_cast<float>(saved.size());
    Sprite* coin = frame("PiggyBankCard/Coin.png");
    Digits* number = digits(saved, {"PiggyBankCard/CoinNum/"});
    // Coin and number are each pushed out by half the other's width plus apart. That centres the
    // pair and leaves twice apart between them, 40 for three digits.
    const float numberX = scale * layoutWidth(coin) / 2 + apart;
    put(this, coin, {-scale * layoutWidth(number) / 2 - apart, coinY}, {.scale = scale});
    put(this, number, {numberX, numberY}, {.scale = scale});
}

void PiggyBankCard::addPiggy(float scale) {
    const Places& places = kPlaces[piggyIndexOf(bank()->getPiggyStage())];
    putLooping(this, StoreSkeletons::PiggyBankLightLarge, kPiggyGlow, places.piggy, {.scale = 0.62f});
    Sprite* piggy = put(this, piggyPicture(bank()->getPiggyStage(), bank()->isFull()), places.piggy,
                        {.scale = scale * kPiggyScale});
    // Cancels the piggy's own shrinking for what stands on it, while the layout's scale still
    // applies: 0.84 * 0.68 * (1 / 0.68) = 0.84 beside the play-on dialog.
    const Placing unshrunk{.scale = 1 / kPiggyScale};
    putDiscount(put(piggy, frame("PiggyBankCard/Tag.png"), places.tag, unshrunk),
                getProduct()->getProductCfg()->getDiscount(), kDiscount);
    if (!bank()->isFull()) return;
    put(put(piggy, frame("PiggyBankCard/Bubble.png"), places.bubble, unshrunk), text("PiggyBank.Card.Full", kFull),
        {0, Fit(17, Zht(15))});
}
