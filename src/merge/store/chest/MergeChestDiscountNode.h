#pragma once

#include "engine/render/Sprite.h"

// The badge on a reduced price: "50% OFF". Whoever sticks it on turns it by `kTilt`.
class MergeChestDiscountNode : public Sprite {
public:
    static constexpr const char* kPicture = "Merge/MergeChest/Discount.webp";
    static constexpr float kTilt = -10;

    static MergeChestDiscountNode* create(int percent) { return make<MergeChestDiscountNode>(percent); }

    using Sprite::init;
    bool init(int percent);

    void reload(int percent);
};
