/*
 * Presents a land for sale: its picture with the starting items on it, a title, a hint, a price
 * button and a character. init() looks up the product and places the parts by the LandLook of the
 * land's number. The frame itself has no block, so the land, the title and the character add touch
 * blocks of their own. PurchaseFlow reports a payment, which closes the dialog, and playEntrance()
 * and playExit() move the parts that init() has stored.
 */
#include "merge/dialogs/offers/MergeBuyLandAlert.h"

#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "engine/base/Tell.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "merge/model/map/MergeLandCoordCfg.h"
#include "merge/model/tiles/MergeLandTilePageCfg.h"
#include "merge/store/chest/MergeChestDiscountNode.h"
#include "merge/view/MapParts.h"
#include "merge/view/MergeItemSheets.h"
#include "merge/view/items/MergeItemNode.h"
#include "store/PurchaseFlow.h"
#include "ui/actions/Entrances.h"
#include "ui/actions/Slides.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/words/PriceTag.h"

namespace {

// Its buttons stay on while it comes and goes.
constexpr Frame kFrame{.scale = DeviceUtil::getMergeBuyLandForPad,
                       .block = Frame::kNoBlock,
                       .shadow = 0.85f,
                       .silent = true,
                       .ownEntrance = {.time = 0.5f, .shadowTime = 0.5f, .announced = false},
                       .ownExit = {.time = 0.4f, .shadowTime = 0.3f, .announced = false}};
// How far the title and the close button travel from above and the purchase button from below,
// both coming and going.
constexpr float kSlide = 400;

// Where things go on one land's picture. The defaults serve entries that leave a field out, as
// land 102 does with its bubble.
struct LandLook {
    int id = 0;
    Spot pictureAt = {};
    // Of the land's grid on its picture.
    float gridScale = 1;
    Spot gridAt = {};
    Vec2 gridFrom = At::Middle;
    Spot bubbleAt = {979, 334};
    Fit titleSize = 90;
    Fit titleY = 48;
};
constexpr LandLook kLands[] = {
    {.id = 101,
     .pictureAt = {89, -3},
     .gridScale = 0.412f,
     .gridAt = {-15, -198},
     .bubbleAt = {859, 298},
     .titleSize = Fit(90, Ru(72), Ja(87), Vi(83), Th(96)),
     .titleY = Fit(48, Ru(41), (Pt | Es | Zht | Fr | Th | Id)(44), Ja(35), Vi(40), Tr(42))},
    {.id = 102,
     .pictureAt = {32, 3.5f},
     .gridScale = 0.435f,
     .gridAt = {-21, -155},
     .titleSize = Fit(90, Ru(86), Vi(83), Th(96)),
     .titleY = Fit(48, Ru(43), Zht(44), Ja(41), Vi(38), Tr(46), Id(45))},
};
// For a land that is not in the table: the grid starts at the picture's lower left corner, and
// tile locations are used at full size.
constexpr LandLook kOtherLand{.gridFrom = At::BottomLeft};

constexpr const char* kLight = "Merge/MergeBuyLand/Light.webp";
constexpr ByDefinition kLightScale{{2, 3, 4.5f, 6.75f}};
// So much of the land's picture, on every side, and of the title's foot counts as outside.
constexpr float kLandRim = 150;
constexpr float kTitleFoot = 20;
constexpr float kTitleY = 643;
constexpr TextStyle kTitle{
    .gradient = {{254, 255, 148}, {255, 226, 18}}, .outline = {{163, 0, 165}, 5}, .shadow = {{163, 0, 165}, {0, -3}}};
constexpr TextStyle kHint{.size = Fit(51, Chinese(58), Tr(56), Th(61), Id(55)),
                          .color = {195, 99, 37},
                          .wrap = Fit(420, Es(430), De(440), Fr(450), Ko(470))};
constexpr Spot kHintAt{-5, Fit(58, (Es | De | Fr)(75), (Zh | Id)(70), (Zht | It | Ja)(64), (Ko | Vi | Tr | Th)(72))};

constexpr Button kClose{.picture = "Alert/AlertBG/Close5.webp"};
constexpr Vec2 kCloseFromCorner{-120, -115};
constexpr Button kPurchase{.picture = "Merge/AlertBG/Button43.webp"};
constexpr Spot kPurchaseInWindow{0, -680};
constexpr PriceStyle kPrice{.font = "BMFont/StorePriceBigFont.fnt", .at = {0, 10}, .kerning = 2, .limit = {1, -100}};
constexpr Spot kDiscountAt{333, 57.5f};

constexpr UISpineAnimationID kCharacterPresents{20};
constexpr Size kCharacterSize{600, 1050};

const LandLook& lookOf(int landID) {
    const LandLook* found = std::ranges::find(kLands, landID, &LandLook::id);
    return found != std::end(kLands) ? *found : kOtherLand;
}

float characterX() {
    using namespace quarn2d;
    return -byShape({{R1620x2160, 930},
                     {R1620x2430, 1050},
                     {R1620x2700, 980},
                     {R1620x2880, 1030},
                     {R1620x3240, 1130},
                     {R1620x3506, 1170},
                     {R1620x3888, 1210}});
}

}

