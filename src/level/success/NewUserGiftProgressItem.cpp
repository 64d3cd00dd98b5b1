/*
 * Draws the progress towards the next gift as a bar with a counter, and a gift button that opens a
 * bubble with the rewards. init draws the count that was displayed last; updateProgress then takes
 * over the real count and animates from the old number to the new one, with shownCount as the link
 * between them. A tap on the gift toggles the bubble, which is built at the first tap and used
 * again afterwards. isBubbleBusy holds off further taps while it pops in.
 */
#include "level/success/NewUserGiftProgressItem.h"

#include "data/DataManager.h"
#include "data/offers/NewUserGift.h"
#include "data/offers/NewUserGiftItemCfg.h"
#include "data/player/UserData.h"
#include "engine/actions/Actions.h"
#include "engine/controls/Menu.h"
#include "rewards/nodes/DetailBubble.h"
#include "ui/actions/CupProgressLabelAction.h"
#include "ui/animation/Figures.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Bars.h"
#include "ui/words/Words.h"

namespace {
constexpr Size kSize{830, 122};
constexpr Rect kTrackMiddle{{60, 47}, {72, 2}};
constexpr Size kBarSize{790, 74};
// The left edge of 40 is also the width of the round end that calcDisplayPrecent reckons with.
constexpr Rect kBarMiddle{{40, 32}, {48, 2}};
constexpr DigitStyle kCounter{"LevelSuccessAlert/ProgressNum/", -3, 10};
constexpr Button kGift{.frame = "LevelSuccessAlert/Gift.png", .at = {kSize.width / 2 + 13, 15}};
constexpr float kProgressTime = 0.5f;

constexpr float kBubbleDrop = 50;
constexpr float kWidthPerReward = 103;
constexpr float kRewardPitch = 150;
constexpr float kRewardY = 122;
constexpr float kScaleAmongOthers = 0.85f;

constexpr TextStyle kCount{.font = kNumberFont, .size = 56, .outline = {{185, 97, 17}, 7}};
constexpr TextStyle kCoins{.font = kNumberFont, .size = 40, .outline = {{200, 25, 51}, 5}, .maxWidth = 120};
constexpr TextStyle kUnit{.size = Fit(40, (Cjk | Vi)(36)), .outline = {{220, 47, 75}, 5}};
constexpr TextStyle kTime = kUnit.inFont(kNumberFont).sized(40);
constexpr RowStyle kTimeRow{.maxWidth = 120};
constexpr float kPlateDrop = 55;

NewUserGift* gifts() { return DataManager::currentUser()->getNewUserGift(); }

// Any progress at all shows the bar's round end.
float calcDisplayPrecent(float percent) {
    // The percentage is spread over the 750 units beyond the round end, and the end's 40 are
    // added. So 1 becomes about 6, 50 about 52.5 and 100 stays 100; more than 100 is cut off
    // first.
    const float cap = kBarMiddle.origin.x;
    return percent <= 0 ? 0 : ((kBarSize.width - cap) * std::min(percent, 100.f) + cap * 100) / kBarSize.width;
}

// On a plate, which keeps its size however small the icon is.
void putPlatedAmount(Node* icon, const Reward* reward) {
    const RewardID id = reward->getID();
    const float lift = id == RewardID::UnlimitedLives ? -4 : id == RewardID::UnlimitedMultiplier ? 2 : 0;
    // The plate is a child of the icon, so both its scale and its drop are divided by the icon's.
    // At 0.71 the drop becomes 77.5, which is 55 again on the panel.
    Sprite* plate = put(icon, frame("LevelSuccessAlert/GiftNumBG.png"), {0, -kPlateDrop / icon->getScale() + lift},
                        {.scale = 1 / icon->getScale()});
    if (id == RewardID::Coin) {
        put(plate, literal(StringUtil::to_string_with_space(reward->getNum()), kCoins), {0, -3});
        return;
    }
    // Coins have returned above, so the number is read as a time from here on.
    const TimedAmount time = timedAmount(reward->getNum());
    Node* number = literal(time.number, kTime);
    Node* unit = literal(time.unit, kUnit);
    // The lift is nonzero for unlimited lives and the unlimited multiplier alone, so it also
    // serves to choose the row without the extra picture.
    put(plate, lift != 0
                   ? row({{number, -3}, {unit, -3}}, kTimeRow)
                   : row({{number, -1}, {unit, -1}, {frame("LevelSuccessAlert/Unlimited.png"), -4, 3}}, kTimeRow));
}

void putReward(Node* panel, const Reward* reward, float x, bool isAlone) {
    const RewardID id = reward->getID();
    const bool isMultiplier = id == RewardID::UnlimitedMultiplier || id == RewardID::Multiplier;
    // The picture's file is named after the reward: a word for coins, the reward's own ID for
    // unlimited lives, and the display ID for the rest.
    const std::string name = id == RewardID::Coin             ? "Coin"
                             : id == RewardID::UnlimitedLives ? numeral(id)
                                                              : numeral(reward->getDisplayRewardID());
    // Among several rewards each shrinks to 0.85 of its size, a coin for example from 0.71 to
    // about 0.6.
    const float scale = (id == RewardID::Coin ? 0.71f
                         : isMultiplier       ? 0.68f
                                              : 0.44f) *
                        (isAlone ? 1 : kScaleAmongOthers);
    Sprite* icon =
        put(panel, frame("RewardIcon/" + name + ".png"), {x, kRewardY}, {.from = At::Bottom, .scale = scale});
    if (id == RewardID::Coin || reward->isUnlimited()) return putPlatedAmount(icon, reward);
    put(icon, literal(reward->getNumString(), kCount), {id == RewardID::BoosterBomb ? -70 : -30, -120},
        {.from = At::Right, .scale = 1.9f});
}
}

