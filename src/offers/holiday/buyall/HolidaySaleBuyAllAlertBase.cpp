/*
 * Builds a dialog of three packs and a buy-all button from a skin. The skin's holiday picks the
 * offer, either the Lunar New Year one or the rotating sale, and products, prices and completion
 * are then read from it through onSale.
 */
#include "offers/holiday/buyall/HolidaySaleBuyAllAlertBase.h"

#include "app/purchase/IAPProduct.h"
#include "data/DataManager.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/player/UserData.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kBand = "Alert/AlertBG/ButtonMask1.webp";
constexpr TextStyle kCaption{
    .size = Fit(60, (Chinese | Ja)(58), (Fr | Ru)(50), It(48), (De | Vi)(53), (Es | Ko | Pt)(49), Tr(45), Id(46)),
    .outline = {{158, 10, 9}, 4}};
constexpr TextStyle kDiscount{
    .size = kCaption.size, .gradient = {{255, 253, 69}, {255, 192, 0}}, .outline = kCaption.outline};
constexpr Fit kCaptionY(67, (Zht | Ja | Th | Vi)(64));
// The caption ends here and the discount starts at kDiscountStart, so both tables have to change
// together: -27 and -12.5 leave a gap of 14.5, and for Chinese 60 and 69 leave 9.
constexpr Fit kCaptionEnd(-27, Chinese(60), (Fr | Ru)(41), It(57), (De | Ko)(32), Es(50), Ja(-13), Pt(54), Tr(65.5f),
                          Th(5), Vi(18), Id(58));
constexpr Fit kDiscountStart(-12.5f, Chinese(69), (Fr | Ru)(53), It(63), De(42), Es(59), Ko(39), Ja(-6), Pt(60),
                             Tr(75.5f), Th(15), Vi(27), Id(70));

}

bool HolidaySaleBuyAllAlertBase::init(const Skin& skin, StoreSource source) {
    const HolidaySale* sales = DataManager::currentUser()->getHolidaySale();
    LunarNewYearOfferData* lunar = sales->getLunarNewYearOffer();
    HolidaySaleBuyAll* rotating = sales->getHolidaySaleBuyAll();
    const bool isLunar = skin.look.holiday == HolidaySaleType::LunarNewYear;
    if (!isLunar && rotating->getType() != skin.look.holiday) return false;
    // The two offers have separate types, so the cast names the base that both share. The next
    // line passes the same object as a HolidayOffer.
    onSale = isLunar ? static_cast<BuyAllPacks*>(lunar) : rotating;
    if (!initOffer(skin.look, source, isLunar ? static_cast<HolidayOffer*>(lunar) : rotating)) return false;

    addPack(skin, onSale->getLeftProduct(), Pack::kCardTypeLeft, false);
    addPack(skin, onSale->getMiddleProduct(), Pack::kCardTypeMiddle, false);
    addPack(skin, onSale->getRightProduct(), Pack::kCardTypeRight,
            isLunar ? lunar->needDisplayAvatar() : rotating->needDisplayAvatar());
    initBuyAllButton({-1, skin.buyAllY});

    PurchaseFlow::Kind kind = &IAPProductCfg::isHolidaySaleBuyAll;
    if (isLunar) kind = &IAPProductCfg::isLunarNewYearOffer;
    // Comes after the packs and the button, because the price update uses buyAllPrice unchecked.
    sell({.sells = {kind}, .pricesChanged = [this] {
              for (Pack* pack : packs) pack->didUpdateIAPPrice();
              buyAllPrice->updatePrices();
          }});
    return true;
}

void HolidaySaleBuyAllAlertBase::addPack(const Skin& skin, IAPProduct* product, Pack::CardType type, bool showAvatar) {
    Pack* pack = skin.pack(product, type, showAvatar);
    // A pack without a product leaves its place empty; the others keep theirs, as x goes by card
    // type: left is 1 and takes packsX[0].
    if (!pack) return;
    packs.push_back(pack);
    pack->buttonCallback = [this, pack] { buyAction(pack->getProduct()); };
    putCardButton(packsMenu, pack, {skin.packsX[type - Pack::kCardTypeLeft], skin.packsY}, pack->buttonCallback,
                  {.anchor = At::Bottom});
}

void HolidaySaleBuyAllAlertBase::initBuyAllButton(const Vec2& at) {
    // The copy in the button's callback keeps the product alive as long as the button can be
    // pressed.
    const RefPtr all = onSale->getAllProduct();
    Node* face = addButton({.picture = "Alert/AlertBG/Button26.webp", .at = at}, [this, all] {
                     buyAction(all);
                 })->getSpriteNode();
    resources.load({.dropOnly = {kBand}});
    put(face, picture(kBand), {0, 63});
    put(face, text("LunarNewYear.BuyAll", kCaption), {kCaptionEnd, kCaptionY}, {.anchor = At::Right});
    if (all) {
        put(face, literal(discountText(all->getProductCfg()->getDiscount()) + " " + uiText("Common.OFF"), kDiscount),
            {kDiscountStart, kCaptionY}, {.anchor = At::Left});
    }
    buyAllPrice = PriceTag::attach(face, all, {.at = {0, -17.5f}});
}

void HolidaySaleBuyAllAlertBase::buyAction(IAPProduct* product) {
    playButtonSound();
    // Once one of the four is bought, a press only makes the sound.
    if (!isOfferComplete()) buy(product);
}

bool HolidaySaleBuyAllAlertBase::isOfferComplete() const { return onSale->isProductPachased(); }
