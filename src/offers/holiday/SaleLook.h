#pragma once

#include "data/offers/holiday/HolidaySaleType.h"
#include "offers/OfferParts.h"
#include "ui/dialogs/Frame.h"
#include "ui/time/CountdownType.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Resources.h"

#include <vector>

enum class TAPayScene;

// A picture in a skin: a frame or a file, as its ending tells.
struct Ornament {
    const char* name;
    Vec2 at = {};

    Sprite* putOn(Node* parent, const Placing& placing = {}) const;
};

// The dialog of a holiday's offer, but for its packs.
struct SaleLook {
    struct Line {
        const char* key;
        TextStyle style;
        Spot at;
        Fit bend = {};
    };
    // From the container's edges to those of the touch block, which is then moved and grows upwards. Only the inset is
    // scaled with the container.
    struct Block {
        Vec2 inset = {};
        float shift = 0;
        float extra = 0;
    };

    HolidaySaleType holiday;
    TAPayScene payScene;
    Frame::Background background;
    std::vector<const char*> sheets;
    Button close;
    Vec2 closeAnchor = At::Middle;
    Line title;
    Line hint = {};
    CountdownType countdown;
    Vec2 countdownAt;
    // In front of the packs.
    std::vector<Ornament> ornaments = {};
    Block block = {};
    float (*scale)() = DeviceUtil::getCoinStoreScaleForPad;
};

// The discount's words on the purple badge of two holidays.
inline constexpr DiscountStyle kPurpleDiscount{
    .ink = {.gradient = {{255, 253, 116}, {255, 222, 0}},
            .outline = {{131, 13, 234}, 6},
            .shadow = {{131, 13, 234}, {2, -2}}},
    .rotation = -6,
    .percent = {65, {-3, 33}},
    .word = {65, {2, -25}},
    .chinese = {.at = {0, 5}, .size = 99, .wordSize = Fit(80, Zht(82)), .wordY = Fit(0, Zht(-3))},
};
