/*
 * Draws one card of the one-plus-two sale and switches its button between price, locked, claimable
 * and taken. init() puts the picture, the goods and the button, then the label for the given
 * state; later setIsPurchased() and playLockOpenAnimation() can replace that label. statusLabel
 * points at the label in force, whatever its kind. The card makes no decision about buying or
 * claiming: a tap goes to tapCallback, and the owner calls back to change what is shown.
 */
#include "offers/holiday/oneaddtwo/HolidaySaleOneAddTwoPackBase.h"

#include "app/purchase/IAPProduct.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "offers/OfferSkeletons.h"
#include "ui/actions/Entrances.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kFreePicture = "ThanksgivingSale/Pack2.webp";
constexpr const char* kCoins = "ThanksgivingSale/CardFail.webp";
constexpr const char* kButton = "Alert/AlertBG/Button45.webp";
// The coin picture is shrunk by this, and the amount on it is scaled by 1 / 0.65, about 1.54, to
// keep its own size. Its offset is divided likewise: -7 / 0.65 is about -10.8, which comes out as
// -7 on the card.
constexpr float kCoinsScale = 0.65f;
constexpr DigitStyle kAmount{"ThanksgivingSaleCardCoin/CoinNum/"};
constexpr PriceStyle kPrice{.at = {0, 7}, .limit = {.share = 0, .plus = 383}};
constexpr Color3 kTaken{186, 186, 186};

struct Status {
    const char* key;
    Fit size;
    Spot at;
};
constexpr Status kClaimed{"Common.Button.Claimed",
                          Fit(75, (Pt | Es | Ko)(72), (Chinese | Vi)(70), De(67), Id(58), Ja(52)),
                          {0, Fit(7, (Zht | Ja)(4.5f), Th(2))}};
constexpr Status kClaim{"Common.Button.Claim2",
                        Fit(75, Chinese(70), (Ja | Ko)(68), (Vi | Id)(72), Th(78)),
                        {0, Fit(7, (Pt | Es)(10), Ko(8), Tr(5), (Zht | Ja)(4.5f))}};
constexpr Status kFree{
    "Common.FreeOriginMin",
    Fit(75, Cjk(73), Th(80), Tr(68), It(67), Vi(63), De(58)),
    {Fit(-36, (Pt | Es | Zht | Ja | Id)(-46), (Fr | Tr)(-44), (Zh | Ko | Vi)(-43), De(-42), It(-41), Th(-40)),
     Fit(7, (Zh | Ko)(9), (Zht | Ja | Th)(5), Tr(4), Vi(3))}};
constexpr Spot kLockAt{Fit(92.5f, (Pt | Es | Id)(113), Fr(130), (Vi | Tr)(136), (De | It)(137)), -4};
constexpr float kChangeTime = 0.5f;

Node* putStatus(Node* face, const Status& status) {
    return put(face, text(status.key, edged(status.size, {0, 145, 0}, 6, {3, -3})), status.at);
}

}

HolidaySaleOneAddTwoPackBase::HolidaySaleOneAddTwoPackBase() = default;
HolidaySaleOneAddTwoPackBase::~HolidaySaleOneAddTwoPackBase() = default;

bool HolidaySaleOneAddTwoPackBase::init(const Skin& skin, IAPProduct* sold, bool isFreeCard, bool isPurchased,
                                        bool isAvailable) {
    if (!sold) return false;
    product = sold;
    const char* file = isFreeCard ? kFreePicture : skin.paidPicture;
    resources.load({.dropOnly = {file, kCoins, kButton}, .spines = {OfferSkeletons::ValentineLockAni}});
    backgroundSprite = picture(file);
    // initRewards() works out the button's place from this card's height, so the size has to be
    // set first.
    setContentSize(backgroundSprite->getContentSize());
    setOpacityCascading(true);
    put(this, backgroundSprite);
    initRewards(skin);

    // The flags pick at most one of these three labels. A card that is already taken gets none of
    // them, and setIsPurchased() puts its text instead.
    if (isAvailable && isFreeCard) initLabelClaim();
    if (isAvailable && !isFreeCard) statusLabel = PriceTag::attach(buttonSprite, sold, kPrice);
    if (!isAvailable && !isPurchased) initLabelFreeAndLock();
    // Comes last, because it needs the button and replaces the label if the card is taken.
    setIsPurchased(isPurchased);
    return true;
}

