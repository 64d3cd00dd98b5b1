/*
 * Makes the small pieces that offer cards and dialogs share: discount tags, reward icons, grid
 * places, card buttons and title effects. The functions keep no state between calls and work from
 * their arguments alone, so they can be used in whatever order a card is built.
 */
#include "offers/OfferParts.h"

#include "data/player/rewards/Reward.h"
#include "ui/animation/Figures.h"
#include "ui/words/Words.h"

namespace {
constexpr const char* kOffKey = "Common.OFF";
constexpr std::uint8_t kDarkness = 69;
}

void putDiscount(Node* tag, int percent, const DiscountStyle& style) {
    const TextStyle number = style.ink.inFont(kNumberFont);
    const Placing slanted{.rotation = style.rotation};
    // Outside Chinese the number and the word are two lines with places of their own, so each is
    // slanted by itself.
    if (!speaks(Chinese)) {
        put(tag, literal(discountText(percent), number.sized(style.percent.size)), style.percent.at, slanted);
        put(tag, text(kOffKey, number.sized(style.word.size)), style.word.at, slanted);
        return;
    }
    const DiscountStyle::Tenths& tenths = style.chinese;
    // The group carries the rotation, so the row inside it is laid out level, and `shift` moves
    // the pair along the slant instead of straight sideways.
    put(put(tag, group(), tenths.at, slanted),
        row({{literal(discountText(percent), number.sized(tenths.size)), tenths.y},
             {text(kOffKey, style.ink.sized(tenths.wordSize)), tenths.wordY}},
            {.gap = tenths.gap}),
        {tenths.shift, 0});
}

// Unlimited lives keep their own id as picture; other rewards go by their display id.
RewardID rewardPictureID(const Reward* reward) {
    return reward->getID() == RewardID::UnlimitedLives ? reward->getID() : reward->getDisplayRewardID();
}

Sprite* rewardIcon(const Reward* reward) { return frame("RewardIcon/" + numeral(rewardPictureID(reward)) + ".png"); }

RefVector<Reward> withoutCoins(const RefVector<Reward>& rewards) {
    RefVector<Reward> others;
    for (Reward* reward : rewards) {
        if (reward->getID() != RewardID::Coin) others.append(reward);
    }
    return others;
}

// The remainder gives the column and the integer division the row: index 5 with 3 columns lies in
// column 2 of row 1. `columns` must not be 0.
Vec2 cellOf(int index, int columns, const Vec2& step) {
    return {step.x * static_cast<float>(index % columns), step.y * static_cast<float>(index / columns)};
}

MainSpriteItem* putCardButton(Node* menu, Node* card, const Spot& at, ButtonAction action, const Placing& placing) {
    MainSpriteItem* item = MainSpriteItem::create(card, [action = std::move(action)](MenuItem*) { action(); });
    item->setTouchScale(kCardPress.down);
    item->setZoomOutScale(kCardPress.up);
    return put(menu, item, at, placing);
}

void bend(LabelExt* title, const Fit& amount) {
    if (amount.get() != 0) title->setArc(static_cast<int>(amount.get()), 1);
}

// Changes the sprite it is given and returns the same one, so pass a second copy and not the
// picture itself.
Sprite* darkened(Sprite* copy) {
    copy->setColor(Color3::Black);
    copy->setOpacity(kDarkness);
    return copy;
}
