/*
 * Shows the piggy bank with its coins and price, and sells it when the bank allows. The picture,
 * button and hint are chosen from the bank's state while the dialog is built and are not chosen
 * again later. Once it is on screen, didShow starts the count in the coin bubble, which passes
 * each number on to the progress bar. A tap on the button leads to the purchase or, if there are
 * too few coins, to an explaining bubble. A granted purchase creates the opening dialog, hands the
 * purchase flow to it, tells the listener and dismisses this one.
 */
#include "store/piggy/PiggyBankAlert.h"

#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "engine/render/SpriteFrameCache.h"
#include "framework/core/QNRandom.h"
#include "offers/OfferParts.h"
#include "store/PurchaseFlow.h"
#include "store/StoreSkeletons.h"
#include "store/piggy/PiggyBankCoinBubble.h"
#include "store/piggy/PiggyBankHelp.h"
#include "store/piggy/PiggyBankOpenAlert.h"
#include "store/piggy/PiggyBankProgressItem.h"
#include "store/piggy/PiggyPicture.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

using quarn2d::QNRandom;

namespace {

constexpr Frame kFrame{.background = {"PiggyBank/AlertBG/AlertBG19.webp", {1.5f, -9}},
                       .offset = {0, -10},
                       .scale = DeviceUtil::getPlayOnScaleForPad,
                       .block = {.shift = -33, .extra = 46}};
constexpr Button kClose{.frame = "PiggyBankAlert/Close.png", .box = kCloseBox, .at = {1001, 455.5f}};
constexpr Button kHelp{.frame = "PiggyBankAlert/Help.png", .box = kCloseBox, .at = {-1013, 459}};
// From left to right along the arch. Lit and dark alternate by index, so neighbours on the screen
// have to be neighbours here.
constexpr Vec2 kBulbs[] = {{-901.5f, 542}, {-718, 662.5f}, {-520.5f, 717}, {-322, 744.5f}, {-97.5f, 756},
                           {122, 756.5f},  {340.5f, 743},  {553, 711.5f},  {736.5f, 645},  {897, 541.5f}};
constexpr const char* kLitBulb = "PiggyBankAlert/Light.png";
constexpr const char* kDarkBulb = "PiggyBankAlert/Dark.png";

struct Purchase {
    const char* picture;
    PriceStyle price;
};
constexpr Purchase kPossible{"PiggyBank/AlertBG/Button11.webp",
                             {.at = {0, 28}, .former = {.font = kFormerPriceFont, .at = {0, -47}}}};
// Differs from kPossible in its picture, its gray fonts and the colour of the strike, but keeps
// the positions, so that the price stands in the same place in both states.
constexpr Purchase kNotYet{
    "PiggyBank/AlertBG/Button14.webp",
    {.font = "BMFont/StorePriceGrayFont.fnt",
     .at = {0, 28},
     .former = {.font = "BMFont/StorePriceDeleteGrayFont.fnt", .at = {0, -47}, .strike = {101, 98, 94}}}};

struct Places {
    Vec2 light;
    Vec2 piggy;
    // Between its feet.
    Vec2 anchor;
    Vec2 bubble;
};
constexpr Places kOfSmallPiggies{{1, -65}, {-63.8f, -296.4f}, {0.39f, 0.11f}, {-416.5f, 200}};
constexpr Places kOfLargePiggy{{20, -46.5f}, {-53.3f, -285.8f}, {0.38f, 0.11f}, {-456.5f, 200}};
constexpr UISpineAnimationID kLightShow{141};

constexpr Vec2 kTagAt(658, 407);
constexpr DiscountStyle kDiscount{
    .ink = edged(0, {0, 112, 183}, 4, {2, -2}),
    .percent = {88, {0.5f, -18.5f}},
    .word = {62, {-2, -93}},
    .chinese = {.at = {0, -54}, .size = 108, .wordSize = Fit(95, Zht(98)), .y = 18, .wordY = Fit(18, Zht(15))},
};

constexpr TextStyle kTitle{
    .size = Fit(127, Pt(99), Zh(111), (Zht | Fr | It | De | Ko)(117), Ja(120), Vi(108), Th(123), Id(124)),
    .gradient = {{255, 253, 67}, {255, 186, 0}},
    .outline = {{198, 20, 129}, 5},
    .shadow = {{165, 10, 105}, {0, -6}}};
constexpr Fit kTitleY(601.5f, Pt(593), (Fr | Ko)(600), (Zht | Vi)(595), Ja(593.5f), Th(604), Id(598));

constexpr TextStyle kHint{.outline = {{88, 0, 122}, 5}};
// The key is a text that may take the bank's least number of coins; the rest fits it to the
// language, as translations differ much in length.
struct Hint {
    const char* key;
    Fit size;
    Fit y;
    Fit width;
};
constexpr Hint kFull{
    "PiggyBank.Alert.Hint.Full",
    Fit(56, Ru(53), (Pt | Ja)(47), (Es | Tr)(55), Chinese(62), De(50), (It | Ko)(52), (Fr | Id)(54), Vi(49), Th(59)),
    Fit(350, (Ru | Pt | It)(353), (Es | De)(352), Zh(351), Vi(343)), Fit(1008, Ko(888))};
constexpr Hint kNotEnough{"PiggyBank.Alert.Hint.NotEnough", Fit(56, De(53), Ja(47), (Ko | Vi)(50)),
                          Fit(356, (Ja | Ko)(351), Vi(348), Id(354)), 1008};
constexpr Hint kNotFull{"PiggyBank.Alert.Hint.NotFull",
                        Fit(56, (Ru | Zht | De | Ko)(52), (Pt | Zh)(50), (Fr | Tr | Id)(51), Ja(49), Vi(48), Th(60)),
                        Fit(350, (Ru | Es | Zh | It)(351), (Pt | De)(349), (Zht | Ko)(346), Ja(345), Tr(352)),
                        Fit(1008, Zh(838), Zht(938), Ko(888))};

constexpr const char* kBubble = "PiggyBank/PiggyBankAlert/Bubble.webp";
constexpr TextStyle kBubbleText{.size = Fit(46, Zh(48), Zht(49), (Ja | Ko)(44)), .color = {195, 99, 37}, .wrap = 636};

// The heaps of coins on both sides of the piggy, over which stars twinkle.
struct Heap {
    Vec2 middle;
    Vec2 reach;
};
constexpr Heap kHeaps[] = {{{-360, -150}, {86, 80}}, {{368, -166}, {58, 77}}};

PiggyBankData* bank() { return DataManager::currentUser()->getPiggyBankData(); }

// Grows and fades in for the time of rise, then shrinks and fades out for the rest of life. As
// rise is at most 0.5 and life at least 0.6, the second part keeps at least 0.1 seconds. With a
// life of 0.8 and a rise of 0.3 it lasts 0.5. The turn runs beside it for the whole life, and the
// star removes itself at the end.
void twinkle(Node* star) {
    const float scale = QNRandom::randomFloatBetween(0.7f, 1.2f);
    const float growth = QNRandom::randomFloatBetween(0.3f, 0.5f);
    const float rise = QNRandom::randomFloatBetween(0.3f, 0.5f);
    const float life = QNRandom::randomFloatBetween(0.6f, 1);
    star->setScale(scale);
    star->setOpacity(0);
    star->runAction(sequence({spawn({scaleTo(rise, scale + growth), fadeIn(rise)}),
                              spawn({scaleTo(life - rise, scale), fadeOut(life - rise)}), removeSelf()}));
    star->runAction(rotateTo(life, QNRandom::randomFloat(360)));
}

}

