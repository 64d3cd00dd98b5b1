/*
 * Counts down to the store's free refresh and shows either its price or the free label on the
 * button. init builds the nodes first, since updatePriceLabel and updateTime use them unchecked.
 * updateTime reads the online clock and the store's cool time, then keeps itself ticking while
 * time is left. A press is only passed to refreshCallback; this node neither charges nor changes
 * the store.
 */
#include "merge/store/MergeStoreRefreshNode.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "framework/core/time/QNDateOnline.h"
#include "merge/model/MergeData.h"
#include "merge/model/store/MergeStoreData.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/time/ClockText.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

using quarn2d::QNDateOnline;

namespace {
constexpr TextStyle kTitle{.size = Fit(50, Ru(38), Chinese(59), De(40), Fr(43), Ko(42), (Vi | Tr)(45), Th(63), Id(44)),
                           .color = {172, 76, 59},
                           .shadow = {Color4::White, {2, -2}}};
constexpr Spot kTitleAt{Fit(-345, Ru(-353), Zh(-318), Zht(-330), (De | Ko | Vi | Tr)(-350), Fr(-349), Id(-351)),
                        Fit(3, (Zht | Ja)(0), Vi(1))};

constexpr DigitStyle kTime{"MergeShop/RefreshTimeNum/", 0, 10};
constexpr Spot kTimeAt{53, 0};
constexpr const char* kUnknownTime = "--s--s--";
constexpr Spot kClockAt{-119, 0.5f};
constexpr float kClockScale = 0.8f;
constexpr UISpineAnimationID kTicking{75};

constexpr Button kRefresh{.picture = "Merge/AlertBG/Button33.webp", .at = {369.5f, 1.5f}};
constexpr Spot kRefreshIconAt{-88.5f, -1};
constexpr Spot kCoinAt{-4.5f, 1};
constexpr float kCoinScale = 0.64705884f;
constexpr DigitStyle kPrice{"MergeShop/RefreshCoinNum/", 0, 10};
constexpr Spot kPriceAt{39, 1};
constexpr TextStyle kFree = edged(Fit(54, Th(58), Tr(52)), {0, 114, 180}, 3.5f, {3.5f, -3.5f});
// From the button's left edge.
constexpr Spot kFreeAt{200, 5};
constexpr float kFreeWidth = 172;

// Read anew at each call. Callers allow for a result below zero.
double secondsLeft() { return MergeData::current()->getStoreData()->getRefreshCoolTime(); }
}

bool MergeStoreRefreshNode::init() {
    if (!Sprite::init()) return false;
    setSpriteFrame("MergeShop/RefreshBG.png");
    put(this, text("MergeShop.Refresh", kTitle), kTitleAt);
    addButton();
    timeLabel = put(this, digits("", kTime), kTimeAt);
    // Shares its spot with the clock; showClock lets one of the two be seen.
    noNetwork = put(this, ::frame("MergeShop/NoNet.png"), kClockAt);
    clock = putLooping(this, SharedSkeletons::TreasureCountdownAni, kTicking, kClockAt, {.scale = kClockScale});
    updatePriceLabel();
    updateTime();
    return true;
}

void MergeStoreRefreshNode::addButton() {
    // The contents hang on the button's sprite rather than on this bar, so they follow its
    // position and scale.
    Node* face = putButton(putMenu(this), kRefresh, [this] { tell(refreshCallback); })->getSpriteNode();
    put(face, ::frame("MergeShop/RefreshIcon.png"), kRefreshIconAt);
    // Coin and number share a parent, so that one call hides both.
    priceGroup = put(face, group());
    put(priceGroup, ::frame("CoinStoreAlert/Coin.png"), kCoinAt, {.scale = kCoinScale});
    put(priceGroup, digits(MergeStoreData::kStoreRefreshPrice, kPrice), kPriceAt, {.anchor = At::Left});
    freeLabel = put(face, text("Common.FreeOriginMin", kFree), kFreeAt, {.from = At::Left});
    shrinkTo(freeLabel, kFreeWidth);
}

void MergeStoreRefreshNode::updatePriceLabel() {
    // Until the online time is known the price is shown, even if the cool time reads 0. With the
    // time known, 5 seconds left still shows the price and 0 shows the free label.
    const bool isFree = QNDateOnline::isUpdated() && secondsLeft() <= 0;
    freeLabel->setVisible(isFree);
    priceGroup->setVisible(!isFree);
}

void MergeStoreRefreshNode::updateTime(float) {
    const bool hasTime = QNDateOnline::isUpdated();
    // The exchange stands last so that the flag is set only when a request is really sent. If
    // another update is already running, the flag stays false and a later call may still ask.
    if (!hasTime && !QNDateOnline::isUpdating() && !std::exchange(hasAskedForTime, true))
        QNDateOnline::updateServerTime(kServerTimeout);

    const double left = hasTime ? std::max(secondsLeft(), 0.0) : 0;
    // The fraction is cut off: 59.9 seconds show as 59. In the last second the text is already at
    // zero while the button still shows the price.
    timeLabel->setString(hasTime ? clockText(static_cast<int>(left)) : kUnknownTime);
    // While time is left the label isn't touched. After a new countdown begins, updatePriceLabel
    // must be called as well to bring the price back.
    if (left <= 0) updatePriceLabel();
    showClock(hasTime);
    // Without the online time left is 0, so the ticks stop too; another call to updateTime is
    // needed to start them.
    tickWhile(this, left > 0, &MergeStoreRefreshNode::updateTime);
}

void MergeStoreRefreshNode::showClock(bool hasTime) {
    if (clock) clock->setVisible(hasTime);
    noNetwork->setVisible(!hasTime);
}