// The header only declares NewUserGiftItemCfg. Here its full type is known, which the RefPtr
// member may need for its release.
NewUserGiftProgressItem::NewUserGiftProgressItem() = default;
NewUserGiftProgressItem::~NewUserGiftProgressItem() = default;

bool NewUserGiftProgressItem::init() {
    gift = gifts()->getCurrentGiftCfg();
    if (!gift || !Node::init()) return false;
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    Node* track = put(this, stretchedPicture("Alert/LevelSuccess/ProgressBG.webp", kTrackMiddle, kSize));

    bar = stretchedBar("Alert/LevelSuccess/ProgressBar.webp", kBarMiddle, kBarSize);
    put(track, bar, {0, 1})->setPercent(calcDisplayPrecent(gifts()->getDisplayPercent()));

    shownCount = gifts()->getLevelNumDisplay();
    // For 3 levels of 10 the text is "3 s 10".
    counter = put(track, digits(std::to_string(shownCount) + " s " + std::to_string(gift->getLevelNum()), kCounter));
    menu = putMenu(track);
    giftButton = putButton(menu, kGift, [this] { detailAction(); });
    return true;
}

void NewUserGiftProgressItem::updateProgress(std::function<void()> done) {
    // Has to come before the count is read below, as it brings the displayed number up to date.
    gifts()->synLevelNum();
    const int before = std::exchange(shownCount, gifts()->getLevelNumDisplay());
    // The callback runs before this method returns, so the caller must be ready for it when it
    // calls.
    if (before == shownCount) return done();
    counter->runAction(CupProgressLabelAction::create(before, shownCount, gift->getLevelNum(), kProgressTime));
    // Here the callback waits for the end of the bar's movement, half a second later.
    bar->runAction(sequence({progressTo(kProgressTime, gifts()->getDisplayPercent()), call(std::move(done))}));
}

Vec2 NewUserGiftProgressItem::getRewardWorldPos() const { return giftButton->toWorld(middleOf(giftButton)); }

void NewUserGiftProgressItem::disableGiftMenu() { menu->setEnabled(false); }

void NewUserGiftProgressItem::hideGiftItem() {
    hideDetailBubble();
    // The button is hidden and not removed, so getRewardWorldPos can still measure it.
    giftButton->setVisible(false);
}

void NewUserGiftProgressItem::detailAction() {
    playButtonSound();
    // A tap during the pop-in makes its sound but changes nothing.
    if (isBubbleBusy) return;
    if (bubble && bubble->isVisible()) return hideDetailBubble();

    if (!bubble) {
        // The gift is set once in init, so one bubble stays right for the life of this node.
        bubble = put(this, createDetailBubble(), kGift.at.get() - Vec2(0, kBubbleDrop), {.anchor = At::Top});
    }
    isBubbleBusy = true;
    popIn(bubble, {.done = [this] { isBubbleBusy = false; }});
}

void NewUserGiftProgressItem::hideDetailBubble() {
    // A hide may come in the middle of the pop-in. The flag is cleared here too, so that later
    // taps do not depend on the pop-in reaching its end.
    isBubbleBusy = false;
    popOut(bubble);
}

Node* NewUserGiftProgressItem::createDetailBubble() const {
    const RefVector<Reward>& rewards = gift->getRewards();
    // Three rewards give 309, and so a panel 521 wide inside a picture 576 wide.
    const float width = kWidthPerReward * rewards.size();
    Node* outer = detailBubblePicture({width + 267, 282});
    Node* panel = put(
        outer, stretchedPicture("Alert/TreasureMysteryAlert/DetailBubble2.webp", {80, 80, 72, 51}, {width + 212, 225}));
    put(outer, frame("LevelSuccessAlert/DetailArrow.png"), {}, {.from = At::Top, .anchor = {0.5f, 0.6f}});

    // Centres the row on the panel: one reward stands at 0, two at -75 and 75, three at -150, 0
    // and 150.
    float x = -kRewardPitch * (static_cast<float>(rewards.size()) - 1) / 2;
    for (const Reward* reward : rewards) {
        putReward(panel, reward, x, rewards.size() == 1);
        x += kRewardPitch;
    }
    return outer;
}