void HolidaySaleOneAddTwoPackBase::initRewards(const Skin& skin) {
    Sprite* icon = skin.icon.putOn(backgroundSprite);
    put(icon, digits(skin.amount(product), kAmount), {-19, 20}, {.from = At::Bottom});
    Sprite* coins = put(backgroundSprite, picture(kCoins), {7, -91.5f}, {.scale = kCoinsScale});
    put(coins, digits(product->getRewardCoins(), kAmount), {-7 / kCoinsScale, 0},
        {.from = At::Bottom, .scale = 1 / kCoinsScale});

    Menu* menu = putMenu(backgroundSprite);
    // This is 134 above the lower edge, counted from the middle: a card 600 high has its button at
    // 134 - 300 = -166. The tap reads tapCallback at the moment it happens, so the owner can set
    // it after init().
    buttonItem = putButton(menu, {.picture = kButton, .at = {0, 134 - layoutHeight(this) / 2}}, [this] {
        playButtonSound();
        tell(tapCallback);
    });
    buttonSprite = buttonItem->getSpriteNode();
    // setIsPurchased() colours the background alone. The tint reaches the goods and the button's
    // label only if the nodes on the way pass it on.
    for (Node* part : std::initializer_list<Node*>{backgroundSprite, icon, coins, menu, buttonItem, buttonSprite})
        part->setColorCascading(true);
}

void HolidaySaleOneAddTwoPackBase::initLabelFreeAndLock() {
    statusLabel = putStatus(buttonSprite, kFree);
    lock.putOn(buttonSprite, kLockAt, {.z = 1, .scale = 0.74f});
}

void HolidaySaleOneAddTwoPackBase::initLabelClaim() {
    statusLabel = putStatus(buttonSprite, kClaim);
    reminderNode = put(buttonSprite, MainItemReminderNode::createDefault(), {-37, -21}, {.from = At::TopRight, .z = 2});
}

// The label changes in one direction: true replaces it with the claimed text, while false enables
// and brightens the card but does not bring an earlier label back.
void HolidaySaleOneAddTwoPackBase::setIsPurchased(bool taken) {
    buttonItem->setEnabled(!taken);
    backgroundSprite->setColor(taken ? kTaken : Color3::White);
    if (!taken) return;
    // A card built as taken has no label yet. On a repeated call this removes the claimed text, so
    // that two never lie on each other.
    if (statusLabel) statusLabel->removeFromParent();
    statusLabel = putStatus(buttonSprite, kClaimed);
    if (reminderNode) reminderNode->setVisible(false);
}

void HolidaySaleOneAddTwoPackBase::didUpdateIAPPrice() {
    // The label is a price only on a pack that is still for sale. For a text or null the cast
    // gives null, and nothing is updated.
    if (auto* price = dynamic_cast<PriceTag*>(statusLabel)) price->updatePrices();
}

// Meant for a locked card, which has its label from initLabelFreeAndLock(); without a label the
// fade below would have nothing to run on.
void HolidaySaleOneAddTwoPackBase::playLockOpenAnimation() {
    lock.open();
    // Has to run before initLabelClaim(), which overwrites the pointer. The old label then removes
    // itself after its fade, while the new one appears over the same half second.
    statusLabel->runAction(sequence({fadeOut(kChangeTime), removeSelf()}));
    initLabelClaim();
    fadeInAfter(statusLabel, 0, kChangeTime);
}