// Defined here, where IAPProduct is complete. The header only declares it, and the RefPtr member
// must be able to release it.
MergeBuyLandAlert::MergeBuyLandAlert() = default;
MergeBuyLandAlert::~MergeBuyLandAlert() = default;

bool MergeBuyLandAlert::init(MergeLandCfg* offered) {
    resources.load(
        {.sheets = {"Merge/MergeBuyLand/MergeBuyLand", "Merge/MergeUI/MergeUI", kMergeItemSheet1, kMergeItemSheet2},
         .dropOnly = {kLight, "Merge/MergeChest/Discount.webp"},
         .spines = {SharedSkeletons::GirlAni}});
    if (!initFrame(kFrame)) return false;
    land = offered;
    // Without a land the product stays null too. The dialog still opens, with the first land's
    // look and a button that buys nothing.
    if (land) product = IAPManager::sharedInstance()->getProduct(land->getProductID());
    setOpacityCascading(true);
    // The notch is unfitted first because it is added to an offset in design units: a notch of 60
    // changes the offset from -115 to -175.
    const float notch = unfitted(quarn2d::QNResolutionManager::getSafeTopEdge());
    closeItem = addCloseButton(
        kClose.movedTo(fromWindow(kCloseFromCorner - Vec2(0, notch), {.from = At::TopRight, .safe = true})));
    light = put(container, picture(kLight, kLightScale));
    addLand();
    addTitle();
    hintBubble = put(container, frame("MergeBuyLand/Bubble.png"), lookOf(getLandID()).bubbleAt);
    put(hintBubble, text("MergeMap1.Unlock", kHint), kHintAt);
    addPurchaseButton();
    addCharacter();
    return true;
}

int MergeBuyLandAlert::getLandID() const { return land ? land->getLandID() : kLands[0].id; }

// Goes from the window to world points and on to the container's own, then undoes the fitting,
// because placing a spot applies that again.
Spot MergeBuyLandAlert::fromWindow(const Spot& spot, const Placing& placing) const {
    return container->toNode(toWorld(pointIn(this, spot, placing))) * unfitted(1);
}

// Takes two opposite corners of the part in world points and pulls them inward, so the part must
// already be placed. With a fitting of 1, a title that reaches from 600 to 700 and has a foot of
// 20 gets a block from 620 to 700.
void MergeBuyLandAlert::addTouchBlockWithin(const Node* part, const Vec2& lowerInset, const Vec2& upperInset) {
    const Vec2 low = part->toWorld({}) + fitted(lowerInset);
    const Vec2 high = part->toWorld(Vec2(part->getContentSize())) - fitted(upperInset);
    addTouchBlock(low.x, low.y, high.x - low.x, high.y - low.y);
}

void MergeBuyLandAlert::addLand() {
    const std::string file = "Merge/MergeBuyLand/Lands/" + std::to_string(getLandID()) + ".webp";
    resources.load({.dropOnly = {file}});
    landPicture = put(container, picture(file), lookOf(getLandID()).pictureAt);
    addTouchBlockWithin(landPicture, {kLandRim, kLandRim}, {kLandRim, kLandRim});
    if (land && land->getLandTilePageCfg() && land->getCoordCfg()) addStartingItems();
}

