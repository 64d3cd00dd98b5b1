/*
 * Lays out a room's rewards as tiles on a stretched background with an arrow at its top. init
 * works out rows and columns from the number of rewards, sizes the background to them and centres
 * each row; tileOf joins a picture and an amount for one reward. Nothing is kept from the config,
 * so a changed reward needs a new bubble.
 */
#include "events/rooms/snow/SnowRoomDetailBubble.h"

#include "rewards/nodes/RewardIcons.h"
#include "rooms/model/RoomData.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

constexpr int kMostInOneRow = 5;
constexpr Vec2 kTileStep{148, 196};
constexpr Vec2 kMargins{82, 92};
constexpr float kFirstRowY = -147;
constexpr Rect kStretched{61, 66, 74, 64};

constexpr Size kTileSize{120, 160};
constexpr float kAmountY = 30, kWidestAmount = 180;
constexpr TextStyle kAmount{.font = kNumberFont, .size = 43, .color = {255, 247, 28}, .outline = {{166, 82, 25}, 6}};
constexpr TextStyle kUnit = kAmount.inFont(nullptr).sized(Fit(43, (Cjk | Vi)(38)));

float getRewardScale(RewardID id) {
    switch (id) {
    case RewardID::Lives:
    case RewardID::UnlimitedLives:
        return 0.36f;
    case RewardID::Coin:
        return 0.35f;
    case RewardID::Money:
        return 0.75f;
    case RewardID::Hammer:
        return 0.31f;
    case RewardID::HammerCross:
        return 0.32f;
    default:
        return 0.33f;
    }
}

Vec2 getRewardPosition(RewardID id) {
    // Hammers sit 8 to the right of where other pictures are centred.
    const bool isHammer = id == RewardID::Hammer || id == RewardID::HammerCross || id == RewardID::HammerColor;
    return {isHammer ? 8.0f : 0.0f, 26};
}

Node* amountOf(const Reward* reward) {
    // An unlimited reward shows a time with its unit, others a count: 3 hammers read "x3", while
    // 500 coins read "500".
    if (reward->isUnlimited()) {
        const TimedAmount time = timedAmount(reward->getNum());
        return row({{literal(time.number, kAmount)}, {literal(time.unit, kUnit)}}, {.maxWidth = kWidestAmount});
    }
    const bool isCurrency = reward->getID() == RewardID::Coin || reward->getID() == RewardID::Money;
    Node* amount = literal((isCurrency ? "" : "x") + std::to_string(reward->getNum()), kAmount);
    shrinkTo(amount, kWidestAmount);
    return amount;
}

Node* tileOf(const Reward* reward) {
    // This ID picks just the scale and the position; the picture comes from the reward itself.
    // Unlimited lives keep their own ID instead of the one for display.
    const RewardID id = reward->getID() == RewardID::UnlimitedLives ? reward->getID() : reward->getDisplayRewardID();
    Node* tile = group(kTileSize);
    put(tile, frame(rewardIconFrame(reward)), getRewardPosition(id), {.scale = getRewardScale(id)});
    put(tile, amountOf(reward), {0, kAmountY}, {.from = At::Bottom});
    return tile;
}

}

bool SnowRoomDetailBubble::init(RoomData* room) {
    // A missing room, a missing config and an empty list end the same way, before anything is
    // built.
    const RoomRewardCfg* cfg = room ? room->getRoomRewardCfg() : nullptr;
    if (!cfg || cfg->getRewards().empty() || !Node::init()) return false;
    const int count = static_cast<int>(cfg->getRewards().size());
    const int rows = count <= kMostInOneRow ? 1 : 2;
    // Rounded up, so that the first row is the fuller one: 7 rewards make 2 rows of up to 4, on a
    // background of 4 * 148 + 82 = 674 by 2 * 196 + 92 = 484.
    const int perRow = (count + rows - 1) / rows;
    const Size size(perRow * kTileStep.x + kMargins.x, rows * kTileStep.y + kMargins.y);
    setContentSize(fitted(size));
    // Lets a fade of the bubble reach its background and tiles.
    setOpacityCascading(true);

    Node* background = put(this, stretchedFrame("SnowRoomProgress/Detail.png", kStretched, size));
    put(background, frame("SnowRoomProgress/Arrow.png"), {0, -6}, {.from = At::Top});
    for (int i = 0; i < count; ++i) {
        // The last row is centred by its own count. Of 7 rewards it holds 3, so the one with index
        // 4 lies at x = (0 - 1) * 148 = -148 and y = -147 - 196 = -343.
        const int line = i / perRow, inLine = std::min(perRow, count - line * perRow);
        put(background, tileOf(cfg->getRewards()[i]),
            {(i % perRow - (inLine - 1) / 2.0f) * kTileStep.x, kFirstRowY - line * kTileStep.y}, {.from = At::Top});
    }
    return true;
}
