/*
 * Builds one reward tile from an icon picked by the reward's id and, below it, a row that tells
 * the amount, and refuses a null reward before anything is added.
 */
#include "store/coins/CoinStoreCardReward.h"

#include "data/player/rewards/Reward.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/animation/Figures.h"
#include "ui/words/Words.h"

using quarn2d::QNTimerUtil;

namespace {

constexpr Size kSize(160, 180);
constexpr Spot kAmountAt{-5, -55};
constexpr DigitStyle kAmount{"CoinStoreAlert/PropNum/", -2};
constexpr TextStyle kUnit{.size = Fit(58, Cjk(50), Vi(56)),
                          .gradient = {{255, 253, 116}, {255, 234, 0}},
                          .outline = {{189, 92, 5}, 5},
                          .shadow = {{189, 92, 5}, {0, -2}}};
constexpr Fit kUnitY(4, (Zh | Ko)(5), (Zht | Ja)(1), Vi(3));

constexpr std::pair<RewardID, Vec2> kIconPlaces[] = {
    {RewardID::UnlimitedLives, {-3.5f, 15.5f}},
    {RewardID::BoosterRowCol, {0.5f, 18.5f}},
    {RewardID::BoosterBomb, {-0.5f, 11.5f}},
    {RewardID::BoosterRainbow, {-6, 12}},
    {RewardID::Hammer, {-5.5f, 20}},
    {RewardID::HammerCross, {2.5f, 17.5f}},
    {RewardID::HammerColor, {6, 15}},
};

// A counted reward shows its number alone. An unlimited one reads getNum() as a time and shows the
// hours in drawn digits, followed by the unit as text, because the unit changes with the language.
// The maximum width keeps a long row within the tile's 160.
Node* amountOf(const Reward* reward) {
    const RowStyle style{.gap = 2, .maxWidth = kSize.width};
    if (!reward->isUnlimited()) return row({{digits(reward->getNumString(), kAmount)}}, style);
    return row({{digits(QNTimerUtil::localizedHoursNumber(0, reward->getNum()), kAmount)},
                {literal(QNTimerUtil::localizedUnitHoursShort(reward->getNum(), 0), kUnit), kUnitY}},
               style);
}

}

Vec2 CoinStoreCardReward::getRewardPos(RewardID id) {
    const auto* found = std::ranges::find(kIconPlaces, id, &std::pair<RewardID, Vec2>::first);
    // An id without a row gets a zero offset, so its icon stays in the middle. Hammer has one and
    // is moved 5.5 to the left and 20 up.
    return found == std::end(kIconPlaces) ? Vec2() : found->second;
}

bool CoinStoreCardReward::init(const Reward* reward) {
    if (!reward) return false;
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    const RewardID id = reward->getID();
    put(this, frame("CoinStoreAlert/Rewards/" + numeral(id) + ".png"), getRewardPos(id));
    put(this, amountOf(reward), kAmountAt);
    return true;
}