// Puts an item on the picture for each tile that has one, at the tile's location scaled to the
// picture's grid. The z order counts from the far corner: with a largest x of 4 and a largest y of
// 3, tile (4, 3) gets 1, (0, 3) gets 5 and (4, 2) gets 6. A row with a smaller y thus lies over
// the whole row behind it.
void MergeBuyLandAlert::addStartingItems() {
    const LandLook& look = lookOf(getLandID());
    const Vec2 origin = pointIn(landPicture, look.gridAt, {.from = look.gridFrom});
    const MergeLandTilePageCfg* page = land->getLandTilePageCfg();
    for (const MergeAreaCfg* area : page->getAreaCfgArray()) {
        for (const MergeTileCfg* tile : area->getTilesCfg()) {
            if (!tile->getMergeItemCfg()) continue;
            const int x = tile->getPosX(), y = tile->getPosY();
            MergeItemNode* item = MergeItemNode::create(makeRef<MergeItem>(tile->getMergeItemCfg()), nullptr, true);
            item->setPosition(origin + land->getCoordCfg()->getLocationByTilePos(Vec2(x, y)) * look.gridScale);
            item->setScale(look.gridScale);
            // What stands nearer covers what stands behind it.
            landPicture->addChild(item, (page->getMaxY() - y) * (page->getMaxX() + 1) + page->getMaxX() - x + 1);
        }
    }
}

void MergeBuyLandAlert::addTitle() {
    const LandLook& look = lookOf(getLandID());
    // Dividing by the container's scale cancels it, so the title keeps its height on the screen:
    // at a scale of 0.5 it is put at 1286, which shows as 643.
    titleBG = put(container, frame("MergeBuyLand/TitleBG.png"), {0, kTitleY / alertContainerScale()});
    addTouchBlockWithin(titleBG, {0, kTitleFoot}, {});
    put(titleBG,
        text("MergeBuild.Land_" + std::to_string(getLandID()),
             kTitle.sized(look.titleSize).wrapped(layoutWindow().width)),
        {0, look.titleY});
}

void MergeBuyLandAlert::addPurchaseButton() {
    purchaseItem = addButton(kPurchase.movedTo(fromWindow(kPurchaseInWindow)), [this] {
        playButtonSound();
        if (product) PurchaseFlow::buy(product, TAPayScene::MergeLand);
    });
    PriceTag* price = PriceTag::attach(purchaseItem->getSpriteNode(), product, kPrice);
    if (const IAPProductCfg* cfg = product ? product->getProductCfg() : nullptr)
        put(purchaseItem->getSpriteNode(), MergeChestDiscountNode::create(cfg->getDiscount()), kDiscountAt,
            {.rotation = MergeChestDiscountNode::kTilt});
    PurchaseFlow::attach(this, {.sells = {&IAPProductCfg::isMergeLand},
                                .paid =
                                    [this](IAPTransaction* bought) {
                                        // The test is on the kind of product: a payment for
                                        // something else leaves the dialog open.
                                        if (bought->getProductCfg()->isMergeLand()) close();
                                    },
                                .pricesChanged = [price] { price->updatePrices(); }});
}

void MergeBuyLandAlert::addCharacter() {
    const float scale = alertContainerScale();
    character = putLooping(this, SharedSkeletons::GirlAni, kCharacterPresents, {characterX() * scale, 0},
                           {.from = At::Bottom, .scale = scale});
    if (!character) return;
    // The block has a fixed size, not the skeleton's own bounds. It is centred on the character's
    // x and rises from its y.
    const Size size = fitted(kCharacterSize) * scale;
    addTouchBlock(character->getPositionX() - size.width / 2, character->getPositionY(), size.width, size.height);
}

void MergeBuyLandAlert::playEntrance() {
    tell(willShowCallback, this);
    const float time = kFrame.ownEntrance.time;
    for (Node* part : {character, light, landPicture}) {
        if (part) fadeInAfter(part, 0, time);
    }
    fadeInAfter(hintBubble, 0.3f, 0.2f);
    slideInFrom(titleBG, {0, kSlide}, time);
    slideInFrom(closeItem, {0, kSlide}, time);
    slideInFrom(purchaseItem, {0, -kSlide}, time);
}

// The title and the buttons slide and fade for the full 0.4 seconds of ownExit, while the rest has
// faded after 0.2. The character may be null.
void MergeBuyLandAlert::playExit() {
    tell(willDismissCallback, this);
    for (Node* part : {character, light, landPicture, hintBubble}) {
        if (part) part->runAction(fadeOut(0.2f));
    }
    const auto slideAway = [](Node* part, float y) {
        slideOutBy(part, {0, y}, kFrame.ownExit.time);
        part->runAction(fadeOut(kFrame.ownExit.time));
    };
    slideAway(titleBG, kSlide);
    slideAway(closeItem, kSlide);
    slideAway(purchaseItem, -kSlide);
}
