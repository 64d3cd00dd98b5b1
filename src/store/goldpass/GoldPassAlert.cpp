/*
 * Sells the gold pass: the dialog lists its benefits, the days left of a running pass, the total
 * of coins and the price. init loads the sheets before the frame and the parts that draw from
 * them. Buying goes through a PurchaseFlow attached to the dialog, which calls back when a pass is
 * granted or prices change. A granted pass is handed to GoldPassClaimAlert, and this dialog goes
 * away.
 */
#include "store/goldpass/GoldPassAlert.h"

#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/offers/GoldPassData.h"
#include "data/player/UserData.h"
#include "store/PurchaseFlow.h"
#include "store/goldpass/GoldPassClaimAlert.h"
#include "store/goldpass/GoldPassParts.h"
#include "ui/util/StringUtil.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {

// The frame brings no touch block of its own; init adds one by hand, with a shape that suits the
// close button.
constexpr Frame kFrame{.background = {"GoldPass/AlertBG/AlertBG25.webp", {61, 12.5f}},
                       .scale = DeviceUtil::getPlayOnScaleForPad,
                       .block = Frame::kNoBlock};
constexpr const char* kLight = "GoldPass/Light.webp";
constexpr Button kClose{.frame = "GoldPassAlert/Close.png", .box = kCloseBox, .at = {1077.5f, 497}};
constexpr Button kBuy{.picture = "Alert/AlertBG/Button19.webp", .at = {407, -445}};
constexpr PriceStyle kPrice{.at = {0, 10}, .scale = 1.2f, .scaling = PriceStyle::Scaling::UpToLimit};

constexpr TextStyle kTitle{.size = Fit(136, Ru(112), Cjk(126), Vi(123), Th(142)),
                           .gradient = {{254, 255, 197}, {255, 239, 66}},
                           .outline = {{186, 93, 1}, 7}};
constexpr Spot kTitleAt{420, Fit(535, (Ru | Zht | Ja)(532), Vi(523), Tr(530))};
constexpr GoldPassBenefits kBenefits{
    Fit(73, (Es | Zht | Ja | Ko | Vi)(70), Th(75)), 7, {420, Fit(339, (Zht | Ja)(333))}, {422, 203}, 275};
constexpr TextStyle kTotal{.size = Fit(56, (Pt | De | It | Fr | Vi)(53), (Cjk | Id)(54), Th(60)),
                           .color = {195, 119, 0},
                           .shadow = {{255, 247, 141}, {0, -4}},
                           .wrap = Fit(1050, Ru(900), Vi(930))};
constexpr Spot kTotalAt{420, Fit(-248, (Zht | Ja)(-252), Vi(-250))};
// Languages whose sentence names the days before the coins.
constexpr Languages kDaysFirst = Cjk | Tr;

GoldPassData* pass() { return DataManager::currentUser()->getGoldPassData(); }

}

bool GoldPassAlert::init() {
    resources.load({.sheets = {"GoldPass/GoldPassAlert", "GoldPass/GoldPassCommon"}, .dropOnly = {kLight}});
    if (!initFrame(kFrame)) return false;
    put(container, picture(kLight, kEnlarged), {19, 9}, {.z = -1, .scale = 2});
    addCloseButton(kClose);
    put(container, text("GoldPass.Title", kTitle), kTitleAt);
    kBenefits.putOn(container, GoldPassLook::Alert);
    put(container, GoldPassRemainNode::createIfRunning(GoldPassLook::Alert), {-646.5f, -442.5f});
    put(container, GoldPassTimeNode::create(GoldPassData::kDaysPerGoldPass), {-884.5f, 526});
    addTotal();
    addBuyButton();

    // It reaches under the close button, which stands out.
    const Rect box = container->getBoundingBox();
    // The origin moves by 45 and the width stays, so the block ends 45 beyond the box on the
    // right. At the top it ends 10 + 15 = 25 beyond it.
    addTouchBlock(box.origin.x + fitted(45), box.origin.y + fitted(10), box.size.width, box.size.height + fitted(15));
    return true;
}

// The text has one place for each number, and the loop fills them in order of appearance. By
// default the coins come first and then the days; for kDaysFirst the array is turned round to
// match the translation.
void GoldPassAlert::addTotal() {
    std::array numbers{pass()->getProductCoinNumTotal(), GoldPassData::kDaysPerGoldPass};
    if (speaks(kDaysFirst)) std::ranges::reverse(numbers);
    std::string line = uiText("GoldPass.Total");
    for (int number : numbers) line = StringUtil::replaceLocalizedStringNum(line, number);
    LabelExt* total = put(container, literal(line, kTotal), kTotalAt);
    // The coin covers the "#" of the sentence, so a translation needs that sign where the coin
    // belongs. The label must already be in the container, because the letter's position is taken
    // in world space and converted back.
    put(container, frame("GoldPassCommon/Coin.png"), {}, {.scale = 0.72f})
        ->setPosition(container->toNode(StringUtil::getLetterWorldPos(total, "#")));
}

void GoldPassAlert::addBuyButton() {
    // Held by a RefPtr that the button's callback copies, so the product lives as long as the
    // button may be tapped. Without a product a tap makes its sound and buys nothing.
    const RefPtr product = pass()->getGoldPassProduct();
    MainSpriteItem* buy = addButton(kBuy, [product] {
        playButtonSound();
        if (product) PurchaseFlow::buy(product, TAPayScene::GoldPass);
    });
    PriceTag* price = PriceTag::attach(buy->getSpriteNode(), product, kPrice);
    // Limits the flow to gold pass products. The price tag sits on the button of this dialog and
    // is refreshed when prices change.
    purchases = PurchaseFlow::attach(this, {.sells = {&IAPProductCfg::isGoldPass},
                                            .granted = [this](IAPTransaction* bought) { showPurchase(bought); },
                                            .pricesChanged = [price] { price->updatePrices(); }});
}

void GoldPassAlert::showPurchase(IAPTransaction* transaction) {
    // The claim dialog is handed over before this one goes. dismiss() is called and not close(),
    // which would ask for the bar to be shown; the claim dialog decides about the bar in its own
    // close().
    purchases->handOver(GoldPassClaimAlert::createPurchase(transaction));
    dismiss();
}