PiggyBankAlert::PiggyBankAlert() = default;
PiggyBankAlert::~PiggyBankAlert() = default;

bool PiggyBankAlert::init() {
    if (!initFrame(kFrame)) return false;
    // Fetched before the button and the tag are added, since both use it. It may be null: the tag
    // then carries no discount, and a tap on the button buys nothing.
    product = bank()->getCurrentPiggyBankProduct();
    addCloseButton(kClose);
    addButton(kHelp, [this] { helpAction(); });
    addBulbs();
    progressItem = put(container, PiggyBankProgressItem::create(), {15, -514.5f});
    addPurchaseButton();
    addPiggy();
    addDiscountTag();
    addTexts();
    showStarForCoinsAroundPiggy();
    return true;
}

void PiggyBankAlert::loadResources() {
    resources.load({.sheets = {"PiggyBank/PiggyBankAlert/PiggyBankAlert", "PiggyBank/PiggyBankCommon/PiggyBankCommon",
                               "Common/Complete"},
                    .dropOnly = {"PiggyBank/PiggyBankAlert/Progress.webp", kBubble},
                    .spines = {StoreSkeletons::PiggyBankHelpAni, StoreSkeletons::PiggyBankLight}});
}

void PiggyBankAlert::addBulbs() {
    // All are made lit; the call right after the loop brings in the alternating pattern, so it is
    // there before the first half second has passed.
    for (const Vec2& place : kBulbs) bulbs.push_back(put(container, frame(kLitBulb), place));
    showBulbsAction();
    runAction(repeatForever(sequence({delay(0.5f), call([this] { showBulbsAction(); })})));
}

