/*
 * Builds the sale question and reports which button ended it. The button's tag is stored before
 * the exit starts and handed to the callback when the exit is over. A null item still gives a
 * dialog, but one without picture or question and with a price of +0.
 */
#include "merge/dialogs/MergeSellAlert.h"

#include "engine/base/Tell.h"
#include "merge/view/MergeItemSheets.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{
    .background = {"Merge/AlertBG/AlertBG31.webp"},
    .title = {.key = "MergeItemSell.Sell", .size = Fit(102, Th(110)), .at = {-12.5f, 512}},
    .closeButton = {.at = {634.5f, 432}},
    .offset = {0, -8.5f},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -3, .extra = 50},
};
constexpr Spot kStandAt{2.5f, 124.5f};
constexpr float kTallestItem = 400;
constexpr TextStyle kQuestion{.size = Fit(70, Ru(67), De(65)),
                              .color = {213, 113, 61},
                              .shadow = {Color4::White, {0, -2}},
                              .wrap = Fit(1150, (Ru | Tr)(1200), Chinese(1280), De(1180), (Ja | Ko)(960)),
                              .lineSpacing = Fit(10, (Ja | Vi)(0), Ko(-5))};
constexpr Spot kQuestionAt{Fit(0, Zh(15), Zht(7)), Fit(-220, (Ja | Ko)(-214), Vi(-210))};
constexpr Button kSell{.picture = "Merge/AlertBG/Button34.webp", .at = {1, -469}};
constexpr TextStyle kCaption = edged(Fit(92, Ru(82), De(76), Th(100)), {0, 145, 0}, 5, {4, -4});
constexpr Fit kCaptionY(7.5f, (Zh | Ko)(10), (Zht | Vi)(6), Th(11));

}

bool MergeSellAlert::init(MergeItem* offered) {
    resources.load({.sheets = {"Merge/MergeSell/MergeSell", kMergeItemSheet1, kMergeItemSheet2}});
    if (!initFrame(kFrame)) return false;
    item = offered;
    Sprite* stand = put(container, frame("MergeSell/ItemBG.png"), kStandAt);
    if (item) addItem(stand);
    addSellButton();
    return true;
}

void MergeSellAlert::addItem(Node* stand) {
    MergeItemSprite* picture = MergeItemSprite::create(item);
    // The divisor is never below 400, so a picture is only ever made smaller: one 500 high gets
    // 400 / 500 = 0.8, one 300 high gets 400 / 400 = 1.
    put(stand, picture, {},
        {.anchor = {item->getAnchor().x, 0.5f}, .scale = kTallestItem / std::max(layoutHeight(picture), kTallestItem)});
    put(container, text("MergeItemSell.Confirm", kQuestion), kQuestionAt);
}

void MergeSellAlert::addSellButton() {
    const std::string price = "+" + std::to_string(item ? item->getSellPrice() : 0);
    put(addButton(kSell, [this] { closeWith(ButtonTagSell); })->getSpriteNode(),
        row({{text("MergeItemSell.Sell", kCaption), kCaptionY},
             {frame("MergeSell/IconMoney.png"), 3},
             {literal(price, kCaption.inFont(kNumberFont)), 7.5f}},
            {.gap = 20}));
}

// The tag has to be set before close(), because didDismiss() passes it on. A way out that calls
// close() directly leaves it at ButtonTagNone.
void MergeSellAlert::closeWith(ButtonTag tag) {
    playButtonSound();
    buttonTag = tag;
    close();
}

void MergeSellAlert::didDismiss() {
    // The opener is told before the base class does its part, and can still ask the dialog for its
    // item.
    tell(buttonTagCallback, this, buttonTag);
    AlertBase::didDismiss();
}
