/*
 * Builds the badge as a centred row of number, unit and sign, where the unit hangs on the number
 * as a child and so moves with it.
 */
#include "events/daily/spin/MinutesBadge.h"

#include "data/player/rewards/Reward.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/words/Words.h"

namespace {

constexpr TextStyle kOnBadge{.outline = {{207, 56, 82}, 8}};

}

Node* MinutesBadge::create(int minutes) const {
    Sprite* badge = frame("RewardIcon/UnlimitedBG.png");
    Sprite* sign = put(badge, frame("RewardIcon/Unlimited.png"));
    Node* number = put(badge, literal(std::to_string(minutes), kOnBadge.sized(numberSize).inFont(kNumberFont)));
    const float unitWidth = appendMinutesUnit(number, minutes, kOnBadge.sized(unitSize));
    // With a number 80 wide, a unit of 40 and a sign of 60, the number goes 50 to the left and the
    // sign 60 to the right, so the row spans -90 to 90.
    shift(number, numberAt - Vec2((layoutWidth(sign) + unitWidth) / 2, 0));
    shift(sign, signAt + Vec2((layoutWidth(number) + unitWidth) / 2, 0));
    sign->setScale(signScale);
    return badge;
}

Vec2 offCentreOf(const Reward* reward) {
    return reward->getID() == RewardID::UnlimitedBoosterBomb ? Vec2(10, -8) : Vec2();
}

float appendMinutesUnit(Node* number, int minutes, const TextStyle& style) {
    LabelExt* unit = literal(quarn2d::QNTimerUtil::localizedUnitMinutesShort(minutes, 0), style);
    number->setOpacityCascading(true);
    return layoutWidth(put(number, unit, {3, 0}, {.from = At::Right, .anchor = At::Left}));
}