void PiggyBankAlert::showBulbsAction() {
    // The member flips once a call and the local copy once a bulb. If the member becomes true,
    // bulbs 0, 2 and 4 are lit and 1, 3 and 5 dark, and the next call swaps them. A bulb whose
    // picture is not found keeps the one it has.
    evenBulbsAreLit = !evenBulbsAreLit;
    bool isLit = evenBulbsAreLit;
    for (Sprite* bulb : bulbs) {
        if (SpriteFrame* picture = SpriteFrameCache::find(isLit ? kLitBulb : kDarkBulb)) bulb->setSpriteFrame(picture);
        isLit = !isLit;
    }
}

void PiggyBankAlert::addPurchaseButton() {
    // Even the gray button takes taps, as purchaseAction answers them with the reason why nothing
    // can be bought yet.
    const Purchase& purchase = bank()->canPurchasePiggyBank() ? kPossible : kNotYet;
    MainSpriteItem* button =
        addButton({.picture = purchase.picture, .at = {-1, -675.5f}}, [this] { purchaseAction(); });
    purchaseItem = button;
    PriceTag* price = PriceTag::attach(button->getSpriteNode(), product, purchase.price);
    // Ties the dialog to purchases of piggy bank products: a granted one goes on to showPurchase,
    // and changed prices are written into the tag that was just made.
    purchases = PurchaseFlow::attach(this, {.sells = {&IAPProductCfg::isPiggyBank},
                                            .granted = [this](IAPTransaction* bought) { showPurchase(bought); },
                                            .claims = PurchaseFlow::Claims::OwnAndUnknown,
                                            .pricesChanged = [price] { price->updatePrices(); }});
}

void PiggyBankAlert::addPiggy() {
    const int stage = bank()->getPiggyStage();
    // Only the last stage has places of its own; the earlier ones share theirs. The light is added
    // before the piggy so that it shines behind it.
    const Places& places = stage == PiggyBankItemConfig::kLastStage ? kOfLargePiggy : kOfSmallPiggies;
    if (bank()->canPurchasePiggyBank()) putLooping(container, StoreSkeletons::PiggyBankLight, kLightShow, places.light);
    piggy =
        put(container, piggyPicture(stage, bank()->isFull()), places.piggy, {.anchor = places.anchor, .scale = 0.85f});
    // Begins with the number this dialog showed last and not with the present one, which leaves
    // didShow something to count up.
    coinBubble =
        put(container,
            PiggyBankCoinBubble::create(PiggyBankCoinBubble::PiggyBankCoinBubbleType::Bank,
                                        bank()->getCollectedNumDisplayAlert(), bank()->getCurrentCollectMaxNum()),
            places.bubble);
    coinBubble->forceDisplayCoinsWhenFull();
}

