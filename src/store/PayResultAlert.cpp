/*
 * Shows how a purchase ended and, after a success, sends the goods flying. initSuccess() and
 * initFail() meet in initResult(), which builds the alert from one of two verdicts. On leaving,
 * the frame's exit and the flight of the goods overlap. The flags dismissed and collected record
 * the end of each, and AlertBase::didDismiss() is called only when both are set, whichever comes
 * last.
 */
#include "store/PayResultAlert.h"

#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "data/player/rewards/Reward.h"
#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardNode.h"
#include "store/ProductPicture.h"
#include "ui/words/Words.h"

namespace {

// What differs between a success and a failure.
struct Verdict {
    const char* title;
    Fit titleSize;
    const char* mark;
    const char* info;
    Fit infoSize;
    float infoWidth;
    Fit gap;
};
// Languages joined by a bar share a value, and those not named take the first number, 68.
constexpr Fit kInfoSize(68, (Pt | It | Fr | Chinese | Id | De | Th)(63), Vi(61));
constexpr Verdict kSuccess{"Store.Result.Success",
                           Fit(77, Ru(63), Ja(84), (Chinese | Fr | Ko | Th)(100), (Tr | De | Vi)(90)),
                           "CoinStoreAlert/Right.png",
                           "Store.Result.Info",
                           kInfoSize,
                           1000,
                           Fit(20, Chinese(-2), Ja(-11), (De | Vi | Th)(5), Fr(3))};
// Its infoSize builds on kInfoSize and gives only Ja and Th values of their own.
constexpr Verdict kFailure{"Store.Result.Fail",
                           Fit(83, (Chinese | Fr | Ko | Th)(100), (Pt | De)(88), Tr(80), Ja(62), (Vi | Id)(78)),
                           "CoinStoreAlert/Fail.png",
                           "Store.Result.Info2",
                           Fit(kInfoSize, Ja(63), Th(68)),
                           720,
                           20};

constexpr Frame frameOf(const Verdict& verdict) {
    return {
        .background = {"Alert/AlertBG/AlertBG8.webp", {0, -26.5f}},
        .title = {.key = verdict.title, .size = verdict.titleSize, .at = {-12, 566}, .raise = Fit(0, Zht(-3), Th(4))},
        .closeButton = {.at = {566.5f, 485}},
        .block = Frame::kNoBlock,
        .zOrder = 2010,
    };
}

constexpr Button kOK{.picture = "Alert/AlertBG/Button1.webp",
                     .at = {6.5f, -571.5f},
                     .key = "Common.OK",
                     .style = edged(Fit(110, Zh(96)), {0, 145, 0}, 5, {4, -4}),
                     .captionAt = {0, 6}};
constexpr TextStyle kInfo{.color = {213, 115, 61}, .shadow = {Color4::White, {2, -2}}, .align = TextHAlignment::Left};
constexpr Spot kPanelAt{0, -320};

constexpr float kGoodsStep = 180;
constexpr int kGoodsZOrder = 100;
// For the last stars to fade.
constexpr float kAfterglow = 1;

}

PayResultAlert::PayResultAlert() = default;
PayResultAlert::~PayResultAlert() = default;

bool PayResultAlert::initSuccess(IAPTransaction* granted) {
    // Stored before initResult(), which hands it on to the product's picture. A null transaction
    // fails in the next line, before its product is asked for.
    transaction = granted;
    return granted && initResult(granted->getProduct());
}

bool PayResultAlert::initFail(IAPProduct* refused) { return initResult(refused); }

bool PayResultAlert::initResult(IAPProduct* shown) {
    // Has to be set before loadResources() runs, which reads the product's ID.
    product = shown;
    if (!product || !initFrame(frameOf(isSuccess() ? kSuccess : kFailure))) return false;
    disableTouchOutBlockClose();
    addCloseButton(kOK);
    addVerdict();
    putProductPicture(container, product, transaction);
    return true;
}

void PayResultAlert::loadResources() {
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert"}, .armatures = {UIAnimationID::RewardStarsExplode}});
    loadProductPicture(resources, product->getID());
}

void PayResultAlert::addVerdict() {
    const Verdict& verdict = isSuccess() ? kSuccess : kFailure;
    Sprite* plate = frame("CoinStoreLight/ResultBG.png");
    Node* panel = put(container, group(), kPanelAt, {.z = 1});
    // The plate is drawn enlarged, so the panel takes the enlarged size too. Otherwise its bottom
    // edge, from which the row below is placed, would not match the picture.
    panel->setContentSize(plate->getContentSize() * kEnlargedLight.get());
    put(panel, plate, {}, {.scale = kEnlargedLight.get()});

    LabelExt* info = text(verdict.info, kInfo.sized(verdict.infoSize).wrapped(verdict.infoWidth, -10));
    put(panel, row({{frame(verdict.mark), 133}, {info, 136}}, {.gap = 2 * verdict.gap.get()}), {},
        {.from = At::Bottom});
}

void PayResultAlert::close() {
    // A tap while the alert is still sliding is ignored, so that it cannot be sent away twice.
    if (isMoving()) return;
    leave(isSuccess() ? Bar::ShownAfter : Bar::Untouched);
}

// The dialog that comes back is there by now, and with it the counter that the coins fly to.
void PayResultAlert::playExit() {
    // After a failure, or for a product without a configuration, there is nothing to fly.
    // collected is then set at once, and didDismiss() can finish without waiting.
    if (isSuccess() && product->getProductCfg()) {
        flyGoods();
    } else {
        collected = true;
    }
}

void PayResultAlert::flyGoods() {
    RefVector<Reward> goods = product->getProductCfg()->getRewards();
    // A coupon's extra reward joins the end of the row and flies with the rest.
    if (Reward* extra = transaction->getExtraCouponReward()) goods.append(extra);

    RefVector<RewardNode> nodes;
    // Centres the row about 0: three goods start at -180 * 2 / 2 = -180 and stand at -180, 0 and
    // 180, while a single one stands at 0.
    float x = -kGoodsStep * (static_cast<float>(goods.size()) - 1) / 2;
    for (Reward* reward : goods) {
        // The goods are children of the alert and not of container, because didDismiss() hides
        // container while they may still be in the air.
        RewardNode* node = put(this, RewardNode::create(reward, transaction->getQuantity(), true), {x, 0},
                               {.z = kGoodsZOrder, .scale = DeviceUtil::getMapButtonScaleForPad()});
        nodes.append(node);
        x += kGoodsStep;
    }
    const float time = flyRewards(this, nodes, kFromStore);
    // The alert has to outlive the flight by kAfterglow, since goods and stars are still on show
    // until then.
    runAfter(this, time + kAfterglow, [this] { finishCollect(); });
}

void PayResultAlert::didDismiss() {
    dismissed = true;
    // A frame that has slid out is put back in the middle, where the goods may still be flying.
    container->setVisible(false);
    // If the goods are still flying, the alert stays with its touch turned off, and
    // finishCollect() completes the dismissal later.
    collected ? AlertBase::didDismiss() : disableTouch();
}

// The other half of didDismiss(): when the goods are done before the frame has gone, only the flag
// is set here and didDismiss() does the rest.
void PayResultAlert::finishCollect() {
    collected = true;
    if (dismissed) AlertBase::didDismiss();
}
