/*
 * Lays out a question with a cancel button and a confirm button that bears the price, and
 * remembers which way it was left. Confirming sets the tag and then closes; otherwise the tag
 * stays None, so the opener can read the answer in its dismiss callback.
 */
#include "merge/store/MergeConfirmAlert.h"

#include "merge/model/store/MergeStoreData.h"
#include "ui/words/Words.h"

namespace {
// A Fit holds a default followed by its exceptions: the title's size is 104, but 99 for Ru, Cjk
// and Vi, and 109 for Th.
constexpr Frame kFrame{
    .background = {"Merge/AlertBG/AlertBG35.webp", {0, -14.5f}},
    .title = {.key = "Common.Confirm",
              .size = Fit(104, (Ru | Cjk | Vi)(99), Th(109)),
              .at = {0, 457},
              .plate = "Merge/AlertBG/TitleBG6.webp",
              .edge = {10, 100, 192}},
    .closeButton = {.at = {684, 369}},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -30, .extra = 46},
};

constexpr TextStyle kPrompt{.size = Fit(83, Th(88)),
                            .color = {213, 115, 61},
                            .shadow = {Color4::White, {0, -2}},
                            .wrap = Fit(1310, De(1340), Ja(1070), Vi(1280), Th(1100)),
                            .lineSpacing = 27};
constexpr Spot kPromptAt{Fit(0, Zh(12), Zht(6)), 58};

constexpr Button kCancel{.picture = "Merge/AlertBG/Button40.webp",
                         .at = {-340, -326},
                         .key = "Common.No2",
                         .style = edged(Fit(104, (Chinese | Ja)(96), (Ko | Vi)(93)), {164, 20, 15}, 6, {0, -2}),
                         .captionAt = {0, Fit(8.5f, (Zht | Ja)(4.5f), Th(2.5f))}};
// It has no caption key, because init puts the coin and the price on it instead.
constexpr Button kConfirm{.picture = "Merge/AlertBG/Button41.webp", .at = {340, -326}};
constexpr float kCoinScale = 0.9072848f;
constexpr DigitStyle kPrice{"MergeConfirm/CoinNum/"};
constexpr RowStyle kPriceRow{.gap = 14, .maxWidth = 540};
}

bool MergeConfirmAlert::init() {
    resources.load({.sheets = {"Merge/MergeConfirm/MergeConfirm"}});
    if (!initFrame(kFrame)) return false;
    put(container, text("MergeShop.Prompt", kPrompt), kPromptAt);
    addCloseButton(kCancel);

    Sprite* coin = frame("MainTopInfo/Coin.png");
    coin->setScale(kCoinScale);
    // The number comes from the same constant that the store charges, so the two cannot differ.
    put(addButton(kConfirm, [this] { confirmAction(); })->getSpriteNode(),
        row({{coin, 4.5f}, {digits(MergeStoreData::kStoreRefreshPrice, kPrice), 3.5f}}, kPriceRow));
    return true;
}

void MergeConfirmAlert::confirmAction() {
    // Set before closing, so that the answer is there when the dismiss callback asks for it.
    buttonTag = ButtonTag::Confirm;
    close();
}