void PiggyBankAlert::addDiscountTag() {
    // Hangs by its top, so that it swings like a label on a string when playEntrance turns it.
    discountTag = put(container, frame("PiggyBankAlert/DiscountBG.png"), kTagAt, {.anchor = At::Top});
    if (product) putDiscount(discountTag, product->getProductCfg()->getDiscount(), kDiscount);
    put(container, frame("PiggyBankAlert/Edge.png"), {633, 459.5f})->setOpacity(120);
}

void PiggyBankAlert::addTexts() {
    put(container, text("PiggyBank.Title", kTitle.wrapped(layoutWindow().width)), {0, kTitleY});
    // Full has to be asked first: a full bank that can be bought would otherwise get the hint for
    // one that still has room. All three texts are given the same least number.
    const Hint& hint = bank()->isFull() ? kFull : bank()->canPurchasePiggyBank() ? kNotFull : kNotEnough;
    put(container, text(hint.key, bank()->getCurrentCollectMinNum(), kHint.sized(hint.size).wrapped(hint.width, -10)),
        {0, hint.y});
}

void PiggyBankAlert::playEntrance() {
    // Taken from the constant and not from the tag's present position, so that an entrance that is
    // played again, or was cut short, still ends in the right place.
    const Vec2 rest = pointIn(container, kTagAt);
    discountTag->stopAllActions();
    discountTag->setPosition(rest + fitted(0, 173));
    discountTag->setRotation(25);
    discountTag->setOpacity(0);
    // The tag drops 173 units in 0.26 seconds but swings for 0.36 + 0.3 + 0.34 = 1 second, from 25
    // degrees over -5 and 3 to 0, so it is still swaying after it has arrived.
    discountTag->runAction(spawn({
        sineInOut(moveTo(0.26f, rest)),
        sequence({sineInOut(rotateTo(0.36f, -5)), sineInOut(rotateTo(0.3f, 3)), sineInOut(rotateTo(0.34f, 0))}),
        fadeIn(0.16f),
    }));
}

void PiggyBankAlert::didShow() {
    if (bank()->canPurchasePiggyBank()) {
        playPiggyJumpAnim();
        playBuyItemAnim();
    }
    // The callback has to be set before the count starts, or the progress bar could miss the first
    // numbers.
    coinBubble->coinsChangedCallback = [this](int coins) { progressItem->setDisplayNum(coins); };
    coinBubble->startUpdateCoins(bank()->getCollectedNum());
    // Marks the coins as seen by this dialog. It comes after the bubble has received both its
    // starting number and its goal; done earlier, there would be no difference to count.
    bank()->synCollectedNumAlert();
    AlertTouchBase::didShow();
}

void PiggyBankAlert::playPiggyJumpAnim() {
    // Keeps the resting position from before the first hop and measures every hop from it, so the
    // repeated jumps cannot make the piggy drift. An empty offset means back at rest. The hops
    // take 1.03 seconds, and the pause of 3 follows.
    const auto hop = [rest = piggy->getPosition()](float time, const Vec2& to, float degrees) {
        return sineInOut(spawn({moveTo(time, rest + fitted(to)), rotateTo(time, degrees)}));
    };
    piggy->runAction(repeatForever(
        sequence({hop(0.13f, {0, 34}, 0), hop(0.13f, {-3, 6.5f}, -2), hop(0.14f, {0, 34}, 0), hop(0.13f, {1.6f, -3}, 2),
                  hop(0.17f, {0, 34}, 0), hop(0.1f, {}, 0), hop(0.1f, {0, 10.7f}, 0), hop(0.13f, {}, 0), delay(3)})));
}

void PiggyBankAlert::playBuyItemAnim() {
    // A beat of 0.66 + 0.84 = 1.5 seconds that ends at scale 1, where the next one begins.
    purchaseItem->runAction(repeatForever(sequence({sineOut(scaleTo(0.66f, 1.05f)), sineInOut(scaleTo(0.84f, 1))})));
}

void PiggyBankAlert::showStarForCoinsAroundPiggy() {
    for (const Heap& heap : kHeaps) {
        // Each heap gets one to three stars at random places.
        for (int left = QNRandom::randomIntBetween(1, 3); left > 0; --left) {
            twinkle(put(container, frame("PiggyBankAlert/Star.png"),
                        {QNRandom::randomFloatRange(heap.middle.x, heap.reach.x),
                         QNRandom::randomFloatRange(heap.middle.y, heap.reach.y)}));
        }
    }
    // Calls itself again after 3 seconds or a little more. A star lives for one second at most, so
    // a round is gone before the next appears.
    runAfter(this, 3 + QNRandom::randomFloat(0.5f), [this] { showStarForCoinsAroundPiggy(); });
}

void PiggyBankAlert::helpAction() {
    playButtonSound();
    // Made on the first request and kept, so later requests only show it again.
    if (!help) addChild(help = PiggyBankHelp::create());
    help->show();
}

// The help is asked first; the dialog handles the key only if the help has not taken it.
bool PiggyBankAlert::onKeyBackAction() { return HelpOverlay::takesBackKey(help) || AlertTouchBase::onKeyBackAction(); }

bool PiggyBankAlert::onTouchBegan(Touch* touch, Event* event) {
    // A touch that reaches the dialog puts the explaining bubble away, and is then handled as
    // usual.
    popOut(notEnoughBubble);
    return AlertTouchBase::onTouchBegan(touch, event);
}

void PiggyBankAlert::purchaseAction() {
    playButtonSound();
    // Works as a switch while there are too few coins: the first tap shows the bubble, and a tap
    // while it is visible hides it. The purchase is never reached from this branch.
    if (!bank()->canPurchasePiggyBank())
        return notEnoughBubble && notEnoughBubble->isVisible() ? popOut(notEnoughBubble) : showNotEnoughBubble();
    if (product) PurchaseFlow::buy(product, TAPayScene::PiggyBank);
}

void PiggyBankAlert::showNotEnoughBubble() {
    if (!notEnoughBubble) {
        // Placed one layer above the menu, so that the purchase button cannot cover it. The arrow
        // stands at the group's origin, and the balloon and its text are placed upwards from
        // there. The group is built once and then only popped in and out.
        notEnoughBubble = put(container, group(), {0.8f, -588.2f}, {.z = menu->getZOrder() + 1});
        put(notEnoughBubble, stretchedPicture(kBubble, {60, 58, 29, 14}, {700, 250}), {-0.8f, 139.2f});
        put(notEnoughBubble, frame("PiggyBankAlert/Arrow.png"), {}, {.anchor = {0.48f, 0.2f}});
        put(notEnoughBubble, text(kNotEnough.key, bank()->getCurrentCollectMinNum(), kBubbleText),
            {-0.8f, Fit(148.2f, Chinese(142.2f))});
    }
    popIn(notEnoughBubble);
}

void PiggyBankAlert::showPurchase(IAPTransaction* transaction) {
    PiggyBankOpenAlert* opening = PiggyBankOpenAlert::create(transaction);
    // The opening takes over the purchase flow while this dialog is still there, as the dismissal
    // follows right after.
    purchases->handOver(opening);
    dismissWithPurchase(opening);
}

void PiggyBankAlert::dismissWithPurchase(PiggyBankOpenAlert* opening) {
    // The listener has to hear of the opening before the dismissal begins. MainTaskPiggyBankAlert
    // uses this moment to release this dialog and to wait for the opening instead.
    tell(willDismissWithPurchaseCallback, this, opening);
    dismiss();
}
